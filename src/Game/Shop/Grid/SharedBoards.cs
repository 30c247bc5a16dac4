using System.Runtime.InteropServices;

namespace Pennyway;

/// <summary>Lets one board speak for several neighbours of a kind, because an upper storey keeps a single trade:
/// a sign over each narrow shelf would say the same few words along the whole wall.</summary>
public sealed class SharedBoards(ShopGrid grid)
{
    const int MostUnits = 4;                                              // units under one board
    const float BoardCost = 1.9f;                                         // labels that a board must suit to be worth it
    const float UnevenCost = 0.01f;                                       // a board's cost for each unit, squared: evenly shared ones win
    const float RepeatsWithin = 6.5f;                                     // metres between two posts that say the same

    readonly List<Unit> chain = [];
    readonly List<(float Worth, int From, ShelfSigns.Category? Says)> shared = [];

    /// <summary>The unit on its way to another place: it hangs under a board of its own, and its neighbours under theirs.</summary>
    public Unit? InHand { get; set; }

    /// <summary>Decides anew which units of a storey share a board.</summary>
    internal void Share(int floor)
    {
        if (floor == 0) return;
        if (InHand is { Alive: true, Sign.MayShare: true } alone && alone.Floor == floor) alone.Sign.HangUnder(null);
        foreach (var unit in UnitsIn(grid.Walls[floor]))
        {
            if (chain.Count > 0 && !Alike(chain[^1], unit)) Cut();
            if (unit.WearsAisle) chain.Add(unit);
        }
        Cut();

        Unit? spoke = null;
        foreach (var unit in UnitsIn(grid.Middles[floor]))
        {
            if (unit.Sections.Count == 0) continue;
            var repeats = spoke != null && unit.CenterX - spoke.CenterX < RepeatsWithin
                && !unit.Sign.Blank && unit.Sign.Text == spoke.Sign.Text;
            unit.Sign.HangUnder(repeats ? spoke!.Sign : null);
            if (!repeats) spoke = unit;
        }
    }

    /// <summary>Every unit that one board speaks for.</summary>
    public IEnumerable<Unit> SharingBoard(Unit unit) => grid.Shelves.Where(other => other.Sign.Speaker == unit.Sign.Speaker);

    IEnumerable<Unit> UnitsIn(Row row)
    {
        for (var cell = 0; cell < row.Cells; cell++)
            if (row[cell] is { Alive: true } unit && unit.Cell == cell && unit != InHand) yield return unit;
    }

    // Whether two units can share a board: they stand side by side, hold one kind of goods, and the player told them no two things.
    static bool Alike(Unit left, Unit right) =>
        right.WearsAisle && right.Cell == left.Cell + ShopGrid.CellsOf(left.Kind)
        && left.Kind.Storage == right.Kind.Storage
        && left.Sign.Name == right.Sign.Name && left.Sign.CategoryKey == right.Sign.CategoryKey
        && !Undecided(left) && !Undecided(right);

    // Nothing has its place there yet, and its player has called it nothing: a neighbour's board would speak of goods that it isn't for.
    static bool Undecided(Unit unit) =>
        unit.Sign.Name.Length == 0 && !unit.Sign.CategoryChosen && unit.Sections.TrueForAll(static section => section.Product == null);

    // Cuts the chain so that as few boards as possible say what most labels under them are about.
    void Cut()
    {
        shared.Clear();
        shared.Add(default);
        for (var end = 1; end <= chain.Count; end++)
        {
            var best = (Worth: float.MinValue, From: 0, Says: default(ShelfSigns.Category));
            for (var from = end - 1; from >= Math.Max(0, end - MostUnits); from--)
            {
                var says = ShelfSigns.Suggest(CollectionsMarshal.AsSpan(chain)[from..end], out var suits);
                var worth = shared[from].Worth + suits - BoardCost - UnevenCost * (end - from) * (end - from);
                if (worth > best.Worth) best = (worth, from, says);
            }
            shared.Add(best);
        }
        for (var end = chain.Count; end > 0; end = shared[end].From)
        {
            var (_, from, says) = shared[end];
            var (first, last) = (chain[from], chain[end - 1]);
            first.Sign.HangOverAll(last, says);
            for (var i = from + 1; i < end; i++) chain[i].Sign.HangUnder(first.Sign, says);
        }
        chain.Clear();
    }
}
