namespace Pennyway;

/// <summary>A neighbour's order by phone, while it is being picked.</summary>
public sealed class PhoneOrderSave
{
    /// <summary>A regular; empty: some neighbour.</summary>
    public string caller = "";
    /// <summary>Its text's key.</summary>
    public string name = "";
    /// <summary>Percent.</summary>
    public int tip;
    public List<PhoneOrderLine> lines = [];
    /// <summary>On which it was taken.</summary>
    public int day;
    /// <summary>Sent with less than was ordered.</summary>
    public bool partial;

    public bool Active => lines is { Count: > 0 };
    public bool Complete => Active && lines.TrueForAll(line => line.have >= line.want);

    public int Units
    {
        get
        {
            int count = 0;
            foreach (var line in lines ?? []) count += line.want;
            return count;
        }
    }

    public int Packed
    {
        get
        {
            int packed = 0;
            foreach (var line in lines) packed += Math.Min(line.have, line.want);
            return packed;
        }
    }

    public void Heal()
    {
        const int mostCents = 100_000;                                    // a unit
        lines ??= [];
        lines.RemoveAll(line => string.IsNullOrEmpty(line?.product));
        foreach (var line in lines)
        {
            line.want = Math.Clamp(line.want, 1, SaveHealer.MostGoods);
            line.have = Math.Clamp(line.have, 0, SaveHealer.MostGoods);
            line.price = Math.Clamp(line.price, 0, mostCents);
        }
        caller ??= "";
        name ??= "";
        tip = Math.Clamp(tip, 0, 100);
    }

    /// <summary>The first line that still wants some of a product; null: none does.</summary>
    public PhoneOrderLine? Wants(ProductDefinition? product)
    {
        if (product == null) return null;
        foreach (var line in lines) if (line.have < line.want && line.product == product.Id) return line;
        return null;
    }
}

/// <summary>One product of a phone order.</summary>
public sealed class PhoneOrderLine
{
    public string product = "";
    public int want;
    /// <summary>In the crate.</summary>
    public int have;
    /// <summary>Cents a unit, as agreed on the phone; 0: today's.</summary>
    public int price;
}
