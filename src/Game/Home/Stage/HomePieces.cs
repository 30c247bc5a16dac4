namespace Pennyway;

/// <summary>Everything that stands and hangs in a room: one object for each piece, found by finger.</summary>
sealed class HomePieces(Node parent, Flat flat, ShopCatalog catalog, bool onWalls = true)
{
    const int PiecesPerFrame = 4;                                         // pieces that appear, for the first of a kind must be built
    const float ShrinkSeconds = 0.16f;
    const float PopSeconds = 0.32f;
    const float ShadowOverRugs = 0.03f;                                   // metres that a shadow lies over the floor
    const float ShadowOverTops = 0.012f;                                  // metres that a shadow lies over a table
    const float RugBehind = 0.6f;                                         // metres, when a finger is over it and something else
    const float TopPreference = 0.3f;                                     // metres, when a finger is over it and what it stands on

    readonly Node root = new("Pieces", parent);
    readonly Dictionary<HomePlaced, View> views = [];

    readonly Queue<HomePlaced> coming = [];

    string room = "";

    sealed record View(Node Node, HomeItem Item)
    {
        public int Tint = -1, Covered;
        public Node? Model;
    }

    public Node? Of(HomePlaced? placed) => placed != null && views.TryGetValue(placed, out var view) ? view.Node : null;

    /// <summary>Where a piece is now, though it may be in hand; without one, the middle of the floor.</summary>
    public (Vector3 At, Quaternion Turn) Where(HomePlaced? placed)
    {
        if (Of(placed) is { } node) return (node.LocalPosition, node.LocalRotation);
        return placed != null ? flat.Pose(placed) : (default, Quaternion.Identity);
    }

    public bool Active { set => root.Active = value; }

    /// <summary>Whether snow lies on the plants.</summary>
    public bool Snow { get; set; }

    /// <summary>Shows another room: everything is put up anew, one piece after the other.
    /// `standing`: only what hangs comes up, the rest is there already.</summary>
    public void Show(int index, bool standing = false)
    {
        foreach (var view in views.Values) view.Node.Destroy();
        views.Clear();
        coming.Clear();
        room = flat.RoomAt(index).Id;
        foreach (var placed in flat.Placed.OrderBy(static placed => placed.on != null))
        {
            if (!Here(placed)) continue;
            if (!standing || placed.onWall || Add(placed) == null) coming.Enqueue(placed);
        }
    }

    /// <summary>Takes down what hangs, for the walls go down and that goes first.</summary>
    public void TakeDown(float seconds)
    {
        foreach (var (placed, view) in views)
            if (placed.onWall) view.Node.ScaleTo(0.01f, seconds).Ease(Ease.InQuad).Real();
    }

    public void Step()
    {
        for (int i = 0; i < PiecesPerFrame && coming.TryDequeue(out var placed); i++)
        {
            if (views.ContainsKey(placed) || !flat.Placed.Contains(placed) || Add(placed) is not { } node) continue;
            node.Scale = new(0.01f);
            node.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).Real();
        }
    }

    /// <summary>Brings the room in line with what stands in the flat.</summary>
    public void Sync()
    {
        foreach (var (placed, view) in views) if (!Here(placed) || !flat.Placed.Contains(placed)) Drop(placed, view);
        foreach (var placed in flat.Placed) if (Here(placed) && !views.ContainsKey(placed)) Add(placed);
        foreach (var (placed, view) in views)
        {
            Paint(view, placed.tint, flat.Covered(placed));
            Pose(placed, placed);
        }
    }

    bool Here(HomePlaced placed) => placed.room == room && (onWalls || !placed.onWall);

    /// <summary>Adds an object for a piece that may not stand anywhere yet.</summary>
    public Node? Add(HomePlaced placed)
    {
        if (flat.Item(placed) is not { } item) return null;
        var node = new Node(item.Id);                                     // it joins later: a room of the plan may still grow
        views[placed] = new(node, item) { Covered = flat.Covered(placed) };
        if (item is { OnWall: false, IsRug: false }) Shade(node, item);
        HomeLight.Around(node, item, catalog);
        Pose(placed, placed);
        return node;
    }

    void Shade(Node node, HomeItem item)
    {
        var cells = new Vector2(item.Columns, item.Rows);
        var size = item.StandsOnTops ? cells * (HomeRoom.CellSize * 0.8f) : cells * (HomeRoom.CellSize * 1.1f) + new Vector2(0.1f);
        float height = item.StandsOnTops ? ShadowOverTops : ShadowOverRugs;
        catalog.Shadow(node, new(0, height, -0.01f), size, round: item.Columns == item.Rows, 0.5f);
    }

    /// <summary>Shows a piece at a place that may not be its own yet; what stands on it comes along.
    /// It may float some metres above the floor, or off the wall.</summary>
    public void Pose(HomePlaced placed, HomePlaced at, float floatMetres = 0)
    {
        if (!views.TryGetValue(placed, out var view)) return;
        Paint(view, at.tint, view.Covered);
        var under = at.on == null ? null : views.GetValueOrDefault(at.on);
        if (view.Node.Parent != (under?.Node ?? root)) view.Node.Attach(under?.Node ?? root);
        view.Node.Child(HomeLight.Pool)?.Active = under == null;          // a table lamp's light would end in the wall

        var (center, turn) = flat.Pose(at);
        if (at.onWall) center += Vector3.Transform(-Vector3.UnitZ, turn) * (floatMetres * 0.25f + 0.006f);
        else center.Y += floatMetres + (view.Item.IsRug ? 0.002f : 0);
        if (under != null)
        {
            var (below, belowTurn) = flat.Pose(at.on!);
            var back = Quaternion.Conjugate(belowTurn);
            (center, turn) = (Vector3.Transform(center - below, back), back * turn);
        }
        (view.Node.LocalPosition, view.Node.LocalRotation) = (center, turn);
    }

    /// <summary>The piece under a finger.</summary>
    public HomePlaced? Pick(Ray ray)
    {
        HomePlaced? nearest = null;
        var best = float.MaxValue;
        foreach (var (placed, view) in views)
        {
            if (!flat.Placed.Contains(placed)) continue;
            var (center, half) = Box(placed, view.Item);
            if (!Hits(ray, center, half, out var away)) continue;
            if (view.Item.IsRug) away += RugBehind;
            else if (placed.on != null) away -= TopPreference;
            if (away < best) (nearest, best) = (placed, away);
        }
        return nearest;
    }

    /// <summary>The room that a piece takes up, from the middle of the floor.</summary>
    public (Vector3 Center, Vector3 Half) Box(HomePlaced placed, HomeItem item)
    {
        const float slim = 0.02f, offWall = 0.07f;
        var (center, turn) = flat.Pose(placed);
        float width = item.Columns * HomeRoom.CellSize / 2, height = Math.Max(item.Height, 0.1f) / 2;
        if (placed.onWall)
        {
            Vector3 size = new(width, Math.Max(height, 0.12f), offWall);
            return (center + Vector3.Transform(new(0, 0, -offWall), turn), Vector3.Abs(Vector3.Transform(size, turn)));
        }
        if (item.IsRug) height = slim;
        Vector3 half = new(width - slim, height, item.Rows * HomeRoom.CellSize / 2 - slim);
        return (center + new Vector3(0, height, 0), Vector3.Abs(Vector3.Transform(half, turn)));
    }

    /// <summary>Takes a piece away that never got a place, or that is gone.</summary>
    public void Drop(HomePlaced placed)
    {
        if (views.TryGetValue(placed, out var view)) Drop(placed, view);
    }

    void Drop(HomePlaced placed, View view)
    {
        views.Remove(placed);
        var node = view.Node;
        node.StopTweens();
        node.Attach(root, keepWorld: true);
        node.ScaleTo(0.01f, ShrinkSeconds).Ease(Ease.InBack).Real().OnDone(node.Destroy);
    }

    void Paint(View view, int tint, int covered)
    {
        if (view.Tint == tint && view.Covered == covered) return;
        (view.Tint, view.Covered) = (tint, covered);
        view.Model.IfAlive?.DestroyNow();
        view.Model = view.Item.ModelSource?.Invoke(view.Node, Math.Clamp(tint, 0, view.Item.Tints.Length - 1), covered);
        if (Snow && view is { Item.Kind: HomeKind.Plant, Model: { } plant }) Frost.Lay(plant);
    }

    public static bool Hits(Ray ray, Vector3 center, Vector3 half, out float away)
    {
        away = float.MaxValue;
        return BoxCollider.Meets(ray.From - center, ray.Along, half, ref away);
    }
}
