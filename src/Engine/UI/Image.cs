namespace Engine;

public class Image : Graphic
{
    public Sprite? Sprite { get; set; } = default!;
    public Fill Fill { get; set; } = default!;
    public bool KeepAspect { get; set; } = default!;
    public bool FillCenter { get; set; } = default!;
    public float Amount { get; set; } = default!;
    public float PixelsPerUnit { get; set; } = default!;
}
