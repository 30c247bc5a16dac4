namespace Pennyway;

/// <summary>Where everybody stands for a photograph, and from where it is taken.
/// Metres in the group's own frame, which looks at the lens against its z.</summary>
sealed record PhotoSetting(Vector3 At, float Yaw, Vector3 Eye, Vector3 Look, float Fov, Vector3[] Spots, Vector3 Cat)
{
    /// <summary>The middle of the string on which the pennants hang.</summary>
    public Vector3 StringMiddle { get; init; } = new(0, 2.08f, 0.5f);
    /// <summary>How long the string with the pennants is, in metres.</summary>
    public float StringLength { get; init; } = 4.4f;
    public float CatTurns { get; init; } = 192;                           // degrees
    /// <summary>After how many seconds everybody cheers.</summary>
    public float CheerAfter { get; init; } = 0.6f;
    /// <summary>How near to the eye something may pass and still be in the picture, in metres.</summary>
    public float NearPlane { get; init; } = 0.1f;
    /// <summary>The hour whose light it is taken in; null: as it is now.</summary>
    public float? Hour { get; init; }
    /// <summary>Whether a dust sheet falls first.</summary>
    public bool Sheet { get; init; }
    /// <summary>The member of the staff who stands beside the keeper.</summary>
    public StaffSave? Star { get; init; }
    /// <summary>Called to bring what else stands there.</summary>
    public Action<GroupPhoto>? Things { get; init; }
    /// <summary>Called when everything stands as before.</summary>
    public Action? OnOver { get; init; }
}
