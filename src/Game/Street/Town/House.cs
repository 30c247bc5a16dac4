namespace Pennyway;

public enum Roof { Gable, Hip, Flat, Terrace, Mansard }
public enum Trade
{
    Fish, Tailor, Books, Pharmacy, Cafe, Florist, Bakery, Barber, Patisserie, Stationery, Greengrocer, Watchmaker, Hardware, Diner,
}

/// <summary>One house of the town before it is built. Lengths in metres.</summary>
public record struct House()
{
    public float X0, X1, Face, Depth;
    public int Storeys, Seed;
    public float GroundHeight = 3, StoreyHeight = 2.6f;
    public Roof Roof;
    public Color Wall, Trim, Shutter, Accent;
    public Trade Trade;
    public bool Bay, Balconies, Quoins, Arched;

    public readonly float Top => GroundHeight + StoreyHeight * (Storeys - 1);
    public readonly float Width => X1 - X0;
    public readonly float Middle => (X0 + X1) / 2;

    /// <summary>Whether the shop's door is at the left end; its display window takes the rest.</summary>
    public readonly bool DoorLeft => Seed % 2 != 0;
    public readonly (float From, float To) Display => DoorLeft ? (X0 + 1.5f, X1 - 0.28f) : (X0 + 0.28f, X1 - 1.5f);
}
