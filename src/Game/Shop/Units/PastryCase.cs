/*
 * Builds a glazed counter with two levels of trays, the upper one set back on a board. Build fixes
 * the room for one column's goods first, and derives from it the depths of both levels, the board,
 * the brass frame and the panes. All opaque parts go into one Geo, which is stood as a mesh before
 * the panes and the sections are added. The trays and the sections are placed in separate loops
 * from the same numbers, so a change to one must be made to the other.
 */
using static Pennyway.ShelfTrim;

namespace Pennyway;

/// <summary>The café's counter: pastries on trays behind glass, lit from within.</summary>
static class PastryCase
{
    static readonly Color trayGold = Color.Hex("E0B060"), trayMint = Color.Hex("BFE0CF");

    public static void Build(Unit unit)
    {
        var (kind, cell) = (unit.Kind, unit.CellWidth);
        float height = kind.Height, depth = kind.Depth, body = kind.Width * cell - 0.06f;
        var geo = UnitParts.Start(unit.Catalog);
        geo.Color(unit.Color.Towards(UnitParts.Violet, 0.3f));
        geo.Box(new(0, 0.03f, -depth / 2), new(body - 0.04f, 0.06f, depth - 0.04f), 0.015f);
        geo.Glow = 0.12f;                                                 // what tempts is lit from within once it is dark
        geo.Color(ClothCream).Box(new(0, 0.31f, -depth / 2), new(body, 0.5f, depth), 0.03f);
        Vitrine.TilePanels(geo, Math.Max(2, 2 * kind.Width), body, 0.098f, 0.406f, -depth);

        // Stripes are about 0.1 wide and never fewer than five. A body of 1.14 gives 11 of them,
        // and (1.14 - 0.04) / 11 makes each exactly 0.1, so that they fill the front without a cut
        // one.
        var stripes = Math.Max(5, Maths.Round(body / 0.1f));
        var stripe = (body - 0.04f) / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var middle = 0.02f - body / 2 + stripe * (i + 0.5f);
            geo.Color(i % 2 == 0 ? CafeMint : ClothCream).Box(new(middle, 0.52f, -0.006f - depth), new(stripe, 0.05f, 0.012f), 0.004f);
            geo.Scallop(new(middle, 0.495f, -0.008f - depth), stripe / 2, 0.022f, 0.008f);
        }
        geo.Glow = 0.42f;
        geo.Color(new(1, 0.98f, 0.92f));
        geo.Box(new(0, 0.572f, -depth / 2), new(body - 0.04f, 0.024f, depth - 0.04f), 0.006f);
        // The lower pastries reach under the upper board, so that half a box fits on either.
        var room = new Vector3(cell - 0.18f, 0.165f, 0.48f);
        // In a case 0.8 deep the upper goods reach from -0.02 to -0.5 and the lower ones from
        // -0.28 to -0.76, so 0.22 of the lower row lies under the board. Lower goods stand at
        // 0.584 and are 0.165 high, which ends 0.006 below the board's underside at 0.755.
        float upper = -0.02f - room.Z / 2, lower = 0.04f - depth + room.Z / 2;
        geo.Box(new(0, 0.765f, upper), new(body - 0.1f, 0.02f, room.Z + 0.02f), 0.006f);
        Lit(geo, new(1, 0.9f, 0.66f), 0.95f, new(0, 0.75f, upper - room.Z / 2), new(body - 0.14f, 0.014f, 0.02f), 0.004f);
        geo.Color(new(0.86f, 0.68f, 0.36f));
        // The glass, in a brass frame that the upper board holds: height and depth of its edges
        Vector2 foot = new(0.584f, 0.03f - depth), bend = new(0.73f, 0.07f - depth);
        Vector2 rail = new(0.8f, 0.18f - depth), board = new(0.77f, upper - room.Z / 2);
        var x = body / 2 - 0.06f;
        geo.Tube(new(-x, rail.X, rail.Y), new(x, rail.X, rail.Y), 0.009f, 6);
        for (var side = -1; side <= 1; side += 2)
        {
            geo.Tube(new(side * x, 0.56f, upper), new(side * x, 0.76f, upper), 0.01f, 6);
            foreach (var (from, to) in (ReadOnlySpan<(Vector2, Vector2)>)[(foot, bend), (bend, rail), (rail, board)])
                geo.Tube(new(side * x, from.X, from.Y), new(side * x, to.X, to.Y), 0.009f, 5);
        }
        for (var column = 0; column < kind.Width; column++)
        {
            var middle = (column + 0.5f - kind.Width / 2f) * cell;
            Tray(geo, new(middle, 0.584f, lower), room);
            Tray(geo, new(middle, 0.775f, upper), room);
        }
        geo.Stand("Mesh", unit.Body);
        // The panes use the same x and the same corner points as the tubes, so glass and frame
        // meet.
        unit.Pane(2 * x, foot, bend);
        unit.Pane(2 * x, bend, rail);

        for (var column = 0; column < kind.Width; column++)
        {
            var middle = (column + 0.5f - kind.Width / 2f) * cell;
            unit.AddSection(0, column, new(middle, 0.584f, lower), Quaternion.Identity, room,
                new(0, -0.07f, -room.Z / 2 - 0.06f), room + new Vector3(0.04f, 0.04f, 0));
            unit.AddSection(1, column, new(middle, 0.775f, upper), Quaternion.Identity, room,
                new(0, -0.036f, -room.Z / 2 - 0.012f), room + new Vector3(0.04f, 0.06f, 0));
        }
        unit.FinishLow(height, body);
    }

    // Pastries lie on mint trays with a golden rim.
    static void Tray(Geo geo, Vector3 at, Vector3 room)
    {
        // The glow stays set on the Geo after this call, so whatever is drawn after a tray shines
        // alike.
        geo.Glow = 0.2f;
        // The mint tray lies 0.002 higher and is 0.03 smaller both ways, which leaves a golden rim
        // of 0.015 all round.
        geo.Color(trayGold).Box(at + new Vector3(0, 0.001f, 0), new(room.X + 0.05f, 0.008f, room.Z - 0.02f), 0.004f);
        geo.Color(trayMint).Box(at + new Vector3(0, 0.003f, 0), new(room.X + 0.02f, 0.008f, room.Z - 0.05f), 0.003f);
    }
}
