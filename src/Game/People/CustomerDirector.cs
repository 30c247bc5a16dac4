namespace Pennyway;

/// Sends shoppers to the shop and knows who is there. The shop's director says what kind of day it is.
public partial class CustomerDirector : Component
{
    /// Everybody in the shop now.
    public readonly List<Customer> Shoppers = [];

    // The day
    public bool Open { get; set; }                                        // shoppers may come in
    public bool Closed { get; set; }                                      // nobody else comes today
    public bool DoorsOpen { get; set; }
    public bool Gathering { get; set; }                                   // they wait outside for the doors
    public int MaxEarly { get; set; }                                     // of them at most
    public bool Paused { get; set; }
    public bool Rainy { get; set; }
    public float DayFraction { get; set; }                                // of the opening hours, 0 to 1

    // How many come, and how much they buy
    public float Rush { get; set; } = 1;
    public int MaxCustomers { get => most; set => most = Math.Max(1, value); }
    public float Demand { get; set; } = 1;
    public float ExtraItems { get; set; }
    public float BasketBonus { get; set; }
    public float TwoOf { get; set; }
    public int UpperFloors { get; set; }

    // What they ask the shop
    public Func<ProductDefinition, bool>? Unlocked { get; set; }
    public Func<ProductDefinition?>? Wish { get; set; }
    public Func<ProductDefinition, float>? Seasonal { get; set; }
    public List<Checkout>? Tills { get; set; }

    // What they tell it
    public Action<Customer>? Left { get; set; }
    public Action<ProductDefinition>? Missed { get; set; }
    public Action<ProductDefinition>? Wished { get; set; }

    int most = 1;
    float heldUntil;                                                      // game time

    public int Present => Shoppers.Count;

    /// Those who count against the crowd's ceiling.
    public int Crowd => Shoppers.Count(shopper => !shopper.Vip);

    public bool SpawnsHeld => Time.Now < heldUntil;
    public void HoldSpawns(float seconds) => heldUntil = Math.Max(heldUntil, Time.Now + seconds);

    public void SpawnRegular(RegularDefinition regular) => Enter(regular);
    public void Say(Customer speaker, string line, float seconds) => Speak(speaker, line, seconds);

    partial void Enter(RegularDefinition regular);
    partial void Speak(Customer speaker, string line, float seconds);
}
