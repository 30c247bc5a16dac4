using static Pennyway.CardKit;

namespace Pennyway;

/// The free view of the shop: clock and day button above, docks at both lower corners.
partial class MarketHud
{
    public const float BarTop = 34, BarHeight = 80, RowTwo = 128;                // the upper edge's two rows, from the layer's top
    const float ClockX = -100, ClockWidth = 380, DayX = 200, DayWidth = 200, DayEndWidth = 280;

    Label? clock, dayLabel;
    RectNode? goalStrip, rushTag;
    Button? closeButton;
    Image? dayIcon;

    void BuildRoam()
    {
        roam = UIBuild.Stretch(UIBuild.Rect("Roam", root));
        BuildClock();
        BuildGoal();
        BuildDayButton();
        BuildRush();
        BuildDocks();
        if (UIKit.Kit != null) UIBuild.Anchor(UIKit.Strip(roam).Rect, new(0, 1), new(240, -BarTop), new(416, BarHeight));
        BuildLevelPill();
        BuildRating();
    }

    void BuildClock()
    {
        var pill = UIBuild.Panel("Clock", roam, Palette.Cream, raycast: false);
        UIBuild.Anchor(pill.Rect, new(0.5f, 1), new(ClockX, -BarTop), new(ClockWidth, BarHeight));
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
        var strip = UIBuild.Panel("Goal", roam, StripCream, raycast: false);
        goalStrip = UIBuild.Anchor(strip.Rect, new(0.5f, 1), new(ClockX, -RowTwo), new(ClockWidth, 78));
        Chip(strip, 3, 5);
        Icon(goalStrip, "staff", new(0, 0.5f), new(10, 0), 50);
        Counter.Build(goalStrip);
        UIBuild.OwnCanvas(goalStrip, clicks: true);
    }

    void BuildDayButton()
    {
        closeButton = UIBuild.Button("Close", roam, Tr.Get("Kapat"), Palette.Coral, 36, () => director.DayButton());
        UIBuild.Anchor(closeButton.Rect, new(0.5f, 1), new(DayX, -BarTop), new(DayWidth, BarHeight));
        var face = UIBuild.Face(closeButton);
        dayIcon = Icon(face, "moon", new(0, 0.5f), new(6, 0), 56);
        dayLabel = face.Child("Label")!.Get<Label>()!;
        UIBuild.Stretch(dayLabel.Rect, 66, 8);
        UIBuild.OwnCanvas(closeButton.Node, clicks: true);
    }

    void BuildRush()
    {
        var tag = UIBuild.Panel("Rush", roam, Palette.Cream, raycast: false);
        rushTag = UIBuild.Anchor(tag.Rect, new(0.5f, 1), new(DayX, -RowTwo), new(DayWidth, 56));
        Tag(tag);
        var text = UIBuild.Text("Text", rushTag, Tr.Get("Yoğun saat!"), 28, Palette.Ink);
        text.Bold = true;
        UIBuild.Stretch(text.Rect, 10, 10);
        rushTag.Active = false;
    }
}
