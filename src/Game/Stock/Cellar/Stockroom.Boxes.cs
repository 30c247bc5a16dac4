/*
 * Builds the mesh of one stack on the rack, box by box, in the shape and colour of its department.
 * Stand looks the kind up in the table and passes Boxes to Geo.Shared, which draws up from the
 * stack's foot and hands each box to the method for its kind. The key of that shared mesh holds
 * count, seed and colour but not the kind, so departments of one colour must also share a kind.
 */
namespace Pennyway;

/// Goods come in what suits them: cardboard, wooden crates, plastic ones with a grip, cold boxes with a lid. So a full rack has places to find.
partial class Stockroom
{
    /// <summary>
    /// Cardboard stays first: as the default value it serves departments that the table leaves out.
    /// </summary>
    enum Box { Cardboard, Slats, Crate, Cold }

    /// <summary>
    /// Keys must match what RackPlan.DepartmentOf returns, to the letter.
    /// </summary>
    static readonly Dictionary<string, Box> boxes = new(StringComparer.Ordinal)
    {
        ["İçecekler"] = Box.Crate, ["Manav ve Fırın"] = Box.Slats, ["Soğuk ve Donuk"] = Box.Cold, ["Temizlik ve Bakım"] = Box.Crate, ["f1"] = Box.Cold, ["f3"] = Box.Slats, [Departments.VendRail] = Box.Crate,
    };

    /// Stacked by hand: each stands a little aside.
    static float Lean(int i, int seed) => 0.012f * StockPile.Jitter(i + 7 * seed);

    void Boxes(Geo geo, Box kind, int count, int seed, Color colour)
    {
        geo.Skin = new(catalog.Paint(Color.White));
        Vector3 size = Carton.Size - new Vector3(0, 0.006f, 0);
        for (var i = 0; i < count; i++)
        {
            // Box 2 has its middle 2.5 carton heights up. Stand places the pictures with the same
            // Lean and seed, so change both together.
            var at = new Vector3(Lean(i, seed), Carton.Size.Y * (i + 0.5f), 0);
            if (kind == Box.Slats) Slats(geo, at, size, colour);
            else if (kind == Box.Crate) Crate(geo, at, size, colour);
            else if (kind == Box.Cold) ColdBox(geo, at, size, colour);
            else Cardboard(geo, at, size, colour, (i + seed) % 3);
        }
    }

    static void Cardboard(Geo geo, Vector3 at, Vector3 size, Color colour, int worn)
    {
        // `worn` runs from 0 to 2, up to a tenth paler.
        geo.Color(Color.Lerp(Carton.Kraft, Color.White, 0.05f * worn)).Box(at, size, 0.008f);
        geo.Color(colour).Box(at - new Vector3(0, (size.Y - BandHigh) / 2 - 0.004f, 0.002f), new(size.X + 0.004f, BandHigh, size.Z));
        geo.Color(Carton.Tape).Box(at + new Vector3(0, size.Y / 2 - 0.012f, -0.002f), new(0.06f, 0.026f, size.Z));
    }

    static void Slats(Geo geo, Vector3 at, Vector3 size, Color colour)
    {
        // Boards of 0.27 of the height, 0.33 apart, leave gaps where the darker core shows.
        Color wood = Color.Hex("E6B880"), shade = Color.Hex("A9744A");
        geo.Color(shade).Box(at, size - new Vector3(0.02f, 0.01f, 0.02f));
        geo.Color(wood);
        for (var i = 0; i < 3; i++) geo.Box(at + new Vector3(0, (i - 1) * size.Y * 0.33f, -size.Z / 2 + 0.004f), new(size.X, size.Y * 0.27f, 0.018f), 0.004f);
        geo.Color(colour);
        for (var side = -1; side <= 1; side += 2) geo.Box(at + new Vector3(side * (size.X / 2 - 0.02f), 0, -size.Z / 2 - 0.004f), new(0.034f, size.Y, 0.014f), 0.003f);
    }

    static void Crate(Geo geo, Vector3 at, Vector3 size, Color colour)
    {
        geo.Color(Color.Lerp(colour, Color.White, 0.26f)).Box(at, size - new Vector3(0.014f, 0, 0.01f), 0.014f);
        geo.Color(Color.Lerp(colour, Carton.Ink, 0.16f));
        geo.Box(at + new Vector3(0, size.Y / 2 - 0.016f, -0.002f), new(size.X, 0.03f, size.Z), 0.006f);
        geo.Box(at + new Vector3(0, -size.Y / 2 + 0.03f, -size.Z / 2 + 0.003f), new(0.16f, 0.026f, 0.008f), 0.003f);
    }

    static void ColdBox(Geo geo, Vector3 at, Vector3 size, Color colour)
    {
        // The body ends 4 cm below the top and the lid reaches down 4.4 cm, so no gap opens
        // between them.
        geo.Color(Color.Lerp(colour, Paper, 0.42f)).Box(at - new Vector3(0, 0.02f, 0), size - new Vector3(0.02f, 0.04f, 0.014f), 0.018f);
        geo.Color(colour).Box(at + new Vector3(0, size.Y / 2 - 0.022f, 0), new(size.X, 0.044f, size.Z), 0.012f);
    }
}
