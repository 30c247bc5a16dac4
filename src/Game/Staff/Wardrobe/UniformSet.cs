namespace Pennyway;

/// A uniform that the whole staff can wear. The price is in cents.
public sealed record UniformSet(string Id, string Key, int Price, int Level, Color Accent, UniformLook Men, UniformLook Women)
{
    public string Name => Tr.Get(Key);
}
