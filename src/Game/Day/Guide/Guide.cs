using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What the first-day guide sees, and the hand and voice it shows things with.</summary>
public sealed class Guide(ShopDirector shop) : Feature(shop), IGuideStage
{
    /// <summary>How many metres over the floor the hand points: there it hides nothing of what it leads to.</summary>
    public const float HandHeight = 0.22f;
    /// <summary>How many metres beside a shelf's place the hand points.</summary>
    public const float BesideShelf = 0.4f;
    const float ViewEdge = 0.08f;                                         // of the screen's width
    const float GuideAt = 0.62f;                                          // where on the screen a shown place comes to stand
    const float BuildAt = 0.56f;                                          // where a shown place comes to stand while furnishing
    const float PileAt = 0.12f;                                           // where the boxes come to stand beside a shown place
    const float LastSeenAt = 0.88f;                                       // the rightmost that is still seen well
    const float TillAt = 0.3f;                                            // the till, with the first shelf beside it

    public FirstDayGuide? FirstDay { get; private set; }

    public override void Start()
    {
        FirstDay = new(this);
        Shop.Mail.Refresh();
    }

    public override void Step()
    {
        // The cat asks to be stroked until the van comes.
        if (FirstDay is { Step: GuideStep.Order or GuideStep.Van }) Shop.Cat.IfAlive?.StayHome(1);
        FirstDay?.Tick(Time.Delta);
    }

    public override void Counted(string what, int amount)
    {
        if (what == Deeds.FillShelf) FirstDay?.OnStocked();
        if (what == Deeds.PetCat) FirstDay?.OnStroked();
    }

    ShopMode IGuideStage.Mode => Shop.Mode;
    ShopState IGuideStage.State => State;
    OrderBook IGuideStage.Orders => Shop.Orders;
    bool IGuideStage.Prepping => Shop.Day.Prepping;
    bool IGuideStage.AfterHours => Shop.Day.AfterHours;
    bool IGuideStage.Greeting => Shop.Naming.Greeting;
    bool IGuideStage.CameraBusy => Camera.Busy;
    bool IGuideStage.ModalOpen => Hud.ModalOpen;
    bool IGuideStage.OrdersOpen => Shop.Ordering.Sheet.IsOpen;
    int IGuideStage.CartBoxes => Shop.Ordering.Cart.Count;
    bool IGuideStage.CartTooDear => !Shop.Purse.CanAfford((int)Shop.Ordering.Cart.Cost);
    bool IGuideStage.VanHere => DeliveryVan.Current.Alive && !DeliveryVan.Drives;

    // The layout
    int IGuideStage.UnitCount => Grid.Units.Count;
    bool IGuideStage.Carrying => Shop.Editing.Build.Carrying;
    Vector3? IGuideStage.FirstUnit => Grid.Units.Count > 0 ? Grid.Units[0].Node.Position : null;

    Vector3? IGuideStage.Cat => Shop.Cat is { Alive: true, Away: false } cat ? cat.Node.Position + new Vector3(0, HandHeight, 0) : null;

    public int ShelfGoods
    {
        get
        {
            var goods = 0;
            foreach (var unit in Grid.Units)
                foreach (var section in unit.Sections) goods += section.Count;
            return goods;
        }
    }

    Vector3? IGuideStage.FirstFreeWall
    {
        get
        {
            if (Catalog.Unit("wall_shelf") is not { } shelf) return null;
            if (Grid.FirstFree(shelf, Shop.ViewFloor) is not (>= 0 and var cell)) return null;
            return Grid.PositionOf(shelf, cell) + new Vector3(BesideShelf, HandHeight, 0);
        }
    }

    // The shelf in the close-up
    ProductDefinition? IGuideStage.Selected => State.HeldProduct;
    bool IGuideStage.FreeSection => Shop.ShelfView.Unit.Alive && Shop.ShelfView.Unit.Sections.Any(section => section.Product == null);
    bool IGuideStage.SideSections => Shop.ShelfView.Unit.Alive && Shop.ShelfView.Unit.Kind.Width > 1;
    Vector2? IGuideStage.FirstBox => Shop.ShelfView.Fingers?.FirstBoxAt ?? Shop.ShelfView.Row.IfAlive?.ScreenOfFirst();

    int IGuideStage.FittingBoxes
    {
        get
        {
            if (!Shop.ShelfView.Unit.Alive) return 0;
            var boxes = 0;
            foreach (var box in State.Pile) if (Shop.ShelfView.Unit.Kind.Keeps(Catalog.Product(box.product))) boxes++;
            return boxes;
        }
    }

    // A compartment that holds the product already, before an empty one; one in plain view, before all others.
    Vector3? IGuideStage.SectionFor(ProductDefinition product)
    {
        if (!Shop.ShelfView.Unit.Alive) return null;
        if (Shop.ShelfView.Fingers?.Selected == product && Shop.ShelfView.Fingers.WantedSection() is { } seen) return seen.Middle;
        Section? free = null;
        foreach (var section in Shop.ShelfView.Unit.Sections)
        {
            if (!section.Accepts(product) || !section.HasRoom && section.Product != null) continue;
            if (section.Product == product) return section.Middle;
            free ??= section;
        }
        return free?.Middle;
    }

    // The till
    int IGuideStage.QueueCount => Shop.MainTill.Line.Waiting;
    PayMethod IGuideStage.Paying => Shop.MainTill.Payment.Method;
    PayStep IGuideStage.PayStep => Shop.MainTill.Payment.Step;
    int IGuideStage.Total => Shop.MainTill.Sale.Total;
    int IGuideStage.ChangeDue => Shop.MainTill.Cash.Due;
    int IGuideStage.Tray => Shop.MainTill.Cash.Tray;
    int IGuideStage.Typed => Shop.MainTill.Reader.Typed;
    Vector3? IGuideStage.FirstOnBelt => Shop.MainTill.Belt.First?.Position;
    Vector3? IGuideStage.HeldOut => Shop.MainTill.Payment.HeldOut.IfAlive?.Position;
    Vector3? IGuideStage.NextCoin => Shop.MainTill.Cash.NextCoinAt;
    Vector3? IGuideStage.Dish => Shop.MainTill.Cash.DishAt;
    Vector3? IGuideStage.SwipeEnd => Shop.MainTill.Reader.SwipeEndPoint;

    // What the guide does
    Vector2? IGuideStage.OnScreen(Vector3 place)
    {
        var at = View.ToScreen(place);
        return new(at.X, at.Y);
    }

    Vector2? IGuideStage.OnScreen(string control)
    {
        if (Hud.ShownControl(control) is not { } shown) return null;
        if (shown.Child("Face")?.Child("Icon") is RectNode picture) return HandMotion.TopOf(ScreenRect(picture));
        return HandMotion.EdgeOf(ScreenRect(shown), Hud.Hand.Stacked);
    }

    void IGuideStage.Coach(string? line) => Hud.Coach(line);
    void IGuideStage.Point(Vector2? screen) => Hud.Point(screen);
    void IGuideStage.PointFromLeft(string control) =>
        Hud.Point(Hud.ShownControl(control) is { } shown ? HandMotion.LeftOf(ScreenRect(shown)) : null, HandSide.Left);
    void IGuideStage.PointAtKey(string key) =>
        Hud.Point(Hud.ShownControl(key) is { } shown ? HandMotion.CornerOf(ScreenRect(shown)) : null, HandSide.Corner);
    void IGuideStage.Drag(Vector2? from, Vector2? to) => Hud.Drag(from, to);
    void IGuideStage.Trill() => Sounds.Animals.Trill();

    void IGuideStage.GuideOver()
    {
        Shop.Mail.Refresh();
        Shop.Demand.Apply();
    }

    // Keeps the boxes by the door on screen where it can.
    bool IGuideStage.Reveal(Vector3 place)
    {
        if (Camera.Busy || Camera.Dragging || Camera.InFocus) return false;
        if (Shop.Mode == ShopMode.Build)                                  // nothing stands by the door yet
        {
            Camera.Roam(Camera.RoamXShowing(place, BuildAt));
            return true;
        }
        var seen = View.ToView(place);
        if (seen.Z > 0 && seen.X > ViewEdge && seen.X < 1 - ViewEdge) return false;

        var at = Camera.RoamXShowing(place, GuideAt);
        if (Shop.Storeroom.Pile.IfAlive?.Node.Position is { } pile)
            at = Math.Max(Camera.RoamXShowing(place, LastSeenAt), Math.Min(at, Camera.RoamXShowing(pile, PileAt)));
        Camera.Roam(at);
        return true;
    }

    bool IGuideStage.RevealWayToTill()
    {
        if (Camera.Busy || Camera.Dragging || Camera.InFocus || ((IGuideStage)this).FirstUnit is not { } shelf) return false;
        Camera.Roam(Math.Max(Camera.RoamXShowing(Shop.MainTill.Node.Position, TillAt), Camera.RoamXShowing(shelf, LastSeenAt)));
        return true;
    }
}
