namespace Pennyway;

/// <summary>Table and seats of one kind of seating unit.</summary>
public sealed record CafeLayout(CafeSpot[] Spots, Vector2 Table, float TableTop, Vector2 HalfSize, bool Round, float PlateInset)
{
    public const float SeatHeight = 0.17f;                                // metres
    /// <summary>Metres from the sitter's middle to the seat's front edge, where the knees bend.</summary>
    public const float SeatFront = 0.11f;

    static readonly CafeLayout[] all =
    [
        new(
            [
                new(CafeSeatType.BistroChair, -0.33f, -0.52f, Turned(1, 25), Enter: new(-0.31f, -0.15f), Basket: new(-0.33f, 0.12f)),
                new(CafeSeatType.BistroChair, 0.33f, -0.52f, Turned(-1, 25), Enter: new(0.31f, -0.15f), Basket: new(0.33f, 0.12f)),
            ],
            Table: new(0, -0.5f), TableTop: 0.45f, HalfSize: new(0.2f), Round: true, PlateInset: 0.085f),
        new(
            [
                new(CafeSeatType.Bench, -0.3f, -0.18f, -Vector3.UnitZ, Enter: new(-0.68f, -0.2f), Basket: new(-0.4f, 0.14f)),
                new(CafeSeatType.Bench, 0.3f, -0.18f, -Vector3.UnitZ, Enter: new(0.68f, -0.2f), Basket: new(0.4f, 0.14f)),
                new(CafeSeatType.Chair, -0.8f, -0.66f, Turned(1, 20), Enter: new(-0.72f, -0.3f), Basket: new(-0.893f, 0)),
                new(CafeSeatType.Chair, 0.8f, -0.66f, Turned(-1, 20), Enter: new(0.72f, -0.3f), Basket: new(0.893f, 0)),
            ],
            Table: new(0, -0.66f), TableTop: 0.45f, HalfSize: new(0.575f, 0.27f), Round: false, PlateInset: 0.13f),
        new(
            [
                new(CafeSeatType.Armchair, -0.7f, -0.55f, Turned(1, 25), Enter: new(-0.52f, -0.53f), Basket: new(-0.66f, 0)),
                new(CafeSeatType.Armchair, 0.7f, -0.55f, Turned(-1, 25), Enter: new(0.52f, -0.53f), Basket: new(0.66f, 0)),
                new(CafeSeatType.Pouf, 0, -0.12f, -Vector3.UnitZ, Enter: new(0.34f, -0.12f), Basket: new(0.1f, 0.24f), LowerBy: 0.04f),
            ],
            Table: new(0, -0.66f), TableTop: 0.36f, HalfSize: new(0.3f), Round: true, PlateInset: 0.09f),
    ];

    public static CafeLayout? Of(int kind) => kind >= 0 && kind < all.Length ? all[kind] : null;

    // The way a seat faces: sideways, turned some degrees to the viewer.
    static Vector3 Turned(int side, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(side * cos, 0, -sin);
    }

    /// <summary>Where the plate of a seat stands; a comfier table has a cloth.</summary>
    public Vector3 PlatePlace(int seat, int tier) => TablePointBefore(seat, PlateInset) + new Vector3(0, tier > 0 ? 0.011f : 0.001f, 0);

    Vector3 TablePointBefore(int seat, float inset)
    {
        var spot = Spots[seat];
        if (Round)
        {
            var way = new Vector2(spot.X, spot.Z) - Table;
            var rim = Table + Vector2.Normalize(way) * MathF.Max(HalfSize.X - inset, 0.02f);
            return new(rim.X, TableTop, rim.Y);
        }
        for (float far = 0; far < 1.5f; far += 0.01f)
        {
            var (x, z) = (spot.X + spot.Facing.X * far, spot.Z + spot.Facing.Z * far);
            if (MathF.Abs(x - Table.X) <= HalfSize.X - inset && MathF.Abs(z - Table.Y) <= HalfSize.Y - inset) return new(x, TableTop, z);
        }
        return new(Table.X, TableTop, Table.Y);
    }
}

/// <summary>One seat of a seating unit: x along the shop, z from the unit's back (0) towards the viewer (negative).
/// `Enter`: where one stands before sitting down, beside a chair or before an armchair; it is reached from behind the unit.
/// `Basket`: where a guest's basket stands meanwhile, long side to the viewer's depth:
/// behind the seat, in no way but its own guest's.</summary>
public readonly record struct CafeSpot(
    CafeSeatType Type, float X, float Z, Vector3 Facing, Vector2 Enter, Vector2 Basket, float LowerBy = 0);

/// <summary>What a guest sits on.</summary>
public enum CafeSeatType { BistroChair, Bench, Chair, Armchair, Pouf }
