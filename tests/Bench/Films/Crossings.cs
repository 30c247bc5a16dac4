/// <summary>`crossings out/ --from saves/64.json`: from each place to the next, frame by frame.
/// `crossings out/ till`: only this way is drawn.</summary>
static class Crossings
{
    const double Frame = 1 / 30.0;                                        // seconds
    const int Frames = 44;

    public static int Photograph(string folder, int seed, string language, GrownShop grown, string from, string[] only)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown, from == "" ? null : File.ReadAllText(from));
        robot.Begin();
        var shop = robot.Shop;
        hands.Wait(4);
        shop.Hud.CloseModal(quiet: true);
        hands.Wait(1);
        foreach (var (name, go) in Ways(shop))
        {
            var drawn = only.Length == 0 || only.Contains(name);
            DrawPhase.Unwatched = !drawn;
            go();
            for (var i = 0; i < Frames; i++)
            {
                host.Step(Frame);
                if (drawn) host.Save(Path.Combine(folder, $"{name}-{i:00}.png"));
            }
            DrawPhase.Unwatched = true;
            hands.Wait(1);
        }
        return 0;
    }

    static (string Name, Action Go)[] Ways(ShopDirector shop) =>
    [
        ("flowers", () => shop.Decorating.GoTo(DecorCatalog.Find("flower_buckets")!)),
        ("flowers-left", () => shop.Hud.OpenCard?.Get<Button>()?.Click()),
        ("upstairs", shop.Storeys.GoUp),
        ("downstairs", shop.Storeys.GoDown),
        ("shelf-below", () => shop.ShelfView.EnterShelf(shop.Grid.Shelves.First(static unit => unit.Floor == 0))),
        ("shelf-left", shop.Modes.Leave),
        ("shelf-above", () => shop.ShelfView.EnterShelf(shop.Grid.Shelves.First(static unit => unit.Floor == 1))),
        ("shelf-above-left", shop.Modes.Leave),
        ("till", shop.TillView.Enter),
        ("till-left", shop.Modes.Leave),
        ("box", () => shop.ShelfView.TakeBox(shop.Catalog.Product(shop.State.Pile[0].product)!)),
        ("cellar", () => shop.Cellar.Enter()),
        ("cellar-left", shop.Cellar.AnswerBackKey),
        ("home", () => shop.Home.Enter()),
        ("home-left", shop.Modes.Leave),
        ("window", shop.WindowView.GoAndLook),
        ("window-left", shop.WindowView.AnswerBackKey),
    ];
}
