/// <summary>`muzzles 2`: there is always a tall dog in the shop, by turns one that goes along and one that waits on its cushion.
/// In how many frames its head is in somebody's basket, and what it does then.</summary>
sealed class Muzzles(ShopDirector shop)
{
    const int Shepherd = 3;
    const float Head = 0.1f;                                              // metres
    const float Touches = 0.02f;                                          // metres: less counts for nothing

    readonly Dictionary<string, (int Frames, int Seen, string Last)> faults = [];
    /// <summary>
    /// Frames with a dog in the shop. A frame with the head in two baskets adds two faults, so the
    /// sum of faults can exceed this.
    /// </summary>
    int frames;

    public static int Count(int days, int seed, GrownShop grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var (hands, robot) = ShopRobot.KeptByStaff(host, grown);
        var muzzles = new Muzzles(robot.Shop);
        hands.Looked = muzzles.Look;
        for (var day = 0; day < days; day++) robot.PlayDay();
        foreach (var (what, (many, seen, last)) in muzzles.faults.OrderByDescending(fault => fault.Value.Frames))
            Console.WriteLine($"{many,5} frames {seen,5} seen  {what,-40} {last}");
        Console.WriteLine($"{muzzles.faults.Values.Sum(fault => fault.Frames)} of {muzzles.frames} frames");
        return 0;
    }

    /// <summary>
    /// Without a dog in the shop this only tries to bring one, and the frame isn't counted; with
    /// one, its head is tried against the basket of each living shopper.
    /// </summary>
    void Look()
    {
        if (Time.Delta <= 0) return;
        if (shop.Dogs.Dog is not { } dog)
        {
            var comes = shop.People.Shoppers.FirstOrDefault(
                one => one is { Alive: true, Paid: false, ExitedShop: false, Node.Position.Z: > 0.4f } && !one.Companion.Alive);
            // An even count of dogs brought so far makes this one go along, an odd count sends it
            // to the cushion.
            if (comes != null) shop.Dogs.Bring(comes, Shepherd, along: shop.Dogs.Brought % 2 == 0);
            return;
        }
        frames++;
        if (dog.Node.Child("Trunk")?.Child("Head") is not { } head) return;
        // The point is given in the head's own axes, so it follows the head as it turns or lowers;
        // Gait.Inside gets it together with the size Head.
        var middle = Vector3.Transform(new(0, 0.06f, 0.07f), head.ToWorld);
        foreach (var shopper in shop.People.Shoppers)
            if (shopper.Alive && Gait.BasketOf(shopper) is { } basket && Gait.Inside(basket, middle, Head) is > Touches and var deep)
                Tell(dog, shopper, deep);
    }

    /// <summary>
    /// Sorts cases by how the dog stays, whose basket it is and whether that shopper moves faster
    /// than 0.1; a dog that isn't a HeelDog counts as on its cushion.
    /// </summary>
    void Tell(ShopDog dog, Shopper whose, float depth)
    {
        var stays = dog is HeelDog beside ? $"{beside.Stays}" : "Cushion";
        var what = $"{stays} · {(whose == dog.Owner ? "own" : "other's")} · {(whose.GaitSpeed > 0.1f ? "walks" : "stands")}";
        var (many, seen, _) = faults.GetValueOrDefault(what);
        var at = dog.Node.Position;
        if (shop.People.Limelight.Shows(at)) seen++;
        faults[what] = (many + 1, seen, $"{depth:0.00} at {at.X:0.0} {at.Y:0.0} {at.Z:0.0}, after {Time.Now:0.0} s");
    }
}
