namespace Engine;

public record struct Extent(float Min = -1, float Preferred = -1, float Flexible = -1);

public interface ILayout
{
    Extent Measure(bool vertical);
    int Priority { get; }
}
