namespace Pennyway;

/// <summary>Words that rise and fade: they do so over or under whatever else is to be read there, never across it.</summary>
sealed class FloatingWords : Legible
{
    const float WordGap = 0.03f;                                          // metres to the next words
    const float GlideSpeed = 16;                                          // how much of the way is glided in a second
    const float PictureTop = 0.93f;                                       // of the picture's height
    const float OverTopCost = 3;                                          // metres that a place above that counts as farther

    /// <summary>What moves aside while the node rises.</summary>
    public required Node Words { get; init; }

    /// <summary>The height at which the words stop rising.</summary>
    public required float Ends { get; init; }

    float off;
    bool placed;

    public override Vector3 Place => Camera.Main is { } eye ? Node.Position + off * eye.Node.Up : Node.Position;

    protected override void Step()
    {
        if (WorldFx.Hushed) Node.Destroy();
    }

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        var goal = Nearest(eye);
        off = placed ? float.Lerp(off, goal, 1 - MathF.Exp(-GlideSpeed * Time.Delta)) : goal;
        placed = true;
        Words.LocalPosition = new(0, off, 0);
    }

    // Metres up or down to where the rest of its way is free.
    float Nearest(Camera eye)
    {
        var (found, least) = (off, Blocked(eye, off) ? float.MaxValue : 0);
        for (var i = 0; i < Hanging.Count && least > 0; i++)
        {
            if (!Beside(eye, Hanging[i], out var low, out var high)) continue;
            Try(high + Half.Y + WordGap);
            Try(low - Half.Y - WordGap - Rises);
        }
        return found;

        void Try(float place)
        {
            var cost = MathF.Abs(place - off);
            if (eye.ToView(Node.Position + (place + Rises + Half.Y) * eye.Node.Up).Y > PictureTop) cost += OverTopCost;
            if (cost < least && !Blocked(eye, place)) (found, least) = (place, cost);
        }
    }

    float Rises => MathF.Max(0, Ends - Node.Position.Y);

    bool Blocked(Camera eye, float place)
    {
        for (var i = 0; i < Hanging.Count; i++)
            if (Beside(eye, Hanging[i], out var low, out var high) && place + Rises + Half.Y > low && place - Half.Y < high) return true;
        return false;
    }

    // Whether it is passed on the way up, and between which heights over the node, as the eye sees it.
    bool Beside(Camera eye, Legible other, out float low, out float high)
    {
        low = high = 0;
        if (!other.Alive || other == this || other is FloatingWords { placed: false }) return false;
        var (here, there) = (Node.Position - eye.Node.Position, other.Place - eye.Node.Position);
        var (away, far) = (Vector3.Dot(here, eye.Node.Forward), Vector3.Dot(there, eye.Node.Forward));
        if (away <= 0 || far <= 0) return false;
        var nearer = away / far;
        var apart = there * nearer - here;
        if (MathF.Abs(Vector3.Dot(apart, eye.Node.Right)) >= Half.X + other.Half.X * nearer) return false;
        var middle = Vector3.Dot(apart, eye.Node.Up);
        (low, high) = (middle - other.Half.Y * nearer, middle + other.Half.Y * nearer);
        return true;
    }
}
