/*
 * Draws the panel over a running job: icon, title, instruction, reward tag and progress bar, and
 * apart from it a button that calls Chores.Skip. Show builds it all afresh and must come first,
 * since it sets the fields that Tell writes to; without a layer, Tell does nothing.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// Over a job that is done by hand: what to do, how far it is, what it brings, and the way past it.
sealed class ChoreBar(Chores chores) : HudPart(chores.Shop)
{
    static readonly Color prize = new(1, 0.93f, 0.72f), gold = Color.Hex("A5701B");

    RectNode? layer;
    Label? line;
    Image? fill;
    Button? later;

    public RectNode Show(string icon, string title, string reward)
    {
        // Hide only switches the old layer off, so it is removed here; otherwise each job would
        // leave one behind.
        layer.IfAlive?.DestroyNow();
        layer = UIBuild.Stretch(UIBuild.Rect("Routine", Hud.Root));
        var panel = UIBuild.Panel("Task", layer, Palette.Cream, raycast: false);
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
        // The tag takes its text's width plus 44, within 200 and 470, and the title gets the rest
        // of 790: a text 256 wide makes a tag of 300 and leaves the title 490.
        float wide = Math.Clamp(worth.Preferred(reward).X + 44, 200, 470);
        UIBuild.Anchor(tag.Rect, Vector2.One, new(-26, -16), new(wide, 54));
        UIBuild.Stretch(Fitted(worth, 18).Rect, 18, 18);
        name.Rect.SizeDelta = new(790 - wide, 54);
        UIBuild.Anchor(UIKit.Bar(panel.Node, Palette.Mint, out fill), default, new(166, 16), new(800, 26));
        UIKit.SetBar(fill, 0);
        later = UIBuild.Button("Later", layer, Tr.Get("Geç"), Palette.Cream, 44, chores.Skip);
        UIBuild.Anchor(later.Rect, new(1, 0), new(-40, 40), new(240, 116));
        MarketHud.Zoom(layer, Hud.Root.Area.Size);
        return layer;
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
        // Chores.Play calls this on each of its steps, mostly with the same words, so the label is
        // set only when they change.
        if (line!.Text != text) line.Text = text;
        UIKit.SetBar(fill!, progress);
    }
}
