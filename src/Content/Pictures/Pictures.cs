using SkiaSharp;

namespace Pennyway.Content;

/// All painted pictures of the interface, by name.
static class Pictures
{
    static readonly Lazy<Dictionary<string, Sprite>> sheet = new(() => PictureSheet.Pack("Interface",
        [.. Icons(), .. KitPieces.All.Select(piece => piece.Picture with { Name = Kit + piece.Name }), .. Plain.All]));

    // What is seen now and then is painted apart, so that the first screen need not wait for it.
    static readonly Lazy<Dictionary<string, Sprite>> rare = new(() => PictureSheet.Pack("Pictures",
        [.. OwnPictures.All, .. CatFaces.All.Select(face => face with { Name = "CatCoats/" + face.Name }), .. DecorIcons.All.Select(icon => Sticker.Of("Decor/" + icon.Key, icon.Value))]));

    const string Kit = "kit/";

    /// Each picture that is asked for by a path of its own.
    public static void Register()
    {
        Assets.Add(KitSprites.ResourcePath, KitSheet);
        string[] paths = [.. OwnPictures.All.Select(picture => picture.Name), .. CatFaces.All.Select(face => "CatCoats/" + face.Name), .. DecorIcons.All.Keys.Select(id => "Decor/" + id)];
        foreach (var path in paths) Assets.Add(path, () => rare.Value[path]);
    }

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
