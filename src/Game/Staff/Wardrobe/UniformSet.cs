namespace Pennyway;

/// A uniform that the whole staff can wear.
public sealed record UniformSet(string Id, string Key, Color Accent, UniformLook Men, UniformLook Women)
{
    public string Name => Tr.Get(Key);
}
