/*
 * Makes the models of what passes over the counter, each as a new node whose mesh is built in
 * code. The makers go through Prop and Part, which ask Geo.Shared for the mesh under a key, so two
 * things that differ in shape or paint need different keys. Amounts are written on separate text
 * nodes by Value, while colours and coin sizes are looked up by cents in the two tables. A bag is
 * the one thing altered after it is made: Lift replaces the handles that Bag has hung on it.
 */
namespace Pennyway;

/// <summary>Small things of the counter, built in code:
/// bag, bank card, notes, coins, dish and cash drawer. Equal ones share a mesh.</summary>
public static partial class TillProps
{
    /// <summary>
    /// Width, height and depth; a bag's origin is in the middle of its foot, and its front faces
    /// negative z.
    /// </summary>
    public static readonly Vector3 BagSize = new(0.26f, 0.22f, 0.17f);
    public static readonly Vector3 NoteSize = new(0.156f, 0.0028f, 0.066f);
    /// <summary>The height of a bag's emblem over the bag's foot, in metres.</summary>
    public const float EmblemHeight = 0.106f;
    const float HandleHeight = 0.085f;                                    // metres over its rim
    /// <summary>
    /// Static fields are set in the order they are written, so this must stay below BagSize and
    /// above BagGripBehind. The height is 0.22 + 0.085 = 0.305.
    /// </summary>
    public static readonly Vector3 BagGrip = new(0, BagSize.Y + HandleHeight, 0);
    public static readonly Vector3 BagGripBehind = BagGrip with { Z = BagSize.Z / 2 + 0.012f };
    static readonly Vector3 bagHangs = new(0, -0.055f, -BagSize.Z / 2 - 0.016f);  // the front handle, over the rim

    static readonly Color paper = new(0.85f, 0.68f, 0.47f);
    static readonly Color teal = new(0.36f, 0.64f, 0.66f);
    static readonly Color inkColor = new(0.2f, 0.25f, 0.3f);
    static readonly Color copper = new(0.8f, 0.5f, 0.32f);
    static readonly Color black = new(0, 0, 0);

    // From each amount of cents up.
    static readonly (int From, Color Color)[] bills =
    [
        (10000, new(0.62f, 0.78f, 0.94f)),
        (5000, new(0.95f, 0.66f, 0.72f)),
        (2000, new(0.55f, 0.82f, 0.72f)),
        (1000, new(0.98f, 0.74f, 0.52f)),
        (500, new(0.76f, 0.68f, 0.9f)),
        (int.MinValue, new(0.7f, 0.84f, 0.62f)),
    ];
    /// <summary>
    /// Matched by the exact amount, not from an amount up as the bills are.
    /// </summary>
    static readonly (int Cents, Color Color, float Radius)[] coins =
    [
        (5, new(0.7f, 0.71f, 0.73f), 0.019f),
        (10, new(0.78f, 0.82f, 0.88f), 0.015f),
        (25, new(0.83f, 0.84f, 0.88f), 0.022f),
    ];

    /// <summary>
    /// The first row that is low enough wins, so the table must run from high to low: 2000 passes
    /// over 10000 and 5000 and takes the third row, while 1999 falls to the row of 1000.
    /// </summary>
    public static Color BillColor(int cents)
    {
        foreach (var (from, color) in bills) if (cents >= from) return color;
        // Not reached while the table ends with int.MinValue, which any amount satisfies; the
        // method still has to return something.
        return Color.White;
    }

    public static Color CoinColor(int cents) => CoinOf(cents).Color;
    // The quarter's is golden: nobody takes it for a dime.
    static Color Rim(int cents) => cents == 25 ? new(0.86f, 0.66f, 0.27f) : Dark(CoinColor(cents), 0.18f);
    static float CoinRadius(int cents) => CoinOf(cents).Radius;

    /// <summary>
    /// An amount that isn't in the table, such as 1, gets a copper coin of radius 0.017.
    /// </summary>
    static (Color Color, float Radius) CoinOf(int cents)
    {
        foreach (var coin in coins) if (coin.Cents == cents) return (coin.Color, coin.Radius);
        return (copper, 0.017f);
    }

    public static Node Bag(ShopCatalog catalog)
    {
        var bag = Prop("PaperBag", "PaperBagMesh", catalog, g =>
        {
            var (w, h, d) = (BagSize.X, BagSize.Y, BagSize.Z);
            foreach (var side in Geo.Sides)
            {
                g.Color(paper).Box(new(0, h / 2, side * d / 2), new(w, h, 0.008f), 0.003f);
                g.Box(new(side * w / 2, h / 2, 0), new(0.008f, h, d), 0.003f);
                g.Color(Pale(paper, 0.18f)).Box(new(0, h - 0.012f, side * (d / 2 + 0.005f)), new(w + 0.004f, 0.026f, 0.006f), 0.002f);
            }
            g.Color(new Color(0.73f, 0.568f, 0.394f)).Box(new(0, 0.008f, 0), new(w - 0.008f, 0.008f, d - 0.008f));
            g.Color(ShopPaint.Coral).Ball(new(0, EmblemHeight, -d / 2 - 0.006f), new(0.036f, 0.036f, 0.006f), 3);
        });
        // A part of its own, not in the bag's mesh, so that Lift can exchange it. The back handle
        // is the front one mirrored in z.
        var handles = Part(bag, "PaperBagHandlesDown", catalog, g => Handles(g, bagHangs with { Z = -bagHangs.Z }, bagHangs));
        // Lift looks the handles up by this very name.
        handles.Name = "Handles";                                         // out of the goods' way
        return bag;
    }

    /// <summary>Raises a bag's handles, to be held by both.
    /// `shown`: only by the one at the back, so that whoever stands before it sees the goods and no arm in the bag.</summary>
    public static void Lift(Node bag, ShopCatalog catalog, bool shown)
    {
        // Only the hanging handles were given this name. A bag without such a child is left as it
        // is, and the raised ones aren't renamed here.
        if (bag.Child("Handles") is not { } handles) return;
        handles.DestroyNow();
        // Handles counts heights from the rim, hence the change of Y: 0.085 + 0.22 is
        // BagGripBehind's own height again, while its full Y would count the bag twice. The front
        // handle stays hanging.
        if (shown) Part(bag, "PaperBagHandlesBack", catalog, g => Handles(g, BagGripBehind with { Y = HandleHeight }, bagHangs));
        else Part(bag, "PaperBagHandles", catalog, g => Handles(g, new(0, HandleHeight, 0.006f), new(0, HandleHeight, -0.006f)));
    }

    // `back` and `front`: the middle of each, over the rim.
    static void Handles(Geo g, Vector3 back, Vector3 front)
    {
        g.Color(new Color(0.775f, 0.611f, 0.419f));
        foreach (var side in Geo.Sides)
        {
            // From the rim's frame to the bag's. A raised middle ends up at 0.305; a hanging one
            // at 0.22 - 0.055 = 0.165, below the feet at 0.208, so that handle folds down.
            var middle = (side > 0 ? back : front) + new Vector3(0, BagSize.Y, 0);
            Vector3 foot = new(0.22f * BagSize.X, BagSize.Y - 0.012f, side * BagSize.Z / 2);
            // The right foot times mirror is the left one; half reaches from the middle of the
            // grip to its bend.
            Vector3 half = new(0.09f * BagSize.X, 0, 0), mirror = new(-1, 1, 1);
            g.Tube(foot * mirror, middle - half, 0.005f, 6);
            g.Tube(middle - half, middle + half, 0.005f, 6);
            g.Tube(middle + half, foot, 0.005f, 6);
            // Balls as thick as the tubes close the joints where two tubes meet at an angle.
            foreach (var bend in Geo.Sides) g.Ball(middle + half * bend, new Vector3(0.005f), 1);
        }
    }

    public static Node Card(ShopCatalog catalog) => Prop("BankCard", "BankCardMesh", catalog, g =>
    {
        g.Color(new Color(1, 0.97f, 0.9f)).Box(new(0, -0.0012f, 0), new(0.092f, 0.003f, 0.06f), 0.007f);  // stands out before clothes
        // Smaller by 0.003 on each side and higher than the pale box (top at 0.002 against
        // 0.0003), so that the pale one remains as a rim.
        g.Color(teal).Box(default, new(0.086f, 0.004f, 0.054f), 0.006f);
        g.Color(new Color(0.97f, 0.8f, 0.4f)).Box(new(-0.022f, 0.0025f, 0.006f), new(0.016f, 0.002f, 0.013f), 0.002f);
        g.Color(ShopPaint.Coral).Box(new(0, 0.0025f, -0.015f), new(0.086f, 0.002f, 0.01f));
    });

    public static Node Note(ShopCatalog catalog, int cents = 2000)
    {
        var color = BillColor(cents);
        var note = Prop($"Note{cents}", $"BanknoteUS_{cents}", catalog, g =>
        {
            g.Color(color).Box(default, NoteSize, 0.0015f);
            // Printed on the upper face only. The portrait sits right of the middle, which leaves
            // the left for the amount.
            Engrave(g, new(0, NoteSize.Y / 2, 0), NoteSize.X, NoteSize.Z, color, new(0.036f, 0), 1);
        });
        var ink = Color.Lerp(color, new(0.15f, 0.18f, 0.22f), 0.7f);
        // The text floats 0.0018 above the paper, clear of the printed field, whose highest layer
        // is at 0.0004 + 2 * 0.00025 = 0.0009.
        Value(note, new(-0.034f, NoteSize.Y / 2 + 0.0018f, 0), 90, catalog, 0.3f, new(0.07f, 0.04f), ink, cents);
        return note;
    }

    // What is printed on a note: a pale field in a fine frame, rosettes in two corners, and the shopkeeper's portrait in an oval.
    static void Engrave(Geo g, Vector3 top, float length, float width, Color color, Vector2 portrait, float size)
    {
        // The print is a pile of thin faces, each covering part of the one below, so what shows
        // depends on the layer numbers. Length runs along x, width along z, and top is the middle
        // of the paper's upper side. NoteStack uses it too, with other proportions.
        Color ink = Color.Lerp(color, inkColor, 0.45f), soft = Color.Lerp(color, inkColor, 0.2f);
        Flat(Pale(color, 0.5f), 0.007f, 0);
        Flat(ink, 0.0105f, 1);
        Flat(Pale(color, 0.32f), 0.0125f, 2);
        g.Color(soft);
        // The sign is used for x and reversed for z, so the two land in opposite corners: on a
        // single note at (0.057, -0.013) and (-0.057, 0.013).
        foreach (var side in Geo.Sides) Rosette(side);
        Oval(ink, 0.0205f, 0.0245f, 0, 3);
        // Leaves a ring of the ink oval below it, 0.002 wide before size is applied.
        Oval(Pale(color, 0.72f), 0.0185f, 0.0225f, 0, 4);
        Oval(ink, 0.0125f, 0.0085f, -0.0125f, 5);                         // shoulders, head, and a cap
        Oval(soft, 0.0078f, 0.0088f, 0.001f, 6);
        Oval(ink, 0.0088f, 0.0042f, 0.0082f, 7);

        // From 0.0004 for layer 0 to 0.00215 for layer 7. Faces that overlap need different
        // layers, or they would lie in one plane and flicker.
        static float LayerHeight(int layer) => 0.0004f + layer * 0.00025f;

        void Rosette(float side)
        {
            var at = top + new Vector3((length / 2 - 0.021f) * side, LayerHeight(3), (width / 2 - 0.020f) * -side);
            Disc(g, at, 0.0062f, 0.0002f, 8);
        }
        void Flat(Color paint, float inset, int layer)
        {
            float x = length / 2 - inset, z = width / 2 - inset;
            // The corners turn in the same sense as in Oval and in the arms of a coin's star: from
            // positive z towards positive x.
            g.Color(paint).Poly(Vector3.UnitY, [Corner(-x, -z), Corner(-x, z), Corner(x, z), Corner(x, -z)]);

            Vector3 Corner(float right, float ahead) => top + new Vector3(right, LayerHeight(layer), ahead);
        }
        void Oval(Color paint, float wide, float deep, float up, int layer)
        {
            const int sides = 16;
            Span<Vector3> round = stackalloc Vector3[sides];
            for (var i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                // Only the shape and its height within the portrait grow with size; the portrait's
                // own place doesn't. A larger size thus swells the picture about that point.
                round[i] = top + new Vector3(portrait.X + sin * wide * size, LayerHeight(layer), portrait.Y + (up + cos * deep) * size);
            }
            g.Color(paint).Poly(Vector3.UnitY, round);
        }
    }

    /// <summary>Notes fanned out in a hand, the first one on top.</summary>
    public static Node Cash(ShopCatalog catalog, IReadOnlyList<int> notes)
    {
        var cash = new Node("Cash");
        // An empty list gives a node without children.
        var last = Math.Max(notes.Count - 1, 0);
        for (var i = 0; i < notes.Count; i++)
        {
            // Counted from the middle of the fan: three notes get -1, 0 and 1, so they turn by -9,
            // 0 and 9 degrees and lie at heights 0.0064, 0.0032 and 0.
            var off = i - last / 2f;
            var note = Note(catalog, notes[i]);
            note.Attach(cash);
            (note.LocalPosition, note.LocalRotation) = (new(0.012f * off, 0.0032f * (last - i), -0.004f * off), Maths.Euler(0, 9 * off, 0));
        }
        return cash;
    }

    /// <summary>
    /// Its origin is on the coin's underside, while that of a note is in the middle of the paper.
    /// </summary>
    public static Node Coin(ShopCatalog catalog, int cents = 25) => Prop($"Coin{cents}", $"CoinUS_{cents}", catalog, g =>
    {
        var (color, radius) = CoinOf(cents);
        g.Color(Rim(cents));
        Disc(g, default, radius, 0.0032f, 24);
        Face(g, new(0, 0.0032f, 0), radius, color);
    });

    /// <summary>A coin with its value on it.</summary>
    public static Node MarkedCoin(ShopCatalog catalog, int cents)
    {
        var coin = Coin(catalog, cents);
        var (radius, ink) = (CoinRadius(cents), Color.Lerp(CoinColor(cents), new(0.15f, 0.18f, 0.22f), 0.8f));
        // Above the star, which ends at 0.0032 + 0.0009 = 0.0041. Letters and box grow with the
        // radius, so the text keeps its proportion on small coins.
        Value(coin, new(0, 0.0055f, 0), 90, catalog, 7.2f * radius, new Vector2(2 * radius), ink, cents);
        return coin;
    }

    public static Node Dish(ShopCatalog catalog) => Prop("ChangeDish", "ChangeDishMesh", catalog, g =>
    {
        g.Color(new Color(0.97f, 0.94f, 0.88f));
        Disc(g, default, 0.075f, 0.012f, 32);
        g.Color(teal);
        Disc(g, new(0, 0.011f, 0), 0.077f, 0.004f, 32);
        g.Color(Color.Lerp(teal, inkColor, 0.45f));                       // money stands out on it
        // Its top at 0.0155 is just over the teal disc's 0.015, and its smaller radius leaves a
        // teal ring 0.013 wide.
        Disc(g, new(0, 0.0135f, 0), 0.064f, 0.002f, 32);
    });

    /// <summary>
    /// The name is the node's, for finding it; the key is the mesh's, for sharing it.
    /// </summary>
    static Node Prop(string name, string key, ShopCatalog catalog, Action<Geo> build)
    {
        var prop = new Node(name);
        Part(prop, key, catalog, build);
        return prop;
    }

    // `twinHeight`: how high it counts as when it is far away, in metres; 0: it is always drawn whole.
    static Node Part(Node prop, string key, ShopCatalog catalog, Action<Geo> build, float twinHeight = 0)
    {
        // The key alone decides which mesh is shared: whatever the builder's result depends on,
        // such as the cents, has to be part of it.
        var part = Geo.Shared(key, prop, g =>
        {
            // Set before build runs, because Disc passes g.Skin on and counts on its being there.
            g.Skin = new(catalog.Paint(Color.White));
            build(g);
        });
        // The mesh belongs to all nodes with this key, so the setting below reaches them too; one
        // key should come with one twinHeight.
        var mesh = part.Get<MeshRenderer>()!.Mesh!;
        if (twinHeight > 0) mesh.TwinHeight = twinHeight;
        else mesh.FarMesh = null;                                         // flat things look small from above, yet the camera is close
        return part;
    }

    // What a coin or a compartment is worth, as a text on it.
    static void Value(Node on, Vector3 at, float tilt, ShopCatalog catalog, float size, Vector2 box, Color ink, int cents)
    {
        // A tilt of 90 lays the upright text flat, as on notes and coins; the drawer's slanting
        // plates use 55.
        var plate = new Node("Value", on) { LocalPosition = at, LocalRotation = Maths.Euler(tilt, 0, 0) };
        plate.Add(new WorldText
        {
            Text = Money.Denomination(cents),
            Font = catalog.Font, Size = size, Bold = true, Color = ink,
            Align = Align.Center, Wrap = Wrap.None, Box = box,
        });
    }

    /// <summary>
    /// Takes the middle of the underside, unlike Box, which is placed by its centre.
    /// </summary>
    static void Disc(Geo g, Vector3 bottom, float radius, float height, int sides) => g.Cylinder(bottom, radius, height, g.Skin!, sides);

    static Color Pale(Color color, float share) => Color.Lerp(color, Color.White, share);
    static Color Dark(Color color, float share) => Color.Lerp(color, black, share);
}
