namespace Pennyway;

/// <summary>Everything that stands over the shop: a layer for each mode, cards, toasts, the coach and hints.
/// What only one feature shows is a `HudPart` in that feature's folder.</summary>
[Order(Step = FrameOrder.Step.Display)]
public sealed partial class ShopHud : Component
{
    ShopDirector director = null!;
    RectNode screen = null!, root = null!;
    Canvas scaler = null!;

    public ShopCatalog Catalog { get; private set; } = null!;

    /// <summary>The part of the screen that nothing covers; every layer, toast and hint stands in it.</summary>
    public RectNode Root => root;

    /// <summary>The shop's sounds; a display without a shop is silent.</summary>
    public ShopSounds? Voice => director.Alive ? director.Sounds.IfAlive : null;
}
