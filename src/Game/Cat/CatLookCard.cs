using static Pennyway.CardKit;

namespace Pennyway;

/// Why the card on the cat's looks is open: on the first morning, later for whoever never met her, or because the player asked.
enum CatLook { Meeting, Offer, Change }

/// The card on which the player picks the cat's coat and name.
sealed class CatLookCard(CatCare care) : HudPart(care.Shop)
{
    const int Suggestions = 6, LongestName = 14;

    /// Those that go with any coat.
    static readonly string[] known = ["Minnoş", "Zeytin", "Fıstık", "Tarçın", "Pofuduk", "Mırmır", "Bal"];
    static readonly Color well = new(0.953f, 0.902f, 1);

    string[] others = [];                                                 // names that stay while coats are tried
    int chosen;
    Image[] rings = [];
    Image face = null!;
    Label shown = null!;
    TextField field = null!;
    RectNode chips = null!;

    public void Show(int coat, string name, CatLook why = CatLook.Change)
    {
        bool meeting = why == CatLook.Meeting, asked = why == CatLook.Change;
        chosen = CatCoats.Clamp(coat);
        var card = Hud.OpenModal(new(1500, 900));
        Header(card, "cat", Tr.Get(meeting ? "Kediyle tanış" : "Kedinin adı ve rengi"), Palette.Lilac);
        if (asked) Hud.CloseThen(card, () =>
        {
            care.WearSavedCoat();
            care.OpenCorner();
        });
        Portrait(card);

        float top = asked ? -150 : -216;
        if (!asked) Words(card, "Intro", Tr.Get(meeting ? "Bir renk seç ve ona bir isim ver." : "Artık kedinin rengini ve adını sen seçebilirsin."), 32, Faded, Align.Left, TopLeft, new(590, -150), new(870, 50));
        Name(card, name, top);
        var grid = UIBuild.Anchor(UIBuild.Rect("Coats", card), TopLeft, new(590, top - 330), new(870, 290));
        rings = new Image[CatCoats.Count];
        for (int i = 0; i < rings.Length; i++) rings[i] = CoatTile(grid, i);
        Buttons(card, why);
    }

    void Portrait(RectNode card)
    {
        var look = UIBuild.Anchor(UIBuild.Rect("Look", card), TopLeft, new(30, -140), new(520, 470));
        Rays(look, new(0, 20), 470, new(1, 0.86f, 0.55f, 0.55f));
        Picture("Well", look, Catalog.Disc, Middle, new(0, 20), 340).Color = well;
        var breath = UIBuild.Anchor(UIBuild.Rect("Breath", look), Middle, new(0, 20), new(318));
        breath.ScaleTo(new Vector3(1.03f, 0.975f, 1), 1.4f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(breath);
        face = Picture("Face", breath, care.Face(chosen), Middle, default, 318);
        Answers(face, cat: true);
        shown = Words(look, "Coat", CatCoats.All[chosen].Shown, 42, Palette.Ink, Align.Center, BottomMiddle, new(0, -14), new(500, 60));
    }

    void Name(RectNode card, string name, float top)
    {
        field = NameField(card, TopLeft, new(590, top), new(870, 112), LongestName, Tr.Get("Kedinin adı"), Tr.CleanCatName(name) == Tr.DefaultCat ? Suggestion(Tr.DefaultCat) : name);
        chips = UIBuild.Anchor(UIBuild.Rect("Suggestions", card), TopLeft, new(590, top - 132), new(870, 176));
        others = [.. known.OrderBy(_ => Dice.Free.Value()).Take(Suggestions - 1)];
        Suggest();
    }

    void Buttons(RectNode card, CatLook why)
    {
        var offer = why == CatLook.Offer;
        var done = UIBuild.Button("CatOk", card, Tr.Get("Tamam"), Palette.Coral, 46, () =>
        {
            Hud.CloseModal();
            Voice?.Animals.Meow();
            care.SetLook(chosen, field.Text, cheer: why != CatLook.Meeting);
            if (why == CatLook.Change) care.OpenCorner();
        });
        UIBuild.Anchor(done.Rect, default, new(offer ? 300 : 110, 30), new(offer ? 260 : 340, 110));
        field.Entered = _ => done.Clicked?.Invoke();
        if (offer) UIBuild.Anchor(UIBuild.Button("Close", card, Tr.Get("Sonra"), Palette.Cream, 40, () =>
        {
            Hud.CloseModal();
            care.Leave();
        }).Rect, default, new(40, 30), new(240, 110));
        Beckon(done);
    }

    void Choose(int next)
    {
        if (next == chosen) return;
        (rings[chosen].Color, rings[next].Color) = (CardLip, Palette.Coral);
        chosen = next;
        Juice.Squash(rings[next].Node, 0.12f, 0.3f);
        (face.Sprite, shown.Text) = (care.Face(next), CatCoats.All[next].Shown);
        face.Node.StopTweens();
        face.Node.Scale = new(0.85f);
        face.Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Real().With(face.Node);
        Voice?.Click();
        care.Preview(next);
        Suggest();
    }

    Image CoatTile(RectNode grid, int coat)
    {
        const int inRow = 7, size = 116, across = 124, down = 145;
        var ring = UIBuild.Panel("Coat" + Number(coat), grid, coat == chosen ? Palette.Coral : CardLip);
        UIBuild.Anchor(ring.Rect, TopLeft, new(across * (coat % inRow), -down * (coat / inRow)), new(size));
        var plate = UIBuild.Panel("Plate", ring.Node, Color.White, raycast: false);
        UIBuild.Stretch(plate.Rect, 7, 7, 7, 7);
        Picture("Face", plate.Node, care.Face(coat), Middle, default, size - 20);
        var button = ring.Node.Add(new Button());
        button.Clicked += () => Choose(coat);
        return ring;
    }

    /// The coat's own name leads; the others stay, so that none changes under the finger.
    void Suggest()
    {
        while (chips.Children.Count > 0) chips.Children[0].DestroyNow();
        string[] names = [CatCoats.All[chosen].Name, .. others];
        for (int i = 0; i < names.Length; i++)
        {
            var text = Suggestion(names[i]);
            var chip = UIBuild.Button("Name" + Number(i), chips, text, Palette.Cream, 34, () =>
            {
                field.Text = text;
                Juice.Squash(field.Node, 0.06f, 0.22f);
                Voice?.Click();
            });
            UIBuild.Anchor(chip.Rect, TopLeft, new(295 * (i % 3), -92 * (i / 3)), new(275, 80));
            chip.Node.Scale = Vector3.Zero;
            chip.Node.ScaleTo(1, 0.22f).Ease(Ease.OutBack).Delay(0.04f * i).Real().With(chip.Node);
        }
    }

    static string Suggestion(string name) => Tr.Plain(name + "|kedi adı");
}
