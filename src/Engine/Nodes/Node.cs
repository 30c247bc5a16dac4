namespace Engine;

public class Node : Thing
{
    public Node(string name, Node? parent = null) { }
    public Node? Parent => throw new NotImplementedException();
    public IReadOnlyList<Node> Children => throw new NotImplementedException();
    public IReadOnlyList<Component> Components => throw new NotImplementedException();
    public int Index { get; set; } = default!;
    public int Layer { get; set; } = default!;
    public bool Active { get; set; } = default!;
    public bool ActiveInTree => throw new NotImplementedException();
    public Vector3 Position { get; set; } = default!;
    public virtual Vector3 LocalPosition { get; set; } = default!;   // RectNode works it out from its anchors: matrices read this property
    public Vector3 Scale { get; set; } = default!;
    public Quaternion Rotation { get; set; } = default!;
    public Quaternion LocalRotation { get; set; } = default!;
    public Vector3 WorldScale => throw new NotImplementedException();
    public Vector3 Right => throw new NotImplementedException();
    public Vector3 Up => throw new NotImplementedException();
    public Vector3 Forward => throw new NotImplementedException();
    public Matrix4x4 ToWorld => throw new NotImplementedException();
    public Matrix4x4 ToLocal => throw new NotImplementedException();
    public void Attach(Node? parent, bool keepWorld = false) => throw new NotImplementedException();
    public void Keep() => throw new NotImplementedException();
    public Node Copy(Node? parent = null) => throw new NotImplementedException();
    public T Add<T>(T component) where T : Component => throw new NotImplementedException();
    public T? Get<T>() where T : class => throw new NotImplementedException();
    public T? Find<T>(bool inactive = true) where T : class => throw new NotImplementedException();
    public T? Above<T>() where T : class => throw new NotImplementedException();
    public void Gather<T>(List<T> into, bool inactive = true) where T : class => throw new NotImplementedException();
    public Node? Child(string name) => throw new NotImplementedException();
    public Node? At(string path) => throw new NotImplementedException();

    // What the UI needs of its nodes.
    internal bool Apart { get; set; }          // a root canvas: ToWorld leaves the parent out, the screen is its world
    internal virtual void OnMoved() { }        // this node's matrix became stale: called for each node of the subtree, again only after it was read
    internal void Moved() { }                  // called by RectNode: its place or size was written, the subtree's matrices are stale
    internal virtual void OnTree() { }         // a child came, went, changed its order or was switched on or off
}
