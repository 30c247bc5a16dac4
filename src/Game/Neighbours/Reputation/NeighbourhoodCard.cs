/*
 * Lays out a modal card from the saved standing, anew at each Show, and changes none of that data
 * itself. Show makes the frame and hands its columns to the other methods, which fill them in the
 * order in which they are called. There are two layouts: while stars are left to earn, the next
 * goal and the ways to earn points appear; after the last, the best friends take their place. The
 * run of good days and the week's challenge stand below in both.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>The shop's standing in the neighbourhood: stars and what brings them, the run of good days, and the week's challenge.</summary>
sealed class NeighbourhoodCard(Reputation reputation) : HudPart(reputation.Shop)
{
    /// <summary>
    /// Also the number of fields that Days draws.
    /// </summary>
    const int BrassDays = Reputation.WeekStreak;
    const int GoldDays = Reputation.MonthStreak;

    static readonly Color sign = Color.Hex("4F9E94");
    static readonly Color unlit = new(1, 1, 1, 0.3f);

    /// <summary>
    /// Only text: the points themselves are given where each thing happens, so a change there must
    /// be repeated here. The 4,3 stands for FineRating and the +5 for a run of WeekStreak days.
    /// </summary>
    static readonly (string Icon, string Points, string What)[] ways =
    [
        ("moon", "+1", "Üç yıldızlı gün|itibar"),
        ("review", "+1", "Puan 4,3 ve üstü"),
        ("flower", "+1", "Yeni süs"),
        ("letter", "+2", "Okunan mektup"),
        ("heart", "+2", "Müdavimle dost ol"),
        ("book", "+3", "Albüm seti"),
        ("crown", "+5", "Dört dörtlük hafta"),
    ];

    public void Show()
    {
        // ShopStars.Of stops at the number of steps, so equality is enough. NextStar must not run
        // then, as it would read past the last step.
        bool allEarned = reputation.Stars == ShopStars.Steps.Length;      // nothing left to earn
        // Shorter without the row of ways, though the field with the stars is taller.
        var card = Hud.OpenModal(new(1500, allEarned ? 870 : 1010));
        Header(card, "star", Tr.Get("Dükkânın yıldızları|itibar"), Palette.Mustard);
        Hud.AddCross(card);
        var body = Body(Column(card));
        var stars = UIBuild.Stretch(Row(Filling(UIKit.Well(body).Rect, allEarned ? 300 : 240), 36), 26, 32, 26, 22);
        Sign(stars);
        if (allEarned) Friends(Filling(Column(stars, 8)));
        else NextStar(Filling(Column(stars, 14, Align.Left)));
        if (!allEarned) Ways(body);
        var goals = Filling(Row(body));
        Run(Goal(goals, "Run", "crown"), Shop.State.Data);
        var stamps = Shop.State.Data.stamps;
        Week(Goal(goals, "Week", "clipboard", stamps > 0 ? Tr.F("Damga: {0}", stamps) : ""), Shop.Paper.Week);

        var doors = Filling(Row(body, 30, Align.Center), 94);
        if (Shop.Reviews.InUse) Act(doors, "Reviews", Tr.Get("Ne dediler?"), Palette.Cream, 400, 94, Shop.Reviews.Show, 40);
        // Leaves early when there is no last paper, so anything that must show regardless has to
        // be added above.
        if (!Shop.Paper.HasLast) return;
        Act(doors, "Paper", Tr.Get("Son gazete"), Palette.Cream, 400, 94, () => Hud.Lead(Shop.Paper.ShowLast, Show), 40);
    }

    // The shop's name over its stars; those to come are pale.
    void Sign(RectNode row)
    {
        var board = Patch(row, "Sign", sign, 600, 0, 30);
        UIKit.Lift(board.Get<Image>(), UIKit.DeepShade(sign), 5, 6, 0.2f);
        foreach (var side in Geo.Sides)
        {
            var chain = Patch(board, "Chain", CounterWood, 12, 40, 4);
            UIBuild.Anchor(chain, TopMiddle, new(210 * side, 30), new(12, 30));
        }
        var column = UIBuild.Stretch(Column(board, 6, Align.Center), 22, 22, 12, 12);
        Fitted(OneLine(column, Shop.Naming.Name, 50, Palette.Cream)).Bold = true;
        var stars = Row(column, 2);
        // One picture for each step, earned or not, so a new step in ShopStars widens this row by
        // itself.
        for (int i = 0; i < ShopStars.Steps.Length; i++)
        {
            var star = Picture(stars, Catalog.Icon("star"), 110);
            star.Color = i < reputation.Stars ? Color.White : unlit;
            Answers(star);
        }
    }

    void NextStar(RectNode column)
    {
        // Needs at least one star still to come. Stars counts from 1 and the steps from 0, so the
        // count is itself the index of the next one.
        int next = ShopStars.Steps[reputation.Stars];
        Line(column, Tr.Get("Sıradaki yıldız"), 42).Bold = true;
        // Measured from zero, not from the last star: 70 points make two stars, the next takes
        // 100, and the gauge stands at 0.7. Without the cast the whole numbers would divide to 0.
        Gauge(column, Brass, (float)reputation.Points / next, Tr.F("İtibar {0}/{1}", reputation.Points, next), 0, 64);
        Line(column, Tr.Get("Her yıldız daha çok müşteri getirir"), 32, SoftInk);
    }

    // Those who made the shop what it is, in a row as for a photograph.
    void Friends(RectNode column)
    {
        const int most = 5;
        const float width = 150, height = 200;
        // The text names five stars in words and doesn't follow the length of Steps.
        OneLine(column, Tr.F("İtibar {0} · beş yıldız: mahallenin efsanesi", reputation.Points), PlainText,
            align: Align.Center).Bold = true;
        // The negative gap lets the portraits overlap a little, as people do in a group.
        var photo = UIBuild.Stretch(Row(Patch(column, "Photo", Halo, 0, 0, 30), -12, Align.Bottom), 6, 6, 0, 0);
        // Those with the most points come first; while nobody has been met, the photograph stays
        // empty.
        var friends = Shop.Regulars.All.Where(Shop.Regulars.Met).OrderByDescending(Shop.Regulars.Points);
        foreach (var friend in friends.Take(most)) Portrait(Space(photo, width, height), friend, known: true);
    }

    void Ways(RectNode body)
    {
        Line(body, Tr.Get("İtibar nasıl artar?"), 32, SoftInk).Bold = true;
        var row = Filling(Row(body, 10), 164);
        foreach (var (icon, points, what) in ways)
        {
            var column = UIBuild.Stretch(Column(Filling(Cell(row, "Way", touch: false).Rect), 2, Align.Center), 8, 8, 8, 12);
            var worth = Row(column, 8, Align.Center);
            // The heart has a picture of its own in the catalogue; the other names are looked up
            // as icons.
            Picture(worth, icon == "heart" ? Catalog.Heart : Catalog.Icon(icon), 62);
            Line(worth, points, 46, MoneyIn).Bold = true;
            Line(column, Tr.Get(what), 30, align: Align.Center);
        }
    }

    // A tile with its picture, and what was won there before; answers the column beside them.
    RectNode Goal(RectNode goals, string name, string icon, string won = "")
    {
        // Builds the tile and returns its still empty right column, which the caller fills. An
        // empty `won` adds no line under the picture.
        var row = UIBuild.Stretch(Row(Filling(Cell(goals, name, touch: false).Rect), 20), 20, 24, 10, 18);
        var side = Sized(Column(row, 2, Align.Center), 130, 0);
        Picture(side, Catalog.Icon(icon), 124);
        if (won.Length > 0) OneLine(side, won, SmallText, SoftInk);
        return Filling(Column(row, 6, Align.Left));
    }

    // Days with three stars in a row, and the plaque that the longest run brings to the door.
    static void Run(RectNode column, ShopSave data)
    {
        int run = data.perfectStreak;
        // Follows the longest run, not the present one, so a broken run doesn't bring back a
        // plaque already won: with a best of 9 and a run of 2 the card shows 2/30. Past 30 the
        // goal stays at 30.
        int goal = data.bestStreak < BrassDays ? BrassDays : GoldDays;
        Line(column, Tr.Get("Üst üste üç yıldız"), 40).Bold = true;
        Line(column, Tr.Get(Plaque(data.bestStreak)), 30, SoftInk);
        if (goal == BrassDays) Days(Row(column, 10), run);
        else Progress(column, run, goal, Brass);
    }

    /// <summary>
    /// The first arm that fits wins, so the bounds must rise: 12 passes the first and stops at the
    /// second.
    /// </summary>
    static string Plaque(int bestRun) => bestRun switch
    {
        < BrassDays => "7 gün üst üste: duvara pirinç plaket",
        < GoldDays => "30 gün üst üste: duvara altın plaket",
        _ => "Altın plaket senin!",
    };

    // A star for each day, and the crown for the last.
    static void Days(RectNode row, int run)
    {
        const float size = 62;
        for (int day = 0; day < BrassDays; day++)
        {
            // Days count from 0: a run of 3 lights fields 0 to 2, and field 6 bears the crown.
            bool reached = day < run, last = day + 1 == BrassDays;
            Color rim = reached ? Palette.Mustard : Plate, inside = reached ? Halo : Color.White;
            var field = StampField(Space(row, size, size), rim, inside, size / 2, size / 2, size);
            var middle = field.SizeDelta / 2;
            // Centred on the field; days still to come are drawn pale.
            PictureAt(field, Pictures.Icon(last ? "crown" : "star"), middle.X, middle.Y, 0.86f * size, reached ? 1 : 0.42f);
        }
    }

    void Week(RectNode column, WeekSave week)
    {
        var title = Row(column);
        Filling(Line(title, Tr.Get("Haftanın hedefi"), 40).Rect, 50).Get<Label>()!.Bold = true;
        // The reward is shown only while it can still be won.
        if (!week.done) Line(title, "+" + Money.Whole(Shop.Paper.Reward), 40, MoneyIn).Bold = true;
        string challenge = LocalPaper.Challenge(week);
        Line(column, week.done ? Tr.F("\"{0}\" tamam!", challenge) : challenge, 30, SoftInk);
        Progress(column, week.progress, week.target, Palette.Mint);
    }

    /// <summary>
    /// A target below 1 gives an empty gauge instead of a division by zero. The text stops at the
    /// target, so 12 of 10 reads 10/10.
    /// </summary>
    static void Progress(RectNode column, int reached, int target, Color color) =>
        Gauge(column, color, target < 1 ? 0 : (float)reached / target, $"{Grouped(Math.Min(reached, target))}/{Grouped(target)}", 0, 54);
}
