namespace Pennyway;

/// A bigger and more varied shop draws more shoppers, who buy more and walk it in order.
public sealed partial class ShopDemand(MarketDirector shop)
{
    const int FromDay = 3;
    const int VarietyFrom = 15;                                           // products
    const float VarietyEach = 0.035f;                                     // items more on a list for each further product
    const float VarietyMax = 2;                                           // items
    const int SizeFrom = 30;                                              // sections
    const int SizeSpan = 60;                                              // sections more, until the shop draws most
    const float SizePull = 0.35f;                                         // of the usual number of shoppers
    const int RoomFrom = 30;                                              // sections
    const int RoomEach = 20;                                              // sections for one more shopper
    const int RoomMax = 3;                                                // shoppers

    readonly HashSet<ProductDefinition> counted = [];
    static readonly Dictionary<ProductDefinition, float> places = [];

    int Sections { get; set; }                                            // that have a product
    int Products { get; set; }
    float Pull { get; set; } = 1;
    float ExtraItems { get; set; }                                        // a list, on average
    int ExtraRoom { get; set; }                                           // shoppers more at once

    void Measure(StoreGrid? grid, int day)
    {
        Sections = 0;
        counted.Clear();
        if (grid.Alive)
            foreach (var unit in grid.Shelves)
                foreach (var section in unit.Sections)
                {
                    if (section.Product == null || section.IsLane) continue;
                    Sections++;
                    counted.Add(section.Product);
                }
        Products = counted.Count;
        Pull = day < FromDay || Sections < SizeFrom ? 1 : 1 + SizePull * Math.Min((Sections - SizeFrom) / (float)SizeSpan, 1);
        ExtraItems = day < FromDay ? 0 : Math.Min(Math.Max(Products - VarietyFrom, 0) * VarietyEach, VarietyMax);
        ExtraRoom = day < FromDay ? 0 : Math.Clamp((Sections - RoomFrom) / RoomEach, 0, RoomMax);
    }

    /// A whole number with that mean.
    public static int Draw(float mean)
    {
        if (mean <= 0) return 0;
        var whole = (int)mean;
        return Dice.Free.Value() < mean - whole ? whole + 1 : whole;
    }

    /// Orders a shopping list by storey, from the second day on also by shelf.
    public static void Route(List<ProductDefinition> wants, StoreGrid? grid, List<Section>? scratch, bool byShelf)
    {
        if (wants.Count < 2) return;
        places.Clear();
        if (byShelf && grid.Alive && scratch != null)
        {
            foreach (var product in wants)
            {
                if (places.ContainsKey(product)) continue;
                grid.Stocked(product, scratch);
                var x = float.MaxValue;
                foreach (var section in scratch)
                    if (section.Unit.Floor == ShopFloors.Of(product)) x = Math.Min(x, section.Node.Position.X);
                places[product] = x;
            }
            scratch.Clear();
        }
        for (var i = 1; i < wants.Count; i++)                             // equal ones keep their order
            for (var k = i; k > 0 && Before(wants[k], wants[k - 1]); k--) (wants[k], wants[k - 1]) = (wants[k - 1], wants[k]);
    }

    static bool Before(ProductDefinition one, ProductDefinition other)
    {
        int floor = ShopFloors.Of(one), otherFloor = ShopFloors.Of(other);
        return floor != otherFloor ? floor < otherFloor : places.GetValueOrDefault(one) < places.GetValueOrDefault(other);
    }
}
