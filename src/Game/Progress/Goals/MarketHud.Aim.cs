/*
 * Shows the player's next goal as a tappable pill with picture, title, value text and progress
 * bar. ShowAim is the way in: it builds the pill on first use, hides it for a goal of kind None,
 * and otherwise hands the progress to FillAim. The fields remember the goal and bar amount shown
 * last, so repeated calls with the same goal neither pop the pill nor restart the slide.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The pill that names the player's next goal and how far it is.
partial class MarketHud
{
    const float AimWidth = 450, AimPop = 0.3f, AimSlide = 0.35f, AimPulseEvery = 3;
    static readonly Color AimPlate = new(0.984f, 0.945f, 0.886f);

    Button? aim;
    Image aimPicture = null!, aimFill = null!;
    Label aimKicker = null!, aimTitle = null!, aimValue = null!;
    string aimShown = "";
    /// <summary>
    /// Starts at -1 so that even a first fill of 0 counts as a change and sets the bar.
    /// </summary>
    float aimAmount = -1, aimPulseAt;

    /// The middle of the pill while it shows.
    public Vector2? AimScreen => aim is { Alive: true, Node.ActiveInTree: true } ? MiddleOf(aim.Rect) : null;

    void BuildAim()
    {
        aim = UIBuild.Button("Aim", roam, "", Palette.Cream, 26, director.FollowGoal);
        UIBuild.Anchor(aim.Rect, new(0, 1), new(206, -RowTwo), new(AimWidth, 92));
        var face = UIBuild.Face(aim);
        var plate = UIBuild.Panel("Plate", face, AimPlate, raycast: false);
        UIBuild.Anchor(plate.Rect, new(0, 0.5f), new(7, 0), new(66, 66));
        aimPicture = Picture("Picture", plate.Node, null, new(0.5f), default, 56);

        aimKicker = Line("Kicker", "", 25, Faded, new(0, 1), new(84, -2), new(206, 28), Align.Left);
        aimTitle = Line("Title", "", 30, Palette.Ink, new(0, 1), new(84, -26), new(352, 36), Align.Left);
        aimTitle.Overflow = Overflow.Ellipsis;
        aimValue = Line("Value", "", 25, Palette.Ink, new(1, 1), new(-12, -2), new(150, 28), Align.Right);
        UIBuild.Anchor(UIKit.Bar(face, Palette.Mint, out aimFill), new(0), new(82, 5), new(346, 14));
        UIBuild.OwnCanvas(aim.Node, clicks: true);
        // Hidden until ShowAim turns it on, which is also how that method knows to pop it in.
        aim.Node.Active = false;

        Label Line(string name, string text, float size, Color colour, Vector2 corner, Vector2 at, Vector2 box, Align align)
        {
            var label = UIBuild.Text(name, face, text, size, colour, align);
            UIBuild.Anchor(label.Rect, corner, at, box);
            (label.AutoSize, label.MinSize, label.MaxSize) = (true, 18, size);
            return label;
        }
    }

    public void ShowAim(Goal goal, float fill, string value)
    {
        if (!aim.Alive) BuildAim();
        var shown = goal.Kind != GoalKind.None;
        var appears = shown && !aim!.Node.Active;
        if (aim!.Node.Active != shown) aim.Node.Active = shown;
        if (!shown) return;

        // Title and picture change only with the id. Ids that carry a count, as from fill_1_5 to
        // fill_1_6, therefore pop the pill again.
        if (goal.Id != aimShown)
        {
            aimShown = goal.Id;
            aimTitle.Text = goal.Title;
            aimPicture.Sprite = goal.Picture;
            aimPicture.Node.Active = goal.Picture.Alive;
            appears = true;
        }
        if (appears) Juice.PopIn(aim.Node, AimPop);
        if (aimValue.Text != value) aimValue.Text = value;
        // Readiness is judged before clamping: 1.2 draws a full bar and is ready. A level goal
        // never is, even at 1.
        FillAim(Math.Clamp(fill, 0, 1), ready: fill >= 1 && goal.Kind != GoalKind.Level);
    }

    void FillAim(float fill, bool ready)
    {
        // Compares with the last target, so steps too small to draw add up until they pass 0.001.
        if (MathF.Abs(fill - aimAmount) > 0.001f)
        {
            // Ends a slide still running, which would otherwise write to the same bar. The new one
            // starts from the previous target, not from where the bar stood.
            aimFill.StopTweens();
            Tween.Value(Math.Max(0, aimAmount), fill, AimSlide, amount => UIKit.SetBar(aimFill, amount)).Ease(Ease.OutCubic).Real().With(aimFill);
            aimAmount = fill;
        }
        aimKicker.Text = Tr.Get(ready ? "Hazır: dokun!" : "Sıradaki hedef");
        (aimKicker.Color, aimKicker.Bold) = (ready ? MoneyIn : Faded, ready);
        var colour = ready ? Palette.Mustard : Palette.Mint;
        if (aimFill.Color != colour) aimFill.Color = colour;
        // While ready, squashes at most once in three real seconds, and only when called.
        if (!ready || Time.Real < aimPulseAt) return;
        aimPulseAt = Time.Real + AimPulseEvery;
        Juice.Squash(aim!.Node, 0.06f, 0.35f);
    }
}
