namespace Pennyway;

// The ground floor's own walls and floor: where they run, and where the glazed front leaves them out.
partial class ShopStyle
{
    // The room
    public const float RoomLeft = -6.4f;
    public const float RoomFront = -6.5f;
    public const float RoomEnd = 12.4f;
    public const float RoomHeight = 3;

    // Its glazed front, and the windows above
    public const float FrontStart = -3.6f;
    public const float FrontEnd = -0.2f;
    public const float TransomBottom = 2.3f;
    public const float TransomTop = 2.82f;

    /// <summary>The cushion in the right window, for a cat as long as the shop's own.</summary>
    public static readonly Vector3 Cushion = new(-0.51f, 0.575f, -0.115f);
    /// <summary>Half the size of the cushion in the right window.</summary>
    public static readonly Vector3 HalfCushion = new(0.25f, 0.045f, 0.15f);

    // The rail over the lower band
    public const float GroundRailTop = 1.05f;
    public const float GroundRailHeight = 0.06f;
    public const float UpperRailTop = 0.935f;
    public const float UpperRailHeight = 0.05f;

    static readonly (float From, float To)[] stretches = [(FrontEnd, RoomEnd), (RoomLeft, FrontStart)];

    // The stretches of the left wall beside the staff door.
    static readonly (float From, float To)[] sides = [(RoomFront, DoorFrom), (DoorTo, 0)];
    const float DoorFrom = GroundFloor.StaffDoorZ - GroundFloor.StaffDoorWidth / 2;
    const float DoorTo = GroundFloor.StaffDoorZ + GroundFloor.StaffDoorWidth / 2;

    public static void FirstRoomFloor(Geo geo, int index)
    {
        new FloorLayer(geo, RoomLeft, RoomEnd, RoomFront, 0, FrontStart).Lay(index);
        geo.Paint = ShopPaint.Cream;
        geo.Box(new(ShopDoor.DoorX, 0.006f, -0.55f), new(1.3f, 0.012f, 0.8f), 0.01f);
        geo.Paint = ShopPaint.Coral;
        geo.Box(new(ShopDoor.DoorX, 0.012f, -0.55f), new(1.16f, 0.012f, 0.66f), 0.01f);
        geo.Paint = ShopPaint.Cream;
        const float stripe = 0.0178f;                                     // high: under the light that falls on it
        for (int i = -2; i <= 2; i++) geo.Box(new(ShopDoor.DoorX + i * 0.24f, stripe, -0.55f), new(0.09f, 0.004f, 0.5f));
    }

    /// <summary>Builds a side wall where it goes on before the room, under a view that stands far back:
    /// behind a post, plain over wood panelling. `looks`: 1 to the right, -1 to the left.</summary>
    public static void WallBeforeRoom(Geo geo, float x, float looks)
    {
        const float deepest = -14, height = 3.62f, panelTop = 0.96f, board = 0.5f;
        Color plaster = Color.Lerp(ShopPaint.Cream, Color.Hex("C9A27C"), 0.25f), wood = Color.Hex("D2AC86"), trim = Color.Hex("8C6A50");
        var lit = Vector3.Normalize(new(0.3f * looks, 0, -1));
        geo.Color(ShopPaint.Teal).Box(x + 0.02f * looks, 1.8f, RoomFront - 0.08f, 0.14f, 3.6f, 0.16f, 0.02f);
        Band(plaster, 0, height, 0);
        Band(wood, 0, panelTop, 0.012f);
        for (float z = RoomFront - board; z > deepest; z -= board)
            geo.Color(Color.Lerp(wood, trim, 0.4f)).SidePane(z - 0.02f, z, 0.1f, panelTop, x + 0.016f * looks, looks, lit);
        Band(trim, panelTop, panelTop + 0.06f, 0.02f);
        Band(trim, 0, 0.1f, 0.02f);

        void Band(Color color, float low, float high, float off) =>
            geo.Color(color).SidePane(deepest, RoomFront, low, high, x + off * looks, looks, lit);
    }

    public static void FirstRoomCoat(Geo geo, int index)
    {
        var (color, left) = (WallColor(index), WallFace.LeftSide(RoomLeft));
        foreach (var (from, to) in stretches) BackCoat(geo, index, from, to);
        foreach (var (from, to) in sides) new WallPainter(geo, left, from, to).Coat(index, color, GroundRailTop, RoomHeight);
        new WallPainter(geo, left, DoorFrom, DoorTo).Coat(index, color, GroundFloor.StaffDoorHeight, RoomHeight);
    }

    /// <summary>Paints the back wall's coat, below the transom and above it.</summary>
    public static void BackCoat(Geo geo, int index, float from, float to)
    {
        var wall = new WallPainter(geo, WallFace.Back(0), from, to);
        wall.Coat(index, WallColor(index), GroundRailTop, TransomBottom);
        wall.Coat(index, WallColor(index), 2.87f, 2.9f);
    }

    /// <summary>Paints the ground floor's lower band. `over`: the classic band stays, and this one must cover it.</summary>
    public static void FirstRoomLower(Geo geo, int lower, int wall, bool over)
    {
        var (back, front) = over ? (0.0242f, 0.0258f) : (0, WallPainter.BandDepth);
        foreach (var (from, to) in stretches) GroundBand(geo, WallFace.Back(0), from, to, lower, wall, back, front);
        (back, front) = over ? (0.0245f, 0.029f) : (0, WallPainter.BandDepth);
        foreach (var (from, to) in sides) GroundBand(geo, WallFace.LeftSide(RoomLeft), from, to, lower, wall, back, front);
    }

    public static void GroundBand(Geo geo, WallFace face, float from, float to, int lower, int wall,
        float back = 0, float front = WallPainter.BandDepth) =>
        new WallPainter(geo, face, from, to).LowerBand(lower, wall, WallColor(wall), GroundRailTop, GroundRailHeight, back, front);
}
