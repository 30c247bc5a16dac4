using static Pennyway.CardKit;

namespace Pennyway;

// Where the shelf layer's buttons stand: between the shelf's foot and the boxes, so that nothing lies on goods.
// Over "Back" what one does with the shelf, side by side; beside it where else one may go.
partial class ShelfLayer
{
    const float ButtonGap = 12;                                           // canvas units, as all here
    const float SmallestLetters = 20;
    const float RowWidth = 684;                                           // before the boxes

    /// <summary>The place of the first button in the row over "Back"; with four of them they are narrower.</summary>
    public static readonly Area First = new(40, 160, 200, 112);
    public static readonly Area ToTill = new(272, 40, 210, 110);
    public static readonly Area Clear = new(494, 40, 230, 110);

    RectNode[]? row;

    public static RectNode Put(RectNode button, in Area place) => UIBuild.Anchor(button, default, place.Min, place.Size);

    static void InRow(Button button, float letters)
    {
        const float wordMargin = 4;                                       // the words
        Put(button.Rect, First);
        var label = button.Node.Find<Label>()!;
        UIBuild.Stretch(label.Rect, wordMargin, wordMargin, 4, 4);
        WrapText(label, SmallestLetters, letters, -12);
    }

    public void Step()
    {
        if (!face.Alive || !face.Active || row == null && !CollectRow()) return;
        var shown = 0;                                                    // the last one comes with the first goods: nothing moves for it
        foreach (var button in row!) if (button.Active || button == takeBack!.Rect) shown++;
        var (x, wide) = (First.X, MathF.Min(First.Width, (RowWidth + ButtonGap) / shown - ButtonGap));
        foreach (var button in row)
        {
            if (!button.Active) continue;
            if (!Maths.Near(button.SizeDelta.X, wide)) button.SizeDelta = new(wide, First.Height);
            if (!Maths.Near(button.Anchored.X, x))
            {
                button.Anchored = new(x, First.Y);
                Hud.Rests(button);
            }
            x += wide + ButtonGap;
        }
    }

    bool CollectRow()
    {
        if (face.Child("Prices") is not RectNode prices || face.Child(ShelfOrderButton.PlaceName) is not RectNode order) return false;
        if (!mineButton.Alive || !takeBack.Alive) return false;
        row = [prices, order, mineButton.Rect, takeBack.Rect];
        return true;
    }
}
