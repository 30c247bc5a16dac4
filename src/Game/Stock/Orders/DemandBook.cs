namespace Pennyway;

/// <summary>The shop's memory of how well everything sells.</summary>
public sealed class DemandBook
{
    const float DayWeight = 0.35f;                                        // weight of a day
    const float SpikeWeight = 0.175f;                                     // of one far above the usual
    const float SpikeFactor = 1.4f;
    const int SettledDays = 3;                                            // of sales, until the rate is trusted
    const int QuietDays = 3;                                              // without a sale
    const int MostDays = 9999;
    const int MostRate = 16_777_216;                                      // hundredths of an item a day
    const float NewGoodsShare = 0.25f;                                    // a new product is expected to sell this share of its room
    const float MissWeight = 0.5f;                                        // a shopper who found none counts half

    readonly DemandSave data;
    readonly Dictionary<string, DemandRow> byId = [];
    readonly Dictionary<string, StockSave> pickById = [];

    public DemandBook(DemandSave? save)
    {
        data = save ?? new();
        (data.rows ??= []).RemoveAll(row => string.IsNullOrEmpty(row?.id));
        (data.picks ??= []).RemoveAll(row => string.IsNullOrEmpty(row?.product));
        foreach (var row in data.rows) byId.TryAdd(row.id!, row);
        foreach (var row in data.picks) pickById.TryAdd(row.product!, row);
    }

    public int Day => data.day;

    public DemandRow? Row(string? id) => id == null ? null : byId.GetValueOrDefault(id);
    public static float RateOf(DemandRow? row) => row == null ? 0 : Math.Max(0, row.rate100) / 100f;
    public float RateOf(string? id, int room) => Row(id) is { } row ? RateOf(row) : Math.Max(0, room) * NewGoodsShare;
    public bool MayFold(int day) => day >= 1 && day != data.day;

    // One step of smoothing: a settled product is not carried away by one good day.
    static float Smoothed(float rate, float count, bool settled)
    {
        var weight = settled && rate > 0 && count > rate * SpikeFactor ? SpikeWeight : DayWeight;
        return Math.Max(0, rate + (count - rate) * weight);
    }

    /// <summary>Folds one product's day into its rate.</summary>
    public bool Fold(string? id, int room, int sold, int missed, int day)
    {
        if (string.IsNullOrEmpty(id) || !MayFold(day)) return false;

        var rate = RateOf(id, room);
        var row = Row(id);
        if (row == null) data.rows.Add(row = byId[id] = new() { id = id });
        (sold, missed) = (Math.Max(0, sold), Math.Max(0, missed));

        var next = Smoothed(rate, sold + missed * MissWeight, row.days >= SettledDays);
        // A falling rate is rounded down, so that a tiny one reaches 0.
        var rounded = next < rate ? MathF.Floor(next * 100 + 0.001f) : MathF.Round(next * 100);
        row.rate100 = (int)Math.Clamp(rounded, 0, MostRate);
        row.days = Math.Min(MostDays, row.days + 1);
        if (sold + missed >= 1) row.last = day;
        (row.sold, row.missed) = (sold, missed);
        return true;
    }

    public void Close(int day)
    {
        if (day < 1) return;
        data.day = day;
        if (day >= data.pickDay) ClearPicks(0);
    }

    public int PickedOn(string? id, int day)
    {
        if (id == null || day < 1 || day != data.pickDay) return 0;
        return pickById.GetValueOrDefault(id)?.units ?? 0;
    }

    /// <summary>Counts goods that left the shelves for a phone order, as they pass no till.</summary>
    public void Pick(string? id, int day, int count)
    {
        if (string.IsNullOrEmpty(id) || day < 1 || count < 1) return;
        if (day != data.pickDay) ClearPicks(day);
        if (!pickById.TryGetValue(id, out var row)) data.picks.Add(row = pickById[id] = new() { product = id });
        row.units += count;
    }

    /// <summary>Takes back what `Pick` counted that day.</summary>
    public void Unpick(string? id, int day, int count)
    {
        if (string.IsNullOrEmpty(id) || day < 1 || count < 1 || day != data.pickDay || !pickById.TryGetValue(id, out var row)) return;
        row.units = Math.Max(0, row.units - count);
        if (row.units > 0) return;
        data.picks.Remove(row);
        pickById.Remove(id);
    }

    /// <summary>The first day the book has not closed: days it never saw do not count as quiet.</summary>
    public int Seen(int today) => Day < 1 ? today : Math.Min(today, Day + 1);

    /// <summary>Moves the last days of demand over days that were never folded; the answer is how many those were.</summary>
    public int Bridge(int day)
    {
        if (Day < 1 || Day + 1 >= day) return 0;
        var gap = day - 1 - Day;
        foreach (var row in data.rows) if (row.last >= 1 && row.last <= Day) row.last = Math.Min(row.last + gap, day - 1);
        return gap;
    }

    /// <summary>Whether the product was wanted today or yesterday.</summary>
    public static bool Recent(DemandRow? row, int today) => row is { last: >= 1 } && row.last >= today - 1;
    /// <summary>Whether nobody has wanted the product for days, though the shop knows it well.</summary>
    public static bool Silent(DemandRow? row, int today) => row is { days: >= SettledDays } && row.last <= today - QuietDays;

    void ClearPicks(int day)
    {
        data.picks.Clear();
        pickById.Clear();
        data.pickDay = day;
    }
}
