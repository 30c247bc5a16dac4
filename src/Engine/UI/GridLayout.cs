namespace Engine;

public class GridLayout : LayoutGroup
{
    public Vector2 Cell { get; set; } = default!;
    public int Columns { get; set; } = default!;
}
