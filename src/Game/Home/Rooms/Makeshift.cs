namespace Pennyway;

/// <summary>What one makes do with until the room has a bed or a table:
/// a mattress, and supper on a blanket. Metres from the middle of the floor.</summary>
readonly record struct Makeshift(Vector3 At, Vector2 Half, HomeKind Until)
{
    public static Makeshift? In(HomeRoom room) => room.Id switch
    {
        "bedroom" => new(new(0.08f * room.Width, 0, 0.06f * room.Depth), new(0.95f, 0.5f), HomeKind.Bed),
        "kitchen" or "balcony" => new(new(0.15f * room.Width, 0, 0.02f * room.Depth), new(0.9f, 0.5f), HomeKind.Table),
        _ => null,
    };

    public HomeCells Cells(HomeRoom room) => HomeCells.Under(room, (At.X - Half.X, At.Z - Half.Y), (At.X + Half.X, At.Z + Half.Y));
}
