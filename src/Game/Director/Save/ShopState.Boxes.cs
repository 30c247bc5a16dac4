namespace Pennyway;

// The storeroom: a pile of boxes, and at most one in the player's hands.
partial class ShopState
{
    /// <summary>Raised when the goods of a product in the storeroom changed, with its new total.</summary>
    public event Action<ProductDefinition, int>? StockChanged;
    public event Action? BoxesChanged;

    public List<BoxSave> Pile => Data.boxes;
    public BoxSave? HeldBox => Data.held is { units: > 0 } box && !string.IsNullOrEmpty(box.product) ? box : null;
    public ProductDefinition? HeldProduct => catalog.Product(HeldBox?.product);

    /// <summary>How many goods are in the storeroom, the box in hand included.</summary>
    public int GoodsOf(ProductDefinition? product)
    {
        if (product == null) return 0;
        var goods = HeldBox?.product == product.Id ? HeldBox.units : 0;
        foreach (var box in Pile) if (box.product == product.Id) goods += box.units;
        return goods;
    }

    /// <summary>How many boxes are in the pile, the one in hand not counted.</summary>
    public int BoxesOf(ProductDefinition? product)
    {
        if (product == null) return 0;
        var boxes = 0;
        foreach (var box in Pile) if (box.product == product.Id && box.units > 0) boxes++;
        return boxes;
    }

    /// <summary>Adds goods, first to the box in hand if asked; a negative number takes them one by one from the pile.</summary>
    public void Add(ProductDefinition? product, int count, bool intoHands = false)
    {
        if (product == null || count == 0) return;
        if (count < 0)
        {
            while (count++ < 0 && TryTake(product)) { }
            return;
        }

        if (intoHands && HeldBox is { } held && held.product == product.Id)
        {
            var fits = Math.Min(count, Math.Max(0, BoxSize(product) - held.units));
            held.units += fits;
            count -= fits;
        }
        Pack(product, count);
        Announce(product);
    }

    public bool TryTake(ProductDefinition? product)
    {
        if (LeastFull(product) is not (>= 0 and var index)) return false;
        if (--Pile[index].units == 0) Pile.RemoveAt(index);
        Announce(product);
        return true;
    }

    public bool TakeHeld()
    {
        if (HeldBox is not { } box) return false;
        var product = HeldProduct;
        if (--box.units == 0) Data.held = new();
        Announce(product);
        return true;
    }

    /// <summary>Takes a box into the hands: the one at the index, or the least full of the product.</summary>
    public bool PickUp(ProductDefinition? product, int index = -1)
    {
        if (index < 0) index = LeastFull(product);
        if (index < 0 || index >= Pile.Count) return false;

        var box = Pile[index];
        Pile.RemoveAt(index);
        if (HeldBox is { } before) Pile.Add(before);
        Data.held = box;
        Announce(catalog.Product(box.product));
        return true;
    }

    public void PutDown()
    {
        if (HeldBox is not { } box) return;
        var product = HeldProduct;
        Pile.Add(box);
        Data.held = new();
        Announce(product);
    }

    // Tops up open boxes in pile order, then opens new ones. Tells nobody.
    void Pack(ProductDefinition product, int count)
    {
        var size = BoxSize(product);
        foreach (var box in Pile)
        {
            if (count <= 0) return;
            if (box.product != product.Id || box.units >= size) continue;
            var fits = Math.Min(count, size - box.units);
            box.units += fits;
            count -= fits;
        }
        for (; count > 0; count -= size) Pile.Add(new() { product = product.Id, units = Math.Min(count, size) });
    }

    static int BoxSize(ProductDefinition product) => Math.Max(1, product.BoxSize);

    int LeastFull(ProductDefinition? product)
    {
        var best = -1;
        if (product == null) return best;
        for (var i = 0; i < Pile.Count; i++)
            if (Pile[i].product == product.Id && Pile[i].units > 0 && (best < 0 || Pile[i].units < Pile[best].units)) best = i;
        return best;
    }

    void Announce(ProductDefinition? product)
    {
        save.MarkDirty(Key);
        if (product != null) StockChanged?.Invoke(product, GoodsOf(product));
        BoxesChanged?.Invoke();
    }
}
