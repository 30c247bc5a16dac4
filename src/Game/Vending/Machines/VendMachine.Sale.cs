namespace Pennyway;

/// A sale as the buyer sees it: the coin, the key, the coil that turns, the fall, the flap.
partial class VendMachine
{
    const float StockingWait = 3;                                         // seconds it waits for who fills the lane
    const float TurnTime = 0.7f, HumTime = 0.4f, DropTime = 0.34f;
    const float PushShare = 0.9f;                                         // of a pocket, until the unit tips over
    const float InBin = 0.3f, Fetched = 8, FetchedAlone = 1.2f;           // metres, seconds until a forgotten unit goes
    const float Beat = 0.1f;                                              // seconds of a blinking lamp
    const float CoinRadius = 0.05f, CoinLeap = 0.26f, CoinFlight = 0.42f; // metres, larger than life, and seconds

    Section? selling;
    Node? falling;
    Action<Node?, ProductDefinition?>? buyer;

    /// A lane sold its last unit.
    public static event Action<VendMachine, Section>? SoldOut;

    public bool Selling => selling != null;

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
            var sounds = Heard;
            var landing = body.Bin + new Vector3(Dice.Free.Range(-0.05f, 0.05f), 0, 0);
            if (lane.Place.Ring is { } ring)
            {
                sounds?.Vending.Whirr();
                ring.TurnBy(new(0, 0, -360), TurnTime).Ease(Ease.InOutSine);
                falling = section.TakeFront(TurnTime, Ease.InOutSine);
                if (falling.Alive) yield return Tip(falling, landing, section.PocketDepth);
                sounds?.Vending.Drop(can: false);
            }
            else
            {
                sounds?.Vending.Whirr();
                Fixture.Body.IfAlive?.PunchTurn(new(0, 0, 0.7f), HumTime, 14, 1);
                yield return Wait.Seconds(HumTime);
                falling = section.Alive && section.Count > 0 ? section.TakeFront(DropTime, Ease.OutBounce) : null;
                if (falling.Alive) yield return Drop(falling, landing);
                if (falling.Alive) sounds?.Vending.Drop(can: true);
            }
        }
        var unit = falling;
        if (!unit.Alive) product = null;
        else
        {
            Juice.Squash(Fixture.Body, 0.018f, 0.2f);
            Flap.PunchTurn(new(-16, 0, 0), 0.45f, 5, 0.5f);               // it knocks against the flap
        }
        if (section.Alive && section is { Product: not null, Count: 0, Incoming: 0 }) Tell("a sold-out lane's handler", () => SoldOut?.Invoke(this, section));
        var called = buyer != null;
        HandOver(unit, product);
        if (!unit.Alive) yield break;

        yield return Wait.Seconds(called ? Fetched : FetchedAlone);
        if (unit.Alive && unit.Parent == null && Vector3.Distance(unit.Position, Bin) < InBin) unit.Destroy();
    }

    /// The coil pushes it over the edge, and it tumbles into the bin.
    Sequence Tip(Node unit, Vector3 landing, float pocket)
    {
        var (start, turn) = (Vector3.Transform(unit.Position, Node.ToLocal), unit.Rotation);
        var edge = start - new Vector3(0, 0, PushShare * pocket);
        var fall = new Sequence();
        fall.With(unit);
        fall.Append(unit.MoveToWorld(World(edge), 0.88f * TurnTime).Ease(Ease.Linear));
        fall.Append(unit.TurnTo(UnitParts.Turn(x: -35) * turn, 0.1f).Ease(Ease.InQuad));
        fall.Append(unit.MoveToWorld(World(new(edge.X, landing.Y + 0.12f, 0.035f - Spec.Depth)), 0.3f).Ease(Ease.InQuad));
        fall.Join(unit.TurnTo(UnitParts.Turn(x: -95) * turn, 0.3f));
        fall.Append(unit.MoveToWorld(World(landing), 0.07f).Ease(Ease.OutQuad));
        return fall;
    }

    Sequence Drop(Node unit, Vector3 landing)
    {
        var start = Vector3.Transform(unit.Position, Node.ToLocal);
        var fall = new Sequence();
        fall.With(unit);
        fall.Append(unit.MoveToWorld(World(start with { Y = body.ChuteY }), 0.26f).Ease(Ease.InQuad));
        fall.Append(unit.MoveToWorld(World(landing), 0.3f).Ease(Ease.OutBounce));
        return fall;
    }

    void HandOver(Node? unit, ProductDefinition? product)
    {
        var (section, told) = (selling, buyer);
        (selling, buyer, falling) = (null, null, null);
        if (section.Alive) section.Leaving = 0;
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
        });
    }

    /// A hand pushes the flap in; it swings back.
    public void OpenFlap()
    {
        Stir(1.1f);
        Flap.StopTweens();
        Flap.LocalRotation = Quaternion.Identity;
        var swing = new Sequence();
        swing.With(Flap);
        swing.Append(Flap.TurnTo(UnitParts.Turn(x: -62), 0.14f).Ease(Ease.OutQuad));
        swing.Wait(0.55f);
        swing.Append(Flap.TurnTo(Quaternion.Identity, 0.35f).Ease(Ease.OutBounce));
    }

    /// A can is opened there.
    public void Pssht(Vector3 at)
    {
        if (MarketDirector.Shared is { } catalog) WorldFx.Mist(at - new Vector3(0, 0.8f, 0), catalog.Puff, 0.08f);
        Heard?.Vending.Pssht();
    }
}
