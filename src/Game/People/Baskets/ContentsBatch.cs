/*
 * Trades the separate renderers of the goods under a holder for one combined mesh while they rest,
 * and goes back to them when something changes. Stir shows the goods singly and sets a time; Step
 * waits for it and queues the batch for Rebake. Bake then collects what can be joined, wants two
 * matching looks and lets Draw build the mesh and hide the goods. A change among the children, or
 * a drawn item that died or left the holder, leads back to Stir.
 */
namespace Pennyway;

/// <summary>Draws the goods in a shopper's basket, bag or trolley as one mesh once they lie still.</summary>
public sealed class ContentsBatch : Component, IRebake
{
    const float QuietSeconds = 1;                                         // seconds of quiet before a rebuild
    const float LookAgainAfter = 0.25f;                                   // seconds
    const float RetryAfter = 0.5f;                                        // seconds
    const float CheckEvery = 0.5f;                                        // seconds
    const float Margin = 0.6f;                                            // metres behind a camera plane that still count as in view

    // Shared by all batches: a rebuild runs to its end within one call.
    static readonly List<MeshRenderer> found = [], goods = [];
    /// <summary>
    /// Entry i belongs to groups[i]; groups may be longer, since its emptied lists are kept for the
    /// next bake.
    /// </summary>
    static readonly List<(Material Material, Color? Tint)> keys = [];
    static readonly List<List<MeshPiece>> groups = [];

    /// <summary>
    /// `drawn` holds the goods hidden in favour of the mesh; `seen` and `seenAt` run in parallel,
    /// with the goods and their places at the last look.
    /// </summary>
    readonly List<MeshRenderer> drawn = [], seen = [];
    readonly List<Matrix4x4> seenAt = [];

    Renderer? apart;
    MeshRenderer? batch;
    Mesh? batchMesh;
    /// <summary>
    /// `bakeAt` is the time of the next try, below zero when none is due.
    /// </summary>
    float bakeAt = -1, checkAt;
    bool building;

    /// <summary>Puts a batch on the holder; `keep` is drawn by itself, like the basket's own body.</summary>
    public static ContentsBatch? PutOn(Node? holder, Renderer? keep)
    {
        if (!holder.Alive) return null;
        var batch = holder.Get<ContentsBatch>() ?? holder.Add(new ContentsBatch());
        batch.apart = keep;
        batch.Stir();
        return batch;
    }

    /// <summary>Shows the goods one by one, because they changed, until they lie still again.</summary>
    public void Stir()
    {
        bakeAt = Time.Now + QuietSeconds;
        seen.Clear();
        seenAt.Clear();
        ShowGoods();
        if (batch.Alive) batch.Enabled = false;                           // not hidden: whoever shows the shopper again would show it, too
    }

    public bool InView(Plane[] planes, int floor)
    {
        // Only the holder's origin is tested: 0.5 metres behind a plane still counts as in view,
        // 0.7 doesn't. A negative floor skips the floor test.
        var at = Node.Position;
        if (floor >= 0 && ShopFloors.At(at.Y) != floor) return false;
        foreach (var plane in planes) if (Plane.DotCoordinate(plane, at) < -Margin) return false;
        return true;
    }

    public void Rebake()
    {
        if (bakeAt >= 0) return;                                       // stirred again meanwhile
        if (Running) Bake();
        else bakeAt = Time.Now;
    }

    protected override void OnChildren()
    {
        // Draw adds a child of its own, which must not count as a change and undo the bake that
        // made it.
        if (!building) Stir();
    }

    protected override void Step()
    {
        RebakeQueue.Pump();
        if (bakeAt >= 0)
        {
            if (Time.Now < bakeAt) return;
            // Cleared before queueing, so that Rebake can tell by a time set anew that a Stir came
            // in between.
            bakeAt = -1;
            RebakeQueue.Add(this);
            return;
        }
        if (drawn.Count == 0 || Time.Now < checkAt) return;
        checkAt = Time.Now + CheckEvery;
        foreach (var item in drawn)
        {
            if (item.Alive && Under(item.Node)) continue;
            // Stir empties `drawn`, so the loop has to end here.
            Stir();
            return;
        }
    }

    protected override void OnDestroyed()
    {
        // Goods can outlive the batch, and would stay hidden if they weren't shown now.
        ShowGoods();
        if (batchMesh.Alive) batchMesh.Destroy();
    }

    void ShowGoods()
    {
        foreach (var item in drawn) if (item.Alive) item.Hidden = false;
        drawn.Clear();
    }

    bool Under(Node? node)
    {
        for (; node.Alive; node = node.Parent) if (node == Node) return true;
        return false;
    }

    void Bake()
    {
        var size = Node.WorldScale;
        // A holder scaled to almost nothing, below about 0.001 each way, has no usable inverse to
        // place goods by.
        if (MathF.Abs(size.X * size.Y * size.Z) < 1e-9f || !Collect())
        {
            bakeAt = Time.Now + RetryAfter;                            // still popping in, or goods being placed
            return;
        }
        var toHolder = Node.ToLocal;
        // The first look after a Stir finds `seen` empty and fails, so a mesh comes 1.25 seconds
        // after the last change at the earliest. A single item is left as it is.
        if (goods.Count >= 2 && !LieStill(toHolder))
        {
            bakeAt = Time.Now + LookAgainAfter;
            goods.Clear();
            return;
        }
        if (goods.Count >= 2) Draw(toHolder);
        goods.Clear();
        seen.Clear();
        seenAt.Clear();
    }

    // The goods that can be joined: all of one layer and with the same vertex lists. False: something isn't ready yet.
    bool Collect()
    {
        found.Clear();
        goods.Clear();
        Node.Gather(found, inactive: false);
        foreach (var item in found)
        {
            // Comes before the test of Enabled: Stir switches the batch off, and it would
            // otherwise hold up its own rebuild for good.
            if (item == batch || item == apart) continue;
            if (!item.Enabled) return false;
            if (Fits(item)) goods.Add(item);
        }
        found.Clear();
        if (goods.Count == 0) return true;

        int layer = CommonLayer();
        // The layer is settled first, then the vertex lists of the first item left decide. Goods
        // that drop out go on being drawn singly.
        goods.RemoveAll(item => item.Node.Layer != layer);
        int streams = MeshStreams.Of(goods[0].Mesh!);
        goods.RemoveAll(item => MeshStreams.Of(item.Mesh!) != streams);
        return true;
    }

    static int CommonLayer()
    {
        // On a tie the layer found first wins, as only a larger count replaces it: layers 3, 5, 5
        // give 5, but 3, 5 give 3.
        int best = goods[0].Node.Layer, most = 0;
        foreach (var item in goods)
        {
            int count = 0;
            foreach (var other in goods) if (other.Node.Layer == item.Node.Layer) count++;
            if (count > most) (best, most) = (item.Node.Layer, count);
        }
        return best;
    }

    static bool Fits(MeshRenderer item)
    {
        // What somebody else has hidden must stay out, because ShowGoods would later reveal it.
        if (item.Hidden || !MeshStreams.Readable(item.Mesh) || item.Node.Get<WorldText>() != null) return false;
        return MeshStreams.Dressed(item, item.Mesh!) && !MeshStreams.SlotTinted(item, item.Mesh!);
    }

    // Two looks must agree before anything is joined.
    bool LieStill(Matrix4x4 toHolder)
    {
        // Places are compared relative to the holder, so goods lie still even while the shopper
        // walks.
        bool same = seen.Count == goods.Count;
        for (int i = 0; same && i < goods.Count; i++) same = seen[i] == goods[i] && Close(seenAt[i], goods[i].Node.ToWorld * toHolder);
        if (same) return true;

        seen.Clear();
        seenAt.Clear();
        foreach (var item in goods)
        {
            seen.Add(item);
            seenAt.Add(item.Node.ToWorld * toHolder);
        }
        return false;
    }

    static bool Close(in Matrix4x4 a, in Matrix4x4 b)
    {
        // The rows are the three axes and the position; each may differ by less than 0.00001, the
        // root of 1e-10.
        var gap = a - b;
        for (int row = 0; row < 4; row++)
            if (new Vector3(gap[row, 0], gap[row, 1], gap[row, 2]).LengthSquared() >= 1e-10f) return false;
        return true;
    }

    void Draw(Matrix4x4 toHolder)
    {
        keys.Clear();
        foreach (var item in goods)
        {
            var place = item.Node.ToWorld * toHolder;
            // One piece per material slot. Two goods of one material but different tints end up in
            // two groups, and so in two slots of the batch.
            for (int i = 0; i < item.Materials.Length; i++) Group(item.Materials[i], item.Tint).Add(new(item.Mesh!, i, place));
        }
        if (!batch.Alive)
        {
            building = true;
            batch = new Node("Batch", Node).Add(new MeshRenderer { Whole = true });
            building = false;
        }
        if (!batchMesh.Alive) batchMesh = new Mesh("CarriedBatch") { Passing = true };
        batch.Node.Layer = goods[0].Node.Layer;
        RebakeQueue.Combine(batchMesh, groups, keys.Count);
        batchMesh.Drop();
        batch.Mesh = batchMesh;
        batch.Materials = [.. keys.Select(key => key.Material)];
        for (int i = 0; i < keys.Count; i++) batch.TintAt(i, keys[i].Tint);
        batch.Enabled = true;
        foreach (var item in goods)
        {
            item.Hidden = true;
            drawn.Add(item);
        }
        checkAt = Time.Now + CheckEvery;
        foreach (var group in groups) group.Clear();
        keys.Clear();
    }

    static List<MeshPiece> Group(Material material, Color? tint)
    {
        int index = keys.IndexOf((material, tint));
        if (index >= 0) return groups[index];

        keys.Add((material, tint));
        if (groups.Count < keys.Count) groups.Add([]);
        // Either a new list or one that the last Draw emptied.
        return groups[keys.Count - 1];
    }
}
