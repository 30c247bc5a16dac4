/*
 * Builds a shop entrance out of coloured shapes: the frame, two painted views, four leaves and a
 * sign. Create places the node, has Build fill it, and enters the entrance in all, sorted by X.
 * Negative z is indoors and positive z the street: views and leaves come for both sides, each
 * painted with what lies beyond the door for whoever looks from there. Shapes lie tiny distances
 * apart so that the right one shows in front, so depths in one method depend on those in others.
 */
using static Pennyway.ShopPaint;

namespace Pennyway;

// The doorway's frame, leaves and the painted glimpses of room and street behind them.
partial class ShopEntrance
{
    /// <summary>
    /// Bands that overlap need different layers, the higher in front; the two thin cream ones share
    /// layer 2 because they don't touch.
    /// </summary>
    static readonly (Color Tint, float Low, float High, float Width, float X, int Layer)[] shopView =
    [
        (new(1, 0.93f, 0.78f), 0, 2.05f, 0.66f, 0, 0), (Mint, 0.3f, 1.1f, 0.66f, 0, 1), (Cream, 0.95f, 1, 0.66f, 0, 2),
        (Cream, 0.6f, 0.65f, 0.66f, 0, 2), (new(0.86f, 0.72f, 0.58f), 0, 0.3f, 0.66f, 0, 3),
    ];
    static readonly (Color Tint, float Low, float High, float Width, float X, int Layer)[] streetView =
    [
        (new(0.52f, 0.76f, 0.96f), 0, 2.05f, 0.66f, 0, 0), (new(0.96f, 0.78f, 0.72f), 0.5f, 1.5f, 0.66f, 0, 1),
        (Coral, 1.42f, 1.5f, 0.66f, 0, 2), (new(0.82f, 0.8f, 0.77f), 0, 0.5f, 0.66f, 0, 3), (new(0.68f, 0.66f, 0.64f), 0.3f, 0.34f, 0.66f, 0, 4),
    ];

    public static ShopEntrance Create(Node parent, ShopCatalog catalog, float x)
    {
        var name = $"Entrance_{x:0.0}";
        var node = new Node(name, parent) { Position = new(x, 0, 0) };
        var entrance = node.Add(new ShopEntrance());
        entrance.Build(catalog);
        // Keeps all in rising X: with entrances at 0 and 4, one at 2 finds index 1 and goes
        // between. FindIndex gives -1 when none lies further, which appends; an equal X goes after
        // the one already there.
        int at = all.FindIndex(other => other.X > x);
        all.Insert(at < 0 ? all.Count : at, entrance);
        return entrance;
    }

    void Build(ShopCatalog catalog)
    {
        var toon = new Surface(catalog.Toon);
        // Takes the position once, so Create must place the node before it calls Build.
        var geo = new Geo { Skin = toon, At = Matrix4x4.CreateTranslation(Node.Position) };
        Frame(geo);
        geo.Bake("EntranceFrame", Node);
        // From indoors the street shows, from outdoors the shop. Each view lies just behind its
        // pair of leaves, at -0.028 behind -0.048 and at 0.14 behind 0.17.
        inGlow = Glimpse("InGlow", "EntranceStreet", -0.028f, -1, streetView, toon);
        inGlow.Add(new PaintedView { Shows = PaintedView.Kind.Land });
        outGlow = Glimpse("OutGlow", "EntranceShop", 0.14f, 1, shopView, toon);
        for (int i = 0; i < 4; i++)
        {
            int side = i % 2 == 0 ? -1 : 1;
            bool inside = i < 2;
            var leaf = Geo.Shared($"EntranceLeaf{(inside ? "In" : "Out")}{side}", Node, g =>
            {
                Leaf(g, toon, inside ? -1 : 1, side);
                if (inside) LitWindow(g, new(0, 1.03f, 0), new(0.26f, 0.3f, 0.04f));
                else Pane(g, toon, overTheCounter);
            });
            leaf.Name = side < 0 ? "LeafL" : "LeafR";
            // A quarter of the opening to either side puts the leaf's centre in the middle of its
            // half.
            leaf.LocalPosition = new(side * OpeningWidth / 4, 0, inside ? -0.048f : 0.17f);
            leaves[i] = (leaf, side);
            leaf.Add(new StreetSide { Indoors = inside });
            if (!inside) continue;
            Geo.Shared("EntrancePane", leaf, g =>
            {
                Pane(g, toon, acrossTheStreet);
                BakersWindow(g);
            }).Add(new PaintedView { Shows = PaintedView.Kind.Land });
            if (side < 0) Sign = HangBoard(leaf, catalog);
        }
    }

    // What is seen through the closed door, as clear glass shows it: bands from the foot up, each a hair before the last.
    static readonly (Color Tint, float Low, float High)[] acrossTheStreet =
    [
        (new(0.74f, 0.9f, 0.97f), 0.39f, 1.866f), (new(0.98f, 0.86f, 0.76f), 0.8f, 1.56f), (new(0.52f, 0.73f, 0.72f), 0.84f, 1.22f),
        (Cream, 1.55f, 1.59f), (new(0.9f, 0.87f, 0.82f), 0.55f, 0.8f), (new(0.7f, 0.68f, 0.71f), 0.39f, 0.55f),
    ];
    static readonly (Color Tint, float Low, float High)[] overTheCounter =
    [
        (new(1, 0.93f, 0.78f), 0.39f, 1.866f), (Mint, 0.39f, 1.1f), (Cream, 0.95f, 1),
        (Cream, 0.62f, 0.66f), (new(0.86f, 0.72f, 0.58f), 0.39f, 0.45f),
    ];

    static void Pane(Geo g, Surface toon, (Color Tint, float Low, float High)[] view)
    {
        g.Skin = toon;
        for (int i = 0; i < view.Length; i++)
        {
            var (tint, low, high) = view[i];
            // Each band is 0.0012 deeper than the one before, so it stands out 0.0006 further on
            // both faces and covers it: the order in the array decides what shows. The first,
            // 0.031 deep, already clears the leaf's 0.025.
            g.Color(tint).Box(0, (low + high) / 2, 0, 0.26f, high - low, 0.031f + 0.0012f * i);
        }
    }

    // The house across the street sells bread: loaves on a board, flowers on the sill, and a striped awning.
    static void BakersWindow(Geo g)
    {
        // The leaf's lit window is 0.04 deep, so its face lies at -0.02 and these shapes just
        // before it; half is half of its width of 0.26.
        const float front = -0.0205f, half = 0.13f;
        const float stripe = half / 4;
        // Plate takes half a width: four stripes of 0.065 centred at -0.0975, -0.0325, 0.0325 and
        // 0.0975 fill the pane. Odd ones end 0.012 higher, which gives the awning its stepped
        // edge.
        for (int i = 0; i < 4; i++)
            Plate(i % 2 == 0 ? Coral : Cream, -half + (2 * i + 1) * stripe, 1.19f + 0.012f * (i % 2), 1.34f, stripe);
        Color frame = new(0.36f, 0.58f, 0.58f), crust = new(0.84f, 0.56f, 0.32f), pot = new(0.86f, 0.5f, 0.38f);
        Color leaf = new(0.45f, 0.68f, 0.42f), yellow = new(1, 0.8f, 0.4f);
        Plate(frame, 0, 0.88f, 1.19f, 0.007f);
        Plate(frame, 0, 1.035f, 1.05f, half);
        foreach (float x in (float[])[-0.085f, -0.03f, 0.05f, 0.1f]) Spot(crust, x, 1.066f, 0.024f, 0.017f);
        foreach (float x in (float[])[-0.075f, 0.065f])
        {
            Spot(leaf, x, 0.945f, 0.042f, 0.034f);
            // Blossoms further from the middle sit higher, 0.026 aside by 0.0078, and lie nearer
            // than the leaves so as to cover them.
            foreach (float aside in (float[])[-0.022f, 0.004f, 0.026f])
                Spot(x < 0 ? Coral : yellow, x + aside, 0.953f + 0.3f * MathF.Abs(aside), 0.013f, 0.013f, 0.001f);
            Plate(pot, x, 0.87f, 0.925f, 0.026f);
        }
        Plate(Cream, 0, 0.84f, 0.87f, half);

        void Plate(Color paint, float x, float low, float high, float width)
        {
            float left = x - width, right = x + width;
            g.Color(paint);
            g.Poly(-Vector3.UnitZ, [new(left, low, front), new(left, high, front), new(right, high, front), new(right, low, front)]);
        }

        void Spot(Color paint, float x, float y, float width, float height, float near = 0.0004f)
        {
            Span<Vector3> rim = stackalloc Vector3[7];
            for (int i = 0; i < rim.Length; i++)
            {
                var (sin, cos) = (MathF.Sin(i * MathF.Tau / rim.Length), MathF.Cos(i * MathF.Tau / rim.Length));
                rim[i] = new(x + width * cos, y + height * sin, front - near);
            }
            g.Color(paint).Poly(-Vector3.UnitZ, rim);
        }
    }

    // Across the street somebody is at home in the evening.
    static void LitWindow(Geo g, Vector3 at, Vector3 size)
    {
        g.Glow = 0.4f;
        g.Color(new Color(0.99f, 0.9f, 0.68f)).Box(at, size);
        // Glow stays set on g, so it must go back to 0 before more is drawn.
        g.Glow = 0;
    }

    static void Leaf(Geo g, Surface toon, int facing, int side)
    {
        g.Skin = toon;
        g.Color(Teal).Box(0, 1.025f, 0, 0.325f, 2.03f, 0.025f, 0.008f);
        // The glints are 0.002 deep, so they reach 0.022 and clear the pane's deepest band, whose
        // face is at 0.0185.
        float before = facing * 0.021f;
        g.Color(new Color(0.96f, 0.99f, 1)).Box(new(0.02f, 1.62f, before), new(0.018f, 0.24f, 0.002f), 0, Maths.Euler(0, 0, -32));
        g.Box(new(0.055f, 1.6f, before), new(0.009f, 0.2f, 0.002f), 0, Maths.Euler(0, 0, -32));
        // Minus side puts the handle near the edge where the leaves meet: the left leaf, side -1,
        // has it at +0.146.
        g.Color(new Color(0.95f, 0.74f, 0.3f)).Box(-side * 0.146f, 1.02f, facing * 0.026f, 0.018f, 0.3f, 0.022f, 0.008f);
    }

    static ShopSign HangBoard(Node leaf, ShopCatalog catalog)
    {
        var board = Geo.Shared("EntranceBoard", leaf, g =>
        {
            g.Skin = new(catalog.Toon);
            g.Color(Coral).Box(0, 0, 0, 0.23f, 0.115f, 0.012f, 0.006f);
            g.Color(new Color(1, 0.98f, 0.92f)).Box(0, 0, -0.003f, 0.206f, 0.092f, 0.012f, 0.004f);
        });
        // The board's back comes to -0.024, before the glints at -0.022. Measured from the board,
        // its cream face reaches -0.009 and the text stands at -0.0105, just off it.
        board.LocalPosition = new(0, 1.4f, -0.03f);
        var text = Tr.Get("<b>AÇIK</b>");
        var print = new WorldText
        {
            Text = text, Font = catalog.Signs(text), Color = Coral,
            Size = 0.56f, AutoSize = true, MinSize = 0.2f, MaxSize = 0.56f, Box = new(0.19f, 0.085f),
        };
        var label = new Node("Text", board) { LocalPosition = new(0, 0, -0.0105f) }.Add(print);
        return board.Add(new ShopSign { Board = board, Label = label });
    }

    static void Frame(Geo g)
    {
        foreach (var (z, depth) in ((float, float)[])[(-0.045f, 0.09f), (0.18f, 0.12f)])
        {
            g.Color(Teal);
            // Posts 0.08 wide at 0.37 leave 0.66 between them, the width of the painted views, and
            // end flush with the beam of 0.82.
            foreach (float side in Geo.Sides) g.Box(side * 0.37f, Height / 2, z, 0.08f, Height, depth, 0.02f);
            g.Box(0, 2.1f, z, 0.82f, 0.1f, depth, 0.02f);
        }
        for (int stripe = 0; stripe < 4; stripe++)
        {
            g.Color(stripe % 2 == 0 ? Coral : Cream);
            g.Box(new(-0.3f + 0.2f * stripe, 2.21f, -0.1f), new(0.2f, 0.07f, 0.16f), 0.012f, Maths.Euler(-24, 0, 0));
        }
        g.Color(Coral).Box(0, 0.008f, -0.5f, 0.76f, 0.016f, 0.55f, 0.012f);
        g.Color(new Color(0.9545f, 0.675f, 0.6295f)).Box(0, 0.017f, -0.5f, 0.62f, 0.004f, 0.42f);
        g.Color(new Color(0.79f, 0.72f, 0.67f)).Box(0, 0.03f, 0.3f, 0.86f, 0.06f, 0.3f, 0.015f);
        LitWindow(g, new(0.08f, 1.05f, -0.0345f), new(0.3f, 0.5f, 0.002f));       // behind the closed leaves nobody sees it
    }

    Node Glimpse(string name, string mesh, float z, int facing,
        (Color Tint, float Low, float High, float Width, float X, int Layer)[] bands, Surface toon)
    {
        var node = new Node(name, Node) { LocalPosition = new(0, 0, z) };
        var g = new Geo { Skin = toon, At = Matrix4x4.CreateTranslation(node.Position) };
        // A layer brings a band 0.001 nearer to the viewer, whose side facing gives: layer 4 of
        // the street lies at -0.004 from its node.
        foreach (var (tint, low, high, width, x, layer) in bands)
            g.Color(tint).Box(x, (low + high) / 2, facing * 0.001f * layer, width, high - low, 0.002f);
        g.Bake(mesh, node);
        node.Active = false;
        return node;
    }
}
