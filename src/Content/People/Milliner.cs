namespace Pennyway.Content.People;

/// <summary>Makes hats. Each tells its rim, so that hair lies flat under it.</summary>
static class Milliner
{
    const float BrimThickness = 0.02f;                                    // metres that a brim takes, with some air below

    /// <summary>A shell from the crown to the rim. `puff` fills the top (`wide`: the sides), `fold` thickens a band in `trim`,
    /// `fore` pushes the crown forward, `panels` sews it from six pieces.</summary>
    public static void Dome(Sculpt piece, Ink ink, Ink trim, Vector4 rim, float off, float puff = 0, float fold = 0, float fore = 0,
        bool wide = false, Func<int, int, Ink?>? paint = null, bool panels = false)
    {
        bool folded = fold > 0;
        float[] row = [0, 0.12f, 0.24f, 0.36f, 0.48f, 0.6f, .. folded ? [0.7f, 0.76f, 0.765f] : new[] { 0.72f }, 0.86f, 0.97f, 1];
        int last = row.Length - 1;
        piece.In(ink, Figure.Head);
        piece.Sheet(last, 22, (i, j) =>
        {
            float degrees = j * 360f / 22 - 180, down = row[i], full = Full(down);
            bool seam = panels && i > 0 && j is 0 or 4 or 7 or 11 or 15 or 18 or 22;
            float thick = off + puff * full + (folded && i > 7 ? fold : 0) - (seam && down < 0.8f ? 0.005f : 0);
            if (i == last && !piece.Coarse) thick = 0.004f;
            var q = Figure.Scalp(degrees * PI / 180, Figure.Polar(Garment.RimAt(rim, Abs(degrees))) * down, thick);
            float shade = panels ? 0.68f - 0.16f * down - (seam ? 0.22f : 0) : 0.8f - 0.1f * down;
            return (q with { Z = q.Z + fore * full }, folded && i == 7 ? 0.5f : shade);
        }, paint ?? ((i, _) => folded && i > 6 ? trim : null));
        piece.Rim = rim;

        float Full(float down)
        {
            if (!wide) return 1 - Figure.Soft(0.3f, 0.97f, down);
            return down < 0.55f ? 0.55f + 0.95f * down : Max(0, 1.07f - Pow((down - 0.55f) / 0.42f, 3));
        }
    }

    /// <summary>A brim all round a crown, as tilted as its rim.</summary>
    public static void Brim(Sculpt piece, Ink ink, Vector4 rim, float reach, float droop) =>
        Brim(piece, ink, (rim.X + rim.W) / 2, reach, PI, droop, tilt: (rim.X - rim.W) / 2);

    /// <summary>A brim at height `y`: `span` = half angle (pi = all round), `droop` lets its edge hang,
    /// `dusk` darkens it under the crown, `tilt` lifts its front.</summary>
    public static void Brim(Sculpt piece, Ink ink, float y, float reach, float span, float droop, float dusk = 0, float tilt = 0)
    {
        float[] reaches = [0, 0.94f, 1, 0.94f, 0], up = [0.008f, 0.007f, 0, -0.007f, -0.008f];
        float[] shades = [0.75f - dusk, 0.75f - dusk * 0.25f, 0.75f - dusk * 0.25f, 0.5f - dusk / 2, 0.5f - dusk / 2];
        bool allRound = span > 3;
        int columns = allRound ? 24 : 14;
        if (allRound) piece.Brim = droop + BrimThickness;
        piece.In(ink, Figure.Head);
        piece.Sheet(4, columns, (i, j) =>
        {
            float a = (j * 2f / columns - 1) * span, k = allRound ? 1 : Pow(Max(Cos(a / span * PI / 2), 0), 0.85f);
            float lift = tilt * Cos(a), hang = droop * (1 - 12 * Max(lift, 0));
            var from = Figure.Scalp(a, Figure.Polar(y + lift), 0.018f);
            var outward = Vector3.Normalize((from - Figure.Skull) with { Y = 0 });
            float far = reaches[i], rise = up[i] + lift * far * reach * 4 - hang * far * far * k;
            return (from + outward * (reach * k + 0.012f) * far + Up * rise, shades[i]);
        });
    }

    /// <summary>Two ears of cloth: kerchief knot, bow tie.</summary>
    public static void Bow(Sculpt piece, Ink ink, Vector3 at, float size, float tilt, Func<Vector3, Hold> bones)
    {
        piece.In(ink, bones);
        var radii = new Vector3(1.05f, 0.64f, 0.52f) * size;
        foreach (int side in Figure.Sides) piece.Ball(at + new Vector3(side * size, 0, 0), radii, Maths.Euler(0, 0, side * tilt), 10, 6);
    }
}
