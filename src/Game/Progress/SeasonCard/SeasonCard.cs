/*
 * Builds the month's card anew at each Show from the state of SeasonStamps. On top stand the hero,
 * with the gifts, and beside it the ways to points; below runs the scrolling row of stamps. Taking
 * a gift, from the hero or from a stamp, changes the season first and then calls Show again, so
 * nothing on the card is updated in place. Stamps are numbered from 0, which makes the count of
 * stamps collected also the number of the next one.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// <summary>The month's card: the gift that comes next with the way to it, what brings points,
/// and small below the gifts of all thirty stamps.</summary>
sealed class SeasonCard(SeasonStamps season) : HudPart(season.Shop)
{
    // Canvas units
    const float HeroWidth = 760;
    /// <summary>
    /// Leaves 14 between cells; the frame around a leading stamp is 14 wider than its cell and
    /// fills exactly one pitch.
    /// </summary>
    const float StampPitch = 180;                                         // from one stamp to the next
    const float CellWidth = 166;
    const float CellHeight = 194;

    const float ListedPicture = 62;

    const int StampsInSight = 9;
    const int MostInRow = 3;                                              // gifts, each over its name

    static readonly Color takenPaper = Color.Hex("E9F7EF");

    // What fills the card, and what it is worth.
    static readonly (string Icon, int Points, string What)[] ways =
        [("moon", 40, "Günü bitir|damga"), ("clipboard", 10, "Görev bitir"), ("basket", 3, "Her müşteri"), ("heart", 10, "Müdavim gelince")];

    /// <summary>
    /// From here on the count is no longer the number of a stamp, so nothing may look up a next
    /// prize.
    /// </summary>
    bool CardFull => season.Stamps == SeasonPrizes.Stamps;

    /// <summary>
    /// Opens at the first gift that can be taken, or else at the last stamp collected: with 5
    /// stamps and none waiting, that is number 4, at 720. Max keeps an empty card at 0.
    /// </summary>
    public void Show() => Show(StampPitch * season.Untaken.FirstOrDefault(Math.Max(0, season.Stamps - 1)));

    // `start`: how far the row of stamps has been moved along.
    void Show(float start)
    {
        var face = Hud.OpenModal(new(1760, 960));
        var clock = Cell(Header(face, "stamp", $"{season.Title} · {season.MonthName}", Palette.Mint), "Left", touch: false).Rect;
        var left = UIBuild.Stretch(Row(UIBuild.Anchor(clock, RightMiddle, new(-90, 0), new(380, 80)), 10, Align.Center), 16, 20, 4, 10);
        Picture(left, Catalog.Icon("hourglass"), 52);
        OneLine(left, season.LeftLine, 32).Bold = true;
        Hud.AddCross(face);

        var body = Body(Column(face, 22));
        // A full card with gifts still waiting isn't done: they are offered first. When done, the
        // ways to points are left out and the hero gets no fixed width.
        bool done = CardFull && season.Waiting == 0;
        var top = Filling(Row(body, 34));
        var hero = Patch(top, "Hero", NotePaper, done ? 0 : HeroWidth, 0, 44);
        Rays(hero, new(0, 40), 460, Color.White.With(0.7f));
        var column = UIBuild.Stretch(Column(hero, 10, Align.Center), 30, 30, 24, 24);
        if (done) Gifts(column, Tr.Get("Kart tamam! Bütün damgalar senin."), [(SeasonPrize.Badge, 0)]);
        else if (season.Waiting > 0) Waiting(column);
        else AddNextPrize(column);
        if (!done) Ways(Filling(Column(top)));
        Stamps(Filling(UIKit.Well(body).Rect, 228), start);
    }

    /// <summary>
    /// Only reached while the card isn't full, so the count is a valid stamp number.
    /// </summary>
    void AddNextPrize(RectNode hero)
    {
        Gifts(hero, Tr.Get("Sıradaki hediye"), SeasonPrizes.Both(season.Stamps));
        var (towards, all) = (season.Towards, SeasonPrizes.PointsPerStamp);
        Gauge(hero, Palette.Mint, (float)towards / all, Tr.F("Sıradaki damga: {0}/{1} puan", towards, all), 600, 66);
    }

    void Waiting(RectNode hero)
    {
        // Gathers the gifts of all untaken stamps into one list before they are shown.
        Gifts(hero, Tr.Get("Hediyen hazır!"), SeasonPrizes.Together(season.Untaken.SelectMany(SeasonPrizes.Both)));
        Main(Act(hero, "All", Tr.Get(season.Waiting > 1 ? "Hepsini al" : "Al"), Palette.Coral, 460, 116, () =>
        {
            // Comes before Show, which would otherwise draw the same gifts as still waiting.
            season.TakeAll(MiddleOf(hero));
            Show();
        }, 48));
    }

    // Side by side, each over its name; many are listed, where long words have room.
    void Gifts(RectNode hero, string title, (SeasonPrize Kind, int Amount)[] gifts)
    {
        Line(hero, title, 42, align: Align.Center).Bold = true;
        // Four gifts or more go into the list, as a row of large pictures would leave their names
        // too little room.
        if (gifts.Length > MostInRow)
        {
            ListGifts(hero, gifts);
            return;
        }
        var row = Filling(Row(hero, 10));
        foreach (var gift in gifts)
        {
            var column = Share(row, 6, Align.Center);
            Filling(Picture(column, Catalog.Icon(SeasonPrizes.Icon(gift)), 220).Rect);
            Line(column, SeasonPrizes.Text(gift), gifts.Length == 1 ? 66 : 40, align: Align.Center).Bold = true;
        }
    }

    void ListGifts(RectNode hero, (SeasonPrize Kind, int Amount)[] gifts)
    {
        // Two to a row: five gifts make rows of 2, 2 and 1.
        foreach (var pair in gifts.Chunk(2))
        {
            var row = Filling(Row(hero, 10));
            foreach (var gift in pair)
            {
                var place = UIBuild.Stretch(Row(Filling(Space(row)), 14));
                Picture(place, Catalog.Icon(SeasonPrizes.Icon(gift)), ListedPicture);
                Filling(Line(place, SeasonPrizes.Text(gift), 34).Rect, ListedPicture).Get<Label>()!.Bold = true;
            }
        }
    }

    void Ways(RectNode column)
    {
        Line(column, Tr.Get("Puan nereden gelir?"), 42).Bold = true;
        foreach (var pair in ways.Chunk(2))
        {
            var row = Filling(Row(column));
            foreach (var (icon, points, what) in pair)
            {
                // Shows what the way brings at present, which can be less than the points in the
                // table.
                var tile = Filling(Cell(row, "Way", touch: false).Rect);
                var way = UIBuild.Stretch(Row(tile, 18), 24, 12, 8, 14);
                Picture(way, icon == "heart" ? Catalog.Heart : Catalog.Icon(icon), 130);
                var told = Filling(Column(way, 0, Align.Left));
                Line(told, "+" + Number(season.Worth(points)), 70, MoneyIn).Bold = true;
                Line(told, Tr.Get(what), 34);
            }
        }
        // The note about full points appears only if at least one way is worth less than its table
        // value now.
        if (!ways.Any(way => season.Worth(way.Points) < way.Points)) return;
        Line(column, Tr.Get("Bugün bolca topladın! Tam puan gece yarısından sonra"), 32, SoftInk);
    }

    void Stamps(RectNode well, float start)
    {
        // Thirty stamps make a strip of 5400, of which 1620 are in sight.
        const float length = SeasonPrizes.Stamps * StampPitch, sight = StampsInSight * StampPitch;
        // `start` is the left edge of what is seen; half the sight is added to name its middle, so
        // 720 becomes 1530.
        var strip = ScrollRow("Stamps", well, new(20, -12), new(sight, CellHeight + 12), length, start + sight / 2, StampPitch);
        for (var stamp = 0; stamp < SeasonPrizes.Stamps; stamp++) Stamp(strip, stamp, 8 + StampPitch * stamp);
    }

    void Stamp(RectNode strip, int stamp, float x)
    {
        var taken = season.Taken(stamp);
        var gifts = SeasonPrizes.Both(stamp);
        // The frame is added before the tile and starts 7 to its left.
        if (Leads(stamp)) PatchAt(strip, "Next", Palette.Coral, x - 7, 0, CellWidth + 14, CellHeight + 10, 34);
        // Stamps with two gifts get paper of their own; a taken stamp has the taken colour either
        // way.
        Color? untaken = gifts.Length > 1 ? NotePaper : null;
        var cell = Tile(strip, "Prize" + Number(stamp), x, 6, CellWidth, CellHeight, taken ? takenPaper : untaken, touch: true);
        // A gift that waits can be taken by a press. Otherwise a press explains express, ticket or
        // coupon gifts, taken or not, and other stamps get no button.
        if (season.Untaken.Contains(stamp))
            Press(() =>
            {
                // The strip's offset is handed to Show, so that the row stays where the player had
                // moved it.
                season.TakePrize(stamp, MiddleOf(cell));
                Show(-strip.Anchored.X);
            });
        else if (gifts.Any(gift => gift.Kind is SeasonPrize.Express or SeasonPrize.Ticket or SeasonPrize.Coupon))
            Press(Shop.FreeGifts.Explain);
        var column = UIBuild.Stretch(Column(cell, 4, Align.Center), 5, 5, 10, 10);
        var row = Filling(Row(column, 0));
        foreach (var gift in gifts)
        {
            var place = Share(row, 4, Align.Center);
            // Taken gifts fade and lose their caption, which makes room for the tick.
            Picture(place, Catalog.Icon(SeasonPrizes.Icon(gift)), gifts.Length > 1 ? 80 : 92).Alpha = taken ? 0.4f : 1;
            if (!taken) Line(place, Caption(gift, alone: gifts.Length == 1), 27, align: Align.Center).Bold = true;
        }
        if (taken) Tick(Space(column, 58, 58), 29, 29, 58);

        // Called at most once for a cell, so a cell has no more than one button.
        void Press(Action press) => cell.Add(new Button { Target = cell.Get<Image>()!, Tinted = false, Clicked = press });
    }

    // Two beside each other have room for a number each; the badge needs none.
    static string Caption((SeasonPrize Kind, int Amount) gift, bool alone) => gift.Kind switch
    {
        SeasonPrize.Express or SeasonPrize.Ticket => "×" + Number(gift.Amount),
        SeasonPrize.Rep when !alone => "+" + Number(gift.Amount),
        SeasonPrize.Badge when !alone => "",
        _ => SeasonPrizes.Text(gift),
    };

    // Whether a stamp stands out: the next one, or all that can be taken.
    bool Leads(int stamp) => season.Waiting > 0 ? season.Untaken.Contains(stamp) : stamp == season.Stamps;
}
