/*
 * Builds the modal paper card on which a regular's letter is read: one newly arrived, with its
 * gift, or the kept ones with arrows to page through. Both ways in have OpenLetter lay out an
 * empty sheet, then fill it through the LetterPage it hands out, and add their own pictures or
 * buttons to the strip it returns. Paging fills the same LetterPage again, so the modal stays open
 * while letters change. No money or read marks are handled here; the caller does that in the
 * closed callback.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>Letters from the regulars, each with the keepsake that came in it:
/// a new one with its gift, and the kept ones, page by page.</summary>
sealed class LetterCard(ShopDirector shop) : HudPart(shop)
{
    public void Show(RegularDefinition regular, int index, int gift, Action? closed)
    {
        // A gift of 0 gives the plain title and leaves out the gift picture and the amount.
        var foot = OpenLetter(Tr.Get(gift > 0 ? "Bir mektup geldi!" : "Mektup"), out var page);
        page.Fill(Shop, regular, index);
        if (gift > 0)
        {
            Picture(foot, Catalog.Icon("gift"), 116);
            Line(foot, Tr.F("Hediye: <b>+{0}</b>", Money.Whole(gift)), 46, Palette.Coral);
        }
        EndButton("Ok", foot, Tr.Get("Teşekkürler"), closed);             // a tap beside it closes no letter unread
    }

    public void ShowKept(IReadOnlyList<(RegularDefinition Regular, int Index)> letters, Action? closed)
    {
        // An empty list opens nothing and leaves closed uncalled. It also spares Turn a Clamp with
        // a maximum of -1, which would throw.
        if (letters.Count == 0) return;
        var foot = OpenLetter(Tr.Get("Mektup"), out var page);
        Button? newer = null, older = null;
        // Assigned only after the arrows are made, because their handlers capture it; Turn first
        // reads it at Turn(0), when it is set.
        Label count = null!;
        int shown = 0;
        if (letters.Count > 1)
        {
            newer = LetterArrow("Newer", foot, 90, () => Turn(-1));
            older = LetterArrow("Older", foot, -90, () => Turn(1));
        }
        count = Line(foot, "", 38, Faded);
        EndButton("Close", foot, Tr.Get("Kapat"), closed, Palette.Cream);
        // A step of 0 fills the first page and sets the arrows without the click sound.
        Turn(0);

        void Turn(int by)
        {
            if (by != 0) Voice?.Click();
            // Clamping keeps shown between 0 and Count - 1. With 3 letters, shown at 1 and a step
            // of 1 gives 2: the counter reads 3 / 3 and Older goes dead. Newer steps down because
            // the list comes newest first.
            shown = Math.Clamp(shown + by, 0, letters.Count - 1);
            page.Fill(Shop, letters[shown].Regular, letters[shown].Index);
            count.Text = letters.Count > 1 ? Number(shown + 1) + " / " + Number(letters.Count) : "";
            if (newer != null) newer.Interactable = shown > 0;
            if (older != null) older.Interactable = shown < letters.Count - 1;
        }
    }

    sealed record LetterPage(RectNode Plate, Label Sender, Label Body, Label Signature, RectNode Enclosed)
    {
        public void Fill(ShopDirector shop, RegularDefinition regular, int index)
        {
            // The children are copied first, so that destroying them cannot disturb the walk.
            foreach (var old in Enclosed.Children.ToArray()) old.Destroy();
            // An index outside the regular's texts leaves the body blank and encloses no keepsake,
            // while portrait, sender and signature still appear.
            var known = index >= 0 && index < regular.Letters.Count;
            if (known) KeepsakePicture.Put(Enclosed, shop.Catalog, regular, index, Enclosed.SizeDelta.X / 2, Enclosed.SizeDelta.Y);
            // The last page's portrait has to go first, or portraits would pile up on the plate as
            // pages turn.
            Plate.Child("Portrait")?.Destroy();
            Portrait(Plate, regular, known: true);
            Sender.Text = regular.Name + "  ·  " + shop.Regulars.Title(regular);
            Body.Text = known ? regular.Letters[index] : "";
            Signature.Text = regular.Name;
        }
    }

    // Answers the left of its foot, beside what the letter brought.
    RectNode OpenLetter(string title, out LetterPage page)
    {
        var face = Hud.OpenModal(new(1300, 900));
        if (face.Parent!.Get<Image>() is { } paper) paper.Color = LetterPaper;
        foreach (var edge in (Vector2[])[TopMiddle, BottomMiddle])
        {
            var stripes = UIBuild.Rect("Airmail", face).Add(new Image
            {
                Sprite = Catalog.Icon("airmail"), Fill = Fill.Tiled, TakesTouches = false,
            });
            UIBuild.Anchor(stripes.Rect, edge, new(0, edge.Y > 0 ? -12 : 12), new(1140, 18));
        }
        Stamp(face, Catalog.Heart, Palette.Sky, new(-62, -58), 4);
        var mark = Picture("Postmark", face, Catalog.Icon("ring"), Vector2.One, new(-232, -158), 176);
        mark.Color = Faded.With(0.36f);
        mark.Rect.LocalRotation = Maths.Euler(0, 0, 12);
        UIBuild.Stretch(Fitted(UIBuild.Text("Text", mark.Node, Tr.Get("Posta"), 34, Faded.With(0.42f)), 16).Rect, 34, 34);

        var sheet = UIBuild.Stretch(Column(face, 14), 56, 56, 48, 52);
        var head = Row(sheet, 34);
        var plate = Patch(head, "Plate", Plate, 200, 220, 26);
        var told = Filling(Column(head, 6, Align.Left));
        Line(told, title, 62, Palette.Coral).Bold = true;
        var sender = Line(told, "", 38);
        Space(head, 290, 220);                                            // under stamp and postmark
        var body = ByHand(Filling(Line(sheet, "", 54, align: Align.TopLeft).Rect).Get<Label>()!);
        body.LineSpacing = 0;
        var end = Filling(Row(sheet, 10, Align.Right), 62);
        var signature = ByHand(Line(end, "", 42));
        signature.Node.Name = "Signature";
        Picture(end, Catalog.Heart, 62).Rect.LocalRotation = Maths.Euler(0, 0, -12);

        var foot = Filling(Row(sheet, 20), 124);
        // This part stretches and the keepsake's space follows it, so what the callers add stays
        // left of the keepsake.
        var left = Filling(Row(foot, 20));
        var enclosed = UIBuild.Anchor(UIBuild.Rect("Enclosed", Space(foot, 230, 124)), BottomMiddle, new(0, 14), new(190, 150));
        (enclosed.Scale, enclosed.LocalRotation) = (new(1.35f), Maths.Euler(0, 0, 5));
        page = new(plate, sender, body, signature, enclosed);
        return left;
    }

    /// <summary>
    /// The foot given here is the left part from OpenLetter, so its parent is the whole bottom row
    /// and the button lands after the keepsake. Without a colour the button is coral and becomes
    /// the main one.
    /// </summary>
    void EndButton(string name, RectNode foot, string text, Action? closed, Color? color = null)
    {
        var end = Act(foot.Parent!, name, text, color ?? Palette.Coral, 400, 124, () =>
        {
            // The modal closes before the callback runs, since the callback may open the next
            // card, which a later close would take away.
            Hud.CloseModal();
            closed?.Invoke();
        }, 50);
        if (color == null) Main(end);
    }

    static Button LetterArrow(string name, RectNode foot, float turn, Action press)
    {
        var button = Act(foot, name, "", Palette.Cream, 150, 120, press);
        Icon(UIBuild.Face(button), "arrow", Middle, default, 76).Node.LocalRotation = Maths.Euler(0, 0, turn);
        return button;
    }
}
