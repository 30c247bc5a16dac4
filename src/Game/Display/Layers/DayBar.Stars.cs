/*
 * Builds the level and rating pills and keeps the level pill up to date. BuildStars calls
 * BuildLevelPill and BuildRating, which leave their labels and the fill in shared fields. SetLevel
 * and SetRating write to those later, and both return at once while their label is not alive.
 * SetLevel hands the bar to FillTo, which DayCounter uses for its own bar too. LeadTo makes the
 * star and the rating pill tappable.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// Level and rating at the top left.
partial class DayBar
{
    static readonly Color levelGreen = new(0.43529412f, 0.79607844f, 0.49803922f);
    static readonly Color trackColor = new(0.9019608f, 0.84705883f, 0.7921569f);
    static readonly Color starOutline = new(0.7058824f, 0.43137255f, 0.10980392f);
    const float AlmostFull = 0.88f;                                       // the bar's round end would look full before the level is

    RectNode? levelPill, ratingPill;
    Image? levelFill;
    Label? levelText, ratingText;
    int levelShown = -1;
    /// <summary>
    /// Starts at -1, far from any clamped fill, so the first SetLevel moves the bar.
    /// </summary>
    float levelFillTarget = -1;

    void BuildLevelPill()
    {
        var pill = UIBuild.Panel("Level", Hud.Roam, Palette.Cream, raycast: false);
        levelPill = UIBuild.Anchor(pill.Rect, new(0, 1), new(260, -40), new(240, 68));
        if (UIKit.Kit != null)
        {
            pill.Color = Clear;
            UIBuild.Anchor(UIKit.Bar(levelPill, levelGreen, out levelFill), new(0, 0.5f), new(66, 0), new(162, 22));
        }
        else
        {
            UIKit.Lift(pill, UIKit.CreamRim);
            var track = UIBuild.Panel("Track", levelPill, trackColor, raycast: false).Rect;
            UIBuild.Anchor(track, new(0, 0.5f), new(70, 0), new(152, 28));
            levelFill = UIBuild.Panel("Fill", track, levelGreen, raycast: false);
            UIKit.Gradient(levelFill, 1.22f, 0.86f);
            (levelFill.Rect.AnchorMin, levelFill.Rect.AnchorMax, levelFill.Rect.Pivot) = (default, new(0, 1), new(0, 0.5f));
            // With the offsets at zero the anchors alone size the fill: AnchorMax.X is the share
            // of the track that it covers. It starts empty at 0, and FillTo reads it as its
            // starting point.
            levelFill.Rect.OffsetMin = levelFill.Rect.OffsetMax = default;
        }
        var star = Icon(levelPill, "star", new(0, 0.5f), new(-54, 2), 108);
        star.Node.Name = "Star";
        LeadTo(star.Rect, () =>
        {
            Hud.Pocket.BringOut();
            Hud.ToastNow(Shop.Levels.About);
        });
        levelText = UIBuild.Text("Text", star.Node, "1", 42, Color.White);
        UIBuild.Stretch(levelText.Rect, 26, 26, 2, 10);
        (levelText.MinSize, levelText.MaxSize, levelText.AutoSize) = (28, 42, true);
        UIKit.Outline(levelText, starOutline, 0.3f);
        UIBuild.OwnCanvas(levelPill, clicks: true);
    }

    void BuildRating()
    {
        var pill = UIBuild.Panel("Rating", Hud.Roam, Palette.Cream, raycast: false);
        ratingPill = UIBuild.Anchor(pill.Rect, new(0, 1), new(516, -BarTop), new(140, BarHeight));
        if (UIKit.Skin(pill, "slot"))
        {
            pill.Color = UIKit.SlotTint;
            UIBuild.Anchor(ratingPill, new(0, 1), new(512, -45), new(136, 58));
        }
        else UIKit.Lift(pill, UIKit.CreamRim);
        Icon(ratingPill, "star", new(0, 0.5f), new(10, 0), 56);
        ratingText = UIBuild.Text("Value", ratingPill, "3.5", 38, Palette.Ink, Align.Left);
        ratingText.Bold = true;
        UIBuild.Anchor(ratingText.Rect, new(0, 0.5f), new(67, 0), new(66, 60));
        LeadTo(ratingPill, () => Shop.Reputation.Open());
    }

    // A pill that opens more about what it shows.
    static void LeadTo(RectNode pill, Action open)
    {
        // The node itself must carry an Image, as that is what receives the touch. The rating's
        // panel was made with raycast: false, so touches are switched on here.
        var face = pill.Get<Image>()!;
        face.TakesTouches = true;
        pill.Add(new Button
        {
            Target = face, Tinted = false,
            Clicked = () =>
            {
                Juice.Squash(pill, 0.1f, 0.25f);
                open();
            }
        });
    }

    public void SetLevel(int level, float fill)
    {
        if (!levelText.Alive) return;
        if (level != levelShown)
        {
            levelShown = level;
            levelText.Text = Number(level);
        }
        // An unfinished level stops at 0.88: 0.95 draws as 0.88, and only 1 or more fills the bar.
        // Going from 0.9 to 0.95 gives 0.88 twice, so no tween starts.
        fill = fill < 1 ? Math.Clamp(fill, 0, AlmostFull) : 1;
        if (Maths.Near(fill, levelFillTarget)) return;
        levelFillTarget = fill;
        FillTo(levelFill!, fill);
    }

    public static void FillTo(Image bar, float fill)
    {
        var track = bar.Node.Parent!;
        // The tween below is tied to the track, so this ends the one still running; otherwise two
        // would write the same bar. The new one starts where the fill stands now, so a change
        // midway does not jump.
        track.StopTweens();
        Tween.Value(bar.Rect.AnchorMax.X, fill, 0.35f, amount => UIKit.SetBar(bar, amount)).Ease(Ease.OutCubic).Real().With(track);
    }

    public void PunchLevel() => Juice.Squash(levelPill, 0.12f, 0.35f);
}
