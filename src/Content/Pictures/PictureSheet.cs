using SkiaSharp;

namespace Pennyway.Content;

/// <summary>Many pictures on one texture, so that the interface needs few draws.
/// Painted when the first of them is shown, or ahead on a worker.</summary>
sealed class PictureSheet
{
    const int Gap = 8;                                                 // keeps neighbours apart when the sheet is drawn small
    const int Width = 9 * (Pictures.IconSize + Gap) + Gap;             // so many icons fill a row

    readonly bool seldom;
    readonly Lazy<Dictionary<string, Sprite>> sprites;
    readonly List<Texture> sheets = [];

    /// <summary>Plans a sheet of pictures. `seldom`: the device has them only while somebody looks, each row by itself.</summary>
    public PictureSheet(string name, Func<IEnumerable<Picture>> pictures, bool seldom = false)
    {
        this.seldom = seldom;
        sprites = new(() => Pack(name, pictures()));
    }

    public Sprite? this[string name] => sprites.Value.GetValueOrDefault(name);

    /// <summary>Paints the sheet on a worker, so that the player need not wait
    /// for the first screen while the rest of the game gets ready.</summary>
    public void PaintAhead()
    {
        _ = sprites.Value;
        foreach (var sheet in sheets) sheet.PaintAhead();
    }

    Dictionary<string, Sprite> Pack(string name, IEnumerable<Picture> pictures)
    {
        Dictionary<string, Sprite> all = [];
        List<(Picture Picture, int X, int Y)> placed = [];
        int x = Gap, y = Gap, row = 0;
        foreach (var picture in pictures.OrderByDescending(picture => picture.Height))
        {
            if (x + picture.Width + Gap > Width)
            {
                if (seldom) Finish();
                (x, y, row) = (Gap, seldom ? Gap : y + row + Gap, 0);
            }
            placed.Add((picture, x, y));
            x += picture.Width + Gap;
            row = Math.Max(row, picture.Height);
        }
        Finish();
        return all;

        void Finish()
        {
            int height = y + row + Gap;
            var own = placed;
            var sheet = Texture.Fitted(Width, height, new Drawing(Width, height).Brush(canvas => Compose(canvas, own)), seldom);
            sheet.Name = name;
            sheets.Add(sheet);
            foreach (var spot in placed) all[spot.Picture.Name] = Cut(sheet, spot.Picture, spot.X, height - spot.Y - spot.Picture.Height);
            placed = [];
        }
    }

    static Sprite Cut(Texture sheet, Picture picture, int x, int y) =>
        new(sheet, new(x, y, picture.Width, picture.Height), picture.Pivot, picture.PixelsPerUnit, picture.Border,
            picture.Border == default ? null : new(picture.Middle)) { Name = picture.Name };

    // No two pictures touch, so all cores draw into the sheet itself.
    static void Compose(SKCanvas canvas, List<(Picture Picture, int X, int Y)> placed)
    {
        var scale = canvas.TotalMatrix;
        using var pixels = canvas.Surface!.PeekPixels();
        Parallel.ForEach(placed, spot => spot.Picture.Draw(pixels, spot.X, spot.Y, scale.ScaleX, scale.ScaleY));
    }
}
