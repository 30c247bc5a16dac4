namespace Pennyway;

/// <summary>What the street's hairdressers make of a cut: whoever comes in crop, curls or bob may wear it in one of these ways.</summary>
static class Haircuts
{
    // The plain cut, who wears the others, and their outlines seen from across the shop.
    static readonly (string Plain, char Face, string[] Cuts)[] ways =
    [
        ("Hair_1", 'A', ["Hair_1", "Hair_11", "Hair_12"]),
        ("Hair_2", 'A', ["Hair_2", "Hair_23"]),
        ("Hair_2", 'B', ["Hair_2", "Hair_21", "Hair_22"]),
        ("Hair_3", 'A', ["Hair_3", "Hair_31", "Hair_32"]),
        ("Hair_4", 'A', ["Hair_4", "Hair_41", "Hair_42", "Hair_44"]),
        ("Hair_4", 'B', ["Hair_43", "Hair_72"]),
        ("Hair_5", 'B', ["Hair_5", "Hair_51", "Hair_52", "Hair_53"]),
        ("Hair_6", 'B', ["Hair_6", "Hair_61", "Hair_62", "Hair_63"]),
        ("Hair_7", 'B', ["Hair_7", "Hair_71"]),
    ];

    // Cuts that only differ from close by.
    static readonly string[][] alike =
    [
        ["Hair_1", "Hair_3", "Hair_4", "Hair_71"],
        ["Hair_2", "Hair_21", "Hair_43"],
        ["Hair_5", "Hair_31", "Hair_53", "Hair_72"],
        ["Hair_7", "Hair_62"],
        ["Hair_41", "Hair_42"],
        ["Hair_32", "Hair_44"],
    ];

    /// <summary>Gives a look another cut of the same kind, by chance.</summary>
    public static void Vary(Dice dice, List<string> look)
    {
        int hair = look.FindIndex(piece => piece.StartsWith("Hair_", StringComparison.Ordinal));
        string? face = look.Find(piece => piece.StartsWith("Face_", StringComparison.Ordinal));
        if (hair < 0 || face == null) return;
        foreach (var (plain, who, cuts) in ways)
            if (plain == look[hair] && who == face[5])
            {
                look[hair] = Wardrobe.Pick(dice, cuts);
                return;
            }
    }

    /// <summary>Which of a face's hair colours goes with a cut: plain cuts have the first.</summary>
    public static int Dye(string hair) => hair.Length > "Hair_1".Length ? (hair[^1] - '0') % 3 : 0;

    /// <summary>Whether a cut is silver: only the old wear that, whatever the cut.</summary>
    public static bool Silver(string? piece) => piece != null
        && (piece.StartsWith("Hair_4", StringComparison.Ordinal) || piece.StartsWith("Hair_7", StringComparison.Ordinal));

    /// <summary>Whether a look is that of an old person: it has silver hair.</summary>
    public static bool Old(List<string> look)
    {
        foreach (string piece in look) if (Silver(piece)) return true;
        return false;
    }

    public static bool SameOutline(string? one, string? other)
    {
        if (one == other) return true;
        foreach (string[] cuts in alike) if (Array.IndexOf(cuts, one) >= 0 && Array.IndexOf(cuts, other) >= 0) return true;
        return false;
    }
}
