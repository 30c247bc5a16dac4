using static Pennyway.ShelfTrim;

namespace Pennyway;

/// <summary>A cooler's lights and its glass doors, which slide aside for whoever reaches in:
/// people and baskets are always close before them.</summary>
sealed class CoolerDoors
{
    /// <summary>For how many seconds the doors stay open after the last reach.</summary>
    public const float OpenSeconds = 1.4f;
    const float Post = 0.03f;                                             // metres of the frame, seen from the front
    const float Rail = 0.024f;                                            // metres of the frame, seen from above
    const float SlidWidth = 0.02f;                                        // the share of a door's glass that still shows when it is open

    static readonly Color frameColor = new(0.6f, 0.65f, 0.72f), handle = ShopPaint.Coral;

    // `Edge`: the post that goes with the glass, and its handle.
    readonly record struct Door(Node Glass, Node Edge);

    readonly Unit unit;
    readonly Door[] doors;
    readonly float[] closeAt;                                             // 0: nothing due
    readonly float wide;
    readonly Node front;                                                  // the frame with all doors
    bool focused;

    public CoolerDoors(Unit unit)
    {
        this.unit = unit;
        var (kind, cell, catalog) = (unit.Kind, unit.CellWidth, unit.Catalog);
        float width = kind.Width * cell, height = kind.Height, depth = kind.Depth, high = height - 0.06f;
        (doors, closeAt, wide) = (new Door[kind.Width], new float[kind.Width], cell - 0.04f);
        var hood = UnitParts.Start(catalog);
        hood.Color(new(0.98f, 0.98f, 0.97f)).Box(new(0, height + 0.1f, -depth / 2 - 0.02f), new(width - 0.01f, 0.2f, depth + 0.05f), 0.03f);
        Lit(hood, new(0.72f, 0.88f, 1), 0.5f, new(0, height + 0.055f, -0.006f - depth), new(width - 0.18f, 0.05f, 0.02f), 0.012f);
        for (var row = 0; row < kind.Rows; row++)
        {
            var edge = new Vector3(0, kind.BoardTop(row) + 0.004f, 0.02f - depth);
            Lit(hood, new(0.9f, 0.97f, 1), 0.8f, edge, new(width - 0.16f, 0.012f, 0.012f), 0.003f);
        }
        hood.Stand("Hood", unit.Body);

        front = new("Front", unit.Body) { LocalPosition = new(0, 0, -depth - 0.02f) };
        var frame = UnitParts.Start(catalog);
        frame.Color(frameColor);
        for (var i = 0; i < doors.Length; i++)
        {
            var left = new Vector3(i * cell - width / 2 + 0.04f, 0, 0);
            foreach (var rail in (ReadOnlySpan<float>)[0.065f, high + 0.035f])
                frame.Box(left + new Vector3(wide / 2, rail, 0), new(wide, Post, Rail), 0.008f);
            frame.Box(left + new Vector3(Post / 2, (high + 0.1f) / 2, 0), new(Post, high, Rail), 0.008f);
            doors[i] = Build(i, left, cell, height, catalog);
        }
        frame.Stand("Frame", front);
    }

    Door Build(int index, Vector3 left, float cell, float height, ShopCatalog catalog)
    {
        var high = height - 0.06f;
        var glass = new Node($"Door{index}", front) { LocalPosition = left };
        var pane = UnitParts.Cube("Glass", glass, catalog.CoolerGlass ?? catalog.Paint(frameColor));
        (pane.LocalPosition, pane.Scale) = (new(wide / 2, high / 2 + 0.05f, 0), new(cell - 0.08f, height - 0.1f, 0.008f));
        UnitParts.Shine(glass, catalog, new(0.6f * wide, high / 2 + 0.05f, -0.014f), UnitParts.Turn(z: 20), new(0.06f, 0.8f * high), 0.18f);

        var geo = UnitParts.Start(catalog);
        geo.Color(frameColor).Box(new(0, (high + 0.1f) / 2, 0), new(Post, high, Rail), 0.008f);
        geo.Color(handle).Tube(new(-0.045f, 0.38f * height, -0.035f), new(-0.045f, 0.68f * height, -0.035f), 0.012f, 8);
        foreach (var hold in (ReadOnlySpan<float>)[0.4f, 0.66f])
            geo.Box(new(-0.045f, hold * height, -0.018f), new(0.02f, 0.02f, 0.035f), 0.005f);
        var edge = geo.Stand("Edge", front);
        edge.LocalPosition = left + new Vector3(wide - Post / 2, 0, -0.003f);
        return new(glass, edge);
    }

    // Slides a column's door into the post at its left, or back. Opening one that was shut lets out some cold.
    void Slide(int column, bool open)
    {
        var (glass, edge) = doors[column];
        if (!glass.Alive) return;
        if (open && glass.Scale.X > 0.9f) unit.Cold(glass.Position + glass.Right * (wide / 2), 0.8f * unit.CellWidth);
        glass.StopTweens();
        edge.StopTweens();
        front.Active = true;
        var (seconds, ease) = open ? (0.32f, Ease.OutCubic) : (0.4f, Ease.OutBounce);
        glass.ScaleTo(new(open ? SlidWidth : 1, 1, 1), seconds, Axis.X).Ease(ease).With(glass).OnDone(() => front.Active = !focused);
        edge.MoveTo(new(glass.LocalPosition.X + (open ? Post / 2 : wide - Post / 2), 0, 0), seconds, Axis.X).Ease(ease).With(edge);
    }

    /// <summary>Slides all doors out of the player's way, or shut again.</summary>
    public void Focus(bool on)
    {
        focused = on;
        for (var i = 0; i < doors.Length; i++) Slide(i, on);
    }

    public void Peek(int column)
    {
        if (column < 0 || column >= doors.Length) return;
        closeAt[column] = Time.Now + OpenSeconds;
        Slide(column, open: true);
    }

    public void Step()
    {
        for (var i = 0; i < doors.Length; i++)
        {
            if (closeAt[i] <= 0 || Time.Now < closeAt[i]) continue;
            closeAt[i] = 0;
            Slide(i, open: false);
        }
    }
}
