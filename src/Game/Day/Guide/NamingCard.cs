using static Pennyway.CardKit;

namespace Pennyway;

/// The card on which the shop gets its name.
sealed class NamingCard(ShopNaming naming) : HudPart(naming.Shop)
{
    const int Suggestions = 6, SuggestionsInRow = 3;

    // A shop's name is one of the first and one of the last.
    static readonly string[] FirstNames =
    [
        "Ruvev", "Güneşli", "Bereket", "Neşeli", "Papatya", "Mavi Kapı", "Tatlı Köşe", "Güler Yüz", "Lale", "Kırmızı Tente", "Mahalle", "Sepet",
    ];
    static readonly string[] LastNames = ["Bakkal", "Market|ad", "Bakkaliye", "Dükkânı", "Market|ad"];

    public void Show(bool firstMorning)
    {
        var card = Hud.OpenModal(new(1200, 720));
        Header(card, "sign", Tr.Get(firstMorning ? "Dükkânına bir ad ver" : "Dükkânın adı"), Palette.Coral);
        if (!firstMorning) Hud.CloseThen(card, null);
        if ((CatCoats.Face(Catalog.CatCoat) ?? Assets.Get<Sprite>("UI/logo_avatar")) is { } cat) Answers(Picture("Cat", card, cat, new(1, 1), new(-190, 62), 190), cat: true);     // it looks over the card's edge

        var field = NameField(card, TopMiddle, new(0, -160), new(900, 120), ShopNaming.LongestName, Tr.Get("Dükkânın adı"), naming.Given ?? "");

        var chips = UIBuild.Anchor(UIBuild.Rect("Suggestions", card), new(0.5f, 1), new(0, -310), new(1100, 200));
        Suggest(chips, field);
        var shuffle = UIBuild.Button("Shuffle", card, Tr.Get("Karıştır"), Palette.Cream, 40, () =>
        {
            Shop.Sounds.Click();
            Suggest(chips, field);
        });
        UIBuild.Anchor(shuffle.Rect, new(0), new(60, 40), new(320, 110));
        var done = UIBuild.Button("NameOk", card, Tr.Get("Tamam"), Palette.Coral, 48, () =>
        {
            Hud.CloseModal();
            naming.Rename(field.Text);
        });
        UIBuild.Anchor(done.Rect, new(1, 0), new(-60, 40), new(360, 110));
        field.Entered = _ => done.Clicked?.Invoke();
    }

    void Suggest(RectNode chips, TextField field)
    {
        while (chips.Children.Count > 0) chips.Children[0].DestroyNow();
        var (first, last) = (Tr.All(FirstNames)!, Tr.All(LastNames)!);
        var (names, used) = (new List<string>(), new HashSet<int>());
        while (names.Count < Suggestions)
        {
            var which = Dice.Free.Range(0, first.Length);
            var name = Tr.F("{0} {1}|dükkân adı", first[which], last[Dice.Free.Range(0, last.Length)]);
            if (name.Length <= ShopNaming.LongestName && used.Add(which)) names.Add(name);       // no two that only differ at their end
        }
        var i = 0;
        foreach (var name in names)
        {
            var chip = UIBuild.Button($"Chip_{i}", chips, name, Palette.Cream, 32, () =>
            {
                Shop.Sounds.Click();
                field.Text = name;
            });
            UIBuild.Anchor(chip.Rect, new(0, 1), new(i % SuggestionsInRow * 375 + 175, -(i / SuggestionsInRow) * 100 - 43), new(350, 86)).Pivot = new(0.5f);
            Grow(chip.Node, 0.25f, 0.05f * i);
            i++;
        }
    }
}
