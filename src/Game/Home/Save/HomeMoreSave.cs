namespace Pennyway;

/// The second section of a flat that an earlier version of the game saved; `OldHome` reads it.
public sealed class HomeMoreSave
{
    public int step;                                                      // growth step
    public List<HomeKept> kept = [];
    public int stepScheme;                                                // 0: two large steps, as at the very first
    public List<HomeOwned> legacy = [];                                   // bought at the first, lower prices
}

/// A piece that the flat's first section could not hold, and what it stands on.
public sealed class HomeKept
{
    public HomePlaced? piece;
    public HomePlaced? under;
}
