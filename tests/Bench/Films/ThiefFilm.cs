/// <summary>`thief out/`: a shoplifter comes, the view follows him, and once his sack is full the player taps him; two pictures a second.
/// `thief out/ guard`: a guard catches him instead; six a second once he runs.</summary>
static class ThiefFilm
{
    const float PictureEvery = 0.5f;                                      // seconds from picture to picture
    const float ChasePictureEvery = 0.16f;                                // seconds from picture to picture while the thief runs
    const float LongestSeconds = 160;                                     // seconds
    const float TapsEvery = 1.1f;                                         // seconds
    const int FullSack = 3;                                               // things in the sack
    const int MostPictures = 120;                                         // pictures

    public static int Photograph(string folder, int seed, GrownShop grown, bool guarded = false)
    {
        using var host = new PictureHost(1920, 1080, seed);
        var robot = host.Staffed(grown, out var hands);
        var shop = robot.Shop;
        if (guarded && shop.Staff.Of(StaffRole.Guard) == null) shop.Hiring.Hire(shop.Staff.Candidates(StaffRole.Guard)[0]);
        if (!robot.Until(() => shop.Day.Trading && shop.Day.Seconds > 40, 300)) return 1;
        shop.Thieves.Send();
        var (next, tap, pictures) = (0f, 0f, 0);
        hands.Looked = () =>
        {
            if (shop.Thieves.Current is not { } thief || Time.Now < next) return;
            if (thief.Entered && !thief.OutOfShop) shop.Camera.Roam(thief.Node.Position.X);
            if (!guarded && (thief.Loot >= FullSack || thief.Tapped) && thief.Loot > 0 && Time.Now > tap)
            {
                tap = Time.Now + TapsEvery;
                thief.Tap();
            }
            next = Time.Now + (guarded && thief.Fleeing ? ChasePictureEvery : PictureEvery);
            if (pictures < MostPictures && (!guarded || thief.Fleeing)) host.Take(folder, $"{pictures++:000}");
        };
        robot.Until(() => !shop.Thieves.Here, LongestSeconds);
        return pictures > 0 ? 0 : 1;
    }
}
