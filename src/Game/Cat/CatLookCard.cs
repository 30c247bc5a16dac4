/*
 * Lets the player try coats on the cat and name her, and saves both at "Tamam". Show sets the
 * chosen coat first, since the portrait, the suggestions and the rings are drawn from it. A tap on
 * a coat goes through Choose, which only previews it on the cat; SetLook saves it, while the cross
 * and "Sonra" put the saved coat back on. CatCare keeps one such object for later openings, so
 * Show has to set the fields afresh.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Why the card on the cat's looks is open:
/// on the first morning, later for whoever never met her, or because the player asked.</summary>
enum CatLook { Meeting, Offer, Change }

/// <summary>The card on which the player picks the cat's coat and name.</summary>
sealed class CatLookCard(CatCare care) : HudPart(care.Shop)
{
    const int Suggestions = 6;
    const int LongestName = 14;
    const int CoatsInRow = 7;                                             // coats

    // Those that go with any coat.
    static readonly string[] known = ["Minnoş", "Zeytin", "Fıstık", "Tarçın", "Pofuduk", "Mırmır", "Bal"];
    static readonly Color well = new(0.953f, 0.902f, 1);

    string[] otherNames = [];                                             // names that stay while coats are tried
    int chosen;
    /// <summary>
    /// Set when the field changes, cleared by a tap on a suggestion; Choose passes it on when it
    /// selects the field again.
    /// </summary>
    bool ownName;                                                         // a name of the player's own
    Image[] rings = [];
    Image face = null!, small = null!;                                    // the small one stands in the heading
    Label shown = null!;
    TextField field = null!;
    RectNode chips = null!;

    public void Show(int coat, string name, CatLook why = CatLook.Change)
    {
        bool meeting = why == CatLook.Meeting, asked = why == CatLook.Change;
        chosen = CatCoats.Clamp(coat);
        var card = Hud.OpenModal(new(1500, asked ? 800 : 880));
        var header = Header(card, "cat", Tr.Get(meeting ? "Kediyle tanış" : "Kedinin adı ve rengi"), Palette.Lilac);
        small = header.Child("Icon")!.Get<Image>()!;
        small.Sprite = care.Face(chosen);
        // The player came from the corner card, so the cross leads back there, once the tried coat
        // is off again.
        if (asked) Hud.AddCross(card, () =>
        {
            care.WearSavedCoat();
            care.OpenCorner();
        });
        var body = Body(Row(card, 40));
        var left = Sized(Column(body, 14, Align.Center), 460, 0);
        Portrait(Space(left, 460));
        shown = Line(left, CatCoats.All[chosen].DisplayName, 44, align: Align.Center);
        var ways = Filling(Row(left), height: 120);

        var right = Filling(Column(body, 18));
        if (!asked)
            Line(right, Tr.Get(meeting ? "Rengini seç, adını koy." : "Artık kedinin rengi de senden, adı da."), 34,
                Faded);
        var written = Tr.CleanCatName(name) == Tr.DefaultCat ? Suggestion(Tr.DefaultCat) : name;
        // Changed is hooked up only after the field has its first text, which so doesn't count as
        // the player's own.
        field = NameField(right, 116, LongestName, Tr.Get("Kedinin adı"), written);
        (ownName, field.Changed) = (false, _ => ownName = true);
        chips = Filling(Column(right, 10), height: 200);
        // Five of the seven, shuffled; with the coat's own name they make the six suggestions.
        otherNames = [.. known.OrderBy(_ => Dice.Free.Value()).Take(Suggestions - 1)];
        Suggest();
        rings = new Image[CatCoats.CoatCount];
        foreach (var few in Enumerable.Range(0, rings.Length).Chunk(CoatsInRow))
        {
            var row = Filling(Row(right, 8, Align.Center));
            // The place in rings is the coat's number, which Choose relies on.
            foreach (var one in few) rings[one] = CoatTile(row, one);
        }
        Buttons(ways, why);
    }

    void Portrait(RectNode look)
    {
        const float size = 400;
        Rays(look, default, 1.3f * size, new(1, 0.86f, 0.55f, 0.55f));
        Picture("Well", look, Catalog.Disc, Middle, default, size).Color = well;
        var breath = UIBuild.Anchor(UIBuild.Rect("Breath", look), Middle, default, new(size - 24));
        breath.ScaleTo(new Vector3(1.03f, 0.975f, 1), 1.4f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(breath);
        face = Picture("Face", breath, care.Face(chosen), Middle, default, size - 24);
        Answers(face, cat: true);
    }

    /// <summary>
    /// At the first meeting there is neither "Sonra" here nor a cross in Show: the card offers
    /// "Tamam" alone.
    /// </summary>
    void Buttons(RectNode ways, CatLook why)
    {
        if (why == CatLook.Offer) Act(ways, "Close", Tr.Get("Sonra"), Palette.Cream, 0, 0, () =>
        {
            Hud.CloseModal();
            care.Leave();
        }, 40);
        var done = Main(Act(ways, "CatOk", Tr.Get("Tamam"), Palette.Coral, 0, 0, () =>
        {
            Hud.CloseModal();
            Voice?.Animals.Meow();
            // At the first meeting cheer is off, and SetLook saves without its toast and sparkle.
            care.SetLook(chosen, Written(), cheer: why != CatLook.Meeting);
            if (why == CatLook.Change) care.OpenCorner();
        }, 50));
        // Enter runs the button's own handler, so both ways save alike.
        field.Entered = _ => done.Clicked?.Invoke();
    }

    // Without a name she takes the one that her coat suggests.
    string Written() => string.IsNullOrWhiteSpace(field.Text) ? Suggestion(CatCoats.All[chosen].Name) : field.Text;

    void Choose(int next)
    {
        if (next == chosen) return;
        (rings[chosen].Color, rings[next].Color) = (CardLip, Palette.Coral);
        // The rings above needed the old number; Suggest below and Written later need the new one.
        chosen = next;
        Juice.Squash(rings[next].Node, 0.12f, 0.3f);
        (face.Sprite, shown.Text) = (care.Face(next), CatCoats.All[next].DisplayName);
        small.Sprite = face.Sprite;
        // Quick taps would otherwise leave two tweens pulling at one scale. The breathing sits on
        // the parent node and goes on.
        face.Node.StopTweens();
        face.Node.Scale = new(0.85f);
        face.Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Real().With(face.Node);
        Voice?.Click();
        care.Preview(next);
        // The name in the field stays as it is; only an empty one follows the coat, through
        // Written.
        Suggest();
        field.Select(after: ownName);
    }

    Image CoatTile(RectNode row, int coat)
    {
        const float size = 124;
        var ring = UIBuild.Panel("Coat" + Number(coat), row, coat == chosen ? Palette.Coral : CardLip);
        Sized(ring.Rect, size, size);
        var plate = UIBuild.Panel("Plate", ring.Node, Color.White, raycast: false);
        UIBuild.Stretch(plate.Rect, 7, 7, 7, 7);
        Picture("Face", plate.Node, care.Face(coat), Middle, default, size - 18);
        var button = ring.Node.Add(new Button());
        button.Clicked += () => Choose(coat);
        return ring;
    }

    // The coat's own name leads; the others stay, so that none changes under the finger.
    void Suggest()
    {
        while (chips.Children.Count > 0) chips.Children[0].DestroyNow();
        // Six names in rows of three. They are numbered before they are split, so the second row
        // goes on at index 3.
        string[] names = [CatCoats.All[chosen].Name, .. otherNames];
        foreach (var few in names.Index().Chunk(3))
        {
            var row = Filling(Row(chips, 12));
            foreach (var (i, name) in few) Suggest(row, i, Suggestion(name));
        }
    }

    void Suggest(RectNode row, int index, string name)
    {
        Settle(Act(row, "Name" + Number(index), name, Palette.Cream, 0, 0, TakeName).Node, 0.22f, 0.04f * index);

        // The text is set before the flag: if setting it raises Changed, ownName still ends up
        // false.
        void TakeName()
        {
            (field.Text, ownName) = (name, false);
            field.Select();
            Juice.Squash(field.Node, 0.06f, 0.22f);
            Voice?.Click();
        }
    }

    /// <summary>
    /// The chips, the default name and the name for an empty field come through here, so that one
    /// name reads alike in each place.
    /// </summary>
    static string Suggestion(string name) => Tr.Plain(name + "|kedi adı");
}
