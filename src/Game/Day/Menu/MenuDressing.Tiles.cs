/*
 * Rebuilds a feature's button as a square, cream-coloured tile. DressFeature checks that the
 * expected children are there, puts a raised face on the background, and moves ring, picture and
 * caption onto it, so that they belong to the part that moves under a finger. DressPicture,
 * DressCaption and DressLock each cope with missing children by themselves. Parts are found by the
 * names of their nodes, so renaming one leaves it undressed.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// The tiles of the framework's features: daily gift, wheel, coin shop. They are pale, for one is here to play.
partial class MenuDressing
{
    const float SideSize = 150;
    const float SideRise = 16;

    void DressFeature(RectNode holder)
    {
        if (holder.Child("Button") is not RectNode rect || rect.Get<Button>() is not { } button) return;
        if (rect.Child("Background")?.Get<Image>() is not { } back) return;
        // A background that already has a face is left alone, which keeps a second pass from
        // stacking another on it.
        if (back.Node.Child("Face") != null) return;

        holder.SizeDelta = new(SideSize);
        rect.Pivot = Middle;
        UIBuild.Stretch(rect);
        if (rect.Child("Shadow") is { } shadow) shadow.Active = false;
        UIBuild.Stretch(back.Rect);
        back.TakesTouches = true;
        var face = UIBuild.CandyFace(back, Palette.Cream);
        if (!UIKit.IsKit(back)) back.Color = UIKit.DeepShade(Palette.Cream);
        rect.Child("Ring")?.Attach(face.Node);
        DressPicture(rect.Child("Icon")?.Get<Image>(), face.Node, holder.Name == "DailyButton" ? "gift" : null);
        DressCaption(rect, face.Node);
        DressLock(rect);
        // The holder must carry a FeatureButton. Its badge is the dot's parent node, not the dot
        // itself.
        holder.Get<FeatureButton>()!.Badge = UIBuild.Dot(rect).Node.Parent;

        button.Target = face;
        // Switched off so that a press isn't answered twice; PressBounce takes over, reused if the
        // tile has one.
        if (rect.Get<ButtonFeedback>() is { } feedback) feedback.Enabled = false;
        (rect.Get<PressBounce>() ?? rect.Add(new PressBounce())).Face = face.Rect;
    }

    void DressPicture(Image? icon, Node face, string? picture)
    {
        if (!icon.Alive) return;
        icon.Node.Attach(face);
        (icon.Color, icon.KeepAspect) = (Color.White, true);
        // With no picture asked for, or none in the catalog, the icon keeps its own sprite, at 72
        // and a little above the middle. A catalog picture is larger, 111, and stands 16 over the
        // upper edge.
        if (picture == null || catalog.Icon(picture) is not { } sprite)
        {
            UIBuild.Anchor(icon.Rect, Middle, new(0, 22), new(72));
            return;
        }
        icon.Sprite = sprite;
        UIBuild.Anchor(icon.Rect, new(0.5f, 1), new(0, SideRise), new(111));
        if (icon.Node.Get<Shadow>() == null) icon.Node.Add(new Shadow { Color = UIBuild.IconShade, Distance = new(0, -6) });
    }

    static void DressCaption(RectNode tile, Node face)
    {
        if (tile.At("Caption/Label")?.Get<Label>() is { } label)
        {
            // Taken out of the caption before that is switched off below, or the words would
            // vanish with it.
            label.Node.Attach(face);
            UIBuild.Span(label.Rect, default, new(1, 0), new(10, 6), new(-10, 50));
            (label.Align, label.MinSize, label.MaxSize, label.AutoSize) = (Align.Center, 20, 29, true);
            UIBuild.Letter(label, Palette.Cream);
        }
        if (tile.Child("Caption") is { } caption) caption.Active = false;
    }

    // What comes later has a lock at its corner, and below it the day from which it opens.
    void DressLock(RectNode tile)
    {
        // The veil is made clear rather than inactive, because the lock and the day's tag are its
        // children and must stay visible. It takes no touches either.
        if (tile.Child("Lock") is not RectNode shut || shut.Get<Image>() is not { } veil) return;
        (veil.Color, veil.TakesTouches) = (Clear, false);
        if (shut.Child("Icon")?.Get<Image>() is { } icon)
        {
            icon.Sprite = catalog.Icon("lock");
            UIBuild.Anchor(icon.Rect, Vector2.One, new(12), new(58));
        }
        if (shut.Child("Level")?.Get<Label>() is not { } level) return;
        var tag = UIBuild.Panel("Tag", shut, Palette.Cream, raycast: false);
        Tag(tag);
        UIBuild.Anchor(tag.Rect, BottomMiddle, new(0, -50), new(130, 46));
        // The existing label moves into the tag, so whoever writes its text can go on doing so.
        level.Node.Attach(tag.Node);
        UIBuild.Stretch(level.Rect, 8, 8, 2, 2);
        (level.Align, level.Color) = (Align.Center, Palette.Ink);
    }
}
