namespace Pennyway;

/// <summary>The line before the till. Whoever stands in it keeps ahead of those who are still on their way.</summary>
public sealed class TillLine(Checkout till)
{
    const float WaitsAside = 0.7f;                                        // metres
    const float WallZ = -0.3f;                                            // metres
    const float ChildStepClearance = 0.8f;                                // metres
    static readonly Vector3 usualStep = new(0.7f, 0, 0.2f);               // from place to place where no line was laid

    readonly List<Shopper> queue = [];                                    // the counter's first
    readonly HashSet<Shopper> arrived = [];                               // whose turn is certain, though some still come from the shelves
    readonly HashSet<Shopper> standing = [];
    Vector3[] places = [];                                                // places, the counter's first
    Vector3 entry;
    Vector3? aside;

    public int Count => queue.Count;
    public List<Shopper> Shoppers => queue;
    /// <summary>How many shoppers stand at their place in the line.</summary>
    public int Waiting => standing.Count;
    public event Action? Changed;
    public Vector3 LastPlace => places.Length > 0 ? places[^1] : till.Counter.FirstPlace;
    public Vector3 Entry => places.Length > 1 ? entry : till.Counter.FirstPlace;
    public int Places => Math.Max(1, places.Length);

    /// <summary>Places that the line takes now, trolleys included.</summary>
    public int Load => queue.Count == 0 ? 0 : PlaceAt(queue.Count - 1) + 1;

    /// <summary>Lays the line along some points.
    /// `beside`: where the next one waits while the player serves, out of a picture that belongs to the paying shopper.</summary>
    public void Lay(Vector3[] points, Vector3 from, Vector3? beside = null) => (places, entry, aside) = (points, from, beside);

    public void Tell() => Changed?.Invoke();

    // Who stands in it --------------------------------------------------------------------------------------------------

    public void Join(Shopper shopper)
    {
        if (queue.Contains(shopper)) return;
        queue.Add(shopper);
        Changed?.Invoke();
    }

    public void OnArrived(Shopper shopper)
    {
        var at = queue.IndexOf(shopper);
        if (at < 0 || !arrived.Add(shopper)) return;
        var place = ArrivalIndex(at);
        if (place < at)
        {
            queue.RemoveAt(at);
            queue.Insert(place, shopper);
        }
        Changed?.Invoke();
    }

    /// <summary>Notes that a shopper has come up to the others, or to the counter.</summary>
    public void Stands(Shopper shopper)
    {
        if (arrived.Contains(shopper) && standing.Add(shopper)) Changed?.Invoke();
    }

    // Behind the last one ahead who stands already.
    int ArrivalIndex(int at)
    {
        for (var i = at - 1; i >= 0; i--)
            if (queue[i].Alive && (queue[i] == till.Serving || arrived.Contains(queue[i]))) return i + 1;
        return 0;
    }

    public Shopper? First => queue.Count > 0 ? queue[0] : null;
    public bool IsFirst(Shopper shopper) => First == shopper;
    public bool Has(Shopper? shopper) => shopper.Alive && queue.Contains(shopper);

    /// <summary>Takes somebody out who waits; never the one being served.</summary>
    public void Leave(Shopper? shopper)
    {
        if (shopper is null || shopper == till.Serving || !queue.Contains(shopper)) return;
        OnServed(shopper);
        Changed?.Invoke();
    }

    /// <summary>Takes somebody out, even from the counter, as long as the sale hasn't begun.</summary>
    public bool LetGo(Shopper? shopper)
    {
        if (!Has(shopper)) return false;
        if (shopper == till.Serving)
        {
            if (till.Sale.Begun) return false;
            till.Sale.CallOff();
        }
        OnServed(shopper!);
        Changed?.Invoke();
        return true;
    }

    /// <summary>Ends a sale for the line: its shopper leaves it.</summary>
    public void OnServed(Shopper shopper)
    {
        queue.Remove(shopper);
        arrived.Remove(shopper);
        standing.Remove(shopper);
    }

    /// <summary>Takes those out who are gone: shoppers may vanish at any time.</summary>
    public void DropGone()
    {
        if (queue.RemoveAll(static shopper => !shopper.Alive) == 0) return;
        arrived.RemoveWhere(static shopper => !shopper.Alive);
        standing.RemoveWhere(static shopper => !shopper.Alive);
        Changed?.Invoke();
    }

    /// <summary>Sends everybody out but the one being served.</summary>
    public void Release()
    {
        var before = queue.Count;
        for (var i = queue.Count - 1; i >= 0; i--)
        {
            var shopper = queue[i];
            if (shopper.Alive && shopper == till.Serving) continue;
            queue.RemoveAt(i);
            arrived.Remove(shopper);
            standing.Remove(shopper);
        }
        if (queue.Count != before) Changed?.Invoke();
    }

    // Where they stand ---------------------------------------------------------------------------------------------------

    public int PlaceOf(Shopper? shopper) => shopper.Alive ? PlaceAt(queue.IndexOf(shopper)) : -1;

    /// <summary>The place in line where somebody ends up who arrives now, in line already or not: those on their way don't count.</summary>
    public int ComingPlace(Shopper shopper)
    {
        if (arrived.Contains(shopper)) return PlaceOf(shopper);
        var at = queue.IndexOf(shopper);
        return PlaceAt(ArrivalIndex(at < 0 ? queue.Count : at));
    }

    // Beside the counter a child stands where the next would look over its head.
    bool ChildTakesPlace => queue.Count > 0 && queue[0] is { Alive: true, Companion.Alive: true } && places.Length > 1
        && till.Counter.ChildStep is { Alive: true } step && Crowd.Flat(places[1] - step.Position).Length() < ChildStepClearance;

    /// <summary>The place of somebody with this queue index; trolleys push everybody behind them back, and so does a child.</summary>
    public int PlaceAt(int index)
    {
        var place = index > 0 && ChildTakesPlace ? index + 1 : index;
        for (var i = 1; i <= index && i < queue.Count; i++) if (queue[i] is { Alive: true, Trolley.HasTrolley: true }) place++;
        return place;
    }

    public Vector3 Spot(int place)
    {
        if (place < 1) return till.Counter.FirstPlace;
        if (place == 1 && till.Active && aside is { } beside && !FloorBlocks.Blocked(beside, Walker.Radius)) return beside;
        if (places.Length < 2) return till.Counter.FirstPlace + Vector3.TransformNormal(usualStep, till.Node.ToWorld) * place;
        return place < places.Length ? places[place] : places[^1] + (places[^1] - places[^2]) * (place - places.Length + 1);
    }

    public Vector3 SpotOf(Shopper shopper) => Spot(PlaceOf(shopper));

    public Vector3 FacingOf(Shopper shopper)
    {
        var place = PlaceOf(shopper);
        return place < 1 ? till.Counter.ShopperSpot.IfAlive?.Forward ?? -Vector3.UnitZ : Spot(place - 1) - Spot(place);
    }

    /// <summary>Whether the point is closer than that to where people stand in line or move up.</summary>
    public bool Near(Vector3 point, float reach)
    {
        var from = till.Counter.FirstPlace;
        if (MathF.Abs(from.Y - point.Y) > Crowd.SameStorey) return false;
        if (MetresTo(from) < reach || places.Length > 1 && MetresTo(entry) < reach) return true;
        foreach (var place in places)
        {
            var way = Crowd.Flat(place - from);
            var share = Math.Clamp(Vector3.Dot(Crowd.Flat(point - from), way) / MathF.Max(way.LengthSquared(), 1e-4f), 0, 1);
            if (MetresTo(from + way * share) < reach) return true;
            from = place;
        }
        return false;

        float MetresTo(Vector3 place) => Crowd.Flat(place - point).Length();
    }

    /// <summary>A point on the way out past the next in line, on the side away from the counter:
    /// people go round each other there, not through.</summary>
    public Vector3? WayPast(Vector3 exit)
    {
        if (queue.Count == 0 || places.Length < 2 || !till.Counter.ShopperSpot.Alive) return null;
        var first = till.Counter.FirstPlace;
        if (Vector3.Dot(places[1] - first, exit - first) <= 0) return null;
        var beside = places[1] - Counter.FlatDirection(till.Counter.ShopperSpot.Forward) * WaitsAside;
        return beside.Z > WallZ || FloorBlocks.Blocked(beside, 0.2f) ? null : beside;
    }
}
