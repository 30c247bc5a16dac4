/*
 * Runs the cashier's work as one endless coroutine. Each round of MindTill looks up the posted
 * till afresh, walks to the clerk's spot, or to the one aside while the player is at the till, and
 * then settles OnDuty, with Attend adding waves and fidgets. TakePlace and LeaveCounter lead the
 * walk through the gates of the counter and share Behind, the till last taken. StepUp stands apart
 * from that loop and derives the height from the distance to the spot.
 */
namespace Pennyway;

/// The cashier: keeps the place behind the counter. The till serves by itself for as long as somebody is on duty there.
partial class Worker
{
    const float AtSpot = 0.1f, SettleReach = 0.6f;                        // metres
    const float ScanSeconds = 0.42f;
    const float WaveEvery = 12, FidgetLeast = 6, FidgetMost = 10;         // seconds
    const float StepHeight = 0.18f, StepFrom = 0.36f, StepTo = 0.16f;     // metres; the counter's step rises on the last bit of the way

    public Checkout? Behind { get; private set; }

    IEnumerator MindTill()
    {
        var (settled, settledFor, settledAt) = (false, Vector3.Zero, Vector3.Zero);
        var line = 0;
        var (nextFidget, nextWave) = (NextFidget(), 0f);
        while (true)
        {
            if (Night)
            {
                (OnDuty, settled) = (false, false);
                yield return OffHours();
                continue;
            }
            yield return ComeOut();
            var till = Room.Director.Tills.OfPost(Data.till);
            var aside = Room.PlayerAt(till);
            var spot = aside ? till.ClerkAside : till.Counter.ClerkSpot;
            var away = Flat(spot);
            // A walk may end short of the spot. Stopped 0.4 m off, the cashier still counts as in
            // place while the spot is the same and the body has moved no more than 0.1 m since;
            // otherwise the walk would start again every round.
            var stays = away <= AtSpot || settled && Vector3.Distance(settledFor, spot) < 0.01f && away <= SettleReach && Flat(settledAt) <= AtSpot;
            if (!stays)
            {
                (OnDuty, Doing) = (false, Activity.ToTill);
                yield return TakePlace(till, spot);
                (settled, settledFor, settledAt, nextFidget) = (true, spot, Node.Position, NextFidget());
            }
            if (till.Alive)
            {
                Behind = till;
                // Asked again, because TakePlace may take many frames in which the player can come
                // or the post can change.
                OnDuty = !aside && !Room.PlayerAt(till) && Room.Director.Tills.OfPost(Data.till) == till;
                Doing = OnDuty ? Activity.AtTill : Activity.Aside;
                if (OnDuty) Attend(till, ref line, ref nextFidget, ref nextWave);
                if (OnDuty && Pause.Next(till) is { } pause) yield return pause;
            }
            yield return null;
        }
    }

    /// Round the ends of the counters, never through one.
    IEnumerator TakePlace(Checkout till, Vector3 spot)
    {
        // Has to run before Behind is overwritten: LeaveCounter finds the way out by the old
        // till's gates.
        if (Behind != till) yield return LeaveCounter();
        Behind = till;
        if (till.Counter.Across(Node.Position, fromClerkSide: false))
        {
            yield return WalkTo(till.Counter.ShopGate);
            if (till.Alive) yield return WalkTo(till.Counter.ClerkGate);
        }
        yield return WalkTo(spot);
        if (till.Alive) yield return Face(CashierPause.FacingAtWork(till));
    }

    IEnumerator LeaveCounter()
    {
        if (!Behind.Alive || !Behind.Counter.Across(Node.Position, fromClerkSide: true)) yield break;
        yield return WalkTo(Behind.Counter.ClerkGate);
        if (Behind.Alive) yield return WalkTo(Behind.Counter.ShopGate);
    }

    /// The hand goes with the goods, over the glass and to the bag.
    public void ScanGesture(Node goods) => Bring(goods, ScanSeconds);

    void Attend(Checkout till, ref int line, ref float nextFidget, ref float nextWave)
    {
        Pause.Watch();
        var waiting = till.Line.Count;
        // Here line still holds the count from the last call, so a wave needs a line that was
        // empty then; one held back by nextWave isn't made up for later.
        if (waiting > 0 && line == 0 && !till.Serving.Alive && Time.Now >= nextWave)
        {
            Play(WaveState);
            nextWave = Time.Now + WaveEvery;
        }
        if (waiting > 0 || till.Serving.Alive) nextFidget = NextFidget();
        else if (Time.Now >= nextFidget)
        {
            Fidget();
            nextFidget = NextFidget();
        }
        line = waiting;
    }

    static float NextFidget() => Time.Now + Dice.Free.Range(FidgetLeast, FidgetMost);

    float Flat(Vector3 point) => Crowd.Flat(point - Node.Position).Length();

    /// Behind the counter is a step, so that the cashier looks over it.
    void StepUp()
    {
        var till = Room.Director.Tills.OfPost(Data.till);
        var floor = ShopFloors.At(Node.Position.Y);
        if (!till.Alive || floor != ShopFloors.At(till.Node.Position.Y) || Flat(till.Counter.ClerkSpot) is var away && away > 0.5f) return;
        // Both differences are negative: 0.36 m away gives 0, 0.26 gives 0.5 and 0.16 gives 1,
        // before smoothing. Between 0.5 and 0.36 m the share stays 0, which puts whoever walks off
        // back on the floor.
        var share = Maths.Smooth(Math.Clamp((away - StepFrom) / (StepTo - StepFrom), 0, 1));
        Node.Position = Node.Position with { Y = ShopFloors.Base(floor) + share * StepHeight * till.Node.WorldScale.Y };
    }
}
