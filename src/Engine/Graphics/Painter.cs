namespace Engine;

/// <summary>The device that draws. A run without a picture has none.</summary>
abstract class Painter
{
    internal static Painter? Now { get; set; }

    /// <summary>Whether it draws without a GPU, so that every face counts.</summary>
    internal virtual bool Counts => false;

    /// <summary>Whether most of the last picture was taken over from the one before.</summary>
    internal bool Rests { get; private protected set; }

    /// <summary>Clears the camera's target and draws the list into it.</summary>
    internal abstract void Draw(Camera camera, DrawList list);
    internal abstract void Draw(UiDrawList list);
    /// <summary>Draws what a part of the interface has in some areas into a picture as large as the screen.</summary>
    internal abstract void Draw(UiDrawList list, RenderTexture film, List<UiAreas.Area> areas);
    internal abstract void Copy(RenderTexture from, RenderTexture to);
    /// <summary>Copies what the screen's cameras have drawn: as much of the middle as has the other's shape.</summary>
    internal abstract void CopyScreen(RenderTexture to);
    internal abstract Task<Color32[]?> Read(RenderTexture from, Color32[]? into);
    /// <summary>Gets a texture ready before it is first drawn.</summary>
    internal abstract void Prepare(Texture texture);
    /// <summary>Draws nothing, but gets all ready for it.</summary>
    internal abstract void Expect(DrawList list);
    /// <summary>Gives back what the device made of a texture or mesh.</summary>
    internal abstract void Forget(Thing asset);
}
