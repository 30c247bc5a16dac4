/*
 * Builds the free view's upper edge and keeps its middle row centred as pills come and go.
 * BuildRoam creates the parent layer first and then the pieces on it. LayDay works out the row
 * from the goal strip or its guest, the clock, and either the day button or the count of people
 * inside. Whatever changes one of these, such as StandIn, SetInside or the status setters, must
 * call LayDay afterwards, since nothing here watches for changes. Resting places are shared
 * through homes, which Pop also reads.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The free view of the shop: clock and day button above, docks at both lower corners.
partial class MarketHud
{
    public const float BarTop = 34, BarHeight = 80, RowTwo = 128;                // the upper edge's two rows, from the layer's top; the second is for what comes and goes
    const float ClockWidth = 380, DayWidth = 200, DayEndWidth = 280, GoalWidth = 326, InsideWidth = 150;
    const float PillGap = 10;

    Label? clock, dayLabel;
    RectNode? goalStrip, rushTag, insidePill;
    Label? insideCount;
    int inside;
    RectNode? clockPill, dayGuest;
    Button? closeButton;
    Image? dayIcon;

    void BuildRoam()
    {
        roam = UIBuild.Stretch(UIBuild.Rect("Roam", root));
        BuildClock();
        BuildGoal();
        BuildDayButton();
        BuildRush();
        BuildInside();
        // Needs the goal strip, clock, day button and inside pill, so it must follow the calls
        // that build them.
        LayDay();
        BuildDocks();
        if (UIKit.Kit != null) UIBuild.Anchor(UIKit.Strip(roam).Rect, new(0, 1), new(240, -BarTop), new(416, BarHeight));
        BuildLevelPill();
        BuildRating();
    }

    void BuildClock()
    {
        var pill = UIBuild.Panel("Clock", roam, Palette.Cream, raycast: false);
        clockPill = UIBuild.Anchor(pill.Rect, new(0.5f, 1), new(0, -BarTop), new(ClockWidth, BarHeight));
        Chip(pill, 3.5f, 7);
        LeadTo(pill.Rect, () => director.Calendar.Open());
        Icon(pill.Node, "clock", new(0, 0.5f), new(12, 0), 64);
        clock = UIBuild.Text("Time", pill.Node, "", 42, Palette.Ink);
        UIBuild.Stretch(clock.Rect, 78, 12);
        (clock.Bold, clock.MinSize, clock.MaxSize, clock.AutoSize) = (true, 20, 42, true);
        UIBuild.OwnCanvas(pill.Node, clicks: true);                       // its minutes change all day
    }

    void BuildGoal()
    {
        var strip = UIBuild.Panel("Goal", roam, Palette.Cream, raycast: false);
        goalStrip = UIBuild.Anchor(strip.Rect, new(0.5f, 1), new(0, -BarTop), new(GoalWidth, BarHeight));
        Chip(strip, 3.5f, 7);
        Icon(goalStrip, "staff", new(0, 0.5f), new(10, 0), 50);
        // The counter is built into goalStrip, so the field has to be set before this.
        Counter.Build(goalStrip);
        UIBuild.OwnCanvas(goalStrip, clicks: true);
    }

    void BuildDayButton()
    {
        closeButton = UIBuild.Button("Close", roam, Tr.Get("Kapat"), Palette.Cream, 36, () => director.DayButton());
        UIBuild.Anchor(closeButton.Rect, new(0.5f, 1), new(0, -BarTop), new(DayWidth, BarHeight));
        var face = UIBuild.Face(closeButton);
        dayIcon = Icon(face, "moon", new(0, 0.5f), new(6, 0), 56);
        // Label and icon are kept because the same button opens the shop, closes it or ends the
        // day, and is dressed anew for each.
        dayLabel = face.Child("Label")!.Get<Label>()!;
        UIBuild.Stretch(dayLabel.Rect, 66, 8);
        UIBuild.OwnCanvas(closeButton.Node, clicks: true);
    }

    /// Something that counts down stands where the day's counter does, until it is over: null.
    public void StandIn(RectNode? pill)
    {
        // The same pill again does nothing, so a guest whose width changes is not laid out anew by
        // passing it in once more.
        if (dayGuest == pill) return;
        dayGuest = pill;
        LayDay();
    }

    /// Neighbours served, the clock and the day's button stand side by side in the middle, whichever of them show.
    void LayDay()
    {
        goalStrip!.Active = !dayPrep && dayGuest == null;
        Span<RectNode?> row = [dayGuest ?? goalStrip, clockPill, inside > 0 ? insidePill : closeButton!.Rect];
        // Starting at one gap cancels the gap counted after the last pill. With only clock and day
        // button: 10 - 390 - 210 = -590, halved to -295. The clock's middle lands at -105 and the
        // button's at 195, so the row spans -295 to 295.
        float x = PillGap;
        foreach (var pill in row) if (pill!.Active) x -= pill.SizeDelta.X + PillGap;
        x /= 2;
        foreach (var pill in row)
        {
            // Hidden pills are placed too but take up no width, so the next one gets the same left
            // edge.
            Stand(pill!, x + pill!.SizeDelta.X / 2);
            if (pill.Active) x += pill.SizeDelta.X + PillGap;
        }

        void Stand(RectNode pill, float at)
        {
            var place = pill.Anchored with { X = at };
            // The height comes from the resting place, because the pill may be part way through a
            // slide and its present height would then be kept for good.
            if (homes.TryGetValue(pill, out var rest)) place.Y = rest.Y;
            if (rest == place) return;
            pill.StopTweens(finish: true);                                // it may still come in
            // Set after the tweens are finished, as finishing them may move the pill; the new home
            // is stored so that a later Pop does not send it back.
            pill.Anchored = homes[pill] = place;
        }
    }

    /// After closing, where the day's button will be: so many are still in.
    void BuildInside()
    {
        var pill = UIBuild.Panel("Inside", roam, Palette.Cream, raycast: false);
        insidePill = UIBuild.Anchor(pill.Rect, new(0.5f, 1), new(0, -BarTop), new(InsideWidth, BarHeight));
        Chip(pill, 3.5f, 7);
        Icon(pill.Node, "basket", new(0, 0.5f), new(12, 0), 56);
        insideCount = UIBuild.Text("Count", pill.Node, "", 42, Palette.Ink);
        insideCount.Bold = true;
        UIBuild.Stretch(insideCount.Rect, 66, 14);
        UIBuild.OwnCanvas(insidePill, clicks: false);
        insidePill.Active = false;
    }

    public void SetInside(int people)
    {
        if (people == inside) return;
        // Compared before the old count is overwritten. From 0 to 5 the pill shows and pops, from
        // 5 to 4 it squashes, from 3 to 5 only the text changes, and from 1 to 0 it hides and the
        // day button gets its slot back.
        var (fewer, shows) = (people < inside && people > 0, people > 0 != inside > 0);
        inside = people;
        insideCount!.Text = Number(people);
        insidePill!.Active = people > 0;
        // Comes after the count and the active flag, which LayDay reads, and before Pop, which
        // puts the pill at the home that LayDay stores.
        if (shows) LayDay();
        if (shows && people > 0) Pop(insidePill, PopSeconds);
        else if (fewer) Juice.Squash(insidePill, 0.14f, 0.3f);
    }

    void BuildRush()
    {
        var tag = UIBuild.Panel("Rush", roam, StripCream, raycast: false);
        // Hangs in the second row, outside LayDay's reckoning, so showing it shifts nothing in the
        // first.
        rushTag = UIBuild.Anchor(tag.Rect, new(0.5f, 1), new(0, -RowTwo), new(DayWidth, 56));
        Chip(tag, 3, 5);
        var text = UIBuild.Text("Text", rushTag, Tr.Get("Yoğun saat!"), 28, Palette.Ink);
        text.Bold = true;
        UIBuild.Stretch(text.Rect, 10, 10);
        rushTag.Active = false;
    }
}
