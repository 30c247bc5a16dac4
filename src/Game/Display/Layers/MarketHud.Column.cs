using static Pennyway.CardKit;

namespace Pennyway;

/// The places of the column at the left, from the top.
public enum Round { Tasks, Mail, Shop, Season, Home }

/// The column of round-the-shop buttons at the left: as many as there are, as large as they fit.
partial class MarketHud
{
    const float ColumnTop = 154, ColumnFoot = 236 + 32;

    readonly Button?[] leftColumn = new Button?[5];
    readonly Label?[] leftCounts = new Label?[5];

    /// A feature's button; it stays hidden until it has something to open.
    public Button AddRound(Round place, string icon, string text, Color colour, Action tap)
    {
        var button = UIBuild.IconButton(place.ToString(), roam, Catalog.Icon(icon), text, colour, tap, 16);
        UIBuild.Anchor(button.Rect, TopLeft, new(40, -ColumnTop), ColumnSize);
        var count = UIBuild.Badge(button.Node, Palette.Coral, Palette.Cream);
        count.Node.Parent!.Active = button.Node.Active = false;
        (leftColumn[(int)place], leftCounts[(int)place]) = (button, count);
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
        int count = 0;
        foreach (var button in leftColumn) if (button is { Alive: true, Node.Active: true }) count++;
        var (scale, step) = ColumnFit(count, roam.Alive ? roam.Area.Height : 1080);
        float y = -ColumnTop;
        foreach (var button in leftColumn)
        {
            if (button is not { Alive: true, Node.Active: true }) continue;
            var rect = button.Rect;
            if (!Maths.Near(rect.Anchored.Y, y)) rect.Anchored = rect.Anchored with { Y = y };
            if (!Maths.Near(rect.Scale.X, scale) && !rect.Tweening()) rect.Scale = new(scale);
            y -= step;
        }
    }

    static (float Scale, float Step) ColumnFit(int buttons, float height)
    {
        if (buttons <= 3) return (1, 186);
        if (buttons == 4) return (0.85f, 154);
        float scale = Math.Clamp((height - ColumnTop - ColumnFoot) / ((buttons - 1) * 176 + 150), 0.56f, 0.8f);
        return (scale, 176 * scale);
    }
}
