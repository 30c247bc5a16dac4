using static Pennyway.CardKit;

namespace Pennyway;

// Question marks on the receipt, and the notes that tell what reputation and the stock line mean.
partial class ReportCard
{
    const float MarkSize = 34;                                            // canvas units: as close as lines get on a full receipt
    const float TouchHeight = 76;                                         // canvas units
    const float MarkLift = (TouchHeight - MarkSize) / 2;

    static readonly Color helpDisc = Color.Hex("#8A70A8"), noteVeil = new(0.24f, 0.18f, 0.22f, 0.35f);

    // Where the money went, on the first line that took some. Beginners are spared it.
    void SpendHelp(RectNode row, DayReport report)
    {
        if (report.Day > 1 && Shop.Guide.FirstDay is not { Active: true }) Help(row, dim => SpendNote(dim, report), MarkLift);
    }

    // It stands right below the other one.
    void StockHelp(RectNode row) => Help(row, StockNote, -MarkLift);

    // `lift`: by how much the mark is touched higher than it stands, so that none lies over its neighbour.
    void Help(RectNode row, Action<RectNode> open, float lift = 0)
    {
        var place = Space(row, MarkSize, MarkSize);
        place.Index = 1;                                                  // right after the words
        var area = UIBuild.Rect("Help", place).Add(new Image { Color = Clear });
        UIBuild.Anchor(area.Rect, Middle, new(0, lift), new(96, TouchHeight));
        var disc = UIBuild.Panel("Disc", area.Node, helpDisc, raycast: false);
        if (disc.Node.Get<RoundedFit>() is { } corners) corners.MaxRadius = RoundedFit.Full;
        UIBuild.Anchor(disc.Rect, Middle, new(0, -lift), new(MarkSize));
        var mark = UIBuild.Text("Mark", disc.Node, "?", 27, Color.White);
        mark.Bold = true;
        UIBuild.Stretch(mark.Rect);
        area.Node.Add(new Button { Target = disc, Clicked = () => open(sheet!) });
    }

    void StockNote(RectNode dim) => WordsNote(dim, StockTitle,
        "Satmadığın mal kayıp değil: rafta, depoda duruyor. Artı görürsen malın çoğaldı, eksi görürsen eldekinden sattın.");

    void ReputationNote(RectNode dim) => WordsNote(dim, Tr.Get("İtibar"),
        "İtibar biriktikçe camına yıldız asılır, her yıldız daha çok müşteri getirir. Nasıl artar? Dükkânda sol üstteki puana dokun.");

    void WordsNote(RectNode dim, string title, string words)
    {
        if (NoteCard(dim, 960, CloseNote) is not { } card) return;
        NoteTitle(card, title);
        Line(card, Tr.Get(words), 34);
        NoteOk(card);
    }

    static void CloseNote(RectNode veil) => veil.Destroy();

    // A further slip of the till on a veil; a tap anywhere closes it. None while another note is open.
    RectNode? NoteCard(RectNode parent, float width, Action<RectNode> close)
    {
        if (parent.Child("Close") is { Alive: true }) return null;
        Voice?.Click();
        var veil = UIBuild.Stretch(UIBuild.Rect("Close", parent));
        var shade = veil.Add(new Image { Color = noteVeil });
        veil.Add(new Button
        {
            Target = shade, Tinted = false,
            Clicked = () =>
            {
                Voice?.Click();
                veil.Name = "Closed";                                     // it stays until the frame's end, and another may open by then
                close(veil);
            }
        });
        var slip = Receipt.TornPaper(veil, "Card", width, 18);
        Juice.PopIn(slip, 0.25f);
        return slip;
    }

    static void NoteTitle(RectNode card, string title) => Line(card, title, 46, Palette.Coral, Align.Center).Bold = true;

    // Looks like a button; the whole note is one.
    static void NoteOk(RectNode card)
    {
        var plate = UIKit.Piece("Ok", card, "chip", Color.White);
        Sized(plate.Rect, 280, 82);
        var text = UIBuild.Text("Text", plate.Node, Tr.Get("Tamam"), PlainText, Palette.Ink);
        text.Bold = true;
        UIBuild.Stretch(text.Rect, 8, 8, 10, 4);
    }
}
