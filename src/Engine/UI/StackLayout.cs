namespace Engine;

/// <summary>A row or a column. What it controls gets its preferred size, less when room is short;
/// `ExpandWidth` and `ExpandHeight` share out what is left.</summary>
public class StackLayout : LayoutGroup
{
    bool vertical, controlWidth, controlHeight, expandWidth, expandHeight;

    public bool Vertical { get => vertical; set { vertical = value; Relayout(); } }
    public bool ControlWidth { get => controlWidth; set { controlWidth = value; Relayout(); } }
    public bool ControlHeight { get => controlHeight; set { controlHeight = value; Relayout(); } }
    public bool ExpandWidth { get => expandWidth; set { expandWidth = value; Relayout(); } }
    public bool ExpandHeight { get => expandHeight; set { expandHeight = value; Relayout(); } }

    bool Controls(bool along) => along ? controlHeight : controlWidth;

    float Gap => vertical ? Spacing.Y : Spacing.X;

    internal override Extent Sum(bool along)
    {
        float min = 0, preferred = 0, flexible = 0;
        foreach (var member in Members)
        {
            var needs = Needs(member, along);
            if (along == vertical)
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
        if (along == vertical && Members.Count > 0) (min, preferred) = (min - Gap, preferred - Gap);
        return new(min + Around(along), MathF.Max(min, preferred) + Around(along), flexible);
    }

    internal override void Arrange(bool along, Extent needs)
    {
        if (along == vertical) PlaceAlong(along, needs);
        else PlaceAcross(along);
    }

    void PlaceAlong(bool along, Extent needs)
    {
        var size = along ? Rect.Size.Y : Rect.Size.X;
        var spare = size - needs.Preferred;
        var at = Before(along);
        var share = 0f;
        if (spare > 0 && needs.Flexible <= 0) at = Start(along, needs.Preferred - Around(along));
        else if (spare > 0) share = spare / needs.Flexible;
        var full = needs.Preferred > needs.Min ? Math.Clamp((size - needs.Min) / (needs.Preferred - needs.Min), 0, 1) : 0;

        foreach (var member in Members)
        {
            var wants = Needs(member, along);
            var room = wants.Min + (wants.Preferred - wants.Min) * full + wants.Flexible * share;
            PutInto(member, along, at, room);
            at += room + Gap;
        }
    }

    void PlaceAcross(bool along)
    {
        var inner = (along ? Rect.Size.Y : Rect.Size.X) - Around(along);
        foreach (var member in Members)
        {
            var wants = Needs(member, along);
            var most = wants.Flexible > 0 ? MathF.Max(inner, wants.Min) : wants.Preferred;
            var room = Math.Clamp(inner, wants.Min, MathF.Max(most, wants.Min));
            PutInto(member, along, Start(along, room), room);
        }
    }

    void PutInto(RectNode member, bool along, float at, float room)
    {
        if (Controls(along))
        {
            Put(member, along, at, room);
            return;
        }
        var own = Own(member, along);
        Put(member, along, at + (room - own) * Lean(along), own);
    }

    Extent Needs(RectNode member, bool along)
    {
        var expand = along ? expandHeight : expandWidth;
        if (!Controls(along))
        {
            var own = Own(member, along);
            return new(own, own, expand ? 1 : 0);
        }
        var asks = Layout.Measure(member, along);
        var min = MathF.Max(asks.Min, 0);
        return new(min, MathF.Max(min, asks.Preferred), MathF.Max(asks.Flexible, expand ? 1 : 0));
    }

    // A member that fits itself counts with the size it is about to take.
    static float Own(RectNode member, bool along)
    {
        if (Layout.Fits(member, along)) return Layout.Preferred(member, along);
        return along ? member.Size.Y : member.Size.X;
    }
}
