/*
 * Builds the piece in the free middle of one storey and bakes it onto a node placed there. Build
 * chooses by floor: 0, 1 and 2 go to the corner classes, and any other floor goes to Treat, which
 * picks cakes or a bench by whether the number is even. The layers' transforms are set before a
 * builder runs, so the builders here draw in coordinates around zero. Bench takes a position of
 * its own and can be placed within other pieces.
 */
namespace Pennyway.Content;

/// <summary>What stands in the free middle of a storey: flowers and tea on the ground floor, what children play with, a furnished corner,
/// and the café's cakes and benches.</summary>
static class StoreyNook
{
    public static Node Build(Node storey, ShopCatalog catalog, int floor, int number, float x)
    {
        var nook = new Node("Nook", storey) { LocalPosition = new(x, 0, Nooks.Z(floor)) };
        var to = new Layers(catalog);
        // The layers get the same offset as the node, and they need it before anything is drawn,
        // because the builders below know nothing of x or of the floor's z.
        to.Solid.At = to.Shade.At = to.Lamp.At = Matrix4x4.CreateTranslation(nook.LocalPosition);
        if (floor == 0) GroundCorner.Build(to, nook, catalog, number);
        else if (floor == 1) PlayCorner.Build(to, nook, catalog, number);
        else if (floor == 2) HomeCorner.Build(to, number);
        else Treat(to, number);
        to.Bake("Nook", nook, 100);
        return nook;
    }

    static void Treat(Layers to, int number)
    {
        to.OnFloor(0, 0, 1.55f, 0.75f, 0.6f);
        if (number % 2 == 0) Cakes(to.Solid);
        else Rest(to.Solid);
    }

    // What is left of yesterday's party, on a brass trolley between two plants.
    static void Cakes(Geo g)
    {
        g.Color("E0AE4A");
        foreach (var (side, back) in Corners)
        {
            g.Tube(new(0.36f * side, 0.05f, 0.16f * back), new(0.36f * side, 0.6f, 0.16f * back), 0.014f, 5);
            g.Color("5A4650").Ball(new(0.36f * side, 0.04f, 0.16f * back), new(0.04f), 1);
            // The wheel has just changed the current colour, so brass is set again for the next
            // corner's leg.
            g.Color("E0AE4A");
        }
        foreach (float y in (float[])[0.2f, 0.5f]) g.Color("FFF3DC").Box(0, y, 0, 0.76f, 0.03f, 0.38f, 0.012f);
        // Each y is the upper side of a shelf: the board at 0.5 is 0.03 thick, so what stands on
        // it starts at 0.515.
        foreach (var (x, y, size, body, icing) in ((float, float, float, string, string)[])
        [
            (-0.2f, 0.515f, 1, "E0B07A", "F7A3B5"), (0.16f, 0.515f, 0.8f, "8A5A3C", "FFF7EC"),
            (-0.08f, 0.215f, 0.9f, "F2C98A", "FFD65C"),
        ])
        {
            // Only the plate's width follows size. It stays 0.012 thick, so the cake can start at
            // y + 0.012 whatever its size.
            g.Color("FFFDF7").Lathe(new(x, y, 0), size, 1, [0.16f, 0, 0.17f, 0.012f, 0, 0.012f], 14);
            g.Color(body).Lathe(new(x, y + 0.012f, 0), size, size, [0.13f, 0, 0.13f, 0.07f], 14);
            g.Color(icing).Lathe(new(x, y + 0.012f, 0), size, size, [0.135f, 0.06f, 0.138f, 0.1f, 0.1f, 0.115f, 0, 0.115f], 14);
            g.Color("D8354F").Ball(new(x, y + 0.14f * size, 0), new(0.026f), 1);
        }
        foreach (float side in Sides)
            Props.Pot(g, new(0.66f * side, 0, -0.02f), 1.35f, side > 0 ? "FFC83D" : "F0637A", side > 0 ? "3F9C9A" : "FFF3DC");
    }

    // A bench with cushions and a box of flowers beside it.
    static void Rest(Geo g)
    {
        Bench(g, new(-0.12f, 0, 0), "F0A08C", "7FA3DB", "FFD98A");
        g.Color("E4805A").Lathe(new(0.62f, 0, 0), [0.1f, 0, 0.15f, 0.2f, 0.16f, 0.24f, 0, 0.23f], 10);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])
        [
            (-0.08f, 0.33f, 0.02f, 0.13f), (0.08f, 0.35f, -0.02f, 0.13f), (0, 0.43f, 0.03f, 0.12f),
        ])
            g.Color("6DB36A").Ball(new(0.62f + x, y, z), new(size), 1, 0.2f);
        foreach (var (x, y, z) in ((float, float, float)[])
        [
            (-0.12f, 0.4f, -0.1f), (0.02f, 0.36f, -0.15f), (0.13f, 0.43f, -0.09f), (-0.02f, 0.5f, -0.08f),
        ])
            g.Color("FFD65C").Ball(new(0.62f + x, y, z), new(0.05f, 0.05f, 0.03f), 1);
    }

    /// <summary>
    /// The position is the bench's middle on the floor. The parts overlap by 0.005 so that no gap
    /// shows: the board ends at 0.135 and the seat begins at 0.13.
    /// </summary>
    public static void Bench(Geo g, Vector3 at, string seat, string left, string right)
    {
        g.Color("C08A5A");
        foreach (float side in Sides) g.Box(at + V(0.42f * side, 0.05f, 0), new(0.06f, 0.1f, 0.34f));
        g.Color("D9A066").Box(at + V(0, 0.115f, 0), new(1.02f, 0.04f, 0.4f));
        g.Color(seat).Box(at + V(0, 0.18f, 0), new(0.98f, 0.1f, 0.38f), 0.035f);
        g.Color("D9A066").Box(at + V(0, 0.31f, 0.19f), new(1.02f, 0.28f, 0.035f), 0.012f);
        foreach (float side in Sides)
        {
            g.Color("D9A066").Box(at + V(0.4f * side, 0.25f, 0.19f), new(0.05f, 0.3f, 0.03f));
            g.Color(side < 0 ? left : right);
            // The roll takes its sign from side, so the two cushions tilt as mirror images.
            g.Box(at + V(0.3f * side, 0.33f, 0.08f), new(0.28f, 0.24f, 0.09f), 0.035f, Maths.Euler(14, 0, 8 * side));
        }
    }
}
