/*
 * Builds the card anew on each `Show` from what `FreeGifts`, `Favours` and the season card report
 * at that moment, and keeps none of it in fields. `Gifts` turns that state into `Gift` records,
 * `Show` picks one for the counter (`Hero`) and stacks the rest beside it (`AddSideGift`), and
 * both let `Press` make the button. A tap on a favour goes through `FreeGifts` to `Favours.Ask`.
 * Once it is granted, `Show` runs again as the `done` callback, so counts, ticks and the choice at
 * the counter are worked out afresh; a tea left early does not call it.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>A shop window under its awning: the neighbour who will come for tea stands behind the counter with the next gift,
/// its loud button below. The others wait beside it.</summary>
sealed class FreeGiftsCard(FreeGifts free) : HudPart(free.Shop)
{
    // Canvas units
    const float CardWidth = 1500;
    const float CardHeight = 900;
    const float SideMargin = 42;
    const float GlassTop = 130;
    const float InsideWidth = CardWidth - 2 * SideMargin;
    const float CounterWidth = 868;                                       // the counter with the next gift
    const float CounterTop = 580;                                         // its upper edge
    const float SideLeft = 940;
    const float SideWidth = 484;
    const float SideTop = 248;
    const float TileHeight = 296;

    /// <summary>
    /// An odd count lets the awning begin and end in coral: stripes 0 and 20 are both even. Each is
    /// 1416 / 21, about 67 units wide.
    /// </summary>
    const int Stripes = 21;                                               // of the awning

    static readonly Color glass = Color.Hex("A9DCE5");
    static readonly Color takenPaper = Color.Hex("F6E6D0");
    static readonly Color rays = new(1, 1, 1, 0.42f);

    // Something for free. `Take` null: there is none left today.
    sealed record Gift(string Icon, string Title, string Worth, string Line, string Button, bool Ready, Action? Take);

    public void Show()
    {
        var face = Hud.OpenModal(new(CardWidth, CardHeight));
        Dress(face);
        Wallet(Header(face, "gift", Tr.Get("Komşulardan hediye"), Palette.Coral));
        Hud.AddCross(face);

        var gifts = Gifts(face);
        // The list's order is the priority: the first gift that can be had now, else the first not
        // used up today, else the cash. With the cash taken twice and the ticket ready, the ticket
        // stands at the counter and the cash goes to the side with a tick. The two favours are
        // listed in any case, so `gifts[0]` exists.
        var first = gifts.Find(gift => gift is { Take: not null, Ready: true })
            ?? gifts.Find(gift => gift.Take != null)
            ?? gifts[0];
        // Records compare by value; as the icons differ, just the chosen gift goes.
        gifts.Remove(first);
        Hero(face, first);
        var others = Lay(Column(face), SideLeft, SideTop, SideWidth, CardHeight - SideTop - 58);
        foreach (var gift in gifts) AddSideGift(others, gift);
    }

    List<Gift> Gifts(RectNode face)
    {
        var (season, favours) = (Shop.SeasonStamps, Shop.Favours);
        List<Gift> gifts =
        [
            Favour("cash_large", "Cep harçlığı", "+" + Money.Whole(free.Cash), Tr.F("Bugün {0} kez daha", free.CashLeft),
                free.CashLeft > 0, free.CashReady, () => free.TakeCash(MiddleOf(face), Show)),
            Favour("ticket_express", "Günün ekspres bileti", "+1", Tr.Get("Kamyonet hemen gelir"),
                free.TicketLeft, free.TicketReady, () => free.TakeTicket(Show)),
        ];
        // The season card's `Take` is not null, so once both favours are used up it gets the
        // counter, even with no prize waiting.
        if (!season.InUse) return gifts;
        var stamps = $"{Number(season.Stamps)}/{Number(SeasonPrizes.Stamps)}";
        var prizes = season.Waiting > 0 ? Tr.F("{0} ödül seni bekliyor", season.Waiting) : "";
        gifts.Add(new("stamp", Tr.Get("Damga kartı"), stamps, prizes, Tr.Get("Karta git"), season.Waiting > 0, ToSeason));
        return gifts;

        // `left` says that today's share is not used up, `ready` that it can be had this minute.
        // Left but not ready gives a grey button; not left drops `take`, which the drawing methods
        // read as taken: a tick and a paler picture. `title` is translated here, while `line`
        // comes translated, since it may hold a number.
        Gift Favour(string icon, string title, string worth, string line, bool left, bool ready, Action take)
        {
            var button = ready ? favours.Label(Tr.Get("Al")) : Tr.Get("çay demleniyor");
            var told = left ? line : Tr.Get("Bugünlük bitti: gece yarısı yenisi");
            return new(icon, Tr.Get(title), worth, told, button, ready, left ? take : null);
        }

        void ToSeason() => Hud.Lead(season.Show, Show);
    }

    static void Dress(RectNode face)
    {
        PatchAt(face, "Glass", glass, SideMargin, GlassTop, InsideWidth, CardHeight - GlassTop - 36, 30);
        const float stripe = InsideWidth / Stripes;
        // The stripes hang from 70 to 226 and the glass begins at 130, so they are added after it
        // to lie over its upper part. A radius of half their width rounds their ends.
        for (int i = 0; i < Stripes; i++)
        {
            var color = i % 2 == 0 ? Palette.Coral : Palette.Cream;
            PatchAt(face, "Awning", color, SideMargin + stripe * i, 70, stripe, 156, stripe / 2);
        }
    }

    void Hero(RectNode face, Gift gift)
    {
        bool left = gift.Take != null;
        const float thingX = 630, size = 312;
        // `Picture` counts y upwards from the top left corner, hence the minus; the calls around
        // it count downwards.
        if (left && Catalog.Icon("rays") is { } sprite)
            CardKit.Picture("Rays", face, sprite, TopLeft, new(SideMargin + thingX, -(CounterTop - 150)), 560).Color = rays;
        var neighbour = CardNeighbour.Put(face, SideMargin + 218, CounterTop - 168, 420);
        neighbour.Says(SideMargin + 306, 222, 320, 78);
        neighbour.Show(TeaBreak.Friend(Shop), Mood.Delighted, Tr.Get(left ? "Bu senin için!" : "Yarın yine gel!"));
        // The counter is added after the neighbour, so that it covers their lower part and they
        // seem to stand behind it.
        Lay(Square("Counter", face, BoardWood).Rect, SideMargin, CounterTop, CounterWidth, 26);
        Lay(Square("Edge", face, BoardLip).Rect, SideMargin, CounterTop + 26, CounterWidth, 8);
        // 900 - 36 - 580 - 34 = 250 high, from 614 down to 864, where the glass ends too.
        PatchAt(face, "Front", CounterWood, SideMargin, CounterTop + 34, CounterWidth, CardHeight - 36 - CounterTop - 34, 30);
        // Fills the front's rounded upper corners, so that it meets the edge squarely; the lower
        // ones stay round.
        Lay(Square("Corner", face, CounterWood).Rect, SideMargin, CounterTop + 34, CounterWidth, 60);
        // The middle lies at 580 - 156 + 22 = 446 and the lower edge at 602, which is 22 units
        // into the board, so the thing seems to stand on it.
        PictureAt(face, Catalog.Icon(gift.Icon), SideMargin + thingX, CounterTop - size / 2 + 22, size, left ? 1 : 0.5f);

        var board = Tile(face, "Gift_" + gift.Icon, SideMargin + 24, CounterTop + 50, CounterWidth - 48, CardHeight - CounterTop - 110);
        var sign = UIBuild.Stretch(Row(board, 20), 30, 24, 10, 16);
        var told = Filling(Column(sign, 0, Align.Left));
        OneLine(told, gift.Title, 32, SoftInk).Bold = true;
        Worth(told, gift, 88);
        if (left) Take(Press(sign, gift, Palette.Coral, 440, 140));
        else Tick(Space(sign, 120, 116), 60, 58, 116);

        void Take(Button take)
        {
            Main(take);
            Answers(board, take);
        }
    }

    static void Worth(RectNode told, Gift gift, float size)
    {
        OneLine(told, gift.Worth, size).Bold = true;
        // The season card has no line while no prize is waiting, and then gets no empty row.
        if (gift.Line.Length > 0) Line(told, gift.Line, 30, SoftInk);
    }

    void AddSideGift(RectNode others, Gift gift)
    {
        const float haloSize = 130;
        bool left = gift.Take != null;
        var tile = Filling(Cell(others, "Gift_" + gift.Icon, left ? null : takenPaper, touch: false).Rect, TileHeight);
        var column = UIBuild.Stretch(Column(tile, 4), 20, 20, 12, 12);
        var title = OneLine(column, gift.Title, 32, SoftInk);
        title.Bold = true;
        Filling(title.Rect, 40);
        var row = Filling(Row(column, 18));
        var halo = Patch(row, "Halo", Halo.With(left ? 1 : 0.4f), haloSize, haloSize, haloSize / 2);
        PictureAt(halo, Catalog.Icon(gift.Icon), haloSize / 2, haloSize / 2, 0.9f * haloSize, left ? 1 : 0.4f);
        Worth(Filling(Column(row, 0, Align.Left)), gift, 58);
        if (left) Answers(tile, Press(column, gift, Palette.Cream, 0, 94));
        else Tick(Space(column, 80, 80), 40, 40, 76);
    }

    // The button for a gift, grey while the tea is still brewing.
    static Button Press(RectNode stack, Gift gift, Color color, float width, float height)
    {
        // The icon's name doubles as the mark of the season card, whose button leads somewhere
        // instead of costing a tea. It therefore stays coloured and can be pressed with nothing
        // waiting; another icon name there would turn it grey.
        bool way = gift.Icon == "stamp";
        var shown = gift.Ready || way ? color : Palette.Disabled;
        // `Take!` relies on the callers, which make a button just for a gift that is left.
        var button = Act(stack, way ? "Go" : "Free", gift.Button, shown, width, height, gift.Take!, 38);
        if (!way) TwoLines(button, 72);
        button.Interactable = gift.Ready || way;
        return button;
    }

    // What the player holds; a tap tells what it is good for.
    void Wallet(RectNode header)
    {
        const float width = 184, gap = 20;
        var data = Shop.State.Data;
        List<(string Icon, string Count)> held = [];
        if (data.expressTickets > 0) held.Add(("ticket_express", Number(data.expressTickets)));
        if (data.favourTickets > 0) held.Add(("ticket_favour", Number(data.favourTickets)));
        if (data.orderCoupon > 0) held.Add(("coupon", Tr.F("%{0}", data.orderCoupon)));
        if (held.Count == 0) return;
        // One gap fewer than chips: three kinds held need 3 * 204 - 20 = 592 units.
        var beside = CardKit.BesideTitle(header, least: held.Count * (width + gap) - gap);
        foreach (var (icon, count) in held)
        {
            var chip = Cell(beside, "Held_" + icon);
            chip.Node.Add(new Button { Target = chip, Tinted = false, Clicked = free.Explain });
            var row = UIBuild.Stretch(Row(Sized(chip.Rect, width, 76), 10, Align.Center), 12, 16, 2, 8);
            Picture(row, Catalog.Icon(icon), 64);
            Line(row, count, 40).Bold = true;
        }
    }
}
