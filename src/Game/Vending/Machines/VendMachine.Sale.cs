namespace Pennyway;

/// A sale as the buyer sees it: the coin, the key, the coil that turns, the fall, the flap.
partial class VendMachine
{
    const float StockingWait = 3;                                         // seconds it waits for who fills the lane
    const float InBin = 0.3f, Fetched = 8, FetchedAlone = 1.2f;           // metres, seconds until a forgotten unit goes
    const float Beat = 0.1f;                                              // seconds of a blinking lamp
    const float CoinRadius = 0.075f, CoinLeap = 0.3f, CoinFlight = 0.55f; // metres, larger than life, and seconds

    Section? selling;
    Node? falling;
    Action<Node?, ProductDefinition?>? buyer;

    /// A lane sold its last unit.
    public static event Action<VendMachine, Section>? SoldOut;

    public bool Selling => selling != null;
    /// Where the unit is that is on its way out.
    public Vector3? FallsAt => falling.Alive ? falling.Position : null;

    /// Sells one unit from the lane. The buyer is told exactly once, also when nothing came out or the machine went away. False: it doesn't sell now.
    public bool Dispense(Section? section, Action<Node?, ProductDefinition?>? dropped)
    {
        if (Selling || Of(section) is not { } lane || section!.Product == null || section.Count == 0 || !Node.ActiveInTree) return false;
        (selling, buyer) = (section, dropped);
        Stir();
        Run(Sell(lane));
        return true;
    }

    IEnumerator Sell(Lane lane)
    {
        var section = lane.Section;
        for (var waited = 0f; section.BeingStocked && waited < StockingWait; waited += Time.Delta) yield return null;

        var product = section.Product;
        if (product != null && section.Count > 0)
        {
            Heard?.Vending.Whirr();
            Run(Chase());
            body.Halo.Active = true;
            lane.Place.Ring?.TurnBy(new(0, 0, -720), Pushed + Doubts).Ease(Ease.InOutSine);
            falling = section.TakeFront(Pushed, Ease.InOutSine);
            if (falling.Alive) yield return Fall(falling, product, lane.Place.Ring != null, Dice.Free.Range(0.06f, 0.14f));
            body.Halo.Active = false;
        }
        var unit = falling;
        if (!unit.Alive) product = null;
        if (section.Alive && section is { Product: not null, Count: 0, Incoming: 0 }) Tell("a sold-out lane's handler", () => SoldOut?.Invoke(this, section));
        var called = buyer != null;
        HandOver(unit, product);
        if (!unit.Alive) yield break;

        yield return Wait.Seconds(called ? Fetched : FetchedAlone);
        if (unit.Alive && unit.Parent == null && Vector3.Distance(unit.Position, Bin) < InBin) unit.Destroy();
    }

    void HandOver(Node? unit, ProductDefinition? product)
    {
        var (section, told) = (selling, buyer);
        (selling, buyer, falling) = (null, null, null);
        body.Halo.Active = body.Spot.Active = false;
        body.PaintAnew();
        if (section.Alive) section.HandOver();
        if (told != null) Tell("a buyer's handler", () => told(unit.IfAlive, product));
    }

    /// Moved, sold or put away in the middle of a sale: what was falling is still the machine's own.
    void CutShort()
    {
        if (!Selling) return;
        if (falling is { Alive: true, Parent: null }) falling.Destroy();
        if (selling.Alive) selling.Return();
        HandOver(null, null);
    }

    static void Tell(string whom, Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Device.Log($"[Vend] {whom} failed, the sale goes on", error);
        }
    }

    /// A buyer presses the lane's key.
    public void Choose(Section section)
    {
        if (Of(section) is not { } lane) return;
        Heard?.Vending.Key();
        Pop(lane);
        if (!lane.Blinking) Run(Blink(lane));
    }

    IEnumerator Blink(Lane lane)
    {
        lane.Blinking = true;
        Stir();
        for (var i = 0; i < 6; i++)
        {
            body.KeyLamp.Active = lane.Place.FullLamp.Active = i % 2 == 0;
            yield return Wait.Seconds(Beat);
        }
        body.KeyLamp.Active = lane.Blinking = false;
        Show(lane);
    }

    /// The bulbs along the roof run round while it is glad to be full.
    IEnumerator Chase()
    {
        Stir(2);
        for (var beat = 0; beat < 15; beat++)
        {
            for (var i = 0; i < body.Bulbs.Count; i++) body.Bulbs[i].Active = (beat + i) % 3 != 0;
            yield return Wait.Seconds(Beat);
        }
        foreach (var bulb in body.Bulbs) bulb.Active = true;
    }

    /// A coin flies from a hand into the slot.
    public void CoinIn(Vector3 from)
    {
        if (MarketDirector.Shared is not { } catalog) return;
        var coin = Geo.Shared("VendCoin", Node, g =>
        {
            g.Skin = new(catalog.Paint(UnitParts.White));
            g.Color(new(0.98f, 0.8f, 0.32f)).Tube(new(0, 0, -0.003f), new(0, 0, 0.003f), CoinRadius, g.Skin, 16);
        });
        coin.Position = from;
        var sounds = Heard;
        var flight = new Sequence();
        flight.With(coin);
        flight.Append(coin.JumpTo(body.CoinSlot - new Vector3(0, 0, 0.02f), CoinLeap, 1, CoinFlight).Ease(Ease.Linear));
        flight.Join(coin.TurnBy(new(0, 720, 0), CoinFlight));
        flight.Append(coin.MoveTo(body.CoinSlot, 0.06f).Ease(Ease.InQuad));
        flight.Join(coin.ScaleTo(0.2f, 0.06f));
        flight.OnDone(() =>
        {
            coin.Destroy();
            sounds?.Coin(Dice.Free.Range(0, 5));
            if (sounds != null) WorldFx.Twinkle(CoinSlot - new Vector3(0, 0, 0.05f), new(1, 0.79f, 0.31f), 3, 0.9f);
        });
    }

    /// A hand brushes it.
    public void OpenFlap()
    {
        Stir(1.1f);
        Swing(Flap, -24, 0.12f, 0);
    }

    /// A can is opened there.
    public void Pssht(Vector3 at)
    {
        if (Heard is not { } sounds) return;
        sounds.Vending.Pssht();
        WorldFx.Droplets(at + new Vector3(0, 0.1f, -0.06f), new(0.9f, 0.97f, 1), 6, 1.2f);
    }
}
