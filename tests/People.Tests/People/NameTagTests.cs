/*
 * Checks that what hangs over people's heads, such as names, words, thoughts, stars and floating
 * gold text, covers neither faces nor other text. TwoInside opens a shop and gives two shoppers,
 * SendAway clears the others out of the picture, and the test then puts the pair where their signs
 * would collide. Says and Corners turn a sign into a rectangle in view coordinates, where Y grows
 * upwards, and the tests compare these rectangles. People walk on by themselves, so tests that
 * last several frames set the positions again before each wait.
 */
namespace Pennyway.Tests.InPeople;

public class NameTagTests
{
    const float X = 14;                                                   // where the player looks

    // Metres from the owner: aside, and towards the player.
    [Theory]
    [InlineData(1.5f, 0, true)]
    [InlineData(0, 0.8f, false)]                                          // before the owner's face
    [InlineData(0.5f, 0.8f, true)]
    [InlineData(0, -2.2f, false)]                                         // the tag would lie on the other's face
    [InlineData(1, -2.2f, true)]
    public void A_name_shows_only_where_nobody_else_could_be_meant(float aside, float nearer, bool shown)
    {
        using var shop = new LiveShop();
        var (one, other) = TwoInside(shop);
        var owner = one.Node;
        // Whoever came in may already carry a tag; it goes first, so that the one looked up later
        // is the one made here.
        owner.Child("NameTag")?.DestroyNow();
        shop.Director.People.Signs.NameTag(owner, "Can");
        Stand(6, 0);
        Assert.True(Shown());
        Stand(aside, nearer);
        Assert.Equal(shown, Shown());
        // Forty frames of 1/60 s are about 0.67 s. Hiding is checked after a single frame, but
        // coming back may take this long.
        for (var frame = 0; frame < 40; frame++) Stand(6, 0);             // it comes back when nobody was in its way for a while
        Assert.True(Shown());

        // The tag's node stays while it is hidden; only its parts are switched off, so they are
        // what has to be asked.
        bool Shown() => owner.Child("NameTag")!.Children.All(part => part.Active);

        // Everybody is moved off first and the pair placed afterwards, since the other way round
        // could carry the two away as well. Towards the player means a smaller Z: nearer = 0.8
        // puts the other at -3.8.
        void Stand(float aside, float nearer)
        {
            SendAway();
            owner.Position = new(X, 0, -3);
            other.Node.Position = new(X + aside, 0, -3 - nearer);
            shop.Wait(1 / 60f);
        }
    }

    // Somebody stands behind the speaker, so far aside.
    [Theory]
    [InlineData(0)]
    [InlineData(0.25f)]
    [InlineData(-0.25f)]
    public void Words_hang_where_they_hide_nobodys_face(float aside)
    {
        using var shop = new LiveShop();
        var (speaker, other) = TwoInside(shop);
        SendAway();
        (speaker.Node.Position, other.Node.Position) = (new(X, 0, -3), new(X + aside, 0, -1.1f));
        var (low, high) = Says(shop.Director, speaker, "Ne var ne yok?");
        // The other stands 1.9 m further from the player, at Z = -1.1. The face is taken as one
        // point 0.92 m above the feet, and only a point strictly inside the words' rectangle
        // fails.
        var face = shop.Director.View!.ToView(other.Node.Position + new Vector3(0, 0.92f, 0));
        Assert.False(face.X > low.X && face.X < high.X && face.Y > low.Y && face.Y < high.Y, $"face at {face}, words from {low} to {high}");
    }

    [Theory]
    [InlineData(0.5f, 0)]                                                 // side by side
    [InlineData(0.3f, 1)]                                                 // one behind the other
    public void What_two_say_at_once_can_be_read(float aside, float behind)
    {
        using var shop = new LiveShop();
        var (one, other) = TwoInside(shop);
        SendAway();
        (one.Node.Position, other.Node.Position) = (new(X, 0, -3), new(X + aside, 0, -3 + behind));
        // The first rectangle is measured before the other speaks, so the second words have to
        // find room around those already there.
        var (low, high) = Says(shop.Director, one, "Dizi bitti, çok ağladım.");
        var (from, to) = Says(shop.Director, other, "Başka nerede olacağım!");
        // Two rectangles are apart if one lies wholly to the right, left, above or below the
        // other; any one of the four is enough.
        Assert.True(from.X > high.X || to.X < low.X || from.Y > high.Y || to.Y < low.Y, $"from {low} to {high}, and from {from} to {to}");
    }

    [Fact]
    public void A_thought_hides_nothing_that_its_owner_says()
    {
        using var shop = new LiveShop();
        var (one, _) = TwoInside(shop);
        SendAway();
        one.Node.Position = new(X, 0, -3);
        var (_, high) = Says(shop.Director, one, "O tarifi ne zaman vereceksin?");
        shop.Director.People.Signs.Bubble(one.Node, shop.Director.Catalog.Heart);
        var thought = one.Node.Child("Bubble")!.Get<SpeechSight>()!;
        var (foot, _) = Corners(shop.Director, thought);
        // The foot is the lower edge of the thought, which must begin at or above the upper edge
        // of the words.
        Assert.True(foot.Y >= high.Y, $"from {foot.Y}, and the words to {high.Y}");
    }

    /// <summary>Somebody walks by, talking.</summary>
    [Fact]
    public void Stars_rise_over_what_a_stranger_says_there()
    {
        // Signs that are giving way to each other may overlap by this much in height, one
        // hundredth of the picture; sideways nothing is forgiven.
        const float touch = 0.01f;                                        // of the picture, on the way
        using var shop = new LiveShop();
        var (one, other) = TwoInside(shop);
        SendAway();
        (one.Node.Position, other.Node.Position) = (new(X - 0.8f, 0, -3.4f), new(X, 0, -3));
        shop.Director.People.Say(one, "Dizi bitti, çok ağladım.", 4);
        shop.Director.People.Stars.Show(other, 4);                        // with five, some have a word for it, then the speaker stops
        shop.Wait(0.35f);                                                 // until both have come
        // Carries the speaker from 0.8 m on one side of the stars' owner to about 0.67 m on the
        // other, level at frame 24, so the words have to pass the stars in full.
        for (var frame = 0; frame < 45; frame++)
        {
            (one.Node.Position, other.Node.Position) = (new(X - 0.8f + frame / 30f, 0, -3.4f), new(X, 0, -3));
            shop.Wait(1 / 30f);
            var (low, high) = Corners(shop.Director, one.Node.Child(HeadSigns.Speech)!.Get<SpeechSight>()!);
            var (from, to) = Corners(shop.Director, other.Node.Child(StarPills.Name)!.Get<Legible>()!);
            Assert.True(from.X > high.X || to.X < low.X || from.Y > high.Y - touch || to.Y < low.Y + touch,
                $"frame {frame}: words from {low} to {high}, stars from {from} to {to}");
        }
    }

    // Gold words rise through the place where somebody speaks, or begins to; from so high over the feet.
    [Theory]
    [InlineData(1.2f, true)]
    [InlineData(1.4f, true)]
    [InlineData(1.4f, false)]
    public void What_floats_up_is_never_read_across_what_is_said(float height, bool saidBefore)
    {
        using var shop = new LiveShop();
        var (one, _) = TwoInside(shop);
        SendAway();
        one.Node.Position = new(X, 0, -3);
        // The floating text starts either after the words or before them, so each of the two has
        // to cope with the other being there first.
        if (saidBefore) Say();
        WorldFx.Float("Masa toplandı: +$1.25 bahşiş", new(X, height, -3), WorldFx.Gold, shop.Director.Catalog.Font, 0.8f);
        if (!saidBefore) Say();
        shop.Wait(0.2f);                                                  // until both have come
        for (var frame = 0; frame < 15; frame++)
        {
            shop.Wait(1 / 30f);
            // Single throws unless exactly one such text hangs, so it must also last through all
            // 15 frames.
            var words = Legible.Hanging.Single(words => words.Node.Name == "Float");
            var (low, high) = Corners(shop.Director, words);
            var (from, to) = Corners(shop.Director, one.Node.Child(HeadSigns.Speech)!.Get<SpeechSight>()!);
            // Both hang over the same X, so only a gap in height counts; lying side by side isn't
            // accepted.
            Assert.True(low.Y > to.Y || high.Y < from.Y, $"frame {frame}: from {low} to {high}, and what is said from {from} to {to}");
        }

        void Say() => shop.Director.People.Say(one, "Masa hazır!", 2);
    }

    [Fact]
    public void Behind_the_title_nothing_is_read_over_those_in_the_shop()
    {
        using var shop = new LiveShop();
        var (one, other) = TwoInside(shop);
        var people = shop.Director.People;
        // Held for 60, the words and the thought would still be up behind the title if nothing
        // took them down.
        people.Say(one, "Ne var ne yok?", 60);
        people.Signs.Bubble(one.Node, shop.Director.Catalog.Heart, hold: 60);
        people.Stars.Show(other, 5);
        shop.Flow.GoHome();
        shop.Menu();
        one.Node.Position = other.Node.Position = new(ShopDoor.DoorX, 0, -0.1f);      // in the door, whose frame would cut it
        // Shown again under the title, because signs made there must stay hidden just like those
        // left over from play.
        people.Stars.Show(other, 5);
        people.Say(one, "Ne var ne yok?", 60);
        shop.Wait(0.5f);
        Assert.DoesNotContain(SpeechSight.All, static words => words.Speaker.Position.Z <= 0);
        // As with the name tag, the node remains and only its face is switched off.
        Assert.False(other.Node.Child(StarPills.Name)!.Child("Face")!.Active);
    }

    // Where the words hang in the picture.
    static (Vector3 Low, Vector3 High) Says(ShopDirector shop, Shopper who, string line)
    {
        shop.People.Say(who, line, 2);
        // Read without a wait in between, so the sign must exist and have its place as soon as Say
        // returns.
        return Corners(shop, who.Node.Child(HeadSigns.Speech)!.Get<SpeechSight>()!);
    }

    /// <summary>
    /// Place is the sign's middle and Half its half width and height. Laid along the camera's Right
    /// and Up, they give the lower left and upper right corners: a half of (0.5, 0.1) reaches 0.5 m
    /// to the side and 0.1 m up.
    /// </summary>
    static (Vector3 Low, Vector3 High) Corners(ShopDirector shop, Legible sign)
    {
        var half = sign.Half.X * shop.View!.Node.Right + sign.Half.Y * shop.View.Node.Up;
        return (shop.View.ToView(sign.Place - half), shop.View.ToView(sign.Place + half));
    }

    /// <summary>
    /// Waits until two are more than half a metre behind the front, clear of the door. Inside is
    /// evaluated again after the wait, and default would give two nulls if fewer were left.
    /// </summary>
    static (Shopper, Shopper) TwoInside(LiveShop shop)
    {
        shop.Play(new() { Floors = 1 });
        shop.Director.Day.Open();
        shop.Until(() => Inside().Count() > 1, 200, "two people in the shop");
        shop.Director.Camera.Roam(X, instant: true);
        return Inside().ToArray() is [var one, var other, ..] ? (one, other) : default;

        IEnumerable<Shopper> Inside() => shop.Director.People.Shoppers.Where(shopper => shopper.Node.Position.Z < -0.5f);
    }

    /// <summary>
    /// Puts everybody in one spot 9 m beside the place looked at. Call it before placing the pair,
    /// as it may move them too.
    /// </summary>
    static void SendAway()
    {
        foreach (var body in Crowd.Bodies) body.Node.Position = new(X + 9, 0, -3);
    }
}
