/*
 * Fills the shell's shared geometry with the window's fittings, the sun on the floor and a layered
 * view of the street. Build calls Window first and Outside later, while triangles are still being
 * collected; Pane and Weather run last, because they hang nodes of their own under the finished
 * root. The viewer looks from -z, so a smaller z puts a shape in front, and the small offsets
 * decide what covers what. Fittings go into solid, sunbeams and lamp glow into light, the painted
 * street into outside. Evening, Winter and Falls choose the colours and which helpers run.
 */
using static Pennyway.HomePaints;

namespace Pennyway;

// The window with its curtains and sill, the sun it lets in, and the other side of the street.
// All of it keeps to the hand's breadth
// that furniture leaves before the wall.
partial class RoomShell
{
    /// <summary>
    /// Read by room.Id without a fallback: a room with a window needs an entry here, or Curtains
    /// throws KeyNotFoundException.
    /// </summary>
    static readonly Dictionary<string, Color> curtains =
        new() { ["living"] = new(0.99f, 0.8f, 0.4f), ["bedroom"] = new(0.96f, 0.6f, 0.52f), ["kitchen"] = new(0.99f, 0.82f, 0.45f) };

    /// <summary>
    /// Houses picks walls by i % 4, roofs by i % 2 and shutters by i % 3, so the day and evening
    /// lists need at least four, two and three colours.
    /// </summary>
    static readonly Color[] houses = [new(0.98f, 0.8f, 0.72f), new(0.76f, 0.88f, 0.8f), new(0.99f, 0.9f, 0.64f), new(0.82f, 0.8f, 0.95f)];
    static readonly Color[] roofs = [new(0.86f, 0.46f, 0.38f), new(0.74f, 0.52f, 0.5f)];
    static readonly Color[] shutters = [Teal, Coral, Sky];
    static readonly Color pane = new(0.72f, 0.87f, 0.94f);
    /// <summary>
    /// The first colour doubles as the evening haze in Misty, so changing it also tints the foot of
    /// every tall card.
    /// </summary>
    static readonly Color[] darkHouses = [Color.Hex("#8A6A9E"), Color.Hex("#6F6AA8"), Color.Hex("#A0708F"), Color.Hex("#7A6296")];
    static readonly Color[] darkRoofs = [Color.Hex("#64497F"), Color.Hex("#824F7C")];
    static readonly Color nightLeaves = new(0.25f, 0.37f, 0.47f);

    void Window()
    {
        const float low = HomeRoom.WindowLow, high = HomeRoom.WindowHigh, middle = (low + high) / 2;
        float x = (left + right) / 2, width = right - left, z = halfDepth + 0.091f; // flush with the wall, for the curtains
        // With a depth of 0.19 around z, the bars reach from 4 mm before the wall's face to 0.186
        // behind it.
        solid.Color(trim).Box(x, low + 0.035f, z, width, 0.07f, 0.19f, 0.012f);
        solid.Box(x, high - 0.035f, z, width, 0.07f, 0.19f, 0.012f);
        solid.Box(left + 0.035f, middle, z, 0.07f, high - low, 0.19f, 0.012f);
        solid.Box(right - 0.035f, middle, z, 0.07f, high - low, 0.19f, 0.012f);
        solid.Box(x, middle, z, 0.05f, high - low, 0.05f, 0.008f);
        solid.Box(x, middle + 0.22f, z, width, 0.045f, 0.05f, 0.008f);
        solid.Box(x, 0.93f, halfDepth + 0.03f, width - 0.52f, 0.05f, 0.11f, 0.01f);
        Geraniums(x - 0.22f * width, Teal, Coral);
        Geraniums(x + 0.24f * width, Sun, Pink);

        Curtains(width);
        // In the evening, or while something falls, a window adds nothing to light, and Build then
        // leaves out the "Sun" node.
        if (!evening && !outdoors.Falls) Sunshine();
    }

    // Each with a cord round it, from its hook.
    void Curtains(float width)
    {
        float x = (left + right) / 2;
        solid.Color(brass).Tube(new(left - 0.06f, 2.3f, halfDepth - 0.03f), new(right + 0.06f, 2.3f, halfDepth - 0.03f), 0.02f, 8);
        solid.Ball(left - 0.07f, 2.3f, halfDepth - 0.03f, 0.04f);
        solid.Ball(right + 0.07f, 2.3f, halfDepth - 0.03f, 0.04f);
        var cloth = curtains[room.Id];
        var stripe = Color.Lerp(cloth, trim, 0.6f);
        solid.Color(cloth).Drape(left - 0.05f, left + 0.46f, 0.2f, 2.28f, halfDepth - 0.01f,
            6, 0.009f, solid.Skin!, 1.2f, 0.56f, stripe: stripe);
        // The edges come in reverse, outer before inner as on the left, so that the two curtains
        // mirror each other.
        solid.Drape(right + 0.05f, right - 0.46f, 0.2f, 2.28f, halfDepth - 0.01f, 6, 0.009f, solid.Skin!, 1.2f, 0.56f, stripe: stripe);
        solid.Paint = Color.Lerp(cloth, Plum, 0.3f);
        foreach (float side in Geo.Sides)
        {
            // The sign in side lets one set of points serve both cords. Each starts 7 cm outside
            // the window, sags from 1.29 to 1.17 and ends 0.33 - 0.07 = 0.26 inside it.
            float hook = x + side * (width / 2 + 0.07f);
            solid.Path(0.015f, 6,
                new(hook, 1.29f, halfDepth - 0.015f), new(hook - side * 0.1f, 1.2f, halfDepth - 0.026f),
                new(hook - side * 0.21f, 1.17f, halfDepth - 0.027f), new(hook - side * 0.33f, 1.2f, halfDepth - 0.018f));
        }
    }

    // In an oil tin, as on every sill of the street.
    void Geraniums(float x, Color tin, Color bloom)
    {
        // The top of the window's lower bar, which is 0.07 high and starts at WindowLow. If Window
        // changes that bar, the tins sink in or float.
        const float foot = HomeRoom.WindowLow + 0.07f;
        solid.Color(tin).Box(x, foot + 0.07f, halfDepth + 0.035f, 0.13f, 0.14f, 0.09f, 0.012f);
        // The tin's front lies at halfDepth - 0.01, and this thin panel fills the 4 mm before it.
        solid.Color(trim).Box(x, foot + 0.065f, halfDepth - 0.012f, 0.1f, 0.06f, 0.004f);
        solid.Color(Leaf).Ball(new(x, foot + 0.185f, halfDepth + 0.03f), new(0.1f, 0.07f, 0.05f), 2, 0.22f);
        solid.Paint = bloom;
        foreach (var (dx, dy) in blossoms) solid.Ball(x + dx, foot + 0.185f + dy, halfDepth - 0.002f, 0.026f);
    }

    static readonly (float X, float Y)[] blossoms = [(-0.05f, 0.06f), (0.045f, 0.075f), (0, 0.045f), (0.075f, 0.02f), (-0.08f, 0.015f)];

    /// <summary>
    /// Needs the finished root, and a Geo of its own because the glass has another material than
    /// solid. The plane at halfDepth + 0.088 passes just behind the tins, which end at halfDepth +
    /// 0.08.
    /// </summary>
    void Pane(Node root)
    {
        var glass = new Geo { Skin = new(catalog.Glass) };
        glass.Front(left, HomeRoom.WindowLow, right, HomeRoom.WindowHigh, halfDepth + 0.088f, glass.Skin, new(0, 0, 1, 1));
        HomeLight.Hold("Glass", root, glass);
    }

    // Two panes of sun on the floor: the oldest invitation to sit down.
    void Sunshine()
    {
        const float slide = 0.42f;                                        // metres aside for each metre from the window
        const float soft = 0.07f;                                         // metres
        const float fadeDepth = 0.75f;                                    // metres: towards the viewer the last row thins out
        // Half the window less 10 cm. For a window 2 m wide that is 0.9, centred 0.49 to either
        // side, which leaves 8 cm of shadow for the middle bar.
        float width = (right - left) / 2 - 0.1f;
        float[] across = [-width / 2 - soft, -width / 2, width / 2, width / 2 + soft];
        foreach (float side in Geo.Sides)
            for (int row = 0; row < 2; row++)
            {
                // Near and far are meant from the window: row 0 lies 1.05 to 1.90 m from the wall,
                // row 1 2.00 to 2.85 m, with 10 cm between them.
                float x = (left + right) / 2 + side * (width / 2 + 0.04f), near = halfDepth - 1.05f - row * 0.95f, far = near - 0.85f;
                // Four depths in rising z, the outer two being the soft edges. In row 1 the far
                // edge moves out to 3.15 m from the wall and full light starts only at 2.40 m, so
                // the fade takes 0.75 m.
                float[] deep = row == 0 ? [far - soft, far, near, near + soft] : [far - 0.3f, far - 0.3f + fadeDepth, near, near + soft];
                // The slant is made here: a point 1.05 m from the wall moves 0.44 to the right,
                // one at 1.90 m moves 0.80. The height of 0.036 keeps the light above the door
                // mat, whose stripes end at 0.017.
                light.Patch(Vector3.UnitY, across, deep, beam, dark, (dx, z) => new(x + dx + slide * (halfDepth - z), 0.036f, z));
            }
    }

    // On the balcony it falls through the railing, one field between two posts, and over it.
    void SunThroughRailing()
    {
        const float slide = 0.3f, soft = 0.05f, post = 0.06f;
        float to = halfWidth + HomeRoom.WallThickness;
        // The same span and spacing as Railing uses for the back, so that each sixth X(i) is the
        // foot of a post. Change one without the other and the light no longer falls between the
        // posts.
        int count = (int)((to + halfWidth) / 0.2f);
        for (int i = 0; i < count; i += 6) Field(X(i) + post, X(Math.Min(i + 6, count)) - post, halfDepth - 1.1f, halfDepth - 0.22f);
        Field(-halfWidth + 0.2f, halfWidth, halfDepth - 2.9f, halfDepth - 1.55f);

        float X(int i) => -halfWidth + (to + halfWidth) * i / count;
        void Field(float a, float b, float far, float near)
        {
            // The slide carries the far edge furthest to the right, so b is cut until that edge
            // ends 5 cm inside the room. With far 1.1 m from the wall the slide is 0.33, and b may
            // reach halfWidth - 0.38.
            b = MathF.Min(b, halfWidth - 0.05f - slide * (halfDepth - far));
            // This also drops a field that the cut has turned inside out, with b left of a.
            if (b - a <= 0.2f) return;
            float[] across = [a - soft, a, b, b + soft], deep = [far - 3 * soft, far, near, near + soft];
            light.Patch(Vector3.UnitY, across, deep, new(0.3f, 0.22f, 0.1f, 0), dark,
                (x, z) => new(x + slide * (halfDepth - z), 0.036f, z));
        }
    }

    // No alpha: it shines with the sun.
    static readonly Color beam = new(0.62f, 0.48f, 0.25f, 0);
    static readonly Color dark = default;

    // Painted flat: behind a pane the other side of the street, low enough that nobody sees it over the wall; before the balcony the
    // harbour, over the crowns of the street's planes.
    void Outside()
    {
        if (room.OpenAir)
        {
            // From back to front the layers stand at 6 for the harbour, 4 and less for the crowns,
            // 2.4 for the lamps, and 2.2 at most for what falls.
            Harbour(0, 0.18f, halfDepth + 6, 1.25f, (halfWidth + 7) / 1.25f, 1.6f);
            Trees(halfDepth + 4, -0.55f);
            if (evening) StreetLamps(halfDepth + 2.4f, -0.45f);
            else if (!outdoors.Falls) SunThroughRailing();
        }
        else if (room.WindowCells > 0)
        {
            // 35 cm more than the window on either side, so that a slanting look still meets the
            // street.
            float x = (left + right) / 2, width = right - left + 0.7f, z = halfDepth + HomeRoom.WallThickness + 0.3f;
            const float size = 0.36f;
            Harbour(x + 0.25f, 1.5f, z + 0.3f, size, width / size, 1.2f / size);
            Houses(x - width / 2, x + width / 2, z);
        }
    }

    void Weather(Node root)
    {
        if (room.OpenAir)
        {
            // The box starts half a metre beyond the balcony's edge, so nothing falls inside.
            Flurry.Create(root, catalog, outdoors.Winter, new(-halfWidth - 4, -1.5f, halfDepth + 0.5f),
                new(halfWidth + 4, 4.5f, halfDepth + 2.2f), 260, 2);
            return;
        }
        if (room.WindowCells == 0) return;
        // The outer face of the wall, not the place of the pane. What falls stays within 0.24 of
        // it, before the houses at 0.30, whose flower boxes come forward to 0.28.
        float glass = halfDepth + HomeRoom.WallThickness;
        Vector3 low = new(left - 0.1f, HomeRoom.WindowLow, glass + 0.02f), high = new(right + 0.1f, HomeRoom.WindowHigh, glass + 0.24f);
        Flurry.Create(root, catalog, outdoors.Winter, low, high, 46, 1);
    }

    Color Snow => evening ? Color.Hex("#B9B6E0") : Color.Hex("#FBFDFF");
    Color Lightest => outdoors.Winter ? Snow : LeafLight;

    void Houses(float from, float to, float z)
    {
        var (walls, tops) = evening ? (darkHouses, darkRoofs) : (houses, roofs);
        int i = 0;
        // A house is begun while more than 0.3 of the stretch is left. The last may stick out past
        // the end, or leave up to 0.32 open, which the 0.35 added in Outside absorbs.
        for (float x = from, wide; x < to - 0.3f; x += wide + 0.02f, i++)
        {
            // Remainders stand in for chance: i * 2 % 3 runs 0, 2, 1 for widths of 0.50, 0.78 and
            // 0.64, and i * 3 % 4 runs 0, 3, 2, 1 for tops of 0.96, 1.26, 1.16 and 1.06. The
            // outline repeats after twelve houses.
            wide = 0.5f + 0.14f * (i * 2 % 3);
            float top = 0.96f + 0.1f * (i * 3 % 4);
            Card(x, x + wide, 0.4f, top, z, walls[i % 4]);
            float ridge = top + 0.36f * wide, eaves = z - 0.01f;
            outside.Color(outdoors.Winter ? Snow : tops[i % 2])
                .Poly(-Vector3.UnitZ, [new(x - 0.03f, top, eaves), new(x + wide / 2, ridge, eaves), new(x + wide + 0.03f, top, eaves)]);
            for (int window = 0; window < 4; window++)
            {
                // Two columns and two rows. In the first house, 0.5 wide and 0.96 high, the
                // windows sit 0.15 and 0.35 across, at heights 0.82 and 0.62.
                float middle = x + wide * (window % 2 == 0 ? 0.3f : 0.7f), height = top - 0.14f - 0.2f * (window / 2);
                var glass = GlassPaint(lit: (i + window) % 3 != 0, walls[i % 4]);
                Opening(middle, height, 0.1f * wide, 0.062f, z - 0.012f, glass, shutters[i % 3], boxed: window % 4 == i % 4);
            }
        }
    }

    Color GlassPaint(bool lit, Color wall)
    {
        if (!evening) return pane;
        return lit ? new(1, 0.84f, 0.5f) : Color.Lerp(wall, Plum, 0.4f);
    }

    // A window between its shutters; under some of them flowers.
    void Opening(float x, float y, float half, float height, float z, Color glass, Color shutter, bool boxed)
    {
        // Each layer below lies 2 mm nearer than the last: shutters, frame, glass, snow or leaves,
        // blossoms. At equal depths they would flicker through each other.
        var frame = evening ? Color.Lerp(trim, Plum, 0.55f) : trim;
        var leaves = evening ? Color.Lerp(Leaf, Plum, 0.6f) : Leaf;
        var wood = evening ? Color.Lerp(shutter, Plum, 0.6f) : Color.Lerp(shutter, trim, 0.35f);
        foreach (float side in Geo.Sides)
        {
            // Measured in half, a shutter runs from 1.12 to 1.72. The two columns of a house are 4
            // apart in that measure, so neighbouring shutters don't meet.
            float middle = x + side * half * 1.42f;
            Card(middle - half * 0.3f, middle + half * 0.3f, y - height, y + height, z, wood);
        }
        Card(x - half, x + half, y - height, y + height, z - 0.002f, frame);
        foreach (float side in Geo.Sides)
        {
            float middle = x + side * half * 0.46f;
            Card(middle - half * 0.36f, middle + half * 0.36f, y - height * 0.82f, y + height * 0.82f, z - 0.004f, glass);
        }
        if (outdoors.Winter) Card(x - half * 1.15f, x + half * 1.15f, y - height * 1.16f, y - height * 0.94f, z - 0.006f, Snow);
        if (!boxed || outdoors.Winter) return;
        Card(x - half * 1.1f, x + half * 1.1f, y - height * 1.4f, y - height, z - 0.006f, leaves);
        for (int i = 0; i < 4; i++)
        {
            var bloom = i % 2 == 0 ? Coral : Pink;
            float from = x + half * (0.5f * i - 0.85f), to = x + half * (0.5f * i - 0.6f);
            Card(from, to, y - height * 1.2f, y - height * 0.92f, z - 0.008f, evening ? wood : bloom);
        }
    }

    // The crowns of the street's planes, seen from above; the sun stands at their left.
    void Trees(float z, float lift)
    {
        var leaves = evening ? nightLeaves : Leaf;
        if (outdoors.Winter) leaves = Color.Lerp(leaves, Snow, 0.72f);
        const int count = 44, more = 12;                                  // to the right, where wide windows look past the railing
        var shadow = Color.Lerp(leaves, Plum, 0.24f);                     // no house shows below the crowns
        // Taller than 0.3, so Card fades it to Misty(shadow) at y = -4. The next card begins in
        // that very tone, which hides the seam.
        Card(-halfWidth - 6, halfWidth + 10, -4, lift - 0.8f, z + 0.5f, shadow);
        Card(-halfWidth - 6, halfWidth + 10, -8, -4, z + 0.5f, Misty(shadow));
        // The first 44 crowns span the balcony and 4 m to each side; the others go on at the same
        // spacing. In a room 4 m wide that is 12 / 43 = 0.28 apart, and 3.35 m further right.
        for (int i = 0; i < count + more; i++)
        {
            int row = i % 2;                                              // the nearer ones stand lower, and are brighter
            float x = -halfWidth - 4 + (room.Width + 8) / (count - 1) * i, y = lift - 0.75f - 0.5f * row + 0.16f * (i * 2 % 3);
            var tone = row > 0 ? Color.Lerp(leaves, Lightest, evening ? 0.08f : 0.45f) : Color.Lerp(leaves, Plum, 0.08f);
            // 0.01 * i gives each crown a depth of its own, more than the 8 mm its layers take up.
            // The nearest, i = 55, stands at z - 1.55, or halfDepth + 2.45, barely behind the
            // lamps at 2.4: many more trees would cover them.
            Tree(new(x, y, z - row - 0.01f * i), 0.42f + 0.07f * (i * 3 % 4), tone, i);
        }
    }

    // Leaves on it catch the sun, or lie in the shade.
    void Tree(Vector3 at, float size, Color tone, int number)
    {
        const int tufts = 22;
        // The second, smaller disc is shifted up and left, so this darker one shows as a shaded
        // rim at the lower right.
        Crown(at.X, at.Y, size, at.Z, Color.Lerp(tone, Plum, 0.2f));
        Crown(at.X - 0.05f, at.Y + 0.06f, size * 0.88f, at.Z - 0.004f, tone);
        for (int k = 0; k < tufts; k++)
        {
            // 2.4 radians is close to the golden angle, and the square root gives each leaf an
            // equal share of the area, so the tufts spread evenly without forming rows. Adding
            // number turns the pattern from tree to tree.
            var (sin, cos) = MathF.SinCos(2.4f * k + number);
            float reach = 0.8f * size * MathF.Sqrt((k + 0.5f) / tufts);
            // True above and to the left: straight up gives 1, straight right -0.4.
            bool sunny = sin - 0.4f * cos > 0;
            float much = sunny ? 0.45f : 0.13f;
            Vector3 leaf = new(at.X - 0.04f + reach * cos, at.Y + 0.05f + 0.8f * reach * sin, at.Z - 0.006f - 0.0001f * k);
            LeafAt(leaf, 2.4f * k, Color.Lerp(tone, sunny ? Lightest : Plum, evening ? 0.16f : much));
        }
    }

    // Between the crowns, and their light on the leaves.
    void StreetLamps(float z, float lift)
    {
        const int sides = 14;
        for (float x = -halfWidth - 3.4f; x < halfWidth + 4; x += 2.3f)
        {
            Vector3 lamp = new(x, lift - 0.34f + 0.08f * MathF.Sin(3 * x), z);
            Crown(lamp.X, lamp.Y, 0.06f, lamp.Z, new(1, 0.86f, 0.56f));
            for (int i = 0; i < sides; i++)
            {
                Span<Vector3> ring = [Rim(i, 0.3f), Rim(i, 0.8f), Rim(i + 1, 0.8f), Rim(i + 1, 0.3f)];
                // The glow falls from 0.5 at the lamp to 0.14 at 0.3 m, and in the ring to nothing
                // at 0.8 m. Fan and ring must agree on 0.14, or an edge shows between them.
                light.AddShaded(-Vector3.UnitZ, [lamp, Rim(i, 0.3f), Rim(i + 1, 0.3f)],
                    [Lamplight(0.5f), Lamplight(0.14f), Lamplight(0.14f)]);
                light.AddShaded(-Vector3.UnitZ, ring, [Lamplight(0.14f), Lamplight(0), Lamplight(0), Lamplight(0.14f)]);
            }

            Vector3 Rim(int i, float reach)
            {
                float angle = i * MathF.Tau / sides;
                return lamp + reach * new Vector3(MathF.Cos(angle), MathF.Sin(angle), -0.02f);
            }
        }

        static Color Lamplight(float strength) => new(1.5f, 0.86f, 0.34f, strength);
    }

    void LeafAt(Vector3 at, float turn, Color tone)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Vector3 along = new(0.075f * cos, 0.075f * sin, 0), across = new(-0.035f * sin, 0.035f * cos, 0);
        outside.Color(tone).Poly(-Vector3.UnitZ, [at - along, at + across, at + along, at - across]);
    }

    void Crown(float x, float y, float size, float z, Color tone)
    {
        Span<Vector3> rim = stackalloc Vector3[14];
        for (int i = 0; i < rim.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / rim.Length);
            // The even points are 51.4 degrees apart, and the line between two of them passes at
            // cos 25.7° = 0.90 of size. So 0.90 is the limit for the odd ones; squashing y doesn't
            // change that.
            float reach = size * (i % 2 == 0 ? 1 : 0.97f);                // much less, and the rim bends inwards
            rim[i] = new(x + cos * reach, y + sin * reach * 0.85f, z);
        }
        outside.Color(tone).Poly(-Vector3.UnitZ, rim);
    }

    // Paler towards its foot, where the street's air lies.
    void Card(float x0, float x1, float y0, float y1, float z, Color tone) =>
        outside.Fade((x0 + x1) / 2, y0, y1, z, x1 - x0, y1 - y0 > 0.3f ? Misty(tone) : tone, tone);

    Color Misty(Color tone) => Color.Lerp(tone, evening ? darkHouses[0] : new(0.93f, 0.93f, 0.97f), 0.5f);
}
