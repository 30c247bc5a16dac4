namespace Engine;

public class StackLayout : LayoutGroup
{
    public bool Vertical { get; set; } = default!;
    public bool ControlWidth { get; set; } = default!;
    public bool ControlHeight { get; set; } = default!;
    public bool ExpandWidth { get; set; } = default!;
    public bool ExpandHeight { get; set; } = default!;
}
