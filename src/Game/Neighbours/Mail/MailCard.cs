/*
 * Builds the mailbox card from what the mailbox and the shop's services report at that moment.
 * Show opens the modal, then fills the envelope row and the three holes in a fixed order, because
 * Waits gives the strong colour to the first button with something to take, and `highlighted`
 * carries that from one section to the next. The buttons below the header go through Press: their
 * callback answers true when the card has to be built anew, which runs Show again, and false when
 * another card or a later callback takes over.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>"Posta": the cat's seven envelopes on their string, and below them the pigeonholes with the gifts for days of play,
/// the letters and the cat.</summary>
sealed class MailCard(Mailbox mail) : HudPart(mail.Shop)
{
    /// <summary>
    /// Used for the rope and for the envelopes, so that both move together when it changes.
    /// </summary>
    const float StringY = 54;                                             // canvas units from the row's upper edge
    const float EnvelopeSize = 124;                                       // canvas units
    const float TodaysSize = 148;                                         // canvas units, of the one that can be opened
    const float FrameWidth = 18;                                          // canvas units of wood around each hole
    const float HoleHeight = 188;                                         // canvas units
    const float ButtonHeight = 92;                                        // canvas units

    static readonly Color wall = Color.Hex("E9DFF6");
    static readonly Color hole = Color.Hex("B57F4B");
    static readonly Color holeShade = new(0.35f, 0.2f, 0.12f, 0.25f);

    /// <summary>
    /// Set by Waits while the card is being built, and cleared by each Show.
    /// </summary>
    bool highlighted;                                                     // something to take has been shown so

    public void Show()
    {
        var face = Hud.OpenModal(new(1400, 974));
        var header = Header(face, "letter", Tr.Get("Posta kutusu"), Palette.Lilac);
        if (Shop.FreeGifts.InUse) ToFreeGifts(header);
        Hud.AddCross(face);
        // Has to be cleared before the first button is made; otherwise a card that is built again
        // would have no loud button.
        highlighted = false;
        var body = Body(Column(face));
        Envelopes(Patch(body, "Row", wall, 0, 296, 30));

        var cabinet = Patch(body, "Cabinet", BoardWood, 0, 0, 30);
        UIKit.Lift(cabinet.Get<Image>(), default, 0);
        var holes = UIBuild.Stretch(Row(cabinet, FrameWidth), FrameWidth, FrameWidth, FrameWidth, FrameWidth);
        // The order of these calls decides both the place in the row and which waiting button
        // becomes the loud one.
        OpenDays(Hole());
        Letters(Hole());
        Cat(Hole());

        // Each call adds one more hole to the row, all with the same share of its width.
        RectNode Hole() => Share(holes, 8);
    }

    void ToFreeGifts(RectNode header)
    {
        var button = HeaderButton(header, "Shop", "gift", Tr.Get("Hediyeler"), 290, () => Hud.Lead(Shop.FreeGifts.OpenCard, Show));
        if (Shop.FreeGifts.Gifts > 0) ((RectNode)UIBuild.Dot(button.Node).Node.Parent!).Active = true;
    }

    // The first thing to take is the loud one.
    Color Waits(bool waits)
    {
        // With an envelope and a milestone both waiting, the envelope's button turns coral and the
        // milestone's stays cream. A button that doesn't wait is cream and leaves the flag alone.
        bool first = waits && !highlighted;
        highlighted |= waits;
        return first ? Palette.Coral : Palette.Cream;
    }

    // The cat's envelopes ------------------------------------------------------------------------------------------------

    void Envelopes(RectNode wall)
    {
        var row = UIBuild.Stretch(Row(wall, 24), 20, 20, 16, 16);
        // Without the daily service, or while it is locked, the row only explains the gift;
        // neither string nor button is made.
        if (mail.Daily is not { IsUnlocked: true } daily)
        {
            Picture(row, Catalog.Icon("letter"), 190).Alpha = 0.5f;
            var told = Filling(Column(row, 8, Align.Left));
            Line(told, Tr.Get("Günlük hediye"), 44).Bold = true;
            Line(told, Tr.Get("Dükkânın 2. gününde açılır: her gerçek gün küçük bir hediye"), 34, SoftInk);
            return;
        }
        var line = Filling(UIBuild.Rect("String", row));
        var rope = Square("Rope", line, Twine).Rect;
        // Anchored to the upper edge, 6 units thick. It starts 20 units further left to cover the
        // row's inset.
        UIBuild.Span(rope, new(0, 1), Vector2.One, new(-20, -StringY - 6), new(0, -StringY));
        var days = UIBuild.Stretch(Row(line, 0));
        for (int day = 0; day < daily.DayCount; day++) Hang(days, daily, day);

        var side = Sized(Column(row, 8, Align.Center), 420, 0);
        Line(side, Tr.Get("Her gerçek gün bir hediye"), PlainText, align: Align.Center).Bold = true;
        // Leaves before a button is made, so the coral colour remains free for a milestone or a
        // letter.
        if (!daily.CanClaim)
        {
            // Whole hours and the minutes left over: 5 h 42 min 50 s reads as 5 and 42.
            var left = daily.TimeUntilNext;
            var next = Tr.F("Gece yarısı yenisi\n<size=75%>{0} sa {1} dk</size>", (int)left.TotalHours, left.Minutes);
            Line(side, next, 42, SoftInk, Align.Center);
            return;
        }
        bool twice = mail.MayDouble;
        if (!twice) Line(side, Tr.Get("Ruvev'in zarfı"), 30, SoftInk, Align.Center);
        // Answers whether the gift was claimed; if so, Press builds the card anew and the envelope
        // appears as taken.
        Main(Press(side, "Take", Tr.Get("Al"), waits: true, 110, button => mail.ClaimDaily(MiddleOf(button.Rect)), 48));
        if (!twice) return;
        var second = Press(side, "Twice", Shop.Favours.Label(Tr.Get("İki katını al|posta")), waits: false, 88, button =>
        {
            // Show goes along as the callback, so this press answers false; answering true would
            // rebuild the card at once as well.
            mail.ClaimDailyTwice(MiddleOf(button.Rect), Show);
            return false;
        });
        TwoLines(second, 80);
    }

    // Pegged to the string; today's is the large one, and the cat sits over it.
    void Hang(RectNode days, IDailyRewardService daily, int day)
    {
        // Depends on CanClaim too: once the day's gift is taken, no envelope is large until the
        // next one can be opened.
        bool today = daily.CanClaim && day == daily.NextDay;
        // Days count from 0, so with seven of them day 6 is the last, and it shows a gift instead
        // of an envelope.
        bool taken = day < daily.ClaimedCount, last = day + 1 == daily.DayCount;
        var place = Filling(UIBuild.Rect("Day" + Number(day), days));
        if (today) UIBuild.Stretch(Patch(place, "Today", Color.White.With(0.75f), 0, 0, 26), 0, 0, 4, 0);
        var column = UIBuild.Stretch(Column(place, 2));
        float size = today ? TodaysSize : EnvelopeSize;
        // The same room for each day, although today's envelope is larger, keeps the numbers below
        // in one line.
        var room = Space(column, EnvelopeSize, 188);
        var letter = UIBuild.Anchor(UIBuild.Rect("Letter", room), TopMiddle, new(0, (today ? 16 : 6) - StringY), new(size));
        if (today) Answers(PictureAt(letter, Catalog.Icon("cat"), size / 2, 8, 78), cat: true);    // she guards it
        var picture = PictureAt(letter, Catalog.Icon(last ? "gift" : "letter"), size / 2, size / 2 + 8, size);
        picture.Color = (last ? Color.White : Envelope(day)).With(taken ? 0.35f : 1);
        if (!today) PatchAt(letter, "Peg", CounterWood, size / 2 - 8, 0, 16, 36, 6);
        if (taken) Tick(letter, size / 2, size / 2 + 12, 54);
        // Tilts that look random but stay the same whenever the card is rebuilt: day 0 gives (0 -
        // 3) * 1.2 = -3.6 degrees, day 1 gives (5 - 3) * 1.2 = 2.4. Seven days in a row get seven
        // different tilts, up to 3.6 either way.
        letter.LocalRotation = Maths.Euler(0, 0, today ? 0 : (day * 5 % 7 - 3) * 1.2f);
        Line(column, Number(day + 1), 30, today ? null : SoftInk, Align.Center).Bold = today;
        if (today) Hud.Pop(letter, 0.4f);
    }

    // The pigeonholes ----------------------------------------------------------------------------------------------------

    void OpenDays(RectNode place)
    {
        Stand(Back(place), Catalog.Icon("gift"), mail.MilestoneWaiting ? 1 : 0.75f);
        // A negative number means that no milestone is left, and must be caught before it is used
        // as an index below.
        if (mail.NextMilestone < 0)
        {
            Tell(place, Tr.F("{0} gündür beraberiz", mail.OpenDays), Tr.Get("Mahallenin en eski dükkânı!"));
            return;
        }
        var (days, cents) = Mailbox.Milestones[mail.NextMilestone];
        bool ceremony = days == Mailbox.CeremonyDays;
        var sum = Money.Whole(cents);
        var prize = ceremony
            ? Tr.F("{0}. gün: açılış töreni, {1} ve kapıya balon kemeri", days, sum)
            : Tr.F("{0}. gün hediyesi: {1}", days, sum);
        if (mail.MilestoneWaiting)
        {
            // The ceremony's text already names the day and the sum, so its title stays empty and
            // Tell leaves it out.
            if (ceremony) Tell(place, "", prize);
            else Tell(place, "+" + sum, Tr.F("{0} gündür beraberiz", mail.OpenDays));
            Drawer(place, "Milestone", Tr.Get("Al"), waits: true, button => mail.ClaimMilestone(MiddleOf(button.Rect)));
            return;
        }
        Tell(place, Tr.F("{0} gündür beraberiz", mail.OpenDays), prize);
        // With a milestone on day 7 and 5 days so far, it asks for 2 more.
        var visit = Line(place, Tr.F("Gerçek takvimle {0} gün daha uğra", days - mail.OpenDays), 34, align: Align.Center);
        visit.Bold = true;
        // Takes the height of a button, which this hole doesn't have while nothing can be claimed.
        Filling(visit.Rect, ButtonHeight);
    }

    void Letters(RectNode place)
    {
        int unread = Shop.Regulars.Unread;
        bool kept = Shop.Notebook.KeptLetters(null).Count > 0;
        var back = Back(place);
        // Up to two more letters behind the front one, the furthest first: five unread give i = 2
        // and 1, none or one give nothing here.
        for (int i = Math.Clamp(unread, 1, 3) - 1; i > 0; i--) Stand(back, Catalog.Icon("letter"), 1, new(26 * i, 14 * i));
        Stand(back, Catalog.Icon("letter"), unread > 0 ? 1 : 0.35f);
        var title = unread > 0 ? Tr.F("{0} okunmamış mektup", unread) : Tr.Get("Yeni mektup yok");
        Tell(place, title, kept || unread > 0 ? "" : Tr.Get("Müdavimler yazınca buraya gelir"));
        // Unread letters come before kept ones. With neither, the hole has no button and the label
        // says where letters come from.
        if (unread > 0) Leads(place, "Read", Tr.Get("Oku"), waits: true, mail.ReadLetter);
        else if (kept) Leads(place, "Letters", Tr.Get("Mektuplar"), waits: false, () => Shop.Notebook.Reread(null, Show));
    }

    void Cat(RectNode place)
    {
        var bond = Shop.CatCare.Bond;
        Answers(Stand(Back(place), Catalog.Icon("cat")), cat: true);
        var food = Tell(place, Tr.CatNow, Tr.Get(bond.FedToday ? "karnı tok" : "mama bekliyor"));
        // Tell answers a label because its line has text here; that label's parent is the column,
        // which takes this third line.
        Line(food!.Node.Parent!, Tr.F("Aranız: <b>{0}</b>", bond.Title), 32, SoftInk, Align.Center);
        Leads(place, "Ruvev", Tr.Get("Ruvev'in köşesi"), waits: false, () => Hud.Lead(Shop.CatCare.OpenCorner, Show));
    }

    static RectNode Back(RectNode place)
    {
        var back = Patch(place, "Back", hole, 0, HoleHeight, 18);
        // Moving the lower anchor to the upper edge turns the stretched patch into a strip 34
        // units high, a shadow under the hole's top.
        var shade = UIBuild.Stretch(Patch(back, "Shade", holeShade, 0, 0, 17));
        (shade.AnchorMin, shade.OffsetMin) = (new(0, 1), new(0, -34));
        return back;
    }

    // Stands a thing on the floor of its hole.
    static Image Stand(RectNode back, Sprite? thing, float alpha = 1, Vector2 aside = default)
    {
        const float size = 164;
        // Placed by its middle: 6 + 82 = 88 units up, which leaves 6 units below the picture.
        var image = Picture("Thing", back, thing, BottomMiddle, aside + new Vector2(0, 6 + size / 2), size);
        image.Alpha = alpha;
        return image;
    }

    // The paper label below a hole. Answers its second line.
    static Label? Tell(RectNode place, string title, string line)
    {
        // An empty title or line adds no row; an empty line also makes the answer null.
        var words = UIBuild.Stretch(Column(Patch(place, "Label", PolaroidWhite, 0, 0, 16), 2, Align.Center), 10, 10, 6, 6);
        if (title.Length > 0) Line(words, title, PlainText, align: Align.Center).Bold = true;
        return line.Length > 0 ? Line(words, line, 32, SoftInk, Align.Center) : null;
    }

    void Drawer(RectNode place, string name, string text, bool waits, Func<Button, bool> press) =>
        Answers(place, Press(place, name, text, waits, ButtonHeight, press));

    // Adds the button below a hole that leads to another card.
    void Leads(RectNode place, string name, string text, bool waits, Action open) => Drawer(place, name, text, waits, _ =>
    {
        // Another card has been opened by now; answering true would build this one over it.
        open();
        return false;
    });

    // A press that was paid builds the card anew.
    Button Press(Node stack, string name, string text, bool waits, float height, Func<Button, bool> press, float size = 38)
    {
        // Declared first because Pressed needs the button that Act is still making. A press can
        // only come after the assignment, so it isn't null there. Waits runs here, so making a
        // button can change the colour of later ones.
        Button? button = null;
        return button = Act(stack, name, text, Waits(waits), 0, height, Pressed, size);

        void Pressed()
        {
            // Show reads every state again, so what was just taken is no longer offered and the
            // next waiting button becomes the loud one.
            if (press(button!)) Show();
        }
    }
}
