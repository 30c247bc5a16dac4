namespace Pennyway;

/// <summary>The close-up of a shelf, the box in the player's hands and the row of boxes below.</summary>
public sealed partial class ShelfView(ShopDirector shop) : PlayMode(shop)
{
    bool trayDirty;                                                       // the row of boxes must be drawn again
    bool boxLeft;                                                         // in hand when the player turned away from a shelf

    public ShelfLayer Layer => field ??= new(this);
    public override ShopMode Mode => ShopMode.Shelf;
    public override IShopTouch? TouchHandler => Fingers;
    public override bool ToastsHigh => Row is not { Alive: true, FootFree: true };
    public override float ReturnX => Unit.IfAlive?.CenterX ?? Camera.X;

    public ShelfFingers? Fingers { get; private set; }
    /// <summary>The unit in the close-up.</summary>
    public Unit? Unit => Fingers?.Unit;

    public BoxInHands? Hands { get; private set; }
    public BoxRow? Row { get; private set; }

    public override RectNode? Face(bool show)
    {
        Layer.Face.Active = show;
        return show ? Layer.Face : null;
    }

    public override void Start()
    {
        Fingers = new(Shop);
        Hands = BoxInHands.Create(View, Catalog, Sounds);
        Hands.DockRoam();
        Row = Hands.Row = BoxRow.Create(View, Catalog, State);
        if (State.HeldBox is { } held) Hands.Hold(State.HeldProduct, held.units);
        Camera.Nudged += JumpShelf;
        Fingers.Changed += RedrawTray;
        State.StockChanged += (_, _) => RedrawTray();
        Shop.Orders.Changed += RedrawTray;
        Grid.SectionChanged += _ => RedrawTray();
        DressForMode();
    }

    public override void Morning() => Fingers?.Filling.NewDay();

    /// <summary>Shows what hangs before the eye in some modes only.</summary>
    public void DressForMode()
    {
        if (!Hands.Alive || !Row.Alive) return;
        Hands.Node.Active = Shop.Mode is ShopMode.Roam or ShopMode.Shelf;
        if (Shop.Mode == ShopMode.Shelf) Hands.DockShelf();
        else Hands.DockRoam();
        Row.Node.Active = Shop.Mode == ShopMode.Shelf;
        if (boxLeft || Shop.Mode is not (ShopMode.Idle or ShopMode.Roam or ShopMode.Shelf)) PutBoxBack();
        boxLeft = false;
    }

    /// <summary>Hides the player's hands for a moment that is seen with other eyes: nobody holds a box before those.</summary>
    public void HideHands()
    {
        PutBoxBack();
        if (Hands.Alive) Hands.Node.Active = false;
    }

    public void RedrawTray() => trayDirty = true;

    /// <summary>Shows on boxes and take-back button what changed, after everybody's step.</summary>
    public void DrawTray()
    {
        if (!trayDirty || Shop.Mode != ShopMode.Shelf) return;
        trayDirty = false;
        var unit = Unit;
        if (Row.Alive) Row.Refresh(unit);
        Layer.SetTakeBack(Fingers!.TakingBack, Fingers.TakingBack || unit.Alive && unit.HoldsGoods);
    }

    /// <summary>Closes the box in hand and sends it back to where it came from.</summary>
    public void PutBoxBack()
    {
        if (State.HeldProduct is not { } product) return;
        State.PutDown();
        if (Hands.Alive) Hands.PutAway(BoxPlace(product, State.Pile.Count - 1));
        Sounds.Place(PlaceSound.Box, 0);
        RedrawTray();
    }
}
