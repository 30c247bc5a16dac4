/*
 * Builds the open boxes as geometry and works out where the goods in them lie. A department's name
 * picks the kind, the kind picks colours and front in BuildOpen, and Fill adds one mesh piece for
 * each item to the caller's list. Box space has its origin at the middle of the foot, with the
 * open front towards negative Z. Fill and BuildOpen both measure from Size and Wall, so goods and
 * walls move together when these change.
 */
namespace Pennyway;

/// <summary>The boxes that goods stand in below, cut open in front, each as it suits them: cardboard,
/// wooden crates, plastic ones with a grip, cold boxes with a lip. Whoever looks at the rack sees the goods themselves.</summary>
static class CellarBoxes
{
    /// <summary>
    /// Cardboard has to stay first: as the zero value it is what Of answers for a department
    /// without an entry.
    /// </summary>
    public enum Kind { Cardboard, Slats, Crate, Cold }

    const float Wall = 0.014f;                                            // metres thick
    const float FrontHeight = 0.072f;                                     // metres that the front is left high
    const float SeenHeight = 0.2f;                                        // metres: as high as goods are to be seen
    const float LowGoodsHeight = 0.09f;                                   // what is piled three high
    const float GoodsGap = 0.008f;                                        // between two

    /// <summary>How large one is in metres: a little larger than a closed `GoodsBox`.</summary>
    public static readonly Vector3 Size = new(0.385f, 0.288f, 0.3f);

    /// <summary>
    /// Keys are compared ordinally, so they must match the department's text letter for letter.
    /// </summary>
    static readonly Dictionary<string, Kind> kinds = new(StringComparer.Ordinal)
    {
        ["İçecekler"] = Kind.Crate, ["Manav ve Fırın"] = Kind.Slats, ["Soğuk ve Dondurulmuş"] = Kind.Cold, ["Temizlik ve Bakım"] = Kind.Crate, ["f1"] = Kind.Cold,
        ["f3"] = Kind.Slats, [Departments.VendRail] = Kind.Crate,
    };

    /// <summary>
    /// Scratch lists that Lay fills and Fill reads straight afterwards; they hold one box's layout
    /// at a time.
    /// </summary>
    static readonly List<Vector3> slots = [];
    static readonly List<Quaternion> turns = [];

    public static Kind Of(string department) => kinds.GetValueOrDefault(department);

    /// <summary>Fills a box with as much of the product as its opening shows, drawn closer together where that makes it full.</summary>
    public static void Fill(List<MeshPiece> goods, ProductDefinition product, MeshRenderer item, Matrix4x4 box, int seed)
    {
        // Comes to 0.343 by 0.253 metres, and as deep as one product but at most 0.258, so a
        // single row is laid.
        var opening = new Vector3(Size.X - 3 * Wall, Size.Y - 2.5f * Wall, MathF.Min(product.Size.Z, Size.Z - 3 * Wall));
        // Goods 0.08 high fit three times into 0.253 and may use all three levels; at 0.12 they
        // get two. Anything too tall still gets one, and FitTo's factor is applied to its size
        // below.
        var levels = product.Stacks ? Math.Clamp((int)(opening.Y / product.Size.Y), 1, product.Size.Y < LowGoodsHeight ? 3 : 2) : 1;
        // A product 0.1 wide gives 0.343 / 0.108 = 3.2, so three side by side.
        var plan = new SlotPlan(Math.Clamp(Maths.Round(opening.X / (product.Size.X + GoodsGap)), 1, 4), 1, levels, 0);
        var fit = plan.FitTo(product, opening);
        plan.Lay(product, opening, seed, slots, turns);
        var height = product.Size.Y * fit * plan.Stack;
        // Raises low goods until their top is SeenHeight above the bottom, or the front would hide
        // them: a pile 0.08 high is lifted by 0.12. The depth term keeps the row two walls behind
        // the front edge, however shallow the product is.
        var floor = new Vector3(0, Wall + MathF.Max(0, SeenHeight - height), opening.Z / 2 - Size.Z / 2 + 2 * Wall);
        var size = Matrix4x4.CreateScale(product.Scale * fit);
        for (var i = 0; i < slots.Count; i++)
        {
            var lies = Matrix4x4.CreateFromQuaternion(turns[i]) * Matrix4x4.CreateTranslation(slots[i] + floor);
            // Applied from left to right: scale, turn and move within the box, then the box's own
            // place.
            goods.Add(new(item.Mesh!, 0, size * lies * box));
        }
    }

    public static void BuildFolded(Geo geo)
    {
        // Six flat sheets, 0.028 apart and 0.024 thick, in alternating widths and three shades so
        // that their edges show.
        for (var i = 0; i < 6; i++)
            geo.Color(Color.Lerp(GoodsBox.Kraft, Color.White, 0.08f * (i % 3)))
                .Box(new(0.02f * StockPile.Jitter(i), 0.015f + 0.028f * i, 0), new(0.78f - 0.03f * (i % 2), 0.024f, 0.27f), 0.004f,
                    Maths.Euler(0, 4 * StockPile.Jitter(i + 3), 0));
        // Two straps from just below the lowest sheet to 0.174, a little above the top one at
        // 0.167.
        foreach (var side in Geo.Sides) geo.Color(Palette.Coral).Box(new(side * 0.2f, 0.086f, 0), new(0.018f, 0.176f, 0.285f));
    }

    public static void BuildCrates(Geo geo)
    {
        // Two crates on the ground, 0.41 between their middles so that they can stand askew, and a
        // third across both at one box height.
        foreach (var (x, y, yaw) in (ReadOnlySpan<(float, float, float)>)[(-0.2f, 0, 3), (0.21f, 0, -4), (0.02f, Size.Y, 5)])
        {
            geo.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, y, 0);
            BuildOpen(geo, Kind.Slats, Color.Hex("D9A066"));
        }
        // BuildOpen draws through geo.At, so it is put back, or whatever is built next would land
        // on the top crate.
        geo.At = Matrix4x4.Identity;
    }

    /// <summary>Builds an open box around the middle of its foot.</summary>
    public static void BuildOpen(Geo geo, Kind kind, Color color)
    {
        // Slightly smaller than Size, which leaves a thin gap between boxes set at that spacing.
        var (wide, high, deep) = (Size.X - 0.006f, Size.Y - 0.004f, Size.Z);
        // Slats keep fixed wood colours and show the given colour on their posts only; crates and
        // cold boxes are tinted with it throughout.
        var (side, inside, rim) = kind switch
        {
            Kind.Slats => (Color.Hex("E6B880"), Color.Hex("A9744A"), Color.Hex("EBC08C")),
            Kind.Crate => (Color.Lerp(color, Color.White, 0.2f), Color.Lerp(color, GoodsBox.Ink, 0.45f),
                Color.Lerp(color, Color.White, 0.1f)),
            Kind.Cold => (Color.Lerp(color, GoodsBox.Paper, 0.75f), Color.Lerp(color, GoodsBox.Ink, 0.25f),
                Color.Lerp(color, GoodsBox.Paper, 0.7f)),
            _ => (GoodsBox.Kraft, Color.Lerp(GoodsBox.Inside, GoodsBox.Ink, 0.2f), GoodsBox.Kraft),
        };
        float x = wide / 2, front = -deep / 2, back = deep / 2 - Wall;
        var lit = Color.Lerp(inside, side, 0.35f);
        geo.AddShaded(-Vector3.UnitZ, [new(-x, 0, back), new(-x, high, back), new(x, high, back), new(x, 0, back)],
            [inside, inside, inside, inside]);
        foreach (var way in Geo.Sides)
        {
            // Two millimetres inside the side panel's inner face, so that the shaded quad covers
            // it and doesn't flicker against it. It darkens from front to back.
            var at = way * (x - Wall - 0.002f);
            geo.AddShaded(new(-way, 0, 0), [new(at, 0, front), new(at, high, front), new(at, high, back), new(at, 0, back)],
                [lit, lit, inside, inside]);
            geo.Color(side).Box(new(way * (x - Wall / 2), high / 2, front + deep / 2), new(Wall, high, deep));
        }
        // The top runs from the back edge to 4 centimetres short of the front.
        geo.Color(side).Box(new(0, high - 0.006f, 0.02f), new(wide, 0.012f, deep - 0.04f));
        var middle = new Vector3(0, FrontHeight / 2, front);
        if (kind == Kind.Slats)
        {
            // These boards have heights of their own and end at 0.082, so FrontHeight doesn't
            // affect them.
            foreach (var y in (ReadOnlySpan<float>)[0.02f, 0.064f]) geo.Color(rim).Box(new(0, y, front), new(wide, 0.036f, 0.016f), 0.004f);
            foreach (var way in Geo.Sides)
                geo.Color(color).Box(new(way * (x - 0.017f), high / 2, front - 0.004f), new(0.034f, high, 0.014f), 0.003f);
            // Without this return, slats would also get the closed front and the cold box's lip
            // from the last branch.
            return;
        }
        geo.Color(rim).Box(middle, new(wide, FrontHeight, 0.016f), 0.004f);
        // Each trim reaches a little further forward than the front panel, or it would be buried
        // in it.
        if (kind == Kind.Cardboard) geo.Color(color).Box(middle - new Vector3(0, 0.006f, 0.002f), new(wide + 0.002f, 0.04f, 0.016f));
        else if (kind == Kind.Crate)
            geo.Color(Color.Lerp(color, GoodsBox.Ink, 0.3f)).Box(middle - new Vector3(0, 0, 0.002f), new(0.13f, 0.026f, 0.016f), 0.004f);
        else geo.Color(color).Box(middle + new Vector3(0, FrontHeight / 2 - 0.01f, -0.002f), new(wide + 0.004f, 0.022f, 0.02f), 0.004f);
    }
}
