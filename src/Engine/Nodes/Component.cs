namespace Engine;

public abstract class Component : Thing
{
    public Node Node => throw new NotImplementedException();
    public RectNode Rect => throw new NotImplementedException();
    public bool Enabled { get; set; } = default!;
    public bool Running => throw new NotImplementedException();
    public bool BuiltIn => throw new NotImplementedException();
    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnStart() { }
    protected virtual void Step() { }
    protected virtual void LateStep() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }
    protected virtual void OnChildren() { }
    protected virtual void OnResized() { }
    protected virtual void OnPause(bool paused) { }
    protected virtual void OnFocus(bool focused) { }
    protected virtual void OnQuit() { }
    public Routine? Run(IEnumerator steps) => throw new NotImplementedException();
    public void StopRoutines() => throw new NotImplementedException();

    // For the engine's own components; games override the calls above and need no base call.
    /// Entered the running ones, right before `OnEnabled`.
    internal virtual void Joined() { }
    /// Left the running ones, right after `OnDisabled`.
    internal virtual void Left() { }
    /// The node's place in the world changed; comes once until someone reads `Node.ToWorld` again. Only when `WatchesMoves`.
    internal virtual void NodeMoved() { }
    internal virtual bool WatchesMoves => false;
    /// A copy takes over what properties and public fields don't show, such as tints.
    internal virtual void CopyFrom(Component source) { }
}
