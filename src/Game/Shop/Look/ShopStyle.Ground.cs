namespace Pennyway;

/// The ground floor's own walls and floor: where they run, and where the glazed front leaves them out.
partial class ShopStyle
{
    public const float RoomLeft = -6.4f, RoomFront = -6.5f, RoomEnd = 12.4f, RoomHeight = 3;
    public const float FrontStart = -3.6f, FrontEnd = -0.2f;              // the glazed front
    public const float TransomBottom = 2.3f, TransomTop = 2.82f;
    const float DoorX = -1.95f;
    public const float GroundRailTop = 1.05f, GroundRail = 0.06f, UpperRailTop = 0.935f, UpperRail = 0.05f;

    static readonly (float From, float To)[] stretches = [(FrontEnd, RoomEnd), (RoomLeft, FrontStart)];

    /// Of the left wall, beside the staff door.
    static readonly (float From, float To)[] sides = [(RoomFront, DoorFrom), (DoorTo, 0)];
    const float DoorFrom = GroundFloor.StaffDoorZ - GroundFloor.StaffDoorWide / 2, DoorTo = GroundFloor.StaffDoorZ + GroundFloor.StaffDoorWide / 2;

    public static void FirstRoomFloor(Geo geo, Surface surface, int index)
    {
        LayFloor(geo, surface, index, RoomLeft, RoomEnd, RoomFront, 0, FrontStart);
        geo.Paint = new(0.97f, 0.92f, 0.86f);
        geo.Box(new(DoorX, 0.006f, -0.55f), new(1.5f, 0.012f, 0.8f), surface, 0.01f);
        geo.Paint = new(0.93f, 0.5f, 0.43f);
        geo.Box(new(DoorX, 0.012f, -0.55f), new(1.36f, 0.012f, 0.66f), surface, 0.01f);
        geo.Paint = new(0.97f, 0.92f, 0.86f);
        for (int i = -2; i <= 2; i++) geo.Box(new(DoorX + i * 0.24f, 0.019f, -0.55f), new(0.09f, 0.004f, 0.5f), surface);
    }

    public static void FirstRoomCoat(Geo geo, Surface surface, int index)
    {
        var colour = WallsKeys[Math.Clamp(index, 0, WallsKeys.Length - 1)].Color;
        foreach (var (from, to) in stretches)
        {
            PaintCoat(geo, surface, index, WallFace.Back(0), true, colour, from, to, GroundRailTop, TransomBottom, 0.001f, 1);
            PaintCoat(geo, surface, index, WallFace.Back(0), true, colour, from, to, 2.87f, 2.9f, 0.001f, 1);
        }
        foreach (var (from, to) in sides) PaintCoat(geo, surface, index, WallFace.LeftSide(RoomLeft), true, colour, from, to, GroundRailTop, RoomHeight, 0.001f, 1);
        PaintCoat(geo, surface, index, WallFace.LeftSide(RoomLeft), true, colour, DoorFrom, DoorTo, GroundFloor.StaffDoorHigh, RoomHeight, 0.001f, 1);
    }

    /// `over`: the classic band stays, and this one must cover it.
    public static void FirstRoomLower(Geo geo, Surface surface, int lower, int wall, bool over)
    {
        var colour = WallsKeys[Math.Clamp(wall, 0, WallsKeys.Length - 1)].Color;
        foreach (var (from, to) in stretches)
            LowerBand(geo, surface, lower, wall, WallFace.Back(0), true, colour, from, to, GroundRailTop, GroundRail, over ? 0.0242f : 0, over ? 0.0258f : WallReach);
        foreach (var (from, to) in sides)
            LowerBand(geo, surface, lower, wall, WallFace.LeftSide(RoomLeft), true, colour, from, to, GroundRailTop, GroundRail, over ? 0.0245f : 0, over ? 0.029f : WallReach);
    }
}
