/*
 * Checks the basket spots of three seating kinds in metres, taking a basket as a rectangle round
 * its centre that must stay on its own table and clear of the other spots.
 */
namespace Pennyway.Tests;

/// Room round a café table.
public class CafeLayoutTests
{
    const float Wide = 0.105f;                                            // metres, half of a basket…
    const float Deep = 0.152f;                                            // … as it stands there
    const float Legs = 0.1f;                                              // metres to each side of a way

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_basket_stands_within_its_table_and_in_nobody_elses_way(int kind)
    {
        var (spots, half) = (CafeLayout.Of(kind)!.Spots, UnitKind.Seating[kind].Width / 2f);
        foreach (var spot in spots)
        {
            var basket = spot.Basket;
            Assert.InRange(MathF.Abs(basket.X) + Wide, 0, half);
            Assert.InRange(basket.Y + Deep, 0, Unit.FreeBehind);
            foreach (var other in spots.Where(other => other != spot))
            {
                // Two rectangles overlap when their centres are nearer than 0.21 m across and also
                // nearer than 0.304 m in depth; closeness on one axis alone is fine.
                Assert.False(MathF.Abs(basket.X - other.Basket.X) < 2 * Wide && MathF.Abs(basket.Y - other.Basket.Y) < 2 * Deep, "two baskets");
                Assert.False(MathF.Abs(basket.X - other.Enter.X) < Wide + Legs && basket.Y + Deep > other.Enter.Y - Legs, "a way");
            }
        }
    }
}
