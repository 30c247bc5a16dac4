/*
 * Empties a fixture into the storeroom for the market and keeps stock, grid and display in step.
 * The card is opened by OpenShelfClear; ShelfClear plans with PlanShelfClear, stops if the unit is
 * empty or the cartons don't fit, and otherwise takes the goods off, books them and starts the
 * show. The plan's count per product lives in a shared dictionary that the later steps read after
 * the compartments are empty. CatchLandings then runs on for a few seconds to book units that were
 * in the air.
 */
namespace Pennyway;

/// All goods of a unit go back to the storeroom in one go, so that it can be filled with something else.
partial class MarketDirector
{
    const float ClearedHold = 180, LandingWait = 3, LandingEvery = 0.15f; // seconds that stockers keep off; for units still in the air

    /// What a clear would move, and the room it needs in the storeroom.
    public readonly record struct ShelfClearPlan(int Units, int Products, int Cartons, int Room)
    {
        /// <summary>
        /// Equal is enough: 3 cartons fit into room for 3.
        /// </summary>
        public bool Fits => Room >= Cartons;
    }

    /// <summary>
    /// Overwritten by each PlanShelfClear, so no other plan may be made between planning and
    /// booking in ShelfClear.
    /// </summary>
    readonly Dictionary<ProductDefinition, int> shelfClearUnits = [];

    /// Stockers keep their hands off a cleared unit and its goods; the staff room listens.
    public Action<Fixture, IReadOnlyDictionary<ProductDefinition, int>, float>? UnitCleared { get; set; }

    public bool ShelfClearOpen => State.Day >= 2 && !Guided;

    public ShelfClearPlan PlanShelfClear(Fixture? unit)
    {
        CountShelf(unit, shelfClearUnits);
        int units = 0, cartons = 0;
        foreach (var (product, count) in shelfClearUnits) (units, cartons) = (units + count, cartons + CartonsFor(product, count));
        // A storeroom filled beyond its capacity counts as room 0, not less.
        return new(units, shelfClearUnits.Count, cartons, Math.Max(0, StoreroomCapacity - StoreroomUsed));
    }

    /// <summary>
    /// The same product in two compartments, say 4 and 5 units, becomes one entry of 9, so that
    /// cartons are reckoned per product and not per compartment.
    /// </summary>
    static void CountShelf(Fixture? unit, Dictionary<ProductDefinition, int> into)
    {
        into.Clear();
        if (!unit.Alive) return;
        foreach (var section in unit.Sections)
            if (section.Product is { } product && section.Count > 0) into[product] = into.GetValueOrDefault(product) + section.Count;
    }

    /// New cartons, once the open ones of the product are full.
    public int CartonsFor(ProductDefinition? product, int units)
    {
        if (product == null || units < 1) return 0;
        var size = Math.Max(1, product.BoxSize);
        // Example with a size of 10: of 25 units, an open carton with 7 takes 3, and the other 22
        // need (22 + 9) / 10 = 3 cartons. If the open ones take everything, the result is 0.
        foreach (var box in State.Pile) if (box.product == product.Id) units -= Math.Max(0, size - box.units);
        return units < 1 ? 0 : (units + size - 1) / size;
    }

    public bool ShelfClearWantedByOrder(Fixture unit)
    {
        var order = State.Data.phoneOrder;
        if (!order.Active || order.Complete) return false;
        // Compares ids, because the lines of the saved order name a product by its id; one match
        // is enough.
        foreach (var line in order.lines)
            foreach (var section in unit.Sections) if (section.Count > 0 && section.Product?.Id == line.product) return true;
        return false;
    }

    public void OpenShelfClear(Fixture? unit, bool fromCard)
    {
        if (!unit.Alive || unit.IsTill) return;
        Sounds.Click();
        Hud.ShowShelfClear(unit, fromCard);
    }

    public bool ShelfClear(Fixture? unit)
    {
        // Checked anew although OpenShelfClear did so in part: the unit may have been removed or
        // something picked up since then.
        if (!unit.Alive || unit.IsTill || Build.Carrying || !Grid.Fixtures.Contains(unit)) return false;
        var plan = PlanShelfClear(unit);
        if (plan.Units < 1)
        {
            Hud.Toast(Tr.Get("Raf zaten boş"));
            return false;
        }
        if (!plan.Fits)
        {
            Hud.Toast(Tr.F("Depoda {0} koliye yer var, {1} gerek", plan.Room, plan.Cartons));
            Sounds.Error();
            return false;
        }
        // Comes before Empty, so the listener still finds the unit stocked.
        UnitCleared?.Invoke(unit, shelfClearUnits, ClearedHold);
        var moved = Empty(unit, out var landing);
        foreach (var (product, units) in shelfClearUnits) State.Add(product, units);
        Grid.Commit();
        State.MarkDirty();

        var close = mode == MarketMode.Shelf && Stocking.Shelf?.Fixture == unit && Stocking.Row.Alive;
        // Ends the take-back mode, as this shelf has nothing left to take.
        if (close && Stocking.Shelf!.TakingBack) Stocking.Shelf.ToggleTakeBack();
        trayDirty = true;
        if (landing.Count > 0) Run(CatchLandings(unit, landing));
        if (close) ShowToRow(moved);
        else ShowToCartons(unit, moved);
        Haptics?.Play(HapticType.Medium);
        Hud.Toast(Tr.F("{0} ürün depoya gitti", plan.Units));
        return true;
    }

    /// Goods and labels go; a compartment towards which something still flies waits for it.
    static List<(Section Section, ProductDefinition Product, int Units)> Empty(Fixture unit, out List<Section> landing)
    {
        // One entry per compartment, not per product, so that the show knows where each lot stood.
        var moved = new List<(Section, ProductDefinition, int)>();
        landing = [];
        foreach (var section in unit.Sections)
        {
            if (section.Product is not { } product) continue;
            if (section.Count > 0) moved.Add((section, product, section.Count));
            section.Clear();
            // Unassigning at once would leave units in the air without a product to be booked
            // under when they land.
            if (section.Incoming > 0) landing.Add(section);
            else section.Unassign();
        }
        return moved;
    }

    IEnumerator CatchLandings(Fixture unit, List<Section> landing)
    {
        for (var until = Time.Now + LandingWait; landing.Count > 0 && Time.Now < until;)
        {
            yield return Wait.Seconds(LandingEvery);
            // Without the unit there are no compartments left to look at, so the wait ends without
            // a commit.
            if (!unit.Alive) yield break;
            for (var i = landing.Count - 1; i >= 0; i--)
            {
                var section = landing[i];
                if (section.Product is { } product && section.Count > 0)
                {
                    var units = section.Count;
                    section.Clear();
                    State.Add(product, units);
                }
                // Something else is still coming, so the compartment stays in the list for the
                // next look.
                if (section.Incoming > 0) continue;
                section.Unassign();
                landing.RemoveAt(i);
            }
        }
        // The grid was committed before these late changes, so it is done once more after the
        // wait.
        if (unit.Alive) Grid.Commit();
    }
}
