namespace Engine;

// How to find nodes and components. Searches go depth first, parents before children; the first hit wins.
partial class Node
{
    /// <summary>The first component of a type on this node; interfaces too.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components.Span)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The first component of a type in the subtree, this node included.</summary>
    public T? Find<T>(bool inactive = true) where T : class
    {
        if (!inactive && !ActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children.Span)
            if (child.Find<T>(inactive) is { } found) return found;
        return null;
    }

    /// <summary>The nearest component of a type upwards, this node included.</summary>
    public T? Above<T>() where T : class
    {
        for (var node = this; node is not null; node = node.parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Gathers all components of a type in the subtree, this node included, in place of what the list held.</summary>
    public void Gather<T>(List<T> into, bool inactive = true) where T : class
    {
        into.Clear();
        Collect(into, inactive);
    }

    public Node? Child(string name)
    {
        foreach (var child in children.Span)
            if (child.Name == name) return child;
        return null;
    }

    /// <summary>The node at the end of a path: "Fit/Panel" is a child of a child.</summary>
    public Node? At(string path) => At(path.AsSpan());

    internal Node? At(ReadOnlySpan<char> path)
    {
        var cut = path.IndexOf('/');
        var first = cut < 0 ? path : path[..cut];
        foreach (var child in children.Span)
        {
            if (!first.SequenceEqual(child.Name)) continue;
            if (cut < 0) return child;
            if (child.At(path[(cut + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>The first of that name in the subtree, this node left out.</summary>
    internal Node? Named(ReadOnlySpan<char> name)
    {
        foreach (var child in children.Span)
        {
            if (name.SequenceEqual(child.Name)) return child;
            if (child.Named(name) is { } found) return found;
        }
        return null;
    }

    void Collect<T>(List<T> into, bool inactive) where T : class
    {
        if (!inactive && !ActiveInTree) return;
        foreach (var component in components.Span)
            if (component is T found) into.Add(found);
        foreach (var child in children.Span) child.Collect(into, inactive);
    }
}
