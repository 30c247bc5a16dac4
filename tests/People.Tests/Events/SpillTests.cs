/*
 * Follows spills from where they may fall, through how they are seen and announced, to how they
 * are wiped and paid for. Tests get a spill in one of three ways: they wait for the day to drop
 * one, repeat Spills.TryOne until it succeeds, or place one exactly with Field.Make. They wipe it
 * with real taps and drags through Host, with Press, Hold and Release on the field, or with Rub
 * where the finger doesn't matter. LiveShop tests call Play before anything else, while TillShop
 * tests begin with the shop in use at the till. Several steps need a Wait in between, because
 * nodes, signs and the camera follow a change only as the shop runs on.
 */
namespace Pennyway.Tests.InEvents;

public class SpillTests
{
    [Theory]
    [InlineData(SpillKind.Juice, 60)]
    [InlineData(SpillKind.Mud, 60)]
    [InlineData(SpillKind.Eggs, 100)]                                     // whoever rubs to and fro begins beside it
    public void A_spill_lies_in_view_until_a_finger_has_rubbed_it_away(SpillKind kind, float reach)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        var (director, tips) = (shop.Director, 0L);
        // Sums cents from the source "spill" alone, so that sales made meanwhile don't count as
        // tips.
        shop.Service<IEconomyService>().Changed += change => tips += change.Source == "spill" ? change.Delta : 0;
        shop.Tap("Close");
        shop.Wait(2);
        // TryOne is itself the condition: a refused try is repeated until one succeeds or the
        // limit of 10 is reached.
        shop.Until(() => director.Spills.TryOne(kind), 10, "a spill");
        var spill = director.Spills.Field.Spills[0];
        shop.Wait(1);

        var at = director.Spills.Field.ScreenOf(spill)!.Value;
        float x = director.Camera.X;
        shop.Host.Tap(at.X, at.Y);                                        // wipes a little of it, too
        shop.Wait(1);
        // One tap is worth exactly a quarter, and the camera must not have taken the same tap as a
        // wish to move.
        Assert.Equal((0.25f, x), (spill.Progress, director.Camera.X));

        // Strokes run from reach pixels left of the centre to as many right of it, 120 in all for
        // juice. The limit of 30 keeps the loop from running forever if rubbing has no effect.
        for (int stroke = 0; stroke < 30 && !spill.IsWiped; stroke++) shop.Host.Drag(at.X - reach, at.Y, at.X + reach, at.Y, 0.3f);
        Assert.True(spill.IsWiped);
        shop.Host.Drag(at.X - reach, at.Y, at.X + reach, at.Y, 0.3f);     // one more, before the eye has seen that it was the last
        Assert.Equal(x, director.Camera.X);                               // the view stayed
        Assert.Empty(director.Spills.Field.Spills);
        Assert.InRange(tips, 125, 225);                                   // cents, at level 5
        Assert.Equal(1, director.State.Data.spillsWiped);
        // Rubbing on after the end must change nothing: the count of wiped spills stays at 1, so
        // it can't be paid for or counted twice.
        spill.Rub(5000);
        shop.Wait(1);
        Assert.Equal(1, director.State.Data.spillsWiped);
        Assert.False(spill.Alive);
    }

    // From above it is small: a finger beside it counts.
    [Theory]
    [InlineData(0, 0)]
    [InlineData(250, 40)]
    public void A_few_taps_wipe_a_spill_as_well(float raisedBy, float beside)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves + LiveShop.KnownTo));
        shop.Play();
        shop.Tap("Close");
        shop.Wait(2);
        // Pulling the view down by 250 pixels raises the camera; the row with 0 keeps it where it
        // starts.
        if (raisedBy > 0) shop.Host.Drag(640, 300, 640, 300 + raisedBy, 0.3f);
        shop.Wait(2);
        Assert.Equal(raisedBy > 0, shop.Director.Camera.Rise > 0);
        shop.Until(() => shop.Director.Spills.TryOne(SpillKind.Eggs), 10, "a spill");
        var spill = shop.Director.Spills.Field.Spills[0];
        Vector2 last = default;
        for (var tap = 0; tap < 4; tap++)
        {
            // At a quarter for each tap the progress before the taps is 0, 0.25, 0.5 and 0.75, so
            // only the fourth may finish it.
            Assert.False(spill.IsWiped);
            // The screen point is taken anew before each tap, and 40 pixels to the side in the
            // raised view.
            last = shop.Director.Spills.Field.ScreenOf(spill)!.Value + new Vector2(beside, 0);
            shop.Host.Tap(last.X, last.Y);
            shop.Wait(0.2f);
        }
        Assert.True(spill.IsWiped);
        var (mode, eye) = (shop.Director.Mode, shop.Director.Camera.X);
        shop.Wait(0.5f);
        shop.Host.Tap(last.X, last.Y);                                    // one more, for what is gone
        shop.Wait(0.5f);
        // A tap that comes too late must not fall through to what stands behind and open another
        // view or move the camera.
        Assert.Equal((mode, eye), (shop.Director.Mode, shop.Director.Camera.X));
    }

    // Taps on people are theirs; a finger that began on the spill stays on it, whoever comes by.
    [Fact]
    public void Who_stands_before_a_spill_takes_taps_but_stops_no_finger_that_rubs()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves + LiveShop.KnownTo));
        shop.Play();
        shop.Wait(1);
        var (director, field) = (shop.Director, shop.Director.Spills.Field);
        shop.Until(() => director.Spills.TryOne(SpillKind.Eggs), 10, "a spill");
        var spill = field.Spills[0];
        var at = field.ScreenOf(spill)!.Value;
        var eye = director.View!.Node.Position;
        // Height is dropped before normalizing, so toEye is exactly 1 long on the floor and points
        // from the spill to the camera.
        var toEye = Vector3.Normalize((eye - spill.Center) with { Y = 0 });
        Assert.True(field.Press(at));
        // The person is put between eye and spill only after Press has succeeded, so the Hold
        // below shows that a stroke under way isn't interrupted.
        var somebody = Postman.Create(director.People, director.Catalog, spill.Node.Position + toEye)!;
        field.Hold(at + new Vector2(50, 0));
        Assert.True(spill.Progress > 0);
        field.Release(at);
        // A new stroke right after the last still belongs to the spill, though the person is in
        // front.
        Assert.True(field.Press(at));                                     // the next stroke
        field.Release(at);
        shop.Wait(2);
        // After the pause the spill's claim on the finger has lapsed. The person may have walked
        // on meanwhile and is put back, so this press hits them and is refused.
        somebody.Node.Position = spill.Node.Position + toEye;
        Assert.False(field.Press(at));
        somebody.Node.Position = spill.Node.Position + toEye * 0.3f;      // the finger is at the feet
        Assert.True(field.Press(at));
    }

    [Fact]
    public void Ways_lead_round_a_spill_until_it_is_wiped()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        shop.Until(() => shop.Director.Spills.TryOne(SpillKind.Eggs), 10, "a spill");
        var spill = shop.Director.Spills.Field.Spills[0];
        Vector3 at = spill.Node.Position, aside = new(0.7f, 0, 0);
        // The way tested is 1.4 long and runs straight through the spill's centre; the same two
        // points must be open once it is wiped.
        Assert.False(FloorBlocks.IsOpenWay(at - aside, at + aside));
        // An amount this large wipes the spill in a single call, whatever its kind here.
        spill.Rub(100000);
        shop.Wait(2);
        Assert.True(FloorBlocks.IsOpenWay(at - aside, at + aside));
    }

    // Whoever serves alone doesn't see it; a janitor needs no word from the player.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void What_falls_while_the_player_serves_is_told_between_two_shoppers(bool janitor)
    {
        using var shop = new TillShop();
        var (director, told) = (shop.Director, Tr.Get("Yere bir şey döküldü: silersen bahşiş var"));
        if (janitor) director.Staff.Members.Add(new() { role = StaffRole.Janitor, name = "Deniz" });
        var shopper = shop.Bring(1);
        shop.Until(() => director.Spills.TryOne(SpillKind.Juice), "a spill");
        shop.Wait(4);
        // The shopper is still being served, so the message has to be held back although the spill
        // has lain there for a while.
        Assert.NotEqual(told, shop.Toast);
        shopper.Rescue.Abandon("the test took it away");
        // Host.Until gives back whether the condition came true, which allows the janitor row to
        // expect that it doesn't.
        var heard = shop.Host.Until(() => shop.Toast == told, 8, 1 / 30f);
        Assert.Equal(!janitor, heard);
    }

    [Fact]
    public void A_sign_at_the_till_leads_to_what_lies_on_the_floor_until_it_is_wiped()
    {
        using var shop = new TillShop();
        var director = shop.Director;
        shop.Bring(1);
        Assert.False(Sign);
        shop.Until(() => director.Spills.TryOne(SpillKind.Juice), "a spill");
        shop.Wait(1);
        Assert.True(Sign);
        shop.Button("SpillSign");
        shop.Wait(2);
        Assert.Equal(Tr.Get("Yere bir şey döküldü: silersen bahşiş var"), shop.Toast);        // the first is explained where it lies
        var spill = director.Spills.Field.Spills[0];
        Assert.Equal(ShopMode.Roam, director.Mode);
        Assert.InRange(director.Spills.Field.ScreenOf(spill)!.Value.X, 0, Screen.Width);
        // Back to the till first, so that the missing sign is owed to the wiping and not to the
        // view the player is in.
        director.TillView.Enter();
        spill.Rub(100000);
        shop.Wait(1);
        Assert.False(Sign);
    }

    /// <summary>From afar it is small, and whoever serves has little time.</summary>
    [Theory]
    [InlineData(1280, 720), InlineData(800, 600), InlineData(640, 360), InlineData(1000, 450)]
    public void The_way_to_a_spill_comes_close_and_a_few_strokes_wipe_it(int width, int height)
    {
        using var shop = new TillShop();
        var (camera, field) = (shop.Director.Camera, shop.Director.Spills.Field);
        Screen.Resize(width, height);
        shop.Wait(1);
        var spill = field.Make(SpillKind.Juice, new(2, 0, -1.2f), 0, 0, 0, Color.White);
        shop.Wait(1);
        shop.Button("SpillSign");
        shop.Wait(2);
        // Rise is 0 at the normal height and negative when the camera has come down towards the
        // floor.
        Assert.True(camera.Rise < -0.5f, $"{camera.Rise:0.0} m closer");
        var at = field.ScreenOf(spill)!.Value;
        Assert.False(shop.Director.Hud.Covers(at));
        // Half the width of the spill as drawn at this screen size: the distance in pixels from
        // its centre to a point Reach further along the camera's right. The strokes so cover it
        // from edge to edge at all four sizes.
        var half = MathF.Abs(shop.Director.View.ToScreen(spill.Center + spill.Reach * shop.Director.View.Node.Right).X - at.X);
        Postman.Create(shop.Director.People, shop.Director.Catalog, spill.Node.Position + new Vector3(0, 0, -0.7f));       // walks past
        for (var stroke = 0; stroke < 4; stroke++) shop.Host.Drag(at.X - half, at.Y, at.X + half, at.Y, 0.3f);
        Assert.True(spill.IsWiped, $"{spill.Progress:0.00} wiped");
        shop.Wait(2);
        Assert.Equal(0, camera.Rise);                                     // back where it was
    }

    /// <summary>
    /// False both when there is no such node and when it is there but inactive.
    /// </summary>
    static bool Sign => World.Find("SpillSign") is { ActiveInTree: true };

    [Fact]
    public void Nobody_is_sent_to_a_spill_that_went_with_the_day()
    {
        using var shop = new TillShop();
        var (director, told) = (shop.Director, Tr.Get("Yere bir şey döküldü: silersen bahşiş var"));
        var shopper = shop.Bring(1);
        shop.Until(() => director.Spills.TryOne(SpillKind.Juice), "a spill");
        shopper.Rescue.Abandon("the test took it away");
        director.Day.Close();
        shop.Until(() => director.Day.AfterHours, "the evening");
        shop.Wait(0.5f);
        Assert.Empty(director.Spills.Field.Spills);
        // Looks ten times, half a unit apart, since a message that was held back could still come
        // up later than the evening itself.
        for (var i = 0; i < 10; i++, shop.Wait(0.5f)) Assert.NotEqual(told, shop.Toast);
    }

    [Fact]
    public void Spills_fall_by_themselves_while_people_shop_and_are_gone_in_the_evening()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves), 3);
        shop.Play();
        shop.Tap("Close");
        shop.Until(() => shop.Director.Spills.Field.Spills.Count > 0, 270, "a spill, though a line waits for the player");
        // Until now the line had to wait for the player; with Auto on it is served and the day can
        // come to its end.
        shop.Director.Tills.Auto = true;
        shop.Until(() => shop.Director.Day.AfterHours, 400, "the evening");
        shop.Wait(1);
        Assert.Empty(shop.Director.Spills.Field.Spills);
        // The list being empty isn't enough: no spill node may be left in the world either.
        Assert.Null(World.First<Spill>());

        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => shop.Director is { Day.Prepping: true, Mode: ShopMode.Roam }, 5, "the next morning");
        shop.Tap("Close");
        shop.Until(() => shop.Director.Spills.Field.Spills.Count > 0, 270, "a spill on the next day");

        var spill = shop.Director.Spills.Field.Spills[0];
        // Something solid set up on the spill's centre must make it go without any wiping.
        FloorBlocks.Add(new Node("Stand", shop.Director.Node), new(spill.Center, Vector3.One), wallBehind: false);
        shop.Until(() => !spill.Alive, 2, "room for what is set up there");
    }

    // The third day plans only one. The day's task finds as many as it asks for; a neighbour has some days for it.
    [Theory]
    [InlineData(true, 2), InlineData(false, 1)]
    public void The_third_day_has_one_spill_or_as_many_as_its_task_asks_for(bool task, int spills)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves), 3);
        shop.Play();
        var director = shop.Director;
        // The tasks have to be drawn before the lists are cleared, or a later draw could add
        // others to the one under test.
        director.Report(Deeds.Sell);                                      // draws the day's tasks
        var book = director.Quests.Book!;
        book.tasks.Clear();
        book.quests.Clear();
        // The task asks for 2 today and gets 2. The quest asks for 8 but runs from day 3 to day
        // 10, so today keeps to its single planned spill.
        if (task) book.tasks.Add(new() { kind = Deeds.WipeSpill, target = 2, reward = 100 });
        else book.quests.Add(new() { id = "shiny_shop", kind = Deeds.WipeSpill, target = 8, startDay = 3, endDay = 10 });
        director.Tills.Auto = true;
        shop.Tap("Close");
        shop.Until(() =>
        {
            // Wipes whatever lies first in the list at every check, so that the progress can keep
            // up with the number that fell.
            if (director.Spills.Field.Spills is [var spill, ..]) spill.Rub(100000);
            return !director.Day.Trading;
        }, 800, "the evening");
        Assert.Equal(spills, director.State.Crew.spillsFell);
        Assert.Equal(spills, task ? book.tasks[0].progress : book.quests[0].progress);
    }

    [Fact]
    public void A_restart_brings_back_no_spill_that_fell_before()
    {
        string late;
        using (var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves), 3))
        {
            shop.Play();
            shop.Director.Tills.Auto = true;
            shop.Tap("Close");
            shop.Until(() => shop.Director.Day.Fraction > 0.86f, 400, "the late afternoon");
            late = shop.OnDisk;
        }
        using var again = new LiveShop(late, 3);
        again.Play();
        Assert.True(again.Director.Day.Trading);
        again.Wait(8);
        // By 0.86 of the day the earlier spills have had their turn; a plan begun afresh by the
        // restart would drop them again during this wait.
        Assert.Empty(again.Director.Spills.Field.Spills);
    }

    /// <summary>There is one way to the main till, and one through the door;
    /// with a spill on it everybody walked round behind the counter.</summary>
    [Fact]
    public void Nothing_falls_where_everybody_must_pass()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        shop.Wait(1);
        Vector3 passage = new(-2.9f, 0, -0.8f), mat = new(ShopDoor.DoorX, 0, -0.6f);
        // The third argument is how far from the point a place may be found. Within 0.3 there is
        // only the passage, so the search must fail; within 3.6 it finds a place that keeps clear
        // of the till's line.
        Assert.False(shop.Director.Spills.Field.FindPlace(0, passage, 0.3f, null, out _));
        Assert.False(shop.Director.Spills.Field.FindPlace(0, mat, 0.3f, null, out _));
        Assert.True(shop.Director.Spills.Field.FindPlace(0, passage, 3.6f, null, out var place));
        Assert.False(shop.Director.MainTill.Line.Near(place, 0.9f));
    }

    [Fact]
    public void Nothing_falls_on_the_feet_of_who_stands_there()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        shop.Wait(1);
        var field = shop.Director.Spills.Field;
        var near = new Vector3(4, 0, -1.5f);
        Assert.True(field.FindPlace(0, near, 2, null, out var free));
        // The person is put on the very place the first search gave, which proves that it was good
        // until somebody stood there.
        Crowd.Add(new Node("Somebody", shop.Director.Node) { Position = free }, Walker.Radius, null);
        Assert.True(field.FindPlace(0, near, 2, null, out var place));
        Assert.True(Crowd.Apart(free, place) > 0.5f, $"{Crowd.Apart(free, place)} m from the feet");
    }

    // The first corner to sit down in hides the floor behind it.
    [Theory]
    [InlineData(0, 6.2f)]
    [InlineData(1, 3.4f)]
    public void Nothing_falls_behind_a_table_in_the_middle_of_a_room(int floor, float table)
    {
        // The appended text becomes one more field of the save and gives the shop the upper floor
        // that the row with floor 1 needs.
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves + ""","floors":2"""));
        shop.Play();
        shop.Wait(1);
        var field = shop.Director.Spills.Field;
        var behind = new Vector3(table, ShopFloors.Base(floor), -1.4f);
        // The table's x is passed along with the point behind it: close by everything is hidden,
        // while the wider search gets out of its shadow.
        Assert.False(field.FindPlace(floor, behind, 0.3f, table, out _));
        Assert.True(field.FindPlace(floor, behind, 3.6f, table, out _));
    }

    // Whoever looks along the shop for it would see a corner of it, or nothing.
    [Theory]
    [InlineData(-1.2f), InlineData(1.2f)]
    public void Nothing_falls_where_a_stand_hides_it_from_whoever_comes_along_the_shop(float beside)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        var (director, grid, field) = (shop.Director, shop.Director.Grid, shop.Director.Spills.Field);
        var kind = director.Catalog.Unit("candy_stand")!;
        var stand = grid.Place(kind, grid.CellAt(kind, 4))!;
        shop.Wait(1);
        Assert.True(field.FindPlace(0, new(stand.Node.Position.X + beside, 0, -2), 2, null, out var place));
        var spill = field.Make(SpillKind.Eggs, place, 0, 0, 0, Color.White);
        foreach (var from in (float[])[-2.8f, 2.8f])
        {
            // Looks from 2.8 to the left and to the right of the spill, as somebody walking along
            // the shop would. Both ends, 0.2 from the centre, must answer to a press, so a stand
            // that hides one side is noticed.
            director.Camera.Roam(place.X + from, instant: true);
            shop.Wait(0.2f);
            foreach (var end in (float[])[-0.2f, 0.2f])
                Assert.True(field.Press(shop.Director.ScreenPoint(spill.Center + new Vector3(end, 0, 0))!.Value), $"hidden from {from} m");
        }
    }

    [Fact]
    public void A_sign_shows_where_a_spill_is_and_comes_back_over_what_is_left_of_it()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves + LiveShop.KnownTo));
        shop.Play();
        var director = shop.Director;
        var shelf = director.Grid.Shelves[1].Node.Position;
        var spill = director.Spills.Field.Make(SpillKind.Eggs, new(shelf.X, 0, -2.3f), 0, 0, 0, Color.White);
        director.Camera.Roam(shelf.X, instant: true);
        shop.Wait(1);
        var at = director.ScreenPoint(Sign()!.Node.Position + new Vector3(0, 0.14f, 0))!.Value;      // its upper rim
        shop.Host.Tap(at.X, at.Y);                                        // the shelf stands right behind it
        shop.Wait(0.5f);
        // The tap went to the spill, as a quarter is wiped, and not to the shelf, as the mode is
        // still Roam.
        Assert.Equal((0.25f, ShopMode.Roam), (spill.Progress, director.Mode));
        Assert.Null(Sign());
        shop.Wait(1.5f);
        // The sign is gone half a unit after the tap and back by two, because three quarters of
        // the spill are still there.
        Assert.NotNull(Sign());

        director.TillView.Enter();
        shop.Wait(1);
        Assert.Null(Sign());

        // Searched anew at each call, since the bubble comes and goes while the spill stays.
        CafeBubble? Sign() => spill.Node.Find<CafeBubble>();
    }
}
