namespace Engine;

/// The device that draws. A run without a picture has none.
abstract class Painter
{
    internal static Painter? Now { get; set; }

    /// Draws without a GPU, so that every face counts.
    internal virtual bool Counts => false;

    /// Most of the last picture was taken over from the one before.
    internal bool Rests { get; private protected set; }

    /// Clears the camera's target and draws the list into it.
    internal abstract void Draw(Camera camera, DrawList list);
    internal abstract void Draw(UiDrawList list);
    /// What a part of the interface has in some areas, into a picture as large as the screen.
    internal abstract void Draw(UiDrawList list, RenderTexture film, List<UiAreas.Area> areas);
    internal abstract void Copy(RenderTexture from, RenderTexture to);
    /// Of what the screen's cameras have drawn: as much of the middle as has the other's shape.
    internal abstract void CopyScreen(RenderTexture to);
    internal abstract Task<Color32[]?> Read(RenderTexture from, Color32[]? into);
    /// Gets a texture ready before it is first drawn.
    internal abstract void Take(Texture texture);
    /// Draws nothing, but gets all ready for it.
    internal abstract void Expect(DrawList list);
    /// Gives back what the device made of a texture or mesh.
    internal abstract void Forget(Thing asset);
}
