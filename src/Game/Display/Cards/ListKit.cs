using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Scrolling lists on cards. `top` and `bottom` are the list's distances from the card's edges.</summary>
static partial class ListKit
{
    /// <summary>Canvas units that the sunken ground reaches beyond the list.</summary>
    public const float WellBeyond = 12;
    /// <summary>Canvas units between the sunken ground and the card's sides.</summary>
    public const float WellInset = 16;
    /// <summary>Canvas units between the list and the card's sides.</summary>
    public const float ListInset = 30;
    const float MarkInset = 19;                                           // canvas units
    const float RingWidth = 4;                                            // canvas units around a chosen cell
    static readonly Vector2 cellGap = new(14);

    /// <summary>Builds a scrolling grid and answers its content: one child for each cell.</summary>
    public static RectNode ScrollGrid(RectNode card, Vector2 cell, int columns, float top, float bottom)
    {
        var (view, content) = LazyScrollArea(card, top, bottom);
        content.Add(new GridLayout
        {
            Cell = WholeRows(view, cell, cellGap.Y, 2 * RingWidth),
            Padding = new(0, RingWidth, 0, RingWidth),
            Spacing = cellGap,
            Columns = columns,
            Align = Align.Top,
        });
        content.Add(new SizeFitter { Height = true });
        return content;
    }

    /// <summary>Builds a scrolling grid that makes a cell only when it first comes into sight.</summary>
    public static LazyGrid LazyScrollGrid(RectNode card, Vector2 cell, int columns, float top, float bottom,
        Func<RectNode, int, RectNode?> build)
    {
        var (view, content) = LazyScrollArea(card, top, bottom);
        return LazyGrid.Kept(view, content, WholeRows(view, cell, cellGap.Y), cellGap, columns, default, build);
    }

    /// <summary>Makes a cell a little higher or lower, so that the window's edge cuts no row;
    /// `margins`: above and below the rows together.</summary>
    public static Vector2 WholeRows(ScrollView view, Vector2 cell, float gap, float margins = 0)
    {
        var window = view.Viewport!.Area.Height - margins + gap;
        return cell with { Y = window / MathF.Max(1, MathF.Round(window / (cell.Y + gap))) - gap };
    }

    public static (ScrollView View, RectNode Content) LazyScrollArea(RectNode card, float top, float bottom, float left = ListInset)
    {
        if (UIKit.Kit != null)
            UIBuild.Stretch(UIKit.Well(card).Rect, left - ListInset + WellInset, WellInset, bottom - WellBeyond, top - WellBeyond);
        var area = UIBuild.Stretch(UIBuild.Rect("Area", card), left, ListInset, bottom, top);
        area.Add(new Image { Color = Clear });
        area.Add(new ClipMask());
        var content = UIBuild.Rect("Content", area);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0, 1), Vector2.One, new(0.5f, 1));
        content.OffsetMin = content.OffsetMax = default;
        var view = area.Add(new ScrollView
        {
            Content = content, Viewport = area,
            Horizontal = false, Vertical = true,
            Elastic = true, Deceleration = 0.12f, Wheel = 60,
        });
        ScrollMark.Add(card, view, MarkInset, bottom, top);
        return (view, content);
    }
}
