namespace Engine;

public interface ITextBlock
{
    string Text { get; set; }
    Font? Font { get; set; }
    float Size { get; set; }
    bool AutoSize { get; set; }
    float MinSize { get; set; }
    float MaxSize { get; set; }
    Wrap Wrap { get; set; }
    Overflow Overflow { get; set; }
    Align Align { get; set; }
    Vector4 Margin { get; set; }
    float LineSpacing { get; set; }
    float CharSpacing { get; set; }
    bool Bold { get; set; }
    bool Rich { get; set; }
    TextStyle? Style { get; set; }
    bool Pending { get; }
    bool Overflowing { get; }
    int Lines { get; }
    IReadOnlyList<Letter> Letters { get; }
    Vector2 Preferred(string text, float width = float.PositiveInfinity, float height = float.PositiveInfinity);
    void Rebuild();
}
