using static Pennyway.CardKit;

namespace Pennyway;

// The framework's calendar of gifts and its pointing hand, in the game's own look.
static partial class FrameworkLook
{
    const float StringTop = 62;                                           // canvas units from the row's upper edge
    const float LetterSize = 152;                                         // canvas units, of an envelope that hangs there

    // The cat's envelopes, as they hang in the mailbox: nobody knows what is in one before its day.
    // Today's is the one that she sits on, and it opens at a tap.
    static void DressGifts(DailyRewardPopup popup)
    {
        if (KitPanel(popup, festive: Palette.Lilac) is not { } panel) return;
        if (panel.Child("Days") is RectNode days)
        {
            var twine = Square("String", days, PaperKit.Twine).Rect;
            twine.Add(new LayoutElement { Ignore = true });
            (twine.AnchorMin, twine.AnchorMax) = (new(0, 1), Vector2.One);
            (twine.OffsetMin, twine.OffsetMax) = (new(0, -StringTop - 3), new(0, 3 - StringTop));
            twine.Index = 0;
        }
        for (var day = 0; day < popup.Cards.Length; day++) DressGift(popup, popup.Cards[day], day);
        UIBuild.Candy(popup.DoubleButton, Palette.Cream);
        UIBuild.Candy(popup.ClaimButton, Palette.Coral);
    }

    static void DressGift(DailyRewardPopup popup, DailyRewardCard card, int day)
    {
        if (ShopCatalog.Shared is not { } catalog || card.Node.Get<Image>() is not { } back) return;
        back.Color = Clear;
        if (card.TodayHighlight is RectNode today) SitCat(today, catalog);
        bool last = day + 1 == popup.Cards.Length;
        var peg = Rounder(UIBuild.Panel("Peg", card.Node, PaperKit.CounterWood, raycast: false), 6).Rect;
        UIBuild.Anchor(peg, TopMiddle, new(0, 16 - StringTop), new(16, 50));
        peg.Index = 0;                                                    // the cat sits before it
        var letter = UIBuild.Anchor(UIBuild.Rect("Letter", card.Node), TopMiddle, new(0, 12 - StringTop), new(LetterSize));
        var picture = Picture("Picture", letter, catalog.Icon(last ? "gift" : "letter"), Middle, default, LetterSize);
        picture.Color = last ? Color.White : PaperKit.Envelope(day);
        letter.LocalRotation = Maths.Euler(0, 0, (day * 5 % 7 - 3) * 1.2f);
        card.Wrapping = letter;

        if (card.Icon.Alive) UIBuild.Anchor(card.Icon.Rect, TopMiddle, new(0, -StringTop), new(96));
        if (card.ClaimedMark is RectNode mark) UIBuild.Anchor(mark, TopMiddle, new(0, -StringTop - 12), new(72));
        if (card.AmountLabel is { } amount) UIBuild.Anchor(amount.Rect, BottomMiddle, new(0, 50), new(160, 44));
        if (card.DayLabel is { } name) UIBuild.Anchor(name.Rect, BottomMiddle, new(0, 10), new(160, 40));
        Tappable(back, () =>
        {
            if (card.TodayHighlight is { Active: true }) popup.ClaimButton.Click();
            else Juice.Squash(letter, 0.08f, 0.3f);
        });
        back.TakesTouches = true;
    }

    static void SitCat(RectNode today, ShopCatalog catalog)
    {
        Hide(today.Child("Inner"));
        if (today.Get<Image>() is { } glow) glow.Color = Color.White;
        UIBuild.Stretch(today);
        Picture("Cat", today, catalog.Icon("cat"), TopMiddle, new(0, 6 - StringTop), 104);
    }

    // The same hand points on the title screen and in the shop.
    static void DressHand(TutorialHand widget)
    {
        if (widget.Hand?.Get<Image>() is not { } picture) return;
        if (Assets.Get<Sprite>("UI/tutorial_hand") is not { } sprite) return;
        picture.Sprite = sprite;
        (widget.Hand.Pivot, widget.Hand.SizeDelta) = (sprite.Pivot, new(HandMotion.Size));
        widget.Tilt(58);                                                  // degrees, from the button's right end: its word stays free
        (widget.TapAside, widget.LiftOffset) = (0.36f, new(34, -16));
    }
}
