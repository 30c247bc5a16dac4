namespace Pennyway;

// Seen from across the shop, and out of the way of people and close-ups.
partial class ShopCat
{
    readonly List<Renderer> bodyParts = [];

    /// <summary>Whether she is hidden for a close-up.</summary>
    public bool Veiled { get; private set; }

    const float GrowsBy = 0.32f;                                          // by how much she grows
    const float OwnSizeWithin = 2;                                        // metres from the eye: her own size
    const float FullSizeFrom = 3.4f;                                      // metres from it: all of it

    // Whoever looks along the shop must see her; from near she has her own size.
    void Grow()
    {
        if (!view.Alive) return;
        var away = (Vector3.Distance(view.Node.Position, Node.Position) - OwnSizeWithin) / (FullSizeFrom - OwnSizeWithin);
        var size = 1 + GrowsBy * Maths.Smooth(Math.Clamp(away, 0, 1));
        if (MathF.Abs(size - Node.Scale.X) > 0.004f) Node.Scale = new(size);
    }

    /// <summary>Lets her hop out of the way from where she rests on the floor.</summary>
    public void HopAside(Vector3 to) => Node.JumpTo(ToParent(to), 0.16f, 1, 0.34f).Ease(Ease.Linear);

    /// <summary>Hides her while a close-up needs the room, and shows her again.</summary>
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
