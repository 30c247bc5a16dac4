namespace Pennyway;

// What a finger does in the close-up: takes boxes, scrolls their row, fills compartments, pans the view, taps signs and prices.
partial class ShelfFingers
{
    const float HoldToStock = 0.2f;                                       // seconds
    const float PutEvery = 0.18f;                                         // seconds between two goods
    const float LeastPutEvery = 0.09f;                                    // seconds between two goods at least, also after a slow frame
    const float SlidePutAfter = 0.108f;                                   // seconds, on to the next compartment
    const float SlopInches = 0.1f;
    const float SlopPixels = 16;
    const float SignThumb = 0.1f;                                         // of the screen's height
    const float SignPad = 0.04f;                                          // of the screen's height
    const float SignTapTime = 1.2f;                                       // seconds
    const float LabelTapTime = 0.4f;                                      // seconds
    const float ScrollsFrom = 0.012f;                                     // of the screen's width
    /// <summary>For how many seconds a compartment stays marked as being filled.</summary>
    public const float BusySeconds = 0.6f;

    // What the finger has hold of.
    enum Grip
    {
        None,
        Hands,                                                            // the box in them
        Box, Row,                                                         // one of the row's; the row, which scrolls
        Sign, Price, Goods,                                               // of this unit
        Beside,                                                           // another unit in view
        Wall,                                                             // none of these: the view may still follow it
        View,                                                             // which it pans
        Stock,                                                            // goods that come or go one after the other
    }

    Grip grip;
    Vector2 from, lastAt, velocity;                                       // where the finger came down or reached the compartment
    float pressedAt, nextPut;                                             // real time
    Section? under;
    Unit? beside;
    ProductDefinition? rowProduct;
    bool firstHere;                                                       // nothing was put here yet
    bool slidOn;                                                          // the finger came from another compartment

    static float Slop => Screen.Dpi > 0 ? Screen.Dpi * SlopInches : SlopPixels;

    bool Working => grip is Grip.View or Grip.Stock;

    void Forget() => (grip, under, beside, rowProduct) = (Grip.None, null, null, null);

    public bool Press(Vector2 at)
    {
        Forget();
        from = lastAt = at;
        pressedAt = Time.Real;
        under = SectionAt(at);
        if (Hands.Alive && (under == null && Hands.Covers(at) || Hands.CoversClosely(at))) (grip, beside) = (Grip.Hands, UnitBeside(at));
        else if (TakesBox(at)) (grip, rowProduct) = (Grip.Box, Row!.ProductAt(at));
        else if (!Unit.Alive) return false;
        else if (SignTakes(Unit, new(shop.View), at, under != null)) grip = Grip.Sign;
        else if (LabelAt(at) is { } label) (grip, under) = (Grip.Price, label);
        else if (under != null) grip = Grip.Goods;
        else grip = (beside = UnitBeside(at)) != null ? Grip.Beside : Grip.Wall;
        return true;
    }

    bool TakesBox(Vector2 at) =>
        Row.Alive && Row.InBand(at) && (Row.ProductAt(at) != null || under == null && Row.ScreenOfFirst() != null);

    Section? SectionAt(Vector2 at) => Unit.Alive && shop.View.Alive ? Unit.SectionUnder(shop.View.RayAt(at)) : null;

    // One that stands beside this one and is seen past it.
    Unit? UnitBeside(Vector2 at)
    {
        var unit = shop.FreeView.NearestUnit(shop.View.RayAt(at), out _);
        return unit is { Sections.Count: > 0 } && unit != Unit ? unit : null;
    }

    Section? LabelAt(Vector2 at)
    {
        var ray = shop.View.RayAt(at);
        foreach (var section in Unit!.Sections) if (section.PriceHit(ray)) return section;
        return null;
    }

    // Near the sign counts only where no compartment lies under the finger.
    static bool SignTakes(Unit unit, in TapView view, Vector2 at, bool onSection)
    {
        var touch = unit.Sign.MeetFinger(view, at, SignThumb, SignPad, out _);
        return touch == NameTap.On || touch == NameTap.Near && !onSection;
    }

    /// <summary>Answers the finger each frame while it is down.</summary>
    public void Hold(Vector2 at)
    {
        var moved = at - lastAt;
        lastAt = at;
        if (grip == Grip.Box && Math.Abs(at.X - from.X) > ScrollsFrom * Screen.Width) grip = Grip.Row;
        if (grip == Grip.Row) Row.IfAlive?.Scroll(moved.X);
        else if (grip == Grip.Stock) Stock(at);
        else if (grip == Grip.View)
        {
            Drag(moved);
            if (Time.RealDelta > 0) velocity += (moved / Time.RealDelta - velocity) * 0.4f;
        }
        else if (grip == Grip.Hands && beside.Alive && Time.Real - pressedAt >= HoldToStock) StockBeside(beside, at);
        else if (grip is Grip.None or Grip.Hands or Grip.Box) return;
        else if (Vector2.Distance(at, from) > Slop) BeginDrag();
        else if (grip == Grip.Price && Time.Real - pressedAt >= LabelTapTime) grip = Grip.Goods;      // too long for a look at the price
        else if (Time.Real - pressedAt < HoldToStock) return;
        else if (grip == Grip.Goods && under.Alive) BeginStocking(at);
        else if (grip == Grip.Beside && beside.Alive) StockBeside(beside, at);
    }

    // The finger rests on a compartment of the unit beside: the view steps over, and the goods follow.
    void StockBeside(Unit unit, Vector2 at)
    {
        shop.ShelfView.EnterShelf(unit);
        under = SectionAt(at);                                            // the view has yet to move
        if (under != null) BeginStocking(at);
    }

    // What is in the hands comes along, and on to its own place if that was tapped.
    void GoTo(Unit unit, Vector2 at)
    {
        shop.ShelfView.EnterShelf(unit);
        if (Selected != null && SectionAt(at) is { } own && own.Product == Selected) Filling.WorkOn(own);
    }

    void BeginStocking(Vector2 at)
    {
        (grip, from, nextPut) = (Grip.Stock, at, Time.Real + PutEvery);
        firstHere = slidOn = false;
        if (Filling.WorkOn(under!)) Reveal(under!);
        else Forget();
    }

    // One item after the other, into every compartment that the finger passes.
    void Stock(Vector2 at)
    {
        if (!under.Alive) return;
        under.MarkStocking(BusySeconds);
        if (Vector2.Distance(at, from) > Slop)
        {
            from = at;
            if (SectionAt(at) is { } next && next != under)
            {
                under = next;
                under.MarkStocking(BusySeconds);
                firstHere = slidOn = true;
                nextPut = Math.Max(Time.Real, Filling.Latest + SlidePutAfter);
            }
        }
        if (Time.Real < nextPut) return;
        nextPut = Math.Max(nextPut + PutEvery, Time.Real + LeastPutEvery);
        if (TakingBack) Filling.TryTakeBack(under, first: false);
        else if (Selected != null) Filling.TryPut(under, firstHere, slidOn);
        firstHere = false;
    }

    public void Release(Vector2 at)
    {
        var held = Pointer.Lost && grip != Grip.View ? Grip.None : grip;
        grip = Grip.None;
        var pressed = Time.Real - Time.RealDelta - pressedAt;             // the finger may have gone at the beginning of a long frame
        switch (held)
        {
            case Grip.Hands when Hands.IfAlive?.Covers(at) == true:
                TakingBack = false;
                shop.ShelfView.PutBoxBack();
                Changed?.Invoke();
                break;
            case Grip.Box when rowProduct != null && Row.IfAlive?.ProductAt(at) == rowProduct:
                Select(rowProduct);
                shop.Modes.Touches.IfAlive?.Settle();                     // the next box moves under the finger
                break;
            case Grip.Box or Grip.Row when rowProduct != null && Row.IfAlive?.InBand(at) == false
                && (SectionAt(at) != null || UnitBeside(at) != null):
                shop.Hud.ToastNow(Tr.Get("Önce koliye dokun, sonra bölmeye basılı tut"));       // it was dragged onto a shelf
                break;
            case Grip.Sign when pressed < SignTapTime && Unit.Alive && OnSign(Unit, at):
                shop.Signs.OnTapped(Unit);
                break;
            case Grip.Price when pressed < LabelTapTime && under.Alive && under.PriceHit(shop.View.RayAt(at)):
                shop.Pricing.Open();
                break;
            case Grip.Goods when under.Alive:
                Filling.WorkOn(under);
                break;
            case Grip.Beside when beside.Alive:
                GoTo(beside, at);
                shop.Modes.Touches.IfAlive?.Settle();
                break;
            case Grip.View:
                EndDrag();
                break;
        }
        Forget();
    }

    bool OnSign(Unit unit, Vector2 at) => unit.Sign.MeetFinger(new(shop.View), at, SignThumb, SignPad, out _) != NameTap.Off;

    /// <summary>Turns the row of boxes with the wheel, or goes from one row of a tall unit to the next.</summary>
    public void Turn(Vector2 at, float notches)
    {
        if (Row.IfAlive?.InBand(at) == true) Row!.Turn(notches);
        else Step(Math.Sign(notches));
    }

    /// <summary>Does nothing: taps are settled when the finger lifts.</summary>
    public void Tap(Vector2 at) { }
}
