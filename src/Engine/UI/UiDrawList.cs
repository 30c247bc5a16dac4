namespace Engine;

/// What all canvases show this frame, in drawing order: screen pixels from the bottom left, clipped already,
/// blended in sRGB with alpha not premultiplied. The device uploads it again only when `Version` changed.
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
