namespace Tarn;

public enum LevelLoopMode { Sequential, Random }

/// <summary>The levels in order, and which one comes when they have run out.</summary>
public sealed class LevelCatalog
{
    public IReadOnlyList<LevelData?> Levels { get; init; } = [];
    public LevelLoopMode LoopMode { get; init; } = LevelLoopMode.Random;
    /// <summary>The first level that sequential looping takes again.</summary>
    public int LoopStartIndex { get; init; }

    public int Count => Levels.Count;

    public LevelData? Resolve(int levelNumber)
    {
        if (Count == 0) return null;
        var index = Math.Max(levelNumber - 1, 0);
        if (index < Count) return Levels[index];
        return LoopMode == LevelLoopMode.Random ? PickRandom(levelNumber) : PickNext(index - Count);
    }

    LevelData? PickNext(int loopIndex)
    {
        var pool = LoopPool(Math.Clamp(LoopStartIndex, 0, Count - 1));
        return pool.Count == 0 ? Levels[^1] : pool[loopIndex % pool.Count];
    }

    // The same level for the same number, on every device and after every start.
    LevelData? PickRandom(int levelNumber)
    {
        var pool = LoopPool(0);
        if (pool.Count < 2) return pool.Count == 0 ? Levels[^1] : pool[0];

        var size = (uint)pool.Count;
        var index = Pick(levelNumber, size);
        if (levelNumber - 1 > Count && Pick(levelNumber - 1, size) == index) index = (index + 1) % size;   // another one than last time
        return pool[(int)index];
    }

    List<LevelData> LoopPool(int from) => [.. Levels.Skip(from).OfType<LevelData>().Where(level => !level.IsTutorial)];

    internal static uint Pick(int levelNumber, uint count)
    {
        var hash = unchecked((uint)levelNumber * 0x9E3779B1);
        hash ^= hash >> 16;
        hash = unchecked(hash * 0x85EBCA77);
        hash ^= hash >> 13;
        return count == 0 ? hash : hash % count;
    }
}
