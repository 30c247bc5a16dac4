namespace Pennyway;

/// <summary>The player's level: how it grows, and what it opens.</summary>
public sealed partial class ShopProgress
{
    public const int XpForEachItem = 3;
    public const int MaxLevel = 999;

    /// <summary>Raised with the new level and the units it brings.</summary>
    public event Action<int, List<UnitKind>>? LeveledUp;
    public event Action? XpChanged;

    readonly ShopState state;
    readonly ShopCatalog catalog;
    bool hold;
    float uncredited;                                                     // the part of a point not credited yet

    public ShopProgress(ShopState state, ShopCatalog catalog)
    {
        (this.state, this.catalog) = (state, catalog);
        Licenses.Bind(catalog);
    }

    public int Level => Math.Max(1, state.Data.level);
    public int Xp => state.Data.xp;
    public int XpToNext => Need(Level);
    public float Fill => Level >= MaxLevel ? 1 : Math.Clamp(Xp / (float)XpToNext, 0, 1);

    /// <summary>Whether the next level waits: its points are there, and it comes when level-ups wait no longer.</summary>
    public bool LevelWaits => hold && Level < MaxLevel && Xp >= XpToNext;

    /// <summary>The points it takes to leave a level: 40, 110, 180, 250 …</summary>
    public static int Need(int level) => Math.Max(10, 10 * Maths.Round(45 * MathF.Pow(level, 1.25f) / 10));

    /// <summary>Whether level-ups wait: nobody's first day is interrupted.</summary>
    public bool Hold
    {
        get => hold;
        set
        {
            if (hold == value) return;
            hold = value;
            if (!hold) LevelUps();
        }
    }

    /// <summary>Credits earned experience at the pace of each level it crosses.</summary>
    public void Add(int xp)
    {
        if (xp < 1 || Level >= MaxLevel) return;

        var data = state.Data;
        data.level = Level;
        if (hold) Credit(xp / LevelPace.Of(LevelInWaiting()));
        else Climb(xp);
        LevelUps();
    }

    void Climb(float rest)
    {
        var data = state.Data;
        while (rest > 0 && data.level < MaxLevel)
        {
            var pace = LevelPace.Of(data.level);
            var gap = Need(data.level) - data.xp;
            if (uncredited + rest / pace < gap)
            {
                Credit(rest / pace);
                return;
            }

            rest -= pace * Math.Max(0, gap - uncredited);
            uncredited = 0;
            if (gap >= 1) data.xp = Need(data.level);
            Raise();
        }
    }

    void Credit(float points)
    {
        points += uncredited;
        var whole = MathF.Floor(points);
        state.Data.xp += (int)whole;
        uncredited = points - whole;
    }

    // The level the player will have once the waiting level-ups are through.
    int LevelInWaiting()
    {
        var (level, xp) = (state.Data.level, state.Data.xp);
        for (; level < MaxLevel && xp >= Need(level); level++) xp -= Need(level);
        return level;
    }

    /// <summary>Credits experience as it is.</summary>
    public void AddStored(int xp)
    {
        if (xp < 1 || Level >= MaxLevel) return;
        state.Data.level = Level;
        state.Data.xp = (int)Math.Min(int.MaxValue, (long)state.Data.xp + xp);
        LevelUps();
    }

    void LevelUps()
    {
        Raise();
        state.MarkDirty();
        XpChanged?.Invoke();
    }

    void Raise()
    {
        var data = state.Data;
        while (!hold && data.level < MaxLevel && data.xp >= Need(data.level))
        {
            data.xp -= Need(data.level);
            data.level++;
            var units = catalog.Units.FindAll(unit => unit.UnlockLevel == data.level && MissingLicense(unit) == null);
            if (data.level == UnitKind.TillLevel) units.Add(UnitKind.Till);
            state.MarkDirty();
            LeveledUp?.Invoke(data.level, units);
        }
    }
}
