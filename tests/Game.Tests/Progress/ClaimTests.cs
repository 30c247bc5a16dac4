/*
 * Checks that a claim isn't paid a second time when the game stops in the middle of paying. Each
 * entry of the table pairs an action that takes a claim with a question whether it still waits.
 * The test makes the claims ready, saves from inside the event that reports changed money, and
 * then starts a second shop from that copy, where the claim must no longer wait.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>Whatever is paid once is off its list before the money moves: the game may be written, and end, at that very moment.</summary>
public class ClaimTests
{
    const string Ready = ",\"level\":7,\"openDays\":3,\"favourTickets\":1,\"seasonKey\":202701,\"seasonPoints\":250,\"regulars\":[{\"id\":\"ayse\",\"points\":8,\"visits\":3,\"letters\":1,\"unread\":1}]";

    // How it is taken, and whether it still waits.
    static readonly Dictionary<string, (Action<LiveShop, ShopDirector> Take, Func<ShopDirector, bool> Waits)> claims = new()
    {
        ["a task"] = ((live, shop) =>
        {
            shop.Hud.CloseModal(quiet: true);                             // the morning's card is there as one comes in
            shop.Quests.OpenQuests();
            live.Tap("TabToday");
            live.Tap("Stamp0");                                           // anywhere on it
            live.Wait(1);
        }, shop => !shop.Quests.Book!.tasks[0].claimed),
        ["the gift for a full card"] = ((_, shop) =>
        {
            // The gift is for a full card, so the loop claims the tasks on it first.
            for (var i = 0; i < shop.Quests.Book!.tasks.Count; i++) shop.Quests.ClaimTask(i, default);
            shop.Quests.ClaimTaskBonus(default);
        }, shop => !shop.Quests.Book!.bonusClaimed),
        ["a neighbour's thanks"] = ((_, shop) => shop.Quests.ClaimQuest(0), shop => shop.Quests.Book!.quests.Count > 0),
        ["a stamp's gift"] = ((_, shop) => shop.SeasonStamps.TakePrize(0, default), shop => shop.SeasonStamps.Waiting > 0),
        ["a gift for days of play"] = ((_, shop) => shop.Mail.ClaimMilestone(default), shop => shop.Mail.MilestoneWaiting),
        ["the daily gift"] = ((_, shop) => shop.Mail.ClaimDaily(default), shop => shop.Mail.Daily!.CanClaim),
        ["free cash"] = ((_, shop) => shop.FreeGifts.TakeCash(default, () => { }), shop => shop.FreeGifts.CashLeft == 2),
        ["a letter's gift"] = ((live, shop) =>
        {
            shop.Mail.ReadLetter();
            live.Tap("Ok");
            live.Wait(1);
        }, shop => shop.Regulars.Unread > 0),
        ["the week's chest"] = ((_, shop) => shop.Paper.Counted(shop.Paper.Week.challenge, shop.Paper.Week.target), shop => !shop.Paper.Week.done),
        ["the market day's goal"] = ((_, shop) =>
        {
            shop.ThemeDays.Begin(ShopEvent.Pazar, again: false);
            shop.ThemeDays.Counted(Deeds.SellFresh, 99);
        }, shop => !shop.State.Data.eventRewarded),
        ["a medal"] = ((_, shop) => shop.Album.Record(shop.Catalog.Product("salt"), ProductAlbum.Medals[0]), shop => shop.Album.Tier(shop.Catalog.Product("salt")) == 0),
    };

    /// <summary>
    /// Only the names go to the test runner; the test looks up the two delegates by name.
    /// </summary>
    public static TheoryData<string> Claims => [.. claims.Keys];

    [Theory, MemberData(nameof(Claims))]
    public void A_claim_is_paid_once_though_the_game_ends_as_it_pays(string what)
    {
        var (take, waits) = claims[what];
        string disk = "";
        long coins;
        using (var live = new LiveShop(LiveShop.SaveOf(9, Ready)))
        {
            live.Play();
            var shop = live.Director;
            // Reports each task and quest at its full target, so that they can be claimed.
            foreach (var task in shop.Quests.Book!.tasks) shop.Report(task.kind, task.target);
            foreach (var quest in shop.Quests.Book.quests) shop.Report(quest.kind, quest.target);
            // Without this check a claim that was never ready would pass the last one too, since
            // it doesn't wait there either.
            Assert.True(waits(shop), what);
            coins = shop.Purse.Coins;
            // The save happens while the money is changing, before the claiming method returns. A
            // claim crossed off only after the payment would still stand on this copy. Each
            // further change overwrites the copy, so the last one counts.
            live.Service<IEconomyService>().Changed += _ =>
            {
                live.Service<ISaveService>().SaveNow();
                disk = live.OnDisk;
            };
            take(live, shop);
            Assert.True(shop.Purse.Coins > coins, what);
        }
        // The first shop is disposed by now, and the second starts from what the copy holds.
        using var again = new LiveShop(disk);
        again.Play();
        Assert.False(waits(again.Director), what);
    }
}
