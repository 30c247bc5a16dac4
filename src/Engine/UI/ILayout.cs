namespace Engine;

public interface ILayout
{
    Extent Measure(bool vertical);
    int Priority { get; }
}
