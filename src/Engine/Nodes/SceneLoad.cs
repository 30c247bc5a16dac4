namespace Engine;

public class SceneLoad
{
    public float Progress => throw new NotImplementedException();
    public bool Done => throw new NotImplementedException();
    public bool Hold { get; set; } = default!;
}
