namespace Pennyway;

/// <summary>What the vending machines sold, today by machine and ever.
/// The rows of the day go with their machines when these are moved, painted, stored or sold.</summary>
sealed class MachineBooks(ISaveService? save, ShopState state, ShopGrid grid)
{
    readonly record struct Spot(string Kind, int Floor, int Cell);

    readonly Dictionary<Unit, Spot> spots = [];                           // where each machine stood last
    readonly Dictionary<string, int> stored = [];                         // how many of a kind were in storage
    bool followed;
    KeptSection<VendSave>? kept;

    /// <summary>The record of all sales; null until a machine has sold something, now or in an earlier game.</summary>
    public VendSave? Data => kept?.Data ?? (save?.Has(VendSave.Key) == true ? Open().Data : null);

    KeptSection<VendSave> Open()
    {
        if (kept != null) return kept;
        kept = new(save, VendSave.Key, "[Vend] the machines' sales could not be read, this session counts anew and writes nothing over them");
        kept.Data.Heal();
        if (!kept.Broken) Unite(state.Data.licenses, kept.Data.licences);
        return kept;
    }

    // Both records list the bought machine licences; whichever lacks one gets it back.
    void Unite(List<string> shop, List<string> machines)
    {
        foreach (var license in Licenses.Every)
        {
            if (!license.Vend || shop.Contains(license.Id) == machines.Contains(license.Id)) continue;
            if (shop.Contains(license.Id))
            {
                machines.Add(license.Id);
                kept!.Mark();
            }
            else
            {
                shop.Add(license.Id);
                state.MarkDirty();
            }
        }
    }

    /// <summary>Notes that the shop bought a licence for vending machines.</summary>
    public void NoteLicense(License license)
    {
        if (!license.Vend || Open().Data.licences.Contains(license.Id)) return;
        kept!.Data.licences.Add(license.Id);
        kept.Mark();
    }

    /// <summary>Records a sale. `first` of the day: rows of an earlier start of the same day, whose takings were not resumed, go.</summary>
    public void Record(Unit machine, int price, bool first)
    {
        Open().Data.Record(state.Day, first, machine.Kind.Id, machine.Floor, machine.Cell, price);
        kept!.Mark();
    }

    public (int Goods, int Cents) Today(Unit machine)
    {
        if (Data is not { } data || data.day != state.Day) return default;
        return data.Row(machine.Kind.Id, machine.Floor, machine.Cell, make: false) is { } row ? (row.sold, row.takings) : default;
    }

    public int GoodsToday => Data?.GoodsOn(state.Day) ?? 0;

    /// <summary>For developers: tells when the records don't add up. `takings`: what the day's tally says.</summary>
    public IEnumerable<Finding> Check(int takings)
    {
        if (Data is not { } data) yield break;
        var rows = data.today.Sum(static row => (long)row.takings);
        if (takings > 0 && data.day == state.Day && rows != takings)
            yield return $"the machines' rows add up to {Money.Format(rows)}, and they took {Money.Format(takings)}";
        foreach (var license in Licenses.Every)
            if (license.Vend && kept is { Broken: false } && state.Data.licenses.Contains(license.Id) != data.licences.Contains(license.Id))
                yield return $"only one of two records has the licence {license.Id}";
    }

    /// <summary>Whether a hint is still to be shown: each is once in a shop's life.</summary>
    public bool HintDue(string id) => kept is { Broken: true } ? false : Data?.hints.Contains(id) != true;

    public void HintShown(string id)
    {
        if (!HintDue(id)) return;
        Open().Data.hints.Add(id);
        kept!.Mark();
    }

    /// <summary>Moves its records to where the machines are, after every change of the shop's layout.</summary>
    public void MoveRecords()
    {
        if (followed && Data is { } data && data.day == state.Day && data.today.Count > 0)
        {
            MoveRows(data.today);
            kept!.Mark();
        }
        followed = true;
        spots.Clear();
        stored.Clear();
        foreach (var unit in grid.Units) if (unit.Vend.Alive) spots[unit] = SpotOf(unit);
        foreach (var row in grid.Stored.All) stored[row.fixture ?? ""] = stored.GetValueOrDefault(row.fixture ?? "") + 1;
    }

    void MoveRows(List<VendUnitDay> rows)
    {
        List<(VendUnitDay Row, Unit Machine)> moved = [];
        List<VendUnitDay> homeless = [];
        foreach (var (machine, spot) in spots)
        {
            if (rows.Find(row => new Spot(row.fixture, row.floor, row.cell) == spot) is not { } own) continue;
            if (grid.Units.Contains(machine)) moved.Add((own, machine));
            else homeless.Add(own);
        }
        foreach (var (row, machine) in moved) (row.floor, row.cell) = (machine.Floor, machine.Cell);

        List<Unit> newcomers = [.. grid.Units.Where(unit => unit.Vend.Alive && !spots.ContainsKey(unit))];
        foreach (var row in homeless)
        {
            var spot = new Spot(row.fixture, row.floor, row.cell);
            var repainted = newcomers.RemoveAll(unit => SpotOf(unit) == spot) > 0;
            if (repainted) continue;
            row.cell = InStorage(row.fixture) > stored.GetValueOrDefault(row.fixture) ? VendSave.CellStored : VendSave.CellGone;
        }
        foreach (var unit in newcomers)
        {
            var kind = unit.Kind.Id;
            if (InStorage(kind) >= stored.GetValueOrDefault(kind)) continue;
            if (rows.Find(row => row.fixture == kind && row.cell == VendSave.CellStored) is { } waiting)
                (waiting.floor, waiting.cell) = (unit.Floor, unit.Cell);
        }
    }

    static Spot SpotOf(Unit machine) => new(machine.Kind.Id, machine.Floor, machine.Cell);

    int InStorage(string kind)
    {
        var count = 0;
        foreach (var row in grid.Stored.All) if (row.fixture == kind) count++;
        return count;
    }
}
