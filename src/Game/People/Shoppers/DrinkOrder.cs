namespace Pennyway;

/// Ordering a drink at the café's counter.
public sealed class DrinkOrder(Customer guest)
{
    const int PlaceTries = 3;
    const float BeyondLift = 2;                                           // metres from the counter to where the others wait

    /// Beside the guest, and a little into the room: it sees both their faces.
    static readonly Vector3 toBarista = new(-1, 0, -0.45f);

    public bool AtBar { get; set; }
    public bool Served { get; set; }
    public float BarWait { get; private set; }
    public bool Ordered { get; private set; }
    int placeTries;

    /// Where many wait one goes on without; who came for the drink alone is disappointed.
    public IEnumerator Have()
    {
        if (guest.Drink == null || guest.People.Closed || guest.People.Bar is not { } bar) yield break;
        if (!bar.Full) yield return StandInLine(bar);
        else if (guest.Wants.Count == 0)
        {
            Ordered = true;
            yield return guest.Picking.Miss(guest.Drink);
        }
    }

    IEnumerator StandInLine(ICafeCounter bar)
    {
        Ordered = true;
        bar.Join(guest);
        int from = ShopFloors.At(guest.Node.Position.Y), to = ShopFloors.At(bar.Spot.Y);
        if (from != to && ShopLift.CanRide(from, to))
            yield return guest.Doors.Ride(from, to, bar.Spot.X);          // only up there one sees where there is room
        var patience = guest.PatienceSeconds * Patience.ForDrink;
        var strollsAt = Time.Now;
        while (!Served && bar.Open)
        {
            if (!AtBar && guest.People.Closed)                            // the day waits for whoever is still here, and nobody blames it
            {
                bar.Leave(guest);
                Ordered = false;
                yield break;
            }
            if (!bar.IsFirst(guest))
            {
                if (Time.Now >= strollsAt)
                {
                    yield return guest.Around.Stand(near: bar.Spot + BeyondLift * Vector3.UnitX);
                    strollsAt = Time.Now + Dice.Free.Range(15f, 25f);
                }
                guest.Around.PassTheTime();
                yield return null;
                continue;
            }
            if (placeTries < PlaceTries && !guest.Queue.OnPlace(bar.Spot))
            {
                yield return ToPlace(bar.Spot);
                continue;
            }
            if (!AtBar)
            {
                yield return guest.Face(toBarista);
                AtBar = true;
                bar.Ordered(guest);
                if (Dice.Free.Value() < 0.4f) guest.People.Say(guest, Tr.F("Bir {0} lütfen!", guest.Drink), 1.8f);
            }
            if (!guest.People.PatienceHeld) BarWait += Time.Delta;
            guest.Clock.Show(BarWait / patience);
            if (BarWait > patience * Patience.GoesWithoutDrink && !bar.Brewing)
            {
                bar.Leave(guest);
                AtBar = false;
                guest.Clock.Hide();
                yield return guest.Picking.Miss(guest.Drink!);
                yield break;
            }
            yield return null;
        }
        AtBar = false;
        guest.Clock.Hide();
        if (!Served) yield break;
        guest.Bought.Add(guest.Drink!);
        yield return Wait.Seconds(0.5f);
        guest.Play(Walker.CheerState);
        yield return Wait.Seconds(0.9f);
        guest.Play(Walker.IdleState);
    }

    IEnumerator ToPlace(Vector3 spot)
    {
        var before = Crowd.Flat(spot - guest.Node.Position).LengthSquared();
        yield return guest.Queue.Hurry(guest.WalkTo(spot));
        yield return guest.Face(toBarista);
        placeTries = Crowd.Flat(spot - guest.Node.Position).LengthSquared() < before - 0.0025f ? 0 : placeTries + 1;
        yield return null;
    }
}
