namespace Tarn;

/// <summary>A flip-book in one picture, its frames numbered row by row from the top left.</summary>
public sealed class SpriteSheet
{
    readonly int columns = 1, rows = 1, frameCount = 1;
    readonly float framesPerSecond = 30;

    public Texture? Texture { get; init; }
    public int Columns { get => columns; init => columns = Math.Max(1, value); }
    public int Rows { get => rows; init => rows = Math.Max(1, value); }
    public int FrameCount { get => Math.Clamp(frameCount, 1, columns * rows); init => frameCount = value; }
    public float FramesPerSecond { get => framesPerSecond; init => framesPerSecond = Math.Max(1, value); }

    public float Duration => FrameCount / FramesPerSecond;        // seconds

    /// <summary>Where the frame lies in the picture, 0 to 1 from the bottom left; any number wraps.</summary>
    public Area FrameRect(int frame)
    {
        frame = (frame % FrameCount + FrameCount) % FrameCount;
        var (row, column) = Math.DivRem(frame, columns);
        return new((float)column / columns, 1 - (row + 1f) / rows, 1f / columns, 1f / rows);
    }
}
