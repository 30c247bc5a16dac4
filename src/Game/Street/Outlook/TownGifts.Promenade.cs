/*
 * Hangs lantern strings between the lamps by the water and seats a few people under them.
 * PromenadeLights makes one piece for each of two runs of lamps; its builder first sets the rods,
 * then lets LanternString draw the wire, the lanterns and their shine, and from near adds the
 * people of Evening to the western run. Lit leaves a glow on the shared solid, so Lantern clears
 * it before it draws anything that shouldn't shine.
 */
using static System.MathF;

namespace Pennyway;

// Lanterns along the water, and the people who sit there in the evening.
partial class TownGifts
{
    // Coloured lanterns from lamp to lamp, and their light on the water.
    void PromenadeLights(Node root)
    {
        const float span = 7;                                             // metres from lamp to lamp
        const float z = 45.8f;
        SetAir(z);
        // The piece stands in the middle of its run: the first spans from -37 to -9, so its origin
        // is -37 + 14 = -23.
        foreach (float[] side in (float[][])[[-37, -30, -23, -16], [12, 19, 26, 33]])
            Piece("Lanterns", root, new(side[0] + 2 * span, 0, z), () =>
            {
                foreach (float lamp in side) Rod(lamp, z);
                // Four lamps carry four strings, and the last string needs a rod at its far end
                // too.
                Rod(side[^1] + span, z);
                foreach (float x in side) LanternString(x, span, z);
                if (near && side[0] < 0) Evening();
            });
    }

    // A lamp gets a collar and a cap, and on that the rod from which the lanterns hang: nothing runs through its light.
    void Rod(float x, float z)
    {
        const float underBulb = 3.25f, overBulb = 3.58f, top = 5.5f;
        var iron = Paint(new(0.25f, 0.36f, 0.40f));
        if (!near)
        {
            iron.Pane(x - 0.035f, x + 0.035f, overBulb, top, z);
            return;
        }
        // Starts inside the cap, and the collar ends at 3.33 m, so the bulb stays free from there
        // up to 3.58 m.
        iron.Tube(new(x, overBulb + 0.1f, z), new(x, top, z), 0.035f, 8);
        solid.Lathe(new Vector3(x, underBulb, z), [0.06f, 0, 0.15f, 0.06f, 0.15f, 0.08f, 0, 0.08f], 14);
        solid.Lathe(new Vector3(x, overBulb, z), [0, 0, 0.2f, 0, 0.2f, 0.025f, 0.07f, 0.13f, 0, 0.16f], 14);
    }

    // A string of lanterns from one lamp to the next.
    void LanternString(float x, float span, float z)
    {
        const int bulbs = 6;
        const float height = 5.4f, sag = 1.1f;
        Vector3 last = new(x, height, z);
        // Six lanterns part the span into seven pieces of wire; the seventh round only draws the
        // last piece up to the next rod.
        for (int i = 1; i <= bulbs + 1; i++)
        {
            float t = i / (bulbs + 1f);
            // A parabola that is 0 at both rods and deepest halfway: the wire falls from 5.4 to
            // 4.3 m, and the first lantern, at t = 1/7, hangs at about 4.86 m.
            Vector3 at = new(x + span * t, height - sag * 4 * t * (1 - t), z);
            Wire(last, at, 0.02f);
            last = at;
            if (i > bulbs) break;
            // Adding 60 keeps the index from going negative at the western lamps: x = -37 gives
            // 23. It also shifts the colours from string to string.
            var tint = Lanterns[(i + (int)(x + 60)) % Lanterns.Length];
            Lantern(at, tint);
            Shine(at.X, at.Y - 0.32f, z - 0.4f, 1.5f, 1.5f, 0.55f, tint);
            if (i % 2 == 0) Shine(at.X, SeaLevel + 0.8f, 49 + i, 0.8f, 3, 0.5f, tint);
        }
    }

    // Paper over hoops, between two little lids.
    void Lantern(Vector3 hook, Color tint)
    {
        var middle = hook - new Vector3(0, 0.32f, 0);
        if (!near)
        {
            Lit(tint, 1).Ball(middle, new(0.25f, 0.32f, 0.25f), 0);
            solid.Glow = 0;
            return;
        }
        Lit(tint, 1).Ball(middle, new(0.26f, 0.23f, 0.26f), 2);
        foreach (float y in (float[])[-0.11f, 0, 0.11f])
        {
            // Follows the bulge of the paper and stays just outside it: 0.265 m at the middle and
            // about 0.235 m at 0.11 m above or below. A hoop's y squared must stay under 0.056.
            float width = 0.265f * Sqrt(1 - y * y / 0.056f);
            Lit(Dark(tint, 0.12f), 0.8f).Lathe(middle + new Vector3(0, y, 0), [width, -0.008f, width + 0.008f, 0, width, 0.008f], 14);
        }
        solid.Glow = 0;
        foreach (float y in (float[])[-0.23f, 0.2f])
            Paint(Gold).Lathe(middle + new Vector3(0, y, 0), [0, 0, 0.1f, 0, 0.1f, 0.045f, 0, 0.045f], 10);
        Paint(Dark(tint, 0.2f)).Tube(middle - new Vector3(0, 0.22f, 0), middle - new Vector3(0, 0.42f, 0), 0.02f, 5, 0.035f);
    }

    static readonly TownFolk.Look grandfather = new("8CB3D9", "59668C", "E6E4E0") { Hat = Headwear.Cap, HatPaint = "A9705A" };
    /// <summary>
    /// The fountain uses her as well, with the crumbs in her hands.
    /// </summary>
    static readonly TownFolk.Look grandmother = new("C8506E", "6E4A7E", "D9D9D9") { Locks = HairStyle.Bun, Skirt = true };
    static readonly TownFolk.Look angler = new("F2B441", "3F7C5C", "4A342C", "D9A27C") { Hat = Headwear.Wool, HatPaint = "3F9C9A" };

    // Two on a bench before the water, and somebody who fishes.
    void Evening()
    {
        Somebody(new(-21.62f, 0.1f, 45.22f), 0, grandfather, TownFolk.Sits with { Turns = 16 });
        Somebody(new(-20.98f, 0.1f, 45.22f), 0, grandmother, TownFolk.Sits with { Turns = -16 });
        Angler(new(-25.4f, 0.1f, 45.9f), 8);
    }

    // Looks at his float; the bucket beside him isn't empty.
    void Angler(Vector3 at, float yaw)
    {
        Somebody(at, yaw, angler,
            TownFolk.Stands with { LeftHand = new(-0.04f, 0.74f, 0.3f), RightHand = new(0.12f, 0.6f, 0.24f), Nods = 10 });
        // Rod, line and bucket are offsets turned by the same yaw as he is, so they stay with him
        // when he faces another way.
        var turn = Maths.Euler(0, yaw, 0);
        Vector3 tip = at + Vector3.Transform(new(-0.3f, 2.1f, 2.1f), turn);
        Vector3 caught = tip + Vector3.Transform(new(0, 0, 0.3f), turn);
        Paint(Wood).Tube(at + Vector3.Transform(new(0.15f, 0.52f, 0.12f), turn), tip, 0.022f, 5, 0.008f);
        // Only the height is replaced, so the line ends inside the float wherever the yaw puts it.
        Paint(Color.White).Tube(tip, caught with { Y = SeaLevel + 0.06f }, 0.006f, 3);
        Paint(coral).Ball(caught with { Y = SeaLevel + 0.08f }, new(0.07f));
        var bucket = at + Vector3.Transform(new(0.52f, 0, 0.05f), turn);
        Paint(new(0.38f, 0.70f, 0.92f)).Lathe(bucket, [0.13f, 0, 0.18f, 0.28f, 0.2f, 0.3f, 0.165f, 0.28f, 0, 0.24f], 14);
        foreach (var (x, tilt) in ((float, float)[])[(-0.05f, 24), (0.06f, -18)])
        {
            var fish = bucket + new Vector3(x, 0.33f, 0);
            Paint(new(0.62f, 0.74f, 0.86f)).Ball(fish, new(0.04f, 0.12f, 0.06f), 1, 0, Maths.Euler(0, 0, tilt));
            // Moves the tail to the tilted body's upper end: a tilt of 24 shifts it 0.053 m
            // towards -x, and -18 shifts it 0.04 m the other way.
            var tail = fish + new Vector3(-0.13f * Sin(tilt * PI / 180), 0.13f, 0);
            solid.Ball(tail, new(0.07f, 0.03f, 0.02f), 0, 0, Maths.Euler(0, 0, tilt));
        }
    }
}
