namespace Engine;

/// The two places of the UI in a frame.
static class UiPhase
{
    /// Phase 2: buttons, drags and fields get this frame's touches before any step sees them.
    internal static void Touches() { }

    /// Phase 9: layout, `Ui.Fitting`, layout of what changed, meshes, `Ui.Rendering`.
    internal static void Arrange() { }

    internal static void Reset() { }
}
