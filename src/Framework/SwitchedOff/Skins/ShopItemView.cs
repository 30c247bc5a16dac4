/*
 * Draws one tile of the skin shop and passes its taps on. Bind sets the skin, its picture and the
 * tap handler; Refresh then reads ownership, price and advert progress and may be repeated after a
 * change. The tile changes no ownership itself: a tap just hands the tile to the handler.
 */
namespace Tarn;

/// <summary>One look in the skin shop: worn, owned, for money, for adverts, or not for sale.</summary>
public sealed class ShopItemView : Component
{
    public Button? Button;
    public Image? Background, Icon, PriceIcon;
    public Node? EquippedMark, PriceGroup, AdGroup, OwnedGroup, LockedGroup;
    public Label? PriceLabel, AdLabel, OwnedLabel;
    public Color EquippedColor = new(0.86f, 0.98f, 0.92f), NormalColor = Color.White;

    Action<ShopItemView>? clicked;

    public SkinDefinition? Skin { get; private set; }

    public void Bind(SkinDefinition skin, Action<ShopItemView> onClick)
    {
        (Skin, clicked) = (skin, onClick);
        if (Icon.Alive) (Icon.Sprite, Icon.Color) = (skin.Icon, skin.IconTint);
    }

    public void Refresh(ISkinService skins)
    {
        // Before Bind there is no skin, so nothing is drawn.
        if (Skin is not { } skin) return;
        var (owned, equipped) = (skins.IsOwned(skin), skins.IsEquipped(skin));
        if (Background.Alive) Background.Color = equipped ? EquippedColor : NormalColor;
        Show(EquippedMark, equipped);
        Show(OwnedGroup, owned);
        if (OwnedLabel.Alive) OwnedLabel.Text = Loc.Get(equipped ? "shop.equipped" : "shop.equip");

        Show(PriceGroup, !owned && skin.Unlock == SkinUnlock.Coins);
        if (PriceLabel.Alive) PriceLabel.Text = NumberFormat.Cash(skin.Price);
        if (PriceIcon.Alive && skins.Currency?.Icon is { } coin) PriceIcon.Sprite = coin;
        Show(AdGroup, !owned && skin.Unlock == SkinUnlock.RewardedAds);
        if (AdLabel.Alive) AdLabel.Text = $"{skins.AdsWatched(skin)}/{skin.AdsRequired}";
        // Exactly one foot group shows: owned wins, otherwise the unlock kind picks price, adverts
        // or this lock.
        Show(LockedGroup, !owned && skin.Unlock is (SkinUnlock.Default or SkinUnlock.Special));
    }

    protected override void OnCreated()
    {
        // The handler is read at the tap, so Bind may come later or replace it.
        if (Button.Alive) Button.Clicked += () => clicked?.Invoke(this);
    }

    static void Show(Node? group, bool on)
    {
        if (group.Alive) group.Active = on;
    }
}
