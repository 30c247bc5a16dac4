namespace Engine;

public class TextField : Component
{
    public string Text { get; set; } = default!;
    public string Placeholder { get; set; } = default!;
    public int Limit { get; set; } = default!;
    public Func<string, char, bool>? Allows { get; set; } = default!;
    public Action<string>? Changed { get; set; } = default!;
    public Action<string>? Entered { get; set; } = default!;
    public void Focus() => throw new NotImplementedException();
}
