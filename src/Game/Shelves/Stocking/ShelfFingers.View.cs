namespace Pennyway;

// What the close-up shows: a base pose for the unit, and a pan from there that keeps the work in sight.
partial class ShelfFingers
{
    /// <summary>The close-up's field of view on a 16:9 screen, in degrees.</summary>
    public const float Fov = 34;

    // What buttons and boxes leave free, from the view's middle; 1 is its edge
    const float FreeAcross = 0.7f;
    const float FreeBottom = 0.56f;
    const float FreeTop = 0.9f;
    const float SignLine = 0.83f;

    const float RowAbove = 0.17f;                                         // metres from a board to the middle of its goods
    const float MostBack = 1.2f;                                          // metres
    const float PriceHalfHeight = 0.04f;                                  // metres, of a tag's height
    const float LeastShift = 0.03f;                                       // metres
    const float LeastMove = 0.02f;                                        // metres
    const float LeastStep = 0.05f;                                        // metres

    float bandY = -1, depth = 3;                                          // metres; -1: the whole unit shows
    Vector3 basePosition, across, up;
    Quaternion baseRotation;
    Vector2 panAt;                                                        // metres from the base pose
    int shownArrows = -1;                                                 // as last shown

    // Frames the unit anew. `keptHeight`: the height at which the player looked at the unit before.
    void Frame(float keptHeight)
    {
        var unit = Unit!;
        if (!unit.StockBanded) bandY = -1;
        else bandY = keptHeight < 0 ? WantedRow() : unit.ClampBand(keptHeight);
        TakeBase();
        var shift = keptHeight < 0 ? 0 : BoxShift();
        if (Math.Abs(shift) > LeastShift)
        {
            bandY = unit.ClampBand(bandY + shift);
            TakeBase();
        }
        panAt = default;
        shownArrows = -1;
        shop.ShelfView.FrameShelf(basePosition, baseRotation);
        Arrows();
    }

    void TakeBase()
    {
        Unit!.FocusPose(out basePosition, out baseRotation, bandY);
        across = Vector3.Transform(Vector3.UnitX, baseRotation);
        up = Unit.InMiddle ? Vector3.Transform(Vector3.UnitY, baseRotation) : Vector3.UnitY;
        if (!Unit.StockBanded) ShowWhole();
        depth = SubjectDepth();
    }

    // Steps back and down until no row of a low counter hides behind the row of boxes.
    void ShowWhole()
    {
        var (bottom, top) = Rows();
        if (top > bottom)
        {
            var back = Math.Min((top - bottom) / ((FreeBottom + FreeTop) * Tans().V), MostBack);
            basePosition -= Vector3.Transform(Vector3.UnitZ, baseRotation) * back;
            (bottom, top) = Rows();
        }
        if (bottom < 0) basePosition += up * Math.Max(bottom, Math.Min(top, 0));

        (float Bottom, float Top) Rows()
        {
            var (low, high) = (float.MaxValue, float.MinValue);
            foreach (var section in Unit!.Sections)
            {
                if (!Need(section, out var need)) continue;
                var price = InBase(section.PriceAt);                      // it may hang well below the goods
                var foot = price.Y - PriceHalfHeight + FreeBottom * price.Z * Tans().V;
                (low, high) = (Math.Min(low, Math.Min(need.Bottom, foot)), Math.Max(high, need.Top));
            }
            return low == float.MaxValue ? default : (low, high);
        }
    }

    float SubjectDepth()
    {
        if (Unit!.Sections.Count == 0) return 3;
        var (sum, forward) = (0f, Vector3.Transform(Vector3.UnitZ, baseRotation));
        foreach (var section in Unit.Sections)
            sum += Vector3.Dot(section.Middle - basePosition, forward);
        return Math.Max(sum / Unit.Sections.Count, 0.5f);
    }

    // The band of a tall unit --------------------------------------------------------------------------------------------

    public bool Banded => Unit is { Alive: true, StockBanded: true };
    float BandHere => Unit!.ClampBand(bandY) + panAt.Y;

    // The height of the row that wants the next item: the highest that takes the goods in hand, or that ran out of goods in stock.
    float WantedRow()
    {
        if (Selected is not { } product) return HeightOf(Highest(RanOut));
        return HeightOf(Highest(section => HoldsWithRoom(section, product)) ?? Highest(section => IsFreeFor(section, product)));

        bool RanOut(Section section) => section is { Product: { } missing, Count: 0 } && State.BoxesOf(missing) > 0;
        float HeightOf(Section? row) => row == null ? 0 : row.Node.Position.Y - Unit!.Node.Position.Y + RowAbove;
    }

    Section? Highest(Func<Section, bool> wanted)
    {
        Section? best = null;
        foreach (var section in Unit!.Sections)
        {
            var higher = best == null || section.Node.Position.Y > best.Node.Position.Y;
            if (higher && wanted(section)) best = section;
        }
        return best;
    }

    // How far up or down the goods in hand have their nearest place.
    float BoxShift()
    {
        if (Selected is not { } product) return 0;
        return Shift(product, HoldsWithRoom) ?? Shift(product, IsFreeFor) ?? 0;
    }

    float? Shift(ProductDefinition product, Func<Section, ProductDefinition, bool> wants)
    {
        float? least = null;
        foreach (var section in Unit!.Sections)
        {
            if (!wants(section, product) || !Need(section, out var need)) continue;
            var shift = need.Bottom < 0 ? need.Bottom : Math.Max(need.Top, 0);
            if (least == null || Math.Abs(shift) < Math.Abs(least.Value)) least = shift;
        }
        return least;
    }

    float BandPan(float y)
    {
        var range = Range(margin: false);
        return Math.Clamp(Unit!.ClampBand(y) - Unit.ClampBand(bandY), range.Min.Y, range.Max.Y);
    }

    float StepTarget(int way)
    {
        var rows = Unit!.RowHeights();
        if (rows.Count == 0) return panAt.Y;
        var (here, quarter) = (BandHere, Unit.StockBand / 4);
        if (way >= 1)
        {
            var above = rows.FindIndex(row => row > here + 0.12f);
            return Math.Max(panAt.Y, BandPan(above >= 0 ? rows[above] + quarter : rows[^1] + 1));
        }
        var below = rows.FindLastIndex(row => row < here - 0.12f);
        return BandPan(below >= 0 ? rows[below] - quarter : rows[0] - 1);
    }

    public bool CanStep(int way) => Banded && Math.Abs(StepTarget(way) - panAt.Y) > LeastStep;

    /// <summary>Moves the view a board up (1) or down (−1).</summary>
    public void Step(int way)
    {
        if (!CanStep(way)) return;
        shop.Sounds.Click();
        PanTo(panAt with { Y = StepTarget(way) });
    }

    void Arrows()
    {
        bool banded = Banded, canUp = CanStep(1), canDown = CanStep(-1);
        var now = (banded ? 1 : 0) | (canUp ? 2 : 0) | (canDown ? 4 : 0);
        if (now == shownArrows) return;
        shownArrows = now;
        shop.ShelfView.Layer.SetRows(banded, canUp, canDown);
    }

    /// <summary>Goes on to the next row that needs goods, because one is full.</summary>
    public void FollowWork(Section filled)
    {
        if (!Banded || grip == Grip.View || Selected == null || filled.Unit != Unit || filled.HasRoom) return;
        var wanted = WantedRow();
        if (wanted > 0 && Math.Abs(Unit.ClampBand(wanted) - BandHere) > 0.3f * Unit.StockBand) PanTo(panAt with { Y = BandPan(wanted) });
    }

    // What shows where ---------------------------------------------------------------------------------------------------

    // Pans at which a compartment touches the edges of the part of the view that buttons and boxes leave free.
    readonly record struct Needed(float Left, float Right, float Bottom, float Top, float MiddleX);

    (float V, float H) Tans()
    {
        var aspect = shop.View is { Alive: true, Aspect: > 0.1f } view ? view.Aspect : 16 / 9f;
        var tan = MathF.Tan(ShopCamera.FieldOfView(aspect, Fov) * MathF.PI / 360);
        return (tan, aspect * tan);
    }

    Vector3 InBase(Vector3 world) => Vector3.Transform(world - basePosition, Quaternion.Conjugate(baseRotation));

    bool Need(Section? section, out Needed need)
    {
        need = default;
        if (!section.Alive || section.Node.Get<BoxCollider>() is not { } box) return false;
        var (tanV, tanH) = Tans();
        var (left, right, bottom, top) = (float.MaxValue, float.MinValue, float.MaxValue, float.MinValue);
        for (var i = 0; i < 8; i++)
        {
            var corner = box.Center + box.Size * new Vector3((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f, (i >> 2) - 0.5f);
            var at = InBase(Vector3.Transform(corner, section.Node.ToWorld));
            var far = Math.Max(at.Z, 0.1f);
            left = Math.Min(left, at.X + FreeAcross * far * tanH);
            right = Math.Max(right, at.X - FreeAcross * far * tanH);
            bottom = Math.Min(bottom, at.Y + FreeBottom * far * tanV);
            top = Math.Max(top, at.Y - FreeTop * far * tanV);
        }
        var price = InBase(section.PriceAt);
        left = Math.Min(left, price.X - section.InnerSize.X / 2 + BoxInHands.ShelfEdge(tanH / tanV) * Math.Max(price.Z, 0.1f) * tanH);
        need = new(left, right, bottom, top, InBase(box.Bounds.Center).X);
        return true;
    }

    bool SignNeed(out float y)
    {
        y = 0;
        if (Unit is not { Alive: true, Sign.Visible: true }) return false;
        var at = InBase(Unit.Sign.BoardTop);
        y = at.Y - SignLine * Math.Max(at.Z, 0.1f) * Tans().V;
        return true;
    }

    // How far the view may pan: from the unit's one end to the other, and up to its sign.
    (Vector2 Min, Vector2 Max) Range(bool margin)
    {
        Vector2 low = default, high = default;
        foreach (var section in Unit!.Sections)
        {
            if (!Need(section, out var need)) continue;
            low = Vector2.Min(low, new(Math.Min(need.Left, need.MiddleX), need.Bottom));
            high = Vector2.Max(high, new(Math.Max(need.Right, need.MiddleX), need.Top));
        }
        var around = new Vector2(margin ? PanMargin : 0);
        (low, high) = (low - around, high + around);
        if (SignNeed(out var sign)) high.Y = Math.Max(high.Y, sign);
        return (low, high);
    }

    void PanTo(Vector2 target)
    {
        rawPan = panAt = target;
        shop.Camera.Pan = across * target.X + up * target.Y;
        Arrows();
    }

    void Reveal(Section section)
    {
        if (!Need(section, out var need)) return;
        var target = new Vector2(Into(panAt.X, need.Right, need.Left), Into(panAt.Y, need.Top, need.Bottom));
        var (low, high) = Range(margin: false);
        target = Vector2.Clamp(target, low, high);
        if (Vector2.DistanceSquared(target, panAt) > LeastMove * LeastMove) PanTo(target);

        static float Into(float value, float low, float high) => value > high ? high : Math.Max(value, low);
    }

    /// <summary>Pans up until the unit's sign shows. False: there is none, or the player is busy.</summary>
    public bool ShowSign()
    {
        if (Working || !SignNeed(out var y)) return false;
        if (panAt.Y < y) PanTo(panAt with { Y = y });
        return true;
    }
}
