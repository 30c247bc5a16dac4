/*
 * Opens the licence card and keeps what it needs while it is up. Each way in ends in OpenLicenses,
 * which builds the header, the purse line and the rail of departments, then hands over to
 * ShowLicenseChain. That one throws away the pane and builds it again for one chain: large plate,
 * tabs, list, and the tab to start on. Picking another department repeats just this second step,
 * while a purchase through BuyOnCard opens the whole card again. The last chain shown is
 * remembered between openings.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The card on which licences are bought, one department at a time: the next one large, the later and the owned ones in a list below.
public sealed partial class LicenceCard(Licensing office) : HudPart(office.Shop)
{
    /// <summary>
    /// Used as indexes into the tab buttons and as their places in the strip, so they must stay 0
    /// and 1.
    /// </summary>
    const int LaterTab = 0, OwnedTab = 1;

    static readonly Color NewCream = Color.Hex("#FFF6DC"), OwnedMint = Color.Hex("#ECF8F1"), TileCream = Color.Hex("#FBF1E2");

    /// <summary>
    /// The card lasts for one opening, the pane for one department.
    /// </summary>
    RectNode? licenseCard, licensePane;
    Label? purse;
    LicenceShelf? licences;
    License? licenseFocus;
    List<RailItem> licenseRail = [];
    /// <summary>
    /// Remembered so that the card opened again after a purchase still has its way back to the
    /// wholesaler.
    /// </summary>
    bool licensesFromOrders;
    /// <summary>
    /// The chain shown last; -1 until the card has been opened once.
    /// </summary>
    int licenseChain = -1;

    /// <summary>
    /// Chain -1 is in no list, so OpenLicenses falls back to the last one shown.
    /// </summary>
    public void ShowLicenses() => OpenLicenses(false, -1, null);
    public void ShowLicensesAt(License? license) => OpenLicenses(false, license == null ? -1 : Licenses.ChainOf(license), license);

    /// From the wholesaler's sheet: at a licence, or at the department that the sheet shows.
    public void ShowLicensesFromOrders(License? license, string? department = null) =>
        OpenLicenses(true, license != null ? Licenses.ChainOf(license) : ChainOfRail(department), license);

    void OpenLicenses(bool fromOrders, int chain, License? focus, License? bought = null)
    {
        Shop.Once(Hints.LicencesTold);
        licensesFromOrders = fromOrders;
        // Settles the kept products first, as the shelf, prices and blockers below depend on them.
        Shop.Progress.Ready();
        licences = new(Shop.State, Shop.Progress, Catalog);
        licenseCard = Hud.OpenModal(new(1760, 960));
        (licensePane, licenseRail) = (null, []);

        var strip = Header(licenseCard, "licence", Tr.Get("Lisanslar"), Palette.Lilac);
        purse = UIBuild.Text("Line", strip, Tr.F("Paran {0}", Money.Format(Shop.Coins)), 32, OnBand(Palette.Lilac), Align.Right);
        UIBuild.Anchor(purse.Rect, new(1, 0.5f), new(-150, 0), new(760, 50));
        FitBesideTitle(purse, 0);
        Hud.Close(licenseCard);

        var chains = licences.Chains(Shop.OpenFloors, Shop.Guide.Tutorial is { Active: true });
        // Takes the chain asked for if it is on offer, else the one shown last, else the first.
        // There must be at least one chain.
        if (!chains.Contains(chain)) chain = chains.Contains(licenseChain) ? licenseChain : chains[0];
        licenseRail = BuildRail(licenseCard, chains.ConvertAll(LicenseEntry), key =>
        {
            Voice?.Click();
            // Tapping the department already shown just clicks; building it again would lose the
            // open tab and the scroll.
            if (ChainOfRail(key) is var picked && picked != licenseChain) ShowLicenseChain(picked, null);
        });
        // Rail items come in the order of chains, so index i means the same department in both.
        // Locked ones get no mark.
        for (int i = 0; i < chains.Count; i++)
            if (!licenseRail[i].Locked) RailBadge(licenseRail[i], licences.Calls(chains[i], Shop.CanAfford) ? "!" : null, Palette.Coral);
        if (fromOrders)
            UIBuild.Anchor(UIBuild.Button("Back", licenseCard, Tr.Get("Toptancı"), Palette.Mustard, 32, Shop.Ordering.Sheet.ShowOrdersBack).Rect, default, new(30), new(240, 92));
        ShowLicenseChain(chain, focus, bought);
    }

    RailEntry LicenseEntry(int chain)
    {
        var all = Licenses.Chain(chain);
        var key = RailKeyOfChain(chain);
        // Floors count from 0: with two open, chains 0 and 1 are free and 2 is locked. The vending
        // chain belongs to no floor and is never locked, so the level lookup below is reached for
        // floors alone.
        bool locked = chain < LicenceShelf.VendingChain && chain >= Shop.OpenFloors;
        var sub = locked ? Tr.F("Seviye {0}", ShopFloors.All[chain].Level) : $"{Number(all.Count(Shop.State.OwnsLicense))}/{Number(all.Length)}";
        return new(key, ChainName(chain), sub, (all.Length > 0 ? LicensePicture(all[0]) : null) ?? RailPicture(key), locked);
    }

    /// <summary>
    /// The picture the licence names comes first, then the first living icon among its goods; null
    /// when there is none.
    /// </summary>
    public Sprite? LicensePicture(License license) =>
        Catalog.Product(license.Picture)?.Icon ?? Licenses.Products(license, Catalog).Select(product => product.Icon).FirstOrDefault(icon => icon.Alive);

    static string RailKeyOfChain(int chain) => chain < LicenceShelf.VendingChain ? Departments.FloorRail(chain) : Departments.VendRail;
    /// <summary>
    /// No rail gives -1, a floor's rail its number, and any other rail the vending chain.
    /// </summary>
    static int ChainOfRail(string? rail) => rail == null ? -1 : Departments.FloorOf(rail) is >= 0 and var floor ? floor : LicenceShelf.VendingChain;
    static string ChainName(int chain) => chain < LicenceShelf.VendingChain ? ShopFloors.Name(chain) : Tr.Get("Otomatlar");

    /// `bought`: a moment ago; it stands in the place of the next one.
    void ShowLicenseChain(int chain, License? focus, License? bought = null)
    {
        // The card may be gone by the time this is called.
        if (!licenseCard.Alive) return;
        (licenseChain, licenseFocus) = (chain, focus);
        if (purse.Alive) purse.Text = Tr.F("Paran {0}", Money.Format(Shop.Coins));
        PickRail(licenseRail, RailKeyOfChain(chain));
        // The old pane goes at once, before the new one takes its place under the same card.
        if (licensePane.Alive) licensePane.DestroyNow();
        licensePane = UIBuild.Anchor(UIBuild.Rect("Pane", licenseCard), TopLeft, new(290, -140), new(LicenseNext.X, 790));

        var (next, later, owned) = licences!.Sort(chain);
        // The licence just bought holds the big place, so the next one moves to the top of the
        // later list; otherwise it would be shown nowhere.
        if (bought != null && next != null) later.Insert(0, next);
        var card = bought != null ? BoughtCard(licensePane, bought) : next == null ? AllOwnedCard(licensePane, chain) : NextLicenseCard(licensePane, next);
        Juice.PopIn(card, 0.3f);
        // A licence in the list is pointed out by its own row instead. The delay of 0.35 lets the
        // pop-in of 0.3 end first.
        if (focus != null && focus == next) PointOut(card, 0.35f);

        (licenseLater, licenseOwned) = (later, owned);
        BuildLicenseTabs(licensePane);
        BuildLicenseList(licensePane);
        bool update = owned.Exists(Shop.Progress.HasUpdate);
        // A licence asked for outside the big plate opens the tab it is in. Otherwise the later
        // tab opens, unless an update waits among the owned ones or nothing comes later.
        ShowLicenseTab(focus != null && focus != next ? Shop.State.OwnsLicense(focus) ? OwnedTab : LaterTab : !update && later.Count > 0 ? LaterTab : OwnedTab);
    }

    /// Buys, and shows the card anew when the shop has it now.
    void BuyOnCard(License license, bool update, License? focus)
    {
        if (update) office.BuyLicenceUpdate(license);
        else office.BuyLicense(license);
        // Success is read from the shop's state after the call, so a purchase that didn't go
        // through leaves the card as it is. An update passes no bought licence, and the big plate
        // goes on showing the next one.
        if (Hud.ModalOpen && (update ? !Shop.Progress.HasUpdate(license) : Shop.State.OwnsLicense(license))) OpenLicenses(licensesFromOrders, licenseChain, focus, update ? null : license);
    }

    /// <summary>
    /// Waits first, so that the squash doesn't run into the card's or row's own appearance.
    /// </summary>
    static void PointOut(Node card, float after) => Tween.After(after, () => Juice.Squash(card, 0.08f, 0.4f), card).Real();
}
