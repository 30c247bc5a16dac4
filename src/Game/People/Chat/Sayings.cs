namespace Pennyway;

/// What the regulars have said lately: whoever comes by each day hears nothing twice within a fortnight. They tell what came of their last story, and see the weather, their basket and what is new in the shop.
public sealed class Sayings(MarketDirector shop) : Feature(shop)
{
    const int Fortnight = 14, Away = 4, FullBasket = 4;                   // days; days; things
    const float OfToday = 0.45f;                                          // or else of their own life

    KeptSection<SayingsSave>? kept;
    (string Key, string Line) next;                                       // on somebody's lips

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
    public string? OverTea(RegularDefinition who)
    {
        var line = Say(who.TeaKeys);
        Heard(line);
        return line;
    }

    /// Of their own life, between the shelves or at the till.
    public string? InShop(RegularDefinition who) => Say(who.ChatKeys);

    /// For who stands before the player, who tells when it was `Heard`; null: no friend of the shop, or one with nothing new to tell.
    public string? Next(Customer shopper)
    {
        if (shopper.Regular is not { } who) return null;
        if (State is { Day: 1, Data.servedEver: 0 } && Also(who, ["Siftah benden, bereketi bol olsun!"]) is { } first) return first;
        if (Sequel(who) is { } sequel) return sequel;
        return (Dice.Free.Value() < OfToday ? Today(shopper, who) ?? InShop(who) : InShop(who) ?? Today(shopper, who)) ?? Also(who, ChatLines.Shop);
    }

    bool HasNews(List<string> keys) => keys.Exists(Fresh);

    bool Fresh(string key) => !Said.Exists(one => one.key == key && one.day > State.Day - Fortnight);

    string? Say(List<string> keys)
    {
        var fresh = keys.FindAll(Fresh);
        if (fresh.Count == 0) return null;
        var key = fresh[Dice.Free.Range(0, fresh.Count)];
        return Next(key, Tr.Get(key));
    }

    string Next(string key, string line)
    {
        next = (key, line);
        return line;
    }

    /// What nobody heard may be said another time.
    public void Heard(string? line)
    {
        if (line == null || line != next.Line) return;
        Said.Add(new() { key = next.Key, day = State.Day });
        next = default;
        kept!.Mark();
    }

    /// A line that others say as well. `about`: what stands at its {0}.
    string? Also(RegularDefinition who, string[] lines, object? about = null)
    {
        var from = Dice.Free.Range(0, lines.Length);
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[(from + i) % lines.Length];
            if (!Fresh(who.Id + ":" + line)) continue;
            return Next(who.Id + ":" + line, about == null ? Tr.Get(line) : Tr.F(line, about));
        }
        return null;
    }

    /// What came of something they told on an earlier day.
    string? Sequel(RegularDefinition who)
    {
        foreach (var (told, sequel) in who.SequelKeys) if (Said.Exists(one => one.key == told && one.day < State.Day) && Fresh(sequel)) return Say([sequel]);
        return null;
    }

    string? Today(Customer shopper, RegularDefinition who)
    {
        foreach (var (holds, lines) in Seen(shopper, who)) if (holds && Also(who, lines) is { } line) return line;
        if (shopper.Opinion.FavouriteBought() is { } liked && Shop.Regulars.Visits(who) > 1 && Also(who, ["Geçen seferki {0} çabucak bitti."], liked) is { } about) return about;
        return Also(who, Shop.Day.Fraction < 0.3f ? ChatLines.Morning : Shop.Day.Fraction > 0.72f ? ChatLines.Evening : ChatLines.Regular);
    }

    /// What can only be said now comes before what holds all day.
    IEnumerable<(bool Holds, string[] Lines)> Seen(Customer shopper, RegularDefinition who)
    {
        var last = Shop.Regulars.Of(who)?.lastDay ?? 0;
        yield return (Year.Holiday(State.Day), ["Bayramınız kutlu olsun!"]);
        yield return (Shop.Traces.There(CartonChore.Kind), ["{cat} ne güzel bir eve taşınmış!"]);
        yield return (Shop.Traces.There(WindowChore.Kind), ["Camdaki resmi kim çizdi?"]);
        yield return (last > 0 && State.Day - last >= Away, ["Birkaç gündür yoktum, beni özledin mi?"]);
        yield return (Shop.Rain.Falls, ChatLines.Outside(Shop));
        yield return (!Shop.Rain.Falls && State.Day > 1 && RainCalendar.Rainy(State.Day - 1), ["Yağmur dindi, sokak tertemiz."]);
        yield return (shopper.Bought.Count >= FullBasket, ["Bir şey alacaktım, sepete bak!"]);
        yield return (State.Data.starsShown > 0, ["Kapının üstündeki yıldız sokağın başından görünüyor."]);
        yield return (last > 0 && last == State.Day - 1, ["Dün de geldim, ayağım alıştı."]);
        yield return (State.Day > 1 && ShopCalendar.WeekBegins(State.Day), ["Yeni hafta, yeni sepet!"]);
        yield return (Shop.Cat.Alive, ChatLines.Cat);
        yield return (!Shop.Rain.Falls, ChatLines.Outside(Shop));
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
