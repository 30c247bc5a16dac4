using static Pennyway.CardKit;

namespace Pennyway;

/// The shop's standing in the neighbourhood: stars, the run of good days, and the week's challenge.
sealed class NeighbourhoodCard(Reputation reputation) : HudPart(reputation.Shop)
{
    public void Show()
    {
        var data = Shop.State.Data;
        int stars = reputation.Stars, next = stars < ShopStars.Steps.Length ? ShopStars.Steps[stars] : -1, before = stars == 0 ? 0 : ShopStars.Steps[stars - 1];
        var card = Hud.OpenModal(new(1240, 960));
        Header(card, "star", Tr.Get("Mahalle"), Palette.Mustard);
        ReputationPanel(MailPanel(card, -146, 300), stars, reputation.Points, next, before);

        var run = MailPanel(card, -460, 140);
        Caption(run, data.perfectStreak < 1 ? Tr.Get("Üç yıldızlı gün serisi") : Tr.F("<b>{0}</b> gündür üç yıldız", data.perfectStreak), 38, new(36, -24), new(760, 56));
        Fitted(Caption(run, Tr.F("En uzun seri {0} gün · 7 gün: pirinç plaket, 30 gün: altın", data.bestStreak), 28, new(36, -82), new(1100, 48), Faded));

        WeekPanel(MailPanel(card, -614, 190), Shop.Paper.Week, LocalPaper.Challenge(Shop.Paper.Week), data.stamps);
        Buttons(card, Shop.Paper.HasLast ? Shop.Paper.ShowLast : null);
    }

    void ReputationPanel(RectNode panel, int stars, int points, int nextAt, int prevAt)
    {
        Caption(panel, Tr.Get("İtibar yıldızları"), 40, new(36, -22), new(700, 54));
        StarRow(panel, stars, new(-260, -138), 80);
        bool all = nextAt < 1;
        Fitted(Caption(panel, all ? Tr.F("İtibar {0} · beş yıldız: mahallenin efsanesi", points) : Tr.F("İtibar {0} · sonraki yıldız {1}", points, nextAt), 30, new(620, -96), new(520, 50), Faded), 20).Wrap = Wrap.None;
        Bar(panel, all ? 1 : prevAt == nextAt ? 0 : (float)(points - prevAt) / (nextAt - prevAt), new(620, -156), 520, Brass);
        var key = Caption(panel, Tr.Get("Üç yıldızlı gün +1 · puan 4.3+ +1 · mektup +2 · yeni dost +2 · albüm seti +3 · süs +1 · mükemmel hafta +5"), 28, new(36, -198), new(1110, 92), Faded);
        Fitted(key).LineSpacing = -20;
    }

    static void WeekPanel(RectNode panel, WeekSave week, string challenge, int stamps)
    {
        int reached = Math.Min(week.progress, week.target);
        Caption(panel, Tr.Get("Haftanın hedefi"), 34, new(36, -18), new(700, 50));
        Caption(panel, week.done ? Tr.F("{0} · tamam!", challenge) : challenge, 30, new(36, -70), new(760, 50));
        Bar(panel, week.target < 1 ? 0 : (float)week.progress / week.target, new(36, -134), 640, Palette.Mint);
        Caption(panel, $"{Number(reached)}/{Number(week.target)}", 30, new(700, -120), new(200, 44), Faded);
        Caption(panel, Tr.F("Damga: {0}", stamps), 30, new(930, -24), new(220, 44), Faded);
    }

    void Buttons(RectNode card, Action? openPaper)
    {
        List<Button> row = [];
        if (openPaper != null) row.Add(UIBuild.Button("Paper", card, Tr.Get("Son gazete"), Palette.Sky, 38, openPaper));
        if (Shop.Reviews.Open) row.Add(UIBuild.Button("Reviews", card, Tr.Get("Yorumlar"), Palette.Lilac, 38, Shop.Reviews.Show));
        row.Add(UIBuild.Button("Close", card, Tr.Get("Kapat"), Palette.Cream, 40, Hud.CloseModal));
        for (var i = 0; i < row.Count; i++) UIBuild.Anchor(row[i].Rect, new(0.5f, 0), new((i - (row.Count - 1) / 2f) * 350, 24), new(320, 96));
    }
}
