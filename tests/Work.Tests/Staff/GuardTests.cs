/*
 * Runs a grown shop with one hired guard and follows what he is doing through the activity of his
 * worker. The first test sends a thief twice and checks each stage in order: watched, caught, held
 * by the collar, emptied, gone, with nothing lost. The second calls the guard back just as his
 * round begins and listens to the log for staff faults. Both hire through the hiring desk and then
 * look up the guard's worker by role.
 */
namespace Pennyway.Tests.InStaff;

/// <summary>The guard gets back what a thief takes.</summary>
public class GuardTests
{
    [Fact]
    public void A_guard_watches_the_thief_and_takes_him_by_the_collar_on_his_way_out()
    {
        using var shop = new LiveShop(seed: 3);
        shop.Play(new GrownShop { Cells = 18 });
        var director = shop.Director;
        director.Hud.CloseModal();
        director.Hiring.Hire(director.Staff.Candidates(StaffRole.Guard)[0]);
        var crew = director.Hiring.Crew!;
        var guard = crew.WorkerOf(director.Staff.Of(StaffRole.Guard))!;
        shop.Until(() => guard.Doing == Worker.Activity.OnWatch, 30, "a guard at his post");
        director.People.HoldSpawns(3600);                                 // nobody stands between them
        director.Day.Open();
        shop.Wait(60);                                                    // a round of the shop
        // The first visit has a clear floor; the second repeats the catch with a bystander on each
        // side of the thief, where the guard's usual place may be taken.
        for (var visit = 0; visit < 2; visit++)
        {
            director.Hud.CloseModal();                                    // no thief moves behind a card
            director.Thieves.Send();
            var thief = director.Thieves.Current!;
            // More than one piece of loot is awaited, so that there is something to give back when
            // the sack is checked for zero.
            shop.Until(() => thief.Loot > 1 && guard.Doing == Worker.Activity.WatchingThief, 60, "a watched thief");
            shop.Until(() => thief.Caught, 90, "a catch");
            if (visit > 0) Bystanders(thief.Node.Position);
            shop.Until(() => Vector3.Distance(guard.Arms.RightFist, thief.Collar) < 0.3f, 5, "a hand on his collar");
            shop.Until(() => thief.Loot == 0, 5, "an empty sack");
            shop.Wait(0.2f);
            // The hand must still be at the collar after the sack is empty. The limit is 0.4 here
            // against 0.3 for the first grip, since both of them may be moving by now.
            Assert.InRange(Vector3.Distance(guard.Arms.RightFist, thief.Collar), 0, 0.4f);
            shop.Until(() => director.Thieves.Current == null, 60, "an empty-handed thief");
            Assert.Equal(0, director.Thieves.Lost);
            // The next thief is sent only after the guard is back on duty, otherwise the second
            // visit would start from a half-finished first one.
            shop.Until(() => guard.Doing is Worker.Activity.OnWatch or Worker.Activity.OnPatrol, 30, "the guard's return");
        }

        // one on each side of him, as the first come in and others look on
        static void Bystanders(Vector3 thief)
        {
            // Half a metre to the left and to the right along X, at the thief's own depth.
            foreach (var side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
                new Node("Bystander") { Position = thief + new Vector3(side, 0, 0) }.Add(new Walker());
        }
    }

    [Fact]
    public void A_guard_who_is_called_back_on_the_first_step_of_his_round_stays_at_his_post()
    {
        using var shop = new LiveShop(seed: 3);
        shop.Play(new GrownShop { Cells = 18 });
        var director = shop.Director;
        director.Hud.CloseModal();
        director.Hiring.Hire(director.Staff.Candidates(StaffRole.Guard)[0]);
        var guard = director.Hiring.Crew!.WorkerOf(director.Staff.Of(StaffRole.Guard))!;
        List<string> faults = [];
        // Subscribed before the day opens, so a staff fault logged at any moment of the round is
        // kept for the final check.
        Device.Logged += line => { if (line.StartsWith("[Staff]", StringComparison.Ordinal)) faults.Add(line); };
        director.Day.Open();
        shop.Until(() => guard.Doing == Worker.Activity.OnPatrol, 90, "a round of the shop");
        // Taken as soon as the patrol is noticed, so this is where he stands on his first step and
        // not a place further along the round.
        var post = guard.Node.Position;
        ShopDaySave rush = new() { phase = ShopDaySave.PhaseOpen };
        rush.SetCount("rush_left", 60);
        // A rush with 60 left is resumed to call the guard back from his round. He then gets 0.2
        // seconds before he is set back to where he began, which leaves him hardly any way to
        // walk.
        director.Rush.Resume(rush);
        shop.Wait(0.2f);
        guard.Node.Position = post;                                       // before anything calls him
        shop.Until(() => guard.Doing == Worker.Activity.OnWatch, 30, "the guard's return");
        // Five more seconds let a late fault reach the log before the list is checked.
        shop.Wait(5);
        Assert.Empty(faults);
    }
}
