using static Pennyway.CardKit;

namespace Pennyway;

/// The way between the storeys and down to the cellar, at the free view's right edge.
public sealed class FloorSwitch(Storeys storeys) : HudPart(storeys.Shop)
{
    const float PlanSize = 80;
    public const string DownButton = "FloorDown";

    static readonly Vector2 fullSize = new(120, 392), cellarOnlySize = new(120, 150);

    readonly FloorNeeds needs = new(storeys.Shop);
    RectNode? box;
    Button? down;
    (int Floor, bool Up, bool Locked, bool Down, FloorNeed Above, FloorNeed Below) shown = (-1, false, false, false, default, default);

    /// Drawn again only when something about it changed.
    public void Show()
    {
        var floor = Shop.ViewFloor;
        bool up = Shop.Storeys.Allowed(floor + 1), locked = up && floor + 1 >= Shop.OpenFloors, below = floor > 0 || Shop.Cellar.Open;
        needs.Step();
        var now = (floor, up, locked, below, needs.Above(floor), needs.Below(floor));
        if (now == shown) return;
        var first = !box.Alive;
        shown = now;
        box.IfAlive?.DestroyNow();
        if (!up && !below) return;
        if (floor == 0 && !up) BuildCellarOnly();
        else Build(floor, up, locked, below);
        UIBuild.OwnCanvas(box!, clicks: true);
        if (first) Juice.PopIn(box!, 0.35f);
    }

    public void Nudge()
    {
        if (down.Alive) down.Node.PunchScale(new(0.18f), 0.6f, 6, 0.6f);
    }

    void Build(int floor, bool up, bool locked, bool below)
    {
        Panel(fullSize);
        Arrow("FloorUp", !up ? Palette.Disabled : locked ? Palette.Mustard : Palette.Mint, -12, 0, storeys.Up);
        var number = UIBuild.Text("Number", box!, Number(floor + 1), 54, Palette.Ink);
        number.Bold = true;
        UIBuild.Anchor(number.Rect, TopMiddle, new(0, -104), new(100, 56));
        down = Arrow(DownButton, below ? Palette.Sky : Palette.Disabled, -164, 180, storeys.Down);
        var plan = UIKit.RoundButton("Plan", box, Palette.Lilac, Catalog.Icon("plan"), Shop.Plan.Open, PlanSize);
        UIBuild.Anchor(plan.Rect, new(0.5f, 0), new(0, 42), new(PlanSize));
        Fitted(Words(box!, "PlanWord", Tr.Get("Plan"), 26, Palette.Ink, Align.Center, new(0.5f, 0), new(0, 10), new(104, 34)), 16).Bold = true;
        if (locked) Picture("Lock", box!, Catalog.Icon("lock"), Vector2.One, new(-18, -18), 42);
        else Mark(box!.Child("FloorUp")!, shown.Above);
        Mark(down.Node, shown.Below);
    }

    /// Large with an exclamation mark: somebody waits there. Small: cartons for an empty shelf.
    static void Mark(Node arrow, FloorNeed need)
    {
        if (need == FloorNeed.None) return;
        float size = need == FloorNeed.Now ? 46 : 32;
        var dot = Seal(arrow, Color.White, need == FloorNeed.Now ? Palette.Coral : Palette.Mustard, 14 - size / 2, 10 - size / 2, size);
        if (need == FloorNeed.Now) UIBuild.Stretch(UIBuild.Text("Mark", dot, "!", 30, Color.White).Rect);
    }

    /// Before the first upper storey shows itself, only the cellar lies this way.
    void BuildCellarOnly()
    {
        Panel(cellarOnlySize);
        down = Arrow(DownButton, Palette.Sky, -12, 180, storeys.Down);
        Fitted(Words(box!, "CellarWord", Tr.Get("Kiler"), 26, Palette.Ink, Align.Center, new(0.5f, 0), new(0, 10), new(104, 34)), 16).Bold = true;
    }

    void Panel(Vector2 size) => box = UIBuild.Anchor(SideStrip("Floors", Hud.Roam), Vector2.One, FloorsAt, size);

    Button Arrow(string name, Color colour, float y, float turn, Action press)
    {
        var button = UIBuild.Button(name, box!, "", colour, 10, press);
        UIBuild.Anchor(button.Rect, TopMiddle, new(0, y), new(96, 88));
        Picture("Arrow", UIBuild.Face(button), Catalog.Icon("arrow"), Middle, default, 62).Node.LocalRotation = Maths.Euler(0, 0, turn);
        return button;
    }
}
