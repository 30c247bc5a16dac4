/*
 * Builds the shop scene step by step, so that the caller can show progress in between. Build makes
 * the root nodes and the plot that the area builders share, then returns the iterator from Stages.
 * Nothing in Stages runs until the caller asks for its first step.
 */
using Pennyway.Content.People;

namespace Pennyway.Content;

/// <summary>The shop, its street and everything in them that code looks up. Each area builds itself in a file of its own.</summary>
sealed partial class ShopScene(ScenePlot plot) : ScenePart(plot)
{
    const float TownLoadsFrom = 0.55f;                                    // of the loading; the town across the street takes the rest

    readonly ShopRoom inside = new(plot);
    readonly GlazedFront front = new(plot);
    readonly WallDecor decor = new(plot);
    readonly OwnStreet street = new(plot);
    readonly Forecourt outside = new(plot);
    readonly BoughtDecor bought = new(plot);

    public static IEnumerator Build(Scene scene)
    {
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        catalog.Studio.PrintLabels();
        var shop = new Node("Market", scene);
        return new ShopScene(new(catalog, new(), shop, new("Room", shop))).Stages();
    }

    /// <summary>
    /// The order of the areas matters: BuildLight reads the fields that BuildCamera and BuildSky
    /// fill, and bought.Build is handed decor, front and outside after their own turns.
    /// </summary>
    IEnumerator Stages()
    {
        (Action Build, float Progress)[] areas =
        [
            (BuildCamera, 0.02f), (BuildSky, 0.04f), (inside.BuildRoom, 0.1f), (front.Build, 0.15f), (inside.BuildLamps, 0.18f),
            (inside.BuildSunlight, 0.2f), (decor.Build, 0.23f), (BuildGrid, 0.25f),
            (street.BuildGround, 0.3f), (street.BuildFacade, 0.35f), (outside.Build, 0.4f), (BuildTills, 0.44f),
            (BuildCat, 0.45f), (BuildPile, 0.46f), (() => bought.Build(decor, front, outside), 0.5f), (BuildLight, TownLoadsFrom),
        ];
        foreach (var (build, progress) in areas)
        {
            build();
            yield return progress;
        }
        // Maps the town's own 0 to 1 onto the rest of the bar: a part of 0.5 gives 0.55 + 0.45 *
        // 0.5 = 0.775.
        foreach (float part in Neighbourhood.Begin(shop, catalog, out _)) yield return TownLoadsFrom + (1 - TownLoadsFrom) * part;
        BuildDirector();
        shop.Add(new SewsOn());
        yield return 1f;
        // Progress already stands at 1 here; yielding after each common garment keeps them from
        // all falling into one step.
        foreach (string piece in Rack.Names)
        {
            if (!Workroom.Common(piece)) continue;
            _ = Garment.Of(piece);
            yield return 1f;
        }
    }
}
