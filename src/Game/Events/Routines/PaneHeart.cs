/*
 * Paints a breathed-on pane with a heart wiped into it, as sprites that each show a longer stretch
 * of the line. `Make` hangs the finished heart and a gleam on a pane. `Draw` plays how it came
 * about: it finds the node "Breath" that `Make` added, so `Make` has to run on that pane first,
 * then it sets the bare mist and changes sprites while the child's hand follows the same curve.
 * The sprites are static, shared by all panes, and painted again only when they are no longer
 * alive.
 */
using static System.MathF;

namespace Pennyway;

/// A child breathed on the pane from outside and drew a heart into it. It stays there, and the glass gleams, until the evening.
static class PaneHeart
{
    const int Parts = 6;
    const float Wide = 0.34f, DrawSeconds = 1.3f, BreathSeconds = 0.55f;  // metres

    static readonly Vector3 at = new(-2.985f, 1.46f, 0.02f), gleamAt = new(-3.1f, 1.5f, -0.035f);
    /// <summary>
    /// Indexed by parts drawn, from 0 (bare mist) to `Parts` (whole heart), hence one place more
    /// than there are parts.
    /// </summary>
    static readonly Sprite?[] drawn = new Sprite?[Parts + 1];
    static Sprite? gleam;

    public static Vector3 Middle => at;

    /// A point of the heart's line; `along` 0 to 1.
    static Vector2 Line(float along)
    {
        var t = along * Tau;
        // Starts and ends at the notch, (0, 0.21), and passes the lower tip, (0, -0.45), at
        // `along` 0.5; dividing by 33 keeps the whole line inside the breath's circle of radius 1.
        return new Vector2(16 * Pow(Sin(t), 3), 13 * Cos(t) - 5 * Cos(2 * t) - 2 * Cos(3 * t) - Cos(4 * t) + 2) / 33;
    }

    /// The misted pane with so many parts of the line drawn.
    static Sprite Sheet(int part) => drawn[part] is { Alive: true } kept ? kept : drawn[part] = FxSprites.Paint("Breath" + part, (x, y) =>
    {
        var away = 1f;
        // The whole line is sampled in 60 steps; part 3 takes points 0 to 30, which is half the
        // heart.
        for (var i = 0; i <= 60 * part / Parts; i++) away = Min(away, Vector2.Distance(new(x, y), Line(i / 60f)));
        var mist = Pow(Math.Clamp(1 - x * x - y * y, 0, 1), 0.8f);
        // Within 0.045 of the line the glass is clear, and from 0.105 on the mist is whole. Part 0
        // skips this, as its single sample would leave a dot.
        return new(0.95f, 0.985f, 1, mist * 0.9f * (part == 0 ? 1 : Maths.Smooth(Math.Clamp((away - 0.045f) / 0.06f, 0, 1))));
    });

    public static bool Make(MarketDirector shop, Node pane, string about)
    {
        new Node("Breath", pane) { Position = at, Scale = new(Wide) }.Add(new SpriteRenderer { Sprite = Sheet(Parts), Color = Color.White, Order = 3 });
        gleam = gleam.IfAlive ?? FxSprites.Paint("Gleam", static (x, y) =>
        {
            var band = Max(Maths.Smooth(Math.Clamp(1 - Abs(x + 0.2f) / 0.42f, 0, 1)), 0.8f * Maths.Smooth(Math.Clamp(1 - Abs(x - 0.62f) / 0.16f, 0, 1)));
            return new(1, 1, 1, band * Maths.Smooth(Math.Clamp((1 - Abs(y)) * 2.2f, 0, 1)));
        });
        new Node("Gleam", pane) { Position = gleamAt, LocalRotation = Maths.Euler(0, 0, -24), Scale = new(0.3f, 0.8f, 1) }.Add(new SpriteRenderer { Sprite = gleam, Color = Color.White.With(0.2f), Order = 2 });
        return true;
    }

    /// As the child draws it.
    public static void Draw(Node pane, Friend child, MarketSounds sounds)
    {
        var breath = pane.Child("Breath")!;
        var mist = breath.Get<SpriteRenderer>()!;
        (mist.Sprite, breath.Scale) = (Sheet(0), new(0.05f));
        breath.ScaleTo(Wide, BreathSeconds).Ease(Ease.OutCubic).Real();
        sounds.Work.MistSoft(0.14f);
        var part = 0;
        Tween.Value(0, 1, DrawSeconds, along =>
        {
            // `Line` counts in halves of the breath's width, so `Wide / 2` turns it into metres.
            if (child.Alive) child.Right = at + new Vector3(Line(along) * (Wide / 2), 0.06f);
            // Goes on only when another sixth is complete: at `along` 0.5 the product is 3, so
            // sheet 3 is due.
            if ((int)(along * Parts) <= part) return;
            mist.Sprite = Sheet(++part);
            sounds.Work.Squeak();
        }).Delay(BreathSeconds + 0.05f).Real().With(breath).OnDone(() =>
        {
            if (child.Alive) child.Right = null;
        });
    }
}
