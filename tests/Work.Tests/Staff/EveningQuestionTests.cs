/*
 * Plays one evening in a live shop with a cashier and a stocker, then damages its state piece by
 * piece to see whether the ledger's check reports it. The ledger is created before the day opens
 * and must have nothing to say once the day is over. Each row of the table then pairs a piece of
 * the expected message with an action that spoils the running game and one that puts it back.
 */
namespace Pennyway.Tests.InStaff;

/// <summary>What the robot asks each evening finds faults put in by hand, at the tills and with the staff.</summary>
public class EveningQuestionTests
{
    [Fact]
    public void The_robot_finds_what_is_wrong_at_a_till_or_with_the_staff_on_the_same_evening()
    {
        // The care of 2 and the wage of 4000 given here are the values the mending actions write
        // back later, so change both places together.
        using var shop = new LiveShop(LiveShop.SaveOf(5, """
            ,"level":16,"staff":[{"role":1,"name":"Can","look":1,"speed":3,"care":3,"smile":3,"wage":4000},{"role":0,"name":"Ece","look":2,"speed":2,"care":2,"smile":2,"wage":3000}],
            "fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":8}]}]
            """), seed: 5);
        shop.Play();
        var director = shop.Director;
        using var evening = new DayLedger(director);
        director.Day.Open();
        shop.Wait(5);
        shop.CloseDay(180);
        shop.Wait(20);
        // Without a clean result here, a message found further down could come from the day itself
        // and not from the spoiled value.
        Assert.Empty(evening.Check());

        var (till, staff, crew) = (director.MainTill, director.Staff.Members, director.Hiring.Crew!);
        // Relies on the order of the saved staff: role 1, the cashier, comes first and role 0, the
        // stocker, second.
        var (cashier, stocker) = (staff[0], staff[1]);
        var worker = crew.WorkerOf(stocker)!;
        (string Found, Action Spoil, Action Mend)[] faults =
        [
            ("owed by nobody", () => till.Sale.Total = 500, () => till.Sale.Total = 0),
            ("waits for a payment", () => till.Payment.Step = PayStep.Swipe, () => till.Payment.Step = PayStep.None),
            ("from nobody", () => till.TakingsToday += 700, () => till.TakingsToday -= 700),
            ("has a skill beyond", () => stocker.care = 9, () => stocker.care = 2),
            ("less than any", () => cashier.wage = 5, () => cashier.wage = 4000),
            ("nowhere in the shop", () => crew.Workers.Remove(worker), () => crew.Workers.Add(worker)),
            ("share a till", () => stocker.role = StaffRole.Cashier, () => stocker.role = StaffRole.Stocker),
            ("after a restart", () => (stocker.role, stocker.name, stocker.look, director.State.StaffMore.Row(stocker)!.paused) = (cashier.role, cashier.name, cashier.look, true), () => { }),
        ];
        // Rows share one running shop, so each is mended before the next is spoiled. The last row
        // mends nothing and has to stay last: it leaves the stocker with the cashier's role, name
        // and look, and on a break.
        foreach (var (found, spoil, mend) in faults)
        {
            spoil();
            Assert.Contains(evening.Check(), line => line.Contains(found, StringComparison.Ordinal));
            mend();
        }
    }
}
