using System.Globalization;

namespace Pennyway;

/// <summary>The game's name, drawn, as the loading picture shows it; on the title it rises from there to the upper edge.</summary>
public static class GameLogo
{
    const string Folder = "UI/logo/";                                     // a picture for each coat of the cat that lies on it
    const float Width = 1040;                                             // canvas units, like those below
    const float Height = Width * 396 / 1110;
    const float AboveMiddle = 120;
    const string CoatWord = "\"coat\":";                                  // in the save

    public static void Add(string coat, Func<Sprite> picture) => Assets.Add(Folder + coat, picture);

    public static Image Hang(Node parent, int coat) =>
        new RectNode("ShopLogo", parent).Add(new Image { Sprite = Picture(coat), TakesTouches = false })
            .Pin(new(0.5f), new(0, AboveMiddle), new(Width, Height));

    public static Sprite? Picture(int coat) => Assets.Get<Sprite>(Folder + CatCoats.All[CatCoats.Clamp(coat)].Id);

    /// <summary>The coat that the player chose, found by its word:
    /// the first picture can't wait until the whole save is understood.</summary>
    public static int SavedCoat()
    {
        try
        {
            var save = Files.ReadText(JsonSaveService.ActiveFileName) ?? "";
            var at = save.IndexOf(CoatWord, StringComparison.Ordinal) + CoatWord.Length;
            var digits = at < CoatWord.Length ? "" : save.AsSpan(at, Math.Min(2, save.Length - at)).TrimEnd(",}");
            return int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var coat) ? coat : 0;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return 0;                                                     // whoever reads it whole will say so
        }
    }
}
