using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// The shop's standing in the neighbourhood: stars and what brings them, the run of good days, and the week's challenge.
sealed class NeighbourhoodCard(Reputation reputation) : HudPart(reputation.Shop)
{
    const float Left = 40, Inside = 1396;
    const int BrassDays = 7, GoldDays = 30;

    static readonly Color sign = Color.Hex("4F9E94"), unlit = new(1, 1, 1, 0.3f);

    static readonly (string Icon, string Points, string What)[] ways =
    [
        ("moon", "+1", "Üç yıldızlı gün|itibar"), ("review", "+1", "Puan 4,3 ve üstü"), ("flower", "+1", "Yeni süs"), ("letter", "+2", "Okunan mektup"), ("heart", "+2", "Müdavimle dost ol"), ("book", "+3", "Albüm seti"), ("crown", "+5", "Mükemmel hafta"),
    ];

    public void Show()
    {
        bool top = reputation.Stars == ShopStars.Steps.Length;            // nothing left to earn
        float low = top ? 400 : 598;
        var card = Hud.OpenModal(new(1500, low + 390));
        Header(card, "star", Tr.Get("Mahalle|itibar"), Palette.Mustard);
        Hud.Close(card);
        Stars(Lay(UIKit.Well(card).Rect, Left, 146, Inside, 240));
        if (!top) Ways(card);
        Run(Tile(card, "Run", Left, low, 690, 220), Shop.State.Data);
        Week(Tile(card, "Week", Left + 706, low, 690, 220), Shop.Paper.Week);

        List<Button> row = [];
        if (Shop.Reviews.Open) row.Add(Act(card, "Reviews", Tr.Get("Yorumlar"), Palette.Cream, 0, 0, 360, 100, Shop.Reviews.Show, 38));
        if (Shop.Paper.HasLast) row.Add(Act(card, "Paper", Tr.Get("Son gazete"), Palette.Cream, 0, 0, 360, 100, Shop.Paper.ShowLast, 38));
        for (var i = 0; i < row.Count; i++) UIBuild.Anchor(row[i].Rect, TopMiddle, new((i - (row.Count - 1) / 2f) * 390, -low - 242), new(360, 100));
    }

    void Stars(RectNode well)
    {
        int stars = reputation.Stars, points = reputation.Points, next = stars < ShopStars.Steps.Length ? ShopStars.Steps[stars] : -1;
        foreach (var chain in (ReadOnlySpan<float>)[110, 530]) Patch(well, "Chain", CounterWood, chain, 0, 12, 40, 4);
        var board = Patch(well, "Sign", sign, 26, 26, 600, 192, 30);      // as it hangs over the door
        UIKit.Lift(board.Get<Image>(), UIKit.Deep(sign), 5, 6, 0.2f);
        var name = Fitted(Say(board, Shop.Naming.Name, 46, 20, 12, 560, 60, Palette.Cream, Align.Center), 24);
        (name.Bold, name.Wrap) = (true, Wrap.None);
        for (int i = 0; i < ShopStars.Steps.Length; i++)
        {
            var star = Picture(board, Catalog.Icon("star"), 76 + 112 * i, 130, 110);
            star.Color = i < stars ? Color.White : unlit;
            Answers(star);
        }
        Say(well, next < 1 ? Tr.F("İtibar {0} · beş yıldız: mahallenin efsanesi", points) : Tr.Get("Sıradaki yıldız"), PlainText, 660, 26, 690, 50).Bold = true;
        if (next < 1) Friends(well);
        else
        {
            var bar = Lay(UIKit.Bar(well, Brass, out var fill), 660, 88, 690, 60);
            UIKit.SetBar(fill, (float)points / next);
            Say(bar, Tr.F("İtibar {0}/{1}", points, next), 32, 0, 4, 690, 48, null, Align.Center).Bold = true;
        }
        Say(well, Tr.Get("Her yıldız daha çok müşteri getirir"), SmallText, 660, 174, 690, 48, SoftInk);
    }

    /// Those who made the shop what it is.
    void Friends(RectNode well)
    {
        const float pitch = 116, high = 92;
        RegularDefinition[] dearest = [.. Shop.Regulars.All.Where(Shop.Regulars.Met).OrderByDescending(Shop.Regulars.Points).Take(6)];
        for (int i = 0; i < dearest.Length; i++) Portrait(Patch(well, "Friend", Plate, 660 + pitch * i, 78, pitch - 12, high, 26), dearest[i], known: true);
    }

    void Ways(RectNode card)
    {
        Say(card, Tr.Get("İtibar nasıl artar?"), SmallText, Left + 8, 396, 900, 40, SoftInk);
        float wide = (Inside - 10 * (ways.Length - 1)) / ways.Length;
        for (int i = 0; i < ways.Length; i++)
        {
            var (icon, points, what) = ways[i];
            var chip = Tile(card, "Way", Left + i * (wide + 10), 440, wide, 142);
            Picture(chip, icon == "heart" ? Catalog.Heart : Catalog.Icon(icon), 54, 44, 70);
            Say(chip, points, 42, 94, 16, wide - 100, 56, MoneyIn).Bold = true;
            Say(chip, Tr.Get(what), SmallText, 10, 78, wide - 20, 54, null, Align.Center);
        }
    }

    /// Days with three stars in a row, and the plaque that the longest run brings to the door.
    void Run(RectNode tile, MarketSave data)
    {
        int run = data.perfectStreak, goal = data.bestStreak < BrassDays ? BrassDays : GoldDays;
        Picture(tile, Catalog.Icon("crown"), 76, 106, 116);
        Say(tile, Tr.Get("Üç yıldızlı gün serisi"), 34, 152, 18, 520, 50).Bold = true;
        Say(tile, Tr.Get(goal == BrassDays ? "7 gün üst üste: duvara pirinç plaket" : data.bestStreak < GoldDays ? "30 gün üst üste: duvara altın plaket" : "Altın plaket senin!"), SmallText, 152, 66, 520, 68, SoftInk);
        if (goal == BrassDays) Days(tile, run);
        else Progress(tile, run, goal, Brass);
    }

    /// A star for each day, and the crown for the last.
    void Days(RectNode tile, int run)
    {
        const float size = 62, pitch = 74;
        for (int day = 0; day < BrassDays; day++)
        {
            bool reached = day < run, last = day + 1 == BrassDays;
            var field = StampField(tile, reached ? Palette.Mustard : Plate, reached ? Halo : Color.White, 184 + pitch * day, 174, size);
            Picture(field, Catalog.Icon(last ? "crown" : "star"), field.SizeDelta.X / 2, field.SizeDelta.Y / 2, 0.86f * size, reached ? 1 : 0.42f);
        }
    }

    void Week(RectNode tile, WeekSave week)
    {
        Picture(tile, Catalog.Icon("clipboard"), 76, 86, 110);
        if (Shop.State.Data.stamps > 0) Fitted(Say(tile, Tr.F("Damga: {0}", Shop.State.Data.stamps), 26, 12, 146, 126, 44, SoftInk, Align.Center), 16).Bold = true;
        Say(tile, Tr.Get("Haftanın hedefi"), 34, 152, 18, 340, 50).Bold = true;
        if (!week.done) Say(tile, "+" + Money.Whole(Shop.Paper.Reward), 34, 496, 18, 176, 50, MoneyIn, Align.Right).Bold = true;
        string challenge = LocalPaper.Challenge(week);
        Say(tile, week.done ? Tr.F("Tamam! {0}", challenge) : challenge, SmallText, 152, 66, 520, 68, SoftInk);
        Progress(tile, week.progress, week.target, Palette.Mint);
    }

    static void Progress(RectNode tile, int reached, int target, Color colour)
    {
        Bar(tile, target < 1 ? 0 : (float)reached / target, new(152, -152), 340, colour);
        Say(tile, $"{Grouped(Math.Min(reached, target))}/{Grouped(target)}", SmallText, 508, 142, 168, 46).Bold = true;
    }
}
