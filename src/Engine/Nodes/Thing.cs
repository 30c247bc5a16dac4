namespace Engine;

/// What can be destroyed: nodes, components and all assets.
public abstract class Thing
{
    public string Name { get; set; } = "";
    internal bool Dead { get; set; }

    public virtual void Destroy() => throw new NotImplementedException();
    public virtual void DestroyNow() => throw new NotImplementedException();

    /// Once, when the thing is gone: assets give back device memory here.
    internal virtual void Released() { }
}
