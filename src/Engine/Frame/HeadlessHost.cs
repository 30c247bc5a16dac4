namespace Engine;

/// <summary>The whole game without a device, for tests:
/// a manual clock, fixed chance, files in memory. Layout and touches are real.</summary>
public sealed class HeadlessHost : Host
{
    const float Frame = 1 / 60f;

    bool disposed;

    /// <summary>Begins an empty world in a window of this size.
    /// With `countDraws`, draw lists are built although nobody draws them.</summary>
    public HeadlessHost(int seed = 1, int width = 1920, int height = 1080, bool countDraws = false) : base(seed)
    {
        Screen.Resize(width, height);
        DrawPhase.Counting = countDraws;
    }

    /// <summary>What the last frame did.</summary>
    public Counts Counts => Tally.Read();

    /// <summary>All errors of the game so far. One that is left here fails the test when the host is disposed.</summary>
    public List<Exception> Faults => Engine.Faults.All;

    /// <summary>Runs frames until something is done; false when the time ran out first.</summary>
    public bool Until(Func<bool> done, float seconds, float step = 1 / 30f)
    {
        var end = Time.ExactReal + seconds;
        while (!done())
        {
            if (Time.ExactReal >= end) return false;
            Live(step);
        }
        return true;
    }

    public void Wait(float seconds, float step = 1 / 30f) => Until(static () => false, seconds, step);

    public void Tap(float x, float y)
    {
        Post(new(DeviceEventKind.Move, At: new(x, y)), new(DeviceEventKind.Press, At: new(x, y)));
        Step(Frame);
        Post(new DeviceEvent(DeviceEventKind.Release, At: new(x, y)));
        Step(Frame);
    }

    /// <summary>Taps the middle of a node: a rectangle on its canvas, anything else where the main camera sees it.</summary>
    public void Tap(string node)
    {
        var found = World.Find(node) ?? throw new InvalidOperationException($"There is no {node} to tap.");
        if (!found.ActiveInTree) throw new InvalidOperationException($"{node} is not active.");
        Vector3 at;
        if (found is RectNode rect) at = Vector3.Transform(new(rect.Area.Center, 0), rect.ToWorld);
        else at = (Camera.Main ?? throw new InvalidOperationException($"No camera sees {node}.")).ToScreen(found.Position);
        Tap(at.X, at.Y);
    }

    public void Drag(float x, float y, float toX, float toY, float seconds)
    {
        Vector2 from = new(x, y), to = new(toX, toY);
        Post(new(DeviceEventKind.Move, At: from), new(DeviceEventKind.Press, At: from));
        Step(Frame);
        var frames = Math.Max(1, (int)MathF.Ceiling(seconds / Frame));
        for (var i = 1; i <= frames; i++)
        {
            Post(new DeviceEvent(DeviceEventKind.Move, At: Vector2.Lerp(from, to, i / (float)frames)));
            Step(Frame);
        }
        Post(new DeviceEvent(DeviceEventKind.Release, At: to));
        Step(Frame);
    }

    public void Press(Key key)
    {
        Post(new DeviceEvent(DeviceEventKind.KeyDown, Key: key));
        Step(Frame);
        Post(new DeviceEvent(DeviceEventKind.KeyUp, Key: key));
        Step(Frame);
    }

    public void Type(string text)
    {
        Post(new DeviceEvent(DeviceEventKind.Text, Text: text));
        Step(Frame);
    }

    public override void Dispose()
    {
        if (disposed) return;
        disposed = true;
        base.Dispose();
        StartAnew();                                                      // the next test may need no host, and finds nothing of this one
        if (Faults.Count > 0) throw new AggregateException("Faults during the test", Faults.ToArray());
    }

    static void Post(params ReadOnlySpan<DeviceEvent> events) => InputPhase.Posted.AddRange(events);
}
