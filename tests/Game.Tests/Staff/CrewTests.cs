/*
 * Plays two whole days of a grown shop in steps of one second and watches the crew meanwhile. At
 * each step the test closes any open modal, counts empty shelves, measures how close people stand
 * and passes each worker to Check, which compares the status line with the state of the shop.
 * After hours it closes the shop, ends the day and compares the coins with those of the morning.
 */
using Pennyway.Robot;

namespace Pennyway.Tests;

/// A shop with a full crew runs itself: the player only opens the door and ends the day.
public class CrewTests
{
    const int Notice = 6;                                                 // seconds until somebody who stands by sees that something has changed

    /// <summary>
    /// Seconds in a row for which a worker's excuse has been wrong. Check runs once a second, so
    /// its calls can be counted as time.
    /// </summary>
    readonly Dictionary<Worker, int> wrongFor = [];

    [Fact]
    public void A_full_crew_runs_the_shop_and_says_truly_what_it_does()
    {
        using var shop = new LiveShop(seed: 7);
        GrownShop.Save(cells: 18);
        shop.Play();
        var director = shop.Director;
        for (var day = 0; day < 2; day++)
        {
            var (purse, tight) = (director.Coins, 0);
            director.Hud.CloseModal();
            director.OpenShop();
            for (var seconds = 0; !director.AfterHours; seconds++)
            {
                Assert.True(seconds < 900, "The shop never closed.");
                shop.Wait(1);
                if (director.Hud.ModalOpen) director.Hud.CloseModal();
                // A section counts as empty when it has a product but neither goods on it nor
                // goods on their way. Up to four at once are accepted.
                Assert.InRange(director.Grid.Fixtures.SelectMany(unit => unit.Sections).Count(section => section.Product != null && section.Count + section.Incoming == 0), 0, 4);
                foreach (var worker in director.Staffing.Crew!.Workers)
                {
                    Check(worker, director);
                    // Two workers standing in each other are counted from both sides, so a pair
                    // stuck for 16 seconds gives 32 and fails the limit of 30.
                    foreach (var body in Crowd.Bodies)
                        if (body.Node != worker.Node && body.Node.Alive && Vector3.Distance(body.Node.Position, worker.Node.Position) < 0.2f) tight++;
                }
            }
            Assert.InRange(tight, 0, 30);                                 // people pass each other closely, but nobody stays in anybody
            // The number is taken before the day is ended, because State.Day moves on during the
            // wait below.
            var next = director.State.Day + 1;
            director.Hud.CloseModal();
            shop.Tap("Close");
            shop.Tap("EndDay");
            shop.Until(() => director.State.Day == next && director.IsOpen, 40, "the next day");
            Assert.True(director.Coins > purse, "The day ended with a loss.");
            shop.Wait(1);
        }
    }

    /// What the staff card says must be what one sees.
    void Check(Worker worker, MarketDirector director)
    {
        var line = director.Staffing.Crew!.StatusLine(worker.Data);
        // A line that ends in a colon and a space is a label whose value is missing.
        Assert.False(string.IsNullOrWhiteSpace(line) || line.EndsWith(": ", StringComparison.Ordinal), $"{worker.Data.role} is {worker.Doing} and says \"{line}\"");
        if (worker.Data.role != StaffRole.Stocker) return;

        if (worker.Doing is Worker.Activity.ToShelf or Worker.Activity.Stocking) Assert.True(worker.Carrying, line);
        // Full is contradicted by any section with room that is not Mine. NoCartons needs more:
        // there must also be boxes of that section's product.
        var wrong = worker.Doing == Worker.Activity.Idle && worker.Idle.Why is IdleWhy.Full or IdleWhy.NoCartons
            && director.Grid.Fixtures.Any(unit => unit.Sections.Any(section => section is { Mine: false, HasRoom: true } && (worker.Idle.Why == IdleWhy.Full || director.State.BoxesOf(section.Product) > 0)));
        // One second without a contradiction sets the count back to 0. Five in a row are forgiven
        // and the sixth fails.
        wrongFor[worker] = wrong ? wrongFor.GetValueOrDefault(worker) + 1 : 0;
        Assert.True(wrongFor[worker] < Notice, $"For {Notice} seconds {worker.Data.name} has said \"{line}\", and there is work.");
    }
}
