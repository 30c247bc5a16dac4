/*
 * Pairs each starting word with a function that makes its drill for a given shop;
 * `DevCommands.Start` turns each pair into a command.
 */
namespace Pennyway;

/// <summary>Every drill by the word that starts it.</summary>
public static class Drills
{
    /// <summary>
    /// Holds makers, not drills: a drill keeps its lines and its count of wrongs, so each run needs
    /// a new one.
    /// </summary>
    public static readonly (string Word, Func<ShopDirector, Drill> Make)[] All =
    [
        ("crowd", static shop => new BasketCrowdDrill(shop)),
        ("fault", static shop => new BasketFaultDrill(shop)),
        ("refill", static shop => new BasketRefillDrill(shop)),
        ("golden", static shop => new GoldenBasketDrill(shop)),
        ("breaks", static shop => new BreakDrill(shop)),
        ("soldout", static shop => new SoldOutDrill(shop)),
        ("fullshelf", static shop => new FullShelfDrill(shop)),
        ("aside", static shop => new AsideDrill(shop)),
        ("ways", static shop => new WaysDrill(shop)),
        ("tidy", static shop => new TidyDrill(shop)),
    ];
}
