/*
 * Checks what a VIP's tip comes to and that none is sent to a poorly stocked shop.
 */
namespace Pennyway.Tests.InEvents;

public class VipTests
{
    /// <summary>
    /// Before rounding, 12345 cents give 1234.5 for five stars, a tenth, and 617.25 for four, a
    /// twentieth.
    /// </summary>
    [Theory]
    [InlineData(5, 1234)]                                                 // half cents go to the even one
    [InlineData(4, 617)]
    [InlineData(3, 0)]
    public void A_vip_tips_by_stars(int stars, int cents) => Assert.Equal(cents, VipDays.Tip(12345, stars));

    [Fact]
    public void A_vip_fills_a_basket_worth_the_way_or_doesnt_come()
    {
        using var poor = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves));
        poor.Play();
        Assert.False(poor.Director.VipDays.Available);                        // level 5
        Assert.False(poor.Director.VipDays.Send());                           // six cheap things on the shelves
        Assert.Equal(0, poor.Director.State.Reviews.vipsToday);
    }
}
