using static Pennyway.CardKit;

namespace Pennyway;

/// The arrows between the storeys, at the free view's right edge.
public sealed class FloorSwitch(Storeys storeys) : HudPart(storeys.Shop)
{
    static readonly Color Strip = new(1, 0.97f, 0.92f, 0.96f);

    RectNode? box;
    (int Floor, bool Up, bool Locked, string Language) shown = (-1, false, false, "");

    /// Drawn again only when something about it changed.
    public void Show()
    {
        var floor = Shop.ViewFloor;
        bool up = Shop.FloorAllowed(floor + 1), locked = up && floor + 1 >= Shop.OpenFloors;
        if (floor == 0 && !up)
        {
            if (box.Alive) box.Active = false;
            return;
        }
        if (box.Alive) box.Active = true;
        var now = (floor, up, locked, Tr.Language);
        if (box.Alive && now == shown) return;
        shown = now;
        box.IfAlive?.DestroyNow();
        Build(floor, up, locked);
    }

    void Build(int floor, bool up, bool locked)
    {
        var panel = UIBuild.Panel("Floors", Hud.Roam, Strip);
        box = UIBuild.Anchor(panel.Rect, RightMiddle, FloorsAt, FloorsSize);
        if (UIKit.Skin(panel, "strip")) panel.Color = White;
        Arrow("FloorUp", !up ? Palette.Disabled : locked ? Palette.Mustard : Palette.Mint, TopMiddle, -14, 0, storeys.Up);
        Arrow("FloorDown", floor > 0 ? Palette.Sky : Palette.Disabled, new(0.5f, 0), 20, 180, storeys.Down);
        var number = UIBuild.Text("Number", box, Number(floor + 1), 62, Palette.Ink);
        number.Bold = true;
        UIBuild.Anchor(number.Rect, Middle, new(0, 24), new(140, 64));
        var name = UIBuild.Text("Name", box, "", 24, Faded);
        UIBuild.Anchor(name.Rect, Middle, new(0, -30), new(122, 54));
        (name.Wrap, name.LineSpacing) = (Wrap.Normal, -22);
        TextFit.Set(name, ShopFloors.Name(floor), 24, 15, 24);
        if (locked) Picture("Lock", box, Catalog.Icon("lock"), Vector2.One, new(-26, -26), 54);
        UIBuild.OwnCanvas(box, clicks: true);
    }

    void Arrow(string name, Color colour, Vector2 anchor, float y, float turn, Action press)
    {
        var button = UIBuild.Button(name, box!, "", colour, 10, press);
        UIBuild.Anchor(button.Rect, anchor, new(0, y), new(118, 112));
        Picture("Arrow", UIBuild.Face(button), Catalog.Icon("arrow"), Middle, default, 78).Node.LocalRotation = Maths.Euler(0, 0, turn);
    }
}
