using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>A wooden crate with real goods sticking out of it: what a neighbour ordered. It looks towards -z.</summary>
public sealed class OrderCrate
{
    public const float CrateWidth = 0.44f;                                // metres
    public const float CrateDepth = 0.3f;                                 // metres
    public const float CrateHeight = 0.2f;                                // metres
    const int MostShown = 6;                                              // things that show
    const float InsideWidth = CrateWidth - 0.07f;                         // between its posts
    const float BackRaised = 0.075f;                                      // metres, so that the rear row looks over the front one
    const float RowFromMiddle = 0.055f;                                   // metres; less for what is so deep that it would stick out
    const float BoardThickness = 0.014f;                                  // metres

    readonly List<Node> shown = [];
    readonly List<ProductDefinition> goods = [];

    public Node Node { get; }

    public OrderCrate(Node parent, ShopCatalog catalog)
    {
        Node = new("OrderCrate", parent);
        Geo.Shared("OrderCrateWood", Node, g =>
        {
            g.Skin = new(catalog.Toon);
            Wood(g);
        });
        catalog.Shadow(Node, new(0, 0.004f, 0), new(CrateWidth * 1.35f, CrateDepth * 1.5f), round: false, 0.7f);
    }

    /// <summary>Puts in what there is; what comes to it pops up.</summary>
    public void Fill(IEnumerable<(ProductDefinition Product, int Count)> lines, bool animate)
    {
        var wanted = Arrange(lines);
        if (wanted.SequenceEqual(goods)) return;
        var before = goods.ToList();
        foreach (var item in shown) item.Destroy();
        shown.Clear();
        goods.Clear();
        goods.AddRange(wanted);
        int rear = RearOf(wanted);
        for (int i = 0; i < wanted.Count; i++)
        {
            var product = wanted[i];
            if (product.Spawn(Node) is not { } item) continue;
            bool back = i < rear;
            var row = CollectionsMarshal.AsSpan(wanted)[back ? ..rear : rear..];
            int column = back ? i : i - rear;
            float gap = MathF.Max(0, InsideWidth - Width(row)) / row.Length;
            float lean = (i * 37 % 11 - 5) * MathF.Min(1.6f, 48 * gap);   // what has little room stands straighter
            float x = (product.Size.X - MathF.Max(InsideWidth, Width(row)) + gap) / 2 + Width(row[..column]) + gap * column;
            float z = Math.Clamp((CrateDepth - product.Size.Z) / 2 - BoardThickness, 0, RowFromMiddle);
            item.LocalPosition = new(x, back ? 0.03f + BackRaised : 0.03f, back ? z : -z);
            item.LocalRotation = Maths.Euler(0, lean * 2 + product.Yaw, lean);
            shown.Add(item);
            if (!animate || before.Remove(product)) continue;
            item.Scale = default;
            item.ScaleTo(product.Scale, 0.3f).Ease(Ease.OutBack);
        }
    }

    // One of each kind first, then second ones, as far as they fit beside each other.
    // Tall things come first, for they show, and go to the back.
    static List<ProductDefinition> Arrange(IEnumerable<(ProductDefinition Product, int Count)> lines)
    {
        var kinds = lines.OrderByDescending(line => line.Product.Size.Y).ToArray();
        List<ProductDefinition> chosen = [];
        var rounds = Enumerable.Range(0, MostShown).SelectMany(round => kinds.Where(kind => kind.Count > round));
        foreach (var (product, _) in rounds)
        {
            List<ProductDefinition> more = [.. chosen.Append(product).OrderByDescending(one => one.Size.Y)];
            if (more.Count <= MostShown && Width(CollectionsMarshal.AsSpan(more)[RearOf(more)..]) <= InsideWidth) chosen = more;
        }
        return chosen;
    }

    // How many of them stand in the rear row: half, or fewer when they are wide.
    static int RearOf(List<ProductDefinition> all)
    {
        int rear = (all.Count + 1) / 2;
        while (rear > 1 && Width(CollectionsMarshal.AsSpan(all)[..rear]) > InsideWidth) rear--;
        return rear;
    }

    static float Width(ReadOnlySpan<ProductDefinition> row)
    {
        float all = 0;
        foreach (var product in row) all += product.Size.X;
        return all;
    }

    // Three boards a side between corner posts, and a paper tag.
    static void Wood(Geo g)
    {
        g.Color("B97A48").Box(0, 0.02f, 0, CrateWidth - 0.03f, 0.012f, CrateDepth - 0.03f);
        for (int i = 0; i < 3; i++)
        {
            float y = 0.035f + i * 0.064f;
            g.Color(i == 1 ? "DDA869" : "E6B577");
            foreach (float side in Geo.Sides)
            {
                g.Box(0, y, side * (CrateDepth - BoardThickness) / 2, CrateWidth, 0.052f, BoardThickness);
                g.Box(side * (CrateWidth - BoardThickness) / 2, y, 0, BoardThickness, 0.052f, CrateDepth - 2 * BoardThickness);
            }
        }
        g.Color("C48A4E");
        foreach (float x in Geo.Sides)
            foreach (float z in Geo.Sides)
                g.Box(x * (CrateWidth / 2 - 0.024f), CrateHeight / 2, z * (CrateDepth / 2 + 0.004f), 0.034f, CrateHeight, 0.012f, 0.003f);
        g.Color("FFF7EA").Box(0, 0.1f, -CrateDepth / 2 - 0.008f, 0.13f, 0.075f, 0.004f);
        g.Color("F0705A").Ball(new(0, 0.1f, -CrateDepth / 2 - 0.012f), new Vector3(0.02f, 0.02f, 0.004f));
    }
}
