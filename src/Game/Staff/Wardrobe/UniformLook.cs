namespace Pennyway;

/// What men or women wear in a uniform.
public sealed class UniformLook
{
    public UniformPart Top { get; init; }
    public UniformPart Bottom { get; init; }
    public UniformPart Hat { get; init; }
    public UniformPart Shoes { get; init; }
    public ApronCut Apron { get; init; }
    public Swatch ApronColour { get; init; }
}
