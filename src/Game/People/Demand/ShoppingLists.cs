namespace Pennyway;

/// <summary>What people come for: drawn from the shelves, by how much each product appeals to them.</summary>
public sealed class ShoppingLists(People people)
{
    const float WishChance = 0.18f;                                       // that somebody takes what the shop wishes to sell
    const float AnyProductChance = 0.12f;                                 // chance to want something that may not be on the shelves
    const float LikedAisle = 3;                                           // times as appealing
    const float HotInRain = 2.5f;                                         // times
    const int NearDoor = 4;                                               // compartments
    const float WaitSpan = 150;                                           // seconds: what nobody wanted for so long is drawn more often
    const float WaitPull = 3;                                             // times as often such a product is drawn

    // Storeys
    const int ToyFloor = 1;
    const int HomeFloor = 2;
    const int CafeFloor = 3;

    readonly List<ProductDefinition> extra = [], offered = [];
    readonly HashSet<ProductDefinition> onShelf = [];
    readonly List<float> weights = [];
    readonly Dictionary<ProductDefinition, float> lastWanted = [];
    readonly List<int> floorsOffered = [];
    readonly int[] floorSections = new int[ShopFloors.Count];

    /// <summary>What the shopper for whom the last list was written will order at the café.</summary>
    public ProductDefinition? Drink { get; set; }

    /// <summary>Writes a shopping list. `floor` -1: all of them. `items` 0: as many as the kind buys.</summary>
    public bool Pick(List<ProductDefinition> into, Archetype? kind, int floor = -1, int items = 0)
    {
        into.Clear();
        Offer(floor);
        if (offered.Count == 0) return false;

        if (items < 1) items = HowMany(kind);
        weights.Clear();
        foreach (var product in offered) weights.Add(Appeal(product, kind) * Overdue(product));
        for (var i = 0; i < items; i++)
        {
            var any = floor < 0 && Dice.Free.Value() < AnyProductChance;
            Add(into, any ? Anything() : Drawn());
        }
        if (floor < 0 && into.Count > 0 && people.Shop is { } shop && Dice.Free.Value() < WishChance) Add(into, shop.Sales.WishFor());
        return into.Count > 0;
    }

    /// <summary>Writes a list anew for somebody in a hurry: one thing that stands near the door.</summary>
    public void KeepNearDoor(List<ProductDefinition> list)
    {
        var near = people.Grid.Shelves.Where(static unit => unit.Floor == 0).SelectMany(static unit => unit.Sections)
            .Where(static section => section is { Product: not null, Count: > 0, IsLane: false })
            .OrderBy(static section => MathF.Abs(section.Node.Position.X - ShopDoor.DoorX)).Take(NearDoor).ToList();
        if (near.Count == 0) return;
        Drink = null;
        list.Clear();
        list.Add(near[Dice.Free.Range(0, near.Count)].Product!);
    }

    static void Add(List<ProductDefinition> list, ProductDefinition? product)
    {
        if (product != null && !list.Contains(product)) list.Add(product);
    }

    int HowMany(Archetype? kind)
    {
        var items = kind != null ? Dice.Free.Range(kind.Items.Least, kind.Items.Most + 1) : AFew();
        if (Dice.Free.Value() < people.BasketBonus) items++;
        if (kind != null) items += ShopDemand.Draw(people.ExtraItems);
        return items;
    }

    static int AFew()
    {
        if (Dice.Free.Value() < 0.45f) return 1;
        return Dice.Free.Value() < 0.6f ? 2 : Dice.Free.Range(3, 5);
    }

    void Offer(int floor)
    {
        offered.Clear();
        onShelf.Clear();
        foreach (var unit in people.Grid.Shelves)
        {
            if (floor >= 0 && unit.Floor != floor) continue;
            foreach (var section in unit.Sections)
            {
                if (section.Product is not { } product || section.IsLane) continue;
                if (!offered.Contains(product)) offered.Add(product);
                if (section.Count > 0) onShelf.Add(product);
            }
        }
    }

    ProductDefinition? Anything()
    {
        if (people.Catalog.Products.Count == 0) return null;
        var product = people.Catalog.Products[Dice.Free.Range(0, people.Catalog.Products.Count)];
        return product.Vended || !people.Sells(product) ? null : product;
    }

    ProductDefinition? Drawn() => Dice.Free.Draw(weights, static weight => weight) is >= 0 and var drawn ? offered[drawn] : null;

    public float Appeal(ProductDefinition product, Archetype? kind) =>
        product.Popularity * (kind != null && kind.LikesAisle(product.Aisle) ? LikedAisle : 1) * (people.Shop?.Prices.Appeal(product) ?? 1)
        * (people.Wet.On && product.Warms ? HotInRain : 1) * (people.Shop?.Features.Craving(product) ?? 1);

    /// <summary>How much more often a product comes up because nobody has wanted it for a while.</summary>
    public float Overdue(ProductDefinition? product)
    {
        if (product == null || !onShelf.Contains(product)) return 1;
        if (lastWanted.TryGetValue(product, out var at))
        {
            var waited = (Time.Now - at) / WaitSpan;
            return waited < 0 ? 1 : 1 + (WaitPull - 1) * MathF.Min(waited, 1);
        }
        lastWanted[product] = Time.Now;
        return 1;
    }

    /// <summary>Notes what was wanted just now, so that other goods come up more often.</summary>
    public void NoteWanted(List<ProductDefinition> shopping)
    {
        foreach (var product in shopping) lastWanted[product] = Time.Now;
    }

    // Upstairs ---------------------------------------------------------------------------------------------------

    /// <summary>Writes a list for one upper storey; the kind of shopper goes with it.</summary>
    public bool PickUpstairs(List<ProductDefinition> into, ref Archetype? kind)
    {
        floorsOffered.Clear();
        Array.Clear(floorSections);
        foreach (var unit in people.Grid.Shelves)
        {
            if (unit.Floor < 1) continue;
            var stocked = false;
            foreach (var section in unit.Sections)
            {
                if (section.Product != null) floorSections[unit.Floor]++;
                stocked |= section.Count > 0;
            }
            if (stocked && !floorsOffered.Contains(unit.Floor)) floorsOffered.Add(unit.Floor);
        }
        var drink = people.Shop?.Cafe.AnyDrink();
        if (drink != null && !floorsOffered.Contains(CafeFloor)) floorsOffered.Add(CafeFloor);
        if (floorsOffered.Count == 0) return false;

        var floor = floorsOffered[Dice.Free.Draw(floorsOffered, UpstairsPull)];
        kind = Archetype.Of(VisitorOf(floor));
        if (drink != null && Dice.Free.Value() < (floor == CafeFloor ? 0.75f : 0.15f)) Drink = drink;
        var items = Dice.Free.Range(1, Drink != null && floor == CafeFloor ? 3 : 5) + ShopDemand.Draw(people.ExtraItems * 0.5f);
        if (!Pick(into, kind, floor, items) && Drink == null) return false;
        if (Dice.Free.Value() < 0.35f && Pick(extra, kind, 0, 1) && !into.Contains(extra[0])) into.Add(extra[0]);
        return true;
    }

    static ArchetypeKind VisitorOf(int floor)
    {
        if (floor == ToyFloor) return ArchetypeKind.Family;
        var draw = Dice.Free.Value();
        if (floor == HomeFloor) return draw < 0.55f ? ArchetypeKind.Retiree : ArchetypeKind.Family;
        if (draw < 0.5f) return ArchetypeKind.Student;
        return Dice.Free.Value() < 0.5f ? ArchetypeKind.NightOwl : ArchetypeKind.Retiree;
    }

    float UpstairsPull(int floor)
    {
        var kind = floor switch { ToyFloor => 1, HomeFloor => 1.15f, _ => 1.45f };
        var size = MathF.Max(floorSections[floor] / 20f, 1);
        var tables = floor == CafeFloor ? people.Tables?.Pull ?? 1 : 1;
        return kind * size * tables;
    }

    /// <summary>A unit for somebody who only looks around.</summary>
    public Unit? NearShelf(Vector3 from, int floor)
    {
        var (near, nearest, least) = (0, default(Unit), float.MaxValue);
        foreach (var unit in people.Grid.Shelves)
        {
            if (unit.Floor != floor) continue;
            var far = MathF.Abs(unit.CenterX - from.X);
            if (far < 5) near++;
            if (far < least) (nearest, least) = (unit, far);
        }
        if (near == 0) return nearest;
        var pick = Dice.Free.Range(0, near);
        foreach (var unit in people.Grid.Shelves)
            if (unit.Floor == floor && MathF.Abs(unit.CenterX - from.X) < 5 && pick-- == 0) return unit;
        return nearest;
    }
}
