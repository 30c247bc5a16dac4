using Pennyway.Content.People;

namespace Pennyway.Content;

/// The shop, its street and everything in them that code looks up. Each area builds itself in a file of its own.
public sealed partial class ShopScene
{
    const float TownFrom = 0.55f;                                         // of the loading; the town across the street takes the rest

    readonly MarketCatalog catalog;
    readonly Surface toon;
    readonly RoomSheet sheet = new();

    /// Holds the whole shop; the room hangs below, with all that grows along with it.
    readonly Node market, room;

    ShopScene(Scene scene)
    {
        catalog = Assets.Get<MarketCatalog>("MarketCatalog")!;
        catalog.PrintLabels();
        toon = new(catalog.Toon);
        market = new("Market", scene);
        room = new("Room", market);
    }

    public static IEnumerator Build(Scene scene) => new ShopScene(scene).Stages();

    IEnumerator Stages()
    {
        (Action Build, float Progress)[] areas =
        [
            (BuildCamera, 0.02f), (BuildSky, 0.04f), (BuildRoom, 0.1f), (BuildFront, 0.15f), (BuildLamps, 0.18f), (BuildSunlight, 0.2f), (BuildWallDecor, 0.23f), (BuildGrid, 0.25f),
            (BuildStreet, 0.3f), (BuildFacade, 0.35f), (BuildPavement, 0.4f), (BuildTills, 0.44f), (BuildCat, 0.45f), (BuildPile, 0.46f), (BuildDecor, 0.5f), (BuildLight, TownFrom),
        ];
        foreach (var (build, progress) in areas)
        {
            build();
            yield return progress;
        }
        foreach (float part in Neighbourhood.Begin(market, catalog, out _)) yield return TownFrom + (1 - TownFrom) * part;
        BuildDirector();
        market.Add(new SewsOn());
        yield return 1f;
        foreach (string piece in Rack.Names)
        {
            if (!Workroom.Common(piece)) continue;
            _ = Garment.Of(piece);
            yield return 1f;
        }
    }
}
