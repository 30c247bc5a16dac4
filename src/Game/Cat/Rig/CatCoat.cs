namespace Pennyway;

/// One of the cat's coats: two pairs of colours that its pattern mixes, and what goes with them.
public sealed record CatCoat(string Id, string Key, string Name, string C00, string C10, string C01, string C11)
{
    public string Eyes { get; init; } = "#3A2A22";
    public string Nose { get; init; } = "#FFB3C1";
    public string Lids { get; init; } = "#3A2A22";
    public string Outline { get; init; } = "#6A554A";
    /// The colours of a pair blend smoothly instead of in two halves.
    public bool SoftU { get; init; }

    public string Shown => Tr.Get(Key);

    /// Ginger from afar.
    public bool Warm { get; } = Color.Hex(C00).R - Color.Hex(C00).B > 0.3f;
}
