/*
 * Takes a shopper through getting a drink, as a coroutine spread over many frames. Have decides
 * whether the shopper queues at all, StandInLine then looks again and again until the drink comes,
 * patience ends or the counter closes, and ToPlace walks it up once it is first. Served is only
 * read here: other code must set it, or the wait can't end with a drink.
 */
namespace Pennyway;

/// <summary>Ordering a drink at the café's counter.</summary>
public sealed class DrinkOrder(Shopper shopper)
{
    const int PlaceTries = 3;
    const float BeyondLift = 2;                                           // metres from the counter to where the others wait

    // Beside the guest, and a little into the room: it sees both their faces.
    static readonly Vector3 toBarista = new(-1, 0, -0.45f);

    public bool AtBar { get; set; }
    public bool Served { get; set; }
    public float BarWait { get; private set; }
    public bool Ordered { get; private set; }
    /// <summary>
    /// Walks in a row that hardly brought the shopper closer; at PlaceTries it orders from where it
    /// stands instead of walking for ever.
    /// </summary>
    int placeTries;

    /// <summary>Orders the drink. Where many wait a shopper goes on without it; whoever came for the drink alone is disappointed.</summary>
    public IEnumerator Have()
    {
        if (shopper.Drink == null || shopper.People.Closed || shopper.People.Bar is not { } bar) yield break;
        if (!bar.Full) yield return StandInLine(bar);
        else if (shopper.Wants.Count == 0)
        {
            Ordered = true;
            yield return shopper.Picking.Miss(shopper.Drink);
        }
    }

    IEnumerator StandInLine(ICafeCounter bar)
    {
        Ordered = true;
        bar.Join(shopper);
        int from = ShopFloors.At(shopper.Node.Position.Y), to = ShopFloors.At(bar.Spot.Y);
        if (from != to && ShopLift.CanRide(from, to))
            yield return shopper.Doors.Ride(from, to, bar.Spot.X);        // only up there one sees where there is room
        var patience = shopper.PatienceSeconds * Patience.ForDrink;
        // Already due, so whoever isn't first strolls off at once, and again 15 to 25 seconds
        // after each stroll ends.
        var strollsAt = Time.Now;
        while (!Served && bar.Open)
        {
            // Closing sends away only those who haven't ordered yet; whoever is AtBar stays in the
            // loop.
            if (!AtBar && shopper.People.Closed)                          // the day waits for whoever is still here, and nobody blames it
            {
                bar.Leave(shopper);
                Ordered = false;
                yield break;
            }
            if (!bar.IsFirst(shopper))
            {
                if (Time.Now >= strollsAt)
                {
                    yield return shopper.Around.StandInSight(near: bar.Spot + BeyondLift * Vector3.UnitX);
                    strollsAt = Time.Now + Dice.Free.Range(15f, 25f);
                }
                shopper.Around.PassTheTime();
                yield return null;
                continue;
            }
            if (placeTries < PlaceTries && !shopper.Queue.OnPlace(bar.Spot))
            {
                yield return ToPlace(bar.Spot);
                continue;
            }
            if (!AtBar)
            {
                yield return shopper.Face(toBarista);
                AtBar = true;
                bar.ShowOrder(shopper);
                if (Dice.Free.Value() < 0.4f) shopper.People.Say(shopper, Tr.F("Bir {0} lütfen!", shopper.Drink), 1.8f);
            }
            // Grows only here, at the front and after ordering, so time spent in line costs no
            // patience.
            if (!shopper.People.PatienceHeld) BarWait += Time.Delta;
            shopper.Clock.Show(BarWait / patience);
            // A drink that is being made is waited for, however long it takes.
            if (BarWait > patience * Patience.GoesWithoutDrink && !bar.Brewing)
            {
                bar.Leave(shopper);
                AtBar = false;
                shopper.Clock.Hide();
                yield return shopper.Picking.Miss(shopper.Drink!);
                yield break;
            }
            yield return null;
        }
        AtBar = false;
        shopper.Clock.Hide();
        // The counter closed first: nothing is added to Bought.
        if (!Served) yield break;
        shopper.Bought.Add(shopper.Drink!);
        yield return Wait.Seconds(0.5f);
        shopper.Play(Walker.CheerState);
        yield return Wait.Seconds(0.9f);
        shopper.Play(Walker.IdleState);
    }

    IEnumerator ToPlace(Vector3 spot)
    {
        var before = Crowd.Flat(spot - shopper.Node.Position).LengthSquared();
        yield return shopper.Queue.Hurry(shopper.WalkTo(spot));
        yield return shopper.Face(toBarista);
        // Compares squared metres: from 0.3 m away (0.09) the walk must end below 0.0875, about
        // 0.296 m, to reset the count.
        placeTries = Crowd.Flat(spot - shopper.Node.Position).LengthSquared() < before - 0.0025f ? 0 : placeTries + 1;
        // Lets a frame pass even if the walk ends at once, since the caller loops straight back.
        yield return null;
    }
}
