namespace Pennyway;

/// A feature that takes the whole screen while the player works at it: it gets the touches, and is told when they turn to something else.
public abstract class PlayMode(MarketDirector shop) : Feature(shop)
{
    public abstract MarketMode Mode { get; }
    public abstract IStoreTouch? Touch { get; }

    /// Its layer of the display, shown or hidden. One that is made when first seen answers nothing until then.
    public virtual RectNode? Face(bool show) => null;

    /// Where along the shop the free view stands afterwards.
    public virtual float At => Camera.X;

    /// The player turns to something else.
    public virtual void Leave(MarketMode next) { }

    /// The back key: the free view, unless it leads somewhere nearer.
    public virtual void Back() => Shop.Modes.Leave();
}
