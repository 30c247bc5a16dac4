using static Pennyway.CardKit;

namespace Pennyway;

/// The pill that names the player's next goal and how far it is. After the first days it folds to its picture once the goal has been read.
sealed class AimPill(NextGoal goals) : HudPart(goals.Shop)
{
    const float Width = 450, Folded = 96, Pop = 0.3f, Slide = 0.35f, PulseEvery = 3;
    const float Read = 9;                                                 // seconds that a new goal stays open
    const int OpenDays = 5;                                               // it never folds on these
    static readonly Color plateColour = new(0.984f, 0.945f, 0.886f);

    Button? aim;
    Image picture = null!, fillBar = null!;
    Label kicker = null!, title = null!, worth = null!;
    string shownId = "";
    float amountShown = -1, pulseAt, foldAt;
    bool folded;
    RectNode plateRect = null!, barRect = null!;
    Node dot = null!;                                                    // what is ready is seen on the folded pill too

    void Build()
    {
        aim = UIBuild.Button("Aim", Hud.Roam, "", Palette.Cream, 26, goals.Follow);
        UIBuild.Anchor(aim.Rect, new(0, 1), new(206, -MarketHud.RowTwo), new(Width, 92));
        var face = UIBuild.Face(aim);
        var plate = UIBuild.Panel("Plate", face, plateColour, raycast: false);
        plateRect = plate.Rect;
        picture = Picture("Picture", plate.Node, null, new(0.5f), default, 56);

        kicker = Line("Kicker", "", 25, Faded, new(0, 1), new(84, -2), new(206, 28), Align.Left);
        title = Line("Title", "", 30, Palette.Ink, new(0, 1), new(84, -26), new(352, 36), Align.Left);
        title.Overflow = Overflow.Ellipsis;
        worth = Line("Value", "", 25, Palette.Ink, new(1, 1), new(-12, -2), new(150, 28), Align.Right);
        barRect = UIKit.Bar(face, Palette.Mint, out fillBar);
        dot = UIBuild.Dot(aim.Node).Node.Parent!;
        Lay(fold: false);
        UIBuild.OwnCanvas(aim.Node, clicks: true);
        aim.Node.Active = false;

        Label Line(string name, string text, float size, Color colour, Vector2 corner, Vector2 at, Vector2 box, Align align)
        {
            var label = UIBuild.Text(name, face, text, size, colour, align);
            UIBuild.Anchor(label.Rect, corner, at, box);
            (label.AutoSize, label.MinSize, label.MaxSize) = (true, 18, size);
            return label;
        }
    }

    void Lay(bool fold)
    {
        folded = fold;
        kicker.Node.Active = title.Node.Active = worth.Node.Active = !fold;
        aim!.Rect.SizeDelta = new(fold ? Folded : Width, 92);
        UIBuild.Anchor(plateRect, new(0, 0.5f), fold ? new(15, 8) : new(7, 0), new(fold ? 60 : 66));
        UIBuild.Anchor(barRect, new(0), fold ? new(12, 4) : new(82, 5), new(fold ? 66 : 346, 14));
        dot.Active = fold && kicker.Bold;
        if (amountShown >= 0) UIKit.SetBar(fillBar, amountShown);
    }

    public void Step()
    {
        if (aim is not { Alive: true, Node.Active: true }) return;
        bool fold = Shop.State.Day > OpenDays && Time.Real > foldAt;
        if (fold == folded) return;
        Lay(fold);
        Juice.Squash(aim.Node, 0.06f, 0.3f);
    }

    public void Show(Goal goal, float fill, string value)
    {
        if (!aim.Alive) Build();
        var shown = goal.Kind != GoalKind.None;
        var appears = shown && !aim!.Node.Active;
        aim!.Node.Active = shown;
        if (!shown) return;

        if (goal.Id != shownId)
        {
            shownId = goal.Id;
            title.Text = goal.Title;
            picture.Sprite = goal.Picture;
            picture.Node.Active = goal.Picture.Alive;
            appears = true;
            foldAt = Time.Real + Read;
        }
        if (appears) Juice.PopIn(aim.Node, Pop);
        worth.Text = value;
        Fill(Math.Clamp(fill, 0, 1), ready: fill >= 1 && goal.Kind != GoalKind.Level);
    }

    void Fill(float fill, bool ready)
    {
        if (MathF.Abs(fill - amountShown) > 0.001f)
        {
            fillBar.StopTweens();
            Tween.Value(Math.Max(0, amountShown), fill, Slide, amount => UIKit.SetBar(fillBar, amount)).Ease(Ease.OutCubic).Real().With(fillBar);
            amountShown = fill;
        }
        if (ready && !kicker.Bold) foldAt = Time.Real + Read;
        kicker.Text = Tr.Get(ready ? "Hazır: dokun!" : "Sıradaki hedef");
        (kicker.Color, kicker.Bold) = (ready ? MoneyIn : Faded, ready);
        dot.Active = folded && ready;
        fillBar.Color = ready ? Palette.Mustard : Palette.Mint;
        if (!ready || Time.Real < pulseAt) return;
        pulseAt = Time.Real + PulseEvery;
        Juice.Squash(aim!.Node, 0.06f, 0.35f);
    }
}
