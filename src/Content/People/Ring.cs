namespace Pennyway.Content.People;

/// <summary>One ring of a loft: its middle, half sizes across and towards the front,
/// boxiness (2 round, 3 boxy), shade, own paint.</summary>
readonly record struct Ring(Vector3 Middle, float Wide, float Deep, float Power = 2, float Shade = 0.75f, Ink? Ink = null)
{
    public Ring(Vector3 middle, float radius) : this(middle, radius, radius) { }

    public Ring Wider(float width, float depth) => this with { Wide = Wide + width, Deep = Deep + depth };
    public Ring Away(Vector3 way, float size) => this with { Middle = Middle + way, Wide = Wide * size, Deep = Deep * size };
}
