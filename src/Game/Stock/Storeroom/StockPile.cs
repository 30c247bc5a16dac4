namespace Pennyway;

/// <summary>The storeroom as a storey sees it: boxes on a pallet, each with its product's badge and a count.
/// It follows the saved boxes and never changes them.</summary>
public sealed partial class StockPile : Component
{
    const float PalletTop = 0.13f;                                        // metres above the floor
    const float TapReach = 40;                                            // metres that a tap carries

    static readonly Vector3 size = GoodsBox.Size;

    // Set before Init
    public int Floor { get; init; }
    /// <summary>Whether boxes stand two abreast and three deep, not the other way round.</summary>
    public bool Narrow { get; init; }
    /// <summary>The storey's own pallet, which stands in the room and not in the pile.</summary>
    public Node? StoreysPallet { get; init; }
    /// <summary>How high above the floor the room tag may hang.</summary>
    public float TagCeiling { get; set; } = float.MaxValue;

    readonly PilePlan plan = new();
    Storeroom store = null!;
    ShopCatalog catalog = null!;
    ShopState state = null!;
    ShopSounds? sounds;
    Func<BoxSave, bool> standsHere = null!;
    Node stage = null!;
    Node? scenePallet;

    /// <summary>How many slots are in use.</summary>
    public int ShownCount => plan.Slots.Count;

    public static float Jitter(int i) => MathF.Sin(12.9898f * i) * 0.5f;

    public void Init(Storeroom owner)
    {
        store = owner;
        (catalog, state, sounds) = (store.Shop.Catalog, store.Shop.State, store.Shop.Sounds);
        standsHere = box => ShopFloors.Of(catalog.Product(box.product)) == Floor;
        stage = new Node("Stage", Node);
        scenePallet = Node.Child(Names.StockPallet);
        MakeBoxes(PilePlan.UsualPlaces);
        state.BoxesChanged += OnBoxesChanged;
        Refresh(animate: false);
        FloorBlocks.Add(this, Footprint(), wallBehind: true);
        BuildTag();
        BuildHatchTap();
    }

    void OnBoxesChanged() => Refresh(animate: true);

    protected override void OnDestroyed()
    {
        FloorBlocks.Remove(this);
        if (state != null) state.BoxesChanged -= OnBoxesChanged;
    }

    // Positions --------------------------------------------------------------------------------------------------

    // Where a slot's box stands, seen from the pile.
    Vector3 Slot(int i)
    {
        if (Showcasing) return StagePlace(i);
        int place = i % PilePlan.PerLayer, across = Narrow ? 2 : 3;
        int column = place % across, row = place / across;
        var lean = Narrow ? 0.025f : 0.03f;
        float x = (column - (across - 1) / 2f) * (size.X + 0.02f) + lean * Jitter(i);
        float z = (Narrow ? 1 - row : row - 0.5f) * (size.Z + 0.02f) + lean * Jitter(i + 7);
        return new(x, PalletTop + size.Y * (i / PilePlan.PerLayer + 0.5f), z);
    }

    /// <summary>Where a box stands, or will stand when it is the next one to come.</summary>
    public Vector3 SlotWorld(int box)
    {
        var slot = box >= 0 && box < plan.SlotOf.Count ? plan.SlotOf[box] : -1;
        if (slot < 0 && Showcasing) return Node.Position + new Vector3(0, PalletTop, 0);
        return Vector3.Transform(Slot(Math.Min(slot < 0 ? ShownCount : slot, PilePlan.MostPlaces - 1)), Node.ToWorld);
    }

    /// <summary>The place of the highest box's top; null: none stands there.</summary>
    public Vector3? Top
    {
        get
        {
            Node? highest = null;
            if (Staging) return null;
            foreach (var box in boxes)
                if (box.Root.ActiveInTree && (highest == null || box.Root.Position.Y > highest.Position.Y)) highest = box.Root;
            return highest == null ? null : highest.Position + new Vector3(0, size.Y / 2 + 0.005f, 0);
        }
    }

    /// <summary>How high its boxes reach now, in metres above the storey that it stands on, also while they sink and rise.</summary>
    public float Reaches
    {
        get
        {
            for (var i = Math.Min(ShownCount, boxes.Count) - 1; i >= 0; i--)
                if (boxes[i].Stands)
                    return Vector3.Transform(Slot(i) + new Vector3(0, size.Y / 2, 0), stage.ToWorld).Y - ShopFloors.Base(Floor);
            return 0;
        }
    }

    // The room that people walk round, up to the wall: nobody goes between it and the boxes.
    Bounds Footprint()
    {
        Vector3 low = Node.Position, high = low;
        if (scenePallet?.Get<MeshRenderer>() is { } pallet)
        {
            var (middle, half) = (pallet.Bounds.Center, pallet.Bounds.Size / 2);
            (low, high) = (Vector3.Min(low, middle - half), Vector3.Max(high, middle + half));
        }
        for (var i = 0; i < PilePlan.PerLayer; i++)
            foreach (var (x, z) in ((float, float)[])[(-1, -1), (-1, 1), (1, -1), (1, 1)])
            {
                var corner = Vector3.Transform(Slot(i) + new Vector3(x * size.X / 2, 0, z * size.Z / 2), Node.ToWorld);
                (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
            }
        high.Z = 0;
        return new((low + high) / 2, high - low);
    }

    // Taps -------------------------------------------------------------------------------------------------------

    /// <summary>The number of the box that a ray meets first, or −1. A stack answers with its least full box.</summary>
    public int BoxAt(Ray ray, out float distance)
    {
        var nearest = -1;
        distance = float.MaxValue;
        if (Staging) return nearest;
        for (var i = 0; i < ShownCount && i < boxes.Count; i++)
        {
            if (!boxes[i].Tap.Hit(ray, TapReach, out var hit) || hit.Distance >= distance) continue;
            (nearest, distance) = (plan.Slots[i].Box, hit.Distance);
        }
        return nearest;
    }
}
