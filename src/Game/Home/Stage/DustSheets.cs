/*
 * Furnishes a locked room with covered furniture, a rolled carpet and a box, or with flowerpots on
 * a balcony. The constructor does all the work: it picks one of three layouts, whose helpers add
 * their shapes to one shared Geo, and hands that to HomeLight.Hold at the end. Shadows don't go
 * into the Geo but straight under the root node, so they don't follow its At.
 */
using static Pennyway.HomePaints;

namespace Pennyway;

/// <summary>What waits in a locked room: somebody's furniture under white sheets, and something one is glad to find again.</summary>
sealed class DustSheets
{
    static readonly Color cloth = Color.Hex("#FBF4E8");
    static readonly Color fold = Color.Hex("#DCCFD2");

    // A sheet from its hem up: how wide, how high, how deep its folds are; shares of the thing below.
    static readonly (float Wide, float High, float Folded)[] rings =
        [(1.1f, 0, 1), (1.04f, 0.5f, 0.6f), (1, 0.88f, 0.1f), (0.95f, 0.97f, 0), (0.84f, 1, 0)];

    readonly Geo g;
    readonly ShopCatalog catalog;
    readonly Node root;
    /// <summary>
    /// Left is negative, and back lies on the +Z side.
    /// </summary>
    readonly float left, right, back;                                     // the room's walls, in metres from its middle

    public DustSheets(Node parent, ShopCatalog catalog, HomeRoom room)
    {
        (this.catalog, root, g) = (catalog, new("DustSheets", parent), new() { Skin = new(catalog.Toon) });
        (left, right, back) = (-room.Width / 2, room.Width / 2, room.Depth / 2);
        // Open air is asked first, whatever the id; a room that is neither open nor the kitchen
        // gets the bedroom.
        if (room.OpenAir) Balcony();
        else if (room.Id == "kitchen") Kitchen();
        else Bedroom();
        HomeLight.Hold("Things", root, g);
    }

    void Bedroom()
    {
        // Sizes are full width, height and depth of the thing beneath. The hem is 1.1 times as
        // wide, so this one reaches 0.143 back from its middle and stays 17 mm clear of the wall
        // at 0.16.
        Sheet(new(-0.3f, 0, back - 0.16f), new(1.65f, 0.98f, 0.26f), 0);
        Sheet(new(-0.3f, 0, back - 1.15f), new(1.5f, 0.42f, 1.75f), 0);
        Sheet(new(left + 0.75f, 0, back - 0.4f), new(1, 1.3f, 0.55f), 0);
        Sheet(new(right - 0.9f, 0, back - 0.6f), new(0.8f, 0.6f, 0.7f), -8);
        // The height of 0.13 is the roll's radius, which lets it rest on the floor.
        Carpet(new(right - 0.5f, 0.13f, back - 2.2f), 1.9f);
        Belongings.ShutBox(g, new(left + 0.6f, 0, back - 2.1f), 0.5f, 12);
        Shade(left + 0.6f, back - 2.1f, 0.9f, 0.8f);
    }

    void Kitchen()
    {
        Sheet(new(left + 0.7f, 0, back - 0.45f), new(0.8f, 1.3f, 0.65f), 0);
        Sheet(new(0.2f, 0, back - 0.45f), new(2, 0.92f, 0.65f), 0);
        Sheet(new(0.1f, 0, back - 2.2f), new(1.5f, 0.66f, 0.95f), 4);
        Carpet(new(right - 0.45f, 0.13f, back - 1.7f), 1.6f);
        Belongings.ShutBox(g, new(right - 0.6f, 0, back - 0.5f), 0.54f, -7);
        Shade(right - 0.6f, back - 0.5f, 0.95f, 0.85f);
    }

    void Balcony()
    {
        Sheet(new(-0.5f, 0, back - 0.4f), new(1.5f, 0.74f, 0.26f), 0);
        Sheet(new(-0.5f, 0, back - 0.75f), new(1.4f, 0.4f, 0.6f), 0);
        Sheet(new(right - 1.1f, 0, back - 0.7f), new(0.7f, 0.75f, 0.7f), 10);
        foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(0.5f, 0.3f), (0.95f, 0.24f), (1.35f, 0.34f)])
        {
            Vector3 foot = new(left + x, 0, back - 0.35f);
            // The profile goes up the outside, over the rim and down inside to the soil's height.
            // The soil is 5 mm wider than the opening there, so no gap shows.
            g.Color(Clay).Lathe(foot, [0.11f, 0, 0.17f, high, 0.19f, high, 0.19f, high + 0.05f, 0.16f, high + 0.05f, 0.15f, high], 14);
            g.Color(Soil).Lathe(foot with { Y = high }, [0.155f, 0, 0, 0.01f], 14);
            Shade(left + x, back - 0.38f, 0.5f, 0.45f);
        }
    }

    // Hangs in folds over a thing so wide, high and deep.
    void Sheet(Vector3 at, Vector3 size, float yaw)
    {
        // Must be even: folds alternate by k % 2, and the last strip ends at k = 28, which has to
        // match point 0 for the sheet to close.
        const int sides = 28;
        const float square = 0.45f;                                       // 1 is round
        g.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(at);
        Span<Vector3> top = stackalloc Vector3[sides];
        for (var k = 0; k < sides; k++)
        {
            for (var i = 0; i + 1 < rings.Length; i++)
            {
                Vector3 a = Point(rings[i], k), b = Point(rings[i + 1], k), c = Point(rings[i + 1], k + 1), d = Point(rings[i], k + 1);
                // Odd strips are darker, by 0.9 at the hem and fading to nothing at the top. The
                // first argument points away from the sheet's axis and a little up, so the strip
                // faces outward.
                g.Color(Color.Lerp(cloth, fold, k % 2 * 0.9f * rings[i].Folded)).Poly((a + c) with { Y = 0.3f }, [a, b, c, d]);
            }
            top[k] = Point(rings[^1], k);
        }
        g.Color(cloth).Poly(Vector3.UnitY, top);
        g.At = Matrix4x4.Identity;
        Shade(at.X, at.Z - 0.05f, size.X * 1.5f, size.Z * 1.5f);

        Vector3 Point((float Wide, float High, float Folded) ring, int k)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / sides);
            // Odd points are drawn in by up to 5%. At the hem of a thing 1.5 m wide, even points
            // reach 0.825 and odd ones 0.784.
            var wide = ring.Wide * (1 - 0.05f * ring.Folded * (k % 2)) / 2;
            return new(Squared(cos) * size.X * wide, ring.High * size.Y, Squared(sin) * size.Z * wide);
        }

        // Powers below 1 push the outline towards a rectangle: at 45° a cosine of 0.71 becomes
        // 0.86. The sign is put back afterwards, since a negative base with such a power gives
        // NaN.
        static float Squared(float round) => MathF.CopySign(MathF.Pow(MathF.Abs(round), square), round);
    }

    // Rolled up, with a ribbon round it.
    void Carpet(Vector3 middle, float length)
    {
        var half = new Vector3(0, 0, length / 2);
        g.Color(Coral).Tube(middle - half, middle + half, 0.13f, 12);
        // Each band is a little thicker than what it wraps, and this one starts 2 mm before the
        // roll's end to cover its face.
        g.Color(Cream).Tube(middle - half - new Vector3(0, 0, 0.002f), middle - half + new Vector3(0, 0, 0.1f), 0.132f, 12);
        g.Color(Teal).Tube(middle - new Vector3(0, 0, 0.05f), middle + new Vector3(0, 0, 0.05f), 0.135f, 12);
        Shade(middle.X, middle.Z, 0.6f, length * 1.15f);
    }

    /// <summary>
    /// Lies 8 mm above the floor, in the room's axes.
    /// </summary>
    void Shade(float x, float z, float wide, float deep) => catalog.Shadow(root, new(x, 0.008f, z), new(wide, deep), round: true, 0.8f);
}
