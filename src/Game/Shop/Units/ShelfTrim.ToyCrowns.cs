/*
 * Builds the decorations that stand on top of toy and stationery shelves and draws them into the
 * caller's Geo. ToyCrown is the public way in: it moves the geometry's origin to the shelf's top,
 * picks one drawing method from the shelf's place, and puts the origin back. The drawing methods
 * therefore work in local coordinates, with y 0 just above the shelf, x 0 at its middle and the
 * front towards negative z. A colour set on Geo holds for the shapes that follow, so the order of
 * calls decides how each shape is painted.
 */
namespace Pennyway;

// What rises over the toy storey's shelves: each neighbour's roof is another one, so that the row looks like a toy town.
partial class ShelfTrim
{
    static readonly Color coral = new(0.95f, 0.5f, 0.48f), sun = new(0.98f, 0.8f, 0.42f), leaf = new(0.62f, 0.86f, 0.7f);
    static readonly Color sky = new(0.58f, 0.76f, 0.96f), plum = new(0.72f, 0.62f, 0.92f);
    /// <summary>
    /// Static fields are filled in the order they are written, so these arrays must stay below the
    /// colours they copy. The rainbow runs from the outermost band inwards.
    /// </summary>
    static readonly Color[] rainbow = [coral, sun, leaf, sky], crayons = [coral, sky, sun, leaf, plum];
    static readonly Color fur = new(0.84f, 0.61f, 0.4f), muzzle = new(0.97f, 0.87f, 0.73f), ink = new(0.29f, 0.19f, 0.22f);

    /// <summary>Crowns a toy shelf, or one that holds stationery, by its place in the row.</summary>
    public static void ToyCrown(Geo geo, float width, float height, float depth, int place, bool stationery)
    {
        // The origin lies 0.16 behind the front edge, so that even the tower roofs, 0.145 in
        // radius, don't jut out past it.
        geo.At = Matrix4x4.CreateTranslation(0, height + 0.02f, 0.16f - depth);
        var half = width / 2;
        // Places 0 to 7 give 0, 2, 1, 3, 2, 0, 3, 1, and then it repeats. Even places alone still
        // run 0, 1, 2, 3, and neighbours always differ. For stationery only odd or even counts, so
        // places 0 to 3 give pencils, pencils, books, books.
        var kind = (place / 2 + 2 * (place & 1)) & 3;                     // others also where every second shelf keeps pens
        if (stationery) (kind % 2 == 0 ? Pencils : (Action<Geo, float>)Books)(geo, half);
        else if (kind == 0) Castle(geo, half);
        else if (kind == 1) Bow(geo, half);
        else if (kind == 2) Circus(geo, half);
        else Bears(geo, half);
        geo.At = Matrix4x4.Identity;
    }

    // A wall with battlements between two towers.
    static void Castle(Geo geo, float half)
    {
        Color stone = new(0.75f, 0.88f, 0.94f), shade = new(0.42f, 0.5f, 0.66f);
        // The tower's widest stone ring has a radius of 0.13, so it ends just at the shelf's side;
        // only the roof reaches 0.015 further.
        var tower = half - 0.13f;
        geo.Color(stone).Box(new(0, 0.17f, 0.02f), new(2 * tower, 0.34f, 0.08f));
        // One merlon for about 0.2 of wall, but at least three. With half = 1 the wall is 1.74
        // long, 8.7 rounds to 9, and they stand 0.193 apart.
        var merlons = Math.Max(3, Maths.Round(2 * tower / 0.2f));
        for (var i = 0; i < merlons; i++) geo.Box(new(2 * tower * ((i + 0.5f) / merlons - 0.5f), 0.385f, 0.02f), new(0.1f, 0.09f, 0.08f));
        for (var side = -1; side <= 1; side += 2)
        {
            var foot = new Vector3(side * tower, 0, 0);
            // The profile is a list of radius and height pairs from the foot up; the roof's
            // profile starts at 0.5, where this one ends.
            geo.Color(stone).Lathe(foot, [0.11f, 0, 0.11f, 0.42f, 0.13f, 0.45f, 0.13f, 0.5f], 10);
            geo.Color(side < 0 ? coral : sky).Lathe(foot, [0.145f, 0.5f, 0, 0.76f], 10);
            // At 0.112 the dark shape lies just in front of the tower's 0.11 radius; any nearer
            // the axis, the wall would swallow it.
            Loophole(geo.Color(shade), foot - new Vector3(0, 0, 0.112f));
            Pennant(geo, foot + new Vector3(0, 0.74f, 0), side < 0 ? sun : coral);
        }
    }

    static void Loophole(Geo geo, Vector3 foot) => geo.Poly(-Vector3.UnitZ,
    [
        foot + new Vector3(-0.03f, 0.3f, 0), foot + new Vector3(-0.03f, 0.37f, 0), foot + new Vector3(0, 0.41f, 0),
        foot + new Vector3(0.03f, 0.37f, 0), foot + new Vector3(0.03f, 0.3f, 0),
    ]);

    static void Pennant(Geo geo, Vector3 top, Color color)
    {
        // The stick starts 0.01 below the given point, so it is rooted in the roof and shows no
        // gap.
        geo.Color(new(0.6f, 0.42f, 0.32f)).Box(top + new Vector3(0, 0.06f, 0), new(0.012f, 0.14f, 0.012f));
        Vector3 low = top + new Vector3(0.006f, 0.05f, 0), high = top + new Vector3(0.006f, 0.13f, 0);
        geo.Color(color).Poly(-Vector3.UnitZ, [low, high, top + new Vector3(0.13f, 0.09f, 0)]);
    }

    // A rainbow between two clouds.
    static void Bow(Geo geo, float half)
    {
        const int steps = 12;
        const float band = 0.052f;
        // The outer radius: it follows the shelf's width up to 0.68. The four bands take 0.208 of
        // it, each one starting where the last ended.
        var width = Math.Min(half - 0.08f, 0.68f);
        for (var i = 0; i < rainbow.Length; i++)
        {
            float outer = width - band * i, inner = outer - band;
            geo.Color(rainbow[i]);
            for (var step = 0; step < steps; step++)
            {
                geo.Poly(-Vector3.UnitZ, [Arc(outer, step), Arc(outer, step + 1), Arc(inner, step + 1), Arc(inner, step)]);
                // Only the outermost band gets a rim 0.05 deep, as the other bands' outer edges
                // touch a neighbour.
                if (i > 0) continue;
                var back = new Vector3(0, 0, 0.05f);
                geo.Poly(Arc(1, step), [Arc(outer, step), Arc(outer, step + 1), Arc(outer, step + 1) + back, Arc(outer, step) + back]);
            }
        }
        geo.Color(Color.White);
        (float, float, float)[] puffs = [(0, 0.07f, 0.11f), (0.1f, 0.05f, 0.08f), (-0.1f, 0.05f, 0.08f)];
        // Each cloud reaches 0.18 to both sides of width - 0.06, which covers the cut ends of all
        // four bands.
        for (var side = -1; side <= 1; side += 2)
            foreach (var (x, y, size) in puffs)
                geo.Ball(new(side * (width - 0.06f) + x, y, -0.03f), new(size, 0.8f * size, 0.06f), 2);

        static Vector3 Arc(float reach, int step)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.PI / steps);
            // A half circle flattened to 0.86 of its height and lifted by 0.06. Step 0 is the
            // right foot, step 12 the left one.
            return new(reach * cos, 0.06f + 0.86f * reach * sin, 0);
        }
    }

    // The big top: stripes that run up to a flag.
    static void Circus(Geo geo, float half)
    {
        const int stripes = 12;
        const float hem = 0.3f, height = 0.72f, depth = 0.14f;
        var width = Math.Min(half - 0.02f, 0.72f);
        geo.Color(ClothCream).Box(new(0, hem / 2, 0.05f), new(2 * width - 0.1f, hem, 0.06f));
        for (var i = 0; i < stripes; i++)
        {
            // The roof has a kink: each stripe goes 0.62 of the way towards a low waist, to a
            // height of 0.424, and from there steeply up to the top, which gives the tent its
            // hollow curve.
            Vector3 a = Hem(i), b = Hem(i + 1), waist = new(0, 0.5f, 0.06f), top = new(0, height, 0.06f);
            Vector3 left = Vector3.Lerp(a, waist, 0.62f), right = Vector3.Lerp(b, waist, 0.62f);
            // The x part runs from nearly -1 at the left to nearly 1 at the right, so that the
            // flat stripes are lit like a round roof.
            var facing = new Vector3((a.X + b.X) / width / 2, 0.7f, -1);
            geo.Color(i % 2 == 0 ? coral : ClothCream);
            geo.Poly(facing, [a, left, right, b]);
            geo.Poly(facing, [left, top, right]);
            geo.Scallop((a + b) / 2 - new Vector3(0, 0.005f, 0), (b.X - a.X) / 2, 0.045f, 0.004f);
        }
        geo.Color(sun).Ball(new(0, height + 0.01f, 0.05f), new(0.035f), 1);
        Pennant(geo, new(0, height + 0.02f, 0.05f), sky);

        Vector3 Hem(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / stripes);
            // Only the front half of the round is made: it bulges 0.14 forward in the middle and
            // comes back to z 0.06 at both ends.
            return new(-width * cos, hem, 0.06f - depth * sin);
        }
    }

    // Two of them look out over their sign, with balloons.
    static void Bears(Geo geo, float half)
    {
        // A wide shelf moves the bears to the left to make room for the balloons; a narrow one
        // keeps them about the middle.
        var (large, small) = half > 0.6f ? (-0.3f, 0.02f) : (-0.14f, 0.17f);
        Bear(geo, large, 1, fur);
        Bear(geo, small, 0.78f, new(0.97f, 0.9f, 0.8f));
        if (half < 0.6f) return;
        var knot = new Vector3(0.42f, 0.05f, 0.02f);
        foreach (var (x, y, color) in (ReadOnlySpan<(float, float, Color)>)[(0.3f, 0.55f, coral), (0.47f, 0.68f, sky), (0.6f, 0.5f, sun)])
        {
            var balloon = new Vector3(x, y, 0);
            geo.Color(new(0.75f, 0.68f, 0.7f)).Tube(knot, balloon, 0.005f, 3);
            geo.Color(color).Ball(balloon, new(0.095f, 0.115f, 0.08f), 2);
        }
    }

    /// <summary>
    /// The parameter hides the field of the same name, so each bear can have its own fur. All
    /// offsets grow with size, except the 0.16 in the head's height.
    /// </summary>
    static void Bear(Geo geo, float x, float size, Color fur)
    {
        var head = new Vector3(x, 0.16f + 0.24f * size, 0);
        geo.Color(fur).Ball(head, size * new Vector3(0.17f, 0.15f, 0.12f), 2);
        // The body's lower end dips 0.04 times size below the origin, so the bear sits broadly
        // instead of balancing on a round tip.
        geo.Ball(new(x, 0.14f * size, 0.03f), size * new Vector3(0.17f, 0.18f, 0.1f), 1);
        for (var side = -1; side <= 1; side += 2)
        {
            // The fur has to be set again for each ear, as the eye before it leaves the ink colour
            // behind.
            geo.Color(fur).Ball(head + size * new Vector3(0.12f * side, 0.12f, 0.02f), size * new Vector3(0.06f, 0.06f, 0.04f), 1);
            geo.Color(ink).Ball(head + size * new Vector3(0.06f * side, 0.02f, -0.112f), size * new Vector3(0.019f, 0.023f, 0.012f), 1);
        }
        geo.Color(muzzle).Ball(head + size * new Vector3(0, -0.045f, -0.1f), size * new Vector3(0.065f, 0.05f, 0.045f), 1);
        geo.Color(ink).Ball(head + size * new Vector3(0, -0.028f, -0.142f), size * new Vector3(0.022f, 0.015f, 0.01f), 0);
    }

    // A fence of crayons, longest in the middle.
    static void Pencils(Geo geo, float half)
    {
        const float thick = 0.052f;
        var count = Maths.Round(2 * half / 0.125f);
        for (var i = 0; i < count; i++)
        {
            var x = (i + 0.5f - count / 2f) * 0.12f;
            // With half = 0.5 there are 8 crayons: the first, at x -0.42, is 0.366 high, the
            // fifth, at 0.06, is 0.481. Every second one is 0.07 shorter, for a ragged edge.
            var height = 0.5f - 0.16f * MathF.Abs(x / half) - 0.07f * (i % 2);
            var foot = new Vector3(x, 0, 0);
            geo.Color(crayons[i % crayons.Length]).Lathe(foot, [thick, 0, thick, height], 6);
            // Shaft, bare wood and tip each start with the radius and height at which the part
            // below ends; change one and the next must follow.
            geo.Color(muzzle).Lathe(foot, [thick, height, 0.3f * thick, height + 0.08f], 6);
            geo.Color(crayons[i % crayons.Length]).Lathe(foot, [0.3f * thick, height + 0.08f, 0, height + 0.115f], 6);
        }
    }

    // Picture books between a globe and a mug of brushes.
    static void Books(Geo geo, float half)
    {
        // Books start right of the mug, whose rim ends at 0.24 - half. A shelf with half of 0.3 or
        // less gets none.
        var x = 0.26f - half;
        for (var i = 0; x < half - 0.34f; i++)
        {
            float thick = 0.07f + 0.025f * (i * 5 % 3), height = 0.36f + 0.05f * (i * 7 % 4);
            // The last book always passes this mark, but the one before it may too: with half =
            // 0.5 the fourth and fifth both lean. The label moves less than its book, as a tilted
            // book's upper part lies to one side of its middle.
            var (lean, slip, spine) = x + thick > half - 0.4f ? (13, 0.05f, 0.02f) : (0, 0, 0);       // the last one leans
            var turn = UnitParts.Turn(z: lean);
            geo.Color(crayons[i * 3 % crayons.Length]).Box(new(x + thick / 2 + slip, height / 2, 0), new(thick, height, 0.2f), 0, turn);
            geo.Color(ClothCream).Box(new(x + thick / 2 + spine, 0.8f * height, -0.101f), new(0.6f * thick, 0.03f, 0.004f), 0, turn);
            x += thick + 0.004f;
        }
        var globe = new Vector3(half - 0.19f, 0.36f, 0);
        geo.Color(HomeWood).Lathe(globe with { Y = 0 }, [0.1f, 0, 0.09f, 0.03f, 0.025f, 0.06f, 0.025f, 0.2f], 10);
        // The ball's lowest point is at 0.19, so it rests 0.01 deep in its stand, which ends at
        // 0.2.
        geo.Color(sky).Ball(globe, new(0.17f), 2);
        geo.Color(leaf);
        (float, float, float)[] lands = [(-0.05f, 0.06f, 0.06f), (0.06f, -0.02f, 0.05f), (-0.03f, -0.07f, 0.045f)];
        foreach (var (dx, dy, wide) in lands)
            geo.Ball(globe + new Vector3(dx, dy, -0.135f), new(wide, 0.8f * wide, 0.03f), 1);
        var mug = new Vector3(0.14f - half, 0, 0);
        // The last pair runs in to the axis at 0.2 and closes the mug below its rim; the brushes
        // start at 0.18, so their lower ends stay hidden.
        geo.Color(plum).Lathe(mug, [0.09f, 0, 0.1f, 0.22f, 0, 0.2f], 10);
        for (var i = -1; i <= 1; i++)
        {
            var tip = mug + new Vector3(0.05f * i, 0.44f - 0.05f * MathF.Abs(i), 0);
            geo.Color(HomeWood).Tube(mug + new Vector3(0.02f * i, 0.18f, 0), tip, 0.014f, 5);
            geo.Color(crayons[i + 1]).Ball(tip, new(0.028f, 0.05f, 0.02f), 1);
        }
    }
}
