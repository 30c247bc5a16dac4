using SkiaSharp;

namespace Pennyway.Content;

/// All painted pictures of the interface, by name.
static class Pictures
{
    static readonly Lazy<Dictionary<string, Sprite>> sheet = new(() => PictureSheet.Pack("Interface", [.. Icons(), .. KitPieces.All.Select(piece => piece.Picture with { Name = Kit + piece.Name }), .. Plain.All]));

    const string Kit = "kit/";

    public static KitSprites KitSheet() =>
        new([.. KitPieces.All.Select(piece => new KitPiece(piece.Name, sheet.Value[Kit + piece.Name], new(Piece.Pad), piece.Corner, piece.Round))]);

    public static Sprite? Named(string name) => sheet.Value.GetValueOrDefault(name);

    /// The names of all stickers that the catalogue shows.
    public static IEnumerable<string> IconNames => Icons().Select(icon => icon.Name);

    static IEnumerable<Picture> Icons() =>
    [
        .. Groups.SelectMany(group => group).Select(icon => Sticker.Of(icon.Key, icon.Value)),
        .. TintedIcons.All,
    ];

    static Dictionary<string, Action<Sticker>>[] Groups =>
        [SignIcons.All, NatureIcons.All, PaperIcons.All, MoneyIcons.All, ShopIcons.All, StockIcons.All, CrewIcons.All, CafeIcons.All];
}
