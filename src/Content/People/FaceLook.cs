namespace Pennyway.Content.People;

/// What makes one face: the same few fat marks, moved by a few numbers. Of its hair colours the cut chooses one.
sealed record FaceLook(string Skin, params string[] Hair)
{
    public string Eyes { get; init; } = "open";
    public string Mouth { get; init; } = "smile";
    public string Iris { get; init; } = "96604A";
    public float BrowFat { get; init; } = 0.011f;
    public bool Lashes { get; init; }
    public bool Freckles { get; init; }
    public bool Mole { get; init; }
    public float EyeSize { get; init; } = 1;
    public float Blush { get; init; } = 1;
    public float Nose { get; init; } = 1;
    /// Of the whole body, against others.
    public float Wide { get; init; } = 1;
    public float Tall { get; init; } = 1;
}
