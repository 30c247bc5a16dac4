/*
 * Builds the card on which the player tries coats and names for the cat.
 * MarketDirector.OpenCatCard calls ShowCatCard, whose local variable chosen is shared by the
 * tiles, Choose and the CatOk button. A tap on a tile only previews the coat through the director;
 * CatOk hands coat and name to SetCatLook, which saves them. RefreshCat then swaps her old
 * portraits on the screen for the current one.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The card on which the player picks the cat's coat and name.
partial class MarketHud
{
    const int CatSuggestions = 6, LongestCatName = 14;

    /// <summary>
    /// SuggestCatNames draws from these at random and passes each through CatSuggestion, so they
    /// are keys for Tr and not final texts.
    /// </summary>
    static readonly string[] catNames =
        ["Ruvev", "Tekir", "Boncuk", "Minnoş", "Duman", "Zeytin", "Fıstık", "Karamel", "Sarman", "Lokum", "Paşa", "Kömür", "Fındık", "Tarçın", "Pofuduk", "Mırmır", "Benek", "Kurabiye", "Bal"];
    static readonly Color catWell = new(0.953f, 0.902f, 1);

    public void ShowCatCard(int coat, string name)
    {
        int chosen = CatCoats.Clamp(coat);
        var card = OpenModal(new(1500, 900));
        Header(card, "cat", Tr.Get("Kedinin adı ve rengi"), Palette.Lilac);
        // A preview may have left an unsaved coat on her, so this way out puts the saved one back
        // before the corner opens.
        CloseThen(card, () =>
        {
            director.WearSavedCoat();
            director.OpenCatCorner();
        });

        var look = UIBuild.Anchor(UIBuild.Rect("Look", card), TopLeft, new(30, -140), new(520, 470));
        Rays(look, new(0, 20), 470, new(1, 0.86f, 0.55f, 0.55f));
        Picture("Well", look, Catalog.Disc, Middle, new(0, 20), 340).Color = catWell;
        var face = Picture("Face", look, CatFace(chosen), Middle, new(0, 20), 318);
        var shown = Words(look, "Coat", CatCoats.All[chosen].Shown, 42, Palette.Ink, Align.Center, BottomMiddle, new(0, -14), new(500, 60));
        Breathe(face.Rect);

        var box = UIBuild.Panel("Field", card, White);
        UIKit.Skin(box, "slot");
        UIBuild.Anchor(box.Rect, TopLeft, new(590, -150), new(870, 112));
        foreach (var (part, colour) in new[] { ("Placeholder", Faded), ("Text", Palette.Ink) })
            UIBuild.Stretch(UIBuild.Text(part, box.Node, "", 52, colour).Rect, 30, 30, 10, 10);
        // The refused letters include the braces and the bar, which the game's own texts use as
        // marks, as in "{cat}" and "|kedi adı". A cat that still has the default name shows it in
        // the player's language.
        var field = box.Node.Add(new TextField
        {
            Limit = LongestCatName, Placeholder = Tr.Get("Kedinin adı"), Allows = static (_, letter) => !"<>\\{|}".Contains(letter),
            Text = Tr.CleanCatName(name) == Tr.DefaultCat ? CatSuggestion(Tr.DefaultCat) : name,
        });
        var chips = UIBuild.Anchor(UIBuild.Rect("Suggestions", card), TopLeft, new(590, -282), new(870, 176));
        SuggestCatNames(chips, field, chosen);

        var grid = UIBuild.Anchor(UIBuild.Rect("Coats", card), TopLeft, new(590, -480), new(870, 290));
        var rings = new Image[CatCoats.Count];
        for (int i = 0; i < rings.Length; i++) rings[i] = CoatTile(grid, i, i == chosen, Choose);

        var done = UIBuild.Button("CatOk", card, Tr.Get("Tamam"), Palette.Coral, 46, () =>
        {
            CloseModal();
            Voice?.Meow();
            director.SetCatLook(chosen, field.Text);
            director.OpenCatCorner();
        });
        UIBuild.Anchor(done.Rect, default, new(110, 30), new(340, 110));
        Beckon(done);

        void Choose(int next)
        {
            // A second tap on the same coat stops here, so it neither restarts the animation nor
            // redraws the names. The old ring has to lose its colour before chosen is overwritten.
            if (next == chosen) return;
            (rings[chosen].Color, rings[next].Color) = (CardLip, Palette.Coral);
            chosen = next;
            Juice.Squash(rings[next].Node, 0.12f, 0.3f);
            (face.Sprite, shown.Text) = (CatFace(next), CatCoats.All[next].Shown);
            // The endless breathing also drives the scale, so it is stopped before the pop and
            // started again only when the pop has ended at 1.
            face.Node.StopTweens();
            face.Node.Scale = new(0.85f);
            face.Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Real().With(face.Node).OnDone(() => Breathe(face.Rect));
            Voice?.Click();
            director.PreviewCatCoat(next);
            // Only the chips change; a name already typed in the field stays.
            SuggestCatNames(chips, field, next);
        }
    }

    static void Breathe(RectNode face) => face.ScaleTo(new Vector3(1.03f, 0.975f, 1), 1.4f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(face);

    Image CoatTile(RectNode grid, int coat, bool chosen, Action<int> choose)
    {
        // Coat 9 lands in column 2 of row 1, at (248, -145). Seven tiles take 6 * 124 + 116 = 860
        // of the grid's 870, and two rows take 261 of its 290, so a fifteenth coat would need a
        // third row.
        const int inRow = 7, size = 116, across = 124, down = 145;
        var ring = UIBuild.Panel("Coat" + Number(coat), grid, chosen ? Palette.Coral : CardLip);
        UIBuild.Anchor(ring.Rect, TopLeft, new(across * (coat % inRow), -down * (coat / inRow)), new(size));
        var plate = UIBuild.Panel("Plate", ring.Node, White, raycast: false);
        UIBuild.Stretch(plate.Rect, 7, 7, 7, 7);
        Picture("Face", plate.Node, CatFace(coat), Middle, default, size - 20);
        var button = ring.Node.Add(new Button());
        button.Clicked += () => choose(coat);
        return ring;
    }

    /// The coat's own name leads.
    void SuggestCatNames(RectNode area, TextField field, int coat)
    {
        while (area.Children.Count > 0) area.Children[0].DestroyNow();
        List<string> names = [CatCoats.All[coat].Name];
        // Repeated draws are skipped, and the cap of 100 ends the loop even if too few different
        // names turn up.
        for (int draws = 0; draws < 100 && names.Count < CatSuggestions; draws++)
        {
            var name = catNames[Dice.Free.Range(0, catNames.Length)];
            if (!names.Contains(name)) names.Add(name);
        }
        for (int i = 0; i < names.Count; i++)
        {
            var text = CatSuggestion(names[i]);
            var chip = UIBuild.Button("Name" + Number(i), area, text, Palette.Cream, 34, () =>
            {
                field.Text = text;
                Juice.Squash(field.Node, 0.06f, 0.22f);
                Voice?.Click();
            });
            // Three chips to a row: chip 4 sits at (295, -92). Six fill the area, so a larger
            // CatSuggestions needs more room.
            UIBuild.Anchor(chip.Rect, TopLeft, new(295 * (i % 3), -92 * (i / 3)), new(275, 80));
            chip.Node.Scale = Vector3.Zero;
            chip.Node.ScaleTo(1, 0.22f).Ease(Ease.OutBack).Delay(0.04f * i).Real().With(chip.Node);
        }
    }

    static string CatSuggestion(string name) => Tr.Plain(name + "|kedi adı");

    Sprite? ClassicCat => Catalog.IconSource("cat");
    /// <summary>
    /// Face returns null for the classic coat, and the plain icon stands in for it.
    /// </summary>
    Sprite? CatFace(int coat) => CatCoats.Face(coat) ?? ClassicCat;

    /// Every picture of her on the screen wears the coat she wears, and what she says bears her name.
    public void RefreshCat()
    {
        if (Catalog.Icon("cat") is not { } now) return;
        HashSet<Sprite> faces = [];
        // A picture may still show any earlier coat, so the faces of all coats are gathered and
        // matched by sprite. Other images are left alone.
        for (int coat = 0; coat < CatCoats.Count; coat++) if (CatFace(coat) is { } face) faces.Add(face);
        List<Image> images = [];
        root.Gather(images);
        foreach (var image in images) if (image.Sprite is { } sprite && faces.Contains(sprite)) image.Sprite = now;
        CoachBubble.ShowName();
    }
}
