namespace Pennyway;

/// <summary>The café's counter: guests queue for a drink, and the machine makes one at a time for the first of them.</summary>
public sealed class CafeBar : Component, ICafeCounter
{
    const float CupSeconds = 0.25f;
    const float GrindingShare = 0.35f;                                    // of a brew
    const float OrderHeight = 1.95f;                                      // metres: over a guest's head
    const int LongestLine = 4;

    /// <summary>The width of the sign with a guest's order, in metres, with its rim.</summary>
    public const float OrderWidth = 0.46f;

    static readonly Vector3 spout = new(CafeBarModel.MachineX, CafeBarModel.CounterTop, -0.41f);

    readonly List<Shopper> queue = [];
    readonly Dictionary<Shopper, CafeBubble> orders = [];
    ShopCatalog catalog = null!;
    ShopSounds? sounds;

    /// <summary>Raised when somebody has the drink in hand.</summary>
    public event Action<Shopper, ProductDefinition>? Served;

    public Oven Oven { get; private set; } = null!;
    public bool Open { get; set; }
    public bool Brewing { get; private set; }
    /// <summary>The drink that was made last.</summary>
    public Node? Cup { get; private set; }
    public int LineLength => queue.Count;
    public bool Full => LineLength >= LongestLine;

    /// <summary>The first guest, when it stands at the counter with nothing in hand yet.</summary>
    public Shopper? Waiting => queue.Count > 0 && queue[0] is { Alive: true, Order.AtBar: true, Order.Served: false } first ? first : null;

    /// <summary>Where the picture of that guest's drink hangs.</summary>
    public Vector3? Order
    {
        get
        {
            if (Waiting is not { } guest || !orders.TryGetValue(guest, out var bubble)) return null;
            return bubble.Alive ? bubble.Node.Position : null;
        }
    }

    public Vector3 Machine => Node.Position + new Vector3(CafeBarModel.MachineX, 1.1f, -0.3f);
    /// <summary>A place over the coffee machine, for hints.</summary>
    public Vector3 MachineTop => Node.Position + new Vector3(CafeBarModel.MachineX, 1.42f, -0.27f);
    /// <summary>Where a hand takes hold of the coffee machine.</summary>
    public Vector3 Handle => Node.Position + new Vector3(CafeBarModel.MachineX - 0.115f, 1.02f, -0.53f);
    public Vector3 OvenHandle => Node.Position + new Vector3(CafeBarModel.OvenX + 0.24f, 1.1f, -0.67f);
    public Vector3 OvenTop => Node.Position + new Vector3(CafeBarModel.OvenX, 1.55f, -0.3f);
    public Vector3 BaristaSpot => Node.Position + new Vector3(-0.96f, 0, -0.84f);
    /// <summary>Where one stands at the oven, clear of its open door.</summary>
    public Vector3 OvenSpot => Node.Position + new Vector3(CafeBarModel.OvenX, 0, -1.32f);

    public static CafeBar Create(Node parent, ShopCatalog catalog, ShopSounds? sounds, float foot)
    {
        var bar = new Node("CafeBar", parent).Add(new CafeBar { catalog = catalog, sounds = sounds });
        CafeBarModel.Build(bar.Node, catalog);
        bar.Oven = Oven.Create(bar.Node, catalog, sounds);
        bar.Node.Position = new(0, foot, 0);
        return bar;
    }

    // The queue ----------------------------------------------------------------------------------------------------

    public void Join(Shopper guest)
    {
        if (!queue.Contains(guest)) queue.Add(guest);
    }

    public void Leave(Shopper guest)
    {
        queue.Remove(guest);
        Forget(guest);
    }

    public bool IsFirst(Shopper guest) => queue.Count > 0 && queue[0] == guest;

    public Vector3 Spot => Node.Position + new Vector3(-0.43f, 0, -0.98f);

    public void ShowOrder(Shopper guest)
    {
        if (guest.Drink is not { } drink || orders.ContainsKey(guest)) return;
        var size = guest.Node.Scale.X;
        var at = new Vector3(0.1f, OrderHeight / size * 0.8f, 0);
        orders[guest] = CafeBubble.Create(guest.Node, catalog, drink.Icon, at, OrderWidth / 1.1f, trail: true,
            scale: 1 / MathF.Max(0.1f, size));
    }

    void Forget(Shopper guest)
    {
        if (orders.Remove(guest, out var bubble) && bubble.Alive) bubble.Leave();
    }

    protected override void Step()
    {
        for (var i = queue.Count - 1; i >= 0; i--)
        {
            if (queue[i].Alive) continue;
            orders.Remove(queue[i]);
            queue.RemoveAt(i);
        }
    }

    // The machine --------------------------------------------------------------------------------------------------

    /// <summary>Makes the waiting guest's drink; false when nobody does or the machine is busy.</summary>
    public bool Brew(float seconds)
    {
        if (!Open || Brewing || Waiting is not { } guest) return false;
        Brewing = true;
        Run(Make(guest, guest.Drink!, seconds));
        return true;
    }

    IEnumerator Make(Shopper guest, ProductDefinition drink, float seconds)
    {
        Forget(guest);
        sounds?.Work.Grind();
        var cup = Cup = new Node("Cup_" + drink.Id, Node) { LocalPosition = spout, Scale = default };
        drink.Spawn(cup);
        cup.ScaleTo(1, CupSeconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(CupSeconds + GrindingShare * seconds);
        sounds?.Work.Steam();
        WorldFx.Steam(Node.Position + spout + new Vector3(0, 0.3f, 0));
        yield return Wait.Seconds((1 - GrindingShare) * seconds);

        Brewing = false;
        if (!guest.Alive || !queue.Remove(guest))
        {
            cup.Destroy();
            yield break;
        }
        guest.Order.Served = true;
        sounds?.Ding();
        guest.Goods.TakeCup(cup);
        Served?.Invoke(guest, drink);
    }
}
