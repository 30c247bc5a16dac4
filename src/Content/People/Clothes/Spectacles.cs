/*
 * Enters glasses and sews them as thin tubes laid on the face: a rim and a temple for each side,
 * then one bridge. The row's words bend one circle into the other shapes.
 */
namespace Pennyway.Content.People;

/// Glasses: round, square, cat's eyes, half moons. None for the sun: people are known by their eyes.
static class Spectacles
{
    const float EyeX = 0.115f, EyeY = 1.200f;

    static readonly (float X, float Up, float Off)[] sides = [(0.185f, 0, 0.014f), (0.212f, 0.25f, 0.006f), (0.24f, 0.55f, 0.001f), (0.28f, 0.85f, 0), (0.32f, 1, 0), (0.37f, 1, 0), (0.425f, 1, 0)];

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "1 tan +round", "3 choco +square", "6 tomato +cat", "7 petrol +round", "8 berry +square", "20 amber +half");

    static void Sew(Sculpt p, Row row)
    {
        bool half = row.Has("half"), square = row.Has("square");
        // Half moons sit 0.038 lower, and temples and bridge follow, since they start from middle.
        float radius = 0.071f, middle = half ? EyeY - 0.038f : EyeY;
        p.Bones = Figure.Head;
        p.Ink = row[0];
        foreach (int side in Figure.Sides)
        {
            Vector2 Rim(float angle)
            {
                var (sin, cos) = MathF.SinCos(angle);
                if (square) (sin, cos) = (Figure.Power(sin, 0.62f), Figure.Power(cos, 0.62f) * 0.86f);
                // This flattens the top to 0.018 above the middle and leaves 0.044 below it.
                if (half) cos = cos > 0 ? cos * 0.25f : cos * 0.62f;
                // Only the upper outer quarter rises: at 45 degrees cos grows from 0.71 to 0.85.
                if (row.Has("cat") && cos > 0) cos += 0.28f * MathF.Max(0, sin * side) * cos;
                return new(side * EyeX + radius * sin, middle + radius * cos);
            }
            // Both ends are open, so the points must run round to the start: 9 points in steps of
            // 1/8, or 19 in steps of 1/17, which overlap by one step.
            p.Loft(p.Coarse ? 3 : 4, End.Open, End.Open, null, [.. Enumerable.Range(0, p.Coarse ? 9 : 19).Select(i => { var at = Rim(i * MathF.Tau / (p.Coarse ? 8 : 17)); return new Ring(Figure.Face(at.X, at.Y, 0.016f).Point, 0.0068f, 0.0068f); })]);
            // along the temples, so close to the skin that any hair covers them
            p.Loft(3, End.Open, End.Open, null, [.. sides.Select(at => new Ring(Figure.Face(side * at.X, float.Lerp(middle + 0.010f, 1.219f, at.Up), at.Off).Point, 0.0056f, 0.0056f))]);
        }
        // The bridge ends at 0.045, just where a rim begins: 0.115 - 0.071 = 0.044.
        p.Stroke(Figure.Face, 0.020f, _ => 0.0055f, new(-0.045f, middle + 0.012f), new(-0.018f, middle + 0.020f), new(0.018f, middle + 0.020f), new(0.045f, middle + 0.012f));
    }
}
