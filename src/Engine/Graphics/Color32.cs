namespace Engine;

public readonly record struct Color32(byte R, byte G, byte B, byte A)
{
    /// <summary>A premultiplied colour as it was before.</summary>
    internal Color32 Unmultiplied() => A is 0 or 255 ? this : new(By(R, A), By(G, A), By(B, A), A);

    static byte By(byte value, byte alpha) => (byte)Math.Min(255, (value * 255 + alpha / 2) / alpha);
}
