namespace Pennyway.Robot;

/// A shop far along: all that the game sells so far stands in it, five people work there, and there is money for more.
public static class GrownShop
{
    const int Cells = 24, Day = 60, Level = 24, Purse = 1_500_000;        // cents

    static readonly (StaffRole Role, string Name)[] crew =
        [(StaffRole.Cashier, "Defne"), (StaffRole.Stocker, "Emre"), (StaffRole.Stocker, "Ece"), (StaffRole.Clerk, "Umut"), (StaffRole.Manager, "Seda")];

    /// Becomes the save that the next start of the game reads.
    public static void Save()
    {
        var catalog = Assets.Get<MarketCatalog>("MarketCatalog")!;
        var shop = new MarketSave
        {
            seeded = true, licensed = true, dollars = true, day = Day, level = Level, tutorial = -1, shopName = "Papatya Market", roomCells = Cells, reputation = 400, starsShown = 5, storeroomSteps = 12,
            licenses = [.. Licenses.Every.Where(Built.Sells).Select(licence => licence.Id)], fixtures = [.. Row(catalog, Lane.Wall), .. Row(catalog, Lane.Front)],
            staff = [.. crew.Select((member, look) => new StaffSave { role = member.Role, name = member.Name, look = look, speed = 3, care = 3, smile = 3, wage = StaffRoles.BaseWage(member.Role) })],
        };
        Files.WriteText("save.json", $$"""{"version":1,"savedAt":"2027-01-03T09:00:00Z","sections":{"economy":{"balances":{"coin":{{Purse}}},"started":["coin"]},"market":{{SaveJson.Write(shop)}} } }""");
    }

    /// Unit beside unit, each kind in turn, three quarters full of what it is made for.
    static IEnumerable<FixtureSave> Row(MarketCatalog catalog, Lane lane)
    {
        var kinds = catalog.Fixtures.Where(kind => kind.Lane == lane && !kind.IsTill && !kind.IsSeating && Built.Sells(kind) && catalog.Products.Exists(kind.IsHomeOf)).ToArray();
        for (int cell = 0, next = 0; next < 2 * kinds.Length; next++)
        {
            var kind = kinds[next % kinds.Length];
            if (cell + kind.Width > Cells) continue;

            var goods = catalog.Products.Where(kind.IsHomeOf).ToArray();
            yield return new() { fixture = kind.Id, cell = cell, atWall = lane == Lane.Wall, sections = [.. Enumerable.Range(0, 12).Select(i => new SectionSave { product = goods[(next + i) % goods.Length].Id, count = 9 })] };
            cell += kind.Width;
        }
    }
}
