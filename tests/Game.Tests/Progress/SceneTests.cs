/*
 * Checks when letters, newspapers and the receipt may appear, and in which order. `BringAll` makes
 * a letter and a star fall due in one moment, `Scene` names what is on screen, and `Watch` polls
 * it, clicks letters and papers away, and notes the pauses between them. The tests differ in what
 * stands in the way: a waiting customer, the end of the day, a restart, the flat, the title, or a
 * finger held down.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>What comes by itself: a letter, and the newspaper about a new star.</summary>
public class SceneTests
{
    static string? Scene(ShopDirector shop) =>
        Shows("Signature") ? "letter" : Shows("Masthead") ? "paper" : Shows("EndDay") ? "receipt" : null;

    /// <summary>
    /// A part that exists but is hidden, itself or through a parent, does not count as seen.
    /// </summary>
    static bool Shows(string part) => World.Find(part) is { ActiveInTree: true };

    // The player has ended the day while all of it was due.
    static LiveShop EndingTheDay()
    {
        var shop = new LiveShop(LiveShop.SaveOf(5, ",\"afterHours\":{\"day\":5,\"served\":9}"));
        shop.Play();
        shop.Wait(2);
        // The open mail holds the scenes back while they fall due. No frame passes between closing
        // it and ending the day, so none can slip in early.
        shop.Director.Mail.Open();
        BringAll(shop.Director);
        shop.Director.Hud.CloseModal();
        shop.Director.Day.Button();
        return shop;
    }

    // In one moment, as a favour for a neighbour brings them.
    static void BringAll(ShopDirector shop)
    {
        shop.Regulars.AddPoints(shop.Catalog.Regulars[0], Regulars.LevelPoints[2]);
        shop.Reputation.Add(ShopStars.Steps[0]);
    }

    // What is seen until the last has come, with the seconds between each and the one before.
    static List<(string What, float After)> Watch(LiveShop shop, string last)
    {
        List<(string What, float After)> seen = [];
        var over = Time.Real;
        shop.Until(() =>
        {
            var scene = Scene(shop.Director);
            // Noted only when the scene changes; two papers in a row would count as one within a
            // single watch.
            if (scene != null && (seen.Count == 0 || seen[^1].What != scene)) seen.Add((scene, Time.Real - over));
            // Moves along while something is showing, so a pause counts from the last sight of the
            // scene before, not from its start.
            if (scene != null) over = Time.Real;
            // The receipt is left alone. The last scene is clicked as well if it is a letter or a
            // paper.
            if (scene is "letter" or "paper" && shop.Director.Hud.OpenCard is { } card)
                ShopHud.Named(card, scene == "letter" ? "Ok" : "Pin")?.Get<Button>()?.Click();
            return scene == last;
        }, 60, last);
        return seen;
    }

    [Fact]
    public void A_record_that_found_no_quiet_moment_is_no_news_the_next_morning()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        shop.Wait(2);
        // The sheet covers the shop, so the record finds no quiet moment before the day changes.
        shop.Director.Ordering.Sheet.Show();
        shop.Director.Joy.Record(9);
        shop.Director.State.NextDay();
        shop.Director.Hud.CloseModal(quiet: true);
        for (var i = 0; i < 40; i++)
        {
            shop.Wait(0.25f);
            Assert.False(shop.Director.Joy.Celebrating);
        }
    }

    [Fact]
    public void Nothing_comes_while_somebody_waits_and_after_closing_one_after_the_other()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        shop.Until(() => director.Tills.WaitingForPlayer(arrived: true) > 0, 120, "somebody at the till");
        BringAll(director);
        Assert.True(director.Mail.PostmanComes);
        // The customer is left unserved, so the whole visit of the postman passes with somebody
        // waiting, and each poll must find no scene.
        shop.Until(() =>
        {
            Assert.Null(Scene(director));
            return !director.Mail.PostmanComes;
        }, 180, "the postman's way home");
        director.Day.Close();
        director.Tills.Auto = true;                                       // somebody serves the last ones
        var seen = Watch(shop, "paper");
        Assert.Equal(["letter", "paper"], seen.Select(static one => one.What));
        // The first is skipped, as its time counts from the start of the watch and not from
        // another scene.
        Assert.All(seen.Skip(1), static one => Assert.True(one.After > 5, $"the {one.What} came after {one.After} s"));
    }

    [Fact]
    public void Whoever_ends_the_day_at_once_sees_what_is_left_before_the_receipt()
    {
        using var shop = EndingTheDay();
        var seen = Watch(shop, "receipt");
        Assert.Equal(["letter", "paper", "receipt"], seen.Select(static one => one.What));
        Assert.True(seen[^1].After > 2, "the receipt covers the new star");
    }

    [Fact]
    public void What_was_due_when_the_game_ended_comes_at_the_next_start()
    {
        string disk;
        using (var shop = new LiveShop(LiveShop.SaveOf(9, ",\"week\":{\"key\":202601,\"served\":134}")))
        {
            shop.Play();
            BringAll(shop.Director);
            // Written out before `OnDisk` is read, so the second shop starts with what was still
            // due.
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        List<string> seen = [.. Watch(again, "paper").Select(static one => one.What)];
        // Lets the paper that was just clicked go away; else the next watch would count it twice.
        again.Wait(1);
        seen.AddRange(Watch(again, "paper").Select(static one => one.What));      // the week's, after the star's
        Assert.Equal(["letter", "paper", "paper"], seen);
        Assert.Equal(0, again.Director.Regulars.Unread);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Upstairs_and_over_the_title_nothing_comes(bool upstairs)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, ",\"level\":9,\"afterHours\":{\"day\":9,\"served\":9}"));
        shop.Play();
        BringAll(shop.Director);
        // `Enter` is itself the condition: it is tried again until it succeeds.
        if (upstairs) shop.Until(shop.Director.Home.Enter, 5, "the flat");
        else shop.Flow.GoHome();
        for (var i = 0; i < 40; i++)
        {
            shop.Wait(0.25f);
            Assert.Null(Scene(shop.Director));
        }
    }

    /// <summary>The receipt doesn't slip in before the rest while a finger is down.</summary>
    [Fact]
    public void Quick_taps_skip_nothing_before_the_receipt()
    {
        using var shop = EndingTheDay();
        shop.Until(() => Scene(shop.Director) == "letter", 20, "the letter");
        shop.Wait(1.2f);                                                  // until its button answers
        // The finger stays down while the letter is closed from code, and is lifted only after 0.1
        // seconds.
        InputPhase.Posted.Add(new(DeviceEventKind.Press, At: new(960, 540)));
        ShopHud.Named(shop.Director.Hud.OpenCard!, "Ok")!.Get<Button>()!.Click();
        shop.Wait(0.1f);
        InputPhase.Posted.Add(new(DeviceEventKind.Release, At: new(960, 540)));
        // Accepts any other scene, so a receipt that came too early would end the wait and fail
        // the check below.
        shop.Until(() => Scene(shop.Director) is not (null or "letter"), 5, "the next");
        Assert.Equal("paper", Scene(shop.Director));
    }
}
