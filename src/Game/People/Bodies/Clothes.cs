namespace Pennyway;

/// <summary>What people wear, by words: by a name, or by cuts and marks in the rows of `Content/People/Clothes`,
/// so that a new row is worn and judged like others of its kind.</summary>
public static class Clothes
{
    // Whatever somebody is given by name: the staff, the keeper, the thief, children in the rain

    /// <summary>The body under the clothes; all have the same.</summary>
    public const string Skin = "Body_2";

    public const string Cap = "Headgear_3";
    public const string PlainCap = "Headgear_2";
    public const string BobbleHat = "Headgear_7";
    public const string Beret = "Headgear_8";
    public const string BucketHat = "Headgear_9";
    public const string Beanie = "Headgear_11";
    public const string StrawHat = "Headgear_14";
    public const string RibbonHat = "Headgear_16";
    public const string RainHat = "Headgear_23";
    public const string BakerHat = "Headgear_25";
    public const string Bandana = "Headgear_52";
    public const string FestiveHat = "Headgear_58";

    public const string PocketTee = "Top_3";
    public const string Tee = "Top_7";
    public const string Raglan = "Top_12";
    public const string Pullover = "Top_16";
    public const string RollNeck = "Top_20";
    public const string Hoodie = "Top_26";
    public const string ZipJacket = "Top_31";
    public const string Cardigan = "Top_33";
    public const string DownJacket = "Top_36";
    public const string Polo = "Top_37";
    public const string StripedShirt = "Top_39";
    public const string TieShirt = "Top_41";
    public const string Shirt = "Top_44";
    public const string Raincoat = "Top_64";

    public const string KneeShorts = "Bottom_7";
    public const string CargoShorts = "Bottom_10";
    public const string KhakiTrousers = "Bottom_21";
    public const string NavyTrousers = "Bottom_25";
    public const string BlackTrousers = "Bottom_31";
    public const string GreyTrousers = "Bottom_34";
    public const string WideTrousers = "Bottom_36";
    public const string NavySkirt = "Bottom_43";
    public const string CreamSkirt = "Bottom_44";
    public const string BlackSkirt = "Bottom_45";
    public const string Jeans = "Bottom_61";

    public const string Sneakers = "Shoes_2";
    public const string HighTops = "Shoes_3";
    public const string BlueSneakers = "Shoes_4";
    public const string CanvasShoes = "Shoes_10";
    public const string WorkShoes = "Shoes_12";
    public const string Boots = "Shoes_16";
    public const string TanBoots = "Shoes_17";
    public const string RubberBoots = "Shoes_30";
    public const string BrownShoes = "Shoes_36";
    public const string BlackShoes = "Shoes_45";

    public const string SquareGlasses = "Eyewear_3";
    public const string HalfMoons = "Eyewear_20";

    /// <summary>All pieces of one of these cuts, or with one of these marks.</summary>
    public static string[] Called(params string[] words)
    {
        foreach (string word in words)
            if (!Array.Exists(All, cloth => cloth.Is(word))) throw new ArgumentException($"No garment has the cut or the mark '{word}'");
        return [.. All.Where(cloth => Array.Exists(words, cloth.Is)).Select(cloth => cloth.Piece)];
    }

    /// <summary>What anybody may wear on any day. A piece marked `only` is for those whom its other marks mean,
    /// or who is given it by name.</summary>
    public static string[] Everyday(string group) =>
        [.. All.Where(cloth => Outfit.InGroup(cloth.Piece, group) && !cloth.Is("only")).Select(cloth => cloth.Piece)];

    /// <summary>What is put on in the rain, and how likely: `rain=1` is as usual.
    /// What is likely comes first, as chance has always drawn it.</summary>
    public static (string Piece, float Weight)[] ForRain(string group) =>
    [
        .. All.Where(cloth => Outfit.InGroup(cloth.Piece, group) && cloth.Rain > 0)
            .OrderByDescending(cloth => (int)cloth.Rain).Select(cloth => (cloth.Piece, cloth.Rain)),
    ];

    static Cloth[] All => Assets.Get<Cloth[]>("People/Clothes")!;
}

/// <summary>A row of the table of clothes, before it is sewn. `Rain`: how likely it is put on in the rain.</summary>
public sealed record Cloth(string Piece, string Cut, string[] Marks, float Rain)
{
    /// <summary>Whether it has that cut, such as `Hoodies`, or that mark, such as `sport`.</summary>
    public bool Is(string word) => Cut == word || Marks.Contains(word);
}
