/*
 * Furnishes the terrace that Flat has already given a floor and a low parapet: posts and beams
 * first, then vines and grapes, then the table and pots. Vines and pots draw from the kit's dice,
 * so their order matters, while TeaTable draws nothing. At the end Terrace leaves places in Kit
 * for a sitter, a cat and whatever grows on the pergola. Kit.FromAbove changes how many vines
 * there are, where they go and how fine they are.
 */
using static Pennyway.Neighbourhood;

namespace Pennyway;

// The florist's roof: a pergola under vines, and a table for two.
partial class HouseRoofs
{
    void Terrace(Geo g, in House house)
    {
        float top = house.Top, face = house.Face, middleX = house.Middle;
        float left = house.X0 + 0.7f, right = house.X1 - 0.7f, span = right - left;
        float front = face + 1.2f, back = face + 4.4f;
        g.Paint = Wood;
        foreach (float x in (float[])[left, right])
            foreach (float z in (float[])[front, back]) g.Box(x, top + 1.15f, z, 0.1f, 2.3f, 0.1f);
        // Seven beams at steps of a sixth of the span. The 0.01 keeps the last one when the added
        // steps round to slightly past right.
        for (float x = left; x <= right + 0.01f; x += span / 6) g.Box(x, top + 2.33f, face + 2.8f, 0.06f, 0.08f, 3.6f);
        g.Box(middleX, top + 2.25f, front, span + 0.3f, 0.1f, 0.1f);
        g.Box(middleX, top + 2.25f, back, span + 0.3f, 0.1f, 0.1f);

        // A vine takes eight draws in either view, but 14 vines take 112 and 34 take 272, so the
        // leaves, grapes and pots that follow fall differently in the two views.
        for (int i = 0; i < (Kit.FromAbove ? 14 : 34); i++) Vine(i);
        foreach (float x in (float[])[left, right])
            for (int k = 0; k < 5; k++)
            {
                g.Paint = Vary(Leaf, 0.25f);
                Vector3 at = new(x + Within(-0.08f, 0.08f), top + 0.5f + 0.4f * k, front + Within(-0.06f, 0.06f));
                g.Sphere(at, new(0.14f, 0.18f, 0.12f), Toon, 1, 0.3f, k);
            }
        g.Paint = new(0.55f, 0.36f, 0.6f);
        for (int i = 0; i < 4; i++)
        {
            // The grapes hang below the cross beams at 2.25 and, as 3.2 is the distance from front
            // to back, stay under the pergola.
            Vector3 grapes = new(Between(left + 0.3f, right - 0.3f, Roll()), top + 2.1f, front + 3.2f * Roll());
            g.Sphere(grapes, new(0.08f, 0.14f, 0.08f), Toon, 1);
        }

        float table = middleX - 0.4f, depth = face + 2.8f;
        TeaTable(g, new(table, top, depth));
        Pots(g, new(house.X0 + 0.3f, top + 0.04f, face + 0.4f), 4);
        Pots(g, new(house.X1 - 1.1f, top + 0.04f, face + 0.4f), 3);
        Pots(g, new(house.X1 - 0.9f, top + 0.04f, back + 0.6f), 3);
        // Next to the right-hand chair, which TeaTable puts 0.73 from the table's middle; move
        // both together.
        Kit.TerraceSeat = new(table + 0.7f, top, depth);
        Kit.PergolaFrom = new(left, top + 2.3f, front - 0.25f);
        Kit.PergolaTo = new(right, top + 2.72f, back);
        // The 0.62 is the terrace parapet of 0.55 in Flat plus 0.07 for its coping, so it has to
        // follow if that height changes.
        Kit.TerraceCat = new(house.X0 + 0.85f, top + 0.62f, face + 0.06f);

        // over the pergola; seen from above it is low and coarse, as single leaves will lie on it
        void Vine(int i)
        {
            var green = Color.Lerp(Leaf, new(0.6f, 0.78f, 0.4f), Roll());
            g.Paint = Vary(green, 0.2f);
            float along = Roll(), lift = Within(-0.08f, 0.14f), deepIn = Roll();
            // Moves the drawn place to the left edge, the right edge or the front by i % 3. Vine 4
            // with 0.5 and 0.5 goes to 0.94 along and 0.45 deep, at the right edge.
            if (Kit.FromAbove) (along, deepIn) = Frame(along, deepIn, i);
            Vector3 at = new(left + span * along, top + 2.4f + lift, front + 3.2f * deepIn);
            Vector3 size = new(Within(0.22f, 0.38f), Within(0.16f, 0.26f), Within(0.2f, 0.34f));
            if (Kit.FromAbove) size.Y *= 0.5f;
            g.Sphere(at, size, Toon, Kit.FromAbove ? 0 : 2, 0.35f, 1.7f * i);
        }
    }

    /// <summary>Where vines go on a pergola seen from above: they leave the middle free,
    /// so that one looks down on the table, and over it on the lane. Both from 0 to 1.</summary>
    public static (float Along, float Deep) Frame(float along, float depth, int which) => (which % 3) switch
    {
        0 => (0.12f * along, 0.9f * depth),
        1 => (1 - 0.12f * along, 0.9f * depth),
        _ => (along, 0.1f * depth),
    };

    void TeaTable(Geo g, Vector3 at)
    {
        g.Paint = new(0.96f, 0.96f, 0.94f);
        g.Cylinder(at + new Vector3(0, 0.7f, 0), 0.42f, 0.04f, Toon, 12);
        g.Paint = new(0.9f, 0.45f, 0.45f);
        g.Cylinder(at + new Vector3(0, 0.66f, 0), 0.45f, 0.05f, Toon, 12);
        g.Paint = ShopPaint.Ink;
        g.Box(at.X, at.Y + 0.33f, at.Z, 0.05f, 0.66f, 0.05f);
        // At 0.74 they rest on the white top, which begins at 0.7 and is 0.04 thick; the cups then
        // start at the saucers' upper side.
        Vector3[] saucers = [at + new Vector3(-0.12f, 0.74f, 0.05f), at + new Vector3(0.14f, 0.74f, -0.06f)];
        g.Paint = new(0.98f, 0.97f, 0.94f);
        foreach (var saucer in saucers) g.Cylinder(saucer, 0.055f, 0.012f, Toon, 8);
        g.Paint = new(0.78f, 0.3f, 0.2f);
        foreach (var saucer in saucers) g.Cylinder(saucer + new Vector3(0, 0.012f, 0), 0.03f, 0.07f, Toon, 6, 0.036f);
        g.Paint = ShopPaint.Teal;
        foreach (float side in Geo.Sides)
        {
            // The seat begins 0.51 from the middle, clear of the cloth's radius of 0.45.
            float x = at.X + side * 0.73f;
            g.Box(x, at.Y + 0.42f, at.Z, 0.44f, 0.05f, 0.4f);
            g.Box(x + 0.21f * side, at.Y + 0.7f, at.Z, 0.04f, 0.5f, 0.4f);
            foreach (float dx in (float[])[-0.19f, 0.19f])
                foreach (float dz in (float[])[-0.17f, 0.17f]) g.Box(x + dx, at.Y + 0.2f, at.Z + dz, 0.03f, 0.4f, 0.03f);
        }
    }
}
