/*
 * Draws the coloured squares and the bobbing arrow that guide the placing of furniture in a flat.
 * Show is the entry: it takes tiles from a pool through Put, from the first one on, then switches
 * off those left over and places or hides the arrow. Tiles and arrow hang under one root node and
 * are kept between calls. Pulse and bob are read from the clock inside Show, so they move only
 * while it is called again and again.
 */
namespace Pennyway;

/// <summary>Soft squares that show where a piece would stand or hang, and which tops are free for small things;
/// an arrow over the one that the buttons are about.</summary>
sealed class CellTiles(Node parent, Flat flat)
{
    static readonly Color good = new(0.3f, 0.82f, 0.5f, 0.85f);
    static readonly Color bad = new(0.96f, 0.36f, 0.32f, 0.85f);
    static readonly Color chosen = new(0.46f, 0.8f, 1, 0.85f);
    static readonly Color top = new(1, 0.93f, 0.62f, 0.36f);
    static readonly Color topBelow = new(1, 0.9f, 0.5f, 0.62f);           // of what the piece would stand on

    const float ArrowOver = 0.24f;                                        // metres from a piece to its arrow
    const float BobHeight = 0.035f;                                       // metres
    const float ArrowSize = 0.26f;                                        // metres

    /// <summary>
    /// Painted at first need and shared by all instances.
    /// </summary>
    static Sprite? square, arrow;

    readonly Node root = new("Cells", parent);
    readonly List<SpriteRenderer> tiles = [];
    SpriteRenderer? pointer;
    /// <summary>
    /// How many tiles this Show has taken; the ones before this index are in use, and it doesn't
    /// exceed tiles.Count.
    /// </summary>
    int used;

    public void Show(HomePlaced? placed, bool inHand, bool may)
    {
        used = 0;
        // No piece, or one without an item, draws no squares; the lines after this block still run
        // and hide what an earlier call left.
        if (flat.Item(placed) is { } item)
        {
            if (inHand && item.StandsOnTops) Tops(placed!);
            // For a piece not in hand, may is ignored.
            var color = (inHand, may) switch { (false, _) => Pulsing(chosen), (_, true) => good, _ => bad };
            // On another piece the squares lie 12 mm over its top, 4 mm above those that Tops
            // draws there. On the floor they lie at 0.03 + 0.012 = 0.042.
            if (placed!.onWall) OnWall(placed, item, color);
            else OnFloor(flat.Cells(placed), (flat.Item(placed.on)?.TopHeight ?? 0.03f) + 0.012f, placed.room, color);
        }
        for (int i = used; i < tiles.Count; i++) tiles[i].Node.Active = false;
        Point(inHand ? null : placed);
    }

    /// <summary>
    /// The factor swings between 0.5 and 1, so an alpha of 0.85 goes down to 0.425 and back in
    /// about 1.6 seconds.
    /// </summary>
    static Color Pulsing(Color color) => color.With(color.A * (0.75f + 0.25f * MathF.Sin(4 * Time.Real)));

    void Point(HomePlaced? placed)
    {
        if (flat.Item(placed) is not { } item)
        {
            if (pointer.Alive) pointer.Node.Active = false;
            return;
        }
        // Made only once there is something to point at, and again if the old one is no longer
        // alive.
        if (!pointer.Alive)
        {
            arrow ??= FxSprites.Paint("CellPointer", Arrow);
            pointer = new Node("Pointer", root) { Scale = new(ArrowSize) }.Add(new SpriteRenderer { Sprite = arrow, Order = 5 });
        }
        pointer.Node.Active = true;
        // Measured from the pose's centre, which is the middle of a hung piece but the foot of a
        // standing one. A standing piece 0.8 m high has its arrow between 1.005 and 1.075.
        float height = (item.OnWall ? item.Height / 2 : item.Height) + ArrowOver + BobHeight * MathF.Sin(5 * Time.Real);
        pointer.Node.LocalPosition = flat.Pose(placed!).Center + new Vector3(0, height, item.OnWall ? -0.05f : 0);
    }

    void OnFloor(HomeCells cells, float height, string id, Color color)
    {
        for (int x = cells.X; x < cells.X + cells.Wide; x++)
            for (int z = cells.Z; z < cells.Z + cells.Deep; z++) Flat(x, z, height, id, color);
    }

    void Flat(int x, int z, float height, string id, Color color)
    {
        var room = flat.RoomAt(HomeRooms.Index(id));
        // Cells count from the room's corner, positions from its middle, and the half puts the
        // square in the middle of its cell. With cells of 0.5 m in a room 4 m wide, cell 0 would
        // be at -1.75.
        float across = (x + 0.5f) * HomeRoom.CellSize - room.Width / 2, depth = (z + 0.5f) * HomeRoom.CellSize - room.Depth / 2;
        Put(new(across, height, depth), Maths.Euler(90, 0, 0), color);
    }

    void OnWall(HomePlaced placed, HomeItem item, Color color)
    {
        var (center, turn) = flat.Pose(placed);
        // At least one row, so that a very low piece still shows. Rows and columns are centred on
        // the piece: three columns lie at -1, 0 and 1 cells, two rows at -0.5 and 0.5.
        int rows = Math.Max(1, Maths.Round(item.Height / HomeRoom.CellSize));
        for (int i = 0; i < item.Columns; i++)
            for (int j = 0; j < rows; j++)
            {
                Vector3 cell = new((i - (item.Columns - 1) / 2f) * HomeRoom.CellSize, (j - (rows - 1) / 2f) * HomeRoom.CellSize, -0.01f);
                Put(center + Vector3.Transform(cell, turn), turn, color);
            }
    }

    // Where a small thing in hand could stand.
    void Tops(HomePlaced inHand)
    {
        var pulse = 0.8f + 0.2f * MathF.Sin(5 * Time.Real);
        foreach (var surface in flat.Placed)
        {
            // The piece in hand can't carry itself, and only tops in its own room count.
            if (surface == inHand || surface.room != inHand.room || flat.Item(surface) is not { HasTop: true } item) continue;
            var cells = flat.Cells(surface);
            var tone = surface == inHand.on ? topBelow : top;
            var color = tone.With(tone.A * pulse);
            for (int x = cells.X; x < cells.X + cells.Wide; x++)
                for (int z = cells.Z; z < cells.Z + cells.Deep; z++)
                {
                    // The piece in hand is left out of the test, so the cells it covers now still
                    // show as free.
                    bool free = flat.Carries(surface, x, z) && !Taken(surface, new(x, z, 1, 1), inHand);
                    if (free) Flat(x, z, item.TopHeight + 0.008f, surface.room, color);
                }
        }
    }

    bool Taken(HomePlaced surface, HomeCells cell, HomePlaced inHand)
    {
        foreach (var other in flat.Placed)
            if (other != inHand && other.on == surface && flat.Cells(other).Meets(cell)) return true;
        return false;
    }

    void Put(Vector3 at, Quaternion turn, Color color)
    {
        // Used is at most one step behind a new tile, so adding one is enough. Tiles are reused in
        // order, and place, turn and colour are therefore set each time.
        if (used == tiles.Count)
        {
            square ??= FxSprites.Paint("Cell", Square);
            var made = new Node("Cell", root) { Scale = new(HomeRoom.CellSize * 0.94f) };
            tiles.Add(made.Add(new SpriteRenderer { Sprite = square, Order = 4 }));
        }
        var tile = tiles[used++];
        tile.Node.Active = true;
        (tile.Node.LocalPosition, tile.Node.LocalRotation, tile.Color) = (at, turn, color);
    }

    // Points down, with a white rim; corners are round because the three edges blend there.
    static Color Arrow(float x, float y)
    {
        // Distances to the three edges, positive inside. The slanted ones are divided by 1.97, the
        // length of (1, 1.7), to be true distances; they meet at the tip, at y = -0.8.
        float top = 0.62f - y;
        float left = (0.8f + y + 1.7f * x) / 1.97f, right = (0.8f + y - 1.7f * x) / 1.97f;
        float slant = MathF.Min(left, right);
        if (top < 0 || slant < 0) return default;
        const float soft = 14;
        // A soft minimum: far from corners it is nearly the least distance, but where two edges
        // are equally near it is ln 2 / 14, about 0.05, smaller. That takes the sharp corners
        // away.
        float edge = -MathF.Log(MathF.Exp(-soft * top) + MathF.Exp(-soft * left) + MathF.Exp(-soft * right)) / soft;
        return (edge < 0.13f ? Color.White : Palette.Coral).With(Math.Clamp(edge / 0.04f, 0, 1));
    }

    // Rounded, with a pale rim.
    static Color Square(float x, float y)
    {
        const float corner = 0.3f;
        // Only within 0.3 of both borders do both parts count, which rounds the corner. At (1, 0)
        // the edge is 0; at (1, 1) it is 0.3 - 0.42, below 0 and so clear.
        float dx = Math.Max(MathF.Abs(x) - 1 + corner, 0), dy = Math.Max(MathF.Abs(y) - 1 + corner, 0);
        float edge = corner - MathF.Sqrt(dx * dx + dy * dy);
        return new(1, 1, 1, Math.Clamp(edge / 0.05f, 0, 1) * (edge < 0.12f ? 1 : 0.72f));
    }
}
