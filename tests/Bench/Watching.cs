using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Desktop;
using Pennyway;
using Pennyway.Robot;

/// `watch out/ stocker`: follows one of the staff of a grown shop through five minutes of its day, a picture every few seconds, each named after what the staff card says.
static class Watching
{
    const int Width = 1280, Height = 720;
    public const double Every = 2.5;
    const double Lasts = 300, First = 25;                     // seconds

    public static int Photograph(string folder, int seed, StaffRole role, double every)
    {
        GrownShop.Cells = 18;
        using var host = new PictureHost(Width, Height, seed);
        DrawPhase.Unwatched = true;
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown: true) { HandsOff = true };
        robot.Begin();
        var shop = robot.Shop;
        if (shop.Staff.Of(role) == null) shop.Staffing.Hire(shop.Staff.Candidates(role)[0]);
        if (!robot.Until(() => shop.Trading && shop.DayTime > First, 200)) return 1;
        var worker = shop.Staffing.Crew!.WorkerOf(shop.Staff.Of(role))!;
        for (var (picture, until) = (0, Time.Now + Lasts); Time.Now < until && shop.IsOpen; picture++)
        {
            robot.Until(() => true, 1);
            hands.Wait(every);
            shop.Camera.Roam(shop.Camera.RoamXShowing(worker.Node.Position, 0.5f), instant: true);
            hands.Frames(2);
            DrawPhase.Unwatched = false;
            DrawPhase.Draw();
            DrawPhase.Unwatched = true;
            host.Save(Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{picture:000} {shop.View.ToScreen(worker.Node.Position + new Vector3(0, 0.7f, 0)).X:0} {worker.Doing}.png")));
        }
        return 0;
    }
}
