namespace Pennyway.Content.People;

/// <summary>Round, square, cat's eyes, half moons. None for the sun: people are known by their eyes.</summary>
static class Glasses
{
    const float EyeX = 0.115f;
    const float EyeY = 1.2f;
    const float LensRadius = 0.071f;                                      // metres from its middle to its rim
    const float HalfMoonDrop = 0.038f;                                    // metres down the nose

    // Along the temple to the ear, so close to the skin that any hair covers it: how far round, how much of the way up, how far off.
    static readonly (float X, float Up, float Off)[] temple =
    [
        (0.185f, 0, 0.014f), (0.212f, 0.25f, 0.006f), (0.24f, 0.55f, 0.001f),
        (0.28f, 0.85f, 0), (0.32f, 1, 0), (0.37f, 1, 0), (0.425f, 1, 0),
    ];

    public static void Enter(string slot, int farTriangles) =>
        // A piece's number, its colour and its shape.
        Rack.Add(slot, farTriangles, Sew, "1 tan +round", "3 choco +square", "6 tomato +cat", "7 petrol +round",
            "8 berry +square", "20 amber +half +only");

    static void Sew(Sculpt piece, Row row)
    {
        float middle = row.Has("half") ? EyeY - HalfMoonDrop : EyeY;
        var (corners, points) = piece.Coarse ? (8, 9) : (17, 19);
        piece.In(row.Cloth, Figure.Head);
        foreach (int side in Figure.Sides)
        {
            piece.Loft(piece.Coarse ? 3 : 4, End.Open, End.Open, null, [.. Enumerable.Range(0, points).Select(i =>
            {
                var rim = LensRadius * Rim(row, i * Tau / corners, side);
                return Wire(side * EyeX + rim.X, middle + rim.Y, 0.016f, 0.0068f);
            })]);
            piece.Loft(3, End.Open, End.Open, null,
                [.. temple.Select(at => Wire(side * at.X, float.Lerp(middle + 0.01f, 1.219f, at.Up), at.Off, 0.0056f))]);
        }
        piece.Stroke(Figure.Face, 0.02f, _ => 0.0055f,
            new(-0.045f, middle + 0.012f), new(-0.018f, middle + 0.02f), new(0.018f, middle + 0.02f), new(0.045f, middle + 0.012f));
    }

    static Ring Wire(float x, float y, float off, float thick) => new(Figure.Face(x, y, off).Point, thick);

    // The outline of a lens at an angle from its top; 1 is a round one.
    static Vector2 Rim(Row row, float angle, int side)
    {
        var (x, y) = SinCos(angle);
        if (row.Has("square")) (x, y) = (Figure.Power(x, 0.62f), Figure.Power(y, 0.62f) * 0.86f);
        if (row.Has("half")) y *= y > 0 ? 0.25f : 0.62f;
        if (row.Has("cat") && y > 0) y += 0.28f * Max(0, x * side) * y;
        return new(x, y);
    }
}
