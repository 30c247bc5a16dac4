using static Pennyway.CardKit;

namespace Pennyway;

/// Letters from the regulars: a new one with its gift, and the kept ones, page by page.
sealed class LetterCard(MarketDirector shop) : HudPart(shop)
{
    public void Show(RegularDefinition regular, int index, int gift, Action? closed)
    {
        var face = OpenLetter(Tr.Get(gift > 0 ? "Bir mektup geldi!" : "Mektup"), out var page);
        page.Fill(Shop, regular, index);
        if (gift > 0) Words(face, "Gift", Tr.F("Hediye: <b>+{0}</b>", Money.Whole(gift)), 44, Palette.Coral, Align.Left, default, new(60, 60), new(600, 80));
        EndButton(face, "Close", Tr.Get("Teşekkürler"), closed);
    }

    public void ShowKept(IReadOnlyList<(RegularDefinition Regular, int Index)> letters, Action? closed)
    {
        if (letters.Count == 0) return;
        var face = OpenLetter(Tr.Get("Mektup"), out var page);
        var count = Words(face, "Count", "", 40, Faded, Align.Right, Vector2.One, new(-60, -64), new(200, 60));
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

    sealed record LetterPage(RectNode Plate, Label Sender, Label Body, Label Signature)
    {
        public void Fill(MarketDirector shop, RegularDefinition regular, int index)
        {
            Plate.Child("Portrait")?.Destroy();
            Portrait(Plate, regular, known: true);
            Sender.Text = regular.Name + "  ·  " + shop.Regulars.Title(regular);
            Body.Text = index >= 0 && index < regular.Letters.Count ? "<i>" + regular.Letters[index] + "</i>" : "";
            Signature.Text = "- " + regular.Name;
        }
    }

    RectNode OpenLetter(string title, out LetterPage page)
    {
        var face = Hud.OpenModal(new(1240, 820));
        if (face.Parent!.Get<Image>() is { } paper) paper.Color = LetterPaper;
        var plate = UIBuild.Panel("Plate", face, Plate, raycast: false).Rect;
        UIBuild.Anchor(plate, TopLeft, new(50, -40), new(190, 220));
        Words(face, "Title", title, 60, Palette.Coral, Align.Left, TopLeft, new(276, -56), new(700, 76)).Bold = true;
        var sender = Words(face, "Sender", "", 34, Palette.Ink, Align.Left, TopLeft, new(276, -138), new(880, 50));
        var body = Words(face, "Body", "", 46, Palette.Ink, Align.TopLeft, TopMiddle, new(0, -286), new(1120, 310));
        Wrapped(body, 32, 46, 0);
        page = new(plate, sender, body, Words(face, "Signature", "", 36, Palette.Ink, Align.Right, new(1, 0), new(-60, 190), new(700, 50)));
        return face;
    }

    void EndButton(RectNode face, string name, string text, Action? closed, Color? colour = null)
    {
        var end = UIBuild.Button(name, face, text, colour ?? Palette.Coral, 48, () =>
        {
            Hud.CloseModal();
            closed?.Invoke();
        });
        UIBuild.Anchor(end.Rect, new(1, 0), new(-50, 40), new(380, 120));
    }

    Button LetterArrow(string name, RectNode card, float x, float turn, Action press)
    {
        var button = UIBuild.Button(name, card, "", Palette.Lilac, 48, press);
        UIBuild.Anchor(button.Rect, default, new(x, 40), new(150, 120));
        Icon(UIBuild.Face(button), "arrow", Middle, default, 76).Node.LocalRotation = Maths.Euler(0, 0, turn);
        return button;
    }
}
