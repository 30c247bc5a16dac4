using Choice = System.Collections.Generic.List<(string Group, string? Piece)>;

namespace Pennyway;

/// <summary>Chooses what shoppers wear, so that no two look alike: by their kind, against the rain, or for an important visit.</summary>
public static class Wardrobe
{
    // Chances
    const float RainShare = 0.65f;                                        // any rain gear
    const float FullSetChance = 0.3f;                                     // all three pieces
    const float ChildRainShare = 0.5f;                                    // a child in rain gear

    const int WornPenalty = 3;
    const float PairPenalty = 0.04f;

    // Numbers of the pack's pieces, from-to; one listed twice is twice as likely
    static readonly int[] tops = Range((1, 40), (44, 47), (56, 62), (66, 76));
    static readonly int[] officeTops = [41, 42];
    static readonly int[] sportTops = [1, 2, 56, 57, 58, 59, 60, 61, 62, 63, 26, 28, 32];
    static readonly int[] dresses = [50, 51];
    static readonly int[] longTops = [.. dresses, 40, 64];
    static readonly int[] trousers = Range((2, 42), (47, 58), (61, 61), (65, 66));
    static readonly int[] skirts = [43, 44, 45, 46];
    static readonly int[] shorts = Range((2, 24), (47, 58));
    static readonly int[] underDress = Range((14, 24), (47, 52));
    static readonly int[] shoes = Range((1, 24), (31, 37), (43, 45));
    static readonly int[] hats = [1, 61, 62, 4, 5, 6, 7, 9, 10, 11, 12, 13, 17, 43, 44, 52];
    static readonly int[] womensHats = [16, 27];
    static readonly int[] oldHats = [13, 17, 5, 9, 12];
    static readonly int[] glassesData = [1, 3, 6, 7, 8];
    const int ManRetiredGlasses = 20;
    static readonly int[] bags = [2, 3, 4, 5, 6, 7, 8];
    static readonly int[] mensHair = [1, 2, 3, 3];
    static readonly int[] womensHair = [5, 5, 2, 2, 6];
    static readonly int[] oldMensHair = [4];
    static readonly int[] oldWomensHair = [7, 4];

    static readonly string[] mensFaces = ["Face_A1", "Face_A2", "Face_A3", "Face_A4", "Face_A5"];
    static readonly string[] womensFaces = ["Face_B1", "Face_B2", "Face_B3", "Face_B4", "Face_B5"];

    internal static readonly (string Piece, float Weight)[] RainTops =
    [
        ("Top_33", 1), ("Top_34", 1), ("Top_35", 1), ("Top_36", 1), ("Top_64", 1.3f),
        ("Top_26", 0.75f), ("Top_28", 0.75f), ("Top_31", 0.75f),
    ];
    internal static readonly (string Piece, float Weight)[] RainHats =
    [
        ("Headgear_23", 2.6f), ("Headgear_10", 1.2f), ("Headgear_12", 1.2f), ("Headgear_9", 0.7f),
    ];
    internal static readonly (string Piece, float Weight)[] RainBoots =
    [
        ("Shoes_30", 2), ("Shoes_16", 1), ("Shoes_17", 1), ("Shoes_19", 1), ("Shoes_20", 1), ("Shoes_21", 1), ("Shoes_22", 1),
        ("Shoes_41", 0.8f), ("Shoes_43", 0.8f),
    ];

    static readonly Dictionary<string, (int List, int Index)> rainPieces = RainPieces();
    static readonly Dictionary<(string Prefix, int Number), string> names = [];
    static readonly Choice choice = [], vip = new(8);
    static readonly float[] chances = new float[16];
    static readonly Predicate<string> curated = name => name.IndexOf('_', StringComparison.Ordinal) > 0;

    /// <summary>Chooses a whole everyday outfit; no kind for children, VIPs and strollers.</summary>
    public static void Choose(Dice dice, ArchetypeKind? kind, Choice into)
    {
        bool woman = dice.Value() < 0.5f, retiree = kind == ArchetypeKind.Retiree, athlete = kind == ArchetypeKind.Athlete;
        into.Add(("Face", Pick(dice, woman ? womensFaces : mensFaces)));
        into.Add(("Hair", Name("Hair_", Pick(dice, HairFor(woman, retiree)))));

        var tops = TopsFor(dice, woman, retiree, athlete);
        into.Add(("Top", Name("Top_", Pick(dice, tops))));

        var bottoms = BottomsFor(dice, tops, woman, athlete);
        into.Add(("Bottom", Name("Bottom_", Pick(dice, bottoms))));
        into.Add(("Shoes", Name("Shoes_", Pick(dice, shoes))));

        into.Add(("Headgear", HatFor(dice, woman, retiree, athlete)));

        string? glasses = null;
        if (retiree && !woman && dice.Value() < 0.3f) glasses = "Eyewear_20";
        else if (dice.Value() < (retiree ? 0.4f : 0.12f)) glasses = Name("Eyewear_", Pick(dice, glassesData));
        into.Add(("Eyewear", glasses));

        bool carries = dice.Value() < (kind is ArchetypeKind.Student or ArchetypeKind.Family ? 0.4f : 0.15f);
        into.Add(("Bag", carries ? Name("Bag_", Pick(dice, bags)) : null));
        into.Add(("Glove", null));
        into.Add(("Body", "Body_2"));
    }

    static int[] HairFor(bool woman, bool retiree)
    {
        if (retiree) return woman ? oldWomensHair : oldMensHair;
        return woman ? womensHair : mensHair;
    }

    static int[] TopsFor(Dice dice, bool woman, bool retiree, bool athlete)
    {
        if (athlete && dice.Value() < 0.7f) return sportTops;
        if (!athlete && woman && dice.Value() < 0.12f) return dresses;
        if (retiree) return tops;
        return dice.Value() < 0.07f ? officeTops : tops;
    }

    static int[] BottomsFor(Dice dice, int[] tops, bool woman, bool athlete)
    {
        if (tops == dresses) return underDress;
        if (athlete && dice.Value() < 0.7f) return shorts;
        return woman && dice.Value() < 0.25f ? skirts : trousers;
    }

    static string? HatFor(Dice dice, bool woman, bool retiree, bool athlete)
    {
        var chance = athlete ? 0.3f : 0.16f;
        if (retiree) chance = 0.4f;
        if (dice.Value() >= chance) return null;
        if (retiree) return Name("Headgear_", Pick(dice, oldHats));
        return Name("Headgear_", Pick(dice, woman && dice.Value() < 0.3f ? womensHats : hats));
    }

    /// <summary>Lays rain gear over a grown-up's outfit, and answers how many pieces.</summary>
    public static int RainGear(Dice dice, Choice outfit, RainCensus? census)
    {
        if (dice.Value() >= RainShare) return 0;

        bool top = true, hat = true, boots = true;
        if (dice.Value() >= FullSetChance)
        {
            float r = dice.Value();
            top = r < 0.25f || r is >= 0.6f and < 0.9f;
            hat = r is >= 0.45f and < 0.6f or >= 0.8f;
            boots = r is >= 0.25f and < 0.45f or >= 0.6f and < 0.8f or >= 0.9f;
        }

        int pairTop = -1, worn = 0;
        string? now = PieceOf(outfit, "Top");
        if (!top)
        {
            if (RainSlot(now, out int list, out int index) && list == 0) pairTop = index;
        }
        else if (IsDress(now)) boots = true;
        else
        {
            pairTop = Draw(dice, RainTops, census?.Tops, -1, null);
            Put(outfit, "Top", RainTops[pairTop].Piece);
            worn++;
        }
        if (hat)
        {
            Put(outfit, "Headgear", RainHats[Draw(dice, RainHats, census?.Hats, pairTop, census)].Piece);
            worn++;
        }
        if (boots)
        {
            Put(outfit, "Shoes", RainBoots[Draw(dice, RainBoots, census?.Boots, -1, null)].Piece);
            worn++;
        }
        return worn;
    }

    /// <summary>Dresses a child for the rain in a yellow hat, rubber boots and a raincoat: at least one of them, or none.</summary>
    public static int RainKid(Dice dice, Choice outfit)
    {
        if (dice.Value() >= ChildRainShare) return 0;

        float h = dice.Value(), b = dice.Value(), t = dice.Value();
        bool boots = b < 0.55f, coat = t < 0.3f && !IsDress(PieceOf(outfit, "Top")), hat = h < 0.75f || !boots && !coat;
        if (hat) Put(outfit, "Headgear", RainHats[0].Piece);
        if (boots) Put(outfit, "Shoes", RainBoots[0].Piece);
        if (coat) Put(outfit, "Top", "Top_64");
        return (hat ? 1 : 0) + (boots ? 1 : 0) + (coat ? 1 : 0);
    }

    /// <summary>Turns a finished look into that of a VIP.</summary>
    public static void Vip(List<string>? look, Dice? dice)
    {
        if (look == null || dice == null) return;

        bool woman = look.Exists(name => name.StartsWith("Face_B", StringComparison.Ordinal));
        vip.Add(("Top", Name("Top_", Pick(dice, officeTops))));
        vip.Add(("Bottom", Name("Bottom_", Pick(dice, woman && dice.Value() < 0.4f ? skirts : trousers))));
        vip.Add(("Shoes", Name("Shoes_", Pick(dice, shoes))));
        vip.Add(("Headgear", null));
        vip.Add(("Eyewear", dice.Value() < 0.5f ? "Eyewear_3" : null));
        vip.Add(("Bag", dice.Value() < 0.75f ? Name("Bag_", Pick(dice, bags)) : null));
        Apply(look, vip, curated);
        vip.Clear();
    }

    /// <summary>Lays a choice over a look. A piece that isn't accepted leaves the slot as it was.</summary>
    public static void Apply(List<string> worn, Choice choice, Predicate<string> accept)
    {
        foreach (var (group, piece) in choice)
        {
            if (piece != null && (!Outfit.InGroup(piece, group) || !accept(piece))) continue;
            for (int i = worn.Count - 1; i >= 0; i--) if (Outfit.InGroup(worn[i], group)) worn.RemoveAt(i);
            if (piece != null) worn.Add(piece);
        }
    }

    /// <summary>Dresses a copy of a whole character model.</summary>
    public static void Dress(Node? body, Dice dice, ArchetypeKind? kind, RainCensus? rain)
    {
        if (!body.Alive) return;
        Choose(dice, kind, choice);
        if (rain != null) RainGear(dice, choice, rain);
        Outfit.Dress(body, choice);
        choice.Clear();
    }

    // Rain pieces ------------------------------------------------------------------------------------------------

    /// <summary>Which list a piece for the rain is from (tops, hats, boots), and where in it.</summary>
    public static bool RainSlot(string? name, out int list, out int index)
    {
        (list, index) = (-1, -1);
        if (name == null || !rainPieces.TryGetValue(name, out var slot)) return false;
        (list, index) = slot;
        return true;
    }

    public static string? PieceOf(Choice outfit, string group)
    {
        foreach (var pair in outfit) if (pair.Group == group) return pair.Piece;
        return null;
    }

    internal static void Put(Choice outfit, string group, string? piece)
    {
        for (int i = 0; i < outfit.Count; i++)
        {
            if (outfit[i].Group != group) continue;
            outfit[i] = (group, piece);
            return;
        }
        outfit.Add((group, piece));
    }

    public static T Pick<T>(Dice dice, T[] pool) => pool[dice.Range(0, pool.Length)];

    /// <summary>Draws a piece by weight; it shuns what many already wear, and pairs of top and hat already seen.</summary>
    public static int Draw(Dice dice, (string Piece, float Weight)[] pieces, int[]? worn, int pairTop, RainCensus? census)
    {
        Array.Clear(chances);
        for (int i = 0; i < pieces.Length; i++)
        {
            float chance = pieces[i].Weight / ((worn?[i] ?? 0) * WornPenalty + 1);
            if (pairTop >= 0 && census != null && census.Paired(pairTop, i)) chance *= PairPenalty;
            chances[i] = chance;
        }
        return dice.Draw(chances, static chance => chance);
    }

    internal static bool IsDress(string? top) => top is "Top_50" or "Top_51";

    /// <summary>Whether somebody wears a skirt, a dress or a long coat.</summary>
    public static bool InSkirt(Node body) => Wears(body, "Bottom_", skirts) || Wears(body, "Top_", longTops);

    public static bool WithBag(Node body) => Wears(body, "Bag_", bags);

    public static bool InGlasses(Node body) => Wears(body, "Eyewear_", [.. glassesData, ManRetiredGlasses]);

    static bool Wears(Node body, string prefix, int[] numbers)
    {
        foreach (int number in numbers) if (Outfit.Piece(body, Name(prefix, number)) is { Node.Active: true }) return true;
        return false;
    }

    static Dictionary<string, (int, int)> RainPieces()
    {
        var map = new Dictionary<string, (int, int)>();
        var lists = new[] { RainTops, RainHats, RainBoots };
        for (int list = 0; list < lists.Length; list++)
            for (int i = 0; i < lists[list].Length; i++) map[lists[list][i].Piece] = (list, i);
        return map;
    }

    static string Name(string prefix, int number)
    {
        if (!names.TryGetValue((prefix, number), out var name)) names[(prefix, number)] = name = prefix + number;
        return name;
    }

    static int[] Range(params (int Low, int High)[] spans)
    {
        var numbers = new List<int>();
        foreach (var (low, high) in spans) for (int i = low; i <= high; i++) numbers.Add(i);
        return [.. numbers];
    }
}
