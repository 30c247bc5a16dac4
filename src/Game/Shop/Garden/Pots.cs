namespace Pennyway;

/// What happens in the window garden's pots: how many there are, how plants grow, and who wants water.
public static class Pots
{
    public const int Most = 6, Ripe = 3;

    public static int Open(int level) => level < 3 ? 0 : level < 6 ? 2 : level < 9 ? 4 : Most;

    /// -1: empty; 0 to 2: from seed to half grown; 3: ripe.
    public static int Stage(PotSave pot)
    {
        if (Seed.Of(pot.seed) is not { } seed) return -1;
        return pot.grown >= seed.Days ? Ripe : Math.Clamp(pot.grown * Ripe / seed.Days, 0, Ripe - 1);
    }

    public static bool Thirsty(PotSave pot, int today) => Stage(pot) is >= 0 and < Ripe && pot.wateredDay != today;

    /// The night before a new day: what was watered has grown, and with `extra` one plant more than that. Answers how many have become ripe.
    public static int Grow(IEnumerable<PotSave> pots, int today, bool extra)
    {
        int ripened = 0;
        foreach (var pot in pots)
        {
            if (Stage(pot) is < 0 or Ripe || pot.wateredDay != today - 1) continue;
            pot.grown++;
            if (extra && Stage(pot) != Ripe)
            {
                pot.grown++;
                extra = false;
            }
            if (Stage(pot) == Ripe) ripened++;
        }
        return ripened;
    }
}
