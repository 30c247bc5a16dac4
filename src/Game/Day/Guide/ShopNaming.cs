namespace Pennyway;

/// <summary>The very first morning: the player meets the cat, she says hello, and the shop gets its name.</summary>
public sealed class ShopNaming(ShopDirector shop) : Feature(shop)
{
    /// <summary>The shop's name until the player gives it one: the game's own.</summary>
    public const string DefaultName = "Pennyway";
    static readonly string[] defaultNames = [DefaultName, "Penny Way", "Bright Lane"]; // the last two in old saves
    public const int LongestName = 22;
    const float LookRoundSeconds = 1.2f;
    const float GreetingSeconds = 4.6f;
    const float GreetingHeard = 0.8f;                                     // seconds until a tap goes on
    const float NameAfter = 1.2f;                                         // seconds

    bool greeting;                                                        // the first morning's hello comes before the guide
    float calmSince = -1;

    public bool Greeting => greeting;

    public bool Named => !string.IsNullOrEmpty(State.Data.shopName);

    /// <summary>The shop's name as the player gave it; null as long as it has none of its own.</summary>
    public string? Given => State.Data.shopName is { Length: > 0 } name && !defaultNames.Contains(name) ? name : null;
    public string Name => Given ?? DefaultName;

    public override void Start() => Letter();

    public override void Morning()
    {
        if (Named) return;
        greeting = State.Day <= 1 && Progress.Level <= 1 && Shop.Guided;
        calmSince = -1;
        if (!greeting) Shop.Later(NameAfter, OpenCard);
    }

    public override void Step()
    {
        if (!greeting) return;
        if (!Shop.Quiet || Camera.Busy)
        {
            if (calmSince >= 0) Hud.Coach(null);
            calmSince = -1;
            return;
        }
        bool begins = calmSince < 0;
        if (begins) calmSince = Time.Now;
        float calm = Time.Now - calmSince;
        if (!Shop.CatCare.Met)
        {
            if (calm >= LookRoundSeconds) Shop.CatCare.Meet();
        }
        else if (begins) Hud.Coach(Tr.Get("Merhaba, ben Ruvev! Dükkân seni bekliyordu. Önce adını koyalım."));
        else if (calm >= GreetingSeconds || calm > GreetingHeard && Pointer.Pressed) OpenCard();
    }

    void OpenCard()
    {
        greeting = false;
        Hud.Coach(null);
        if (!Named) Ask(firstMorning: true);
    }

    public void Ask(bool firstMorning, Action? back = null) => new NamingCard(this).Show(firstMorning, back);

    public void Rename(string name)
    {
        var first = !Named;
        name = ShelfSigns.CleanName(name, LongestName);
        State.Data.shopName = name.Length == 0 ? DefaultName : name;
        State.MarkDirty();
        Letter();
        foreach (var till in Shop.Tills.All) till.Screens.ShowCardReader(null);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.F(first ? FirstWords : "Tabela: {0}", Name));
    }

    // Whoever gave it no name learns where that can be done later.
    string FirstWords => Given == null ? "Adı şimdilik {0}: istersen ileride Düzenle'den değiştir" : "{0} açılmaya hazır!";

    // On every board that bears it. Until the shop has one, the board over the door says what it is: the game's name stands above.
    void Letter()
    {
        var board = Given ?? InTwoLines(Tr.Get("mahallenin en tatlı marketi"));
        var texts = new List<WorldText>();
        World.Gather(texts);
        foreach (var text in texts)
            if (text.Node.Name == Names.ShopNameSign) (text.Text, text.Font) = (board, Catalog.Signs(board));
    }

    /// <summary>Parts a name into two lines where they become most alike.</summary>
    public static string InTwoLines(string words)
    {
        var gaps = Enumerable.Range(0, words.Length).Where(at => words[at] == ' ');
        var gap = gaps.DefaultIfEmpty(-1).MinBy(at => Math.Abs(2 * at + 1 - words.Length));
        return gap < 0 ? words : words[..gap] + '\n' + words[(gap + 1)..];
    }
}
