namespace Pennyway;

/// <summary>What the people in and around the shop already wear against the rain, so that the next one comes in something else.</summary>
public sealed class RainCensus
{
    internal readonly int[] Tops = new int[Wardrobe.RainTops.Length];
    internal readonly int[] Hats = new int[Wardrobe.RainHats.Length];
    internal readonly int[] Boots = new int[Wardrobe.RainBoots.Length];
    readonly List<int> pairs = new(16);

    public void Clear()
    {
        Array.Clear(Tops);
        Array.Clear(Hats);
        Array.Clear(Boots);
        pairs.Clear();
    }

    public void Count(IReadOnlyList<string>? wornNames)
    {
        if (wornNames == null) return;
        int top = -1, hat = -1;
        for (int i = 0; i < wornNames.Count; i++)
        {
            if (!Wardrobe.RainSlot(wornNames[i], out int list, out int index)) continue;
            var worn = list switch { 0 => Tops, 1 => Hats, _ => Boots };
            worn[index]++;
            if (list == 0) top = index;
            if (list == 1) hat = index;
        }
        if (top >= 0 && hat >= 0) pairs.Add(top * Wardrobe.RainHats.Length + hat);
    }

    /// <summary>Whether somebody already wears this top with this hat.</summary>
    public bool Paired(int top, int hat) => pairs.Contains(top * Wardrobe.RainHats.Length + hat);
}
