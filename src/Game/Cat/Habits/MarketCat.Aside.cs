namespace Pennyway;

/// Out of the way of people and close-ups.
partial class MarketCat
{
    readonly List<Renderer> bodyParts = [];

    /// Hidden for a close-up.
    public bool Veiled { get; private set; }

    /// From where she rests on the floor.
    public void HopAside(Vector3 to) => Node.JumpTo(ToParent(to), 0.16f, 1, 0.34f).Ease(Ease.Linear);

    /// Out of the way of a close-up, and back.
    public void Veil(bool on)
    {
        if (on == Veiled) return;
        Veiled = on;
        if (bodyParts.Count == 0) Node.Gather(bodyParts);
        foreach (var part in bodyParts) if (part.Alive) part.Hidden = on;
        if (Touched.Alive) Touched.Enabled = !on;
    }

    internal Vector3 ToParent(Vector3 world) => Node.Parent is { } parent ? Vector3.Transform(world, parent.ToLocal) : world;
    internal Quaternion ToParent(Quaternion world) => Node.Parent is { } parent ? Quaternion.Conjugate(parent.Rotation) * world : world;
}
