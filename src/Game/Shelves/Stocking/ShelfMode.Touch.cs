namespace Pennyway;

/// What a finger does in the close-up: takes cartons, scrolls their row, fills compartments, pans the view, taps signs and prices.
partial class ShelfMode
{
    const float HoldToStock = 0.2f, Cadence = 0.18f, LeastCadence = 0.09f;    // seconds; between two units, also after a slow frame
    const float SlideCadence = 0.108f;                                    // on to the next compartment
    const float SlopInches = 0.1f, SlopPixels = 16;
    const float SignThumb = 0.1f, SignPad = 0.04f;                        // of the screen's height
    const float SignTapTime = 1.2f, LabelTapTime = 0.4f;                  // seconds
    const float RowScroll = 0.012f;                                       // of the screen's width
    const float Reach = 30;                                               // metres
    public const float Busy = 0.6f;                                              // seconds that a compartment stays marked

    enum Grip { None, Hands, Row, Shelf }

    Grip grip;
    Vector2 pressAt, lastAt, paintAt, velocity;
    float pressedAt, nextPut, rowStartX, rowLastX;               // real time; pixels
    Section? candidate, holding, labelPress;
    Fixture? beside;                                                      // another unit in view
    ProductDefinition? rowProduct;
    bool panning, stocking, signPress, firstHere, slidOn, rowScrolled;

    static float Slop => Screen.Dpi > 0 ? Screen.Dpi * SlopInches : SlopPixels;

    void Forget()
    {
        grip = Grip.None;
        candidate = holding = labelPress = null;
        (rowProduct, beside) = (null, null);
        panning = stocking = signPress = rowScrolled = false;
        velocity = default;
    }

    public bool Press(Vector2 at)
    {
        Forget();
        var under = SectionAt(at);
        if (Hands.Alive && (under == null && Hands.Covers(at) || Hands.CoversClosely(at))) grip = Grip.Hands;
        else if (Row.Alive && Row.InBand(at) && (Row.ProductAt(at) != null || under == null && Row.ScreenOfFirst() != null))
        {
            (grip, rowProduct) = (Grip.Row, Row.ProductAt(at));
            rowStartX = rowLastX = at.X;
        }
        if (grip != Grip.None) return true;
        if (!Fixture.Alive) return false;

        grip = Grip.Shelf;
        pressAt = lastAt = paintAt = at;
        (pressedAt, candidate) = (Time.Real, under);
        if (SignTakes(Fixture, new(director.View), at, under != null)) (signPress, candidate) = (true, null);
        else if (LabelAt(at) is { } label) (labelPress, candidate) = (label, null);
        else if (under == null) beside = UnitBeside(at);
        return true;
    }

    Section? SectionAt(Vector2 at)
    {
        if (!Fixture.Alive || !director.View.Alive) return null;
        var ray = director.View.RayAt(at);
        Section? best = null;
        var least = Reach;
        foreach (var section in Fixture.Sections)
        {
            if (section.Node.Get<BoxCollider>() is not { } box || !box.Hit(ray, Reach, out var hit) || hit.Distance >= least) continue;
            (best, least) = (section, hit.Distance);
        }
        return best;
    }

    /// One that stands beside this one and is seen past it.
    Fixture? UnitBeside(Vector2 at) => director.Free.NearestUnit(director.View.RayAt(at), out _) is { Sections.Count: > 0 } unit && unit != Fixture ? unit : null;

    Section? LabelAt(Vector2 at)
    {
        var ray = director.View.RayAt(at);
        foreach (var section in Fixture!.Sections) if (section.LabelHit(ray)) return section;
        return null;
    }

    /// Near the sign counts only where no compartment lies under the finger.
    static bool SignTakes(Fixture unit, in TapView view, Vector2 at, bool onSection) =>
        unit.Sign.Touch(view, at, SignThumb, SignPad, out _) is var touch && (touch == NameTaps.On || touch == NameTaps.Near && !onSection);

    /// Each frame while the finger is down.
    public void Hold(Vector2 at)
    {
        if (grip == Grip.Row) ScrollRow(at.X);
        if (grip != Grip.Shelf) return;
        var moved = at - lastAt;
        lastAt = at;
        if (panning)
        {
            Drag(moved);
            if (Time.RealDelta > 0) velocity += (moved / Time.RealDelta - velocity) * 0.4f;
        }
        else if (stocking) Stock(at);
        else if (Vector2.Distance(at, pressAt) > Slop) BeginDrag();
        else if (labelPress.Alive && Time.Real - pressedAt >= LabelTapTime) (candidate, labelPress) = (labelPress, null);     // too long for a look at the price: the goods above it are meant
        else if (Time.Real - pressedAt < HoldToStock) return;
        else if (candidate.Alive) BeginStocking(at);
        else if (beside.Alive) director.ShelfView.EnterShelf(beside);
    }

    void ScrollRow(float x)
    {
        rowScrolled |= Math.Abs(x - rowStartX) > RowScroll * Screen.Width;
        if (rowScrolled && Row.Alive) Row.Scroll(x - rowLastX);
        rowLastX = x;
    }

    void BeginStocking(Vector2 at)
    {
        (stocking, holding, paintAt) = (true, candidate, at);
        firstHere = slidOn = false;
        nextPut = Time.Real + Cadence;
        if (Selected == null && !TakingBack && holding!.Product == null) Select(Row.IfAlive?.FirstFor(holding), frame: false);       // a tap asks what belongs there
        if (Filling.Intent(holding!)) Reveal(holding!);
        else Forget();
    }

    /// One unit after the other, into every compartment that the finger passes.
    void Stock(Vector2 at)
    {
        if (!holding.Alive) return;
        holding.MarkStocking(Busy);
        if (Vector2.Distance(at, paintAt) > Slop)
        {
            paintAt = at;
            if (SectionAt(at) is { } next && next != holding)
            {
                holding = next;
                holding.MarkStocking(Busy);
                firstHere = slidOn = true;
                nextPut = Math.Max(Time.Real, Filling.Latest + SlideCadence);
            }
        }
        if (Time.Real < nextPut) return;
        nextPut = Math.Max(nextPut + Cadence, Time.Real + LeastCadence);
        if (TakingBack) Filling.TryTakeBack(holding, firstHere && !slidOn);
        else if (Selected != null) Filling.TryPut(holding, firstHere, slidOn);
        firstHere = false;
    }

    public void Release(Vector2 at)
    {
        var held = grip;
        grip = Grip.None;
        if (held == Grip.Shelf) ReleaseShelf(at);
        else if (held == Grip.Row && !rowScrolled && rowProduct != null && Row.Alive && Row.ProductAt(at) == rowProduct)
        {
            Select(rowProduct);
            director.Modes.Touches.IfAlive?.Settle();                     // the next carton moves under the finger
        }
        else if (held == Grip.Hands && Hands.Alive && Hands.Covers(at))
        {
            TakingBack = false;
            director.ShelfView.PutBoxBack();
            Changed?.Invoke();
        }
        Forget();
    }

    void ReleaseShelf(Vector2 at)
    {
        var pressed = Time.Real - Time.RealDelta - pressedAt;             // the finger may have gone at the beginning of a long frame
        if (panning) EndDrag();
        else if (stocking) return;
        else if (signPress)
        {
            if (pressed < SignTapTime && Fixture.Alive && Fixture.Sign.Touch(new(director.View), at, SignThumb, SignPad, out _) != NameTaps.Off) director.Signs.Tapped(Fixture);
        }
        else if (labelPress.Alive)
        {
            if (pressed < LabelTapTime && labelPress.LabelHit(director.View.RayAt(at))) director.Pricing.Open();
        }
        else if (candidate.Alive) Filling.Intent(candidate);
        else if (beside.Alive)
        {
            director.ShelfView.EnterShelf(beside);                        // what is in the hands comes along
            director.Modes.Touches.IfAlive?.Settle();
        }
    }

    /// Through the row of cartons, or from one row of a tall unit to the next.
    public void Turn(Vector2 at, float notches)
    {
        if (Row.IfAlive?.InBand(at) == true) Row!.Turn(notches);
        else Step(Math.Sign(notches));
    }

    /// Taps are settled when the finger lifts.
    public void Tap(Vector2 at) { }
}
