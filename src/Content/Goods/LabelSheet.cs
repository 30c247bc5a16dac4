using SkiaSharp;

namespace Pennyway.Content;

/// <summary>All labels of the shop side by side on one texture, painted when the first pack is drawn.
/// All goods share its material.</summary>
sealed class LabelSheet
{
    const int CellSize = 146;                                             // pixels
    const int Border = 2;
    const int Columns = 14;
    const int Rows = 12;
    const int Width = Columns * CellSize;
    const int Height = Rows * CellSize;

    readonly Drawing drawing = new(Width, Height);
    int next;

    public LabelSheet() => Paint = new(new Material("Goods", Look.Toon) { Map = Texture.Fitted(Width, Height, drawing) }) { Sheet = true };

    public Surface Paint { get; }

    /// <summary>Draws a label onto the sheet.
    /// The pen measures in the face's own centimetres, so nothing is stretched once the picture lies on it.</summary>
    public Print Print(float width, float height, Action<Pen> draw)
    {
        if (next == Columns * Rows) throw new InvalidOperationException("The label sheet is full.");

        int x = next % Columns * CellSize, y = next++ / Columns * CellSize;
        drawing.Brush(canvas =>
        {
            canvas.ClipRect(SKRect.Create(x, y, CellSize, CellSize));
            canvas.Translate(x, y);
            canvas.Scale(CellSize / width, CellSize / height);
            draw(new(canvas, width, height));
        });
        const float inner = CellSize - 2 * Border;
        return new(Paint, new((x + Border) / (float)Width, 1 - (y + CellSize - Border) / (float)Height, inner / Width, inner / Height));
    }
}
