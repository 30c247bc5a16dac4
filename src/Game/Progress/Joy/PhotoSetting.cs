namespace Pennyway;

/// Where everybody stands for a photograph, and from where it is taken.
/// Metres in the group's own frame, which looks at the lens against its z.
sealed record PhotoSetting(Vector3 At, float Yaw, Vector3 Eye, Vector3 Look, float Fov, Vector3[] Spots, Vector3 Cat)
{
    public Vector3 String { get; init; } = new(0, 2.08f, 0.5f);           // of pennants
    public float Wide { get; init; } = 4.4f;                              // of the string
    public float CatTurns { get; init; } = 192;                           // degrees
    public float Cheers { get; init; } = 0.6f;                            // seconds until they do
    /// Whatever passes nearer to the eye isn't in the picture.
    public float Near { get; init; } = 0.1f;
    /// In another hour's light.
    public float? Hour { get; init; }
    /// A dust sheet falls first.
    public bool Sheet { get; init; }
    /// Stands beside the keeper.
    public StaffSave? Star { get; init; }
    /// Stands there instead of the staff.
    public RegularDefinition? Friend { get; init; }
    /// Brings what else stands there.
    public Action<GroupPhoto>? Things { get; init; }
    /// Everything stands as before.
    public Action? Over { get; init; }
}
