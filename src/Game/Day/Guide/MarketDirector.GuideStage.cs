namespace Pennyway;

/// What the first-day guide sees, and the hand and voice it shows things with.
partial class MarketDirector : IGuideStage
{
    const float ViewEdge = 0.08f;                                         // of the screen's width
    const float GuideAt = 0.62f, BesidePile = 0.12f, LastSeenAt = 0.88f;  // where on the screen a shown place comes to stand

    bool greeting;                                                        // the first morning's hello comes before the guide

    // What the close-ups and the stockroom answer; each sets its own when it starts.
    public Func<Vector3?> PileAt { get; set; } = static () => null;

    /// The unit in the close-up.
    public Fixture? FocusedUnit { get; set; }

    bool IGuideStage.Greeting => greeting;
    bool IGuideStage.CameraBusy => Camera.Busy;
    bool IGuideStage.ModalOpen => Hud.ModalOpen;
    bool IGuideStage.OrdersOpen => Ordering.Sheet.OrdersOpen;
    int IGuideStage.CartBoxes => Ordering.Sheet.CartBoxes;

    // The layout
    int IGuideStage.UnitCount => Grid.Units.Count;
    bool IGuideStage.Carrying => Build.Carrying;
    Vector3? IGuideStage.FirstUnit => Grid.Units.Count > 0 ? Grid.Units[0].Node.Position : null;

    int IGuideStage.ShelfUnits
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
            if (Catalog.Fixture("wall_shelf") is not { } shelf || Grid.FirstFree(shelf, ViewFloor) is not (>= 0 and var cell)) return null;
            return Grid.PositionOf(shelf, cell) + new Vector3(0, 0.9f, 0);
        }
    }

    // The shelf in the close-up
    ProductDefinition? IGuideStage.Selected => State.HeldProduct;
    bool IGuideStage.FreeSection => FocusedUnit.Alive && FocusedUnit.Sections.Any(section => section.Product == null);
    bool IGuideStage.SideSections => FocusedUnit.Alive && FocusedUnit.Definition.Width > 1;
    Vector2? IGuideStage.FirstCarton => Stocking.Row.IfAlive?.ScreenOfFirst();

    int IGuideStage.FittingBoxes
    {
        get
        {
            if (!FocusedUnit.Alive) return 0;
            var boxes = 0;
            foreach (var box in State.Pile) if (FocusedUnit.Definition.Keeps(Catalog.Product(box.product))) boxes++;
            return boxes;
        }
    }

    /// A compartment that holds the product already, before an empty one; one in plain view, before all others.
    Vector3? IGuideStage.SectionFor(ProductDefinition product)
    {
        if (!FocusedUnit.Alive) return null;
        if (Stocking.Shelf?.Selected == product && Stocking.Shelf.WantedSection() is { } seen) return Middle(seen);
        Section? free = null;
        foreach (var section in FocusedUnit.Sections)
        {
            if (!section.Accepts(product) || !section.HasRoom && section.Product != null) continue;
            if (section.Product == product) return Middle(section);
            free ??= section;
        }
        return free == null ? null : Middle(free);
    }

    static Vector3 Middle(Section section) => section.Node.Get<BoxCollider>() is { } box ? box.Bounds.Center : section.Node.Position + new Vector3(0, 0.15f, 0);

    // The till
    int IGuideStage.QueueCount => MainTill.QueueCount;
    PayMethod IGuideStage.Paying => MainTill.Paying;
    PayStep IGuideStage.PayStep => MainTill.PayStep;
    int IGuideStage.Total => MainTill.Total;
    int IGuideStage.ChangeDue => MainTill.ChangeDue;
    int IGuideStage.Tray => MainTill.Tray;
    int IGuideStage.Typed => MainTill.Typed;
    Vector3? IGuideStage.FirstOnBelt => MainTill.Belt.Count > 0 && MainTill.Belt[0].Item.Alive ? MainTill.Belt[0].Item.Position : null;
    Vector3? IGuideStage.HeldOut => MainTill.HeldOut.IfAlive?.Position;
    Vector3? IGuideStage.NextCoin => MainTill.NextCoinAt;
    Vector3? IGuideStage.Dish => MainTill.DishAt;
    Vector3? IGuideStage.SwipeEnd => MainTill.SwipeEndPoint;

    // What the guide does
    Vector2? IGuideStage.OnScreen(Vector3 place)
    {
        var at = View.ToScreen(place);
        return new(at.X, at.Y);
    }

    Vector2? IGuideStage.OnScreen(string control) => Hud.ScreenOf(control);
    void IGuideStage.Coach(string? line) => Hud.Coach(line);
    void IGuideStage.Point(Vector2? screen) => Hud.Point(screen);
    void IGuideStage.Drag(Vector2? from, Vector2? to) => Hud.Drag(from, to);
    void IGuideStage.Trill() => Sounds.Trill();
    void IGuideStage.GuideOver() => Mail.Refresh();

    /// Keeps the cartons by the door on screen where it can.
    bool IGuideStage.Reveal(Vector3 place)
    {
        if (Camera.Busy || Camera.Dragging || Camera.InFocus) return false;
        var seen = View.ToView(place);
        if (seen.Z > 0 && seen.X > ViewEdge && seen.X < 1 - ViewEdge) return false;

        var at = Camera.RoamXShowing(place, GuideAt);
        if (PileAt() is { } pile) at = Math.Max(Camera.RoamXShowing(place, LastSeenAt), Math.Min(at, Camera.RoamXShowing(pile, BesidePile)));
        Camera.Roam(at);
        return true;
    }
}
