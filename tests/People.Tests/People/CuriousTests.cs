/*
 * Plays a live shop from a prepared save and follows the people who come in only to look. Some
 * tests look for a guest with a SeatPose and then change the world round the bench, by closing the
 * shop or setting up a unit. The others sample everybody's position at fixed intervals and keep,
 * for each shopper, where and since when they have stood, so that standing about too long shows.
 * Negative Z is inside the shop.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Neighbours who come in to see a new shop.</summary>
public class CuriousTests
{
    [Fact]
    public void They_have_a_glass_of_tea_are_nobodys_customers_and_have_gone_when_the_shop_closes()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2));                // its shelves are empty: nobody comes to buy
        shop.Play();
        var (director, people) = (shop.Director, shop.Director.People);
        director.Day.Open();
        shop.Until(() => people.Shoppers.Count(one => one.Node.Position.Z < 0) > 1, 60, "two neighbours in the shop");
        Assert.All(people.Shoppers, one => Assert.True(one.OnlyLooks));
        Assert.Equal(0, people.Crowd);

        shop.Until(() => Sitting() != null, 200, "somebody on the bench");
        // Body and seat are kept now, because Sitting() searches anew at each call and finds
        // nobody once the guest has got up.
        var (body, seat) = (Sitting()!.Node, Sitting()!.Corner.Place!.Value);
        Assert.False(Bundle.IsEmpty(people.Curious.Corners!.GlassBy(seat)!));
        // This walker stands half a metre before the seat, just where the guest would get up to.
        // Five seconds after closing the guest must therefore still sit and not be rising.
        var inTheWay = new Node("In the way") { Position = Sitting()!.Corner.Place!.Value - new Vector3(0, 0, 0.5f) }.Add(new Walker());
        shop.Wait(3);
        director.Day.Close();
        shop.Wait(5);
        Assert.True(body.Get<SeatPose>() is { Rising: false }, "got up into somebody");
        // With the way free again, the guest can get up and leave, and the glass by the seat must
        // be empty afterwards.
        inTheWay.Node.Destroy();
        shop.Until(() => people.Present == 0, 120, "an empty shop");
        Assert.Null(body.Get<SeatPose>());
        Assert.True(Bundle.IsEmpty(people.Curious.Corners.GlassBy(seat)!));
        Assert.Equal(0, director.Sales.Served);

        Shopper? Sitting() => people.Shoppers.FirstOrDefault(one => one.Node.Get<SeatPose>() != null);
    }

    [Fact]
    public void Whoever_sits_where_a_unit_is_set_up_soon_stands_beside_it()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2));
        shop.Play();
        var (grid, people) = (shop.Director.Grid, shop.Director.People);
        shop.Director.Day.Open();
        Shopper? guest = null;
        // The condition also stores whom it found, so guest stays the same person after getting
        // up.
        shop.Until(() => (guest = people.Shoppers.FirstOrDefault(one => one.Node.Get<SeatPose>() != null)) != null, 260, "somebody on the bench");
        shop.Wait(5);
        var stand = grid.Catalog.Units.First(kind => kind.Id == "candy_stand");
        // The cell comes from the guest's own X, so the unit lands where they sit. They have 1.2 s
        // to leave the seat, and after another half second must stand clear of it.
        Assert.NotNull(grid.Place(stand, grid.CellAt(stand, guest!.Node.Position.X)));
        shop.Until(() => guest.Node.Get<SeatPose>() == null, 1.2f, "somebody getting up");
        shop.Wait(0.5f);
        Assert.False(FloorBlocks.Blocked(guest.Node.Position, 0.02f));
    }

    /// <summary>There is one shelf to look at, and the player looks on.</summary>
    [Theory]
    [InlineData(3), InlineData(6)]
    public void In_a_small_shop_nobody_stands_about_for_an_hour(int chance)
    {
        // The text is spliced into the save's JSON, hence the comma it begins with.
        const string shelf = """
            ,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":99},{"product":"rice","count":99}]}]
            """;
        using var shop = new LiveShop(LiveShop.SaveOf(1, shelf));
        // Set before the play starts, so that it is in force from the first guest on.
        Dice.Free = new Dice(chance);
        shop.Play();
        shop.Director.Day.Open();
        Dictionary<Shopper, (Vector3 At, float Since)> stands = [];
        for (var second = 0; second < 130; second++)
        {
            shop.Wait(1);
            foreach (var one in shop.Director.People.Shoppers)
            {
                var at = one.Node.Position;
                var stays = at.Z < 0 && !one.Corner.Stays && !one.Rescue.InAnyLine() && shop.Director.People.Limelight.Seen(one);
                // The clock starts anew for whoever is outside, has a reason to stay, waits in a
                // line, is out of sight, is new or has moved more than a metre. Only the rest are
                // held to the 36 seconds.
                if (!stays || !stands.TryGetValue(one, out var stand) || Vector3.Distance(stand.At, at) > 1) stands[one] = (at, Time.Now);
                else Assert.True(Time.Now - stand.Since < 36, $"{one.Rescue.Describe()} since {Time.Now - stand.Since:0} s: {one.Rescue.Doing}");
            }
        }
    }

    /// <summary>The player is at the other end of the shop.</summary>
    [Fact]
    public void Unseen_they_keep_the_doorway_free()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, ""","roomCells":30,"fixtures":[{"fixture":"wall_shelf","cell":3,"atWall":true},{"fixture":"wall_shelf","cell":24,"atWall":true}]"""));
        shop.Play();
        var (director, people) = (shop.Director, shop.Director.People);
        director.Day.Open();
        people.Curious.Corners = null;                                    // the flowers and the samovar are taken
        var (came, longest) = (false, 0f);
        var stands = new Dictionary<Shopper, (Vector3 At, float Since)>();
        for (var i = 0; i < 160; i++)
        {
            director.Camera.Roam(20, instant: true);
            shop.Wait(0.5f);
            foreach (var one in people.Shoppers)
            {
                var at = one.Node.Position;
                if (at.Z > 0) continue;
                came = true;
                // Passing means having moved over 0.2 m, staying in a corner, being in nobody's
                // way, or chatting more than 2 m from the door. A chat nearer to it is no excuse.
                var passed = Vector3.Distance(at, stands.GetValueOrDefault(one).At) > 0.2f || one.Corner.Stays
                    || !people.FreeFloor.InTheWay(one)
                    || one.Chat.Chatting && MathF.Abs(at.X - ShopDoor.DoorX) > 2;    // a chat in an aisle takes its time
                if (passed) stands[one] = (at, Time.Now);
                // Measured after the entry is renewed, so whoever has just passed adds nothing.
                // Only standing in the way over several half seconds adds up.
                longest = MathF.Max(longest, Time.Now - stands[one].Since);
            }
        }
        Assert.True(came);
        Assert.InRange(longest, 0, 6);
    }
}
