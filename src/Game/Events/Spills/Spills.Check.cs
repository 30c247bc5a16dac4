/*
 * Yields a finding when too many spills lie about, when one is badly placed, and when one is kept
 * by a cleaner who has left the crew.
 */
namespace Pennyway;

// For developers: tells when something on the floor can't be seen, reached or wiped.
partial class Spills
{
    const float LeastUnder = 0.1f;                                        // metres that a thing may stand over a spill's middle

    public override IEnumerable<Finding> Check()
    {
        if (Field.Spills.Count > MostAtOnce) yield return $"{Field.Spills.Count} spills lie about at once";
        foreach (var spill in Field.Spills)
        {
            if (!spill.Alive || spill.IsWiped) continue;
            if (Misplaced(spill) is { } fault) yield return new($"{spill.Kind} {fault}", spill.Node.Position);
            if (spill.Taken is { Alive: true } cleaner && !Shop.Hiring.Crew!.Workers.Contains(cleaner))
                yield return new($"{spill.Kind} waits for somebody who is gone", spill.Node.Position);
        }
    }

    /// <summary>
    /// Names only the first fault it meets, or null for a well-placed spill.
    /// </summary>
    string? Misplaced(Spill spill)
    {
        var at = spill.Node.Position;
        var (left, right) = Ends(spill.Floor);
        if (spill.Floor >= Shop.OpenFloors) return $"lies on storey {spill.Floor}, which is closed";
        if (at.X < left || at.X > right || ShopFloors.At(at.Y) != spill.Floor) return "lies outside its storey";
        var above = Grid.Units.FirstOrDefault(unit => unit.Floor == spill.Floor && Over(unit, at));
        return above == null ? null : $"lies under {above.Kind.Id}";
    }

    /// <summary>
    /// A unit reaches from its node towards smaller Z by its depth. LeastUnder is taken off all
    /// four sides, so a spill at the edge passes: under a unit 1.2 m wide it counts only within 0.5
    /// m of the centre.
    /// </summary>
    static bool Over(Unit unit, Vector3 at)
    {
        var (back, front) = (unit.Node.Position.Z, unit.Node.Position.Z - unit.Kind.Depth);
        return MathF.Abs(at.X - unit.CenterX) < unit.Width / 2 - LeastUnder && at.Z > front + LeastUnder && at.Z < back - LeastUnder;
    }
}
