/*
 * Enters all clothes for the legs and hips under one slot and sews them. Enter pairs each group of
 * rows with a method, and nearly all the work is done by Tailor.Trousers or Tailor.Skirt: the
 * methods choose how low the cloth ends, how far it lies off the skin and how wide it falls. Cargo
 * shorts alone add shapes afterwards.
 */
namespace Pennyway.Content.People;

/// <summary>What is worn from the waist down: trousers, shorts and skirts. A row: number, cloth, hem.</summary>
static class Trousers
{
    public static void Enter(string slot, int farTriangles)
    {
        Rack.Add(slot, farTriangles, KneeShorts,
            "2 taupe cocoa", "3 indigo steel", "4 olive sage", "5 steel night", "6 brick rust", "7 soot coal",
            "8 petrol foam", "9 pine choco");
        Rack.Add(slot, farTriangles, CargoShorts, "10 olive pine", "11 taupe tan", "12 coal steel", "13 oat taupe");
        Rack.Add(slot, farTriangles, ShortShorts,
            "14 night milk", "15 petrol sun", "16 blue milk", "17 brick linen", "18 steel milk", "19 berry candy", "20 leaf milk", "22 coal amber",
            "23 jeans steel", "24 rust peach", "47 tomato milk", "48 azure milk", "49 soot tomato", "50 jeans oat",
            "51 milk azure", "52 pine sun");
        Rack.Add(slot, farTriangles, Capris, "53 jeans milk", "54 oat taupe", "55 berry linen", "56 sage milk", "57 night steel", "58 butter tan");
        // Most of these rows have one colour; Straight copes with that, so a hem is named only
        // where it differs.
        Rack.Add(slot, farTriangles, Straight,
            "21 taupe +thin", "25 night", "26 cocoa", "27 oat taupe", "28 pine +baggy", "29 steel",
            "30 indigo", "31 soot", "32 rust +baggy", "33 olive", "34 coal +baggy", "35 petrol");
        Rack.Add(slot, farTriangles, Wide, "36 soot", "37 oat", "38 berry", "39 petrol");
        Rack.Add(slot, farTriangles, Jeans, "40 jeans steel", "41 jeans oat", "42 steel milk", "61 indigo steel", "65 night steel", "66 coal oat");
        Rack.Add(slot, farTriangles, Skirts,
            "43 night rose flare=.13", "44 butter coral low=.20", "45 soot steel low=.20 flare=.10", "46 brick linen low=.27 flare=.17");
    }

    /// <summary>
    /// These end 7 mm lower than the short ones, at 0.255 against 0.262, so the two differ mainly
    /// in their colours.
    /// </summary>
    static void KneeShorts(Sculpt piece, Row row) => Tailor.Trousers(piece, row.Cloth, row.Trim, low: 0.255f, off: 0.016f);

    // As short as they may be: seated people show the whole cuff before a jacket, not pieces of it.
    static void ShortShorts(Sculpt piece, Row row) => Tailor.Trousers(piece, row.Cloth, row.Trim, low: 0.262f, off: 0.016f);

    // With pockets on the legs.
    static void CargoShorts(Sculpt piece, Row row)
    {
        Tailor.Trousers(piece, row.Cloth, row.Trim, low: 0.235f, off: 0.018f);
        foreach (int side in Figure.Sides)
        {
            // Each pocket is tied to the thigh of its own side, so that it moves with that leg;
            // the bones must therefore be set anew in each round.
            piece.In(row.Trim, Figure.Thigh(side));
            piece.Ball(new(side * 0.172f, 0.315f, 0.004f), new(0.016f, 0.038f, 0.036f), columns: 8, rows: 5);
        }
    }

    // They leave the ankle free.
    static void Capris(Sculpt piece, Row row) => Tailor.Trousers(piece, row.Cloth, row.Trim, low: 0.165f, off: 0.012f);

    // Some as baggy as grandfather's.
    static void Straight(Sculpt piece, Row row)
    {
        // Row 27 gets a taupe hem on oat, while row 25 has one colour and ends in night like the
        // rest of it.
        var hem = row.Colors > 1 ? row.Trim : row.Cloth;
        if (row.Has("baggy")) Tailor.Trousers(piece, row.Cloth, hem, low: 0.08f, baggy: 0.04f);
        else Tailor.Trousers(piece, row.Cloth, hem);
    }

    // They swing round the ankle.
    static void Wide(Sculpt piece, Row row) => Tailor.Trousers(piece, row.Cloth, row.Cloth, low: 0.06f, off: 0.012f, wide: 0.022f);

    /// <summary>
    /// No low is given, so jeans end where Tailor.Trousers ends by default, as plain straight
    /// trousers do.
    /// </summary>
    static void Jeans(Sculpt piece, Row row) => Tailor.Trousers(piece, row.Cloth, row.Trim, off: 0.011f, wide: 0.005f);

    /// <summary>
    /// Each value falls back by itself: row 43 names only flare and gets low 0.24, row 44 names
    /// only low and gets flare 0.1.
    /// </summary>
    static void Skirts(Sculpt piece, Row row) => Tailor.Skirt(piece, row.Cloth, row.Trim, row.Get("low", 0.24f), row.Get("flare", 0.1f));
}
