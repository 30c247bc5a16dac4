using static Pennyway.CardKit;

namespace Pennyway;

/// The month's card: a road of thirty stamps, and under each its gift.
sealed class SeasonCard(Season season) : HudPart(season.Shop)
{
    const float Pitch = 182, CellWidth = 168, CellHeight = 340, RoadY = 56;
    const int InSight = 9, Before = 4;                                    // stamps; of them reached ones at the left

    static readonly Color roadBed = Color.Hex("EBD3B6"), takenPaper = Color.Hex("E9F7EF"), fifthPaper = Color.Hex("FFF1C9"), aheadDot = Color.Hex("F3E6D6");

    /// What fills the card, and what it is worth.
    static readonly (string Icon, string Points, string What)[] ways = [("moon", "+40", "Günü kapat"), ("clipboard", "+10", "Görev bitir"), ("staff", "+3", "Her müşteri"), ("heart", "+10", "Her müdavim")];

    public void Show()
    {
        var face = Hud.OpenModal(new(1760, season.Waiting > 0 ? 1010 : 860));
        var header = Header(face, "stamp", season.Title, Palette.Mint);
        TimeLeft(header);
        Hud.Close(face);
        HowFar(face);
        Ways(face);

        var well = Lay(UIKit.Well(face).Rect, 30, 310, 1676, 506);
        float length = SeasonPrizes.Stamps * Pitch + 20, from = Math.Clamp(season.Stamps - Before, 0, SeasonPrizes.Stamps - InSight) * Pitch;
        var strip = ScrollRow("Stamps", well, new(18, -10), new(1640, 486), length, from + 820);
        Patch(strip, "Road", roadBed, 92, RoadY - 10, Pitch * (SeasonPrizes.Stamps - 1), 20);
        Patch(strip, "Reached", Palette.Mint, 92, RoadY - 10, Pitch * Math.Min(season.Stamps, SeasonPrizes.Stamps - 1), 20);
        for (int stamp = 0; stamp < SeasonPrizes.Stamps; stamp++) Stamp(strip, stamp);

        if (season.Waiting == 0) return;
        var all = Act(face, "All", Tr.Get("Hepsini al"), Palette.Coral, 648, 842, 440, 116, () =>
        {
            season.TakeAll(new(Screen.Width / 2, Screen.Height / 2));
            Show();
        });
        Hud.SetBadge(UIBuild.Badge(all.Node, Palette.Mustard, Palette.Ink), season.Waiting, 0);
        Beckon(all);
    }

    void TimeLeft(RectNode header)
    {
        var clock = Tile(header, "Left", 1310, 18, 290, 72);
        Picture(clock, Catalog.Icon("hourglass"), 44, 32, 48);
        Say(clock, season.LeftLine, SmallText, 76, 8, 206, 48).Bold = true;
    }

    void HowFar(RectNode face)
    {
        var count = Say(Seal(face, White, Palette.Mint, 120, 204, 136), Number(season.Stamps), BigText, 8, 28, 120, 76, White, Align.Center);
        UIKit.OnColour(count, Palette.Mint, 0.22f);
        bool full = season.Stamps == SeasonPrizes.Stamps;
        Say(face, Tr.Get(full ? "Kart tamam! Bütün damgalar senin." : "Sıradaki damga"), PlainText, 214, 146, 560, 52).Bold = true;
        var bar = Lay(UIKit.Bar(face, Palette.Mint, out var fill), 212, 206, 560, 46);
        UIKit.SetBar(fill, (float)season.Towards / SeasonPrizes.PerStamp);
        if (!full) Say(bar, Tr.F("{0}/{1} puan", season.Towards, SeasonPrizes.PerStamp), SmallText, 0, 0, 560, 42, null, Align.Center).Bold = true;
    }

    void Ways(RectNode face)
    {
        for (int i = 0; i < ways.Length; i++)
        {
            var (icon, points, what) = ways[i];
            var chip = Tile(face, "Way", 806 + 224 * i, 138, 214, 120);
            Picture(chip, icon == "heart" ? Catalog.Heart : Catalog.Icon(icon), 62, 42, 62);
            Say(chip, points, PlainText, 98, 16, 108, 52).Bold = true;
            Say(chip, Tr.Get(what), SmallText, 10, 70, 194, 40, null, Align.Center).Wrap = Wrap.None;
        }
        Say(face, season.FullPoints > 0 ? Tr.F("Bugün <b>{0}</b> puan daha tam sayılır, sonrası dörtte bir", season.FullPoints) : Tr.Get("Bugün artık dörtte bir puan: yarın yine tam"), 26, 812, 264, 880, 40, SoftInk);
    }

    void Stamp(RectNode strip, int stamp)
    {
        bool reached = stamp < season.Stamps, next = stamp == season.Stamps, taken = season.Taken(stamp);
        var (prize, second) = (SeasonPrizes.Of(stamp), SeasonPrizes.Second(stamp));
        bool fifth = second.Kind != SeasonPrize.None;
        float x = 8 + Pitch * stamp, middle = CellWidth / 2, size = fifth || next ? 100 : 80;

        var seal = Seal(strip, next ? Palette.Coral : White, reached ? Palette.Mint : next ? Palette.Cream : aheadDot, x + middle, RoadY, size);
        var number = Say(seal, Number(stamp + 1), PlainText, 0, 2, size, size - 6, reached ? White : next ? Palette.Ink : SoftInk, Align.Center);
        if (reached) UIKit.OnColour(number, Palette.Mint, 0.22f);
        else number.Bold = true;

        float high = CellHeight + (fifth ? 24 : 0), faint = taken ? 0.45f : 1;
        var cell = Tile(strip, "Prize" + Number(stamp), x, 118, CellWidth, high, taken ? takenPaper : fifth ? fifthPaper : null, touch: true);
        if (fifth)
        {
            Picture(cell, Catalog.Icon(SeasonPrizes.Icon(prize)), 58, 74, 96, faint);
            Picture(cell, Catalog.Icon(SeasonPrizes.Icon(second)), 112, 122, 84, faint);
        }
        else Picture(cell, Catalog.Icon(SeasonPrizes.Icon(prize)), middle, 90, 128, faint);
        var text = SeasonPrizes.Text(prize) + (fifth ? "\n" + SeasonPrizes.Text(second) : "");
        Say(cell, text, SmallText, 8, 166, CellWidth - 16, 78, taken ? SoftInk : null, Align.Center).Bold = !taken;

        if (taken) Tick(cell, middle, high - 52, 64);
        else if (!reached) Picture(cell, Catalog.Icon("lock"), middle, high - 50, 48, 0.4f);
        else Act(cell, "Take", Tr.Get("Al"), Palette.Mint, 14, high - 92, CellWidth - 28, 76, () =>
        {
            if (season.Take(stamp, MiddleOf(cell))) Show();
        });
    }
}
