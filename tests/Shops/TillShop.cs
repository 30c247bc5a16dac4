/*
 * Plays the live shop from behind the till, with taps, drags and keys sent to the host as a
 * player's would be. The constructor opens the day, holds back other visitors and enters the till
 * view. A sale then goes in order: Bring, ScanAll, and the steps of payment, which TakePayment,
 * Swipe, TypeTotal and LayChange act out. Taps on things in the world are worked out through the
 * current camera, so the view has to be at rest before them.
 */
namespace Pennyway.Tests;

/// <summary>The whole game with the player behind a counter, who works with taps and drags only.</summary>
sealed class TillShop : IDisposable
{
    /// <summary>
    /// With two dollar signs single braces are plain JSON, and only doubled ones insert a value.
    /// </summary>
    readonly LiveShop shop = new(LiveShop.SaveOf(4, $$""","wholesale":{"week":0,"aisle":"{{ThemeAisle}}"}"""));

    public const string ThemeAisle = "Atıştırmalık";
    public const string OfTheme = "cereal";

    public TillShop()
    {
        shop.Play();
        Director.Day.Open();
        Director.People.HoldSpawns(3600);                                 // the test says who comes
        Director.Visits.NoMore();
        // Only changes marked as a sale are added up, so other movements of money leave Sales
        // alone.
        shop.Service<IEconomyService>().Changed += change => { if (change.Source == "sale") Sales += change.Delta; };
        Director.TillView.Enter();
        shop.Wait(1.5f);
    }

    public ShopDirector Director => shop.Director;
    public Checkout Till => Director.Till;
    public HeadlessHost Host => shop.Host;
    public string? Toast => shop.Toast;
    public long Sales { get; private set; }                               // cents that came into the wallet

    /// <summary>Packs of pasta on the shelf and in the storeroom.</summary>
    public int Goods => Director.State.GoodsOf(Director.Catalog.Product("pasta")!)
        + Director.Grid.Shelves.Sum(unit => unit.Sections.Sum(section => section.Count));

    public void Wait(float seconds) => shop.Wait(seconds);
    public void Until(Func<bool> done, string what, float seconds = 60) => shop.Until(done, seconds, what);
    public void Button(string name) => shop.Host.Tap(name);
    public void Type(string text) => shop.Host.Type(text);
    public void Press(Key key) => shop.Host.Press(key);

    /// <summary>Brings a shopper with so many packs of pasta to the counter, the goods on the belt.</summary>
    public Shopper Bring(int count, string good = "pasta")
    {
        // Goods may already lie on the belt: with 2 there and 3 brought, the wait is for 5.
        var before = Till.Belt.Count;
        var shopper = Send(count, good);
        Until(() => Till.Serving == shopper && Till.AtCounter(shopper) && Till.Belt.Count == count + before, "a full belt", 90);
        Wait(0.4f);
        return shopper;
    }

    /// <summary>Sends in a shopper who wants so many packs.</summary>
    public Shopper Send(int count, string good = "pasta")
    {
        var product = Director.Catalog.Product(good)!;
        var people = Director.People;
        // A shelf is placed only if the shop has none; later calls use the first one again.
        if (!Director.Grid.Shelves.Any())
        {
            var kind = Director.Catalog.Units.First(kind => kind.Keeps(product));
            Director.Grid.Place(kind, Director.Grid.FirstFree(kind, 0));
        }
        // Refilled at each call, so that a second shopper finds goods too.
        Director.Grid.Shelves[0].Sections[0].Restore(product, 12);
        var shopper = people.Body(Director.Catalog.Shoppers[0], "Neighbour", dress: false, null, null).Add(new Shopper());
        people.Arrivals.Admit(shopper, [.. Enumerable.Repeat(product, count)], Archetype.Of(ArchetypeKind.Student));
        return shopper;
    }

    public void ScanAll()
    {
        // The front item is read anew each time round, so one that a tap missed is simply tapped
        // again.
        while (Till.Belt.Count > 0)
        {
            Tap(Till.Belt[0].Item.Position + new Vector3(0, 0.05f, 0));
            Wait(0.6f);
        }
        Until(() => Till.Payment.Step == PayStep.Offer, "the offer", 5);
        Wait(0.5f);
    }

    public void Tap(Vector3 place)
    {
        var at = Director.View.ToScreen(place);
        shop.Host.Tap(at.X, at.Y);
    }

    public void Drag(Vector3 from, Vector3 to, float seconds)
    {
        var (start, end) = (Director.View.ToScreen(from), Director.View.ToScreen(to));
        shop.Host.Drag(start.X, start.Y, end.X, end.Y, seconds);
    }

    /// <summary>
    /// A share of 1 draws the card to the reader's end point, 0.5 lets go half way. The card must
    /// be held out already.
    /// </summary>
    public void Swipe(float share)
    {
        var card = Director.View.ToScreen(Till.Payment.HeldOut!.Position);
        var way = Director.View.ToScreen(Till.Reader.SwipeEndPoint!.Value) - card;
        shop.Host.Drag(card.X, card.Y, card.X + way.X * share, card.Y + way.Y * share, 0.3f);
    }

    public void TypeTotal()
    {
        // A total of 1250 taps Key1, Key2, Key5 and Key0.
        foreach (var digit in $"{Till.Sale.Total}") Button("Key" + digit);
    }

    /// <summary>Takes what is held out and waits until the camera is there.</summary>
    public void TakePayment()
    {
        Tap(Till.Payment.HeldOut!.Position);
        Wait(1.5f);
    }

    public void LayChange()
    {
        // The next bin is asked for after each tap, and null means that nothing is left to lay.
        while (Till.Cash.NextCoinAt is { } bin)
        {
            Tap(bin);
            Wait(0.1f);
        }
    }

    public void Dispose() => shop.Dispose();
}
