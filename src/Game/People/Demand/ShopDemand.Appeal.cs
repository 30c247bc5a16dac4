namespace Pennyway;

// What all of the shop's appeal comes to: how many shoppers it draws, and how much they buy.
partial class ShopDemand
{
    const float StarAppeal = 0.03f;                                       // for each star of the shop's reputation
    const float FloorAppeal = 0.2f;                                       // for each further storey

    /// <summary>How many shoppers may be in at once on the first day, or while the game is explained.</summary>
    public const int FirstDayCrowd = 2;
    const int SecondDayCrowd = 3;                                         // shoppers at once

    static readonly float[] firstDays = [0.6f, 0.85f];                    // of the usual shoppers: they leave time to learn

    /// <summary>How many more shoppers may come, for whoever tries the shop full.</summary>
    public int Standing { get; set; }

    /// <summary>How many shoppers may be in the shop at once.</summary>
    public int Ceiling()
    {
        var room = ShopProgress.Crowd(shop.Progress.Level) + 2 * shop.OpenFloors + extraRoom - 2;
        if (shop.State.Day <= 1 || shop.Guided) return Math.Min(room, FirstDayCrowd);
        if (shop.State.Day == 2) return Math.Min(room, SecondDayCrowd);
        return room + Standing + shop.Features.Places(room);
    }

    public void Apply()
    {
        Measure();
        var appeal = 1 + DecorCatalog.AppealEach * shop.Decorating.Owned + TownProjects.AppealEach * shop.Projects.Owned;
        appeal *= ShopProgress.Demand(shop.Progress.Level) * (0.825f + 0.05f * shop.Sales.Rating);
        appeal *= shop.Features.Appeal;
        appeal *= shop.State.Day <= firstDays.Length ? firstDays[Math.Max(shop.State.Day, 1) - 1] : 1;
        appeal *= 1 + StarAppeal * shop.Reputation.Stars;
        appeal *= 1 + FloorAppeal * (shop.OpenFloors - 1);

        var rush = shop.Rush.Basket;
        shop.People.Demand = appeal * crowdFactor;
        shop.People.ExtraItems = extraItems;
        shop.People.BasketBonus = ShopProgress.BasketBonus(shop.Progress.Level) + rush.Items;
        shop.People.TwoOf = ShopProgress.TwoOf(shop.Progress.Level) + rush.TwoOf;
        shop.People.UpperFloors = shop.OpenFloors - 1;
    }
}
