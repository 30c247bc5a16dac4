/*
 * Keeps things in order in a growing array that may change while it is walked. A walk remembers
 * the thing it saw last besides its index, and searches for it again when that slot holds
 * something else. Loops by index compare `RemovedCount` instead and start over when it has risen.
 */
namespace Engine;

/// <summary>Children or components in order. Walking it allocates nothing and stands changes made meanwhile.</summary>
public sealed class ThingList<T> : IReadOnlyList<T> where T : Thing
{
    /// <summary>
    /// Shared by nodes as their empty start, so nothing may be inserted here; `Node` swaps in a new
    /// list first.
    /// </summary>
    internal static readonly ThingList<T> None = new();

    T[] items = [];

    public int Count { get; private set; }

    public T this[int index] => index < Count ? items[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public Walk GetEnumerator() => new(this);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => new Walk(this);
    IEnumerator IEnumerable.GetEnumerator() => new Walk(this);

    internal void Insert(int index, T item)
    {
        if (Count == items.Length) Array.Resize(ref items, Math.Max(4, Count * 2));
        // `Count++` passes the old count: inserting at 1 among 3 shifts 2 items.
        Array.Copy(items, index, items, index + 1, Count++ - index);
        items[index] = item;
    }

    /// <summary>How many things have left the list so far.</summary>
    internal int RemovedCount { get; private set; }

    internal void RemoveAt(int index)
    {
        RemovedCount++;
        Array.Copy(items, index + 1, items, index, --Count - index);
        items[Count] = null!;
    }

    internal int IndexOf(T item, int hint = 0)
    {
        if ((uint)hint < (uint)Count && ReferenceEquals(items[hint], item)) return hint;
        for (var i = 0; i < Count; i++)
            if (ReferenceEquals(items[i], item)) return i;
        return -1;
    }

    /// <summary>
    /// Doesn't follow changes: a removal shifts items under it, and growth leaves it on the old
    /// array.
    /// </summary>
    internal ReadOnlySpan<T> Span => items.AsSpan(0, Count);

    public struct Walk(ThingList<T> list) : IEnumerator<T>
    {
        int index = -1;

        public T Current { get; private set; } = null!;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (index >= 0 && (index >= list.Count || !ReferenceEquals(list.items[index], Current))) index = Refound();
            if (++index >= list.Count) return false;
            Current = list.items[index];
            return true;
        }

        // What was just seen has moved, or left: then the next one stands in its place.
        readonly int Refound()
        {
            int at = list.IndexOf(Current);
            // If B leaves A, B, C at index 1, this gives 0, and `MoveNext` steps on to C.
            return at >= 0 ? at : index - 1;
        }

        public void Reset() => index = -1;
        public readonly void Dispose() { }
    }
}
