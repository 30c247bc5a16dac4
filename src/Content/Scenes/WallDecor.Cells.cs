/*
 * Fills the street wall with a row of twelve cells, each 0.9 wide and with its own furniture or
 * pictures. BuildCells runs through a list of drawing functions, gives each a fresh set of layers
 * and the x of its left edge, and bakes the result into a node of its own. Being separate nodes,
 * the cells can be shown or hidden one at a time. Sack, HangingPot and Pegs draw things for single
 * cells, and Pegs calls Apron.
 */
namespace Pennyway.Content;

// What dresses the street wall until a unit stands there.
partial class WallDecor
{
    const float CellWidth = 0.9f;                                         // metres

    // One thing for each wall cell; it makes way for the unit that comes there, and the row repeats along the growing shop.
    void BuildCells()
    {
        var holder = new Node("WallDecor", room);
        // The place in this list decides the place on the wall and the node's name, so a cell put
        // in between moves all later ones along. Each function should stay within x to x + 0.9, as
        // the bunting does with 0.03 to spare at both ends.
        Action<Layers, float>[] cells =
        [
            (to, x) =>
            {
                Props.Bunting(to.Solid, x + 0.03f, x + 0.87f, 2.24f, 0.1f, -0.03f);
                Props.Frame(to, x + 0.45f, 1.68f, 0.42f, 0.42f, sheet.Coin, "E0AE4A", -2);
                HomeProps.LemonTree(to, x + 0.5f);
            },
            (to, x) =>
            {
                Props.Frame(to, x + 0.5f, 1.68f, 0.62f, 0.56f, sheet.Tea, "D9A066", 1.5f);
                Sack(to, x + 0.24f, -0.28f, 1, "E07A3C");
                Sack(to, x + 0.64f, -0.25f, 0.86f, "F8EC90");
            },
            (to, x) =>
            {
                HangingPot(to, x + 0.45f, 1.72f, "F0637A");
                HomeProps.TeaTable(to, x + 0.45f);
            },
            (to, x) =>
            {
                LentProps.Sideboard(to, x + 0.45f, sheet.Tile);
                HomeProps.Plates(to, x + 0.45f);
            },
            (to, x) =>
            {
                Pegs(to, x);
                HomeProps.BreadBasket(to, x + 0.3f);
            },
            (to, x) =>
            {
                Props.Frame(to, x + 0.45f, 1.68f, 0.66f, 0.5f, sheet.Sea, "3F9C9A", -1);
                LentProps.Books(to, x + 0.45f);
            },
            (to, x) => LentProps.FlowerSteps(to, x + 0.45f),
            (to, x) =>
            {
                HomeProps.Kilim(to, x + 0.45f);
                HomeProps.Sofa(to, x + 0.45f);
            },
            (to, x) =>
            {
                Props.Frame(to, x + 0.45f, 1.68f, 0.62f, 0.56f, sheet.Posters[1], "F2B441", 1);
                HomeProps.LemonTree(to, x + 0.45f);
            },
            (to, x) => LentProps.Dresser(to, x + 0.45f),
            (to, x) =>
            {
                Props.Bunting(to.Solid, x + 0.03f, x + 0.87f, 2.24f, 0.1f, -0.03f);
                HomeProps.Jars(to, x + 0.45f);
            },
            (to, x) =>
            {
                Props.Frame(to, x + 0.42f, 1.68f, 0.62f, 0.56f, sheet.Posters[7], "3F9C9A", -1.5f);
                HomeProps.Chest(to, x + 0.42f);
            },
        ];
        for (int i = 0; i < cells.Length; i++)
        {
            // The node stands at the same x that the drawing below uses: for i = 4 both are 3.6.
            // Change the two together.
            var cell = new Node($"Wall{i}", holder) { Position = new(i * CellWidth, 0, 0) };
            var layers = new Layers(catalog);
            cells[i](layers, i * CellWidth);
            // Cells 3 to 9 cover x from 2.7 to 9. The cells with bunting, 0 and 10, lie outside
            // that stretch.
            if (i is >= 3 and <= 9) HomeProps.Lights(layers, i * CellWidth); // one string over all of them
            layers.Bake($"Wall{i}", cell, 100);
        }
        holder.Add(new StreetSide { Indoors = true });
    }

    // Open sacks of what is sold by the scoop.
    static void Sack(Layers to, float x, float z, float size, string filling)
    {
        // Heights and radii are given for a sack of size 1. The profiles are scaled by Lathe, but
        // the height each part starts at is not, so it is multiplied by hand.
        to.OnFloor(x, z, 0.5f * size, 0.46f * size, 0.7f);
        var g = to.Solid;
        g.Color("D9B98A").Lathe(new(x, 0, z), size, size, [0.15f, 0, 0.195f, 0.09f, 0.185f, 0.3f], 12);
        // The rolled edge starts at 0.28, a little under the body's top at 0.3, so no gap shows
        // between them.
        g.Color("E8CFA6").Lathe(new(x, 0.28f * size, z), size, size, [0.2f, 0, 0.21f, 0.05f, 0.17f, 0.07f], 12);
        // The filling starts inside the roll and rises to a closed point 0.39 up, 0.04 above the
        // roll's top.
        g.Color(filling).Lathe(new(x, 0.325f * size, z), size, size, [0.175f, 0, 0.1f, 0.05f, 0, 0.065f], 12);
        g.Color("B97A48").Tube(new(x + 0.03f * size, 0.36f * size, z), new(x + 0.13f * size, 0.5f * size, z - 0.03f), 0.016f, 5);
    }

    static void HangingPot(Layers to, float x, float y, string bloom)
    {
        to.OnWall(x + 0.04f, y - 0.08f, 0.42f, 0.42f, 0.35f);
        var g = to.Solid;
        g.Color("8C5A3C").Box(x, y + 0.34f, -0.03f, 0.06f, 0.06f, 0.05f, 0.01f);
        // The two cords end inside the ball of leaves, which hides their lower ends.
        foreach (float side in Sides) g.Tube(new(x, y + 0.34f, -0.06f), new(x + side * 0.09f, y, -0.11f), 0.005f, 3);
        Vector3 middle = new(x, y - 0.06f, -0.15f);                       // a ball of leaves and blossoms: no pot shows
        for (int i = 0; i < 40; i++)
        {
            // Walks down a unit ball from height 0.95 to about -0.92, and round is the ball's
            // radius at that height. Max keeps the root from failing if the count or the step is
            // changed so that height passes -1.
            float height = 0.95f - i * 0.048f, round = Sqrt(Max(0, 1 - height * height));
            // Turning 2.4 radians, about 137.5 degrees, each time scatters the points evenly,
            // without visible rows.
            var (sin, cos) = SinCos(i * 2.4f);
            if (sin > 0.45f) continue;                                    // towards the wall nobody sees them
            Vector3 outward = new(cos * round, height, sin * round * 0.8f);
            // Every third point is a blossom, further out than the leaves' middles. Along these
            // points i is odd and even by turns, so 1 takes the bloom colour, 4 is white, 7 is
            // coloured again.
            if (i % 3 == 1)
                g.Color(i % 2 == 0 ? "FFFDF7" : bloom).Blossom(middle + outward * 0.185f, 0.042f, outward - Vector3.UnitZ * 0.6f);
            else g.Color(i % 3 == 0 ? "5FA35B" : "7DBB6C").Ball(middle + outward * 0.13f, new(0.062f, 0.055f, 0.055f), 1, 0.25f);
        }
    }

    // A row of pegs with an apron, a straw hat and the broom.
    static void Pegs(Layers to, float x)
    {
        // Shades on the wall, to be drawn for the apron, the hat and the foot of the broom in that
        // order; move one with its thing.
        foreach (var (dx, y, wide, high) in ((float, float, float, float)[])
        [
            (0.24f, 1.57f, 0.36f, 0.5f), (0.5f, 1.8f, 0.34f, 0.32f), (0.74f, 1.14f, 0.3f, 0.3f),
        ])
            to.OnWall(x + dx, y, wide, high, 0.4f);
        var g = to.Solid;
        g.Color("D9A066").Box(x + 0.45f, 1.95f, -0.02f, 0.74f, 0.08f, 0.03f, 0.012f);
        g.Color("8C5A3C");
        for (int i = 0; i < 3; i++) g.Tube(new(x + 0.2f + i * 0.25f, 1.95f, -0.03f), new(x + 0.2f + i * 0.25f, 1.965f, -0.08f), 0.012f);
        // The apron is drawn round x = 0 and shifted to the first peg; the shift ends with this
        // statement, so the hat and broom use plain x again.
        using (g.Placed(new(x + 0.2f, 0, 0))) Apron(g);
        Vector3 hat = new(x + 0.46f, 1.83f, -0.085f);
        // Brim, ribbon and crown are flattened balls, each further from the wall. The ribbon is
        // wider than the crown, 0.083 against 0.072, so it shows as a ring round it.
        g.Color("F2CB7C").Ball(hat, new(0.135f, 0.13f, 0.014f), 2);
        g.Color("E4574A").Ball(hat - V(0, 0, 0.014f), new(0.083f, 0.08f, 0.026f), 2);
        g.Color("F7D893").Ball(hat - V(0, 0, 0.03f), new(0.072f, 0.07f, 0.042f), 2);
        g.Color("D9A066").Tube(new(x + 0.7f, 1.97f, -0.08f), new(x + 0.7f, 1.3f, -0.08f), 0.014f, 6);
        g.Color("3F9C9A").Box(x + 0.7f, 1.3f, -0.08f, 0.12f, 0.06f, 0.06f, 0.012f);
        g.Color("F2B441").Prism(-0.11f, -0.05f, x + 0.58f, 1.05f, x + 0.82f, 1.05f, x + 0.755f, 1.28f, x + 0.645f, 1.28f);
    }

    /// <summary>
    /// Drawn round x = 0 but at full height above the floor, so a caller may shift it sideways
    /// only. The neck loop's highest point, 1.965 up and 0.08 out, is the tip of the peg.
    /// </summary>
    static void Apron(Geo g)
    {
        g.Color("FFF3DC").Path(0.008f, 5, new(-0.055f, 1.8f, -0.055f), new(0, 1.965f, -0.08f), new(0.055f, 1.8f, -0.055f));
        foreach (float side in Sides)
            g.Path(0.007f, 4, new(0.09f * side, 1.66f, -0.055f), new(0.15f * side, 1.62f, -0.06f), new(0.145f * side, 1.5f, -0.055f));
        // The outline is pairs of x and y, up the right side and down the left. Its front is at
        // -0.06; the band and the pocket stand out from there.
        g.Color("F0806C").Prism(-0.06f, -0.045f,
            -0.135f, 1.37f, 0.135f, 1.37f, 0.115f, 1.62f, 0.085f, 1.68f, 0.065f, 1.82f, -0.065f, 1.82f, -0.085f, 1.68f, -0.115f, 1.62f);
        g.Color("FFF3DC").Box(0, 1.665f, -0.062f, 0.175f, 0.016f, 0.006f);
        g.Box(0, 1.53f, -0.064f, 0.13f, 0.085f, 0.006f, 0.003f);
    }
}
