namespace Pennyway;

/// <summary>What shoppers think of a price, and whether they pay it.</summary>
public sealed class PriceTalk(ShopDirector shop) : Feature(shop)
{
    // Chances
    const float HeartChance = 0.4f;                                       // to be glad of a bargain
    const float CheapWordChance = 0.4f;                                   // to say that one is glad of it
    const float PaysDearChance = 0.5f;                                    // to take it all the same
    const float VipPaysDearChance = 0.85f;

    /// <summary>Whether a shopper takes the product at today's price, and pays no other.</summary>
    public bool Agree(Shopper shopper, ProductDefinition product)
    {
        if (!Takes(shopper, product)) return false;
        shopper.Agreed[product] = Shop.Prices.Price(product);
        return true;
    }

    bool Takes(Shopper shopper, ProductDefinition product)
    {
        switch (Shop.Prices.MoodOf(product))
        {
            case 0:
                shopper.Bargains++;
                if (Dice.Free.Value() >= HeartChance) return true;
                WorldFx.Hearts(shopper.Node.Position + new Vector3(0, 1.5f, 0), Catalog.Heart, 2, 0.1f);
                if (Dice.Free.Value() < CheapWordChance) People.Say(shopper, Tr.Get("Kelepir bu!"), 1.4f);
                return true;
            case 1:
                return true;
            case 2 when Dice.Free.Value() < (shopper.Vip ? VipPaysDearChance : PaysDearChance):
                People.Say(shopper, Tr.Get(shopper.Vip ? "Pahalı ama canım çekti!" : "Hmm, biraz pahalı..."), 1.6f);
                return true;
            case 2:
                People.Say(shopper, Tr.F("{0} pahalı, almayayım.", product), 1.8f);
                break;
            default:
                People.Say(shopper, Tr.Get("Bu fiyata mı? Yok artık!"), 1.8f);
                break;
        }
        if (Shop.Book.Today is { } day) DayReport.Count(day.TooDear, product);
        shopper.Opinion.NoteDear(product);
        return false;
    }
}
