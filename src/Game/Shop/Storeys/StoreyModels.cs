namespace Pennyway;

/// <summary>What the player chose for a storey's walls, floor and lower band, as indices of the finishes; 0: as it was built.</summary>
public readonly record struct StoreyLook(int Wall, int Tiles, int Lower);

/// <summary>The colours a storey was built in.</summary>
public readonly record struct StoreyPaint(Color Paper, Color Boards, Color Panel, Color Rail);

/// <summary>What the scene builds upper storeys from.
/// Each takes the storey's own node, whose floor lies at y 0 and whose back wall at z 0.</summary>
public sealed record StoreyModels(
    StoreyModels.RoomModel Room,
    Action<Node, int> Corner,
    Func<Node, int, Node> Closed,
    Func<Node, Node> Window,
    Func<int, StoreyPaint> Paint,
    StoreyModels.PieceModel Wall,
    StoreyModels.PieceModel Nook)
{
    /// <summary>Builds a storey's room, up to the x of its far wall and with the lift's shaft before that.</summary>
    public delegate Node RoomModel(Node storey, int floor, StoreyLook look, float endX, float liftX);

    /// <summary>Builds what stands around x:
    /// at the back wall's bare cell of that number, or as the storey's first, second or next nook.</summary>
    public delegate Node PieceModel(Node storey, int floor, int number, float x);
}

/// <summary>Moves something in a storey's corner, as long as the storey is open and in view.</summary>
public sealed class StoreyLife(Action<float> move) : Component
{
    float time;

    protected override void Step() => move(time += Time.Delta);
}
