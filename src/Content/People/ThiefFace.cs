namespace Pennyway.Content.People;

/// <summary>The shoplifter: a mask with two big holes, brows that plot something and a crooked smile.
/// Nobody could be afraid of him.</summary>
static class ThiefFace
{
    static readonly Ink cloth = Ink.Paint("4B4358"), rim = Ink.Paint("FFF6E8");

    public static readonly FaceLook Look = new("F2BE9C", "4A3432")
    {
        BrowFat = 0.019f, BrowTilt = 0.022f, Smirk = 0.016f, Smile = 0.03f, EyeSize = 1.12f, Nose = 1.5f,
        BodyWidth = 0.97f, BodyHeight = 1.06f,
    };

    public static void Enter(string slot, int farTriangles) => Rack.Add(slot, farTriangles, Sew, "T1");

    static void Sew(Sculpt piece, Row row)
    {
        Heads.Make(piece, Look);
        foreach (int side in Figure.Sides)
        {
            piece.Mark(Figure.Face, new(side * 0.108f, Heads.EyeY + 0.006f), new(0.118f, 0.088f), 20, 0.0024f, cloth, 0, 5, Mask);
            piece.Mark(Figure.Face, new(side * Heads.EyeX, Heads.EyeY), new(0.056f, 0.077f), 16, 0.003f, rim, 0, 3);
            // the band round his head
            piece.Ink = cloth;
            piece.Stroke(Figure.Face, 0.0024f, t => 0.052f - 0.024f * t, 9,
                i => new(side * (0.19f + 0.026f * i), Heads.EyeY + 0.008f + 0.003f * i));
        }
    }

    static float Mask(float angle) => 1 - 0.06f * Cos(2 * angle);
}
