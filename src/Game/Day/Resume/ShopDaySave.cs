using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Pennyway;

/// <summary>The day in progress, so that a restart can go on where it stopped. Amounts in cents.</summary>
public sealed class ShopDaySave : DayFiguresSave
{
    public const string Key = "market_day";
    public const int PhaseNone = 0;
    public const int PhaseOpen = 1;
    public const int PhaseClosed = 2;

    // Names of counts
    public const string QuickTillServed = "kiosk_served";
    public const string QuickTillTakings = "kiosk_takings";
    /// <summary>How many all tills served, the main one too.</summary>
    public const string TillsServed = "tills_served";
    /// <summary>How many an extra till served; its place among the tills follows.</summary>
    public const string ServedAtTill = "served_at_till_";
    /// <summary>What an extra till took, in cents; its place among the tills follows.</summary>
    public const string TakenAtTill = "taken_at_till_";
    /// <summary>Who had paid and was still in the shop: only whoever leaves counts for tasks and goals.</summary>
    public const string PaidInside = "paid_inside";
    public const string DayGoal = "day_goal";
    public const string LightsHeld = "lights_held";
    public const string Ingredients = "ingredients";
    public const string VendTakings = "vend_takings";
    public const string VendVisitors = "vend_visitors";
    public const string CafeTips = "cafe_tips";
    /// <summary>What was paid for a product, in cents; the product's id follows.</summary>
    public const string PaidFor = "paid_for_";
    /// <summary>Tips for drinks, which are part of the takings.</summary>
    public const string DrinkTips = "drink_tips";
    /// <summary>The change that was given beyond what was owed.</summary>
    public const string ChangeLost = "change_lost";
    public const string TablesCleared = "tables_cleared";
    public const string Extras = "extras";
    /// <summary>Phone orders and what regulars had asked for, which are part of the extras.</summary>
    public const string Orders = "order_money";
    /// <summary>By how many cents a day the wages rose.</summary>
    public const string Raises = "raises";
    public const string Invested = "invested";
    /// <summary>Licences, which are part of what was invested.</summary>
    public const string Licenses = "licence_money";
    /// <summary>Money that came as a gift. Like the next three it stands beside the profit.</summary>
    public const string Gifts = "gifts";
    public const string Tasks = "task_money";
    public const string Chores = "chore_money";
    public const string Garden = "garden_money";
    public const string Reputation = "reputation";
    public const string Stolen = "stolen";

    public int version = 1;
    public int phase;
    /// <summary>The main record's stamp at the moment this one was filled.</summary>
    public long seen;
    public float dayTime;                                                 // seconds
    public int cafeTakings;
    public float lightCents;
    public List<string> regularsVisited = [];
    /// <summary>Goods that are off the shelves and not paid for yet.</summary>
    public List<StockSave> carried = [];
    public List<DayCountSave> counts = [];
    /// <summary>The lines on the morning's note.</summary>
    public List<ToldSave> told = [];

    /// <summary>Fills the record right before it is written.</summary>
    [JsonIgnore] public Action<ShopDaySave>? filler;
    bool faultLogged;

    public int Count(string? id) => string.IsNullOrEmpty(id) ? 0 : Row(id)?.n ?? 0;

    public void SetCount(string? id, int n)
    {
        if (string.IsNullOrEmpty(id)) return;
        var row = Row(id);
        if (row == null) (counts ??= []).Add(row = new() { id = id });
        row.n = n;
    }

    /// <summary>Forgets the day. Goods that are still out of the shelves stay listed until somebody puts them back.</summary>
    public void ClearDay()
    {
        day = served = takings = cafeTakings = purchases = themeBonus = stockStart = levelBefore = 0;
        phase = PhaseNone;
        seen = 0;
        dayTime = lightCents = fillBefore = 0;
        sold = [];
        missed = [];
        wished = [];
        tooDear = [];
        regularsVisited = [];
        counts = [];
        told = [];
    }

    public void Heal()
    {
        (sold ??= []).RemoveAll(row => row == null);
        (missed ??= []).RemoveAll(row => row == null);
        (wished ??= []).RemoveAll(row => row == null);
        (tooDear ??= []).RemoveAll(row => row == null);
        (regularsVisited ??= []).RemoveAll(string.IsNullOrEmpty);
        SaveHealer.Goods(ref carried).RemoveAll(row => string.IsNullOrEmpty(row.product) || row.units < 1);
        (counts ??= []).RemoveAll(row => row == null || string.IsNullOrEmpty(row.id));
        (told ??= []).RemoveAll(row => string.IsNullOrEmpty(row?.line));
        if (!float.IsFinite(dayTime) || dayTime < 0) dayTime = 0;
        if (!float.IsFinite(lightCents) || lightCents < 0) lightCents = 0;
        if (!float.IsFinite(fillBefore)) fillBefore = 0;
        if (phase is < PhaseNone or > PhaseClosed) phase = PhaseNone;
    }

    DayCountSave? Row(string id)
    {
        foreach (var row in counts ?? []) if (row?.id == id) return row;
        return null;
    }

    [OnSerializing]
    void Gather(StreamingContext context)
    {
        if (filler == null) return;
        try
        {
            filler(this);
        }
        catch (Exception fault)
        {
            phase = PhaseNone;                                            // what is written now must never resume
            if (faultLogged) return;
            faultLogged = true;
            Device.Log($"[DaySave] filling \"{Key}\" failed (that day will not resume): {fault.Message}", fault);
        }
    }
}
