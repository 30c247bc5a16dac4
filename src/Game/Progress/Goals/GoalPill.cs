using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The pill that names the player's next goal: its picture on a plate, and a bar that fills until it can be had.</summary>
sealed class GoalPill(ShopDirector shop, Action tapped) : HudPart(shop)
{
    // Canvas units
    const float MostWidth = 468;                                          // the row holds the buttons, the goal and a call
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
    static readonly Color plateColor = new(0.984f, 0.945f, 0.886f);

    Button? pill;
    Image picture = null!, bar = null!;
    RectNode words = null!;
    Label line = null!, title = null!, value = null!;
    string shown = "";
    float filled = -1, pulseAt;

    /// <summary>The picture of a goal that only waits for a tap.</summary>
    public Sprite? Ready { get; private set; }

    void Build()
    {
        pill = UIBuild.Button("Aim", Hud.Roam, "", Palette.Cream, 26, tapped);
        pill.Rect.SizeDelta = new(MostWidth, Pegs.RowHeight);
        Hud.Pegs.Hang(pill.Rect, Peg.Row, Pegs.Aim, waits: true);
        var face = UIBuild.Face(pill);
        var plate = UIBuild.Panel("Plate", face, plateColor, raycast: false).Rect;
        UIBuild.Anchor(plate, TopLeft, new(PlateInset, -PlateInset), new(PlateSize));
        picture = Picture("Picture", plate, null, Middle, default, 72);
        words = UIBuild.Anchor(UIBuild.Rect("Words", face), TopLeft, new(TextLeft, 0), new(MostWidth - TextLeft - TextRight, 96));
        line = Line("Kicker", 33, Faded, Align.Left, LineTop);
        title = Line("Title", 34, Palette.Ink, Align.Left, LineTop + LinePitch);
        (title.Overflow, title.LineSpacing) = (Overflow.Ellipsis, -16);
        value = Line("Value", 33, Palette.Ink, Align.Right, LineTop);
        var track = UIKit.Bar(face, Palette.Mint, out bar);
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
    public void Show(Goal goal, float fill, string worth)
    {
        if (goal.Kind == GoalKind.None)
        {
            Ready = null;
            Hide();
            return;
        }
        if (!pill.Alive) Build();
        var other = goal.Id != shown;
        shown = goal.Id;
        if (!Hud.PopUp(pill!.Node, show: true, PopSeconds) && other) Hud.Pop(pill.Rect, PopSeconds);
        if (picture.Sprite != goal.Picture) (picture.Sprite, picture.Node.Active) = (goal.Picture, goal.Picture.Alive);
        if (other || value.Text != worth) Write(goal.Title, worth);
        if (MathF.Abs(fill - filled) > 0.001f) DayBar.FillTo(bar, filled = fill);
        var ready = fill >= 1 && goal.Kind != GoalKind.Level;
        (Ready, bar.Color) = (ready ? goal.Picture : null, ready ? Palette.Mustard : Palette.Mint);
        if (!ready || Time.Real < pulseAt) return;
        pulseAt = Time.Real + PulseEvery;
        Juice.Squash(pill.Node, 0.06f, 0.35f);
    }

    /// <summary>Takes the pill out of the way for a while: its goal remains.</summary>
    public void Hide() => Hud.PopUp(pill?.Node, show: false, PopSeconds);

    // As wide as its words. The figure comes first: where it leaves too little room for the small line it stands alone.
    // A long name takes both lines, with the figure behind it where that has room.
    void Write(string name, string worth)
    {
        (title.Text, value.Text, line.Text) = (name, worth, Tr.Get("Sıradaki hedef"));
        const float room = MostWidth - TextLeft - TextRight;
        var (named, figure, needs) = (title.Preferred(name).X, value.Preferred(worth).X + 18, line.Preferred(line.Text).X);
        var tall = LegibleScale * named > room;
        var both = $"{name}  {worth.Replace(' ', '\u00A0')}";
        if (tall && title.Preferred(both, room / LegibleScale).Y <= title.Preferred("\n").Y) title.Text = both;
        var fits = room - figure >= LegibleScale * needs;
        (line.Node.Active, value.Node.Active, value.Align) = (fits && !tall, !tall, fits ? Align.Right : Align.Left);
        title.Wrap = tall ? Wrap.Normal : Wrap.None;
        title.Rect.OffsetMax = new(0, tall ? -LineTop : -LineTop - LinePitch);
        line.Rect.OffsetMax = line.Rect.OffsetMax with { X = -figure };

        var wide = tall ? room : MathF.Min(MathF.Max(named, figure + (fits ? needs : 0)) + 2, room);
        words.SizeDelta = words.SizeDelta with { X = wide };
        pill!.Rect.SizeDelta = pill.Rect.SizeDelta with { X = TextLeft + wide + TextRight };
    }
}
