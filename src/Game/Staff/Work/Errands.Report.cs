/*
 * Yields status lines while the caller enumerates: storeys, then goods without a label, then
 * living carriers with the errand Best would pick now; asking begins no trip.
 */
namespace Pennyway;

// Tells whoever tunes the stockers where boxes wait for a shelf, and what each of them would do next.
partial class Errands
{
    public IEnumerable<string> Tell()
    {
        // Looks again only once the last look is 0.5 s old after a change, or 2 s without one.
        Refresh();
        for (var floor = 0; floor < Shop.OpenFloors; floor++)
        {
            // Rows also hold compartments the player stocks, which places and urgent leave out.
            var fillable = rows.Count(row => row.Floor == floor);
            yield return $"storey {floor + 1}: {places[floor]} compartments, {fillable} with room and boxes for it, {urgent[floor]} of them bare or low";
        }
        var homeless = string.Join(" ", waiting.Select(static product => product.Id));
        if (waiting.Count > 0) yield return "without a place of their own: " + homeless;
        foreach (var worker in room.Workers)
        {
            if (worker is not { Alive: true, Job: Carrier carrier }) continue;
            var load = carrier.Trip.Product is { } product ? $", {carrier.Trip.Load} of {product.Id} spoken for" : "";
            yield return $"{worker.Data.Shown} ({worker.Doing}{load}): {NextOf(carrier)}";
        }
    }

    string NextOf(Carrier carrier)
    {
        var tally = new Tally { Far = -1 };
        // Unlike Next, this doesn't fall back on Relabelled, so a possible reuse of a sold-out
        // label isn't reported.
        if (Best(carrier, ref tally) is not { } best)
            return tally.Later > 0 ? "leaves small gaps for later" : $"nothing to do ({Explain(carrier, tally).Why})";
        return $"next {best.Count} {best.Product.Id} to {best.Section.Unit.Kind.Id} on storey {best.Section.Unit.Floor + 1} ({best.Kind}, worth {best.Score:0.00} a second)";
    }
}
