using static Pennyway.CardKit;

namespace Pennyway;

/// What the quick till is for, how many paid there today, and the ways to move it or give it back.
sealed class QuickTillCard(QuickTill till) : HudPart(till.Shop)
{
    const string Works = "Az ürün alan burada kendi öder: kasada sıra kısalır";
    const string Closed = "Hızlı kasanın önü kapandı, kimse yanaşamıyor. Orta sırada yer açıp taşı ya da kaldır, parası tam geri gelsin.";

    /// `parked`: it has lost its place.
    public void Show(bool parked)
    {
        const float wide = 720, inside = wide - 80;
        var card = Hud.CardAt(Hud.OpenDim(LightDim), RightMiddle, new(-66, -10), new(wide, 746));      // till and line stay in sight
        Header(card, "till", Tr.Get("Hızlı kasa"), parked ? Palette.Coral : Palette.Sky);
        Hud.Close(card);
        Patch(card, "Halo", parked ? Palette.Coral.With(0.2f) : Halo, 40, 142, 190, 190, 95);
        Picture(card, Catalog.Icon("scanner"), 135, 237, 168, parked ? 0.5f : 1);
        Say(card, Tr.Get(parked ? Closed : Works), 34, 252, 138, wide - 292, 198, parked ? UIKit.Deep(Palette.Coral) : SoftInk);

        Say(card, Tr.Get("Bugün"), SmallText, 46, 356, inside, 40, SoftInk).Bold = true;
        Figure("basket", Number(till.Served), 40);
        Figure("cash_small", Money.Whole(till.Takings), 40 + (inside + 20) / 2);
        Choice("Move", Tr.Get("Taşı"), Palette.Coral, 165, till.Move);
        Choice("Remove", Tr.F("Kaldır · {0}", "+" + Money.Whole(till.Refund)), Palette.Cream, -165, till.Sell);

        void Figure(string icon, string value, float x)
        {
            var tile = Tile(card, "Today", x, 398, (inside - 20) / 2, 122);
            Picture(tile, Catalog.Icon(icon), 68, 57, 92);
            Fitted(Say(tile, value, BigText, 128, 18, (inside - 20) / 2 - 144, 80), 30).Bold = true;
        }

        void Choice(string name, string text, Color colour, float x, Action act)
        {
            var button = UIBuild.Button(name, card, text, colour, 38, () =>
            {
                Hud.CloseModal();
                act();
            });
            UIBuild.Anchor(button.Rect, BottomMiddle, new(x, 34), new(310, 116));
            Fitted(button.Node.Find<Label>()!);
        }
    }
}
