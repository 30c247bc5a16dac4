/*
 * Starts one live shop, puts faults into its street, town and flat one at a time, and looks for
 * each in what DayLedger.Check returns. A table pairs a piece of the expected message with the
 * action that causes the fault and the action that undoes it. The cases share one shop, so each
 * mend has to restore exactly what its break changed, or the next case and the closing check for
 * an empty list would meet the leftovers.
 */
namespace Pennyway.Tests.InStreet;

/// <summary>Faults put in by hand on the street, in the town and in the flat are found when the robot asks in the evening, and a sound shop
/// has none.</summary>
public class StreetCheckTests
{
    [Fact]
    public void The_shop_finds_what_cant_be_on_the_street_and_in_the_flat()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(40, ""","level":24,"floors":2,"projects":["playground"]"""));
        shop.Play();
        var director = shop.Director;
        shop.Until(() => director.Outlook.Town is { Ready: true }, 10, "the town");
        var life = World.First<StreetLife>()!;
        shop.Until(() => life.Walking > 0 && World.Find("StreetCar0") is { ActiveInTree: true }, 60, "somebody on the street");
        var flat = director.Home.Flat;
        var car = World.Find("StreetCar0")!;
        var stroller = life.Node.Children.First(one => one.Get<Passerby>() is { Busy: true });
        // Kept while the check still finds nothing. The test steps no frame from here on, so car
        // and stroller stay where the table's actions put them.
        var (road, pavement) = (car.Position, stroller.Position);
        flat.Save.visits = 1;
        flat.Furnish();
        director.State.Perks.Recompute();
        Assert.Empty(Found());

        // The save holds one project at index 0, so a project that a case adds lies at index 1,
        // and RemoveAt(1) takes away just that one.
        HomePlaced away = flat.Placed[0];
        (string Fault, Action Break, Action Mend)[] faults =
        [
            ("through the shop's wall", () => stroller.Position = pavement with { Z = -2 }, () => stroller.Position = pavement),
            ("along the road", () => stroller.Position = new(9, 0, 4), () => stroller.Position = pavement),
            ("beside its lane", () => car.Position = road with { Z = 1 }, () => car.Position = road),
            ("the town has 2 playground", () => director.State.Data.projects.Add("playground"), () => director.State.Data.projects.RemoveAt(1)),
            ("is paid for, and doesn't stand", () => director.State.Data.projects.Add("lighthouse"), () => director.State.Data.projects.RemoveAt(1)),
            ("the town is filmed", () => Postcard.Start("lighthouse", director.Node, []), () => World.First<Postcard>()!.Node.DestroyNow()),
            ("it rains", () => director.People.Wet.On = !director.People.Wet.On, () => director.People.Wet.On = !director.People.Wet.On),
            ("which is locked", () => away.room = "kitchen", () => away.room = "living"),
            ("a coat or a floor", () => flat.Style(HomeRooms.Living).wall = 7, () => flat.Style(HomeRooms.Living).wall = 0),
            ("no longer gives", () => flat.Placed.Add(new() { id = "desk_study", room = "living", x = 9, z = 7 }), () => flat.Placed.RemoveAt(flat.Placed.Count - 1)),
        ];
        foreach (var (fault, spoil, mend) in faults)
        {
            spoil();
            Assert.Contains(Found(), line => line.Contains(fault, StringComparison.Ordinal));
            mend();
        }
        Assert.Empty(Found());

        // Builds a new ledger for each question, so an answer reflects the state at that moment
        // and nothing from the case before.
        List<string> Found()
        {
            using var evening = new DayLedger(director);                  // what the robot asks
            return evening.Check();
        }
    }
}
