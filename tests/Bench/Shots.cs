/// Pictures of a game that runs unseen otherwise, and the room in which people stand model.
static class Shots
{
    public static void Take(this PictureHost host, string folder, string name)
    {
        DrawPhase.Unwatched = false;
        DrawPhase.Draw();
        DrawPhase.Unwatched = true;
        host.Save(Path.Combine(folder, name + ".png"));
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

    /// A grown shop whose staff run it while somebody films; pictures are drawn only when they are taken.
    public static ShopRobot Staffed(this PictureHost host, out Hands hands)
    {
        GrownShop.Cells = 18;
        DrawPhase.Unwatched = true;
        hands = new(host);
        var robot = new ShopRobot(hands, grown: true) { HandsOff = true };
        robot.Begin();
        return robot;
    }

    public static MarketCatalog Studio(string backdrop, float away, out Camera eye)
    {
        Launch.ResetForTests();
        Contents.Register();
        var sun = new Node("Sun") { Rotation = Maths.Euler(38, 30, 0) }.Add(new Light { Color = StudioLight.Sun, Intensity = StudioLight.Strength });
        (Lighting.Sun, Lighting.Fog, Lighting.Night, Lighting.ShopNight) = (sun, false, 0, 0);
        eye = new Node("Eye").Add(new Camera { IsMain = true, Near = 1, Far = away * 2, Clear = Color.Hex(backdrop) });
        return Assets.Get<MarketCatalog>("MarketCatalog")!;
    }
}
