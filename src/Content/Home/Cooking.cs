/*
 * Builds the sink, stove, fridge, island, dish rack and serving cart from simple solids on a
 * Carpenter. Sink and DishRack stand on the shared Counter, which takes its size from the piece;
 * Stove and Fridge take only their depth from it, and Island and Cart use fixed sizes. Fronts look
 * towards negative z, so details are laid on by subtracting a little more from the face for each
 * layer. In sets the paint for whatever follows, also across statements, so lines can't be swapped
 * freely. Crockery and food are drawn round their own origin and placed with Put at the height of
 * the surface below.
 */
using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The flat's kitchen furniture: where one cooks. Worktops are at 0.9.</summary>
static class Cooking
{
    /// <summary>
    /// Shared by the burners, the stove's display and the frying pan, so that they match.
    /// </summary>
    static readonly Color iron = new(0.27f, 0.25f, 0.3f);

    // Plinth, body and worktop.
    static void Counter(Carpenter piece, Color main)
    {
        // With half depth h, the plinth's front lies at 0.095 - h, the body's at 0.05 - h and the
        // worktop's at -h, so the top overhangs and there is room for toes. Plinth and body
        // overlap by 0.01 in height. The half depth must be over 0.05, or the plinth has no depth
        // left.
        piece.In(Deepen(main, 0.45f)).Box(0, 0, 0.045f, piece.HalfWidth * 2 - 0.04f, 0.09f, piece.HalfDepth * 2 - 0.1f, 0);
        piece.In(main).Box(0, 0.08f, 0.025f, piece.HalfWidth * 2, 0.76f, piece.HalfDepth * 2 - 0.05f, 0.025f);
        piece.In(Pale(Kraft, 0.2f)).Box(0, 0.84f, 0, piece.HalfWidth * 2 + 0.02f, 0.06f, piece.HalfDepth * 2, 0.018f);
    }

    /// <summary>
    /// The second bar is thinner and shorter and lies behind the first, filling the space between
    /// it and the front.
    /// </summary>
    static void Handle(Carpenter piece, float x, float y, float half) =>
        piece.In(Gold).Across(x, y, piece.Face - 0.034f, half, 0.013f).Across(x, y, piece.Face - 0.026f, half * 0.9f, 0.009f, 4);

    public static void Sink(Carpenter piece, Color main)
    {
        float face = piece.Face;
        Counter(piece, main);
        foreach (float side in Sides)
        {
            // The doors reach 0.002 into the body and stand 0.016 out of it; 0.43 wide at 0.225
            // from the middle, they leave a slit of 0.02.
            piece.In(Pale(main, 0.28f)).Box(0.225f * side, 0.13f, face - 0.007f, 0.43f, 0.67f, 0.018f, 0.01f);
            piece.In(Gold).Rod(0.06f * side, 0.5f, face - 0.034f, 0.06f * side, 0.7f, face - 0.034f, 0.014f);
        }
        piece.Put(-0.12f, 0.9f, 0, Basin).Put(0.33f, 0.9f, 0.1f, Soap);
        piece.In(Sun).Box(0.3f, 0.9f, -0.08f, 0.11f, 0.035f, 0.07f, 0.01f).In(Leaf).Box(0.3f, 0.935f, -0.08f, 0.11f, 0.012f, 0.07f, 0);
        // This bar carries the towel: it is 0.22 long and the towel 0.17 wide, so its ends stay
        // visible. Towel repeats the x of 0.25.
        Handle(piece, 0.25f, 0.775f, 0.11f);
        Towel();

        static void Soap(Carpenter piece) => piece
            .In(Lilac).Turned(0, 0, 0, 10, 0.038f, 0, 0.043f, 0.02f, 0.043f, 0.08f, 0.016f, 0.115f, 0.016f, 0.14f, 0, 0.14f)
            .In(White).Post(0, 0.14f, 0, 0.009f, 0.04f, 5).Box(0, 0.175f, -0.015f, 0.022f, 0.014f, 0.055f, 0);

        void Towel()
        {
            piece.In(Beside(main, Coral, Sun)).Box(0.25f, 0.54f, face - 0.042f, 0.17f, 0.255f, 0.018f, 0.006f);
            // The stripes lie 0.0005 in front of the towel, whose face is at face - 0.051; on the
            // same plane they would compete with it.
            piece.In(Cream).Patch(0.25f, 0.59f, face - 0.0515f, 0.17f, 0.035f).Patch(0.25f, 0.635f, face - 0.0515f, 0.17f, 0.012f);
        }
    }

    static void Basin(Carpenter piece)
    {
        // No hollow is cut. Flat sheets of steel, each smaller and a trifle higher than the last,
        // make the basin, so their heights must keep this order.
        piece.In(White).Box(0, 0, -0.02f, 0.5f, 0.02f, 0.34f, 0.009f).In(Steel).Inlay(0, 0.0205f, -0.02f, 0.42f, 0.26f);
        piece.In(Pale(Steel, 0.4f)).Inlay(0, 0.021f, -0.005f, 0.36f, 0.18f).In(Slate).Slab(0, 0.0205f, -0.005f, 0.024f, 0.002f, 0.024f, 8);
        piece.In(Gold);
        // The pipe rises at the back, bends over and ends at z 0.015, nearly above the drain at
        // -0.005.
        piece.Bent(0.018f, 7, Tap(0, 0.17f), Tap(0.18f, 0.17f), Tap(0.25f, 0.145f),
            Tap(0.275f, 0.085f), Tap(0.25f, 0.03f), Tap(0.17f, 0.015f));
        piece.Turned(0, 0, 0.17f, 10, 0.034f, 0, 0.034f, 0.014f, 0.018f, 0.026f);
        // The cast gives the list a type; a collection expression has none of its own for foreach
        // to use.
        foreach (var (x, paint) in ((float, Color)[])[(-0.09f, Coral), (0.09f, Sky)])
            piece.In(Gold).Post(x, 0, 0.17f, 0.014f, 0.03f, 6).In(paint).Ball(x, 0.04f, 0.17f, 0.03f, 0.02f, 0.03f);

        static Vector3 Tap(float y, float z) => new(0, y, z);
    }

    public static void Stove(Carpenter piece, Color main)
    {
        float face = piece.Face;
        // Built up like Counter, but with widths of its own and a hob that ends at 0.91 instead of
        // 0.9; burners start from there.
        piece.In(Deepen(main, 0.45f)).Box(0, 0, 0.045f, 0.9f, 0.09f, piece.HalfDepth * 2 - 0.1f, 0);
        piece.In(main).Box(0, 0.08f, 0.025f, 0.94f, 0.8f, piece.HalfDepth * 2 - 0.05f, 0.03f);
        piece.In(Slate).Box(0, 0.88f, 0, 0.95f, 0.03f, 0.43f, 0.01f);
        piece.In(Pale(main, 0.25f)).Box(0, 0.13f, face - 0.007f, 0.82f, 0.52f, 0.018f, 0.012f);
        // The window's front comes out at face - 0.021, and Baking paints 0.0005 before it. If
        // this box moves, the glass there must follow.
        piece.In(Deepen(main, 0.3f)).Box(0, 0.2f, face - 0.017f, 0.6f, 0.33f, 0.008f, 0.003f);
        Baking(piece);
        // The grid's top is at 0.29 and the loaf's foot at 0.288, so the bread rests on it.
        piece.In(Steel).Box(0, 0.278f, face - 0.027f, 0.52f, 0.012f, 0.01f, 0).Across(0, 0.595f, face - 0.042f, 0.32f, 0.017f);
        piece.In(Deepen(main, 0.2f)).Box(0, 0.7f, face - 0.007f, 0.9f, 0.14f, 0.018f, 0.006f);
        foreach (float x in (float[])[-0.32f, -0.16f, 0.16f, 0.32f])
            piece.In(Cream).Plate(x, 0.77f, face - 0.015f, face - 0.034f, 0.036f, 12)
                .In(Coral).Patch(x, 0.782f, face - 0.0345f, 0.01f, 0.024f);
        // The paint set last here is for the two marks of the next line, which lie 0.0005 before
        // this panel.
        piece.In(iron).Box(0, 0.725f, face - 0.014f, 0.15f, 0.09f, 0.008f, 0.003f).In(Mint, 0.8f);
        foreach (float x in Row(2, 0.06f)) piece.Patch(x, 0.77f, face - 0.0185f, 0.03f, 0.04f);
        foreach (var (a, b) in Corners)
        {
            // The back burners are larger. Centres 0.19 apart with radii of 0.092 and 0.08 leave
            // 0.018 between them.
            piece.In(iron).Post(0.22f * a, 0.91f, 0.095f * b, b > 0 ? 0.092f : 0.08f, 0.008f, 12);
            piece.In(Steel).Post(0.22f * a, 0.918f, 0.095f * b, 0.036f, 0.004f, 8);
        }
        // Teapots needs a colour as well, and Put passes only the piece, hence the lambda.
        piece.Put(-0.22f, 0.918f, 0.08f, tea => Teapots(tea, Beside(main, Coral, Teal)), yaw: 12).Put(0.22f, 0.918f, -0.075f, FriedEgg);
    }

    // A loaf behind the oven's window, in its glow.
    static void Baking(Carpenter piece)
    {
        // The scene is painted on the front of the window panel, in steps towards the viewer:
        // backdrop, two smaller and brighter ovals, loaf, cuts.
        float glass = piece.Face - 0.0215f;
        piece.In(new(0.42f, 0.24f, 0.24f), 0.12f).Patch(0, 0.365f, glass, 0.56f, 0.29f);
        piece.In(new(0.66f, 0.34f, 0.24f), 0.5f).Plate(0, 0.36f, glass, glass - 0.0007f, 0.25f, 0.125f, 18);
        piece.In(new(0.86f, 0.5f, 0.28f), 0.6f).Plate(0, 0.35f, glass - 0.0007f, glass - 0.0014f, 0.18f, 0.085f, 16);
        piece.In(Bread, 0.35f).Hill(0, 0.288f, 0.15f, 0.11f, glass - 0.0005f, glass - 0.0065f).In(Pale(Bread, 0.5f), 0.3f);
        // Squaring i lowers both outer cuts by 0.012 and leaves the middle one, as the crust
        // curves.
        for (int i = -1; i <= 1; i++) piece.Patch(0.055f * i, 0.345f - 0.012f * i * i, glass - 0.007f, 0.012f, 0.045f, 24);
    }

    // As they stand on every stove: the small pot steeps on the big one.
    static void Teapots(Carpenter piece, Color paint)
    {
        // The big pot's wall ends at 0.1, which is where the small pot starts. Spouts point to
        // negative x, handles to positive x.
        piece.In(paint).Turned(0, 0, 0, 14, 0.085f, 0, 0.102f, 0.025f, 0.094f, 0.07f, 0.062f, 0.1f);
        piece.Bent(0.014f, 5, new(-0.09f, 0.035f, 0), new(-0.118f, 0.05f, 0), new(-0.14f, 0.092f, 0));
        piece.In(Pale(paint, 0.35f)).Turned(0, 0.1f, 0, 12, 0.05f, 0, 0.066f, 0.02f, 0.054f, 0.05f, 0.02f, 0.062f, 0, 0.062f);
        piece.Bent(0.009f, 5, new(-0.055f, 0.12f, 0), new(-0.078f, 0.13f, 0), new(-0.088f, 0.155f, 0)).In(Cream).Ball(0, 0.168f, 0, 0.017f);
        piece.In(Dark).Bent(0.011f, 5, new(0.085f, 0.08f, 0), new(0.135f, 0.082f, 0), new(0.135f, 0.04f, 0), new(0.098f, 0.022f, 0));
        piece.Bent(0.009f, 5, new(0.055f, 0.145f, 0), new(0.09f, 0.146f, 0), new(0.088f, 0.115f, 0));
    }

    /// <summary>
    /// The pan's outline climbs the outside, turns over the rim and comes down to a floor at 0.01,
    /// where the egg white lies.
    /// </summary>
    static void FriedEgg(Carpenter piece) => piece
        .In(iron).Turned(0, 0, 0, 14, 0.085f, 0, 0.108f, 0.034f, 0.1f, 0.034f, 0.088f, 0.01f, 0, 0.01f)
        .In(White).Slab(-0.01f, 0.01f, 0, 0.062f, 0.008f, 0.053f, 9)
        .In(Sun).Ball(-0.02f, 0.02f, 0.005f, 0.026f, 0.014f, 0.026f)
        .In(Walnut).Rod(0.095f, 0.027f, -0.025f, 0.22f, 0.047f, -0.075f, 0.016f);

    public static void Fridge(Carpenter piece, Color main)
    {
        // The cabinet below is centred at 0.045 with 0.09 less depth, which puts its front exactly
        // at this face. The doors stand 0.03 out, and door lies another 0.0005 before them for
        // what is stuck on.
        float face = 0.09f - piece.HalfDepth, door = face - 0.0305f;
        piece.In(Slate);
        foreach (float x in Row(2, 0.72f)) piece.Post(x, 0, -0.055f, 0.032f, 0.06f, 8);
        piece.In(main).Box(0, 0.05f, 0.045f, 0.9f, 1.68f, piece.HalfDepth * 2 - 0.09f, 0.08f);
        piece.In(Pale(main, 0.14f));
        piece.Box(0, 0.09f, face - 0.01f, 0.87f, 1.02f, 0.04f, 0.03f).Box(0, 1.14f, face - 0.01f, 0.87f, 0.55f, 0.04f, 0.03f).In(Cream);
        // Each pair is the lower and upper end of a handle. The outer points touch the door, the
        // inner ones stand 0.035 off, so the bar bows out.
        foreach (var (low, high) in ((float, float)[])[(0.7f, 1.02f), (1.22f, 1.5f)])
            piece.Bent(0.022f, 7, Grip(low, 0), Grip(low + 0.03f, 0.035f), Grip(high - 0.03f, 0.035f), Grip(high, 0));
        piece.In(Gold).Patch(-0.25f, 1.58f, door, 0.2f, 0.03f).In(Beside(main, Coral, Sun)).Heart(-0.28f, 0.9f, door, door - 0.01f, 0.1f);
        piece.In(Sun).Plate(0.04f, 0.99f, door, door - 0.008f, 0.035f, 10).In(Sky).Plate(0.13f, 0.95f, door, door - 0.008f, 0.026f, 10);
        // Only z is shifted: both sheets keep the fridge's own x and y and count their layers from
        // the door as zero.
        piece.Put(0, 0, door, ChildsPicture).Put(0, 0, door, ShoppingList);

        Vector3 Grip(float y, float off) => new(0.33f, y, door - off);
    }

    // It shows the shop.
    static void ChildsPicture(Carpenter piece) => piece
        .In(White).Patch(-0.08f, 0.7f, -0.002f, 0.24f, 0.26f, 5)
        .In(Pale(Sky, 0.2f)).Patch(-0.084f, 0.735f, -0.003f, 0.2f, 0.15f, 5)
        .In(Leaf).Patch(-0.076f, 0.635f, -0.0035f, 0.2f, 0.055f, 5)
        .In(Coral).Patch(-0.09f, 0.69f, -0.004f, 0.09f, 0.07f, 5).Cut(-0.003f, -0.0045f, -0.155f, 0.722f, -0.033f, 0.732f, -0.1f, 0.782f)
        .In(Sun).Plate(-0.02f, 0.78f, -0.003f, -0.0045f, 0.022f, 10)
        .In(Coral).Ball(-0.09f, 0.82f, -0.006f, 0.018f, 0);

    static void ShoppingList(Carpenter piece)
    {
        piece.In(White).Patch(-0.2f, 1.36f, -0.002f, 0.14f, 0.15f, -4).In(Sky);
        for (int i = 0; i < 3; i++) piece.Patch(-0.2f, 1.33f + 0.032f * i, -0.003f, 0.1f, 0.009f, -4);
        piece.In(Sun).Ball(-0.195f, 1.43f, -0.006f, 0.017f, 0);
    }

    public static void Island(Carpenter piece, Color main)
    {
        // Half the body's depth of 0.76. It is passed to the doors by hand, so the two numbers
        // change together.
        const float face = -0.38f;
        var door = Pale(main, 0.28f);
        piece.In(Deepen(main, 0.45f)).Box(0, 0, 0, 1.26f, 0.09f, 0.7f, 0).In(main).Box(0, 0.08f, 0, 1.32f, 0.76f, 0.76f, 0.03f);
        piece.In(Pale(Kraft, 0.1f)).Box(0, 0.84f, 0, 1.44f, 0.07f, 0.94f, 0.028f);
        for (int i = -1; i <= 1; i++)
        {
            piece.Door(door, Gold, 0.42f * i, 0.62f, 0.39f, 0.17f, face: face);
            // The offset changes sign with i: 0.13 for the left door, -0.13 for the right, both
            // towards the middle one.
            piece.Door(door, Gold, 0.42f * i, 0.13f, 0.39f, 0.46f, -0.13f * i, i == 0 ? 0.86f : 0.8f, face);
        }
        // The rail hangs 0.04 off the body's side at 0.66 and still under the worktop, which
        // reaches 0.72.
        piece.In(Gold).Rod(0.7f, 0.68f, -0.2f, 0.7f, 0.68f, 0.2f, 0.011f);
        piece.In(Beside(main, Coral, Sun)).Box(0.7f, 0.43f, 0, 0.02f, 0.26f, 0.22f, 0.006f);
        // Thicker than the towel by 0.0015 in all, so one box shows as a stripe on both sides.
        piece.In(Cream).Box(0.7f, 0.48f, 0, 0.0215f, 0.035f, 0.22f, 0);
        piece.In(Walnut).Box(-0.4f, 0.91f, -0.16f, 0.42f, 0.024f, 0.28f, 0.008f).Put(-0.44f, 0.934f, -0.16f, Loaf, yaw: 8);
        // Blade and handle share a turn of -10 degrees, and their centres lie roughly along it.
        // They overlap by under 0.01, so move or turn them as one.
        piece.In(Steel).Tilted(-0.26f, 0.938f, -0.235f, 0.15f, 0.004f, 0.028f, Yaw(-10), 0);
        piece.In(Dark).Tilted(-0.155f, 0.94f, -0.215f, 0.08f, 0.014f, 0.022f, Yaw(-10), 0);
        piece.Put(0.38f, 0.91f, 0.04f, FruitBowl, size: 1.1f).Put(-0.02f, 0.91f, 0.26f, Spoons);

        // The spoons start at 0.05, inside the jar, and lean apart; the jar's wall, 0.13 high,
        // hides their lower ends.
        void Spoons(Carpenter piece) => piece
            .In(Beside(main, Teal, Coral)).Turned(0, 0, 0, 12, 0.052f, 0, 0.066f, 0.06f, 0.06f, 0.13f, 0.05f, 0.13f, 0.048f, 0.1f)
            .In(Kraft).Rod(-0.01f, 0.05f, 0, -0.04f, 0.21f, 0.01f, 0.009f, 5).Ball(-0.044f, 0.225f, 0.01f, 0.024f, 0.032f, 0.01f)
            .Rod(0.02f, 0.05f, 0, 0.05f, 0.2f, -0.01f, 0.009f, 5).Ball(0.054f, 0.22f, -0.01f, 0.024f, 0.032f, 0.01f);
    }

    static void Loaf(Carpenter piece)
    {
        // The underside reaches 0.016 below the origin and vanishes in the cutting board, so the
        // loaf looks flat at the bottom.
        piece.In(Bread).Ball(0, 0.05f, 0, 0.135f, 0.066f, 0.08f, 2).In(Pale(Bread, 0.45f));
        for (int i = -1; i <= 1; i++) piece.Tilted(0.065f * i, 0.113f - 0.014f * i * i, 0, 0.014f, 0.012f, 0.1f, Yaw(26), 0);
        piece.In(Bread).Rod(0.185f, 0.045f, 0, 0.2f, 0.042f, 0, 0.056f, 10);
        // The crumb is 0.001 longer than the slice at both ends but 0.008 smaller in radius, which
        // leaves a ring of crust on either face.
        piece.In(Pale(Bread, 0.65f)).Rod(0.184f, 0.045f, 0, 0.201f, 0.042f, 0, 0.048f, 10);
    }

    public static void DishRack(Carpenter piece, Color main)
    {
        Counter(piece, main);
        for (int i = 0; i < 3; i++)
        {
            // Drawers of 0.21 every 0.235 leave slits of 0.025; the last ends at 0.8, below the
            // worktop at 0.84.
            piece.In(Pale(main, 0.28f)).Box(0, 0.12f + 0.235f * i, piece.Face - 0.007f, 0.85f, 0.21f, 0.018f, 0.01f);
            Handle(piece, 0, 0.26f + 0.235f * i, 0.15f);
        }
        piece.In(Walnut).Box(-0.12f, 0.9f, 0.03f, 0.6f, 0.025f, 0.34f, 0.008f);
        foreach (float z in Row(2, 0.28f, 0.03f))
            piece.Bent(0.011f, 5, new(-0.4f, 0.92f, z), new(-0.4f, 0.99f, z), new(0.16f, 0.99f, z), new(0.16f, 0.92f, z));
        Color[] plates = [Sky, Coral, Mint, Sun];
        // A radius of 0.1 round 1.025 sets the plates on the rack's board at 0.925. Later plates
        // stand further right and nearer the front. The count must not exceed the colours above.
        for (int i = 0; i < 4; i++) piece.Put(0.115f * i - 0.3f, 1.025f, 0.13f - 0.045f * i, Plate(plates[i]));
        piece.Put(0.33f, 0.9f, 0.1f, Mug(Coral), yaw: 20, size: 1.2f).Put(0.3f, 0.9f, -0.08f, Glass).Put(0.4f, 0.9f, -0.04f, Glass);

        // Gives back a builder that remembers its paint, as Put wants an action with the piece
        // alone. The Plate calls inside belong to the piece, so nothing recurses.
        static Action<Carpenter> Plate(Color paint) => piece => piece
            .In(paint).Plate(0, 0, 0, -0.012f, 0.1f, 16).In(Cream).Plate(0, 0, -0.012f, -0.015f, 0.078f, 14)
            .In(paint).Heart(0, 0.003f, -0.015f, -0.0165f, 0.062f);

        static void Glass(Carpenter piece) =>
            piece.In(Pale(Sky, 0.4f)).Turned(0, 0, 0, 10, 0.028f, 0, 0.036f, 0.1f, 0.03f, 0.1f, 0.027f, 0.02f);
    }

    public static void Cart(Carpenter piece, Color main)
    {
        foreach (var (a, b) in Corners)
        {
            float x = 0.4f * a, z = 0.16f * b;
            // A wheel of radius 0.05 centred at 0.05 touches the floor, and its top reaches 0.1,
            // over the foot of the leg at 0.09.
            piece.In(Walnut).Post(x, 0.09f, z, 0.018f, 0.74f, 6).In(Dark).Rod(x, 0.05f, z - 0.014f, x, 0.05f, z + 0.014f, 0.05f, 12);
            piece.In(Cream).Plate(x, 0.05f, z - 0.014f, z - 0.018f, 0.022f, 8);
        }
        foreach (float foot in (float[])[0.2f, 0.72f])
        {
            piece.In(main).Box(0, foot, 0, 0.88f, 0.03f, 0.4f, 0.012f).In(Pale(main, 0.35f));
            // A pass adds one long and one short rail. The short one, 0.36, fits exactly between
            // the long ones, whose inner edges are at 0.18 either way.
            foreach (float side in Sides)
                piece.Box(0, foot + 0.028f, 0.19f * side, 0.88f, 0.035f, 0.02f, 0)
                    .Box(0.43f * side, foot + 0.028f, 0, 0.02f, 0.035f, 0.36f, 0);
        }
        piece.In(Walnut);
        piece.Bent(0.018f, 6, new(0.4f, 0.81f, -0.16f), new(0.44f, 0.9f, -0.16f), new(0.44f, 0.9f, 0.16f), new(0.4f, 0.81f, 0.16f));
        // Shelves are 0.03 thick, so goods stand at 0.75 on the upper and 0.23 on the lower one.
        piece.Put(-0.26f, 0.75f, 0.02f, Jug, yaw: 20).Put(-0.05f, 0.75f, -0.08f, Juice).Put(0.05f, 0.75f, 0.06f, Juice);
        piece.Put(0.26f, 0.75f, 0, Lemons);
        foreach (var (x, paint) in ((float, Color)[])[(-0.3f, Mint), (-0.17f, Coral)])
            piece.Put(x, 0.23f, 0, Bottle(Beside(main, paint, Sun)));
        piece.Put(0.17f, 0.23f, 0, Folded(White, main, 0.26f, 0.26f));

        // Glass is drawn only above the juice, from 0.07 up. The straw starts at 0.06, below the
        // surface, to look dipped in.
        static void Juice(Carpenter piece) => piece
            .In(Orange).Turned(0, 0, 0, 10, 0.026f, 0, 0.033f, 0.07f, 0, 0.07f)
            .In(Glass).Turned(0, 0, 0, 10, 0.0335f, 0.07f, 0.036f, 0.095f, 0.031f, 0.095f, 0.03f, 0.07f)
            .In(Coral).Rod(0, 0.06f, 0, 0.025f, 0.15f, -0.01f, 0.005f, 4);

        static void Lemons(Carpenter piece) => piece
            .In(Cream).Turned(0, 0, 0, 12, 0.045f, 0, 0.09f, 0.05f, 0.083f, 0.053f, 0.05f, 0.02f)
            .In(Sun).Ball(-0.025f, 0.06f, 0, 0.04f, 0.033f, 0.033f).Ball(0.03f, 0.055f, 0.025f, 0.036f, 0.03f, 0.03f)
            .In(Lime).Ball(0.002f, 0.088f, -0.02f, 0.034f, 0.03f, 0.03f);

        // The cap starts at 0.248, under the neck's end at 0.25, and is wider than the neck, so it
        // covers the opening.
        static Action<Carpenter> Bottle(Color paint) => piece => piece
            .In(paint).Banded(0, 0, 0, 10, Cream, 1, 2,
                0.045f, 0, 0.046f, 0.045f, 0.047f, 0.11f, 0.047f, 0.14f, 0.018f, 0.2f, 0.018f, 0.25f)
            .In(Cream).Post(0, 0.248f, 0, 0.022f, 0.022f, 8);
    }

    static void Jug(Carpenter piece) => piece
        .In(Sky).Banded(0, 0, 0, 12, White, 1, 2,
            0.05f, 0, 0.07f, 0.055f, 0.067f, 0.08f, 0.062f, 0.12f, 0.042f, 0.16f, 0.05f, 0.185f, 0.04f, 0.185f, 0.038f, 0.15f)
        .Bent(0.01f, 5, new(0.045f, 0.165f, 0), new(0.095f, 0.15f, 0), new(0.1f, 0.1f, 0), new(0.066f, 0.06f, 0));
}
