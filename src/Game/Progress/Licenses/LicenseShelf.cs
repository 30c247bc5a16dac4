namespace Pennyway;

/// <summary>What the licence panel has to show: which chains, and of each the next licence, the later and the owned ones.</summary>
public sealed class LicenseShelf(ShopState state, ShopProgress progress)
{
    const int VendingLevel = 4;                                           // from which machines are offered

    /// <summary>The chains on offer: open storeys, the next one once it is near, and the vending machines.</summary>
    public List<int> Chains(int openFloors, bool guideOn)
    {
        var chains = new List<int>();
        for (var chain = 0; chain <= Licenses.MachineChain; chain++)
            if (Licenses.Chain(chain).Length > 0 && Offered(chain, openFloors, guideOn)) chains.Add(chain);
        return chains.Count > 0 ? chains : [0];
    }

    bool Offered(int chain, int openFloors, bool guideOn)
    {
        if (chain == Licenses.MachineChain) return progress.Level >= VendingLevel && state.Day >= Vending.FromDay && !guideOn;
        return ShopFloors.InSight(chain, openFloors, progress.Level);
    }

    /// <summary>Sorts a chain's licences.
    /// Later ones that can be bought already come first, as do owned ones with an update to buy.</summary>
    public (License? Next, List<License> Later, List<License> Owned) Sort(int chain)
    {
        progress.Ready();                                                 // an old save may still get licences
        var all = Licenses.Chain(chain);
        var next = Array.Find(all, license => !state.OwnsLicense(license));
        return (next,
            [.. all.Where(license => license != next && !state.OwnsLicense(license)).OrderBy(license => progress.CanBuy(license) ? 0 : 1)],
            [.. all.Where(license => state.OwnsLicense(license)).OrderBy(license => progress.HasUpdate(license) ? 0 : 1)]);
    }

    /// <summary>Whether nothing but the player's level stands between the shop and the licence.</summary>
    public bool OnlyLevelMissing(License license) =>
        progress.Blocked(license) && !license.WithFloor && license.ShopFloor < Math.Max(1, state.Data.floors)
        && (Licenses.NeededFirst(license) is not { } before || state.OwnsLicense(before));

    /// <summary>Whether something on the chain can be paid for right now.</summary>
    public bool Calls(int chain, Func<long, bool> canAfford)
    {
        return Array.Exists(Licenses.Chain(chain), Payable);

        bool Payable(License license) =>
            progress.CanBuy(license) && canAfford(progress.Price(license))
            || progress.HasUpdate(license) && canAfford(progress.UpdatePrice(license));
    }
}
