namespace Pennyway;

/// <summary>Makes a sign smaller and hangs it close over the head of somebody behind the counter: higher up the picture ends.</summary>
public sealed class OverCounter : Component
{
    const float OverHead = 1.55f;                                         // metres from the floor
    const float OverSpeech = 1.8f;                                        // metres from the floor
    const float PictureTop = 0.98f;                                       // of the picture

    public required People Owner { get; init; }

    /// <summary>The node that carries what is read, its foot or its middle at the origin.</summary>
    public required Node Face { get; init; }

    /// <summary>How large the sign is over the counter, against its size in the shop.</summary>
    public required float Size { get; init; }

    public Vector3 Home { get; init; }

    /// <summary>Half its width in metres, where it hides while the buttons at
    /// the picture's sides would lie on it, or the shop's front.</summary>
    public float? HalfWidth { get; init; }

    bool near;

    protected override void LateStep()
    {
        var now = Owner.Sight.PlayerServes;
        if (HalfWidth is { } half) Face.Active = !Covered(half, atTill: now);
        if (!now && !near || Node.Parent is not { Alive: true } who) return;
        near = now;
        Face.Scale = new(near ? Size : 1);
        var foot = Node.Name == StarPills.Name && who.Child(HeadSigns.Speech) != null ? OverSpeech : OverHead;
        Face.LocalPosition = near ? new(0, foot - Node.LocalPosition.Y * Grown.Scale, 0) : Home;
        if (near && HalfWidth != null && Owner.View is { Alive: true } view) Face.LocalPosition -= new Vector3(0, Above(view), 0);
    }

    // Metres of stars that the picture's upper edge would cut off.
    float Above(Camera view)
    {
        var half = StarPills.HalfHeight * Size * view.Node.Up;
        var (top, foot) = (view.ToView(Face.Position + half).Y, view.ToView(Face.Position - half).Y);
        return MathF.Max(0, top - PictureTop) / (top - foot) * 2 * half.Length();
    }

    bool Covered(float half, bool atTill)
    {
        if (Owner.Sight.ThroughFront(Node.Position)) return true;
        if (atTill && Owner.View.Alive) return RoomTag.UnderPurse(Owner.View, Face.Position, half * Size);
        return Owner.Sight.UnderButtons(Node.Position, half);
    }
}
