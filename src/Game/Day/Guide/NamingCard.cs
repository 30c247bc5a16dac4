/*
 * Lets the player type a name for the shop or take one of six suggestions. Show builds the card
 * and ties its parts together: a tapped suggestion goes through Take into the field, Shuffle has
 * Suggest deal new ones, and the confirming button hands the field's text to naming.Rename. The
 * typed flag, shared by these callbacks, tells the player's own words from a suggestion.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The card on which the shop gets its name.</summary>
sealed class NamingCard(ShopNaming naming) : HudPart(naming.Shop)
{
    const int Suggestions = 6;
    const int SuggestionsInRow = 3;
    const int LongestOnButton = 16;                                       // letters at full size

    static readonly Vector2 overEdge = new(-190, 62);                     // the cat looks over the card's

    // A shop's name is one of the first and one of the last.
    static readonly string[] firstNames =
    [
        "Ruvev", "Güneşli", "Bereket", "Neşeli", "Papatya", "Mavi Kapı", "Tatlı Köşe", "Güler Yüz", "Lale", "Kırmızı Tente", "Mahalle|ad", "Sepet",
    ];
    static readonly string[] lastNames = ["Bakkal", "Market|ad", "Bakkaliye", "Gıda", "Market|ad"];

    public void Show(bool firstMorning, Action? back)
    {
        var card = Hud.OpenModal(new(1200, 720));
        Header(card, "sign", Tr.Get(firstMorning ? "Dükkânın adı ne olsun?" : "Dükkânın adı"), Palette.Coral);
        // Only the cross gets `back`: it goes unused on the first morning, and confirming a name
        // doesn't call it.
        if (!firstMorning) Hud.AddCross(card, back);
        var cat = CatCoats.Face(Catalog.CatCoat) ?? Assets.Get<Sprite>("UI/logo_avatar");
        if (cat != null) Answers(Picture("Cat", card, cat, new(1, 1), overEdge, 190), cat: true);

        var body = Body(Column(card, 22));
        var (field, typed) = (NameField(body, 120, ShopNaming.LongestName, Tr.Get("Dükkânın adı"), naming.Given ?? ""), false);
        field.Changed = _ => typed = true;
        var chips = Filling(Column(body, 12));
        Suggest(chips, Take);
        var ways = Filling(Row(body), 116);
        Act(ways, "Shuffle", Tr.Get("Başka adlar"), Palette.Cream, 340, 0, () =>
        {
            Shop.Sounds.Click();
            Suggest(chips, Take);
            field.Select(after: typed);
        }, 42);
        Space(ways);
        var done = Main(Act(ways, "NameOk", Tr.Get("Tamam"), Palette.Coral, 400, 0, () =>
        {
            // The text is read after the card has closed, so closing must leave the field
            // readable.
            Hud.CloseModal();
            naming.Rename(field.Text);
        }, 50));
        field.Entered = _ => done.Clicked?.Invoke();

        // The text is set before the flag: should setting it raise Changed, typed still ends as
        // false.
        void Take(string name)
        {
            Shop.Sounds.Click();
            (field.Text, typed) = (name, false);
            field.Select();
        }
    }

    /// <summary>
    /// Old buttons must leave the children at once, or the clearing loop would not end.
    /// </summary>
    void Suggest(RectNode chips, Action<string> take)
    {
        while (chips.Children.Count > 0) chips.Children[0].DestroyNow();
        var (first, last) = (Tr.All(firstNames)!, Tr.All(lastNames)!);
        var (names, used) = (new List<string>(), new HashSet<int>());
        // Needs at least six first names that can make a short enough name, or it would go on
        // drawing.
        while (names.Count < Suggestions)
        {
            var which = Dice.Free.Range(0, first.Length);
            var name = Tr.F("{0} {1}|dükkân adı", first[which], last[Dice.Free.Range(0, last.Length)]);
            // Length is tested first, so a name that is too long doesn't use up its first word.
            // "Güler Yüz Bakkal" has 16 characters and passes; "Güler Yüz Bakkaliye" has 19 and is
            // drawn anew.
            if (name.Length <= LongestOnButton && used.Add(which)) names.Add(name);  // no two that only differ at their end
        }
        foreach (var few in names.Chunk(SuggestionsInRow))
        {
            var row = Filling(Row(chips));
            foreach (var name in few)
            {
                // Counted over both rows, 0 to 5, so the last number given to Settle climbs from 0
                // to 0.25 without starting again in the second row.
                var which = names.IndexOf(name);
                Settle(Act(row, $"Chip_{which}", name, Palette.Cream, 0, 0, () => take(name)).Node, 0.25f, 0.05f * which);
            }
        }
    }
}
