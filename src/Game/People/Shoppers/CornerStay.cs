namespace Pennyway;

/// A neighbour with time to spare sits down beside the samovar for a glass of tea, or stands behind the barrow and looks through the flowers.
public sealed class CornerStay(Customer guest)
{
    const float Before = 0.56f;                                           // metres from the bench to who is about to sit down
    const float Shortest = 25, Longest = 45;                              // seconds
    const float Seat = 0.2f;                                              // metres over the floor
    const float Aside = 0.62f;                                            // metres to what was carried
    const float Near = 0.5f;                                              // metres: somebody else has the place

    static readonly Vector3 ToRoom = -Vector3.UnitZ, GlassHeld = new(0.12f, 0.8f, 0.32f);      // in the body's own size

    SeatPose? sitting;
    Node? glass, bundle;

    /// Is there, or on the way.
    public bool Stays { get; private set; }

    bool Over(float until) => Time.Now >= until || guest.Shop.Closed;

    /// Wherever nobody has seen it go, the guest is there at once.
    public IEnumerator At(Vector3 place, bool sits)
    {
        Stays = true;
        try { yield return Stay(place, sits); }
        finally { Stays = false; }
    }

    IEnumerator Stay(Vector3 place, bool sits)
    {
        var stand = sits ? place - new Vector3(0, 0, Before) : place;
        if (!guest.Shop.Limelight.Seen(guest) && !guest.Shop.Limelight.Shows(place)) guest.Bring(stand, looksRound: false);
        else yield return guest.WalkTo(stand);
        if (Crowd.Taken(place, guest.Node, Near)) yield break;
        var until = Time.Now + Dice.Free.Range(Shortest, Longest);
        yield return sits ? Sit(place, until) : Smell(until);
    }

    IEnumerator Smell(float until)
    {
        yield return guest.Face(ToRoom);
        while (!Over(until))
        {
            guest.HandTo(guest.FromBody(new(Dice.Free.Range(-0.05f, 0.25f), 0.58f, 0.4f)), 1.6f);
            yield return Wait.Seconds(1.9f);
            if (Dice.Free.Value() < 0.5f) guest.Beam(1.5f);
            else guest.Nod();
            guest.LookTo(null, 1.5f);
            yield return Wait.Seconds(Dice.Free.Range(1.5f, 3));
        }
    }

    IEnumerator Sit(Vector3 seat, float until)
    {
        var stands = guest.Node.Position;
        guest.Claim = seat;
        yield return guest.Face(ToRoom);
        PutDown(seat - new Vector3(Aside, 0, 0));
        yield return guest.StepToSeat(seat);
        guest.Play(Walker.IdleState);
        sitting = guest.Node.Add(new SeatPose { Height = Seat });
        sitting.Holds = glass = Bundle.Tea(guest.Node, guest.Shop.Catalog);
        glass.LocalPosition = GlassHeld;
        while (!Over(until))
        {
            guest.LookTo(null, 2);
            yield return Wait.Seconds(Dice.Free.Range(2.5f, 4.5f));
            glass.MoveToWorld(sitting.Mouth - new Vector3(0, 0.07f, 0), 0.4f).Ease(Ease.InOutSine);
            yield return Wait.Seconds(1);
            glass.MoveTo(GlassHeld, 0.35f).Ease(Ease.InOutSine);
            yield return Wait.Seconds(0.4f);
            if (Dice.Free.Value() < 0.5f) guest.Beam(1.5f);
        }
        sitting.Rise();
        Discard.Drop(glass);
        yield return Wait.Seconds(0.35f);
        yield return guest.StepToSeat(stands);
        guest.Play(Walker.IdleState);
        guest.Claim = stands;
        TakeUp();
        yield return Wait.Seconds(0.4f);
    }

    void PutDown(Vector3 beside)
    {
        if (guest.Hands.Left.Thing is not { Alive: true } thing || guest.Node.Parent is not { } ground) return;
        guest.Hands.Left.Drop();
        bundle = thing;
        Juice.HopTo(thing, ground, Vector3.Transform(beside + new Vector3(0, Bundle.Low(thing), 0), ground.ToLocal), Quaternion.Identity, 0.35f, 0.1f);
    }

    void TakeUp()
    {
        if (bundle is not { Alive: true } thing) return;
        bundle = null;
        Juice.HopTo(thing, guest.Node, Customer.BasketRest, HandLoad.QuarterTurn, 0.3f, 0.1f).OnDone(() => guest.Hands.Left.Take(thing, default));
    }

    /// Whatever cut it short: nobody sits on without a bench, and nothing is left behind.
    public void Leave()
    {
        if (sitting.Alive) sitting.DestroyNow();
        Discard.Drop(glass);
        Discard.Drop(bundle);
        (sitting, glass, bundle) = (null, null, null);
    }
}
