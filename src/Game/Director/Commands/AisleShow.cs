namespace Pennyway;

/// <summary>Stands one aisle's goods beside each other, on units of their own and under its sign, with a box of each in the storeroom.
/// For whoever draws, names or prices them.</summary>
public static class AisleShow
{
    const int MostUnits = 4;
    const int Plenty = 99;

    static readonly string[] usualKinds = ["wall_shelf", "toy_shelf", "home_shelf", "pastry_shelf"]; // by storey

    /// <summary>Stands an aisle up. `aisle`: a shelf sign's key. Answers what stands there, or why nothing does.</summary>
    public static string Build(ShopDirector shop, string aisle)
    {
        var (grid, catalog) = (shop.Grid, shop.Catalog);
        if (ShelfSigns.Find(aisle) is not { } sign) return $"no shelf sign says {aisle}";
        if (shop.Mode == ShopMode.Build) return "leave the edit mode first";
        if (sign.Floor >= shop.OpenFloors) return $"{aisle} belongs on storey {sign.Floor + 1}, which is closed";
        var goods = catalog.Products.FindAll(product => ShelfSigns.Of(product) == sign && !product.Brewed);
        if (goods.Count == 0 || WallUnit(sign.Floor, goods[0], catalog) is not { } kind) return $"no unit at the wall keeps {aisle}";

        foreach (var license in goods.Select(Licenses.Of).OfType<License>().Distinct())
            if (!shop.State.OwnsLicense(license)) shop.State.GrantLicense(license);
        List<Unit> stand = [];
        var next = 0;
        while (next < goods.Count && stand.Count < MostUnits && Place() is { } unit)
        {
            stand.Add(unit);
            foreach (var section in unit.Sections.Take(goods.Count - next)) section.Restore(goods[next++], Plenty);
            unit.Sign.SetCategory(sign.Key, pop: false);
        }
        if (stand.Count == 0) return $"no free place for a {kind.Id} on storey {sign.Floor + 1}";

        foreach (var product in goods) if (shop.State.BoxesOf(product) == 0) shop.State.Add(product, product.BoxSize);
        grid.Commit();
        shop.Camera.GoToFloor(sign.Floor);
        shop.Camera.Roam((stand[0].CenterX + stand[^1].CenterX) / 2);
        return $"{next} of {goods.Count} goods of {aisle} on {stand.Count} × {kind.Id}";

        Unit? Place() => grid.FirstFree(kind, sign.Floor) is >= 0 and var cell ? grid.Place(kind, cell) : null;
    }

    // The storey's usual one, else any of its own that stands at the wall and is one cell wide.
    static UnitKind? WallUnit(int floor, ProductDefinition product, ShopCatalog catalog)
    {
        var kinds = catalog.Units.FindAll(kind =>
            kind is { Lane: Lane.Wall, Width: 1 } && kind.Keeps(product) && ShopFloors.Of(kind.Storage) == floor && !kind.IsMachine);
        return kinds.Find(kind => kind.Id == usualKinds[floor]) ?? kinds.FirstOrDefault();
    }
}
