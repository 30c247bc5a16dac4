namespace Engine;

/// Phase 10: cameras by order with their hooks, then canvases by order.
static class DrawPhase
{
    internal static void Draw() { }

    internal static void Reset() { }
}
