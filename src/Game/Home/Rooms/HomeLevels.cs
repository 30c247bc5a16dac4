namespace Pennyway;

/// What feeds the flat's perks: the comfort of rooms that have what they are for, of the cat's things, and of the room with the desk (−1: there is none).
public readonly record struct HomeLevels(int Bedroom, int Kitchen, int Living, int Balcony, int Cat, int Desk, int DeskRoom)
{
    public static readonly HomeLevels None = new(0, 0, 0, 0, 0, -1, -1);

    public static HomeLevels Of(Flat flat)
    {
        var (desk, deskRoom) = (-1, -1);
        for (int room = 0; room < HomeRooms.Count; room++)
            if (flat.Open(room) && flat.Comfort(room).Tier is var tier && tier > desk && flat.HasDesk(room)) (desk, deskRoom) = (tier, room);
        var cat = Flat.Weigh(flat.Placed.Where(placed => flat.Open(HomeRooms.Index(placed.room))).Select(flat.Item).OfType<HomeItem>().Where(item => item.Kind == HomeKind.Cat));
        return new(With(flat, HomeRooms.Bedroom, HomeKind.Bed), With(flat, HomeRooms.Kitchen, HomeKind.Kitchen), flat.Comfort(HomeRooms.Living).Tier,
            With(flat, HomeRooms.Balcony, HomeKind.Plant), HomePerks.CatLevel(cat), desk, deskRoom);
    }

    static int With(Flat flat, int room, HomeKind kind) => flat.Count(room, kind) > 0 ? flat.Comfort(room).Tier : 0;
}
