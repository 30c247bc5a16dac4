namespace Engine;

public interface IColored : IFaded
{
    Color Color { get; set; }
}
