using static Pennyway.CardKit;

namespace Pennyway;

/// A goal as a pill: its picture on a plate, a small line over its name, and a bar that fills until it can be had.
sealed class GoalPill(MarketDirector shop, string name, float wide, Color plateColour, Color barColour, Action tapped) : HudPart(shop)
{
    const float High = 118;
    const float TextLeft = 92, ValueWide = 150, KickerHigh = 41;
    const float PopSeconds = 0.3f, PulseEvery = 3;

    Button? pill;
    Image picture = null!, bar = null!;
    Label line = null!, title = null!, value = null!;
    string shown = "";
    float filled = -1, pulseAt;
    bool ready;

    public bool Active => pill is { Alive: true, Node.Active: true };

    void Build()
    {
        pill = UIBuild.Button(name, Hud.Roam, "", Palette.Cream, 26, tapped);
        UIBuild.Anchor(pill.Rect, TopLeft, new(0, -DayBar.RowTwo), new(wide, High));
        var face = UIBuild.Face(pill);
        var plate = UIBuild.Panel("Plate", face, plateColour, raycast: false);
        UIBuild.Anchor(plate.Rect, LeftMiddle, new(8, 0), new(76));
        picture = Picture("Picture", plate.Node, null, Middle, default, 68);
        line = Fit(Words(face, "Kicker", "", 33, Faded, Align.Left, TopLeft, new(TextLeft, -3), new(wide - TextLeft - 14, KickerHigh)));
        title = Fit(Words(face, "Title", "", 34, Palette.Ink, Align.Left, TopLeft, new(TextLeft, -KickerHigh), new(wide - TextLeft - 14, 42)));
        title.Overflow = Overflow.Ellipsis;
        value = Fit(Words(face, "Value", "", 33, Palette.Ink, Align.Right, Vector2.One, new(-12, -3), new(ValueWide, KickerHigh)));
        UIBuild.Anchor(UIKit.Bar(face, barColour, out bar), default, new(TextLeft - 2, 5), new(wide - TextLeft - 20, 14));
        UIBuild.ToFront(title.Rect);                                      // no bar cuts the tail of a g
        UIBuild.OwnCanvas(pill.Node, clicks: true);
        pill.Node.Active = false;

        static Label Fit(Label label) => Fitted(label, 18);
    }

    /// Another goal pops up once more; true then.
    public bool Show(Goal goal, string about, string worth, float fill, bool done)
    {
        if (!pill.Alive) Build();
        var other = goal.Title != shown;
        if (other)
        {
            (shown, title.Text, picture.Sprite, picture.Node.Active) = (goal.Title, goal.Title, goal.Picture, goal.Picture.Alive);
            if (Active) Hud.Pop(pill!.Rect, PopSeconds);
        }
        (ready, line.Text, line.Color, line.Bold) = (done, about, done ? MoneyIn : Faded, done);
        if (other || value.Text != worth) (value.Text, line.Rect.SizeDelta) = (worth, new(wide - TextLeft - 28 - MathF.Min(value.Preferred(worth).X, ValueWide), KickerHigh));
        if (MathF.Abs(fill - filled) > 0.001f) DayBar.FillTo(bar, filled = fill);
        bar.Color = ready ? Palette.Mustard : barColour;
        return other;
    }

    public void SetShown(bool show)
    {
        if (!pill.Alive) return;
        if (show != pill.Node.Active)
        {
            pill.Node.Active = show;
            if (show) Hud.Pop(pill.Rect, PopSeconds);
        }
        if (!show || !ready || Time.Real < pulseAt) return;
        pulseAt = Time.Real + PulseEvery;
        Juice.Squash(pill.Node, 0.06f, 0.35f);
    }

    public void Stand(float x)
    {
        if (pill is not { Alive: true } || Hud.RestOf(pill.Rect).X == x) return;
        Hud.RestAt(pill.Rect, new(x, -DayBar.RowTwo));
        if (Active) Hud.Pop(pill.Rect, PopSeconds);
    }
}
