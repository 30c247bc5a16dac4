using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

// Every licence of a department on one shelf, each as one of its goods: what the shop has, what can be had now, what comes later.
partial class LicenseCard
{
    const int MostAcross = 6;                                             // on a board
    const float BoardsApart = 190;                                        // canvas units
    const float LoneBoard = 400;                                          // canvas units, for the only one
    const float TagHeight = 64;                                           // canvas units

    static readonly Color laterTag = Color.Hex("E7DACB");
    static readonly Color ownedTag = Color.Hex("CFEBDB");

    readonly Dictionary<ProductDefinition, License> signs = [];
    GoodsShelf shelf = null!;

    void BuildShelf(RectNode pane, int chain)
    {
        signs.Clear();
        var all = Licenses.Chain(chain);
        foreach (var license in all.OrderBy(Rank).ThenBy(license => Array.IndexOf(all, license)))
            if (SignOf(license) is { } sign) signs.TryAdd(sign, license);
        var columns = Math.Clamp(all.Length, MostAcross - 2, MostAcross);
        var apart = all.Length < MostAcross ? LoneBoard : BoardsApart;
        shelf = new(pane, StallHeight + 24, 14, ListInset, columns, apart, TagHeight, [.. signs.Keys], Hang, sign => Pick(signs[sign]));
        shelf.Reset();
        pane.Child("Area")!.Name = "List";
    }

    ProductDefinition? SignOf(License license) =>
        Catalog.Product(license.Picture) ?? Licenses.Products(license, Catalog).FirstOrDefault();

    // The shop's own come first, then those with an update, what can be bought, and what comes later.
    int Rank(License license)
    {
        if (Shop.State.OwnsLicense(license)) return Shop.Progress.HasUpdate(license) ? 1 : 0;
        return Shop.Progress.CanBuy(license) ? 2 : 3;
    }

    // Green paper with a tick: the shop's own. Yellow with a coin: can be had now. Grey: later, with the level on a star.
    void Hang(RectNode place, ProductDefinition sign)
    {
        var (progress, license) = (Shop.Progress, signs[sign]);
        place.Name = "License_" + license.Id;
        bool owned = Shop.State.OwnsLicense(license), buyable = !owned && progress.CanBuy(license);
        var paper = buyable ? Palette.Mustard : laterTag;
        var tag = shelf.Tag(place, Together(license.Name), owned ? ownedTag : paper, shelf.Cell.X - 12, 34);
        WrapText(tag.Find<Label>()!, 20, 34, -28);
        if (progress.UpdateIn(license) is { Count: > 0 } update)
        {
            var more = PatchAt(place, "More", Palette.Coral, shelf.Cell.X - 60, 8, 54, 40, 20);
            var label = UIBuild.Text("Text", more, "+" + Number(update.Count), 26, Color.White);
            label.Bold = true;
            UIBuild.Stretch(label.Rect);
        }
        else if (owned) Tick(place, shelf.Cell.X - 32, 30, 44);
        if (buyable) PictureAt(place, Catalog.Coin, shelf.Cell.X - 32, 30, 50);
        if (owned || buyable) return;
        shelf.Pale(sign);
        if (progress.Level >= license.Level) return;
        PictureAt(place, Catalog.Icon("star"), shelf.Cell.X - 30, 30, 54, 0.75f);
        Fitted(Say(place, Number(license.Level), 27, shelf.Cell.X - 52, 12, 44, 36, null, Align.Center), 18).Bold = true;
    }

    // The number of "Bakery 2" never stands alone on a line.
    static string Together(string name)
    {
        if (name.LastIndexOf(' ') is not (> 0 and var gap) || !char.IsAsciiDigit(name[^1])) return name;
        return $"{name[..gap]}\u00A0{name[(gap + 1)..]}";
    }

    void Pick(License license)
    {
        if (license == chosen) return;
        Voice?.Click();
        pointedAt = null;
        ShowStall(license, bought: false);
        Deaf(stall);                                                      // a quick second tap buys nothing
    }

    /// <summary>For developers: where the licence that was asked for is shown.</summary>
    public string DevLicensesWhere()
    {
        if (!sheet.Alive || licenses == null) return "the licences card is not up";
        var shown = pointedAt == chosen ? "on the stall: OK" : "not shown: WRONG";
        var focus = pointedAt == null ? "no focus" : $"{pointedAt.Id} {shown}";
        var from = backToOrders ? ", from the sheet" : "";
        var place = $"chain {openChain} ({ChainName(openChain)}), stall {chosen?.Id ?? "none"}";
        return $"{place}, {signs.Count} licences, rail {rail.Count}{from}; {focus}";
    }
}
