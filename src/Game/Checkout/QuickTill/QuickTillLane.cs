namespace Pennyway;

/// <summary>Where the quick till stands on the ground storey's middle lane, and to which side its line runs.
/// Metres along the shop.</summary>
public readonly record struct QuickTillPlace(float X, bool Left);

/// <summary>Finds room for the quick till and its line between the counters, and keeps that room free.</summary>
sealed class QuickTillLane(ShopGrid grid, float payerX)
{
    public const int LongestLine = 4;                                     // shoppers
    public const float LineStep = 0.65f;                                  // metres

    const float BodyLeft = -1;                                            // metres: the cabinet, from its place
    const float BodyRight = 0.42f;                                        // metres from its place to the cabinet's right end
    const float LineLength = 2.25f;                                       // metres
    const float KeptFreeAround = 0.3f;                                    // metres kept free
    const float LaneStart = -0.201f;                                      // metres along the shop
    const float FirstPlaceX = 0.8f;                                       // metres: where places are looked for
    const float PlaceStep = 0.25f;                                        // metres from one such place to the next
    const float PlacesApart = 1.75f;                                      // metres between places that are offered
    const float SameWithin = 0.01f;                                       // metres

    readonly List<(float From, float To)> blocked = [];

    /// <summary>The stretch that the cabinet and its line take. `payerX`: from the place to the first in line.</summary>
    public (float From, float To) Span(QuickTillPlace place)
    {
        var first = place.X + payerX;
        var last = first + (place.Left ? -LineLength : LineLength);
        var (least, most) = (Math.Min(first, last) - KeptFreeAround, Math.Max(first, last) + KeptFreeAround);
        return (Math.Min(place.X + BodyLeft, least), Math.Max(place.X + BodyRight, most));
    }

    public bool Fits(QuickTillPlace place)
    {
        FindBlocked(null);
        return HasRoomAt(place, grid.RoomCells);
    }

    /// <summary>The free place nearest to an x, best of all right there with the line turned; null when the lane is full.</summary>
    public QuickTillPlace? Nearest(float x)
    {
        FindBlocked(null);
        if (FreeAt(x) is { } here) return here;
        QuickTillPlace? best = null;
        for (var at = FirstPlaceX; at < grid.RoomEnd; at += PlaceStep)
            if ((best == null || MathF.Abs(at - x) < MathF.Abs(best.Value.X - x)) && FreeAt(at) is { } place) best = place;
        return best;
    }

    /// <summary>Places to choose from, not too close to one another.</summary>
    public void All(List<QuickTillPlace> into)
    {
        into.Clear();
        FindBlocked(null);
        for (var at = FirstPlaceX; at < grid.RoomEnd; at += PlaceStep)
            if ((into.Count == 0 || at - into[^1].X >= PlacesApart) && FreeAt(at) is { } place) into.Add(place);
    }

    /// <summary>Whether a unit on that stretch would leave a till that stands there no room.
    /// Its line may still turn to the other side.</summary>
    public bool Refuses(QuickTillPlace till, int floor, float from, float to, Unit? moving)
    {
        if (floor != 0 || StandsAt(moving, from, to)) return false;
        if (from < till.X + BodyRight && to > till.X + BodyLeft) return true;
        FindBlocked(moving);
        if (FreeAt(till.X) == null) return false;                         // it has none as it is
        blocked.Add((from, to));
        return FreeAt(till.X) == null;
    }

    /// <summary>Wall cells that the room must keep for it.</summary>
    public int CellsFor(QuickTillPlace till) => grid.CellsTo(Span(till).To + KeptFreeAround);

    static bool StandsAt(Unit? unit, float from, float to) =>
        unit is { Alive: true, Floor: 0 } && MathF.Abs(unit.CenterX - (from + to) / 2) < SameWithin;

    // With the line to the right if there is room, else to the left.
    QuickTillPlace? FreeAt(float x)
    {
        if (HasRoomAt(new(x, Left: false), grid.RoomCells)) return new(x, Left: false);
        return HasRoomAt(new(x, Left: true), grid.RoomCells) ? new(x, Left: true) : null;
    }

    bool HasRoomAt(QuickTillPlace place, int cells)
    {
        var (from, to) = Span(place);
        return from >= LaneStart && grid.CellsTo(to + KeptFreeAround) <= cells
            && !blocked.Exists(other => from < other.To && to > other.From);
    }

    void FindBlocked(Unit? leaveOut)
    {
        blocked.Clear();
        foreach (var unit in grid.Units)
        {
            if (unit == leaveOut || unit.Floor != 0 || !unit.InMiddle) continue;
            blocked.Add(unit.IsTill ? unit.Counter!.Stretch(unit.CenterX) : (unit.CenterX - unit.Width / 2, unit.CenterX + unit.Width / 2));
        }
    }
}
