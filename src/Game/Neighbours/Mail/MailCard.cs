using static Pennyway.CardKit;

namespace Pennyway;

/// "Posta": the day's envelope, the gifts for days of play, and the letters.
sealed class MailCard(Mailbox mail) : HudPart(mail.Shop)
{
    const float ButtonHigh = 110;

    public void Show()
    {
        var face = Hud.OpenModal(new(1240, 960));
        Header(face, "cat", Tr.Get("Posta kutusu"), Palette.Lilac);
        EnvelopeRow(MailPanel(face, -146, 270));
        OpenDaysRow(MailPanel(face, -430, 190));
        LettersRow(MailPanel(face, -640, 170));
        var end = UIBuild.Button("Close", face, Tr.Get("Kapat"), Palette.Cream, 40, Hud.CloseModal);
        UIBuild.Anchor(end.Rect, BottomMiddle, new(0, 24), new(300, 96));
        if (!mail.HasWheel) return;
        var wheel = UIBuild.Button("Wheel", face, Loc.Get("spin.title"), mail.WheelWaits ? Palette.Mustard : Palette.Cream, 40, mail.OpenWheel);
        UIBuild.Anchor(wheel.Rect, new(1, 0), new(-48, 24), new(300, 96));
        Hud.SetBadge(UIBuild.Badge(wheel.Node, Palette.Coral, Palette.Cream), mail.WheelWaits ? 1 : 0, 0);
    }

    void EnvelopeRow(RectNode row)
    {
        Caption(row, Tr.Get("Ruvev'un zarfı"), 40, new(36, -22), new(800, 56));
        if (mail.Daily is not { IsUnlocked: true } daily)
        {
            Caption(row, Tr.Get("Yarın açılıyor: her gün küçük bir hediye"), 32, new(36, -100), new(1000, 60), Faded);
            return;
        }
        for (int day = 0; day < daily.DayCount; day++) DayTile(row, daily, day);
        if (daily.CanClaim)
        {
            bool twice = mail.MayDouble;
            RowButton(row, "Take", "Al", Palette.Coral, 46, new(-36, twice ? -70 : -20), button => mail.ClaimDaily(MiddleOf(button.Rect)));
            if (twice) TwoLines(RowButton(row, "Twice", Shop.Favours.Label(Tr.Get("Al ×2")), Palette.Cream, 36, new(-36, 50), button =>
            {
                mail.ClaimDailyTwice(MiddleOf(button.Rect), Show);
                return false;
            }), 70);
            return;
        }
        var left = daily.TimeUntilNext;
        Words(row, "Again", Tr.F("Yarın yine\n<size=75%>{0} sa {1} dk</size>", (int)left.TotalHours, left.Minutes), 32, Faded, Align.Center, RightMiddle, new(-36, -20), new(240, 110));
    }

    void DayTile(RectNode row, IDailyRewardService daily, int day)
    {
        bool today = daily.CanClaim && day == daily.NextDay, taken = day < daily.ClaimedCount;
        var panel = UIBuild.Panel("Day" + Number(day), row, White, raycast: false);
        UIKit.Skin(panel, "slot");
        panel.Color = today ? Palette.Mustard : taken ? Palette.Mint : Palette.Cream;
        var tile = panel.Rect;
        UIBuild.Anchor(tile, TopLeft, new(36 + 122 * day, -88), new(110, 150));
        Words(tile, "Day", Tr.F("{0}. gün", day + 1), 28, Palette.Ink, Align.Center, TopMiddle, new(0, -16), new(104, 40));
        var gift = taken ? Tr.Get("Alındı") : daily.RewardFor(day) is { } reward ? "$" + Number((int)(reward.Amount / 100)) : "";
        var worth = Words(tile, "Gift", gift, taken ? 26 : 30, Palette.Ink, Align.Center, BottomMiddle, new(0, 26), new(94, 44));
        worth.Bold = !taken;
        Fitted(worth, 18);
        if (today) Hud.Pop(tile, 0.4f);
    }

    void OpenDaysRow(RectNode row)
    {
        Caption(row, Tr.F("<size=150%><b>{0}</b></size>  gündür açık", mail.OpenDays), 40, new(36, -30), new(800, 80));
        if (mail.NextMilestone < 0)
        {
            Caption(row, Tr.Get("Mahallenin en eski dükkanı!"), 30, new(36, -120), new(860, 50), Faded);
            return;
        }
        var (days, cents) = Mailbox.Milestones[mail.NextMilestone];
        var gift = days == Mailbox.CeremonyDays ? Tr.F("{0}. gün: açılış töreni · {1} ve kapıya balon kemeri", days, Money.Format(cents)) : Tr.F("{0}. gün hediyesi: {1}", days, Money.Format(cents));
        Fitted(Words(row, "Next", gift, 30, Faded, Align.Left, TopLeft, new(36, -120), new(820, 50)), 22);
        if (mail.MilestoneWaiting) RowButton(row, "Milestone", "Al", mail.Daily is { IsUnlocked: true, CanClaim: true } ? Palette.Mint : Palette.Coral, 46, new(-36, 0), button => mail.ClaimMilestone(ScreenRect(button.Rect).Center));
        else Words(row, "Left", Tr.F("{0} gün kaldı", days - mail.OpenDays), 32, Faded, Align.Center, RightMiddle, new(-36, 0), new(240, 60));
    }

    void LettersRow(RectNode row)
    {
        int unread = Shop.Regulars.Unread;
        Caption(row, unread > 0 ? Tr.F("{0} okunmamış mektup", unread) : Tr.Get("Yeni mektup yok"), 38, new(36, -30), new(600, 56));
        Caption(row, Tr.CatNow + " · " + Shop.CatCare.Bond.Title + " · " + Tr.Get(Shop.CatCare.Bond.FedToday ? "karnı tok" : "maması bekliyor"), 28, new(36, -96), new(600, 44), Faded);
        bool kept = unread == 0 && Shop.Notebook.KeptLetters(null).Count > 0;
        RowButton(row, "Ruvev", "Ruvev", Palette.Cream, 40, new(unread > 0 || kept ? -296 : -36, 0), _ => { Shop.CatCare.OpenCorner(); return false; });
        if (unread > 0) RowButton(row, "Read", "Oku", Palette.Sky, 46, new(-36, 0), _ => { mail.ReadLetters(); return false; });
        else if (kept) RowButton(row, "Letters", "Mektuplar", Palette.Cream, 40, new(-36, 0), _ => { Shop.Notebook.Reread(null, Show); return false; });
    }

    /// At the row's right; a press that was paid builds the card anew.
    Button RowButton(RectNode row, string name, string text, Color colour, float size, Vector2 at, Func<Button, bool> press)
    {
        Button? button = null;
        button = UIBuild.Button(name, row, Tr.Get(text), colour, size, () => { if (press(button!)) Show(); });
        UIBuild.Anchor(button.Rect, RightMiddle, at, new(240, ButtonHigh));
        return button;
    }
}
