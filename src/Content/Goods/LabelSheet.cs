using SkiaSharp;

namespace Pennyway.Content;

/// All labels of the shop side by side on one texture, painted when the first pack is drawn. All goods share its material.
sealed class LabelSheet
{
    const int Size = 2048, Grid = 14, Cell = Size / Grid, Border = 2;     // pixels, cells, pixels

    readonly Drawing drawing = new(Size, Size);
    int next;

    public LabelSheet() => Paint = new(new Material("Goods", Look.Toon) { Map = Texture.Fitted(Size, Size, drawing) }) { Sheet = true };

    public Surface Paint { get; }

    /// The pen measures in the face's own centimetres, so nothing is stretched once the picture lies on it.
    public Print Place(float wide, float high, Action<Pen> draw)
    {
        if (next == Grid * Grid) throw new InvalidOperationException("The label sheet is full.");

        int x = next % Grid * Cell, y = next++ / Grid * Cell;
        drawing.Brush(canvas =>
        {
            canvas.ClipRect(SKRect.Create(x, y, Cell, Cell));
            canvas.Translate(x, y);
            canvas.Scale(Cell / wide, Cell / high);
            draw(new(canvas, wide, high));
        });
        const float inner = Cell - 2 * Border;
        return new(Paint, new((x + Border) / (float)Size, 1 - (y + Cell - Border) / (float)Size, inner / Size, inner / Size));
    }
}
