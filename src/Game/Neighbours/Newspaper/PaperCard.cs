using static Pennyway.CardKit;

namespace Pennyway;

/// Two papers about the shop: a special issue for each new star, and the weekly one.
sealed class PaperCard(MarketDirector shop) : HudPart(shop)
{
    const float HalfWide = 655;                                           // of what is printed

    static readonly Color newsprint = Color.Hex("#F6F1E4"), glass = Color.Hex("#CBE6E4"), wood = Color.Hex("#DFAE77");

    public void ShowStar(int star, string headline, IReadOnlyList<(Sprite? Portrait, string Name, string Quote)> quotes, Action? done)
    {
        var face = Sheet(Tr.Get("MAHALLE GAZETESİ"), Tr.F("Özel sayı · {0}. yıldız", star), 900);
        Printed(face, "Headline", headline, 56, Palette.Ink, new(0, -184), new(1300, 80), bold: true);
        StarRow(face, star, new(0, -310), 92);
        float column = 1300f / Math.Max(quotes.Count, 1);
        for (int i = 0; i < quotes.Count; i++)
        {
            var (portrait, name, quote) = quotes[i];
            float x = column * (i + 0.5f) - 650;
            if (portrait.Alive)
            {
                UIBuild.Anchor(UIBuild.Panel("Plate", face, Plate, raycast: false).Rect, TopMiddle, new(x, -398), new(176, 176));
                Picture("Portrait", face, portrait, TopMiddle, new(x, -486), 168);
            }
            Printed(face, "Name", $"<b>{name}</b>", 32, Palette.Ink, new(x, -590), new(column - 40, 44));
            Printed(face, "Quote", $"<i>“{quote}”</i>", 28, Faded, new(x, -636), new(column - 60, 90)).Wrap = Wrap.Normal;
        }
        PaperButton(face, Tr.Get("Tabelaya as"), Palette.Coral, done);
    }

    public void ShowWeek(string headline, WeekSave week, ProductDefinition? best, string challenge, string next, Action? pinned)
    {
        var face = Sheet(Tr.Get("MAHALLE POSTASI"), Tr.Get("Haftalık · geçen hafta dükkânımız"), 900);
        Printed(face, "Headline", headline, 54, Palette.Ink, new(0, -184), new(1300, 80), bold: true);
        (string Value, string Name)[] figures =
        [
            (Grouped(week.served), Tr.Get("Müşteri")), (Grouped(week.units), Tr.Get("Satılan ürün")), (Money.Format(week.takings), Tr.Get("Ciro")), (Grouped(week.threeStarDays), Tr.Get("Üç yıldızlı gün"))
        ];
        float left = best == null ? -HalfWide : -250, wide = HalfWide - left, middle = (left + HalfWide) / 2;
        if (best != null) Photo(face, best, -480);
        for (int i = 0; i < figures.Length; i++)
        {
            var at = new Vector2(middle + wide / 4 * (i % 2 == 0 ? -1 : 1), -276 - 126 * (i / 2));
            Printed(face, "Value", figures[i].Value, 58, Palette.Coral, at, new(wide / 2 - 20, 72), bold: true);
            Printed(face, "Label", figures[i].Name, 28, Faded, at - new Vector2(0, 70), new(wide / 2 - 20, 40));
        }
        Rule(face, new(middle, -528), new(wide, 2));
        if (challenge != "")
        {
            int reached = Math.Min(week.progress, week.target);
            var goal = Printed(face, "Challenge", Tr.F("Geçen haftanın hedefi: {0}  <color=#9A8890>{1}/{2}</color>", challenge, Grouped(reached), Grouped(week.target)), 30, Palette.Ink, new(middle - 130, -540), new(wide - 260, 80));
            Wrapped(goal, 22, 30, -12);
            goal.Align = Align.Left;
            if (week.done)
            {
                var frame = Rounder(UIBuild.Panel("Frame", face, StampRed, raycast: false), 18);
                UIBuild.Anchor(frame.Rect, TopMiddle, new(HalfWide - 120, -543), new(236, 74)).LocalRotation = Maths.Euler(0, 0, 8);
                UIBuild.Stretch(Rounder(UIBuild.Panel("Paper", frame.Node, newsprint, raycast: false), 13).Rect, 5, 5, 5, 5);
            }
            var stamp = Printed(face, "Stamp", Tr.Get(week.done ? "TAMAM" : "Bu sefer olmadı"), week.done ? 44 : 28, week.done ? StampRed : Faded, new(HalfWide - 120, -552), new(206, 56), bold: week.done);
            Fitted(stamp);
            if (week.done) stamp.Rect.LocalRotation = Maths.Euler(0, 0, 8);
        }
        Rule(face, new(middle, -630), new(wide, 2));
        var ahead = Printed(face, "Next", Tr.F("Bu haftanın hedefi: <b>{0}</b>", next), 34, Palette.Ink, new(middle, -642), new(wide, 76));
        Wrapped(ahead, 24, 34, -12);
        ahead.Align = Align.Left;
        PaperButton(face, Tr.Get(pinned == null ? "Kapat" : "Panoya as"), pinned == null ? Palette.Ink : Palette.Coral, pinned);
    }

    /// The week's best product in the shop's window: the paper's own picture, with its caption.
    static void Photo(RectNode face, ProductDefinition best, float x)
    {
        var photo = UIBuild.Anchor(Square("Photo", face, glass).Rect, TopMiddle, new(x, -276), new(350, 330));
        const int stripes = 7;
        const float stripe = 350f / stripes;
        Lay(Square("Wood", photo, wood).Rect, 0, 274, 350, 26);
        Lay(Square("Edge", photo, UIKit.Deep(wood)).Rect, 0, 300, 350, 30);
        foreach (var (at, size, alpha) in (ReadOnlySpan<(float, float, float)>)[(62, 130, 0.85f), (288, 130, 0.85f), (175, 205, 1)]) CardKit.Picture(photo, best.Icon, at, 280 - size / 2, size, alpha);
        for (var i = 0; i < stripes; i++)                                 // the shop's own awning
        {
            var cloth = i % 2 == 0 ? Palette.Coral : Palette.Cream;
            Patch(photo, "Awning", cloth, stripe * i, 0, stripe, 62, stripe / 2);
            Lay(Square("Cloth", photo, cloth).Rect, stripe * i, 0, stripe, 34);
        }
        Wrapped(Printed(face, "BestLine", Tr.F("Haftanın ürünü: <b>{0}</b>", best.DisplayName), 30, Palette.Ink, new(x, -618), new(350, 90)), 22, 30, -12);
    }

    /// The rest of the news, too small to read, beside the button.
    static void SmallPrint(RectNode face, Vector2 at, int column)
    {
        const float wide = 200, pitch = 17;
        for (var line = 0; line < 6; line++)
        {
            var length = line == 5 ? wide * (0.4f + 0.12f * column) : wide;
            Rule(face, new(at.X - (wide - length) / 2, -at.Y + 128 - pitch * line), new(length, 6)).Get<Image>()!.Alpha = 0.13f;
        }
    }

    static RectNode Rule(RectNode face, Vector2 at, Vector2 size) => UIBuild.Anchor(Square("Rule", face, Palette.Ink).Rect, TopMiddle, at, size);

    /// A newspaper slides in from above; answers its face.
    RectNode Sheet(string masthead, string issue, float high)
    {
        var paper = UIBuild.Anchor(UIBuild.Rect("Paper", Hud.OpenDim()), Middle, new(0, 1200), new(1420, high));
        paper.LocalRotation = Maths.Euler(0, 0, -1.2f);
        paper.SlideTo(new(0, -10), 0.55f).Ease(Ease.OutCubic).Real().With(paper);
        UIBuild.Stretch(Square("Shadow", paper, SheetShade).Rect, 14, -14, -16, 16);
        var face = UIBuild.Stretch(Square("Face", paper, newsprint).Rect);
        Fitted(Printed(face, "Masthead", masthead, 68, Palette.Ink, new(0, -26), new(1040, 84), bold: true)).CharSpacing = 8;
        Printed(face, "Issue", issue, 26, Faded, new(0, -112), new(1300, 36));
        Picture("Weather", face, Catalog.Icon(Shop.Rain.Icon(Shop.State.Day)), TopMiddle, new(80 - HalfWide, -86), 104);
        Picture("Cat", face, Catalog.Icon("cat"), TopMiddle, new(HalfWide - 80, -86), 104);
        for (var column = 0; column < 4; column++) SmallPrint(face, new(new[] { -545f, -325, 325, 545 }[column], high), column);
        Rule(face, new(0, -152), new(2 * HalfWide, 4));
        Rule(face, new(0, -160), new(2 * HalfWide, 2));
        return face;
    }

    static Label Printed(RectNode face, string name, string text, float size, Color colour, Vector2 at, Vector2 box, bool bold = false)
    {
        var label = UIBuild.Text(name, face, text, size, colour);
        label.Bold = bold;
        UIBuild.Anchor(label.Rect, TopMiddle, at, box);
        return label;
    }

    void PaperButton(RectNode face, string text, Color colour, Action? then)
    {
        var button = UIBuild.Button("Pin", face, text, colour, 46, () =>
        {
            Hud.CloseModal();
            then?.Invoke();
        });
        UIBuild.Anchor(button.Rect, new(0.5f, 0), new(0, 28), new(400, 110));
    }
}
