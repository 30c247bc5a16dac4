/*
 * Keeps a small strip of buttons for moving between storeys in step with the shop. Show gathers
 * all that the strip depends on into one Ways value and compares it with the last one drawn; only
 * a difference makes Redraw destroy the strip and Build it anew. Build and the button handlers
 * read that stored value, so it must be set before Redraw runs. The strip's resting place is
 * renewed at every Show, drawn again or not.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The way from storey to storey and down to the cellar: beside the dock, at hand all day.</summary>
public sealed class FloorSwitch(Storeys storeys) : HudPart(storeys.Shop)
{
    const float MostWordWidth = 250;                                      // canvas units, as all here
    const float ButtonWidth = 88;
    const float ButtonHeight = 78;
    const float ButtonGap = 8;
    const float SidePadding = 16;
    const float RimPadding = 4;
    public const string DownButton = "FloorDown";

    readonly FloorNeeds needs = new(storeys.Shop);
    RectNode? box;
    Button? down;
    /// <summary>
    /// Floor -1 is no storey, so the first Show differs from it and draws.
    /// </summary>
    Ways shown = new() { Floor = -1 };

    /// <summary>
    /// Compared by value in Show: whatever changes the look of the strip has to be a member here,
    /// or the old drawing stays.
    /// </summary>
    readonly record struct Ways(int Floor, bool Open, bool Up, bool Locked, bool Down, FloorNeed Above, FloorNeed Below);

    /// <summary>Shows the way between the storeys; drawn again only when something about it changed.</summary>
    public void Show()
    {
        var floor = Shop.ViewFloor;
        var up = Shop.Storeys.Allowed(floor + 1);
        // The way up may be allowed though the storey is not open yet: with two storeys open, a
        // player on floor 1 sees floor 2 locked.
        var locked = up && floor + 1 >= Shop.OpenFloors;
        var below = floor > 0 || Shop.Cellar.InUse && Shop.FirstLooks.Known(FirstLooks.Cellar);     // until then the hatch leads down
        // Has to come before Above and Below, which only read what the last look found. It limits
        // itself to one look a second.
        needs.Step();
        var now = new Ways(floor, floor < Shop.OpenFloors, up, locked, below, needs.Above(floor), needs.Below(floor));
        if (now != shown)
        {
            shown = now;
            Redraw();
        }
        if (box.Alive) Hud.RestAt(box, Hud.Docks.PlaceBeside);
    }

    void Redraw()
    {
        // Asked before the old strip is destroyed: only a strip that was not there pops in, while
        // a mere change is swapped without a show.
        var first = !box.Alive;
        box.IfAlive?.DestroyNow();
        if (!shown.Up && !shown.Down) return;
        Build();
        if (first) Juice.PopIn(box!, 0.35f);
    }

    /// <summary>Lets the button hop so many times, with a breath between.</summary>
    public void Nudge(int times)
    {
        if (!down.Alive) return;
        down.Node.StopTweens(finish: true);
        // Hops start 0.8 seconds apart and last 0.45: three of them begin at 0, 0.8 and 1.6, with
        // 0.35 seconds of rest between.
        for (var i = 0; i < times; i++) down.Node.PunchScale(new(0.18f), 0.45f, 6, 0.6f).Delay(0.8f * i).Real();
    }

    void Build()
    {
        box = UIBuild.Anchor(SideStrip("Floors", Hud.Roam), new(1, 0), Hud.Docks.PlaceBeside, new(0, Pegs.RowHeight));
        Hud.SetHome(box, box.Anchored);
        var padding = new Vector4(SidePadding, RimPadding, SidePadding, RimPadding);
        box.Add(new StackLayout { Vertical = true, Padding = padding, Align = Align.Top, ControlWidth = true, ControlHeight = true });
        box.Add(new SizeFitter { Width = true });
        var buttons = Filling(Row(box, ButtonGap, Align.Center), ButtonHeight);
        // On the ground floor with no way up, the strip shrinks to the down button, and the word
        // below names the cellar and leads there instead of opening the plan.
        var onlyCellar = !shown.Up && shown.Floor == 0;
        if (!onlyCellar)
        {
            var above = Arrow(buttons, "FloorUp", shown.Up, 0, GoUp);
            // A locked storey shows its lock where the mark of a need would otherwise be.
            if (shown.Locked) Picture("Lock", above.Node, Catalog.Icon("lock"), Vector2.One, new(-14, -4), 38);
            else Mark(above.Node, shown.Above);
            var plan = Put(buttons, "Plan", Palette.Cream, Shop.Plan.Open);
            UIBuild.SetLabel(plan, ShopFloors.Sign(shown.Floor));
            UIKit.Round(plan);
        }
        down = Arrow(buttons, DownButton, shown.Down, 180, storeys.GoDown);
        Mark(down.Node, shown.Below);
        if (onlyCellar) Name(Tr.Get("Kiler"), storeys.GoDown);
        else Name(shown.Open ? ShopFloors.Name(shown.Floor) : Tr.Get("Kapalı"), Shop.Plan.Open);
        UIBuild.OwnCanvas(box, clicks: true);
    }

    void GoUp()
    {
        // A grey arrow can be pressed too and still reaches storeys.GoUp; only the hint is left
        // unrecorded then.
        if (shown.Up) Shop.State.Once(Hints.FloorsTold);
        storeys.GoUp();
    }

    // Under the buttons, for fingers that land there too.
    void Name(string text, Action tapped)
    {
        var word = OneLine(box!, text, 33, align: Align.Center);
        (word.Node.Name, word.Bold, word.TakesTouches) = ("FloorName", true, true);
        // The word is at least as wide as one button and at most 250 units, so a long name cannot
        // stretch the strip without end.
        Sized(word.Rect, Math.Clamp(word.Preferred(text).X + 4, ButtonWidth, MostWordWidth), 0);
        word.Node.Add(new Button { Tinted = false, Clicked = tapped });
    }

    static void Mark(Node arrow, FloorNeed need)
    {
        if (need != FloorNeed.None) Dot(arrow, pressing: need == FloorNeed.Now);
    }

    // Large with an exclamation mark: somebody waits there. Small: boxes for an empty shelf.
    static void Dot(Node button, bool pressing)
    {
        float size = pressing ? 46 : 32;
        // Both sizes end flush with the button's width: 65 + 23 and 72 + 16 each make 88.
        var dot = Seal(button, Color.White, pressing ? Palette.Coral : Palette.Mustard, ButtonWidth - size / 2, size / 2 - 6, size);
        if (pressing) UIBuild.Stretch(UIBuild.Text("Mark", dot, "!", 30, Color.White).Rect);
    }

    static Button Put(RectNode buttons, string name, Color color, Action press) =>
        Act(buttons, name, "", color, ButtonWidth, ButtonHeight, press, 44);

    Button Arrow(RectNode ways, string name, bool leads, float turn, Action press)
    {
        var button = Put(ways, name, leads ? Palette.Cream : Palette.Disabled, press);
        // One icon serves both directions, turned by 180 degrees for the way down.
        Picture("Arrow", UIBuild.Face(button), Catalog.Icon("arrow"), Middle, default, 58).Node.LocalRotation = Maths.Euler(0, 0, turn);
        return button;
    }
}
