/*
 * Enters all clothes for the trunk under one slot and sews them. Enter pairs each group of rows
 * with a method that turns one row into shapes on a Sculpt. Such a method calls Tailor.Top for
 * trunk and sleeves first, then lays collars, prints, buttons and pockets over it, each with an
 * off slightly larger than the cloth's so that it isn't buried. Long clothes also set Cover on the
 * piece, near the height of their hem.
 */
namespace Pennyway.Content.People;

/// <summary>What is worn on the trunk, from T-shirts to raincoats. A row: number, cloth, trim, and the buttons if they differ.
/// Heights are metres above the floor; `off` is how far cloth lies off the skin.</summary>
static class Tops
{
    const float Waist = 0.455f;                                           // where most of them end
    const float Thin = 0.012f;                                            // off the skin

    public static void Enter(string slot, int farTriangles)
    {
        // Numbers run on across all groups and none occurs twice, so a new row needs one that no
        // list here has. A row must also carry the words its method asks for, such as print for a
        // tee without a band.
        Rack.Add(slot, farTriangles, Tees,
            "1 azure milk print=star +sport", "2 leaf sun print=sun +sport", "4 coral milk print=heart", "5 sun blue print=star",
            "6 petrol butter print=sun", "7 milk foam print=heart", "8 mauve linen print=heart",
            "67 honey milk print=sun", "68 candy berry print=star", "69 pine butter print=heart",
            "56 blue milk +band +sport", "57 tomato milk +band +sport", "58 foam night +band +sport");
        Rack.Add(slot, farTriangles, PocketTees, "3 sage pine", "9 butter tan", "10 steel indigo", "11 brick linen");
        Rack.Add(slot, farTriangles, Raglans,
            "12 milk tomato", "13 sun petrol", "14 oat leaf", "15 azure night", "70 milk leaf", "71 lavender night", "72 coral linen",
            "59 milk blue +number +sport", "60 night amber +number +sport");
        Rack.Add(slot, farTriangles, Pullovers, "16 lavender milk", "17 mint pine +tunic", "18 steel brick", "19 indigo steel", "24 coal oat",
            "29 berry candy +tunic");
        Rack.Add(slot, farTriangles, RollNecks,
            "20 coral milk", "21 pine sage", "22 linen night", "23 rust butter", "25 amber choco", "75 azure indigo", "76 mauve berry");
        // The words warmup, rain and only have no effect on the sewing below, while sport
        // recolours parts of hoodies and zip jackets.
        Rack.Add(slot, farTriangles, Hoodies,
            "26 leaf milk +warmup rain=.75", "27 amber milk", "28 petrol mint +warmup rain=.75", "30 lavender milk",
            "32 tomato linen +warmup", "61 coral sun +sport");
        Rack.Add(slot, farTriangles, ZipJackets,
            "31 blue sun rain=.75", "34 night milk +down rain=1", "35 brick linen rain=1", "36 foam coal +down rain=1",
            "62 leaf milk +sport", "63 azure tomato +sport +only");
        // The third colour is for the buttons.
        Rack.Add(slot, farTriangles, Cardigans, "33 berry linen amber rain=1", "38 pine milk tan", "40 indigo linen amber +long");
        Rack.Add(slot, farTriangles, Polos, "37 blue milk", "45 honey choco", "46 foam milk");
        // a stripe more or less can't be left out from afar: the hips would show
        Rack.Add(slot, farTriangles + 40, StripedShirts, "39 milk azure", "47 night milk", "73 butter foam", "74 milk berry", "66 linen tomato");
        Rack.Add(slot, farTriangles, OfficeShirts, "41 linen brick +tie +only", "42 indigo milk rose +blazer +only", "44 milk steel");
        Rack.Add(slot, farTriangles, Dresses, "50 coral sun milk flare=.16", "51 petrol milk candy +buttons low=.19 flare=.12");
        Rack.Add(slot, farTriangles, Raincoats, "64 sun amber milk rain=1.3 +only");
    }

    // Shirts -----------------------------------------------------------------------------------------------------

    // With a picture on the chest, or a band round it.
    static void Tees(Sculpt piece, Row row)
    {
        bool band = row.Has("band");
        // Both functions get the number of a ring and name a colour for it, or null for none of
        // their own. Without the word band the first one returns null throughout.
        Tailor.Top(piece, row.Cloth, row.Trim, Waist, sleeve: 0.135f, Thin, flare: 0.01f,
            paint: (i, _) => band && i == 3 ? row.Trim : null, arm: i => i == 1 ? row.Trim : null);
        // Each row without a band has to name its print, since the ! merely quiets the compiler.
        if (!band) Tailor.Print(piece, row.Word("print")!, row.Trim, Thin);
    }

    static void PocketTees(Sculpt piece, Row row)
    {
        Tailor.Top(piece, row.Cloth, row.Cloth, Waist, sleeve: 0.14f, Thin, flare: 0.012f);
        // The pocket lies at 0.015, which is 3 mm in front of the cloth at 0.012.
        Tailor.Patch(piece, x: 0.058f, y: 0.745f, wide: 0.034f, high: 0.036f, off: 0.015f, row.Trim);
    }

    // Their sleeves have another colour than the trunk.
    static void Raglans(Sculpt piece, Row row)
    {
        bool team = row.Has("number");
        // Every ring of the arm takes the trim, whatever its number, and team shirts have the
        // shorter sleeve.
        Tailor.Top(piece, row.Cloth, row.Trim, Waist, sleeve: team ? 0.15f : 0.21f, Thin, flare: 0.008f, arm: _ => row.Trim);
        if (team) Tailor.Print(piece, "round", row.Trim, Thin, size: 0.032f);
        else Tailor.Print(piece, "star", row.Trim, Thin, size: 0.03f);
    }

    // With a turned-down collar and two buttons.
    static void Polos(Sculpt piece, Row row)
    {
        // Top is told to make no collar, because Points adds the turned-down one.
        Tailor.Top(piece, row.Cloth, row.Trim, Waist, sleeve: 0.145f, Thin, flare: 0.01f,
            arm: i => i == 1 ? row.Trim : null, collar: false);
        Tailor.Patch(piece, x: 0, y: 0.85f, wide: 0.016f, high: 0.045f, off: 0.015f, row.Trim);
        Tailor.Points(piece, row.Trim, Thin);
        // The buttons take the cloth colour to show up on the strip of trim, and lie at 0.019 to
        // clear its 0.015.
        foreach (float y in new[] { 0.835f, 0.868f }) Tailor.Button(piece, 0, y, radius: 0.006f, off: 0.019f, row.Cloth);
    }

    // Sailor stripes round trunk and sleeves.
    static void StripedShirts(Sculpt piece, Row row) => Tailor.Top(piece, row.Cloth, row.Trim, Waist, sleeve: 0.322f, Thin,
        rows: [0.535f, 0.57f, 0.635f, 0.67f, 0.735f, 0.77f, 0.835f],
        paint: (i, _) => i is 2 or 4 or 6 or 8 ? row.Trim : null, arm: i => i is 1 or 3 or 5 ? row.Trim : null);

    // With a tie, under a blazer, or plain with buttons.
    static void OfficeShirts(Sculpt piece, Row row)
    {
        // The blazer is settled first and returns, so a row with both words would get no tie.
        if (row.Has("blazer"))
        {
            Blazer(piece, row);
            return;
        }
        Tailor.Top(piece, row.Cloth, row.Trim, hem: 0.46f, sleeve: 0.325f, Thin, collar: false);
        Tailor.Points(piece, row.Cloth, Thin);
        // A tie takes the place of the buttons, which would lie on the same middle line.
        if (row.Has("tie")) Tie(piece, row.Trim, Thin);
        else foreach (float y in new[] { 0.54f, 0.63f, 0.72f, 0.81f }) Tailor.Button(piece, 0, y, radius: 0.009f, Thin + 0.002f, row.Trim);
    }

    static void Blazer(Sculpt piece, Row row)
    {
        const float off = 0.019f;
        // Ring 5 of the arm takes the trim, so that the shirt shows at the cuff. The collar is
        // made separately in the trim colour, as it belongs to the shirt and not to the blazer.
        Tailor.Top(piece, row.Cloth, row.Trim, hem: 0.44f, sleeve: 0.325f, off, arm: i => i == 5 ? row.Trim : null, collar: false);
        Tailor.Collar(piece, row.Trim, off, height: 0.955f);
        // The outline is a triangle with extra points halfway along its edges. Its tip at 0.758
        // stays above the upper button at 0.63, and it lies 5 mm in front of the cloth.
        piece.Flap(Figure.Front, off + 0.005f, dome: 0.003f, shirtFront);
        foreach (float y in new[] { 0.56f, 0.63f }) Tailor.Button(piece, 0.018f, y, radius: 0.011f, off + 0.003f, row.Buttons);
        Tailor.Patch(piece, x: 0.085f, y: 0.765f, wide: 0.022f, high: 0.01f, off + 0.004f, row.Buttons);
    }

    // What shows between the lapels.
    static readonly Vector2[] shirtFront =
        [new(-0.062f, 0.922f), new(-0.031f, 0.84f), new(0, 0.758f), new(0.031f, 0.84f), new(0.062f, 0.922f), new(0, 0.926f)];

    static void Tie(Sculpt piece, Ink ink, float off)
    {
        // Ink and bones have to be set before the stroke, which takes neither as an argument.
        piece.In(ink, Figure.Trunk);
        piece.Stroke(Figure.Front, off + 0.006f, HalfWidth,
            new(0, 0.905f), new(0, 0.885f), new(0, 0.82f), new(0, 0.74f), new(0, 0.66f), new(0, 0.6f), new(0, 0.575f));
        // The knot lies 4 mm in front of the stroke and hides its upper end.
        Tailor.Button(piece, 0, 0.9f, radius: 0.017f, off + 0.01f, ink);

        // from the knot down it grows wider, and ends in a point
        static float HalfWidth(float along)
        {
            // Half the width is 0.018 behind the knot, about 0.013 just below it, 0.021 halfway
            // and nearly 0.029 at 0.93. Then the factor 0.2 cuts it at once, to 0.016 at the end.
            if (along < 0.08f) return 0.018f;
            float point = along > 0.93f ? 0.2f : 1;
            return 0.012f + 0.018f * along * point;
        }
    }

    // Knitwear and jackets ---------------------------------------------------------------------------------------

    // With a band of another colour; tunics swing round the hips.
    static void Pullovers(Sculpt piece, Row row)
    {
        bool tunic = row.Has("tunic");
        // A tunic ends 6.5 cm lower than a pullover, lies 4 mm further out and is the only one to
        // swing.
        var (hem, off, swing) = tunic ? (0.4f, 0.016f, 0.034f) : (0.465f, Thin, 0);
        Tailor.Top(piece, row.Cloth, row.Trim, hem, sleeve: 0.322f, off, rows: [0.6f, 0.66f, 0.74f, 0.82f], swing: swing,
            paint: (i, _) => i == 3 ? row.Trim : null, arm: i => i is 2 or 5 ? row.Trim : null);
        // Cover is set 2 cm above the tunic's hem of 0.4; a change to one calls for the other.
        if (tunic) piece.Cover = 0.42f;
    }

    // With a fat rolled collar.
    static void RollNecks(Sculpt piece, Row row)
    {
        // The collar is left out here because the loft below makes it.
        Tailor.Top(piece, row.Cloth, row.Cloth, Waist, sleeve: 0.326f, off: 0.017f, flare: 0.008f, collar: false,
            paint: (i, _) => i == 0 ? row.Trim : null, arm: i => i == 5 ? row.Trim : null);
        piece.In(row.Cloth, Figure.Trunk);
        // Five rings go up from 0.905 to 0.978. They swell from 0.012 off the skin to 0.036 and
        // draw in to 0.024, which gives the roll, and the middle one is shaded to 0.82.
        piece.Loft(16, End.Open, End.Hem, Up,
        [
            Figure.Ring(0.905f, 0.012f),
            Figure.Ring(0.922f, 0.03f),
            Figure.Ring(0.945f, 0.036f, shade: 0.82f),
            Figure.Ring(0.966f, 0.034f),
            Figure.Ring(0.978f, 0.024f),
        ]);
    }

    // A hood on the back, a pouch in front, two cords.
    static void Hoodies(Sculpt piece, Row row)
    {
        const float off = 0.018f;
        bool sport = row.Has("sport");
        // The pattern takes in both numbers, so this reads as sport and (1 or 5): without sport no
        // ring is coloured.
        Tailor.Top(piece, row.Cloth, row.Cloth, Waist, sleeve: 0.33f, off, arm: i => sport && i is 1 or 5 ? row.Trim : null);
        Tailor.Hood(piece, row.Cloth, off);
        // The pouch keeps the cloth colour unless the hoodie is for sport, but the cords always
        // take the trim.
        Tailor.Patch(piece, x: 0, y: 0.56f, wide: 0.092f, high: 0.05f, off + 0.004f, sport ? row.Trim : row.Cloth);
        foreach (int side in Figure.Sides) Tailor.Patch(piece, side * 0.035f, y: 0.84f, wide: 0.007f, high: 0.04f, off + 0.003f, row.Trim);
    }

    // With a zip, a high collar and two pockets; some are filled with down.
    static void ZipJackets(Sculpt piece, Row row)
    {
        // Down jackets are finished in this branch, and the return keeps zip and pockets off the
        // quilting.
        if (row.Has("down"))
        {
            // The rows come in four groups of three, about 0.088 apart (0.5, 0.588, 0.676, 0.764),
            // one group for each quilted roll. Moving a single row would make the rolls uneven.
            Tailor.Top(piece, row.Cloth, row.Cloth, hem: 0.43f, sleeve: 0.328f, off: 0.014f, quilt: 0.016f, collar: false,
                rows: [0.5f, 0.52f, 0.538f, 0.588f, 0.608f, 0.626f, 0.676f, 0.696f, 0.714f, 0.764f, 0.784f, 0.805f]);
            // The collar stands further out than the cloth's 0.014, to go with the quilting of
            // 0.016.
            Tailor.Collar(piece, row.Trim, off: 0.026f, height: 0.972f);
            return;
        }
        const float off = 0.02f;
        bool sport = row.Has("sport");
        // Sport colours ring 3 of the trunk and rings 1, 2 and 5 of the arm; other jackets get
        // null for all of them.
        Tailor.Top(piece, row.Cloth, row.Cloth, hem: 0.44f, sleeve: 0.328f, off, rows: [0.58f, 0.7f, 0.76f, 0.83f], collar: false,
            paint: (i, _) => sport && i == 3 ? row.Trim : null, arm: i => sport && i is 1 or 2 or 5 ? row.Trim : null);
        Tailor.Collar(piece, row.Trim, off, height: 0.972f);
        piece.In(row.Trim, Figure.Trunk);
        // The zip is 13 mm wide, as the function gives half the width, and starts 3 cm above the
        // hem.
        piece.Stroke(Figure.Front, off + 0.004f, _ => 0.0065f,
            new(0, 0.47f), new(0, 0.56f), new(0, 0.66f), new(0, 0.76f), new(0, 0.86f), new(0, 0.92f));
        foreach (int side in Figure.Sides)
            Tailor.Patch(piece, side * 0.092f, y: 0.565f, wide: 0.032f, high: 0.008f, off + 0.003f, row.Trim);
    }

    // Open over a blouse; some are long as a coat.
    static void Cardigans(Sculpt piece, Row row)
    {
        const float off = 0.022f;
        if (row.Has("long"))
        {
            Tailor.Top(piece, row.Cloth, row.Trim, hem: 0.25f, sleeve: 0.325f, off, swing: 0.045f,
                rows: [0.38f, 0.49f, 0.6f, 0.72f, 0.82f], paint: Blouse);
            // Only the long kind covers what is below, from 3 cm above its hem of 0.25.
            piece.Cover = 0.28f;
        }
        else Tailor.Top(piece, row.Cloth, row.Trim, hem: 0.45f, sleeve: 0.325f, off, paint: Blouse);
        foreach (float y in new[] { 0.52f, 0.61f, 0.7f, 0.79f }) Tailor.Button(piece, 0.058f, y, radius: 0.012f, off + 0.002f, row.Buttons);
        // The pockets have the colour of the cloth and show only by standing 3 mm out.
        foreach (int side in Figure.Sides)
            Tailor.Patch(piece, side * 0.115f, y: 0.555f, wide: 0.034f, high: 0.032f, off + 0.003f, row.Cloth);

        // The ring number is ignored, so the blouse runs the whole height as a strip, 0.25 radians
        // or about 14 degrees to either side of the front.
        Ink? Blouse(int i, float angle) => Abs(angle) < 0.25f ? row.Trim : null;
    }

    // Long ones --------------------------------------------------------------------------------------------------

    // For summer, with a belt; what is worn below doesn't show.
    static void Dresses(Sculpt piece, Row row)
    {
        // Skirt, Cover and Trouser all use this one height, so they can't drift apart: 0.19 for
        // row 51, and 0.26 for row 50, which names none.
        float low = row.Get("low", 0.26f);
        // The top takes the third colour as its trim, while skirt border, belt and buttons take
        // the second. Its hem at 0.53 lies below the belt at 0.577, which goes over it.
        Tailor.Top(piece, row.Cloth, row.Buttons, hem: 0.53f, sleeve: 0.115f);
        Tailor.Skirt(piece, row.Cloth, row.Trim, low, row.Get("flare", 0.12f));
        Tailor.Belt(piece, row.Trim, y: 0.577f, off: 0.019f);
        (piece.Cover, piece.Trouser, piece.Off) = (low, low, null);
        // Everything that coarse pieces need has to come before this line, as only the small
        // buttons are left out for them.
        if (!row.Has("buttons") || piece.Coarse) return;
        foreach (float y in new[] { 0.665f, 0.755f, 0.845f }) Tailor.Button(piece, 0, y, radius: 0.012f, off: 0.0125f, row.Trim);
    }

    static void Raincoats(Sculpt piece, Row row)
    {
        const float off = 0.022f;
        // The coat swings as much as a long cardigan, 0.045, but ends 10 cm higher.
        Tailor.Top(piece, row.Cloth, row.Trim, hem: 0.35f, sleeve: 0.325f, off, flare: 0.012f, swing: 0.045f,
            rows: [0.45f, 0.6f, 0.72f, 0.82f]);
        Tailor.Hood(piece, row.Cloth, off);
        foreach (float y in new[] { 0.55f, 0.66f, 0.77f }) Tailor.Button(piece, 0, y, radius: 0.016f, off + 0.003f, row.Buttons);
        foreach (int side in Figure.Sides) Tailor.Patch(piece, side * 0.105f, y: 0.56f, wide: 0.038f, high: 0.012f, off + 0.004f, row.Trim);
        // This is 3 cm above the hem of 0.35.
        piece.Cover = 0.38f;
        piece.Press = 0.05f;                                              // so wide that a skirt keeps its room for the knees
    }
}
