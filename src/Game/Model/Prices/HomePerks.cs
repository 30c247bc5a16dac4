namespace Pennyway;

/// What a comfortable flat does for the shop. The flat sets these whenever its furniture changes.
public static partial class HomePerks
{
    /// Share of the wholesale cost that is paid, 0.94 to 1.
    public static float Wholesale { get; set; } = 1;

    /// Friendship points as the flat makes them.
    public static Func<int, int> Friendship { get; set; } = points => points;

    /// Points with the cat as the flat makes them.
    public static Func<int, int> Bond { get; set; } = points => points;

    /// A tip in cents as the flat makes it; the second number is how many shoppers were served today.
    public static Func<int, int, int> Tip { get; set; } = (cents, _) => cents;
}
