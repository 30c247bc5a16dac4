namespace Pennyway;

/// Ordering a drink at the café's counter.
partial class Customer
{
    const float BarPatience = 0.75f, BarGivesUp = 1.6f;                   // shares: of the patience in a shop, and of that one
    const int PlaceTries = 3;
    const float BeyondLift = 2;                                           // metres from the counter to where the others wait

    /// Beside the guest, and a little into the room: it sees both their faces.
    static readonly Vector3 toBarista = new(-1, 0, -0.45f);

    public bool Ordered { get; private set; }
    int placeTries;

    IEnumerator OrderDrink(ICafeCounter bar)
    {
        Ordered = true;
        bar.Join(this);
        int from = ShopFloors.At(Node.Position.Y), to = ShopFloors.At(bar.Spot.Y);
        if (from != to && ShopLift.CanRide(from, to)) yield return Ride(from, to, bar.Spot.X);         // only up there one sees where there is room
        var patience = PatienceSeconds * BarPatience;
        var strollsAt = Time.Now;
        while (!Served && bar.Open)
        {
            if (!AtBar && People.Closed)                                    // the day waits for whoever is still here
            {
                bar.Leave(this);
                yield break;
            }
            if (!bar.IsFirst(this))
            {
                if (Time.Now >= strollsAt)
                {
                    yield return Around.Stand(near: bar.Spot + BeyondLift * Vector3.UnitX);
                    strollsAt = Time.Now + Dice.Free.Range(15f, 25f);
                }
                Around.PassTheTime();
                yield return null;
                continue;
            }
            if (placeTries < PlaceTries && !OnPlace(bar.Spot))
            {
                yield return ToPlace(bar.Spot);
                continue;
            }
            if (!AtBar)
            {
                yield return Face(toBarista);
                AtBar = true;
                bar.Ordered(this);
                if (Dice.Free.Value() < 0.4f) People.Say(this, Tr.F("Bir {0} lütfen!", Drink), 1.8f);
            }
            if (!PatienceHeld) BarWait += Time.Delta;
            ShowPatience(BarWait * PatienceMeasure / patience);
            if (BarWait > patience * BarGivesUp && !bar.Brewing)
            {
                bar.Leave(this);
                AtBar = false;
                ShowPatience(-1);
                yield return Miss(Drink!);
                yield break;
            }
            yield return null;
        }
        AtBar = false;
        ShowPatience(-1);
        if (!Served) yield break;
        Bought.Add(Drink!);
        yield return Wait.Seconds(0.5f);
        Play(CheerState);
        yield return Wait.Seconds(0.9f);
        Play(IdleState);
    }

    IEnumerator ToPlace(Vector3 spot)
    {
        var before = Crowd.Flat(spot - Node.Position).LengthSquared();
        yield return Hurry(WalkTo(spot));
        yield return Face(toBarista);
        placeTries = Crowd.Flat(spot - Node.Position).LengthSquared() < before - 0.0025f ? 0 : placeTries + 1;
        yield return null;
    }
}
