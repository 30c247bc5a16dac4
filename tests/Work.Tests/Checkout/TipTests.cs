namespace Pennyway.Tests.InCheckout;

/// <summary>What shoppers leave on their way out.</summary>
public class TipTests
{
    /// <summary>The player stands at the till and doesn't see the door.</summary>
    [Fact]
    public void Only_the_days_first_tip_says_where_it_comes_from()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        shop.TillView.Enter();
        live.Wait(1);
        string?[] told = [Tip(), Tip(), Tip()];
        Assert.Equal([true, false, false], told.Select(static text => text!.Contains("Çıkarken", StringComparison.Ordinal)));

        string? Tip()
        {
            shop.People.OnShopperExited(new Node("Shopper").Add(new Shopper { Paid = true, Stars = 5 }));
            return shop.Book.Chips[^1].Find<Label>()?.Text;
        }
    }
}
