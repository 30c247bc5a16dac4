namespace Engine;

/// When a component type steps within its phase: lower ranks first, 0 unless said.
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute : Attribute
{
    public int Step { get; set; }
    public int Late { get; set; }
}
