using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The free view's upper edge:
/// neighbours served, the clock and the day's button in the middle, level and rating at the left.</summary>
public sealed partial class DayBar(ShopDirector shop) : HudPart(shop)
{
    /// <summary>How far below the layer's top the bar hangs, in canvas units.</summary>
    public const float BarTop = 34;
    /// <summary>The height of the bar, in canvas units.</summary>
    public const float BarHeight = 80;
    const float ClockWidth = 380;                                         // canvas units, at least
    const float ClockStep = 20;                                           // canvas units by which the clock grows for a wider text
    const float DayWidth = 226;
    const float DayEndWidth = 280;
    const float GoalWidth = 340;
    const float InsideWidth = 150;
    const float PillGap = 10;                                             // canvas units
    const float BesideStars = -532;                                       // canvas units from the middle of the narrowest screen

    Label? clock, dayLabel;
    RectNode? goalStrip, insidePill;
    Label? insideCount;
    int inside;
    RectNode? clockPill, dayGuest;
    float guestWidth;
    Button? closeButton;
    Image? dayIcon;

    public void Build()
    {
        BuildClock();
        BuildGoal();
        BuildDayButton();
        BuildInside();
        LayDay();
    }

    /// <summary>Builds level and rating, on a strip of their own.</summary>
    public void BuildStars()
    {
        if (UIKit.Kit != null)
            UIBuild.Anchor(UIKit.Strip(Hud.Roam).Rect, new(0, 1), new(240, -BarTop), new(416, BarHeight));
        BuildLevelPill();
        BuildRating();
    }

    /// <summary>Lets the button breathe while it is the next thing to do.</summary>
    public void Step()
    {
        if (dayPrep || dayEnding) ShopHud.Breathe(closeButton, 1 + 0.05f * MathF.Max(0, MathF.Sin(3 * Time.Real)));
    }

    void BuildClock()
    {
        var pill = UIBuild.Panel("Clock", Hud.Roam, Palette.Cream, raycast: false);
        clockPill = UIBuild.Anchor(pill.Rect, new(0.5f, 1), new(0, -BarTop), new(ClockWidth, BarHeight));
        Chip(pill, 3.5f, 7);
        LeadTo(pill.Rect, () => Shop.Calendar.OpenCard());
        Icon(pill.Node, "clock", new(0, 0.5f), new(12, 0), 64);
        clock = UIBuild.Text("Time", pill.Node, "", 42, Palette.Ink);
        UIBuild.Stretch(clock.Rect, 78, 20);
        (clock.Bold, clock.MinSize, clock.MaxSize, clock.AutoSize) = (true, 20, 42, true);
        UIBuild.OwnCanvas(pill.Node, clicks: true);                       // its minutes change all day
    }

    void BuildGoal()
    {
        var strip = UIBuild.Panel("Goal", Hud.Roam, Palette.Cream, raycast: false);
        goalStrip = UIBuild.Anchor(strip.Rect, new(0.5f, 1), new(0, -BarTop), new(GoalWidth, BarHeight));
        Chip(strip, 3.5f, 7);
        Icon(goalStrip, "staff", new(0, 0.5f), new(10, 0), 50);
        Hud.Counter.Build(goalStrip);
        UIBuild.OwnCanvas(goalStrip, clicks: true);
    }

    void BuildDayButton()
    {
        closeButton = UIBuild.Button("Close", Hud.Roam, Tr.Get("Kapat"), Palette.Cream, 36, () => Shop.Day.Button());
        UIBuild.Anchor(closeButton.Rect, new(0.5f, 1), new(0, -BarTop), new(DayWidth, BarHeight));
        var face = UIBuild.Face(closeButton);
        dayIcon = Icon(face, "moon", new(0, 0.5f), new(6, 0), 56);
        dayLabel = face.Child("Label")!.Get<Label>()!;
        UIBuild.Stretch(dayLabel.Rect, 66, 8);
        UIBuild.OwnCanvas(closeButton.Node, clicks: true);
    }

    /// <summary>Puts something that counts down where the day's counter stands; null when it is over.</summary>
    public void StandIn(RectNode? pill)
    {
        var width = pill?.SizeDelta.X ?? 0;
        if (dayGuest == pill && width == guestWidth) return;
        (dayGuest, guestWidth) = (pill, width);
        LayDay();
    }

    /// <summary>Lays neighbours served, the clock and the day's button side by side in the middle, whichever of them show:
    /// in the evening nobody is counted any more.
    /// After the first days there is room for a guest while one may come, so that the clock keeps its place.</summary>
    public void LayDay()
    {
        goalStrip!.Active = !dayPrep && !dayEnding && dayGuest == null;
        var first = dayGuest ?? goalStrip;
        Span<RectNode?> row = [first, clockPill, inside > 0 ? insidePill : closeButton!.Rect];
        var spare = Hud.Pocket.Worn && !dayEnding ? RushPill.Widest - first.SizeDelta.X : 0;
        var x = PillGap - spare;
        foreach (var pill in row)
            if (pill!.Active) x -= pill.SizeDelta.X + PillGap;
        x = MathF.Max(x / 2, BesideStars) + spare;                        // long words push them to the right
        foreach (var pill in row)
        {
            Hud.RestAt(pill!, Hud.RestOf(pill!) with { X = x + pill!.SizeDelta.X / 2 });
            if (pill.Active) x += pill.SizeDelta.X + PillGap;
        }
    }

    // After closing, where the day's button will be: so many are still in.
    void BuildInside()
    {
        var pill = UIBuild.Panel("Inside", Hud.Roam, Palette.Cream, raycast: false);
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
        bool anybody = people > 0, before = inside > 0;
        var (fewer, shows) = (anybody && people < inside, anybody != before);
        inside = people;
        insideCount!.Text = Number(people);
        insidePill!.Active = anybody;
        if (shows) LayDay();
        if (shows && anybody) Hud.Pop(insidePill, ShopHud.PopSeconds);
        else if (fewer) Juice.Squash(insidePill, 0.14f, 0.3f);
    }
}
