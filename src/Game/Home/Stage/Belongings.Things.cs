/*
 * Adds the shapes of things that someone moving in brings along to a `Geo`: paint samples,
 * clothes, a shelf, a suitcase, a broom and more. Most are modelled round an origin of their own
 * and put in place through `g.At`, which is set back to identity at the end; `Smoothed` and `Glow`
 * are likewise switched on only for the shapes that need them. `Garment` serves both `Rail` and
 * `Coats` and relies on the `At` they set. `Bulbs` and `Bird` also take a node, because they add a
 * light or nodes of their own and not just shapes.
 */
using static Pennyway.HomePaints;

namespace Pennyway;

// What somebody brings along who moves: clothes, a broom, a string of lights.
static partial class Belongings
{
    /// <summary>Paints three samples on the wall, each with a drip: which paint shall it be?</summary>
    public static void Samples(Geo g, Vector3 middle)
    {
        foreach (var (x, y, paint) in (ReadOnlySpan<(float, float, Color)>)[(-0.4f, 0.03f, Mint), (0, -0.02f, Pink), (0.4f, 0.04f, Sky)])
        {
            g.Color(Color.Lerp(paint, Cream, 0.15f));
            // Strokes are 0.07 apart but 0.084 wide, so they overlap by 0.014. Each front lies
            // 0.0002 nearer the viewer than the one before, which keeps the overlaps from
            // flickering. Sine and cosine vary place and length, so the samples look the same each
            // time they are built.
            for (var stroke = 0; stroke < 4; stroke++)                    // of a broad brush, each as long as it came
            {
                float x0 = middle.X + x + 0.07f * (stroke - 1.5f), off = 0.022f * MathF.Sin(7 * x + 2.3f * stroke);
                float height = 0.35f + 0.03f * MathF.Cos(5 * x + 3.1f * stroke);
                g.Prism(middle.Z - 0.0002f * stroke, middle.Z + 0.001f, Rounded(x0, middle.Y + y + off, 0.042f, height / 2));
            }
            // The drip begins 0.13 below the sample's middle, inside the strokes, so it seems to
            // run out of them. It keeps their paint.
            g.Prism(middle.Z, middle.Z + 0.001f, Rounded(middle.X + x + 0.04f, middle.Y + y - 0.2f, 0.011f, 0.07f));
        }

        static float[] Rounded(float x, float y, float width, float height)
        {
            // Returns x and y in turn for a rounded rectangle; `width` and `height` are half
            // measures. The half step puts the angles at 15, 45, 75 degrees and so on, so neither
            // sine nor cosine is 0 and each corner gets three points. With 0.042 and 0.175 the
            // radius is 0.042 and the corner centres lie 0.133 above and below the middle.
            const int corners = 12;
            var outline = new float[2 * corners];
            float round = MathF.Min(width, height);
            for (var i = 0; i < corners; i++)
            {
                var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / corners);
                outline[2 * i] = x + MathF.Sign(cos) * (width - round) + round * cos;
                outline[2 * i + 1] = y + MathF.Sign(sin) * (height - round) + round * sin;
            }
            return outline;
        }
    }

    /// <summary>Puts up a rail for clothes, until there is a wardrobe.</summary>
    public static void Rail(Geo g, Vector3 at)
    {
        const float half = 0.72f, height = 1.42f;
        foreach (var side in Geo.Sides)
        {
            g.Color(Cream).Tube(at + new Vector3(half * side, 0.03f, 0), at + new Vector3(half * side, height, 0), 0.018f, 8);
            // The foot bar crosses the post at the same height of 0.03 at which the post starts,
            // and keeps its paint.
            g.Tube(at + new Vector3(half * side, 0.03f, -0.22f), at + new Vector3(half * side, 0.03f, 0.22f), 0.018f, 8);
        }
        g.Color(Wood).Tube(at + new Vector3(-half - 0.06f, height, 0), at + new Vector3(half + 0.06f, height, 0), 0.022f, 8);
        Hung(-0.52f, Sun, Coral, dress: true);
        Hung(-0.24f, Teal, Cream, dress: false);
        Hung(0.02f, Cream, Coral, dress: false);
        Hung(0.27f, Coral, Cream, dress: true);
        Hung(0.52f, Sky, Navy, dress: false);
        g.At = Matrix4x4.Identity;

        void Hung(float x, Color paint, Color band, bool dress)
        {
            // The origin becomes a point on the pole, from which hook and garment hang down. The
            // turn of 0.62 radians shows the garments partly from the front and not just edge on.
            g.At = Matrix4x4.CreateRotationY(0.62f) * Matrix4x4.CreateTranslation(at + new Vector3(x, height, 0));
            g.Color(Gold).Path(0.006f, 5, new(0, 0.02f, -0.02f), new(0, -0.02f, -0.026f), new(0, -0.09f, 0));
            Garment(g, paint, band, dress);
        }
    }

    // Hangs from the origin.
    static void Garment(Geo g, Color paint, Color band, bool dress)
    {
        // Draws a dress or a striped shirt below the origin, in heights from the hem up. The rings
        // must rise, so `hem` + 0.05 has to stay under the waist at -0.42; the shirt's -0.55 and
        // the dress's -0.87 do. Leaves `At` alone, but switches `Smoothed` off when the body is
        // done.
        float hem = dress ? -0.92f : -0.6f, width = dress ? 0.25f : 0.17f;
        g.Smoothed = true;
        g.Color(paint).Loft(default,
        [
            hem, width, 0.07f, hem + 0.05f, width * 0.98f, 0.07f, -0.42f, 0.15f, 0.05f,
            -0.17f, 0.17f, 0.05f, -0.11f, 0.12f, 0.04f, -0.08f, 0.05f, 0.03f,
        ], 2.6f, 14);
        // A dress gets short sleeves, down to -0.27, and a shirt long ones, down to -0.46. The
        // loop mirrors x, so only one cuff is given.
        Vector3 cuff = dress ? new(0.21f, -0.27f, 0) : new(0.23f, -0.46f, 0);
        foreach (var side in Geo.Sides)
            g.Tube(new(0.14f * side, -0.16f, 0), cuff with { X = cuff.X * side }, 0.05f, 8, 0.045f);
        g.Smoothed = false;
        if (dress)
        {
            g.Color(band).Loft(default, [-0.46f, 0.156f, 0.056f, -0.41f, 0.154f, 0.055f], 2.6f, 14);
            return;
        }
        for (var i = 0; i < 3; i++)
        {
            // Stripes begin at -0.5, -0.4 and -0.3. Each is 0.004 less deep than the one below,
            // since the shirt narrows towards its waist.
            float low = 0.1f * i, depth = 0.004f * i;
            g.Color(band).Loft(default, [-0.5f + low, 0.165f, 0.066f - depth, -0.47f + low, 0.163f, 0.065f - depth], 2.6f, 14);
        }
    }

    /// <summary>Hangs coats beside the door: what one takes along when it rains, and when the sun shines.</summary>
    public static void Coats(Geo g, float wall, float z)
    {
        // Turns what is modelled facing negative z to face positive x, so this fits the left wall.
        // `place` is kept because the shirt at the end needs it again, after a scale and shift of
        // its own.
        var place = Matrix4x4.CreateRotationY(-MathF.PI / 2) * Matrix4x4.CreateTranslation(wall, 1.66f, z);
        g.At = place;
        g.Color(Wood).Box(0, 0, -0.015f, 1.36f, 0.1f, 0.03f, 0.01f);
        foreach (var x in (ReadOnlySpan<float>)[-0.48f, -0.1f, 0.18f, 0.54f])
            g.Color(Gold).Tube(new(x, 0, -0.02f), new(x, 0.02f, -0.08f), 0.013f, 6);

        foreach (var (x, paint) in (ReadOnlySpan<(float, Color)>)[(-0.13f, Coral), (-0.07f, Deepen(Coral, 0.12f))])
        {
            // Picks the longer end of the scarf for x = -0.13 and the shorter for -0.07. Both hang
            // from the board's middle; the term with `x` + 0.13 brings the second 0.006 forward,
            // so they don't share a plane.
            float low = x < -0.1f ? -0.5f : -0.42f;
            g.Color(paint).Box(x, low / 2, -0.07f - 0.1f * (x + 0.13f), 0.07f, -low, 0.024f, 0.01f);
            for (var i = 0; i < 2; i++) g.Color(Cream).Box(x, low + 0.05f + 0.05f * i, -0.07f - 0.1f * (x + 0.13f), 0.072f, 0.018f, 0.026f);
        }
        g.Color(Rope).Ball(new(0.18f, -0.06f, -0.05f), new(0.17f, 0.17f, 0.014f), 3);
        g.Ball(new(0.18f, -0.06f, -0.06f), new(0.092f, 0.092f, 0.07f), 3);
        g.Color(Teal).Ball(new(0.18f, -0.06f, -0.062f), new(0.1f, 0.1f, 0.022f), 3);

        g.Color(Cream).Box(0.54f, -0.4f, -0.06f, 0.28f, 0.3f, 0.06f, 0.02f);
        foreach (var side in Geo.Sides)
            g.Path(0.009f, 4,
                new(0.54f + 0.07f * side, -0.26f, -0.06f), new(0.54f + 0.05f * side, -0.1f, -0.06f), new(0.54f, 0.005f, -0.06f));
        Heart(g, new(0.54f, -0.42f, -0.092f), 0.09f);

        // Scaled first, about the garment's own origin, so its place on the first hook doesn't
        // shrink with it. The neck, 0.08 below that origin, ends up at about 0.013, level with the
        // hook.
        g.At = Matrix4x4.CreateScale(0.84f) * Matrix4x4.CreateTranslation(-0.48f, 0.08f, -0.08f) * place;
        Garment(g, Sky, White, dress: false);
        g.At = Matrix4x4.Identity;
    }

    static readonly (float Wide, float High, Color Paint)[] spines =
    [
        (0.05f, 0.27f, Coral), (0.04f, 0.24f, Sun), (0.06f, 0.29f, Teal),
        (0.04f, 0.22f, Cream), (0.05f, 0.26f, Lilac), (0.045f, 0.24f, Mint),
    ];

    /// <summary>Hangs the first shelf, and it hangs straight.</summary>
    public static void Shelf(Geo g, float wall, float z)
    {
        // The opposite turn to that in `Coats`: the front faces negative x, which fits the right
        // wall.
        g.At = Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(wall, 1.2f, z);
        g.Color(Wood).Box(0, 0, -0.11f, 1.2f, 0.035f, 0.22f, 0.01f);
        foreach (var side in Geo.Sides)
            g.Color(Walnut).Box(0.45f * side, -0.06f, -0.06f, 0.03f, 0.1f, 0.12f, 0.008f);
        // Books are set side by side from here, and `x` moves on by each width. The widths add up
        // to 0.285, so the row ends at -0.255, well short of the flowers round 0.02; more books
        // use up that gap.
        var x = -0.54f;
        foreach (var (wide, high, paint) in spines)
        {
            // A book is 0.004 narrower than its slot, which leaves a line between neighbours; the
            // label below is 0.002 wider than the book so that it shows on the spine.
            g.Color(paint).Box(x + wide / 2, 0.018f + high / 2, -0.1f, wide - 0.004f, high, 0.17f, 0.006f);
            g.Color(Pale(paint, 0.6f)).Box(x + wide / 2, 0.018f + high * 0.74f, -0.1f, wide - 0.002f, 0.02f, 0.172f);
            x += wide;
        }
        Posy(new(0.02f, 0.018f, -0.11f));
        Plant(g, new(0.4f, 0.018f, -0.12f));
        g.At = Matrix4x4.Identity;

        // a vase with what grew by the wayside
        void Posy(Vector3 foot)
        {
            g.Color(Coral).Lathe(foot, [0.05f, 0, 0.06f, 0.05f, 0.03f, 0.12f, 0.036f, 0.14f, 0, 0.13f], 14);
            Bloom(foot, foot.X - 0.07f, 0.3f, Sun, Orange);
            Bloom(foot, foot.X, 0.36f, White, Sun);
            Bloom(foot, foot.X + 0.07f, 0.29f, Pink, Sun);
        }

        void Bloom(Vector3 foot, float x, float y, Color paint, Color heart)
        {
            // `x` and `y` are measured on the shelf, not from the vase. The stem starts at the
            // vase's mouth, at 0.14.
            Vector3 bloom = new(x, y, foot.Z);
            g.Color(Leaf).Tube(foot with { Y = 0.14f }, bloom, 0.006f, 4);
            g.Color(paint).Ball(bloom, new Vector3(0.038f), 2);
            // The flower's heart has a fixed depth that pokes out of a blossom at z -0.11, so it
            // fits only a vase at that depth.
            g.Color(heart).Ball(bloom with { Z = -0.142f }, new Vector3(0.016f), 1);
        }
    }

    public static void Suitcase(Geo g, Vector3 foot, float yaw)
    {
        const float width = 0.74f, deep = 0.5f, height = 0.17f;
        // `yaw` is in degrees. `place` is kept apart so that the lid can be tilted about its hinge
        // first and then follow the case.
        var place = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(foot);
        g.At = place;
        g.Color(Coral).Box(0, height / 2, 0, width, height, deep, 0.03f);
        g.Color(Color.Lerp(Coral, Plum, 0.35f)).Box(0, height, 0, width - 0.05f, 0.006f, deep - 0.05f);
        foreach (var side in Geo.Sides)
            g.Color(Walnut).Box(0.22f * side, height / 2, -deep / 2 - 0.003f, 0.05f, height, 0.008f);
        g.Color(Gold).Box(0, height * 0.7f, -deep / 2 - 0.006f, 0.07f, 0.045f, 0.01f, 0.004f);
        // Rounded shading for the folded clothes only; the lid has to be added after it is off
        // again.
        g.Smoothed = true;
        AddFolded(Sun, -0.21f, 0.06f, 0.02f);
        AddFolded(Mint, -0.2f, 0.05f, 0.075f);
        AddFolded(Cream, -0.21f, 0.06f, 0.13f);
        AddFolded(Sky, 0.06f, 0.12f, 0.02f);
        AddFolded(Pink, 0.05f, 0.12f, 0.075f);
        AddFolded(Lilac, 0.05f, -0.13f, 0.02f);
        g.Smoothed = false;

        var hinge = Matrix4x4.CreateTranslation(0, height - 0.04f, deep / 2 - 0.01f);
        // Read from left to right: the lid is raised until its lower edge is on the axis, tilted
        // back by 0.24 radians, moved to the hinge at the rear edge, and then placed with the
        // case. In another order it would swing about the wrong point.
        g.At = Matrix4x4.CreateTranslation(0, deep / 2, 0) * Matrix4x4.CreateRotationX(0.24f) * hinge * place;        // its lid leans back
        g.Color(Coral).Box(0, 0, 0.03f, width, deep, 0.09f, 0.03f);
        g.Color(Cream).Box(0, 0, -0.018f, width - 0.07f, deep - 0.07f, 0.01f, 0.004f);
        // Two crossed straps, 28 degrees either way, just in front of the lining.
        foreach (var tilt in (ReadOnlySpan<float>)[-28, 28])
            g.Color(Sun).Box(new(0, 0, -0.025f), new(width - 0.1f, 0.025f, 0.004f), 0, Maths.Euler(0, 0, tilt));
        g.At = Matrix4x4.Identity;

        // Takes z before y. `y` counts from the top of the case; layers are 0.055 apart and 0.06
        // thick, so they press into each other a little and the lowest sinks into the case.
        void AddFolded(Color paint, float x, float z, float y) =>
            g.Color(paint).Box(new Vector3(x, height + y, z), new(0.25f, 0.06f, 0.2f), 0.026f);
    }

    public static void Slippers(Geo g, Vector3 at)
    {
        // Here `yaw` is in radians, unlike in `Suitcase`. The two differ, so the pair looks
        // stepped out of.
        foreach (var (x, yaw) in (ReadOnlySpan<(float, float)>)[(-0.08f, 0.12f), (0.09f, -0.3f)])
        {
            g.At = Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(at + new Vector3(x, 0, 0));
            g.Color(Deepen(Pink)).Loft(default, [0, 0.05f, 0.13f, 0.022f, 0.055f, 0.135f], 2.4f, 16);
            g.Color(Cream).Loft(new(0, 0.02f, 0), [0, 0.046f, 0.125f, 0.006f, 0.044f, 0.122f], 2.4f, 16);
            g.Color(Pink).Ball(new(0, 0.018f, 0.066f), new(0.059f, 0.042f, 0.074f), 2);
        }
        g.At = Matrix4x4.Identity;
    }

    /// <summary>Leans a broom at the right wall, with its bucket.</summary>
    public static void Broom(Geo g, float wall, float z)
    {
        Vector3 foot = new(wall - 0.3f, 0.22f, z), top = new(wall - 0.04f, 1.36f, z + 0.02f);
        g.Color(Wood).Tube(foot, top, 0.016f, 7);
        // `Vector3.Lerp` doesn't clamp, so -0.02 gives a point a little beyond the foot: the
        // sleeve reaches about 0.023 past the end of the stick, into the brush.
        g.Color(Coral).Tube(Vector3.Lerp(foot, top, -0.02f), Vector3.Lerp(foot, top, 0.06f), 0.036f, 8);
        g.Color(Sun).Loft(new(foot.X - 0.045f, 0, z), [0, 0.05f, 0.17f, 0.1f, 0.045f, 0.13f, 0.21f, 0.035f, 0.05f], 3, 14);
        g.Color(Coral).Loft(new(foot.X - 0.035f, 0.12f, z), [0, 0.049f, 0.125f, 0.02f, 0.047f, 0.115f], 3, 14);

        var bucket = new Vector3(wall - 0.42f, 0, z - 0.34f);
        // The outline climbs the outside, turns over the rim at 0.27 and goes down inside to 0.2,
        // where it closes at the axis. The bucket is therefore filled in below that height.
        g.Color(Teal).Lathe(bucket, [0.11f, 0, 0.15f, 0.26f, 0.158f, 0.27f, 0.14f, 0.27f, 0.13f, 0.2f, 0, 0.2f], 18);
        g.Color(Steel).Path(0.007f, 5,
            bucket + new Vector3(-0.15f, 0.25f, 0), bucket + new Vector3(-0.13f, 0.17f, -0.12f), bucket + new Vector3(0, 0.13f, -0.17f),
            bucket + new Vector3(0.13f, 0.17f, -0.12f), bucket + new Vector3(0.15f, 0.25f, 0));
        g.Smoothed = true;
        g.Color(Sun).Box(bucket + new Vector3(0.09f, 0.25f, -0.09f), new(0.14f, 0.09f, 0.1f), 0.03f, Maths.Euler(0, 40, 12));
        g.Smoothed = false;
    }

    /// <summary>Hangs a braid of garlic and a string of peppers, from the greengrocer's wife.</summary>
    public static void Garlands(Geo g, Vector3 top)
    {
        for (var hung = 0; hung < 2; hung++)
        {
            var from = top + new Vector3(0.26f * hung, 0, 0);
            g.Color(Gold).Ball(from, new(0.02f), 1);
            g.Color(Rope).Tube(from, from - new Vector3(0, 0.66f, 0), 0.008f, 5);
            for (var i = 0; i < 9; i++)
            {
                // Pieces alternate left and right of the string, 0.062 apart. The last is 0.596
                // down, so it still hangs on the string of 0.66.
                float side = i % 2 == 0 ? -1 : 1, y = 0.1f + 0.062f * i;
                var at = from + new Vector3(0.035f * side, -y, -0.03f);
                // The first string gets garlic, with a lilac bulb at 0, 3 and 6; the second gets
                // peppers, orange at 1 and 5. Peppers sit lower and further out, tilted to their
                // own side.
                if (hung == 0) g.Color(i % 3 == 0 ? Pale(Lilac, 0.6f) : Cream).Ball(at, new Vector3(0.05f), 2);
                else Pepper(at - new Vector3(-0.012f * side, 0.03f, 0), i % 4 == 1 ? Orange : new(0.86f, 0.26f, 0.22f), 24 * side);
            }
        }

        void Pepper(Vector3 at, Color paint, float tilt) =>
            g.Color(paint).Ball(at, new(0.022f, 0.062f, 0.022f), 2, 0, Maths.Euler(0, 0, tilt));
    }

    /// <summary>Hangs a string of little lights between two nails.</summary>
    public static void Bulbs(Geo g, Node node, ShopCatalog catalog, Vector3 from, Vector3 to, int count, float sag)
    {
        // With `count` bulbs the cord has `count` + 1 pieces, hence the `<=`. The start of piece 0
        // is the nail, so it gets no bulb, and the last piece ends at `to`.
        for (var i = 0; i <= count; i++)
        {
            Vector3 a = Cord(i), b = Cord(i + 1);
            g.Color(Bark).Tube(a, b, 0.006f, 4);
            if (i == 0) continue;
            g.Color(Bark).Tube(a, a - new Vector3(0, 0.03f, 0), 0.013f, 6);
            // Only the bulb glows. Without the reset the next piece of cord would glow as well.
            g.Glow = 0.8f;
            g.Color(Bulb).Ball(a - new Vector3(0, 0.065f, 0), new(0.03f, 0.042f, 0.03f), 2);
            g.Glow = 0;
        }
        // One light serves the whole string. It sits at the cord's lowest point, slightly in
        // front, and its first measure grows with the distance between the nails.
        var middle = (from + to) / 2 - new Vector3(0, sag, 0.02f);
        HomeLight.Shine(node, catalog, middle, new((to - from).Length() + 0.9f, 1, 1.1f), pools: false);

        Vector3 Cord(int i)
        {
            // The sag follows a parabola that is 0 at both nails and `sag` halfway. With 3 bulbs
            // and a sag of 0.2, the first is at `t` = 0.25 and hangs 4 * 0.2 * 0.25 * 0.75 = 0.15
            // below the straight line.
            float t = i / (count + 1f);
            return Vector3.Lerp(from, to, t) - new Vector3(0, 4 * sag * t * (1 - t), 0);
        }
    }

    /// <summary>
    /// Offsets from the bird's foot, nearly all on the side its beak points to.
    /// </summary>
    static readonly (float X, float Z)[] crumbs = [(-0.14f, -0.1f), (-0.02f, -0.17f), (0.1f, -0.13f), (-0.08f, -0.2f), (0.17f, -0.04f)];

    /// <summary>Brings a sparrow that came for the crumbs, and keeps an eye on the cat.</summary>
    public static void Bird(Node node, ShopCatalog catalog, Vector3 foot)
    {
        // The crumbs get a `Geo` and node of their own, placed by `foot` in the shape itself, so
        // that moving the bird's node leaves them where they lie.
        var g = new Geo { Skin = new(catalog.Toon) };
        foreach (var (x, z) in crumbs)
            g.Color(Bread).Ball(foot + new Vector3(x, 0.006f, z), new Vector3(0.012f), 1);
        HomeLight.Hold("Crumbs", node, g);
        // The bird is modelled round the origin with its feet at y 0 and its beak towards negative
        // z. The node then carries the place, so the scale of 1.1 grows it from the floor up and
        // its feet stay on the ground.
        g = new() { Skin = new(catalog.Toon) };
        Color brown = new(0.66f, 0.46f, 0.34f), dark = new(0.45f, 0.3f, 0.25f);
        g.Color(brown).Ball(new(0, 0.075f, 0), new(0.055f, 0.056f, 0.075f), 2);
        g.Color(Cream).Ball(new(0, 0.066f, -0.022f), new(0.046f, 0.048f, 0.06f), 2);
        g.Color(brown).Ball(new(0, 0.14f, -0.045f), new Vector3(0.043f), 2);
        g.Color(Cream).Ball(new(0, 0.13f, -0.062f), new(0.036f, 0.026f, 0.028f), 1);
        g.Color(Orange).Tube(new(0, 0.14f, -0.08f), new(0, 0.136f, -0.112f), 0.011f, 5, 0.001f);
        g.Color(dark).Box(new(0, 0.085f, 0.1f), new(0.04f, 0.012f, 0.09f), 0.004f, Maths.Euler(-18, 0, 0));
        foreach (var side in Geo.Sides)
        {
            g.Color(dark).Ball(new(0.048f * side, 0.085f, 0.015f), new(0.014f, 0.036f, 0.062f), 1);
            // The eye keeps the dark paint of the wing before it, so it must come before the
            // orange of the leg.
            g.Ball(new(0.026f * side, 0.15f, -0.078f), new Vector3(0.008f), 1);
            g.Color(Orange).Tube(new(0.018f * side, 0, -0.01f), new(0.018f * side, 0.03f, 0), 0.005f, 4);
        }
        var bird = HomeLight.Hold("Sparrow", node, g);
        (bird.LocalPosition, bird.Scale) = (foot, new(1.1f));
        // Added to the bird's own node, not to `node`, which holds the crumbs as well.
        bird.Add(new Sparrow());
    }
}
