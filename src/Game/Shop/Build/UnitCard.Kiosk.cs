/*
 * Shows the quick till's card, with a text on how it works or why it is parked, today's customers
 * and takings, and two answers, to move it or to remove it for a refund. It decides nothing
 * itself: the caller hands in the figures and both actions, and a local function builds each
 * button so that the card closes before its action runs.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The quick till's card in the edit mode.
partial class UnitCard
{
    /// `refund` and `takings` in cents; `parked`: its place is closed and it takes nobody.
    public void ShowKioskCard(int refund, Action move, Action remove, int served, int takings, bool parked)
    {
        var card = Hud.OpenModal(new(1060, 640));
        Header(card, "till", Tr.Get("Hızlı kasa"), parked ? Palette.Coral : Palette.Sky);
        Hud.Close(card);
        var about = UIBuild.Text("About", card, "", 32, parked ? UIKit.Deep(Palette.Coral) : Faded, Align.Top);
        UIBuild.Anchor(about.Rect, new(0.5f, 1), new(0, -146), new(940, 170));
        about.Wrap = Wrap.Normal;
        TextFit.Set(about, Tr.Get(parked
            ? "Hızlı kasanın yeri kapandı, şimdilik müşteri almıyor. Orta sırada yer açıp taşı ya da tam fiyatına kaldır."
            : "5 ürün ve altı sepetler burada kendi öder. Sen ya da kasiyer kasadayken müşteriler kasaya gelir; hızlı kasa sıra uzayınca ya da kasada kimse yokken yardım eder."), 32, 22, 32);

        // The parked state changes the header, the text and this panel alike, but today's figures
        // and both answers stay, because moving or removing it is the way out of that state.
        var today = UIBuild.Panel("Today", card, parked ? White.With(0.55f) : Palette.Mint.With(0.32f), raycast: false);
        UIBuild.Anchor(today.Rect, new(0.5f, 1), new(0, -334), new(780, 84));
        var icon = Catalog.Icon("till");
        if (icon.Alive) Picture("Icon", today.Node, icon, new(0, 0.5f), new(60, 0), 64);
        var count = UIBuild.Text("Count", today.Node, Tr.F("Bugün: {0} müşteri · {1}", served, Money.Format(takings)), 40, Palette.Ink);
        // The text starts at 104 to clear the icon, or at 28 when there is no icon to show.
        UIBuild.Stretch(count.Rect, icon.Alive ? 104 : 28, 28, 6, 6);
        Choice("Move", Tr.Get("Taşı"), Palette.Sky, 44, -230, move);
        Choice("Remove", Tr.F("Kaldır · {0}", Money.Signed(refund)), Palette.Coral, 40, 230, remove);

        void Choice(string name, string text, Color colour, float size, float x, Action act)
        {
            var button = UIBuild.Button(name, card, text, colour, size, () =>
            {
                // Closed before `act`, so that whatever the action opens or starts doesn't meet
                // this card still on the screen.
                Hud.CloseModal();
                act();
            });
            UIBuild.Anchor(button.Rect, new(0.5f, 0), new(x, 44), new(400, 120));
        }
    }
}
