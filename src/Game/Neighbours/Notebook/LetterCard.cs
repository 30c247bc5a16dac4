using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// Letters from the regulars, each with the keepsake that came in it: a new one with its gift, and the kept ones, page by page.
sealed class LetterCard(MarketDirector shop) : HudPart(shop)
{
    public void Show(RegularDefinition regular, int index, int gift, Action? closed)
    {
        var face = OpenLetter(Tr.Get(gift > 0 ? "Bir mektup geldi!" : "Mektup"), out var page);
        page.Fill(Shop, regular, index);
        if (gift > 0)
        {
            Picture("Present", face, Catalog.Icon("gift"), default, new(112, 108), 110);
            Words(face, "Gift", Tr.F("Hediye: <b>+{0}</b>", Money.Whole(gift)), 44, Palette.Coral, Align.Left, default, new(186, 68), new(560, 80));
        }
        EndButton(face, "Close", Tr.Get("Teşekkürler"), closed);
    }

    public void ShowKept(IReadOnlyList<(RegularDefinition Regular, int Index)> letters, Action? closed)
    {
        if (letters.Count == 0) return;
        var face = OpenLetter(Tr.Get("Mektup"), out var page);
        var count = Words(face, "Count", "", 36, Faded, Align.Left, default, new(400, 80), new(200, 60));
        Button? newer = null, older = null;
        int shown = 0;
        if (letters.Count > 1) (newer, older) = (LetterArrow("Newer", face, 50, 90, () => Turn(-1)), LetterArrow("Older", face, 220, -90, () => Turn(1)));
        EndButton(face, "Close", Tr.Get("Kapat"), closed, Palette.Cream);
        Turn(0);

        void Turn(int by)
        {
            if (by != 0) Voice?.Click();
            shown = Math.Clamp(shown + by, 0, letters.Count - 1);
            page.Fill(Shop, letters[shown].Regular, letters[shown].Index);
            count.Text = letters.Count > 1 ? Number(shown + 1) + " / " + Number(letters.Count) : "";
            if (newer != null) newer.Interactable = shown > 0;
            if (older != null) older.Interactable = shown < letters.Count - 1;
        }
    }

    sealed record LetterPage(RectNode Plate, Label Sender, Label Body, Label Signature, RectNode Enclosed)
    {
        public void Fill(MarketDirector shop, RegularDefinition regular, int index)
        {
            foreach (var old in Enclosed.Children.ToArray()) old.Destroy();
            if (index < Keepsakes.Each) KeepsakePicture.Put(Enclosed, shop.Catalog, regular, index, Enclosed.SizeDelta.X / 2, Enclosed.SizeDelta.Y);
            Plate.Child("Portrait")?.Destroy();
            Portrait(Plate, regular, known: true);
            Sender.Text = regular.Name + "  ·  " + shop.Regulars.Title(regular);
            Body.Text = index >= 0 && index < regular.Letters.Count ? regular.Letters[index] : "";
            Signature.Text = regular.Name;
        }
    }

    RectNode OpenLetter(string title, out LetterPage page)
    {
        var face = Hud.OpenModal(new(1240, 860));
        if (face.Parent!.Get<Image>() is { } paper) paper.Color = LetterPaper;
        foreach (var edge in (Vector2[])[TopMiddle, BottomMiddle])
        {
            var stripes = UIBuild.Rect("Airmail", face).Add(new Image { Sprite = Catalog.Icon("airmail"), Fill = Fill.Tiled, TakesTouches = false });
            UIBuild.Anchor(stripes.Rect, edge, new(0, edge.Y > 0 ? -12 : 12), new(1080, 18));
        }
        Stamp(face, Catalog.Heart, Palette.Sky, new(-62, -58), 4);
        var mark = Picture("Postmark", face, Catalog.Icon("ring"), Vector2.One, new(-232, -158), 176);
        mark.Color = Faded.With(0.36f);
        mark.Rect.LocalRotation = Maths.Euler(0, 0, 12);
        UIBuild.Stretch(Fitted(UIBuild.Text("Text", mark.Node, Tr.Get("Posta"), 34, Faded.With(0.42f)), 16).Rect, 34, 34);
        var plate = UIBuild.Panel("Plate", face, Plate, raycast: false).Rect;
        UIBuild.Anchor(plate, TopLeft, new(56, -56), new(190, 216));
        Words(face, "Title", title, 60, Palette.Coral, Align.Left, TopLeft, new(282, -76), new(640, 76)).Bold = true;
        var sender = Words(face, "Sender", "", 34, Palette.Ink, Align.Left, TopLeft, new(282, -158), new(640, 50));
        var body = ByHand(Words(face, "Body", "", 50, Palette.Ink, Align.TopLeft, TopMiddle, new(0, -306), new(1120, 258)));
        Wrapped(body, 32, 50, 0);
        var enclosed = UIBuild.Anchor(UIBuild.Rect("Enclosed", face), BottomMiddle, new(54, 66), new(190, 150));
        (enclosed.Scale, enclosed.LocalRotation) = (new(1.35f), Maths.Euler(0, 0, 5));
        page = new(plate, sender, body, ByHand(Words(face, "Signature", "", 36, Palette.Ink, Align.Right, new(1, 0), new(-128, 186), new(440, 56))), enclosed);
        Picture("Love", face, Catalog.Heart, new(1, 0), new(-92, 214), 62).Rect.LocalRotation = Maths.Euler(0, 0, -12);
        return face;
    }

    void EndButton(RectNode face, string name, string text, Action? closed, Color? colour = null)
    {
        var end = UIBuild.Button(name, face, text, colour ?? Palette.Coral, 48, () =>
        {
            Hud.CloseModal();
            closed?.Invoke();
        });
        UIBuild.Anchor(end.Rect, new(1, 0), new(-56, 48), new(380, 120));
    }

    Button LetterArrow(string name, RectNode card, float x, float turn, Action press)
    {
        var button = UIBuild.Button(name, card, "", Palette.Cream, 48, press);
        UIBuild.Anchor(button.Rect, default, new(x, 48), new(150, 120));
        Icon(UIBuild.Face(button), "arrow", Middle, default, 76).Node.LocalRotation = Maths.Euler(0, 0, turn);
        return button;
    }
}
