using static Pennyway.ShelfTrim;

namespace Pennyway;

/// A cooler's lit hood and its glass doors, which swing open for whoever reaches in.
sealed class CoolerDoors
{
    public const float StaysOpen = 1.4f;                                  // seconds after the last reach
    const float Open = 100;                                               // degrees

    static readonly Color Frame = new(0.6f, 0.65f, 0.72f), Handle = ShopPaint.Coral;

    readonly Fixture unit;
    readonly List<Node> doors = [];
    readonly List<float> closeAt = [];                                    // 0: nothing due
    bool focused;

    public CoolerDoors(Fixture unit)
    {
        this.unit = unit;
        var (kind, cell, catalog) = (unit.Definition, unit.CellWidth, unit.Catalog);
        float width = kind.Width * cell, height = kind.Height, depth = kind.Depth;
        var hood = UnitParts.Start(catalog);
        hood.Color(new(0.98f, 0.98f, 0.97f)).Box(new(0, height + 0.1f, -depth / 2 - 0.02f), new(width - 0.01f, 0.2f, depth + 0.05f), 0.03f);
        Lit(hood, new(0.72f, 0.88f, 1), 0.5f, new(0, height + 0.055f, -0.006f - depth), new(width - 0.18f, 0.05f, 0.02f), 0.012f);
        hood.Stand("Hood", unit.Body);

        var leds = UnitParts.Start(catalog);
        for (var row = 0; row < kind.Rows; row++) Lit(leds, new(0.9f, 0.97f, 1), 0.8f, new(0, kind.BoardTop(row) + 0.004f, 0.02f - depth), new(width - 0.16f, 0.012f, 0.012f), 0.003f);
        leds.Stand("Leds", unit.Body);

        for (var i = 0; i < kind.Width; i++)
        {
            bool right = HingedRight(i, kind.Width);
            doors.Add(Door(i, new((right ? i + 1 : i) * cell - width / 2 + (right ? 0 : 0.04f), 0, -depth - 0.02f), right ? -1 : 1, cell, height, catalog));
            closeAt.Add(0);
        }
    }

    /// The last of several doors opens to the other side, so that no frame stands before the goods.
    static bool HingedRight(int door, int count) => count > 1 && door == count - 1;

    /// `side`: 1 for a door whose hinge is at its left, −1 at its right.
    Node Door(int index, Vector3 hinge, int side, float cell, float height, MarketCatalog catalog)
    {
        float wide = cell - 0.04f, high = height - 0.06f;
        var door = new Node($"Door{index}", unit.Body) { LocalPosition = hinge };
        var glass = UnitParts.Cube("Glass", door, catalog.CoolerGlass ?? catalog.Paint(new(0.6f, 0.65f, 0.72f)));
        (glass.LocalPosition, glass.Scale) = (new(side * wide / 2, high / 2 + 0.05f, 0), new(cell - 0.08f, height - 0.1f, 0.008f));

        var geo = UnitParts.Start(catalog);
        geo.Color(Frame);
        geo.Box(new(side * wide / 2, 0.065f, 0), new(wide, 0.03f, 0.024f), 0.008f);
        geo.Box(new(side * wide / 2, high + 0.035f, 0), new(wide, 0.03f, 0.024f), 0.008f);
        geo.Box(new(side * 0.015f, (high + 0.1f) / 2, 0), new(0.03f, high, 0.024f), 0.008f);
        geo.Box(new(side * (wide - 0.015f), (high + 0.1f) / 2, 0), new(0.03f, high, 0.024f), 0.008f);
        geo.Color(Handle).Tube(new(side * (wide - 0.06f), 0.38f * height, -0.035f), new(side * (wide - 0.06f), 0.68f * height, -0.035f), 0.012f, 8);
        geo.Box(new(side * (wide - 0.06f), 0.4f * height, -0.018f), new(0.02f, 0.02f, 0.035f), 0.005f);
        geo.Box(new(side * (wide - 0.06f), 0.66f * height, -0.018f), new(0.02f, 0.02f, 0.035f), 0.005f);
        geo.Stand("Frame", door);
        UnitParts.Shine(door, catalog, new(side * 0.6f * wide, high / 2 + 0.05f, -0.014f), UnitParts.Turn(z: 20), new(0.06f, 0.8f * high), 0.18f);
        return door;
    }

    /// Opening one that was shut lets out some cold.
    void Swing(int column, bool open)
    {
        var door = doors[column];
        if (!door.Alive) return;
        int side = HingedRight(column, doors.Count) ? -1 : 1;
        if (open && Maths.Degrees(door.LocalRotation, Quaternion.Identity) < 5)
            unit.Cold(door.Position + door.Right * (side * unit.CellWidth / 2), 0.8f * unit.CellWidth);
        door.StopTweens();
        (door.Active, door.Scale) = (true, Vector3.One);
        var turn = open ? door.TurnTo(UnitParts.Turn(y: side * Open), 0.35f).Ease(Ease.OutBack) : door.TurnTo(Quaternion.Identity, 0.45f).Ease(Ease.OutBounce);
        turn.With(door);
        if (open && focused) door.ScaleTo(new Vector3(0.02f, 1, 1), 0.16f).Delay(0.24f).OnDone(() => door.Active = false);
    }

    /// Out of the player's way, or shut again.
    public void Focus(bool on)
    {
        focused = on;
        for (var i = 0; i < doors.Count; i++) Swing(i, on);
    }

    public void Peek(int column)
    {
        if (column < 0 || column >= doors.Count) return;
        closeAt[column] = Time.Now + StaysOpen;
        Swing(column, true);
    }

    public void Step()
    {
        for (var i = 0; i < doors.Count; i++)
        {
            if (closeAt[i] <= 0 || Time.Now < closeAt[i]) continue;
            closeAt[i] = 0;
            Swing(i, false);
        }
    }
}
