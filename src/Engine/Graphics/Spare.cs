namespace Engine;

/// Arrays for meshes that are made again and again, such as a full basket: what one gives back serves the next.
/// Lengths come in steps, so that there is something to choose from.
public static class Spare
{
    const int Most = 128;                               // of each type; more would only wait for the collector

    [ThreadStatic] static List<System.Collections.IList>? racks;

    /// Up to a third longer than asked for; equally long for equal counts, and always whole triangles.
    public static T[] Take<T>(int count)
    {
        if (count == 0) return [];
        int length = Length(count);
        var rack = Rack<T>.Arrays ??= Open<T>();
        for (int i = rack.Count - 1; i >= 0; i--)
        {
            if (rack[i].Length != length) continue;
            var found = rack[i];
            rack.RemoveAt(i);
            return found;
        }
        return new T[length];
    }

    /// Nobody may read the array any more.
    public static void Give<T>(T[] array)
    {
        if (array.Length == 0) return;
        var rack = Rack<T>.Arrays ??= Open<T>();
        if (rack.Count == Most) rack.RemoveAt(0);
        rack.Add(array);
    }

    /// All that wait here are let go.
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

    internal static int Length(int count)
    {
        int step = 3 * Math.Max(1, (int)BitOperations.RoundUpToPowerOf2((uint)count) / 16);
        return (count + step - 1) / step * step;
    }

    static class Rack<T>
    {
        [ThreadStatic] internal static List<T[]>? Arrays;
    }
}
