/// Pictures of a game that runs unseen otherwise, and the room in which people stand model.
static class Shots
{
    public static void Take(this PictureHost host, string folder, string name)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw();
        DrawPhase.Unwatched = true;
        host.Save(Path.Combine(folder, name + ".png"));
        if (TornFaces.On) TornFaces.Look(host, folder, name);
    }

    /// The open card once it has settled; says what it costs to draw and which texts don't fit.
    public static void TakeCard(this PictureHost host, MarketDirector shop, Hands hands, string folder, string name)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw();
        hands.Wait(0.04);
        host.Take(folder, $"{name}-{Device.Language}");
        if (shop.Hud.OpenCard is not { } card) return;
        Console.WriteLine($"{name} {Device.Language}: {UiDrawList.Now.Batches.Count} draws, {UiDrawList.Now.IndexCount / 3} triangles");
        foreach (var fault in TextWatch.Faults(card, shop.State.Data.shopName, shop.State.Data.cat.name)) Console.WriteLine($"{name} {Device.Language}: {fault}");
    }

    /// The shop without its display: no notes and cards before people.
    public static void TakeWorld(this PictureHost host, Camera view, string folder, string name)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw(view);
        Painter.Now!.Draw(new UiDrawList());
        DrawPhase.Unwatched = true;
        host.Save(Path.Combine(folder, name + ".png"));
    }

    /// A robot has opened the shop; pictures are drawn only when they are taken. `staffed`: the staff run it while somebody films.
    public static ShopRobot Play(this PictureHost host, GrownShop? shop, out Hands hands, bool staffed = false, bool grows = true)
    {
        DrawPhase.Unwatched = true;
        hands = new(host);
        var robot = new ShopRobot(hands, shop) { HandsOff = staffed, Grows = grows };
        robot.Begin();
        return robot;
    }

    /// Two tills below and one upstairs.
    public static GrownShop WithTills(this GrownShop shop) => shop with { Cells = 24, Floors = 2, Tills = [(13, 0), (18, 0), (6, 1)] };

    /// Short enough for whoever is filmed to come by.
    public static ShopRobot Staffed(this PictureHost host, GrownShop shop, out Hands hands) => host.Play(shop with { Cells = 18 }, out hands, staffed: true);

    public static MarketCatalog Studio(string backdrop, float away, out Camera eye)
    {
        Contents.Register();
        var sun = new Node("Sun") { Rotation = Maths.Euler(38, 30, 0) }.Add(new Light { Color = StudioLight.Sun, Intensity = StudioLight.Strength });
        (Lighting.Sun, Lighting.Fog, Lighting.Night, Lighting.ShopNight) = (sun, false, 0, 0);
        eye = new Node("Eye").Add(new Camera { IsMain = true, Near = 1, Far = away * 2, Clear = Color.Hex(backdrop) });
        return Assets.Get<MarketCatalog>("MarketCatalog")!;
    }

    /// However small the picture, a dressed body looks as it does near by (0), across the room (1) or far away (2).
    public static void DrawAsFar(Node body, int away)
    {
        var drawn = new List<SkinRenderer>();
        Outfit.Drawn(body, drawn);
        foreach (var piece in drawn)
        {
            for (var i = 0; i < away; i++) piece.Mesh = piece.Mesh!.Far;
            piece.Mesh!.Far = null;
        }
    }
}
