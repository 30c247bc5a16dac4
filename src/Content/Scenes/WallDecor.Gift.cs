/*
 * Builds the gift basket and its three balloons under one node. The basket is drawn in the node's
 * own turned space, the balloons in scene coordinates worked out through the same node. FirstDays
 * and StreetSide are added to that node and so concern basket and balloons together.
 */
namespace Pennyway.Content;

// What the neighbours have brought for the opening: a basket of flowers with a ribbon, and three balloons tied to it.
partial class WallDecor
{
    void BuildGift()
    {
        var place = new Node(Names.OpeningGift, room) { Position = new(LeftX + 0.38f, 0, -1.6f), Rotation = Maths.Euler(0, -28, 0) };
        var layers = new Layers(catalog);
        var g = layers.Solid;
        g.At = place.ToWorld;
        g.Color("C99A66").Lathe([0.21f, 0, 0.27f, 0.12f, 0.28f, 0.26f, 0.24f, 0.26f], 14);
        g.Color("A87444").Lathe(new(0, 0.24f, 0), [0.285f, 0, 0.295f, 0.02f, 0.285f, 0.045f], 14);
        Vector3 leaves = new(0, 0.27f, 0), bunch = new(0.26f, 0.17f, 0.25f);
        g.Color("6DB36A").Ball(leaves, bunch, 2, 0.2f);
        string[] blooms = ["F0637A", "FFFDF7", "FFD65C", "B39AE6", "F79646"];
        for (int i = 0; i < 26; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // The root spreads the flowers evenly over the round instead of crowding the middle:
            // reach goes from 0.11 to 0.99. The 1.06 below keeps the second root above zero at the
            // rim.
            float reach = Sqrt((i + 0.3f) / 26);
            var outward = V(cos * reach, Sqrt(1.06f - reach * reach), sin * reach);
            // Steps of two through five colours use each once before any repeats: 0, 2, 4, 1, 3.
            // Yellow, number 2, gets a darker heart, which would otherwise be lost.
            g.Color(blooms[i * 2 % 5]);
            g.Petals(leaves + outward * (bunch + new Vector3(0.015f + 0.01f * (i % 3))), 0.078f + 0.008f * (i % 3),
                outward - V(0, 0, 0.7f), i * 2 % 5 == 2 ? "E08A3C" : "FFC83D");
        }
        g.Color("E4574A").Box(-0.04f, 0.17f, -0.29f, 0.6f, 0.132f, 0.008f);
        g.Picture(-0.04f, 0.17f, -0.2955f, 0.6f, 0.132f, sheet.Ribbon);
        // Back to scene coordinates, since the floor shade below is given the node's scene
        // position.
        g.At = Matrix4x4.Identity;
        layers.OnFloor(place.Position.X, place.Position.Z, 0.8f, 0.76f, 0.7f);
        layers.Bake("Basket", new("Basket", place), 100);

        var knot = Vector3.Transform(new(0, 0.36f, 0.1f), place.ToWorld);
        foreach (var (x, y, z, paint) in ((float, float, float, string)[])
        [
            (-0.13f, 1.12f, 0.06f, "F0637A"), (0.17f, 1.2f, 0.12f, "FFC83D"), (0.03f, 1.44f, 0.16f, "62B4F0"),
        ])
        {
            var middle = Vector3.Transform(new(x, y, z), place.ToWorld);
            // Each balloon has its own period, 4.48, 5.68 and 5.12 seconds, so they drift out of
            // step.
            Alive("Balloon", knot, new Sways { Degrees = new(2.2f, 0, 2.8f), Seconds = 5 + x * 4 }, balloon =>
            {
                // Going straight down from middle works because the node is turned about the
                // upright axis only.
                balloon.Color("FFFDF7").Tube(knot, middle - V(0, 0.19f, 0), 0.004f, 3);
                balloon.Color(paint).Ball(middle, new(0.142f, 0.175f, 0.142f), 2);
                balloon.Lathe(middle - V(0, 0.2f, 0), [0, 0, 0.026f, 0, 0.012f, 0.03f], 8);
                balloon.Shine(middle, new(0.146f, 0.18f, 0.146f), V(0.15f, 0.4f, -0.9f), Color.Hex(paint));
            }, place);
        }
        place.Add(new FirstDays());
        place.Add(new StreetSide { Indoors = true });
    }
}
