namespace Pennyway;

/// <summary>What the street's hairdressers make of a cut: whoever comes in crop, curls or bob may wear it in one of these ways.</summary>
static class Haircuts
{
    public const string Crop = "Hair_1";
    public const string Tousled = "Hair_11";
    public const string FlatTop = "Hair_12";
    public const string Curls = "Hair_2";
    public const string LongCurls = "Hair_21";
    public const string Puffs = "Hair_22";
    public const string CurlyTop = "Hair_23";
    public const string Parting = "Hair_3";
    public const string Curtains = "Hair_31";
    public const string Quiff = "Hair_32";
    public const string SilverCrop = "Hair_4";
    public const string Wreath = "Hair_41";
    public const string Professor = "Hair_42";
    public const string Perm = "Hair_43";
    public const string Waves = "Hair_44";
    public const string Bob = "Hair_5";
    public const string LongHair = "Hair_51";
    public const string Plaits = "Hair_52";
    public const string Flick = "Hair_53";
    public const string Ponytail = "Hair_6";
    public const string Bunches = "Hair_61";
    public const string TopBun = "Hair_62";
    public const string SidePlait = "Hair_63";
    public const string SilverBun = "Hair_7";
    public const string LowBun = "Hair_71";
    public const string SilverBob = "Hair_72";

    // The plain cut, who wears the others, and their outlines seen from across the shop.
    static readonly (string Plain, char Face, string[] Cuts)[] ways =
    [
        (Crop, 'A', [Crop, Tousled, FlatTop]),
        (Curls, 'A', [Curls, CurlyTop]),
        (Curls, 'B', [Curls, LongCurls, Puffs]),
        (Parting, 'A', [Parting, Curtains, Quiff]),
        (SilverCrop, 'A', [SilverCrop, Wreath, Professor, Waves]),
        (SilverCrop, 'B', [Perm, SilverBob]),
        (Bob, 'B', [Bob, LongHair, Plaits, Flick]),
        (Ponytail, 'B', [Ponytail, Bunches, TopBun, SidePlait]),
        (SilverBun, 'B', [SilverBun, LowBun]),
    ];

    // Cuts that only differ from close by.
    static readonly string[][] alike =
    [
        [Crop, Parting, SilverCrop, LowBun],
        [Curls, LongCurls, Perm],
        [Bob, Curtains, Flick, SilverBob],
        [SilverBun, TopBun],
        [Wreath, Professor],
        [Quiff, Waves],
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
        && (piece.StartsWith(SilverCrop, StringComparison.Ordinal) || piece.StartsWith(SilverBun, StringComparison.Ordinal));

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
