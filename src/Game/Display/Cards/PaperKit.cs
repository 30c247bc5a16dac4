using static Pennyway.CardKit;
using static Pennyway.UIBuild;

namespace Pennyway;

static partial class PaperKit
{
    /// Paper flies from behind the middle of something just bought.
    public static void PaperBurst(Node behind, Color colour)
    {
        const int bits = 14;
        Color[] paper = [colour.A < 0.5f ? Palette.Mint : colour, Palette.Mustard, Color.White, Palette.Coral];
        for (var i = 0; i < bits; i++)
        {
            var bit = Square("Confetti", behind, paper[i % paper.Length]);
            Anchor(bit.Rect, Middle, default, new(Dice.Free.Range(16f, 28f)));
            bit.Rect.Pivot = Middle;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / bits + Dice.Free.Range(-0.2f, 0.2f));
            bit.Rect.SlideTo(new Vector2(cos, sin) * Dice.Free.Range(170f, 270f), 0.55f).Ease(Ease.OutCubic).Real().With(bit.Node);
            bit.Node.TurnBy(new(0, 0, 360), 0.55f).Real().With(bit.Node);
            bit.Node.ScaleTo(0, 0.55f).Ease(Ease.InQuad).Real().With(bit.Node).OnDone(bit.Node.Destroy);
        }
    }
}
