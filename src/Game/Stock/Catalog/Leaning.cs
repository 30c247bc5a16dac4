namespace Pennyway;

/// <summary>Goods that lean back on the shelf because they are known by their face, so that people see it; on a plate they lie.</summary>
public static class Leaning
{
    public const float Tray = 30;                                         // degrees

    static readonly Dictionary<string, float> degrees = new(StringComparer.Ordinal)
    {
        ["simit"] = 68, ["donut"] = 68, ["pretzel"] = 68,
        ["cinnamon_roll"] = 60, ["choc_cookie"] = 60, ["waffle"] = 60,
        ["apple_pie"] = 36, ["butter_cookies"] = Tray, ["macarons"] = Tray, ["baklava"] = Tray,
    };

    public static float Of(string product) => degrees.GetValueOrDefault(product);
}
