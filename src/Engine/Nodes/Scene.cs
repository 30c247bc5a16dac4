namespace Engine;

public class Scene : Node
{
    public Scene(string name) : base(name) { }
}
