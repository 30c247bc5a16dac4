namespace Pennyway;

/// <summary>A board in the room that is to be read; no name over somebody's head hangs before its letters.</summary>
public sealed class RoomBoard : Component
{
    static readonly List<RoomBoard> all = [];

    public static IReadOnlyList<RoomBoard> All => all;

    /// <summary>Half the board's width and height, in metres.</summary>
    public required Vector2 HalfSize { get; init; }

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);
}
