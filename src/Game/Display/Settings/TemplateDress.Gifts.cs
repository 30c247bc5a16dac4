namespace Pennyway;

/// The framework's calendar of gifts and its pointing hand, in the game's own look.
static partial class TemplateDress
{
    const float GiftsWidth = 1320;

    static void DressGifts(DailyRewardPopup popup)
    {
        if (KitPanel(popup.Node, GiftsWidth, new(52, 44, 52, 104), 30) is not { } panel) return;
        SettingsRibbon(panel);
        SettingsClose(panel);
        foreach (var card in popup.Cards)
        {
            if (UIKit.Skin(card.Node.Get<Image>(), "slot")) card.Node.Get<Image>()!.Color = UIKit.WellTint;
            if (card.TodayHighlight?.Get<Image>() is not { } today || !UIKit.Skin(today, "slot")) continue;
            today.Color = Palette.Mustard;
            UIBuild.Stretch(today.Rect, -6, -6, -6, -6);
            Hide(today.Node.Child("Inner"));
        }
        UIBuild.Candy(popup.DoubleButton, Palette.Mustard);
        UIBuild.Candy(popup.ClaimButton, Palette.Mint);
    }

    /// The same hand points on the title screen and in the shop.
    static void DressHand(TutorialHand widget)
    {
        if (widget.Hand?.Get<Image>() is not { } picture || Assets.Get<Sprite>("UI/tutorial_hand") is not { } sprite) return;
        picture.Sprite = sprite;
        (widget.Hand.Pivot, widget.Hand.SizeDelta) = (sprite.Pivot, new(HandMotion.Size));
        widget.Tilt(58);                                                  // from the button's right end: its word stays free, and the hand whole
        (widget.TapAside, widget.LiftOffset) = (0.36f, new(34, -16));
    }
}
