using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>Which boxes of a storey its pile shows, slot by slot.
/// When they are too many, the last one of a product stands for the rest of them.</summary>
sealed class PilePlan
{
    public const int PerLayer = 6;
    public const int UsualPlaces = 24;
    public const int MostPlaces = 48;

    record struct Kind(int Boxes, int Slots, int Seen, int Stack);

    readonly List<int> here = [];
    readonly List<Kind> kinds = [];
    readonly Dictionary<string, int> kindAt = new(StringComparer.Ordinal);

    /// <summary>The slot that shows a box, by its number in the storeroom, or −1.</summary>
    public List<int> SlotOf { get; } = [];

    /// <summary>The box that each slot shows, and how many boxes that one stands for.</summary>
    public List<(int Box, int Stands)> Slots { get; } = [];

    public void Lay(List<BoxSave> boxes, Func<BoxSave, bool> standsHere)
    {
        Clear();
        for (var i = 0; i < boxes.Count; i++)
        {
            SlotOf.Add(-1);
            if (!standsHere(boxes[i])) continue;
            here.Add(i);
            KindOf(boxes[i]).Boxes++;
        }
        var most = kinds.Count <= UsualPlaces ? UsualPlaces : Math.Min(MostPlaces, (kinds.Count + PerLayer - 1) / PerLayer * PerLayer);
        var fold = here.Count > most;
        if (fold) ShareOut(most);
        foreach (var i in here)
            if (fold) PlaceBox(boxes, i);
            else Show(i, 1);
    }

    public void Clear()
    {
        SlotOf.Clear();
        Slots.Clear();
        here.Clear();
        kinds.Clear();
        kindAt.Clear();
    }

    ref Kind KindOf(BoxSave box)
    {
        ref var at = ref CollectionsMarshal.GetValueRefOrAddDefault(kindAt, box.product ?? "", out var known);
        if (!known)
        {
            at = kinds.Count;
            kinds.Add(default);
        }
        return ref CollectionsMarshal.AsSpan(kinds)[at];
    }

    // One slot for each product, and the others one by one to whoever hides most.
    void ShareOut(int slots)
    {
        var rows = CollectionsMarshal.AsSpan(kinds);
        rows = rows[Math.Max(0, rows.Length - slots)..];
        foreach (ref var row in rows) row.Slots = 1;
        for (var left = slots - rows.Length; left > 0; left--)
        {
            var neediest = 0;
            for (var i = 1; i < rows.Length; i++) if (Hidden(rows[i]) > Hidden(rows[neediest])) neediest = i;
            if (Hidden(rows[neediest]) == 0) return;
            rows[neediest].Slots++;
        }

        static int Hidden(in Kind row) => row.Boxes - row.Slots;
    }

    void PlaceBox(List<BoxSave> boxes, int i)
    {
        ref var kind = ref KindOf(boxes[i]);
        if (kind.Slots == 0) return;
        kind.Seen++;
        if (kind.Seen < kind.Slots || kind.Slots == kind.Boxes) Show(i, 1);
        else if (kind.Seen == kind.Slots)
        {
            kind.Stack = Slots.Count;
            Show(i, kind.Boxes - kind.Slots + 1);
        }
        else
        {
            SlotOf[i] = kind.Stack;
            var (shown, stands) = Slots[kind.Stack];
            if (boxes[i].units < boxes[shown].units) Slots[kind.Stack] = (i, stands);
        }
    }

    void Show(int box, int stands)
    {
        SlotOf[box] = Slots.Count;
        Slots.Add((box, stands));
    }
}
