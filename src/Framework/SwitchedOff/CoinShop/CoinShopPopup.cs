/*
 * Offers free coins for watching an advert. OnInitialize copies the template into one row, Refresh
 * sets its button and note from the claims left, and a press runs ClaimFree, which ends in another
 * Refresh.
 */
namespace Tarn;

/// <summary>Free coins for an advert, a few times a day.</summary>
public sealed partial class CoinShopPopup : UIPopup
{
    public RectNode List = null!;
    public CoinPackView? PackTemplate;

    readonly List<CoinPackView> rows = [];
    CoinPackView? freeRow;
    ICoinShopService shop = null!;
    IEconomyService economy = null!;
    Scope container = null!;
    CoinFly? coinFly;
    /// <summary>
    /// True while a claim runs, so that a second press does nothing.
    /// </summary>
    bool working;

    void Construct(ICoinShopService coinShop, IEconomyService economyService, Scope scope, CoinFly? coins) =>
        (shop, economy, container, coinFly) = (coinShop, economyService, scope, coins);

    protected override void OnInitialize()
    {
        // Static, so from the first initialization on every currency pill opens this shop.
        CurrencyPill.OpenShop = static ui => ui.OpenPopup<CoinShopPopup>();
        if (!PackTemplate.Alive) return;
        PackTemplate.Node.Active = false;
        // With no coins to give there is no row, and Refresh has nothing to do.
        if (shop.FreeCoins < 1) return;
        freeRow = AddRow("Free", PackTemplate);
        freeRow.BindFree(shop.FreeCoins, row => ClaimFree(row).Forget());
    }

    protected override void OnShowing()
    {
        working = false;
        Refresh();
    }

    CoinPackView AddRow(string name, CoinPackView template)
    {
        var node = template.Node.Copy(List);
        node.Name = name;
        // Injected while still inactive, as copied from the hidden template, so its components
        // have their services before they are enabled.
        container.Inject(node);
        node.Active = true;
        var row = node.Get<CoinPackView>()!;
        rows.Add(row);
        return row;
    }

    void Refresh()
    {
        if (!freeRow.Alive) return;
        var left = shop.FreeCoinsLeft;
        freeRow.SetButton(Loc.Get("coinshop.free"), left > 0);
        // With 0 left the button is off and the note points to tomorrow; with 3 it is on and the
        // note counts 3.
        freeRow.SetNote(left < 1 ? Loc.Get("coinshop.free_tomorrow") : Loc.Format("coinshop.free_left", left));
    }

    async Task ClaimFree(CoinPackView row)
    {
        if (working) return;
        working = true;
        // False means no coins and only a toast; otherwise the row stays locked until the coins
        // have landed.
        if (!await shop.ClaimFreeCoins()) UI?.ShowToast(Loc.Get("toast.ad_unavailable"));
        else if (coinFly.Alive) await coinFly.Play(economy.Soft, row.Coins, row.Icon);
        working = false;
        Refresh();
    }
}
