using static Pennyway.CardKit;

namespace Pennyway;

/// What to do in a close-up, and the way past it. A task has its bar above the picture, with how far it is and what it brings; a play has but a line at the foot.
sealed class HandBar(Handwork hands) : HudPart(hands.Shop)
{
    const float LineRoom = 84;                                            // pixels around the line's words, and its height

    static readonly Color prize = new(1, 0.93f, 0.72f), gold = Color.Hex("A5701B");

    RectNode? layer;
    Label? line;
    Image? fill, plate;
    Button? later;

    public RectNode Show((string Icon, string Title, string Reward)? task)
    {
        layer.IfAlive?.DestroyNow();
        (layer, fill, plate) = (UIBuild.Stretch(UIBuild.Rect("Routine", Hud.Root)), null, null);
        if (task is var (icon, title, reward)) Bar(icon, title, reward);
        else Foot();
        MarketHud.Zoom(layer, Hud.Root.Area.Size);
        return layer;
    }

    void Bar(string icon, string title, string reward)
    {
        var panel = UIBuild.Panel("Task", layer!, Palette.Cream, raycast: false);
        UIBuild.Anchor(panel.Rect, TopMiddle, new(0, -24), new(1000, 158));
        Chip(panel, 3.5f, 7);
        UIBuild.Anchor(UIKit.IconFrame(panel.Node, Catalog.Icon(icon, "star"), 124).Rect, LeftMiddle, new(20, 2), new(124));
        var name = Words(panel.Node, "Title", title, 42, Palette.Ink, Align.Left, TopLeft, new(166, -16), default);
        name.Bold = true;
        Fitted(name, 26);
        line = Words(panel.Node, "Line", "", 32, Palette.Ink, Align.Left, TopLeft, new(166, -68), new(790, 44));
        Fitted(line, 20);
        var tag = UIBuild.Panel("Prize", panel.Node, prize, raycast: false);
        UIKit.Lift(tag, UIKit.Deep(prize), 3, 0);
        var worth = UIBuild.Text("Reward", tag.Node, reward, 30, gold);
        worth.Bold = true;
        float wide = Math.Clamp(worth.Preferred(reward).X + 44, 200, 470);
        UIBuild.Anchor(tag.Rect, Vector2.One, new(-26, -16), new(wide, 54));
        UIBuild.Stretch(Fitted(worth, 18).Rect, 18, 18);
        name.Rect.SizeDelta = new(790 - wide, 54);
        UIBuild.Anchor(UIKit.Bar(panel.Node, Palette.Mint, out fill), default, new(166, 16), new(800, 26));
        UIKit.SetBar(fill, 0);
        later = UIBuild.Button("Later", layer!, Tr.Get("Geç"), Palette.Cream, 44, hands.Pass);
        UIBuild.Anchor(later.Rect, new(1, 0), new(-40, 40), new(240, 116));
    }

    void Foot()
    {
        plate = UIBuild.Panel("Line", layer!, Palette.Cream, raycast: false);
        Chip(plate, 3, 6);
        line = UIBuild.Text("Text", plate.Node, "", 40, Palette.Ink);
        (line.Bold, line.Wrap) = (true, Wrap.None);
        UIBuild.Stretch(line.Rect);
        plate.Node.Active = false;
        later = UIBuild.Button("Later", layer!, Tr.Get("Geri"), Palette.Cream, 38, hands.Pass);
        UIBuild.Anchor(later.Rect, default, new(34, 34), new(180, 92));
    }

    public void Hide()
    {
        if (layer.Alive) layer.Active = false;
    }

    /// Done: nothing is left to pass over.
    public void Praise(string reward)
    {
        Tell(reward, 1);
        if (later.Alive) later.Node.Active = false;
    }

    public void Tell(string text, float progress)
    {
        if (!layer.Alive) return;
        if (fill != null) UIKit.SetBar(fill, progress);
        if (line!.Text == text) return;
        line.Text = text;
        if (plate == null) return;
        plate.Node.Active = text.Length > 0;
        UIBuild.Anchor(plate.Rect, new(0.5f, 0), new(0, 38), new(line.Preferred(text).X + LineRoom, LineRoom));
        if (text.Length > 0) Juice.PopIn(plate.Node, 0.25f);
    }
}
