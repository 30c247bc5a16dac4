namespace Pennyway.Content;

/// The shop, its street and everything in them that code looks up. Each area builds itself in a file of its own.
public sealed partial class ShopScene
{
    readonly MarketCatalog catalog;
    readonly Surface toon;
    readonly RoomSheet sheet = new();

    /// Holds the whole shop; the room hangs below, with all that grows along with it.
    readonly Node market, room;

    ShopScene(Scene scene)
    {
        catalog = Assets.Get<MarketCatalog>("MarketCatalog")!;
        toon = new(catalog.Toon);
        market = new("Market", scene);
        room = new("Room", market);
    }

    public static IEnumerator Build(Scene scene) => new ShopScene(scene).Stages();

    IEnumerator Stages()
    {
        (Action Build, float Progress)[] areas =
        [
            (BuildCamera, 0.05f), (BuildSky, 0.1f), (BuildRoom, 0.25f), (BuildFront, 0.35f), (BuildLamps, 0.4f), (BuildSunlight, 0.45f), (BuildWallDecor, 0.5f), (BuildGrid, 0.52f),
            (BuildStreet, 0.6f), (BuildFacade, 0.75f), (BuildPavement, 0.8f), (BuildTills, 0.85f), (BuildCat, 0.86f), (BuildPile, 0.88f), (BuildDecor, 0.92f), (BuildLight, 0.95f), (BuildDirector, 1),
        ];
        foreach (var (build, progress) in areas)
        {
            build();
            yield return progress;
        }
    }
}
