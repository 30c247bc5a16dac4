namespace Pennyway;

/// <summary>What the player is about to order:
/// boxes of each product, kept in the save from the first tap until the van is sent.</summary>
public sealed class Cart(Ordering ordering)
{
    /// <summary>The most boxes of one product that the cart takes.</summary>
    public const int MostOfOne = 20;
    const int ReserveDivisor = 10;                                        // a tenth of the purse stays in it
    const int MostReserve = 2000;                                         // cents that stay in the purse at most

    readonly OrderedDictionary<ProductDefinition, int> boxes = [];
    readonly HashSet<string> unseen = [];                                 // kept goods that can't be ordered yet
    KeptSection<CartSave>? kept;
    bool loaded;

    ShopDirector Shop => ordering.Shop;

    /// <summary>How many boxes of each good are in the cart. Goods taken out again stand in it with 0.</summary>
    public IEnumerable<KeyValuePair<ProductDefinition, int>> Lines => boxes;
    public int Count => CountOf(static _ => true);

    public int Of(ProductDefinition product) => boxes.GetValueOrDefault(product);

    public int CountOf(Func<ProductDefinition, bool> counts)
    {
        var sum = 0;
        foreach (var (product, count) in boxes) if (count > 0 && counts(product)) sum += count;
        return sum;
    }

    CartSave Save
    {
        get
        {
            if (kept != null) return kept.Data;
            kept = new(Shop.Saves, "market_cart", "[Order] The kept cart's section could not be read (an empty cart this session)");
            (kept.Data.lines ??= []).RemoveAll(line => line == null);
            return kept.Data;
        }
    }

    /// <summary>Gets the cart ready, before it is shown or changed: takes in what was kept and can be ordered by now.</summary>
    public void Ready()
    {
        var first = !loaded;
        loaded = true;
        if (first) foreach (var line in Save.lines) if (!string.IsNullOrEmpty(line.product)) unseen.Add(line.product);
        HashSet<string> adopted = [];
        foreach (var line in Save.lines)
        {
            if (line.product == null || !unseen.Contains(line.product) || CanOrder(line.product) is not { } product) continue;
            adopted.Add(line.product);
            if (line.units >= 1) Put(product, line.units);
        }
        unseen.ExceptWith(adopted);
        if (adopted.Count > 0 && !first) Keep();
    }

    public void Set(ProductDefinition product, int count)
    {
        boxes[product] = Math.Clamp(count, 0, MostOfOne);
        Keep();
    }

    public void Clear()
    {
        boxes.Clear();
        Keep();
    }

    /// <summary>Adds what is wanted, the smallest need first, as far as room and money go; a part of the purse stays in it.</summary>
    public int Fill(List<(ProductDefinition Product, int Boxes, float Need)> wanted, out bool roomShort, out bool moneyShort)
    {
        roomShort = moneyShort = false;
        var budget = Math.Min(Shop.Stock.SpareCoins, Shop.Purse.Coins - Math.Min(MostReserve, Shop.Purse.Coins / ReserveDivisor)) - Cost;
        var room = Math.Max(0, Shop.Storeroom.Capacity - Shop.Storeroom.Used - Count);

        var added = 0;
        foreach (var (product, count, _) in wanted.OrderBy(line => line.Need))       // equal needs keep their order
        {
            var want = Math.Min(count, MostOfOne) - Of(product);
            if (want < 1) continue;
            var take = Math.Min(want, room - added);
            roomShort |= take < want;
            if (take < 1) continue;

            var each = Math.Max(1, ordering.BoxPrice(product));
            if ((long)take * each > budget)
            {
                take = (int)Math.Max(0, budget / each);
                moneyShort = true;
            }
            if (take < 1) continue;
            Put(product, take);
            added += take;
            budget -= (long)take * each;
        }
        Keep();
        return added;
    }

    /// <summary>What the cart costs in cents, without a coupon.</summary>
    public long Cost
    {
        get
        {
            long cents = 0;
            foreach (var (product, count) in boxes) cents += (long)count * ordering.BoxPrice(product);
            return cents;
        }
    }

    ProductDefinition? CanOrder(string? id) => Shop.Catalog.Product(id) is { } product && ordering.Orderable(product) ? product : null;

    void Put(ProductDefinition product, int count) => boxes[product] = Math.Clamp(Of(product) + count, 0, MostOfOne);

    // Writes the cart down when it changed.
    void Keep()
    {
        var old = Save.lines;
        if (kept!.Broken) return;
        var lines = old.FindAll(line => line.product is { Length: > 0 } id && (unseen.Contains(id) || CanOrder(id) == null));
        foreach (var (product, count) in boxes)
            if (count >= 1) lines.Add(new() { product = product.Id, units = count });
        if (lines.Count == old.Count && lines.TrueForAll(Stood)) return;
        old.Clear();
        old.AddRange(lines);
        kept.Mark();

        bool Stood(StockSave line) => old.Exists(other => other.product == line.product && other.units == line.units);
    }
}
