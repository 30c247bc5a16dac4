/// <summary>`lines out/`: the cashiers rest, and a line grows before every till:
/// each as one passes it along the shop, and from behind its counter.
/// `lines out/ 4`: once so many stand in each; with `--new` in the shop of the first day; `lines out/ 8 main`:
/// with no other till, and the guard at his post.</summary>
sealed class LineViews(PictureHost host, string folder, ShopDirector shop, Hands hands)
{
    const int Width = 1280;
    const int Height = 720;
    const double Patience = 240;                                          // seconds
    static readonly float[] shares = [0.15f, 0.5f, 0.85f];                // of the picture's width, where the counter stands

    public static int Photograph(string folder, int seed, GrownShop? grown, string[] only)
    {
        var (many, main) = (only.Length > 0 ? int.Parse(only[0], CultureInfo.InvariantCulture) : 5, only.Contains("main"));
        using var host = new PictureHost(Width, Height, seed);
        var robot = host.Play(main ? grown : grown?.WithTills(), out var hands, staffed: grown != null, grows: false);
        var shop = robot.Shop;
        if (!robot.Until(() => shop.Day.Trading && shop.Day.Seconds > 20 && shop.Guide.FirstDay is not { Active: true }, 900)) return 1;
        foreach (var member in shop.Staff.Members.Where(member => member.role == StaffRole.Cashier).ToArray())
            shop.Hiring.SetStaffPaused(member, true);
        if (main) shop.Hiring.Hire(shop.Staff.Candidates(StaffRole.Guard)[0]);
        if (shop.Mode != ShopMode.Roam) shop.Modes.Leave();
        var views = new LineViews(host, folder, shop, hands);
        robot.Until(() => shop.Tills.All.All(till => till.Line.Waiting >= many), Patience);
        if (main) robot.Until(AtPost, Patience);
        if (shop.Lamps.Gloom > 0) shop.Lamps.Toggle();
        var tills = shop.Tills.All.ToArray();
        foreach (var till in tills) views.Pass(till);
        foreach (var till in tills) views.Serve(till);
        return 0;

        bool AtPost() =>
            shop.Hiring.Crew?.WorkerOf(shop.Staff.Of(StaffRole.Guard)) is { } guard && guard.Flat(GroundFloor.GuardPost) < 0.1f;
    }

    string NameOf(Checkout till) => $"till{shop.Tills.Posts.Of(till)}";

    void Pass(Checkout till)
    {
        Console.WriteLine($"{NameOf(till)}: {till.Line.Waiting} of {till.Line.Count}");
        shop.Hud.CloseModal();
        shop.Camera.GoToFloor(shop.TillView.FloorOf(till), instant: true);
        foreach (var share in shares)
        {
            shop.Camera.Roam(shop.Camera.RoamXShowing(till.Node.Position, share), instant: true);
            Save($"{NameOf(till)}-{share:0.00}", 0.5);
        }
    }

    void Serve(Checkout till)
    {
        shop.TillView.Enter(till, fromShelf: false);
        Save($"{NameOf(till)}-served", 2.5);
        shop.Modes.Leave();
        hands.Wait(1);
    }

    void Save(string name, double after)
    {
        hands.Wait(after);
        host.Take(folder, name);
    }
}
