namespace Pennyway;

/// <summary>How many people the shop draws: a bigger and more varied one has more shoppers, who buy more and walk it in order.</summary>
public sealed partial class ShopDemand(ShopDirector shop)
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

    readonly HashSet<ProductDefinition> products = [];                    // on the shelves
    float crowdFactor = 1;                                                // times the usual number of shoppers
    float extraItems;                                                     // a list, on average
    int extraRoom;                                                        // shoppers more at once

    void Measure()
    {
        (crowdFactor, extraItems, extraRoom) = (1, 0, 0);
        if (shop.State.Day < FromDay) return;
        var sections = 0;                                                 // that have a product
        products.Clear();
        foreach (var unit in shop.Grid.Shelves)
            foreach (var section in unit.Sections)
            {
                if (section.Product == null || section.IsLane) continue;
                sections++;
                products.Add(section.Product);
            }
        crowdFactor += SizePull * Math.Clamp((sections - SizeFrom) / (float)SizeSpan, 0, 1);
        extraItems = Math.Clamp((products.Count - VarietyFrom) * VarietyEach, 0, VarietyMax);
        extraRoom = Math.Clamp((sections - RoomFrom) / RoomEach, 0, RoomMax);
    }

    /// <summary>A whole number by chance, `mean` on average.</summary>
    public static int Draw(float mean)
    {
        if (mean <= 0) return 0;
        var whole = (int)mean;
        return Dice.Free.Value() < mean - whole ? whole + 1 : whole;
    }

    /// <summary>Puts a shopping list into the order of the storeys, and of the shelves where they are known.</summary>
    public static IEnumerable<ProductDefinition> Route(IEnumerable<ProductDefinition> wants, ShopGrid? shelves) =>
        wants.OrderBy(static product => ShopFloors.Of(product)).ThenBy(product => shelves == null ? 0 : NearestX(product, shelves));

    static float NearestX(ProductDefinition product, ShopGrid shelves)
    {
        List<Section> stocked = [];
        shelves.GatherStocked(product, stocked);
        var floor = ShopFloors.Of(product);
        return stocked.Where(section => section.Unit.Floor == floor)
            .Min(static section => (float?)section.Node.Position.X) ?? float.MaxValue;
    }
}
