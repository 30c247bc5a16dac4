namespace Pennyway;

/// A second camera that films the town for a card: a slow glide, fifteen pictures a second, and one texture for all postcards.
public sealed class Postcard
{
    /// From where each project is filmed, what is looked at, and the lens.
    public static readonly IReadOnlyDictionary<string, (Vector3 Eye, Vector3 At, float Fov)> Shots = new Dictionary<string, (Vector3, Vector3, float)>(StringComparer.Ordinal)
    {
        ["promenade_lights"] = (new(-24, 6.5f, 36), new(-16.5f, 3.2f, 58), 42), ["playground"] = (new(25, 9.2f, 27.5f), new(25.5f, 4.4f, 41), 44), ["fountain_jets"] = (new(-5, 11.5f, 18.5f), new(-9.8f, 7.6f, 36), 46),
        ["pier_garden"] = (new(-7.5f, 7.2f, 36), new(-1.5f, 3.6f, 53), 42), ["lighthouse"] = (new(-6, 9, 60), new(3.5f, 4, 100), 30), ["street_festival"] = (new(-2.5f, 11, 3), new(-2.5f, 4.9f, 28), 44),
    };
}
