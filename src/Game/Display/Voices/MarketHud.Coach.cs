/*
 * Shows one line of advice in a bubble and clears other notices out of its way. Callers post a
 * line to Coach, which checks it against the line on show and the last one tapped away, then pops
 * the bubble in or shrinks it. Where the bubble stands depends on the mode and on whether the hand
 * points near the upper edge, which Point and Drag report through PlaceCoach. BuildCoach has to
 * run first and also builds that hand; until then Coach, PlaceCoach and NameCoach return at once.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The shop cat's bubble: one line at a time, until the player taps it away.
partial class MarketHud
{
    const float CoachPop = 0.3f, CoachLeave = 0.15f;                      // seconds
    const float CoachHigh = -128, CoachLow = -250;                        // under the upper edge; lower while the hand points up there
    const float CoachCat = 166, CoachEdge = 34;                           // left and right of the line
    const float CoachTag = 126, CoachNameSize = 28;
    const float CoachWidth = 1180, CoachHeight = 150, CoachTill = 1360;

    RectNode? coach;
    Label? coachText, coachName;
    /// <summary>
    /// coachShown is null while no line is posted. coachDismissed remembers a single line, so
    /// tapping away a second one lets the first appear again.
    /// </summary>
    string? coachShown, coachDismissed;
    bool coachLeaves;

    public RectNode? CoachBubble => Coaching ? coach : null;
    /// <summary>
    /// Still true during the 0.15 seconds of shrinking, because the node is switched off only when
    /// that tween is done.
    /// </summary>
    public bool Coaching => coach is { Alive: true, Active: true };

    /// Repeating a line changes nothing, so callers may post theirs each frame. Null: nothing to say.
    public void Coach(string? line)
    {
        if (!coach.Alive) return;
        bool show = !string.IsNullOrEmpty(line) && line != coachDismissed;
        // The present height tells where the hand was pointing: -250 is below -200 and keeps the
        // bubble low, -128 keeps it at its usual height. Posting a line again thus does not undo
        // the place chosen by Point or Drag.
        if (show) PlaceCoach(coach.Anchored.Y < -200);
        if (show) coach.Active = true;
        else LeaveCoach(coach);
        if (goalStrip.Alive && goalStrip.Active != (!show && !dayPrep)) goalStrip.Active = !show && !dayPrep;
        Quiet(director.Stocking.Layer.Hint?.Node.Parent, show);
        Quiet(tillHint?.Node.Parent, show);
        Quiet(director.Editing.Layer.Hint, show);
        Quiet(rushTag, show);
        if (!show)
        {
            coachShown = null;
            return;
        }
        // A repeated line stops here, so the pop plays only for a new text or after the bubble was
        // away.
        if (line == coachShown) return;
        coachShown = coachText!.Text = line!;
        FitCoachLine();
        Juice.PopIn(coach, CoachPop);
    }

    void LeaveCoach(RectNode bubble)
    {
        // Null may be posted each frame; without the flag every call would start the shrinking
        // over and it would never finish.
        if (!bubble.Active || coachLeaves) return;
        coachLeaves = true;
        bubble.StopTweens();
        bubble.ScaleTo(0, CoachLeave).Ease(Ease.InBack).Real().With(bubble).OnDone(() => bubble.Active = false).OnKill(() => coachLeaves = false);
    }

    void BuildCoach()
    {
        coach = UIBuild.Anchor(UIBuild.Rect("Coach", root), new(0.5f, 1), new(0, CoachHigh), new(CoachWidth, CoachHeight));
        var lip = UIBuild.Panel("Lip", coach, Palette.Mustard, raycast: false);
        UIBuild.Stretch(lip.Rect, bottom: -10);
        var card = UIBuild.Panel("Card", coach, Palette.Cream);
        UIBuild.Stretch(card.Rect);
        card.Node.Add(new Button { Target = card, Tinted = false, Clicked = DismissCoach });
        bool kit = UIKit.Skin(card, "bubble");
        if (kit)
        {
            card.Color = White;
            lip.Node.Active = false;
            UIBuild.Anchor(UIKit.Piece("Frame", coach, "icon_frame", White).Rect, new(0, 0.5f), new(-6, 0), new(148));
        }
        else
        {
            UIKit.Lift(lip, default, 0, 9);
            UIKit.Lift(card, UIKit.CreamRim, 3.5f, 0, 0);
            UIKit.Gradient(card, 1.04f, 0.97f);
        }
        var cat = UIBuild.Rect("Ruvev", coach).Add(new Image { Sprite = Catalog.Icon("cat"), Color = White, KeepAspect = true, TakesTouches = false });
        UIBuild.Anchor(cat.Rect, new(0, 0.5f), kit ? new(12, 0) : new(14, 4), new(kit ? 112 : 136));
        BuildCoachName(kit);
        coachText = UIBuild.Text("Line", coach, "", 38, Palette.Ink, Align.Left);
        coachText.Wrap = Wrap.Normal;
        (coachText.AutoSize, coachText.MinSize, coachText.MaxSize) = (true, 30, 38);
        // This canvas has to take clicks, or the card's button could not dismiss the line.
        UIBuild.OwnCanvas(coach, clicks: true);
        coach.Active = false;
        BuildHand();
    }

    void BuildCoachName(bool kit)
    {
        var tag = UIBuild.Panel("Name", coach, Palette.Coral, raycast: false);
        UIBuild.Anchor(tag.Rect, new(0, 1), kit ? new(126, 20) : new(22, 22), new(CoachTag, 44));
        if (!UIKit.Skin(tag, "bar_fill"))
        {
            UIKit.Gradient(tag);
            UIKit.Lift(tag, UIKit.Deep(Palette.Coral), 3, 4, 0.2f);
        }
        coachName = UIBuild.Text("Text", tag.Node, "", CoachNameSize, White);
        UIBuild.Stretch(coachName.Rect, 8, 8);
        UIKit.OnColour(coachName, Palette.Coral, 0.22f);
        NameCoach();
    }

    /// The tag grows with a long name.
    public void NameCoach()
    {
        if (!coachName.Alive) return;
        (coachName.Text, coachName.Size) = (Tr.Get("Ruvev"), CoachNameSize);
        var tag = (RectNode)coachName.Node.Parent!;
        // The 36 units are room around the name: a text 110 wide gives a tag of 146, one 60 wide
        // stays at the least width of 126.
        tag.SizeDelta = tag.SizeDelta with { X = MathF.Max(CoachTag, coachName.Preferred(coachName.Text).X + 36) };
    }

    void DismissCoach()
    {
        // Must be copied before Coach(null), which clears coachShown.
        coachDismissed = coachShown;
        Coach(null);
    }

    void PlaceCoach(bool high)
    {
        if (!coach.Alive) return;
        var (anchor, size, at) = CoachPlace(high);
        // Runs each frame while a line or the hand shows, so a bubble already within one unit of
        // its place is left alone and its text is not measured again.
        if (!Apart(coach.Pivot, anchor) && !Apart(coach.SizeDelta, size) && Vector2.DistanceSquared(coach.Anchored, at) <= 1) return;
        UIBuild.Anchor(coach, anchor, at, size);
        FitCoachLine();
    }

    /// <summary>
    /// At a width of 1180 the line has 1180 - 166 - 34 = 980 units. What Spare returns is added on
    /// the right only, so the text stays beside the cat.
    /// </summary>
    void FitCoachLine() => UIBuild.Stretch(coachText!.Rect, CoachCat, CoachEdge + Spare(coachText, coach!.SizeDelta.X - CoachCat - CoachEdge), 8, 8);

    (Vector2 Anchor, Vector2 Size, Vector2 At) CoachPlace(bool high)
    {
        if (mode == MarketMode.Shelf) return (new(1, 0.5f), new(660, 250), new(-40, 300));       // above the arrows between the rows
        if (mode == MarketMode.Build && !high) return (new(0.5f, 1), new(CoachWidth, 120), new(0, -34));         // off the wall, where units go
        if (mode != MarketMode.Till) return (new(0.5f, 1), new(CoachWidth, CoachHeight), new(0, high ? CoachLow : CoachHigh));
        // On a root 1800 units wide the bubble gets 1240; from 1920 on it stays at 1360.
        return (new(0.5f, 0), new(Math.Min(CoachTill, root.Area.Width - 560), 136), new(-20, 12));    // the register's display stays free
    }

    /// What stands where the coach speaks steps aside: a layer's own hint, the rush tag.
    static void Quiet(Node? pill, bool quiet)
    {
        // Fades through a CanvasGroup and leaves Active alone, because other code, such as
        // TickShelfHand, switches the same node by its own rule.
        if (!pill.Alive) return;
        var group = pill.Get<CanvasGroup>() ?? pill.Add(new CanvasGroup());
        float alpha = quiet ? 0 : 1;
        if (group.Alpha != alpha) group.Alpha = alpha;
    }
}
