namespace Pennyway;

/// The line before the till. Whoever stands in it keeps ahead of those who are still on their way.
public sealed class TillLine(Checkout till)
{
    const int RowTrolley = 2, TransitPlaces = 4;                          // places a trolley before the counter takes, and one that passes through
    const float SameStorey = 1.5f, SameRow = 0.05f, LaneBeside = 0.42f, StepAway = 0.7f, Berth = 0.7f, BeforeWall = -0.3f;
    static readonly Vector3 Unlaid = new(0.7f, 0, 0.2f);                  // from place to place where no line was laid

    readonly List<Customer> queue = [];                                   // the counter's first
    readonly HashSet<Customer> arrived = [];
    Vector3[] line = [];                                                  // places, the counter's first
    Vector3 entry;
    bool folded;                                                          // runs in rows
    Customer? passing;                                                    // with a trolley, through the line

    public int Count => queue.Count;
    public IReadOnlyList<Customer> Shoppers => queue;
    public int Waiting => arrived.Count;                                  // at their place
    public Action? Changed { get; set; }
    public Vector3 LastPlace => line.Length > 0 ? line[^1] : till.Counter.FirstPlace;
    public Vector3 Entry => line.Length > 1 ? entry : till.Counter.FirstPlace;
    public int Places => Math.Max(1, line.Length);
    public float RowShift { get; private set; }

    /// Places that the line takes now, trolleys included.
    public int Load => queue.Count == 0 ? 0 : BasePlace(queue.Count - 1) + 1 + HeadExtra + TransitExtra(out _);

    public void Lay(Vector3[] points, Vector3 from) => Lay(points, from, rows: false);

    public void Lay(Vector3[] points, Vector3 from, bool rows) => (line, entry, folded) = (points, from, rows);

    // Who stands in it --------------------------------------------------------------------------------------------------

    public void Join(Customer shopper)
    {
        if (queue.Contains(shopper)) return;
        queue.Add(shopper);
        Changed?.Invoke();
    }

    public void Arrived(Customer shopper)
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

    /// Behind the last one ahead who stands already.
    int ArrivalIndex(int at)
    {
        for (var i = at - 1; i >= 0; i--)
            if (queue[i].Alive && (queue[i] == till.Serving || arrived.Contains(queue[i]))) return i + 1;
        return 0;
    }

    public Customer? First => queue.Count > 0 ? queue[0] : null;
    public bool IsFirst(Customer shopper) => First == shopper;
    public bool Has(Customer? shopper) => shopper.Alive && queue.Contains(shopper);

    /// Takes somebody out who waits; never the one being served.
    public void Leave(Customer? shopper)
    {
        if (shopper is null || shopper == till.Serving || !queue.Remove(shopper)) return;
        arrived.Remove(shopper);
        Changed?.Invoke();
    }

    /// Takes somebody out, even from the counter, as long as the sale hasn't begun.
    public bool LetGo(Customer? shopper)
    {
        if (!Has(shopper)) return false;
        if (shopper == till.Serving)
        {
            if (till.SaleBegun) return false;
            till.DropSale();
        }
        Served(shopper!);
        Changed?.Invoke();
        return true;
    }

    /// The sale is over.
    public void Served(Customer shopper)
    {
        queue.Remove(shopper);
        arrived.Remove(shopper);
    }

    /// Shoppers may vanish at any time.
    public void DropGone()
    {
        if (queue.RemoveAll(static shopper => !shopper.Alive) == 0) return;
        arrived.RemoveWhere(static shopper => !shopper.Alive);
        Changed?.Invoke();
    }

    /// Everybody out but the one being served.
    public void Release()
    {
        var before = queue.Count;
        for (var i = queue.Count - 1; i >= 0; i--)
        {
            var shopper = queue[i];
            if (shopper.Alive && shopper == till.Serving) continue;
            queue.RemoveAt(i);
            arrived.Remove(shopper);
        }
        if (queue.Count != before) Changed?.Invoke();
    }

    // Where they stand ---------------------------------------------------------------------------------------------------

    public int PlaceOf(Customer? shopper) => shopper.Alive ? PlaceAt(queue.IndexOf(shopper)) : -1;

    /// Where somebody ends up who arrives now: those on their way don't count.
    public int ComingPlace(Customer shopper)
    {
        var at = queue.IndexOf(shopper);
        return PlaceAt(at < 0 || arrived.Contains(shopper) ? at : ArrivalIndex(at));
    }

    /// Place of a queue index; trolleys push everybody behind them back.
    public int PlaceAt(int index)
    {
        if (index < 1) return index;
        var extra = TransitExtra(out var at);
        return BasePlace(index) + HeadExtra + (at > 0 && at < index ? extra : 0);
    }

    int BasePlace(int index)
    {
        var place = index;
        for (var i = 1; i <= index && i < queue.Count; i++) if (queue[i] is { Alive: true, Trolley.CartUser: true }) place++;
        return place;
    }

    int HeadExtra => queue.Count > 0 && queue[0] is { Alive: true, Trolley.CartHoldsRow: true } ? RowTrolley : 0;

    int TransitExtra(out int at)
    {
        at = -1;
        if (passing is null) return 0;
        at = queue.IndexOf(passing);
        if (at < 0) passing = null;
        return at < 1 ? 0 : Math.Max(0, TransitPlaces - BasePlace(at));
    }

    public Customer? Passing => Has(passing) ? passing : null;

    /// Somebody passes through the line with a trolley; null: is through.
    public void Transit(Customer? shopper)
    {
        if (shopper is null && passing is null) return;
        passing = shopper;
        Changed?.Invoke();
    }

    public Vector3 Spot(int place)
    {
        if (place < 1) return till.Counter.FirstPlace;
        if (line.Length < 2) return till.Counter.FirstPlace + Vector3.TransformNormal(Unlaid, till.Node.ToWorld) * place;
        return place < line.Length ? line[place] : line[^1] + (line[^1] - line[^2]) * (place - line.Length + 1);
    }

    public Vector3 CartPlace(int place) => Spot(place);
    public Vector3 SpotOf(Customer shopper) => Spot(PlaceOf(shopper));

    public Vector3 FacingOf(Customer shopper)
    {
        var place = PlaceOf(shopper);
        return place < 1 ? till.Counter.CustomerSpot.IfAlive?.Forward ?? -Vector3.UnitZ : Spot(place - 1) - Spot(place);
    }

    public bool Near(Vector3 point, float reach)
    {
        if (Within(till.Counter.FirstPlace) || line.Length > 1 && Within(entry)) return true;
        foreach (var place in line) if (Within(place)) return true;
        return false;

        bool Within(Vector3 place) => MathF.Abs(place.Y - point.Y) <= SameStorey && Crowd.Flat(place - point).LengthSquared() < reach * reach;
    }

    // A line in rows -----------------------------------------------------------------------------------------------------

    /// Points to walk through on the way into a folded line.
    public void ApproachOf(Customer shopper, List<Vector3> into)
    {
        into.Clear();
        var index = queue.IndexOf(shopper);
        if (index >= 0 && !arrived.Contains(shopper)) index = ArrivalIndex(index);
        var place = PlaceAt(index);
        if (!folded || place < 1 || line.Length < 3) return;

        Vector3 spot = Spot(place), ahead = Spot(place - 1), behind = Spot(place + 1);
        var along = MathF.Abs(ahead.Z - spot.Z) < SameRow ? spot.X - ahead.X : MathF.Abs(behind.Z - spot.Z) < SameRow ? behind.X - spot.X : 0;
        if (MathF.Abs(along) < 0.01f) return;
        if (spot.X < entry.X == along > 0)
        {
            into.Add(new(entry.X, 0, spot.Z));
            return;
        }
        var lane = spot.Z + (line[^1].Z >= line[1].Z ? LaneBeside : -LaneBeside);
        into.Add(new(entry.X, 0, lane));
        into.Add(new(spot.X, 0, lane));
    }

    /// Where a paid shopper leaves a folded line.
    public Vector3? WayOut
    {
        get
        {
            if (!folded || line.Length < 3 || !till.Counter.CustomerSpot.Alive) return null;
            var side = till.Counter.Box.Center.X >= till.Counter.ToLocal(till.Counter.FirstPlace).X ? 1 : -1;
            return (till.Counter.FirstPlace + Counter.Flat(till.Node.Right) * StepAway * side) with { Y = till.Node.Position.Y };
        }
    }

    /// On the way out past the next in line, on the side away from the counter: people go round each other there, not through.
    public Vector3? WayPast(Vector3 exit)
    {
        if (folded || queue.Count == 0 || line.Length < 2 || !till.Counter.CustomerSpot.Alive || Vector3.Dot(line[1] - till.Counter.FirstPlace, exit - till.Counter.FirstPlace) <= 0) return null;
        var beside = line[1] - Counter.Flat(till.Counter.CustomerSpot.Forward) * Berth;
        return beside.Z > BeforeWall || FloorBlocks.Blocked(beside, 0.2f) ? null : beside;
    }

    /// Moves the rows, but not the place at the counter.
    public void ShiftFoldedRows(float by)
    {
        if (!folded || MathF.Abs(by) < 0.0001f || line.Length < 2) return;
        for (var i = 1; i < line.Length; i++) line[i].Z += by;
        entry.Z += by;
        RowShift += by;
        Changed?.Invoke();
    }
}
