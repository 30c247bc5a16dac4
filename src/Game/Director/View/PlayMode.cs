namespace Pennyway;

/// <summary>A feature that takes the whole screen while the player works at it:
/// it gets the touches, and is told when they turn to something else.</summary>
public abstract class PlayMode(ShopDirector shop) : Feature(shop)
{
    public abstract ShopMode Mode { get; }
    public abstract IShopTouch? TouchHandler { get; }

    /// <summary>Its layer of the display, shown or hidden. One that is made when first seen answers nothing until then.</summary>
    public virtual RectNode? Face(bool show) => null;

    /// <summary>Whether toasts hang at the upper edge of the screen, because the player looks at the lower one.</summary>
    public virtual bool ToastsHigh => false;

    /// <summary>Where along the shop the free view stands afterwards.</summary>
    public virtual float ReturnX => Camera.X;

    /// <summary>Called when the player turns to something else.</summary>
    public virtual void Leave(ShopMode next) { }

    /// <summary>Answers the back key: leads to the free view, unless there is somewhere nearer.</summary>
    public virtual void AnswerBackKey() => Shop.Modes.Leave();
}
