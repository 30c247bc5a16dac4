namespace Engine;

/// Layers that rays and touches tell apart.
public static class HitLayers
{
    public const int NoRays = 2, UI = 5;
}
