namespace Pennyway;

/// <summary>A neighbour's order by phone, while it is being picked.</summary>
public sealed class PhoneOrderSave
{
    /// <summary>The id of the regular who ordered; empty: some neighbour did.</summary>
    public string caller = "";
    /// <summary>The key of the text with the caller's name.</summary>
    public string name = "";
    /// <summary>The tip for the order, in percent.</summary>
    public int tip;
    public List<PhoneOrderLine> lines = [];
    /// <summary>The day on which the order was taken.</summary>
    public int day;
    /// <summary>Whether the order was sent with less than was asked for.</summary>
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
        const int mostCents = 100_000;                                    // an item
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
    /// <summary>How many of the product are in the crate.</summary>
    public int have;
    /// <summary>What one of them costs in cents, as agreed on the phone; 0: today's price.</summary>
    public int price;
}
