namespace Pennyway;

/// The café's day.
public sealed class Cafe(MarketDirector shop) : Feature(shop)
{
    int takings;                                                          // cents

    public override int Takings => takings;
    public override void Morning() => takings = 0;
    public override void Keep(ShopDaySave day) => day.cafeTakings = takings;
    public override void Resume(ShopDaySave day) => takings = Math.Max(0, day.cafeTakings);
}
