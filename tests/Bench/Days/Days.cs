/// <summary>`days 10 --seed 7`: the robot keeps shop that long without a picture, a line a day. 0 when every day was in balance.
/// `--keep saves/` keeps what is saved at the end of each day there, and `--from saves/60.json` goes on into day 60.
/// `tour out/`, or `tour out/ 5`: it plays day 1, or so many days, and takes a picture wherever something new begins;
/// the diary's photographs lie beside them. `--language de` plays in German.
/// `tour out/ 1 --from saves/15.json --every 30`: day 15 as it was kept, with a picture each half minute.
/// With `--grown` both take over a shop of level 24 that has everything, with `--floors 4` all its storeys too.</summary>
static class Days
{
    const int Width = 1280;
    const int Height = 720;

    const int MeetsAll = 100;                                             // days in which the robot comes across everything

    /// <summary>The size of the pictures of days and cards, in pixels.</summary>
    public static (int Width, int Height) Size { get; set; }

    /// <summary>Gets a line for each day.</summary>
    public static string Sheet { get; set; } = "";

    public static int Play(int days, int seed, GrownShop? shop, string from, string keep)
    {
        using var host = new HeadlessHost(seed, Width, Height);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, shop, from.Length > 0 ? File.ReadAllText(from) : null);
        robot.Begin();
        var (wrong, day, clock) = (0, 0, Time.Utc);
        Time.Utc = () => clock().AddDays(day);                              // each is a day of the calendar too
        var news = new NewThings();
        news.Look(robot.Shop, 0, out _);                                  // what it began with
        using var met = new Encounters(robot.Shop);
        DaySheet? sheet = null;
        var (floor, heads) = (new FloorWatch(), new HeadWatch(robot.Shop));
        hands.Looked = () =>
        {
            met.Look();
            sheet?.Look();
            floor.Look();
            if (Time.Delta > 0) heads.Look();
        };
        var wear = new Wear();
        for (; day < days; day++)
        {
            using var ledger = new DayLedger(robot.Shop);
            using var today = Sheet.Length > 0 ? new DaySheet(robot.Shop, Sheet) : null;
            sheet = today;
            robot.PlayDay();
            today?.Write();
            wear.DayDone();
            if (keep.Length > 0) Keep(keep, robot.Shop.State.Day);
            Console.WriteLine(ledger);
            var seen = news.Look(robot.Shop, day + 1, out var dull);
            Console.WriteLine($"         new: {seen}; next: {ShopGoals.Next(robot.Shop).Id}");
            if (dull) Tell("         nothing new for days");
            foreach (var line in wear.Ask(ledger).Concat(floor.Faults)) Tell("         " + line);
            floor.Faults.Clear();
            Console.WriteLine($"         {heads}");
            foreach (var line in heads.Lines.Take(3)) Console.WriteLine("         " + line);
            heads = new(robot.Shop);
        }
        host.Faults.Clear();                                              // told above, day by day
        foreach (var goal in robot.DeadEnds) Tell($"the goal {goal} led nowhere");
        foreach (var line in wear.Check()) Tell(line);
        Console.WriteLine(met);
        foreach (var what in days >= MeetsAll ? met.Missing : []) Tell($"never met: {what}");
        Console.WriteLine(wrong == 0 ? "in balance" : $"{wrong} faults");
        return wrong == 0 ? 0 : 1;

        void Tell(string fault)
        {
            Console.WriteLine(fault);
            wrong++;
        }
    }

    static void Keep(string folder, int day) =>
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(folder).FullName, $"{day}.json"), Files.ReadText("save.json"));

    /// <summary>`check save.json`: what is wrong with a player's shop. The file itself stays as it is.</summary>
    public static int Check(string save, int seed)
    {
        using var host = new HeadlessHost(seed, Width, Height);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, save: File.ReadAllText(save));
        robot.Begin();
        hands.Wait(SettleSeconds);
        var found = robot.Shop.Features.Check();
        foreach (var wrong in found) Console.WriteLine(wrong);
        foreach (var fault in host.Faults) Console.WriteLine(fault);
        var wrongs = found.Count + host.Faults.Count;
        host.Faults.Clear();
        Console.WriteLine(wrongs == 0 ? "nothing wrong" : $"{wrongs} findings");
        return wrongs == 0 ? 0 : 1;
    }

    const double SettleSeconds = 2;

    /// <summary>`crew 10`: the staff of a grown shop keep it that long; the robot only opens the door and ends the day.
    /// 0 when the shelves stayed full, no day lost money, and everybody did what their card says.</summary>
    public static int Crew(int days, int seed, GrownShop grown)
    {
        using var host = new HeadlessHost(seed, Width, Height);
        var (hands, robot) = ShopRobot.KeptByStaff(host,
            grown with { Cells = CrewCells, StoreroomSteps = grown.StoreroomSteps + StepsForAll });
        var shop = robot.Shop;
        Console.WriteLine($"{shop.Grid.Units.Count(unit => !unit.IsTill)} units; {string.Join(", ", shop.Staff.Members.Select(member => member.role))}");
        var (floor, wrong, tight) = (new FloorWatch(), 0, 0);
        for (var day = 0; day < days; day++)
        {
            var (crew, purse) = (new CrewWatch(shop), shop.Purse.Coins);
            hands.Looked = () =>
            {
                crew.Look();
                floor.Look();
            };
            using var ledger = new DayLedger(shop);
            robot.PlayDay();
            Console.WriteLine($"day {shop.State.Day - 1,3}  served {ledger.Served,3}  earned {(shop.Purse.Coins - purse) / 100.0,8:0.00}  shelves full by the hour, %: {crew}");
            List<string> faults = [.. ledger.Check(), .. crew.Untrue];
            if (crew.Emptiest < FullShelves) faults.Add("the shelves ran low");
            if (shop.Purse.Coins < purse) faults.Add("a loss");
            wrong += faults.Count;
            tight += floor.Faults.Count;
            foreach (var line in faults.Concat(floor.Faults)) Console.WriteLine("         " + line);
            floor.Faults.Clear();
        }
        host.Faults.Clear();
        if (tight * DaysApart > days) wrong++;
        Console.WriteLine($"{tight} times somebody stood in somebody for longer than a second; {(wrong == 0 ? "the shop runs itself" : $"{wrong} faults")}");
        return wrong == 0 ? 0 : 1;
    }

    /// <summary>The café runs by itself with all its tables; a line a day tells who sat there.</summary>
    public static int Cafe(int days, int seed, GrownShop grown)
    {
        using var host = new HeadlessHost(seed, Width, Height);
        var (hands, robot) = ShopRobot.KeptByStaff(host, grown with { Floors = ShopFloors.Count });
        var (shop, stuck) = (robot.Shop, 0);
        for (var day = 0; day < days; day++)
        {
            var guests = new CafeWatch(shop);
            hands.Looked = guests.Look;
            using var ledger = new DayLedger(shop);
            robot.PlayDay();
            guests.Close();
            List<string> faults = [.. ledger.Check(), .. guests.Faults];
            Console.WriteLine($"day {shop.State.Day - 1,3}  served {ledger.Served,3}  sat {guests.Sat,3}, {guests.AtOnce,2} at once, {guests.OnAverage:0.0} on average");
            foreach (var line in faults) Console.WriteLine("         " + line);
            stuck += faults.Count;
        }
        host.Faults.Clear();
        Console.WriteLine(stuck == 0 ? "guests come and go" : $"{stuck} faults");
        return stuck == 0 ? 0 : 1;
    }

    const int CrewCells = 22;
    const int StepsForAll = 10;                                           // of the storeroom: it holds a box of all, on four storeys
    const int DaysApart = 5;                                              // between two times that heads touch for longer than a moment
    const float FullShelves = 0.85f;

    const double ArriveSeconds = 4;

    public static int Tour(string folder, int days, int seed, string language, GrownShop? shop, int every, string from)
    {
        using var host = new PictureHost(Size.Width, Size.Height, seed);
        Device.Language = language;
        var hands = new Hands(host);
        DrawPhase.Unwatched = true;                                       // only frames that are kept
        var robot = new ShopRobot(hands, shop, from.Length > 0 ? File.ReadAllText(from) : null);
        var tour = new Tour(host, folder, robot, every);
        hands.Looked = tour.Look;
        robot.Begin();
        hands.Wait(ArriveSeconds);                                        // the shop as the player finds it
        for (var day = 0; day < days; day++) robot.PlayDay();
        foreach (var page in robot.Shop.State.Data.diary)
            if (page.photo is { Length: > 0 } photo && Files.Read(DiaryPhotos.FileOf(photo)) is { } taken)
                File.WriteAllBytes(Path.Combine(folder, $"diary-{page.day:00}-{page.key}.jpg"), taken);
        return tour.Pictures > 0 ? 0 : 1;
    }

    /// <summary>Takes a picture of each card, in a grown shop or in a new one after so many nights.</summary>
    public static int Cards(string folder, int seed, string language, string only, int nights, GrownShop grown)
    {
        using var host = new PictureHost(Size.Width, Size.Height, seed);
        Device.Language = language;
        var robot = host.Play(nights == 0 ? grown : null, out var hands);
        for (var night = 0; night < nights; night++) robot.PlayDay();
        var walk = new CardWalk(robot, hands);
        walk.Looked = name =>
        {
            DrawPhase.Unwatched = false;
            DrawPhase.Draw();
            hands.Wait(0.04);                                             // letters that found the atlas full have their place now
            host.Take(folder, $"{walk.Cards:000}-{name}");
        };
        walk.Walk(only);
        walk.Faults.ForEach(Console.WriteLine);
        return walk.Cards > 0 ? 0 : 1;
    }
}
