/*
 * Plays the small jobs of morning and evening in a simulated shop and checks what they show, pay
 * and leave behind. A test starts from a save, writes the wanted job with its day into
 * State.Routines, waits until it is offered and calls Begin. From then on Handwork.HandWay names
 * the next stroke on the screen, and FollowTheHand or a loop of the test's own carries it out with
 * a simulated finger until the mode is Roam again. Evening jobs need CloseDay first, and the
 * camera at rest with no modal open. The shutter tests share LookAtTheShutter, which leaves the
 * shutter down and its job still on the list.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Pennyway.Tests.InEvents;

public class RoutineTests
{
    /// <summary>
    /// Four morning jobs go through the same steps, though they reward differently: coins, goods or
    /// growth in the garden. The assertions therefore compare with what the shop itself reports as
    /// given or earned, and not with fixed sums.
    /// </summary>
    [Theory]
    [InlineData(RoutineIds.Box)]
    [InlineData(RoutineIds.Sign)]
    [InlineData(RoutineIds.Window)]
    [InlineData(RoutineIds.Garden)]
    public void A_job_is_done_as_the_hand_shows_it_and_pays_once(int id)
    {
        // The added text begins with a comma because it carries on the JSON that Shelves has
        // begun. The other saves here are extended in the same way.
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + ""","garden":[{"seed":"mint"},{"seed":"basil"}]"""));
        live.Play();
        var shop = live.Director;
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [id]);
        // The list was written for day 4, the day this save starts on. It is offered only while
        // the shop runs, hence the wait before Offered is read.
        live.Wait(1);
        Assert.Equal([id], shop.Routines.Offered);
        Assert.DoesNotContain("$", shop.Routines.Reward(id));             // nobody is lured with cents
        long before = shop.Purse.Coins, goods = shop.Catalog.Products.Sum(shop.State.GoodsOf);
        shop.Routines.Begin(id);
        FollowTheHand(live);
        Assert.Equal(0, shop.Book.Chips.Count);
        Assert.Equal((ShopMode.Roam, 1, 0), (shop.Mode, shop.Routines.Finished, shop.Routines.Offered.Count));
        // Goods and coins are each checked against their own record, so a reward that was paid
        // twice, or paid but not recorded, shows up here.
        Assert.Equal(goods + shop.Routines.Given, shop.Catalog.Products.Sum(shop.State.GoodsOf));
        Assert.Equal(before + shop.State.Routines.earnedToday, shop.Purse.Coins);
        // Pots that have grown count as a reward for the garden job alone; it may end without a
        // coin or a product.
        var grew = id == RoutineIds.Garden && shop.State.Data.garden.Exists(pot => pot.grown > 0);
        Assert.True(shop.Purse.Coins > before || shop.Routines.Given > 0 || grew);
        // Turning the sign ends the preparations, while after the other three jobs the shop is
        // still getting ready.
        Assert.Equal(id == RoutineIds.Sign, !shop.Day.Prepping);
    }

    [Fact]
    public void Mist_behind_the_jobs_line_needs_no_finger()
    {
        using var live = AtTheMistyWindow();
        var shop = live.Director;
        live.Wait(1);
        // Eight strokes, from 0.75 m up to 1.59 m, each 0.55 m wide. They are fixed places in the
        // shop and don't follow HandWay, so whatever mist lies elsewhere has to go without a
        // finger. A stroke whose ends have no point on the screen is left out.
        for (var high = 0.75f; high < 1.6f; high += 0.12f)
            if ((shop.ScreenPoint(new(-3.4f, high, 0)), shop.ScreenPoint(new(-2.85f, high, 0))) is ({ } from, { } to))
                live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
        live.Until(() => shop.Routines.Finished == 1, 16, "the window is clean");
    }

    [Fact]
    public void A_finger_may_draw_along_on_the_clean_pane()
    {
        using var live = AtTheMistyWindow();
        // The loop below ends when HandWay has no stroke left to show, which is when the pane is
        // clean and the drawing can begin.
        var shop = live.Director;
        while (shop.Handwork.HandWay is var (from, to)) live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
        live.Wait(1.2f);
        var pane = shop.ScreenPoint(PaneDrawing.Middle)!.Value;
        live.Host.Drag(pane.X - 20, pane.Y, pane.X + 20, pane.Y, 0.5f);
        live.Host.Tap(pane.X, pane.Y + 15);                                     // an eye
        live.Wait(1.5f);
        // Strokes of the player's own must not end the job. It is over only when the child has
        // added its part, for which the next wait allows 9 seconds.
        Assert.Equal(ShopMode.Routine, shop.Mode);
        live.Until(() => shop.Mode == ShopMode.Roam, 9, "the child draws the rest");
        Assert.Equal((1, true), (shop.Routines.Finished, shop.Traces.There(WindowRoutine.Kind)));
    }

    /// <summary>The child outside draws nothing across it.</summary>
    [Fact]
    public void Whoever_draws_a_picture_of_their_own_has_the_pane_to_themselves()
    {
        const int lines = 5;
        using var live = AtTheMistyWindow();
        var shop = live.Director;
        while (shop.Handwork.HandWay is var (from, to)) live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
        live.Wait(7);                                                     // time to think: the child waits
        // Five level lines at heights -0.6, -0.3, 0, 0.3 and 0.6 of the pane, all from left to
        // right, so that each is a stroke by itself.
        for (var i = 0; i < lines; i++)
            if ((At(-0.7f, 0.3f * i - 0.6f), At(0.7f, 0.3f * i - 0.6f)) is var (from, to)) live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.2f);
        live.Until(() => shop.Mode == ShopMode.Roam, 12, "the picture is admired");
        // The picture is read from the save and not from the screen, so it has to be written out
        // first.
        shop.State.SaveNow();
        var kept = JObject.Parse(live.OnDisk)["sections"]!["market_traces"]!["rows"]![0]!;
        var drawn = Convert.FromBase64String((string)kept["about"]!);
        // A gap between two strokes takes two zero bytes, so five lines leave 8 zeros and 8 / 2 =
        // 4 gaps. One more stroke, drawn by the child, would make it five.
        Assert.Equal(lines - 1, drawn.Count(static place => place == 0) / 2);     // gaps between them

        Vector2 At(float x, float y) => shop.ScreenPoint(PaneDrawing.InShop(new(x, y)))!.Value;
    }

    [Fact]
    public void A_job_that_is_taken_up_upstairs_is_done_on_the_ground_floor()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + ""","floors":2"""));
        live.Play();
        var shop = live.Director;
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [RoutineIds.Box]);
        shop.Camera.GoToFloor(1, instant: true);
        live.Wait(1);
        // Both are taken before Begin, since the job itself puts the present into the pile.
        var (goods, costs) = (shop.State.Pile.Sum(box => box.units), Costs());
        shop.Routines.Begin(RoutineIds.Box);
        Assert.Equal(0, shop.ViewFloor);
        FollowTheHand(live);
        Assert.Equal(1, shop.Routines.Finished);
        Assert.True(shop.State.Pile.Sum(box => box.units) > goods);
        // Costs are the stock at the day's start less the stock now. A present worth 900 that
        // raised only the stock now would lower them by 900, so StockStart has to rise with it.
        // One coin either way is left for rounding.
        Assert.InRange(Costs() - costs, -1, 1);                           // a present makes nothing cheaper that is sold

        int Costs() => shop.Book.Today!.StockStart - shop.Book.StockWorth();
    }

    [Fact]
    public void What_a_child_paints_on_the_box_appears_under_the_brush_in_its_hand()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [RoutineIds.Box]);
        live.Wait(1);
        shop.Routines.Begin(RoutineIds.Box);
        live.Wait(0.4f);
        while (shop.Handwork.HandWay is var (from, to))
        {
            // Two ends less than 2 pixels apart mean a tap and not a stroke. FollowTheHand draws
            // the same line.
            if (Vector2.Distance(from, to) < 2) live.Host.Tap(from.X, from.Y);
            else live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
            live.Wait(0.4f);
        }
        HashSet<int> painted = [];
        // Look comes first, as it fills the set that is counted after it. It returns true each
        // time and does its own asserting, so the brush is checked at each step of the painting
        // and not just at its end.
        live.Until(() => Look() && painted.Count == CatHouse.Parts, 12, "the painted house");

        bool Look()
        {
            for (var part = 0; part < CatHouse.Parts; part++)
            {
                // Between a tenth and nine tenths of its size a part is just being painted.
                // Smaller it has not begun, larger it is done, and the brush may be elsewhere. A
                // part that popped up at full size would not be counted, and the wait would run
                // out.
                if (World.Find("CatHouse" + part) is not { Scale.X: > 0.1f and < 0.9f } art) continue;
                var brush = World.First<LongBrush>()!.Node.Position;
                Assert.InRange(Vector3.Distance(brush, art.Position), 0, 0.09f);
                var hand = World.Find("Friend")!.Find<Animator>()!.Find(Bone.HandR)!.Position;
                // The brush must be near the hand but not inside it: 5 cm at least, 60 cm at most.
                Assert.InRange(Vector3.Distance(brush, hand), 0.05f, 0.6f);
                painted.Add(part);
            }
            return true;
        }
    }

    /// <summary>
    /// Starts day 4 with the window job already begun and hands the shop over running. The caller
    /// owns it and has to dispose of it.
    /// </summary>
    static LiveShop AtTheMistyWindow()
    {
        var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [RoutineIds.Window]);
        live.Wait(1);
        shop.Routines.Begin(RoutineIds.Window);
        return live;
    }

    /// <summary>
    /// Does the job on show stroke by stroke. It asserts nothing about the end, so callers check
    /// Finished or the mode themselves.
    /// </summary>
    static void FollowTheHand(LiveShop live)
    {
        var shop = live.Director;
        // The bound keeps a job that never ends from hanging the test: 60 rounds wait at least 24
        // seconds in all, and then the caller's assertions fail.
        for (int i = 0; i < 60 && shop.Mode == ShopMode.Routine; i++)
        {
            live.Wait(0.4f);
            // No way to show means that something is still moving or being shown. That is not the
            // end of the job, so the round is passed over and the next one asks again.
            if (shop.Handwork.HandWay is not var (from, to)) continue;
            Assert.InRange(from.Y, 1, Screen.Height - 1);                 // the hand is in the picture
            if (Vector2.Distance(from, to) < 2) live.Host.Tap(from.X, from.Y);
            else live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
        }
        live.Wait(1);
    }

    /// <summary>
    /// A tap on an empty pot asks what to sow, and a pot was tapped just before the job. The tap
    /// that ends the job must not be taken for the second one on that pot.
    /// </summary>
    [Fact]
    public void The_touch_that_leads_back_from_a_job_means_no_pot_that_was_tapped_before_it()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + LiveShop.KnownTo
            + ""","level":4,"garden":[{"seed":"mint","grown":1,"wateredDay":3}]"""));
        live.Play();
        var shop = live.Director;
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [RoutineIds.Sign]);
        live.Wait(1);
        shop.Hud.CloseModal(quiet: true);
        shop.Camera.Roam(-3.35f, instant: true);
        live.Wait(0.5f);
        var pot = shop.ScreenPoint(World.Find("Pot0")!.Position)!.Value;
        live.Host.Tap(pot.X, pot.Y);
        live.Wait(0.5f);
        Assert.Equal("", shop.State.Data.garden[0].seed);                 // it was picked: another tap asks what to sow
        shop.Routines.Begin(RoutineIds.Sign);
        live.Wait(1.5f);
        while (shop.Handwork.HandWay is var (from, to))
        {
            live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
            live.Wait(0.6f);
        }
        // The strokes are done and the job still shows its end; this tap, away from any button,
        // leads back to roaming.
        live.Host.Tap(640, 300);
        Assert.Equal(ShopMode.Roam, shop.Mode);
        live.Wait(0.5f);
        Assert.False(shop.Hud.ModalOpen);
    }

    [Theory]
    [InlineData(RoutineIds.Till)]
    [InlineData(RoutineIds.EmptyBoxes)]
    [InlineData(RoutineIds.Cat)]
    public void In_the_evening_the_cat_keeps_company_and_is_home_or_in_bed_afterwards(int id)
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        // Her place is noted once she has settled there, because the test later measures how near
        // she comes to it again.
        live.Until(() => shop.Cat!.AtHome, 10, "she comes in");
        var home = shop.Cat!.Node.Position;
        shop.MainTill!.TakingsToday = 12345;
        live.CloseDay();
        (shop.State.Routines.eveningDay, shop.State.Routines.evening) = (4, [id]);
        // Being offered is not enough: while the camera travels or a card is open, the job could
        // not be begun as a player would. The evening tests below wait for the same three things.
        live.Until(() => shop.Routines.Offered.Contains(id) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "the routine");
        shop.Routines.Begin(id);
        shop.Cat.Walks.Wander();                                                // she would rather have gone out
        Assert.True(shop.Handwork.WithCat);
        FollowTheHand(live);
        // Counting or tidying must not change what the day took, so the 12345 have to come out as
        // they went in.
        Assert.Equal((ShopMode.Roam, 1, 12345), (shop.Mode, shop.Routines.Finished, shop.Features.TotalTakings));
        if (id == RoutineIds.Cat)
        {
            home = World.Find("CatBed")!.Position;
            live.Wait(1);
            var register = shop.MainTill.Node.Child(Names.Register)!.Get<MeshRenderer>()!;
            // Looks along the line from the camera to a point 5 cm above the bed; the register
            // must not cut it.
            Assert.False(Skewer.Pierces(shop.View.Node.Position, home + new Vector3(0, 0.05f, 0), register), "the register hides the bed");
        }
        shop.Cat.ComeIn();                                                // she sat before the shop while the title showed
        live.Until(() => Vector3.Distance(home, shop.Cat.Node.Position) < 0.08f, 20, "the way to her place");
        if (id != RoutineIds.Till) return;
        // The till view is entered after the money has been counted. She has to keep her place for
        // 8 seconds there, and the view must stay open.
        shop.TillView.Enter();
        live.Wait(8);
        Assert.Equal(ShopMode.Till, shop.Mode);
        Assert.True(Vector3.Distance(home, shop.Cat.Node.Position) < 0.08f);         // her place beside the display has the day's money
    }

    [Fact]
    public void The_cats_bedtime_stays_on_the_list_wherever_she_is_and_she_comes_for_it()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (shop, cat) = (live.Director, live.Director.Cat!);
        live.CloseDay();
        (shop.State.Routines.eveningDay, shop.State.Routines.evening) = (4, [RoutineIds.Cat]);
        live.Until(() => shop.Routines.Offered.Contains(RoutineIds.Cat) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "her bedtime");
        // She is put asleep and then outside, with a second each time for the list to react. Her
        // job must survive both, or the player would lose it for where she happens to be.
        cat.LieDown(asleep: true);
        live.Wait(1);
        Assert.Contains(RoutineIds.Cat, shop.Routines.Offered);
        cat.SitOutside(new(2, 0, -1.5f), Quaternion.Identity);
        live.Wait(1);
        Assert.Contains(RoutineIds.Cat, shop.Routines.Offered);
        shop.Routines.Begin(RoutineIds.Cat);
        live.Wait(0.5f);
        Assert.Null(shop.Handwork.HandWay);                               // nobody strokes an empty bed
        // Handwork begins only when she has reached the bed, so FollowTheHand is called after this
        // wait and does not use up its rounds on her way.
        live.Until(() => shop.Handwork.HandWay != null, 20, "her way to the bed");
        FollowTheHand(live);
        Assert.Equal((1, true), (shop.Routines.Finished, shop.Routines.CatInBed));
    }

    [Fact]
    public void Whose_bedtime_was_passed_over_goes_to_her_bowl_in_the_morning()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + ""","cat":{"points":12,"met":true}"""));
        live.Play();
        var shop = live.Director;
        live.CloseDay();
        (shop.State.Routines.eveningDay, shop.State.Routines.evening) = (4, [RoutineIds.Cat]);
        live.Until(() => shop.Routines.Offered.Contains(RoutineIds.Cat) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "her bedtime");
        // Closing the card and ending the day leaves the job undone. In the morning she must still
        // get up when her bowl is filled.
        live.Tap("Close");
        live.Tap("EndDay");
        live.Until(() => shop.Day.Prepping && shop.Roaming, 30, "the morning");
        shop.CatCare.FeedFromCard();
        live.Until(() => shop.Cat!.Away, 10, "her way to the bowl");
    }

    /// <summary>It was away while they were folded. She is beside the last box, in it, and out again.</summary>
    /// <summary>Behind the boxes lies the hatch to the cellar.</summary>
    [Fact]
    public void Quick_taps_that_go_on_after_the_last_box_open_nothing()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + LiveShop.KnownTo + ""","level":12"""));
        live.Play();
        var shop = live.Director;
        live.CloseDay();
        (shop.State.Routines.eveningDay, shop.State.Routines.evening) = (4, [RoutineIds.EmptyBoxes]);
        live.Until(() => shop.Routines.Offered.Contains(RoutineIds.EmptyBoxes) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "the routine");
        // The place is worked out before the job begins, while the pile still stands there. All
        // later taps go to this one point, with the boxes or without them.
        var pile = shop.ScreenPoint(shop.Storeroom.PileOn(0)!.Node.Position + new Vector3(0, 0.3f, 0))!.Value;
        shop.Routines.Begin(RoutineIds.EmptyBoxes);
        live.Until(() =>
        {
            live.Host.Tap(pile.X, pile.Y);
            return shop.Mode == ShopMode.Roam;
        }, 60, "the end of the routine");
        // Twelve taps, a quarter of a second apart, make 3 seconds of tapping on after the job is
        // over. Each is followed by a check that it opened nothing.
        for (var i = 0; i < 12; i++, live.Wait(0.25f))
        {
            live.Host.Tap(pile.X, pile.Y);
            Assert.Equal((ShopMode.Roam, false), (shop.Mode, shop.Hud.ModalOpen));
        }
        // A pause of 1.5 seconds ends the run of taps, and the next one counts again. Without this
        // second half the test would also pass if the place had gone dead for good.
        live.Wait(1.5f);
        live.Host.Tap(pile.X, pile.Y);
        live.Wait(1);
        Assert.NotEqual(ShopMode.Roam, shop.Mode);                        // whoever means it gets there
    }

    [Fact]
    public void Who_leaves_the_boxes_unfolded_finds_no_cat_in_the_pile_that_comes_back()
    {
        const float herRoom = 0.1f;                                       // metres around her
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + ""","level":12"""));
        live.Play();
        var shop = live.Director;
        live.CloseDay();
        (shop.State.Routines.eveningDay, shop.State.Routines.evening) = (4, [RoutineIds.EmptyBoxes]);
        live.Until(() => shop.Routines.Offered.Contains(RoutineIds.EmptyBoxes) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "the routine");
        shop.Routines.Begin(RoutineIds.EmptyBoxes);
        var cat = shop.Cat!.Node;
        // Height and place together tell that she is up in the last box and not just walking past
        // it.
        live.Until(() => cat.Position is { X: > -1.4f, Y: > 0.2f }, 20, "her leap into the last one");
        live.Wait(1);
        // Taps go on only until she is back on the floor, so the job is broken off right after her
        // leap and before its end.
        live.Until(() =>
        {
            if (shop.Handwork.HandWay is var (at, _)) live.Host.Tap(at.X, at.Y);
            return cat.Position.Y < 0.01f;
        }, 30, "her leap out of the last one");
        live.Host.Press(Key.Escape);
        // Hardly any time passes after Escape: she has to stand free at once, not after walking
        // out of the pile that has come back.
        live.Wait(0.05f);
        Assert.False(FloorBlocks.Blocked(cat.Position, herRoom), $"{cat.Position} is in the pile");
    }

    [Theory]
    [InlineData(12345, new[] { 300, 1000, 1000, 2000, 75, 30 })]
    [InlineData(2507, new[] { 300, 1000, 1000, 75, 30 })]                    // a poor day
    [InlineData(7, new int[0])]
    public void Each_kind_of_money_adds_to_the_slip_what_it_is_worth(int takings, int[] worth)
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        live.CloseDay();
        // Adds only what is missing, so that the total over all tills is exactly the takings of
        // this case, whatever was in them before.
        shop.MainTill!.TakingsToday += takings - shop.Features.TotalTakings;
        (shop.State.Routines.eveningDay, shop.State.Routines.evening) = (4, [RoutineIds.Till]);
        live.Until(() => shop.Routines.Offered.Contains(RoutineIds.Till) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "the routine");
        shop.Routines.Begin(RoutineIds.Till);
        live.Wait(1);
        List<int> added = [];
        // The slip starts with what needs no stroke. For 12345 the six strokes add 4405, so it
        // begins at 7940; for 2507 five add 2405 to 102. With 7 there is no stroke at all, and the
        // slip must read 7 from the start.
        for (var before = Slip(); added.Count < worth.Length; before = Slip())
        {
            var (from, to) = shop.Handwork.HandWay!.Value;
            live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
            live.Wait(0.6f);
            added.Add(Slip() - before);
        }
        Assert.Equal(worth, added);
        Assert.Equal(takings, Slip());
        FollowTheHand(live);
        Assert.Equal(1, shop.Routines.Finished);

        static int Slip()
        {
            var text = World.Find("CountSlip")!.Find<WorldText>()!.Text;
            // Takes the digits behind the last '>' of the marked-up text and drops signs and
            // points between them, so \"$123.45\" would be read as 12345.
            return int.Parse(string.Concat(text[text.LastIndexOf('>')..].Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture);
        }
    }

    [Fact]
    public void Locked_up_the_shutter_is_down_and_the_days_money_stands_in_its_bag()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (shop, record) = (live.Director, live.Director.State.Routines);
        shop.MainTill!.TakingsToday = 12345;
        live.CloseDay();
        (record.eveningDay, record.evening) = (4, [RoutineIds.Till, RoutineIds.LockUp]);
        // Goes through a copy, as the list may change while its jobs are being done. Till comes
        // before LockUp, in the order they were written.
        foreach (var id in record.evening.ToArray())
        {
            live.Until(() => shop.Routines.Offered.Contains(id) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "the routine");
            shop.Routines.Begin(id);
            FollowTheHand(live);
        }
        Assert.Equal((2, true, true), (shop.Routines.Finished, record.shutterDown, shop.Traces.There("till")));
        Assert.Contains("İYİ GECELER", shop.Sign!.Label!.Text);
        Assert.Empty(shop.Traces.Check());
    }

    /// <summary>It hangs on the door's leaf, and somebody may be going out just then.</summary>
    [Fact]
    public void The_sign_comes_before_the_hand_though_the_door_stood_open()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (shop, door) = (live.Director, World.First<ShopDoor>()!);
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [RoutineIds.Sign]);
        live.Wait(1);
        door.HoldOpen(60);
        live.Wait(1);
        // Proves that the door really stood open; otherwise finding it shut a moment later would
        // show nothing.
        Assert.InRange(door.Openness, 0.9f, 1);
        shop.Routines.Begin(RoutineIds.Sign);
        live.Wait(1);
        Assert.InRange(door.Openness, 0, 0.1f);
        shop.Modes.Leave();
        live.Wait(1);
        // The job was left undone and the 60 seconds of HoldOpen are not over, so the door has to
        // swing open again by itself.
        Assert.InRange(door.Openness, 0.9f, 1);
    }

    [Fact]
    public void Whoever_turns_the_sign_in_the_evening_is_not_told_welcome()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (shop, record) = (live.Director, live.Director.State.Routines);
        live.CloseDay();
        (record.eveningDay, record.evening) = (4, [RoutineIds.LockUp]);
        live.Until(() => shop.Routines.Offered.Contains(RoutineIds.LockUp) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "the routine");
        shop.Routines.Begin(RoutineIds.LockUp);
        // Only the first stroke of locking up is made here, because the words are said right after
        // the sign has turned and later ones may replace them.
        live.Until(() => shop.Handwork.HandWay != null, 5, "the sign");
        var (from, to) = shop.Handwork.HandWay!.Value;
        live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
        live.Wait(0.5f);
        List<Label> said = [];
        shop.Hud.ShownControl("Task")!.Gather(said);
        Assert.Contains(said, static line => line.Text == "Herkese iyi geceler!");
    }

    // Two who leave together: the first still has to get out when the last is gone.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_shutter_rises_for_who_was_just_hired_or_dismissed_and_comes_down_behind_them(bool dismissed)
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + (dismissed ? ""","staff":[{"role":0,"name":"Can","wage":2000},{"role":0,"name":"Ece","wage":2000}]""" : "")));
        live.Play();
        var shop = live.Director;
        LookAtTheShutter(live);
        if (dismissed)
        {
            var last = shop.Hiring.Crew!.Workers[1];
            // Both are dismissed, and then the last one's body is removed at once. The shutter may
            // not take that for the end of it while the first is still inside.
            foreach (var member in shop.Staff.Members.ToArray()) shop.Staff.Fire(member);
            last.Node.Destroy();
        }
        else shop.Staff.Hire(shop.Staff.Candidates(StaffRole.Stocker)[0]);
        live.Wait(1);
        Assert.False(shop.Routines.ShutterDown);
        live.Until(() => shop.Routines.ShutterDown, 60, "they are through");
        live.Wait(2);
        // A shutter that rose for others has not been raised by the player, so the job is still
        // there to be done.
        Assert.Equal([RoutineIds.ShutterUp], shop.Routines.Offered);
    }

    // It is down, and the player has left it at that.
    static void LookAtTheShutter(LiveShop live)
    {
        var (shop, record) = (live.Director, live.Director.State.Routines);
        (record.shutterDown, record.morningDay, record.morning) = (true, 4, [RoutineIds.ShutterUp]);
        live.Wait(1);
        // Begun and left through Modes.Leave, the job stays on the list. The button Later is
        // different: it takes a job off for the day, as a test further down shows.
        shop.Routines.Begin(RoutineIds.ShutterUp);
        live.Wait(1);
        shop.Modes.Leave();
        live.Wait(5);
        Assert.True(shop.Routines.ShutterDown);
        Assert.Equal([RoutineIds.ShutterUp], shop.Routines.Offered);
    }

    [Fact]
    public void The_shutter_lets_the_courier_pass_and_stays_the_players_to_raise()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (shop, record) = (live.Director, live.Director.State.Routines);
        LookAtTheShutter(live);
        shop.Orders.Add(shop.Catalog.Product("pasta")!, 1, 100);
        shop.Deliveries.SendOrdered();
        // Caught while he is in the doorway, since the shutter is up only as long as he needs it.
        live.Until(() => World.First<Courier>() is { Alive: true, Node.Position.Z: < 0.5f }, 30, "the courier in the doorway");
        Assert.False(shop.Routines.ShutterDown);
        Assert.Equal([RoutineIds.ShutterUp], shop.Routines.Offered);
        live.Until(() => shop.Routines.ShutterDown, 30, "he is gone");
        live.Wait(2);
        var before = shop.Purse.Coins;
        shop.Routines.Begin(RoutineIds.ShutterUp);
        FollowTheHand(live);
        // The saved mark and the shutter as it stands now are two things: for the courier only the
        // second changed, while the player's own work has to clear both.
        Assert.Equal((1, false, false), (shop.Routines.Finished, record.shutterDown, shop.Routines.ShutterDown));
        Assert.True(shop.Purse.Coins > before);
    }

    [Fact]
    public void Behind_the_shutter_it_is_as_dark_whatever_is_done_there()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (shop, record) = (live.Director, live.Director.State.Routines);
        (record.shutterDown, record.morningDay, record.morning) = (true, 4, [RoutineIds.ShutterUp]);
        live.Wait(1);
        shop.Routines.Begin(RoutineIds.ShutterUp);
        live.Wait(1);
        shop.Modes.Leave();                                                     // left alone, it is down
        live.Wait(3);
        var dim = shop.Light!.Dim;
        Assert.InRange(dim, 0.3f, 1);
        shop.Routines.Begin(RoutineIds.ShutterUp);
        live.Wait(2);
        // Compared exactly: beginning the job again must not change the darkness by even a trace,
        // though the mode is another one.
        Assert.Equal((ShopMode.Routine, dim), (shop.Mode, shop.Light.Dim));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Nobody_and_nothing_they_carry_shows_through_the_closed_shutter(bool evening)
    {
        const float inside = 0.37f;                                       // z: the face of the slats
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (shop, record) = (live.Director, live.Director.State.Routines);
        shop.Rain.LetFall(true);
        // The check below needs passers-by, so it starts when more than two are walking.
        live.Until(() => World.First<StreetLife>()!.Walking > 2, 60, "a busy street");
        if (evening) live.CloseDay();
        if (evening) (record.eveningDay, record.evening) = (4, [RoutineIds.LockUp]);
        else (record.shutterDown, record.morningDay, record.morning) = (true, 4, [RoutineIds.ShutterUp]);
        var job = evening ? RoutineIds.LockUp : RoutineIds.ShutterUp;
        live.Until(() => shop.Routines.Offered.Contains(job) && !shop.Camera.Busy && !shop.Hud.ModalOpen, 20, "the routine");
        shop.Routines.Begin(job);
        // In the evening the job itself brings the shutter down, so it is done to the end. In the
        // morning doing it would raise the shutter, so it is left alone.
        if (evening) FollowTheHand(live);
        else shop.Modes.Leave();                                          // it stays down
        var near = 0;
        // Watches for at least 300 rounds of 0.2 s, which is a minute, and goes on until somebody
        // has come near. After 1500 rounds, five minutes, an empty street fails the test instead
        // of passing it.
        for (var i = 0; i < 300 || near == 0; i++)
        {
            Assert.True(i < 1500, "nobody came by");
            live.Wait(0.2f);
            Assert.True(shop.Routines.ShutterDown);
            foreach (var body in Crowd.Bodies.ToArray())
            {
                if (body.Node.Position is not { X: > -4 and < 0.2f, Z: > 0 and < 2 }) continue;
                near++;
                List<Renderer> parts = [];
                body.Node.Gather(parts, inactive: false);
                foreach (var part in parts) if (!part.Hidden) Assert.False(PointsOf(part).Any(Through), $"{part.Node.Name} of {body.Node.Name} at {body.Node.Position}");
            }
        }

        // The space behind the slats, as wide and high as the opening. A point at z 0.36 is
        // through, one at 0.38 is still in front.
        static bool Through(Vector3 at) => at is { X: > -3.6f and < -0.2f, Y: > 0 and < 2.2f, Z: > 0 and < inside };

        // Skinned bodies are measured as they are posed, plain meshes by their corners in the
        // world. Other renderers, and those without a mesh, give no points.
        static IEnumerable<Vector3> PointsOf(Renderer part) => part switch
        {
            SkinRenderer skin => Skewer.PointsOf(skin),
            MeshRenderer { Mesh: { } mesh } => mesh.Positions.Select(point => Vector3.Transform(point, part.Node.ToWorld)),
            _ => [],
        };
    }

    [Fact]
    public void The_sign_waits_until_the_shutter_is_up()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (routines, record) = (live.Director.Routines, live.Director.State.Routines);
        (record.shutterDown, record.morningDay, record.morning) = (true, 4, [RoutineIds.ShutterUp, RoutineIds.Sign]);
        live.Wait(1);
        // Both jobs are on the list, but only the shutter is offered as long as it is down.
        Assert.Equal([RoutineIds.ShutterUp], routines.Offered);
        record.shutterDown = false;
        live.Until(() => routines.Offered.Contains(RoutineIds.Sign), 10, "the sign");
    }

    [Fact]
    public void A_shutter_that_rose_as_the_doors_opened_is_no_chore_done()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var (routines, record) = (live.Director.Routines, live.Director.State.Routines);
        LookAtTheShutter(live);
        live.Director.Day.Open();
        live.Wait(1);
        // Opening the day raises the shutter and clears the list, but the player did nothing for
        // it. The quest book must therefore show no progress for a chore.
        Assert.Equal((false, 0), (record.shutterDown, routines.Offered.Count));
        Assert.DoesNotContain(live.Director.Quests.Book!.rates, static rate => rate.key == Deeds.DoRoutine);
    }

    [Fact]
    public void The_days_box_waits_while_there_is_no_shelf()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [RoutineIds.Box]);
        foreach (var unit in shop.Grid.Shelves.ToArray()) shop.Grid.Remove(unit);
        live.Wait(1);
        Assert.Empty(shop.Routines.Offered);
        // A shelf alone is not what the test relies on: its first section is given a product too,
        // so the box has goods with a place to go.
        shop.Grid.Place(shop.Catalog.Unit("wall_shelf")!, 0)!.Sections[0].Assign(shop.Catalog.Product("pasta")!);
        live.Until(() => shop.Routines.Offered.Contains(RoutineIds.Box), 10, "the box");
    }

    // The second day has its tasks; they ask for no chore that it doesn't have.
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void The_third_day_is_the_first_with_chores_and_its_morning_brings_the_days_box(int day, bool chore)
    {
        using var live = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves));
        live.Play();
        live.Wait(2);
        var shop = live.Director;
        Assert.Equal(chore ? [RoutineIds.Box] : [], shop.Routines.Offered);
        // The quests ask the same question as the list: on day 2 no task may call for a chore, on
        // day 3 it may.
        Assert.Equal(chore, shop.Features.Offers(Deeds.DoRoutine));
        shop.MainTill!.TakingsToday = 12345;
        live.CloseDay();
        live.Wait(20);
        Assert.Equal(chore, shop.Routines.Offered.Count > 0);
    }

    [Fact]
    public void A_job_that_is_passed_over_costs_nothing_and_is_gone_for_the_day()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [RoutineIds.Box]);
        live.Wait(1);
        long before = shop.Purse.Coins;
        shop.Routines.Begin(RoutineIds.Box);
        live.Wait(1.5f);
        live.Host.Tap("Later");
        live.Wait(1);
        // Nothing is paid and nothing taken, and the job is off the list though it was begun.
        Assert.Equal((ShopMode.Roam, 0, before), (shop.Mode, shop.Routines.Offered.Count, shop.Purse.Coins));
    }

    /// <summary>A finger is soon on its way there.</summary>
    [Fact]
    public void The_job_that_is_left_stays_where_it_comes_up()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + ""","garden":[{"seed":"mint"},{"seed":"basil"}]"""));
        live.Play();
        var shop = live.Director;
        (shop.State.Routines.morningDay, shop.State.Routines.morning) = (4, [RoutineIds.Box, RoutineIds.Garden]);
        live.Until(() => Card(RoutineIds.Garden) != null, 30, "both jobs");
        shop.Routines.Begin(RoutineIds.Garden);
        live.Wait(1.5f);
        live.Host.Tap("Later");
        live.Until(() => Card(RoutineIds.Garden) == null && Card(RoutineIds.Box) != null, 5, "the one that is left");
        var place = Card(RoutineIds.Box)!.Value;
        live.Wait(1);
        // One unit of play is allowed; a card that slid up into the free place would move by far
        // more and slip under a finger aimed at it.
        Assert.Equal(place, Card(RoutineIds.Box)!.Value, 1f);

        // Gives the height of a job's card on the screen, or null when it isn't shown, which is
        // how the waits above tell which cards are there.
        static float? Card(int id) => World.Find("Routine" + id) is RectNode card ? CardKit.ScreenRect(card).Center.Y : null;
    }
}
