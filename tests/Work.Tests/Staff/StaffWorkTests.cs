/*
 * Plays the jobs of the staff in a live shop, from hiring on the card to the wages in the evening,
 * with each job checked by its effect on goods, money and positions. Open starts a shop from a
 * small save, Hire takes the first applicant for a job, and Goods counts the stock so that losses
 * show. Most tests then wait in game time for a condition and fail if it doesn't come. Where the
 * movement itself is under test, the workers' coroutines are stopped first so that their jobs
 * don't interfere. Tests about restarts save the game, dispose of the first shop and load its disk
 * contents into a second one.
 */
using Newtonsoft.Json.Linq;

namespace Pennyway.Tests.InStaff;

/// <summary>People are hired on the staff card, do their work on the floor, and are paid in the evening.</summary>
public class StaffWorkTests
{
    /// <summary>
    /// A fragment that continues the save's JSON, hence the comma in front. COUNT is replaced by
    /// the number on each shelf. The order pasta, rice, flour, beans gives the section numbers 0 to
    /// 3 that the tests use.
    /// </summary>
    const string Shelves = """
        ,"level":16,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":COUNT},{"product":"rice","count":COUNT},{"product":"flour","count":COUNT},{"product":"beans","count":COUNT}]},{"fixture":"candy_stand","cell":3,"atWall":false,"sections":[{"product":"lollipop","count":COUNT}]}]
        """;

    /// <summary>
    /// The extra text is appended to the same JSON object, so it has to begin with a comma too. The
    /// save is for day 5. The second of play and the closed card leave the floor free for the test.
    /// </summary>
    static LiveShop Open(int onShelf, string more = "")
    {
        var shop = new LiveShop(LiveShop.SaveOf(5, Shelves.Replace("COUNT", $"{onShelf}", StringComparison.Ordinal) + more), seed: 5);
        shop.Play();
        shop.Wait(1);
        shop.Director.Hud.CloseModal();
        return shop;
    }

    /// <summary>
    /// Looks the member up by role after hiring, so the result is the new one only if nobody held
    /// that job before.
    /// </summary>
    static StaffSave Hire(LiveShop shop, StaffRole role)
    {
        var staff = shop.Director.Staff;
        shop.Director.Hiring.Hire(staff.Candidates(role)[0]);
        return staff.Of(role)!;
    }

    /// <summary>
    /// Adds what stands on the shelves to what the state holds for each product, boxes in the
    /// storeroom included. Stocking only moves goods between the two, so the sum changes just by
    /// sales, thefts and deliveries.
    /// </summary>
    static int Goods(ShopDirector director) =>
        director.Grid.Units.Sum(unit => unit.Sections.Sum(section => section.Stocked))
        + director.Catalog.Products.Sum(director.State.GoodsOf);

    [Fact]
    public void A_cashier_serves_the_queue_and_every_sale_reaches_the_purse()
    {
        using var shop = Open(onShelf: 4, ""","boxes":[{"product":"pasta","units":12},{"product":"rice","units":12},{"product":"lollipop","units":10}]""");
        var director = shop.Director;
        long sales = 0;
        // Adds up the purse's own changes, independently of the day's takings, so that the two can
        // be compared after closing.
        shop.Service<IEconomyService>().Changed += change => { if (change.Source == "sale") sales += change.Delta; };
        var goods = Goods(director);
        var cashier = Hire(shop, StaffRole.Cashier);
        Hire(shop, StaffRole.Stocker);                                    // fills the shelves while people take from them
        shop.Until(() => director.Hiring.Crew!.CashierAt(director.MainTill).Alive, 60, "a cashier at the till");
        director.Day.Open();
        shop.Until(() => director.MainTill.ServedToday >= 5, 200, "a served queue");
        // A new level uses up experience and may leave it at 0, so a higher level counts as proof
        // as well.
        Assert.True(cashier.xp > 0 || cashier.level > 1);

        director.TillView.Enter();                                             // the player takes over: the cashier makes room
        shop.Wait(5);
        // The cashier's claim on the till ends while the player stands there, and the till must
        // not go on serving by itself either.
        Assert.False(director.Hiring.Crew!.CashierAt(director.MainTill).Alive);
        Assert.False(director.MainTill.AutoServe);
        director.Modes.Leave();
        shop.Until(() => director.Hiring.Crew!.CashierAt(director.MainTill).Alive, 20, "the cashier's return");

        shop.CloseDay();
        // Compared after closing, when no sale is half done: a sale missing from the purse, or
        // paid twice, would show here.
        Assert.Equal(director.Features.TotalTakings, sales);
        // What was there at the start must equal what is left, plus what was sold, plus what
        // thieves got away with.
        Assert.Equal(goods, Goods(director) + director.Book.Today!.Sold.Values.Sum() + director.Thieves.Lost);
    }

    [Fact]
    public void A_cashier_stands_on_the_step_behind_the_counter_only_while_it_is_there()
    {
        using var shop = Open(onShelf: 4);
        var (till, crew) = (shop.Director.MainTill, shop.Director.Hiring);
        Hire(shop, StaffRole.Cashier);
        shop.Until(() => crew.Crew?.CashierAt(till) != null, 60, "a cashier at the till");
        var cashier = crew.Crew!.CashierAt(till)!.Node;
        // The step behind the counter lifts the cashier by about 0.18.
        Assert.InRange(cashier.Position.Y, 0.17f, 0.19f);
        // Put down at floor height on the child's step, to see that the feet aren't lifted there.
        // The cashier then has to walk back to the proper step alone.
        cashier.Position = till.Counter.ChildStep!.Position with { Y = 0 };
        shop.Wait(0.3f);
        Assert.Equal(0, cashier.Position.Y);                              // a child's step is too small for a cashier
        shop.Until(() => cashier.Position.Y > 0.17f, 20, "the cashier's return");
        // The step moves with the till, 1.5 to the side, and leaves the cashier standing where
        // there is only floor. The height must drop at once and rise again after the walk to the
        // new place.
        till.Node.Position += new Vector3(1.5f, 0, 0);
        shop.Wait(0.3f);
        Assert.Equal(0, cashier.Position.Y);
        shop.Until(() => cashier.Position.Y > 0.17f, 20, "a cashier who has followed it");
    }

    [Fact]
    public void A_cashier_whose_place_is_taken_serves_from_beside_it_with_both_feet_on_the_step()
    {
        using var shop = Open(onShelf: 4);
        var (till, crew) = (shop.Director.MainTill, shop.Director.Hiring);
        Hire(shop, StaffRole.Cashier);
        Hire(shop, StaffRole.Janitor);
        shop.Until(() => crew.Crew?.CashierAt(till) != null, 60, "a cashier at the till");
        var cashier = crew.Crew!.CashierAt(till)!;
        var janitor = crew.Crew.Workers.First(worker => worker.Data.role == StaffRole.Janitor);
        var place = till.Counter.CashierSpot;
        // Starts the cashier 1.2 to the side, so that the way back has to be walked while the
        // place is already taken.
        cashier.Node.Position = place + new Vector3(1.2f, 0, -0.05f);
        var (watch, ends) = (new FloorWatch(), Time.Now + 12);
        while (Time.Now < ends)
        {
            // Set back every 0.05 seconds, since the janitor would otherwise walk off and free the
            // place. The floor is watched at each of these steps for the whole 12 seconds.
            janitor.Node.Position = place - new Vector3(0.2f, 0, 0);
            shop.Wait(0.05f);
            watch.Look();
        }
        Assert.Equal(Worker.Activity.AtTill, cashier.Doing);
        // Near enough to serve, but not on the very place, as 0 would mean standing inside the
        // janitor.
        Assert.InRange(cashier.Flat(place), 0.1f, 0.3f);
        // Of the faults the watch collects, only those that speak of the air matter here: a foot
        // beside the step would hang over the floor.
        Assert.DoesNotContain(watch.Faults, fault => fault.Contains("the air", StringComparison.Ordinal));
    }

    [Fact]
    public void A_stocker_empties_the_storeroom_onto_the_shelves_and_loses_nothing()
    {
        using var shop = Open(onShelf: 0, ""","boxes":[{"product":"pasta","units":8},{"product":"rice","units":12},{"product":"flour","units":5}]""");
        var director = shop.Director;
        // Without shoppers nothing is sold, so the counts below depend on the stocker alone.
        director.People.HoldSpawns(3600);
        Hire(shop, StaffRole.Stocker);
        // Marked before the stocker gets to it; the twelve units of rice must then stay in their
        // box.
        director.Grid.Shelves[0].Sections[1].StockedByPlayer = true;      // rice is the player's own shelf
        // Of 8 + 12 + 5 units, 12 are left once pasta and flour are out. The ten seconds after
        // that would show a stocker who goes on to the rice.
        shop.Until(() => director.State.Pile.Sum(box => box.units) == 12, 120, "two empty boxes");
        shop.Wait(10);
        // In the order pasta, rice, flour, beans: beans stay at 0 as there was no box of them.
        Assert.Equal([8, 0, 5, 0], director.Grid.Shelves[0].Sections.Select(section => section.Count));
        Assert.Equal(25, Goods(director));
    }

    [Theory]
    [InlineData(0)]                                                       // beside a lift
    [InlineData(1)]                                                       // beside the big bear
    public void Who_fetches_a_box_stands_before_the_pile_with_room_to_turn_and_nobody_gets_behind_it(int floor)
    {
        const float box = 0.45f;                                          // metres from the body's middle to its far side
        using var shop = Open(onShelf: 8, ""","floors":2""");
        var crew = shop.Director.Hiring;
        var worker = crew.Crew!.WorkerOf(Hire(shop, StaffRole.Stocker))!;
        // Asks for the place directly, without waiting for the walk, so this checks the choice of
        // the place and not the way to it.
        var (place, pile) = (crew.Crew.PilePlace(floor, worker), crew.Crew.PileOn(floor)!);
        Assert.False(ShopLift.Blocked(place));
        List<(Area Area, float FloorY, Thing Owner)> things = [];
        FloorBlocks.Areas(things);
        // The pile itself is left out, because whoever fetches a box has to stand close to it.
        // Things on the other storey are left out as they share the same X and Z.
        things.RemoveAll(thing => thing.Owner == pile || ShopFloors.At(thing.FloorY) != floor);
        // Widens each thing's area by the box's reach on all four sides and asks whether the place
        // falls within it. The area's Y is the depth along Z. A thing from X 2 to 3 therefore
        // rules out places between 1.55 and 3.45 if the depth overlaps too.
        Assert.DoesNotContain(things, thing =>
            place.X > thing.Area.X - box && place.X < thing.Area.X + thing.Area.Width + box
            && place.Z > thing.Area.Y - box && place.Z < thing.Area.Y + thing.Area.Height + box);
        // The strip behind the pile must count as blocked, even for something only 0.01 in size.
        Assert.True(FloorBlocks.Blocked(pile.Node.Position with { Z = -0.2f }, 0.01f));
    }

    [Fact]
    public void At_the_pile_there_is_room_for_two_boxes_and_for_whoever_takes_notes_beside_them()
    {
        using var shop = Open(onShelf: 8);
        var crew = shop.Director.Hiring.Crew!;
        // The manager comes first, because the first of the three is the one who takes notes
        // below.
        Worker[] all = [.. ((StaffRole[])[StaffRole.Manager, StaffRole.Stocker, StaffRole.Janitor]).Select(role => crew.WorkerOf(Hire(shop, role))!)];
        List<Vector3> places = [];
        foreach (var worker in all)
        {
            // Stops their own jobs, so that nobody leaves the place they are put on. Each is
            // placed before the next one asks, so that the later places take the earlier ones into
            // account.
            worker.StopCoroutines();
            worker.PutElsewhere(crew.PilePlace(0, worker), -Vector3.UnitZ);
            // At least room for a box between any two of them, and at most 1, so that they still
            // stand together at the pile.
            foreach (var taken in places) Assert.InRange(Crowd.Apart(taken, worker.Node.Position), Worker.RoomForBox, 1);
            places.Add(worker.Node.Position);
        }
        // The direction has length 1, as 0.8 squared and 0.6 squared add up to 1. It turns the
        // manager towards the others, where the raised clipboard comes closest to them.
        all[0].PutElsewhere(places[0], new(-0.8f, 0, -0.6f));             // overlooks the boxes
        all[0].Tools.Note(up: true);
        shop.Wait(1);
        var notes = all[0].Node.Child("Clipboard")!.Position;
        // Measured from the clipboard and not from the manager, since the hands reach out beyond
        // the body. The manager's own place is left out.
        Assert.All(places[1..], place => Assert.InRange(Crowd.Apart(notes, place), WayThrough.Touching, 1));
    }

    [Fact]
    public void Colleagues_board_a_lift_one_after_the_other()
    {
        using var shop = Open(onShelf: 8, ""","floors":2""");
        shop.Director.People.HoldSpawns(3600);
        Hire(shop, StaffRole.Stocker);
        Hire(shop, StaffRole.Janitor);
        // Gives both time to come in before their jobs are stopped and they are set down at the
        // lift.
        shop.Wait(20);
        Worker[] crew = [.. shop.Director.Hiring.Crew!.Workers];
        var (together, waited) = (false, false);
        foreach (var worker in crew)
        {
            worker.StopCoroutines();
            // One on each side of the door, equally far from it, so both want the lift at the same
            // moment.
            worker.Node.Position = ShopLift.Nearest(0, 0)!.DoorStep(0) + new Vector3(worker == crew[0] ? -1.5f : 1.5f, 0, -0.3f);
            worker.Run(worker.Doors.Ride(0, 1, 0));
        }
        // The condition also keeps notes: it is evaluated again and again during the wait, so a
        // short moment of both being at the lift is remembered after it has passed.
        shop.Until(() =>
        {
            together |= crew.All(worker => worker.Doors.AtLift && ShopFloors.At(worker.Node.Position.Y) == 0);
            waited |= crew.Any(worker => worker.Doors.AwaitsTurn);
            return crew.All(worker => ShopFloors.At(worker.Node.Position.Y) == 1);
        }, 30, "both upstairs");
        Assert.False(together);
        // Shows that the two really met at the lift. Without it the test would also pass if one
        // had simply come later.
        Assert.True(waited);
    }

    [Fact]
    public void Who_is_called_away_during_a_ride_leaves_through_an_open_door()
    {
        using var shop = Open(onShelf: 8, ""","floors":2""");
        shop.Director.People.HoldSpawns(3600);
        var member = Hire(shop, StaffRole.Stocker);
        shop.Wait(20);
        var (worker, lift) = (shop.Director.Hiring.Crew!.WorkerOf(member)!, ShopLift.Nearest(0, 0)!);
        worker.StopCoroutines();
        // Set right at the doorstep, so that the ride begins without a walk.
        worker.Node.Position = lift.DoorStep(0);
        worker.Run(worker.Doors.Ride(0, 1, 0));
        // Riding but no longer at the lift's door means that the car is shut, which is the moment
        // when a call away is hardest to obey.
        shop.Until(() => worker is { Doors.Riding: true, Doors.AtLift: false }, 20, "a shut car");
        shop.Director.Hiring.SetStaffPaused(member, true);
        // Halfway between the place in the car and the doorstep. A smaller Z than this is outside.
        var sill = (lift.Inside(0).Z + lift.DoorStep(0).Z) / 2;
        shop.Until(() => worker.Node.Position.Z < sill, 20, "a way out");
        // The lift's door has to be the reason for being outside: with the car shut this was
        // false, so a worker who walked through the closed door would fail here.
        Assert.True(worker.Doors.AtLift);
    }

    [Fact]
    public void New_goods_find_a_place_among_their_like_and_the_player_has_the_first_word()
    {
        using var shop = Open(onShelf: 8, ""","boxes":[{"product":"corn","units":6},{"product":"chips","units":8}]""");
        var director = shop.Director;
        director.People.HoldSpawns(3600);
        // Two empty units that differ only in their signs, one for cans and one for sauces. There
        // is corn for the first and nothing that suits the second.
        var (cans, sauces) = (Place(4, "Konserve"), Place(6, "Soslar"));
        var stocker = Hire(shop, StaffRole.Stocker);
        shop.Until(() => Goods("corn", cans) == 6, 120, "corn among the cans");
        shop.Wait(30);
        Assert.All(sauces.Sections, section => Assert.Null(section.Product));       // chips never go under a sign for sauces
        // The chips are still in the storeroom, yet no shelf fits them, so the stocker must be
        // idle for that reason and say so in the status line.
        Assert.Equal(IdleWhy.NoShelf, ((Stocker)director.Hiring.Crew!.Workers[0].Job).Idle.Why);
        Assert.Contains("tabelalı boş raf yok", director.Hiring.Crew.StatusLine(stocker));      // bare ones can be seen

        var corn = cans.Sections.First(section => section.Count > 0);
        // Told before the section is emptied, while its product can still be read. This is what
        // keeps the stocker from filling the section again straight away.
        director.Hiring.Crew.Errands.OnSectionEmptied(corn, corn.Product!, 180);  // as the player does by hand
        // Puts the units back into the storeroom one by one before the shelf is cleared, so that
        // the six are there to be placed again later.
        for (var left = corn.Count; left > 0; left--) director.State.Add(corn.Product, 1);
        corn.Clear();
        corn.Unassign();
        shop.Wait(30);
        // Thirty seconds are enough for a stocker who ignores the player's wish to bring the corn
        // back.
        Assert.Equal(0, Goods("corn", cans));
        // Uses the last section, not the one just emptied. An assigned label outweighs the waiting
        // time, so the goods must come within a minute.
        cans.Sections[^1].Assign(director.Catalog.Product("corn"));                 // a label of the player's own is filled at once
        shop.Until(() => Goods("corn", cans) == 6, 60, "corn where the player wants it");

        director.Clearing.Clear(cans);                                              // the player has other plans for the unit
        director.State.Add(director.Catalog.Product("beans")!, 6);
        shop.Wait(30);
        // Cleared by the player, the unit stays without products even though the beans just added
        // are waiting for a shelf.
        Assert.All(cans.Sections, section => Assert.Null(section.Product));

        // Sets the sign straight after placing, before the game runs on, so the stocker never sees
        // the unit without it.
        Unit Place(int cell, string sign)
        {
            var unit = director.Grid.Place(director.Catalog.Unit("wall_shelf")!, cell)!;
            unit.Sign.SetCategory(sign, pop: false);
            return unit;
        }

        // Hides the class's own Goods inside this test and counts one product on one unit only,
        // with the storeroom left out.
        static int Goods(string product, Unit unit) =>
            unit.Sections.Where(section => section.Product?.Id == product).Sum(section => section.Count);
    }

    [Fact]
    public void A_janitor_mops_what_falls_unless_the_player_is_at_it()
    {
        using var shop = Open(onShelf: 8);
        var director = shop.Director;
        director.People.HoldSpawns(3600);
        // The till serves by itself, as no cashier is hired and shoppers have to keep moving for a
        // spill to happen.
        director.Tills.Auto = true;
        var janitor = Hire(shop, StaffRole.Janitor);
        director.Day.Open();
        shop.Wait(15);
        // One attempt may fail, so it is repeated for up to ten seconds until something falls.
        shop.Until(() => director.Spills.TryOne(), 10, "a spill");
        var spill = director.Spills.Field.Spills[0];
        // One rub a second keeps the spill in the player's hands. The janitor has eight seconds to
        // interfere and must not.
        for (var i = 0; i < 8; i++)
        {
            spill.Rub(1);
            shop.Wait(1);
        }
        Assert.Null(spill.WipedBy);                                       // left to the player's finger
        var purse = director.Purse.Coins;
        // Once the rubbing stops, the janitor takes over and finishes what the player began.
        shop.Until(() => spill.IsWiped, 60, "a mopped floor");
        Assert.Equal((janitor, 1), (spill.WipedBy!.Data, director.State.Crew.spillsFell));
        Assert.True(director.Purse.Coins > purse && janitor.xp > 0);

        shop.CloseDay();
        // The shop's reputation before the evening is settled, for comparison with the value after
        // it.
        var name = director.State.Data.reputation;
        director.Hud.CloseModal();
        shop.Tap("Close");
        shop.Until(() => director.State.Crew.cleanDay == director.State.Day, 20, "the day's receipt");
        // Whether the spill was mopped quickly enough depends on the run, so either outcome is
        // allowed, but a better reputation and a quick spill must go together.
        Assert.Equal(director.State.Crew.spillsQuick == 1, director.State.Data.reputation > name);
    }

    [Fact]
    public void Who_has_nothing_to_do_waits_beside_a_colleague_and_then_stays_there()
    {
        using var shop = Open(onShelf: 4);
        shop.Director.People.HoldSpawns(3600);                            // a shopper beside them would be a reason to go
        var crew = shop.Director.Hiring.Crew!;
        Worker janitor = crew.WorkerOf(Hire(shop, StaffRole.Janitor))!, clerk = crew.WorkerOf(Hire(shop, StaffRole.Clerk))!;
        shop.Until(() => !janitor.Joining && !clerk.Joining, 60, "both inside");
        var post = clerk.Job.Home(out _);
        // Both are held still, so the clerk really stands at the post and the janitor can be asked
        // from a known position.
        clerk.StopCoroutines();
        janitor.StopCoroutines();
        clerk.Node.Position = post;
        // Without a claim the clerk is simply somebody standing there, so the place is found from
        // the position alone.
        clerk.Claim = null;
        var place = crew.WaitingPlace(post, janitor);
        // Beside the colleague, not on top of them, and still close enough to look like company.
        Assert.InRange(MathF.Abs(place.X - post.X), 0.9f, 2.8f);

        janitor.Node.Position = place;
        shop.Wait(5);                                                     // later the player may look from elsewhere
        // Set back exactly, because the answer is compared for equality. Somebody already standing
        // in a good place must be given that same place again, or they would wander from side to
        // side.
        janitor.Node.Position = place;
        Assert.Equal(place, crew.WaitingPlace(post, janitor));
    }

    [Fact]
    public void A_janitor_sweeps_with_both_hands_on_the_mop()
    {
        using var shop = Open(onShelf: 8);
        var janitor = shop.Director.Hiring.Crew!.WorkerOf(Hire(shop, StaffRole.Janitor))!;
        shop.Until(() => !janitor.Joining, 60, "a janitor inside");
        janitor.StopCoroutines();
        // The mop is aimed at a point half a metre in front, where both hands can reach the stick.
        janitor.Tools.Swab(janitor.Node.Position + janitor.Node.Forward * 0.5f, on: true);
        shop.Wait(1);
        var stick = janitor.Node.Child("Mop")!;
        // Twelve looks 0.1 seconds apart, as a hand may slip off at one end of the sweep only.
        for (var i = 0; i < 12; i++)                                      // a whole sweep
        {
            shop.Wait(0.1f);
            Assert.InRange(Off(janitor.Arms.RightFist), 0, 0.07f);
            Assert.InRange(Off(janitor.Arms.LeftFist), 0, 0.07f);
        }

        // The cross product with the stick's direction, of length 1, gives the distance from the
        // stick's line, however far up the hand holds it. A hand 0.5 up the stick and 0.05 beside
        // it yields 0.05.
        float Off(Vector3 hand) => Vector3.Cross(hand - stick.Position, stick.Up).Length();
    }

    [Fact]
    public void A_tap_on_somebody_tells_what_they_do_and_sends_them_on_a_break()
    {
        using var shop = Open(onShelf: 8);
        var director = shop.Director;
        director.People.HoldSpawns(3600);
        var stocker = Hire(shop, StaffRole.Stocker);
        shop.Wait(25);
        director.Hud.CloseModal();
        var worker = director.Hiring.Crew!.WorkerOf(stocker)!;
        // Brings the camera to the worker without a glide, so that nothing is still moving when
        // the tap is aimed.
        director.Camera.Roam(worker.Node.Position.X, instant: true);
        shop.Wait(0.1f);
        TapOn(worker);
        shop.Wait(0.5f);
        // The bubble must show the same words as the crew gives, whatever the stocker happens to
        // be doing.
        Assert.Equal(director.Hiring.Crew.StatusLine(stocker), World.Find("Status")!.Get<Label>()!.Text);
        shop.Host.Tap("Break");
        // The break starts from the bubble itself, without a card being opened.
        Assert.True(director.Staff.IsPaused(stocker));
        Assert.False(director.Hud.ModalOpen);
        TapOn(worker);                                                    // the same one again: it closes
        shop.Wait(0.5f);
        // Accepts a bubble that is gone as well as one that is only hidden.
        Assert.False(World.Find("StaffBubble") is { ActiveInTree: true });
        shop.Wait(1);
        TapOn(worker);
        shop.Wait(0.5f);
        shop.Host.Press(Key.Escape);                                      // closes it, and opens no menu
        shop.Wait(0.5f);
        // Escape must be used up by the bubble. If it went further, a menu or another popup would
        // be up now.
        Assert.False(World.Find("StaffBubble") is { ActiveInTree: true } || director.InMenu || director.PopupUp);
        TapOn(worker);
        shop.Wait(0.5f);
        shop.Host.Tap("NameSlot");                                        // the name leads to its change
        Assert.True(director.Hud.ModalOpen);
        Assert.NotNull(World.Find("Field"));

        void TapOn(Worker at)
        {
            // Moves the camera first and lets it settle before the position is turned into a
            // screen point, since the point depends on the view. The tap aims half a metre above
            // the feet, at the body.
            director.Camera.Roam(director.Camera.RoamXShowing(at.Node.Position, 0.5f), instant: true);
            shop.Wait(0.1f);
            var spot = director.View.ToScreen(at.Node.Position + new Vector3(0, 0.5f, 0));
            shop.Host.Tap(spot.X, spot.Y);
        }
    }

    [Fact]
    public void The_hint_over_a_long_line_names_who_rests_and_then_asks_for_another_till_once_a_day()
    {
        using var shop = Open(onShelf: 8);
        var director = shop.Director;
        var cashier = Hire(shop, StaffRole.Cashier);
        director.Hiring.SetStaffPaused(cashier, true);
        // Asking too early gives nothing and doesn't use up the day's hint, as the next call with
        // a line still gets it.
        Assert.Null(director.Hiring.RestingCashierAdvice(3));           // nobody waits yet
        director.Hud.CloseModal();
        director.Day.Open();
        shop.Until(() => director.MainTill.Line.Count > 0, 90, "a line");
        Assert.Contains(cashier.Shown, director.Hiring.RestingCashierAdvice(3)!.Value.Text, StringComparison.Ordinal);
        // The call above has given the hint, and the same question on the same day is answered
        // with nothing.
        Assert.Null(director.Hiring.RestingCashierAdvice(3));
        // A refusal for lack of money doesn't count as given either; after the earnings below the
        // hint still comes.
        Assert.Null(director.Hiring.MoreTillsAdvice(3));                  // nothing to pay a till with
        // Twice the price of a till, so that the money is clearly enough and not just on the edge.
        director.Purse.Earn(2 * UnitKind.TillPrice, MoneyReason.Cheat);
        Assert.Equal("Edit", director.Hiring.MoreTillsAdvice(3)!.Value.Button);
        Assert.Null(director.Hiring.MoreTillsAdvice(3));
    }

    [Fact]
    public void The_rules_for_orders_are_set_on_their_card_and_kept()
    {
        using var shop = Open(onShelf: 4);
        var (director, rules) = (shop.Director, shop.Director.Stock.OrderRules);
        Hire(shop, StaffRole.Clerk);
        director.Hiring.Open();
        director.Hiring.OpenOrderRules();
        shop.Wait(0.5f);
        Press("Auto");
        // One press changes both at once: the rules are marked as off and the staff stop ordering.
        // The second press has to turn both back.
        Assert.Equal((true, false), (rules.Off, director.Staff.AutoOrder));
        shop.Wait(0.5f);
        Press("Auto");
        Assert.Equal((false, true), (rules.Off, director.Staff.AutoOrder));
        shop.Wait(0.5f);
        Press("Details");
        shop.Wait(0.5f);
        Press("Threshold5");
        Press("Boxes1");
        // The product is chosen first and the button after it applies to that product: an own
        // number of 1 for pasta, no automatic orders for rice.
        Press("Goods_pasta");
        Press("Own1");
        Press("Goods_rice");
        Press("Off");
        var (pasta, rice) = (director.Catalog.Product("pasta"), director.Catalog.Product("rice"));
        Assert.Equal((5, 1, 1, false), (rules.Threshold, rules.Boxes, rules.OwnNumber(pasta), rules.Auto(rice)));
        Press("Reset");
        // The first press only asks for confirmation, and a second in the same instant doesn't
        // count as one. The threshold must therefore still be 5.
        Press("Reset");                                                    // a quick double tap
        Assert.Equal(5, rules.Threshold);
        // After 0.6 seconds the press counts as a deliberate second one and clears the general
        // rules together with those for single products.
        shop.Wait(0.6f);
        Press("Reset");
        Assert.Equal((0, 0, 0, true), (rules.Threshold, rules.Boxes, rules.OwnNumber(pasta), rules.Auto(rice)));
        // Two cards lie on top of each other, the details and the rules. The buttons are gathered
        // anew in each round, because the open card is another one after the first is closed.
        for (var card = 0; card < 2; card++)
        {
            List<Button> onCard = [];
            director.Hud.OpenCard!.Gather(onCard);
            onCard.Find(button => button.Node.Name == "Close")!.Clicked!.Invoke();
            shop.Wait(0.5f);
        }
        Assert.NotNull(World.Find("OrderRules"));                         // back on the staff card

        // Calls the button's action directly instead of tapping the screen, so a button that is
        // scrolled out of view works too.
        static void Press(string name) => World.Find(name)!.Get<Button>()!.Clicked!.Invoke();
    }

    /// <summary>The clerk refills what sold out by day, the manager orders for tomorrow;
    /// neither touches the money for tonight's wages.</summary>
    [Fact]
    public void The_clerk_and_the_manager_order_what_the_shop_needs_and_can_pay()
    {
        // One piece on each shelf and nothing in the storeroom, so goods soon run out and have to
        // be ordered.
        using var shop = Open(onShelf: 1, ""","boxes":[]""");
        var director = shop.Director;
        var spent = new Dictionary<string, long>();
        // Keeps the outgoings by source as positive sums: a change of -2400 adds 2400. A source
        // that never spent has no entry, which is used further down.
        shop.Service<IEconomyService>().Changed += change => spent[change.Source] = spent.GetValueOrDefault(change.Source) - change.Delta;
        var (clerk, manager) = (Hire(shop, StaffRole.Clerk), Hire(shop, StaffRole.Manager));
        Assert.Contains(manager, director.Staff.Members);
        director.Staff.AutoOrder = true;
        director.Staff.ClerkBudget = 5000;
        director.Tills.Auto = true;
        // Ordering is held back for the first minute, to show that the clerk buys nothing without
        // leave. Afterwards the same shop must order.
        director.Buyers.OrderItself(false);
        director.Day.Open();
        shop.Wait(60);
        Assert.Equal(0, director.Staff.ClerkBoxesToday);
        director.Buyers.OrderItself(true);
        shop.Until(() => director.Staff.ClerkBoxesToday > 0, 250, "a phone call");
        Assert.InRange(director.Staff.ClerkSpentToday, 1, 5000);
        // The clerk's own account has to agree with what really left the purse under that name.
        Assert.Equal(spent["clerk_order"], director.Staff.ClerkSpentToday);

        shop.CloseDay();
        // Adds ordered boxes to those in the storeroom, so a delivery moves boxes from one count
        // to the other and leaves the sum alone. Only a new order raises it.
        int Boxes() => director.Orders.PendingBoxes + director.State.Pile.Count;       // the clerk's may come meanwhile
        var boxes = Boxes();
        director.Hud.CloseModal();
        shop.Tap("Close");
        shop.Until(() => director.Book.Today?.ManagerNote.Length > 0, 20, "the manager's word");
        // Taken after the manager has spoken, so the clerk's total for the day is final. The
        // amount is turned negative because the note shows it as money spent.
        var (ordered, paid) = (director.Staff.ClerkBoxesToday, Money.Signed(-director.Staff.ClerkSpentToday));
        var byDay = Tr.F("Depocu bugün {0} koli ısmarladı ({1})", ordered, paid);
        Assert.StartsWith(byDay, director.Book.Today!.ManagerNote);
        // The clerk's day belongs in the manager's note and must not be repeated among the lines
        // for tomorrow.
        Assert.DoesNotContain(director.Book.Today.Tomorrow, line => line.Text == byDay);
        // The manager need not order, but money spent under that name and more boxes must occur
        // together.
        Assert.Equal(spent.ContainsKey("manager_order"), Boxes() > boxes);
        Assert.Equal(clerk.wage + manager.wage, director.Staff.WagesDue(director.State.Day));
        // Both may have spent, and still the purse must hold tonight's wages.
        Assert.True(director.Purse.Coins >= director.Staff.WagesDue(director.State.Day));
    }

    // Without this a purse with money in it was said to be empty.
    [Theory]
    [InlineData(3_000, "Kalan para yevmiyelere lazım")]
    [InlineData(100, "Sipariş vereceğim ama para yok")]
    public void The_clerk_says_what_the_money_is_kept_for(int cents, string says)
    {
        using var shop = Open(onShelf: 0, ""","boxes":[]""");
        var director = shop.Director;
        var clerk = Hire(shop, StaffRole.Clerk);
        // Makes the two cases differ: 3000 cents is money in the purse but less than the wage,
        // while 100 is as good as nothing.
        Assert.True(clerk.wage > 3_000);
        // Pays out all but the given cents before the day opens, so the clerk starts with exactly
        // that sum.
        director.Purse.Pay((int)director.Purse.Coins - cents, MoneyReason.Decor);
        director.People.HoldSpawns(3600);
        director.Day.Open();
        shop.Until(() => director.Buyers.ClerkWaitsFor != null, 60, "a word about money");
        Assert.Equal(Tr.Get(says), director.Buyers.ClerkWaitsFor);
    }

    [Theory]
    [InlineData(50_000, "Depocunun bugünkü bütçesinden yalnız {0} kaldı: Ekip'ten artırabilirsin")]
    [InlineData(3_000, "Depocunun bugünkü bütçesinden yalnız {0} kaldı")]                             // wages need it: a higher budget wouldn't help
    public void The_clerk_says_how_much_of_the_budget_is_left_and_not_that_all_is_spent(int cents, string says)
    {
        using var shop = Open(onShelf: 0, ""","boxes":[]""");
        var director = shop.Director;
        Hire(shop, StaffRole.Clerk);
        // With 50000 left the wages are covered and only the budget stands in the way. With 3000
        // the wages need the rest, so the advice to raise the budget is left out.
        director.Purse.Pay((int)director.Purse.Coins - cents, MoneyReason.Decor);
        // Books one box and leaves 150 cents of the budget, which is the amount the message has to
        // name.
        director.Staff.ClerkSpent(director.Staff.ClerkBudget - 150, 1);
        director.People.HoldSpawns(3600);
        director.Day.Open();
        // The toast is compared in full, with the amount formatted as the game does it. The
        // clerk's own line must then speak of the budget and not of an empty purse.
        shop.Until(() => shop.Toast == Tr.F(says, Money.Format(150)), 60, "a word about the budget");
        Assert.Equal(Tr.Get("Bütçemden kalan buna yetmiyor"), director.Buyers.ClerkWaitsFor);
    }

    /// <summary>New goods that went in one day are ordered that evening, not a day later.</summary>
    [Fact]
    public void The_manager_knows_what_was_sold_today()
    {
        using var shop = Open(onShelf: 6, ""","boxes":[]""");
        var director = shop.Director;
        Hire(shop, StaffRole.Manager);
        director.Staff.AutoOrder = true;
        var today = director.Book.Today!;
        // Collects the products that have a place on a shelf, each once, and skips sections
        // without a product.
        var onSale = director.Grid.Units.SelectMany(unit => unit.Sections).Select(section => section.Product).OfType<ProductDefinition>().ToHashSet();
        // Thirty sold of each against six on the shelf and nothing in the storeroom: an order that
        // looked at today's sales can't leave any of them out.
        foreach (var product in onSale) today.Sold[product] = 30;
        // Called directly, without playing the day, so today's made-up sales are the only ones the
        // manager can go by.
        director.Features.Evening(today);
        Assert.DoesNotContain(onSale, product => director.Orders.Pending(product) == 0);
    }

    [Fact]
    public void What_the_manager_ordered_is_told_again_after_a_restart()
    {
        string disk, told;
        using (var shop = Open(onShelf: 0))
        {
            var director = shop.Director;
            director.People.HoldSpawns(3600);
            Hire(shop, StaffRole.Manager);
            director.Staff.AutoOrder = true;
            director.Hud.CloseModal();
            director.Day.Open();
            shop.Wait(5);
            // Promises goods to as many regulars as the list for tomorrow has lines. The manager's
            // line has to be there all the same and must not be crowded out.
            foreach (var regular in director.Regulars.All.Take(DayBook.TomorrowLines)) director.PutAside.Promise(regular);
            director.Day.Close();
            told = Told(shop);
            Assert.True(director.Orders.PendingBoxes > 0, told);
            Assert.Single(director.Book.Today!.Tomorrow, line => line.Text == told);  // whoever else comes tomorrow
            // The save is flushed before its text is read, or the latest changes could be missing
            // from it.
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        // The evening is played to the same point again from the save, and the note must come out
        // word for word the same.
        Assert.Equal(told, Told(again));

        // Serves both runs: waits for the end of business, closes the shop's day by its button and
        // gives the receipt five seconds to fill before the note is read.
        static string Told(LiveShop shop)
        {
            shop.Until(() => shop.Director.Day.AfterHours, 150, "the evening");
            shop.Director.Hud.CloseModal();
            shop.Tap("Close");
            shop.Wait(5);
            return shop.Director.Book.Today!.ManagerNote;
        }
    }

    [Fact]
    public void Wages_are_paid_once_and_the_staff_are_there_after_a_restart()
    {
        string disk;
        int due;
        long purse;
        string[] names;
        using (var shop = Open(onShelf: 20))
        {
            var director = shop.Director;
            director.People.HoldSpawns(3600);
            var (cashier, stocker) = (Hire(shop, StaffRole.Cashier), Hire(shop, StaffRole.Stocker));
            names = [cashier.name!, stocker.name!];
            shop.Wait(30);
            director.Hiring.SetStaffPaused(stocker, true);                       // before opening time: a day off, unpaid
            // Only the cashier is owed anything. The sum is kept at the same time, for comparison
            // with the actual payment.
            Assert.Equal(cashier.wage, due = director.Staff.WagesDue(director.State.Day));
            director.Hud.CloseModal();
            director.Day.Open();
            shop.Wait(5);
            shop.CloseDay();
            purse = director.Purse.Coins;
            long paid = 0;
            // Listens only from here on, after closing, and counts each payment of wages. Paying
            // twice would show as double the sum.
            shop.Service<IEconomyService>().Changed += change => { if (change.Source == "wages") paid -= change.Delta; };
            shop.Tap("Close");
            shop.Tap("EndDay");
            // The save began on day 5. Waiting for the saved day, not the shown one, makes sure
            // that the text taken below is from after the payment.
            shop.Until(() => shop.Saved.Day == 6, 20, "the next day");
            Assert.Equal(due, paid);
            disk = shop.OnDisk;
        }
        // Reads the names straight from the save's text, in the order of hiring.
        Assert.Equal(names, JObject.Parse(disk)["sections"]!["market"]!["staff"]!.Select(row => (string)row["name"]!));

        using var again = new LiveShop(disk);
        again.Play();
        var crew = again.Director.Hiring.Crew!;
        Assert.Equal(names, crew.Workers.Select(worker => worker.Data.name));
        // The stocker's break outlasts both the night and the restart.
        Assert.Equal(Worker.Activity.Resting, crew.Workers[1].Doing);
        // Loading must not give the wages back.
        Assert.True(again.Director.Purse.Coins <= purse);
    }

    [Fact]
    public void Who_worked_today_is_paid_today_and_what_the_purse_lacks_is_forgiven()
    {
        using var shop = Open(onShelf: 20);
        var director = shop.Director;
        director.People.HoldSpawns(3600);
        var (stays, leaves) = (Hire(shop, StaffRole.Cashier), Hire(shop, StaffRole.Stocker));
        director.Hud.CloseModal();
        director.Day.Open();
        shop.Wait(2);
        // Hired and dismissed at once, so no wage may be owed for the guard in the sum below.
        director.Hiring.Fire(Hire(shop, StaffRole.Guard));                // has done nothing yet
        // A single point of experience is enough to count as having worked today, and the
        // dismissal right after it must not cancel the wage.
        director.Staff.AddXp(leaves, 1);
        director.Hiring.Fire(leaves);
        Assert.Equal(Tr.F("{0} ile vedalaştık. Yolu açık olsun!", leaves.Shown), shop.Toast);
        Assert.Equal(stays.wage + leaves.wage, director.Hiring.WagesDue);

        director.Hud.CloseModal();
        shop.CloseDay();
        // Leaves 100 cents, less than the two wages that are due.
        director.Purse.Pay((int)director.Purse.Coins - 100, MoneyReason.Decor);     // nearly all went into a new lamp
        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director.Day.Prepping, 20, "the next morning");
        // Only the new day's wage for the one who stayed is due. Neither the unpaid rest nor the
        // wage of the one who left is carried over.
        Assert.Equal(stays.wage, director.Hiring.WagesDue);
    }

    /// <summary>Who has worked before a break is paid, even if the game was ended in between.</summary>
    [Fact]
    public void Nobody_fills_the_shelves_in_the_morning_for_nothing()
    {
        string disk;
        int wage;
        using (var shop = Open(onShelf: 0, ""","boxes":[{"product":"pasta","units":8}]"""))
        {
            var director = shop.Director;
            var (stocker, guard) = (Hire(shop, StaffRole.Stocker), Hire(shop, StaffRole.Guard));
            wage = stocker.wage;
            // The goods on the shelf prove that the stocker has worked, although the day hasn't
            // opened.
            shop.Until(() => director.Grid.Shelves[0].Sections[0].Count > 0, 60, "pasta on the shelf");
            director.Hiring.SetStaffPaused(stocker, true);
            director.Hiring.SetStaffPaused(guard, true);
            // The guard has done nothing before the break and costs nothing; the stocker's wage
            // stays due in spite of it.
            Assert.Equal(wage, director.Hiring.WagesDue);
            shop.Service<ISaveService>().SaveNow();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        // The work done before the break must be in the save, since the stocker is still resting
        // after the load and could not have earned it again.
        Assert.Equal(wage, again.Director.Hiring.WagesDue);
        again.Director.Hiring.Fire(again.Director.Staff.Of(StaffRole.Stocker)!);
        // Even a dismissal after the restart leaves the wage due.
        Assert.Equal(wage, again.Director.Hiring.WagesDue);
    }

    /// <summary>A fault put in by hand is found, and none where there is none.</summary>
    [Fact]
    public void The_staff_check_themselves()
    {
        using var shop = Open(onShelf: 20);
        var hiring = shop.Director.Hiring;
        var (cashier, stocker) = (Hire(shop, StaffRole.Cashier), Hire(shop, StaffRole.Stocker));
        shop.Wait(20);
        // Both checks must be silent first, otherwise the findings below would prove nothing.
        Assert.Empty(hiring.Check().Concat(shop.Director.Tills.Check()));

        (string Says, Action Wrong)[] faults =
        [
            ("skill", () => stocker.care = 9), ("works for", () => stocker.wage = 1),
            ("share a till", () => shop.Director.Staff.Members.Add(new() { role = StaffRole.Cashier, name = "Deniz", wage = 9000 })),
            ("nowhere", () => { }), ("is there 2 times", () => shop.Director.State.Data.candidates.Add(new() { name = cashier.name, look = cashier.look })),
        ];
        // The faults are not taken back and pile up, so the order of the rows matters. The extra
        // cashier added for the shared till has no worker on the floor, which is why the row for
        // somebody being nowhere changes nothing itself. The last row puts an applicant on the
        // board with the cashier's name and look.
        foreach (var (says, wrong) in faults)
        {
            wrong();
            Assert.Contains(hiring.Check(), finding => finding.What.Contains(says, StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Who_is_called_back_after_closing_and_works_is_paid()
    {
        using var shop = Open(onShelf: 0);
        var director = shop.Director;
        director.People.HoldSpawns(3600);
        var stocker = Hire(shop, StaffRole.Stocker);
        // Resting from before opening time until after closing, so the day itself earns the
        // stocker nothing.
        director.Hiring.SetStaffPaused(stocker, true);
        director.Hud.CloseModal();
        director.Day.Open();
        shop.Wait(5);
        shop.CloseDay();
        director.Hiring.SetStaffPaused(stocker, false);
        shop.Wait(1);
        // Being called back isn't work yet: with an empty storeroom there is nothing to carry, and
        // no wage is due.
        Assert.Equal(0, director.Staff.WagesDue(director.State.Day));     // there was nothing to do yet

        // Eight units of pasta give the stocker something to do. The wage falls due with the work,
        // even after closing.
        director.State.Add(director.Catalog.Product("pasta"), 8);
        shop.Until(() => director.Grid.Shelves[0].Sections[0].Count > 0, 60, "pasta on the shelf");
        Assert.Equal(stocker.wage, director.Staff.WagesDue(director.State.Day));
    }

    /// <summary>The power goes out while the receipt shows.</summary>
    [Fact]
    public void The_managers_order_stands_on_the_receipt_once_also_after_a_restart()
    {
        string disk;
        int purchases, xp;
        using (var shop = Open(onShelf: 1, ""","boxes":[]"""))
        {
            var director = shop.Director;
            director.People.HoldSpawns(3600);
            var manager = Hire(shop, StaffRole.Manager);
            director.Hud.CloseModal();
            director.Day.Open();
            shop.Wait(5);
            shop.CloseDay();
            shop.Tap("Close");
            // Waits until the order exists, so that the save is made after the manager has bought
            // but before the day is ended.
            shop.Until(() => director.Orders.PendingBoxes > 0, 20, "the manager's order");
            (purchases, xp) = (director.Book.Today!.Purchases, manager.xp);
            Assert.True(purchases > 0);
            shop.Service<ISaveService>().SaveNow();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        // Read before the receipt is opened again, which is the step that could make the manager
        // order a second time.
        var coins = again.Director.Purse.Coins;
        again.Tap("Close");
        again.Until(() => World.Find("EndDay") is { ActiveInTree: true }, 20, "the receipt");
        // The same purchases and the same experience as before the restart: the order is shown
        // again, not placed again.
        Assert.Equal((purchases, xp), (again.Director.Book.Today!.Purchases, again.Director.Staff.Of(StaffRole.Manager)!.xp));
        // Nothing more was paid for while the receipt came up.
        Assert.Equal(coins, again.Director.Purse.Coins);
    }
}
