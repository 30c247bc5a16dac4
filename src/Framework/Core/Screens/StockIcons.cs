namespace Tarn;

/// Plain white pictures for the stock screens, each drawn in a box of 64.
public static class StockIcons
{
    public const string Close = "M14 20L20 14L32 26L44 14L50 20L38 32L50 44L44 50L32 38L20 50L14 44L26 32Z";
    public const string Pause = "M18 12H27V52H18ZM37 12H46V52H37Z";
    public const string Play = "M18 10L52 32L18 54Z";
    public const string Again = "M32 12A20 20 0 1 1 13 26L20 28.500A13 13 0 1 0 32 19V27L18 15.500L32 4Z";
    public const string Home = "M32 8L58 31H50V54H38V38H26V54H14V31H6Z";
    public const string Gear = "M27 6H37L39 14L45 17L53 14L58 22L52 28V36L58 42L53 50L45 47L39 50L37 58H27L25 50L19 47L11 50L6 42L12 36V28L6 22L11 14L19 17L25 14ZM32 23A9 9 0 1 0 32 41A9 9 0 1 0 32 23Z";
    public const string Sound = "M8 24H19L34 10V54L19 40H8ZM40 22Q48 32 40 42L44 46Q55 32 44 18Z";
    public const string Music = "M24 10L54 5V42A9 8 0 1 1 47 34V17L31 20V48A9 8 0 1 1 24 40Z";
    public const string Buzz = "M22 8H42V56H22ZM27 14V46H37V14ZM10 22H15V42H10ZM49 22H54V42H49Z";
    public const string Bell = "M32 6A16 16 0 0 1 48 22V38L54 46H10L16 38V22A16 16 0 0 1 32 6ZM25 50H39A7 7 0 0 1 25 50Z";
    public const string Cloud = "M18 52A13 13 0 0 1 15 26A18 18 0 0 1 49 24A14 14 0 0 1 48 52Z";
    public const string Chevron = "M24 12L44 32L24 52L18 46L32 32L18 18Z";
    public const string Check = "M10 34L18 26L27 35L47 14L55 22L27 51Z";
    public const string Star = "M32 4L40.500 22.500L60 25L45.500 38.500L49.500 58L32 48L14.500 58L18.500 38.500L4 25L23.500 22.500Z";
    public const string Coin = "M32 5A27 27 0 1 1 32 59A27 27 0 1 1 32 5ZM32 13A19 19 0 1 0 32 51A19 19 0 1 0 32 13ZM32 18A14 14 0 1 1 32 46A14 14 0 1 1 32 18Z";
    public const string Plus = "M27 12H37V27H52V37H37V52H27V37H12V27H27Z";
    public const string Film = "M8 14H56V50H8ZM26 22V42L43 32Z";
    public const string Tools = "M10 46L30 26A14 14 0 0 1 48 8L40 16L48 24L56 16A14 14 0 0 1 38 34L18 54Z";

    static readonly Dictionary<string, Sprite> painted = [];

    public static Sprite Get(string path)
    {
        if (painted.TryGetValue(path, out var sprite) && sprite.Alive) return sprite;
        return painted[path] = Stock.Paint(64, path);
    }
}
