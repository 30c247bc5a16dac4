namespace Pennyway.Content.People;

/// <summary>What is worn on the head. A row: number, hat, its band or peak.
/// Four heights tell where its rim lies: forehead, temple, ear, neck.</summary>
static class Hats
{
    public static void Enter(string slot, int farTriangles)
    {
        // the staff have 2 and 3: neighbours draw others in their place
        Rack.Add(slot, farTriangles, Caps,
            "1 tomato milk", "2 night coral +heart +only", "3 leaf sun +heart +only", "4 blue milk +fan", "6 amber choco +fan",
            "61 lavender sun place=2", "62 steel milk place=3");
        Rack.Add(slot, farTriangles, FlatCaps, "5 coal +old", "13 tan +tweed", "17 olive +tweed");
        Rack.Add(slot, farTriangles, Berets, "8 foam petrol +only");
        Rack.Add(slot, farTriangles, BucketHats,
            "9 steel milk +old rain=.7", "10 olive butter rain=1.2", "12 rose linen +old rain=1.2", "23 sun amber rain=2.6 +only");
        Rack.Add(slot, farTriangles, Beanies, "7 lavender milk +bobble", "11 petrol mint", "43 brick linen +bobble");
        Rack.Add(slot, farTriangles, StrawHats,
            "14 tan choco +only", "16 straw coral +wide +only", "27 butter azure +wide +only", "44 oat soot");
        Rack.Add(slot, farTriangles, BakerHats, "25 linen oat +only");
        Rack.Add(slot, farTriangles, FestiveHats, "58 tomato milk +only");
        Rack.Add(slot, farTriangles, Bandanas, "52 amber milk");
    }

    // With a peak; those of the staff have a heart.
    static void Caps(Sculpt piece, Row row)
    {
        Milliner.Dome(piece, row.Cloth, row.Cloth, new(1.405f, 1.39f, 1.355f, 1.265f), off: 0.026f, puff: 0.01f, panels: true);
        Milliner.Brim(piece, row.Trim, y: 1.398f, reach: 0.085f, span: 0.95f, droop: 0.03f);
        piece.Ink = row.Trim;
        piece.Ball(Figure.Scalp(0, 0, 0.036f), new(0.02f, 0.011f, 0.02f), columns: 8, rows: 4);
        if (!row.Has("heart")) return;
        // the shop's badge: it stays, whatever the cap is dyed
        piece.Mark(Figure.Face, new(0, 1.462f), new(0.06f, 0.026f), 14, lift: 0.032f, Ink.Cloth("milk"), dome: 0.003f);
        piece.Mark(Figure.Face, new(0, 1.461f), new(0.033f, 0.0145f), 20, lift: 0.037f, Ink.Cloth("coral"), dome: 0.002f,
            outline: Tailor.Outline("heart"));
    }

    // Of old gentlemen: soft cloth sewn from six pieces under a button, with a small peak of the same.
    static void FlatCaps(Sculpt piece, Row row)
    {
        Milliner.Dome(piece, row.Cloth, row.Cloth, new(1.4f, 1.385f, 1.365f, 1.3f), off: 0.02f, puff: 0.03f, fore: 0.012f,
            wide: true, panels: true);
        Milliner.Brim(piece, row.Cloth, y: 1.408f, reach: 0.108f, span: 0.84f, droop: 0.042f, dusk: 0.45f);
        if (!piece.Coarse) piece.Ball(new(0, 1.56f, 0.036f), new(0.024f, 0.012f, 0.024f), columns: 8, rows: 4, shade: 0.6f);
    }

    // With its little tail.
    static void Berets(Sculpt piece, Row row)
    {
        Milliner.Dome(piece, row.Cloth, row.Trim, new(1.43f, 1.405f, 1.37f, 1.32f), off: 0.018f, puff: 0.05f, wide: true,
            paint: (i, _) => i > 6 ? row.Trim : null);
        piece.Ink = row.Trim;
        piece.Ball(new(0.008f, 1.588f, 0.02f), new(0.01f, 0.022f, 0.01f), Maths.Euler(0, 0, -14), columns: 7, rows: 4);
    }

    // Soft, with a hanging brim all round, for sun and rain. The rim is level, or the ribbon would show below the brim behind.
    static void BucketHats(Sculpt piece, Row row)
    {
        Milliner.Dome(piece, row.Cloth, row.Trim, new(1.395f, 1.392f, 1.388f, 1.384f), off: 0.024f, puff: 0.02f,
            paint: (i, _) => i is 6 or 7 ? row.Trim : null);
        Milliner.Brim(piece, row.Cloth, y: 1.395f, reach: 0.062f, span: PI, droop: 0.036f);
    }

    // Knitted, with a turned-up band.
    static void Beanies(Sculpt piece, Row row)
    {
        Milliner.Dome(piece, row.Cloth, row.Trim, new(1.365f, 1.358f, 1.345f, 1.3f), off: 0.022f, puff: 0.034f, fold: 0.014f);
        if (!row.Has("bobble")) return;
        piece.Ink = row.Trim;
        piece.Ball(Figure.Scalp(0, 0, 0.082f), new(0.052f, 0.048f, 0.052f), columns: 12, rows: 8);
    }

    // With a ribbon, of which none shows below the brim: that is level, or follows a hat pushed back from the eyes.
    static void StrawHats(Sculpt piece, Row row)
    {
        Vector4 level = new(1.4f, 1.397f, 1.392f, 1.388f), back = new(1.422f, 1.413f, 1.399f, 1.372f);
        if (row.Has("wide"))
        {
            Milliner.Dome(piece, row.Cloth, row.Trim, back, off: 0.024f, puff: 0.03f, fold: 0.005f);
            Milliner.Brim(piece, row.Cloth, back, reach: 0.135f, droop: 0.04f);
            return;
        }
        Milliner.Dome(piece, row.Cloth, row.Trim, level, off: 0.024f, puff: 0.062f, fold: 0.005f, wide: true);
        Milliner.Brim(piece, row.Cloth, level, reach: 0.078f, droop: 0.02f);
    }

    // White, with a puff in soft folds that grows out of the band.
    static void BakerHats(Sculpt piece, Row row)
    {
        const int columns = 24;
        (float Height, float Wide)[] puff =                               // from the top down
        [
            (1.655f, 0), (1.651f, 0.11f), (1.632f, 0.195f), (1.596f, 0.252f), (1.55f, 0.276f),
            (1.505f, 0.272f), (1.465f, 0.25f), (1.425f, 0.225f),
        ];
        Milliner.Dome(piece, row.Cloth, row.Trim, new(1.415f, 1.405f, 1.385f, 1.34f), off: 0.022f, fold: 0.006f);
        piece.Ink = row.Cloth;
        piece.Sheet(puff.Length - 1, columns, (i, j) =>
        {
            var (height, wide) = puff[i];
            bool fold = j % 3 == 0;
            if (fold) wide *= 0.93f;
            float lean = (height - 1.43f) * 0.16f;
            var (sin, cos) = SinCos(j * Tau / columns);
            return (new(sin * wide + lean, height, 0.015f + cos * wide * 0.96f), 0.84f - 0.03f * i - (fold ? 0.14f : 0));
        });
    }

    // Red, with a white band and a bobble at the tip that hangs over.
    static void FestiveHats(Sculpt piece, Row row)
    {
        Milliner.Dome(piece, row.Cloth, row.Trim, new(1.39f, 1.38f, 1.36f, 1.31f), off: 0.02f, puff: 0.03f, fold: 0.018f);
        piece.Ink = row.Cloth;
        piece.Loft(12, End.Open, End.Cap, null,
        [
            new(new(0.01f, 1.52f, 0.01f), 0.15f, 0.145f),
            new(new(0.045f, 1.6f, 0), 0.105f, 0.1f),
            new(new(0.115f, 1.655f, -0.01f), 0.07f, 0.066f),
            new(new(0.195f, 1.65f, -0.01f), 0.045f, 0.043f),
            new(new(0.25f, 1.6f, -0.005f), 0.03f, 0.03f),
        ]);
        piece.Ink = row.Trim;
        piece.Ball(new(0.265f, 1.56f, 0), new(0.046f), columns: 12, rows: 8);
    }

    // With a knot on the forehead.
    static void Bandanas(Sculpt piece, Row row)
    {
        Milliner.Dome(piece, row.Cloth, row.Cloth, new(1.425f, 1.41f, 1.36f, 1.27f), off: 0.026f, puff: 0.008f);
        Milliner.Bow(piece, row.Cloth, new(0, 1.563f, 0.09f), size: 0.052f, tilt: 28, Figure.Head);
    }
}
