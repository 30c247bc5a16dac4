namespace Pennyway.Content.People;

/// <summary>What makes one face: the same few fat marks, moved by a few numbers. Of its hair colours the cut chooses one.</summary>
sealed record FaceLook(string Skin, params string[] Hair)
{
    public string Eyes { get; init; } = "open";
    public bool OpenMouth { get; init; }
    public string Iris { get; init; } = "96604A";
    public float BrowFat { get; init; } = 0.011f;
    /// <summary>Metres by which the outer ends of the brows stand higher than the inner ones: worried, or sure of themselves.</summary>
    public float BrowTilt { get; init; }
    /// <summary>Metres by which the corners of the mouth rise.</summary>
    public float Smile { get; init; } = 0.022f;
    /// <summary>Metres by which the left corner of the mouth rises more than the right.</summary>
    public float Smirk { get; init; }
    /// <summary>Metres by which the mouth sits lower, under a moustache.</summary>
    public float LowMouth { get; init; }
    public bool Lashes { get; init; }
    public bool Freckles { get; init; }
    public bool Mole { get; init; }
    public float EyeSize { get; init; } = 1;
    public float Blush { get; init; } = 1;
    public float Nose { get; init; } = 1;
    /// <summary>How wide the whole body is against others.</summary>
    public float BodyWidth { get; init; } = 1;
    /// <summary>How tall the whole body is against others.</summary>
    public float BodyHeight { get; init; } = 1;
}
