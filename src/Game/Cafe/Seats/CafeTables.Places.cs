namespace Pennyway;

// Which chair a guest takes.
partial class CafeTables
{
    const float ChairsApart = 0.5f;                                       // metres between two chairs
    const float HeadsApart = 0.08f;                                       // metres between two heads as the player sees them
    const float TightSeatDetour = 12;                                     // metres that a guest rather walks than sits where it is tight
    const float WatchedSeatDetour = 20;                                   // metres that a guest comes farther to sit where the player looks
    const float CompanyDetour = 8;                                        // metres farther to join who sits alone, or to avoid several

    // Where the player looks, near the counter, and with somebody to talk to; but there are more tables than one.
    SeatPlace? FreePlace()
    {
        if (Seated >= MaySit) return null;
        var (best, nearest) = (default(SeatPlace), float.MaxValue);
        foreach (var table in CafeTable.All)
        {
            if (table.Wanted || !Grid.Units.Contains(table.Unit)) continue;      // in the player's hands, or soon
            var watched = People.Limelight.Shows(table.TopMiddle) ? WatchedSeatDetour : 0;
            var luck = Dice.Free.Range(-1f, 1f) + CompanyDetour * Crowding(table) - watched;
            foreach (var place in table.Places)
            {
                if (place.State != SeatState.Free) continue;
                var tight = Tight(place) ? TightSeatDetour : 0;
                var far = luck + MathF.Abs(place.Seat.X - CafeBarModel.CounterX) - 0.5f * place.Seat.Z + tight;
                if (far < nearest) (best, nearest) = (place, far);
            }
        }
        return best;
    }

    // Somebody who sits alone would like company.
    static int Crowding(CafeTable table)
    {
        var guests = table.Count(SeatState.Taken);
        return guests == 1 ? -1 : guests;
    }

    // Somebody comes or goes there, leans against the same spot, or would hide the face or be hidden.
    bool Tight(SeatPlace place)
    {
        if (Crowd.Taken(place.Approach, place.Table.Node, WayThrough.Touching, walkersOnly: true)) return true;
        var picture = People.FreeFloor.PictureAt(place.Seat);
        foreach (var table in CafeTable.All)
            foreach (var other in table.Places)
            {
                if (other == place || other.State != SeatState.Taken) continue;
                if (Crowd.Flat(other.Seat - place.Seat).Length() < ChairsApart) return true;
                if (picture.Mingles(place.Seat, other.Seat, HeadsApart)) return true;
            }
        return false;
    }
}
