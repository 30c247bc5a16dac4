/*
 * Draws the shop window from scratch on each `Show`, with fixed places for everything, and keeps
 * nothing between two calls. `Gifts` reads the state of `ShopWindow`, the favours and the season
 * into `Gift` records; `Show` gives one to `Hero` at the counter and the others to `Beside`. Both
 * draw a tick when `Take` is null and otherwise a button by `Press`. The two favours get `Show`
 * handed along as their callback, so that the window can be drawn again with new counts.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// A shop window under its awning: the neighbour who will come for tea stands behind the counter with the next gift, its loud button below. The others wait beside it.
sealed class ShopWindowCard(ShopWindow window) : HudPart(window.Shop)
{
    /// <summary>
    /// `Inside` is 1500 - 84 = 1416, the width of the glass and of the whole awning.
    /// </summary>
    const float Width = 1500, High = 900, Left = 42, Top = 130, Inside = Width - 2 * Left;
    const float HeroWide = 868, Counter = 580, SideLeft = 940, SideWide = 484, SideTop = 248, SideHigh = 286, Gap = 22;
    const int Stripes = 21;

    static readonly Color glass = Color.Hex("A9DCE5"), takenPaper = Color.Hex("F6E6D0"), rays = new(1, 1, 1, 0.42f);

    /// Something for free. `Take` null: there is none left today.
    sealed record Gift(string Icon, string Title, string Worth, string Line, string Button, bool Ready, Action? Take);

    public void Show()
    {
        var face = Hud.OpenModal(new(Width, High));
        Dress(face);
        Wallet(Header(face, "gift", Tr.Get("Bedava hediyeler"), Palette.Coral));
        Hud.Close(face);

        var gifts = Gifts(face);
        // Earlier gifts win: first one that is left and ready, then one that is merely left, then
        // the cash, which is in the list even when used up. If neither favour is ready but a
        // season prize waits, the season card comes to the counter.
        var first = gifts.Find(gift => gift is { Take: not null, Ready: true }) ?? gifts.Find(gift => gift.Take != null) ?? gifts[0];
        gifts.Remove(first);
        Hero(face, first);
        // The tiles begin at 248 and 248 + 308 = 556; the second ends at 842, still above the
        // glass's lower edge at 864. A third would not fit.
        for (var i = 0; i < gifts.Count; i++) Beside(face, gifts[i], SideTop + i * (SideHigh + Gap));
    }

    List<Gift> Gifts(RectNode face)
    {
        var (season, favours) = (Shop.Season, Shop.Favours);
        const string gone = "Bugünlük bitti: yarın yine";
        List<Gift> gifts =
        [
            Favour("cash_large", "Cep harçlığı", "+" + Money.Whole(window.Cash), Tr.F("Bugün {0} kez daha", window.CashLeft), window.CashLeft > 0, window.CashReady, () => window.TakeCash(MiddleOf(face), Show)),
            Favour("ticket_express", "Günün ekspres bileti", "+1", Tr.Get("Kamyonet hemen gelir"), window.TicketLeft, window.TicketReady, () => window.TakeTicket(Show)),
        ];
        // Its `Take` is set whether or not prizes wait, so this gift never counts as used up. Its
        // action closes the window before the season card is shown, and grants nothing.
        if (season.Open) gifts.Add(new("stamp", Tr.Get("Mevsim kartı"), $"{Number(season.Stamps)}/{Number(SeasonPrizes.Stamps)}", season.Waiting > 0 ? Tr.F("{0} ödül seni bekliyor", season.Waiting) : "", Tr.Get("Karta git"), season.Waiting > 0, () =>
        {
            Hud.CloseModal();
            season.Show();
        }));
        return gifts;

        // A favour that is used up loses its `take` and gets other words; that null is what `Hero`
        // and `Beside` go by. One that is left but not ready keeps it, and `Press` greys the
        // button.
        Gift Favour(string icon, string title, string worth, string line, bool left, bool ready, Action take) =>
            new(icon, Tr.Get(title), worth, left ? line : Tr.Get(gone), ready ? favours.Label(Tr.Get("Al")) : Tr.Get("çay demleniyor"), ready, left ? take : null);
    }

    static void Dress(RectNode face)
    {
        Patch(face, "Glass", glass, Left, Top, Inside, High - Top - 36, 30);
        const float stripe = Inside / Stripes;
        // 21 stripes of about 67 units, coral at both ends, laid over the top of the glass; the
        // radius of half a stripe rounds them.
        for (int i = 0; i < Stripes; i++) Patch(face, "Awning", i % 2 == 0 ? Palette.Coral : Palette.Cream, Left + stripe * i, 70, stripe, 156, stripe / 2);
    }

    void Hero(RectNode face, Gift gift)
    {
        bool left = gift.Take != null;
        const float thing = 630, size = 312;
        if (left && Catalog.Icon("rays") is { } sprite) CardKit.Picture("Rays", face, sprite, TopLeft, new(Left + thing, -(Counter - 150)), 560).Color = rays;
        var guest = Guest.Put(face, Left + 218, Counter - 168, 420);
        guest.Says(Left + 306, 222, 320, 78);
        guest.Show(TeaBreak.Friend(Shop), Mood.Delighted, Tr.Get(left ? "Bu senin için!" : "Yarın yine gel!"));
        // Added after the guest, so that the counter hides their lower part.
        Lay(Square("Counter", face, BoardWood).Rect, Left, Counter, HeroWide, 26);
        Lay(Square("Edge", face, BoardLip).Rect, Left, Counter + 26, HeroWide, 8);
        Patch(face, "Front", CounterWood, Left, Counter + 34, HeroWide, High - 36 - Counter - 34, 30);
        // Squares off the front's upper corners, which the radius of 30 has rounded.
        Lay(Square("Corner", face, CounterWood).Rect, Left, Counter + 34, HeroWide, 60);
        // The picture reaches from 290 to 602, and so 22 units into the board on which it seems to
        // stand.
        Picture(face, Catalog.Icon(gift.Icon), Left + thing, Counter - size / 2 + 22, size, left ? 1 : 0.5f);

        var sign = Tile(face, "Gift_" + gift.Icon, Left + 24, Counter + 50, HeroWide - 48, High - Counter - 110);
        Fitted(Say(sign, gift.Title, SmallText, 30, 20, 330, 42, SoftInk)).Bold = true;
        Fitted(Say(sign, gift.Worth, 84, 30, 56, 330, 100), 40).Bold = true;
        Say(sign, gift.Line, SmallText, 30, 150, 330, 48, SoftInk);
        if (left) Main(Press(sign, gift, Palette.Coral, 380, 38, 408, 130));
        else Tick(sign, 590, 104, 116);
    }

    void Beside(RectNode face, Gift gift, float y)
    {
        bool left = gift.Take != null;
        var tile = Tile(face, "Gift_" + gift.Icon, SideLeft, y, SideWide, SideHigh, left ? null : takenPaper);
        Patch(tile, "Halo", Halo.With(left ? 1 : 0.4f), 20, 18, 146, 146, 73);
        // 93 and 91 are the halo's middle, 20 + 73 and 18 + 73; move both together.
        Picture(tile, Catalog.Icon(gift.Icon), 93, 91, 132, left ? 1 : 0.4f);
        Say(tile, gift.Title, SmallText, 172, 12, SideWide - 184, 44, SoftInk);
        Fitted(Say(tile, gift.Worth, BigText, 184, 52, SideWide - 204, 72), 36).Bold = true;
        Say(tile, gift.Line, SmallText, 184, 120, SideWide - 204, 56, SoftInk);
        if (left) Press(tile, gift, Palette.Cream, 20, 178, SideWide - 40, 92);
        else Tick(tile, SideWide / 2, 224, 76);
    }

    /// Grey while the tea is still brewing.
    static Button Press(RectNode tile, Gift gift, Color colour, float x, float y, float wide, float high)
    {
        // The season card is known by its icon's name. Its button is a way, not a favour, so it
        // works and keeps its colour even when `Ready` is false.
        bool way = gift.Icon == "stamp";
        var button = Act(tile, way ? "Go" : "Free", gift.Button, gift.Ready || way ? colour : Palette.Disabled, x, y, wide, high, gift.Take!);
        if (!way) TwoLines(button, 70);
        button.Interactable = gift.Ready || way;
        return button;
    }

    /// What the player holds; a tap tells what it is good for.
    void Wallet(RectNode header)
    {
        var data = Shop.State.Data;
        // The chips are set from right to left: `x` goes down by 196 before each, to 1134, 938 and
        // 742, which leaves 14 units between chips 182 wide. A kind that is not held takes no step
        // and so leaves no hole. The coupon comes first here and thus stands furthest right.
        float x = Width - 170;
        if (data.orderCoupon > 0) Add("coupon", Tr.F("%{0}", data.orderCoupon));
        if (data.favourTickets > 0) Add("ticket_favour", Number(data.favourTickets));
        if (data.expressTickets > 0) Add("ticket_express", Number(data.expressTickets));

        void Add(string icon, string count)
        {
            x -= 196;
            var chip = Tile(header, "Held_" + icon, x, 18, 182, 72, touch: true);
            Picture(chip, Catalog.Icon(icon), 48, 33, 62);
            Say(chip, count, PlainText, 88, 7, 86, 52).Bold = true;
            chip.Add(new Button { Target = chip.Get<Image>()!, Tinted = false, Clicked = window.Explain });
        }
    }
}
