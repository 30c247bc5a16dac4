/*
 * Builds and animates the sprites that signs over heads consist of, and stores nothing between
 * calls. Part hangs a sprite on a node of its own; Bar also stretches it, and Stretch can be
 * called again when a sign changes width. Pop runs a sign's whole showing and then calls back,
 * while GrowIn only brings it up.
 */
namespace Pennyway;

/// <summary>What signs over people's heads are put together from: bubbles, name tags, stars.</summary>
static class SignKit
{
    public static readonly Color CrossRed = new(0.86f, 0.33f, 0.3f);

    /// <summary>Lets a sign pop up, stay and go. `afterSeconds`: seconds until it comes.</summary>
    public static Tween Pop(Node root, float hold, Action done, float afterSeconds = 0)
    {
        // Starts at no size, so the sign stays unseen through `afterSeconds`; `done` comes after
        // the shrinking.
        root.Scale = default;
        var show = new Sequence().Wait(afterSeconds);
        show.Append(root.ScaleTo(1 / Grown.Scale, 0.3f).Ease(Ease.OutBack));
        show.Wait(hold);
        show.Append(root.ScaleTo(0, 0.2f).Ease(Ease.InBack));
        return show.OnDone(done).With(root);
    }

    public static void GrowIn(Node root)
    {
        root.Scale = default;
        root.ScaleTo(1 / Grown.Scale, 0.35f).Delay(0.4f).Ease(Ease.OutBack);
    }

    internal static SpriteRenderer Part(Node root, Sprite? sprite, Color color, Vector3 at, int order = 2, string name = "Back") =>
        new Node(name, root) { LocalPosition = at }.Add(new SpriteRenderer { Sprite = sprite, Color = color, Order = order });

    /// <summary>A bar that is round at both ends.</summary>
    internal static SpriteRenderer Bar(Node root, Sprite? bar, Color color, Vector3 at, Vector2 size)
    {
        var made = Part(root, bar, color, at);
        Stretch(made, size);
        return made;
    }

    internal static void Stretch(SpriteRenderer bar, Vector2 size)
    {
        if (bar.Sprite is not { Alive: true } sprite) return;
        // The node is scaled by the height, so the width counts in heights: 1.06 by 0.2 gives 5.3,
        // and at least 1. What the sprite has beyond one unit is added to both sides' sizes.
        var shadow = sprite.Size.Y - 1;
        bar.Size = new(MathF.Max(size.X / size.Y, 1) + shadow, 1 + shadow);
        bar.Node.Scale = new(size.Y);
    }

    internal static void Fit(SpriteRenderer renderer, float size)
    {
        if (renderer.Sprite is { Alive: true } sprite) renderer.Node.Scale = new(sprite.Fit(size));
    }

    public static (Vector2 Middle, Vector2 Half) Extent(WorldText label)
    {
        label.Rebuild();
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var letter in label.Letters)
        {
            if (!letter.Visible) continue;
            (low, high) = (Vector2.Min(low, letter.Min), Vector2.Max(high, letter.Max));
        }
        // Without a visible letter `low` still lies above `high`, and the extent is zero.
        return low.X > high.X ? default : ((low + high) / 2, (high - low) / 2);
    }
}
