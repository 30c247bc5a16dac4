namespace Pennyway;

/// <summary>What people have said lately: nobody hears it again within a fortnight.
/// Regulars tell what came of their last story, and see the weather, their basket and what is new in the shop.</summary>
public sealed class Sayings(ShopDirector shop) : Feature(shop)
{
    const int Fortnight = 14;                                             // days
    const int DaysAway = 4;
    const int FullBasket = 4;                                             // things
    const float OfTodayChance = 0.45f;                                    // that they talk of the day, not of their own life
    const float StrangerChance = 0.1f;                                    // tell unasked

    KeptSection<SayingsSave>? kept;
    readonly Dictionary<string, string> lips = new(StringComparer.Ordinal);      // lines about to be said, and their keys

    // The one said last comes last.
    List<SaidSave> Said => kept!.Data.said;

    public override void Start()
    {
        kept = new(Shop.Saves, "market_sayings", "[Sayings] What the regulars have said could not be read (they begin anew)");
        (kept.Data.said ??= []).RemoveAll(static one => one == null);
    }

    public override void Morning()
    {
        lips.Clear();
        if (Said.RemoveAll(one => one.day <= State.Day - Fortnight) > 0) kept!.Mark();
    }

    /// <summary>The friend to ask for tea:
    /// whoever hasn't sat here for the longest time, among those who have something new to tell.</summary>
    public RegularDefinition? TeaGuest(IEnumerable<RegularDefinition> friends) => friends
        .OrderBy(one => HasNews(one.TeaKeys) ? 0 : 1)
        .ThenBy(one => Said.FindLastIndex(said => one.TeaKeys.Contains(said.key)))
        .FirstOrDefault();

    /// <summary>What a regular says over a glass of tea; null when all of it was said lately.</summary>
    public string? OverTea(RegularDefinition who)
    {
        if (Say(who.TeaKeys) is not { } line) return null;
        NoteHeard(line);
        return line;
    }

    /// <summary>What a regular says of their own life, between the shelves or at the till.</summary>
    public string? InShop(RegularDefinition who) => Say(who.ChatKeys);

    /// <summary>What somebody says who stands before the player; null: they have nothing new to tell, or are no friend of the shop.
    /// `strangers`: how many of those tell of their own life all the same.</summary>
    public string? Next(Shopper shopper, float strangers = StrangerChance)
    {
        if (shopper.Archetype is { } kind) return Dice.Free.Value() < strangers ? OwnLife(shopper, kind.Kind) : null;
        if (shopper.Regular is not { } who) return null;
        if (Sequel(who) is { } sequel) return sequel;
        var line = Dice.Free.Value() < OfTodayChance
            ? Today(shopper, who) ?? InShop(who)
            : InShop(who) ?? Today(shopper, who);
        return line ?? Shared(ChatLines.Shop);
    }

    internal string? OwnLife(Shopper shopper, ArchetypeKind kind) =>
        Shared(ChatLines.Own(kind).Where(line => line != ChatLines.OnMyNose || Wardrobe.InGlasses(shopper.Node)));

    /// <summary>One of these lines that nobody has heard lately; null when all were.</summary>
    public string? New(IEnumerable<string> keys)
    {
        string[] fresh = [.. keys.Where(Fresh)];
        return fresh.Length > 0 ? fresh[Dice.Free.Range(0, fresh.Length)] : null;
    }

    /// <summary>The one of these lines that was said longest ago.</summary>
    public string Oldest(IEnumerable<string> keys) => keys.Where(Suits).MinBy(key => Said.FindLastIndex(one => one.key == key))!;

    public bool SaidToday(IReadOnlyList<string> keys) => Said.Exists(one => one.day == State.Day && keys.Contains(one.key));

    bool HasNews(List<string> keys) => keys.Exists(Fresh);

    bool Fresh(string key) => Suits(key) && !Said.Exists(one => one.key == key && one.day > State.Day - Fortnight);

    // Nobody speaks of goods that the shop can't sell yet, of an hour that it isn't, or of snow to come while it falls.
    bool Suits(string key)
    {
        if (key == ChatLines.IfItSnows && Shop.Rain.Snows) return false;
        var hour = Shop.Clock.Hour;
        if (ChatLines.Hours.TryGetValue(key, out var hours) && (hour < hours.From || hour >= hours.Until)) return false;
        var good = Catalog.Named.GetValueOrDefault(key) ?? Catalog.Product(ChatLines.Named.GetValueOrDefault(key));
        return good == null || Shop.ProductOpen(good);
    }

    string? Say(List<string> keys) => New(keys) is { } key ? OnLips(key, Tr.Get(key)) : null;

    string OnLips(string key, string line)
    {
        lips[line] = key;
        return line;
    }

    /// <summary>Notes that a line was heard. What nobody heard may be said another time.</summary>
    public void NoteHeard(string line)
    {
        if (lips.Remove(line, out var key)) NoteTold(key);
    }

    public void NoteTold(string key)
    {
        Said.RemoveAll(one => one.key == key);
        Said.Add(new() { key = key, day = State.Day });
        kept!.Mark();
    }

    /// <summary>A line that anybody may say; null when all were heard lately, for then a smile says more.
    /// `about`: what stands at its {0}.</summary>
    public string? Shared(IEnumerable<string> lines, object? about = null)
    {
        if (New(lines) is not { } key) return null;
        return OnLips(key, about == null ? Tr.Get(key) : Tr.F(key, about));
    }

    /// <summary>What somebody says who was spoken to and has to answer something.</summary>
    public string Answer(IReadOnlyList<string> keys)
    {
        var key = New(keys) ?? Oldest(keys);
        NoteTold(key);
        return Tr.Get(key);
    }

    // What came of something they told on an earlier day.
    string? Sequel(RegularDefinition who)
    {
        foreach (var (told, sequel) in who.SequelKeys)
            if (Said.Exists(one => one.key == told && one.day < State.Day) && Fresh(sequel)) return Say([sequel]);
        return null;
    }

    string? Today(Shopper shopper, RegularDefinition who)
    {
        foreach (var (holds, lines) in Seen(shopper, who)) if (holds && Shared(lines) is { } line) return line;
        var loved = Shop.Regulars.Visits(who) > 1 ? shopper.Opinion.FavouriteBought() : null;
        if (loved != null && Shared(["Geçen seferki {0} çabucak bitti."], loved) is { } about) return about;
        return Shared(ChatLines.ByHour(Shop.Clock.Hour, between: ChatLines.Regular));
    }

    bool RainedYesterday => State.Day > 1 && RainCalendar.Rainy(State.Day - 1) && Year.At(State.Day - 1) != TimeOfYear.Winter;

    // What can only be said now comes before what holds all day.
    IEnumerable<(bool Holds, string[] Lines)> Seen(Shopper shopper, RegularDefinition who)
    {
        var last = Shop.Regulars.Of(who)?.lastDay ?? 0;
        yield return (Year.Holiday(State.Day), ["Bayramınız kutlu olsun!"]);
        yield return (Shop.Traces.There(BoxRoutine.Kind), ["{cat} ne güzel bir eve taşınmış!"]);
        yield return (Shop.Traces.There(WindowRoutine.Kind), ["Camdaki resmi kim çizdi?"]);
        yield return (last > 0 && State.Day - last >= DaysAway, ["Birkaç gündür yoktum, beni özledin mi?"]);
        yield return (Shop.Rain.Falls, ChatLines.Outside(Shop));
        yield return (!Shop.Rain.Falls && RainedYesterday, ["Yağmur dindi, sokak tertemiz."]);
        yield return (shopper.Bought.Count >= FullBasket, ["Bir şey alacaktım, sepete bak!"]);
        yield return (State.Data.starsShown > 0, ["Kapının üstündeki yıldız sokağın başından görünüyor."]);
        yield return (last > 0 && last == State.Day - 1, ["Dün de geldim, ayağım alıştı."]);
        yield return (State.Day > 1 && ShopCalendar.WeekBegins(State.Day), ["Yeni hafta, yeni sepet!"]);
        yield return (Shop.Cat.Alive, ChatLines.Cat);
        yield return (!Shop.Rain.Falls, ChatLines.Outside(Shop));
    }
}

/// <summary>What was said within the last days.</summary>
public sealed class SayingsSave
{
    public int version = 1;
    public List<SaidSave> said = [];
}

/// <summary>One line that was said, and on which day.</summary>
public sealed class SaidSave
{
    public string key = "";
    public int day;
}
