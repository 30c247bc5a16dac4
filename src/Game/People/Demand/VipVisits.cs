namespace Pennyway;

/// <summary>VIPs: well dressed, and out to buy half the shop.</summary>
public sealed class VipVisits(People people)
{
    const int LeastWorth = 10000;                                         // cents that a basket is worth at least
    const int EnoughGoods = 20;                                           // things at most in a basket that is worth so much
    const int MostGoods = 30;
    const int MostOfOne = 3;

    static readonly Color vipGold = new(1, 0.82f, 0.36f);
    static readonly Color vipInk = new(0.42f, 0.26f, 0.12f);

    readonly List<ProductDefinition> list = [];
    readonly List<(ProductDefinition Product, int Price, int Stock, float Weight)> vipOffer = [];
    readonly List<(int Offer, int Count)> vipLines = [];
    int worth, goods;                                                     // of the list being written: cents, things
    Dice? vipDice;

    /// <summary>Sends a VIP who spends so much; false: the shelves make no such basket.</summary>
    public bool SpawnVip(int target)
    {
        if (people.Catalog.Shoppers.Count == 0 || !PickVip(list, target)) return false;
        var model = people.Arrivals.AnyModel();
        if (people.Pool is not { Ready: true })
        {
            var shopper = people.Arrivals.Make(model, list, null, dress: true, null);
            if (people.Shoppers.Contains(shopper)) EnterVip(shopper);
            return true;
        }
        var arrival = people.Arrivals.Arrival(model, list, null);
        arrival.Vip = true;
        people.Pool.Everyday(model, null, arrival.Look);
        people.Pool.DressUp(arrival.Look, vipDice ??= new(Dice.Free.Range(1, int.MaxValue)));
        arrival.Umbrella = people.Wet.Umbrella();
        return true;
    }

    public void EnterVip(Shopper shopper)
    {
        shopper.Goods.MakeVip();
        people.Signs.NameTag(shopper.Node, Tr.Get("Hatırlı müşteri"), vipGold, people.Catalog.Icon("crown", "star"), vipInk);
    }

    // Dear things rather than cheap ones, up to three of each; equal products stand together.
    bool PickVip(List<ProductDefinition> into, int target)
    {
        into.Clear();
        vipLines.Clear();
        worth = goods = 0;
        OfferVip();
        DrawLines(target);
        if (!TopUp()) return false;
        foreach (var (offer, count) in vipLines) for (var i = 0; i < count; i++) into.Add(vipOffer[offer].Product);
        return true;
    }

    void DrawLines(int target)
    {
        while (goods < MostGoods && (worth < LeastWorth || worth < target && goods < EnoughGoods))
        {
            var pick = Dice.Free.Draw(vipOffer, static offer => offer.Weight);
            if (pick < 0) return;
            var offer = vipOffer[pick];
            vipOffer[pick] = offer with { Weight = 0 };
            var room = (worth < LeastWorth ? MostGoods : EnoughGoods) - goods;
            var count = Math.Min(Math.Min(HowMany(), offer.Stock), room);
            if (count < 1) continue;
            vipLines.Add((pick, count));
            goods += count;
            worth += count * offer.Price;
        }
    }

    static int HowMany() => Dice.Free.Value() switch
    {
        < 0.2f => 3,
        < 0.5f => 2,
        _ => 1,
    };

    // More of what is on the list already, until it is worth enough. False: there is no more.
    bool TopUp()
    {
        while (worth < LeastWorth)
        {
            var line = DearestLine();
            if (line < 0 || goods++ >= MostGoods) return false;
            vipLines[line] = vipLines[line] with { Count = vipLines[line].Count + 1 };
            worth += vipOffer[vipLines[line].Offer].Price;
        }
        return true;
    }

    // The dearest line of which one more can be had; -1: none.
    int DearestLine()
    {
        var (best, price) = (-1, int.MinValue);
        for (var i = 0; i < vipLines.Count; i++)
        {
            var (line, count) = vipLines[i];
            var offer = vipOffer[line];
            if (count >= Math.Min(offer.Stock, MostOfOne) || Refused(offer.Product)) continue;
            if (offer.Price > price) (best, price) = (i, offer.Price);
        }
        return best;
    }

    // At such a price even a rich guest leaves it on the shelf.
    bool Refused(ProductDefinition product) => people.Shop?.Prices is { } prices && prices.MoodOf(product) > 2;

    // What stands on the shelves, with its weight.
    void OfferVip()
    {
        vipOffer.Clear();
        float sum = 0;
        foreach (var unit in people.Grid.Shelves)
            foreach (var section in unit.Sections)
            {
                if (section is not { Product: { } product, Count: > 0, IsLane: false } || !people.Sells(product)) continue;
                int known = vipOffer.FindIndex(row => row.Product == product);
                if (known >= 0)
                {
                    vipOffer[known] = vipOffer[known] with { Stock = vipOffer[known].Stock + section.Count };
                    continue;
                }
                int price = Maths.Round(people.Shop?.Prices.Price(product) ?? MathF.Max(product.Price, 1));
                vipOffer.Add((product, price, section.Count, 0));
                sum += price;
            }
        float mean = MathF.Max(sum / Math.Max(vipOffer.Count, 1), 1);
        for (int i = 0; i < vipOffer.Count; i++)
        {
            var dear = MathF.Sqrt(MathF.Max(vipOffer[i].Price / mean, 0.05f));
            vipOffer[i] = vipOffer[i] with { Weight = people.Lists.Appeal(vipOffer[i].Product, null) * dear };
        }
    }
}
