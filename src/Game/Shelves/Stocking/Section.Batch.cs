namespace Pennyway;

// Draws goods that have stood still for a while as one mesh; new ones split it again. Taking the front item only cuts it off.
partial class Section : IRebake
{
    const float SettleSeconds = 1;                                        // seconds that goods must have stood still
    const float LookAgainAfter = 0.5f;                                    // seconds

    // Shared by all compartments: a rebuild runs to its end within one call.
    static readonly List<MeshRenderer> parts = [];
    static readonly List<Material> batchMaterials = [];
    static readonly List<List<MeshPiece>> groups = [];

    // Pieces of the merged mesh, item after item: the submesh, and their corners there and in its coarse twin.
    readonly List<(int Group, int Corners, int Far)> joined = [];
    readonly List<int> joinedUpTo = [];                                   // by item

    MeshRenderer? batch;
    Mesh? batchMesh;
    bool batched;
    float rebakeAt = -1;                                                  // game time; -1: nothing to do

    protected virtual void Unbatch()
    {
        rebakeAt = Time.Now + SettleSeconds;
        if (!batched) return;
        batched = false;
        if (batch.Alive) batch.Hidden = true;
        foreach (var item in items) Draw(item, on: true);
    }

    // The front item leaves; what is left of the merged mesh stays as it is.
    void CutOff(Node item)
    {
        if (!batched || !batchMesh.Alive || joinedUpTo.Count != items.Count)
        {
            Unbatch();
            return;
        }
        joinedUpTo.RemoveAt(joinedUpTo.Count - 1);
        for (var left = joinedUpTo.Count > 0 ? joinedUpTo[^1] : 0; joined.Count > left; joined.RemoveAt(joined.Count - 1))
        {
            var (group, corners, far) = joined[^1];
            batchMesh.CutOff(group, corners);
            batchMesh.FarMesh.IfAlive?.CutOff(group, far);
        }
        batchMesh.Changed();
        batchMesh.FarMesh.IfAlive?.Changed();
        Draw(item, on: true);
    }

    protected static void Draw(Node item, bool on) => Each(item, !on, static (renderer, hidden) => renderer.Hidden = hidden);

    void TickBatch()
    {
        if (rebakeAt > 0 && Time.Now >= rebakeAt)
        {
            rebakeAt = -1;
            RebakeQueue.Add(this);
        }
        RebakeQueue.Pump();
    }

    public bool InView(Plane[] planes, int floor)
    {
        if (floor >= 0 && Unit.Alive && Unit.Floor != floor) return false;
        var center = Vector3.Transform(new(0, inner.Y / 2, 0), Node.ToWorld);
        var radius = 0.6f * inner.Length() + 0.05f;
        foreach (var plane in planes) if (Plane.DotCoordinate(plane, center) < -radius) return false;
        return true;
    }

    public void Rebake()
    {
        if (rebakeAt > 0 || batched || items.Count < 2 || Incoming > 0) return;
        batchMaterials.Clear();
        foreach (var group in groups) group.Clear();
        if (Collect() && batchMaterials.Count > 0) Merge();
        parts.Clear();
    }

    // False: something cannot be joined, or still moves. Then every item goes on drawing itself.
    bool Collect()
    {
        var toLocal = Node.ToLocal;
        joined.Clear();
        joinedUpTo.Clear();
        foreach (var item in items)
        {
            if (!item.Alive || item.Parent != Node) return false;
            if (item.Tweening())
            {
                rebakeAt = Time.Now + LookAgainAfter;
                return false;
            }
            parts.Clear();
            item.Gather(parts);
            foreach (var part in parts)
            {
                if (!MeshStreams.Readable(part.Mesh)) return false;
                var place = part.Node.ToWorld * toLocal;
                for (var i = 0; i < Math.Min(part.Mesh!.Triangles.Length, part.Materials.Length); i++)
                {
                    if (!part.Materials[i].Alive) return false;
                    var group = GroupOf(part.Materials[i]);
                    groups[group].Add(new(part.Mesh, i, place));
                    joined.Add((group, part.Mesh.Triangles[i].Length, (part.Mesh.FarMesh.IfAlive ?? part.Mesh).Triangles[i].Length));
                }
            }
            joinedUpTo.Add(joined.Count);
        }
        return true;
    }

    static int GroupOf(Material material)
    {
        var index = batchMaterials.IndexOf(material);
        if (index >= 0) return index;
        batchMaterials.Add(material);
        if (groups.Count < batchMaterials.Count) groups.Add([]);
        return batchMaterials.Count - 1;
    }

    void Merge()
    {
        if (!batch.Alive) batch = new Node("Batch", Node).Add(new MeshRenderer());
        if (!batchMesh.Alive) batchMesh = new("SectionBatch") { Passing = true, Late = true };
        RebakeQueue.Combine(batchMesh, groups, batchMaterials.Count);
        batch.Mesh = batchMesh;
        batch.Materials = [.. batchMaterials];
        batch.Tint = IsFresh ? tint : null;
        batch.Hidden = false;
        foreach (var item in items) Draw(item, on: false);
        batched = true;
    }
}
