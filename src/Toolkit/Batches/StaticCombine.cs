/*
 * Merge sorts the submeshes of still renderers by material, layer and order, bakes each group into
 * one mesh under a new node, and then disables the renderers it took. Each root that gave
 * something gets a component that remembers them. When such a root is copied, OnCreated finds
 * merged unset and switches the copy's own renderers on again.
 */
namespace Pennyway;

/// Joins everything under some roots that never moves into one mesh for each way of drawing; the street and the town are made so.
/// It stays on each root, so that a copy of the root, which lacks the joined mesh, shows its own parts again.
public sealed class StaticCombine : Component
{
    readonly record struct Key(Material Material, int Layer, int Order);

    sealed class Group(Key key)
    {
        public readonly Key Key = key;
        public readonly List<MeshPiece> Pieces = [];
    }

    /// <summary>
    /// Taken goes along to a copy while merged starts anew there; that difference is how OnCreated
    /// tells a copy from the root that was merged.
    /// </summary>
    [Copied] MeshRenderer[] taken = [];
    [Fresh] bool merged;

    public static Node? Merge(string name, Node holder, IReadOnlyList<Node?> roots)
    {
        var toHolder = holder.ToLocal;
        List<Group> groups = [];
        Dictionary<Key, Group> byKey = [];
        HashSet<MeshRenderer> met = [];
        List<(Node Root, MeshRenderer[] Kept)> given = [];
        List<MeshRenderer> under = [], kept = [];
        foreach (var root in roots)
        {
            if (!root.Alive) continue;
            under.Clear();
            kept.Clear();
            root.Gather(under);
            foreach (var renderer in under)
            {
                // Where roots lie within each other a renderer is met twice; it is judged only
                // under the first, or it would be baked in double.
                if (!met.Add(renderer) || !Still(renderer, root, out var mesh)) continue;
                kept.Add(renderer);
                for (int i = 0; i < renderer.Materials.Length; i++)
                {
                    var key = new Key(renderer.Materials[i], renderer.Node.Layer, renderer.Order);
                    if (!byKey.TryGetValue(key, out var group)) groups.Add(byKey[key] = group = new(key));
                    // Fixed in the holder's space at this moment; later moves of the part don't
                    // show.
                    group.Pieces.Add(new(mesh, i, renderer.Node.ToWorld * toHolder));
                }
            }
            if (kept.Count > 0) given.Add((root, [.. kept]));
        }
        // Nothing could be joined: no node is made and the renderers stay as they are.
        if (given.Count == 0) return null;

        var joined = new Node(name, holder);
        foreach (var group in groups) Bake(group, joined);
        foreach (var (root, renderers) in given)
        {
            foreach (var renderer in renderers) renderer.Enabled = false;
            root.Add(new StaticCombine { merged = true, taken = renderers });
        }
        return joined;
    }

    /// Nothing about it moves, changes or looks special.
    static bool Still(MeshRenderer renderer, Node root, out Mesh mesh)
    {
        mesh = renderer.Mesh!;
        if (!renderer.Enabled || renderer.Hidden || !MeshStreams.Readable(mesh) || !MeshStreams.Dressed(renderer, mesh) || MeshStreams.Tinted(renderer, mesh)) return false;

        for (var node = renderer.Node; node != null; node = node.Parent)
        {
            if (!node.Active) return false;
            // Any other component might move or change the part, so it bars everything below its
            // node. The root is checked too, before the walk ends there.
            foreach (var component in node.Components) if (!component.BuiltIn && component is not (StaticCombine or MeshOwner)) return false;
            if (node == root) return true;
        }
        return false;
    }

    protected override void OnCreated()
    {
        if (merged) return;
        foreach (var renderer in taken) if (renderer.Alive) renderer.Enabled = true;
        // Forgotten once restored, so a later copy of this copy doesn't switch them on again.
        taken = [];
    }

    /// <summary>
    /// Makes one mesh and one node for a group; layer and order are part of the key, so a single
    /// value fits all its pieces.
    /// </summary>
    static void Bake(Group group, Node parent)
    {
        var name = parent.Name + "_" + group.Key.Material.Name;
        var mesh = new Mesh(name);
        Mesh.Combine(mesh, [group.Pieces]);
        mesh.Drop();
        var node = Geo.Holder(name, parent, mesh, [group.Key.Material]);
        node.Layer = group.Key.Layer;
        node.Get<MeshRenderer>()!.Order = group.Key.Order;
        node.Add(new MeshOwner { Mesh = mesh });
    }
}
