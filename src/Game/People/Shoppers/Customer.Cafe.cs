namespace Pennyway;

/// Ordering a drink at the café's counter.
partial class Customer
{
    const float BarPatience = 0.75f, BarGivesUp = 1.6f;                   // shares: of the patience in a shop, and of that one
    const int PlaceTries = 3;

    public bool Ordered { get; private set; }
    Vector3? placeSpot;
    int placeTries;
    float cafeLineAt = -10;

    IEnumerator OrderDrink(ICafeCounter bar)
    {
        Ordered = true;
        bar.Join(this);
        var patience = PatienceSeconds * BarPatience;
        var (waited, tick) = (0f, Time.Now);
        while (!Served && bar.Open)
        {
            if (!AtBar && Shop.Closed)                                    // the day waits for whoever is still here
            {
                bar.Leave(this);
                yield break;
            }
            if (NeedsWalk(bar.SpotOf(this)))
            {
                yield return ToPlace(bar.SpotOf(this), bar);
                tick = Time.Now;
                continue;
            }
            if (!AtBar && bar.IsFirst(this))
            {
                AtBar = true;
                bar.Ordered(this);
                if (Dice.Free.Value() < 0.4f) Shop.Say(this, Tr.F("Bir {0} lütfen!", Drink), 1.8f);
            }
            if (AtBar)
            {
                if (!PatienceHeld) waited += Time.Now - tick;
                BarWait = waited;
                ShowPatience(waited * PatienceMeasure / patience);
            }
            tick = Time.Now;
            if (AtBar && waited > patience * BarGivesUp && !bar.Brewing)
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

    bool NeedsWalk(Vector3 spot)
    {
        cafeLineAt = Time.Now;
        if (placeSpot is not { } known || (known - spot).LengthSquared() > 0.0025f) (placeSpot, placeTries) = (spot, 0);
        return placeTries < PlaceTries && !OnPlace(spot);
    }

    IEnumerator ToPlace(Vector3 spot, ICafeCounter bar)
    {
        var before = Crowd.Flat(spot - Node.Position).LengthSquared();
        yield return WalkTo(spot);
        yield return Face(bar.IsFirst(this) ? bar.FacingOf(this) : HalfToRoom(bar.FacingOf(this)));
        placeTries = Crowd.Flat(spot - Node.Position).LengthSquared() < before - 0.0025f ? 0 : placeTries + 1;
        yield return null;
    }
}
