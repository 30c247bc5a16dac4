/*
 * Runs the skin shop: OnInitialize makes a tile for each skin from the template, OnShowing redraws
 * them, and a tap goes through Choose. Choose wears, buys or plays an advert, depending on
 * ownership and unlock kind. The skin service changes and saves the state; this class picks the
 * call and answers with toasts and haptics.
 */
namespace Tarn;

/// <summary>The skin shop: a tap wears, buys, or watches an advert towards a look.</summary>
public sealed partial class ShopPopup : UIPopup
{
    public RectNode Grid = null!;
    public ShopItemView? ItemTemplate;

    readonly List<ShopItemView> items = [];
    ISkinService skins = null!;
    Scope container = null!;
    IHapticService? haptics;
    ICoinShopService? coinShop;
    bool working;                                                 // an advert for a skin runs

    void Construct(ISkinService skinService, Scope scope, IHapticService? hapticService, ICoinShopService? coinShopService) =>
        (skins, container, haptics, coinShop) = (skinService, scope, hapticService, coinShopService);

    protected override void OnInitialize()
    {
        if (!ItemTemplate.Alive) return;
        ItemTemplate.Node.Active = false;
        foreach (var skin in skins.All)
        {
            var node = ItemTemplate.Node.Copy(Grid);
            node.Name = "Item_" + skin.Id;
            // The copy gets its services before it is switched on.
            container.Inject(node);
            node.Active = true;
            var item = node.Get<ShopItemView>()!;
            item.Bind(skin, tile => Choose(tile.Skin!).Forget());
            items.Add(item);
        }
    }

    protected override void OnShowing()
    {
        // While this is set, taps are ignored; an advert call that ended in an exception would
        // leave it set, so a new showing clears it.
        working = false;
        RefreshAll();
    }

    void RefreshAll()
    {
        foreach (var item in items) item.Refresh(skins);
    }

    async Task Choose(SkinDefinition skin)
    {
        if (working) return;
        if (skins.IsOwned(skin))
        {
            skins.Equip(skin);
            haptics?.Play(HapticType.Selection);
        }
        else if (skin.Unlock == SkinUnlock.Coins) Buy(skin);
        else if (skin.Unlock == SkinUnlock.RewardedAds)
        {
            working = true;
            var watched = await skins.WatchAdFor(skin);
            working = false;
            if (!watched) UI?.ShowToast(Loc.Get("toast.ad_unavailable"));
        }
        else UI?.ShowToast(Loc.Get("shop.special"));
        // All tiles are redrawn, since wearing one skin takes the mark off another and buying
        // changes what else can be had.
        RefreshAll();
    }

    void Buy(SkinDefinition skin)
    {
        var answer = skins.TryBuy(skin);
        if (answer == SkinPurchase.Success) haptics?.Play(HapticType.Success);
        // From here on the player is short of money; the free coins are offered for no other
        // answer.
        if (answer != SkinPurchase.NotEnoughCurrency) return;
        UI?.ShowToast(Loc.Get("shop.not_enough"));
        if (coinShop is not { IsUnlocked: true }) return;
        try { UI?.OpenPopup<CoinShopPopup>(); }
        catch (InvalidOperationException) { }                     // a game without free coins
    }
}
