namespace Pennyway.Content;

/// <summary>The glazed front: two bays with a window seat each, and the sliding door between them.</summary>
sealed partial class GlazedFront(ScenePlot plot) : ScenePart(plot)
{
    public ShopSign Sign { get; private set; } = null!;
    /// <summary>The string of peppers in the window, until a potted plant hangs there.</summary>
    public Node? Peppers { get; private set; }

    public void Build()
    {
        var front = new Layers(catalog);
        var g = front.Solid;
        foreach (var (a, b) in ((float, float)[])[(FrontFrom, DoorFrom), (DoorTo, FrontTo)])
        {
            float middle = (a + b) / 2, width = b - a;
            // its lower edge lies in the ground
            g.Color(Color.Lerp(ShopPaint.Teal, Color.White, 0.12f)).Box(middle, 0.24f, 0.05f, width, 0.52f, 0.1f, 0.01f);
            g.Color(ShopPaint.Mint).Box(middle, 0.25f, -0.004f, width - 0.2f, 0.3f, 0.02f, 0.008f);
            g.Box(middle, 0.25f, 0.104f, width - 0.2f, 0.3f, 0.02f, 0.008f);
            g.Color("D9A066").Box(middle, 0.52f, -0.1f, width + 0.02f, 0.04f, 0.36f, 0.012f);
            front.OnWall(middle, 0.44f, width, 0.14f, 0.6f, -0.016f);
            Pane(front, a, b, 0.54f, 2.2f, 1, ShopPaint.Teal);
            Pane(front, a, b, 2.3f, 2.82f, 1, ShopPaint.Teal);
            g.Color(ShopPaint.Teal).Box(middle, 2.25f, 0.03f, width, 0.1f, 0.12f, 0.01f);
        }
        Pane(front, DoorFrom, DoorTo, 2.3f, 2.82f, 2, ShopPaint.Teal);
        g.Color(ShopPaint.Teal).Box(ShopDoor.DoorX, 2.25f, 0.03f, DoorTo - DoorFrom, 0.1f, 0.12f, 0.01f);
        // before the plinth
        foreach (float x in (float[])[FrontFrom, DoorFrom, DoorTo, FrontTo]) g.Box(x, 1.4f, 0.034f, 0.09f, 2.84f, 0.148f, 0.012f);
        g.Color("B9824F").Box(ShopDoor.DoorX, -0.01f, 0.05f, DoorTo - DoorFrom, 0.04f, 0.16f, 0.006f);
        Lucky(g);
        Display(front);
        front.Bake("Front", room, 100);
        Drowsy();
        BuildDoor();
    }

    // A framed pane with two slanted streaks.
    static void Pane(Layers to, float a, float b, float y0, float y1, int lights, Color paint)
    {
        StreetWall.Frame(to.Solid, to.Glass.Skin!, a, b, y0, y1, lights, paint);
        float lean = (y1 - y0) * 0.36f;
        for (int i = 0; i < 2; i++)
        {
            float x = a + (b - a) * (0.25f + i * 0.12f), width = Min(i == 0 ? 0.1f : 0.035f, (b - a) * 0.12f);
            if (x + lean + width < b)
                to.Streak.Upright(0.057f, [x, y0 + 0.04f, x + width, y0 + 0.04f, x + width + lean, y1 - 0.04f, x + lean, y1 - 0.04f]);
        }
    }

    // A blue bead over the door, and the little box that sees who comes.
    static void Lucky(Geo g)
    {
        const float x = ShopDoor.DoorX;
        foreach (var (radius, paint, z) in ((float, string, float)[])
        [
            (0.085f, "2F62B5", -0.06f), (0.055f, "FFFDF7", -0.072f), (0.036f, "7CC4EE", -0.078f), (0.018f, "34466F", -0.084f),
        ])
            g.Color(paint).Ball(new(x, 2.25f, z), new(radius, radius, 0.018f), radius > 0.05f ? 2 : 1);
        g.Color("FFF3DC").Box(x - 0.42f, 2.25f, -0.036f, 0.11f, 0.06f, 0.022f, 0.008f);
    }

    // The brass bell beside it swings when somebody comes.
    Node Bell(Node door)
    {
        const float x = ShopDoor.DoorX + 0.56f;
        var bell = new Node("Bell", door) { Position = new(x, 2.25f, -0.03f) };
        var g = new Geo { Skin = toon };
        g.Color("E0AE4A").Lathe(new(x, 2.1f, -0.09f), [0.05f, 0, 0.035f, 0.035f, 0.018f, 0.06f, 0, 0.065f], 8);
        g.Tube(new(x, 2.16f, -0.09f), new(x, 2.25f, -0.03f), 0.006f, 4);
        g.BakeOn(bell);
        return bell;
    }

    // What the bays show: a pyramid of tins, jars, strings of peppers, a cat asleep on its cushion.
    void Display(Layers to)
    {
        to.Solid.Color("F0806C").Ball(ShopStyle.Cushion, ShopStyle.HalfCushion, 2);
        DressWindow();
    }

    // What moves a little, if one looks long enough.
    void Drowsy()
    {
        foreach (bool indoors in (bool[])[true, false])                   // each side of the glass sees her face
        {
            var paws = indoors ? 0.02f : -0.025f;                         // not through the pane, and not over the sill's edge
            var cat = new Node("SleepingCat", indoors ? Seat(room) : room) { Position = ShopStyle.Cushion + new Vector3(0, 0.025f, paws) };
            Props.NeighboursCat(cat, catalog, indoors ? 18 : 198);
            cat.Add(new Sways { Swell = 0.035f, Seconds = 3.4f });
            cat.Add(new StreetSide { Indoors = indoors });
        }
        Peppers = Alive(Names.Peppers, new(-3.48f, 2.16f, -0.06f), new Sways { Degrees = new(1.2f, 0, 1.6f), Seconds = 4.6f },
            g => Props.Peppers(g, -3.48f, 2.16f, -0.06f));
    }

    // The right bay's window seat.
    static Node Seat(Node under) => new Node("WindowSeat", under).Add(new BehindBoxes()).Node;

    void BuildDoor()
    {
        var node = new Node("ShopDoor", room);
        var door = new ShopDoor
        {
            LeftLeaf = Leaf(node, "DoorLeft", -1), RightLeaf = Leaf(node, "DoorRight", 1), LedOn = Led(node, "LedOn", "5FD08A"),
            LedOff = Led(node, "LedOff", "E4574A"), Bell = Bell(node), LeafTravel = 0.62f,
        };
        node.Add(door);
        BuildSign(door.LeftLeaf!);
    }

    Node Leaf(Node door, string name, int side)
    {
        const float half = 0.35f;
        float middle = ShopDoor.DoorX + side * 0.365f;
        var leaf = new Node(name, door) { Position = new(middle, 0, 0) };
        var layers = new Layers(catalog);
        var g = layers.Solid;
        LeafPane(layers, middle - half, middle + half, 0.42f, 2.2f, side);
        g.Color(ShopPaint.Coral).Box(middle, 0.21f, 0.035f, 0.7f, 0.42f, 0.055f, 0.01f);
        g.Color(Color.Lerp(ShopPaint.Coral, Color.White, 0.3f)).Box(middle, 0.22f, 0.005f, 0.5f, 0.24f, 0.006f);
        g.Box(middle, 0.22f, 0.065f, 0.5f, 0.24f, 0.006f);
        g.Color("E0AE4A");
        foreach (float z in (float[])[-0.012f, 0.085f])
            g.Tube(new(ShopDoor.DoorX + side * 0.055f, 0.95f, z), new(ShopDoor.DoorX + side * 0.055f, 1.3f, z), 0.013f);
        layers.Bake(name, leaf, 100);
        return leaf;
    }

    // Slimmer than the bays' windows, because it slides away inside them.
    // Only its edge at the door's middle has a post: the other one would stand before whoever looks in when the door is open.
    static void LeafPane(Layers to, float a, float b, float y0, float y1, int side)
    {
        float middle = (a + b) / 2, height = (y0 + y1) / 2, lean = (y1 - y0) * 0.3f;
        to.Glass.Upright(0.05f, [a, y0, b, y0, b, y1, a, y1]);
        foreach (var (x, wide) in ((float, float)[])[(a + 0.12f, 0.07f), (a + 0.24f, 0.03f)])
            to.Streak.Upright(0.048f, [x, y0 + 0.5f, x + wide, y0 + 0.5f, x + wide + lean, y1 - 0.08f, x + lean, y1 - 0.08f]);
        var g = to.Solid;
        g.Color(ShopPaint.Coral).Box(middle, y0 + 0.03f, 0.035f, b - a, 0.06f, 0.055f, 0.01f);
        g.Box(middle, y1 - 0.03f, 0.035f, b - a, 0.06f, 0.055f, 0.01f);
        g.Box(side < 0 ? b - 0.03f : a + 0.03f, height, 0.035f, 0.06f, y1 - y0, 0.055f, 0.01f);
    }

    Node Led(Node door, string name, string paint)
    {
        var g = new Geo { Skin = toon, Glow = 0.6f };
        g.Color(paint).Ball(new(ShopDoor.DoorX - 0.42f, 2.25f, -0.045f), new(0.022f, 0.022f, 0.012f));
        return g.Bake(name, door);
    }

    // The wooden board on a string, hanging on the left leaf: behind the other pane it would lie under the neighbours' cards.
    // So far before the glass that it passes the posts when the door opens.
    void BuildSign(Node leaf)
    {
        var at = V(ShopDoor.DoorX - 0.4f, 1.69f, -0.066f);               // over the heads of those who wait outside
        var node = new Node("DoorSign", leaf) { Position = at };
        var strings = new Geo { Skin = toon };
        strings.Color("8C5A3C");
        foreach (float side in Sides) strings.Tube(at + V(side * 0.11f, 0.08f, 0), at + V(0, 0.19f, 0.01f), 0.004f, 3);
        strings.Tube(at + V(0, 0.195f, 0), at + V(0, 0.19f, 0.11f), 0.007f, 5);      // its peg
        strings.Bake("Strings", node);

        var board = new Node("Board", node);
        var wood = new Geo { Skin = toon };
        wood.Color("D9A066").Box(at, new(0.36f, 0.19f, 0.02f), 0.008f);
        wood.Color("FFF3DC").Box(at, new(0.32f, 0.15f, 0.024f), 0.004f);
        wood.Bake("Wood", board);
        var label = Text("Label", board, at with { Z = at.Z - 0.0135f }, new(0.3f, 0.14f), 0.95f, Color.Hex("E4574A"), "<b>AÇIK</b>");
        var back = Text("Back", board, at with { Z = at.Z + 0.0135f }, new(0.3f, 0.14f), 0.95f, label.Color, label.Text);
        back.Node.LocalRotation = Maths.Euler(0, 180, 0);
        var hit = node.Add(new BoxCollider { Size = new(0.4f, 0.3f, 0.1f), Trigger = true });
        Sign = node.Add(new ShopSign { Board = board, Label = label, BackLabel = back, Hit = hit });
    }

    WorldText Text(string name, Node parent, Vector3 at, Vector2 box, float size, Color ink, string text) =>
        new Node(name, parent) { Position = at }.Add(new WorldText
        {
            Text = text, Font = catalog.Signs(text), Size = size, Box = box, Color = ink, Bold = true, Align = Align.Center,
            Wrap = Wrap.None,
        });
}
