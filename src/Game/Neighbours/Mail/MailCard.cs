using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// "Posta": the cat's seven envelopes on their string, and below them the pigeonholes with the gifts for days of play, the letters, the cat and the wheel.
sealed class MailCard(Mailbox mail) : HudPart(mail.Shop)
{
    const float Wide = 1400, Left = 36, Inside = Wide - 2 * Left;
    const float StringY = 194, Pitch = 128, Envelope = 134, Todays = 160;
    const float CabinetTop = 446, CabinetHigh = 492, Frame = 18;          // the wood around each hole
    const float HoleHigh = 188, LabelHigh = 150, ButtonHigh = 92;

    static readonly Color wall = Color.Hex("E9DFF6"), hole = Color.Hex("B57F4B"), holeShade = new(0.35f, 0.2f, 0.12f, 0.25f);

    bool loud;

    public void Show()
    {
        var face = Hud.OpenModal(new(Wide, 974));
        var header = Header(face, "letter", Tr.Get("Posta kutusu"), Palette.Lilac);
        if (Shop.Window.Shown) ToShopWindow(header);
        Hud.Close(face);
        loud = false;
        Envelopes(face);

        Patch(face, "Shade", PhotoShade, Left, CabinetTop + 7, Inside, CabinetHigh, 30);
        var cabinet = Patch(face, "Cabinet", BoardWood, Left, CabinetTop, Inside, CabinetHigh, 30);
        int holes = mail.HasWheel ? 4 : 3;
        float wide = (Inside - Frame * (holes + 1)) / holes, x = Frame;
        OpenDays(Hole());
        Letters(Hole());
        Cat(Hole());
        if (mail.HasWheel) Wheel(Hole());

        RectNode Hole()
        {
            var place = Lay(UIBuild.Rect("Hole", cabinet), x, Frame, wide, CabinetHigh - 2 * Frame);
            Patch(place, "Back", hole, 0, 0, wide, HoleHigh, 18);
            Patch(place, "Shade", holeShade, 0, 0, wide, 34, 17);
            x += wide + Frame;
            return place;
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

    // The cat's envelopes ------------------------------------------------------------------------------------------------

    void Envelopes(RectNode face)
    {
        var row = Patch(face, "Row", wall, Left, 140, Inside, 288, 30);
        if (mail.Daily is not { IsUnlocked: true } daily)
        {
            Picture(row, Catalog.Icon("letter"), 130, 144, 150, 0.5f);
            Say(row, Tr.Get("Günlük hediye"), PlainText, 240, 76, 1020, 56).Bold = true;
            Say(row, Tr.Get("Dükkânın 2. gününde açılır: her gün küçük bir hediye"), SmallText, 240, 136, 1020, 80, SoftInk);
            return;
        }
        Lay(Square("String", row, Twine).Rect, 0, StringY - 140, 7 * Pitch + 36, 6);
        for (int day = 0; day < daily.DayCount; day++) Hang(row, daily, day);

        float x = 7 * Pitch + 52, wide = Inside - x - 24;
        Say(row, $"<b>{Tr.Get("Günlük hediye")}</b>\n{Tr.Get("Ruvev'in zarfı")}", SmallText, x, 18, wide, 76, null, Align.Center);
        if (!daily.CanClaim)
        {
            var left = daily.TimeUntilNext;
            Say(row, Tr.F("Gece yarısı yenisi\n<size=75%>{0} sa {1} dk</size>", (int)left.TotalHours, left.Minutes), 38, x, 108, wide, 140, SoftInk, Align.Center);
            return;
        }
        bool twice = mail.MayDouble;
        Beckon(Press(row, "Take", Tr.Get("Al"), true, x, twice ? 96 : 120, wide, twice ? 92 : 112, button => mail.ClaimDaily(MiddleOf(button.Rect)), 46));
        if (twice) TwoLines(Press(row, "Twice", Shop.Favours.Label(Tr.Get("Al ×2")), false, x, 196, wide, 80, button =>
        {
            mail.ClaimDailyTwice(MiddleOf(button.Rect), Show);
            return false;
        }, 34), 78);
    }

    /// Pegged to the string; today's is the large one, and the cat sits over it.
    void Hang(RectNode row, IDailyRewardService daily, int day)
    {
        bool today = daily.CanClaim && day == daily.NextDay, taken = day < daily.ClaimedCount, last = day + 1 == daily.DayCount;
        float x = 30 + Pitch * (day + 0.5f), size = today ? Todays : Envelope, high = StringY - 140;
        if (today) Patch(row, "Today", Color.White.With(0.75f), x - Pitch / 2 - 6, 10, Pitch + 12, 232, 26);
        var letter = Lay(UIBuild.Rect("Day" + Number(day), row), x - size / 2, high - (today ? 16 : 6), size, size);
        if (today) Answers(Picture(letter, Catalog.Icon("cat"), size / 2, 8, 78), cat: true);  // she guards it
        Picture(letter, Catalog.Icon(last ? "gift" : "letter"), size / 2, size / 2 + 8, size).Color = (last ? Color.White : Envelope(day)).With(taken ? 0.35f : 1);
        if (!today) Patch(letter, "Peg", CounterWood, size / 2 - 8, 0, 16, 36, 6);
        if (taken) Tick(letter, size / 2, size / 2 + 12, 54);
        letter.LocalRotation = Maths.Euler(0, 0, today ? 0 : (day * 5 % 7 - 3) * 1.2f);
        Say(row, Tr.F("{0}. gün", day + 1), SmallText, x - Pitch / 2 + 2, 192, Pitch - 4, 36, SoftInk, Align.Center);
        if (taken && daily.RewardFor(day) is { } reward) Say(row, "+" + Money.Whole(reward.Amount), 32, x - Pitch / 2 + 4, 228, Pitch - 8, 46, SoftInk, Align.Center).Bold = true;
        if (today) Hud.Pop(letter, 0.4f);
    }

    // The pigeonholes ----------------------------------------------------------------------------------------------------

    void OpenDays(RectNode place)
    {
        Stand(place, Catalog.Icon("gift"), mail.MilestoneWaiting ? 1 : 0.75f);
        if (mail.NextMilestone < 0)
        {
            Tell(place, Tr.F("{0} gündür beraberiz", mail.OpenDays), Tr.Get("Mahallenin en eski dükkânı!"));
            return;
        }
        var (days, cents) = Mailbox.Milestones[mail.NextMilestone];
        bool ceremony = days == Mailbox.CeremonyDays;
        var prize = ceremony ? Tr.F("{0}. gün: açılış töreni, {1} ve kapıya balon kemeri", days, Money.Whole(cents)) : Tr.F("{0}. gün hediyesi: {1}", days, Money.Whole(cents));
        if (mail.MilestoneWaiting)
        {
            Tell(place, ceremony ? "" : "+" + Money.Whole(cents), ceremony ? prize : Tr.F("{0}. günümüzün hatırına", days));
            Drawer(place, "Milestone", Tr.Get("Al"), true, button => mail.ClaimMilestone(MiddleOf(button.Rect)));
            return;
        }
        Tell(place, Tr.F("{0} gündür beraberiz", mail.OpenDays), prize);
        Say(place, Tr.F("{0} gün daha uğra", days - mail.OpenDays), SmallText, 8, HoleHigh + LabelHigh + 22, place.SizeDelta.X - 16, ButtonHigh, Palette.Ink, Align.Center).Bold = true;
    }

    void Letters(RectNode place)
    {
        int unread = Shop.Regulars.Unread;
        bool kept = Shop.Notebook.KeptLetters(null).Count > 0;
        for (int i = Math.Clamp(unread, 1, 3) - 1; i > 0; i--) Stand(place, Catalog.Icon("letter"), 1, new(26 * i, -14 * i));
        Stand(place, Catalog.Icon("letter"), unread > 0 ? 1 : 0.35f);
        Tell(place, unread > 0 ? Tr.F("{0} okunmamış mektup", unread) : Tr.Get("Yeni mektup yok"), kept || unread > 0 ? "" : Tr.Get("Müdavimler yazınca buraya gelir"));
        if (unread > 0) Drawer(place, "Read", Tr.Get("Oku"), true, _ => { mail.ReadLetter(); return false; });
        else if (kept) Drawer(place, "Letters", Tr.Get("Mektuplar"), false, _ => { Shop.Notebook.Reread(null, Show); return false; });
    }

    void Cat(RectNode place)
    {
        var bond = Shop.CatCare.Bond;
        Answers(Stand(place, Catalog.Icon("cat")), cat: true);
        Tell(place, Tr.CatNow + " · " + bond.Title, Tr.Get(bond.FedToday ? "karnı tok" : "maması bekliyor"));
        Drawer(place, "Ruvev", Tr.Get("Ruvev'in köşesi"), false, _ => { Shop.CatCare.OpenCorner(); return false; });
    }

    void Wheel(RectNode place)
    {
        mail.PrepareWheel();
        Stand(place, Catalog.Icon("wheel"));
        var line = Tell(place, Loc.Get("spin.title"), mail.WheelWaits ? Tr.Get("Günde bir tur bedava") : mail.UntilWheel);
        if (!mail.WheelWaits) place.Add(new WheelClock(mail, line!, Show));
        Drawer(place, "Wheel", Loc.Get(mail.WheelWaits ? "spin.free" : "spin.title"), mail.WheelWaits, _ => { mail.OpenWheel(); return false; });
    }

    /// On the floor of its hole.
    static Image Stand(RectNode place, Sprite? thing, float alpha = 1, Vector2 aside = default)
    {
        const float size = 164;
        return Picture(place, thing, place.SizeDelta.X / 2 + aside.X, HoleHigh - 6 - size / 2 + aside.Y, size, alpha);
    }

    /// The paper label below a hole. Answers its second line.
    static Label? Tell(RectNode place, string title, string line)
    {
        var label = Patch(place, "Label", PolaroidWhite, 0, HoleHigh + 10, place.SizeDelta.X, LabelHigh, 16);
        var words = UIBuild.Stretch(Column(label, 2, Align.Center), 10, 10, 6, 6);
        if (title.Length > 0) Line(words, title, 32, align: Align.Center).Bold = true;
        return line.Length > 0 ? Line(words, line, SmallText, SoftInk, Align.Center) : null;
    }

    void Drawer(RectNode place, string name, string text, bool waits, Func<Button, bool> press) =>
        Press(place, name, text, waits, 0, HoleHigh + LabelHigh + 20, place.SizeDelta.X, ButtonHigh, press, 36);

    /// A press that was paid builds the card anew.
    Button Press(RectNode place, string name, string text, bool waits, float x, float y, float wide, float high, Func<Button, bool> press, float size)
    {
        Button? button = null;
        button = Act(place, name, text, Waits(waits), x, y, wide, high, () => { if (press(button!)) Show(); }, size);
        FitLabel(button, 20, size);
        return button;
    }
}
