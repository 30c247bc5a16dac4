namespace Pennyway;

// How goods come into a compartment, stand in it and leave it.
partial class Section
{
    /// <summary>How many seconds an item takes to step forward.</summary>
    protected const float StepTime = 0.24f;
    const float StepEvery = 0.035f;                                       // seconds between two goods
    const float HopEvery = 0.035f;                                        // seconds between two that hop
    const float StraightenSeconds = 0.14f;
    protected const float MoveUpSeconds = 0.25f;
    protected const float SlotSlack = 0.001f;                             // metres
    const float StepFromScale = 0.86f;                                    // of an item's size, far back
    const float GroundThickness = 0.02f;                                  // metres

    // The place behind the others where goods go that find no slot in front, and from where they come.
    Vector3 ReserveSpot => new(0, Math.Min(0.5f * inner.Y, 0.12f), 0.45f * inner.Z);

    protected (Vector3 At, Quaternion Turn) Slot(int index) =>
        index < slots.Count ? (slots[index], turns[index]) : (ReserveSpot, Quaternion.Identity);

    /// <summary>How many seconds a hand's throw takes.</summary>
    public const float HopTime = 0.26f;

    /// <summary>Whether new goods come in before the others, not after them.</summary>
    protected virtual bool FillsFront => false;

    /// <summary>Called to make room: the goods that are in move on for one that comes, or back.</summary>
    protected virtual void MakeRoom(float seconds) { }

    /// <summary>Called when an item is on its way.</summary>
    protected virtual void OnItemComing() { }

    /// <summary>Called when an item has come in.</summary>
    protected virtual void OnItemArrived() { }

    /// <summary>Lets an item hop in. Without room it vanishes, so ask `HasRoom` first.
    /// `lost` hears that something took it out of the air.</summary>
    public void Put(Node item, Action? landed, float duration, Action? lost = null, float height = 0.18f)
    {
        Unbatch();
        if (!HasRoom)
        {
            item.Destroy();
            return;
        }
        var (at, turn) = Slot(FillsFront ? 0 : items.Count + Incoming);
        Incoming++;
        MakeRoom(duration);
        OnItemComing();
        var down = false;
        Juice.HopTo(item, Node, at, turn, duration, height, new(DrawnScale)).CallAt(duration, () =>
        {
            down = true;
            Incoming--;
            Unbatch();
            Land(item);
            OnItemArrived();
            landed?.Invoke();
            TellChanged();
        }).OnKill(() =>
        {
            if (down || !this.Alive) return;                              // gone with its shelf, where the last save still counts it
            Incoming = Math.Max(0, Incoming - 1);
            MakeRoom(MoveUpSeconds);
            if (StepForward()) Relabel();
            lost?.Invoke();
        });
        TellChanged();
    }

    void Land(Node item)
    {
        if (items.Count >= slots.Count)
        {
            Reserve++;
            item.Destroy();
            Relabel();
            return;
        }
        var place = FillsFront ? 0 : items.Count;
        items.Insert(place, item);
        if (item.Parent != Node) item.Attach(Node, keepWorld: true);
        var (at, turn) = Slot(place);
        if (Vector3.DistanceSquared(item.LocalPosition, at) > SlotSlack * SlotSlack)
        {
            item.MoveTo(at, StraightenSeconds);
            item.TurnTo(turn, StraightenSeconds);
        }
        MakeRoom(StraightenSeconds);
        if (IsFresh)
        {
            Freshness = (Freshness * (items.Count - 1) + 100) / items.Count;
            TintGoods();
        }
        Relabel();
    }

    /// <summary>Whether a ray meets its goods, or from above the ground that they stand on.
    /// `reach`: how far it goes, and then how far it is to there.</summary>
    public bool GoodsHit(Ray ray, ref float reach)
    {
        var found = false;
        if (Product is { } good)
            foreach (var item in items)
            {
                var toItem = item.ToLocal;
                var from = Vector3.Transform(ray.From, toItem) - good.Center / good.Scale;
                found |= BoxCollider.Meets(from, Vector3.TransformNormal(ray.Along, toItem), good.Size / good.Scale / 2, ref reach);
            }
        var toGround = Node.ToLocal;
        var ground = new Vector3(inner.X, GroundThickness, inner.Z) / 2;
        var (eye, way) = (Vector3.Transform(ray.From, toGround), Vector3.TransformNormal(ray.Along, toGround));
        return way.Y < 0 && BoxCollider.Meets(eye + new Vector3(0, ground.Y, 0), way, ground, ref reach) || found;
    }

    /// <summary>Gives the front item to whoever takes it.</summary>
    public virtual Node? Take()
    {
        Node? item = null;
        if (items.Count > 0)
        {
            item = items[^1];
            CutOff(item);
            items.RemoveAt(items.Count - 1);
            item.StopTweens();
            item.Attach(null, keepWorld: true);
        }
        else if (Product != null && Reserve > 0)
        {
            Reserve--;
            item = Spawn(Product);
            item.LocalPosition = ReserveSpot;
            item.Attach(null, keepWorld: true);
        }
        if (item == null) return null;
        if (Product != null) item.Scale = new(Product.Scale);
        Each(item, true, static (renderer, whole) => renderer.Whole = whole);        // whole goods, because a hand turns them
        if (items.Count == 0) StepForward();
        Relabel();
        TellChanged();
        return item;
    }

    /// <summary>Takes an item out again for the player.</summary>
    public virtual Node? TakeBack() => Take();

    /// <summary>Brings the next row forward from behind, once the front is empty.</summary>
    protected virtual bool StepForward()
    {
        if (Reserve < 1 || items.Count > 0 || Incoming > 0 || Product == null || slots.Count == 0) return false;
        Unbatch();
        var count = Math.Min(Reserve, RearRowSlots);
        var wall = inner.Z / 2 - Product.Size.Z * goodsScale / 2;
        for (var i = 0; i < count; i++)
        {
            var item = Spawn(Product);
            item.LocalPosition = slots[i] with { Z = Math.Max(slots[i].Z, wall) };
            item.LocalRotation = turns[i];
            item.Scale = new(StepFromScale * DrawnScale);
            item.MoveTo(slots[i], StepTime).Delay(i * StepEvery);
            item.ScaleTo(DrawnScale, StepTime).Delay(i * StepEvery);
            items.Add(item);
        }
        Reserve -= count;
        if (IsFresh) TintGoods();
        return true;
    }

    /// <summary>Sends a wave through the goods that are seen.</summary>
    public void Hop()
    {
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i].Tweening()) continue;
            var jump = new Vector3(-0.08f, 0.16f, -0.08f) * DrawnScale;
            items[i].PunchScale(jump, 0.32f, 3, 0.5f).Delay(HopEvery * (items.Count - 1 - i));
        }
    }

    /// <summary>Restores what a save holds; what finds no room is dropped.</summary>
    public void Restore(ProductDefinition? product, int count)
    {
        Clear();
        if (product == null) return;
        Assign(product);
        Reserve = Math.Clamp(count - slots.Count, 0, ReserveCapacity);
        for (var i = 0; i < Math.Min(count, slots.Count); i++)
        {
            var item = Spawn(product);
            (item.LocalPosition, item.LocalRotation, item.Scale) = (slots[i], turns[i], new(DrawnScale));
            items.Add(item);
        }
        Unbatch();
        Relabel();
    }

    /// <summary>Takes all goods away; the label stays.</summary>
    public void Clear()
    {
        Unbatch();
        foreach (var item in items) if (item.Alive) item.Destroy();
        items.Clear();
        Reserve = 0;
        tintedAt = -100;                                                  // the next goods get their own
        Relabel();
    }

    /// <summary>Makes an item of a product. One without a model still counts, it just isn't seen.</summary>
    protected Node Spawn(ProductDefinition product) => product.Spawn(Node) ?? new Node(product.Id, Node);
}
