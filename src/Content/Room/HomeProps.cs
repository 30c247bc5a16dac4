/*
 * Builds small pieces of furniture and wall decoration out of coloured primitives, at a place
 * along the wall given by x. A public method draws its solid parts into the Geo in `to.Solid`, and
 * lays soft shadows, lamp light or embers into the other layers through the helpers of Layers.
 * Nothing shows until Layers.Bake turns those layers into nodes. The wall is near z = 0 and
 * smaller z comes towards the viewer, so details are brought forward by lowering z. The Geo keeps
 * its last colour between calls, which makes the order of Color and shape calls matter.
 */
namespace Pennyway.Content;

/// <summary>What makes the empty hall a home: small furniture along its wall, until a unit comes there.</summary>
static class HomeProps
{
    /// <summary>
    /// The middle of a piece's depth, not its back: a chest body 0.36 deep reaches from -0.16 to
    /// -0.52.
    /// </summary>
    const float StandZ = -0.34f;                                          // z of what stands on the floor

    public static void LemonTree(Layers to, float x)
    {
        // OnFloor shifts the shadow and widens it slightly: this one is centred at z = -0.38 and
        // reaches about 0.30 to either side of x.
        to.OnFloor(x, StandZ, 0.56f, 0.5f, 0.7f);
        var g = to.Solid;
        // The profile is pairs of radius and height. Its last pairs turn inwards from the rim at
        // 0.29 and close the pot at 0.27; the trunk starts at 0.26, just under that surface, so no
        // gap shows at its foot.
        g.Color("E4805A").Lathe(new(x, 0, StandZ), [0.12f, 0, 0.165f, 0.24f, 0.18f, 0.24f, 0.18f, 0.29f, 0.15f, 0.29f, 0, 0.27f], 12);
        g.Color("9C6B45").Path(0.02f, 5, new(x, 0.26f, StandZ), new(x + 0.015f, 0.5f, StandZ), new(x - 0.01f, 0.8f, StandZ));
        // The balls overlap around the trunk's end at 0.8 and hide it. Their offsets are relative
        // to x and StandZ, so the crown moves with the pot.
        foreach (var (dx, y, dz, size, leaf) in ((float, float, float, float, string)[])
        [
            (-0.13f, 0.82f, 0, 0.17f, "5FA35B"), (0.14f, 0.85f, 0.02f, 0.17f, "6DB36A"),
            (0, 0.8f, -0.1f, 0.15f, "7DBB6C"), (0.01f, 1.02f, 0, 0.18f, "8CC66C"),
        ])
            g.Color(leaf).Ball(new(x + dx, y, StandZ + dz), new(size, size * 0.88f, size), 1, 0.2f);
        // Each dz is negative, which puts the fruit on the side of the crown that the viewer sees.
        foreach (var (dx, y, dz) in ((float, float, float)[])
        [
            (-0.2f, 0.76f, -0.12f), (-0.05f, 0.9f, -0.2f), (0.13f, 0.78f, -0.17f),
            (0.21f, 0.95f, -0.12f), (-0.1f, 1.06f, -0.15f), (0.08f, 1.1f, -0.15f),
        ])
            g.Color("FFD23F").Ball(new(x + dx, y, StandZ + dz), new(0.034f, 0.043f, 0.034f), 1);
    }

    /// <summary>A place for tea: a brass tray on crossed legs, two glasses, and a stool for the neighbour.</summary>
    public static void TeaTable(Layers to, float x)
    {
        // Height of the tray's underside, where the legs end.
        const float top = 0.44f;
        to.OnFloor(x, StandZ, 0.95f, 0.56f, 0.6f);
        var g = to.Solid;
        g.Color("8C5A3C");
        // With side = 1 a leg runs from x - 0.19 on the floor to x + 0.07 under the tray, and with
        // -1 the other way, so a pair crosses at x - 0.06, the tray's middle. The second tube
        // repeats this nearer the wall.
        foreach (float side in Sides)
        {
            g.Tube(new(x - 0.06f - side * 0.13f, 0, StandZ - 0.1f), new(x - 0.06f + side * 0.13f, top, StandZ - 0.08f), 0.014f, 5);
            g.Tube(new(x - 0.06f - side * 0.13f, 0, StandZ + 0.1f), new(x - 0.06f + side * 0.13f, top, StandZ + 0.08f), 0.014f, 5);
        }
        // Inside the raised rim the tray's floor lies at 0.012, hence the `top + 0.012` of
        // everything standing on it.
        g.Color("E0AE4A").Lathe(new(x - 0.06f, top, StandZ), [0, 0, 0.23f, 0, 0.26f, 0.03f, 0.245f, 0.03f, 0.22f, 0.012f, 0, 0.012f], 18);
        Props.TeaGlass(g, new(x - 0.15f, top + 0.012f, StandZ - 0.07f));
        Props.TeaGlass(g, new(x + 0.06f, top + 0.012f, StandZ - 0.05f));
        // Neither end of this profile reaches radius 0, so a hole of radius 0.03 stays open in the
        // middle.
        g.Color("DD9146").Lathe(new(x - 0.05f, top + 0.012f, StandZ + 0.08f),
            [0.03f, 0.01f, 0.05f, 0, 0.07f, 0.012f, 0.05f, 0.03f, 0.03f, 0.016f], 12);
        // The tray ends at x + 0.2 and the seat begins at x + 0.215, so a wider tray or seat would
        // make them meet.
        Stool(g, x + 0.33f, "F0806C");
    }

    /// <summary>
    /// Lays no shadow of its own: it relies on the caller's OnFloor being wide enough to cover it
    /// too.
    /// </summary>
    static void Stool(Geo g, float x, string cushion)
    {
        g.Color("B97A48");
        // The legs lean inwards and end at 0.25, exactly the underside of the seat. The cushion
        // then sinks 0.0025 into the seat, so no slit opens between them.
        foreach (var (side, back) in Corners)
            g.Tube(new(x + side * 0.1f, 0, StandZ + back * 0.09f), new(x + side * 0.07f, 0.25f, StandZ + back * 0.07f), 0.014f, 4);
        g.Color("D9A066").Box(x, 0.265f, StandZ, 0.23f, 0.03f, 0.22f, 0.01f);
        g.Color(cushion).Box(x, 0.305f, StandZ, 0.22f, 0.055f, 0.21f, 0.024f);
    }

    /// <summary>Somebody's grandmother's chest, with a cushion to sit on and a lantern that burns in the evening.</summary>
    public static void Chest(Layers to, float x)
    {
        // The body's face is at StandZ - 0.18; `front` lies 0.002 before it so that the flat
        // diamonds are not lost in the wood. A change to the body's depth has to be carried over
        // here.
        const float height = 0.36f, front = StandZ - 0.182f;
        to.OnFloor(x, StandZ, 0.98f, 0.56f, 0.7f);
        var g = to.Solid;
        g.Color("3F9C9A").Box(x, height / 2 + 0.02f, StandZ, 0.78f, height - 0.04f, 0.36f, 0.014f);
        // Centred on `height`, so the lid's upper face is at height + 0.02, which the lantern
        // below stands on. The plinth on the next line keeps this colour.
        g.Color("D9A066").Box(x, height, StandZ, 0.82f, 0.04f, 0.4f, 0.012f);
        g.Box(x, 0.03f, StandZ, 0.82f, 0.06f, 0.4f, 0.012f);
        foreach (float dx in (float[])[-0.25f, 0, 0.25f])
        {
            Diamond(g, new(x + dx, 0.195f, front), 0.1f, 0.1f, "FFF3DC");
            // The smaller diamond needs another 0.002 towards the viewer, or it would share a
            // plane with the pale one. Comparing dx with 0 is exact here, as it comes straight
            // from the literal list.
            Diamond(g, new(x + dx, 0.195f, front - 0.002f), 0.06f, 0.06f, dx == 0 ? "FFC83D" : "E4574A");
        }
        g.Color("F0806C").Box(x - 0.13f, height + 0.055f, StandZ, 0.46f, 0.075f, 0.34f, 0.032f);
        var lantern = V(x + 0.26f, height + 0.02f, StandZ);
        // Foot, shade and cap are stacked on one axis: the foot ends at 0.025, where the shade
        // starts, and the shade is 0.12 high, so the cap starts at 0.145.
        g.Color("B97A48").Lathe(lantern, [0.07f, 0, 0.07f, 0.02f, 0.05f, 0.025f], 8);
        g.Shining("FFE3A0", 0.9f, shade => shade.Lathe(lantern + V(0, 0.025f, 0), [0.045f, 0, 0.055f, 0.06f, 0.045f, 0.12f], 8));
        g.Color("B97A48").Lathe(lantern + V(0, 0.145f, 0), [0.065f, 0, 0.03f, 0.035f, 0, 0.04f], 8);
        // Two lights for two conditions: Glow goes to the layer that follows the lamps, Ember to
        // the one seen while they are out. Both sit 0.09 before the axis, clear of the foot's
        // radius of 0.07, so the lantern does not cut through them.
        to.Glow(lantern + V(0, 0.1f, -0.09f), new(0.34f, 0, 0), new(0, 0.34f, 0), Ahead, "FFC77A", 0.4f, 12);
        to.Ember(lantern + V(0, 0.08f, -0.09f), 0.5f, 0.5f, "FFB050", 0.75f);
    }

    /// <summary>A basket of baguettes with a cloth, for early shoppers.</summary>
    public static void BreadBasket(Layers to, float x)
    {
        to.OnFloor(x, StandZ, 0.6f, 0.5f, 0.7f);
        var g = to.Solid;
        g.Color("C99A66").Lathe(new(x, 0, StandZ), [0.16f, 0, 0.2f, 0.16f, 0.21f, 0.34f, 0.18f, 0.34f], 12);
        // Slightly wider than the basket at the same height (0.198 against about 0.193), so the
        // band stands out from it.
        g.Color("A87444").Lathe(new(x, 0.13f, StandZ), [0.198f, 0, 0.204f, 0.04f], 12);
        // Hangs outside the rim from 0.25 to 0.35, then turns inwards, covering the basket's edge
        // and the feet of the loaves.
        g.Color("FFF3DC").Lathe(new(x, 0.3f, StandZ), [0.222f, -0.05f, 0.222f, 0.05f, 0.1f, 0.03f], 12);
        for (int i = 0; i < 6; i++)
        {
            // A step of 2.4 radians is close to the golden angle, which spreads the loaves around
            // the basket without lining them up.
            var (sin, cos) = SinCos(i * 2.4f + 0.5f);
            Vector3 foot = new(x + cos * 0.07f, 0.2f, StandZ + sin * 0.07f);
            // The tops fan out further than the feet, and `i % 3` gives heights of 0.62, 0.67 and
            // 0.72.
            Vector3 top = new(x + cos * 0.17f, 0.62f + i % 3 * 0.05f, StandZ + sin * 0.13f);
            g.Color(i % 2 == 0 ? "DD9146" : "E8A95C").Tube(foot, top, 0.05f, 9, 0.047f);
            // Rounds off the tube's open end with the same radius; it must come before the next
            // Color call to keep the loaf's paint.
            g.Ball(top, new(0.047f, 0.042f, 0.047f), 1);
            g.Color("FBE6C0");
            for (int cut = 0; cut < 3; cut++)
            {
                // The cuts lie at 0.42, 0.66 and 0.9 of the loaf, the lowest just above the cloth.
                // Moving them 0.043 forward, a little less than the loaf's radius, lets them break
                // through the crust.
                var crust = Vector3.Lerp(foot, top, 0.42f + cut * 0.24f) - V(0, 0, 0.043f);
                g.Ball(crust, new(0.034f, 0.013f, 0.012f), 1, 0, Maths.Euler(0, 0, 34.4f));
            }
        }
    }

    /// <summary>Two painted jars, a big one for olives and a small one for their oil.</summary>
    public static void Amphoras(Layers to, float x)
    {
        var g = to.Solid;
        foreach (var (dx, size, paint, band) in ((float, float, string, string)[])
        [
            (-0.13f, 1, "D9825A", "FFF3DC"), (0.23f, 0.66f, "3F9C9A", "FFC83D"),
        ])
        {
            // Both jars share one profile, scaled by `size`, and the shadow is scaled alike: the
            // big jar is 0.66 high, the small one about 0.44.
            to.OnFloor(x + dx, StandZ, 0.5f * size, 0.46f * size, 0.7f);
            g.Color(paint);
            g.Lathe(new(x + dx, 0, StandZ), size, size,
                [0.1f, 0, 0.19f, 0.2f, 0.21f, 0.36f, 0.16f, 0.52f, 0.09f, 0.6f, 0.13f, 0.66f, 0.1f, 0.66f], 14);
            // Follows the jar's belly a few millimetres further out: 0.214 against 0.21 at height
            // 0.36.
            g.Color(band).Lathe(new(x + dx, 0, StandZ), size, size, [0.207f, 0.29f, 0.214f, 0.36f, 0.195f, 0.42f], 14);
        }
    }

    /// <summary>A low seat with striped cushions under the rug.</summary>
    public static void Sofa(Layers to, float x)
    {
        to.OnFloor(x, StandZ, 1, 0.6f, 0.7f);
        var g = to.Solid;
        g.Color("B97A48").Box(x, 0.1f, StandZ, 0.84f, 0.16f, 0.38f, 0.012f);
        g.Color("3F9C9A").Box(x, 0.24f, StandZ, 0.84f, 0.14f, 0.4f, 0.04f);
        // Centred on the seat's front face, so half of its 0.008 depth shows.
        g.Color("FFC83D").Box(x, 0.24f, StandZ - 0.2f, 0.8f, 0.035f, 0.008f);
        foreach (var (dx, paint, band) in ((float, string, string)[])
        [
            (-0.24f, "E4574A", "FFF3DC"), (0.02f, "FFC83D", "E4574A"), (0.27f, "F7A3B5", "FFF3DC"),
        ])
        {
            // The cushions lean back by 12 degrees and roll apart by their place: about -3.4
            // degrees at the left, 3.8 at the right.
            g.Color(paint).Box(new(x + dx, 0.43f, StandZ + 0.09f), new(0.25f, 0.25f, 0.1f), 0.04f, Maths.Euler(12, 0, dx * 14));
            // The diamond stays upright while the cushion leans, so it needs room in front: 0.07 ×
            // tan 12° is about 0.015.
            Diamond(g, new(x + dx, 0.43f, StandZ + 0.025f), 0.07f, 0.07f, band);
        }
    }

    /// <summary>Paper lanterns on a string along the wall; each stretch ends where the next begins.</summary>
    public static void Lights(Layers to, float x, float width = 0.9f, float height = 2.27f, float sag = 0.09f, float z = -0.09f)
    {
        string[] paints = ["FFC060", "F0806C", "FFF3DC", "8FD0C0"];
        var g = to.Solid;
        for (int i = 0; i < paints.Length; i++)
        {
            // Four straight pieces follow the curve; neighbours share the same end point, so the
            // string has no gaps.
            g.Color("8C5A3C").Tube(At((float)i / paints.Length), At((i + 1f) / paints.Length), 0.005f, 3);
            // The drop equals the lamp's half height, so its top touches the string.
            var lamp = At((i + 0.5f) / paints.Length) - V(0, 0.055f, 0);
            g.Shining(paints[i], 0.45f, light => light.Ball(lamp, new(0.048f, 0.055f, 0.048f), 1));
            to.Ember(lamp - V(0, 0, 0.06f), 0.062f, 0.068f, paints[i], 0.8f);
            // A wider, weaker halo than the one above, 0.001 nearer so that the two do not share a
            // plane.
            to.Ember(lamp - V(0, 0.02f, 0.061f), 0.22f, 0.24f, i == 1 ? "FF8A5C" : "FFB458", 0.42f);
        }
        // One glow serves the whole stretch. Its half width of 0.62 × width passes the string's
        // ends, so the light of adjoining stretches overlaps.
        to.Glow(new(x + width / 2, height - 0.13f, z - 0.06f), new(0.62f * width, 0, 0), new(0, 0.2f, 0), Ahead, "FFB860", 0.2f, 12);

        // A parabola with no sag at t = 0 and 1 and the full sag at 0.5: 2.27 at the ends, 2.18 in
        // the middle. Here x is the left end, not the middle as with the furniture, so the next
        // stretch starts at x + width.
        Vector3 At(float t) => new(x + width * t, height - sag * 4 * t * (1 - t), z);
    }

    /// <summary>A woven rug on its rod.</summary>
    public static void Kilim(Layers to, float x, float y = 1.55f)
    {
        // The rug's face is at z - 0.007; the pattern is layered by ever smaller z from there.
        const float width = 0.66f, height = 0.92f, z = -0.022f;
        to.OnWall(x + 0.03f, y - 0.03f, width * 1.25f, height * 1.15f, 0.5f);
        var g = to.Solid;
        g.Color("8C5A3C");
        g.Tube(new(x - width / 2 - 0.06f, y + height / 2, z - 0.01f), new(x + width / 2 + 0.06f, y + height / 2, z - 0.01f), 0.014f, 6);
        g.Color("D9573F").Box(x, y, z, width, height, 0.014f);
        foreach (float side in Sides)
        {
            // The extra 0.002 of width keeps the stripe's ends from coinciding with the rug's
            // edges.
            g.Color("FFF3DC").Box(x, y + side * 0.37f, z - 0.004f, width + 0.002f, 0.035f, 0.012f);
            g.Color("3F9C9A").Box(x, y + side * 0.41f, z - 0.004f, width + 0.002f, 0.04f, 0.012f);
            for (int i = 0; i < 7; i++)
                Diamond(g, new(x + (i - 3) * 0.09f, y + side * 0.325f, z - 0.0088f), 0.03f, 0.03f, i % 2 == 0 ? "FFC83D" : "FFF3DC");
        }
        for (int i = -1; i <= 1; i++)
        {
            float at = y + i * 0.205f;
            // The large diamonds are 0.23 high but only 0.205 apart, so they overlap; the middle
            // one lies 0.0006 nearer, which settles which is on top.
            Diamond(g, new(x, at, z - (i == 0 ? 0.01f : 0.0094f)), 0.25f, 0.115f, i == 0 ? "FFC83D" : "3F9C9A");
            Diamond(g, new(x, at, z - 0.011f), 0.18f, 0.08f, "FFF3DC");
            Diamond(g, new(x, at, z - 0.0125f), 0.1f, 0.045f, i == 0 ? "3F9C9A" : "E4574A");
        }
        g.Color("FFF3DC");
        // Eleven threads from x - 0.3 to x + 0.3 hang from the rug's lower edge.
        for (int i = 0; i < 11; i++) g.Box(x + (i - 5) * 0.06f, y - height / 2 - 0.03f, z, 0.014f, 0.06f, 0.006f);
    }

    /// <summary>
    /// An ellipse of four corners. Width and height are half sizes, so 0.1 gives a diamond 0.2
    /// wide. It is flat, so the caller must place it before the surface behind, and it leaves the
    /// Geo in its own paint.
    /// </summary>
    static void Diamond(Geo g, Vector3 at, float width, float height, string paint) =>
        g.Color(paint).Poly(Ahead, Ellipse(4, at, new(-width, 0, 0), new(0, height, 0)));

    /// <summary>Three painted plates from the holidays.</summary>
    public static void Plates(Layers to, float x)
    {
        foreach (var (dx, y, size, rim, heart) in ((float, float, float, string, string)[])
        [
            (-0.17f, 1.88f, 0.17f, "3F7FC8", "E4574A"), (0.2f, 1.72f, 0.15f, "E4574A", "FFC83D"),
            (-0.1f, 1.44f, 0.14f, "3F9C9A", "F0637A"),
        ])
        {
            to.OnWall(x + dx + 0.02f, y - 0.03f, size * 2.4f, size * 2.4f, 0.5f);
            var g = to.Solid;
            // Turns the lathe's upright axis out of the wall, so heights below mean distance
            // towards the viewer. The placement ends with each pass of the loop, before the next
            // plate sets its own.
            using var middle = g.Placed(new(x + dx, y, -0.004f), new(-90, 0, 0));
            g.Color(rim).Lathe(size, 1, [0.6f, 0, 1, 0.03f, 0.86f, 0.028f], 18);
            // Starts at the rim's last pair, 0.86 and 0.028, so the two paints meet without a gap.
            // Only radii scale with `size`; heights stay the same.
            g.Color("FFFDF7").Lathe(size, 1, [0.86f, 0.028f, 0.6f, 0.012f, 0, 0.012f], 18);
            for (int i = 0; i < 6; i++)
            {
                // Just above the plate's floor at 0.012, so the petals are not buried.
                const float high = 0.014f, half = 24.064f;
                float way = 60 * i, broad = 0.3f * size, tip = 0.52f * size;
                g.Color(i % 2 == 0 ? rim : heart);
                // A petal is a kite from the centre: for i = 1 its side corners are at about 84
                // and 36 degrees and its tip at 60. The tip at 0.52 × size stays on the flat
                // floor, which ends at 0.6 × size.
                g.Poly(Up, [new(0, high, 0), Circle(way + half, broad, high), Circle(way, tip, high), Circle(way - half, broad, high)]);
            }
        }
    }

    /// <summary>Preserves, two cookery books and a plant.</summary>
    public static void Jars(Layers to, float x)
    {
        const float y = 1.48f, top = y + 0.02f, z = -0.12f;
        to.OnWall(x, y - 0.1f, 0.9f, 0.3f, 0.6f);
        var g = to.Solid;
        g.Color("D9A066").Box(x, y, z, 0.78f, 0.035f, 0.22f, 0.01f);
        g.Color("B97A48");
        // The brackets reach 0.0025 into the board, so they join it without a slit.
        foreach (float side in Sides) g.Box(x + side * 0.28f, y - 0.08f, -0.05f, 0.035f, 0.13f, 0.09f, 0.01f);
        foreach (var (dx, jam) in ((float, string)[])[(-0.3f, "D9464A"), (-0.17f, "F79646"), (-0.04f, "8A4A78")])
        {
            g.Color(jam).Lathe(new(x + dx, top, z), [0.05f, 0, 0.055f, 0.02f, 0.055f, 0.1f, 0.045f, 0.12f], 10);
            // Begins 0.002 below the jar's upper end and closes at radius 0, covering the open
            // neck.
            g.Color("FFF3DC").Lathe(new(x + dx, top + 0.118f, z), [0.056f, 0, 0.05f, 0.022f, 0, 0.028f], 10);
        }
        // The centre is half the book's height above `top`, so both books stand level though one
        // is lower.
        g.Color("3F7FC8").Box(x + 0.08f, top + 0.1f, z, 0.035f, 0.2f, 0.15f, 0.004f);
        g.Color("F2B441").Box(x + 0.12f, top + 0.09f, z, 0.035f, 0.18f, 0.15f, 0.004f);
        Props.Pot(g, new(x + 0.27f, top, z), 0.85f, "F0637A", "FFF3DC");
    }
}
