namespace Engine;

/// <summary>A place in the world with children and components. What it does is up to its components.</summary>
public partial class Node : Thing
{
    ThingList<Node> children = ThingList<Node>.None;
    ThingList<Component> components = ThingList<Component>.None;
    Node? parent, around;   // the holder, and what the place in the world counts from
    int index, layer;
    bool active = true, apart, dying, offstage;

    /// <summary>Hangs a new node below its parent; without one it becomes a root of `World.Scene`.</summary>
    public Node(string name, Node? parent = null)
    {
        Name = name;
        if (this is Scene) return;
        parent ??= World.Scene;
        if (parent.Dead) Bury();
        else Enter(parent);
    }

    /// <summary>The node it hangs below; null for the roots of a scene.</summary>
    public Node? Parent => parent is Scene ? null : parent;
    public ThingList<Node> Children => children;
    public ThingList<Component> Components => components;

    /// <summary>The place among its siblings: drawing order in the UI, search order everywhere.</summary>
    public int Index
    {
        get => parent is null ? 0 : index = parent.children.IndexOf(this, index);
        set
        {
            if (Dead || parent is null) return;
            var siblings = parent.children;
            var to = Math.Clamp(value, 0, siblings.Count - 1);
            var from = Index;
            if (to == from) return;
            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            index = to;
            parent.OnChildrenChanged();
        }
    }

    public int Layer
    {
        get => layer;
        set { if (!Dead) layer = value; }
    }

    public bool Active
    {
        get => active;
        set
        {
            if (Dead || active == value) return;
            active = value;
            Settle();
            parent?.OnTree();
        }
    }

    public bool ActiveInTree { get; private set; }

    /// <summary>Hangs it on another parent, or on the world's roots without one.
    /// Keeps the local place, or on demand the place in the world.</summary>
    public void Attach(Node? parent, bool keepWorld = false)
    {
        if (Dead || dying || this is Scene) return;
        var to = parent ?? Home ?? World.Scene;
        if (to.Dead || ReferenceEquals(to, this.parent)) return;
        for (var above = to; above is not null; above = above.parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"{Name} cannot hang on {to.Name}, which hangs on it.");

        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        var from = this.parent;
        from?.Drop(this);
        Enter(to);
        if (keepWorld) PlaceInWorld(position, rotation, scale);
        from?.OnChildrenChanged();
    }

    /// <summary>Moves it to the scene that survives all changes.</summary>
    public void Keep() => Attach(World.Kept);

    /// <summary>Adds a component; on an active node it is created and enabled inside the call.</summary>
    public T Add<T>(T component) where T : Component
    {
        if (component.Node is not null) throw new InvalidOperationException($"{component} already has a node.");
        component.Enter(this);
        if (Dead)
        {
            component.BuryThis();
            return component;
        }
        if (components.Count == 0) components = new();
        components.Insert(components.Count, component);
        if (!offstage) component.Kind.Everyone.Add(component);
        if (component.WatchesMoves)
        {
            watched = true;
            component.OnNodeMoved();
        }
        if (ActiveInTree) component.Wake();
        return component;
    }

    /// <summary>The scene it belongs to.</summary>
    internal Scene? Home
    {
        get
        {
            var top = this;
            while (top.parent is not null) top = top.parent;
            return top as Scene;
        }
    }

    void Enter(Node to)
    {
        parent = to;
        around = apart || to is Scene ? null : to;
        if (offstage != to.offstage) MoveOffstage(to.offstage);
        if (to.children.Count == 0) to.children = new();
        index = to.children.Count;
        to.children.Insert(index, this);
        MarkMoved();
        Settle();
        to.OnChildrenChanged();
    }

    // Templates wait on the shelf, where nobody gathers them.
    void MoveOffstage(bool to)
    {
        offstage = to;
        foreach (var component in components.Span)
            if (to) component.Kind.Everyone.Remove(component); else component.Kind.Everyone.Add(component);
        foreach (var child in children.Span) child.MoveOffstage(to);
    }

    private protected void StartOffstage() => offstage = true;

    void Drop(Node child) => children.RemoveAt(children.IndexOf(child, child.index));

    /// <summary>Drops a component from the node's list, because it is gone.</summary>
    internal void Lose(Component component)
    {
        var at = components.IndexOf(component);
        if (at >= 0) components.RemoveAt(at);
    }

    void OnChildrenChanged()
    {
        OnTree();
        for (var i = 0; i < components.Count; i++)
            if (components[i].Kind.HearsChildren) components[i].CallChildren();
    }

    /// <summary>Called when a child came, went, changed its order or was switched on or off.</summary>
    internal virtual void OnTree() { }

    /// <summary>Brings the subtree in line with the active flags: first all flags, then the calls from the top.</summary>
    internal void Settle()
    {
        if (dying || !Flag(parent is null || parent.ActiveInTree)) return;
        if (ActiveInTree) Wake(); else Rest();
    }

    bool Flag(bool above)
    {
        var now = above && active;
        if (now == ActiveInTree) return false;
        ActiveInTree = now;
        foreach (var child in children.Span) child.Flag(now);
        return true;
    }

    // Calls may change the very lists they come from. Who was called once is not called again,
    // so after somebody left the walk just begins anew.

    void Wake()
    {
        for (int i = 0, left = components.RemovedCount; i < components.Count && ActiveInTree; i++)
        {
            components[i].Wake();
            if (left != components.RemovedCount) (i, left) = (-1, components.RemovedCount);
        }
        for (int i = 0, left = children.RemovedCount; i < children.Count && ActiveInTree; i++)
        {
            children[i].Wake();
            if (left != children.RemovedCount) (i, left) = (-1, children.RemovedCount);
        }
    }

    void Rest()
    {
        for (int i = 0, left = components.RemovedCount; i < components.Count && !ActiveInTree; i++)
        {
            var component = components[i];
            component.Rest();
            component.StopCoroutines();
            if (left != components.RemovedCount) (i, left) = (-1, components.RemovedCount);
        }
        for (int i = 0, left = children.RemovedCount; i < children.Count && !ActiveInTree; i++)
        {
            children[i].Rest();
            if (left != children.RemovedCount) (i, left) = (-1, children.RemovedCount);
        }
    }

    /// <summary>Ends the whole subtree: everyone rests from the top,
    /// then everyone says farewell, then all are gone with their tweens.</summary>
    internal override void Die()
    {
        if (dying) return;
        dying = true;
        if (Flag(false)) Rest();
        Farewell();
        parent?.Drop(this);
        BuryAll();
        KillTweens();
        Graveyard.Settle(this);
        parent?.OnChildrenChanged();
    }

    // Until its turn comes a node may still be carried away and live on.
    void Farewell()
    {
        dying = true;
        for (int i = 0, left = components.RemovedCount; i < components.Count; i++)
        {
            components[i].Farewell();
            if (left != components.RemovedCount) (i, left) = (-1, components.RemovedCount);
        }
        for (int i = 0, left = children.RemovedCount; i < children.Count; i++)
        {
            children[i].Farewell();
            if (left != children.RemovedCount) (i, left) = (-1, children.RemovedCount);
        }
    }

    // From here on nobody can change the subtree any more.
    void BuryAll()
    {
        Bury();
        foreach (var component in components.Span) component.BuryThis();
        foreach (var child in children.Span) child.BuryAll();
    }

    void KillTweens()
    {
        TweenRunner.KillAllOf(this);
        foreach (var component in components.Span) TweenRunner.KillAllOf(component);
        foreach (var child in children.Span) child.KillTweens();
    }

    /// <summary>Parts a dead tree, so that a reference to one part of it doesn't keep all the others.</summary>
    internal void LetGo()
    {
        foreach (var child in children.Span) child.LetGo();
        (children, components) = (ThingList<Node>.None, ThingList<Component>.None);
    }
}
