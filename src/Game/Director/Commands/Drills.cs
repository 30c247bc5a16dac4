namespace Pennyway;

/// Every drill by the word that starts it.
public static class Drills
{
    public static readonly (string Word, Func<MarketDirector, Drill> Make)[] All =
    [
        ("crowd", static shop => new BasketCrowd(shop)), ("fault", static shop => new BasketFault(shop)), ("refill", static shop => new BasketRefill(shop)), ("golden", static shop => new GoldenBasketDrill(shop)),
        ("tidy", static shop => new TidyDrill(shop)),
    ];
}
