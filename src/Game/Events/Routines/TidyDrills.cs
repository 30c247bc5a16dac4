/*
 * Plays the tidying routine several times through the same touch calls a finger makes, and records
 * what it finds with Expect. Play first checks that a day's mess can be repeated, then in each
 * round makes a mess, taps wherever the hint points until the routine finishes, and checks pay,
 * save and places. See and Tap only collect into before, covered and off during the rounds;
 * HoldClean judges these sums at the very end, together with the counts of things drawn.
 */
namespace Pennyway;

/// <summary>Checks the evening's tidying, done as the hand shows it: every hint lies free on the screen and what it points at is seen,
/// it takes no longer than it should, pays once, is remembered and leaves nothing behind.</summary>
sealed class TidyDrill(ShopDirector shop) : Drill(shop)
{
    /// <summary>
    /// HoldClean compares from the third round on, so this must be at least 3: with fewer its Min
    /// has no numbers to work on and throws.
    /// </summary>
    const int Rounds = 4;                                                 // the first one warms up
    const float TapEvery = 0.35f;                                         // seconds between two taps
    const float LeastSecondsEach = 0.15f;                                 // seconds for each thing
    const float MostSeconds = 20;                                         // seconds for all
    const float ViewSettles = 3;                                          // seconds until the view is there
    const float FromScreenEdge = 0.05f;                                   // share of the screen
    const float AtRackWithin = 1;                                         // metres

    readonly SortedSet<string> before = new(StringComparer.Ordinal);      // what hides something that is to be taken hold of
    int covered, off;

    public override string Name => "tidying up in the evening";
    protected override string? Refuses
    {
        // The answer is the reason not to run, and null means there is none.
        get
        {
            if (!Shop.Day.AfterHours) return "it isn't after hours";
            if (Shop.Mode != ShopMode.Roam) return "something else is being done";
            return Shop.Baskets.There ? null : "there is no rack yet";
        }
    }

    protected override IEnumerator Play()
    {
        SameMess();
        List<int> drawn = [];
        for (var round = 0; round < Rounds; round++)
        {
            MakeMess();
            // Counted before the routine begins, as tidying brings both numbers down. The count
            // sets the least time: 20 things may not be done in under 20 * 0.15 = 3 s.
            var things = Shop.Baskets.Used + Shop.Trolleys.Askew;
            var (done, purse) = (Shop.Routines.Finished, Shop.Purse.Coins);
            Shop.Routines.Begin(RoutineIds.Tidy);
            if (Shop.Mode != ShopMode.Routine)
            {
                Expect("it begins", holds: false, Shop.Mode.ToString());
                yield break;
            }
            var began = Time.Real;
            // Gives up after 60 s, so a routine that gets stuck fails the check on time instead of
            // holding the drill forever.
            while (Shop.Mode == ShopMode.Routine && Shop.Routines.Finished == done && Time.Real < began + 3 * MostSeconds)
            {
                if (Shop.Handwork.HandWay is var (at, _))
                {
                    // Looks before it taps, because the tap may move the very thing the hint
                    // points at.
                    See();
                    Tap(at);
                }
                yield return Wait.Real(TapEvery);
            }
            var took = Time.Real - began;
            var once = Shop.Routines.Finished == done + 1;
            var told = $"{things} things in {took:0.0} s";
            Expect("it is done in time", once && took < MostSeconds && took > LeastSecondsEach * things, told);
            yield return Until(() => Shop.Mode == ShopMode.Roam && !Shop.Camera.Busy, MostSeconds);
            // Finished is compared once more after the view has come back, so a second ending in
            // the meantime would show.
            HoldDone(done, (int)(Shop.Purse.Coins - purse));
            yield return Wait.Real(ViewSettles);
            drawn.Add(Drawn());
        }
        HoldClean(drawn);
    }

    void MakeMess()
    {
        Shop.Hud.CloseModal(quiet: true);
        Shop.Baskets.UseAll();
        // The day is the same in each round, and SameMess has checked that one day gives one mess,
        // so the rounds can be compared.
        Shop.Trolleys.Bays?.Strew(Shop.State.Day);
        Shop.Routines.OfferAgain(RoutineIds.Tidy);
    }

    void HoldDone(int done, int paid)
    {
        Expect("it pays once", paid > 0 && Shop.Routines.Finished == done + 1, Money.Format(paid));
        Expect("it is remembered", Remembered(), "written and read again");
        var (used, crooked) = (Shop.Baskets.Used, Shop.Trolleys.Askew);
        Expect("all are in their places", used == 0 && crooked == 0, $"{used} used baskets, {crooked} crooked trolleys");
    }

    void HoldClean(List<int> drawn)
    {
        // Takes the smallest growth between neighbouring rounds, leaving out the first. Counts of
        // 40, 42, 43, 43 grow by 1 and 0, so the least is 0 and passes; 40, 42, 43, 44 grow by 1
        // each time and fail.
        var more = Enumerable.Range(2, Rounds - 2).Min(round => drawn[round] - drawn[round - 1]);      // the cat may have come to look
        Expect("nothing stays behind", more <= 0, $"{string.Join(", ", drawn)} things drawn around it");
        Expect("every hint lies on the screen and under no button", covered == 0 && off == 0, $"{off} outside, {covered} covered");
        Expect("nothing stands before it", before.Count == 0, before.Count == 0 ? "free" : string.Join(", ", before));
    }

    void See()
    {
        // Follows the order of the routine's own hint: the crooked trolley in the lowest bay, held
        // at GripHeight, and a basket only when no trolley is askew. If that order changes there,
        // it must change here too, or the wrong point is tested.
        var (thing, at) = Shop.Trolleys.Bays is { Askew: > 0 } bays
            ? Grip(bays)
            : (Shop.Baskets.Rack, TidyRoutine.Middle(Shop.Baskets.InReach.First()));
        var sight = new SightLine(thing, World.Find("Routine"), Shop.Cat.IfAlive?.Node);
        if (sight.Blocker(Shop.View.Node.Position, at) is { } blocker) before.Add(blocker);

        static (Node, Vector3) Grip(Corral bays)
        {
            var trolley = Enumerable.Range(0, Corral.Bays).Select(bays.Crooked).First(static crooked => crooked != null)!;
            return (trolley, trolley.Position + new Vector3(0, TidyRoutine.GripHeight, 0));
        }
    }

    bool Remembered()
    {
        // The lists come back from the text as new objects, so they are compared by content, the
        // plain numbers by value.
        var (now, again) = (Shop.State.Routines, SaveJson.Read<RoutinesSave>(SaveJson.Write(Shop.State.Routines)));
        return again.done.Contains(RoutineIds.Tidy) && again.evening.SequenceEqual(now.evening) && again.counts.SequenceEqual(now.counts)
            && (again.total, again.stateDay, again.earnedToday) == (now.total, now.stateDay, now.earnedToday);
    }

    void Tap(Vector2 at)
    {
        var (x, y) = (at.X / Screen.Width, at.Y / Screen.Height);
        // On a screen 1000 wide, a hint left of 50 or right of 950 counts as outside.
        if (x is < FromScreenEdge or > 1 - FromScreenEdge || y is < FromScreenEdge or > 1 - FromScreenEdge) off++;
        foreach (var name in (ReadOnlySpan<string>)["Task", "Later"])
            if (World.Find(name) is RectNode { ActiveInTree: true } bar && CardKit.ScreenRect(bar).Contains(at)) covered++;
        IShopTouch hand = Shop.Handwork;
        // Press and release follow each other with no Hold between, so a trolley is let go where
        // it was grasped and the routine rolls it home by itself.
        hand.Press(at);
        hand.Release(at);
    }

    // Whoever leaves the game and comes back finds the trolleys as they stood.
    void SameMess()
    {
        if (Shop.Trolleys.Bays is not { } bays) return;
        bays.Strew(Shop.State.Day);
        // This local hides the field of the same name, which gathers what blocks the view.
        var before = Places();
        bays.Straighten();
        bays.Strew(Shop.State.Day);
        Expect("the same evening leaves the same mess", before.SequenceEqual(Places()), $"{bays.Askew} crooked trolleys");

        // A straight bay gives null, so the comparison covers which bays are crooked as well as
        // where their trolleys stand.
        Vector3?[] Places() => [.. Enumerable.Range(0, Corral.Bays).Select(bay => bays.Crooked(bay)?.Position)];
    }

    // Around it; the street has a life of its own.
    int Drawn()
    {
        List<Renderer> all = [];
        World.Gather(all);
        return all.Count(thing => Crowd.Flat(thing.Node.Position - Shop.Baskets.Rack.Position).Length() < AtRackWithin);
    }
}
