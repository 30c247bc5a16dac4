/*
 * Runs a shopper's visit as a guarded coroutine and, when that fails or is called off, replaces it
 * with a second one that gets the shopper out. Watch starts the first; OnLifeFailed and SendHome
 * start the second through GoHome, and a failure on the way home ends in Abandon, which needs no
 * walking. homeAt tells which of the two is current. Recover lets a sale under way finish, then
 * parts the cases: whoever has paid leaves through GoneOnce, the others give their goods back and
 * are released directly.
 */
namespace Pennyway;

/// <summary>Gets the shopper home whatever fails in a visit; its goods go back to the storeroom, and the shop can close.</summary>
public sealed partial class Rescue(Shopper shopper)
{
    readonly CoroutineGuard lifeGuard = new(), homeGuard = new();
    float begunAt;
    /// <summary>
    /// Time at which the way home began, -1 before. Nothing here sets it back, so a shopper is sent
    /// home once only.
    /// </summary>
    float homeAt = -1;
    bool goneRaised;

    public bool Recovering => homeAt >= 0;
    /// <summary>What the visit is busy with, for the log.</summary>
    public string Doing => (Recovering ? homeGuard : lifeGuard).Steps;
    string Kind => shopper.Regular != null ? "Regular" : shopper.Archetype?.Kind.ToString() ?? "Walk-in";

    /// <summary>Runs a visit, and sees to it when something fails.</summary>
    public void Watch(IEnumerator visit)
    {
        // Set before the coroutine starts, as HelpIfStuck measures from them: a routine without
        // steps is excused for 5 s after begunAt, and standing still counts from lastProgressAt.
        begunAt = lastProgressAt = Time.Now;
        lastPlace = shopper.Node.Position;
        shopper.Run(lifeGuard.Run(visit, OnLifeFailed));
    }

    /// <summary>Provokes a fault in the middle of the visit, for developers:
    /// something throws, or never waits. False: there is no visit.</summary>
    public bool Provoke(bool spins)
    {
        // Interject goes to lifeGuard, which no longer drives the shopper once it is on its way
        // home.
        if (Recovering || !lifeGuard.Running) return false;
        lifeGuard.Interject(spins ? Spin() : Throw());
        return true;

        static IEnumerator Throw()
        {
            yield return null;                                            // not while it is asked for
            throw new InvalidOperationException("a developer's test of a visit that fails");
        }

        IEnumerator Spin()
        {
            while (true) yield return shopper.Face(shopper.Node.Forward);
        }
    }

    void OnLifeFailed(Exception error)
    {
        // Logged first, while basket and lines are still as they were at the fault; Recover
        // empties them.
        Fault(error, "its visit");
        GoHome();
    }

    void OnHomeFailed(Exception error)
    {
        // No further coroutine is tried: Abandon works at once, so failures can't chase each
        // other.
        Fault(error, "its way home");
        Abandon("its way home failed");
    }

    void Fault(Exception error, string during)
    {
        shopper.People.FaultsCaught++;
        var what = error is SpinException ? "spun without yielding" : "hit an error";
        var who = $"[People] {shopper.Name} ({Kind})";
        Device.Log($"{who} {what} during {during} and goes home: {CoroutineGuard.Describe(error)}; {Describe()}", error);
    }

    public string Describe()
    {
        var at = shopper.Node.Position;
        var place = $"floor {ShopFloors.At(at.Y) + 1} at ({at.X:0.0}, {at.Z:0.0})";
        return $"{place}, {shopper.Carried.Count} in the basket, {Stage()}";
    }

    /// <summary>
    /// The first match counts. Whoever is at the till stands in its line too, so AtTill must be
    /// asked before InAnyLine.
    /// </summary>
    string Stage()
    {
        if (shopper.Paid) return "paid";
        if (shopper.AtTill) return "at the till";
        if (InAnyLine()) return "in a till's line";
        return shopper.Order.AtBar ? "at the cafe's counter" : "shopping";
    }

    void GoHome()
    {
        // Set before Recover runs, so that everything reading Recovering, such as PassesThrough
        // and WatchExit, knows of it from the first step.
        homeAt = Time.Now;
        shopper.Run(homeGuard.Run(Recover(), OnHomeFailed));
    }

    /// <summary>Stops the visit. False when there is none to stop.</summary>
    public bool SendHome(string why)
    {
        if (Recovering || !shopper.Running || shopper.People is null) return false;
        Device.Log($"[People] {shopper.Name} ({Kind}) sent home: {why}; {Describe()}");
        // Here the visit is still running, unlike after a fault; left alone it would steer the
        // body alongside Recover.
        shopper.StopCoroutines();
        GoHome();
        return true;
    }

    IEnumerator Recover()
    {
        if (goneRaised)
        {
            shopper.People.Release(shopper);
            yield break;
        }
        var (front, till) = (shopper.People.Layout, ServedAt());
        // If the line lets go, there is no sale to wait for and till becomes null. If it refuses,
        // the loop below waits until the shopper has paid or the till serves somebody else.
        if (!shopper.Paid && till.Alive && till.Line.LetGo(shopper)) till = null;
        Tidy(till is not null);
        yield return shopper.Doors.LeaveCar();
        while (!shopper.Paid && till.Alive && till.Serving == shopper)
        {
            // With the clerk there, HelpIfStuck's 60 s keep starting afresh. If the clerk leaves
            // at second 100, the shopper is put away soon after second 160.
            if (TillChoice.Attended(till)) homeAt = Time.Now;       // a sale under way may take its time
            yield return null;
        }
        shopper.AtTill = false;
        homeAt = Time.Now;
        if (shopper.Paid)
        {
            // The visit may have failed after QueueAndPay had judged it; then neither opinion nor
            // thanks come twice.
            if (!shopper.Opinion.Judged)
            {
                shopper.Opinion.JudgeVisit();
                shopper.People.Signs.Thank(shopper);
            }
            shopper.Play(Walker.WaveState);
            yield return Wait.Seconds(0.6f);
            yield return shopper.GoOut(front);
            GoneOnce();
            yield break;
        }
        LeaveLines();
        var count = SendGoodsBack();
        if (count > 0) Device.Log($"[People] {shopper.Name}: {count} item(s) of its basket back to the storeroom");
        // Only a shopper in sight walks off; any other is released on the spot.
        if (shopper.People.Sight.Sees(shopper.Node, inShop: false))
        {
            // Z grows towards the street. With the door at Z 0, a shopper at -0.2 already counts
            // as outside and just walks off to one side, not through the door.
            var onStreet = shopper.Node.Position.Y < 1 && shopper.Node.Position.Z > front.Door.Z - 0.3f;
            if (onStreet) yield return shopper.WalkTo(Dice.Free.Value() < 0.5f ? front.Outside : front.OutsideRight);
            else yield return shopper.GoOut(front);
        }
        shopper.People.Release(shopper);
    }

    // Lets go of doors and poses, and takes a basket that lies about back into the hand.
    void Tidy(bool served)
    {
        shopper.Doors.DropHolds();
        shopper.TurnBack = null;
        shopper.FreeWaitSpot();
        shopper.Meal.LeaveTable();
        shopper.Corner.Leave();
        shopper.Arms.LetGo();
        shopper.Admired.PutAway();
        shopper.Paying.End();
        shopper.Node.StopTweens();
        shopper.Clock.Hide();
        // A shopper being served stays at the till, or the sale Recover waits for would lose its
        // customer; Recover clears the flag afterwards.
        if (!served) shopper.AtTill = false;
        shopper.Order.AtBar = false;
        if (!shopper.Paid && shopper.Goods.Basket is { Alive: true } basket && basket.Parent != shopper.Node)
        {
            // A tween still running would pull the basket away from the hand again.
            basket.StopTweens();
            basket.Attach(shopper.Node);
            (basket.LocalPosition, basket.LocalRotation) = (ShoppersGoods.BasketRest, Quaternion.Identity);
            basket.Scale = new(shopper.Goods.OwnBasketSize);
            shopper.Hands.Left.Take(basket, ShoppersGoods.BasketHandle);
        }
        shopper.Lent.BringBack();
        shopper.Play(Walker.IdleState);
    }

    /// <summary>Puts the shopper away at once. Each stage runs whatever became of the one before.</summary>
    public void Abandon(string why)
    {
        Device.Log($"[People] {shopper.Name} put away at once: {why}; {Describe()}");
        try
        {
            shopper.StopCoroutines();
            shopper.Meal.LeaveTable();
            shopper.Doors.DropHolds();
            shopper.FreeWaitSpot();
            LeaveLines();
            SendGoodsBack();
        }
        catch (Exception error) { Device.Log($"[People] {shopper.Name}: tidying up failed: {error.Message}", error); }
        try
        {
            // Unpaid, or already told of: only the body goes back. Paid and not yet told of:
            // GoneOnce lets the shop know.
            if (!shopper.Paid || goneRaised) shopper.People.Release(shopper);
            else
            {
                if (!shopper.Opinion.Judged) shopper.Opinion.JudgeUnseen();
                GoneOnce();
            }
            return;
        }
        catch (Exception error) { Device.Log($"[People] {shopper.Name}: its body could not go back to the pool: {error.Message}", error); }
        // Reached only when the stage above threw, as success returns.
        shopper.People.RemoveTurnedAway(shopper);
        try
        {
            if (shopper.Running) shopper.People.Release(shopper);
        }
        catch (Exception error)
        {
            Device.Log($"[People] {shopper.Name}: its body could not go back to the pool at the second try: {error.Message}", error);
        }
    }

    public int SendGoodsBack()
    {
        var count = 0;
        while (shopper.Carried.Count > 0)
        {
            // Each item leaves the list before anything is done with it, so a second call, as from
            // Abandon after Recover, can't return it twice. Items without a product aren't
            // counted: three items, one of them such, give 2.
            var (product, item) = shopper.Carried[^1];
            shopper.Carried.RemoveAt(shopper.Carried.Count - 1);
            if (item.Alive)
            {
                item.StopTweens();
                item.Destroy();
            }
            if (product == null) continue;
            count++;
            shopper.People.BringBack(product, 1);
        }
        if (shopper.Goods.Contents.Alive) shopper.Goods.Contents.Stir();
        return count;
    }

    /// <summary>Tells the shop once that a shopper has gone.</summary>
    public void GoneOnce()
    {
        if (goneRaised)
        {
            shopper.People.Release(shopper);
            return;
        }
        // Set before Dismiss: should that throw, Recover or Abandon finds the flag and only
        // releases the body.
        goneRaised = true;
        shopper.People.Dismiss(shopper);
    }

    // Lines ------------------------------------------------------------------------------------------------------

    public bool InAnyLine() => LineTill() is not null;

    public Checkout? LineTill()
    {
        foreach (var till in shopper.People.Tills.Every()) if (till.Line.Has(shopper)) return till;
        return null;
    }

    /// <summary>
    /// Narrower than LineTill: standing in a line isn't being served yet.
    /// </summary>
    Checkout? ServedAt()
    {
        foreach (var till in shopper.People.Tills.Every()) if (till.Serving == shopper) return till;
        return null;
    }

    void LeaveLines()
    {
        // Asks the line first, and takes the shopper out regardless if it refuses.
        foreach (var till in shopper.People.Tills.Every())
            if (till.Line.Has(shopper) && !till.Line.LetGo(shopper)) till.Line.Leave(shopper);
        shopper.People.Bar?.Leave(shopper);
    }
}
