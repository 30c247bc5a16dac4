namespace Pennyway;

/// A room as the plan of the flat shows it: walls cut at a metre, no window, no view.
partial class RoomShell
{
    public const float Cut = 1;

    static readonly Color Pale = new(0.92f, 0.9f, 0.88f);

    public Node BuildCut(Node parent, bool open)
    {
        solid.Color(Plinth).Box(0, -0.135f, 0.08f, room.Width + 0.32f, 0.24f, room.Depth + 0.16f, 0.03f);
        if (open) Floor(-hd);
        else solid.Color(ShopStyle.FloorsKeys[floor].First).Poly(Vector3.UnitY, [new(-hw, 0, -hd), new(-hw, 0, hd), new(hw, 0, hd), new(hw, 0, -hd)]);

        foreach (var side in Enum.GetValues<HomeWall>())
        {
            if (!Flat.Hangable(room, side))
            {
                Railing(side, -hd);
                continue;
            }
            float door = room.DoorAt * HomeRoom.Cell - hd, from = side == HomeWall.Back ? -hw - HomeRoom.Thick : -hd, to = side == HomeWall.Back ? hw + HomeRoom.Thick : hd;
            if (side != room.DoorSide) Stretch(Face(side), from, to);
            else
            {
                Stretch(Face(side), from, door);
                Stretch(Face(side), door + HomeRoom.DoorCells * HomeRoom.Cell, to);
            }
        }
        shade.Dim(new(-hw, 0.003f, hd), new(hw, 0.003f, hd), new(0, 0, -0.5f), Vector3.UnitY, 0.6f);
        shade.Dim(new(-hw, 0.003f, -hd), new(-hw, 0.003f, hd), new(0.4f, 0, 0), Vector3.UnitY, 0.5f);
        if (!open) solid.Tinge((_, tone) => Color.Lerp(tone, Pale.Linear(), 0.75f).With(tone.A));
        var root = HomeLight.Hold("Cut", parent, solid);
        HomeLight.Hold("Shade", root, shade);
        return root;
    }

    void Stretch(WallFace face, float a, float b)
    {
        if (b - a < 0.01f) return;
        solid.Paint = paint;
        solid.Slab(face, a, b, 0, Cut, -HomeRoom.Thick, 0);
        solid.Paint = Trim;
        solid.Slab(face, a, b, Cut, Cut + 0.05f, -HomeRoom.Thick - 0.01f, 0.01f, 0.012f);
    }
}
