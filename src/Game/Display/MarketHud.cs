namespace Pennyway;

/// Everything that stands over the shop: a layer for each mode, cards, toasts, the coach and hints.
/// What only one feature shows is a `HudPart` in that feature's folder.
[Order(Step = -50)]
public sealed partial class MarketHud : Component
{
    MarketDirector director = null!;
    RectNode screen = null!, root = null!;
    Canvas scaler = null!;

    public MarketCatalog Catalog { get; private set; } = null!;

    /// The part of the screen that nothing covers; every layer, toast and hint stands in it.
    public RectNode Root => root;

    /// The shop's sounds; a display without a shop is silent.
    public MarketSounds? Voice => director.Alive ? director.Sounds.IfAlive : null;
}
