/*
 * Builds and updates the words that Handwork lays over a close-up. Show replaces the former layer
 * with a fresh one, through Bar for a task or through Foot for a play without one; both set `line`
 * and `later`, whose button calls Handwork.Pass. Only Bar sets `fill` and only Foot sets `plate`,
 * so Tell sees by them which kind is up. Show has to come before Tell, which Handwork then calls
 * while the play runs.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What to do in a close-up, and the way past it. A task has its bar above the picture, with how far it is and what it brings;
/// a play has but a line at the foot.</summary>
sealed class HandBar(Handwork hands) : HudPart(hands.Shop)
{
    const float LineRoom = 84;                                            // canvas units around the line's words, and its height

    static readonly Color prize = new(1, 0.93f, 0.72f);
    static readonly Color gold = Color.Hex("A5701B");

    RectNode? layer;
    Label? line;
    Image? fill, plate;
    Button? later;

    public RectNode Show((string Icon, string Title, string Reward)? task)
    {
        // Hide only switches the layer off, so the former one is destroyed here. `fill` and
        // `plate` are cleared along with it, or Tell would still act on the kind shown before.
        layer.IfAlive?.DestroyNow();
        (layer, fill, plate) = (UIBuild.Stretch(UIBuild.Rect("Routine", Hud.Root)), null, null);
        if (task is var (icon, title, reward)) Bar(icon, title, reward);
        else Foot();
        ShopHud.Zoom(layer, Hud.Root.Area.Size);
        return layer;
    }

    void Bar(string icon, string title, string reward)
    {
        const float iconSize = 134;
        const float headWidth = 830;
        var panel = UIBuild.Panel("Task", layer!, Palette.Cream, raycast: false);
        UIBuild.Anchor(panel.Rect, TopMiddle, new(0, -24), new(1060, 176));
        Chip(panel, 3.5f, 7);
        var row = UIBuild.Stretch(Row(panel.Node, 24), 20, 32, 20, 14);
        Sized(UIKit.IconFrame(row, Catalog.Icon(icon, "star"), iconSize).Rect, iconSize, iconSize);
        var told = Filling(Column(row, 4, Align.Left));
        var top = Filling(Row(told, 20), 62);
        var name = Line(top, title, 44);
        name.Bold = true;
        Filling(name.Rect);
        var tag = UIBuild.Panel("Prize", top, prize, raycast: false);
        UIKit.Lift(tag, UIKit.DeepShade(prize), 3, 0);
        var worth = UIBuild.Text("Reward", tag.Node, reward, 32, gold);
        worth.Bold = true;
        // The tag fits its words but leaves room for the title: beside a title 300 wide, a reward
        // 500 wide asks for 544 and gets 530. The inner Max keeps the upper limit at 400 or more,
        // for Math.Clamp throws when it falls below the lower one.
        Sized(tag.Rect, Math.Clamp(worth.Preferred(reward).X + 44, 200, MathF.Max(400, headWidth - name.Preferred(title).X)), 60);
        UIBuild.Stretch(worth.Rect, 18, 18);
        WrapText(worth, 20, 32, -22);
        line = Line(told, "", 34);
        Filling(line.Rect, 42);
        Filling(UIKit.Bar(told, Palette.Mint, out fill), 26);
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
        // Hidden while the line is empty; Tell shows it with the first words.
        plate.Node.Active = false;
        // Unlike a task's button it stays after the play is won, since Handwork calls HideLater
        // only for tasks.
        later = UIBuild.Button("Later", layer!, Tr.Get("Geri"), Palette.Cream, 38, hands.Pass);
        UIBuild.Anchor(later.Rect, default, new(34, 34), new(180, 92));
    }

    public void Hide()
    {
        if (layer.Alive) layer.Active = false;
    }

    /// <summary>Hides the button that leads past a task: once it is done, nothing is left to pass over.</summary>
    public void HideLater()
    {
        if (later.Alive) later.Node.Active = false;
    }

    public void Tell(string text, float progress)
    {
        if (!layer.Alive) return;
        // Comes before the text is compared, as progress moves on while the words stay the same.
        if (fill != null) UIKit.SetBar(fill, progress);
        // Only changed words get past here, so the plate is measured and pops in once per change,
        // not at each step.
        if (line!.Text == text) return;
        line.Text = text;
        if (plate == null) return;
        plate.Node.Active = text.Length > 0;
        // Words 500 wide give a plate of 584 by 84.
        UIBuild.Anchor(plate.Rect, new(0.5f, 0), new(0, 38), new(line.Preferred(text).X + LineRoom, LineRoom));
        if (text.Length > 0) Juice.PopIn(plate.Node, 0.25f);
    }
}
