/*
 * Builds ribbons, tabs, bars, frames and round buttons from kit pieces, with a flat look to fall
 * back on. Piece makes a panel and tries to skin it; a builder then asks IsKit, or Skin itself,
 * whether the piece took, and adds colours, rims or margins to suit. Pressable turns a finished
 * image into a button. A bar keeps its share in the fill's right anchor, where SetBar writes it
 * and BarFit reads it back after a resize.
 */
namespace Pennyway;

// The kit's ready-made widgets. Each has a look of its own where the sheet lacks a piece.
partial class UIKit
{
    static readonly Color flatTabOff = Color.Hex("EBC28F");

    /// <summary>
    /// Drops Skin's result, so callers test the image with IsKit. Skin leaves the colour alone: the
    /// tint colours the kit piece and the flat panel alike.
    /// </summary>
    public static Image Piece(string name, Node? parent, string piece, Color tint, bool raycast = false)
    {
        var image = UIBuild.Panel(name, parent, tint, raycast);
        Skin(image, piece);
        return image;
    }

    public static Image Ribbon(Node parent, string title, Color color, float width, float height = 86)
    {
        var ribbon = Piece("Ribbon", parent, "ribbon_tint", color);
        UIBuild.Anchor(ribbon.Rect, new(0.5f, 1), default, new(width, height));
        var label = UIBuild.Text("Title", ribbon.Node, title, 0.62f * height, Color.White);
        if (IsKit(ribbon))
        {
            FitHeight(ribbon, height);
            // The bottom margin lifts the title onto the band: at height 86 it is 0.225 * 86 =
            // 19.35 units, with 73.96 at either side.
            UIBuild.Stretch(label.Rect, 0.86f * height, 0.86f * height, (1 - RibbonBand) * height, 2);
        }
        else
        {
            Lift(ribbon, DeepShade(color), 4, 6, 0.25f);
            UIBuild.Stretch(label.Rect, 24, 24, 0, 2);
        }
        OnColor(label, color, 0.28f);
        return ribbon;
    }

    public static Button CloseButton(Node parent, Action? onClick)
    {
        var disc = Piece("Close", parent, "close", Color.White, raycast: true);
        disc.Rect.SizeDelta = new(88);
        if (!IsKit(disc))
        {
            disc.Color = Palette.Coral;
            var cross = UIBuild.Text("X", disc.Node, "×", 64, Color.White);
            UIBuild.Stretch(cross.Rect);
            OnColor(cross, Palette.Coral);
        }
        return Pressable(disc, onClick);
    }

    public static Button RoundButton(string name, Node? parent, Color color, Sprite? icon, Action? onClick, float size = 112)
    {
        var button = UIBuild.Button(name, parent, "", color, 30, onClick);
        button.Rect.SizeDelta = new(size);
        // Comes after UIBuild.Button, because Round reaches just the corners that exist when it
        // runs.
        Round(button);
        // At size 112 the face is 104 by 98 inside its lip and rims, and these margins leave the
        // icon about 68 by 71.
        if (icon.Alive) UIBuild.Stretch(Icon(UIBuild.Face(button), icon).Rect, 0.16f * size, 0.16f * size, 0.12f * size, 0.12f * size);
        return button;
    }

    /// <summary>Makes everything rounded in a button a pill or a disc.</summary>
    public static void Round(Button? button)
    {
        if (!button.Alive) return;
        List<RoundedFit> corners = [];
        button.Node.Gather(corners);
        foreach (var corner in corners)
        {
            // Skinning a part again sets its MaxRadius anew, so Round has to follow any Skin call.
            corner.MaxRadius = RoundedFit.Full;
            corner.Fit();
        }
    }

    public static void DimIcon(Graphic? graphic, bool on)
    {
        if (graphic.Alive) graphic.Alpha = on ? 1 : 0.45f;
    }

    public static Image Well(Node? parent, Color? tint = null) => Piece("Well", parent, "well", tint ?? WellTint);
    public static Image Strip(Node? parent) => Piece("Strip", parent, "strip", Color.White);
    public static Image Chip(Node? parent) => Piece("Chip", parent, "chip", Color.White);
    public static Image Slot(Node? parent, Color? tint = null) => Piece("Slot", parent, "slot", tint ?? SlotTint);
    public static Image Dock(Node? parent) => Piece("Dock", parent, "dock", Color.White);

    /// <summary>
    /// The fill starts at share 0, so the caller sets the first amount with SetBar. BarFit finds
    /// the fill by its name, "Fill".
    /// </summary>
    public static RectNode Bar(Node? parent, Color color, out Image fill)
    {
        var back = Piece("Bar", parent, "bar_back", Color.White);
        if (!IsKit(back)) back.Color = Palette.Disabled;
        fill = Piece("Fill", back.Node, "bar_fill", color);
        (fill.Rect.AnchorMin, fill.Rect.AnchorMax, fill.Rect.Pivot) = (default, new(0, 1), new(0, 0.5f));
        (fill.Rect.OffsetMin, fill.Rect.OffsetMax) = (new(3), new(-3));
        back.Node.Add(new BarFit());
        return back.Rect;
    }

    /// <summary>Fills a bar to a share, never narrower than it is high: a small share still shows as one whole round cap.</summary>
    public static void SetBar(Image? fill, float amount)
    {
        if (!fill.Alive) return;
        fill.Node.Active = amount > 0.001f;
        amount = Math.Clamp(amount, 0, 1);
        // This anchor is also the bar's memory of its share, hence the clamp before it.
        fill.Rect.AnchorMax = new(amount, 1);
        if (fill.Node.Parent is not RectNode bar) return;

        var box = bar.Area;
        // The right edge lies at amount * width plus this offset, and the left edge at 3. In a bar
        // of 300 by 30, a share of 0.05 gives 15 + 12 = 27, a cap 24 wide and 24 high; a share of
        // 0.5 gives 150 - 3 = 147.
        fill.Rect.OffsetMax = new(MathF.Max(-3, box.Height - 6 + 3 - amount * box.Width), -3);
    }

    public static Button Tab(Node? parent, string text, bool on, Action? onClick)
    {
        var tab = Pressable(Piece("Tab", parent, on ? "tab_on" : "tab_off", Color.White, raycast: true), onClick);
        var label = UIBuild.Text("Label", tab.Node, text, 34, on ? Palette.Ink : tabInk);
        UIBuild.Stretch(label.Rect, 12, 12, 2, 4);
        label.Bold = true;
        // Needed even though the piece is already chosen: without the kit the tab is still white,
        // and SetTab gives it its flat colour.
        SetTab(tab, on);
        return tab;
    }

    /// <summary>
    /// Judges by the kit sprite on the button's target, so a tab in the flat look gives false.
    /// </summary>
    public static bool IsTab(Button? button) =>
        button.Alive && button.Target is Image { Alive: true } image && Kit?.Of(image.Sprite)?.Name is "tab_on" or "tab_off";

    public static void SetTab(Button? tab, bool on)
    {
        if (!tab.Alive) return;
        // Skin both swaps the piece and reports success; the flat colour is set only when it
        // fails, so a kit piece keeps its white tint.
        if (tab.Target is Image image && !Skin(image, on ? "tab_on" : "tab_off")) image.Color = on ? Palette.Cream : flatTabOff;
        if (tab.Node.Find<Label>() is { } label) label.Color = on ? Palette.Ink : tabInk;
    }

    public static Image IconFrame(Node? parent, Sprite? icon, float size = 110)
    {
        var frame = Piece("Frame", parent, "icon_frame", Color.White);
        frame.Rect.SizeDelta = new(size);
        if (!IsKit(frame))
        {
            frame.Color = Palette.Cream;
            Lift(frame, CreamRim, 4, 5, 0.2f);
        }
        if (!icon.Alive) return frame;

        float inset = 0.17f * size;
        UIBuild.Stretch(Icon(frame.Node, icon).Rect, inset, inset, inset, inset);
        return frame;
    }

    static Image Icon(Node parent, Sprite icon) =>
        UIBuild.Rect("Icon", parent).Add(new Image { Sprite = icon, KeepAspect = true, TakesTouches = false });

    /// <summary>
    /// The image must take touches itself, so callers pass raycast: true to Piece, whose default is
    /// off.
    /// </summary>
    static Button Pressable(Image image, Action? onClick)
    {
        var button = image.Node.Add(new Button { Target = image });
        if (onClick != null) button.Clicked += onClick;
        image.Node.Add(new PressBounce());
        return button;
    }
}

/// <summary>Keeps a bar filled to its share when its size changes.</summary>
public sealed class BarFit : Component
{
    protected override void OnResized()
    {
        // The least width depends on the bar's height and width, so the same share needs a new
        // offset after a resize.
        if (Node.Child("Fill")?.Get<Image>() is { } fill) UIKit.SetBar(fill, fill.Rect.AnchorMax.X);
    }
}
