namespace Pennyway;

/// <summary>One of the cat's coats: two pairs of colours that its pattern mixes, and what goes with them.</summary>
public sealed record CatCoat(string Id, string Key, string Name, string C00, string C10, string C01, string C11)
{
    public string Eyes { get; init; } = "#3A2A22";
    public string Nose { get; init; } = "#FFB3C1";
    public string Lids { get; init; } = "#3A2A22";
    public string Outline { get; init; } = "#6A554A";
    /// <summary>Whether the colours of a pair blend smoothly instead of in two halves.</summary>
    public bool SoftU { get; init; }

    public string DisplayName => Tr.Get(Key);

    /// <summary>Whether the coat looks ginger from afar.</summary>
    public bool Warm { get; } = Color.Hex(C00).R - Color.Hex(C00).B > 0.3f;
}
