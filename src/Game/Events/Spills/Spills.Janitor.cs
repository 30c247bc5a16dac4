/*
 * Guides a janitor through a spill and keeps the day's score. NextFor chooses the spill, MopSpot
 * finds a free place beside it, and Mop passes the work on to the spill with sound and bubbles.
 * Tally opens a fresh count each day, which the wipes add to, and Evening reads that count once to
 * decide on the reward.
 */
namespace Pennyway;

// What a janitor needs to know about spills: which one is next, where to stand, and what the mop does.
// A day without one left lying is good for the shop's name.
partial class Spills
{
    const float PlayerFirstSeconds = 6;                                   // seconds after the player's finger that it is left to them
    const float PixelsPerMopSqueak = 260;                                 // pixels of mopping
    const float ThingClearance = 0.22f;                                   // metres
    const float PeopleClearance = 0.36f;                                  // metres
    const float OtherSpillClearance = 0.45f;                              // metres
    const float TillPlaceClearance = 1;                                   // metres
    const float HeadHeight = 1.1f;                                        // metres

    // Beside the spill, on the janitor's side of it first.
    static readonly Vector3[] beside =
    [
        new(0.55f, 0, 0), new(-0.55f, 0, 0), new(0.5f, 0, 0.2f), new(-0.5f, 0, 0.2f), new(0.15f, 0, 0.5f),
        new(0.62f, 0, -0.15f), new(-0.62f, 0, -0.15f), new(0.35f, 0, -0.5f), new(-0.35f, 0, -0.5f),
    ];

    readonly List<Bounds> around = [];
    /// <summary>
    /// Shared by all spills and janitors; it only times squeaks and bubbles, not the wiping.
    /// </summary>
    float mopped;

    /// <summary>The nearest spill that nobody sees to and that has lain long enough to be noticed; other storeys come last.</summary>
    public Spill? NextFor(Worker janitor, float notice)
    {
        var (best, least) = (default(Spill), float.MaxValue);
        var at = janitor.Node.Position;
        foreach (var spill in Field.Spills)
        {
            if (!LeftTo(janitor, spill, notice) || !Errands.Reachable(ShopFloors.At(at.Y), spill.Floor)) continue;
            // Each storey weighs 1000, more than the metres along a shop: a spill 8 m away here
            // gives 8, one 2 m away upstairs 1002. On a tie the earlier in the list stays.
            var away = 1000 * Math.Abs(spill.Floor - ShopFloors.At(at.Y)) + MathF.Abs(spill.Node.Position.X - at.X);
            if (away < least) (best, least) = (spill, away);
        }
        return best;
    }

    static bool LeftTo(Worker janitor, Spill spill, float notice)
    {
        // A janitor may go on with a spill of their own, and one whose taker is no longer alive is
        // free again.
        if (!spill.Alive || spill.IsWiped || spill.Taken is { Alive: true } other && other != janitor) return false;
        return Time.Now - spill.RubbedAt >= PlayerFirstSeconds && Time.Now - spill.Born >= notice;
    }

    public Vector3 MopSpot(Spill spill, Worker janitor)
    {
        around.Clear();
        Obstacles(spill.Floor, around);
        var at = spill.Node.Position with { Y = ShopFloors.Base(spill.Floor) };
        // Mirrors the offsets towards the janitor: from x = 2 to a spill at x = 5 the side is -1,
        // so 4.45 is tried first.
        var side = at.X > janitor.Node.Position.X ? -1 : 1;
        foreach (var step in beside)
        {
            var spot = at + step with { X = side * step.X };
            if (HasRoomAt(spot, spill, janitor)) return spot;
        }
        // With no room anywhere the nearer side is returned all the same, so a caller can't count
        // on the place being free.
        return at + new Vector3(side * beside[0].X, 0, 0);
    }

    bool HasRoomAt(Vector3 spot, Spill spill, Worker janitor)
    {
        if (FloorBlocks.Blocked(spot, ThingClearance) || Crowd.Taken(spot, janitor.Node, PeopleClearance)) return false;
        if (PlayersSight.InLiftCar(spot)) return false;
        foreach (var thing in around)
        {
            var (apart, half) = (spot - thing.Center, thing.Size / 2);
            // Only the underside counts: a thing 0.6 m high with its centre 1.5 m up begins at 1.2
            // m and is no obstacle.
            var inTheWay = thing.Center.Y - half.Y <= spot.Y + HeadHeight;
            if (inTheWay && MathF.Abs(apart.X) < half.X + ThingClearance && MathF.Abs(apart.Z) < half.Z + ThingClearance) return false;
        }
        foreach (var other in Field.Spills)
        {
            if (other == spill || other is not { Alive: true, IsWiped: false } || other.Floor != spill.Floor) continue;
            if (Near(other.Node.Position, OtherSpillClearance)) return false;
        }
        foreach (var till in Shop.Tills.All)
        {
            if (!till.Alive || ShopFloors.At(till.Node.Position.Y) != spill.Floor) continue;
            if (Near(till.Counter.CashierSpot, TillPlaceClearance) || Near(till.Aside.Spot, TillPlaceClearance)) return false;
        }
        return true;

        bool Near(Vector3 place, float room) => Crowd.Flat(place - spot).Length() < room;
    }

    public void Mop(Spill spill, float pixels, Vector3 head, Worker by)
    {
        if (pixels <= 0 || spill.IsWiped) return;
        if ((mopped += pixels) >= PixelsPerMopSqueak)
        {
            mopped = 0;
            if (spill.Floor == Shop.ViewFloor && Shop.Mode == ShopMode.Roam && OnScreen(head)) Sounds.Work.Squeak();
            WorldFx.Bubbles(head + new Vector3(0, 0.04f, 0), 3, tint: spill.Tint);
        }
        spill.Mop(pixels, by);
    }

    bool OnScreen(Vector3 at) => View.Alive && View.ToView(at) is { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 };

    // The day's count ----------------------------------------------------------------------------------------------------

    CrewSave Tally()
    {
        var crew = State.Crew;
        // Counts of an earlier day are dropped at the first call of a new one. The caller gets the
        // saved object itself and may raise its counts directly.
        if (crew.spillDay != State.Day) (crew.spillDay, crew.spillsFell, crew.spillsQuick) = (State.Day, 0, 0);
        State.MarkDirty();
        return crew;
    }

    /// <summary>Rewards a day on which a janitor left no spill lying: that is talked about.</summary>
    public override void Evening(DayReport slip)
    {
        var crew = State.Crew;
        if (crew.cleanDay == State.Day) return;
        // Marked before the conditions are checked, so a day without a reward isn't judged again
        // either.
        crew.cleanDay = State.Day;
        State.MarkDirty();
        if (Shop.Staff.Of(StaffRole.Janitor) is not { } janitor || Shop.Staff.PausedAllDay(janitor, State.Day)) return;
        // The counts may still be an earlier day's if nothing called Tally today. At least one
        // spill must have fallen, and with 3 fallen and 2 wiped quickly there is no reward. Quick
        // wipes by the player's finger count too.
        if (crew.spillDay != State.Day || crew.spillsFell < 1 || crew.spillsQuick < crew.spillsFell) return;
        Shop.Reputation.Add(1);
        Sounds.Sparkle();
        Hud.Toast(Tr.F("Tertemiz dükkân! Ne döküldüyse anında silindi. İtibar +{0}", 1));
        Shop.Diary.Write("clean_shop", Tr.Get("Bugün dükkân tertemizdi. Yere baktım, kendimi gördüm: pek güzelmişim."), "star",
            told: true);
    }
}
