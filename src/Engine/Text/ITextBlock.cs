namespace Engine;

public record struct Letter(char Char, int Line, bool Visible, Vector2 Min, Vector2 Max, float Size, float Scale, Glyph Glyph);

/// <summary>Text on a card or in the world.</summary>
public interface ITextBlock
{
    string Text { get; set; }
}
