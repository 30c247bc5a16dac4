/*
 * Walks the live shop lazily and yields a finding for each state that breaks a rule. Whether the
 * player is in the close-up, read once at the start, decides which floor-mark finding can come and
 * whether the walk ends after the shelves. Outside the close-up it goes on to measure units and
 * box piles against their floors through Deep.
 */
namespace Pennyway;

// For developers: tells when a shelf looks emptier than it is,
// marks don't stand aside while the player fills one, or what sank for that hasn't come up again.
partial class ShelfView
{
    const float AtRest = 0.002f;                                          // metres

    public override IEnumerable<Finding> Check()
    {
        var filling = Shop.Mode == ShopMode.Shelf;
        if (FloorMarks.HiddenByCloseUp && !filling) yield return "marks of the shop floor are hidden, and nobody fills a shelf";
        if (!FloorMarks.HiddenByCloseUp && filling) yield return "marks of the shop floor show beside the close-up";
        foreach (var unit in Grid.Shelves)
            foreach (var section in unit.Sections)
            {
                var (name, at) = ($"{section.Product?.Id} on {unit.Kind.Id}", section.Node.Position);
                // Goods still incoming excuse an empty look: 3 left, 0 visible and 2 incoming
                // passes.
                if (section is { Count: > 0, Visible: 0, Incoming: 0 })
                    yield return new($"{name} looks empty with {section.Count} left", at);
                if (section.ShowsGhost && section.Count > 0) yield return new($"{name} shows what is missing with {section.Count} left", at);
                if (section.Freshness is < 0 or > 100) yield return new($"{name} is {section.Freshness} % fresh", at);
            }
        // Units may be sunk on purpose during the close-up, so depths would raise false findings.
        if (filling) yield break;

        foreach (var unit in Grid.Units)
        {
            if (!unit.InMiddle || unit == Shop.Editing.Build.Carried) continue;
            if (Deep(unit.Node, Grid.PositionOf(unit.Kind, unit.Cell, unit.Floor).Y) is { } depth)
                yield return new($"{unit.Kind.Id} stands {depth} m in the floor", unit.Node.Position);
        }
        for (var floor = 0; floor < Shop.OpenFloors; floor++)
            if (Shop.Storeroom.PileOn(floor) is { Alive: true } pile && Deep(pile.Node, ShopFloors.Base(floor)) is { } depth)
                yield return new($"the boxes stand {depth} m in the floor", pile.Node.Position);

        // Null means nothing to report. Standing too high counts too: 0.05 m above gives "-0.05".
        static string? Deep(Node thing, float stands)
        {
            var depth = stands - thing.Position.Y;
            return MathF.Abs(depth) < AtRest || thing.Tweening() ? null : $"{depth:0.00}";
        }
    }
}
