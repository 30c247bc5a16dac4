namespace Pennyway;

// A sale as the buyer sees it: the coin, the key, the coil that turns, the fall, the flap.
partial class VendMachine
{
    const float StockingWait = 3;                                         // seconds that a buyer waits while somebody fills the lane
    const float InBinWithin = 0.3f;                                       // metres
    const float FetchedWithin = 8;                                        // seconds until a forgotten item goes
    const float GoesWithNobodyThere = 1.2f;                               // seconds, with nobody there
    const float BlinkSeconds = 0.1f;                                      // seconds of a blinking lamp
    const float CoinRadius = 0.1f;                                        // metres, larger than life
    const float CoinLeap = 0.24f;                                         // metres
    const float CoinAside = 0.22f;                                        // metres: it flies before the head
    const float GladSeconds = 3;                                          // seconds after a sale

    const float CoinShowSeconds = 0.25f;
    const float CoinTossSeconds = 0.5f;
    const float CoinSinkSeconds = 0.1f;
    public const float CoinTakes = CoinShowSeconds + CoinTossSeconds + CoinSinkSeconds;

    LaneSection? selling;
    Node? falling;
    Action<Node?, ProductDefinition?>? buyer;

    /// <summary>Raised when a lane sold its last item.</summary>
    public static event Action<VendMachine, Section>? SoldOut;

    public bool Selling => selling != null;

    /// <summary>Sells one item from the lane. The buyer is told exactly once, also when nothing came out or the machine went away.
    /// False: it doesn't sell now.</summary>
    public bool Dispense(Section? section, Action<Node?, ProductDefinition?>? dropped)
    {
        if (Selling || !Node.ActiveInTree || Of(section) is not { } lane) return false;
        if (section is not { Product: not null, Count: > 0 }) return false;
        (selling, buyer) = (lane.Section, dropped);
        Stir();
        Run(Sell(lane));
        return true;
    }

    IEnumerator Sell(MachineLane lane)
    {
        var section = lane.Section;
        for (var waited = 0f; section.BeingStocked && waited < StockingWait; waited += Time.Delta) yield return null;

        var product = section.Product;
        if (product != null && section.Count > 0)
        {
            Heard?.Vending.Whirr();
            show.ShowFace(MachineShow.Mood.Watches);
            show.OpenStage(true);
            Run(Chase());
            lane.Place.Ring?.TurnBy(new(0, 0, -720), ItemFall.PushSeconds + ItemFall.DoubtSeconds).Ease(Ease.InOutSine);
            falling = section.TakeFront(ItemFall.PushSeconds, Ease.InOutSine);
            if (falling.Alive)
                yield return new ItemFall(this, falling, product, lane.Place.Ring != null, Dice.Free.Range(0.06f, 0.14f)).Steps;
        }
        var item = falling;
        if (!item.Alive) product = null;
        if (section is { Alive: true, Product: not null, Count: 0, Incoming: 0 })
            Tell("a sold-out lane's handler", () => SoldOut?.Invoke(this, section));
        var called = buyer != null;
        HandOver(item, product);
        if (!item.Alive) yield break;
        show.ShowFace(MachineShow.Mood.Glad);
        sleepsAt = Time.Now + GladSeconds;

        yield return Wait.Seconds(called ? FetchedWithin : GoesWithNobodyThere);
        if (item.Alive && item.Parent == null && Vector3.Distance(item.Position, Bin) < InBinWithin) item.Destroy();
    }

    void HandOver(Node? item, ProductDefinition? product)
    {
        var (section, told) = (selling, buyer);
        (selling, buyer, falling) = (null, null, null);
        show.OpenStage(false);
        sleepsAt = Time.Now;
        body.PaintAnew();
        if (section.Alive) section.HandOver();
        if (told != null) Tell("a buyer's handler", () => told(item.IfAlive, product));
    }

    // Moved, sold or put away in the middle of a sale: what was falling is still the machine's own.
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

    /// <summary>Presses the lane's key for a buyer.</summary>
    public void Choose(Section section)
    {
        if (Of(section) is not { } lane) return;
        Heard?.Vending.Key();
        Pop(lane);
        if (!lane.Blinking) Run(Blink(lane));
    }

    IEnumerator Blink(MachineLane lane)
    {
        lane.Blinking = true;
        Stir();
        for (var i = 0; i < 6; i++)
        {
            body.KeyLamp.Active = lane.Place.FullLamp.Active = i % 2 == 0;
            yield return Wait.Seconds(BlinkSeconds);
        }
        body.KeyLamp.Active = lane.Blinking = false;
        Show(lane);
    }

    // The lights run round while it sells, or is glad to be full.
    IEnumerator Chase()
    {
        Stir(2);
        for (var beat = 0; beat < 15 || Selling; beat++)
        {
            show.RunLights(beat);
            yield return Wait.Seconds(BlinkSeconds);
        }
        foreach (var bulb in body.Bulbs) bulb.Active = true;
    }

    /// <summary>Tosses a coin up from a hand: it glints and drops into the slot. The machine swallows it and wakes.</summary>
    public void CoinIn(Vector3 from)
    {
        Stir(CoinTakes + 1);
        var coin = Geo.Shared("VendCoin", Node, Coin);
        from += new Vector3(-0.05f, 0.07f, -0.12f);                       // before the hand
        coin.Position = from;
        coin.Scale = default;
        var sounds = Heard;
        var flight = new Sequence();
        flight.With(coin);
        flight.Append(coin.ScaleTo(1, CoinShowSeconds * 0.6f).Ease(Ease.OutBack));
        flight.CallAt(CoinShowSeconds * 0.5f, () =>
        {
            if (sounds == null) return;
            sounds.Vending.Toss();
            WorldFx.Twinkle(coin.Position + new Vector3(-0.05f, 0.06f, -0.05f), Color.White, 1, 1.4f);
        });
        flight.Wait(CoinShowSeconds * 0.4f);
        Vector3 start = Vector3.Transform(from, Node.ToLocal), slot = body.CoinSlot - new Vector3(0, 0, 0.05f);
        var arc = new Vector3(-0.5f * CoinAside, CoinLeap, -CoinAside);
        flight.Append(Tween.Value(0, 1, CoinTossSeconds, Toss).Ease(Ease.Linear));
        flight.Join(coin.TurnBy(new(0, 450, 0), CoinTossSeconds).Ease(Ease.Linear));
        flight.Append(coin.MoveTo(body.CoinSlot + new Vector3(0, 0, 0.1f), CoinSinkSeconds).Ease(Ease.InQuad)); // edge on, through the slit
        flight.OnDone(() =>
        {
            coin.Destroy();
            sounds?.Coin(Dice.Free.Range(0, 5));
            if (sounds != null) WorldFx.Twinkle(CoinSlot - new Vector3(0, 0, 0.05f), new(1, 0.79f, 0.31f), 3, 1.2f);
            Greet(0.05f);
        });

        void Toss(float t) => coin.LocalPosition = Vector3.Lerp(start, slot, t) + arc * (4 * t * (1 - t));
    }

    // A coin with a star on both faces.
    static void Coin(Geo g)
    {
        g.Skin = new(ShopCatalog.Shared!.Paint(Color.White));
        g.Glow = 0.3f;
        g.Color(new(0.93f, 0.62f, 0.16f)).Tube(new(0, 0, -0.008f), new(0, 0, 0.008f), CoinRadius, g.Skin, 20);
        Span<Vector3> face = stackalloc Vector3[20], star = stackalloc Vector3[4];
        foreach (var side in Geo.Sides)
        {
            for (var i = 0; i < face.Length; i++) face[i] = PointAt(i * MathF.Tau / face.Length, 0.8f, side * 0.009f);
            g.Color(new(1, 0.85f, 0.36f)).Poly(new(0, 0, side), face);
            for (var i = 0; i < 5; i++)
            {
                float tip = (i + 0.25f) * MathF.Tau / 5, wing = MathF.Tau / 10, z = side * 0.01f;
                (star[0], star[1], star[2], star[3]) =
                    (new(0, 0, z), PointAt(tip - wing, 0.24f, z), PointAt(tip, 0.56f, z), PointAt(tip + wing, 0.24f, z));
                g.Color(new(1, 0.97f, 0.78f)).Poly(new(0, 0, side), star);
            }
        }

        static Vector3 PointAt(float angle, float reach, float z) =>
            new(MathF.Cos(angle) * reach * CoinRadius, MathF.Sin(angle) * reach * CoinRadius, z);
    }

    // It was touched, or given a coin: awake at once, and glad.
    void Greet(float press)
    {
        Jolt(press, 0, 0, 0.45f);
        show.ShowFace(MachineShow.Mood.Glad);
        sleepsAt = Time.Now + GladSeconds;
    }
}
