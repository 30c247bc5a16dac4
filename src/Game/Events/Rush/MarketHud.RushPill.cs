/*
 * Draws the rush pill and keeps it up to date. RushPill takes the whole state on each call, builds
 * the nodes on first showing, and passes the values to DressRush, CountRush and TallyRush, which
 * compare them with what was last drawn and touch the screen only on a change. HideRushPill
 * forgets those values, so the next rush is drawn afresh.
 */
using System.Globalization;

namespace Pennyway;

/// <summary>
/// Open, Met and LastQueue are 0, 1 and 2 and index rushColours, so the two must keep the same
/// order. None stands for nothing drawn yet and has no colour.
/// </summary>
public enum RushLook { None = -1, Open, Met, LastQueue }

/// The rush hour at the top of the screen: who comes, the seconds left, and how many are served.
partial class MarketHud
{
    const float RushPop = 0.3f, RushSteps = 90;                           // seconds; the bar moves in so many steps

    static readonly Color rushMet = new(0.18f, 0.62f, 0.39f);
    static readonly Color[] rushColours = [Palette.Coral, Palette.Mint, Palette.Mustard];   // by look

    RectNode? rushPill, rushCount;
    Image? rushBack, rushIcon, rushStar, rushFill;
    Label? rushName, rushTime, rushTally;
    string rushIconShown = "";
    RushLook rushLook = RushLook.None;
    /// <summary>
    /// -1 means not drawn yet; no real value equals it, so the first call always draws.
    /// </summary>
    int rushSecondsShown = -1, rushFillShown = -1, rushServedShown = -1, rushTargetShown = -1;

    /// Where its coins fly from.
    public Vector2 RushPillScreen => ShownMiddle(rushPill) ?? new(0.6f * Screen.Width, 0.82f * Screen.Height);

    void BuildRushPill()
    {
        rushBack = UIBuild.Panel("RushPill", root, Palette.Coral, raycast: false);
        rushPill = UIBuild.Anchor(rushBack.Rect, new(0.5f, 1), new(262, -RowTwo), new(330, 78));
        Tag(rushBack);
        rushIcon = Icon(rushPill, "staff", new(0, 0.5f), new(6, 2), 62);
        rushName = UIBuild.Text("Title", rushPill, "", 30, Palette.Cream);
        UIBuild.Anchor(rushName.Rect, new(0, 1), new(72, -4), new(154, 36));
        (rushName.Align, rushName.MinSize, rushName.MaxSize, rushName.AutoSize) = (Align.Left, 20, 30, true);
        rushTime = UIBuild.Text("Time", rushPill, "", 26, Palette.Cream);
        UIBuild.Anchor(rushTime.Rect, default, new(72, 8), new(64, 30));
        rushTime.Align = Align.Left;
        UIBuild.Anchor(UIKit.Bar(rushPill, Palette.Mustard, out rushFill), default, new(140, 13), new(84, 20));

        var count = UIBuild.Panel("Count", rushPill, Palette.Cream, raycast: false);
        rushCount = UIBuild.Anchor(count.Rect, new(1, 0.5f), new(-9, 0), new(92, 58));
        Chip(count, 3, 5);
        rushTally = UIBuild.Text("Tally", rushCount, "", 30, Palette.Ink);
        UIBuild.Stretch(rushTally.Rect, 6, 6);
        rushStar = Icon(rushCount, "star", new(1, 1), new(16, 18), 44);
        rushStar.Node.Active = false;
        UIBuild.OwnCanvas(rushPill, clicks: false);
        // Left inactive so that RushPill sees a change from hidden to shown and pops it in.
        rushPill.Active = false;
    }

    public void RushPill(bool show, string title, string icon, float secondsLeft, float fill, int served, int target, RushLook look)
    {
        // An active coach hides the pill, whatever the caller asks for.
        show &= coach is not { Alive: true, Active: true };
        if (!rushPill.Alive)
        {
            if (!show) return;
            BuildRushPill();
        }
        if (rushPill!.Active != show)
        {
            // A pop-in cut short could leave the pill at a partial scale, so each switch starts
            // from full size.
            rushPill.StopTweens();
            rushPill.Scale = Vector3.One;
            rushPill.Active = show;
            if (show) Juice.PopIn(rushPill, RushPop);
        }
        if (!show) return;

        if (rushName!.Text != title) rushName.Text = title;
        if (rushIconShown != icon) rushIcon!.Sprite = Catalog.Icon(rushIconShown = icon);
        // Must come before CountRush, which reads rushLook to decide whether to write a time.
        DressRush(look);
        CountRush((int)MathF.Ceiling(MathF.Max(secondsLeft, 0)));
        // Rounding to 90 steps spares the bar a redraw on most frames: a fill of 0.5 is step 45,
        // and it stays there until the fill has moved by about half a step.
        int step = Maths.Round(Math.Clamp(fill, 0, 1) * RushSteps);
        if (step != rushFillShown) UIKit.SetBar(rushFill, (rushFillShown = step) / RushSteps);
        TallyRush(served, target);
    }

    void DressRush(RushLook look)
    {
        if (look == rushLook) return;
        var colour = rushColours[(int)look];
        rushBack!.Color = colour;
        UIKit.OnColour(rushName, colour, 0.22f);
        UIKit.OnColour(rushTime, colour, 0.22f);
        rushFill!.Color = look == RushLook.LastQueue ? Palette.Coral : Palette.Mustard;
        // The first look after building or hiding is put on without a squash; only a change during
        // the rush gets one.
        if (rushLook != RushLook.None) Juice.Squash(rushPill!, 0.08f, 0.3f);
        rushLook = look;
    }

    /// <summary>
    /// Seconds arrive rounded up, so 61.2 left reads 1:02. The last queue shows no time, and the
    /// last ten seconds each give a squash.
    /// </summary>
    void CountRush(int seconds)
    {
        if (seconds == rushSecondsShown) return;
        rushSecondsShown = seconds;
        rushTime!.Text = rushLook == RushLook.LastQueue ? "" : string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");
        if (rushLook != RushLook.LastQueue && seconds is >= 1 and <= 10) Juice.Squash(rushTime.Node, 0.12f, 0.25f);
    }

    void TallyRush(int served, int target)
    {
        if (served == rushServedShown && target == rushTargetShown) return;
        // The first tally of a rush follows -1 and so never counts as a gain, even when it starts
        // above zero.
        bool more = rushServedShown >= 0 && served > rushServedShown, met = target > 0 && served >= target;
        (rushServedShown, rushTargetShown) = (served, target);
        rushTally!.Text = string.Create(CultureInfo.InvariantCulture, $"{served}/{target}");
        rushTally.Color = met ? rushMet : Palette.Ink;
        PopUp(rushStar!.Node, met, RushPop);
        if (more) Juice.Squash(rushCount!, 0.16f, 0.3f);
    }

    public void HideRushPill()
    {
        if (!rushPill.Alive) return;
        (rushLook, rushSecondsShown, rushFillShown, rushServedShown, rushTargetShown) = (RushLook.None, -1, -1, -1, -1);
        if (!rushPill.Active) return;
        rushPill.StopTweens();
        rushPill.ScaleTo(0, 0.22f).Ease(Ease.InBack).Real().OnDone(() =>
        {
            rushPill.Active = false;
            // The tween ends at scale 0, so full size is restored once the pill is out of sight.
            rushPill.Scale = Vector3.One;
        });
    }
}
