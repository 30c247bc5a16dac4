/*
 * Checks the staff rules as plain numbers, on a shop made from a short save and without a running
 * scene. The tests cover places by level, the board of applicants, wages, experience and the
 * limits on an order. Chance plays a part in the applicants, so those tests renew the board over
 * many days and check what must hold on each. Money is in cents throughout.
 */
namespace Pennyway.Tests.InStaff;

/// <summary>The roster's numbers: places, wages, experience and the job board.</summary>
public class RosterTests
{
    /// <summary>
    /// Each row gives the places open at a level and the level at which the next one opens. A
    /// stocker at level 5 has 0 places and the first comes at 6. The expected 0 stands for no
    /// further place, as with 9 stockers or 1 cashier, and int.MaxValue for a job that has none to
    /// open.
    /// </summary>
    [Theory]
    [InlineData(StaffRole.Stocker, 5, 0, 6)]
    [InlineData(StaffRole.Stocker, 19, 3, 24)]
    [InlineData(StaffRole.Stocker, 45, 9, 0)]
    [InlineData(StaffRole.Cashier, 10, 1, 0)]
    [InlineData(StaffRole.Cleaner, 99, 0, int.MaxValue)]
    public void Places_open_with_the_shops_level(StaffRole role, int level, int places, int nextAt) =>
        Assert.Equal((places, nextAt), (StaffRoles.Slots(role, level), StaffRoles.SlotLevel(role, places)));

    [Fact]
    public void The_board_has_three_new_faces_a_job_and_fills_up_again()
    {
        using var shop = new PaperShop(("market", """{"seeded":true,"level":30,"day":3}"""));
        var staff = new Staff(shop.State, PaperShop.Catalog);
        // Takes the first applicant afresh each time, because the board changes with every hire.
        for (var i = 0; i < 4; i++) staff.Hire(staff.Candidates(StaffRole.Stocker)[0]);
        var board = staff.Candidates(StaffRole.Stocker);
        // The board fills up only when it is empty: three hires use up the first three faces, new
        // ones come, and the fourth hire leaves 3 - 1 = 2.
        Assert.Equal(3 - 4 % 3, board.Count);
        // Four hired and two on the board make six people, and neither a name nor a look may occur
        // twice among them.
        Assert.Equal(4 + board.Count, staff.Members.Concat(board).Select(person => person.name).Distinct().Count());
        Assert.Equal(4 + board.Count, staff.Members.Concat(board).Select(person => person.look).Distinct().Count());

        // 2900 times 1.6 is 4640, which goes up to the next step of 50 and gives 4650.
        Assert.Equal(4650, staff.HireWage(new() { role = StaffRole.Stocker, wage = 2900 }));  // the fifth: 60 % dearer, to 50 cents
        // The surcharge counts colleagues in the same job only: no cashier has been hired, so the
        // wage stays as it was.
        Assert.Equal(2900, staff.HireWage(new() { role = StaffRole.Cashier, wage = 2900 }));
    }

    [Fact]
    public void Nobody_in_a_job_has_a_twin_among_its_applicants()
    {
        using var shop = new PaperShop(("market", """{"seeded":true,"level":30,"day":3}"""));
        var staff = new Staff(shop.State, PaperShop.Catalog);
        for (var i = 0; i < 3; i++) staff.Hire(staff.Candidates(StaffRole.Stocker)[0]);
        // Renew runs after each pass, so the first board checked is the one left by the hires and
        // nine renewed ones follow.
        for (var day = 0; day < 10; day++, staff.Renew())
        {
            // Compares the face behind each look and not the look's number, so two different looks
            // that share a face would count as twins. Three hires have emptied and refilled the
            // board, hence three members and three applicants.
            string[] faces = [.. staff.Members.Concat(staff.Candidates(StaffRole.Stocker)).Select(one => PaperShop.Catalog.Look(one.look)!.Face)];
            Assert.Equal((6, 6), (faces.Length, faces.Distinct().Count()));
        }
    }

    /// <summary>Three to five points are shared out by chance, and each is paid for.</summary>
    [Theory]
    [InlineData(StaffRole.Stocker, 2000, 300), InlineData(StaffRole.Manager, 3600, 400)]
    public void An_applicants_wage_goes_by_what_chance_has_taught_them(StaffRole role, int wage, int eachPoint)
    {
        using var shop = new PaperShop(("market", """{"seeded":true,"level":30,"day":3}"""));
        var staff = new Staff(shop.State, PaperShop.Catalog);
        HashSet<int> learned = [];
        for (var day = 0; day < 30; day++, staff.Renew())
            foreach (var one in staff.Candidates(role))
            {
                // Each skill starts at 1, so the three starting points are taken off. A stocker
                // with skills 3, 2 and 2 has 4 points and costs 2000 + 4 * 300 = 3200.
                var points = one.speed + one.care + one.smile - 3;
                learned.Add(points);
                Assert.Equal(wage + points * eachPoint, one.wage);
                Assert.All([one.speed, one.care, one.smile], static skill => Assert.InRange(skill, 1, 5));
            }
        // Thirty boards must show each of the three totals at least once, and no other.
        Assert.Equal([3, 4, 5], learned.Order());
    }

    // Also beside a quick colleague: another line isn't served any faster for that.
    [Fact]
    public void Of_equally_able_cashiers_the_board_recommends_the_quickest()
    {
        using var shop = new PaperShop(("market", """{"seeded":true,"level":30,"day":3}"""));
        var staff = new Staff(shop.State, PaperShop.Catalog);
        shop.Data.staff.Add(new() { role = StaffRole.Cashier, speed = 5, care = 1, smile = 1 });
        var board = staff.Candidates(StaffRole.Cashier);
        // The first two have the same sum of skills, 1 + 4 + 2 and 4 + 1 + 2, and differ only in
        // where the points lie. The third is weaker with 5 in all. The second must win on speed.
        foreach (var (i, speed, care) in new[] { (0, 1, 4), (1, 4, 1), (2, 2, 1) }) (board[i].speed, board[i].care, board[i].smile) = (speed, care, 2);
        Assert.Same(board[1], staff.Wanted(StaffRole.Cashier));
    }

    [Fact]
    public void Experience_brings_levels_wages_and_points_that_traits_can_still_take()
    {
        using var shop = new PaperShop(("market", """{"seeded":true}"""));
        var staff = new Staff(shop.State, PaperShop.Catalog);
        var member = new StaffSave { role = StaffRole.Stocker, speed = 5, care = 5, smile = 4, wage = 2000 };
        staff.AddXp(member, 250);
        // 250 experience is used up exactly on the way to level 3. Only one point is kept although
        // more than one level was gained, because skills of 5, 5 and 4 have room for just one
        // more.
        Assert.Equal((3, 0, 2400, 1), (member.level, member.xp, member.wage, member.points));
        // Index 0 is speed, already at 5, so the raise is refused and the point stays. Index 2 is
        // the smile, the one skill that can still grow.
        Assert.False(staff.Raise(member, 0));
        Assert.True(staff.Raise(member, 2));
        Assert.True(Staff.KnowsAll(member));
        staff.AddXp(member, 450);
        // With all skills full, a new level brings no point that could never be spent.
        Assert.Equal((4, 0), (member.level, member.points));
    }

    // Wanted, free room, room for what is missed, money, budget.
    [Theory]
    [InlineData(3, 10, 14, 99999, 5000, 2, StockReason.Budget)]
    [InlineData(12, 10, 14, 99999, 99999, 10, StockReason.Room)]
    [InlineData(3, 10, 14, 2399, 99999, 0, StockReason.Money)]
    [InlineData(3, 10, 14, 99999, 99999, 3, StockReason.None)]
    public void An_order_stops_at_the_tightest_limit(int wanted, int free, int freeAll, long money, long budget, int boxes, StockReason why)
    {
        // The first line is the one under test, at 2400 a box. The second is cheap, wants 20 and
        // may fill up what is left over.
        BuyLine[] lines = [new() { Wanted = wanted, BoxPrice = 2400 }, new() { Wanted = 20, BoxPrice = 1, MayFillUp = true }];
        BuyLine.Grant(lines, 1, free, freeAll, money, budget, out var all);
        // A budget of 5000 pays for two boxes at 2400. Room for 10 cuts a wish for 12. Money of
        // 2399 is one cent short of a single box, so nothing is bought.
        Assert.Equal((boxes, why), (lines[0].Boxes, lines[0].CutBy));
        // When the first line gets boxes, the total is just those. When it gets none, the second
        // line fills up and is cut from 20 to the 14 that fit.
        Assert.Equal(boxes > 0 ? boxes : Math.Min(14, 20), all);
    }
}
