namespace Engine;

/// Text on a card or in the world.
public interface ITextBlock
{
    string Text { get; set; }
}
