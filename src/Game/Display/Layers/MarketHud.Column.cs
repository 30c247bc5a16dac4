namespace Pennyway;

/// The column of round-the-shop buttons at the left: as many as there are, as large as they fit.
partial class MarketHud
{
    const float ColumnTop = 154, ColumnFoot = 236 + 32;

    // Their panels make these; one that is made anew takes its place again.
    Button? mailButton = null, shopButton = null, seasonButton = null, homeButton = null;
    readonly Button?[] leftColumn = new Button?[5];

    void StackLeftColumn()
    {
        (leftColumn[0], leftColumn[1], leftColumn[2], leftColumn[3], leftColumn[4]) = (missionsButton, mailButton, shopButton, seasonButton, homeButton);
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
