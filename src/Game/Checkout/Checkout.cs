namespace Pennyway;

/// A till: its queue, its belt and the payment at it. Money in cents.
public partial class Checkout : Component
{
    /// What lies on the belt, the next one to scan first.
    public readonly List<(ProductDefinition Product, Node Item)> Belt = [];

    public bool Active { get; set; }                                      // the player works here
    public int Level { get; set; } = 1;                                   // the player's
    public Customer? Serving { get; protected set; }
    public int TakingsToday { get; set; }
    public int ServedToday { get; set; }
    public int SmallServedToday { get; set; }

    // Serving without a player
    public bool CardOnly { get; set; }
    public bool AutoServe { get; set; }
    public float AutoInterval { get; set; } = 0.45f;                      // seconds a step
    public float ChangeErrorChance { get; set; }

    // The sale at hand
    public int Total { get; protected set; }
    public PayMethod Paying { get; protected set; }
    public PayStep PayStep { get; protected set; }
    public int ChangeDue { get; protected set; }
    public int Tray { get; protected set; }
    public int Typed { get; protected set; }
    public Node? HeldOut { get; protected set; }                          // the card or note the shopper offers
    public Vector3? NextCoinAt { get; protected set; }
    public Vector3? SwipeEndPoint { get; protected set; }

    // What it asks the shop
    public Func<ProductDefinition, int>? Pricing { get; set; }
    public Func<bool>? PlainCash { get; set; }

    // What it tells
    public Action<ProductDefinition>? ItemScanned { get; set; }
    public Action<Customer>? Started { get; set; }
    public Action<Customer, int>? Paid { get; set; }
    public Action<int, int>? Sold { get; set; }                           // cents, units
    public Action<int, Vector3>? ComboEnded { get; set; }
    public Action? QueueChanged { get; set; }
    public Action<PayStep>? StepChanged { get; set; }

    public Node? Terminal { get; set; }                                   // where cards are read
    public Vector3 TerminalPoint => Terminal.IfAlive?.Position ?? Node.Position;

    public void SettleScreens() => RestScreens();

    partial void RestScreens();
}
