namespace Pennyway;

/// The line before the till. Whoever stands in it keeps ahead of those who are still on their way.
partial class Checkout
{
    const float SameStorey = 1.5f, Berth = 0.7f, BeforeWall = -0.3f;
    static readonly Vector3 Unlaid = new(0.7f, 0, 0.2f);                  // from place to place where no line was laid

    readonly List<Customer> queue = [];                                   // the counter's first
    readonly HashSet<Customer> arrived = [];
    Vector3[] line = [];                                                  // places, the counter's first
    Vector3 entry;

    public int QueueCount => queue.Count;
    public IReadOnlyList<Customer> Queue => queue;
    public int Waiting => arrived.Count;                                  // at their place
    public Vector3 FirstPlace => CustomerSpot.IfAlive?.Position ?? Node.Position;
    public Vector3 LastPlace => line.Length > 0 ? line[^1] : FirstPlace;
    public Vector3 QueueEntry => line.Length > 1 ? entry : FirstPlace;
    public int Places => Math.Max(1, line.Length);

    /// Places that the line takes now, trolleys included.
    public int QueueLoad => queue.Count == 0 ? 0 : PlaceAt(queue.Count - 1) + 1;

    public void SetLine(Vector3[] points, Vector3 from) => (line, entry) = (points, from);

    // Who stands in it --------------------------------------------------------------------------------------------------

    public void Join(Customer shopper)
    {
        if (queue.Contains(shopper)) return;
        queue.Add(shopper);
        QueueChanged?.Invoke();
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
        QueueChanged?.Invoke();
    }

    /// Behind the last one ahead who stands already.
    int ArrivalIndex(int at)
    {
        for (var i = at - 1; i >= 0; i--)
            if (queue[i].Alive && (queue[i] == Serving || arrived.Contains(queue[i]))) return i + 1;
        return 0;
    }

    public bool IsFirst(Customer shopper) => queue.Count > 0 && queue[0] == shopper;
    public bool InQueue(Customer? shopper) => shopper.Alive && queue.Contains(shopper);

    /// Takes somebody out who waits; never the one being served.
    public void Leave(Customer? shopper)
    {
        if (shopper is null || shopper == Serving || !queue.Remove(shopper)) return;
        arrived.Remove(shopper);
        QueueChanged?.Invoke();
    }

    /// Takes somebody out, even from the counter, as long as the sale hasn't begun.
    public bool LetGo(Customer? shopper)
    {
        if (!InQueue(shopper)) return false;
        if (shopper == Serving)
        {
            if (SaleBegun) return false;
            DropSale();
        }
        queue.Remove(shopper!);
        arrived.Remove(shopper!);
        QueueChanged?.Invoke();
        return true;
    }

    bool SaleBegun => Belt.Count > 0 || lines > 0 || inFlight.Count > 0 || Paying != PayMethod.None || PayStep != PayStep.None;

    void DropSale()
    {
        unloading?.Stop();
        unloading = null;
        Serving = null;
        Total = 0;
        Discard.Drop(paperBag);
        paperBag = null;
        Show(null);
    }

    /// Everybody out but the one being served.
    public void ReleaseLine()
    {
        var before = queue.Count;
        for (var i = queue.Count - 1; i >= 0; i--)
        {
            var shopper = queue[i];
            if (shopper.Alive && shopper == Serving) continue;
            queue.RemoveAt(i);
            arrived.Remove(shopper);
        }
        if (queue.Count != before) QueueChanged?.Invoke();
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
        var place = index;
        for (var i = 1; i <= index && i < queue.Count; i++) if (queue[i] is { Alive: true, Trolley.CartUser: true }) place++;
        return place;
    }

    public Vector3 Spot(int place)
    {
        if (place < 1) return FirstPlace;
        if (line.Length < 2) return FirstPlace + Vector3.TransformNormal(Unlaid, Node.ToWorld) * place;
        return place < line.Length ? line[place] : line[^1] + (line[^1] - line[^2]) * (place - line.Length + 1);
    }

    public Vector3 SpotOf(Customer shopper) => Spot(PlaceOf(shopper));

    public Vector3 FacingOf(Customer shopper)
    {
        var place = PlaceOf(shopper);
        return place < 1 ? CustomerSpot.IfAlive?.Forward ?? -Vector3.UnitZ : Spot(place - 1) - Spot(place);
    }

    public bool NearLine(Vector3 point, float reach)
    {
        if (Near(FirstPlace) || line.Length > 1 && Near(entry)) return true;
        foreach (var place in line) if (Near(place)) return true;
        return false;

        bool Near(Vector3 place) => MathF.Abs(place.Y - point.Y) <= SameStorey && Crowd.Flat(place - point).LengthSquared() < reach * reach;
    }

    /// On the way out past the next in line, on the side away from the counter: people go round each other there, not through.
    public Vector3? WayPast(Vector3 exit)
    {
        if (queue.Count == 0 || line.Length < 2 || !CustomerSpot.Alive || Vector3.Dot(line[1] - FirstPlace, exit - FirstPlace) <= 0) return null;
        var beside = line[1] - Flat(CustomerSpot.Forward) * Berth;
        return beside.Z > BeforeWall || FloorBlocks.Blocked(beside, 0.2f) ? null : beside;
    }
}
