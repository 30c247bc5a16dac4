/*
 * Builds windows and what goes with them into two meshes, `g` for the solid parts and `glow` for
 * the halo before a lit pane. Window stacks its layers outward from the wall's face, towards
 * smaller z, and lets Dress add shutters, flowers or an air conditioner. Bay puts up a box and has
 * BayStorey call Window for each pane, with the box's front as the wall. Balcony works without
 * either. Flower boxes seen from above and washing lines are also noted in Kit's lists.
 */
using static System.MathF;
using static Pennyway.Neighbourhood;

namespace Pennyway;

/// <summary>Windows with all that hangs on them, balconies, bays and pots.</summary>
sealed class HouseWindows(HouseKit kit) : HousePart(kit)
{
    const float ThroughCloth = 0.26f;                                     // share of a lamp's light that comes through the curtains

    static readonly Color lamplit = new(1, 0.8f, 0.56f);

    /// <summary>Builds a window. `x`: the middle, `sill`: its height, then the opening's size and the wall's face.
    /// `alone`: none right beside it.</summary>
    public void Window(
        Geo g, Geo glow, in House house, float x, float sill, float width, float height, float z, bool door, bool alone = true)
    {
        // From the wall outwards: the frame ends at z - 0.05, the glass lies at z - 0.062, the
        // curtains at z - 0.067, the bars reach z - 0.078 and the halo floats at z - 0.085. The
        // gaps are millimetres, so moving one layer can bury another.
        float middleY = sill + height / 2;
        g.Paint = house.Trim;
        g.Box(x, middleY, z - 0.025f, width + 0.14f, height + 0.14f, 0.05f);
        if (!house.Arched && alone) g.Box(x, sill + height + 0.13f, z - 0.05f, width + 0.32f, 0.09f, 0.12f);
        var pane = Vary(PaneColor, 0.18f);
        if (house.Arched)
        {
            g.Paint = house.Trim;
            // At its foot the trim's arch is 0.07 wider on either side than the pane's, just like
            // the square frame below, so the edge runs on without a step.
            g.Extrude(Arch(x, sill + height, width / 2 + 0.07f), z - 0.05f, z, Toon);
            g.Paint = Vary(PaneColor, 0.12f);
            g.Extrude(Arch(x, sill + height, width / 2), z - 0.062f, z - 0.05f, Toon);
        }
        (Color Cloth, float Tied)? drapes = Chance(0.65f) ? (Any(Curtains), Chance(0.4f) ? 0.3f : 0.2f) : null;
        g.Paint = house.Trim;
        g.Box(x, middleY, z - 0.07f, 0.04f, height, 0.016f);
        if (!door) g.Box(x, sill + 0.64f * height, z - 0.07f, width, 0.04f, 0.016f);
        g.Box(x, sill - 0.05f, z - 0.08f, width + 0.24f, 0.07f, 0.17f);
        if (!door) Dress(g, house, x, sill, width, height, z, alone);

        bool home = Chance(door ? 0.7f : 0.58f);
        // The brightness comes from the window's place, not from a throw of its own.
        float lit = home ? Lighting.Window(Geo.Hash(x, sill)) : 0;
        // The curtains were picked above but are hung only here, because their colour and glow
        // depend on whether anyone is home. The glow has to go back to 0, or the parts built next
        // in `g` would shine too.
        if (drapes is { } pair)
        {
            (g.Paint, g.Glow) = home ? (Color.Lerp(pair.Cloth, lamplit, 0.36f), ThroughCloth) : (pair.Cloth, 0);
            Drapes(g, x, sill, width, height, z - 0.067f, pair.Tied);
            g.Glow = 0;
        }
        // A lit pane is warmest at the bottom, a dark one runs from inky below to paler above.
        var low = home ? Color.Lerp(pane, lamplit, 0.75f) : Color.Lerp(pane, ShopPaint.Ink, 0.2f);
        var high = home ? Color.Lerp(pane, lamplit, 0.6f) : Color.Lerp(pane, Color.White, 0.25f);
        g.Fade(x, sill, sill + height, z - 0.062f, width, low, high, lit, lit);
        if (!home) return;
        var lamp = Chance(0.15f) ? new Color(0.6f, 0.75f, 1) : new Color(1, Within(0.62f, 0.76f), Within(0.2f, 0.4f));
        lamp = Color.Lerp(ShopPaint.Ink, lamp, Within(0.7f, 1));
        if (Kit.FromAbove) lamp = Color.Lerp(new(0, 0, 0), lamp, 0.45f);  // from upstairs one looks in from close by
        Glow(glow, new(x, middleY, z - 0.085f), new(1.25f * width, 1.15f * height), lit, lamp, round: false);
    }

    // A pair of curtains, each tied back to the frame. There either covers only a share of the window.
    static void Drapes(Geo g, float x, float sill, float width, float height, float z, float tiedShare)
    {
        // Each curtain is two quads that meet at the tie, 38% of the way up. In a window 1 m wide
        // with a share of 0.3, the inner edge is 0.12 from the middle at the top, 0.2 at the tie
        // and 0.13 at the sill.
        float top = sill + height, tie = sill + 0.38f * height;
        foreach (float side in Geo.Sides)
        {
            float outer = x + side * width / 2;
            float waist = outer - side * tiedShare * width;
            float hem = waist - side * 0.07f * width;
            g.Poly(-Vector3.UnitZ, [new(outer, tie, z), new(outer, top, z), new(x + side * 0.12f * width, top, z), new(waist, tie, z)]);
            g.Poly(-Vector3.UnitZ, [new(outer, sill, z), new(outer, tie, z), new(waist, tie, z), new(hem, sill, z)]);
        }
    }

    // Shutters, a flower box, an air conditioner: whatever this window got.
    void Dress(Geo g, in House house, float x, float sill, float width, float height, float z, bool alone)
    {
        if (Chance(0.55f) && alone) Shutters(g, house, x, sill, width, height, z);     // in a bay they would cover the next window
        if (Chance(0.4f)) FlowerBox(g, x, sill, width, z);
        if (!Chance(0.12f)) return;
        float air = x + width / 2 + 0.42f;
        // The unit is 0.52 wide, so 0.3 from its middle leaves 0.04 to the house's edge. Beside a
        // window 1 m wide at x = 0 it sits at 0.92 and needs X1 beyond 1.22.
        if (house.X1 <= air + 0.3f) return;
        g.Paint = new(0.94f, 0.94f, 0.92f);
        g.Box(air, sill + 0.2f, z - 0.13f, 0.52f, 0.36f, 0.24f);
        g.Paint = new(0.62f, 0.64f, 0.68f);
        g.Box(air + 0.08f, sill + 0.2f, z - 0.252f, 0.26f, 0.26f, 0.006f);
    }

    static void Shutters(Geo g, in House house, float x, float sill, float width, float height, float z)
    {
        foreach (float side in Geo.Sides)
        {
            // Half as wide as the window, and starting where the frame ends: for a width of 1 a
            // shutter covers 0.57 to 1.07 from the middle.
            float at = x + side * (0.75f * width + 0.07f);
            g.Paint = house.Shutter;
            g.Box(at, sill + height / 2, z - 0.04f, width / 2, height + 0.04f, 0.035f);
            g.Paint = Color.Lerp(house.Shutter, ShopPaint.Ink, 0.22f);
            for (int j = 1; j <= 5; j++) g.Box(at, sill + j * height / 6, z - 0.06f, 0.42f * width, 0.018f, 0.008f);
        }
    }

    static Vector2[] Arch(float x, float y, float radius)
    {
        var outline = new Vector2[9];
        // Nine points over half a circle, 22.5 degrees apart and flattened to 85% of the height:
        // from (x + radius, y) over (x, y + 0.85 radius) to (x - radius, y).
        for (int i = 0; i < 9; i++) outline[i] = new(x + radius * Cos(i * PI / 8), y + 0.85f * radius * Sin(i * PI / 8));
        return outline;
    }

    void FlowerBox(Geo g, float x, float sill, float width, float z)
    {
        g.Paint = Wood;
        g.Box(x, sill + 0.02f, z - 0.2f, width + 0.08f, 0.16f, 0.2f, 0.02f);
        if (Kit.FromAbove) Kit.FlowerBoxes.Add((new(x, sill + 0.1f, z - 0.3f), width));
        g.Paint = Leaf;
        g.Sphere(new(x, sill + 0.14f, z - 0.2f), new(0.52f * width, 0.1f, 0.12f), Toon, 1, 0.3f, x);
        var main = Any(Blooms);
        // On for the blossoms alone; left on, it would also hold for whatever is built next.
        g.Blooming = true;
        for (int i = 0; i < 5; i++)
        {
            g.Paint = Chance(0.75f) ? main : Any(Blooms);
            Vector3 at = new(x - 0.4f * width + 0.2f * width * i, sill + 0.2f + Within(-0.02f, 0.03f), z - 0.24f + Within(-0.03f, 0.03f));
            g.Sphere(at, new(0.065f), Toon, 0);
        }
        g.Blooming = false;
    }

    public void Balcony(Geo g, in House house, float floor, float width)
    {
        float middleX = house.Middle, face = house.Face;
        g.Paint = Color.Lerp(house.Trim, ShopPaint.Ink, 0.08f);
        g.Box(middleX, floor + 0.04f, face - 0.39f, width, 0.12f, 0.78f);
        var railing = Chance(0.5f) ? ShopPaint.Ink : Color.Lerp(house.Shutter, ShopPaint.Ink, 0.3f);
        g.Paint = railing;
        g.Box(middleX, floor + 1, face - 0.76f, width, 0.05f, 0.05f);
        g.Box(middleX - width / 2 + 0.02f, floor + 1, face - 0.39f, 0.05f, 0.05f, 0.78f);
        g.Box(middleX + width / 2 - 0.02f, floor + 1, face - 0.39f, 0.05f, 0.05f, 0.78f);
        // The bars stand on the slab, whose top is at floor + 0.1, and end at the rail at floor +
        // 1. A balcony 2 m wide gets 15.
        for (float x = middleX - width / 2 + 0.06f; x < middleX + width / 2 - 0.04f; x += 0.13f)
            g.Box(x, floor + 0.55f, face - 0.76f, 0.022f, 0.9f, 0.022f);
        if (Chance(0.75f)) Pots(g, new(middleX - width / 2 + 0.3f, floor + 0.1f, face - 0.35f), Some(2, 4));
        if (Chance(0.4f)) Chair(g, new(middleX + 0.2f * width, floor + 0.1f, face - 0.4f));
        if (!Chance(0.55f)) return;
        float line = floor + 1.55f, before = face - 0.64f;
        // The line is noted here, not drawn. Anything added below this would be skipped together
        // with it by the return above.
        Kit.WashingLines.Add((new(middleX - 0.42f * width, line, before), new(middleX + 0.42f * width, line, before)));
    }

    void Chair(Geo g, Vector3 at)
    {
        g.Paint = Chance(0.5f) ? ShopPaint.Coral : ShopPaint.Teal;
        g.Box(at.X, at.Y + 0.42f, at.Z, 0.36f, 0.05f, 0.34f);
        g.Box(at.X, at.Y + 0.7f, at.Z + 0.15f, 0.36f, 0.5f, 0.04f);
        foreach (float x in (float[])[-0.15f, 0.15f])
            foreach (float z in (float[])[-0.14f, 0.14f]) g.Box(at.X + x, at.Y + 0.2f, at.Z + z, 0.03f, 0.4f, 0.03f);
    }

    public void Bay(Geo g, Geo glow, in House house, float width, int storeys)
    {
        float middleX = house.Middle, face = house.Face;
        // `storeys` counts from above the ground floor: with 2 of them and a StoreyHeight of 3,
        // the box ends 5.8 above GroundHeight.
        float low = house.GroundHeight + 0.05f, high = house.GroundHeight + house.StoreyHeight * storeys - 0.2f;
        g.Paint = Color.Lerp(house.Wall, Color.White, 0.35f);
        g.Box(middleX, (low + high) / 2, face - 0.31f, width, high - low, 0.62f);
        g.Paint = house.Trim;
        if (storeys == house.Storeys - 1)                                 // the eaves run on around it
        {
            g.Box(middleX, house.Top - 0.08f, face - 0.4f, width + 0.24f, 0.16f, 0.8f);
            g.Box(middleX, house.Top - 0.22f, face - 0.36f, width + 0.1f, 0.1f, 0.64f);
        }
        else g.Box(middleX, high + 0.05f, face - 0.35f, width + 0.24f, 0.12f, 0.82f);
        g.Box(middleX, low - 0.02f, face - 0.33f, width + 0.12f, 0.1f, 0.74f);
        g.Paint = Color.Lerp(house.Trim, ShopPaint.Ink, 0.12f);
        for (int k = -1; k <= 1; k++)                                     // brackets: short, or they hide the shop's sign
            g.Box(middleX + k * 0.4f * width, low - 0.12f, face - 0.2f, 0.1f, 0.12f, 0.4f);
        for (int i = 0; i < storeys; i++) BayStorey(g, glow, house, width, house.GroundHeight + house.StoreyHeight * i + 0.7f);
    }

    void BayStorey(Geo g, Geo glow, in House house, float width, float sill)
    {
        float middleX = house.Middle, face = house.Face, height = 0.55f * house.StoreyHeight;
        int panes = width > 1.9f ? 3 : 2;
        for (int j = 0; j < panes; j++)
        {
            // The panes share the width equally. A bay 2.4 wide has slots of 0.8 and openings of
            // 0.54, and the frames, 0.68 wide, stand 0.12 apart. A slot has to be wider than 0.26
            // to leave any opening.
            float x = middleX - width / 2 + (j + 0.5f) * width / panes;
            // The 0.62 is the depth of the box in Bay; change both together, or the windows sink
            // into it or float before it.
            Window(g, glow, house, x, sill, width / panes - 0.26f, height, face - 0.62f, door: false, alone: false);
        }
        var pane = Vary(PaneColor, 0.1f);
        float middle = sill + 0.275f * house.StoreyHeight;
        foreach (float side in Geo.Sides)
        {
            g.Paint = house.Trim;
            // Trim and pane are thin plates on the bay's side: the trim ends 0.008 outside the
            // wall and the pane 0.016, so the glass covers the trim's middle and leaves a border.
            g.Box(middleX + side * (width / 2 + 0.004f), middle, face - 0.31f, 0.008f, height + 0.14f, 0.48f);
            g.Paint = pane;
            g.Box(middleX + side * (width / 2 + 0.01f), middle, face - 0.31f, 0.012f, height, 0.341f);
        }
    }
}
