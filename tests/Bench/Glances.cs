/// `glances out/`: what a player sees who looks up at any time of the day: every hour the front of the shop, its shelves, and each storey. Staff keep a grown shop meanwhile, the robot a new one.
static class Glances
{
    const int Width = 1280, Height = 720;
    const double DaySeconds = 1500;
    const float AnHour = 1;
    static readonly float[] ground = [-3.35f, 2.6f], upstairs = [-1.7f, 2.9f];

    public static int Photograph(string folder, int seed, GrownShop? grown, int after, string[] only)
    {
        using var host = new PictureHost(Width, Height, seed);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown) { HandsOff = grown != null };
        robot.Begin();
        for (var day = 0; day < after; day++) robot.PlayDay();
        var shop = robot.Shop;
        for (var hour = DayClock.Opens + 1; hour < DayClock.Closes; hour += AnHour)
        {
            if (only.Length > 0 && !only.Contains(string.Create(CultureInfo.InvariantCulture, $"{hour:0}"))) continue;
            if (!robot.Until(() => shop is { Trading: true, Mode: MarketMode.Roam, Hud.ModalOpen: false } && DayClock.HourAt(shop.DayFraction) >= hour, DaySeconds)) return 1;
            for (var floor = 0; floor < shop.OpenFloors; floor++)
            {
                shop.Camera.GoToFloor(floor, instant: true);
                foreach (var x in floor == 0 ? ground : upstairs)
                {
                    shop.Camera.Roam(x, instant: true);
                    hands.Wait(0.5);
                    host.Take(folder, string.Create(CultureInfo.InvariantCulture, $"{hour:00} floor{floor + 1} {x:0.0}"));
                }
            }
            shop.Camera.GoToFloor(0, instant: true);
        }
        return 0;
    }
}
