/*
 * Opens the licence card and moves it between departments, which are numbered as chains: the
 * storeys, then the vending machines. The public Show methods lead to OpenCard, which builds the
 * sheet and the rail and calls ShowChain; that fills the pane with shelf and stall, and runs again
 * when another department is picked on the rail. After a purchase BuyOnCard opens the whole card
 * anew. openChain and backToOrders are kept between openings, so that the new card stays in its
 * department and keeps the way back to the wholesaler.
 */
using static Pennyway.CardKit;
using static Pennyway.StoreyRail;

namespace Pennyway;

/// <summary>The card on which licences are bought, one department at a time:
/// a stall with the goods of one, and a shelf with all of them.</summary>
public sealed partial class LicenseCard(Licensing office) : HudPart(office.Shop)
{
    RectNode? sheet, pane;
    LicenseShelf? licenses;
    /// <summary>
    /// The licence the card was opened for; Pick clears it once the player chooses another.
    /// </summary>
    License? pointedAt;
    List<RailItem> rail = [];
    bool backToOrders;
    /// <summary>
    /// The department shown last, also after the card was closed; -1 before the first.
    /// </summary>
    int openChain = -1;

    /// <summary>
    /// -1 is never on offer, so OpenCard lets Wanted choose the department.
    /// </summary>
    public void Show() => OpenCard(fromOrders: false, -1, null);
    public void ShowAt(License? license) => OpenCard(fromOrders: false, license == null ? -1 : Licenses.ChainOf(license), license);

    /// <summary>Opens the card from the wholesaler's sheet: at a licence, or at the department that the sheet shows.</summary>
    public void ShowFromOrders(License? license, string? department = null) =>
        OpenCard(fromOrders: true, license != null ? Licenses.ChainOf(license) : ChainOfRail(department), license);

    void OpenCard(bool fromOrders, int chain, License? focus, License? bought = null)
    {
        Shop.State.Once(Hints.LicensesTold);
        backToOrders = fromOrders;
        Shop.Progress.Ready();
        licenses = new(Shop.State, Shop.Progress);
        // The pane and the rail belonged to the former sheet, so both are dropped before new ones
        // are built.
        sheet = Hud.OpenModal(new(1760, 960));
        (pane, rail) = (null, []);

        var strip = Header(sheet, "licence", Tr.Get("Ruhsatlar"), Palette.Lilac);
        var beside = BesideTitle(strip);
        if (fromOrders) Act(beside, "Back", Tr.Get("Toptancı"), Palette.Cream, 270, 0, Shop.Ordering.Sheet.ShowBack);
        var purse = HeaderNote(beside, "", OnBand(Palette.Lilac));
        purse.Node.Add(FigureWatch.Purse(Shop, () => purse.Text = Tr.F("Paran {0}", Money.Format(Shop.Purse.Coins))));
        Hud.AddCross(sheet);

        var chains = licenses.Chains(Shop.OpenFloors, Shop.Guide.FirstDay is { Active: true });
        if (!chains.Contains(chain)) chain = Wanted(chains);
        rail = BuildRail(sheet, chains.ConvertAll(Entry), key =>
        {
            Voice?.Click();
            var picked = ChainOfRail(key);
            if (picked != openChain) ShowChain(picked, null);
        });
        // A single department needs no rail. It is hidden but still built, and ShowChain moves the
        // pane by the number of its entries.
        sheet.Child("Rail")!.Active = chains.Count > 1;
        ShowChain(chain, focus, bought);
    }

    // Where something can be bought, or is next: the department seen last, or else the first.
    int Wanted(List<int> chains)
    {
        // The sorts are stable, so this order decides between equals below. With chains 0, 1 and
        // 2, all open, and 1 seen last, the turn is 1, 0, 2; if only 2 has something to buy, 2
        // wins, otherwise 1 goes before 0 when both have a next licence. Chains gives at least one
        // entry, so First finds one.
        var inTurn = chains.OrderBy(chain => chain != openChain).ThenBy(chain => Entry(chain).Locked);
        return inTurn.OrderBy(chain => !Sells(chain)).ThenBy(chain => licenses!.Sort(chain).Next == null).First();

        bool Sells(int chain) => Array.Exists(Licenses.Chain(chain), Shop.Progress.CanBuy);
    }

    RailEntry Entry(int chain)
    {
        var all = Licenses.Chain(chain);
        var key = RailKeyOfChain(chain);
        // With 2 storeys open, chains 0 and 1 are open and 2 is locked. The machines are never
        // locked here, as they are listed only when on offer.
        bool locked = chain < Licenses.MachineChain && chain >= Shop.OpenFloors;
        var picture = (all.Length > 0 ? LicensePicture(all[0]) : null) ?? RailPicture(key);
        var calls = !locked && licenses!.Calls(chain, Shop.Stock.CanSpare);
        return new(key, ChainName(chain), locked ? OpensAt(chain) : Owned(Shop.State, all), picture, locked, calls);
    }

    static string Owned(ShopState state, License[] all) => $"{Number(all.Count(state.OwnsLicense))}/{Number(all.Length)}";

    string OpensAt(int floor)
    {
        // Names the level while the player is below it, and after that the storey, which still has
        // to be opened.
        var level = ShopFloors.All[floor].Level;
        return Shop.Progress.Level < level ? Tr.F("Ustalık {0}", level) : Tr.F("{0}. KAT", ShopFloors.Number(floor));
    }

    public Sprite? LicensePicture(License license) =>
        Catalog.Product(license.Picture)?.Icon
        ?? Licenses.Products(license, Catalog).Select(product => product.Icon).FirstOrDefault(icon => icon.Alive);

    static string RailKeyOfChain(int chain) => chain < Licenses.MachineChain ? Departments.FloorRail(chain) : Departments.VendRail;
    static string ChainName(int chain) => chain < Licenses.MachineChain ? ShopFloors.Name(chain) : Tr.Get("Otomatlar");

    static int ChainOfRail(string? rail)
    {
        // Null gives -1, for no wish. A rail that belongs to no storey counts as the machines.
        if (rail == null) return -1;
        return Departments.FloorOf(rail) is >= 0 and var floor ? floor : Licenses.MachineChain;
    }

    // `bought`: a moment ago; it stands in the place of the next one.
    void ShowChain(int chain, License? focus, License? bought = null)
    {
        if (!sheet.Alive) return;
        (openChain, pointedAt) = (chain, focus);
        PickRail(rail, RailKeyOfChain(chain));
        if (pane.Alive) pane.DestroyNow();
        // Beside the rail the pane ends at 290 + 1440 = 1730 of the sheet's 1760; without it, it
        // stands near the middle.
        pane = UIBuild.Anchor(UIBuild.Rect("Pane", sheet), TopLeft, new(rail.Count > 1 ? 290 : 154, -140), new(StallWidth, 790));

        // Has to come before ShowStall, which looks up the licence in signs and marks it on the
        // shelf.
        BuildShelf(pane, chain);
        var (next, later, owned) = licenses!.Sort(chain);
        // Without a next licence the shop owns the whole chain, so the last owned one is there to
        // fall back on.
        ShowStall(focus ?? bought ?? WhatToBuy() ?? next ?? owned[^1], bought != null);
        Juice.PopIn(stall!, 0.3f);
        shelf.Reveal(signs.FirstOrDefault(pair => pair.Value == chosen).Key ?? signs.Keys.First());
        if (focus != null) PointOut(stall!, 0.35f);

        // Prefers what can be bought now, even if it comes later than the next one. Only when all
        // are owned does next stay null, and then an update the purse can pay for is looked for.
        License? WhatToBuy()
        {
            var progress = Shop.Progress;
            if (next != null && progress.CanBuy(next)) return next;
            return later.Find(progress.CanBuy) ?? next ?? owned.Find(MayUpdate);
        }

        bool MayUpdate(License license) => Shop.Progress.HasUpdate(license) && Shop.Purse.CanAfford(Shop.Progress.UpdatePrice(license));
    }

    // Buys, and shows the card anew when the shop has it now.
    void BuyOnCard(License license, bool update)
    {
        if (update) office.BuyLicenseUpdate(license);
        else office.BuyLicense(license);
        // The outcome is read from the shop's state, so a purchase that did not go through leaves
        // the card as it is. An updated licence comes back as the focus and is pointed out; a new
        // one comes back as bought and gets the stamp.
        var bought = update ? !Shop.Progress.HasUpdate(license) : Shop.State.OwnsLicense(license);
        if (Hud.ModalOpen && bought) OpenCard(backToOrders, openChain, update ? license : null, update ? null : license);
    }

    static void PointOut(Node card, float after) => Tween.After(after, () => Juice.Squash(card, 0.08f, 0.4f), card).Real();
}
