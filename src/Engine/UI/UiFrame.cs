namespace Engine;

/// The interface's two phases of a frame, as the host calls them.
static class UiFrame
{
    /// Canvases redrawn in the last frame.
    public static int Canvases { get; private set; }

    /// After the device events were fed: presses, drags and clicks reach their handlers.
    public static void Touches() { }

    /// After this frame's destructions: layout, fitting, layout, meshes, batches in `UiDrawList.Now`.
    public static void Draw() { }

    /// A new host starts with no fingers, keys, canvases or hooks left over.
    public static void Reset() { }
}
