namespace Pennyway;

/// One product of a phone order.
public sealed class PhoneOrderLine
{
    public string product = "";
    public int want;
    public int have;                                                      // in the crate
    public int price;                                                     // cents a unit, as agreed on the phone; 0: today's
}
