namespace Pennyway;

/// One product of a phone order.
public sealed class PhoneOrderLine
{
    public string product = "";
    public int want;
    public int have;
}
