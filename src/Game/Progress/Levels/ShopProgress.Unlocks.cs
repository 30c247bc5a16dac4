namespace Pennyway;

// What is open to the player, and what a licence costs.
partial class ShopProgress
{
    const int PriceStep = 500;                                            // cents
    const float UpdateShare = 0.5f;                                       // of what its goods cost within the licence

    readonly HashSet<string> kept = [];
    SettledSave? keptFor;
    ShopSave? keptData;

    // Products that stay open without their licence. Looked through again whenever another save is at hand.
    IReadOnlySet<string> KeptIds
    {
        get
        {
            var (upgrades, data) = (state.Upgrades, state.Data);
            if (upgrades == keptFor && data == keptData) return kept;

            (keptFor, keptData) = (upgrades, data);
            LicenseKeep.Run(state, catalog);
            kept.Clear();
            kept.UnionWith(upgrades.keptProducts);
            return kept;
        }
    }

    public bool Kept(ProductDefinition? product) => product != null && KeptIds.Contains(product.Id);
    /// <summary>Looks up the kept products ahead, so that nobody has to wait for it later.</summary>
    public void Ready() => _ = KeptIds;

    public bool IsUnlocked(ProductDefinition? product)
    {
        if (product == null) return false;
        return state.Licensed(product) || Kept(product);
    }

    public bool IsUnlocked(UnitKind? unit) => unit != null && Level >= unit.UnlockLevel && MissingLicense(unit) == null;

    /// <summary>The licence a unit kind still waits for. A kept product opens its units too.</summary>
    public License? MissingLicense(UnitKind? unit)
    {
        var license = Licenses.For(unit);
        if (license == null || state.OwnsLicense(license)) return null;
        return catalog.Products.Exists(product => license.Covers(product) && Kept(product)) ? null : license;
    }

    // The product belongs to an owned licence, but came with an update that is not bought.
    bool AwaitsUpdate(ProductDefinition? product)
    {
        if (product == null || Licenses.Of(product) is not { } license) return false;
        return license.IsAdded(product) && state.OwnsLicense(license) && !state.OwnsUpdate(license) && !Kept(product);
    }

    public List<ProductDefinition> UpdateIn(License? license)
    {
        var goods = new List<ProductDefinition>();
        if (license == null || !state.OwnsLicense(license) || state.OwnsUpdate(license)) return goods;
        foreach (var id in license.Added)
            if (catalog.Product(id) is { } product && !Kept(product)) goods.Add(product);
        return goods;
    }

    public bool HasUpdate(License? license) => UpdateIn(license).Count > 0;
    public int UpdatePrice(License? license) => license == null ? 0 : Share(license, UpdateIn(license).Count, UpdateShare);

    /// <summary>The goods a licence would open now.</summary>
    public List<ProductDefinition> NewIn(License? license) =>
        license == null || state.OwnsLicense(license) ? [] : Licenses.Products(license, catalog).FindAll(product => !Kept(product));

    /// <summary>What a licence costs the shop, in cents: what is already kept open need not be paid again.</summary>
    public int Price(License? license)
    {
        if (license == null || license.Cost < 1) return 0;
        var total = Licenses.Products(license, catalog).Count;
        var fresh = NewIn(license).Count;
        return total == 0 || fresh >= total ? license.Cost : Share(license, fresh, 1);
    }

    int Share(License license, int goods, float factor)
    {
        var total = Licenses.Products(license, catalog).Count;
        if (license.Cost < 1 || goods < 1 || total < 1) return 0;
        return Math.Max(PriceStep, PriceStep * Maths.Round(goods / (float)total * license.Cost * factor / PriceStep));
    }

    /// <summary>Why a licence cannot be bought, in words; null when it can, or is owned.</summary>
    public string? Blocker(License? license)
    {
        Ready();
        if (license == null || state.OwnsLicense(license)) return null;
        if (license.WithFloor) return Tr.F("{0} katıyla gelir", new Storey(license.Floor));
        if (license.ShopFloor >= Math.Max(1, state.Data.floors)) return Tr.F("{0} katını aç", new Storey(license.ShopFloor));
        if (Licenses.NeededFirst(license) is { } before && !state.OwnsLicense(before)) return Tr.F("Önce {0} ruhsatı", before.Name);
        return Level < license.Level ? Tr.F("Ustalık {0} ister", license.Level) : null;
    }

    public bool Blocked(License? license) => Blocker(license) != null;
    public bool CanBuy(License? license) => license != null && !state.OwnsLicense(license) && !Blocked(license);

    /// <summary>The line on a locked product.</summary>
    public string LockLine(ProductDefinition? product)
    {
        if (Licenses.Of(product) is not { } license) return Tr.Get("Kilitli");
        if (AwaitsUpdate(product)) return Tr.F("{0} ruhsatını yenile", license.Name);
        return license.WithFloor ? Tr.F("{0} katıyla gelir", new Storey(license.Floor)) : Tr.F("{0} ruhsatı ister", license.Name);
    }

    public string LockName(ProductDefinition? product)
    {
        if (Licenses.Of(product) is not { } license) return Tr.Get("Kilitli");
        return license.WithFloor ? ShopFloors.Name(license.Floor) : license.Name;
    }
}
