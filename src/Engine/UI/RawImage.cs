namespace Engine;

public class RawImage : Graphic
{
    public Texture? Texture { get; set; } = default!;
    public Area Uv { get; set; } = default!;
}
