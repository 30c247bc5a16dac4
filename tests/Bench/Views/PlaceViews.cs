/// <summary>`places out/`: the title, the shop from the till to its far end, each upper storey, the cellar and the flat,
/// as a player comes upon them.
/// `places out/ cellar 12.5 19.5` shows only that place, at those hours (or `title`, `ground`, `storeys`, `cafe`, `home`);
/// `--grown`, `--day 80` and `--size 960x720` as everywhere, `--after 12` once a new shop has been kept so many days;
/// `dusk` leaves the lamps off;
/// `--weigh` tells what each picture is made of; `stay` takes another after the player has looked there for a while.</summary>
sealed class PlaceViews(PictureHost host, string folder, ShopRobot robot, Hands hands, bool weigh, string[] only)
{
    const double Arrives = 6;                                             // seconds
    const double Stays = 9;                                               // seconds
    const float Corner = -0.8f;                                           // x, upstairs
    const float Stride = 4.6f;                                            // metres; upstairs steps end before what stands in the middle
    static readonly float[] everyHour = [12.5f, 18.2f];

    ShopDirector Shop => robot.Shop;

    public static int Photograph(string folder, int seed, GrownShop? grown, int after, bool rain, bool weigh, string[] only)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown) { Grows = grown == null, HandsOff = grown != null };
        return new PlaceViews(host, folder, robot, hands, weigh, only).Walk(after, rain) ? 0 : 1;
    }

    // False: the shop never came to rest.
    bool Walk(int after, bool rain)
    {
        if (Wanted("title"))
        {
            hands.Wait(4);
            if (Shop.State.Day > 1) hands.Press(Key.Escape);               // today's gift can wait
            hands.Wait(2);
            host.Take(folder, "title");
            if (weigh) Weighing.Tell("title");
        }
        robot.Begin();
        for (var day = 0; day < after; day++) robot.PlayDay();
        if (!robot.Until(Quiet)) return false;
        if (rain) Shop.Rain.LetFall(true);
        float[] hours = [.. only.Where(word => Hour(word) != null).Select(word => Hour(word)!.Value)];
        foreach (var hour in hours.Length > 0 ? hours : everyHour)
        {
            robot.Until(() => Quiet() && DayClock.HourAt(Shop.Day.Fraction) >= hour);
            for (var floor = 0; floor < Shop.State.Data.floors; floor++)
                if (Wanted(floor == 0 ? "ground" : "storeys") || floor == Cafe.Floor && only.Contains("cafe")) Along(floor, hour);
            Shop.Camera.GoToFloor(0, instant: true);
            if (Wanted("cellar")) Below(hour);
            if (Wanted("home")) Upstairs(hour);
        }
        return true;
    }

    void Along(int floor, float hour)
    {
        if (floor > 0) Arrive(floor, hour);
        Shop.Camera.GoToFloor(floor, instant: true);
        var from = floor == 0 ? Shop.Camera.MinX : Corner;
        for (var x = from; ; x += floor == 0 ? Stride : Nooks.NookEvery)
        {
            Shop.Camera.Roam(MathF.Min(x, Shop.Camera.MaxX), instant: x == from);
            Save(hour, $"floor{floor + 1}-{x - from:00.0}", Arrives);
            if (x >= Shop.Camera.MaxX) return;
        }
    }

    // Goes to a storey as the arrow up does on the first visit of a day.
    void Arrive(int floor, float hour)
    {
        Shop.Camera.GoToFloor(floor - 1, instant: true);
        Shop.Storeys.Morning();
        Shop.Storeys.GoUp();
        Save(hour, $"floor{floor + 1}-arrival", 2);
    }

    void Below(float hour)
    {
        if (!Shop.Cellar.Enter()) return;
        Save(hour, "cellar", 4);
        for (var x = Shop.Camera.MinX + CellarStore.Pitch; x < Shop.Camera.MaxX; x += CellarStore.Pitch)
        {
            Shop.Camera.Roam(Shop.Camera.Snapped(x), instant: true);
            Save(hour, $"cellar-{x - Shop.Camera.MinX:00.0}", 1);
        }
        Shop.Camera.Roam(Shop.Camera.MaxX, instant: true);
        Save(hour, "cellar-end", 1);
        Shop.Modes.Leave();
        hands.Wait(2);
    }

    void Upstairs(float hour)
    {
        if (!Shop.Home.Enter()) return;
        for (var room = 0; room < HomeRooms.Count; room++)
        {
            Shop.Home.Flat.Save.visits = 5;
            Shop.Home.Flat.OpenUp(room);
            Shop.Home.Stage.ShowRoom(room);
            Save(hour, "home-" + HomeRooms.At(room, 0).Id, 4);
        }
        Shop.Modes.Leave();
        hands.Wait(2);
    }

    bool Quiet() => Shop is { Day.Trading: true, Mode: ShopMode.Roam, Hud.ModalOpen: false };

    bool Wanted(string place) => !Array.Exists(only, word => Hour(word) == null && word is not ("dusk" or "stay")) || only.Contains(place);

    static float? Hour(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out var hour) ? hour : null;

    void Save(float hour, string name, double after)
    {
        if (Shop.Lamps.Gloom > 0 && !only.Contains("dusk")) Shop.Lamps.Toggle();
        hands.Wait(after);
        host.Take(folder, $"{name}-{hour:00.0}");
        if (only.Contains("stay"))
        {
            hands.Wait(Stays);
            host.Take(folder, $"{name}-{hour:00.0}-later");
        }
        if (weigh) Weighing.Tell(name);
    }
}
