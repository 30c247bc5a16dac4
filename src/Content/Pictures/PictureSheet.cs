using SkiaSharp;

namespace Pennyway.Content;

/// A picture to be painted, top left (0, 0). `Border` and `Pivot` as sprites have them: left, bottom, right, top; from the lower left.
sealed record Picture(string Name, int Width, int Height, Action<SKCanvas> Paint)
{
    public Vector4 Border { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f);
    public float PixelsPerUnit { get; init; } = 100;
    /// Pixels painted beyond the picture's edge, for what must stay sharp there when it is stretched.
    public int Bleed { get; init; }
}

/// Many pictures on one texture, so that the interface needs few draws. The sheet is painted when the first of them is shown.
static class PictureSheet
{
    const int Width = 2048;
    const int Gap = 8;                                                 // keeps neighbours apart when the sheet is drawn small

    public static Dictionary<string, Sprite> Pack(string name, IEnumerable<Picture> pictures)
    {
        var placed = new List<(Picture Picture, int X, int Y)>();
        int x = Gap, y = Gap, row = 0;
        foreach (var picture in pictures.OrderByDescending(picture => picture.Height))
        {
            if (x + picture.Width + Gap > Width) (x, y, row) = (Gap, y + row + Gap, 0);
            placed.Add((picture, x, y));
            x += picture.Width + Gap;
            row = Math.Max(row, picture.Height);
        }

        int height = y + row + Gap;
        var sheet = Texture.Painted(Width, height, new Drawing(Width, height).Brush(canvas => Paint(canvas, placed)));
        sheet.Name = name;
        return placed.ToDictionary(spot => spot.Picture.Name, spot => Cut(sheet, spot.Picture, spot.X, height - spot.Y - spot.Picture.Height));
    }

    static Sprite Cut(Texture sheet, Picture picture, int x, int y) =>
        new(sheet, new(x, y, picture.Width, picture.Height), picture.Pivot, picture.PixelsPerUnit, picture.Border) { Name = picture.Name };

    // All cores paint: the player waits for the first screen.
    static void Paint(SKCanvas canvas, List<(Picture Picture, int X, int Y)> placed)
    {
        var images = new SKImage[placed.Count];
        Parallel.For(0, placed.Count, i => images[i] = Paint(placed[i].Picture));
        for (int i = 0; i < images.Length; i++)
        {
            canvas.DrawImage(images[i], placed[i].X - placed[i].Picture.Bleed, placed[i].Y - placed[i].Picture.Bleed, SKSamplingOptions.Default);
            images[i].Dispose();
        }
    }

    static SKImage Paint(Picture picture)
    {
        int bleed = picture.Bleed;
        using var surface = SKSurface.Create(new SKImageInfo(picture.Width + 2 * bleed, picture.Height + 2 * bleed, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(bleed, bleed);
        picture.Paint(surface.Canvas);
        return surface.Snapshot();
    }
}
