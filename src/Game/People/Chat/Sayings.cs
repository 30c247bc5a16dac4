namespace Pennyway;

/// What the regulars have said lately: whoever comes by each day hears nothing twice within a fortnight.
public sealed class Sayings(MarketDirector shop) : Feature(shop)
{
    const int Fortnight = 14;                                             // days

    KeptSection<SayingsSave>? kept;

    /// The one said last comes last.
    List<SaidSave> Said => kept!.Data.said;

    public override void Start()
    {
        kept = new(Shop.Saves, "market_sayings", "[Sayings] What the regulars have said could not be read (they begin anew)");
        (kept.Data.said ??= []).RemoveAll(static one => one == null);
    }

    public override void Morning()
    {
        if (Said.RemoveAll(one => one.day <= State.Day - Fortnight) > 0) kept!.Mark();
    }

    /// Whoever hasn't sat here for the longest time, among those who have something new to tell.
    public RegularDefinition? TeaGuest(IEnumerable<RegularDefinition> friends) =>
        friends.OrderBy(one => HasNews(one.TeaKeys) ? 0 : 1).ThenBy(one => Said.FindLastIndex(said => one.TeaKeys.Contains(said.key))).FirstOrDefault();

    /// Over a glass of tea; null when all of it was said lately.
    public string? OverTea(RegularDefinition who) => Say(who.TeaKeys);

    /// Between the shelves or at the till.
    public string? InShop(RegularDefinition who) => Say(who.ChatKeys);

    bool HasNews(List<string> keys) => keys.Exists(Fresh);

    bool Fresh(string key) => !Said.Exists(one => one.key == key && one.day > State.Day - Fortnight);

    string? Say(List<string> keys)
    {
        var fresh = keys.FindAll(Fresh);
        if (fresh.Count == 0) return null;
        var key = fresh[Dice.Free.Range(0, fresh.Count)];
        Said.Add(new() { key = key, day = State.Day });
        kept!.Mark();
        return Tr.Get(key);
    }
}

/// What was said within the last days.
public sealed class SayingsSave
{
    public int version = 1;
    public List<SaidSave> said = [];
}

/// One of it.
public sealed class SaidSave
{
    public string key = "";
    public int day;
}
