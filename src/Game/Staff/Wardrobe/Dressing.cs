namespace Pennyway;

/// <summary>The staff's clothes: what the shop owns, what the women and the men wear,
/// and the wardrobe where it is bought and tried on.</summary>
public sealed class Dressing(ShopDirector shop) : Feature(shop)
{
    const string Women = "f";
    const string Men = "m";

    WardrobeCard? card;
    UniformSet? worn;

    WardrobeSave Data => State.WardrobeData;

    Predicate<ClothItem> Owned => field ??= Owns;

    public override void Start()
    {
        OwnOldSets();
        if (!Data.migrated) WearOldSet();
    }

    /// <summary>Opens the wardrobe. `back`: where its cross leads. `who`: the member of staff who tries something on.</summary>
    public void Open(Action? back = null, StaffSave? who = null)
    {
        Sounds.Click();
        (card ??= new(this)).Show(back, who);
    }

    // What is owned and worn ---------------------------------------------------------------------------------------------

    /// <summary>How many pieces of clothing the shop has; no hat and one's own shoes are no clothes of the shop.</summary>
    public int Pieces => StaffWardrobe.Items.Count(item => !item.Nothing && Owns(item));

    public bool Owns(ClothItem item) => item.IsFree || Data.owned.Contains(item.Id);

    OutfitSave Outfit(bool woman) => Data.Of(woman ? Women : Men);

    public ClothItem Wearing(bool woman, ClothSlot slot) => StaffWardrobe.Resolve(Outfit(woman), slot, woman, Owned);

    public UniformSet? SetOf(bool woman) => StaffWardrobe.Matching(Outfit(woman), woman, Owned);

    /// <summary>The uniform that the whole staff wears.</summary>
    public UniformSet Worn => worn ??= StaffWardrobe.Compose(Outfit(true), Outfit(false), Owned);

    // Buying and wearing -------------------------------------------------------------------------------------------------

    public int PriceOfMissing(IEnumerable<ClothItem> clothes) => clothes.Where(item => !Owns(item)).Sum(item => item.Price);

    /// <summary>Pays for what isn't owned yet, at once or not at all.</summary>
    public bool Buy(IReadOnlyList<ClothItem> clothes, string name)
    {
        ClothItem[] missing = [.. clothes.Where(item => !Owns(item)).Distinct()];
        if (missing.Length == 0 || !Shop.Purse.Spend(missing.Sum(item => item.Price), MoneyReason.Wardrobe)) return false;
        foreach (var item in missing) Data.owned.Add(item.Id);
        State.MarkWardrobeDirty();
        Sounds.Purchase();
        Hud.Toast(Tr.F("{0} alındı", name));
        return true;
    }

    /// <summary>Puts clothes on the women or the men: all of them or, when something isn't theirs to wear, none.</summary>
    public bool Wear(bool woman, IReadOnlyList<ClothItem> clothes)
    {
        var outfit = Outfit(woman);
        if (clothes.Any(item => !item.Fits(woman) || !Owns(item)) || clothes.All(item => outfit[item.Slot] == item.Id)) return false;
        foreach (var item in clothes) outfit[item.Slot] = item.Id;
        State.MarkWardrobeDirty();
        worn = null;
        var somebody = Redress(woman);
        Sounds.Sparkle();
        Hud.Toast(Tr.Get((woman, somebody) switch
        {
            (true, true) => "Kadınlar yeni kıyafetlerini giydi",
            (true, false) => "İşe alacağın kadınlar bunu giyecek",
            (false, true) => "Erkekler yeni kıyafetlerini giydi",
            _ => "İşe alacağın erkekler bunu giyecek",
        }));
        return true;
    }

    bool Redress(bool woman)
    {
        var somebody = false;
        foreach (var worker in Shop.Hiring.Crew?.Workers ?? [])
        {
            if (!worker.Alive || Uniforms.IsWoman(worker.Node) != woman) continue;
            Uniforms.Dress(worker.Node, Worn);
            Shop.Fx?.Play("pop", worker.Node.Position + new Vector3(0, 0.6f, 0), scale: 0.9f);
            Shop.Fx?.Play("sparkle", worker.Node.Position + new Vector3(0, 1.1f, 0), scale: 0.7f);
            somebody = true;
        }
        return somebody;
    }

    // Uniforms used to be bought whole: their pieces are owned now.
    void OwnOldSets()
    {
        var known = Data.owned.Count;
        foreach (var set in Uniforms.All)
        {
            if (set == Uniforms.Default || !Uniforms.Owns(State.Data, set)) continue;
            foreach (var item in StaffWardrobe.Preset(set, woman: false).Concat(StaffWardrobe.Preset(set, woman: true)))
                if (!Owns(item)) Data.owned.Add(item.Id);
        }
        if (Data.owned.Count > known) State.MarkWardrobeDirty();
    }

    // The one that was worn still is.
    void WearOldSet()
    {
        var before = Uniforms.Worn(State.Data);
        StaffWardrobe.Wear(Outfit(true), before, woman: true);
        StaffWardrobe.Wear(Outfit(false), before, woman: false);
        Data.migrated = true;
        State.MarkWardrobeDirty();
    }
}
