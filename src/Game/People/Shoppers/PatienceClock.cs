namespace Pennyway;

/// The clock over the head of whoever waits: it shows how much patience is left.
public sealed class PatienceClock(Customer guest)
{
    const float ClockSeenFrom = 3.2f;                                     // metres; close by it is a red disc at the picture's edge

    const float Patient = 14;                                             // seconds; before, nobody minds

    SpriteRenderer? clock;

    /// Over the head of whoever has waited long; negative takes it away.
    public void Show(float waited)
    {
        if (waited < 0)
        {
            if (!clock.Alive) return;
            var gone = clock.Node;
            clock = null;
            gone.Attach(null, keepWorld: true);
            gone.StopTweens();
            gone.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(gone.Destroy);
            return;
        }
        if (waited < Patient) return;
        if (!clock.Alive)
        {
            if (guest.People.Catalog.Icon("clock") is not { } icon) return;
            clock = new Node("Patience", guest.Node) { LocalPosition = new(0, 1.84f, 0), Scale = default }.Add(new SpriteRenderer { Sprite = icon, Order = 5 });
            clock.Node.ScaleTo(0.2f / MathF.Max(0.001f, icon.Size.X) / MathF.Max(0.001f, guest.Node.WorldScale.X), 0.35f).Ease(Ease.OutBack);
        }
        if ((guest.People.View.IfAlive ?? Camera.Main) is { } view)
        {
            clock.Node.Rotation = waited > 20 ? view.Node.Rotation * Maths.Euler(0, 0, 12 * MathF.Sin(Time.Now * 14)) : view.Node.Rotation;
            clock.Enabled = Vector3.DistanceSquared(view.Node.Position, clock.Node.Position) > ClockSeenFrom * ClockSeenFrom;
        }
        var late = Math.Clamp((waited - 10) / 16, 0, 1);
        clock.Color = new(1, 1 - 0.45f * late, 1 - 0.5f * late, 1 - 0.85f * guest.Faded);
    }
}
