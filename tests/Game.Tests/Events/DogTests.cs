/*
 * Plays one visit in a till shop: the owner brings a dog, it keeps its place while he shops, a tap
 * reaches it only with nobody in front, and it goes away with him once the tills serve by
 * themselves.
 */
namespace Pennyway.Tests;

public class DogTests
{
    [Fact]
    public void A_dog_waits_for_its_owner_likes_a_stroke_and_goes_home_with_him()
    {
        using var till = new TillShop();
        var owner = till.Bring(1);
        var shop = till.Director;
        shop.Dogs.Bring(owner);
        shop.LeaveMode();
        till.Wait(6);
        var dog = shop.Dogs.Dog!.Node;                                    // the street has dogs of its own
        var place = dog.Position;
        till.Wait(1);
        Assert.Equal(place, dog.Position);
        var seen = shop.View.ToScreen(place + new Vector3(0, 0.2f, 0));
        var stood = owner.Node.Position;
        // Puts the owner 0.6 from the dog, level with the ground and towards the camera, so that
        // the same screen point meets him first.
        owner.Node.Position = place + Vector3.Normalize(Crowd.Flat(shop.View.Node.Position - place)) * 0.6f;
        Assert.False(shop.Dogs.Tap(new(seen.X, seen.Y)));                 // who stands before it is meant
        owner.Node.Position = stood;
        Assert.True(shop.Dogs.Tap(new(seen.X, seen.Y)));

        shop.Tills.Auto = true;
        till.Until(() => !dog.Alive, "the way home", 90);
        Assert.Null(shop.Dogs.Led);
    }
}
