/*
 * Enters office shirts and sews them in three kinds chosen by the row's words. All share one top
 * and collar points, and whatever lies on the cloth adds a little to its off, so that it stays in
 * front.
 */
namespace Pennyway.Content.People;

/// Shirts for the office: with a tie, under a blazer, or plain with buttons.
static class Shirts
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "41 linen brick +tie", "42 indigo milk rose +blazer", "44 milk steel");

    static void Sew(Sculpt p, Row row)
    {
        bool blazer = row.Has("blazer");
        float off = blazer ? 0.019f : 0.012f;
        Tailor.Top(p, row[0], row[1], blazer ? 0.44f : 0.46f, 0.325f, off, arm: i => blazer && i == 5 ? row[1] : null, collar: false);
        Tailor.Points(p, blazer ? row[1] : row[0], off);
        // The tie is asked for first, so a row with both words would get no lapel front or blazer
        // buttons.
        if (row.Has("tie")) Tie(p, row[1], off);
        else if (blazer)
        {
            // The last function draws a triangle: 1 at the corner a = pi, 0.5 in the middle of a
            // side, at pi + pi/3.
            p.Mark(Figure.Front, new(0, 0.865f), new(0.070f, 0.105f), 12, off + 0.002f, (_, _) => row[1], 0.001f, 1, a => 0.5f / MathF.Cos(MathF.Abs(MathF.IEEERemainder(a - MathF.PI, MathF.Tau / 3)) - MathF.PI / 3));
            foreach (float y in new[] { 0.56f, 0.63f }) Tailor.Button(p, 0.018f, y, 0.011f, off + 0.003f, row[2]);
            Tailor.Patch(p, 0.085f, 0.765f, 0.022f, 0.010f, off + 0.004f, row[2]);
        }
        else foreach (float y in new[] { 0.54f, 0.63f, 0.72f, 0.81f }) Tailor.Button(p, 0, y, 0.009f, off + 0.002f, row[1]);
    }

    static void Tie(Sculpt p, Ink ink, float off)
    {
        p.Bones = Figure.Trunk;
        p.Ink = ink;
        p.Stroke(Figure.Front, off + 0.006f, t => t < 0.08f ? 0.018f : 0.012f + 0.018f * t * (t > 0.93f ? 0.2f : 1), new(0, 0.905f), new(0, 0.885f), new(0, 0.82f), new(0, 0.74f), new(0, 0.66f), new(0, 0.60f), new(0, 0.575f));
        Tailor.Button(p, 0, 0.900f, 0.017f, off + 0.010f, ink);
    }
}
