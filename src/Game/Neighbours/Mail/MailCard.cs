using static Pennyway.CardKit;

namespace Pennyway;

/// "Posta": the day's envelope, and below it the gifts for days of play, the letters, the cat and the wheel.
sealed class MailCard(Mailbox mail) : HudPart(mail.Shop)
{
    const float ButtonHigh = 110;
    const float SpotWide = 281, SpotHigh = 468, SpotTop = 452;

    static readonly Color quietPaper = Color.Hex("F7EDE0");

    bool loud;

    public void Show()
    {
        var face = Hud.OpenModal(new(1240, 960));
        var header = Header(face, "letter", Tr.Get("Posta kutusu"), Palette.Lilac);
        if (Shop.Window.Shown) ToShopWindow(header);
        Hud.Close(face);
        loud = false;
        EnvelopeRow(MailPanel(face, -146, 290));

        float x = 30, wide = mail.HasWheel ? SpotWide : (1168 - 28) / 3f;
        OpenDays(Spot("gift"));
        Letters(Spot("letter", Shop.Regulars.Unread > 0));
        Cat(Spot("cat"));
        if (mail.HasWheel) Wheel(Spot("wheel"));

        RectNode Spot(string icon, bool on = true)
        {
            var spot = Showcase(face, "Spot_" + icon, Catalog.Icon(icon), x, SpotTop, wide, SpotHigh, 150, on ? null : quietPaper, on ? 1 : 0.5f);
            x += wide + 14;
            return spot;
        }
    }

    void ToShopWindow(RectNode header)
    {
        var button = UIBuild.Button("Shop", header, Tr.Get("Hediyeler"), Palette.Cream, 36, () =>
        {
            Hud.CloseModal();
            Shop.Window.Open();
        });
        UIBuild.Anchor(button.Rect, RightMiddle, new(-84, 0), new(270, 80));
        Picture("Gift", UIBuild.Face(button), Catalog.Icon("gift"), new(0, 0.5f), new(44, 0), 62);
        UIBuild.Stretch(button.Node.Find<Label>()!.Rect, 78, 32);
        FitLabel(button, 20, 36);
        if (Shop.Window.Gifts > 0) ((RectNode)UIBuild.Dot(button.Node).Node.Parent!).Active = true;
    }

    /// The first thing to take is the loud one.
    Color Waits(bool waits)
    {
        bool first = waits && !loud;
        loud |= waits;
        return first ? Palette.Coral : Palette.Cream;
    }

    void EnvelopeRow(RectNode row)
    {
        Caption(row, $"<b>{Tr.Get("Günlük hediye")}</b> · {Tr.Get("Ruvev'in zarfı")}", 36, new(36, -18), new(800, 56));
        if (mail.Daily is not { IsUnlocked: true } daily)
        {
            Caption(row, Tr.Get("Dükkânın 2. gününde açılır: her gün küçük bir hediye"), 32, new(36, -100), new(1000, 60), Faded);
            return;
        }
        for (int day = 0; day < daily.DayCount; day++) DayTile(row, daily, day);
        if (daily.CanClaim)
        {
            bool twice = mail.MayDouble;
            Beckon(RowButton(row, "Take", Tr.Get("Al"), Waits(true), 46, new(-30, twice ? -76 : -28), button => mail.ClaimDaily(MiddleOf(button.Rect))));
            if (twice) TwoLines(RowButton(row, "Twice", Shop.Favours.Label(Tr.Get("Al ×2")), Palette.Cream, 36, new(-30, 50), button =>
            {
                mail.ClaimDailyTwice(MiddleOf(button.Rect), Show);
                return false;
            }), 65);
            return;
        }
        var left = daily.TimeUntilNext;
        Words(row, "Again", Tr.F("Gece yarısı yenisi\n<size=75%>{0} sa {1} dk</size>", (int)left.TotalHours, left.Minutes), 32, Faded, Align.Center, RightMiddle, new(-30, -28), new(240, 110));
    }

    void DayTile(RectNode row, IDailyRewardService daily, int day)
    {
        bool today = daily.CanClaim && day == daily.NextDay, taken = day < daily.ClaimedCount;
        var tile = Tile(row, "Day" + Number(day), 30 + 122 * day, 78, 116, 188, today ? Palette.Mustard : taken ? TakenPaper : null);
        Say(tile, Tr.F("{0}. gün", day + 1), 26, 6, 10, 104, 36, null, Align.Center);
        Picture(tile, Catalog.Icon(day + 1 == daily.DayCount ? "cash_large" : "coin"), 58, 88, 76, taken ? 0.4f : 1);
        if (taken) Tick(tile, 58, 148, 54);
        else if (daily.RewardFor(day) is { } reward) Fitted(Say(tile, "$" + Number((int)(reward.Amount / 100)), 32, 6, 126, 104, 46, null, Align.Center), 18).Bold = true;
        if (today) Hud.Pop(tile, 0.4f);
    }

    // What else waits ----------------------------------------------------------------------------------------------------

    void OpenDays(RectNode spot)
    {
        if (!mail.MilestoneWaiting) Lines(spot, Tr.F("{0} gerçek gün oynadın", mail.OpenDays), "");
        if (mail.NextMilestone < 0)
        {
            Lines(spot, "", Tr.Get("Mahallenin en eski dükkânı!"));
            return;
        }
        var (days, cents) = Mailbox.Milestones[mail.NextMilestone];
        if (mail.MilestoneWaiting && days != Mailbox.CeremonyDays) Lines(spot, "+" + Money.Whole(cents), Tr.F("{0} gün oynadığın için", days));
        else Lines(spot, "", days == Mailbox.CeremonyDays ? Tr.F("{0}. gün: açılış töreni · {1} ve kapıya balon kemeri", days, Money.Whole(cents)) : Tr.F("{0}. gün hediyesi: {1}", days, Money.Whole(cents)));
        if (mail.MilestoneWaiting) Press(spot, "Milestone", Tr.Get("Al"), true, button => mail.ClaimMilestone(MiddleOf(button.Rect)));
        else Say(spot, Tr.F("{0} gerçek gün kaldı", days - mail.OpenDays), SmallText, 10, SpotHigh - 84, spot.SizeDelta.X - 20, 50, SoftInk, Align.Center);
    }

    void Letters(RectNode spot)
    {
        int unread = Shop.Regulars.Unread;
        bool kept = Shop.Notebook.KeptLetters(null).Count > 0;
        Lines(spot, unread > 0 ? Tr.F("{0} okunmamış mektup", unread) : Tr.Get("Yeni mektup yok"), kept || unread > 0 ? "" : Tr.Get("Müdavimler yazınca buraya gelir"));
        if (unread > 0) Press(spot, "Read", Tr.Get("Oku"), true, _ => { mail.ReadLetters(); return false; });
        else if (kept) Press(spot, "Letters", Tr.Get("Mektuplar"), false, _ => { Shop.Notebook.Reread(null, Show); return false; });
    }

    void Cat(RectNode spot)
    {
        var bond = Shop.CatCare.Bond;
        Lines(spot, Tr.CatNow + " · " + bond.Title, Tr.Get(bond.FedToday ? "karnı tok" : "maması bekliyor"));
        Press(spot, "Ruvev", Tr.Get("Ruvev'in köşesi"), false, _ => { Shop.CatCare.OpenCorner(); return false; });
    }

    void Wheel(RectNode spot)
    {
        mail.PrepareWheel();
        var line = Lines(spot, Loc.Get("spin.title"), mail.WheelWaits ? Tr.Get("Günde bir tur bedava") : mail.UntilWheel);
        if (!mail.WheelWaits) spot.Add(new WheelClock(mail, line!, Show));
        Press(spot, "Wheel", Loc.Get(mail.WheelWaits ? "spin.free" : "spin.title"), mail.WheelWaits, _ => { mail.OpenWheel(); return false; });
    }

    static Label? Lines(RectNode spot, string title, string line)
    {
        float wide = spot.SizeDelta.X;
        if (title.Length > 0) Say(spot, title, 32, 12, 176, wide - 24, 80, null, Align.Center).Bold = true;
        return line.Length > 0 ? Say(spot, line, 26, 14, 256, wide - 28, 92, SoftInk, Align.Center) : null;
    }

    void Press(RectNode spot, string name, string text, bool waits, Func<Button, bool> press)
    {
        var button = RowButton(spot, name, text, Waits(waits), 36, default, press);
        Lay(button.Rect, 18, SpotHigh - 118, spot.SizeDelta.X - 36, 96);
        FitLabel(button, 20, 36);
    }

    /// At the row's right; a press that was paid builds the card anew.
    Button RowButton(RectNode row, string name, string text, Color colour, float size, Vector2 at, Func<Button, bool> press)
    {
        Button? button = null;
        button = UIBuild.Button(name, row, text, colour, size, () => { if (press(button!)) Show(); });
        UIBuild.Anchor(button.Rect, RightMiddle, at, new(240, ButtonHigh));
        return button;
    }
}
