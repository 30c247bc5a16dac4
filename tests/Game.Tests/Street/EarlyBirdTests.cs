/*
 * Watches passers-by cross the street before opening time and checks at each poll that none walks
 * through a waiting shopper. The check sits inside the condition of Until, so it runs until four
 * different people have crossed.
 */
namespace Pennyway.Tests.InStreet;

public class EarlyBirdTests
{
    [Fact]
    public void Whoever_crosses_the_street_goes_round_those_who_wait_for_the_shop_to_open()
    {
        const float beside = 0.4f;                                        // metres along the street
        using var shop = new LiveShop(LiveShop.SaveOf(5, LiveShop.Shelves));
        shop.Play();
        HashSet<Passerby> crossed = [];
        List<Passerby> strollers = [];
        shop.Until(() =>
        {
            strollers.Clear();
            World.Gather(strollers, inactive: false);
            foreach (var who in strollers)
            {
                // Just the strip in front of the kerb counts. Within it the distance along X alone
                // decides, whatever the depth.
                if (who.Node.Position is not { Z: > 2.3f and < StreetLife.KerbNear } at) continue;
                crossed.Add(who);
                Assert.DoesNotContain(shop.Director.People.Shoppers, bird => MathF.Abs(bird.Node.Position.X - at.X) < beside);
            }
            return crossed.Count > 3;
        }, 900, "a few who cross");
    }
}
