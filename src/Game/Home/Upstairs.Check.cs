/*
 * Looks for contradictions in the flat and yields a finding for each, without changing anything.
 * It goes through the placed pieces, the number owned of each kind, the room styles and the perks,
 * and last compares the flat with a copy that was written to JSON and read back.
 */
using Newtonsoft.Json;

namespace Pennyway;

// What must be true of the flat.
partial class Upstairs
{
    const int MostLost = 6;                                               // that are named

    public override IEnumerable<Finding> Check()
    {
        // Only the first fault of a piece is told. The unknown item must be ruled out first, as
        // the tint test needs it.
        foreach (var placed in Flat.Placed)
        {
            if (Flat.Item(placed) is not { } item) yield return $"{placed.id} in the {placed.room} is nothing that the shop sells";
            else if (!Flat.Open(HomeRooms.Index(placed.room))) yield return $"{placed.id} stands in the {placed.room}, which is locked";
            else if (!Flat.MayStay(placed)) yield return $"{placed.id} can't be where it is: {Where(placed)}";
            else if (placed.tint >= item.Tints.Length) yield return $"{placed.id} has tint {placed.tint} of {item.Tints.Length}";
        }
        // Pieces of unknown items share the null key, which is passed over because the loop above
        // has told of them.
        foreach (var kind in Flat.Placed.GroupBy(Flat.Item))
        {
            if (kind.Key is { } item && kind.Count() > Flat.Owned(item))
                yield return $"{kind.Count()} {item.Id} stand about, and the player has {Flat.Owned(item)}";
        }
        for (var room = 0; room < HomeRooms.Count; room++)
        {
            var style = Flat.Style(room);
            if (!Flat.OwnsWall(room, style.wall) || !Flat.OwnsFloor(room, style.floor))
                yield return $"the {Flat.RoomAt(room).Id} wears a coat or a floor that nobody bought";
        }
        // Perks are compared only once the flat has been visited.
        if (Flat.Visited && State.Perks.Levels != HomeLevels.Of(Flat))
            yield return $"the shop gains what the flat no longer gives: {State.Perks.Levels}";
        foreach (var lost in LostByWriting().Take(MostLost)) yield return $"written and read again it is gone: {lost}";
    }

    // Pieces that aren't in their places after a restart.
    IEnumerable<string> LostByWriting()
    {
        var read = new Flat(JsonConvert.DeserializeObject<HomeSave>(JsonConvert.SerializeObject(Flat.Save))!, Catalog);
        var places = read.Placed.Select(Where).ToList();
        // Each match is removed from the list, so duplicates count: two equal pieces of which one
        // was read back give one loss.
        return Flat.Placed.Select(Where).Where(place => !places.Remove(place)).ToList();
    }

    /// <summary>
    /// This text is also what LostByWriting compares, so a field left out here can be lost in a
    /// save without being noticed.
    /// </summary>
    static string Where(HomePlaced placed)
    {
        var place = $"{placed.id} in the {placed.room} at {placed.x}, {placed.z}";
        place += $", turned {placed.turn}, tint {placed.tint}";
        if (placed.onWall) place += $", wall {placed.wallSide} from {placed.offset}";
        return placed.on == null ? place : $"{place} on {placed.on.id}";
    }
}
