using Newtonsoft.Json.Linq;

namespace Pennyway;

/// Every unit stands on its own cells of an open storey, and the save knows them all.
partial class Editing
{
    const float Slack = 0.01f;                                            // metres

    public override IEnumerable<Finding> Check()
    {
        Dictionary<(int Floor, bool Middle, int Cell), Fixture> taken = [];
        foreach (var unit in Grid.Units)
        {
            if (unit == build?.Carried) continue;
            var (kind, at) = (unit.Definition, unit.Node.Position);
            float left = unit.CenterX - unit.Width / 2, right = unit.CenterX + unit.Width / 2;
            if (unit.Floor >= Shop.OpenFloors) yield return new($"{kind.Id} stands on storey {unit.Floor}, which is closed", at);
            if (!StoreGrid.AllowedOn(kind, unit.Floor)) yield return new($"{kind.Id} doesn't belong on storey {unit.Floor}", at);
            if (left < Grid.RowOf(kind, unit.Floor).StartX - Slack || right > Grid.RoomEndOn(unit.Floor) + Slack) yield return new($"{kind.Id} stands outside its room", at);
            if (!unit.InMiddle && Shop.Storeys.HasLift && right > Grid.LiftXOn(unit.Floor) - StoreGrid.WallCell / 2 + Slack) yield return new($"{kind.Id} stands before the lift", at);
            if (Crowd.Flat(at - Grid.PositionOf(kind, unit.Cell, unit.Floor)).Length() > Slack && !unit.Node.Tweening()) yield return new($"{kind.Id} isn't where its cell {unit.Cell} is", at);
            for (var cell = unit.Cell; cell < unit.Cell + StoreGrid.CellsOf(kind); cell++)
                if (!taken.TryAdd((unit.Floor, unit.InMiddle, cell), unit))
                    yield return new($"{kind.Id} and {taken[(unit.Floor, unit.InMiddle, cell)].Definition.Id} stand on the same cell {cell}", at);
        }
        if (State.Data.fixtures.Count != Grid.Units.Count) yield return $"the save knows {State.Data.fixtures.Count} units, {Grid.Units.Count} stand";
        if (State.FixturesMore.live)
        {
            if (Written(State.Data, "fixtures") is > 0 and var old) yield return $"{old} units are saved where older versions don't know them";
            var standing = Grid.Units.Count(static unit => FixtureMoreSave.Kept(unit.Definition.Id));
            if (Written(State.FixturesMore, "rows") is var rows && rows < standing) yield return $"{standing} newer units stand, {rows} are saved";
        }
        foreach (var row in State.Stored.units)
            if (Grid.KindOf(row) is { } kind && row.sections.Exists(section => section.count > 0 && Catalog.Product(section.product) != null)) yield return $"{kind.Id} was put away with goods on it";

        static int Written(object record, string list) => JObject.FromObject(record)[list]?.Count(static row => FixtureMoreSave.Kept((string?)row["fixture"])) ?? 0;
    }
}
