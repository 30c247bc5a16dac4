/*
 * Makes the open box out of simple shapes, writes its label and fills it with goods. Hold sets
 * Product and ShownGoods, then calls Build and Refill; Build replaces the node fields, so the
 * former box must have been let go first. Measures are in the model's own metres around the box's
 * middle, with the front at negative z, and ModelScale shrinks the whole. The goods in peeking are
 * only a sample: ShownGoods holds the number, and Refill tops the sample up.
 */
namespace Pennyway;

// The box's walls, flaps and label, and the goods that peek out of it.
partial class BoxInHands
{
    const float Wall = 0.012f;                                            // metres
    const float GoodsMargin = 0.02f;                                      // metres between the walls and the goods

    static readonly Color flapColor = new(0.8684f, 0.718f, 0.53f), countInk = new(0.35f, 0.24f, 0.2f);

    /// <summary>
    /// Build overwrites these for a new box; the tweens of a leaving one already hold their own
    /// nodes.
    /// </summary>
    readonly Node[] flaps = new Node[4];                                  // front, back, left, right
    /// <summary>
    /// An item's index is its place in the grid, so goods are taken from the end and added at the
    /// end.
    /// </summary>
    readonly List<Node> peeking = [];
    Node? box, contents;
    WorldText? count;

    static Quaternion OpenFlap(int i) => Flap(i, 55, 55);
    static Quaternion Closed(int i) => Flap(i, 178, 176);                 // the side flaps lie on the others

    /// <summary>
    /// At 0 degrees a flap lies flat outwards from the rim, near 180 it lies back over the opening.
    /// Opposite flaps turn with opposite signs.
    /// </summary>
    static Quaternion Flap(int i, float ends, float sides) => i switch
    {
        0 => Maths.Euler(ends, 0, 0),
        1 => Maths.Euler(-ends, 0, 0),
        2 => Maths.Euler(0, 0, -sides),
        _ => Maths.Euler(0, 0, sides),
    };

    void Build(ProductDefinition product)
    {
        box = new("Box", Node) { Scale = new(ModelScale) };
        Shape("BoxInHandsWalls", box, Walls);
        for (var i = 0; i < flaps.Length; i++)
        {
            // Flap 0 gets side -1 along z and sits at z = -0.15; flap 3 gets side 1 along x and
            // sits at x = 0.18.
            var along = i < 2;
            var side = i % 2 == 0 ? -1 : 1;
            flaps[i] = new($"Flap{i}", box)
            {
                LocalPosition = new(along ? 0 : side * size.X / 2, size.Y / 2, along ? side * size.Z / 2 : 0),
                LocalRotation = OpenFlap(i),
            };
            // Shifted by 0.24 and 0.48 long, the flap begins exactly at its node, which thus turns
            // it like a hinge. Two opposite flaps close all but 4% of the opening.
            Shape($"BoxInHandsFlap{i}", flaps[i], geo => geo.Color(flapColor).Box(
                new(along ? 0 : side * 0.24f * size.X, 0, along ? side * 0.24f * size.Z : 0),
                along ? new(0.98f * size.X, Wall, 0.48f * size.Z) : new(0.48f * size.X, Wall, 0.98f * size.Z), 0.003f));
        }
        contents = new("Contents", box);

        // The wall's outer face is at z = -0.156 and the tape reaches -0.158, so the picture at
        // -0.161 and the text at -0.162 stay in front of both.
        var front = -size.Z / 2;
        // With a picture on the left, the text moves to the right half and gets about half the
        // width.
        var picture = GoodsBox.Label(box, product, new(-0.26f * size.X, -0.005f, front - 0.011f), 0.17f) != null;
        count = new WorldText
        {
            Bold = true, Align = Align.Center, Color = countInk, Size = 0.9f, AutoSize = true, MinSize = 0.4f, MaxSize = 0.9f,
            Box = new(size.X * (picture ? 0.46f : 0.9f), 0.85f * size.Y),
        };
        if (catalog.Font.Alive) count.Font = catalog.Font;
        new Node("Count", box) { LocalPosition = new(picture ? 0.25f * size.X : 0, -0.01f, front - 0.012f) }.Add(count);
        WriteCount();
    }

    void Shape(string name, Node parent, Action<Geo> build) => Geo.Shared(name, parent, geo =>
    {
        geo.Skin = new(catalog.Paint(Color.White));
        build(geo);
    });

    static void Walls(Geo geo)
    {
        float x = size.X / 2, z = size.Z / 2;
        geo.Color(GoodsBox.Kraft);
        foreach (var side in Geo.Sides)
        {
            geo.Box(new(0, 0, side * z), new(size.X, size.Y, Wall), 0.004f);
            geo.Box(new(side * x, 0, 0), new(Wall, size.Y, size.Z), 0.004f);
        }
        // The floor is raised by one wall's thickness and has the inside's colour; the top stays
        // open.
        geo.Color(GoodsBox.Inside).Box(new(0, Wall - size.Y / 2, 0), new(size.X - Wall, Wall, size.Z - Wall));
        geo.Color(GoodsBox.Tape).Box(new(0, -0.05f * size.Y, -z - Wall / 2), new(0.06f, 0.8f * size.Y, 0.004f), 0.001f);
    }

    void WriteCount()
    {
        // A living count implies a Product: LetGo drops the count before PutAway clears the
        // product.
        if (count.Alive) count.Text = $"<size=55%>{Product!.DisplayName}</size>\n{ShownGoods}";
    }

    // Goods in a grid, their upper halves over the rim.
    void Refill(bool animate)
    {
        if (!contents.Alive || Product == null) return;
        // Two rows deep in both cases: 2 x 2 or 3 x 2, which matches the 4 or 6 of ShownNow.
        var columns = large ? 2 : 3;
        float wide = (size.X - 2 * GoodsMargin) / columns, deep = (size.Z - 2 * GoodsMargin) / 2;
        float scale = Math.Max(Product.Scale, 0.001f);
        // The product's size at scale 1, kept above zero for the divisions below.
        var own = Vector3.Max(Product.Size / scale, new(0.01f));
        // The tightest of width, depth and height decides. Before a shelf a cell is 0.16 by 0.13,
        // so goods of 0.2 x 0.4 x 0.2 get 0.92 * min(0.8, 0.65, 0.7) = 0.598.
        var fit = 0.92f * Math.Min(Math.Min(wide / own.X, deep / own.Z), (large ? 0.28f : 0.2f) / own.Y);
        // Center is measured at the product's own scale; subtracting it puts the middle of the
        // goods, not their origin, on the spot.
        var center = fit / scale * Product.Center;
        // Starts after the goods already there, so only free places are filled. With three
        // columns, i = 4 is the middle of the back row.
        for (var i = peeking.Count; i < Math.Min(ShownGoods, ShownNow); i++)
        {
            var item = Spawn(Product, contents);
            float x = GoodsMargin - size.X / 2 + wide * (i % columns + 0.5f);
            float z = GoodsMargin - size.Z / 2 + deep * (i / columns + 0.5f);
            var place = new Vector3(x, size.Y / 2 - 0.05f * fit * own.Y, z) - center;
            item.LocalRotation = Maths.Euler(0, Product.Yaw + Dice.Free.Range(-10f, 10f), Dice.Free.Range(-6f, 6f));
            item.Scale = new(fit);
            item.LocalPosition = animate ? place - new Vector3(0, 0.12f, 0) : place;
            if (animate) item.MoveTo(place, 0.2f).Ease(Ease.OutBack).Delay(0.03f * i);
            peeking.Add(item);
        }
    }

    /// <summary>
    /// A product that spawns nothing still yields an empty node, so peeking and TakeItem have an
    /// item to work with.
    /// </summary>
    static Node Spawn(ProductDefinition product, Node parent) => product.Spawn(parent) ?? new Node(product.Id, parent);
}
