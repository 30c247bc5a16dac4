/*
 * Builds the cash drawer as a node tree and tells where its bins lie, for labels and for touch. A
 * bin's number is the index of its value in the list given to Drawer: 0 to 3 hold notes, those
 * from 4 on hold coins, in the row nearer the front plate at negative z. Drawer works out the
 * places first, because the tray's mesh needs those of the labels, then hangs front, tray and one
 * money holder per value under one node. Meshes come through Part, so a key must name whatever
 * changes a shape.
 */
namespace Pennyway;

// The cash drawer: a wooden tray with four bins of notes and four of coins, filled.
partial class TillProps
{
    const float DrawerWidth = 0.5f;                                       // metres
    const float DrawerDepth = 0.3f;                                       // metres
    const float DrawerHeight = 0.06f;                                     // metres
    const float WallThickness = 0.012f;                                   // metres
    const float BinWidth = 0.125f;                                        // metres
    const int BinsInRow = 4;                                              // bins
    public const string Inside = "Inside";
    public static readonly Vector2 DrawerSize = new(DrawerWidth, DrawerDepth);

    static readonly Color wood = new(0.62f, 0.45f, 0.32f), steel = new(0.66f, 0.68f, 0.72f);

    /// <summary>
    /// Bins 0 and 4 share a column: both give 0.5 * 0.125 - 0.25 = -0.1875.
    /// </summary>
    static float BinX(int bin) => (bin % BinsInRow + 0.5f) * BinWidth - DrawerWidth / 2;
    static float BinZ(bool notes) => notes ? 0.05f : -0.088f;

    const float RowsMeetZ = -0.057f;                                      // the notes' labels stand in front of the wall between the rows

    /// <summary>The box that a finger hits to mean a bin: flat, on top of the money.
    /// Anything higher would hide the bins behind it from a slanting look.</summary>
    public static (Vector3 Middle, Vector3 Size) TouchBox(int bin)
    {
        // The boxes of the two rows meet at RowsMeetZ without gap or overlap. The coins' box
        // starts at -0.175, before the front plate, so that a touch on their labels at z -0.16
        // still counts.
        var (near, far) = bin < BinsInRow ? (RowsMeetZ, 0.138f) : (-0.175f, RowsMeetZ);
        return (new(BinX(bin), DrawerHeight, (near + far) / 2), new(BinWidth, 0.002f, far - near));
    }

    /// <summary>Builds the drawer. Also gives the middle of each bin, the places of their labels and what holds their money.</summary>
    public static Node Drawer(ShopCatalog catalog, IReadOnlyList<int> values, out Vector3[] slots, out Vector3[] tags, out Node[] money)
    {
        var (middles, labels) = (new Vector3[values.Count], new Vector3[values.Count]);
        for (var i = 0; i < values.Count; i++)
        {
            // At rim height, for the caller; the money itself is set lower, on the floor.
            middles[i] = new(BinX(i), DrawerHeight, BinZ(i < BinsInRow));
            labels[i] = i < BinsInRow ? new(BinX(i), 0.062f, -0.042f) : new(BinX(i), 0.069f, -0.16f);
        }
        var drawer = Prop("CashDrawer", "CashDrawerFront", catalog, Front);
        // Tray and money are siblings under the drawer: whatever is done to Inside alone leaves
        // the money as it is.
        Part(new Node(Inside, drawer), "CashDrawerTray_" + string.Join('_', values), catalog, g => Tray(g, labels));

        money = new Node[values.Count];
        for (var i = 0; i < values.Count; i++)
        {
            // A new variable in each round for the lambdas to capture; i is a single one for the
            // whole loop.
            var value = values[i];
            // The upper face of the tray's floor lies at WallThickness, so height 0 in the money
            // builders is the floor.
            var holder = money[i] = new("Money" + value, drawer) { LocalPosition = middles[i] with { Y = WallThickness } };
            if (i < BinsInRow) Part(holder, "CashDrawerNotes_" + value, catalog, g => NoteStack(g, value), BinWidth);
            else Part(holder, "CashDrawerCoins_" + value, catalog, g => CoinStacks(g, value), BinWidth);
        }
        (slots, tags) = (middles, labels);
        return drawer;
    }

    /// <summary>Writes the value on a bin's little plate.</summary>
    public static void Label(Node drawer, Vector3 at, ShopCatalog catalog, int cents) =>
        Value(drawer, at + new Vector3(0, 0.0035f, -0.001f), 55, catalog, 0.27f, new(0.07f, 0.028f), new(0.33f, 0.26f, 0.3f), cents);

    // All that shows of a closed drawer.
    static void Front(Geo g)
    {
        g.Color(ShopPaint.Cream).Box(new(0, 0.031f, -0.156f), new(0.512f, 0.07f, 0.012f), 0.005f);
        g.Color(ShopPaint.Coral).Box(new(0, 0.033f, -0.166f), new(0.13f, 0.016f, 0.008f), 0.006f);
    }

    static void Tray(Geo g, Vector3[] labels)
    {
        g.Color(Dark(wood, 0.2f)).Box(new(0, 0.006f, 0), new(DrawerWidth, WallThickness, DrawerDepth), 0.004f);
        g.Color(wood);
        foreach (var side in Geo.Sides)
        {
            // The outer faces end at 0.144 + 0.006 = 0.15 and 0.244 + 0.006 = 0.25, half of
            // DrawerDepth and DrawerWidth. If those constants change, these numbers must follow.
            g.Box(new(0, 0.03f, side * 0.144f), new(DrawerWidth, DrawerHeight, WallThickness), 0.004f);
            g.Box(new(side * 0.244f, 0.03f, 0), new(WallThickness, DrawerHeight, DrawerDepth), 0.004f);
        }
        g.Box(new(0, 0.027f, -0.038f), new(DrawerWidth, 0.054f, 0.0084f), 0.002f);
        for (var i = -1; i <= 1; i++) g.Box(new(i * BinWidth, 0.027f, 0), new(0.0072f, 0.054f, 0.288f), 0.002f);
        g.Color(new Color(1, 0.96f, 0.88f));
        // Label tilts its text by 55, which is 90 for lying flat less these 35; turn the plates
        // and the text must turn with them.
        foreach (var at in labels) g.Box(at - new Vector3(0, 0.001f, 0), new(0.07f, 0.003f, 0.028f), 0.004f, Maths.Euler(-35, 0, 0));
    }

    static void NoteStack(Geo g, int value)
    {
        var dice = new Dice(value + 23);
        var color = BillColor(value);
        const float width = BinWidth - 0.022f, depth = 0.146f;
        for (var i = 0; i < 12; i++)
        {
            var (x, z, turn) = (Jitter(dice, 0.003f), Jitter(dice, 0.003f), Jitter(dice, 2));
            var paper = Color.Lerp(color, i % 2 == 0 ? Color.White : black, 0.05f);
            // Notes 0.0028 thick lie 0.003 apart, so neighbours never share a face. The last one's
            // top is at 0.033 + 0.0028 = 0.0358.
            g.Color(paper).Box(new(x, 0.003f * i + 0.0014f, z), new(width, 0.0028f, depth), 0.0008f, Maths.Euler(0, turn, 0));
        }
        // The print lies straight although the top note is shifted and turned; its margin of 0.007
        // is wider than the 0.003 of shift and about 0.0025 of turn.
        Engrave(g, new(0, 0.0362f, 0), width, depth, color, new(0, 0.017f), 1.35f);
        const float clipZ = -0.22f * depth;
        g.Color(steel).Tube(new(-0.42f * width, 0.04f, clipZ), new(0.42f * width, 0.04f, clipZ), 0.0035f, 6);
        g.Tube(new(0, 0.04f, clipZ), new(0, 0.056f, 0.48f * depth), 0.0025f, 5);
        g.Ball(new(0, 0.042f, clipZ), new Vector3(0.0065f), 1);
    }

    // Stacks side by side, every other row between the ones before it, and three loose coins on top.
    static void CoinStacks(Geo g, int value)
    {
        var dice = new Dice(value + 23);
        var color = CoinColor(value);
        const float innerWidth = BinWidth - 0.016f;
        float radius = 0.92f * CoinRadius(value), pitch = 2 * radius + 0.0015f;
        // As many stacks as fit, at least one. A dime has radius 0.0138 and pitch 0.0291 here:
        // 0.109 / 0.0291 gives 3 across, 0.086 / 0.0253 gives 3 rows. Rows can close up to 0.87 of
        // the pitch because they are offset by half a stack.
        int across = Math.Max((int)(innerWidth / pitch), 1), rows = Math.Max((int)(0.086f / (0.87f * pitch)), 1);
        for (var row = 0; row < rows; row++)
        {
            // Two across leave one between them; a single stack must not become zero.
            var between = across >= 3 ? across - 1 : 1;
            var stacks = row % 2 == 0 ? across : between;
            for (var j = 0; j < stacks; j++)
            {
                float x = pitch * (j - (stacks - 1) / 2f) + Jitter(dice, 0.001f);
                float z = pitch * (row - (rows - 1) / 2f) * 0.87f + Jitter(dice, 0.001f);
                var coinCount = 4 + dice.Range(0, 6);
                for (var coin = 0; coin < coinCount; coin++)
                {
                    g.Color(Dark(value == 25 ? Rim(value) : color, coin % 2 == 0 ? 0.06f : 0.2f));
                    Disc(g, new(x + Jitter(dice, 0.0008f), 0.0026f * coin, z + Jitter(dice, 0.0008f)), radius, 0.0024f, 20);
                }
                // The face starts 0.0002 above the top coin, whose upper side is at 0.0026 *
                // (coinCount - 1) + 0.0024.
                Face(g, new(x, 0.0026f * coinCount, z), radius, color);
            }
        }
        for (var loose = 0; loose < 3; loose++)
        {
            var at = new Vector3(Jitter(dice, 0.3f * innerWidth), 0.024f + 0.003f * loose, Jitter(dice, 0.0215f));
            var lies = Maths.Euler(Jitter(dice, 16), Jitter(dice, 180), Jitter(dice, 16));
            // Turn first, then move: the other way round the coin would swing about the middle of
            // the bin.
            g.At = Matrix4x4.CreateFromQuaternion(lies) * Matrix4x4.CreateTranslation(at);
            g.Color(value == 25 ? Rim(value) : Dark(color, 0.14f));
            Disc(g, default, radius, 0.0024f, 20);
            Face(g, new(0, 0.0024f, 0), radius, color);
            // Without this reset, whatever is built next would be tilted and moved like the coin.
            g.At = Matrix4x4.Identity;
        }
    }

    // A bright field in a darker rim, and a little star in its middle.
    static void Face(Geo g, Vector3 at, float radius, Color color)
    {
        g.Color(Pale(color, 0.42f));
        Disc(g, at, 0.82f * radius, 0.0005f, 20);
        g.Color(Dark(color, 0.16f));
        // Taken once, outside the loop, since stack memory is freed only when the method returns.
        Span<Vector3> star = stackalloc Vector3[4];
        for (var arm = 0; arm < 5; arm++)
        {
            for (var corner = 0; corner < 3; corner++)
            {
                // One kite per arm: for arm 0 the corners lie at -36, 0 and 36 degrees, the outer
                // two drawn in to 0.23 of the radius, and the fourth is the middle. Each kite is
                // convex, the whole star is not.
                var (sin, cos) = MathF.SinCos((arm + (corner - 1) * 0.5f) * MathF.Tau / 5);
                var reach = (corner == 1 ? 0.5f : 0.23f) * radius;
                star[corner] = at + new Vector3(sin * reach, 0.0009f, cos * reach);
            }
            star[3] = at + new Vector3(0, 0.0009f, 0);
            g.Poly(Vector3.UnitY, star);
        }
    }

    /// <summary>
    /// For a dice value from 0 to 1 this gives -most to most; 0.75 gives half of most.
    /// </summary>
    static float Jitter(Dice dice, float most) => (2 * dice.Value() - 1) * most;
}
