/*
 * Films two hand plays and the filling of a vending machine in one shop of four floors, with a
 * sound record of each. Photograph opens the shop once and runs the names through Film in turn, so
 * what one leaves behind the next finds. Film sets the camera, hangs the picture-taking on
 * hands.Looked and starts the ear; then Feed fills the machine with posted presses, or Begin
 * starts a play and Follow makes the gestures it shows. Units builds the shop, with gaps in the
 * machine for Feed.
 */
using System.Diagnostics;

/// <summary>`hands out/ [story prize machine]`: the small plays upstairs and at a machine, done as the hand shows them,
/// a picture every third of a second; then what is left of them. Those of morning and evening: `routines`.</summary>
static class HandFilm
{
    const float PictureEvery = 0.34f;                                     // seconds
    public const float LeaveSeconds = 9;                                  // seconds until who kept company is out of sight
    const int Tries = 40;

    public static int Photograph(string folder, int seed, string[] only)
    {
        using var host = new PictureHost(1280, 720, seed);
        var shop = FullShop.Open(host, Units, floors: 4);
        shop.CatCare.Leave();
        var hands = new Hands(host);
        DrawPhase.Unwatched = true;
        shop.Day.Open();                                                  // nobody watches in a closed one
        hands.Wait(14);
        shop.Hud.CloseModal(quiet: true);
        foreach (var name in only.Length > 0 ? only : ["story", "prize", "machine"]) Film(name);
        return 0;

        void Film(string name)
        {
            var (next, pictures) = (Time.Real, 0);
            // No pictures while the camera moves and settles; the callback is set again after the
            // wait.
            hands.Looked = null;
            shop.Camera.GoToFloor(name == "machine" ? 0 : 1, instant: true);
            shop.Camera.Roam(-1, instant: true);
            hands.Wait(3);
            shop.Hud.CloseModal(quiet: true);
            hands.Looked = () =>
            {
                if (Time.Real < next) return;
                next = Time.Real + PictureEvery;
                host.Take(folder, $"{name}-{pictures++:00}");
            };
            // Made just before the play, as its recording counts time from here; Tell has to
            // follow, or it goes on listening.
            var ear = new MomentEar();
            if (name == "machine") Feed();
            else
            {
                var began = Stopwatch.GetTimestamp();
                Begin(name);
                Console.WriteLine($"{name} begins in {Stopwatch.GetElapsedTime(began).TotalMilliseconds:0.0} ms");
                Follow(shop, hands, pause: 0.5);
            }
            hands.Wait(LeaveSeconds);
            Console.WriteLine(name);
            ear.Tell(folder, name);
        }

        void Begin(string name)
        {
            if (name == "story")
            {
                shop.Handwork.Begin(() => new StoryPlay(shop, World.Find("Book")!, () => { }));
                return;
            }
            // Whatever is neither story nor machine ends up here as the prize.
            var box = World.Find("PrizeBox")!;
            shop.Handwork.Begin(() => new PrizePlay(shop, box, box.Child("Lid")!, () => { }));
        }

        void Feed()
        {
            var unit = shop.Grid.Units.First(one => one.Vend != null);
            var goods = unit.Sections.First(section => section.Product != null).Product!;
            shop.State.Add(goods, 60);
            shop.ShelfView.EnterShelf(unit);
            hands.Wait(1.6);
            shop.ShelfView.Fingers!.Select(goods);
            hands.Wait(1.6);
            // Up to 16 places, fewer when no place is left or it has no point on the screen. The
            // press is held until the place is full, for at most 9 waits of 0.1 seconds.
            for (var step = 0; step < 16 && shop.ShelfView.Fingers.PlaceHere() is { } place
                && shop.ShelfView.Fingers.ScreenOf(place) is { } at; step++)
            {
                Post(DeviceEventKind.Press, at);
                for (var i = 0; i < 9 && !place.IsFull; i++) hands.Wait(0.1);
                Post(DeviceEventKind.Release, at);
                // Lets a frame pass with the release before the next press is posted.
                hands.Frames(1);
            }
            hands.Wait(3);
            shop.Modes.Leave();
        }
    }

    /// <summary>Does what the hand shows until the work is done, or so many times.</summary>
    public static void Follow(ShopDirector shop, Hands hands, double pause, int most = Tries)
    {
        // A turn in which no way is shown uses up a try too, so with a pause of 0.5 forty such
        // tries give up after about 20 seconds.
        for (var tries = 0; tries < most && shop.Mode == ShopMode.Routine; tries++)
        {
            hands.Wait(pause);
            if (shop.Handwork.HandWay is not var (from, to)) continue;
            // Less than 2 apart is a tap: from 100, 100 to 101, 100 there is nothing to drag.
            if (Vector2.Distance(from, to) < 2) hands.Tap(from);
            else hands.Drag(from, to);
        }
    }

    static void Post(DeviceEventKind kind, Vector2 at) => InputPhase.Posted.Add(new(kind, At: at));

    static List<UnitSave> Units(ShopCatalog catalog) =>
    [
        Emptier(catalog), .. FullShop.Row(catalog, Lane.Wall, 6, 24, 12),
        .. Enumerable.Range(1, 3).SelectMany(floor => FullShop.Row(catalog, Lane.Wall, 4, 20, 8, floor)
            .Concat(FullShop.Row(catalog, Lane.Front, 0, 4, 8, floor))),
    ];

    // A few cans lack in each lane.
    static UnitSave Emptier(ShopCatalog catalog)
    {
        var unit = FullShop.Machine(catalog, Vending.Machines[0], 3);
        foreach (var section in unit.sections) section.count -= 4;
        return unit;
    }
}
