/// <summary>`routines out/ [till|cat|box…]`: the work by hand before opening and after closing, each done as the hand shows it,
/// a picture every half second. With `--trolleys` those are pushed home too.
/// `routines out/ upstairs` takes them up on the second storey; `--day 80 --rain` shows them in snow.
/// `routines out/ boxes skip` leaves them half done.</summary>
static class RoutineFilm
{
    const float PictureEvery = 0.5f;                                      // seconds
    const string Upstairs = "upstairs";
    const string Skip = "skip";
    const int HalfDone = 9;                                               // touches

    /// <summary>
    /// The names are both the words accepted on the command line and the beginnings of the file
    /// names. Film goes through them in this order, once for the morning and once for the evening.
    /// </summary>
    static readonly (string Name, int Id)[] routines =
    [
        ("shutter", RoutineIds.ShutterUp), ("box", RoutineIds.Box), ("window", RoutineIds.Window), ("garden", RoutineIds.Garden), ("sign", RoutineIds.Sign),
        ("cat", RoutineIds.Cat), ("till", RoutineIds.Till), ("boxes", RoutineIds.EmptyBoxes), ("baskets", RoutineIds.Tidy), ("lock", RoutineIds.LockUp),
    ];

    public static int Photograph(string folder, int seed, string language, int day, bool rain, string[] only)
    {
        using var host = new PictureHost(1920, 1080, seed);
        Device.Language = language;
        var (upstairs, skips) = (only.Contains(Upstairs), only.Contains(Skip));
        // Both words are taken out once they are read. `upstairs` alone then leaves the list
        // empty, which means all routines.
        only = [.. only.Where(word => word is not (Upstairs or Skip))];
        var shop = FullShop.Open(host, 12, upstairs ? 2 : 1, day);
        if (rain) shop.Rain.LetFall(true);
        shop.Cat!.WearBow(shop.Catalog);
        shop.CatCare.Leave();
        shop.Trolleys.Offered = ShopRobot.Trolleys;
        var hands = new Hands(host);
        DrawPhase.Unwatched = true;
        hands.Wait(3);
        shop.Hud.CloseModal(quiet: true);
        // An empty `name` means that no routine is being filmed, and the handler below takes no
        // pictures.
        var (name, next, pictures) = ("", 0f, 0);
        hands.Looked = () =>
        {
            // A routine has its own mode, in which nothing may be closed; outside it, whatever
            // pops up is put away so that it doesn't block the work.
            if (shop.Mode != ShopMode.Routine) shop.Hud.CloseModal(quiet: true);
            if (name == "" || Time.Real < next) return;
            next = Time.Real + PictureEvery;
            host.Take(folder, $"{name}-{pictures++:00}");
        };

        var record = shop.State.Routines;
        foreach (var bed in shop.State.Data.garden) bed.seed = "mint";
        record.shutterDown = true;
        Film(evening: false);
        // The trading day is closed and waited for only if an evening routine is wanted.
        if (routines.Any(routine => RoutineIds.Evening(routine.Id) && Wanted(routine.Name)))
        {
            if (only.Contains("baskets"))                                 // they must have been used
            {
                shop.Tills.Auto = true;
                shop.Day.Open();
                hands.Wait(60);
            }
            shop.MainTill!.TakingsToday += 48650;
            shop.Day.Close();
            if (!hands.Until(() => shop.Day.AfterHours, 600)) return 1;
            hands.Wait(4);
            Film(evening: true);
        }
        return 0;

        bool Wanted(string routine) => only.Length == 0 || only.Contains(routine);

        void Film(bool evening)
        {
            foreach (var (routine, id) in routines)
            {
                if (RoutineIds.Evening(id) != evening || !Wanted(routine)) continue;
                // Each routine can be filmed alone, so the shutter, lowered above for the morning,
                // is raised here for the two that need it up.
                if (id is RoutineIds.LockUp or RoutineIds.Sign) record.shutterDown = false;
                // The day's list holds just this one routine, so neither those before it nor those
                // left out affect what is offered.
                if (evening) (record.eveningDay, record.evening) = (shop.State.Day, [id]);
                else (record.morningDay, record.morning) = (shop.State.Day, [id]);
                // A routine that isn't offered within 20 seconds is reported and passed over; the
                // others still get their turn.
                if (!hands.Until(() => shop.Routines.Offered.Contains(id), 20))
                {
                    Console.WriteLine($"{routine}: not offered");
                    continue;
                }
                // Floors count from 0, so 1 is the second storey.
                if (upstairs) shop.Camera.GoToFloor(1, instant: true);
                (name, pictures) = (routine, 0);
                if (upstairs) hands.Wait(1);
                var ear = new MomentEar();
                shop.Routines.Begin(id);
                // With `skip`, Follow is limited to nine touches and Pass gives up the rest.
                if (skips)
                {
                    HandFilm.Follow(shop, hands, pause: 0.4, HalfDone);
                    shop.Handwork.Pass();
                }
                else HandFilm.Follow(shop, hands, pause: 0.4);
                if (shop.Mode == ShopMode.Routine) shop.Modes.Leave();
                hands.Wait(HandFilm.LeaveSeconds);
                Console.WriteLine(routine);
                ear.Tell(folder, routine);
                // Cleared only after the wait, so the end of the routine is still in the pictures,
                // but not the wait for the next one.
                name = "";
            }
        }
    }
}
