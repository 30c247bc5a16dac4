using static Pennyway.CardKit;

namespace Pennyway;

/// A row of tiles that scrolls sideways, with a chevron while there is more to the right.
static partial class ListKit
{
    /// Answers the content; `focus` is the x in it that starts in the middle, as near as it can with whole tiles, one every `pitch`.
    public static RectNode ScrollRow(string name, Node parent, Vector2 at, Vector2 size, float contentWidth, float focus, float pitch = 1)
    {
        var frame = UIBuild.Anchor(UIBuild.Rect(name, parent), new(0, 1), at, size);
        var row = UIBuild.Stretch(UIBuild.Rect("View", frame));
        var hidden = Math.Max(0, contentWidth - size.X);
        var start = Math.Clamp(MathF.Round((focus - size.X / 2) / pitch) * pitch, 0, hidden);
        var content = UIBuild.Anchor(UIBuild.Rect("Content", row), new(0, 1), new(-start, 0), new(Math.Max(contentWidth, size.X), size.Y));
        var scroll = Slides(row, content, hidden > 0);
        if (hidden > 0) MoreMark(frame, scroll, Math.Min(92, size.Y))();
        return content;
    }

    /// The content moves along in its row under a finger or the wheel.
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

    /// A chevron right beside the row that `frame` is as large as, so that it covers no tile. Call the answer when the row has other tiles.
    public static Action MoreMark(RectNode frame, ScrollView scroll, float high)
    {
        var more = Rounder(UIBuild.Panel("More", frame, ScrollMark.Thumb, raycast: false), RoundedFit.Full);
        UIBuild.Anchor(more.Rect, new(1, 0.5f), new(25, 0), new(22, high));
        for (var side = -1; side <= 1; side += 2)
        {
            var arrow = Square("Arrow", more.Node, Palette.Cream);
            UIBuild.Anchor(arrow.Rect, Middle, new(0, -4 * side), new(14, 4));
            arrow.Rect.LocalRotation = Maths.Euler(0, 0, 45 * side);
        }
        scroll.Moved += Show;
        return Show;

        void Show() =>
            more.Node.Active = scroll.Content!.Area.Width > scroll.Viewport!.Area.Width + 1 && scroll.Position.X < 0.98f;
    }
}
