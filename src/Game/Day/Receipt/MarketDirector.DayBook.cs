namespace Pennyway;

/// The book of the day: what was sold, missed and bought.
partial class MarketDirector
{
    DayReport? report;

    public DayReport? LastReport => report;

    partial void StartReport() => report = new()
    {
        Day = State.Day, LevelBefore = Progress.Level, FillBefore = Progress.Fill, Rating = Rating, StockStart = StockWorth(),
    };

    /// All goods on shelves, in cartons, in hand and on order, at what they cost. In cents.
    public int StockWorth()
    {
        float cents = 0;
        foreach (var unit in Grid.Units)
            foreach (var section in unit.Sections) cents += Prices.UnitCost(section.Product) * section.Count;
        foreach (var box in State.Pile) cents += Prices.UnitCost(Catalog.Product(box.product)) * box.units;
        if (State.Held is { } held) cents += Prices.UnitCost(State.HeldProduct) * held.units;
        foreach (var order in State.Data.orders)
        {
            if (order.units < 1) continue;
            var paid = State.Data.ordersPaid.Where(row => row.product == order.product).Sum(row => row.units);
            cents += paid > 0 ? paid : order.units * Prices.BoxCost(Catalog.Product(order.product));
        }
        return Maths.Round(cents);
    }

    /// Goods and licences stand on a line of their own on the day's receipt.
    public void Purchased(int cents)
    {
        if (report != null) report.Purchases += cents;
    }
}
