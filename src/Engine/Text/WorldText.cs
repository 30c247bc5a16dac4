namespace Engine;

/// Text in the world; size 1 makes an em of 0.1 m.
public class WorldText : Renderer, ITextBlock, IColored
{
    public string Text { get; set; } = "";
    public Font? Font { get; set; }
    public float Size { get; set; } = 36;
    public bool AutoSize { get; set; }
    public float MinSize { get; set; }
    public float MaxSize { get; set; }
    public Wrap Wrap { get; set; }
    public Overflow Overflow { get; set; }
    public Align Align { get; set; }
    public Vector4 Margin { get; set; }
    public float LineSpacing { get; set; }
    public float CharSpacing { get; set; }
    public bool Bold { get; set; }
    public bool Rich { get; set; } = true;
    public TextStyle? Style { get; set; }
    public bool Pending => throw new NotImplementedException();
    public bool Overflowing => throw new NotImplementedException();
    public int Lines => throw new NotImplementedException();
    public IReadOnlyList<Letter> Letters => throw new NotImplementedException();
    public Vector2 Preferred(string text, float width = float.PositiveInfinity, float height = float.PositiveInfinity) => throw new NotImplementedException();
    public void Rebuild() => throw new NotImplementedException();
    public Color Color { get; set; }
    public float Alpha { get; set; }
    public Vector2 Box { get; set; }
}
