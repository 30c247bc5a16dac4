namespace Engine;

/// <summary>A run of triangles that share a picture: one draw. Letters and plain colour are in any batch;
/// without a texture there is nothing else in it.</summary>
readonly record struct UiBatch(Texture? Texture, int Start, int Count);

/// <summary>What all canvases show this frame, in drawing order: screen pixels from the bottom left, clipped already,
/// blended in sRGB with alpha not premultiplied. The device uploads it again only when `Version` changed.</summary>
sealed class UiDrawList
{
    public static readonly UiDrawList Now = new();

    public UiVertex[] Vertices = new UiVertex[4096];
    public int VertexCount;
    public int[] Indices = new int[8192];
    public int IndexCount;
    public readonly List<UiBatch> Batches = new(64);
    public int Version;
}
