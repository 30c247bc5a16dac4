namespace Pennyway;

/// What the receipt asks the shop's features for. Each sets its own when it starts; amounts in cents.
partial class MarketDirector
{
    public Func<int, (int Best, bool Beaten)> SlipRecord { get; set; } = static _ => default;      // most served on a day before this one

    public Func<int> ClerkSpentToday { get; set; } = static () => 0;

    /// The coins on the screen, under which the chips of what was spent hang.
    public RectNode? SpendPill => economy == null ? null : CurrencyPill.FindActive(economy.Soft)?.Rect;

    void WagesChip(int cents) => Hud.SpendChip(cents, Catalog.Icon("staff"), Palette.Sky, Tr.Get("Maaşlar"));

    public int ShelfPrice(ProductDefinition product) => Prices?.Price(product) ?? product.MarketPrice;
}
