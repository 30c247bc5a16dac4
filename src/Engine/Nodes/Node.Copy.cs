namespace Engine;

// Copies of whole trees: templates become shoppers, shelves and cards this way.
partial class Node
{
    /// <summary>Copies the node and all below it. The copy is complete before it wakes up, if the source is active.</summary>
    public Node Copy(Node? parent = null)
    {
        if (Dead) return this;
        var copy = Double();
        try { FillTwins(); }
        finally { ForgetTwins(); }
        copy.active = false;
        copy.Enter(parent ?? World.Scene);
        copy.Active = active;
        return copy;
    }

    // The same node without its surroundings; types that keep caches clear them when they are copied.
    Node Double()
    {
        var copy = (Node)MemberwiseClone();
        copy.children = ThingList<Node>.None;
        copy.components = ThingList<Component>.None;
        copy.parent = copy.around = null;
        copy.ActiveInTree = copy.watched = copy.dying = copy.Doomed = copy.offstage = false;
        copy.moved = true;
        copy.Tweens = copy.Dependents = null;
        copy.OnCopied();
        Twin = copy;

        if (components.Count > 0) copy.components = new();
        foreach (var component in components.Span)
        {
            var twin = component.Kind.Copying.Make(component);
            component.Twin = twin;
            twin.Enter(copy);
            twin.Kind.Everyone.Add(twin);
            copy.components.Insert(copy.components.Count, twin);
            copy.watched |= twin.WatchesMoves;
        }
        if (children.Count > 0) copy.children = new();
        foreach (var child in children.Span)
        {
            var twin = child.Double();
            twin.parent = copy;
            twin.around = twin.apart ? null : copy;
            twin.index = copy.children.Count;
            copy.children.Insert(twin.index, twin);
        }
        return copy;
    }

    /// <summary>Called on a copy once it is complete, before it wakes up.</summary>
    internal virtual void OnCopied() { }

    void FillTwins()
    {
        foreach (var component in components.Span)
        {
            var twin = (Component)component.Twin!;
            twin.Enabled = component.Enabled;
            component.Kind.Copying.Copy(component, twin);
            if (twin.WatchesMoves) twin.OnNodeMoved();
        }
        foreach (var child in children.Span) child.FillTwins();
    }

    void ForgetTwins()
    {
        Twin = null;
        foreach (var component in components.Span) component.Twin = null;
        foreach (var child in children.Span) child.ForgetTwins();
    }
}
