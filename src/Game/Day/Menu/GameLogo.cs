namespace Pennyway;

/// The game's name, drawn, as the loading picture shows it; on the title it rises from there to the upper edge.
public static class GameLogo
{
    const string Folder = "UI/logo/";                                     // a picture for each coat of the cat that lies on it
    const float Wide = 1080, High = Wide * 396 / 1180, AboveMiddle = 120; // canvas units

    public static void Add(string coat, Func<Sprite> picture) => Assets.Add(Folder + coat, picture);

    public static Image Hang(Node parent) =>
        new RectNode("MarketLogo", parent).Add(new Image { Sprite = Picture(0), TakesTouches = false }).Pin(new(0.5f), new(0, AboveMiddle), new(Wide, High));

    public static Sprite? Picture(int coat) => Assets.Get<Sprite>(Folder + CatCoats.All[CatCoats.Clamp(coat)].Id);
}
