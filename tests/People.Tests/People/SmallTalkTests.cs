/*
 * Checks that chatting pays off and doesn't grow stale. One test taps a shopper on the screen as a
 * player would and reads mode, attention and reputation. The other runs through forty days of talk
 * without opening the shop, marking each line as heard.
 */
namespace Pennyway.Tests.InPeople;

public class SmallTalkTests
{
    [Fact]
    public void A_tapped_shopper_turns_round_and_the_first_chat_is_good_for_the_shop()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, ",\"level\":4,\"seen\":[\"rise_done\"]"));
        shop.Play();
        var director = shop.Director;
        var shelf = director.Catalog.Unit("wide_shelf")!;
        foreach (var section in director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0))!.Sections)
            section.Restore(director.Catalog.Product("pasta"), 20);
        director.Day.Open();
        Shopper? someone = null;
        // A shopper counts as inside from Z below -1, well past the doors, and must be ready to be
        // greeted.
        shop.Until(() => (someone = director.People.Shoppers.FirstOrDefault(shopper => shopper.Alive && shopper.Greetable && shopper.Node.Position.Z < -1)) != null, 90, "a shopper inside");
        // An open window could take the tap, so it is closed first. Then the camera moves to the
        // shopper, and the wait lets the view settle before the screen point is worked out.
        director.Hud.CloseModal(quiet: true);
        director.Camera.Roam(someone!.Node.Position.X, instant: true);
        shop.Wait(0.1f);
        var reputation = director.State.Data.reputation;
        // Aims 0.9 m above the feet, at the body.
        var at = director.ScreenPoint(someone.Node.Position + new Vector3(0, 0.9f, 0))!.Value;
        shop.Host.Tap(at.X, at.Y);
        Assert.Equal((true, ShopMode.Roam, 1, reputation + 1),
            (someone.Attention.Given, director.Mode, director.State.Data.chatRewards, director.State.Data.reputation));
    }

    /// <summary>Five friends, one of them for tea each evening.</summary>
    [Fact]
    public void Within_a_fortnight_no_friend_tells_the_same_twice()
    {
        using var live = new LiveShop(LiveShop.SaveOf(5));
        live.Play();
        var (shop, heard) = (live.Director, new Dictionary<string, int>());
        var friends = shop.Catalog.Regulars.Take(5).ToList();
        for (var day = 5; day < 45; day++)
        {
            shop.State.Data.day = day;
            shop.Sayings.Morning();
            var guest = shop.Sayings.TeaGuest(friends)!;
            foreach (var line in (string?[])[shop.Sayings.OverTea(guest), shop.Sayings.InShop(friends[0])])
            {
                if (line == null) continue;
                shop.Sayings.NoteHeard(line);
                // A line not heard before counts as told on day -99, so on day 5 its distance is
                // 104 and passes.
                Assert.True(day - heard.GetValueOrDefault(line, -99) >= 14, $"\"{line}\" on day {heard.GetValueOrDefault(line)} and {day}");
                heard[line] = day;
            }
        }
        // As many different lines as the friends have altogether: in forty days each is told at
        // least once.
        Assert.Equal(friends.Sum(friend => friend.TeaKeys.Count) + friends[0].ChatKeys.Count, heard.Count);
    }
}
