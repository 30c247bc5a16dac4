/// <summary>`languages out/`: the language is changed in the middle of a day of a grown shop, through all thirteen;
/// a picture after each change, and every text that stays in the language before (the street's own signs do).
/// `languages out/ de ja`: only through these.</summary>
static class LanguageViews
{
    /// <summary>
    /// Gives the number of texts left in the previous language, added up over all changes, so 0
    /// means that every change was complete.
    /// </summary>
    public static int Photograph(string folder, int seed, string language, GrownShop grown, string[] only)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        Device.Language = language;
        var shop = host.Play(grown, out var hands).Shop;
        hands.Wait(3);
        shop.Hud.CloseModal(quiet: true);
        shop.Day.Open();
        hands.Wait(20);
        var left = 0;
        // The starting language comes last, so the change back into it is tested as well.
        foreach (var next in only.Length > 0 ? only : [.. Translations.Tables.Languages.Where(code => code != language), language])
        {
            // Read before SetLanguage, while Loc.Language is still the one being left.
            var before = Texts(Loc.Language);
            shop.Optional<ILocalization>()!.SetLanguage(next);
            // The change brings a new ShopDirector. This waits in half seconds, 20 seconds at
            // most, for one that is alive, out of the menu and not the old one.
            for (var half = 0; half < 40 && (World.First<ShopDirector>() is not { Alive: true, InMenu: false } now || now == shop); half++) hands.Wait(0.5);
            shop = World.First<ShopDirector>()!;
            hands.Wait(4);
            DrawPhase.Unwatched = false;
            DrawPhase.Draw();
            hands.Wait(0.04);
            host.Take(folder, next);
            var own = Texts(next).Values.ToHashSet(StringComparer.Ordinal);
            foreach (var text in Shown().Distinct())
            {
                // A text counts only if it equals a whole entry of the language before. Passed
                // over are words that the new language shares and the shop's own name; a text with
                // a number filled in matches no entry.
                if (own.Contains(text) || text == shop.Naming.Name || !before.ContainsValue(text)) continue;
                Console.WriteLine($"{next}: still says \"{text}\"");
                left++;
            }
            var (opened, day) = (shop.Day.Trading, shop.State.Day);
            Console.WriteLine($"{next}: day {day}, {(opened ? "the shop is open" : "the shop is closed")}, {Shown().Count()} texts");
        }
        return left;
    }

    /// <summary>
    /// The first row of a repeated key wins, as ToDictionary would throw on a second. The written
    /// \n becomes a real line break, as in the texts on screen.
    /// </summary>
    static Dictionary<string, string> Texts(string language) =>
        Translations.Tables.Read(language).DistinctBy(static row => row.Key)
            .ToDictionary(static row => row.Key, static row => row.Text.Replace("\\n", "\n", StringComparison.Ordinal));

    static IEnumerable<string> Shown()
    {
        List<Label> labels = [];
        List<WorldText> signs = [];
        World.Gather(labels);
        World.Gather(signs);
        // Hidden nodes, street signs and texts without any letter, such as bare numbers, drop out
        // here.
        return labels.Where(static label => label.Node.ActiveInTree).Select(static label => label.Text).Concat(signs.Where(static sign => sign.Node.ActiveInTree && !sign.Node.Name.StartsWith(Names.StreetSign, StringComparison.Ordinal)).Select(static sign => sign.Text)).Where(static text => text.Any(char.IsLetter));
    }
}
