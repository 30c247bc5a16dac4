namespace Pennyway;

/// <summary>Sales of the vending machines, today by machine and ever. Amounts in cents.</summary>
public sealed class VendSave
{
    public const string Key = "market_vending";
    /// <summary>The cell that means: the machine is in storage.</summary>
    public const int CellStored = -2;
    /// <summary>The cell that means: the machine was sold.</summary>
    public const int CellGone = -3;

    public int version = 1;
    public List<string> licences = [];
    public List<string> hints = [];
    /// <summary>Pieces that all machines ever sold.</summary>
    public int soldEver;
    public int takingsEver;
    public int day;
    public List<VendUnitDay> today = [];

    public VendUnitDay? Row(string? unit, int floor, int cell, bool make)
    {
        var row = today?.Find(other => other != null && other.fixture == unit && other.floor == floor && other.cell == cell);
        if (row != null || !make) return row;
        row = new() { fixture = unit ?? "", floor = floor, cell = cell };
        (today ??= []).Add(row);
        return row;
    }

    /// <summary>Counts one sale. A fresh day drops what an earlier start of the same day had counted.</summary>
    public void Record(int shopDay, bool fresh, string? unit, int floor, int cell, int price)
    {
        if (fresh || shopDay != day) today = [];
        day = shopDay;
        price = Math.Max(0, price);
        soldEver = Sum(soldEver, 1);
        takingsEver = Sum(takingsEver, price);
        var row = Row(unit, floor, cell, make: true)!;
        row.sold = Sum(row.sold, 1);
        row.takings = Sum(row.takings, price);
    }

    public int GoodsOn(int shopDay)
    {
        if (shopDay != day || today == null) return 0;
        var goods = 0;
        foreach (var row in today) goods = Sum(goods, row?.sold ?? 0);
        return goods;
    }

    public void Heal()
    {
        version = Math.Max(1, version);
        (licences ??= []).RemoveAll(string.IsNullOrEmpty);
        (hints ??= []).RemoveAll(string.IsNullOrEmpty);
        (today ??= []).RemoveAll(row => row == null);
        foreach (var row in today)
        {
            row.fixture ??= "";
            row.sold = Math.Max(0, row.sold);
            row.takings = Math.Max(0, row.takings);
        }
        soldEver = Math.Max(0, soldEver);
        takingsEver = Math.Max(0, takingsEver);
        day = Math.Max(0, day);
    }

    static int Sum(int a, int b) => (int)Math.Min(int.MaxValue, (long)a + b);
}

/// <summary>What one vending machine sold today.</summary>
public sealed class VendUnitDay
{
    public string fixture = "";
    public int floor;
    public int cell;
    public int sold;
    public int takings;                                                   // cents
}
