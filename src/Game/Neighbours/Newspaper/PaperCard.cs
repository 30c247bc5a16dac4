/*
 * Lays out the shop's newspaper as a card over the dimmed screen. ShowStar and ShowWeek both start
 * with Sheet, which builds the page down to the headline and returns its column, then add their
 * own rows from top to bottom and end with Foot. Foot's button closes the card and runs the
 * caller's action, if there is one. The card stores nothing about the week or the star: its
 * figures and texts come in with each call.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Two papers about the shop: a special issue for each new star, and the weekly one.</summary>
sealed class PaperCard(ShopDirector shop) : HudPart(shop)
{
    static readonly Color newsprint = Color.Hex("#F6F1E4");
    static readonly Color glass = Color.Hex("#CBE6E4");
    static readonly Color wood = Color.Hex("#DFAE77");

    /// <summary>
    /// Here done runs only from the foot's button.
    /// </summary>
    public void ShowStar(int star, string headline, IReadOnlyList<(Sprite? Portrait, string Name, string Quote)> quotes,
        Action? done)
    {
        var page = Sheet(Tr.Get("MAHALLE POSTASI"), Tr.F("Özel sayı · {0}. yıldız", star), headline);
        var stars = Row(page, 12);
        // The first star icons are lit and the rest greyed: with star = 2, those at i = 0 and 1
        // are white.
        for (int i = 0; i < ShopStars.Steps.Length; i++)
            Picture(stars, Catalog.Icon("star"), 104).Color = i < star ? Color.White : StarOff;
        var row = Filling(Row(page, 30, Align.Top));
        foreach (var (portrait, name, quote) in quotes)
        {
            var column = Share(row, 6);
            // Without a living portrait the column still carries the name and the quote.
            if (portrait.Alive) Picture("Portrait", Patch(column, "Plate", Plate, 220, 220, 34), portrait, Middle, default, 208);
            Line(column, name, 40, align: Align.Center).Bold = true;
            // The quotation marks are part of the translated format, so a language can bring its
            // own.
            Line(column, $"<i>{Tr.F("\"{0}\"", quote)}</i>", 35, Faded, Align.Top);
        }
        Foot(page, Tr.Get("Tabelaya as"), Palette.Coral, done);
    }

    /// <summary>
    /// A null pinned means there is nothing to pin, and the button then only closes the paper. A
    /// null best leaves out the photo, and an empty challenge or next leaves out its line.
    /// </summary>
    public void ShowWeek(string headline, WeekSave week, ProductDefinition? best, string challenge, string next, Action? pinned)
    {
        var page = Sheet(Tr.Get("MAHALLE POSTASI"), Tr.Get("Geçen hafta bizim dükkânda"), headline);
        var halves = Filling(Row(page, 50));
        if (best != null) Photo(Column(halves, 8), best);
        var news = Filling(Column(halves, 8));
        Figures(news, week);
        Rule(news, 3);
        if (challenge != "")
        {
            Challenge(news, week, challenge);
            Rule(news, 3);
        }
        if (next != "") Filling(Line(news, Tr.F("Bu haftanın hedefi: <b>{0}</b>", next), PlainText).Rect, 76);
        Foot(page, Tr.Get(pinned == null ? "Kapat" : "Panoya as"), pinned == null ? Palette.Ink : Palette.Coral, pinned);
    }

    static void Figures(RectNode news, WeekSave week)
    {
        (string Value, string Name)[] figures =
        [
            (Grouped(week.served), Tr.Get("Müşteri")),
            (Grouped(week.units), Tr.Get("Satılan ürün")),
            (Money.Format(week.takings), Tr.Get("Ciro")),
            (Grouped(week.threeStarDays), Tr.Get("Üç yıldızlı gün")),
        ];
        // Pairs are taken in order, so shoppers and goods share the upper row, takings and
        // three-star days the lower one.
        foreach (var pair in figures.Chunk(2))
        {
            var row = Filling(Row(news));
            foreach (var (value, name) in pair)
            {
                var figure = Share(row, 0, Align.Center);
                Line(figure, value, 60, Palette.Coral, Align.Center).Bold = true;
                Line(figure, name, 32, Faded, Align.Center);
            }
        }
    }

    // What was to be reached last week, with a red stamp if it was.
    static void Challenge(RectNode news, WeekSave week, string challenge)
    {
        // Progress can run past the target, as the last count is added whole: 403 of 400 is shown
        // as 400/400.
        var (reached, target) = (Grouped(Math.Min(week.progress, week.target)), Grouped(week.target));
        var goal = Filling(Row(news, 20), 84);
        var told = Tr.F("Geçen haftanın hedefi: {0}  <color=#9A8890>{1}/{2}</color>", challenge, reached, target);
        Filling(Line(goal, told, 32).Rect, 84);
        // The space is taken whether or not the goal was met, so the text beside it keeps its
        // width.
        var stamp = Space(goal, 236, 74);
        if (week.done)
        {
            var frame = Rounder(UIBuild.Panel("Frame", stamp, StampRed, raycast: false), 18);
            // From here stamp is the tilted red frame, so the paper panel and the word below turn
            // with it. The paper is inset by 5 on each side, which leaves a red border.
            stamp = UIBuild.Anchor(frame.Rect, Middle, default, new(236, 74));
            stamp.LocalRotation = Maths.Euler(0, 0, 8);
            UIBuild.Stretch(Rounder(UIBuild.Panel("Paper", stamp, newsprint, raycast: false), 13).Rect, 5, 5, 5, 5);
        }
        var (says, size, ink) = week.done ? ("TAMAM", 44, StampRed) : ("Bu sefer olmadı", 30, Faded);
        var word = UIBuild.Text("Stamp", stamp, Tr.Get(says), size, ink);
        word.Bold = week.done;
        UIBuild.Stretch(Fitted(word).Rect, 15, 15);
    }

    // The week's best product in the shop's window: the paper's own picture, with its caption.
    static void Photo(RectNode column, ProductDefinition best)
    {
        // Positions inside the photo count from its top left corner: the shelf's wood runs from
        // 274 to 300 and its edge from there to the bottom at 330.
        var photo = Sized(Square("Photo", column, glass).Rect, 350, 330);
        const int stripes = 7;
        // The 350f keeps this a float division: seven stripes of 50 fill the width, and the odd
        // number puts coral at both ends.
        const float stripe = 350f / stripes;
        Lay(Square("Wood", photo, wood).Rect, 0, 274, 350, 26);
        Lay(Square("Edge", photo, UIKit.DeepShade(wood)).Rect, 0, 300, 350, 30);
        // Each entry is centre, size and alpha. Taking half the size from 280 stands all three on
        // the same line, whatever their size. The large one comes last because it overlaps its
        // paler neighbours.
        foreach (var (at, size, alpha) in (ReadOnlySpan<(float, float, float)>)[(62, 130, 0.85f), (288, 130, 0.85f), (175, 205, 1)])
            CardKit.PictureAt(photo, best.Icon, at, 280 - size / 2, size, alpha);
        for (var i = 0; i < stripes; i++)                                 // the shop's own awning
        {
            var cloth = i % 2 == 0 ? Palette.Coral : Palette.Cream;
            // The patch is rounded at all corners, and the square cloth laid over its upper 34
            // hides the top ones, so only the lower edge looks scalloped.
            PatchAt(photo, "Awning", cloth, stripe * i, 0, stripe, 62, stripe / 2);
            Lay(Square("Cloth", photo, cloth).Rect, stripe * i, 0, stripe, 34);
        }
        Sized(Line(column, Tr.F("Haftanın ürünü: <b>{0}</b>", best.DisplayName), 32, align: Align.Center).Rect, 350, 84);
    }

    static RectNode Rule(Node column, float height, float width = 0) =>
        Sized(Square("Rule", column, Palette.Ink).Rect, width, height);

    // The rest of the news, too small to read.
    static void SmallPrint(RectNode foot, int number)
    {
        var column = Filling(Column(foot, 11, Align.TopLeft));
        // The last line of each block is cut short by its number, from 80 for block 0 to 152 for
        // block 3, so the four blocks don't look alike.
        for (var line = 0; line < 6; line++) Rule(column, 6, line < 5 ? 0 : 80 + 24 * number).Get<Image>()!.Alpha = 0.13f;
    }

    // A newspaper slides in from above; answers its column below the headline.
    RectNode Sheet(string masthead, string issue, string headline)
    {
        // Starts far above the middle, and the slide below brings it to -10.
        var paper = UIBuild.Anchor(UIBuild.Rect("Paper", Hud.OpenDim()), Middle, new(0, 1200), new(1420, 920));
        paper.LocalRotation = Maths.Euler(0, 0, -1.2f);
        paper.SlideTo(new(0, -10), 0.55f).Ease(Ease.OutCubic).Real().With(paper);
        // Made before the face so that it lies behind it.
        UIBuild.Stretch(Square("Shadow", paper, SheetShade).Rect, 14, -14, -16, 16);
        var page = UIBuild.Stretch(Column(UIBuild.Stretch(Square("Face", paper, newsprint).Rect), 12), 55, 55, 28, 22);
        var head = Filling(Row(page, 20), 124);
        Picture(head, Catalog.Icon(Shop.Rain.Icon(Shop.State.Day)), 112);
        var name = Filling(Column(head, 0, Align.Center));
        var title = OneLine(name, masthead, 70, align: Align.Center);
        (title.Node.Name, title.Bold, title.CharSpacing) = ("Masthead", true, 8);
        Line(name, issue, 30, Faded, Align.Center);
        Picture(head, Catalog.Icon("cat"), 112);
        var rules = Column(page, 4);
        Rule(rules, 4);
        Rule(rules, 2);
        Line(page, headline, 58, align: Align.Center).Bold = true;
        // Whatever the caller adds to this column lands below the headline, in the order it is
        // added.
        return page;
    }

    /// <summary>
    /// Puts the button between two blocks of small print on either side.
    /// </summary>
    void Foot(RectNode page, string text, Color color, Action? then)
    {
        var foot = Filling(Row(page, 20), 114);
        SmallPrint(foot, 0);
        SmallPrint(foot, 1);
        Act(foot, "Pin", text, color, 420, 114, () =>
        {
            // The card is closed before the action runs, so anything the action opens isn't what
            // this step closes.
            Hud.StepBack();
            then?.Invoke();
        }, 48);
        SmallPrint(foot, 2);
        SmallPrint(foot, 3);
    }
}
