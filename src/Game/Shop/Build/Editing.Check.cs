/*
 * Checks the layout for developers and yields a finding for each mismatch. Check first walks the
 * units on the grid, asks Misplaced about each one's storey, room, lift and position, and notes
 * the cells it covers to catch two units on one cell. It then compares the standing units with the
 * saved records, and looks for goods on units that were put away. It is an iterator, so it does
 * its work only while the caller enumerates it.
 */
using Newtonsoft.Json.Linq;

namespace Pennyway;

// For developers: tells when a unit doesn't stand on its own cells of an open storey, or the save doesn't know it.
partial class Editing
{
    const float Slack = 0.01f;                                            // metres

    public override IEnumerable<Finding> Check()
    {
        Dictionary<(int Floor, bool Middle, int Cell), Unit> taken = [];
        foreach (var unit in Grid.Units)
        {
            // Reads the field, not the Build property, so that a check doesn't create the fingers.
            if (unit == build?.Carried) continue;
            foreach (var wrong in Misplaced(unit)) yield return new(wrong, unit.Node.Position);
            for (var cell = unit.Cell; cell < unit.Cell + ShopGrid.CellsOf(unit.Kind); cell++)
            {
                // The row is part of the key, so cell 4 in the middle and cell 4 of the other row
                // don't clash. A unit at cell 4 that takes two cells claims 4 and 5.
                var place = (unit.Floor, unit.InMiddle, cell);
                if (taken.TryAdd(place, unit)) continue;
                yield return new($"{unit.Kind.Id} and {taken[place].Kind.Id} stand on the same cell {cell}", unit.Node.Position);
            }
        }
        if (State.Data.fixtures.Count != Grid.Units.Count) yield return $"the save knows {State.Data.fixtures.Count} units, {Grid.Units.Count} stand";
        if (State.UnitsMore.live)
        {
            if (Written(State.Data, "fixtures") is > 0 and var old)
                yield return $"{old} units are saved where older versions don't know them";
            var standing = Grid.Units.Count(static unit => UnitMoreSave.Kept(unit.Kind.Id));
            // Only too few rows count as wrong: 4 standing with 3 saved is reported, 5 saved is
            // not.
            if (Written(State.UnitsMore, "rows") is var rows && rows < standing)
                yield return $"{standing} newer units stand, {rows} are saved";
        }
        foreach (var row in State.Stored.units)
            if (Grid.KindOf(row) is { } kind && HoldsGoods(row)) yield return $"{kind.Id} was put away with goods on it";

        // Counts rows in the record's JSON form, so it sees what the serializer writes; a missing
        // list counts as 0.
        static int Written(object record, string list) =>
            JObject.FromObject(record)[list]?.Count(static row => UnitMoreSave.Kept((string?)row["fixture"])) ?? 0;

        // Goods whose product the catalog doesn't know are passed over.
        bool HoldsGoods(UnitSave row) => row.sections.Exists(section => section.count > 0 && Catalog.Product(section.product) != null);
    }

    IEnumerable<string> Misplaced(Unit unit)
    {
        var (kind, floor) = (unit.Kind, unit.Floor);
        float left = unit.CenterX - unit.Width / 2, right = unit.CenterX + unit.Width / 2;
        if (floor >= Shop.OpenFloors) yield return $"{kind.Id} stands on storey {floor}, which is closed";
        if (!ShopGrid.AllowedOn(kind, floor)) yield return $"{kind.Id} doesn't belong on storey {floor}";
        if (left < Grid.RowOf(kind, floor).StartX - Slack || right > Grid.RoomEndOn(floor) + Slack)
            yield return $"{kind.Id} stands outside its room";
        if (!unit.InMiddle && Shop.Storeys.HasLift && right > Grid.LiftXOn(floor) - ShopGrid.WallCell / 2 + Slack)
            yield return $"{kind.Id} stands before the lift";
        var off = Crowd.Flat(unit.Node.Position - Grid.PositionOf(kind, unit.Cell, floor)).Length();
        // A unit that is still tweening may be away from its cell.
        if (off > Slack && !unit.Node.Tweening()) yield return $"{kind.Id} isn't where its cell {unit.Cell} is";
    }
}
