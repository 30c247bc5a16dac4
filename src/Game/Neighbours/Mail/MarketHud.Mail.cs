/*
 * Draws the mail button with its count, and the card behind it. BuildMail makes the button hidden;
 * the director then shows it and sets the number through SetMail. ShowMail builds the card from
 * three rows, which read their state from the director as they are built. A press that returns
 * true calls ShowMail again, and that is how the rows come to show the new state.
 */
namespace Pennyway;

/// "Posta": the day's envelope, the gifts for days of play, and the letters.
partial class MarketHud
{
    const float MailButtonHigh = 110;

    static readonly Vector2 RightMiddle = new(1, 0.5f);

    Label? mailCount;

    partial void BuildMail()
    {
        mailButton = UIBuild.IconButton("Mail", roam, Catalog.Icon("cat"), Tr.Get("Posta"), Palette.Lilac, () => director.OpenMail(), 16);
        UIBuild.Anchor(mailButton.Rect, new(0, 1), new(40, -340), ColumnSize);
        mailCount = UIBuild.Badge(mailButton.Node, Palette.Coral, Palette.Cream);
        // The badge's label sits on a plate, its parent, so the plate is what gets switched off.
        // Both stay dark until SetMail.
        mailCount.Node.Parent!.Active = mailButton.Node.Active = false;
    }

    public void SetMail(bool open, int waiting)
    {
        // Before BuildMail, or once the button is gone, there is nothing to update.
        if (!mailButton.Alive) return;
        PopUp(mailButton.Node, open, PopSeconds);
        StackLeftColumn();
        SetBadge(mailCount, waiting, PopSeconds);
    }

    public void ShowMail()
    {
        var face = OpenModal(new(1240, 960));
        Header(face, "cat", Tr.Get("Posta kutusu"), Palette.Lilac);
        // The rows follow one another downwards: 146 + 270 ends at 416 and the next starts at 430;
        // 430 + 190 ends at 620, the last starts at 640 and ends at 810. Close takes the lowest
        // 120 of the 960, so a taller row means moving those below it.
        EnvelopeRow(MailPanel(face, -146, 270));
        OpenDaysRow(MailPanel(face, -430, 190));
        LettersRow(MailPanel(face, -640, 170));
        var end = UIBuild.Button("Close", face, Tr.Get("Kapat"), Palette.Cream, 40, CloseModal);
        UIBuild.Anchor(end.Rect, BottomMiddle, new(0, 24), new(300, 96));
    }

    void EnvelopeRow(RectNode row)
    {
        Label(row, Tr.Get("Ruvev'un zarfı"), 40, new(36, -22), new(800, 56));
        // A missing or disabled service is null and fails this pattern just as a locked one does,
        // so the three share this line. Below it `daily` is certain to be unlocked.
        if (director.Daily is not { IsUnlocked: true } daily)
        {
            Label(row, Tr.Get("Yarın açılıyor: her gün küçük bir hediye"), 32, new(36, -100), new(1000, 60), Faded);
            return;
        }
        for (int day = 0; day < daily.DayCount; day++) DayTile(row, daily, day);
        if (daily.CanClaim)
        {
            // The claim's result goes back to MailButton: true builds the card anew, now with the
            // claimed state; false leaves it standing.
            MailButton(row, "Take", "Al", Palette.Coral, 46, new(-36, -20), button => director.ClaimDaily(ScreenRect(button.Rect).Center));
            return;
        }
        var left = daily.TimeUntilNext;
        // TotalHours keeps whole days in the count and Minutes is only the remainder: 25 hours and
        // 10 minutes reads 25 and 10, where Hours would give 1.
        Line(row, "Again", Tr.F("Yarın yine\n<size=75%>{0} sa {1} dk</size>", (int)left.TotalHours, left.Minutes), 32, Faded, Align.Center, RightMiddle, new(-36, -20), new(240, 110));
    }

    void DayTile(RectNode row, IDailyRewardService daily, int day)
    {
        // Days count from 0. With two claimed, NextDay at 2 and a gift to take, tiles 0 and 1 are
        // mint, tile 2 is mustard and the rest are cream. Once today's gift is taken no tile is
        // mustard.
        bool today = daily.CanClaim && day == daily.NextDay, taken = day < daily.ClaimedCount;
        var panel = UIBuild.Panel("Day" + Number(day), row, White, raycast: false);
        UIKit.Skin(panel, "slot");
        panel.Color = today ? Palette.Mustard : taken ? Palette.Mint : Palette.Cream;
        var tile = panel.Rect;
        // Tiles are 110 wide and start every 122, which leaves 12 between them; the third starts
        // at 36 + 244 = 280.
        UIBuild.Anchor(tile, TopLeft, new(36 + 122 * day, -88), new(110, 150));
        Line(tile, "Day", Tr.F("{0}. gün", day + 1), 28, Palette.Ink, Align.Center, TopMiddle, new(0, -16), new(104, 40));
        // Amounts are in cents and the rest is cut off, so 250 reads $2. A day without a reward
        // gets an empty text.
        var gift = taken ? Tr.Get("Alındı") : daily.RewardFor(day) is { } reward ? "$" + Number((int)(reward.Amount / 100)) : "";
        var worth = Line(tile, "Gift", gift, taken ? 26 : 30, Palette.Ink, Align.Center, BottomMiddle, new(0, 26), new(94, 44));
        worth.Bold = !taken;
        Fitted(worth, 18);
        if (today) Pop(tile, 0.4f);
    }

    void OpenDaysRow(RectNode row)
    {
        Label(row, Tr.F("<size=150%><b>{0}</b></size>  gündür açık", director.OpenDays), 40, new(36, -30), new(800, 80));
        // Has to return before the table is read, because -1 is no index.
        if (director.NextMilestone < 0)
        {
            Label(row, Tr.Get("Mahallenin en eski dükkanı!"), 30, new(36, -120), new(860, 50), Faded);
            return;
        }
        var (days, cents) = MarketDirector.OpenMilestones[director.NextMilestone];
        var gift = days == MarketDirector.CeremonyDays ? Tr.F("{0}. gün: açılış töreni · {1} ve kapıya balon kemeri", days, Money.Format(cents)) : Tr.F("{0}. gün hediyesi: {1}", days, Money.Format(cents));
        Fitted(Line(row, "Next", gift, 30, Faded, Align.Left, TopLeft, new(36, -120), new(820, 50)), 22);
        // In the other branch OpenDays is still below `days`, so the number of days left is at
        // least 1.
        if (director.MilestoneWaiting) MailButton(row, "Milestone", "Al", Palette.Coral, 46, new(-36, 0), button => director.ClaimMilestone(ScreenRect(button.Rect).Center));
        else Line(row, "Left", Tr.F("{0} gün kaldı", days - director.OpenDays), 32, Faded, Align.Center, RightMiddle, new(-36, 0), new(240, 60));
    }

    void LettersRow(RectNode row)
    {
        int unread = director.Regulars.Unread;
        Label(row, unread > 0 ? Tr.F("{0} okunmamış mektup", unread) : Tr.Get("Yeni mektup yok"), 38, new(36, -30), new(600, 56));
        Label(row, Tr.CatNow + ": " + director.Bond.Title + " · " + Tr.Get(director.Bond.FedToday ? "karnı tok" : "maması bekliyor"), 28, new(36, -96), new(600, 44), Faded);
        // Kept letters are offered only when nothing is unread, so Read and Letters can share the
        // place at the right.
        bool kept = unread == 0 && director.KeptLetters(null).Count > 0;
        // Moves left by 260 when another button stands at the right: its width of 240 and a gap of
        // 20. The press returns false because it leads away from this card, which must not be
        // built again on top.
        MailButton(row, "Ruvev", "Ruvev", Palette.Lilac, 40, new(unread > 0 || kept ? -296 : -36, 0), _ => { director.OpenCatCorner(); return false; });
        if (unread > 0) MailButton(row, "Read", "Oku", Palette.Sky, 46, new(-36, 0), _ => { director.ReadLetters(); return false; });
        else if (kept) MailButton(row, "Letters", "Mektuplar", Palette.Sky, 40, new(-36, 0), _ => { director.RereadLetters(null, ShowMail); return false; });
    }

    /// At the row's right; a press that was paid builds the card anew.
    void MailButton(RectNode row, string name, string text, Color colour, float size, Vector2 at, Func<Button, bool> press)
    {
        // Declared before it is made, because the press needs the button itself: the claims take
        // its place on the screen as the start of the coins' flight.
        Button? button = null;
        button = UIBuild.Button(name, row, Tr.Get(text), colour, size, () => { if (press(button!)) ShowMail(); });
        UIBuild.Anchor(button.Rect, RightMiddle, at, new(240, MailButtonHigh));
    }
}
