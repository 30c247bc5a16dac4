namespace Pennyway;

/// <summary>The clock over the head of whoever has waited long. It reddens as patience runs out.</summary>
public sealed class PatienceClock(Shopper shopper)
{
    const float SeenFrom = 3.2f;                                          // metres; close by it is a red disc at the picture's edge
    const float OverHead = 1.84f;                                         // metres, in the body's own size
    const float ClockSize = 0.2f;                                         // metres
    const float ShakeDegrees = 12;                                        // degrees to each side
    const float ShakeBeat = 14;                                           // radians a second

    // Shares of the patience
    const float PaleUntil = 0.45f;
    const float RedFrom = 1.18f;

    SpriteRenderer? clock;

    /// <summary>Shows the clock. `usedShare`: share of the patience that is used up; over 1 there is none left.</summary>
    public void Show(float usedShare)
    {
        if (usedShare < Patience.ShowsClock) return;
        if (!clock.Alive)
        {
            if (shopper.People.Catalog.Icon("clock") is not { } icon) return;
            clock = Hang(icon);
        }
        if ((shopper.People.View.IfAlive ?? Camera.Main) is { } view)
        {
            var shake = usedShare > Patience.ShakesClock ? ShakeDegrees * MathF.Sin(Time.Now * ShakeBeat) : 0;
            clock.Node.Rotation = view.Node.Rotation * Maths.Euler(0, 0, shake);
            clock.Enabled = Vector3.DistanceSquared(view.Node.Position, clock.Node.Position) > SeenFrom * SeenFrom;
        }
        var late = Math.Clamp((usedShare - PaleUntil) / (RedFrom - PaleUntil), 0, 1);
        clock.Color = new(1, 1 - 0.45f * late, 1 - 0.5f * late, 1 - 0.85f * shopper.Faded);
    }

    SpriteRenderer Hang(Sprite icon)
    {
        var node = new Node("Patience", shopper.Node) { LocalPosition = new(0, OverHead, 0), Scale = default };
        var scale = ClockSize / MathF.Max(0.001f, icon.Size.X) / MathF.Max(0.001f, shopper.Node.WorldScale.X);
        node.ScaleTo(scale, 0.35f).Ease(Ease.OutBack);
        return node.Add(new SpriteRenderer { Sprite = icon, Sign = node });
    }

    public void Hide()
    {
        if (!clock.Alive) return;
        var gone = clock.Node;
        clock = null;
        gone.Attach(null, keepWorld: true);
        gone.StopTweens();
        gone.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(gone.Destroy);
    }
}
