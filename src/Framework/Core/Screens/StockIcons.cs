/*
 * Keeps outlines as SVG path texts and turns them into sprites on demand. A constant is only a
 * string; nothing is painted until Get is called with it. Get uses the path itself as the key of a
 * shared cache, so everyone who asks for the same outline shares one sprite. Editing a constant
 * therefore needs no other change here, and a path from elsewhere works too if it fits the same
 * box.
 */
namespace Tarn;

/// Plain white pictures for the stock screens, each drawn in a box of 64.
public static class StockIcons
{
    public const string Close = "M14 20L20 14L32 26L44 14L50 20L38 32L50 44L44 50L32 38L20 50L14 44L26 32Z";
    /// <summary>
    /// Two bars, each 9 wide and 40 high: x 18 to 27 and 37 to 46, which is even about the centre
    /// at 32.
    /// </summary>
    public const string Pause = "M18 12H27V52H18ZM37 12H46V52H37Z";
    public const string Play = "M18 10L52 32L18 54Z";
    public const string Again = "M32 12A20 20 0 1 1 13 26L20 28.500A13 13 0 1 0 32 19V27L18 15.500L32 4Z";
    public const string Home = "M32 8L58 31H50V54H38V38H26V54H14V31H6Z";
    /// <summary>
    /// The circle at the end runs against the direction of the outer edge, which makes it a hole.
    /// Other outlines with openings, such as Film and Lock, do the same; turning an inner part
    /// round would fill it in.
    /// </summary>
    public const string Gear = "M27 6H37L39 14L45 17L53 14L58 22L52 28V36L58 42L53 50L45 47L39 50L37 58H27L25 50L19 47L11 50L6 42L12 36V28L6 22L11 14L19 17L25 14ZM32 23A9 9 0 1 0 32 41A9 9 0 1 0 32 23Z";
    public const string Sound = "M8 24H19L34 10V54L19 40H8ZM40 22Q48 32 40 42L44 46Q55 32 44 18Z";
    public const string Music = "M24 10L54 5V42A9 8 0 1 1 47 34V17L31 20V48A9 8 0 1 1 24 40Z";
    public const string Buzz = "M22 8H42V56H22ZM27 14V46H37V14ZM10 22H15V42H10ZM49 22H54V42H49Z";
    public const string Bell = "M32 6A16 16 0 0 1 48 22V38L54 46H10L16 38V22A16 16 0 0 1 32 6ZM25 50H39A7 7 0 0 1 25 50Z";
    public const string Cloud = "M18 52A13 13 0 0 1 15 26A18 18 0 0 1 49 24A14 14 0 0 1 48 52Z";
    public const string Chevron = "M24 12L44 32L24 52L18 46L32 32L18 18Z";
    public const string Check = "M10 34L18 26L27 35L47 14L55 22L27 51Z";
    public const string Star = "M32 4L40.500 22.500L60 25L45.500 38.500L49.500 58L32 48L14.500 58L18.500 38.500L4 25L23.500 22.500Z";
    /// <summary>
    /// Three circles in alternating directions: a rim from radius 27 down to 19, a gap down to 14,
    /// and a solid middle.
    /// </summary>
    public const string Coin = "M32 5A27 27 0 1 1 32 59A27 27 0 1 1 32 5ZM32 13A19 19 0 1 0 32 51A19 19 0 1 0 32 13ZM32 18A14 14 0 1 1 32 46A14 14 0 1 1 32 18Z";
    public const string Plus = "M27 12H37V27H52V37H37V52H27V37H12V27H27Z";
    public const string Film = "M8 14H56V50H8ZM26 22V42L43 32Z";
    public const string Tools = "M10 46L30 26A14 14 0 0 1 48 8L40 16L48 24L56 16A14 14 0 0 1 38 34L18 54Z";

    public const string Lock = "M32 6A14 14 0 0 1 46 20V28H52V56H12V28H18V20A14 14 0 0 1 32 6ZM32 13A7 7 0 0 0 25 20V28H39V20A7 7 0 0 0 32 13Z";
    public const string Gift = "M8 20H29V32H8ZM35 20H56V32H35ZM11 36H29V58H11ZM35 36H53V58H35ZM31 18Q14 18 14 10Q15 3 23 6Q29 9 31 18ZM33 18Q50 18 50 10Q49 3 41 6Q35 9 33 18Z";
    public const string List = "M12 10H52V56H12ZM20 20V25H25V20ZM30 20V25H45V20ZM20 31V36H25V31ZM30 31V36H45V31ZM20 42V47H25V42ZM30 42V47H45V42Z";
    public const string Wheel = "M30 4V30L12 12A28 28 0 0 1 30 4ZM34 4A28 28 0 0 1 52 12L34 30ZM55 15A28 28 0 0 1 60 30H38ZM60 34A28 28 0 0 1 52 52L36 36ZM49 55A28 28 0 0 1 34 60V38ZM30 60A28 28 0 0 1 12 52L28 36ZM9 49A28 28 0 0 1 4 34H26ZM4 30A28 28 0 0 1 9 15L26 30Z";
    public const string Shirt = "M22 8Q32 18 42 8L60 18L53 32L47 29V56H17V29L11 32L4 18Z";
    public const string Chest = "M8 28Q8 12 22 12H42Q56 12 56 28V30H38V26H26V30H8ZM8 34H26V40H38V34H56V54H8Z";
    /// <summary>
    /// The outer radius is 29 and the inner 23, so the band is 6 wide.
    /// </summary>
    public const string Ring = "M32 3A29 29 0 1 1 32 61A29 29 0 1 1 32 3ZM32 9A23 23 0 1 0 32 55A23 23 0 1 0 32 9Z";
    public const string Disc = "M32 2A30 30 0 1 1 32 62A30 30 0 1 1 32 2Z";
    public const string Drop = "M8 8H56L32 48Z";

    /// <summary>
    /// Static and never emptied here, so a picture is kept for later screens.
    /// </summary>
    static readonly Dictionary<string, Sprite> painted = [];

    public static Sprite Get(string path)
    {
        // A sprite can be destroyed while its entry remains. Such an entry counts as missing, and
        // the new sprite overwrites it.
        if (painted.TryGetValue(path, out var sprite) && sprite.Alive) return sprite;
        // The 64 matches the box in which the paths are drawn, so coordinates should stay between
        // 0 and 64.
        return painted[path] = Stock.Paint(64, path);
    }
}
