using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A goal as a pill: its picture on a plate, a small line over its name, and a bar that fills until it can be had.</summary>
sealed class GoalPill(MarketDirector shop, string name, int turn, float most, Color plateColour, Color barColour, Action tapped)
    : HudPart(shop)
{
    // Canvas units
    const float PlateInset = 10;                                          // from the face's edges
    const float PlateSize = 80;
    const float TextLeft = 100;
    const float TextRight = 24;
    const float LineTop = 6;
    const float LinePitch = 40;
    const float LineHeight = 44;

    const float LegibleScale = 0.8f;                                      // of its size: no smaller may a text get
    const float PopSeconds = 0.3f;
    const float PulseEvery = 3;                                           // seconds

    Button? pill;
    Image picture = null!, bar = null!;
    RectNode words = null!;
    Label line = null!, title = null!, value = null!;
    string shown = "", said = "", told = "";
    float filled = -1, pulseAt;
    bool ready;

    bool Active => pill is { Alive: true, Node.Active: true };

    /// <summary>The picture of a goal that only waits for a tap.</summary>
    public Sprite? Ready => ready ? picture.Sprite : null;

    void Build()
    {
        pill = UIBuild.Button(name, Hud.Roam, "", Palette.Cream, 26, tapped);
        pill.Rect.SizeDelta = new(most, Pegs.RowHeight);
        Hud.Pegs.Hang(pill.Rect, Peg.Row, turn, waits: true);
        var face = UIBuild.Face(pill);
        var plate = UIBuild.Panel("Plate", face, plateColour, raycast: false).Rect;
        UIBuild.Anchor(plate, TopLeft, new(PlateInset, -PlateInset), new(PlateSize));
        picture = Picture("Picture", plate, null, Middle, default, 72);
        words = UIBuild.Anchor(UIBuild.Rect("Words", face), TopLeft, new(TextLeft, 0), new(most - TextLeft - TextRight, 96));
        line = Line("Kicker", 33, Faded, Align.Left, LineTop);
        title = Line("Title", 34, Palette.Ink, Align.Left, LineTop + LinePitch);
        (title.Overflow, title.LineSpacing) = (Overflow.Ellipsis, -16);
        value = Line("Value", 33, Palette.Ink, Align.Right, LineTop);
        var track = UIKit.Bar(face, barColour, out bar);
        UIBuild.Span(track, default, new(1, 0), new(PlateInset, 8), new(-PlateInset, 24));
        UIBuild.ToFront(words);                                           // no bar cuts the tail of a g
        UIBuild.OwnCanvas(pill.Node, clicks: true);
        pill.Node.Active = false;

        Label Line(string name, float size, Color ink, Align align, float top)
        {
            var label = Fitted(UIBuild.Text(name, words, "", size, ink, align), 18);
            UIBuild.Span(label.Rect, new(0, 1), Vector2.One, new(0, -top - LineHeight), new(0, -top));
            return label;
        }
    }

    /// <summary>Shows a goal; another one pops up once more.</summary>
    public void Show(Goal goal, string about, string worth, float fill, bool done)
    {
        if (!pill.Alive) Build();
        var other = goal.Title != shown;
        if (other)
        {
            shown = goal.Title;
            if (Active) Hud.Pop(pill!.Rect, PopSeconds);
        }
        if (picture.Sprite != goal.Picture) (picture.Sprite, picture.Node.Active) = (goal.Picture, goal.Picture.Alive);
        ready = done;
        if (other || told != worth || said != about) Write(goal, about, worth);
        if (MathF.Abs(fill - filled) > 0.001f) DayBar.FillTo(bar, filled = fill);
        bar.Color = ready ? Palette.Mustard : barColour;
    }

    // As wide as its words. The figure comes first: where it leaves too little room for the small line it stands alone.
    // A long name takes both lines. A price stands behind what it buys, if there is room: in the corner it looks like a reward.
    void Write(Goal goal, string about, string worth)
    {
        (said, told, line.Color, line.Bold) = (about, worth, ready ? MoneyIn : Faded, ready);
        var room = most - TextLeft - TextRight;
        var named = title.Preferred(goal.Title).X;
        var tall = LegibleScale * named > room;
        var priced = $"{goal.Title} ·\u00A0{worth}";
        var buys = worth.Length > 0 && worth == goal.Price && (tall || LegibleScale * title.Preferred(priced).X <= room);
        title.Text = buys ? priced : goal.Title;
        if (buys) (worth, named) = ("", title.Preferred(priced).X);
        var figure = worth.Length == 0 ? 0 : value.Preferred(worth).X + 18;
        var needs = line.Preferred(about).X;
        var fits = room - figure >= LegibleScale * needs;

        (value.Text, value.Align) = (worth, fits ? Align.Right : Align.Left);
        line.Text = fits ? about : "";
        value.Node.Active = line.Node.Active = !tall;
        title.Wrap = tall ? Wrap.Normal : Wrap.None;
        title.Rect.OffsetMax = new(0, tall ? -LineTop : -LineTop - LinePitch);

        if (!tall) room = MathF.Min(MathF.Max(named, figure + (fits ? needs : 0)) + 2, room);
        words.SizeDelta = words.SizeDelta with { X = room };
        line.Rect.OffsetMax = line.Rect.OffsetMax with { X = -figure };
        pill!.Rect.SizeDelta = pill.Rect.SizeDelta with { X = TextLeft + room + TextRight };
    }

    public void SetShown(bool show)
    {
        if (!pill.Alive) return;
        Hud.PopUp(pill.Node, show, PopSeconds);
        if (!show || !ready || Time.Real < pulseAt) return;
        pulseAt = Time.Real + PulseEvery;
        Juice.Squash(pill.Node, 0.06f, 0.35f);
    }
}
