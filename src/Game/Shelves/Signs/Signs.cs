namespace Pennyway;

/// <summary>The player gives shop furniture a purpose and a name: labels of compartments, categories and names of units.</summary>
public sealed partial class Signs(ShopDirector shop) : Feature(shop)
{
    const string LabelSeen = "label";
    const string CategorySeen = "sign_category";
    const string NameSeen = "sign_name";
    const float EmptiedHold = 180;                                        // seconds that stockers leave an emptied compartment alone
    const float HintAfter = 0.8f;                                         // seconds
    const float PointSeconds = 4;                                         // seconds that the hand shows where

    public SignCard Card => field ??= new(this);

    readonly List<ProductDefinition> labelsAll = [], labelsIn = [];

    /// <summary>Raised when a compartment was emptied by hand: staff keep their hands off for a while. The staff room listens.</summary>
    public event Action<Section, ProductDefinition, float>? SectionEmptied;

    // Labels of compartments ---------------------------------------------------------------------------------------------

    // What a compartment could hold: goods made for this kind of unit first.
    void LabelOptions(Section section, bool filtered, List<ProductDefinition> into)
    {
        into.Clear();
        var unit = section.Unit;
        foreach (var home in (ReadOnlySpan<bool>)[true, false])
            foreach (var product in Catalog.Products)
            {
                if (unit.Kind.IsHomeOf(product) != home || !unit.Kind.Keeps(product) || !Shop.ProductOpen(product)) continue;
                if (product != section.Product && !section.Fits(product) || filtered && !ShelfSigns.Shows(unit, product, Catalog)) continue;
                into.Add(product);
            }
    }

    /// <summary>Opens the labels for a compartment. Not in the first day's lesson:
    /// a sign chosen by mistake would hide the boxes that it leads to.</summary>
    public void OpenLabels(Section? section)
    {
        if (!section.Alive || !section.Unit.Alive || Hud.ModalOpen || Shop.Guided) return;
        LabelOptions(section, filtered: false, labelsAll);
        if (labelsAll.Count == 0)
        {
            Refuse(Tr.Get("Bu rafa uyan bir ürün yok: Ruhsatlar'a bak"));
            return;
        }
        Sounds.Click();
        var category = ShelfSigns.Filters(section.Unit, Catalog) ? ShelfSigns.FilterOf(section.Unit) : null;
        if (category != null) LabelOptions(section, filtered: true, labelsIn);
        Card.ShowLabels(section, labelsAll, category, labelsIn);
    }

    public void SetLabel(Section? section, ProductDefinition? product)
    {
        if (!section.Alive) return;
        if (section.Stocked > 0)
        {
            Refuse(Tr.Get("Önce bölmeyi boşalt: Koliye koy"));
            return;
        }
        section.Unassign();
        if (product == null)
        {
            Sounds.TakeBack();
            return;
        }
        section.Assign(product);
        Sounds.Place(product.Sound, 0);
        Juice.Squash(section.Node, 0.06f, 0.25f);
        if (State.Once(LabelSeen))
            Hud.Toast(Tr.Get(Shop.Staff.Employs(StaffRole.Stocker) ? "Etiket kondu! Reyoncu buraya hep bunu dizer" : "Etiket kondu! Bu bölme artık bu ürünün"));
        if (State.BoxesOf(product) > 0 && product != Shop.ShelfView.Fingers?.Selected) Shop.ShelfView.Fingers?.Select(product);
    }

    /// <summary>Takes the label off a compartment that the player emptied by hand; nobody fills it again at once.</summary>
    public void TakenBackEmpty(Section section, ProductDefinition product, bool byHand)
    {
        if (!byHand) return;
        if (section.Stocked == 0) section.Unassign();
        SectionEmptied?.Invoke(section, product, EmptiedHold);
    }

    // Signs of units -----------------------------------------------------------------------------------------------------

    /// <summary>Whether names can be given: from the second day.</summary>
    public bool NamesOpen => State.Day >= 2 && !Shop.Guided;

    /// <summary>Sets what a unit's sign shows. Null or an unknown key: it follows the goods.</summary>
    public void SetCategory(Unit? unit, string? key)
    {
        if (!unit.Alive) return;
        foreach (var named in NamedTogether(unit)) named.Sign.SetCategory(key, pop: named == unit);
        Grid.Commit();
        Cheer(unit);
        Hud.Toast(SignLine(unit, key));
        State.Once(CategorySeen);
    }

    static string SignLine(Unit unit, string? key)
    {
        if (ShelfSigns.Find(key) is { } chosen) return Tr.F("Tabela: {0}", chosen.Name);
        return ShelfSigns.Suggest(unit) is { } suggested
            ? Tr.F("Tabela ürünlere göre: {0}", suggested.Name)
            : Tr.Get("Tabela ürünlere göre");
    }

    public void SetName(Unit? unit, string? raw)
    {
        if (!unit.Alive) return;
        var name = ShelfSigns.Drawable(ShelfSigns.CleanName(raw), Catalog.Font, out var dropped);
        var renamed = name != unit.Sign.Name;
        if (renamed)
        {
            foreach (var named in NamedTogether(unit)) named.Sign.SetName(name, pop: named == unit);
            Grid.Commit();
            Cheer(unit);
        }
        if (dropped) Refuse(Tr.Get("Tabelacı bu harfleri bilmiyor"));
        else if (renamed) Hud.Toast(Tr.F("Tabela: {0}", unit.Sign.Text));
        State.Once(NameSeen);
    }

    // The units that get a name together: from the shop floor all under one board, close up the one shelf.
    Unit[] NamedTogether(Unit unit) => Shop.Mode == ShopMode.Roam ? [.. Grid.Boards.SharingBoard(unit)] : [unit];

    void Cheer(Unit unit)
    {
        Sounds.Place(PlaceSound.Box, 0);
        Haptics?.Play(HapticType.Selection);
        if (unit.Sign.Visible) Shop.Fx?.Play("sparkle", unit.Sign.BoardPlace - new Vector3(0, 0, 0.05f), scale: 0.5f);
    }

    public void OpenName(Unit? unit, Action? back)
    {
        if (!unit.Alive || unit.IsTill || !NamesOpen) return;
        Sounds.Click();
        Card.ShowName(unit, back);
    }

    public void OpenCategories(Unit? unit, Action? back)
    {
        if (!unit.Alive || unit.IsTill) return;
        Sounds.Click();
        Card.ShowCategories(unit, back);
    }

    public void OnTapped(Unit unit)
    {
        unit.Sign.Pop();
        if (NamesOpen) OpenName(unit, null);
        else if (!Shop.Guided)
        {
            Sounds.Click();
            Hud.Toast(Tr.Get("Rafa yarın ad verebilirsin"));
        }
    }

    /// <summary>Shows once ever that a sign can be named.</summary>
    public void NameHint(Unit unit)
    {
        if (unit.IsTill || !unit.Sign.Visible || !MayHint()) return;
        Tween.After(HintAfter, () =>
        {
            if (Shop.Mode != ShopMode.Shelf || Shop.ShelfView.Fingers is not { } close || close.Unit != unit) return;
            if (Hud.ModalOpen || !MayHint() || !close.ShowSign()) return;
            State.Once(NameSeen);
            unit.Sign.Pop();
            Hud.ToastNow(Tr.Get("Tabelaya dokunup rafa ad verebilirsin"));
            Card.PointAt(unit, PointSeconds);
        }, Shop).Real();

        bool MayHint() => NamesOpen && !State.Seen(NameSeen) && State.HeldBox == null;
    }
}
