namespace Pennyway;

// A room as the plan of the flat shows it: walls cut at a metre, no window, no view.
partial class RoomShell
{
    public const float CutHeight = 1;

    const float LockedFade = 0.5f;                                        // how far a locked room's paints have faded
    const float SillHeight = CutHeight - 0.05f;                           // of the wall under the window

    static readonly Color pale = new(0.92f, 0.9f, 0.88f);
    static readonly Color threshold = new(0.8f, 0.6f, 0.42f);

    /// <summary>Builds the room for the plan. `doors`: every opening in its side walls, the neighbours' too.</summary>
    public Node BuildCut(Node parent, bool open, IEnumerable<(HomeWall Side, float From, float To)> doors)
    {
        solid.Color(plinth).Box(0, -0.135f, 0.08f, room.Width + 0.32f, 0.24f, room.Depth + 0.16f, 0.03f);
        Floor(-halfDepth);

        foreach (var side in Enum.GetValues<HomeWall>())
        {
            if (!Flat.Hangable(room, side))
            {
                Railing(side, -halfDepth);
                continue;
            }
            if (side == HomeWall.Back) BackWall(open);
            else SideWall(side, open, doors.Where(door => door.Side == side).OrderBy(static door => door.From));
        }
        shade.Dim(new(-halfWidth, 0.003f, halfDepth), new(halfWidth, 0.003f, halfDepth), new(0, 0, -0.5f), Vector3.UnitY, 0.6f);
        shade.Dim(new(-halfWidth, 0.003f, -halfDepth), new(-halfWidth, 0.003f, halfDepth), new(0.4f, 0, 0), Vector3.UnitY, 0.5f);
        if (!open) solid.Tinge((_, tone) => Color.Lerp(tone, pale.Linear(), LockedFade).With(tone.A));
        var root = HomeLight.Hold("Cut", parent, solid);
        HomeLight.Hold("Shade", root, shade);
        return root;
    }

    void BackWall(bool open)
    {
        var face = Face(HomeWall.Back);
        float from = -halfWidth - HomeRoom.WallThickness, to = halfWidth + HomeRoom.WallThickness;
        if (!open || room.WindowCells == 0)
        {
            Stretch(face, from, to, open);
            return;
        }
        Stretch(face, from, left, open);
        Stretch(face, right, to, open);
        Stretch(face, left, right, open, SillHeight);
    }

    void SideWall(HomeWall side, bool open, IEnumerable<(HomeWall Side, float From, float To)> doors)
    {
        var (face, from) = (Face(side), -halfDepth);
        foreach (var (_, a, b) in doors)
        {
            Stretch(face, from, a, open);
            solid.Paint = threshold;
            solid.Slab(face, a, b, 0, 0.016f, -HomeRoom.WallThickness - 0.01f, 0.01f, 0.004f);
            from = MathF.Max(from, b);
        }
        Stretch(face, from, halfDepth, open);
    }

    // A cut wall with its pattern and a light rim; a lower one under a window has a sill.
    void Stretch(WallFace face, float a, float b, bool open, float height = CutHeight)
    {
        if (b - a < 0.01f) return;
        solid.Paint = paint;
        solid.Slab(face, a, b, 0, height, -HomeRoom.WallThickness, 0);
        if (open) new WallPainter(solid, face, a, b).Pattern(wall, paint, SkirtingHeight, height, 0.0025f);
        solid.Paint = trim;
        float over = height < CutHeight ? 0.08f : 0.01f;
        solid.Slab(face, a, b, height, height + 0.05f, -HomeRoom.WallThickness - 0.01f, over, 0.012f);
    }
}
