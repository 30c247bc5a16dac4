/*
 * Runs the dialogs in which the player names a unit or a till, and points a hand at a unit's
 * board. Both dialogs begin in NameCard, which lays out a sample sign beside a text field, and end
 * in Answers, which closes the modal before it passes the text to a save callback. Until then only
 * the sample changes: ShowName keeps the picked category in a local and gives it to Signs on
 * saving. PointAt works apart from them, with one hand and one tween kept between calls.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

// The cards that give a unit or a till its own name, and the hand that shows where a unit's sign hangs.
partial class SignCard
{
    /// <summary>
    /// Tiles must be built exactly this wide, because Logos reckons its scroll distances from this
    /// width plus StackGap.
    /// </summary>
    const float LogoWidth = 220;
    const float LogoHeight = 230;
    /// <summary>The letters that are left out of a name which a player types.</summary>
    public const string UnwantedLetters = "\t\n\r" + ShelfSigns.DroppedLetters;

    /// <summary>
    /// Made at the first PointAt and used again after that.
    /// </summary>
    IdleHand? hand;
    /// <summary>
    /// The run that moves the hand now; a new one must kill it first.
    /// </summary>
    Tween? handRun;

    // The sign to write on, and what it says by itself.
    (RectNode Rows, Image Wood, Image Goods, Label Says, TextField Field) NameCard(float height, string icon, string title, Color color,
        string current, string automatic, Action? back)
    {
        // A till's card is 590 high and a unit's 916: the 326 more hold a title of 60, tiles of
        // 230 and the gaps.
        var card = Hud.OpenModal(new(1500, height));
        Header(card, icon, title, color);
        Hud.AddCross(card, back);
        var rows = Body(Column(card));
        var top = Filling(Row(rows, 28), 170);
        var (sign, wood, goods, row) = Sign(top, "Sign", color, Catalog.Icon(icon), 136);
        Filling(sign.Rect);
        var field = NameField(row, ShelfSigns.LongestName, Tr.Get("Kendi adını yaz"), current);
        Filling(field.Rect, 126);
        Writes(Act(top, "ClearName", Tr.Get("Sil"), Palette.Cream, 220, 110, () => Shop.Sounds.Click(), 40), field, "");
        return (rows, wood, goods, Line(rows, AutoLine(automatic), PlainText, SoftInk, Align.Center), field);
    }

    void Answers(RectNode rows, TextField field, Action<string> save, Action? back)
    {
        Space(rows);
        var answers = Filling(Row(rows), 116);
        Act(answers, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 360, 0, () => Leave(null), 40);
        Space(answers);
        Main(Act(answers, "SaveName", Tr.Get("Kaydet"), Palette.Coral, 460, 0, () => Leave(field.Text), 46));
        field.Entered = Leave;

        void Leave(string? typed)
        {
            // The modal closes before save and back run, so that back may open another card in its
            // place.
            Hud.CloseModal(quiet: back != null);
            // Null comes from Cancel and saves nothing. An empty string is an answer too: it takes
            // the own name away, and the automatic text returns.
            if (typed != null) save(typed);
            back?.Invoke();
        }
    }

    // `automatic` is empty for a unit on which nothing stands yet: its sign is bare.
    static string AutoLine(string automatic) => automatic.Length > 0
        ? Tr.F("Boş bırakırsan tabelada yine <b>{0}</b> yazar", automatic)
        : Tr.Get("Boş bırakırsan tabelada raftaki ürünler yazar");

    public void ShowTillName(string? current, string automatic, Action<string> save)
    {
        var (rows, _, _, _, field) = NameCard(590, "till", Tr.Get("Kasanın adı"), Palette.Coral, current ?? "", automatic, null);
        Answers(rows, field, save, null);
    }

    public void ShowName(Unit? unit, Action? back)
    {
        if (!unit.Alive) return;
        var first = ChosenFor(unit);
        // `first` stays as it was at opening, to tell on saving whether the category changed;
        // `picked` follows the tiles.
        var picked = first;
        var (color, sign) = (unit.Sign.Category?.Color ?? Palette.Mint, unit.Sign);
        var usual = sign.Category?.Name ?? "";
        // The field gets the player's own name and not the sign's Text, else an automatic name
        // would be saved as if typed.
        var (rows, wood, goods, says, field) = NameCard(916, "shelf", Tr.Get("Rafın adı"), color, sign.Name, usual, back);
        var title = Line(rows, Tr.Get("Tabelanın resmi"), PlainText, null, Align.BottomLeft);
        title.Bold = true;
        Filling(title.Rect, 60);
        Logos(rows, ChoicesFor(unit), first, choice =>
        {
            // Logos calls this once while it builds, with the starting key if that is among the
            // choices; the comparison keeps that call from selecting the field.
            if (choice.Key != picked) field.Select(after: true);
            picked = choice.Key;
            (wood.Color, goods.Sprite, says.Text) = (choice.Color, choice.Picture, AutoLine(choice.Says));
        });
        Answers(rows, field, typed =>
        {
            // The unit may have gone while the card was open.
            if (!unit.Alive) return;
            // The category goes first, because SetName's toast reads the sign's text, which falls
            // back to the category when the name is empty. An unchanged pick is skipped, which
            // spares its toast and sound.
            if (picked != first) signs.SetCategory(unit, picked);
            signs.SetName(unit, typed);
        }, back);
    }

    // The sign's category, chosen together with the name.
    void Logos(RectNode rows, List<Choice> choices, string first, Action<Choice> pick)
    {
        const float pitch = LogoWidth + StackGap;
        const float lastGap = 6;                                          // canvas units of the last gap that neither row nor list has
        // A key that isn't found gives -1, which becomes the first tile. The list must not be
        // empty, since Mark reads the chosen entry.
        var chosen = Math.Max(0, choices.FindIndex(choice => choice.Key == first));
        var (space, window) = (Space(rows, 0, LogoHeight), new Vector2(6 * pitch - lastGap, LogoHeight));
        // With eight choices the list is 8 pitches long less the last gap and the window 6 less
        // the same, so 2 pitches are left to scroll. The middle of choice 3 lies at 3.5 pitches.
        var list = ScrollRow("Logos", space, default, window, choices.Count * pitch - lastGap, (chosen + 0.5f) * pitch, pitch);
        var row = UIBuild.Stretch(Row(list), 0, 0, 8, 8);
        var tiles = new Image[choices.Count];
        for (var i = 0; i < tiles.Length; i++)
        {
            // The click needs a copy: a for loop has one `i` for all closures, and it would stand
            // past the last tile by then.
            var index = i;
            var tile = tiles[i] = Cell(row, $"Logo_{i}");
            Sized(tile.Rect, LogoWidth, 0);
            var told = UIBuild.Stretch(Column(tile.Node, 6, Align.Center), 10, 10, 12, 12);
            var disc = Picture(told, Catalog.Disc, 120);
            disc.Color = choices[i].Color;
            Picture("Ground", disc.Node, Catalog.Disc, Middle, default, 102).Color = discGround;
            Picture("Icon", disc.Node, choices[i].Picture, Middle, default, 84);
            Filling(Line(told, choices[i].Name, 30, null, Align.Center).Rect, 62);
            tile.Node.Add(new Button { Target = tile, Tinted = false, Clicked = () =>
            {
                Mark(index);
                Juice.Squash(tile.Node, 0.06f, 0.2f);
                Shop.Sounds.Click();
            } });
        }
        // Only after the loop, as Mark colours every tile. It also calls pick, so the sample sign
        // starts out through the same path as a tap.
        Mark(chosen);

        void Mark(int on)
        {
            for (var i = 0; i < tiles.Length; i++)
                tiles[i].Color = i == on ? Color.Lerp(choices[i].Color, Color.White, 0.62f) : Color.White;
            pick(choices[on]);
        }
    }

    public void PointAt(Unit? unit, float seconds)
    {
        if (!unit.Alive) return;
        hand ??= new(Hud.Root, "SignHand");
        // The old run ends before the hand is shown, because its OnKill resets the hand and would
        // undo a later show.
        handRun?.Kill();
        hand.Reset();
        hand.ShowNow();
        // The step closes over its own tween and not handRun, which may already hold a newer one.
        Tween run = null!;
        run = handRun = Tween.Value(0, 1, seconds, _ =>
        {
            // The place is worked out anew at each step, so the hand keeps to the board while the
            // view moves. Once the sign is out of sight the run ends early.
            if (InSight(unit) && hand.Ready("sign")) hand.Point(Shop.ScreenPoint(unit.Sign.BoardPlace));
            else run?.Kill();
        }).Real().With(Hud).OnKill(hand.Reset);
    }

    bool InSight(Unit unit) =>
        Shop.Mode == ShopMode.Shelf && Shop.ShelfView.Unit == unit && !Hud.ModalOpen && unit.Sign.Visible;
}
