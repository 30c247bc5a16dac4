/*
 * Reverses the one change that LastChange holds. UndoLast checks that the record is live, then
 * hands on to UndoMove, UndoSwap or UndoStore, which return false if the grid won't take the unit
 * back. Whether that works or not, EndUndo then clears the record, so a change gets one try. Drop
 * and SwapNow record the moves and swaps.
 */
namespace Pennyway;

// Takes the last move, swap or store back while its few seconds last. Any other change of the layout ends them.
partial class BuildFingers
{
    void DropUndo()
    {
        if (LastChange.What != EditUndo.Kind.None) LastChange.Clear();
    }

    public bool UndoLast()
    {
        // A unit in hand blocks the undo but leaves the record alone.
        if (Carrying) return false;
        if (!LastChange.Live)
        {
            EndUndo();
            return false;
        }
        // Read out before EndUndo clears the record; a unit that has died since becomes null and
        // makes its case fail.
        var (what, unit, other, described) = (LastChange.What, LastChange.Unit.IfAlive, LastChange.Other.IfAlive, LastChange.Describe());
        if (what == EditUndo.Kind.Move && unit != null && Crowded(unit))
        {
            Device.Log($"[EditQuick] Undo of the {described}: refused (shoppers at the till)");
            EndUndo();
            Refuse(Tr.Get("Kasada müşteri var: sıra bitince taşı"));
            return false;
        }

        var done = what switch
        {
            EditUndo.Kind.Store => UndoStore(),
            EditUndo.Kind.Swap => unit != null && other != null && UndoSwap(unit, other),
            EditUndo.Kind.Move => unit != null && unit.Floor == LastChange.Floor && UndoMove(unit, LastChange.Cell),
            _ => false,
        };
        Device.Log($"[EditQuick] Undo of the {described}: {(done ? "done" : "refused (its place is taken now)")}");
        EndUndo();
        if (!done)
        {
            Refuse(Tr.Get("Geri dönemedi: yeri dolmuş"));
            return false;
        }
        Sounds.Shelf();
        Shop.Haptics?.Play(HapticType.Light);
        Hud.ToastNow(Tr.Get("Geri alındı"));
        return true;
    }

    void EndUndo()
    {
        LastChange.Clear();
        Layer.TickUndo(0);
    }

    bool UndoSwap(Unit unit, Unit other)
    {
        // Where the units are seen must be read before the swap gives them new places, or Glide
        // would have no way to show.
        var (from, otherFrom) = (SeenPlace(unit), SeenPlace(other));
        if (!Grid.Swap(unit, other)) return false;
        Glide(unit, from);
        Glide(other, otherFrom);
        return true;
    }

    bool UndoMove(Unit unit, int to)
    {
        var from = SeenPlace(unit);
        if (!Grid.MoveBack(unit, to)) return false;
        Glide(unit, from);
        return true;
    }

    // Puts a stored unit back, with the goods that the storeroom still has.
    bool UndoStore()
    {
        var (row, home, poured, freshness) = (LastChange.Saved, LastChange.Cell, LastChange.Poured, LastChange.Freshness);
        var bought = LastChange.Bought;
        if (row == null || row.sections.Count == 0 || Grid.Floor != LastChange.Floor || Grid.KindOf(row) == null) return false;

        // Counts what each section really gets back, so that a failed restore can return exactly
        // that.
        var taken = new int[row.sections.Count];
        for (var i = 0; i < taken.Length && i < poured.Length; i++)
        {
            // If 5 were poured into the storeroom and 3 are left, the section gets 3.
            if (Shop.Catalog.Product(row.sections[i].product) is not { } product) continue;
            while (taken[i] < poured[i] && Shop.State.TryTake(product)) taken[i]++;
            row.sections[i].count += taken[i];
            if (taken[i] > 0 && i < freshness.Length) row.sections[i].freshness = MathF.Max(freshness[i], SectionSave.Wilted);
        }
        // The row must be filled by now, since the unit is rebuilt from it.
        if (Grid.Stored.Restore(row, home) is { } unit)
        {
            // Back among those bought in this edit, as it was before it was stored.
            if (bought) editing.Parting.BoughtNow.Add(unit);
            Layer.RefreshStoredTray(false);
            Land(unit);
            return true;
        }
        // The place was refused: the goods leave the row and return to the storeroom, so none are
        // lost or doubled.
        for (var i = 0; i < taken.Length; i++)
        {
            if (taken[i] == 0) continue;
            row.sections[i].count -= taken[i];
            Shop.State.Add(Shop.Catalog.Product(row.sections[i].product), taken[i]);
        }
        return false;
    }
}
