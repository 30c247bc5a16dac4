/*
 * Follows staff through the door of their room in a live shop: on a break, after closing, on
 * dismissal, and back to work. Pausing a member sends the worker inside, and ending the pause
 * brings them out again. Positions and the worker's Inside flag tell where somebody is, and the
 * renderers tell whether the player can see them. The last test stays on the shop floor and posts
 * a stocker to the upper storey through the staff card.
 */
namespace Pennyway.Tests.InStaff;

/// <summary>The staff rest behind their door, on a break and at night.</summary>
public class StaffDoorTests
{
    [Fact]
    public void The_crew_goes_home_through_the_door_one_by_one_and_is_back_in_the_morning()
    {
        using var shop = new LiveShop(seed: 3);
        shop.Play(new GrownShop { Cells = 18 });
        var director = shop.Director;
        director.Hud.CloseModal();
        var crew = director.Hiring.Crew!;
        var clerk = crew.WorkerOf(director.Staff.Of(StaffRole.Clerk))!;

        // The clerk's discount on orders is tied to being at work, so pausing has to change it at
        // once, before the walk to the door.
        var discount = director.Ordering.StaffDiscountPercent;
        director.Hiring.SetStaffPaused(clerk.Data, true);
        Assert.NotEqual(discount, director.Ordering.StaffDiscountPercent);
        shop.Until(() => clerk.Inside, 60, "a clerk on a break");
        // Being inside comes first and the door shuts after it, so the two are awaited in turn.
        // Visibility is checked once the door is shut.
        shop.Until(() => crew.Door!.Shut, 10, "a shut door");
        shop.Wait(0.1f);
        Assert.False(Drawn(clerk));
        director.Hiring.SetStaffPaused(clerk.Data, false);
        shop.Until(() => clerk is { Inside: false, Doing: Worker.Activity.AtDesk or Worker.Activity.AtShelf }, 30, "the clerk's return");
        shop.Wait(0.1f);
        Assert.True(Drawn(clerk));

        shop.CloseDay(200);
        // Counts the time itself instead of using Until, because the doorway has to be looked at
        // on every step of 0.1 seconds and not just at the end.
        for (var seconds = 0f; !crew.Workers.All(worker => worker.Inside); seconds += 0.1f)
        {
            Assert.True(seconds < 400, $"Still out: {string.Join(", ", crew.Workers.Where(worker => !worker.Inside).Select(worker => $"{worker.Data.role} {worker.Doing}"))}");
            Worker[] between = [.. crew.Workers.Where(InDoor)];
            // One worker at a time may be in the doorway; a failure lists who was there and where.
            Assert.True(between.Length < 2, string.Join("; ", between.Select(worker => $"{worker.Data.role} {worker.Doing} at {worker.Node.Position}")));
            shop.Wait(0.1f);
        }
        Assert.Contains(crew.Workers, worker => crew.StatusLine(worker.Data) == Tr.Get("Mesai bitti, odada dinleniyorum"));

        // Counts somebody as in the doorway when they are not yet inside, have come within 0.1 of
        // the room's edge or beyond it, and are less than half a door's width from its middle.
        static bool InDoor(Worker worker) =>
            !worker.Inside && worker.Node.Position.X < ShopStyle.RoomLeft + 0.1f
            && MathF.Abs(worker.Node.Position.Z - GroundFloor.StaffDoorZ) < GroundFloor.StaffDoorWidth / 2;

        // Read before the day is ended, as the day number moves on during the wait below.
        var next = director.State.Day + 1;
        director.Hud.CloseModal();
        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director.State.Day == next && director.Day.Working, 40, "the next day");
        shop.Until(() => crew.Workers.All(worker => !worker.Inside), 40, "everybody at work");
    }

    [Fact]
    public void Who_is_dismissed_on_a_break_comes_out_and_leaves()
    {
        using var shop = new LiveShop(seed: 3);
        shop.Play(new GrownShop { Cells = 18 });
        var director = shop.Director;
        director.Hud.CloseModal();
        var manager = director.Hiring.Crew!.WorkerOf(director.Staff.Of(StaffRole.Manager))!;
        director.Hiring.SetStaffPaused(manager.Data, true);
        shop.Until(() => manager.Inside, 60, "a manager on a break");
        // Dismissed while out of sight. The worker may not vanish or stay behind the door: the
        // farewell is over only when the worker is no longer alive.
        director.Staff.Fire(manager.Data);
        shop.Until(() => !manager.Alive, 60, "the farewell");
    }

    [Fact]
    public void A_stocker_posted_to_a_storey_stays_there()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, """
            ,"level":16,"floors":2,"staff":[{"role":0,"name":"Can","speed":3,"care":3,"smile":3,"wage":2000}],"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":4}]}]
            """), seed: 5);
        shop.Play();
        shop.Wait(1);
        var director = shop.Director;
        director.Hud.CloseModal();
        Assert.Equal(2, director.OpenFloors);
        var member = director.Staff.Of(StaffRole.Stocker)!;
        director.Hiring.Open(member);
        shop.Wait(0.5f);
        shop.Tap("FloorPost");
        shop.Wait(0.5f);
        shop.Tap("Floor2");
        // The saved floor counts from 1, while ShopFloors.At counts from 0, so a post on floor 2
        // shows below as storey 1.
        Assert.Equal(2, member.floor);
        director.Hud.CloseModal();
        var stocker = director.Hiring.Crew!.WorkerOf(member)!;
        shop.Until(() => ShopFloors.At(stocker.Node.Position.Y) == 1, 60, "a stocker upstairs");
        // Arriving isn't enough: after twenty more seconds of work the stocker must still be on
        // that storey.
        shop.Wait(20);
        Assert.Equal(1, ShopFloors.At(stocker.Node.Position.Y));
    }

    /// <summary>
    /// Gathers the renderers of active nodes only and is content with one that is enabled and not
    /// hidden. A worker whose node is switched off therefore counts as not drawn.
    /// </summary>
    static bool Drawn(Worker worker)
    {
        var found = new List<Renderer>();
        worker.Node.Gather(found, inactive: false);
        return found.Exists(renderer => renderer is { Enabled: true, Hidden: false });
    }
}
