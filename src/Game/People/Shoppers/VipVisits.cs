/*
 * Puts together a costly basket from what the shelves hold and sends a guest to buy it. `SpawnVip`
 * first has `PickVip` fill `list`, and gives up before anybody is made if that fails. `PickVip`
 * calls `OfferVip` to gather goods and weights, draws lines with `DrawVip`, then tops them up
 * until the basket is worth `VipFloor`. The lists are kept between calls and cleared at the start
 * of each pick, so one pick must end before the next begins.
 */
namespace Pennyway;

/// Important guests: well dressed, and out to buy half the shop.
public sealed class VipVisits(CustomerDirector people)
{
    const int VipFloor = 10000;                                           // cents: a basket is worth at least this much
    const int VipUnits = 20;                                              // units: nothing new beyond the first
    const int VipUnitsMost = 30;                                          // units at most
    const int VipLineMost = 3;                                            // of one product

    static readonly Color vipGold = new(1, 0.82f, 0.36f), vipInk = new(0.42f, 0.26f, 0.12f);

    readonly List<ProductDefinition> list = [];
    readonly List<(ProductDefinition Product, int Price, int Stock, float Weight)> vipOffer = [];
    readonly List<(int Offer, int Units)> vipLines = [];
    Dice? vipDice;

    /// False: the shelves make no such basket.
    public bool SpawnVip(int target)
    {
        if (people.Catalog.Customers.Count == 0 || !PickVip(list, target)) return false;
        var model = people.Arrivals.AnyModel();
        if (people.Pool is not { Ready: true })
        {
            var shopper = people.Arrivals.Make(model, list, null, dress: true, null);
            // Only a shopper who is among those present gets the goods and the name tag; the visit
            // counts as started either way.
            if (people.Shoppers.Contains(shopper)) EnterVip(shopper);
            return true;
        }
        var arrival = people.Arrivals.Arrival(model, list, null);
        arrival.Vip = true;
        people.Pool.Everyday(model, null, arrival.Look);
        // The dice are seeded once, on first need, and then kept, so later guests go on in the
        // same sequence.
        Wardrobe.Vip(arrival.Look, vipDice ??= new(Dice.Free.Range(1, int.MaxValue)));
        arrival.Umbrella = people.Wet.Umbrella();
        return true;
    }

    public void EnterVip(Customer shopper)
    {
        shopper.Goods.MakeVip();
        people.Signs.NameTag(shopper.Node, Tr.Get("VIP müşteri"), vipGold, people.Catalog.Icon("crown", "star"), vipInk);
    }

    /// Dear things rather than cheap ones, up to three of each; equal products stand together.
    bool PickVip(List<ProductDefinition> into, int target)
    {
        into.Clear();
        vipLines.Clear();
        OfferVip();
        int value = 0, units = 0;
        // Below 10000 cents up to 30 units may be drawn; from there on only a higher target goes
        // on, and only up to 20 units.
        while (units < VipUnitsMost && (value < VipFloor || value < target && units < VipUnits) && DrawVip() is var pick && pick >= 0)
        {
            var offer = vipOffer[pick];
            // Without weight the product can't be drawn again, so each has one line at most.
            vipOffer[pick] = offer with { Weight = 0 };
            float luck = Dice.Free.Value();
            // Three units in 20% of draws, two in 30%, else one, cut to the stock and to the units
            // left. With 19 units and 10400 cents, only one more fits.
            int count = Math.Min(Math.Min(luck < 0.2f ? 3 : luck < 0.5f ? 2 : 1, offer.Stock), (value < VipFloor ? VipUnitsMost : VipUnits) - units);
            if (count < 1) continue;
            vipLines.Add((pick, count));
            units += count;
            value += count * offer.Price;
        }
        // Runs when the goods or the units gave out below the floor. It adds one unit at a time to
        // the dearest line that has stock, fewer than three units and a bearable price: 9400 cents
        // with a line at 500 becomes 9900, then 10400. If no line can grow or 30 units are
        // reached, the pick fails and `into` stays empty.
        while (value < VipFloor)
        {
            int best = -1;
            for (int i = 0; i < vipLines.Count; i++)
            {
                var (offer, count) = vipLines[i];
                if (count < Math.Min(vipOffer[offer].Stock, VipLineMost) && !Refused(vipOffer[offer].Product) && (best < 0 || vipOffer[offer].Price > vipOffer[vipLines[best].Offer].Price)) best = i;
            }
            if (best < 0 || units++ >= VipUnitsMost) return false;
            vipLines[best] = vipLines[best] with { Units = vipLines[best].Units + 1 };
            value += vipOffer[vipLines[best].Offer].Price;
        }
        foreach (var (offer, count) in vipLines) for (int i = 0; i < count; i++) into.Add(vipOffer[offer].Product);
        return true;
    }

    /// At such a price even a rich guest leaves it on the shelf.
    bool Refused(ProductDefinition product) => people.Shop?.Prices is { } prices && PriceBook.Mood(prices.Ratio(product)) > 2;

    /// What stands on the shelves, with its weight.
    void OfferVip()
    {
        vipOffer.Clear();
        float sum = 0;
        foreach (var unit in people.Grid.Fixtures)
            foreach (var section in unit.Sections)
            {
                if (section is not { Product: { } product, Count: > 0, IsLane: false } || !people.Sells(product)) continue;
                // A product on several sections gets one row with the stock added up, and its
                // price enters the mean once.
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
        // The root softens the pull of the price: four times the mean doubles the weight, a
        // quarter halves it. The lower bounds avoid a division by zero and keep very cheap goods
        // in the draw.
        float mean = MathF.Max(sum / Math.Max(vipOffer.Count, 1), 1);
        for (int i = 0; i < vipOffer.Count; i++)
            vipOffer[i] = vipOffer[i] with { Weight = people.Lists.Appeal(vipOffer[i].Product, null) * MathF.Sqrt(MathF.Max(vipOffer[i].Price / mean, 0.05f)) };
    }

    /// -1: nothing is left to draw.
    int DrawVip()
    {
        float rest = 0;
        foreach (var offer in vipOffer) rest += offer.Weight;
        rest *= Dice.Free.Value();
        // Remembers the last row with weight, in case rounding leaves a rest after the loop. With
        // weights 2, 0, 3 and a roll of 0.5 the rest goes from 2.5 to 0.5 to −2.5, and index 2
        // wins.
        int last = -1;
        for (int i = 0; i < vipOffer.Count; i++)
        {
            if (vipOffer[i].Weight <= 0) continue;
            last = i;
            if ((rest -= vipOffer[i].Weight) <= 0) break;
        }
        return last;
    }
}
