using static Pennyway.CardKit;

namespace Pennyway;

/// The pill that names the player's next goal and how far it is. After the first days it goes once it has been read, as long as customers are in; a tap on the level's star brings it back.
sealed class AimPill(NextGoal goals) : HudPart(goals.Shop)
{
    const float Width = 450, Pop = 0.3f, PulseEvery = 3;
    const float Read = 9;                                                 // seconds that a new goal stays open
    const int OpenDays = 5;                                               // it stays on these
    static readonly Color plateColour = new(0.984f, 0.945f, 0.886f);

    Button? aim;
    Image picture = null!, fillBar = null!;
    Label kicker = null!, title = null!, worth = null!;
    string shownId = "";
    float amountShown = -1, pulseAt, readUntil;
    bool any;

    void Build()
    {
        aim = UIBuild.Button("Aim", Hud.Roam, "", Palette.Cream, 26, goals.Follow);
        UIBuild.Anchor(aim.Rect, new(0, 1), new(206, -MarketHud.RowTwo), new(Width, 92));
        var face = UIBuild.Face(aim);
        var plate = UIBuild.Panel("Plate", face, plateColour, raycast: false);
        UIBuild.Anchor(plate.Rect, new(0, 0.5f), new(7, 0), new(66));
        picture = Picture("Picture", plate.Node, null, new(0.5f), default, 56);

        kicker = Line("Kicker", "", 25, Faded, new(0, 1), new(84, -2), new(206, 28), Align.Left);
        title = Line("Title", "", 30, Palette.Ink, new(0, 1), new(84, -26), new(352, 36), Align.Left);
        title.Overflow = Overflow.Ellipsis;
        worth = Line("Value", "", 25, Palette.Ink, new(1, 1), new(-12, -2), new(150, 28), Align.Right);
        UIBuild.Anchor(UIKit.Bar(face, Palette.Mint, out fillBar), new(0), new(82, 5), new(346, 14));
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

    public void Step()
    {
        if (!aim.Alive) return;
        bool show = any && !Shop.Phone.Ringing && (Shop.State.Day <= OpenDays || !Shop.CustomersIn || Time.Real < readUntil);
        if (show == aim.Node.Active) return;
        aim.Node.Active = show;
        if (show) Juice.PopIn(aim.Node, Pop);
    }

    /// To be read once more.
    public void Tell() => readUntil = Time.Real + Read;

    public void Show(Goal goal, float fill, string value)
    {
        if (!aim.Alive) Build();
        any = goal.Kind != GoalKind.None;
        if (!any) return;

        if (goal.Id != shownId)
        {
            shownId = goal.Id;
            title.Text = goal.Title;
            picture.Sprite = goal.Picture;
            picture.Node.Active = goal.Picture.Alive;
            if (aim!.Node.Active) Juice.PopIn(aim.Node, Pop);
            Tell();
        }
        worth.Text = value;
        Fill(Math.Clamp(fill, 0, 1), ready: fill >= 1 && goal.Kind != GoalKind.Level);
    }

    void Fill(float fill, bool ready)
    {
        if (MathF.Abs(fill - amountShown) > 0.001f)
        {
            MarketHud.FillTo(fillBar, fill);
            amountShown = fill;
        }
        if (ready && !kicker.Bold) Tell();
        kicker.Text = Tr.Get(ready ? "Hazır: dokun!" : "Sıradaki hedef");
        (kicker.Color, kicker.Bold) = (ready ? MoneyIn : Faded, ready);
        fillBar.Color = ready ? Palette.Mustard : Palette.Mint;
        if (!ready || Time.Real < pulseAt) return;
        pulseAt = Time.Real + PulseEvery;
        Juice.Squash(aim!.Node, 0.06f, 0.35f);
    }
}
