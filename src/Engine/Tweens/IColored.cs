namespace Engine;

/// <summary>Something that can be faded in and out.</summary>
public interface IFaded
{
    float Alpha { get; set; }
}

/// <summary>Something whose colour can change bit by bit.</summary>
public interface IColored : IFaded
{
    Color Color { get; set; }
}
