namespace Engine;

// Where a node is. World matrices are kept; a write marks the subtree, the next reading computes.
partial class Node
{
    Matrix4x4 world = Matrix4x4.Identity;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localPosition, scale = Vector3.One;
    bool moved, watched;

    /// <summary>A number that grows whenever the place in the world changed since somebody read it.</summary>
    internal int Moves { get; private set; }

    /// <summary>Where it is in its parent's space; rectangles work it out from their anchors.</summary>
    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (Dead || localPosition == value) return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (Dead || localRotation == value) return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 Scale
    {
        get => scale;
        set
        {
            if (Dead || scale == value) return;
            scale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix().Translation;
        set
        {
            if (Dead) return;
            LocalPosition = around is null ? value : Vector3.Transform(value, around.ToLocal);
        }
    }

    public Quaternion Rotation
    {
        get
        {
            var rotation = localRotation;
            for (var above = around; above is not null; above = above.around) rotation = above.localRotation * rotation;
            return rotation;
        }
        set
        {
            if (Dead) return;
            LocalRotation = around is null ? value : Quaternion.Normalize(Quaternion.Conjugate(around.Rotation) * value);
        }
    }

    /// <summary>Its scale in the world: exact unless a parent with uneven scale is turned against this node.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var straight = WorldMatrix() * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Rotation));
            return new(straight.M11, straight.M22, straight.M33);
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 ToWorld => WorldMatrix();

    /// <summary>The matrix from the world into its own space.
    /// A node scaled to nothing has no way back: then everything maps to its own origin.</summary>
    public Matrix4x4 ToLocal => Matrix4x4.Invert(WorldMatrix(), out var inverse) ? inverse : new() { M44 = 1 };

    internal ref readonly Matrix4x4 WorldMatrix()
    {
        if (moved) Place();
        return ref world;
    }

    void Place()
    {
        if (around is { moved: true }) around.Place();
        moved = false;
        world = Matrix4x4.CreateFromQuaternion(localRotation);
        world.X *= scale.X;
        world.Y *= scale.Y;
        world.Z *= scale.Z;
        world.W = new(LocalPosition, 1);
        if (around is not null) world *= around.world;
    }

    /// <summary>Whether it is a root canvas: the screen is its world, its parent's place means nothing to it.</summary>
    internal bool Apart
    {
        get => apart;
        set
        {
            if (apart == value) return;
            apart = value;
            around = value ? null : Parent;
            MarkMoved();
        }
    }

    /// <summary>Called when this node's matrix became stale; comes again only after it was read.</summary>
    internal virtual void OnMoved() { }

    /// <summary>Marks this node and all below as moved. Below a marked one all are marked, so it ends at the first that is.</summary>
    internal void MarkMoved()
    {
        if (moved) return;
        moved = true;
        Moves++;
        Tally.NodesMoved++;
        OnMoved();
        if (watched) TellWatchers();
        foreach (var child in children.Span)
            if (!child.apart) child.MarkMoved();
    }

    void TellWatchers()
    {
        foreach (var component in components.Span)
            if (component.WatchesMoves) component.OnNodeMoved();
    }

    void PlaceInWorld(Vector3 position, Quaternion rotation, Vector3 worldScale)
    {
        Position = position;
        Rotation = rotation;
        var outer = around is null ? Vector3.One : around.WorldScale;
        Scale = new(Divide(worldScale.X, outer.X), Divide(worldScale.Y, outer.Y), Divide(worldScale.Z, outer.Z));

        static float Divide(float size, float by) => MathF.Abs(by) < 1e-9f ? size : size / by;
    }
}
