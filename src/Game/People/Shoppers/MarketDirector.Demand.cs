/*
 * Turns the state of the shop into the figures the shopper director works with. ApplyDemand
 * multiplies its factors onto a base of 1 and overwrites the earlier results, so repeated calls
 * don't pile up. MeasureShop is a replaceable hook that changes nothing until InitSpawner sets it.
 */
namespace Pennyway;

/// How many shoppers the shop draws, and how much they buy.
partial class MarketDirector
{
    const float DecorAppeal = 0.04f, ProjectAppeal = 0.05f, StarAppeal = 0.03f, FloorAppeal = 0.2f;
    const float FirstDay = 0.6f, SecondDay = 0.85f;

    /// Reputation points for each star of the shop.
    public static readonly int[] StarSteps = [10, 40, 100, 200, 360];

    public int RepStars
    {
        get
        {
            var stars = 0;
            while (stars < StarSteps.Length && State.Data.reputation >= StarSteps[stars]) stars++;
            return stars;
        }
    }

    public void ApplyDemand()
    {
        var (pull, extraItems) = MeasureShop();
        var appeal = 1 + DecorAppeal * State.Data.decor.Count + ProjectAppeal * State.Data.projects.Count;
        // A rating of 3.5 is neutral: 0.825 + 0.05 * 3.5 = 1.
        appeal *= MarketProgress.Demand(Progress.Level) * (0.825f + 0.05f * Rating);
        foreach (var feature in features) appeal *= feature.Appeal;
        appeal *= State.Day < 2 ? FirstDay : State.Day == 2 ? SecondDay : 1;
        appeal *= 1 + StarAppeal * RepStars;
        // The ground floor alone adds nothing.
        appeal *= 1 + FloorAppeal * (OpenFloors - 1);

        var rush = Rush.Basket;
        Customers.Demand = appeal * pull;
        Customers.ExtraItems = extraItems;
        Customers.BasketBonus = MarketProgress.BasketBonus(Progress.Level) + rush.Items;
        Customers.TwoOf = MarketProgress.TwoOf(Progress.Level) + rush.TwoOf;
        Customers.UpperFloors = OpenFloors - 1;
    }

    /// A large assortment draws more people, who buy more.
    public Func<(float Pull, float ExtraItems)> MeasureShop { get; set; } = static () => (1, 0);
}
