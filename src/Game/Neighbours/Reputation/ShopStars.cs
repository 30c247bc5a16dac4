namespace Pennyway;

/// The neighbourhood's stars over the door.
public static class ShopStars
{
    /// Points for each star.
    public static readonly int[] Steps = [10, 40, 100, 200, 360];

    public static int Of(int points)
    {
        var stars = 0;
        while (stars < Steps.Length && points >= Steps[stars]) stars++;
        return stars;
    }
}
