using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// The month's card: the gift that comes next with the way to it, what brings points, and small below the gifts of all thirty stamps.
sealed class SeasonCard(Season season) : HudPart(season.Shop)
{
    const float Left = 36, Right = 1712, Top = 150, HeroWide = 760, HeroHigh = 500;
    const float Pitch = 180, CellWidth = 166, CellHeight = 178;
    const int InSight = 9;

    /// What fills the card, and what it is worth.
    static readonly (string Icon, int Points, string What)[] ways = [("moon", 40, "Günü kapat"), ("clipboard", 10, "Görev bitir"), ("basket", 3, "Her müşteri"), ("heart", 10, "Müdavim gelince")];

    bool Full => season.Stamps == SeasonPrizes.Stamps;

    public void Show()
    {
        var face = Hud.OpenModal(new(1760, 930));
        var clock = Tile(Header(face, "stamp", $"{season.Title} · {season.MonthName}", Palette.Mint), "Left", 1310, 18, 290, 72);
        Picture(clock, Catalog.Icon("hourglass"), 44, 32, 48);
        Say(clock, season.LeftLine, SmallText, 76, 8, 206, 48).Bold = true;
        Hud.Close(face);

        bool done = Full && season.Waiting == 0;
        float wide = done ? Right - Left : HeroWide;
        var hero = Patch(face, "Hero", NotePaper, Left, Top, wide, HeroHigh, 44);
        if (done) Gifts(hero, Tr.Get("Kart tamam! Bütün damgalar senin."), [(SeasonPrize.Badge, 0)]);
        else if (season.Waiting > 0) Waiting(hero);
        else Next(hero);
        if (!done) Ways(face);
        Stamps(face);
    }

    void Next(RectNode hero)
    {
        Gifts(hero, Tr.Get("Sıradaki hediye"), SeasonPrizes.Both(season.Stamps));
        var bar = Lay(UIKit.Bar(hero, Palette.Mint, out var fill), 80, 392, HeroWide - 160, 60);
        UIKit.SetBar(fill, (float)season.Towards / SeasonPrizes.PerStamp);
        Say(bar, Tr.F("{0}/{1} puan", season.Towards, SeasonPrizes.PerStamp), 32, 0, 4, HeroWide - 160, 48, null, Align.Center).Bold = true;
    }

    void Waiting(RectNode hero)
    {
        var waiting = Enumerable.Range(0, season.Stamps).Where(stamp => !season.Taken(stamp)).SelectMany(SeasonPrizes.Both);
        Gifts(hero, Tr.Get("Hediyen hazır!"), SeasonPrizes.Together(waiting));
        Beckon(Act(hero, "All", Tr.Get(season.Waiting > 1 ? "Hepsini al" : "Al"), Palette.Coral, HeroWide / 2 - 210, 376, 420, 104, () =>
        {
            season.TakeAll(MiddleOf(hero));
            Show();
        }, 44));
    }

    /// Side by side, each over its name.
    void Gifts(RectNode hero, string title, (SeasonPrize Kind, int Amount)[] gifts)
    {
        float inside = hero.SizeDelta.X, wide = Math.Min(420, (inside - 40) / gifts.Length), size = Math.Min(210, wide - 20), from = (inside - wide * gifts.Length) / 2;
        Rays(hero, new(0, 66), 420, Color.White.With(0.7f));
        Say(hero, title, PlainText, 20, 14, inside - 40, 52, null, Align.Center).Bold = true;
        for (var i = 0; i < gifts.Length; i++)
        {
            Picture(hero, Catalog.Icon(SeasonPrizes.Icon(gifts[i])), from + wide * (i + 0.5f), 174, size);
            Say(hero, SeasonPrizes.Text(gifts[i]), gifts.Length == 1 ? BigText : PlainText, from + wide * i, 278, wide, 78, null, Align.Center).Bold = true;
        }
    }

    void Ways(RectNode face)
    {
        const float gap = 18, from = Left + HeroWide + 34, wide = (Right - from - gap) / 2;
        var plenty = season.FullPoints < 1;
        float high = plenty ? 178 : 200;
        Say(face, Tr.Get("Puan nereden gelir?"), PlainText, from + 8, Top + 8, Right - from, 52).Bold = true;
        for (var i = 0; i < ways.Length; i++)
        {
            var (icon, points, what) = ways[i];
            var tile = Tile(face, "Way", from + i % 2 * (wide + gap), Top + 76 + i / 2 * (high + gap), wide, high);
            if (plenty) tile.Add(new CanvasGroup { Alpha = 0.6f });
            Picture(tile, icon == "heart" ? Catalog.Heart : Catalog.Icon(icon), 96, 94, 124);
            Say(tile, "+" + Number(season.Worth(points)), BigText, 174, 28, wide - 188, 76, MoneyIn).Bold = true;
            Say(tile, Tr.Get(what), SmallText, 174, 102, wide - 186, 64);
        }
        if (plenty) Say(face, Tr.Get("Gece yarısına kadar daha az puan"), SmallText, from + 8, Top + HeroHigh - 44, Right - from, 42, SoftInk);
    }

    void Stamps(RectNode face)
    {
        var well = Lay(UIKit.Well(face).Rect, Left, 674, Right - Left, 220);
        const float length = SeasonPrizes.Stamps * Pitch + 8, sight = InSight * Pitch;
        var strip = ScrollRow("Stamps", well, new(18, -12), new(sight, 196), length, Pitch * Math.Max(0, season.Stamps - 1) + sight / 2, Pitch);
        for (var stamp = 0; stamp < SeasonPrizes.Stamps; stamp++)
        {
            var taken = season.Taken(stamp);
            var gifts = SeasonPrizes.Both(stamp);
            var x = 8 + Pitch * stamp;
            if (stamp == season.Stamps) Patch(strip, "Next", Palette.Coral, x - 7, 0, CellWidth + 14, CellHeight + 10, 34);
            var cell = Tile(strip, "Prize" + Number(stamp), x, 6, CellWidth, CellHeight, taken ? TakenPaper : gifts.Length > 1 ? NotePaper : null, touch: true);
            if (gifts.Any(gift => gift.Kind is SeasonPrize.Express or SeasonPrize.Ticket or SeasonPrize.Coupon)) cell.Add(new Button { Target = cell.Get<Image>()!, Tinted = false, Clicked = Shop.Window.Explain });
            for (var i = 0; i < gifts.Length; i++)
                Picture(cell, Catalog.Icon(SeasonPrizes.Icon(gifts[i])), CellWidth / 2 + (i - (gifts.Length - 1) / 2f) * 62, 52, gifts.Length > 1 ? 70 : 84, taken ? 0.4f : 1);
            if (taken) Tick(cell, CellWidth / 2, 128, 56);
            else Say(cell, SeasonPrizes.Text(gifts[^1]), SmallText, 8, 94, CellWidth - 16, 72, null, Align.Center);      // a ticket beside money is known by its picture
        }
    }
}
