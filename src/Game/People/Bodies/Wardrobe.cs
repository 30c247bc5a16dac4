/*
 * Draws outfits at random from pools of piece names, as lists of a group and its piece, where null
 * means that the slot stays empty. Dress is the whole path for a body: Choose fills the list,
 * RainGear replaces some entries if there is a census, and Outfit.Dress puts the result on. Vip
 * works on a finished list of names instead and lays its choice over it through Apply. The scratch
 * lists and the array of chances are static and shared, so calls must not overlap, and whoever
 * fills a list empties it afterwards.
 */
using Choice = System.Collections.Generic.List<(string Group, string? Piece)>;

namespace Pennyway;

/// <summary>Chooses what shoppers wear, so that no two look alike: by their kind, against the rain, or for an important visit.</summary>
public static class Wardrobe
{
    // Chances
    const float RainShare = 0.65f;                                        // any rain gear
    const float FullSetChance = 0.3f;                                     // all three pieces
    const float ChildRainShare = 0.5f;                                    // a child in rain gear

    /// <summary>
    /// Each wearer adds this much to the divisor of a piece's weight: a weight of 1.3 falls to 1.3
    /// / 4 = 0.325 with one wearer and to 1.3 / 7 with two.
    /// </summary>
    const int WornPenalty = 3;
    const float PairPenalty = 0.04f;

    // Who wears what: by cuts and marks of the rows in `Content/People/Clothes`. What is thin is worn for sport and under a dress.
    static readonly string[] dresses = Clothes.Called("Dresses");
    /// <summary>
    /// Dresses are left out because TopsFor offers them as a pool of their own, for women. Static
    /// fields are set in the order they are written, so this must stay below `dresses`.
    /// </summary>
    static readonly string[] tops = [.. Clothes.Everyday("Top").Except(dresses)];
    static readonly string[] officeTops = Clothes.Called("tie", "blazer");
    static readonly string[] sportTops = [.. Clothes.Called("sport"), .. Clothes.Called("warmup")];
    static readonly string[] longTops = Clothes.Called("Dresses", "Raincoats", "long");
    static readonly string[] skirts = Clothes.Called("Skirts");
    static readonly string[] trousers = [.. Clothes.Everyday("Bottom").Except(skirts)];
    static readonly string[] sportTrousers = Clothes.Called("KneeShorts", "CargoShorts", "ShortShorts", "Capris", "thin");
    static readonly string[] underDress = Clothes.Called("ShortShorts", "thin");
    static readonly string[] shoes = Clothes.Everyday("Shoes");
    static readonly string[] hats = Clothes.Everyday("Headgear");
    static readonly string[] womensHats = Clothes.Called("wide");
    static readonly string[] oldHats = [.. Clothes.Called("tweed"), .. Clothes.Called("old")];
    static readonly string[] eyewear = Clothes.Everyday("Eyewear");
    static readonly string[] halfMoons = Clothes.Called("half");
    static readonly string[] bags = Clothes.Everyday("Bag");

    // One listed twice is twice as likely
    static readonly string[] mensHair = [Haircuts.Crop, Haircuts.Curls, Haircuts.Parting, Haircuts.Parting];
    static readonly string[] womensHair = [Haircuts.Bob, Haircuts.Bob, Haircuts.Curls, Haircuts.Curls, Haircuts.Ponytail];
    static readonly string[] oldMensHair = [Haircuts.SilverCrop];
    static readonly string[] oldWomensHair = [Haircuts.SilverBun, Haircuts.SilverCrop];

    /// <summary>
    /// The prefixes carry meaning: Vip tells a woman by `Face_B`, and Taste tests for `Face_A`.
    /// </summary>
    static readonly string[] mensFaces = ["Face_A1", "Face_A2", "Face_A3", "Face_A4", "Face_A5"];
    static readonly string[] womensFaces = ["Face_B1", "Face_B2", "Face_B3", "Face_B4", "Face_B5"];

    // How likely each is comes from its mark: `rain=1.3`
    internal static readonly (string Piece, float Weight)[] RainTops = Clothes.ForRain("Top");
    /// <summary>
    /// A piece's place in these three lists is also its place in the counts of RainCensus, which
    /// uses this list's length to pack a top and a hat into one number.
    /// </summary>
    internal static readonly (string Piece, float Weight)[] RainHats = Clothes.ForRain("Headgear");
    internal static readonly (string Piece, float Weight)[] RainBoots = Clothes.ForRain("Shoes");

    /// <summary>
    /// Built from the three rain lists, so it has to be initialised after them, as must the array
    /// of chances, which is sized by the longest.
    /// </summary>
    static readonly Dictionary<string, (int List, int Index)> rainPieces = RainPieces();
    static readonly Choice choice = [], vip = new(8);
    static readonly float[] chances = new float[Math.Max(RainTops.Length, Math.Max(RainHats.Length, RainBoots.Length))];
    /// <summary>
    /// Accepts names that have an underscore somewhere after their first character.
    /// </summary>
    static readonly Predicate<string> curated = name => name.IndexOf('_', StringComparison.Ordinal) > 0;

    /// <summary>Chooses a whole everyday outfit; no kind for children, VIPs and strollers.</summary>
    public static void Choose(Dice dice, ArchetypeKind? kind, Choice into)
    {
        // Everything below depends on these three; the sex is a single even roll and isn't stored,
        // so later code has to read it from the face.
        bool woman = dice.Value() < 0.5f, retiree = kind == ArchetypeKind.Retiree, athlete = kind == ArchetypeKind.Athlete;
        into.Add(("Face", Pick(dice, woman ? womensFaces : mensFaces)));
        into.Add(("Hair", Pick(dice, HairFor(woman, retiree))));

        // The pool itself is kept, not only the piece drawn from it, because BottomsFor needs to
        // know whether it was the dresses.
        var tops = TopsFor(dice, woman, retiree, athlete);
        into.Add(("Top", Pick(dice, tops)));

        var bottoms = BottomsFor(dice, tops, woman, athlete);
        into.Add(("Bottom", Pick(dice, bottoms)));
        into.Add(("Shoes", Pick(dice, shoes)));

        into.Add(("Headgear", HatFor(dice, woman, retiree, athlete)));

        // An old man gets two chances: 0.3 for half-moons, then 0.4 of the remaining 0.7 for other
        // glasses, so 0.58 in all. For others the first roll isn't made.
        string? glasses = null;
        if (retiree && !woman && dice.Value() < 0.3f) glasses = Clothes.HalfMoons;
        else if (dice.Value() < (retiree ? 0.4f : 0.12f)) glasses = Pick(dice, eyewear);
        into.Add(("Eyewear", glasses));

        bool carries = dice.Value() < (kind is ArchetypeKind.Student or ArchetypeKind.Family ? 0.4f : 0.15f);
        into.Add(("Bag", carries ? Pick(dice, bags) : null));
        // Null is entered rather than the group left out: in Apply, null empties a slot, while a
        // group that isn't listed keeps what it had.
        into.Add(("Glove", null));
        into.Add(("Body", Clothes.Skin));
    }

    static string[] HairFor(bool woman, bool retiree)
    {
        if (retiree) return woman ? oldWomensHair : oldMensHair;
        return woman ? womensHair : mensHair;
    }

    /// <summary>
    /// The rolls come one after another, so later shares are of what is left: an athlete reaches
    /// the office tops in 0.3 * 0.07, about 2 in 100, and a woman who is neither athlete nor
    /// retiree in 0.88 * 0.07, about 6 in 100.
    /// </summary>
    static string[] TopsFor(Dice dice, bool woman, bool retiree, bool athlete)
    {
        if (athlete && dice.Value() < 0.7f) return sportTops;
        if (!athlete && woman && dice.Value() < 0.12f) return dresses;
        if (retiree) return tops;
        return dice.Value() < 0.07f ? officeTops : tops;
    }

    static string[] BottomsFor(Dice dice, string[] tops, bool woman, bool athlete)
    {
        // Compares the arrays by reference, so the caller must hand on the very array that TopsFor
        // returned; a copy with the same names would get ordinary bottoms.
        if (tops == dresses) return underDress;
        if (athlete && dice.Value() < 0.7f) return sportTrousers;
        return woman && dice.Value() < 0.25f ? skirts : trousers;
    }

    /// <summary>
    /// Null means bareheaded. Retirees draw from their own hats whatever their sex; among the
    /// others, a woman who gets a hat has a 0.3 chance of one from the wide pool.
    /// </summary>
    static string? HatFor(Dice dice, bool woman, bool retiree, bool athlete)
    {
        var chance = athlete ? 0.3f : 0.16f;
        if (retiree) chance = 0.4f;
        if (dice.Value() >= chance) return null;
        if (retiree) return Pick(dice, oldHats);
        return Pick(dice, woman && dice.Value() < 0.3f ? womensHats : hats);
    }

    /// <summary>Lays rain gear over a grown-up's outfit, and answers how many pieces.</summary>
    public static int RainGear(Dice dice, Choice outfit, RainCensus? census)
    {
        if (dice.Value() >= RainShare) return 0;

        bool top = true, hat = true, boots = true;
        if (dice.Value() >= FullSetChance)
        {
            // One roll picks one or two pieces, never none or all three. Below 0.25 it is the top
            // alone, to 0.45 the boots, to 0.6 the hat, to 0.8 top and boots, to 0.9 top and hat,
            // and above that hat and boots. Moving one bound means moving its partner in the other
            // lines.
            float r = dice.Value();
            top = r < 0.25f || r is >= 0.6f and < 0.9f;
            hat = r is >= 0.45f and < 0.6f or >= 0.8f;
            boots = r is >= 0.25f and < 0.45f or >= 0.6f and < 0.8f or >= 0.9f;
        }

        // The rain top that the hat will be seen with; -1 switches the check for pairs off.
        int pairTop = -1, worn = 0;
        string? now = PieceOf(outfit, "Top");
        if (!top)
        {
            // No new top is laid on, but the one already chosen may itself be a rain piece, and
            // then the hat must still be matched against it.
            if (RainSlot(now, out int list, out int index) && list == 0) pairTop = index;
        }
        else if (IsDress(now)) boots = true;
        else
        {
            // Reached only without a dress. A dress stays on and forces boots instead, so that a
            // roll for the top alone still gives one piece.
            pairTop = Draw(dice, RainTops, census?.Tops, -1, null);
            Put(outfit, "Top", RainTops[pairTop].Piece);
            worn++;
        }
        if (hat)
        {
            // The hat comes after the top because its chances depend on which top is worn.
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
        // The hat steps in when neither boots nor coat came up, so a child past the first roll
        // gets at least one piece: h = 0.9, b = 0.6, t = 0.1 gives a coat alone, but over a dress
        // the coat is refused and the hat goes on.
        bool boots = b < 0.55f, coat = t < 0.3f && !IsDress(PieceOf(outfit, "Top")), hat = h < 0.75f || !boots && !coat;
        if (hat) Put(outfit, "Headgear", Clothes.RainHat);
        if (boots) Put(outfit, "Shoes", Clothes.RubberBoots);
        if (coat) Put(outfit, "Top", Clothes.Raincoat);
        return (hat ? 1 : 0) + (boots ? 1 : 0) + (coat ? 1 : 0);
    }

    /// <summary>Turns a finished look into that of a VIP.</summary>
    public static void Vip(List<string>? look, Dice? dice)
    {
        if (look == null || dice == null) return;

        // Has to be read from the look, since the list of names is all that is known here. Face,
        // hair and other groups not listed below stay as they are.
        bool woman = look.Exists(name => name.StartsWith("Face_B", StringComparison.Ordinal));
        vip.Add(("Top", Pick(dice, officeTops)));
        vip.Add(("Bottom", Pick(dice, woman && dice.Value() < 0.4f ? skirts : trousers)));
        vip.Add(("Shoes", Pick(dice, shoes)));
        // Null takes off whatever hat the look had.
        vip.Add(("Headgear", null));
        vip.Add(("Eyewear", dice.Value() < 0.5f ? Clothes.SquareGlasses : null));
        vip.Add(("Bag", dice.Value() < 0.75f ? Pick(dice, bags) : null));
        Apply(look, vip, curated);
        vip.Clear();
    }

    /// <summary>Lays a choice over a look. A piece that isn't accepted leaves the slot as it was.</summary>
    public static void Apply(List<string> worn, Choice choice, Predicate<string> accept)
    {
        foreach (var (group, piece) in choice)
        {
            // Tested before anything is removed, so a refused piece doesn't leave the slot bare.
            // Null skips both tests and only clears.
            if (piece != null && (!Outfit.InGroup(piece, group) || !accept(piece))) continue;
            // Runs backwards, as removing an entry shifts those behind it.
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
        // Choose only appends, and PieceOf and Put stop at the first entry of a group, so
        // leftovers would be taken for the next body's clothes.
        choice.Clear();
    }

    // Rain pieces ------------------------------------------------------------------------------------------------

    /// <summary>Which list a piece for the rain is from (tops, hats, boots), and where in it.</summary>
    public static bool RainSlot(string? name, out int list, out int index)
    {
        (list, index) = (-1, -1);
        // On false both results stay -1 and must not be used as an index.
        if (name == null || !rainPieces.TryGetValue(name, out var slot)) return false;
        (list, index) = slot;
        return true;
    }

    /// <summary>
    /// Null can mean two things: the group isn't listed, or it is listed as empty.
    /// </summary>
    public static string? PieceOf(Choice outfit, string group)
    {
        foreach (var pair in outfit) if (pair.Group == group) return pair.Piece;
        return null;
    }

    /// <summary>
    /// Overwrites the group's first entry in place and appends only if there is none, so a group
    /// listed once stays listed once.
    /// </summary>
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

    /// <summary>
    /// The pool must not be empty, since there would be no element to index.
    /// </summary>
    public static T Pick<T>(Dice dice, T[] pool) => pool[dice.Range(0, pool.Length)];

    /// <summary>Draws a piece by weight; it shuns what many already wear, and pairs of top and hat already seen.</summary>
    public static int Draw(Dice dice, (string Piece, float Weight)[] pieces, int[]? worn, int pairTop, RainCensus? census)
    {
        // The array is as long as the longest rain list, so weights from an earlier, longer draw
        // would otherwise linger behind the end of this one.
        Array.Clear(chances);
        for (int i = 0; i < pieces.Length; i++)
        {
            // Without a census nobody counts as wearing anything. Where there are counts, they
            // must be those of the same list as `pieces`.
            float chance = pieces[i].Weight / ((worn?[i] ?? 0) * WornPenalty + 1);
            // Here `i` is read as a hat, so a `pairTop` of 0 or more belongs only with RainHats. A
            // pair already seen stays possible but rare: weight 1 with one wearer gives 1 / 4 *
            // 0.04 = 0.01.
            if (pairTop >= 0 && census != null && census.Paired(pairTop, i)) chance *= PairPenalty;
            chances[i] = chance;
        }
        return dice.Draw(chances, static chance => chance);
    }

    /// <summary>
    /// False for null, so an outfit without a top counts as having no dress.
    /// </summary>
    internal static bool IsDress(string? top) => Array.IndexOf(dresses, top) >= 0;

    /// <summary>Whether somebody wears a skirt, a dress or a long coat.</summary>
    public static bool InSkirt(Node body) => Wears(body, skirts) || Wears(body, longTops);

    public static bool WithBag(Node body) => Wears(body, bags);

    public static bool InGlasses(Node body) => Wears(body, eyewear) || Wears(body, halfMoons);

    /// <summary>
    /// A piece counts only while its node is active; one that is on the body but switched off
    /// doesn't.
    /// </summary>
    static bool Wears(Node body, string[] pieces)
    {
        foreach (string piece in pieces) if (Outfit.Piece(body, piece) is { Node.Active: true }) return true;
        return false;
    }

    static Dictionary<string, (int, int)> RainPieces()
    {
        var map = new Dictionary<string, (int, int)>();
        // This order sets the list numbers 0, 1 and 2, which RainGear and RainCensus.Count test
        // for. A piece found in two lists keeps the later place.
        var lists = new[] { RainTops, RainHats, RainBoots };
        for (int list = 0; list < lists.Length; list++)
            for (int i = 0; i < lists[list].Length; i++) map[lists[list][i].Piece] = (list, i);
        return map;
    }
}
