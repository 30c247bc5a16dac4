namespace Engine;

/// <summary>Arrays for meshes that are made again and again, such as a full basket: what one gives back serves the next.
/// Lengths come in steps, so that there is something to choose from.</summary>
public static class Spare
{
    const int MostSpare = 192;                           // of each type: a shop full of people has about 80 under way, its shelves others

    [ThreadStatic] static List<System.Collections.IList>? racks;

    /// <summary>The shortest spare array that will do: at most twice as long as asked for, and always whole triangles.</summary>
    public static T[] Take<T>(int count) => Find<T>(Length(count), Longest(count));

    /// <summary>A spare array exactly as long as another one that came from here.</summary>
    public static T[] TakeLike<T>(int length) => Find<T>(length, length);

    /// <summary>Whether an array that was taken here before will do for so many.</summary>
    internal static bool Serves(int length, int count) => length >= count && length <= Longest(count);

    static T[] Find<T>(int least, int most)
    {
        if (least == 0) return [];
        var rack = Rack<T>.Arrays ??= Open<T>();
        int best = -1, length = most + 1;
        for (int i = rack.Count - 1; i >= 0 && length > least; i--)
            if (rack[i].Length is var own && own >= least && own < length) (best, length) = (i, own);
        if (best < 0) return new T[least];
        var found = rack[best];
        rack.RemoveAt(best);
        return found;
    }

    /// <summary>Takes an array back, which nobody may read any more.</summary>
    public static void Give<T>(T[] array)
    {
        if (array.Length == 0) return;
        var rack = Rack<T>.Arrays ??= Open<T>();
        if (rack.Count == MostSpare) rack.RemoveAt(0);
        rack.Add(array);
    }

    /// <summary>Lets go of all arrays that wait here.</summary>
    internal static void Clear()
    {
        foreach (var rack in racks ?? []) rack.Clear();
    }

    static List<T[]> Open<T>()
    {
        var rack = new List<T[]>();
        (racks ??= []).Add(rack);
        return rack;
    }

    static int Length(int count)
    {
        int step = 3 * Math.Max(1, (int)BitOperations.RoundUpToPowerOf2((uint)count) / 16);
        return (count + step - 1) / step * step;
    }

    static int Longest(int count) => Length(count) * 3 / 2;

    static class Rack<T>
    {
        [ThreadStatic] internal static List<T[]>? Arrays;
    }
}
