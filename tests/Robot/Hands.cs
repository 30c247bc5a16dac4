namespace Pennyway.Robot;

/// <summary>What a player's finger and eyes can do. Time passes only here.</summary>
public sealed class Hands(Host host)
{
    const float PressSeconds = 0.3f;                                      // before a drag moves, as the guide's hand does it
    const int DragSteps = 16;

    /// <summary>The length of a frame in seconds.</summary>
    public double Frame { get; init; } = 1 / 30.0;

    /// <summary>Called before each frame; `Looked` is called after it, and is the place to take pictures.</summary>
    public Action? Begins { get; set; }
    public Action? Looked { get; set; }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            Begins?.Invoke();
            host.Live(Frame);
            Looked?.Invoke();
        }
    }

    public void Wait(double seconds) => Frames(Math.Max(1, (int)Math.Round(seconds / Frame)));

    /// <summary>False: the time ran out.</summary>
    public bool Until(Func<bool> done, double seconds)
    {
        for (var left = (int)(seconds / Frame); !done(); left--)
        {
            if (left <= 0) return false;
            Frames(1);
        }
        return true;
    }

    public void Tap(Vector2 at) => Hold(at, 0);

    public void Hold(Vector2 at, double seconds)
    {
        Post(DeviceEventKind.Move, at);
        Post(DeviceEventKind.Press, at);
        Wait(seconds);
        Post(DeviceEventKind.Release, at);
        Frames(1);
    }

    public void Drag(Vector2 from, Vector2 to) => Move(from, to, PressSeconds);

    /// <summary>Drags without holding on first, which pushes a row of cards and takes none out.</summary>
    public void Swipe(Vector2 from, Vector2 to) => Move(from, to, 0);

    void Move(Vector2 from, Vector2 to, double held)
    {
        Post(DeviceEventKind.Move, from);
        Post(DeviceEventKind.Press, from);
        Wait(held);
        for (var i = 1; i <= DragSteps; i++)
        {
            Post(DeviceEventKind.Move, Vector2.Lerp(from, to, i / (float)DragSteps));
            Frames(1);
        }
        Post(DeviceEventKind.Release, to);
        Frames(1);
    }

    public void Press(Key key)
    {
        InputPhase.Posted.Add(new(DeviceEventKind.KeyDown, Key: key));
        Frames(1);
        InputPhase.Posted.Add(new(DeviceEventKind.KeyUp, Key: key));
        Frames(1);
    }

    public void Wheel(Vector2 at, float notches)
    {
        Post(DeviceEventKind.Move, at);
        InputPhase.Posted.Add(new(DeviceEventKind.Wheel, At: at, Wheel: notches));
        Frames(1);
    }

    static void Post(DeviceEventKind kind, Vector2 at) => InputPhase.Posted.Add(new(kind, At: at));
}
