using static Pennyway.CardKit;

namespace Pennyway;

/// Question marks on the receipt, and the note that tells what the stock line means.
partial class ReportCard
{
    const float HelpRoom = 362;
    static readonly Color HelpDisc = Color.Hex("#8A70A8"), NoteVeil = new(0.24f, 0.18f, 0.22f, 0.35f);

    /// Where the money went, on the first line that took some. Beginners are spared it.
    void SpendHelp(RectNode row, DayReport report)
    {
        if (report.Day > 1 && Shop.Guide.Tutorial is not { Active: true }) Help(row, dim => SpendNote(dim, report));
    }

    void StockHelp(RectNode row) => Help(row, StockNote);

    void Help(RectNode row, Action<RectNode> open)
    {
        if (row.Child("Left")?.Get<Label>() is not { } label) return;
        float wide = MathF.Min(label.Preferred(label.Text, 1000).X + 12, HelpRoom);
        (label.Rect.AnchorMax, label.Rect.OffsetMin, label.Rect.OffsetMax) = (new(0, 1), default, new(wide - 8, 0));

        var area = UIBuild.Rect("Help", row).Add(new Image { Color = Clear });
        UIBuild.Anchor(area.Rect, new(0, 0.5f), new(wide - 14, 0), new(96, 76));
        var disc = UIBuild.Panel("Disc", area.Node, HelpDisc, raycast: false);
        if (disc.Node.Get<RoundedFit>() is { } corners) corners.MaxRadius = RoundedFit.Full;
        UIBuild.Anchor(disc.Rect, new(0, 0.5f), new(14, 0), new(40));
        var mark = UIBuild.Text("Mark", disc.Node, "?", 30, Color.White);
        mark.Bold = true;
        UIBuild.Stretch(mark.Rect);
        area.Node.Add(new Button { Target = disc, Clicked = () => open(sheet!) });
    }

    void StockNote(RectNode dim)
    {
        if (NoteCard(dim, new(960, 540), CloseNote) is not { } card) return;
        NoteTitle(card, StockTitle, 44, new(0, -22), new(880, 64));
        var text = UIBuild.Text("Text", card, Tr.Get(
            "Aldığın ama henüz satmadığın mal kayıp değil: rafta ve depoda duruyor. Bu satır o malın toptancı fiyatıyla değerinin bugün ne kadar değiştiğini gösterir. Artı: stok büyüdü. Eksi: eski stoktan sattın."), 32, Palette.Ink, Align.TopLeft);
        (text.Wrap, text.AutoSize, text.MinSize, text.MaxSize) = (Wrap.Normal, true, 22, 32);
        UIBuild.Anchor(text.Rect, new(0.5f, 1), new(0, -100), new(860, 330));
        NoteOk(card, 22);
    }

    static void CloseNote(RectNode veil) => veil.Destroy();

    /// A further slip of the till on a veil; a tap anywhere closes it. None while another note is open.
    RectNode? NoteCard(RectNode parent, Vector2 size, Action<RectNode> close)
    {
        if (parent.Child("Close") is { Alive: true }) return null;
        Voice?.Click();
        var veil = UIBuild.Stretch(UIBuild.Rect("Close", parent));
        var shade = veil.Add(new Image { Color = NoteVeil });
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
        var slip = UIBuild.Anchor(UIBuild.Rect("Card", veil), Middle, new(0, 10), size);
        Juice.PopIn(slip, 0.25f);
        return Receipt.Torn(slip, size.X);
    }

    static void NoteTitle(RectNode card, string title, float size, Vector2 at, Vector2 box)
    {
        var label = UIBuild.Text("Title", card, title, size, Palette.Coral);
        label.Bold = true;
        UIBuild.Anchor(label.Rect, new(0.5f, 1), at, box);
    }

    /// Looks like a button; the whole note is one.
    static void NoteOk(RectNode card, float up)
    {
        var plate = UIKit.Piece("Ok", card, "chip", Color.White);
        UIBuild.Anchor(plate.Rect, BottomMiddle, new(0, up), new(260, 74));
        var text = UIBuild.Text("Text", plate.Node, Tr.Get("Tamam"), 34, Palette.Ink);
        text.Bold = true;
        UIBuild.Stretch(text.Rect, 8, 8, 10, 4);
    }
}
