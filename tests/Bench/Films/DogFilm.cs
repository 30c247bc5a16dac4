/// <summary>`dog out/ [which]`: a shopper comes with a dog, shops, pays and goes home, a picture every second;
/// `which`: 0 to 4 for the kind of dog.
/// `dog out/ 2 along`: it goes along through the shop, and the view with it.</summary>
static class DogFilm
{
    const float PictureEvery = 1;                                         // seconds from picture to picture
    const float LongestVisit = 300;                                       // seconds that a visit may take
    const float MostWaitSeconds = 240;                                    // seconds until one comes

    const int LongWait = 40;                                              // pictures

    public static int Photograph(string folder, int seed, GrownShop grown, int which, bool along = false)
    {
        using var host = new PictureHost(1920, 1080, seed);
        var robot = host.Staffed(grown, out var hands);
        var shop = robot.Shop;
        if (!robot.Until(() => shop.Day.Trading && shop.Day.Seconds > 15, 300)) return 1;
        var (next, pictures, ends, seen) = (0f, 0, Time.Now + MostWaitSeconds, false);
        hands.Looked = () =>
        {
            if (!seen && shop.Dogs.Dog == null && shop.People.Shoppers.FirstOrDefault(one => one.Node.Position.Z > 0.4f && !one.Paid && !one.ExitedShop && one.Wants.Count > 1) is { } owner)
            {
                shop.Dogs.Bring(owner, which, along);
                shop.Camera.Roam(shop.Camera.MinX, instant: true);
                (seen, ends) = (true, Time.Now + LongestVisit);
            }
            if (!seen || Time.Now < next) return;
            if (shop.Dogs.Dog == null) ends = 0;
            else if (along) Follow(shop);
            if (!along && pictures > LongWait && shop.Dogs.Led is { Paid: false }) return;        // it waits and waits
            next = Time.Now + (pictures > LongWait ? PictureEvery / 3 : PictureEvery);
            host.Take(folder, $"{pictures++:000}");
        };
        robot.Until(() => Time.Now > ends, LongestVisit * 2);
        return pictures > 0 ? 0 : 1;
    }

    static void Follow(ShopDirector shop)
    {
        var at = shop.Dogs.Dog!.Node.Position;
        if (ShopFloors.At(at.Y) != shop.ViewFloor) shop.Camera.GoToFloor(ShopFloors.At(at.Y), instant: true);
        shop.Camera.Roam(at.X);
    }
}
