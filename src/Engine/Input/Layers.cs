namespace Engine;

/// Layers that rays and touches tell apart.
public static class Layers
{
    public const int Default = 0, NoRays = 2, UI = 5;
}
