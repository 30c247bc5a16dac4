namespace Engine;

/// <summary>A window onto a larger sheet, pushed by a finger or the wheel.
/// It glides on and springs back from its ends in real time.</summary>
public class ScrollView : Component, IDrag
{
    const float SpringTime = 0.1f;                                        // seconds
    const float EndGive = 0.55f;                                          // how easily it goes beyond its ends
    const float StillSpeed = 1;                                           // canvas units a second that count as none
    const float LongestFrame = 0.1f;                                      // seconds
    const float StepsPerNotch = 2.5f;                                     // steps of `Wheel`
    const float RollHaste = 18;                                           // a second

    bool held;
    int finger;
    Vector2 grabbed, from, before;
    Vector2 rolling;                                                      // what the wheel has still to push
    (Vector2 At, Vector2 Low, Vector2 High) seen;

    public RectNode? Content { get; set; }

    /// <summary>The window through which the sheet shows; none: its own rectangle.</summary>
    public RectNode? Viewport { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Whether the sheet can be pulled beyond its ends, from where it springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>The part of its speed that a free sheet keeps each second.</summary>
    public float Deceleration { get; set; } = 0.12f;

    /// <summary>How far a step of the wheel moves the sheet, in canvas units.</summary>
    public float Wheel { get; set; } = 60;

    /// <summary>How fast the sheet glides, in canvas units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Called when the sheet or its window moved or changed its size.</summary>
    public Action? Moved { get; set; }

    /// <summary>How far the sheet is scrolled, from 0 to 1: x from the left, y from the bottom, so that 1 is the top.</summary>
    [Fresh]
    public Vector2 Position
    {
        get
        {
            if (!Look(out var view, out var low, out var high)) return new(0, 1);
            return new(Part(view.X, view.Max.X, low.X, high.X), Part(view.Y, view.Max.Y, low.Y, high.Y));
        }
        set
        {
            if (!Look(out var view, out var low, out var high)) return;
            var hidden = high - low - new Vector2(view.Width, view.Height);
            var by = view.Min - value * hidden - low;
            Content!.Anchored += new Vector2(Horizontal && hidden.X > 0 ? by.X : 0, Vertical && hidden.Y > 0 ? by.Y : 0);
            Stop();
        }
    }

    public void Stop() => Velocity = rolling = default;

    public void Begin(Touch touch)
    {
        if (held || !Content.Alive || !Window.FromScreen(touch.At, out grabbed)) return;
        (held, finger, from, before) = (true, touch.Id, Content.Anchored, Content.Anchored);
        Stop();
    }

    public void Drag(Touch touch)
    {
        if (!held || touch.Id != finger || !Content.Alive || !Window.FromScreen(touch.At, out var at)) return;
        var to = from + Along(at - grabbed);
        if (!Look(out var view, out var low, out var high)) return;

        var over = Over(to - Content.Anchored, view, low, high);
        to += over;
        if (Elastic) to -= new Vector2(Pull(over.X, view.Width), Pull(over.Y, view.Height));
        Content.Anchored = to;
    }

    public void End(Touch touch)
    {
        if (touch.Id == finger) held = false;
    }

    /// <summary>Scrolls by steps of the wheel: upwards shows what lies above, or to the left where only that is possible.</summary>
    public void Turn(float notches)
    {
        var way = notches * StepsPerNotch * Wheel;
        Push(Vertical ? new(0, -way) : new(way, 0));
    }

    /// <summary>Rolls the sheet along by so many canvas units, at most to its ends.</summary>
    public void Push(Vector2 way)
    {
        if (!Look(out var view, out var low, out var high)) return;
        Velocity = default;
        rolling += Along(way);
        rolling += Over(rolling, view, low, high);
    }

    protected override void LateStep()
    {
        if (!Look(out var view, out var low, out var high)) return;
        var delta = MathF.Min(Time.RealDelta, LongestFrame);
        if (delta > 0)
        {
            if (held) Velocity = Vector2.Lerp(Velocity, (Content!.Anchored - before) / delta, MathF.Min(1, delta * 10));
            else if (rolling != default) Roll(delta);
            else Glide(Over(default, view, low, high), delta);
        }
        before = Content!.Anchored;

        var now = (before, view.Min, new Vector2(view.Width, view.Height) + (high - low) * 1000);
        if (now == seen) return;
        seen = now;
        Moved?.Invoke();
    }

    internal override void OnRemoved()
    {
        held = false;
        Stop();
    }

    RectNode Window => Viewport.Alive ? Viewport : Rect;

    Vector2 Along(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    void Roll(float delta)
    {
        var step = rolling.Length() < StillSpeed ? rolling : rolling * (1 - MathF.Exp(-RollHaste * delta));
        Content!.Anchored += step;
        rolling -= step;
    }

    void Glide(Vector2 over, float delta)
    {
        if (over == default && Velocity == default) return;
        var (at, speed) = (Content!.Anchored, Velocity);
        (at.X, speed.X) = Glide(at.X, speed.X, over.X, delta);
        (at.Y, speed.Y) = Glide(at.Y, speed.Y, over.Y, delta);
        (Content.Anchored, Velocity) = (at, speed);
        if (Elastic || !Look(out var view, out var low, out var high)) return;
        Content.Anchored += Over(default, view, low, high);
    }

    (float, float) Glide(float at, float speed, float over, float delta)
    {
        if (over != 0 && !Elastic) return (at + over, 0);
        if (over != 0)
        {
            var to = Maths.Damp(at, at + over, ref speed, SpringTime, delta);
            return MathF.Abs(speed) < StillSpeed ? (at + over, 0) : (to, speed);
        }
        speed *= MathF.Pow(Deceleration, delta);
        return MathF.Abs(speed) < StillSpeed ? (at, 0) : (at + speed * delta, speed);
    }

    // The window and the sheet's corners in the window's units. A sheet smaller than the window counts as large as it.
    bool Look(out Area view, out Vector2 low, out Vector2 high)
    {
        (view, low, high) = (default, default, default);
        if (!Content.Alive || !Window.Alive) return false;

        view = Window.Area;
        var area = Content.Area;
        if (Content.Parent == Window && Content.LocalRotation.IsIdentity)
        {
            var (place, scale) = (Content.LocalPosition, Content.Scale);
            low = new Vector2(place.X, place.Y) + area.Min * new Vector2(scale.X, scale.Y);
            high = new Vector2(place.X, place.Y) + area.Max * new Vector2(scale.X, scale.Y);
        }
        else
        {
            ref readonly var world = ref Content.WorldMatrix();
            if (!Window.FromScreen(Vector2.Transform(area.Min, world), out low)) return false;
            if (!Window.FromScreen(Vector2.Transform(area.Max, world), out high)) return false;
        }

        var spare = Vector2.Max(new Vector2(view.Width, view.Height) - (high - low), default);
        low -= spare * Content.Pivot;
        high += spare * (Vector2.One - Content.Pivot);
        return true;
    }

    // How far the sheet, moved by a way, must come back so that no gap shows.
    Vector2 Over(Vector2 by, Area view, Vector2 low, Vector2 high) =>
        Along(new(Gap(view.X, view.Max.X, low.X + by.X, high.X + by.X), Gap(view.Y, view.Max.Y, low.Y + by.Y, high.Y + by.Y)));

    static float Gap(float viewLow, float viewHigh, float low, float high)
    {
        if (viewHigh - high > 0.01f) return viewHigh - high;
        return viewLow - low < -0.01f ? viewLow - low : 0;
    }

    // A pull beyond the end gets harder the farther it goes.
    static float Pull(float over, float view) => view <= 0 ? 0 : (1 - 1 / (MathF.Abs(over) * EndGive / view + 1)) * view * MathF.Sign(over);

    static float Part(float viewLow, float viewHigh, float low, float high)
    {
        var hidden = high - low - (viewHigh - viewLow);
        return hidden <= 0.01f ? 1 : (viewLow - low) / hidden;
    }
}
