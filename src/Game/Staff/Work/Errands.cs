using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>All that could be carried from the storeroom to the shelves. The stockers share it,
/// so nobody searches the shop alone and no two do the same.</summary>
public sealed partial class Errands(Crew room)
{
    const float FreshFor = 0.5f;                                          // seconds between two looks at the shelves after a change
    const float StaleAfter = 2;                                           // seconds between two looks at the shelves without a change
    const float LowFill = 0.25f;                                          // of what fits
    const float FirstAsideSeconds = 30;
    const float MostAsideSeconds = 240;

    // A labelled compartment with room whose goods lie in the storeroom. `Near`: items that fit into others around it.
    record struct Row(Section Section, ProductDefinition Product, int Floor, int Near = 0);

    // What is known of a product. The upper half is counted anew at each look.
    sealed class Known
    {
        public int Piled, Labels;
        /// <summary>Items that the good's compartments still take, by storey.</summary>
        public readonly int[] RoomByStorey = new int[ShopFloors.Count];
        /// <summary>How wanted the good is, from 0 to 2.5: more for what sells fast and was missed today.</summary>
        public float Demand;

        /// <summary>When stockers may fetch the good again that the player has just sent away.</summary>
        public float HeldUntil;
        /// <summary>When stockers try the good again that could not be carried.</summary>
        public float AsideUntil;
        /// <summary>Items of the good that lay in the storeroom when it was put aside.</summary>
        public int StockWhenAside;
        public Section? NewPlace;
        /// <summary>The number of the look at the shelves for which the place was chosen.</summary>
        public int PlacedAt = -1;
    }

    // What is known of a compartment.
    sealed class Shelf
    {
        public float HeldUntil;
        public float AsideUntil;
        public float SoldOutSince = -1;
        /// <summary>Since when a compartment for baked goods is bare; −1: it isn't.</summary>
        public float BareSince = -1;
        /// <summary>Walks in a row that did not get to the compartment.</summary>
        public int Missed;
    }

    readonly int[] places = new int[ShopFloors.Count];                    // labelled compartments, by storey
    readonly int[] urgent = new int[ShopFloors.Count];                    // those that are bare or low while boxes wait
    readonly List<Row> rows = [];
    readonly Dictionary<ProductDefinition, Known> goods = [];
    readonly Dictionary<Section, Shelf> shelves = [];
    readonly List<ProductDefinition> waiting = [];                        // in the storeroom, but nowhere on a label
    readonly List<Section> gone = [];
    bool changed = true, heard;
    float lookedAt = -StaleAfter;

    ShopDirector Shop => room.Director;
    List<Unit> Units => Shop.Grid.Shelves;

    // Counts the looks: an answer holds until the next one.
    int Look { get; set; }

    int Piled(ProductDefinition product) => goods.GetValueOrDefault(product)?.Piled ?? 0;

    // Items that are in a compartment or on their way there.
    static int GoodsIn(Section section) => section.Stocked;

    static int RoomIn(Section section) => section.Capacity - GoodsIn(section);

    static int BoxOf(ProductDefinition product) => Math.Max(product.BoxSize, 1);

    // Reads shelves and storeroom again when something may have changed.
    void Refresh()
    {
        Listen();
        if (Time.Now - lookedAt < (changed ? FreshFor : StaleAfter)) return;
        (lookedAt, changed) = (Time.Now, false);
        Look++;
        foreach (var known in goods.Values)
        {
            (known.Piled, known.Labels, known.NewPlace) = (0, 0, null);
            Array.Clear(known.RoomByStorey);
        }
        foreach (var box in Shop.State.Pile)
            if (box.units > 0 && Shop.Catalog.Product(box.product) is { } product) Of(product).Piled += box.units;
        ReadShelves();

        waiting.Clear();
        foreach (var (product, known) in goods)
            if (known is { Piled: > 0, Labels: 0 } && !product.Brewed) waiting.Add(product);
        waiting.Sort((one, other) =>
        {
            var more = Piled(other) - Piled(one);
            return more != 0 ? more : string.CompareOrdinal(one.Id, other.Id);
        });
        ForgetOld();
    }

    void ReadShelves()
    {
        rows.Clear();
        Array.Clear(places);
        Array.Clear(urgent);
        for (var i = 0; i < Units.Count; i++)
        {
            var unit = Units[i];
            for (var j = 0; j < unit.Sections.Count; j++)
            {
                var section = unit.Sections[j];
                if (section.Product is not { } product) continue;
                var known = Of(product);
                known.Labels++;
                if (!section.StockedByPlayer) places[unit.Floor]++;
                if (product.Baked) TrackBare(section);
                if (!section.HasRoom || known.Piled < 1) continue;
                rows.Add(new(section, product, unit.Floor));
                if (section.StockedByPlayer) continue;
                if (KindOf(section, RoomIn(section)) is ErrandKind.Empty or ErrandKind.Low) urgent[unit.Floor]++;
                if (known.RoomByStorey.Sum() == 0) known.Demand = DemandFor(product);
                known.RoomByStorey[unit.Floor] += Math.Max(0, RoomIn(section));
            }
        }
        var all = CollectionsMarshal.AsSpan(rows);
        foreach (ref var row in all)
            foreach (ref readonly var other in all) row.Near += TakesBeside(row, other);
    }

    void TrackBare(Section section)
    {
        if (GoodsIn(section) > 0)
        {
            if (shelves.TryGetValue(section, out var filled)) filled.BareSince = -1;
        }
        else if (Of(section) is { BareSince: < 0 } shelf) shelf.BareSince = Time.Now;
    }

    // What a box for one compartment could also bring to another.
    int TakesBeside(in Row row, in Row other)
    {
        if (other.Section == row.Section || other.Product == row.Product) return 0;
        if (other.Floor != row.Floor || other.Section.StockedByPlayer) return 0;
        if (MathF.Abs(other.Section.Node.Position.X - row.Section.Node.Position.X) > NeighboursWithin) return 0;
        return Math.Min(RoomIn(other.Section), goods[other.Product].Piled);
    }

    /// <summary>The storey that a roaming stocker keeps to while nothing else calls.</summary>
    public int HomeOf(StaffSave stocker) => HomeOf(room.Staff.SlotOf(stocker), room.Staff.Count(StaffRole.Stocker));

    // Each storey has as many as its share of the compartments.
    int HomeOf(int stocker, int stockers)
    {
        var all = places.Sum();
        if (all == 0 || stockers < 2) return 0;
        Span<int> taken = stackalloc int[ShopFloors.Count];
        for (var i = 0; ; i++)
        {
            var (home, most) = (0, float.MinValue);
            for (var floor = 0; floor < Shop.OpenFloors; floor++)
            {
                if (places[floor] == 0 || !Reachable(0, floor)) continue;
                var lacks = stockers * places[floor] / (float)all - taken[floor];
                if (lacks > most) (home, most) = (floor, lacks);
            }
            if (i == stocker) return home;
            taken[home]++;
        }
    }

    /// <summary>Whether a stocker without work goes back to the own storey:
    /// at once while bare shelves wait there, else after a while.</summary>
    public bool CallsHome(Stocker stocker)
    {
        const float atLeast = 12;                                         // seconds
        const float beyondPatience = 2;                                   // seconds beyond the patience for small gaps near by
        if (room.FloorOf(stocker.Data) >= 0) return false;
        var (here, home) = (ShopFloors.At(stocker.Node.Position.Y), HomeOf(stocker.Data));
        if (home == here || !Reachable(here, home)) return false;
        var callsHomeAfter = stocker.Idle.Why == IdleWhy.None ? MathF.Max(atLeast, Patience(stocker.Data) + beyondPatience) : atLeast;
        return urgent[home] > 0 || stocker.IdleSeconds >= callsHomeAfter;
    }

    float DemandFor(ProductDefinition product)
    {
        var plan = Shop.Stock.PlanOf(product);
        return (plan.ShelfRoom < 1 ? 0 : Math.Clamp(plan.RateNow / plan.ShelfRoom, 0, 2)) + (plan.MissedToday > 0 ? 0.5f : 0);
    }

    // Every change of the shelves or the storeroom makes the next question look again.
    void Listen()
    {
        if (heard) return;
        heard = true;
        Shop.Grid.Changed += () => changed = true;
        Shop.Grid.SectionChanged += _ => changed = true;
        Shop.State.BoxesChanged += () => changed = true;
        Shop.State.StockChanged += (_, _) => changed = true;
    }

    void ForgetOld()
    {
        gone.Clear();
        foreach (var (section, shelf) in shelves)
        {
            var idle = shelf is { Missed: 0, SoldOutSince: < 0, BareSince: < 0 } && Time.Now >= Math.Max(shelf.HeldUntil, shelf.AsideUntil);
            if (idle || !section.Alive || !section.Unit.Alive) gone.Add(section);
        }
        foreach (var section in gone) shelves.Remove(section);
    }

    Known Of(ProductDefinition product)
    {
        ref var known = ref CollectionsMarshal.GetValueRefOrAddDefault(goods, product, out _);
        return known ??= new();
    }

    Shelf Of(Section section)
    {
        ref var shelf = ref CollectionsMarshal.GetValueRefOrAddDefault(shelves, section, out _);
        return shelf ??= new();
    }

    // Who has the first word ---------------------------------------------------------------------------------------------

    /// <summary>Whether the player fills this unit right now.</summary>
    public bool PlayerAt(Unit unit) => Shop.Mode == ShopMode.Shelf && Shop.ShelfView.Unit == unit;

    /// <summary>Whether stockers may put more of its goods there.</summary>
    public bool Fillable(Section? section) =>
        section is { Alive: true, Unit.Alive: true, Product: not null, StockedByPlayer: false, HasRoom: true, BeingStocked: false }
        && !PlayerAt(section.Unit) && !IsPutAside(section);

    bool IsPutAside(Section section) => Time.Now < (shelves.GetValueOrDefault(section)?.AsideUntil ?? 0);

    /// <summary>Notes that nobody got to that compartment. Each walk in vain makes the next try wait longer.</summary>
    public void OutOfReach(Section section)
    {
        var shelf = Of(section);
        shelf.Missed++;
        shelf.AsideUntil = Time.Now + Math.Min(FirstAsideSeconds * (1 << (Math.Min(shelf.Missed, 4) - 1)), MostAsideSeconds);
        changed = true;
    }

    /// <summary>Notes that a compartment was reached, after walks in vain.</summary>
    public void OnReached(Section section)
    {
        if (shelves.TryGetValue(section, out var shelf)) shelf.Missed = 0;
    }

    /// <summary>Lets goods wait that cannot be carried now, for so long or until more of them arrive.</summary>
    public void SetAside(ProductDefinition product, float seconds)
    {
        var known = Of(product);
        (known.AsideUntil, known.StockWhenAside) = (Time.Now + seconds, known.Piled);
    }

    static bool IsPutAside(Known known) => Time.Now < known.AsideUntil && known.Piled <= known.StockWhenAside;

    public static bool Reachable(int from, int to) => from == to || ShopLift.CanRide(from, to);
}
