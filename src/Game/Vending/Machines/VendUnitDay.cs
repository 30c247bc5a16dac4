namespace Pennyway;

/// What one vending machine sold today.
public sealed class VendUnitDay
{
    public string fixture = "";
    public int floor;
    public int cell;
    public int sold;
    public int takings;                                                   // cents
}
