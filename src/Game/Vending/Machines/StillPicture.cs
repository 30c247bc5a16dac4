namespace Pennyway;

/// <summary>One mesh in place of many parts, for as long as none of them moves.</summary>
sealed class StillPicture(Node holder, string name)
{
    // Shared by all pictures: one is put together within one call.
    static readonly List<Material> paints = [];
    static readonly List<List<MeshPiece>> groups = [];

    readonly List<MeshRenderer> parts = [];
    MeshRenderer? view;
    Mesh? mesh;

    public bool HasParts => parts.Count > 0;

    /// <summary>Joins the parts into one mesh; those that are hidden stay out.</summary>
    public void JoinParts(List<MeshRenderer> from)
    {
        Leave();
        paints.Clear();
        foreach (var group in groups) group.Clear();
        var toLocal = holder.ToLocal;
        foreach (var part in from)
        {
            if (part.Hidden || !part.Enabled || !MeshStreams.Readable(part.Mesh) || !MeshStreams.Dressed(part, part.Mesh!)) continue;
            var place = part.Node.ToWorld * toLocal;
            for (var i = 0; i < part.Materials.Length; i++) GroupOf(part.Materials[i]).Add(new(part.Mesh!, i, place));
            parts.Add(part);
        }
        if (parts.Count == 0) return;
        if (!view.Alive) view = new Node(name, holder).Add(new MeshRenderer());
        if (!mesh.Alive) mesh = new(name) { Passing = true };
        RebakeQueue.Combine(mesh, groups, paints.Count);
        (view.Mesh, view.Materials, view.Hidden) = (mesh, [.. paints], false);
        foreach (var part in parts) part.Hidden = true;
    }

    /// <summary>Shows the parts themselves again.</summary>
    public void Leave()
    {
        if (view.Alive) view.Hidden = true;
        foreach (var part in parts) if (part.Alive) part.Hidden = false;
        parts.Clear();
    }

    public void Discard()
    {
        if (mesh.Alive) mesh.Destroy();
    }

    public bool Seen => view is { Alive: true, Seen: true };

    static List<MeshPiece> GroupOf(Material paint)
    {
        var index = paints.IndexOf(paint);
        if (index >= 0) return groups[index];
        paints.Add(paint);
        if (groups.Count < paints.Count) groups.Add([]);
        return groups[paints.Count - 1];
    }
}
