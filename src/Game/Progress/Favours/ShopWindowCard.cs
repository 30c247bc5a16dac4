using static Pennyway.CardKit;

namespace Pennyway;

/// A shop window under its awning: a gift on each card, and one loud button among them.
sealed class ShopWindowCard(ShopWindow window) : HudPart(window.Shop)
{
    const float Width = 1770, High = 970, Left = 42, Inside = 1686;
    const float CardHeight = 592, CardTop = 286, Gap = 26, ThreeWide = 500, FourWide = 370;
    const int Stripes = 25;

    static readonly Color glass = Color.Hex("A9DCE5"), wood = Color.Hex("DFAE77"), edge = Color.Hex("B97F4B"), takenPaper = Color.Hex("F6E6D0");

    float wide;                                                           // of a card
    bool loud;

    public void Show()
    {
        var face = Hud.OpenModal(new(Width, High));
        Dress(face);
        Wallet(Header(face, "gift", Tr.Get("Bedava hediyeler"), Palette.Coral));
        Hud.Close(face);

        var season = Shop.Season;
        int gifts = Shop.Mail.Gifts, prizes = season.Waiting;
        var cards = prizes > 0 ? 4 : 3;
        wide = cards > 3 ? FourWide : ThreeWide;
        var x = (Width - cards * wide - (cards - 1) * Gap) / 2;
        loud = false;

        var cash = Card("cash_large", "Cep harçlığı", "+" + Money.Whole(window.Cash), window.CashLeft > 0 ? Tr.F("Bugün {0} kez daha", window.CashLeft) : Tr.Get("Bugünlük bitti: yarın yine"), window.CashLeft > 0);
        Take(cash, window.CashLeft > 0, window.CashReady, () => window.TakeCash(MiddleOf(cash), Show));
        var ticket = Card("ticket_express", "Günün ekspres bileti", "+1", Tr.Get(window.TicketLeft ? "Kamyonet hemen gelir" : "Bugünlük bitti: yarın yine"), window.TicketLeft);
        Take(ticket, window.TicketLeft, window.TicketReady, () => window.TakeTicket(Show));
        var gift = Card("gift", "Günlük hediye", "+" + Money.Whole(Shop.Mail.InEnvelope), gifts > 0 ? "" : Tr.Get("Bugünkü alındı: yarın yenisi gelir"), gifts > 0);
        if (gifts > 0) Go(gift, "Postaya git", Shop.Mail.Open);
        else Done(gift);
        if (prizes > 0)
            Go(Card("stamp", Tr.Get("Mevsim kartı"), $"{Number(season.Stamps)}/{Number(SeasonPrizes.Stamps)}", Tr.F("{0} ödül seni bekliyor", prizes), true),
                "Karta git", season.Show);

        RectNode Card(string icon, string title, string worth, string line, bool left)
        {
            var card = Tile(face, "Gift_" + icon, x, CardTop, wide, CardHeight, left ? null : takenPaper);
            x += wide + Gap;
            Patch(card, "Halo", Halo.With(left ? 1 : 0.4f), wide / 2 - 105, 34, 210, 210, 105);
            Picture(card, Catalog.Icon(icon), wide / 2, 139, 190, left ? 1 : 0.4f);
            Say(card, Tr.Get(title), SmallText, 14, 254, wide - 28, 44, SoftInk, Align.Center);
            Say(card, worth, BigText, 14, 294, wide - 28, 76, null, Align.Center).Bold = true;
            Say(card, line, SmallText, 14, 372, wide - 28, 72, SoftInk, Align.Center);
            return card;
        }
    }

    static void Dress(RectNode face)
    {
        Patch(face, "Glass", glass, Left + 14, 130, Inside - 28, 730);
        Patch(face, "Edge", edge, Left + 14, 850, Inside - 28, 92, 24);
        Patch(face, "Wood", wood, Left + 14, 836, Inside - 28, 70, 20);
        float stripe = Inside / Stripes;
        for (int i = 0; i < Stripes; i++) Patch(face, "Awning", i % 2 == 0 ? Palette.Coral : Palette.Cream, Left + stripe * i, 70, stripe, 182, stripe / 2);
    }

    /// What the player holds; a tap tells what it is good for.
    void Wallet(RectNode header)
    {
        var data = Shop.State.Data;
        float x = 1600;
        if (data.orderCoupon > 0) Add("coupon", Tr.F("%{0}", data.orderCoupon));
        if (data.favourTickets > 0) Add("ticket_favour", Number(data.favourTickets));
        if (data.expressTickets > 0) Add("ticket_express", Number(data.expressTickets));

        void Add(string icon, string count)
        {
            x -= 200;
            var chip = Tile(header, "Held_" + icon, x, 18, 186, 72, touch: true);
            Picture(chip, Catalog.Icon(icon), 48, 33, 62);
            Say(chip, count, PlainText, 88, 7, 90, 52).Bold = true;
            chip.Add(new Button { Target = chip.Get<Image>()!, Tinted = false, Clicked = window.Explain });
        }
    }

    void Done(RectNode card) => Tick(card, wide / 2, 516, 92);

    void Take(RectNode card, bool left, bool ready, Action take)
    {
        if (!left)
        {
            Done(card);
            return;
        }
        var button = Bottom(card, "Free", ready ? Shop.Favours.Label(Tr.Get("Al")) : Tr.Get("çay demleniyor"), ready, take);
        TwoLines(button, 70);
        if (ready) return;
        button.Interactable = false;
        UIBuild.SetColour(button, Palette.Disabled);
    }

    void Go(RectNode card, string text, Action open) => Bottom(card, "Go", Tr.Get(text), waits: true, () =>
    {
        Hud.CloseModal();
        open();
    });

    /// The first thing to take is the loud one.
    Button Bottom(RectNode card, string name, string text, bool waits, Action press)
    {
        bool first = waits && !loud;
        loud |= waits;
        var button = Act(card, name, text, first ? Palette.Coral : Palette.Cream, 20, 462, wide - 40, 108, press);
        if (first) Beckon(button);
        return button;
    }
}
