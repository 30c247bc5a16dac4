using System.Globalization;

namespace Pennyway;

/// Whatever fails in a visit, the shopper gets home, its goods go back to the storeroom, and the shop can close.
public sealed partial class Rescue(Customer guest)
{
    readonly CoroutineGuard lifeGuard = new(), homeGuard = new();
    float begunAt;
    float homeAt = -1;
    bool goneRaised;

    public bool Recovering => homeAt >= 0;
    /// What the visit is busy with.
    public string Doing => (Recovering ? homeGuard : lifeGuard).Steps;
    string Kind => guest.Regular != null ? "Regular" : guest.Archetype?.Kind.ToString() ?? "Walk-in";

    /// The visit begins.
    public void Watch(IEnumerator visit)
    {
        begunAt = netMarkAt = Time.Now;
        netMark = guest.Node.Position;
        guest.Run(lifeGuard.Run(visit, LifeFailed));
    }

    /// A fault in the middle of it, for developers: something throws, or never waits. False: there is no visit.
    public bool Provoke(bool spins)
    {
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
            while (true) yield return guest.Face(guest.Node.Forward);
        }
    }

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
        guest.People.FaultsCaught++;
        var what = error is SpinException ? "spun without yielding" : "hit an error";
        var who = $"[Customers] {guest.Name} ({Kind})";
        Device.Log($"{who} {what} during {during} and goes home: {CoroutineGuard.Describe(error)}; {Describe()}", error);
    }

    public string Describe()
    {
        var at = guest.Node.Position;
        var place = string.Create(CultureInfo.InvariantCulture, $"floor {ShopFloors.At(at.Y) + 1} at ({at.X:0.0}, {at.Z:0.0})");
        return $"{place}, {guest.Carried.Count} in the basket, {Stage()}";
    }

    string Stage()
    {
        if (guest.Paid) return "paid";
        if (guest.AtTill) return "at the till";
        if (InAnyLine()) return "in a till's line";
        return guest.Order.AtBar ? "at the cafe's counter" : "shopping";
    }

    void GoHome()
    {
        homeAt = Time.Now;
        guest.Run(homeGuard.Run(Recover(), HomeFailed));
    }

    /// Stops the visit. False when there is none to stop.
    public bool SendHome(string why)
    {
        if (Recovering || !guest.Running || guest.People is null) return false;
        Device.Log($"[Customers] {guest.Name} ({Kind}) sent home: {why}; {Describe()}");
        guest.StopCoroutines();
        GoHome();
        return true;
    }

    IEnumerator Recover()
    {
        if (goneRaised)
        {
            guest.People.Release(guest);
            yield break;
        }
        var (store, till) = (guest.People.Layout, ServedAt());
        if (!guest.Paid && till.Alive && till.Line.LetGo(guest)) till = null;
        Tidy(till is not null);
        while (!guest.Paid && till.Alive && till.Serving == guest)
        {
            if (TillChoice.Attended(till)) homeAt = Time.Now;       // a sale under way may take its time
            yield return null;
        }
        guest.AtTill = false;
        homeAt = Time.Now;
        if (guest.Paid)
        {
            if (!guest.Opinion.Judged)
            {
                guest.Opinion.JudgeVisit();
                guest.People.Signs.Thank(guest);
            }
            guest.Play(Walker.WaveState);
            yield return Wait.Seconds(0.6f);
            yield return guest.Trolley.CartUser ? guest.Trolley.Return(store) : guest.Doors.LeaveShop(store);
            GoneOnce();
            yield break;
        }
        LeaveLines();
        var count = SendUnitsBack();
        if (count > 0) Device.Log($"[Customers] {guest.Name}: {count} unit(s) of its basket back to the storeroom");
        if (guest.People.Sight.Sees(guest.Node, inShop: false))
        {
            var onStreet = guest.Node.Position.Y < 1 && guest.Node.Position.Z > store.Door.Z - 0.3f;
            if (onStreet) yield return guest.WalkTo(Dice.Free.Value() < 0.5f ? store.Outside : store.OutsideRight);
            else yield return guest.Trolley.CartUser ? guest.Trolley.Return(store) : guest.Doors.LeaveShop(store);
        }
        guest.People.Release(guest);
    }

    /// Lets go of doors and poses, and takes a basket that lies about back into the hand.
    void Tidy(bool served)
    {
        guest.Doors.DropHolds();
        guest.TurnBack = null;
        guest.FreeWaitSpot();
        guest.Meal.LeaveTable();
        guest.Corner.Leave();
        guest.Arms.LetGo();
        guest.Admired.PutAway();
        guest.Paying.End();
        guest.Node.StopTweens();
        guest.Clock.Hide();
        if (!served) guest.AtTill = false;
        guest.Order.AtBar = false;
        if (!guest.Paid && guest.Goods.Basket is { Alive: true } basket && basket.Parent != guest.Node)
        {
            basket.StopTweens();
            basket.Attach(guest.Node);
            (basket.LocalPosition, basket.LocalRotation) = (ShoppersGoods.BasketRest, Quaternion.Identity);
            basket.Scale = new(guest.Goods.OwnBasketSize);
            guest.Hands.Left.Take(basket, ShoppersGoods.BasketHandle);
        }
        guest.Lent.BringBack();
        guest.Play(Walker.IdleState);
    }

    /// Puts the shopper away at once. Each stage runs whatever became of the one before.
    public void Abandon(string why)
    {
        Device.Log($"[Customers] {guest.Name} put away at once: {why}; {Describe()}");
        try
        {
            guest.StopCoroutines();
            guest.Meal.LeaveTable();
            guest.Doors.DropHolds();
            guest.FreeWaitSpot();
            LeaveLines();
            SendUnitsBack();
        }
        catch (Exception error) { Device.Log($"[Customers] {guest.Name}: tidying up failed: {error.Message}", error); }
        try
        {
            if (!guest.Paid || goneRaised) guest.People.Release(guest);
            else
            {
                if (!guest.Opinion.Judged) guest.Opinion.JudgeUnseen();
                GoneOnce();
            }
            return;
        }
        catch (Exception error) { Device.Log($"[Customers] {guest.Name}: its body could not go back to the pool: {error.Message}", error); }
        guest.People.TurnedAway(guest);
        try
        {
            if (guest.Running) guest.People.Release(guest);
        }
        catch (Exception error)
        {
            Device.Log($"[Customers] {guest.Name}: its body could not go back to the pool at the second try: {error.Message}", error);
        }
    }

    public int SendUnitsBack()
    {
        var count = 0;
        while (guest.Carried.Count > 0)
        {
            var (product, item) = guest.Carried[^1];
            guest.Carried.RemoveAt(guest.Carried.Count - 1);
            if (item.Alive)
            {
                item.StopTweens();
                item.Destroy();
            }
            if (product == null) continue;
            count++;
            guest.People.BringBack(product, 1);
        }
        if (guest.Goods.Contents.Alive) guest.Goods.Contents.Stir();
        return count;
    }

    /// The shop is told once that a shopper has gone.
    public void GoneOnce()
    {
        if (goneRaised)
        {
            guest.People.Release(guest);
            return;
        }
        goneRaised = true;
        guest.People.Gone(guest);
    }

    // Lines ------------------------------------------------------------------------------------------------------

    public bool InAnyLine() => LineTill() is not null;

    public Checkout? LineTill()
    {
        foreach (var till in guest.People.Tills.Every()) if (till.Line.Has(guest)) return till;
        return null;
    }

    Checkout? ServedAt()
    {
        foreach (var till in guest.People.Tills.Every()) if (till.Serving == guest) return till;
        return null;
    }

    void LeaveLines()
    {
        foreach (var till in guest.People.Tills.Every())
            if (till.Line.Has(guest) && !till.Line.LetGo(guest)) till.Line.Leave(guest);
        guest.People.Bar?.Leave(guest);
    }
}
