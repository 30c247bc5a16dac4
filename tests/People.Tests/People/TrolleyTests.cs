/*
 * Watches one trolley through a trading day, from its bay through the shop and back. The test
 * looks once a second at who uses it and where it stands, then closes the shop and waits until all
 * three are in the bay. Several seeds give different crowds.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Trolleys, which the shop comes without: somebody with a long list pushes one, pays, and brings it back.</summary>
public class TrolleyTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(42)]
    [InlineData(111)]
    public void A_trolley_comes_back_to_its_bay(int seed)
    {
        using var shop = new LiveShop(seed: seed);
        shop.Play(new GrownShop());
        shop.Director.Trolleys.Offered = true;
        var (director, trolleys) = (shop.Director, shop.Director.Trolleys);
        director.Day.Length = 500;                                         // long enough for whoever comes at noon
        director.Day.Open();
        bool paid = false;
        // Ends early once somebody has paid and the trolley is free again.
        for (int second = 0; second < 480 && !director.Day.AfterHours && !(paid && trolleys.User == null); second++)
        {
            shop.Wait(1);
            if (director.Hud.ModalOpen) director.Hud.CloseModal();
            // Remembered over the whole loop, since the user is gone after bringing the trolley
            // back.
            paid |= trolleys.User is { Trolley.HasTrolley: true, Paid: true };
            // Of three trolleys, one at most is out.
            Assert.InRange(trolleys.Waiting, 2, 3);
            // Checked only at Z below 0, inside the shop.
            if (trolleys.User is { Trolley: { HasTrolley: true, Moves.Middle: { Z: < 0 } at } } user)
                Assert.False(FloorBlocks.Blocked(at, 0.15f), $"The trolley stands in something at {at}, facing {user.Trolley.Moves.Facing}, {user.Rescue.Describe()}.");
        }
        Assert.True(paid, "Nobody paid with a trolley.");
        shop.CloseDay(400);
        shop.Until(() => trolleys is { User: null, Waiting: 3 }, 20, "the last trolley");
    }
}
