/*
 * Sells the harvested herbs to shoppers and tells the player about the basket. `Offer` decides
 * whether a shopper takes a bunch, and `Sell` books it, pays for it and shows it. The number of
 * bunches is `State.Data.basket`, while `State.Cozy.sprigs` says which herbs they are; `Bunches`
 * settles the list against the number before handing it out, so the code here reads the list
 * through it. `TellBasket` shows the contents on a card, and `TellBasketOnce` gives the first
 * hints.
 */
namespace Pennyway;

// The basket at the counter's end, and what it earns.
partial class Garden
{
    const float TakeChance = 0.6f;                                        // share of the shoppers who take a bunch
    const float FullBasketChance = 0.85f;                                 // the same from a full basket
    const int FullBasket = 20;
    const float TakesWithin = 2.4f;                                       // metres
    const float HintAfter = 1.5f;                                         // seconds

    static readonly Vector3 overBasket = new(0, 0.8f, 0);                 // metres over the basket: clear of the till's display and heads

    static readonly string[] basketTold = ["basket", "basket_2", "basket_3"];

    List<StockSave> Bunches
    {
        // Reading can change the save: when `Settle` reports a change, the cozy part is marked to
        // be written. A count below zero is taken as none.
        get
        {
            if (Sprigs.Settle(State.Cozy.sprigs, Math.Max(0, State.Data.basket))) State.MarkCozyDirty();
            return State.Cozy.sprigs;
        }
    }

    // `{0}`: the herb.
    static readonly string[] praise =
    [
        "Taze {0}, ne güzel! Bir avuç alayım!", "Bahçeden mi bunlar? Bir avuç alayım", "Mis gibi kokuyor!",
        "Bir avuç {0}, akşama lazım!", "Pencereden mi topladın? Helal!", "Sen mi yetiştirdin? Eline sağlık!",
    ];

    /// <summary>Offers a bunch from the basket to somebody who has paid at the main till.</summary>
    public void Offer(Shopper shopper)
    {
        if (State.Data.basket < 1 || !basket.Node.Active || !Passes(shopper)) return;
        // From 20 bunches on the higher chance holds; with 19 it is still 0.6.
        if (Dice.Free.Value() <= (State.Data.basket < FullBasket ? TakeChance : FullBasketChance)) Sell(shopper);
    }

    bool Passes(Shopper shopper)
    {
        var at = shopper.Node.Position;
        // The basket is lifted to the shopper's height, so only the distance along the floor
        // counts.
        return Vector3.Distance(at, basket.Node.Position with { Y = at.Y }) <= TakesWithin;
    }

    void Sell(Shopper shopper)
    {
        // Must come before anything is changed: without an entry, or with a product that has no
        // seed, no bunch leaves and no money comes.
        if (Sprigs.Fullest(Bunches) is not { } most || Seed.Of(most.product) is not { } seed) return;
        Sprigs.Take(Bunches, most);
        // Goes with `Take` above: list and number each lose one, and so stay in step.
        State.Data.basket--;
        var cozy = State.Cozy;
        // The day's sums start again at its first sale, not at midnight. Until then they are still
        // those of an earlier day, which is why `SalesToday` compares the day as well.
        if (cozy.gardenDay != State.Day) (cozy.gardenDay, cozy.gardenUnits, cozy.gardenCents) = (State.Day, 0, 0);
        (cozy.gardenUnits, cozy.gardenCents) = (cozy.gardenUnits + 1, cozy.gardenCents + seed.Cents);
        State.MarkDirty();
        State.MarkCozyDirty();

        // Without a bag only the flight is left out; the sale counts all the same.
        if (shopper.Queue.PaidAt?.Bag.Given is { Alive: true } bag) basket.FlyOut(seed, bag);
        basket.Show(Bunches, animate: true);
        Sounds.Pickup();
        Shop.Purse.Earn(seed.Cents, MoneyReason.Garden, basket.Top);
        var words = Tr.F("Bahçeden {0}", Money.Signed(seed.Cents));
        var green = Color.Lerp(seed.Leaf, new(0.2f, 0.5f, 0.3f), 0.45f);
        if (Shop.Mode != ShopMode.Roam) Shop.Book.Chips.ShowEarned(words); // from the till the basket stands at the picture's edge
        else WorldFx.Float(words, basket.Top + overBasket, green, Catalog.Font, 0.8f);
        WorldFx.Hearts(shopper.Node.Position + Walker.Crown, Catalog.Heart, 2);
        People.Say(shopper, Shop.Sayings.Shared(seed.Id == "mint" ? [.. praise, "Taze nane mi? Çaya tam olur!"] : praise, seed), 2.2f);
        if (shopper.Regular is { } regular) Shop.Regulars.AddPoints(regular, 1);
    }

    void TellBasket()
    {
        Sounds.Click();
        State.Once(BasketSeen);
        basket.Nudge();
        // Herbs without a seed count as nothing, and a worth of zero leaves the line off the card.
        var worth = Bunches.Sum(entry => entry.units * (Seed.Of(entry.product)?.Cents ?? 0));
        var value = worth > 0 ? Tr.F("Sepettekilerin değeri: {0}", Money.Format(worth)) : null;
        var held = Math.Max(0, State.Data.basket);
        // The cast keeps the fraction, which a division of whole numbers would cut to 0.
        var full = held / (float)Sprigs.Most;
        Card.Show(BasketOnScreen, Tr.Get("Bahçe sepeti"), $"{held}/{Sprigs.Most}", full, SalesToday(), fresh: true, value);
    }

    string SalesToday()
    {
        var cozy = State.Cozy;
        if (cozy.gardenDay == State.Day && cozy.gardenUnits > 0)
            return Tr.F("Bugün {0} avuç satıldı: {1}", cozy.gardenUnits, Money.Signed(cozy.gardenCents));
        return Tr.Get(State.Data.basket < 1 ? "Sepet boş: bahçede olgunlaşanı topla" : "Kasaya uğrayan bir avuç kapar");
    }

    // After the first three harvests.
    void TellBasketOnce()
    {
        // Each call uses up one mark, so after three the hint stays away. The mark is set before
        // the wait, so a hint dropped below is used up too.
        if (Array.Find(basketTold, mark => !State.Seen(mark)) is not { } untold) return;
        State.Once(untold);
        State.Once(BasketSeen);
        Shop.Later(HintAfter, () =>
        {
            // Asked only after the wait, because the player may have begun something else
            // meanwhile.
            if (!Shop.Roaming || Telling || Hud.Coaching) return;
            basket.Nudge();
            Point(Tr.Get("Topladıkların bu sepete gelir, kasaya uğrayan bir avuç kapar."), 8);
        });
    }

    void Point(string text, float seconds) => Hud.ShowHint(text, BasketOnScreen, seconds, 60);

    /// <summary>
    /// Null while another floor is in view, where the basket has no place on the screen.
    /// </summary>
    Vector2? BasketOnScreen() => Shop.ViewFloor == 0 ? Shop.ScreenPoint(basket.Top) : null;
}
