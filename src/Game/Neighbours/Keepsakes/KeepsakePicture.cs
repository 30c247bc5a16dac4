using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A keepsake on a card: the thing itself, a paper with a sticker, or a photograph of whoever gave it.</summary>
static class KeepsakePicture
{
    /// <summary>The size of a keepsake on a card, in canvas units.</summary>
    public const float Size = 128;

    static readonly Color[] papers = [Color.White, Color.Hex("FFE3D6"), Color.Hex("DDF3E6"), Color.Hex("DCEBFB"), Color.Hex("FFEFB8")];
    static readonly Color[] skies = [Color.Hex("AFD8F2"), Color.Hex("F7C9B2"), Color.Hex("BFE5C8")];

    /// <summary>Puts a letter's keepsake onto a card. `x`: its middle; `foot`: what it stands on.</summary>
    public static void Put(RectNode place, ShopCatalog catalog, RegularDefinition regular, int letter, float x, float foot)
    {
        var keepsake = regular.Keepsakes[letter];
        if (keepsake.Picture != Keepsake.Photo)
        {
            var thing = PictureAt(place, catalog.Picture(keepsake.Picture), x, foot - Size / 2 + 4, Size);
            if (keepsake.Picture != Keepsake.Note) return;
            thing.Color = papers[regular.UnlockLevel % papers.Length];
            if (keepsake.Sticker is { } sticker) PictureAt(place, catalog.Picture(sticker), x + 30, foot - 30, 62);
            return;
        }
        const float width = 122, height = 148, rim = 9, sky = width - 2 * rim;
        var photo = Lay(UIBuild.Rect("Photo", place), x - width / 2, foot - height + 3, width, height);
        photo.LocalRotation = Maths.Euler(0, 0, 4 - regular.Id.Length * 5 % 9);
        Lay(Square("Shade", photo, PhotoShade).Rect, 4, 6, width, height);
        Lay(Square("Card", photo, PolaroidWhite).Rect, 0, 0, width, height);
        Lay(Square("Sky", photo, skies[letter % skies.Length]).Rect, rim, rim, sky, sky);
        Photograph(PictureAt(photo, catalog.Icon("staff"), width / 2, rim + sky / 2 + 1, sky), regular, Color.White);
        if (keepsake.Sticker is { } seen) PictureAt(place, catalog.Picture(seen), x + width / 2 - 6, foot - 34, 74);
    }
}
