namespace Pennyway;

/// <summary>The cashier: keeps the place behind the counter. The till serves by itself for as long as somebody is on duty there.</summary>
public sealed class Cashier(Worker worker) : Job(worker)
{
    const float AtSpot = 0.1f;                                            // metres from the place: as good as there
    const float SettleReach = 0.6f;                                       // metres that others may push a settled cashier
    const float AsideSeconds = 8;                                         // seconds until a cashier pushed aside comes back, if it is free
    const float ScanSeconds = 0.8f;                                       // with one thing
    const float GlassAhead = 0.2f;                                        // metres ahead of a cashier who stands half turned there
    const float BeltAhead = 0.25f;                                        // metres, from the glass
    const float OverCounter = 0.77f;                                      // metres over the step: clear of the counter's edge
    const float WaveEvery = 12;                                           // seconds
    const float FidgetLeast = 6;                                          // seconds
    const float FidgetMost = 10;                                          // seconds
    const float ClimbSpeed = 1;                                           // metres a second
    const float ShuffleSpeed = 0.4f;                                      // metres a second

    // The till behind which somebody stands.
    Checkout? behind;
    Node? scans;
    float scansUntil;

    Checkout Till => Crew.Director.Tills.Posts.Till(Data.till);

    public CashierPause Pause { get; } = new(worker);

    public override void LetGo() => Pause.End();

    public override void Carry()
    {
        Pause.Carry(behind);
        if (scans == null) return;
        if (scans.Alive && Self.OnDuty && Time.Now < scansUntil)
        {
            GoAlong(scans);
            return;
        }
        scans = null;
        Self.Arms.LetGo();
    }

    public override Vector3 Home(out Vector3 facing)
    {
        var till = Till;
        facing = CashierPause.FacingAtWork(till);
        return till.Counter.CashierSpot;
    }

    public override IEnumerator Work()
    {
        var (settled, settledFor, settledAt) = (false, Vector3.Zero, Vector3.Zero);
        var (line, settles) = (0, 0f);
        var (nextFidget, nextWave) = (NextFidget(), 0f);
        while (true)
        {
            if (Self.Night)
            {
                (Self.OnDuty, settled) = (false, false);
                yield return Self.OffHours();
                continue;
            }
            yield return Self.ComeOut();
            var till = Till;
            var aside = till.Active;
            var spot = aside ? till.Aside.Spot : till.Counter.CashierSpot;
            var away = Self.Flat(spot);
            var stays = settled && Vector3.Distance(settledFor, spot) < 0.01f && away <= SettleReach && Self.Flat(settledAt) <= AtSpot;
            if (away > AtSpot && Time.Now >= settles) stays &= Crowd.Taken(spot, Node, Worker.SideStepLength);
            if (away > AtSpot && !stays)
            {
                (Self.OnDuty, Self.Doing) = (false, Worker.Activity.ToTill);
                yield return TakePlace(till, spot);
                (settled, settledFor, settledAt, nextFidget) = (true, spot, Node.Position, NextFidget());
                settles = Time.Now + AsideSeconds;
            }
            if (till.Alive)
            {
                behind = till;
                Self.OnDuty = !aside && !till.Active && Till == till;
                Self.Doing = Self.OnDuty ? Worker.Activity.AtTill : Worker.Activity.Aside;
                if (Self.OnDuty) Attend(till, ref line, ref nextFidget, ref nextWave);
                if (Self.OnDuty && Pause.NextPause(till) is { } pause) yield return pause;
            }
            yield return null;
        }
    }

    // Round the ends of the counters, never through one.
    IEnumerator TakePlace(Checkout till, Vector3 spot)
    {
        if (behind != till) yield return LeavePlace();
        behind = till;
        if (till.Counter.Across(Node.Position, fromClerkSide: false))
        {
            yield return Self.WalkTo(till.Counter.ShopGate, through: true);
            if (till.Alive) yield return Self.WalkTo(till.Counter.CashierGate, through: true);
        }
        yield return Self.WalkTo(spot);
        if (till.Alive) yield return Self.Face(CashierPause.FacingAtWork(till));
    }

    public override IEnumerator LeavePlace()
    {
        if (!behind.Alive || !behind.Counter.Across(Node.Position, fromClerkSide: true)) yield break;
        yield return Self.WalkTo(behind.Counter.CashierGate, through: true);
        if (behind.Alive) yield return Self.WalkTo(behind.Counter.ShopGate, through: true);
    }

    /// <summary>Takes a thing off the belt, over the glass and into the bag.</summary>
    public void PassOverGlass(Node item) => (scans, scansUntil) = (item, Time.Now + ScanSeconds);

    // They are farther away than an arm is long: the hand goes to and fro with them, before the chest.
    void GoAlong(Node item)
    {
        var at = Vector3.Transform(item.Position - Node.Position, Quaternion.Conjugate(Node.Rotation));
        var share = Math.Clamp((at.Z - GlassAhead) / BeltAhead, -1, 1);       // 1 over the belt, 0 over the glass, −1 on the way to the bag
        Self.Arms.HandBefore(new(0.14f * share, OverCounter, 0.28f + 0.16f * share), 0.4f);
    }

    void Attend(Checkout till, ref int line, ref float nextFidget, ref float nextWave)
    {
        Pause.Watch();
        var waiting = till.Line.Count;
        if (waiting > 0 && line == 0 && !till.Serving.Alive && Time.Now >= nextWave)
        {
            Self.Play(Walker.WaveState);
            nextWave = Time.Now + WaveEvery;
        }
        if (waiting > 0 || till.Serving.Alive) nextFidget = NextFidget();
        else if (Time.Now >= nextFidget)
        {
            Self.Fidget();
            nextFidget = NextFidget();
        }
        line = waiting;
    }

    static float NextFidget() => Time.Now + Dice.Free.Range(FidgetLeast, FidgetMost);

    /// <summary>Puts the cashier on the step behind the counter, to look over it. Pushed to its edge, the feet go back onto it.</summary>
    public override void PlaceBody()
    {
        var at = Node.Position;
        var counter = behind.IfAlive?.Counter;
        if (counter != null && Self.GaitSpeed <= 0)
        {
            var (to, most) = (counter.OntoStep(at), ShuffleSpeed * Time.Delta);
            (at.X, at.Z) = (Maths.Towards(at.X, to.X, most), Maths.Towards(at.Z, to.Z, most));
        }
        var floorHeight = ShopFloors.Base(ShopFloors.At(at.Y)) + (counter?.LiftsCashier(at) ?? 0);
        Node.Position = at with { Y = Maths.Towards(at.Y, floorHeight, ClimbSpeed * Time.Delta) };
    }
}
