/*
 * Builds the still backdrop for one staff role under a given room node and hands back its root.
 * `Build` draws the wall shell and the things of the job as one piece of geometry named after the
 * role, then adds the props from `StaffKit` as nodes of their own, and the shadow. `Things` picks
 * what stands there and puts it together from `ShutBox` and `Table`. Their measures depend on each
 * other: whatever stands on a table or a box repeats the height of its top as a plain number.
 */
namespace Pennyway;

/// <summary>The corner of the staff room that the staff card shows:
/// a wall in the colour of a job, and beside the stand what the job is about.</summary>
static class StaffCorner
{
    const float PanelTop = 0.62f;                                         // metres, of the wall

    public static Node Build(Node room, ShopCatalog catalog, StaffRole role)
    {
        var corner = new Node("Corner", room);
        // Without paint the caller still gets a node, only a bare one.
        if (catalog.Paint(Color.White) is not { } paint) return corner;
        var color = StaffRoles.Tag(role).Color;
        // The role is part of the name because both the colour and the things differ by role.
        Geo.Shared("StaffCorner" + role, corner, default, new(paint), g =>
        {
            FittingRoom.Shell(g, UIKit.Lighter(color, 0.72f), PanelTop, UIKit.Lighter(color, 0.45f), UIKit.Lighter(color, 0.34f), "cr");
            Things(g, role);
        });
        if (role == StaffRole.Janitor) Lean(StaffKit.Mop(corner, catalog), new(0.46f, 0.02f, 0.5f), new(0, 0, 9));
        if (role == StaffRole.Manager) Lean(StaffKit.Clipboard(corner, catalog), new(0.5f, 0.66f, 0.52f), new(62, 18, 0));
        if (role == StaffRole.Clerk) Lean(StaffKit.Phone(corner, catalog), new(0.47f, 0.66f, 0.42f), new(90, 30, 0));
        catalog.Shadow(corner, new(0, 0.012f, 0), new(1.62f, 1.3f), round: true, 0.75f);
        return corner;
    }

    static void Lean(Node thing, Vector3 at, Vector3 turn)
    {
        thing.LocalPosition = at;
        thing.LocalRotation = Maths.Euler(turn.X, turn.Y, turn.Z);
    }

    static void Things(Geo g, StaffRole role)
    {
        // A role without a case, such as Cleaner, shows the wall alone.
        switch (role)
        {
            case StaffRole.Stocker:
                ShutBox(g, 0.46f, 0, 0.46f, 0.34f, 0.27f, 14);
                // Starts at 0.27, the height of the box below; change one and the other must
                // follow.
                ShutBox(g, 0.45f, 0.27f, 0.46f, 0.28f, 0.23f, -9);
                ShutBox(g, -0.5f, 0, 0.52f, 0.3f, 0.25f, -20);
                break;
            case StaffRole.Clerk:
                ShutBox(g, 0.47f, 0, 0.46f, 0.36f, 0.32f, 0);
                ShutBox(g, 0.47f, 0.32f, 0.46f, 0.34f, 0.3f, 8);
                ShutBox(g, -0.5f, 0, 0.52f, 0.3f, 0.25f, -20);
                break;
            case StaffRole.Cashier:
                Table(g, 0.48f, 0.5f);
                g.Color("cr").Box(0.48f, 0.69f, 0.5f, 0.26f, 0.13f, 0.22f, 0.02f);
                g.Color("in").Box(new(0.48f, 0.81f, 0.54f), new(0.2f, 0.13f, 0.03f), 0.01f, Maths.Euler(-14, 0, 0));
                g.Color("BFEBCF").Box(new(0.48f, 0.812f, 0.523f), new(0.165f, 0.095f, 0.012f), 0, Maths.Euler(-14, 0, 0));
                // Four keys 0.05 apart, from 0.405 to 0.555, so their middle is the till's own
                // 0.48. They reach down to 0.753, just into the till's top at 0.755, which leaves
                // no gap.
                for (var key = 0; key < 4; key++) g.Color("co").Box(0.405f + 0.05f * key, 0.763f, 0.42f, 0.034f, 0.02f, 0.034f, 0.006f);
                break;
            case StaffRole.Manager:
                Table(g, 0.48f, 0.5f);
                g.Color("co").Lathe(new(0.37f, 0.625f, 0.44f), [0.03f, 0, 0.038f, 0.07f], 10);
                break;
            case StaffRole.Barista:
                Table(g, 0.48f, 0.5f);
                g.Color("sl").Lathe(new(0.42f, 0.625f, 0.5f), [0.07f, 0, 0.055f, 0.1f, 0.062f, 0.2f, 0.02f, 0.24f, 0, 0.25f], 8);
                g.Color("in").Box(0.335f, 0.78f, 0.5f, 0.025f, 0.11f, 0.03f, 0.008f);
                Cup(0.56f, 0.42f);
                Cup(0.61f, 0.55f);
                break;
            case StaffRole.Janitor:
                g.Color("te").Lathe(new(-0.48f, 0, 0.5f), [0.11f, 0, 0.145f, 0.22f, 0.155f, 0.23f], 14);
                // The bucket is about 0.142 wide from the middle at this height, so a disc of
                // 0.135 stays inside its wall.
                g.Color("D6EAF2").Lathe(new(-0.48f, 0.2f, 0.5f), [0.135f, 0, 0, 0.004f], 14);
                break;
            case StaffRole.Guard:
                foreach (var x in (ReadOnlySpan<float>)[-0.54f, 0.54f])
                {
                    g.Color("gd").Lathe(new(x, 0, 0.5f), [0.1f, 0, 0.1f, 0.02f, 0.018f, 0.035f, 0.018f, 0.56f], 12);
                    // The post ends at 0.56 and the ball's radius is 0.04: with its middle at 0.6
                    // it rests on the tip.
                    g.Ball(new Vector3(x, 0.6f, 0.5f), new Vector3(0.04f), 1);
                }
                g.Color("rd").Path(0.02f, 8,
                    new(-0.54f, 0.54f, 0.5f), new(-0.3f, 0.4f, 0.52f), new(0, 0.35f, 0.53f), new(0.3f, 0.4f, 0.52f),
                    new(0.54f, 0.54f, 0.5f));
                break;
        }

        void Cup(float x, float z) => g.Color("wh").Lathe(new(x, 0.625f, z), [0.03f, 0, 0.045f, 0.06f], 10);
    }

    /// <summary>
    /// `y` is the underside, so boxes stack by adding heights. The tape stands out 3 mm above the
    /// lid and 2 mm at either end, or its faces would coincide with the cardboard's; both share one
    /// yaw to stay in line.
    /// </summary>
    static void ShutBox(Geo g, float x, float y, float z, float wide, float high, float yaw)
    {
        g.Color("D9A96E").Box(x, y + high / 2, z, wide, high, wide, 0.012f, yaw);
        g.Color("EBCB98").Box(x, y + high, z, 0.06f, 0.006f, wide + 0.004f, 0, yaw);
    }

    /// <summary>
    /// The top's surface lies at 0.6 + 0.05 / 2 = 0.625, the height that the cups, the pot and the
    /// pen holder start from.
    /// </summary>
    static void Table(Geo g, float x, float z)
    {
        g.Color("kr").Box(x, 0.6f, z, 0.42f, 0.05f, 0.4f, 0.012f);
        g.Color("te").Box(x, 0.29f, z, 0.36f, 0.58f, 0.34f, 0.02f);
    }
}
