namespace Pennyway;

// How goods come into a compartment, stand in it and leave it.
partial class Section
{
    /// <summary>How many seconds a good takes to step forward.</summary>
    protected const float StepTime = 0.24f;
    const float StepEvery = 0.035f;                                       // seconds between two goods
    const float HopEvery = 0.035f;                                        // seconds between two that hop
    const float StraightenSeconds = 0.14f;
    protected const float MoveUpSeconds = 0.25f;
    protected const float SlotSlack = 0.001f;                             // metres
    const float StepFromScale = 0.86f;                                    // of a good's size, far back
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

    /// <summary>Called when a good is on its way.</summary>
    protected virtual void OnGoodComing() { }

    /// <summary>Called when a good has come in.</summary>
    protected virtual void OnGoodArrived() { }

    /// <summary>Lets a good hop in. Without room it vanishes, so ask `HasRoom` first.
    /// `lost` hears that something took it out of the air.</summary>
    public void Put(Node unit, Action? landed, float duration, Action? lost = null, float height = 0.18f)
    {
        Unbatch();
        if (!HasRoom)
        {
            unit.Destroy();
            return;
        }
        var (at, turn) = Slot(FillsFront ? 0 : items.Count + Incoming);
        Incoming++;
        MakeRoom(duration);
        OnGoodComing();
        var down = false;
        Juice.HopTo(unit, Node, at, turn, duration, height, new(DrawnScale)).CallAt(duration, () =>
        {
            down = true;
            Incoming--;
            Unbatch();
            Land(unit);
            OnGoodArrived();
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

    void Land(Node unit)
    {
        if (items.Count >= slots.Count)
        {
            Reserve++;
            unit.Destroy();
            Relabel();
            return;
        }
        var place = FillsFront ? 0 : items.Count;
        items.Insert(place, unit);
        if (unit.Parent != Node) unit.Attach(Node, keepWorld: true);
        var (at, turn) = Slot(place);
        if (Vector3.DistanceSquared(unit.LocalPosition, at) > SlotSlack * SlotSlack)
        {
            unit.MoveTo(at, StraightenSeconds);
            unit.TurnTo(turn, StraightenSeconds);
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
            foreach (var unit in items)
            {
                var toUnit = unit.ToLocal;
                var from = Vector3.Transform(ray.From, toUnit) - good.Center / good.Scale;
                found |= BoxCollider.Meets(from, Vector3.TransformNormal(ray.Along, toUnit), good.Size / good.Scale / 2, ref reach);
            }
        var toGround = Node.ToLocal;
        var ground = new Vector3(inner.X, GroundThickness, inner.Z) / 2;
        var (eye, way) = (Vector3.Transform(ray.From, toGround), Vector3.TransformNormal(ray.Along, toGround));
        return way.Y < 0 && BoxCollider.Meets(eye + new Vector3(0, ground.Y, 0), way, ground, ref reach) || found;
    }

    /// <summary>Gives the front good to whoever takes it.</summary>
    public virtual Node? Take()
    {
        Node? unit = null;
        if (items.Count > 0)
        {
            unit = items[^1];
            CutOff(unit);
            items.RemoveAt(items.Count - 1);
            unit.StopTweens();
            unit.Attach(null, keepWorld: true);
        }
        else if (Product != null && Reserve > 0)
        {
            Reserve--;
            unit = Spawn(Product);
            unit.LocalPosition = ReserveSpot;
            unit.Attach(null, keepWorld: true);
        }
        if (unit == null) return null;
        if (Product != null) unit.Scale = new(Product.Scale);
        Each(unit, true, static (renderer, whole) => renderer.Whole = whole);        // whole goods, because a hand turns them
        if (items.Count == 0) StepForward();
        Relabel();
        TellChanged();
        return unit;
    }

    /// <summary>Takes a good out again for the player.</summary>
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
            var unit = Spawn(Product);
            unit.LocalPosition = slots[i] with { Z = Math.Max(slots[i].Z, wall) };
            unit.LocalRotation = turns[i];
            unit.Scale = new(StepFromScale * DrawnScale);
            unit.MoveTo(slots[i], StepTime).Delay(i * StepEvery);
            unit.ScaleTo(DrawnScale, StepTime).Delay(i * StepEvery);
            items.Add(unit);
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
            var unit = Spawn(product);
            (unit.LocalPosition, unit.LocalRotation, unit.Scale) = (slots[i], turns[i], new(DrawnScale));
            items.Add(unit);
        }
        Unbatch();
        Relabel();
    }

    /// <summary>Takes all goods away; the label stays.</summary>
    public void Clear()
    {
        Unbatch();
        foreach (var unit in items) if (unit.Alive) unit.Destroy();
        items.Clear();
        Reserve = 0;
        tintedAt = -100;                                                  // the next goods get their own
        Relabel();
    }

    /// <summary>Makes a good of a product. One without a model still counts, it just isn't seen.</summary>
    protected Node Spawn(ProductDefinition product) => product.Spawn(Node) ?? new Node(product.Id, Node);
}
