namespace Pennyway;

/// Whatever lies on the floor can be seen, reached and wiped.
partial class Spills
{
    const float Under = 0.1f;                                             // metres that a thing may stand over a spill's middle

    public override IEnumerable<Finding> Check()
    {
        if (Field.Spills.Count > MostAtOnce) yield return $"{Field.Spills.Count} spills lie about at once";
        foreach (var spill in Field.Spills)
        {
            if (!spill.Alive || spill.Done) continue;
            var at = spill.Node.Position;
            var (left, right) = Ends(spill.Floor);
            if (spill.Floor >= Shop.OpenFloors) yield return new($"{spill.Kind} lies on storey {spill.Floor}, which is closed", at);
            else if (at.X < left || at.X > right || ShopFloors.At(at.Y) != spill.Floor) yield return new($"{spill.Kind} lies outside its storey", at);
            else if (Grid.Units.FirstOrDefault(unit => unit.Floor == spill.Floor && Over(unit, at)) is { } unit) yield return new($"{spill.Kind} lies under {unit.Definition.Id}", at);
            if (spill.Taken is { Alive: true } cleaner && !Shop.Hiring.Crew!.Workers.Contains(cleaner)) yield return new($"{spill.Kind} waits for somebody who is gone", at);
        }
    }

    static bool Over(Fixture unit, Vector3 at)
    {
        var (back, front) = (unit.Node.Position.Z, unit.Node.Position.Z - unit.Definition.Depth);
        return MathF.Abs(at.X - unit.CenterX) < unit.Width / 2 - Under && at.Z > front + Under && at.Z < back - Under;
    }
}
