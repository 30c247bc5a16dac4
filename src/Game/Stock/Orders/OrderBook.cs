namespace Pennyway;

/// <summary>What was ordered from the wholesaler and has not arrived yet.
/// The order itself lives in the save, so that it outlasts a restart.</summary>
public sealed class OrderBook(ShopState state, ShopCatalog catalog)
{
    /// <summary>The share of the shelf room from which down a product runs low.</summary>
    public const float RunningLow = 0.4f;

    const float SoldFactor = 1.2f;

    /// <summary>Raised when an order was added, or one arrived.</summary>
    public event Action? Changed;
    /// <summary>Raised with a product's id, boxes and cents when the shop cannot take these goods any more.
    /// The listener pays the money back.</summary>
    public event Action<string, int, int>? Refunded;

    /// <summary>The boxes on order, by product.</summary>
    public List<StockSave> Rows => state.Data.orders;

    public int PendingBoxes
    {
        get
        {
            var boxes = 0;
            foreach (var row in Rows) boxes += row.units;
            return boxes;
        }
    }

    public int Pending(ProductDefinition? product) => product == null ? 0 : Row(Rows, product.Id)?.units ?? 0;

    /// <summary>What was paid for a product on order, in cents; 0: an older version didn't write it down.</summary>
    public int Paid(string? product) => state.Data.ordersPaid.Where(row => row.product == product).Sum(row => row.units);

    /// <summary>Puts boxes on order, for so many cents in all.</summary>
    public void Add(ProductDefinition? product, int boxes, int paid)
    {
        if (product == null || boxes < 1) return;

        Raise(state.Data.ordersPaid ??= [], product.Id, paid);
        Raise(Rows, product.Id, boxes);
        state.MarkDirty();
        Changed?.Invoke();
    }

    /// <summary>Lands the whole order in the storeroom.
    /// A row leaves the book only once its goods are in; a row that fails waits for the next van.</summary>
    public List<(ProductDefinition Product, int Boxes)> Deliver()
    {
        var landed = new List<(ProductDefinition, int)>();
        var data = state.Data;
        if (data.orders.Count == 0) return landed;

        foreach (var row in data.orders.ToArray())
        {
            if (row == null || row.units <= 0 || string.IsNullOrEmpty(row.product))
            {
                data.orders.Remove(row!);
                continue;
            }
            if (catalog.Product(row.product) is not { } product)
            {
                if (Refunded != null) Refund(row);                        // with nobody to pay it back, it waits
                continue;
            }

            var before = state.GoodsOf(product);
            try
            {
                state.Add(product, row.units * BoxSize(product));
            }
            catch (Exception fault)
            {
                Device.Log($"[Order] {row.units} box(es) of '{row.product}' could not be stored and stay on order: {fault.Message}", fault);
                if (state.GoodsOf(product) == before) continue;           // a listener may fail after the goods are in
            }
            data.orders.Remove(row);
            ForgetPaid(row.product);
            landed.Add((product, row.units));
        }
        state.MarkDirty();
        Changed?.Invoke();
        return landed;
    }

    void Refund(StockSave row)
    {
        var (id, boxes) = (row.product!, row.units);
        Rows.Remove(row);
        var cents = ForgetPaid(id);
        Device.Log($"[Order] {boxes} paid box(es) of unknown product '{id}' could not be delivered; {cents} cents paid back.");
        Refunded?.Invoke(id, boxes, cents);
    }

    int ForgetPaid(string id)
    {
        var paid = state.Data.ordersPaid ??= [];
        var cents = paid.Where(row => row?.product == id).Sum(row => row.units);
        paid.RemoveAll(row => row == null || row.product == id);
        return cents;
    }

    /// <summary>Whether so few are left that more should come:
    /// by a player's threshold, or by the shelves' room and what was sold today.</summary>
    public static bool RunsLow(int have, int room, int soldToday, int threshold) =>
        threshold >= 1 ? have <= threshold : Math.Max(room * RunningLow, soldToday * SoldFactor) > have;

    static int BoxSize(ProductDefinition product) => Math.Max(1, product.BoxSize);

    static StockSave? Row(List<StockSave> list, string id)
    {
        foreach (var row in list) if (row?.product == id) return row;
        return null;
    }

    static void Raise(List<StockSave> list, string id, int by)
    {
        var row = Row(list, id);
        if (row == null) list.Add(row = new() { product = id });
        row.units += by;
    }
}
