/*
 * Brings a shopper out of the shop when its visit fails or is stopped. LifeFailed and SendHome
 * both lead to GoHome, which runs Recover under a guard; should that fail as well, HomeFailed
 * turns to Abandon, which waits for nothing. Recover first lets a sale under way finish, then a
 * paid shopper judges and leaves, while an unpaid one gives its goods back. homeAt marks that the
 * way home has begun, and goneRaised keeps the shop from being told twice.
 */
using System.Globalization;

namespace Pennyway;

/// Whatever fails in a visit, the shopper gets home, its goods go back to the stockroom, and the shop can close.
partial class Customer
{
    readonly CoroutineGuard homeGuard = new();
    /// <summary>
    /// Negative while the visit runs normally; from GoHome on it holds a time, which is what
    /// Recovering tests.
    /// </summary>
    float homeAt = -1;
    bool goneRaised;

    /// Takes goods that were never paid for back into the stockroom.
    public static Action<ProductDefinition, int>? UnitsBack { get; set; }
    /// In all visits since the game started.
    public static int FaultsCaught { get; set; }

    public bool Recovering => homeAt >= 0;
    string GaitKind => Regular != null ? "Regular" : Archetype?.Kind.ToString() ?? "Walk-in";

    void LifeFailed(Exception error)
    {
        Fault(error, "its visit");
        GoHome();
    }

    void HomeFailed(Exception error)
    {
        Fault(error, "its way home");
        Abandon("its way home failed");
    }

    void Fault(Exception error, string during)
    {
        FaultsCaught++;
        Device.Log($"[Customers] {Name} ({GaitKind}) {(error is SpinException ? "spun without yielding" : "hit an error")} during {during} and goes home: {CoroutineGuard.Describe(error)}; {Describe()}", error);
    }

    /// <summary>
    /// Paid is asked first and the till before its line, so the furthest stage reached is the one
    /// named. Floors count from 0 inside and from 1 in the text; the invariant culture keeps
    /// decimal points in the log.
    /// </summary>
    public string Describe()
    {
        var at = Node.Position;
        var doing = Paid ? "paid" : AtTill ? "at the till" : InAnyLine() ? "in a till's line" : AtBar ? "at the cafe's counter" : "shopping";
        return string.Create(CultureInfo.InvariantCulture, $"floor {ShopFloors.At(at.Y) + 1} at ({at.X:0.0}, {at.Z:0.0}), {Carried.Count} in the basket, {doing}");
    }

    void GoHome()
    {
        // Set before the coroutine starts, so Recovering already holds when its first step runs
        // and SendHome refuses a second call.
        homeAt = Time.Now;
        Run(homeGuard.Run(Recover(), HomeFailed));
    }

    /// Stops the visit. False when there is none to stop.
    public bool SendHome(string why)
    {
        if (Recovering || !Running || People is null) return false;
        Device.Log($"[Customers] {Name} ({GaitKind}) sent home: {why}; {Describe()}");
        // The visit must stop before GoHome starts the new routine, or both would steer the same
        // body.
        StopRoutines();
        GoHome();
        return true;
    }

    IEnumerator Recover()
    {
        // The shop already knows that this shopper left; only the body is still to be given back.
        if (goneRaised)
        {
            People.Release(this);
            yield break;
        }
        var (store, till) = (People.Layout, ServedAt());
        // If the line lets go, no sale is left to wait for, and Tidy then clears AtTill too.
        if (!Paid && till.Alive && till.Line.LetGo(this)) till = null;
        Tidy(till is not null);
        // Ends when the sale is paid, the till is gone, or the till no longer serves this shopper.
        while (!Paid && till.Alive && till.Serving == this)
        {
            if (CustomerDirector.Attended(till)) homeAt = Time.Now;       // a sale under way may take its time
            yield return null;
        }
        AtTill = false;
        homeAt = Time.Now;
        if (Paid)
        {
            // A visit that broke off after paying but before its verdict still gets its stars and
            // thanks here.
            if (!Opinion.Judged)
            {
                Opinion.JudgeVisit();
                People.Thank(this);
            }
            Play(WaveState);
            yield return Wait.Seconds(0.6f);
            yield return Trolley.CartUser ? Trolley.Return(store) : LeaveShop(store);
            GoneOnce();
            yield break;
        }
        LeaveLines();
        var count = SendUnitsBack();
        if (count > 0) Device.Log($"[Customers] {Name}: {count} unit(s) of its basket back to the stockroom{(UnitsBack == null ? " (no stockroom hook: only taken out)" : "")}");
        // Out of sight the walk is skipped and the body is released at once.
        if (People.InSight(Node, inShop: false))
        {
            // Already at the door or beyond it on the ground floor, the shopper just walks to one
            // of the two spots outside instead of going through the whole leaving routine.
            if (Node.Position.Y < 1 && Node.Position.Z > store.Door.Z - 0.3f) yield return WalkTo(Dice.Free.Value() < 0.5f ? store.Outside : store.OutsideRight);
            else yield return Trolley.CartUser ? Trolley.Return(store) : LeaveShop(store);
        }
        People.Release(this);
    }

    /// Lets go of doors and poses, and takes a basket that lies about back into the hand.
    void Tidy(bool served)
    {
        DropHolds();
        TurnBack = null;
        FreeWaitSpot();
        Meal.LeaveTable();
        Corner.Leave();
        LetGo();
        Admired.PutAway();
        Paying.End();
        Node.StopTweens();
        ShowPatience(-1);
        if (!served) AtTill = false;
        AtBar = false;
        if (!Paid && Basket.Alive && Basket.Parent != Node)
        {
            // A hop still running would go on moving the basket after it is set to its rest place.
            Basket.StopTweens();
            Basket.Attach(Node);
            (Basket.LocalPosition, Basket.LocalRotation, Basket.Scale) = (BasketRest, Quaternion.Identity, new(OwnBasketSize));
            Hands.Left.Take(Basket, BasketHandle);
        }
        if (animator.Alive) Play(IdleState);
    }

    /// Puts the shopper away at once. Each stage runs whatever became of the one before.
    public void Abandon(string why)
    {
        Device.Log($"[Customers] {Name} put away at once: {why}; {Describe()}");
        try
        {
            StopRoutines();
            Meal.LeaveTable();
            DropHolds();
            FreeWaitSpot();
            LeaveLines();
            SendUnitsBack();
        }
        catch (Exception error) { Device.Log($"[Customers] {Name}: tidying up failed: {error.Message}", error); }
        try
        {
            // An unpaid shopper, or one already reported gone, only gives back its body; a paid
            // one is judged first if need be and then reported.
            if (!Paid || goneRaised) People.Release(this);
            else
            {
                if (!Opinion.Judged) Opinion.JudgeUnseen();
                GoneOnce();
            }
            return;
        }
        catch (Exception error) { Device.Log($"[Customers] {Name}: its body could not go back to the pool: {error.Message}", error); }
        // Reached only when the stage above threw, since its good end returns. The second release
        // is tried only if the shopper still runs.
        People.TurnedAway(this);
        try
        {
            if (Running) People.Release(this);
        }
        catch (Exception error) { Device.Log($"[Customers] {Name}: its body could not go back to the pool at the second try: {error.Message}", error); }
    }

    int SendUnitsBack()
    {
        var count = 0;
        while (Carried.Count > 0)
        {
            var (product, item) = Carried[^1];
            // Taken off the list before anything can throw, so another pass cannot give the same
            // unit back twice.
            Carried.RemoveAt(Carried.Count - 1);
            if (item.Alive)
            {
                item.StopTweens();
                item.Destroy();
            }
            // An entry without a product loses its node but is neither counted nor sent to the
            // stockroom.
            if (product == null) continue;
            count++;
            UnitsBack?.Invoke(product, 1);
        }
        if (Contents.Alive) Contents.Stir();
        return count;
    }

    /// The shop is told once that a shopper has gone.
    void GoneOnce()
    {
        if (goneRaised)
        {
            People.Release(this);
            return;
        }
        // Set before the call, so a failure or a call back from within Gone cannot report the
        // shopper a second time.
        goneRaised = true;
        People.Gone(this);
    }

    void FreeWaitSpot()
    {
        // A negative index means no spot is held, which lets several clean-up paths call this one
        // after another.
        if (waitSpot < 0 || People is null) return;
        People.LeaveWaitSpot(waitSpot);
        waitSpot = -1;
    }

    // Lines ------------------------------------------------------------------------------------------------------

    public bool InAnyLine() => LineTill() is not null;

    Checkout? LineTill()
    {
        foreach (var till in People.EveryTill()) if (till.Line.Has(this)) return till;
        return null;
    }

    Checkout? ServedAt()
    {
        foreach (var till in People.EveryTill()) if (till.Serving == this) return till;
        return null;
    }

    void LeaveLines()
    {
        // LetGo is tried first; Leave is called only where the line still has the shopper and
        // LetGo refused.
        foreach (var till in People.EveryTill())
            if (till.Line.Has(this) && !till.Line.LetGo(this)) till.Line.Leave(this);
        People.Bar?.Invoke()?.Leave(this);
    }
}
