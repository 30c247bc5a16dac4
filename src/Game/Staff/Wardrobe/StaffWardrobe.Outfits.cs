/*
 * Reads each slot of an outfit through `Resolve`, on which looks, matching and composing rest, so
 * that they agree on what is worn. `Preset` goes the other way: it finds a uniform's pieces in the
 * catalogue, for `Matching` to compare with an outfit and for `Wear` to write into one. `Compose`
 * joins the women's and the men's looks into one uniform and caches it by the resolved ids.
 */
using System.Text;

namespace Pennyway;

// Turns the ids that a save holds into what is worn: what is missing, unpaid or cut for others becomes the slot's plain piece.
partial class StaffWardrobe
{
    const string OwnMix = "Kendi seçtiğin";
    const int MostComposed = 49;

    static readonly Dictionary<(UniformSet, bool), ClothItem[]> presets = [];
    static readonly Dictionary<string, UniformSet> composed = [];

    /// <summary>
    /// `Resolve` returns these without asking `owns`, so each must be free and must fit: the skirt
    /// is for women only, hence the two bottoms.
    /// </summary>
    public static ClothItem Default(ClothSlot slot, bool woman) => byId[slot switch
    {
        ClothSlot.Hat => NoHat,
        ClothSlot.Top => "top.tee.ivory",
        ClothSlot.Bottom => woman ? "bottom.skirt.black" : "bottom.trousers.black",
        ClothSlot.Shoes => OwnShoes,
        _ => "apron.full.green",
    }];

    /// <summary>The piece that an outfit really has in a slot. `owns`: null when everything may be tried on.</summary>
    public static ClothItem Resolve(OutfitSave outfit, ClothSlot slot, bool woman, Predicate<ClothItem>? owns)
    {
        if (Find(outfit[slot]) is not { } item || item.Slot != slot || !item.Fits(woman)) return Default(slot, woman);
        // Without an `owns` the comparison is null == false, which doesn't hold, so the piece
        // stays.
        return owns?.Invoke(item) == false ? Default(slot, woman) : item;
    }

    public static UniformLook Look(OutfitSave outfit, bool woman, Predicate<ClothItem>? owns)
    {
        var apron = Resolve(outfit, ClothSlot.Apron, woman, owns);
        return new()
        {
            Hat = Part(ClothSlot.Hat),
            Top = Part(ClothSlot.Top),
            Bottom = Part(ClothSlot.Bottom),
            Shoes = Part(ClothSlot.Shoes),
            Apron = apron.Cut,
            ApronColor = apron.ApronColor,
        };

        UniformPart Part(ClothSlot slot) => Resolve(outfit, slot, woman, owns).Part;
    }

    /// <summary>The pieces of a uniform, one a slot.</summary>
    public static IReadOnlyList<ClothItem> Preset(UniformSet set, bool woman)
    {
        if (presets.TryGetValue((set, woman), out var known)) return known;
        var look = woman ? set.Women : set.Men;
        return presets[(set, woman)] = [.. Slots.Select(Piece)];

        // The first match in catalogue order wins; a part that no piece matches becomes the slot's
        // default.
        ClothItem Piece(ClothSlot slot) =>
            items.Find(item => item.Slot == slot && item.Fits(woman) && Matches(item, look)) ?? Default(slot, woman);
    }

    public static bool Matches(ClothItem item, UniformLook look) => item.Slot switch
    {
        ClothSlot.Hat => item.Part.Same(look.Hat),
        ClothSlot.Top => item.Part.Same(look.Top),
        ClothSlot.Bottom => item.Part.Same(look.Bottom),
        ClothSlot.Shoes => item.Id == OwnShoes,
        _ => item.Cut == look.Apron && item.ApronColor == look.ApronColor,
    };

    /// <summary>The uniform that an outfit is; null: it is none.</summary>
    public static UniformSet? Matching(OutfitSave outfit, bool woman, Predicate<ClothItem>? owns)
    {
        foreach (var set in Uniforms.All)
        {
            var (preset, same) = (Preset(set, woman), true);
            // Compares references, which works because each id has one item in the catalogue;
            // `Preset` lists its pieces in the order of `Slots`.
            for (var i = 0; i < Slots.Length && same; i++) same = preset[i] == Resolve(outfit, Slots[i], woman, owns);
            if (same) return set;
        }
        return null;
    }

    public static void Wear(OutfitSave outfit, UniformSet set, bool woman)
    {
        foreach (var item in Preset(set, woman)) outfit[item.Slot] = item.Id;
    }

    /// <summary>Puts together what the whole staff wears, as one uniform; the same clothes give the same one.</summary>
    public static UniformSet Compose(OutfitSave women, OutfitSave men, Predicate<ClothItem>? owns)
    {
        var text = new StringBuilder();
        foreach (var slot in Slots) text.Append(Resolve(women, slot, woman: true, owns).Id).Append('|');
        foreach (var slot in Slots) text.Append(Resolve(men, slot, woman: false, owns).Id).Append('/');
        var id = text.ToString();
        if (composed.TryGetValue(id, out var known)) return known;

        // Emptied before the 50th entry, so clothes composed earlier get a new object when they
        // are next asked for.
        if (composed.Count >= MostComposed) composed.Clear();
        var (name, accent) = (OwnMix, Resolve(men, ClothSlot.Apron, woman: false, owns).DotColor);
        if (Matching(women, woman: true, owns) is { } set && set == Matching(men, woman: false, owns))
            (name, accent) = (set.Key, set.Accent);
        // The men's look goes before the women's here, unlike this method's parameters.
        return composed[id] = new(id, name, accent, Look(men, woman: false, owns), Look(women, woman: true, owns));
    }
}
