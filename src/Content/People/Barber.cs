namespace Pennyway.Content.People;

/// Cuts hair. Under a hat the merging of the outfit presses it flat, so every cut may be as full as it likes.
static class Barber
{
    /// Height of a hairline at an angle: forehead, temple, ear, neck.
    public static Func<float, float> Line(float front, float temple, float ear, float back, float at = 52) => degrees =>
    {
        float d = MathF.Abs(degrees);
        return d < at ? front + (temple - front) * Figure.Soft(0, at, d) : d < 84 ? temple + (ear - temple) * Figure.Soft(at, 84, d) : ear + (back - ear) * Figure.Soft(84, 180, d);
    };

    /// Thick locks from the crown down to `line(degrees from the front)`, a height. All round it is a short cut; a bob is a fringe and a longer part behind it.
    /// `sweep` combs the locks sideways, `tip` lets them hang over the line, `over` lays them on others of that thickness, `begin` (0 to 1) leaves out what those cover, `hang` 1 = falls straight instead of hugging the jaw; `top` = degrees from the crown where they begin.
    public static void Locks(Sculpt p, Ink ink, Func<float, float> line, float fat = 0.034f, float sweep = 0, float tip = 0.018f, float from = -180, float to = 180, int locks = 6, float hang = 0, int rows = 0, float groove = 0.30f, float over = 0, float begin = 0)
    {
        bool all = to - from == 360;
        int columns = locks * 4;
        if (rows == 0) rows = hang > 0 ? 12 : all ? 11 : 8;
        p.Bones = Figure.Head;
        p.Ink = ink;
        p.Sheet(rows, columns, (i, j) =>
        {
            // columns crowd in front; every fourth one is a valley
            float x = j * 2f / columns - 1, degrees = all ? 180 * MathF.CopySign(MathF.Pow(MathF.Abs(x), 1.2f), x) : from + (to - from) * j / columns;
            float full = (j % 4) switch { 0 => 0, 2 => 1, _ => 0.82f };
            // b = angle from the crown, crowding at the rim
            float end = MathF.Max(Figure.Polar(line(degrees) - tip * full), 0.05f), k = i == rows ? 0.985f : begin + (1 - begin) * (1 - MathF.Pow(1 - i / (rows - 1f), 1.25f)), b = end * k;
            // thickness: a quarter round at the rim, then turned in; open sides end under the neighbour
            float d = 1 - MathF.Min((end - b) * 0.27f / fat + 0.12f, 1), off = i == rows ? -0.3f * fat : over + fat * MathF.Sqrt(1 - d * d) * (1 - groove * (1 - full) * k);
            if (!all && (j == 0 || j == columns)) off = b < 0.5f ? fat * 0.7f : -0.004f;
            float a = (degrees + sweep * k * k) * MathF.PI / 180;
            var q = Figure.Scalp(a, b, off);
            if (b > 1.6f && hang > 0) q = Vector3.Lerp(q, Figure.Scalp(a, 1.65f, off) with { Y = q.Y }, hang);
            // a soft ring of shine
            return (q, 0.60f + 0.15f * (full + (1 - full) * (1 - k)) + 0.15f * MathF.Exp(-(b - 0.75f) * (b - 0.75f) * 14) - 0.13f * Figure.Soft(1.3f, 2.4f, b));
        });
        p.Off = Figure.OffHead;
    }

    /// One cloud of staggered bumps, thin over the forehead.
    public static void Curls(Sculpt p, Ink ink, float fat, Func<float, float> line)
    {
        p.Bones = Figure.Head;
        p.Ink = ink;
        p.Sheet(13, 28, (i, j) =>
        {
            // round bumps, every other row shifted by half a bump
            float degrees = j * 360f / 28 - 180, k = MathF.Min(i / 12f, 1), wave = 0.5f + 0.5f * MathF.Cos(j * MathF.Tau / 4 + (i + 1) / 3 * MathF.PI);
            float bump = i < 2 ? 0.6f : 0.25f + 0.75f * wave * (i % 3 == 1 ? 1 : 0.7f);
            float full = MathF.Max(Figure.Soft(25, 75, MathF.Abs(degrees)), 1 - Figure.Soft(0.2f, 0.8f, k));
            float off = i == 13 ? -0.01f : fat * (0.45f + 0.55f * full) * (0.70f + 0.30f * bump) * MathF.Sqrt(1 - 0.88f * MathF.Pow(k, 6));
            return (Figure.Scalp(degrees * MathF.PI / 180, Figure.Polar(line(degrees)) * (i == 13 ? 0.98f : k), off), 0.54f + 0.28f * bump - 0.10f * Figure.Soft(0.5f, 1, k));
        });
        p.Off = Figure.OffHead;
    }

    /// A single fat lock through the points: thick in the middle, pointed at the end.
    public static void Lock(Sculpt p, Ink ink, float fat, float flat, End start, params Vector3[] path)
    {
        p.Bones = Figure.Head;
        p.Ink = ink;
        int last = path.Length - 1;
        p.Loft(10, start, End.Round, null, [.. path.Select((at, i) =>
        {
            float t = i / (float)last, wide = fat * (0.55f + 0.45f * MathF.Sin((0.15f + 0.7f * t) * MathF.PI)) * (t > 0.8f ? 0.6f : 1);
            return new Ring(at, wide, wide * flat, 2, 0.80f - 0.12f * t);
        })]);
        p.Off = Figure.OffHead;
    }
}
