namespace Pennyway.Tests.InRobot;

/// <summary>The machine is switched off at some moment of the first days, right after the game saved:
/// the next start has that moment's goods and money.</summary>
public class PowerCutTests
{
    const int Days = 2;
    const int Seed = 5;
    const float SafeSeconds = 20;                                         // between two cuts

    sealed record Books(int Day, long Goods, long Coins);

    [Fact]
    public void Goods_and_money_are_in_balance_after_a_power_cut()
    {
        var cuts = PlayAndCut();
        Assert.InRange(cuts.Count, 10, 100);
        foreach (var (disk, books, when) in cuts)
        {
            using var host = new HeadlessHost();
            foreach (var (name, bytes) in disk) Files.Write(name, bytes);
            var player = new ShopRobot(new(host));
            player.Begin();
            var shop = player.Shop;
            Assert.True(books == new Books(shop.State.Day, DayLedger.GoodsOf(shop), shop.Purse.Coins), $"{books} became {shop.State.Day} {DayLedger.GoodsOf(shop)} {shop.Purse.Coins} after: {when}");
        }
    }

    // Cuts come when goods have just changed hands: at a shelf, at the till, at the door.
    static List<(Dictionary<string, byte[]> Disk, Books Books, string When)> PlayAndCut()
    {
        using var host = new HeadlessHost(Seed);
        var hands = new Hands(host);
        var player = new ShopRobot(hands);
        player.Begin();
        List<(Dictionary<string, byte[]>, Books, string)> cuts = [];
        var safeUntil = 0f;
        for (var day = 1; day <= Days; day++)
        {
            using var ledger = new DayLedger(player.Shop);
            var shop = player.Shop;
            var shelves = 0;
            var last = (0, 0L, 0L);
            shop.Grid.SectionChanged += _ => shelves++;
            hands.Looked = () =>
            {
                var now = (shelves, ledger.GoodsOwned, shop.Purse.Coins);
                var changed = now != last;
                last = now;
                if (!changed || Time.Real < safeUntil) return;
                safeUntil = Time.Real + SafeSeconds;
                GameLifetimeScope.Current!.Resolve<ISaveService>()!.SaveNow();
                cuts.Add((Files.In("").ToDictionary(name => name, name => Files.Read(name)!), new(shop.State.Day, ledger.GoodsOwned, shop.Purse.Coins), player.Situation));
            };
            player.PlayDay();
            hands.Looked = null;
            Assert.Empty(ledger.Check());
        }
        return cuts;
    }
}
