/// <summary>`texts de ja --size 960x540`: opens every card in these languages, or in all thirteen, and tells which texts are cut, tiny,
/// covered or written over each other. `texts de small`: also which had to shrink by more than a quarter,
/// or are smaller than one reads at a glance. `texts ja lines`: every text of several lines, and where they end.</summary>
static class Reading
{
    const float SmallRatio = 0.75f;                                       // of a label's own size
    const float Glance = 13 / 540f;                                       // of the screen's height

    public static int Read(string[] asked, int seed, GrownShop grown)
    {
        var (shrunk, broken) = (asked.Contains("small"), new HashSet<string>());
        var languages = asked.Where(static word => word is not ("small" or "lines")).DefaultIfEmpty("")
            .SelectMany(static word => word == "" ? Translations.Tables.Languages : [word]).ToArray();
        var faults = 0;
        foreach (var language in languages)
        {
            using var host = new HeadlessHost(seed, Days.Size.Width, Days.Size.Height);
            Device.Language = language;
            var hands = new Hands(host);
            var robot = new ShopRobot(hands, grown with { Name = GrownShop.LongestName });
            robot.Begin();
            var walk = new CardWalk(robot, hands);
            if (shrunk) walk.Looked = name => Tell(name, robot.Shop.Hud.OpenCard ?? robot.Shop.Hud.Layer);
            if (asked.Contains("lines")) walk.Looked = _ => broken.UnionWith(Broken());
            walk.Walk();
            foreach (var text in broken) Console.WriteLine(text);
            foreach (var fault in walk.Faults) Console.WriteLine($"{language} {Days.Size.Width}x{Days.Size.Height} {fault}");
            Console.WriteLine($"{language} {Days.Size.Width}x{Days.Size.Height}: {walk.Cards} cards, {walk.Faults.Count} texts that can't be read");
            faults += walk.Faults.Count;
        }
        return faults == 0 ? 0 : 1;
    }

    static IEnumerable<string> Broken()
    {
        List<Label> all = [];
        World.Gather(all);
        return all.Where(static label => label.Node.ActiveInTree).Select(static label => string.Join(" | ", label.Letters.GroupBy(static letter => letter.Line, static letter => letter.Char).Select(static line => string.Concat(line)))).Where(static text => text.Contains(" | "));
    }

    static void Tell(string name, RectNode? card)
    {
        List<Label> all = [];
        card?.Gather(all, inactive: false);
        foreach (var label in all)
        {
            if (string.IsNullOrWhiteSpace(label.Text)) continue;
            var fit = label.Node.Get<LineFit>();
            var pixels = label.Letters.Where(static letter => letter.Visible).Select(static letter => letter.Size)
                .DefaultIfEmpty(label.Size).Min() * Vector3.TransformNormal(Vector3.UnitY, label.Rect.ToWorld).Length();
            if (fit is { Ratio: < SmallRatio } or { GaveUp: true } || pixels < Glance * Screen.Height - 0.05f) Console.WriteLine($"  {name}: {pixels:0.0} pixels, {fit?.Ratio ?? 1:0.00}{(fit is { CutOn: true } ? ", cut" : "")}  {Tr.Plain(label.Text).Replace('\n', ' ')}");
        }
    }
}
