using static Pennyway.CardKit;

namespace Pennyway;

// A row of tiles that scrolls sideways, with a chevron while there is more to the right.
static partial class ListKit
{
    /// <summary>Builds a sideways row and answers its content;
    /// `focus` is the x in it that starts in the middle, as near as it can with whole tiles, one every `pitch`.</summary>
    public static RectNode ScrollRow(string name, Node parent, Vector2 at, Vector2 size, float contentWidth, float focus, float pitch = 1)
    {
        var frame = UIBuild.Anchor(UIBuild.Rect(name, parent), new(0, 1), at, size);
        var row = UIBuild.Stretch(UIBuild.Rect("View", frame));
        var hidden = Math.Max(0, contentWidth - size.X);
        var start = Math.Clamp(MathF.Round((focus - size.X / 2) / pitch) * pitch, 0, hidden);
        var content = UIBuild.Anchor(UIBuild.Rect("Content", row), new(0, 1), new(-start, 0), new(Math.Max(contentWidth, size.X), size.Y));
        var scroll = Slides(row, content, hidden > 0);
        if (hidden > 0) MoreMark(frame, scroll, Math.Min(92, size.Y))(pitch);
        return content;
    }

    /// <summary>Lets the content move along in its row under a finger or the wheel.</summary>
    public static ScrollView Slides(RectNode row, RectNode content, bool elastic = true)
    {
        row.Add(new Image { Color = Clear });
        row.Add(new ClipMask());
        return row.Add(new ScrollView
        {
            Content = content, Viewport = row,
            Horizontal = true, Vertical = false,
            Elastic = elastic, Deceleration = 0.12f, Wheel = 60,
        });
    }

    /// <summary>Adds a chevron right beside the row that `frame` is as large as, so that it covers no tile:
    /// a tap on it turns the row on by the whole tiles in sight.
    /// Call the answer with the way from tile to tile, again when the row has other tiles.</summary>
    public static Action<float> MoreMark(RectNode frame, ScrollView scroll, float height)
    {
        const float finger = 16;                                          // canvas units around it that take a tap too
        const float gap = 0.1f;                                           // of a tile's way: the last one needs none after it
        var pitch = 1f;
        var more = Rounder(UIBuild.Panel("Onward", frame, ScrollMark.Thumb), RoundedFit.Full);
        UIBuild.Anchor(more.Rect, new(1, 0.5f), new(25, 0), new(22, height));
        UIBuild.Stretch(UIBuild.Rect("Finger", more.Node), 0, -finger, -finger, -finger).Add(new Image { Color = Clear });
        more.Node.Add(new TipTap { Tapped = Onward });
        for (var side = -1; side <= 1; side += 2)
        {
            var arrow = Square("Arrow", more.Node, Palette.Cream);
            UIBuild.Anchor(arrow.Rect, Middle, new(0, -4 * side), new(14, 4));
            arrow.Rect.LocalRotation = Maths.Euler(0, 0, 45 * side);
        }
        scroll.Moved += Show;
        return apart =>
        {
            pitch = apart;
            Show();
        };

        void Onward()
        {
            ShopSounds.Shared?.Tap();
            Juice.Squash(more.Node);
            var tiles = MathF.Floor(scroll.Viewport!.Area.Width / pitch + gap);
            scroll.Push(new(-pitch * MathF.Max(1, tiles), 0));
        }

        void Show() =>
            more.Node.Active = scroll.Content!.Area.Width > scroll.Viewport!.Area.Width + 1 && scroll.Position.X < 0.98f;
    }
}
