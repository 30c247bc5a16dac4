namespace Tarn;

// Targets on the screen and in the world, measured from the widget's middle.
partial class TutorialHand
{
    readonly List<Vector2> line = [];

    /// <summary>Where an element is tapped, in its widths to the right of its middle: a word there stays readable.</summary>
    public float TapAside;

    Func<Vector2?> Tapped(RectNode target) => () =>
    {
        if (!Shows(target)) return null;
        return UIFlight.LocalCenter(Rect, target) + new Vector2(TapAside * UIFlight.LocalWidth(Rect, target), 0);
    };

    Func<Vector2?> At(RectNode target) => () => Shows(target) ? UIFlight.LocalCenter(Rect, target) : null;

    static bool Shows(Node target) => target is { Alive: true, ActiveInTree: true };

    Func<Vector2?> At(Vector3 world) => () => WorldToLocal(world);

    // The place on the screen; null without a camera, and for whatever lies behind it.
    Vector2? WorldToLocal(Vector3 world)
    {
        if (Camera.Main is not { } camera) return null;
        var screen = camera.ToScreen(world);
        return screen.Z >= 0 && Rect.FromScreen(new(screen.X, screen.Y), out var local) ? local - Rect.Area.Center : null;
    }

    // Constant speed along the whole line.
    Vector2? PathPoint(float share)
    {
        line.Clear();
        var length = 0f;
        foreach (var world in path!)
        {
            if (WorldToLocal(world) is not { } at) return null;
            if (line.Count > 0) length += Vector2.Distance(line[^1], at);
            line.Add(at);
        }

        var left = Math.Clamp(share, 0, 1) * length;
        for (var i = 1; i < line.Count; i++)
        {
            var part = Vector2.Distance(line[i - 1], line[i]);
            if (part > 0 && left <= part) return Vector2.Lerp(line[i - 1], line[i], left / part);
            left -= part;
        }
        return line[^1];
    }

    float UIRadius(RectNode target)
    {
        if (!target.Alive) return DefaultHoleRadius;
        var height = target.Area.Height * target.WorldScale.Y / Math.Max(Rect.WorldScale.Y, 0.0001f);
        return Math.Max(UIFlight.LocalWidth(Rect, target), height) * 0.56f + 14;
    }

    float WorldRadius(Node target)
    {
        if (!target.Alive || target.Find<Renderer>() is not { } renderer || Camera.Main is not { } camera) return DefaultHoleRadius;
        var (center, reach) = (renderer.Bounds.Center, (renderer.Bounds.Size / 2).Length());
        var (middle, edge) = (WorldToLocal(center), WorldToLocal(center + camera.Node.Right * reach * 0.8f));
        if (middle == null || edge == null) return DefaultHoleRadius;
        return Math.Max(60, Vector2.Distance(middle.Value, edge.Value) * 1.3f + 16);
    }
}
