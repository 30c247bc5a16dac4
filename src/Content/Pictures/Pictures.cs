namespace Pennyway.Content;

/// <summary>All painted pictures of the interface, by name.</summary>
static class Pictures
{
    /// <summary>Pixels: no icon is shown larger on most screens.</summary>
    public const int IconSize = 208;

    const string Kit = "kit/";
    const string Coats = "CatCoats/";
    const string DecorPrefix = "decor_";
    const string KeepsakePrefix = "keepsake_";

    static readonly PictureSheet everyday = new("Interface", () =>

        [
            .. Icons().Select(icon => icon.Smaller((float)IconSize / Sticker.Size)),
            .. KitPieces.All.Select(piece => piece.Picture with { Name = Kit + piece.Name }), .. Plain.All,
        ]);

    // What is seen now and then is painted apart, so that the first screen need not wait for it.
    static readonly PictureSheet rare = new("Pictures", Rare, seldom: true);

    /// <summary>An icon, a basic form or a small picture by its name; null when there is none.</summary>
    public static Sprite? Named(string name) => everyday[name] ?? rare[name];

    /// <summary>The names of all icons that the catalogue shows.</summary>
    public static IEnumerable<string> IconNames => Icons().Select(icon => icon.Name);

    /// <summary>Registers the kit, and each picture that is asked for by a path of its own.</summary>
    public static void Register()
    {
        Logo.Register();
        Assets.Add(KitSprites.ResourcePath, KitSheet);
        foreach (var picture in Rare()) Assets.Add(picture.Name, () => rare[picture.Name]!);
        if (!Screen.Live) return;
        everyday.PaintAhead();
        rare.PaintAhead();
    }

    static KitSprites KitSheet() => new([.. KitPieces.All.Select(static piece =>
        new KitPiece(piece.Name, everyday[Kit + piece.Name], new(Piece.Pad), piece.Corner, piece.Round))]);

    static IEnumerable<Picture> Icons() =>
    [
        .. ((Dictionary<string, Action<Sticker>>[])
        [
            SignIcons.All, NatureIcons.All, PaperIcons.All, MoneyIcons.All,
            ShopIcons.All, BoxIcons.All, CrewIcons.All, CafeIcons.All,
        ])
            .SelectMany(group => group).Select(icon => Sticker.Of(icon.Key, icon.Value)),
        .. TintedIcons.All,
    ];

    static IEnumerable<Picture> Rare() =>
    [
        .. OwnPictures.All,
        .. CatFaces.All.Select(face => face with { Name = Coats + face.Name }),
        .. DecorIcons.All.Select(icon => Sticker.Of(DecorPrefix + icon.Key, icon.Value)),
        .. KeepsakeIcons.All.Select(icon => Sticker.Of(KeepsakePrefix + icon.Key, icon.Value)),
        .. TownIcons.All.Concat(FurnitureIcons.All).Select(icon => Sticker.Of(icon.Key, icon.Value)),
        .. ScrapPictures.All,
    ];
}
