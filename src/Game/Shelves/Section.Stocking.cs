namespace Pennyway;

/// Shoppers don't reach into a compartment that somebody is filling.
partial class Section
{
    const float StockingLasts = 0.6f;                                     // seconds after the last unit

    float stockedUntil = -1;

    public bool BeingStocked => Time.Real < stockedUntil;
    public void MarkStocking() => stockedUntil = Time.Real + StockingLasts;
}
