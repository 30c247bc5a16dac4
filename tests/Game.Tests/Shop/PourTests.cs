namespace Pennyway.Tests;

public class PourTests
{
    [Fact]
    public void Goods_fill_open_cartons_first_and_the_rest_is_paid()
    {
        var (pasta, rice) = (PaperShop.Good("pasta"), PaperShop.Good("rice"));
        var pile = new List<BoxSave> { new() { product = "pasta", units = pasta.BoxSize - 2 } };
        var plan = new PourPlan([(pasta, 5), (rice, rice.BoxSize + 1), (pasta, pasta.BoxSize), (null, 3)], pile, 2);
        Assert.Equal([0, 1, 3, 0], plan.Left);
        Assert.Equal((5 + rice.BoxSize + pasta.BoxSize - 3, 4), (plan.Poured, plan.Kept));
    }

    [Theory]                                                              // price and refund in cents: halves go to the even cent
    [InlineData(1500, 1050), InlineData(15, 10), InlineData(25, 18), InlineData(150000, 105000)]
    public void Seventy_percent_comes_back(int price, int refund) => Assert.Equal(refund, Parting.StoredRefund(new() { Price = price }));
}
