/// <summary>`watch out/ stocker`: follows one of the staff of a grown shop through five minutes of its day, a picture every few seconds,
/// each named after what the staff card says.
/// `watch out/ shopper 0.5` follows shoppers instead, twice a second;
/// `watch out/ trolley 0.5` those who push one, `watch out/ cat 3` the shop's cat.</summary>
static class Watching
{
    const int Width = 1280;
    const int Height = 720;
    const double PictureEvery = 2.5;                                      // seconds from picture to picture
    const double WatchSeconds = 300;                                      // seconds
    const double FirstAfter = 25;                                         // seconds after the doors have opened
    const string Shoppers = "shopper";
    const string Pushers = "trolley";
    const string Cat = "cat";

    public static int Photograph(string folder, int seed, GrownShop grown, string whom, double every = PictureEvery)
    {
        using var host = new PictureHost(Width, Height, seed);
        ShopRobot.Trolleys |= whom == Pushers;
        var robot = host.Staffed(grown, out var hands);
        var shop = robot.Shop;
        StaffRole? role = whom is Shoppers or Pushers or Cat ? null : Enum.Parse<StaffRole>(whom, ignoreCase: true);
        if (role is { } wanted && shop.Staff.Of(wanted) == null) shop.Hiring.Hire(shop.Staff.Candidates(wanted)[0]);
        if (!robot.Until(() => shop.Day.Trading && shop.Day.Seconds > FirstAfter, 200)) return 1;
        Shopper? shopper = null;
        for (var (picture, until) = (0, Time.Now + WatchSeconds); Time.Now < until && shop.Day.Working; picture++)
        {
            robot.Until(() => !shop.Hud.ModalOpen, 5);
            hands.Wait(every);
            var worker = role is { } one ? shop.Hiring.Crew!.WorkerOf(shop.Staff.Of(one)) : null;      // somebody just hired comes later
            if (whom == Pushers) shopper = shop.Trolleys.User;
            else if (role == null && shopper is not { Alive: true, ExitedShop: false })
                shopper = shop.People.Shoppers.FirstOrDefault(shopper => shopper is { Alive: true, ExitedShop: false, Paid: false });
            if ((whom == Cat ? shop.Cat : (Component?)worker ?? shopper) is not { Alive: true } who) continue;
            if (ShopFloors.At(who.Node.Position.Y) is var floor && floor != shop.Camera.Floor) shop.Camera.GoToFloor(floor);
            shop.Camera.Roam(shop.Camera.RoamXShowing(who.Node.Position, 0.5f), instant: true);
            hands.Frames(1);
            host.Take(folder, $"{picture:000} {shop.View.ToScreen(who.Node.Position + new Vector3(0, 0.7f, 0)).X:0} {(whom == Cat ? shop.Cat!.Told : worker?.Doing.ToString() ?? shopper!.Node.Name)}");
        }
        return 0;
    }
}
