namespace Pennyway;

/// <summary>One pot of the window garden; no seed means empty.</summary>
public sealed class PotSave
{
    public string seed = "";
    public int grown;                                                     // days
    public int wateredDay;
}

/// <summary>What happens in the window garden's pots: how many there are, how plants grow, and which of them want water.</summary>
public static class Pots
{
    public const int MostPots = 6;
    /// <summary>The stage at which a plant is ripe.</summary>
    public const int RipeStage = 3;

    /// <summary>How many pots a player of that level may plant.</summary>
    public static int OpenAt(int level) => level switch
    {
        < 3 => 0,
        < 6 => 2,
        < 9 => 4,
        _ => MostPots,
    };

    /// <summary>How far a pot's plant is. -1: empty; 0 to 2: a third of its days each; 3: ripe.</summary>
    public static int Stage(PotSave pot)
    {
        if (Seed.Of(pot.seed) is not { } seed) return -1;
        return pot.grown >= seed.Days ? RipeStage : Math.Clamp(pot.grown * RipeStage / seed.Days, 0, RipeStage - 1);
    }

    public static bool Thirsty(PotSave pot, int today) => Stage(pot) is >= 0 and < RipeStage && pot.wateredDay != today;

    /// <summary>Lets the pots grow in the night before a new day: what was watered has grown,
    /// and with `extra` the first that isn't ripe then grows a second day. Answers how many have become ripe.</summary>
    public static int Grow(IEnumerable<PotSave> pots, int today, bool extra)
    {
        var ripened = 0;
        var given = !extra;
        foreach (var pot in pots)
        {
            if (Stage(pot) is < 0 or RipeStage || pot.wateredDay != today - 1) continue;
            pot.grown++;
            if (!given && Stage(pot) != RipeStage)
            {
                pot.grown++;
                given = true;
            }
            if (Stage(pot) == RipeStage) ripened++;
        }
        return ripened;
    }
}
