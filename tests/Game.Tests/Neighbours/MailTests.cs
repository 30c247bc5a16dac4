/*
 * Tests what the mail brings: daily envelopes, gifts for days of play, letters, and the notices
 * that call a player back. Each test writes a save, starts a shop from it and compares purse,
 * cards and counters. Dates carry the meaning, since the last claim and last opening in the save
 * are measured against the test clock, which begins on Monday. Two tests load what the first shop
 * left on disk into a second one, to show that a gift stays taken.
 */
namespace Pennyway.Tests.InNeighbours;

public class MailTests
{
    const string Monday = "2027-01-04";                                   // of every test's first frame

    /// <summary>
    /// Puts the level and the daily reward before the economy section by replacing that section's
    /// key with the new text and the key again. The daily text goes in raw, so it may close its own
    /// object and add another section, as the wheel does below. Without the key in the save,
    /// Replace would change nothing and say nothing.
    /// </summary>
    static string SaveOf(string daily, string fields)
    {
        var more = $$"""  "levels":{"level":9},"daily_reward":{{daily}},"economy":""";
        return LiveShop.SaveOf(9, fields).Replace("\"economy\":", more, StringComparison.Ordinal);
    }

    [Fact]
    public void The_back_key_leads_from_card_to_card_as_one_came()
    {
        using var shop = new LiveShop(SaveOf("""{"streak":2,"lastClaim":"2027-01-04"}""", ""));
        shop.Play();
        var hud = shop.Director.Hud;
        shop.Director.Mail.Open();
        shop.Tap("Shop");                                                 // the neighbours' gifts
        shop.Tap("Go");                                                   // the season card
        shop.Wait(1);
        Assert.Null(World.Find("Go"));
        // Three cards were opened on top of one another, so three back keys are needed: the first
        // brings back the card with Go, the second the one with Shop, the third leaves no card
        // open.
        hud.AnswerBackKey();
        shop.Wait(1);
        Assert.NotNull(World.Find("Go"));
        hud.AnswerBackKey();
        shop.Wait(1);
        Assert.NotNull(World.Find("Shop"));
        hud.AnswerBackKey();
        shop.Wait(1);
        Assert.False(hud.ModalOpen);
    }

    [Fact]
    public void Todays_gift_is_paid_once_whichever_door_it_is_taken_through()
    {
        string later;
        const string wheel = """{"adSpinsUsed":1,"pendingSlice":3}""";    // that shops once had in their mail
        var daily = $$"""{"streak":2,"lastClaim":"2027-01-03"},"spin_wheel":{{wheel}}""";
        // The last opening is already Monday, so no day of play is added and the one gift counted
        // below is the daily envelope.
        var save = SaveOf(daily, $$""","openDays":2,"lastOpenDate":"{{Monday}}" """);
        using (var shop = new LiveShop(save))
        {
            shop.Play();
            var director = shop.Director;
            Assert.Equal(1, director.Mail.Gifts);
            long coins = director.Purse.Coins;
            director.Mail.Open();
            shop.Tap("Take");
            shop.Wait(1);
            Assert.Null(World.Find("Take"));
            // A streak of 2 claimed yesterday makes this the third envelope, worth 1500. The two
            // claims that follow go through the other doors and must be refused.
            Assert.Equal((coins + 1500, 0), (director.Purse.Coins, director.Mail.Gifts));
            Assert.False(director.Mail.ClaimDaily(default));
            Assert.Null(shop.Service<IDailyRewardService>().Claim());     // the menu's own window
            later = shop.OnDisk;
        }
        using var again = new LiveShop(later);
        again.Play();
        Assert.False(again.Director.Mail.ClaimDaily(default));
        // The 1500 is in the reloaded purse exactly once: 50000 and one gift. A second payment
        // after the restart would make it 53000.
        Assert.Equal(51500, again.Director.Purse.Coins);
    }

    [Fact]
    public void On_the_title_todays_envelope_opens_at_a_tap_and_no_other()
    {
        using var shop = new LiveShop(SaveOf("""{"streak":2,"lastClaim":"2027-01-03"}""", ""));
        shop.Menu();
        shop.Service<IUIService>().OpenPopup<DailyRewardPopup>();
        shop.Wait(1);
        // The wrong envelope has to be tapped first. After the right one CanClaim is false anyway,
        // and a tap on the fourth day would prove nothing.
        shop.Host.Tap("Day4");
        Assert.True(shop.Service<IDailyRewardService>().CanClaim);
        shop.Host.Tap("Day3");
        Assert.False(shop.Service<IDailyRewardService>().CanClaim);
        Assert.Equal((false, true), (World.Find("Day3")!.Child("Letter")!.Active, World.Find("Day4")!.Child("Letter")!.Active));
    }

    [Fact]
    public void A_missed_day_starts_the_envelopes_anew()
    {
        using var shop = new LiveShop(SaveOf("""{"streak":4,"lastClaim":"2027-01-01"}""", ""));
        shop.Play();
        long coins = shop.Director.Purse.Coins;
        Assert.True(shop.Director.Mail.ClaimDaily(default));
        // The last claim was on the 1st and today is the 4th, so the streak of 4 is broken and the
        // first envelope pays 1000, not a later one.
        Assert.Equal(coins + 1000, shop.Director.Purse.Coins);
    }

    // What was written while the clock was wrong counts as today: no gift for turning it, and none lost until it gets there again.
    [Theory]
    [InlineData("2027-01-03", 4, true)]
    [InlineData(Monday, 3, false)]
    [InlineData("2028-01-05", 3, false)]
    public void A_turned_clock_brings_neither_opening_days_nor_gifts(string last, int openDays, bool gift)
    {
        // One date serves as last claim and last opening. Yesterday turns 3 opening days into 4
        // and leaves a gift to take; today and a date a year ahead both leave 3 days and no gift.
        var save = SaveOf($$"""{"streak":1,"lastClaim":"{{last}}"}""", $$""","openDays":3,"lastOpenDate":"{{last}}" """);
        using var shop = new LiveShop(save);
        shop.Play();
        Assert.Equal((openDays, gift), (shop.Director.Mail.OpenDays, shop.Service<IDailyRewardService>().CanClaim));

        // The date is worked out before the clock is replaced. A lambda that asked Time.Utc itself
        // would call itself without end.
        var tomorrow = Time.Utc().AddDays(1);
        Time.Utc = () => tomorrow;
        Assert.True(shop.Service<IDailyRewardService>().CanClaim);
    }

    [Fact]
    public void Days_of_play_are_rewarded_in_order_and_the_balloons_stay()
    {
        string later;
        // Seven opening days with the last on the 2nd become eight on the 4th. The daily envelope
        // was already claimed on Monday, so it adds nothing to the gifts counted below.
        var save = SaveOf($$"""{"streak":1,"lastClaim":"{{Monday}}"}""", ""","openDays":7,"lastOpenDate":"2027-01-02" """);
        using (var shop = new LiveShop(save))
        {
            shop.Play();
            var director = shop.Director;
            long coins = director.Purse.Coins;
            // Gifts shows 1 although two milestones can be claimed one after the other, 5000 and
            // then 15000. The third claim finds none left.
            Assert.Equal((8, 1), (director.Mail.OpenDays, director.Mail.Gifts));
            Assert.True(director.Mail.ClaimMilestone(default));
            // The arch is still missing after the first claim and stands only once the second has
            // been made and two seconds have passed.
            Assert.Null(World.Find("OpeningArch"));
            Assert.True(director.Mail.ClaimMilestone(default));
            Assert.False(director.Mail.ClaimMilestone(default));
            Assert.Equal(coins + 5000 + 15000, director.Purse.Coins);
            shop.Wait(2);
            Assert.NotNull(World.Find("OpeningArch"));
            shop.Service<ISaveService>().SaveNow();
            later = shop.OnDisk;
        }
        using var again = new LiveShop(later);
        again.Play();
        Assert.NotNull(World.Find("OpeningArch"));
        Assert.False(again.Director.Mail.MilestoneWaiting);
        Assert.Equal(8, again.Director.Mail.OpenDays);
    }

    [Fact]
    public void Who_leaves_is_called_back_by_what_waits_for_them()
    {
        using var shop = new LiveShop(SaveOf($$"""{"streak":1,"lastClaim":"{{Monday}}"}""", ""));
        shop.Play();
        // Hours in the expected texts count from this moment, Monday at 20:00. The van's 10 hours
        // end at 6:00 on Tuesday, the visit's 18 at 14:00, and the paper's 157.5 at 9:30 on the
        // next Monday.
        var (director, now) = (shop.Director, new DateTime(2027, 1, 4, 20, 0, 0));
        var (data, friends, milk) = (director.State.Data, director.Regulars.All, director.Catalog.Product("milk")!);
        const string van = "10 Lale Market: Kamyonet geldi: kapıda 2 koli var", letter = "20 Posta kutusu: Okunmamış bir mektubun var";
        const string paper = "157.5 Mahalle Postası: Gazete çıktı: bu hafta Lale Market manşette";
        var visit = $"18 Lale Market: {friends[0].Name} geliyor: süt alacak";
        string[] always =
        [
            $"{3 * 24} Lale Market: Ruvev kapının önünde seni bekliyor",
            $"{7 * 24} Lale Market: Müdavimler dükkânı soruyor: kepenkleri açalım mı?",
            $"{14 * 24} Posta kutusu: Sana bir hoş geldin hediyesi bıraktık",
            $"{30 * 24} Lale Market: Mahalle seni özledi. Ruvev tezgâhta uyuyakaldı",
        ];
        (int Boxes, int Visit, int Unread, int Served, string[] Told)[] cases =
        [
            (0, 0, 0, 0, always),
            (2, 9, 1, 5, [van, visit, .. always, paper]),                 // a regular comes today
            (2, 8, 1, 0, [van, letter, .. always]),                       // one didn't come yesterday
            (0, 10, 1, 0, [visit, letter, .. always]),
        ];
        // The four cases share one shop, so whatever a case depends on is set anew in each round.
        // The save is on day 9: a request for 8 is past, 9 is today and 10 is tomorrow.
        foreach (var (boxes, day, unread, served, told) in cases)
        {
            data.orders = boxes > 0 ? [new() { product = "milk", units = boxes }] : [];
            director.Regulars.SetRequest(friends[0], milk, 1, day);
            // Two regulars ask for the same day, yet only the first one's visit is expected in the
            // list.
            director.Regulars.SetRequest(friends[1], milk, 1, day);
            (director.Regulars.Of(friends[0])!.unread, director.Paper.Week.served) = (unread, served);
            List<LocalNotification> list = [];
            director.Features.Of<Reminders>()[0].Add(list, now);
            // The order counts as well as the words, and it isn't by time: the paper comes last
            // though it fires before the notices of 14 and 30 days. The unread letter is left out
            // when van and visit are both told, as in the second case.
            Assert.Equal(told, list.Select(one => $"{(one.FireTime - now).TotalHours} {one.Title}: {one.Text}"));
        }
    }

    /// <summary>The finger was on its way to something else.</summary>
    [Fact]
    public void A_letter_that_opens_by_itself_is_shut_by_its_button_alone_and_not_in_its_first_second()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + LiveShop.KnownTo
            + ""","regulars":[{"id":"ayse","points":8,"visits":3,"letters":1,"unread":1}]"""));
        shop.Play();
        var director = shop.Director;
        shop.Host.Until(() => director.Hud.ModalOpen, 30, 1 / 30f);
        Assert.True(director.Hud.ModalOpen);
        // The first tap on Ok comes 0.8 seconds after the letter was seen and must do nothing. At
        // about 1.3 seconds a tap beside the button must do nothing either, and only then does Ok
        // shut the letter and mark it read.
        shop.Wait(0.8f);
        shop.Host.Tap("Ok");
        Assert.True(director.Hud.ModalOpen);
        shop.Wait(0.5f);
        shop.Host.Tap(20, 360);
        Assert.True(director.Hud.ModalOpen);
        shop.Host.Tap("Ok");
        shop.Wait(0.1f);
        Assert.Equal(0, director.Regulars.Of(director.Catalog.Regulars.First(one => one.Id == "ayse"))!.unread);
    }
}
