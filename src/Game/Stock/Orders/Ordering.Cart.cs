namespace Pennyway;

/// Keeps the order cart in the save and fills it with what the shop needs. The cart itself lives on the order sheet.
partial class Ordering
{
    public const int MostOfOne = 20;                                      // cartons of one product
    const int ReserveShare = 10, MostReserve = 2000;                      // of the purse, cents

    KeptSection<MarketCartSave>? keptCart;
    readonly HashSet<string> unseen = [];                                 // kept goods that the sheet has not shown yet

    MarketCartSave CartSave
    {
        get
        {
            if (keptCart != null) return keptCart.Data;
            keptCart = new(Shop.Saves, "market_cart", "[Order] The kept cart's section could not be read (an empty cart this session)");
            (keptCart.Data.lines ??= []).RemoveAll(line => line == null);
            return keptCart.Data;
        }
    }

    ProductDefinition? CanOrder(string? id) => Catalog.Product(id) is { } product && Orderable(product) ? product : null;

    static void AddTo(OrderedDictionary<ProductDefinition, int> cart, ProductDefinition product, int boxes) =>
        cart[product] = Math.Clamp(cart.GetValueOrDefault(product) + boxes, 0, MostOfOne);

    public void LoadCart(OrderedDictionary<ProductDefinition, int> cart)
    {
        cart.Clear();
        unseen.Clear();
        foreach (var line in CartSave.lines)
        {
            if (string.IsNullOrEmpty(line.product)) continue;
            if (CanOrder(line.product) is not { } product) unseen.Add(line.product);
            else if (line.units >= 1) AddTo(cart, product, line.units);
        }
    }

    /// Takes in what can be ordered by now; true when something came.
    public bool AdoptCart(OrderedDictionary<ProductDefinition, int> cart)
    {
        HashSet<string> adopted = [];
        foreach (var line in CartSave.lines)
        {
            if (line.product == null || !unseen.Contains(line.product) || CanOrder(line.product) is not { } product) continue;
            adopted.Add(line.product);
            if (line.units >= 1) AddTo(cart, product, line.units);
        }
        unseen.ExceptWith(adopted);
        return adopted.Count > 0;
    }

    /// Writes the cart down when it changed.
    public void KeepCart(OrderedDictionary<ProductDefinition, int> cart)
    {
        var kept = CartSave.lines;
        if (keptCart!.Broken) return;
        var lines = kept.FindAll(line => !string.IsNullOrEmpty(line.product) && (unseen.Contains(line.product) || CanOrder(line.product) == null));
        foreach (var (product, boxes) in cart)
            if (boxes >= 1) lines.Add(new() { product = product.Id, units = Math.Min(boxes, MostOfOne) });
        if (lines.Count == kept.Count && lines.TrueForAll(line => kept.Exists(old => old.product == line.product && old.units == line.units))) return;
        kept.Clear();
        kept.AddRange(lines);
        keptCart.Mark();
    }

    /// Adds what is wanted, the smallest need first, as far as room and money go; a part of the purse stays in it.
    public int FillCart(OrderedDictionary<ProductDefinition, int> cart, List<(ProductDefinition Product, int Boxes, float Need)> wanted, out bool roomShort, out bool moneyShort)
    {
        roomShort = moneyShort = false;
        var budget = Math.Min(Shop.Stock.SpareCoins, Shop.Coins - Math.Min(MostReserve, Shop.Coins / ReserveShare));
        var room = Shop.Storeroom.Capacity - Shop.Storeroom.Used;
        foreach (var (product, boxes) in cart)
        {
            budget -= (long)boxes * BoxPrice(product);
            room -= boxes;
        }
        room = Math.Max(0, room);

        var added = 0;
        foreach (var (product, boxes, _) in wanted.OrderBy(line => line.Need))       // equal needs keep their order
        {
            var want = Math.Min(boxes, MostOfOne) - cart.GetValueOrDefault(product);
            if (want < 1) continue;
            var take = Math.Min(want, room - added);
            roomShort |= take < want;
            if (take < 1) continue;

            var each = Math.Max(1, BoxPrice(product));
            if ((long)take * each > budget)
            {
                take = (int)Math.Max(0, budget / each);
                moneyShort = true;
            }
            if (take < 1) continue;
            AddTo(cart, product, take);
            added += take;
            budget -= (long)take * each;
        }
        return added;
    }
}
