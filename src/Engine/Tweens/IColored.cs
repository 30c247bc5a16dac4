namespace Engine;

public interface IFaded
{
    float Alpha { get; set; }
}

public interface IColored : IFaded
{
    Color Color { get; set; }
}
