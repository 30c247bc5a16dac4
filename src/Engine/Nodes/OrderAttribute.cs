namespace Engine;

public sealed class OrderAttribute : Attribute
{
    public int Step { get; set; } = default!;
    public int Late { get; set; } = default!;
}
