/*
 * Lays out its members one axis at a time: Sum adds up their needs along the stack and takes the
 * largest across it, then Arrange hands out the room there is. Both ask Needs, so they work from
 * the same figures. `vertical` names the axis at hand and `column` the stack's direction; where
 * the two agree, the work is along the stack.
 */
namespace Engine;

/// <summary>A row or a column. What it controls gets its preferred size, less when room is short;
/// `ExpandWidth` and `ExpandHeight` share out what is left.</summary>
public class StackLayout : LayoutGroup
{
    bool column, controlWidth, controlHeight, expandWidth, expandHeight;

    public bool Vertical { get => column; set { column = value; Relayout(); } }
    public bool ControlWidth { get => controlWidth; set { controlWidth = value; Relayout(); } }
    public bool ControlHeight { get => controlHeight; set { controlHeight = value; Relayout(); } }
    public bool ExpandWidth { get => expandWidth; set { expandWidth = value; Relayout(); } }
    public bool ExpandHeight { get => expandHeight; set { expandHeight = value; Relayout(); } }

    bool Controls(bool vertical) => vertical ? controlHeight : controlWidth;

    float Gap => column ? Spacing.Y : Spacing.X;

    internal override Extent Sum(bool vertical)
    {
        float min = 0, preferred = 0, flexible = 0;
        foreach (var member in Members)
        {
            var needs = Needs(member, vertical);
            if (vertical == column)
            {
                min += needs.Min + Gap;
                preferred += needs.Preferred + Gap;
                flexible += needs.Flexible;
                continue;
            }
            min = MathF.Max(min, needs.Min);
            preferred = MathF.Max(preferred, needs.Preferred);
            flexible = MathF.Max(flexible, needs.Flexible);
        }
        // Each member added a gap, so one is taken off: 30 and 50 with a gap of 10 make 90, not
        // 100.
        if (vertical == column && Members.Count > 0) (min, preferred) = (min - Gap, preferred - Gap);
        return new(min + Around(vertical), MathF.Max(min, preferred) + Around(vertical), flexible);
    }

    internal override void Arrange(bool vertical, Extent needs)
    {
        if (vertical == column) PlaceAlong(vertical, needs);
        else PlaceAcross(vertical);
    }

    void PlaceAlong(bool vertical, Extent needs)
    {
        var size = vertical ? Rect.Size.Y : Rect.Size.X;
        var spare = size - needs.Preferred;
        var at = Before(vertical);
        var share = 0f;
        // Without flexible members the block moves as a whole by its alignment; otherwise weights
        // split the spare room: 60 over 1 and 2 gives 20 and 40.
        if (spare > 0 && needs.Flexible <= 0) at = Start(vertical, needs.Preferred - Around(vertical));
        else if (spare > 0) share = spare / needs.Flexible;
        // When room is short, members shrink by the same fraction: minimum 100, preferred 200 and
        // size 150 give 0.5. Below the minimum it is 0, and they run past the end.
        var full = needs.Preferred > needs.Min ? Math.Clamp((size - needs.Min) / (needs.Preferred - needs.Min), 0, 1) : 0;

        foreach (var member in Members)
        {
            var wants = Needs(member, vertical);
            var room = wants.Min + (wants.Preferred - wants.Min) * full + wants.Flexible * share;
            PutInto(member, vertical, at, room);
            at += room + Gap;
        }
    }

    void PlaceAcross(bool vertical)
    {
        var inner = (vertical ? Rect.Size.Y : Rect.Size.X) - Around(vertical);
        foreach (var member in Members)
        {
            var wants = Needs(member, vertical);
            var most = wants.Flexible > 0 ? MathF.Max(inner, wants.Min) : wants.Preferred;
            // The minimum wins over the room inside, and the inner Max keeps Math.Clamp from
            // throwing on crossed bounds. With 100 inside, minimum 20 and preferred 60, a member
            // gets 60, a flexible one 100.
            var room = Math.Clamp(inner, wants.Min, MathF.Max(most, wants.Min));
            PutInto(member, vertical, Start(vertical, room), room);
        }
    }

    void PutInto(RectNode member, bool vertical, float at, float room)
    {
        if (Controls(vertical))
        {
            Put(member, vertical, at, room);
            return;
        }
        var own = Own(member, vertical);
        Put(member, vertical, at + (room - own) * Lean(vertical), own);
    }

    Extent Needs(RectNode member, bool vertical)
    {
        var expand = vertical ? expandHeight : expandWidth;
        if (!Controls(vertical))
        {
            var own = Own(member, vertical);
            // Equal minimum and preferred size mean it does not shrink; expanding widens only its
            // place, within which PutInto shifts it.
            return new(own, own, expand ? 1 : 0);
        }
        var asks = Layout.Measure(member, vertical);
        var min = MathF.Max(asks.Min, 0);
        return new(min, MathF.Max(min, asks.Preferred), MathF.Max(asks.Flexible, expand ? 1 : 0));
    }

    // A member that fits itself counts with the size it is about to take.
    static float Own(RectNode member, bool vertical)
    {
        if (Layout.Fits(member, vertical)) return Layout.Preferred(member, vertical);
        return vertical ? member.Size.Y : member.Size.X;
    }
}
