/*
 * Sells licences and their updates, and tells the shop when one could be paid for. Both purchases
 * take the same path: check, work out price and goods, take the money, grant, then let the rest of
 * the shop react. Progress decides what can be bought and at what price, State keeps what is
 * owned, and Licenses supplies the candidates. OpenLicense shows the card and warns a player whose
 * money would be gone before the first box of goods.
 */
namespace Pennyway;

/// <summary>Buys product licences and their updates.</summary>
public sealed class Licensing(ShopDirector shop) : Feature(shop)
{
    LicenseCard? card;
    /// <summary>
    /// Made at first use and then kept.
    /// </summary>
    public LicenseCard Card => card ??= new(this);

    /// <summary>
    /// The card is read only when the command runs, so Start doesn't build it.
    /// </summary>
    public override void Start() =>
        Shop.Commands.Add("Shop: goods", "Where the licence card points", () => Hud.ToastNow(Card.DevLicensesWhere()));

    /// <summary>Whether something on the licence card can be paid for right now.</summary>
    public bool LicenseWaiting => Licenses.Upcoming(State, Shop.OpenFloors).Exists(license =>
        Progress.CanBuy(license) && Shop.Stock.CanSpare(Progress.Price(license)));

    /// <summary>
    /// Stays false while the day is unhurried, whatever the purse holds.
    /// </summary>
    public bool LicenseUpdateWaiting =>
        !Shop.Day.Unhurried && Licenses.Every.Any(license =>
            Progress.HasUpdate(license) && Shop.Stock.CanSpare(Progress.UpdatePrice(license)));

    public void BuyLicense(License? license)
    {
        // Owning it already ends this in silence, while a blocker is told to the player.
        if (license == null || State.OwnsLicense(license)) return;
        if (Progress.Blocker(license) is { } blocker)
        {
            Refuse(blocker);
            return;
        }
        // Price and new goods are read before the grant, so that they describe the licence as it
        // was offered.
        int price = Progress.Price(license);
        var fresh = Progress.NewIn(license);
        var goods = NamesOf(fresh);
        // Nothing is granted unless the money was taken. What follows the grant may rely on the
        // licence being owned.
        if (!Shop.Purse.Spend(price, MoneyReason.License.Of(license.Id))) return;
        State.GrantLicense(license);
        Shop.Machines.LicenseBought(license);
        Shop.Cafe.WriteMenu();
        Shop.Diary.Write("first_license", Tr.F("İlk ruhsatımız: {0}. Raflar şenlendi.", Tr.Lowered(license.Name)), "licence",
            told: true);
        OnBought();
        Shop.Joy.License(license, fresh);
        Hud.Toast(goods.Length == 0 ? Tr.F("{0} ruhsatı senin", license.Name) : Tr.F("{0} ruhsatı senin: {1}", license.Name, goods));
    }

    public void BuyLicenseUpdate(License? license)
    {
        if (license == null || !Progress.HasUpdate(license)) return;
        int price = Progress.UpdatePrice(license);
        var goods = NamesOf(Progress.UpdateIn(license));
        // As with a licence, a failed payment leaves the update ungranted, and the names were
        // gathered beforehand.
        if (!Shop.Purse.Spend(price, MoneyReason.LicenseUpdate.Of(license.Id))) return;
        State.GrantUpdate(license);
        OnBought();
        Hud.Toast(Tr.F("{0} ruhsatı yenilendi: {1}", license.Name, goods));
    }

    /// <summary>
    /// The common end of both purchases. It runs after the grant, so the tray is redrawn with the
    /// new goods.
    /// </summary>
    void OnBought()
    {
        Sounds.Purchase();
        WorldFx.Stamp(View, Catalog.Icon("licence", "star"), null, Shop.CloseUp);
        Shop.ShelfView.RedrawTray();
    }

    static string NamesOf(List<ProductDefinition> goods) => Tr.Listed(goods.Select(product => product.DisplayName));

    public void OpenLicense(License license)
    {
        Card.ShowAt(license);
        var price = Progress.Price(license);
        var boxes = Progress.NewIn(license).Where(Ordering.Wholesale).Select(Shop.Ordering.BoxPrice);
        // Without wholesale goods this is 0, and the test below then returns without a hint.
        var cheapest = boxes.DefaultIfEmpty().Min();
        // The hint is only for a purse between the two sums: at a price of 6000 and a cheapest box
        // of 1500, it shows with 7000 but not with 5000 or 8000.
        if (!Shop.Purse.CanAfford(price) || Shop.Purse.CanAfford(price + cheapest)) return;
        Hud.ToastNow(Tr.F("Biraz daha biriktir: tek kolisi bile {0}", Money.Format(cheapest)));
    }

    /// <summary>For developers: tells of goods on the shelves whose licence the shop lacks.</summary>
    public override IEnumerable<Finding> Check()
    {
        // Empty sections don't count, even if a product is still assigned to them.
        foreach (var section in Grid.Units.SelectMany(unit => unit.Sections))
            if (section is { Product: { } product, Count: > 0 } && !Progress.IsUnlocked(product))
                yield return new($"{product.Id} stands on a shelf without its licence", section.Node.Position);
    }
}
