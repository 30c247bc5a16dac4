using static Pennyway.CardKit;

namespace Pennyway;

// Finds controls by their names, and tells which parts of the screen they cover.
partial class ShopHud
{
    const float FindSeconds = 0.5f;
    const float SmallShare = 0.6f;                                        // of the screen's width and height, at most

    readonly Dictionary<string, (RectNode Control, RectNode? Card, float Until)> shownFinds = new(StringComparer.Ordinal);

    /// <summary>The middle on screen of the first control of this name that shows; an open card's come first.</summary>
    public Vector2? ScreenOf(string? name) => ShownControl(name) is { } control ? MiddleOf(control) : null;

    public RectNode? ShownControl(string? name)
    {
        if (name == null || !root.Alive) return null;
        var card = modal.IfAlive;
        if (shownFinds.TryGetValue(name, out var known) && known.Card == card && Time.Real < known.Until && Shows(known.Control))
            return known.Control;

        foreach (var (other, old) in shownFinds)
            if (!old.Control.Alive || old.Card is { Alive: false }) shownFinds.Remove(other);
        var found = (card.Alive ? FirstShown(card, name) : null) ?? FirstShown(root, name);
        if (found == null)
        {
            shownFinds.Remove(name);
            return Pocket.Holds(name);
        }
        shownFinds[name] = (found, card, Time.Real + FindSeconds);
        return found;
    }

    static bool Shows(RectNode control) => control is { Alive: true, ActiveInTree: true };

    static RectNode? FirstShown(Node under, string name) => under.ActiveInTree ? Named(under, name) : null;

    /// <summary>The first control of this name that shows as soon as what it hangs on does.</summary>
    public static RectNode? Named(Node under, string name)
    {
        if (under.Name == name && under is RectNode own) return own;
        foreach (var child in under.Children)
            if (child.Active && Named(child, name) is { } found) return found;
        return null;
    }

    public Vector2? OnScreen(Node? thing) => thing.Alive ? OnScreen(thing.Position) : null;

    /// <summary>Where a place in the shop is on the screen, in pixels; null: behind the camera.</summary>
    public Vector2? OnScreen(Vector3? place) =>
        place is { } world && director.Camera.Alive ? director.View.IfAlive?.OnScreen(world) : null;

    /// <summary>Whether a control of the layer that shows lies there.</summary>
    public bool Covers(Vector2 point) => ControlUnder(new(point.X, point.Y, 0, 0)) != null;

    /// <summary>Something small of the layer that shows, or the coach, if it lies in that part of the screen.</summary>
    public RectNode? ControlUnder(Area part)
    {
        if (Layer is { } showing)
            foreach (var child in showing.Children)
            {
                if (child is not RectNode { Active: true } piece) continue;
                var area = ScreenRect(piece);
                if (IsNarrow(area) && Meets(area)) return piece;
            }
        return CoachBubble.ShownBubble is { } coach && Meets(ScreenRect(coach)) ? coach : null;

        bool Meets(Area area) => area.X < part.Max.X && part.X < area.Max.X && area.Y < part.Max.Y && part.Y < area.Max.Y;
    }

    /// <summary>Lists the screen rectangles that marks in the shop keep clear of.</summary>
    public void Blockers(List<Area> into)
    {
        if (!roam.Alive) return;
        foreach (var child in roam.Children)
        {
            if (child is not RectNode piece || !piece.Active) continue;
            var area = ScreenRect(piece);
            if (IsNarrow(area) && IsLow(area))
            {
                AddBlocker(into, area);
                continue;
            }
            foreach (var inner in piece.Children)
                if (inner is RectNode { Active: true } part) AddBlocker(into, ScreenRect(part));
        }
        into.Add(CoachRect());
    }

    static void AddBlocker(List<Area> into, Area area)
    {
        if (area.Width > 1 && area.Height > 1 && IsNarrow(area) && IsLow(area)) into.Add(area);
    }

    static bool IsNarrow(Area area) => area.Width <= SmallShare * Screen.Width;
    static bool IsLow(Area area) => area.Height <= SmallShare * Screen.Height;

    // Where the coach speaks, whether it does or not.
    Area CoachRect()
    {
        var scale = scaler.Alive ? scaler.Scale : 1;
        var size = new Vector2(CoachBubble.Width, CoachBubble.Height) * scale;
        return new((Screen.Width - size.X) / 2, Screen.Height + (CoachBubble.HighY - CoachBubble.Height) * scale, size.X, size.Y);
    }
}
