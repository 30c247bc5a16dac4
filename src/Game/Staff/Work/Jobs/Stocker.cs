/*
 * Runs a stocker's day as an endless coroutine. Work waits while stocking is off, else asks
 * Crew.Errands for an errand: with one it delivers and ends the trip, with none it hands over to
 * StandBy for one short pastime and then asks again. The waits of StandBy keep asking whether work
 * has come up, so a new errand cuts them short. The idle clock, idleFrom, runs across those rounds
 * and decides how long the stocker stays after hours.
 */
namespace Pennyway;

/// <summary>The stocker: fills the shelves from the morning until the evening is over,
/// and straightens their fronts when there is nothing to carry.</summary>
public sealed class Stocker(Worker worker) : Carrier(worker)
{
    const float NightAfter = 8;                                           // seconds without work, once the shop is closed
    const float FidgetChance = 0.18f;

    Func<bool>? gotWork;                                                  // made once, asked on every walk
    /// <summary>
    /// The time at which the present spell without work began; −1 while there is none.
    /// </summary>
    float idleFrom = -1;
    int turn;

    public override float IdleSeconds => idleFrom < 0 ? 0 : Time.Now - idleFrom;
    public override bool StaysLate => Crew.Director.Day.AfterHours && !Self.Inside && IdleSeconds <= NightAfter;

    public float NextBubble { get; set; }

    /// <summary>The unit whose front is being straightened, and where the last one stood.</summary>
    public Unit? Tidying { get; private set; }
    /// <summary>
    /// Outlives Tidying, which is cleared after each shelf.
    /// </summary>
    public float TidiedX { get; private set; } = float.MinValue;

    /// <summary>
    /// WorkTools bows the head towards this unit's goods while the worker rests on its floor.
    /// </summary>
    public override Unit? Studied => Tidying ?? base.Studied;

    public override void LetGo()
    {
        base.LetGo();
        (Tidying, idleFrom) = (null, -1);
    }

    public override IEnumerator Work()
    {
        gotWork ??= () => Crew.Errands.Waits(this);
        while (true)
        {
            if (!Crew.Stocking)
            {
                idleFrom = -1;
                yield return Self.OffHours();
                continue;
            }
            if (Crew.Errands.Next(this, out var idle) is not { } errand)
            {
                Idle = idle;
                // Set on the first round in vain only: starting it anew each time would keep
                // IdleSeconds near 0 and StaysLate true.
                if (idleFrom < 0) idleFrom = Time.Now;
                Crew.StoodBy(this);
                yield return Self.Night ? Self.OffHours() : StandBy(turn++);
                continue;
            }
            idleFrom = -1;
            yield return Self.ComeOut();
            // Coming out may take a while, so the errand is claimed only now; if that fails, a
            // short wait leads to a new choice.
            if (Crew.Errands.Begin(this, errand)) yield return Deliver(errand.Section, errand.Product);
            else yield return Wait.Seconds(0.4f);
            yield return Wait.Seconds(0.2f);
            EndTrip();
            Tidying = null;
        }
    }

    // Straightens a shelf's front nearby, looks about, or rests; whatever comes up ends it.
    IEnumerator StandBy(int turn)
    {
        yield return Self.ComeOut();
        Self.Doing = Worker.Activity.Idle;
        Self.TurnBack = gotWork;
        if (Crew.Errands.CallsHome(this) || Crew.NextTidy(this) is not { } front)
        {
            yield return Self.GoHome();
            if (Dice.Free.Value() < FidgetChance) Self.Fidget();
            yield return WaitForWork(Worker.LookEvery);
            Self.TurnBack = null;
            yield break;
        }
        (Tidying, TidiedX) = (front.Unit, front.Unit.CenterX);
        yield return Self.WalkTo(Self.SpotBefore(front));
        Self.TurnBack = null;
        // The walk may have been broken off, or the shelf removed meanwhile.
        if (!Self.TurnedBack && front.Alive && front.Unit.Alive && Self.At(front))
        {
            yield return Self.Face(front.Unit.Facing);
            // Turns 0, 1, 2 straighten, glance and fidget; turn 3 before a bare shelf fidgets too,
            // as 3 % 3 is not 1.
            if (turn % 3 == 0 && front.Count > 0 && !Crew.ShopperAt(front)) yield return Straighten(front);
            else if (turn % 3 == 1) yield return Self.Glance(front.Unit.Facing);
            else
            {
                Self.Fidget();
                yield return WaitForWork(Dice.Free.Range(2f, 3.5f));
            }
        }
        Tidying = null;
    }

    // The hand goes along the goods in front, to and fro.
    IEnumerator Straighten(Section front)
    {
        const float handSweep = 0.07f;                                    // metres
        const float beatSeconds = 0.42f;
        var until = Time.Now + Dice.Free.Range(1.3f, 2);
        for (var way = 1; Time.Now < until && front.Alive && !Crew.Errands.Waits(this); way = -way)
        {
            Self.Arms.HandTo(Self.GrabPoint(front) + new Vector3(way * handSweep, 0, 0), 2 * beatSeconds);
            yield return Wait.Seconds(beatSeconds);
        }
        Self.Arms.LetGo();
        yield return Wait.Seconds(0.25f);
    }

    IEnumerator WaitForWork(float seconds)
    {
        const float askEvery = 0.3f;                                      // seconds
        // Asks before it waits, so waiting work costs no delay at the start; 2 seconds become
        // seven waits, about 2.1.
        for (var until = Time.Now + seconds; Time.Now < until && !Crew.Errands.Waits(this);) yield return Wait.Seconds(askEvery);
    }
}
