/// `home out/`: the flat above the shop, furnished as somebody would after a few weeks, by day and in the evening.
static class HomeViews
{
    /// <summary>
    /// These places are taken as they stand, without FindSpot, so a changed entry has to fit among
    /// the others by itself.
    /// </summary>
    static readonly (string Id, int X, int Z, int Turn, int Tint)[] living =
    [
        ("rug_oval", 4, 3, 0, 1), ("sofa_corner", 4, 7, 0, 0), ("table_coffee", 5, 4, 0, 2), ("armchair_cozy", 9, 4, 1, 0), ("lamp_arc", 8, 8, 0, 0), ("plant_ficus", 3, 8, 0, 0), ("bookshelf", 1, 8, 0, 0),
        ("cat_tree", 10, 8, 0, 1), ("plant_monstera", 0, 5, 0, 1), ("pouf", 3, 5, 0, 2), ("cat_bed", 8, 2, 0, 1), ("decor_globe", 0, 8, 0, 0), ("chair_rocking", 1, 2, 3, 1), ("decor_record", 11, 6, 1, 0),
    ];
    static readonly string[] walls = ["wall_landscape", "wall_photos", "wall_clock", "lamp_string", "plant_hanging", "wall_mirror"];

    public static int Photograph(string folder, int seed, GrownShop grown)
    {
        using var host = new PictureHost(1920, 1080, seed);
        var shop = host.Play(grown, out var hands).Shop;
        hands.Wait(4);
        shop.Hud.CloseModal();
        var flat = shop.Home.Flat;
        flat.Save.visits = 5;
        // Cleared first, so that the grown shop's own pieces do not mix with the list.
        flat.Placed.Clear();
        foreach (var (id, x, z, turn, tint) in living) flat.Placed.Add(new() { id = id, room = flat.Room(HomeRooms.Living).Id, x = x, z = z, turn = turn, tint = tint });
        // Each piece is added before the next one looks for a spot. One that finds none is left
        // out without a word.
        foreach (var id in walls) if (flat.FindSpot(HomeRooms.Living, shop.Catalog.Piece(id)!) is { } spot) flat.Placed.Add(spot);
        foreach (var (name, hour) in ((string, float)[])[("noon", 12.5f), ("evening", 18.5f)])
        {
            // The hour becomes seconds of the shop's day: the opening hour gives 0, and the
            // opening hour plus HoursOpen the full DayLength.
            shop.GoOn(shop.DayLength * (hour - DayClock.Opens) / DayClock.HoursOpen, 0, 0);
            shop.Clock.Jump(open: true);
            // Enter is tried again until it succeeds. After 60 seconds the run ends with 1, though
            // a picture of noon may already be there.
            if (!hands.Until(() => shop.Home.Enter(), 60)) return 1;
            hands.Wait(5);
            host.Take(folder, name);
            // Back to the shop, because the next round sets the clock and enters anew.
            shop.LeaveMode();
            hands.Wait(1);
        }
        return 0;
    }
}
