using static Pennyway.CardKit;

namespace Pennyway;

/// The places of the column at the left, from the top.
public enum Round { Tasks, Mail, Shop, Season, Home }

/// The column of round-the-shop buttons at the left: large with their names while they are few, else small ones on a strip, so that the shop stays in sight.
partial class MarketHud
{
    const float ColumnTop = 154, ColumnStep = 186;
    const int MostLarge = 3;
    const float StripLeft = 30, StripWidth = 120, StripPad = 26, SmallStep = 104;

    static readonly Vector2 smallButton = new(96, 86);

    readonly Button?[] leftColumn = new Button?[5];
    readonly Label?[] leftCounts = new Label?[5];
    RectNode? columnStrip;
    int columnShown = -1;

    /// A feature's button; it stays hidden until it has something to open.
    public Button AddRound(Round place, string icon, string text, Color colour, Action tap)
    {
        var button = UIBuild.IconButton(place.ToString(), roam, Catalog.Icon(icon), text, colour, tap, 16);
        UIBuild.Anchor(button.Rect, TopLeft, new(40, -ColumnTop), ColumnSize);
        var count = UIBuild.Dot(button.Node);
        count.Node.Parent!.Active = button.Node.Active = false;
        (leftColumn[(int)place], leftCounts[(int)place]) = (button, count);
        columnShown = -1;
        return button;
    }

    public void SetRound(Round place, bool open, int count)
    {
        if (leftColumn[(int)place] is not { Alive: true } button) return;
        PopUp(button.Node, open, PopSeconds);
        StackLeftColumn();
        SetBadge(leftCounts[(int)place], count, PopSeconds);
    }

    void StackLeftColumn()
    {
        int count = 0, shown = 0;
        for (int i = 0; i < leftColumn.Length; i++)
        {
            if (leftColumn[i] is not { Alive: true, Node.Active: true }) continue;
            count++;
            shown |= 1 << i;
        }
        bool small = count > MostLarge, changed = shown != columnShown;
        if (changed) LayStrip(small ? count : 0);
        columnShown = shown;
        var at = small ? new Vector2(StripLeft + (StripWidth - smallButton.X) / 2, -ColumnTop - StripPad) : new(40, -ColumnTop);
        foreach (var button in leftColumn)
        {
            if (button is not { Alive: true, Node.Active: true }) continue;
            if (changed) Dress(button, small);
            if ((button.Rect.Anchored - at).LengthSquared() > 0.01f) button.Rect.Anchored = at;       // also while it slides in
            at.Y -= small ? SmallStep : ColumnStep;
        }
    }

    void LayStrip(int buttons)
    {
        if (buttons > 0 && !columnStrip.Alive)
        {
            var panel = UIBuild.Panel("Column", roam, StripColour);
            if (UIKit.Skin(panel, "strip")) panel.Color = White;
            columnStrip = panel.Rect;
            columnStrip.Index = 0;
        }
        if (!columnStrip.Alive) return;
        columnStrip.Active = buttons > 0;
        UIBuild.Anchor(columnStrip, TopLeft, new(StripLeft, -ColumnTop), new(StripWidth, StripPad + buttons * SmallStep));
    }

    /// A small button has neither its name nor anything hanging below it.
    static void Dress(Button button, bool small)
    {
        button.Rect.SizeDelta = small ? smallButton : ColumnSize;
        var face = UIBuild.Face(button);
        foreach (var part in (string[])["Plate", "Label"]) if (face.Child(part) is { } named) named.Active = !small;
        if (button.Node.Child("Bar") is { } bar) bar.Active = !small;
        if (button.Node.Child("Badge") is RectNode badge) badge.SizeDelta = new(small ? 32 : 40);
    }
}
