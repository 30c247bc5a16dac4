namespace Pennyway;

/// The line before the till. Whoever stands in it keeps ahead of those who are still on their way.
partial class Checkout
{
    readonly List<Customer> queue = [];
    readonly HashSet<Customer> arrived = [];
    Vector3[] line = [];                                                  // places, the counter's first
    Vector3 entry;

    /// Where a shopper stands to be served; looks at the clerk.
    public Node? CustomerSpot { get; set; }

    public int QueueCount => queue.Count;
    public IReadOnlyList<Customer> Queue => queue;
    public Vector3 FirstPlace => CustomerSpot.IfAlive?.Position ?? Node.Position;
    public Vector3 QueueEntry => line.Length > 1 ? entry : FirstPlace;
    public int Places => Math.Max(1, line.Length);

    /// Places that the line takes now.
    public int QueueLoad => queue.Count;

    /// Where a paid shopper leaves a folded line.
    public Vector3? WayOut { get; protected set; }

    public void SetLine(Vector3[] points, Vector3 from) => (line, entry) = (points, from);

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
        var place = 0;
        for (var i = 0; i < at; i++) if (queue[i].Alive && (queue[i] == Serving || arrived.Contains(queue[i]))) place = i + 1;
        if (place < at)
        {
            queue.RemoveAt(at);
            queue.Insert(place, shopper);
        }
        QueueChanged?.Invoke();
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

    bool SaleBegun => Belt.Count > 0 || Total > 0 || Paying != PayMethod.None || PayStep != PayStep.None;

    void DropSale()
    {
        Serving = null;
        Total = 0;
    }

    public Vector3 Spot(int place)
    {
        if (place < 1) return FirstPlace;
        if (line.Length < 2) return FirstPlace + Vector3.Transform(new(0.7f, 0, 0.2f), Node.Rotation) * place;
        return place < line.Length ? line[place] : line[^1] + (line[^1] - line[^2]) * (place - line.Length + 1);
    }

    public Vector3 SpotOf(Customer shopper) => Spot(queue.IndexOf(shopper));

    public Vector3 FacingOf(Customer shopper)
    {
        var place = queue.IndexOf(shopper);
        return place < 1 ? CustomerSpot.IfAlive?.Forward ?? -Vector3.UnitZ : Spot(place - 1) - Spot(place);
    }

    /// Points to walk through on the way into a folded line.
    public void ApproachOf(Customer shopper, List<Vector3> into) => into.Clear();
}
