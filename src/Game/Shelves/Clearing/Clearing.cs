/*
 * Moves the stock of a whole unit back into the storeroom and tells the rest of the shop about it.
 * OpenCard asks the player first; Clear then does the work: it plans with LoadOf, refuses if there
 * is nothing to move or too little room, empties the compartments, books the goods into the state
 * and starts the show. LoadOf leaves its count per product in the shared dictionary, and Clear
 * goes on using it after the compartments are empty. Goods still flying towards the unit are
 * collected afterwards by CatchLandings.
 */
namespace Pennyway;

/// <summary>Sends all goods of a unit back to the storeroom in one go, so that it can be filled with something else.</summary>
public sealed partial class Clearing(ShopDirector shop) : Feature(shop)
{
    const float ClearedHold = 180;                                        // seconds that stockers keep off
    const float LandingWait = 3;                                          // seconds for goods still in the air
    const float LandingEvery = 0.15f;                                     // seconds

    /// <summary>What clearing a unit would move, and the room it needs in the storeroom.</summary>
    public readonly record struct Load(int Goods, int Products, int Boxes, int Room)
    {
        /// <summary>
        /// With 0 new boxes this holds even in a full storeroom, as open boxes then take
        /// everything.
        /// </summary>
        public bool Fits => Room >= Boxes;
    }

    /// <summary>
    /// Refilled by each LoadOf and handed to the listeners of Cleared as it is, so whoever wants to
    /// keep the numbers must copy them.
    /// </summary>
    readonly Dictionary<ProductDefinition, int> counted = [];

    ClearingCard Card => field ??= new(this);

    /// <summary>Raised when a unit was cleared: stockers keep their hands off it and its goods. The staff room listens.</summary>
    public event Action<Unit, IReadOnlyDictionary<ProductDefinition, int>, float>? Cleared;

    public bool Offered => State.Day >= 2 && !Shop.Guided;

    public override void Start() => Card.AddButton(Shop.ShelfView.Layer.Face);

    public Load LoadOf(Unit? unit)
    {
        Count(unit, counted);
        int goods = 0, boxes = 0;
        foreach (var (product, count) in counted) (goods, boxes) = (goods + count, boxes + BoxesFor(product, count));
        return new(goods, counted.Count, boxes, Math.Max(0, Shop.Storeroom.Capacity - Shop.Storeroom.Used));
    }

    /// <summary>
    /// Adds up compartments that hold the same product; a unit that isn't alive leaves the
    /// dictionary empty, which makes a load of 0 goods.
    /// </summary>
    static void Count(Unit? unit, Dictionary<ProductDefinition, int> into)
    {
        into.Clear();
        if (!unit.Alive) return;
        foreach (var section in unit.Sections)
            if (section.Product is { } product && section.Count > 0) into[product] = into.GetValueOrDefault(product) + section.Count;
    }

    // New boxes, once the open ones of the product are full.
    int BoxesFor(ProductDefinition? product, int count)
    {
        if (product == null || count < 1) return 0;
        var size = Math.Max(1, product.BoxSize);
        // Example with boxes of 12: of 30 goods, an open box holding 8 takes 4, and the other 26
        // need (26 + 11) / 12 = 3 new boxes. A box holding more than the size counts as full, not
        // as negative room.
        foreach (var box in State.Pile) if (box.product == product.Id) count -= Math.Max(0, size - box.units);
        return count < 1 ? 0 : (count + size - 1) / size;
    }

    public bool WantedByOrder(Unit unit)
    {
        if (Shop.Phone.Order is not { Complete: false } order) return false;
        foreach (var section in unit.Sections) if (section.Count > 0 && order.Wants(section.Product) != null) return true;
        return false;
    }

    public void OpenCard(Unit? unit, bool fromCard)
    {
        if (!unit.Alive || unit.IsTill) return;
        Sounds.Click();
        Card.Show(unit, fromCard);
    }

    public bool Clear(Unit? unit)
    {
        if (!unit.Alive || unit.IsTill || Shop.Editing.Build.Carrying || !Grid.Shelves.Contains(unit)) return false;
        var plan = LoadOf(unit);
        if (plan.Goods < 1)
        {
            Hud.ToastNow(Tr.Get("Raf zaten boş"));
            return false;
        }
        if (!plan.Fits)
        {
            Refuse(Tr.F("Depoda {0} koliye yer var, {1} gerek", plan.Room, plan.Boxes));
            return false;
        }
        // Raised while the goods still stand on the unit, before anything has moved.
        Cleared?.Invoke(unit, counted, ClearedHold);
        var moved = Empty(unit, out var landing);
        // Runs over the earlier count, since the compartments themselves now hold nothing.
        foreach (var (product, count) in counted)
        {
            State.Add(product, count);
            Shop.ShelfView.Fingers?.Filling.CountReturned(product, count);
        }
        Grid.Commit();
        State.MarkDirty();

        // Only if the player is at this very shelf is there a row for the goods to hop into.
        var close = Shop.Mode == ShopMode.Shelf && Shop.ShelfView.Unit == unit && Shop.ShelfView.Row.Alive;
        if (close && Shop.ShelfView.Fingers!.TakingBack) Shop.ShelfView.Fingers.ToggleTakeBack();
        Shop.ShelfView.RedrawTray();
        if (landing.Count > 0) Shop.Run(CatchLandings(unit, landing));
        if (close) ShowToRow(moved);
        else ShowToBoxes(unit, moved);
        Haptics?.Play(HapticType.Medium);
        Hud.ToastNow(Tr.F("{0} ürün depoya gitti", plan.Goods));
        return true;
    }

    // Goods and labels go; a compartment towards which something still flies waits for it.
    static List<(Section Section, ProductDefinition Product, int Count)> Empty(Unit unit, out List<Section> landing)
    {
        var moved = new List<(Section, ProductDefinition, int)>();
        landing = [];
        foreach (var section in unit.Sections)
        {
            if (section.Product is not { } product) continue;
            if (section.Count > 0) moved.Add((section, product, section.Count));
            // Cleared in both cases, but the product stays assigned while something is on its way,
            // so that CatchLandings can still tell what has landed.
            section.Clear();
            if (section.Incoming > 0) landing.Add(section);
            else section.Unassign();
        }
        return moved;
    }

    IEnumerator CatchLandings(Unit unit, List<Section> landing)
    {
        // Looks about every 0.15 seconds for at most 3; a compartment that still expects goods
        // after that keeps its product.
        for (var until = Time.Now + LandingWait; landing.Count > 0 && Time.Now < until;)
        {
            yield return Wait.Seconds(LandingEvery);
            if (!unit.Alive) yield break;
            // Backwards, because RemoveAt shifts the later entries down.
            for (var i = landing.Count - 1; i >= 0; i--)
            {
                var section = landing[i];
                // What has landed is booked first, as Unassign below takes away the product it is
                // booked under.
                if (section.Product is { } product && section.Count > 0)
                {
                    var goods = section.Count;
                    section.Clear();
                    State.Add(product, goods);
                }
                if (section.Incoming > 0) continue;
                section.Unassign();
                landing.RemoveAt(i);
            }
        }
        if (unit.Alive) Grid.Commit();
    }
}
