namespace Pennyway;

/// <summary>Somebody's errand to a vending machine: a passer-by who comes in for it alone, or a shopper on the way to the till.</summary>
public sealed class MachineTrip(Unit machine, ProductDefinition product)
{
    /// <summary>How far the buyer has come at the machine.</summary>
    public enum Stage { None, Waits, Buys }

    public Unit Machine { get; set; } = machine;
    public ProductDefinition Product { get; set; } = product;
    public Shopper? Buyer { get; set; }
    /// <summary>Whether the buyer is a shopper, who pays the rest at a till.</summary>
    public bool ByShopper { get; init; }
    public Stage AtMachine { get; set; }
    public float SentAt { get; } = Time.Now;

    public VendMachine? Seller => Machine.IfAlive?.Vend.IfAlive;
}
