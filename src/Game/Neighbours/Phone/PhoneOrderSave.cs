namespace Pennyway;

/// A neighbour's order by phone, while it is being picked.
public sealed class PhoneOrderSave
{
    public string caller = "";
    public string name = "";
    public int tip;                                                       // cents
    public List<PhoneOrderLine> lines = [];
    public int day;
    public bool partial;

    public bool Active => lines is { Count: > 0 };
    public bool Complete => Active && lines.TrueForAll(line => line.have >= line.want);
    public int Units => lines?.Sum(line => line.want) ?? 0;
}
