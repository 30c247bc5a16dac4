using static Pennyway.CardKit;

namespace Pennyway;

/// What the quick till is for, how many paid there today, and the ways to move it or give it back.
sealed class QuickTillCard(QuickTill till) : HudPart(till.Shop)
{
    const string Works = "Az ürün alan burada kendi öder: kasada sıra kısalır";
    const string Closed = "Hızlı kasanın yeri kapandı, şimdilik müşteri almıyor. Orta sırada yer açıp taşı ya da tam fiyatına kaldır.";

    /// `parked`: it has lost its place.
    public void Show(bool parked)
    {
        var card = Hud.CardAt(Hud.OpenDim(LightDim), RightMiddle, new(-66, -10), new(720, parked ? 700 : 610));      // till and line stay in sight
        Header(card, "till", Tr.Get("Hızlı kasa"), parked ? Palette.Coral : Palette.Sky);
        Hud.Close(card);
        var about = Centred(card, "About", "", 32, parked ? UIKit.Deep(Palette.Coral) : Faded, -134, new(620, parked ? 236 : 146));
        about.Wrap = Wrap.Normal;
        TextFit.Set(about, Tr.Get(parked ? Closed : Works), parked ? 32 : 36, 22, parked ? 32 : 36);

        var today = UIBuild.Panel("Today", card, parked ? Color.White.With(0.55f) : Palette.Mint.With(0.32f), raycast: false);
        UIBuild.Anchor(today.Rect, new(0.5f, 1), new(0, parked ? -380 : -290), new(630, 92));
        Shown(today.Node, "Icon", Catalog.Icon("basket", "till"), LeftMiddle, new(58, 0), new(64), Color.White);
        var count = Fitted(UIBuild.Text("Count", today.Node, Tr.F("Bugün: {0} müşteri · {1}", till.Served, Money.Whole(till.Takings)), 36, Palette.Ink, Align.Left));
        UIBuild.Stretch(count.Rect, 134, 20, 6, 6);
        Choice("Move", Tr.Get("Taşı"), Palette.Sky, -165, till.Move);
        Choice("Remove", Tr.F("Kaldır · {0}", "+" + Money.Whole(till.Refund)), Palette.Cream, 165, till.Sell);

        void Choice(string name, string text, Color colour, float x, Action act)
        {
            var button = UIBuild.Button(name, card, text, colour, 38, () =>
            {
                Hud.CloseModal();
                act();
            });
            UIBuild.Anchor(button.Rect, BottomMiddle, new(x, 40), new(310, 116));
            Fitted(button.Node.Find<Label>()!);
        }
    }
}
