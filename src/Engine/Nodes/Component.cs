namespace Engine;

/// <summary>What a node does. Calls come from the frame; those a type does not override cost nothing.</summary>
public abstract class Component : Thing
{
    readonly Kind kind;
    Node node = null!;
    bool enabled = true, created, dying;
    internal Coroutine? Coroutines;
    internal int KindPlace = -1, StepPlace = -1, LatePlace = -1;

    protected Component() => kind = Kind.Of(GetType());

    public Node Node => node;
    public RectNode Rect => (RectNode)node;
    public bool BuiltIn => kind.BuiltIn;

    /// <summary>Whether it is enabled, on an active node.</summary>
    public bool Running => enabled && !Dead && node is { ActiveInTree: true };

    /// <summary>A component goes by its node's name.</summary>
    public override string Name
    {
        get => node is null ? base.Name : node.Name;
        set { if (node is null) base.Name = value; else node.Name = value; }
    }

    /// <summary>Whether it takes part in the frame. Off stops the steps only: coroutines, tweens and delayed calls go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (Dead || enabled == value) return;
            enabled = value;
            if (node is not { ActiveInTree: true }) return;
            if (value) Wake(); else Rest();
        }
    }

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

    /// <summary>Starts a coroutine and runs its first stretch inside the call;
    /// null when it ended in that or the node is inactive.</summary>
    public Coroutine? Run(IEnumerator steps) => Dead || node is not { ActiveInTree: true } ? null : Coroutine.Start(this, steps);

    public void StopCoroutines() => Coroutine.StopAllOf(this);

    // For the engine's own components; games override the calls above and need no base call.

    /// <summary>Called when it enters the running ones, right before `OnEnabled`.</summary>
    internal virtual void OnAdded() { }

    /// <summary>Called when it leaves the running ones, right after `OnDisabled`.</summary>
    internal virtual void OnRemoved() { }

    /// <summary>Called when the node's place in the world changed;
    /// once until someone reads `Node.ToWorld` again. Only when `WatchesMoves`.</summary>
    internal virtual void OnNodeMoved() { }
    internal virtual bool WatchesMoves => false;

    /// <summary>Called on a copy, to take over what properties and public fields don't show, such as tints.</summary>
    internal virtual void CopyFrom(Component source) { }

    internal Kind Kind => kind;

    internal bool Started { get; private set; }

    /// <summary>Whether it stands between `OnEnabled` and `OnDisabled`.</summary>
    internal bool Awake { get; private set; }

    internal void Enter(Node node) => this.node = node;

    /// <summary>Creates the component if need be and enables it, on an active node.</summary>
    internal void Wake()
    {
        if (Dead || dying || !node.ActiveInTree) return;
        if (!created)
        {
            created = true;
            RunGuarded(Call.Created);
        }
        if (Dead || dying || !enabled || Awake || !node.ActiveInTree) return;
        Awake = true;
        Rank.Join(this, kind);
        OnAdded();
        RunGuarded(Call.Enabled);
    }

    /// <summary>Disables the component.</summary>
    internal void Rest()
    {
        if (!Awake) return;
        Awake = false;
        Rank.Leave(this, kind);
        RunGuarded(Call.Disabled);
        OnRemoved();
    }

    /// <summary>Says farewell to a component that was created.</summary>
    internal void Farewell()
    {
        if (created) RunGuarded(Call.Destroyed);
        created = false;
    }

    internal override void Die()
    {
        if (dying) return;
        dying = true;
        Rest();
        StopCoroutines();
        Farewell();
        node?.Lose(this);
        BuryThis();
        TweenRunner.KillAllOf(this);
    }

    internal void BuryThis()
    {
        kind.Everyone.Remove(this);
        Bury();
    }

    internal void CallStep() => Step();
    internal void CallLateStep() => LateStep();

    internal void CallStart()
    {
        if (!Awake || Started) return;
        Started = true;
        RunGuarded(Call.Start);
    }

    internal void CallChildren() { if (created) RunGuarded(Call.Children); }
    internal void CallResized() { if (created) RunGuarded(Call.Resized); }
    internal void CallPause(bool paused) => RunGuarded(paused ? Call.Paused : Call.Resumed);
    internal void CallFocus(bool focused) => RunGuarded(focused ? Call.Focused : Call.Unfocused);
    internal void CallQuit() => RunGuarded(Call.Quit);

    enum Call { Created, Enabled, Start, Disabled, Destroyed, Children, Resized, Paused, Resumed, Focused, Unfocused, Quit }

    void RunGuarded(Call call)
    {
        try
        {
            switch (call)
            {
                case Call.Created: OnCreated(); break;
                case Call.Enabled: OnEnabled(); break;
                case Call.Start: OnStart(); break;
                case Call.Disabled: OnDisabled(); break;
                case Call.Destroyed: OnDestroyed(); break;
                case Call.Children: OnChildren(); break;
                case Call.Resized: OnResized(); break;
                case Call.Paused: OnPause(true); break;
                case Call.Resumed: OnPause(false); break;
                case Call.Focused: OnFocus(true); break;
                case Call.Unfocused: OnFocus(false); break;
                case Call.Quit: OnQuit(); break;
            }
        }
        catch (Exception error) { Faults.Report(error, $"{Name} {GetType().Name}.{call}"); }
    }
}
