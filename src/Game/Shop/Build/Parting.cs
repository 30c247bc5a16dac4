/*
 * Sells units from the floor or from storage, and puts units away, moving their goods and money
 * along. Each path first makes a PourPlan from the free places in the storeroom; the plan's
 * Remaining tells, section by section, how many items find no place, and Worth prices those. The
 * plan has to be made before any goods move, because it depends on the sections and the storeroom
 * as they are then. SellFromCard, StoreFromCard and StoreSellingExtra check whether the unit may
 * go, then hand over to Sell or Store. BoughtNow decides between a full and a partial refund, and
 * has to follow a unit when it is rebuilt.
 */
namespace Pennyway;

/// <summary>How a unit leaves the floor: sold for most of its price, or put away.
/// Its goods go back to the storeroom, and what finds no room there is paid at cost.</summary>
public sealed class Parting(Editing editing)
{
    const float RefundShare = 0.7f;                                       // of the price that comes back

    ShopDirector Shop => editing.Shop;
    ShopGrid Grid => Shop.Grid;
    ShopHud Hud => Shop.Hud;
    ShopSounds Sounds => Shop.Sounds;
    EditLayer Layer => editing.Layer;

    /// <summary>The units that were bought in this visit to the edit mode.</summary>
    public HashSet<Unit> BoughtNow { get; } = [];
    /// <summary>
    /// The mark belongs to the unit object, which is why PaintTrial.Renew moves it to the rebuilt
    /// one.
    /// </summary>
    public bool IsNew(Unit? unit) => unit != null && BoughtNow.Contains(unit);

    /// <summary>What a unit brings when it is sold: all of its price if it was bought in this visit.</summary>
    public int Refund(Unit? unit)
    {
        if (unit == null) return 0;
        return IsNew(unit) ? unit.Kind.Price : StoredRefund(unit.Kind);
    }

    /// <summary>What a unit pays in all, with what its goods bring that find no room in the storeroom.</summary>
    public int Pays(Unit unit) => Refund(unit) + Worth(PlanPour(unit));

    /// <summary>
    /// Rounded to whole cents: a price of 12000 brings back 8400.
    /// </summary>
    public static int StoredRefund(UnitKind? kind) => kind == null ? 0 : Maths.Round(kind.Price * RefundShare);

    /// <summary>What becomes of a unit's goods when it is put away: which the storeroom takes, and which are paid for.</summary>
    public PourPlan PlanPour(Unit unit) => Plan(unit.Sections.Select(static section => (section.Product, section.Owned)));
    /// <summary>The same for a unit as it was saved.</summary>
    public PourPlan PlanPour(UnitSave row) =>
        Plan(row.sections.Select(section => (Shop.Catalog.Product(section.product), section.count)));

    /// <summary>
    /// Keeps the goods in the order of the sections, empty ones included, so that index i means the
    /// same in Goods, Remaining and the unit.
    /// </summary>
    PourPlan Plan(IEnumerable<(ProductDefinition?, int)> goods)
    {
        // An overfull storeroom counts as having no places: capacity 20 with 23 used gives 0, not
        // -3.
        var places = Math.Max(0, Shop.Storeroom.Capacity - Shop.Storeroom.Used);
        return new([.. goods], Shop.State.Pile, places);
    }

    /// <summary>What goods without a place in the storeroom are paid, in cents: what they cost the shop.</summary>
    public int Worth(PourPlan plan)
    {
        var cents = 0;
        for (var i = 0; i < plan.Remaining.Length; i++)
        {
            if (plan.Goods[i].Product is not { } product) continue;
            // The fraction of a cent is dropped for each entry by itself: 3 items at 33.5 cents
            // give 100, and two such entries 200, not 201.
            cents += (int)(plan.Remaining[i] * CostOf(product));
        }
        return cents;
    }

    /// <summary>
    /// A baked product's cost is shared among the pieces of a box. The float divisor keeps the
    /// fraction, so 500 cents over 12 pieces is about 41.67, and a box size of 0 counts as 1.
    /// </summary>
    float CostOf(ProductDefinition product) => product.Baked
        ? Shop.Bakery.CostOf(product) / (float)Math.Max(product.BoxSize, 1)
        : Shop.Ordering.PaidFor(product);

    /// <summary>
    /// Does the sale without asking whether the unit may go; SellFromCard checks that first.
    /// </summary>
    public void Sell(Unit unit)
    {
        var (kind, plan) = (unit.Kind, PlanPour(unit));
        var worth = Worth(plan);
        for (var i = 0; i < unit.Sections.Count; i++)
        {
            var section = unit.Sections[i];
            if (section.Product is not { } product) continue;
            // Only the part that fits goes to the shop's stock: with 10 owned and 4 remaining, 6
            // are added and the 4 are paid through Worth.
            if (section.Owned > plan.Remaining[i]) Shop.State.Add(product, section.Owned - plan.Remaining[i]);
            section.Clear();
        }
        // Has to be read before the unit leaves BoughtNow, or a unit bought in this visit would
        // bring 70% instead of its full price.
        var refund = Refund(unit);
        BoughtNow.Remove(unit);
        Shop.Purse.Earn(worth + refund, MoneyReason.SellUnit);
        if (plan.Kept > 0) Device.Log($"[EditQuick] {kind.Id} sold with a full storeroom: {plan.Kept} items paid at cost {Money.Format(worth)}");
        Grid.Remove(unit);
        Sounds.Purchase();
        Hud.ToastNow(kind.IsSeating
            ? Tr.F("{0} satıldı · {1}", kind, Money.Signed(refund))
            : SoldLine(kind.IsTill, refund, plan.Kept, worth));
    }

    /// <summary>
    /// The second line, about goods paid at cost, appears only when at least one item found no
    /// place.
    /// </summary>
    static string SoldLine(bool till, int refund, int kept, int worth)
    {
        var line = Tr.F(till ? "Kasa satıldı · {0}" : "Raf satıldı · {0}", Money.Signed(refund));
        return kept < 1 ? line : line + "\n" + Tr.F("Depoda yer yoktu: {0} ürün alış fiyatına satıldı · {1}", kept, Money.Signed(worth));
    }

    /// <summary>
    /// Answers whether the unit was sold. A unit that wears an unpaid colour can't be sold, nor can
    /// any while another is carried.
    /// </summary>
    public bool SellFromCard(Unit? unit)
    {
        if (!unit.Alive || editing.Build.Carrying || editing.Paint.IsTrying(unit)) return false;
        string? word = null;
        if (unit.IsTill)
        {
            // A till with customers stays, and the player is told why; after that the till's post
            // must also agree to be left.
            if (BuildFingers.Crowded(unit))
            {
                Hud.Refuse(Tr.Get("Kasada müşteri var: sıra bitince taşı"));
                return false;
            }
            (var free, word) = Shop.Tills.Posts.Leave(unit);
            if (!free) return false;
        }
        // Comes before the sale, because the effect takes its place from the unit, which Sell
        // removes from the grid.
        editing.UnitFx(unit, shine: false);
        Shop.Haptics?.Play(HapticType.Medium);
        Sell(unit);
        if (word != null) Hud.Toast(word);
        return true;
    }

    /// <summary>
    /// Sells a unit that exists only as a saved row; a row of an unknown kind is refused.
    /// </summary>
    public bool SellStored(UnitSave? row)
    {
        if (editing.Build.Carrying || row == null || Grid.KindOf(row) is not { } kind) return false;
        var plan = PlanPour(row);
        // Goods and money move only after the row has been sold, so a refusal here leaves both as
        // they were.
        if (!Grid.Stored.Sell(row)) return false;

        var worth = Worth(plan);
        for (var i = 0; i < row.sections.Count; i++)
        {
            var section = row.sections[i];
            if (section.count < 1 || Shop.Catalog.Product(section.product) is not { } product) continue;
            if (section.count > plan.Remaining[i]) Shop.State.Add(product, section.count - plan.Remaining[i]);
            // Emptied as its goods are settled, so the row no longer lists items that went to
            // stock or were paid for.
            section.count = 0;
        }
        // A stored row brings the partial refund, since BoughtNow knows only standing units.
        var refund = StoredRefund(kind);
        Shop.Purse.Earn(worth + refund, MoneyReason.SellUnit);
        Sounds.Purchase();
        Shop.Haptics?.Play(HapticType.Medium);
        Hud.ToastNow(SoldLine(till: false, refund, plan.Kept, worth));
        if (plan.Poured + plan.Kept > 0) Device.Log($"[EditQuick] stored {kind.Id} sold: {plan.Poured} kept items to the storeroom, {plan.Kept} paid at cost {Money.Format(worth)}");
        Layer.RefreshStoredTray(false);
        return true;
    }

    /// <summary>
    /// Tills can't be put away from the card, nor a unit that wears an unpaid colour.
    /// </summary>
    bool Storable(Unit? unit) => unit.Alive && !editing.Build.Carrying && !unit.IsTill && !editing.Paint.IsTrying(unit);

    public bool StoreFromCard(Unit? unit) => Storable(unit) && Store(unit!, sellExtra: false);
    /// <summary>
    /// The player's consent to sell what doesn't fit; only the grid's shelves can be stored this
    /// way.
    /// </summary>
    public bool StoreSellingExtra(Unit? unit) => Storable(unit) && Grid.Shelves.Contains(unit!) && Store(unit!, sellExtra: true);

    /// <summary>Puts a unit away; asks first when the storeroom cannot take all the goods.</summary>
    public bool Store(Unit unit, bool sellExtra)
    {
        // Cell, storey and plan are taken while the unit still stands, for the undo record and the
        // messages.
        var (kind, at, floor, plan) = (unit.Kind, unit.Cell, unit.Floor, PlanPour(unit));
        // Without consent to sell the surplus nothing has changed yet: the card asks, and the
        // answer is false.
        if (plan.Kept > 0 && !sellExtra)
        {
            Device.Log($"[EditQuick] {kind.Id} not stored yet: the storeroom takes {plan.Poured} of its items, {plan.Kept} do not fit ({Shop.Storeroom.Used}/{Shop.Storeroom.Capacity} boxes); the card asks");
            editing.Card.ShowStoreFull(unit);
            return false;
        }

        int[] poured = new int[unit.Sections.Count];
        float[] freshness = new float[poured.Length];
        var worth = Worth(plan);
        for (var i = 0; i < poured.Length; i++)
        {
            var section = unit.Sections[i];
            freshness[i] = section.Freshness;
            // What this section sends to the storeroom, noted so that undo can tell it apart: 10
            // owned with 4 remaining gives 6. A section without a product stays at 0.
            if (section.Product != null) poured[i] = Math.Max(0, section.Owned - plan.Remaining[i]);
        }
        var (foot, name, width) = (unit.Node.Position - new Vector3(0, 0, kind.Depth), unit.Called, unit.Width);
        // Takes the mark off and remembers it, for the undo record and for the case that storing
        // fails.
        var bought = BoughtNow.Remove(unit);
        if (Grid.Stored.Store(unit, plan.Remaining) is not { } row)
        {
            // The unit still stands, so it gets its mark back and keeps its full refund.
            if (bought) BoughtNow.Add(unit);
            return false;
        }
        // Undo is offered only when no goods were sold, as the record holds no payment that could
        // be returned.
        if (plan.Kept == 0 && editing.EditQuickOpen) editing.Build.LastChange.RecordStore(row, at, floor, poured, freshness, bought);

        WorldFx.DustShine(foot, width, kind.Height, shine: false);
        Shop.Haptics?.Play(HapticType.Medium);
        Sounds.Shelf();
        if (plan.Kept > 0)
        {
            // Paid only once the unit is really stored; the unit itself brings nothing here, only
            // its surplus goods.
            Shop.Purse.Earn(worth, MoneyReason.SellUnit);
            Sounds.Purchase();
            Hud.ToastNow(Tr.F("{0} depoda. Sığmayan {1} ürün satıldı · {2}", name, plan.Kept, Money.Signed(worth)));
            Device.Log($"[EditQuick] {kind.Id} stored with a full storeroom: {plan.Poured} items to the storeroom, {plan.Kept} sold at cost {Money.Format(worth)} ({Shop.Storeroom.Used}/{Shop.Storeroom.Capacity} boxes)");
        }
        else if (plan.Poured < 1) Hud.ToastNow(Tr.F("{0} depoda. İstersen Depodaki raflar'dan geri getir", name));
        else Hud.ToastNow(Tr.F("{0} depoda, üzerindeki {1} ürün de", name, plan.Poured));

        if (editing.EditQuickOpen) Layer.ShowStoredFirst();
        else Layer.RefreshStoredTray(true);
        return true;
    }
}
