/*
 * Saves draw calls by joining a compartment's resting units into one mesh with one part per
 * material. Unbatch shows the single units again and starts a wait; TickBatch puts the compartment
 * into the RebakeQueue once that is over. Rebake then lets Collect sort the pieces by material and
 * Merge build the mesh and hide the units. If Collect gives up, the units simply stay visible.
 */
namespace Pennyway;

/// Units that have stood still for a while are drawn as one mesh; any change draws them one by one again.
partial class Section : IRebake
{
    const float Settle = 1, LookAgain = 0.5f;                             // seconds

    // Shared by all compartments: a rebuild runs to its end within one call.
    static readonly List<MeshRenderer> parts = [];
    static readonly List<Material> batchMaterials = [];
    static readonly List<List<MeshPiece>> groups = [];

    MeshRenderer? batch;
    Mesh? batchMesh;
    bool batched;
    float rebakeAt = -1;                                                  // game time; -1: nothing to do

    void Unbatch()
    {
        // Set even when nothing is joined, so each further change starts the wait of 1 second
        // afresh.
        rebakeAt = Time.Now + Settle;
        if (!batched) return;
        batched = false;
        if (batch.Alive) batch.Hidden = true;
        foreach (var unit in items) Draw(unit, true);
    }

    public static void Draw(Node unit, bool on) => Each(unit, !on, static (renderer, hidden) => renderer.Hidden = hidden);

    void TickBatch()
    {
        if (rebakeAt > 0 && Time.Now >= rebakeAt)
        {
            rebakeAt = -1;
            RebakeQueue.Add(this);
        }
        // Called on each tick, whether or not this compartment has just joined the queue.
        RebakeQueue.Pump();
    }

    public bool InView(Plane[] planes, int floor)
    {
        if (floor >= 0 && Fixture.Alive && Fixture.Floor != floor) return false;
        var center = Vector3.Transform(new(0, inner.Y / 2, 0), Node.ToWorld);
        // Half the diagonal would just enclose the compartment; 0.6 of it plus 0.05 leaves a
        // margin, so a diagonal of 1 metre gives 0.65.
        var radius = 0.6f * inner.Length() + 0.05f;
        foreach (var plane in planes) if (Plane.DotCoordinate(plane, center) < -radius) return false;
        return true;
    }

    public void Rebake()
    {
        // A positive time means that something changed after queueing, so the new wait comes
        // first. A single unit gains nothing from joining.
        if (rebakeAt > 0 || batched || items.Count < 2 || Incoming > 0) return;
        batchMaterials.Clear();
        foreach (var group in groups) group.Clear();
        if (Collect() && batchMaterials.Count > 0) Merge();
        parts.Clear();
    }

    /// False: something cannot be joined, or still moves. Then every unit goes on drawing itself.
    bool Collect()
    {
        var toLocal = Node.ToLocal;
        foreach (var unit in items)
        {
            if (!unit.Alive || unit.Parent != Node) return false;
            if (unit.Tweening())
            {
                // Only movement sets a new time; after the other refusals nothing is tried until
                // the next Unbatch.
                rebakeAt = Time.Now + LookAgain;
                return false;
            }
            parts.Clear();
            unit.Gather(parts);
            foreach (var part in parts)
            {
                if (!MeshStreams.Readable(part.Mesh)) return false;
                // From the part's space through the world into the compartment's, so the joined
                // mesh stays right when the unit is moved.
                var place = part.Node.ToWorld * toLocal;
                for (var i = 0; i < Math.Min(part.Mesh!.Triangles.Length, part.Materials.Length); i++)
                {
                    if (!part.Materials[i].Alive) return false;
                    GroupOf(part.Materials[i]).Add(new(part.Mesh, i, place));
                }
            }
        }
        return true;
    }

    static List<MeshPiece> GroupOf(Material material)
    {
        var index = batchMaterials.IndexOf(material);
        if (index >= 0) return groups[index];
        batchMaterials.Add(material);
        // Lists stay for reuse, so there may be more of them than materials; only the first
        // batchMaterials.Count belong to this rebuild, at the same index as their material.
        if (groups.Count < batchMaterials.Count) groups.Add([]);
        return groups[batchMaterials.Count - 1];
    }

    void Merge()
    {
        if (!batch.Alive) batch = new Node("Batch", Node).Add(new MeshRenderer());
        if (!batchMesh.Alive) batchMesh = new("SectionBatch");
        RebakeQueue.Combine(batchMesh, groups, batchMaterials.Count);
        batch.Mesh = batchMesh;
        batch.Materials = [.. batchMaterials];
        batch.Tint = IsFresh ? tint : null;
        batch.Hidden = false;
        // Hidden only now that the joined mesh is drawn, so the goods don't vanish in between.
        foreach (var unit in items) Draw(unit, false);
        batched = true;
    }
}
