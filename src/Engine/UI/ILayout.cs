namespace Engine;

/// <summary>The room that an element asks for along one axis; below 0 it doesn't say.</summary>
public record struct Extent(float Min = -1, float Preferred = -1, float Flexible = -1);

/// <summary>Tells a layout how much room its element needs.</summary>
public interface ILayout
{
    Extent Measure(bool vertical);
    int Priority { get; }
}
