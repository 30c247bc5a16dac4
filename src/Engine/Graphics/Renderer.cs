namespace Engine;

/// <summary>Shows something in the world. Its own tint, if any, replaces the material's.</summary>
public abstract class Renderer : Component
{
    Material[] materials = [];
    bool hidden;
    int order;
    Color? tint;
    Color?[] tints = [];

    /// <summary>What it is painted with: one material for each submesh.</summary>
    public Material[] Materials { get => materials; set { materials = value; Stage.Restage(this); } }
    public bool Hidden { get => hidden; set { if (hidden == value) return; hidden = value; Stage.Replace(this); } }
    /// <summary>Its place among see-through things: higher ones are drawn later.</summary>
    public int Order { get => order; set { if (order == value) return; order = value; Stage.Restage(this); } }
    /// <summary>What it is a part of, with its own order in there: a sign is drawn as one, and covers those behind it.</summary>
    public Node? Sign { get; set; }
    public Color? Tint { get => tint; set { if (tint == value) return; tint = value; Stage.Replace(this); } }

    /// <summary>Whether it is seen from all sides, as in a hand:
    /// never drawn as its coarse twin, which may be a front without a back.</summary>
    public bool Whole { get; set { if (field == value) return; field = value; Stage.Replace(this); } }

    public Color? TintAt(int slot) => slot < tints.Length ? tints[slot] : null;

    public void TintAt(int slot, Color? tint)
    {
        if (TintAt(slot) == tint) return;
        if (slot >= tints.Length) Array.Resize(ref tints, slot + 1);
        tints[slot] = tint;
        Stage.Replace(this);
    }

    /// <summary>What it takes up in the world.</summary>
    public Bounds Bounds => Stage.Around(Extent, Place);

    /// <summary>Whether a camera saw it in the last frame.</summary>
    public bool Seen => Stage.Saw(this);
    public Action<bool>? SeenChanged { get; set { field = value; Stage.Watch(this); } }

    internal Color TintOf(int slot)
    {
        if ((TintAt(slot) ?? tint) is { } own) return own;
        return slot < materials.Length && materials[slot].Alive ? materials[slot].Tint : Color.White;
    }

    /// <summary>What is drawn as it stands, many at once. None: `Write` makes quads instead.</summary>
    internal virtual Mesh? Shape => null;
    internal virtual Bounds Extent => Shape.Alive ? Shape.Bounds : default;
    internal virtual Matrix4x4 Place => Node.ToWorld;
    /// <summary>What it takes up in the world now.</summary>
    internal virtual Bounds Around => Stage.Around(Extent, Place);
    /// <summary>Whether it moves every frame, whatever its node does.</summary>
    internal virtual bool Restless => false;

    /// <summary>Adds quads for this view.</summary>
    internal virtual void Write(Quads quads, Camera camera) { }

    // Where the stage keeps it.
    internal int FirstItem = -1;
    internal bool Staged, Stale, Restaging, WasSeen;

    internal override bool WatchesMoves => true;
    internal override void OnNodeMoved() => Stage.Replace(this);
    internal override void OnAdded() => Stage.Enter(this);
    internal override void OnRemoved() => Stage.Leave(this);

    internal override void CopyFrom(Component source)
    {
        if (source is not Renderer other) return;
        tint = other.tint;
        tints = [.. other.tints];
    }
}
