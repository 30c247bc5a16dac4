namespace Pennyway;

/// <summary>Keeps goods open that the licences would take:
/// what was open under the old level rules, and what the shop still holds, stays open for good.</summary>
public static class LicenseKeep
{
    /// <summary>Whether the product was open when aisles opened by level.</summary>
    public static bool OldRule(ProductDefinition? product, ShopSave? data)
    {
        if (product == null || data == null) return false;
        if (Licenses.Of(product) is { } license && (license.Fresh || license.IsAdded(product))) return false;
        if (Math.Max(1, data.level) < product.UnlockLevel) return false;
        return Licenses.LegacyOf(product.Aisle) is not { } aisle || aisle == "basic" || data.licenses?.Contains(aisle) == true;
    }

    /// <summary>Looks for products to keep and licences to grant; true when anything changed.</summary>
    public static bool Run(ShopState? state, ShopCatalog? catalog)
    {
        if (state == null || catalog == null) return false;

        var data = state.Data;
        var upgrades = state.Upgrades;
        var kept = new HashSet<string>(upgrades.keptProducts ??= []);
        var before = kept.Count;

        var first = !upgrades.licencePacks;
        if (first)
        {
            foreach (var product in catalog.Products)
                if (OldRule(product, data)) Keep(product);
            upgrades.licencePacks = true;
        }
        foreach (var id in ProductsIn(data)) Keep(catalog.Product(id));
        var granted = Grant(state, catalog, kept);

        var grown = kept.Count != before;
        if (grown)
        {
            var known = catalog.Products.Where(product => kept.Contains(product.Id)).Select(product => product.Id).ToList();
            upgrades.keptProducts = [.. known, .. kept.Except(known)];
        }
        if (grown || first) state.MarkUpgradesDirty();
        if (granted) state.MarkDirty();
        return grown || first || granted;

        void Keep(ProductDefinition? product)
        {
            if (product != null && !state.Licensed(product)) kept.Add(product.Id);
        }
    }

    // Every product id the shop still has to do with.
    static IEnumerable<string?> ProductsIn(ShopSave data)
    {
        foreach (var box in data.boxes ?? [])
            if (box is { units: > 0 }) yield return box.product;
        if (data.held is { units: > 0 }) yield return data.held.product;
        foreach (var list in new[] { data.orders, data.ordersPaid })
            foreach (var row in list ?? [])
                if (row is { units: > 0 }) yield return row.product;
        foreach (var unit in data.fixtures ?? [])
            foreach (var section in unit?.sections ?? []) yield return section?.product;
        foreach (var row in data.sold ?? [])
            if (row is { units: > 0 }) yield return row.product;
        foreach (var row in data.thiefSack ?? []) yield return row?.product;
        foreach (var line in data.phoneOrder?.lines ?? []) yield return line?.product;
        foreach (var regular in data.regulars ?? []) yield return regular?.request;
        yield return data.ovenProduct;
    }

    // A paid licence whose goods are all kept anyway is simply owned; its update goods still have to be bought.
    static bool Grant(ShopState state, ShopCatalog catalog, HashSet<string> kept)
    {
        var granted = false;
        foreach (var license in Licenses.All)
        {
            if (license.Cost < 1 || license.WithFloor || state.OwnsLicense(license)) continue;
            var goods = Licenses.Products(license, catalog).FindAll(product => !license.IsAdded(product));
            if (goods.Count == 0 || !goods.TrueForAll(product => kept.Contains(product.Id))) continue;
            state.Data.licenses.Add(license.Id);
            granted = true;
        }
        return granted;
    }
}
