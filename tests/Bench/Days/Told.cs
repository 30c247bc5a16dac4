/// <summary>`told 7 --from saves/3.json`: a line for whatever the shop and its people tell a player in so many days;
/// last, what was told again within a fortnight.
/// `--language en` plays in English.</summary>
sealed class Told(ShopDirector shop)
{
    const int Fortnight = 14;
    const float LookEvery = 0.25f;                                        // seconds

    readonly Dictionary<(string Who, string Line), List<int>> days = [];
    readonly HashSet<(string Who, string Line)> now = [], before = [];
    float lookAt;
    string? scene;                                                        // that shows

    public static int Read(int count, int seed, string language, GrownShop? grown, string from)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        Device.Language = language;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown, from.Length > 0 ? File.ReadAllText(from) : null);
        robot.Begin();
        var (day, clock) = (0, Time.Utc);
        Time.Utc = () => clock().AddDays(day);
        var told = new Told(robot.Shop);
        hands.Looked = told.Listen;
        for (; day < count; day++) robot.PlayDay();
        Console.WriteLine();
        foreach (var ((who, line), heard) in told.days.OrderByDescending(static row => row.Value.Count))
            if (heard.Zip(heard.Skip(1)).Any(static pair => pair.Second - pair.First < Fortnight))
                Console.WriteLine($"{heard.Count,3} × {who}: {line} (days {string.Join(' ', heard)})");
        return 0;
    }

    void Listen()
    {
        if (Time.Real < lookAt) return;
        lookAt = Time.Real + LookEvery;
        before.Clear();
        before.UnionWith(now);
        now.Clear();
        TellScene();
        var hud = shop.Hud;
        Hear("toast", hud.Toasts.ShownLine?.Find<Label>()?.Text);
        if (hud.HintShowing) Hear("hint", hud.Root.Child("Hint")?.Find<Label>()?.Text);
        foreach (var (_, line) in shop.TodayNote.Lines) Hear("note", line);
        foreach (var body in Crowd.Bodies)
            if (body.Node.Alive && body.Node.Child(HeadSigns.Speech)?.Find<WorldText>()?.Text is { } line)
                Hear((body.Walker as Shopper)?.Regular?.Name ?? "somebody", line);
    }

    // What comes by itself, with how many wait for the player meanwhile.
    void TellScene()
    {
        var seen = shop.Joy.Posing ? "a photograph" : Shows("Masthead") ? "a newspaper" : Shows("Postmark") ? "a letter" : null;
        if (seen != null && seen != scene)
            Console.WriteLine($"day {shop.State.Day,2} {shop.Day.Fraction,4:0.00} scene at {Time.Real:0} s: {seen}, {shop.Tills.WaitingForPlayer(arrived: false)} wait");
        scene = seen;

        static bool Shows(string part) => World.Find(part) is { ActiveInTree: true };
    }

    void Hear(string who, string? line)
    {
        if (string.IsNullOrEmpty(line) || !now.Add((who, line)) || before.Contains((who, line))) return;
        Console.WriteLine($"day {shop.State.Day,2} {shop.Day.Fraction,4:0.00} {who}: {line.ReplaceLineEndings(" ")}");
        if (!days.TryGetValue((who, line), out var heard)) days[(who, line)] = heard = [];
        heard.Add(shop.State.Day);
    }
}
