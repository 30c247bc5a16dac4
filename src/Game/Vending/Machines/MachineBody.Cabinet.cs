/*
 * Shapes the parts of the machine that stand still, from the box to the catch tray, into the Geo
 * passed in; HangFlap starts a Geo of its own, because the flap has to move. Measures are metres:
 * x counts from the machine's middle, y from the floor, and z runs from the back at 0 to the front
 * at -depth, so what lies nearer the customer has the smaller z. Colour and glow hold for the
 * shapes that follow, so the order of calls matters. Flat patches sit about a millimetre before
 * the surface behind them, or the two would flicker.
 */
namespace Pennyway;

// The machine's box itself, with a real hole behind the flap.
partial class MachineBody
{
    /// <summary>
    /// From the top button down. Keys takes the first and the last for its two coloured keys, so
    /// the order counts there too.
    /// </summary>
    static readonly Color[] selectors = [Color.Hex("F0806C"), Color.Hex("FFD65C"), Color.Hex("6DD19C")];

    void Cabinet(Geo g)
    {
        // The walls run 1 cm into the base and 1 cm into the head, so that no gap shows at the
        // joints.
        float middle = (bottom + top) / 2, wallHeight = top - bottom + 0.02f;
        g.Color(Teahouse ? Lacquer : deep).Box(new(0, 0.03f, 0.01f - depth / 2), new(width - 0.03f, 0.06f, depth - 0.03f), 0.015f);
        g.Color(paint);
        g.Box(new((StileWidth - width) / 2, middle, -depth / 2), new(StileWidth, wallHeight, depth), 0.012f);
        g.Box(new(PanelX, middle, -depth / 2), new(panelWidth, wallHeight, depth), 0.02f);
        // Juts 4 mm before the walls yet ends flush at the back: the centre moves forward by half
        // of what the depth gains.
        g.Box(new(0, (height + top) / 2, -depth / 2 - 0.002f), new(width, headHeight, depth + 0.004f), 0.03f);
        Base(g, -depth - 0.002f, 0.02f);
        g.Color(Teahouse ? Lacquer : paint.Towards(Cream, 0.6f));
        Patch(g, 0, bottom - 0.03f, -depth - 0.0035f, width - 0.05f, 0.014f);
        Patch(g, 0, 0.105f, -depth - 0.0035f, width - 0.05f, 0.028f);
        var roof = Teahouse ? Lacquer : paint.Towards(deep, 0.55f);
        g.Color(roof).Box(new(0, height + 0.012f, -depth / 2 - 0.006f), new(width + 0.024f, 0.05f, depth + 0.024f), 0.024f);
    }

    // The block under the window: its face is built around the hole that goods fall into.
    void Base(Geo g, float front, float bevel)
    {
        const float plinthFoot = 0.06f;                                   // metres
        const float hatchDepth = 0.16f;                                   // metres
        // The flat face ends at inner, and the bevel leads from there back to edge. With a width
        // of 1 and a bevel of 0.02 the face ends at 0.48 and the side wall stands at 0.5.
        float x = width / 2, inner = x - bevel, edge = front + bevel, back = front + hatchDepth;
        float from = WindowX - HatchWidth / 2, to = WindowX + HatchWidth / 2;
        float foot = HatchY - HatchHeight / 2, lintel = HatchY + HatchHeight / 2;
        // Four plates leave the hole free: full width below and above it, then the rest to its
        // left and right. The hatch must lie within the face, or a plate would get a negative
        // size.
        Plate(-inner, inner, plinthFoot, foot);
        Plate(-inner, inner, lintel, bottom);
        Plate(-inner, from, foot, lintel);
        Plate(to, inner, foot, lintel);
        foreach (var side in Geo.Sides)
        {
            // Both sides list their corners in the same order; only the facing and the sign of x
            // change.
            float near = side * inner, far = side * x;
            g.Poly(new(side, 0, -1),
                [new(near, plinthFoot, front), new(near, bottom, front), new(far, bottom, edge), new(far, plinthFoot, edge)]);
            g.Poly(new(side, 0, 0), [new(far, plinthFoot, edge), new(far, bottom, edge), new(far, bottom, 0), new(far, plinthFoot, 0)]);
        }
        g.Color(Recess);
        Patch(g, WindowX, HatchY, back, HatchWidth, HatchHeight);
        g.Color(Recess.Towards(Color.White, 0.2f));
        g.Poly(Vector3.UnitY, [new(from, foot, back), new(from, foot, front), new(to, foot, front), new(to, foot, back)]);
        Cheek(Vector3.UnitX, from);
        Cheek(-Vector3.UnitX, to);

        void Plate(float x0, float x1, float y0, float y1) => Patch(g, (x0 + x1) / 2, (y0 + y1) / 2, front, x1 - x0, y1 - y0);

        void Cheek(Vector3 facing, float at) =>
            g.Poly(facing, [new(at, foot, back), new(at, lintel, back), new(at, lintel, front), new(at, foot, front)]);
    }

    // Behind the glass: pale and lit from above, so that the goods stand out.
    void Inside(Geo g)
    {
        var (low, high) = (trim.Towards(UnitParts.Violet, 0.06f), trim.Towards(UnitParts.Violet, 0.3f));
        // Each tray gets its own fade, so the shading starts anew above every shelf. The lowest
        // one starts at the window's foot instead of TrayY(0), and the topmost asks for TrayY one
        // past the last tray.
        if (spec.HasColumns) g.Fade(WindowX, bottom, top, -0.046f, WindowWidth, low, high, 0.5f, 0.25f);
        else
            for (var tray = 0; tray < spec.Trays; tray++)
            {
                var foot = tray == 0 ? bottom : TrayY(tray);
                g.Fade(WindowX, foot, TrayY(tray + 1), -0.046f, WindowWidth, low, high, 0.5f, 0.25f);
            }
        // Has to go back to 0 after the lamp, or the floor would shine as well.
        g.Glow = 0.4f;
        g.Color(trim.Towards(UnitParts.Violet, 0.16f));
        Wall(Vector3.UnitX, left + 0.001f);
        Wall(-Vector3.UnitX, right - 0.001f);
        g.Color(new(1, 0.97f, 0.84f)).Box(new(WindowX, top - 0.012f, 0.05f - depth), new(WindowWidth - 0.04f, 0.018f, 0.03f));
        g.Glow = 0;
        var floor = bottom + 0.002f;
        g.Color(trim);
        g.Poly(Vector3.UnitY, [new(left, floor, -0.045f), new(left, floor, -depth), new(right, floor, -depth), new(right, floor, -0.045f)]);

        void Wall(Vector3 facing, float x) =>
            g.Poly(facing, [new(x, bottom, -0.045f), new(x, top, -0.045f), new(x, top, -depth), new(x, bottom, -depth)]);
    }

    // Display, keys, coin slot and coin return.
    void Controls(Geo g)
    {
        float display = top - DisplayBelowTop, front = -depth;
        // The plate reaches down 0.62 or 0.86 from the window's top, but stops 0.1 above its foot.
        // A mini machine with its window from 0.5 to 1 would get 0.38, so 0.6 is taken.
        float high = top - 0.03f, low = Math.Max(bottom + 0.1f, top - (spec.Mini ? 0.62f : 0.86f));
        g.Color(paint.Towards(Cream, 0.78f));
        g.Box(new(PanelX, (high + low) / 2, front - 0.004f), new(panelWidth - 0.04f, high - low, 0.014f), 0.012f);
        // Every layer has to clear the one before: the plate juts out 11 mm, this frame 19 mm, and
        // the screen lies at 20.5 mm.
        g.Color(Recess).Box(new(PanelX, display, front - 0.013f), new(panelWidth - 0.06f, 0.072f, 0.012f), 0.008f);
        g.Glow = 0.5f;
        g.Color(new(0.68f, 0.95f, 0.78f));
        Patch(g, PanelX, display, front - 0.0205f, panelWidth - 0.078f, 0.054f);
        g.Glow = 0;

        // Must follow what is drawn next: the last selector ends 0.155 below the display's middle,
        // the last row of keys 0.188.
        var keysEnd = spec.HasColumns ? display - 0.19f : display - 0.235f;
        if (spec.HasColumns) Selectors(g, display, front);
        else Keys(g, display, front);

        // Below the keys and at most 1 m up, but the lower limit wins: the coin return ends 0.159
        // below the slot and has to stay on the plate. With low at 0.9 and keysEnd at 1.3 the slot
        // sits at 1.1.
        var slot = Math.Max(low + 0.2f, Math.Min(keysEnd, 1));
        CoinSlot = new(PanelX, slot, front - 0.026f);
        g.Color(Honey);
        Oval(g, new(PanelX, slot + 0.004f, front - 0.0125f), 0.052f, 0.052f, 16);
        g.Color(Chrome).Box(new(PanelX, slot, front - 0.016f), new(0.042f, 0.066f, 0.014f), 0.008f);
        g.Box(new(PanelX, slot - 0.13f, front - 0.016f), new(0.082f, 0.058f, 0.022f), 0.01f);
        g.Color(Recess);
        Patch(g, PanelX, slot, front - 0.0238f, 0.009f, 0.044f);
        Patch(g, PanelX, slot - 0.128f, front - 0.0278f, 0.058f, 0.034f);
    }

    // A coloured button for each drink.
    void Selectors(Geo g, float display, float front)
    {
        for (var i = 0; i < selectors.Length; i++)
        {
            var at = new Vector3(PanelX, display - 0.07f - 0.036f * i, front - 0.016f);
            g.Color(selectors[i]).Box(at, new(panelWidth - 0.075f, 0.026f, 0.014f), 0.008f);
        }
    }

    // Digits in three columns; beside the last row's middle one a red and a green key.
    void Keys(Geo g, float display, float front)
    {
        for (var key = 0; key < 12; key++)
        {
            var (row, column) = (key / 3, key % 3 - 1);
            // Used only in the last row, beside the middle: key 9 is row 3, column -1 and takes
            // the first colour, key 10 stays white, key 11 takes the third.
            var last = column < 0 ? selectors[0] : selectors[2];
            var at = new Vector3(PanelX + column * (panelWidth - 0.05f) * 0.277f, display - 0.07f - 0.035f * row, front - 0.015f);
            g.Color(row < 3 || column == 0 ? Color.White : last);
            g.Box(at, new((panelWidth - 0.07f) / 3.5f, 0.026f, 0.012f), 0.0075f);
        }
    }

    /// <summary>
    /// The bars lie wholly outside the hole, their inner edges on its rim. The level ones are
    /// longer by two bar widths, which closes the corners.
    /// </summary>
    void HatchFrame(Geo g)
    {
        var front = -0.01f - depth;
        g.Color(Chrome);
        foreach (var side in Geo.Sides)
        {
            g.Box(new(WindowX, HatchY + side * (HatchHeight / 2 + 0.009f), front), new(HatchWidth + 0.036f, 0.018f, 0.026f), 0.008f);
            g.Box(new(WindowX + side * (HatchWidth / 2 + 0.009f), HatchY, front), new(0.018f, HatchHeight, 0.026f), 0.008f);
        }
    }

    // The catch tray: what comes out stays in sight before the flap.
    void CatchTray(Geo g)
    {
        const float juts = 0.15f;                                         // metres
        const float rim = 0.035f;                                         // metres
        // As wide as the hatch frame. The plate's upper side is exactly at TrayFloor, and the rim
        // rises 15.5 mm above it.
        float front = -depth - 0.01f, wide = HatchWidth + 0.036f, floor = TrayFloor;
        g.Color(Cream).Box(new(WindowX, floor - 0.009f, front - juts / 2), new(wide, 0.018f, juts));
        g.Color(Chrome).Box(new(WindowX, floor - 0.002f, front - juts), new(wide + 0.012f, rim, 0.014f), 0.0075f);
        foreach (var side in Geo.Sides) g.Box(new(WindowX + side * wide / 2, floor - 0.002f, front - juts / 2), new(0.012f, rim, juts));
    }

    // Hangs the flap by its upper edge.
    Node HangFlap()
    {
        // The node sits at the upper edge and the leaf is modelled from 0 down to -0.14, so a turn
        // of the node swings it from there.
        var flap = new Node("Flap", body) { LocalPosition = new(WindowX, HatchY + 0.073f, -0.004f - depth) };
        var g = UnitParts.Start(catalog);
        g.Color(trim).Box(new(0, -0.07f, 0), new(HatchWidth - 0.01f, 0.14f, 0.01f), 0.0075f);
        // The grip takes 45 % of the hatch's width up to 0.2: a hatch of 0.4 gets 0.18, one of 0.6
        // gets 0.2.
        g.Color(deep).Box(new(0, -0.112f, -0.01f), new(Math.Min(0.45f * HatchWidth, 0.2f), 0.026f, 0.012f), 0.0075f);
        g.Color(Honey);
        for (var i = -1; i <= 1; i++)
        {
            var x = i * 0.06f;
            g.Poly(-Vector3.UnitZ, [new(x - 0.018f, -0.04f, -0.0055f), new(x + 0.018f, -0.04f, -0.0055f), new(x, -0.066f, -0.0055f)]);
        }
        g.Stand("FlapLeaf", flap);
        return flap;
    }
}
