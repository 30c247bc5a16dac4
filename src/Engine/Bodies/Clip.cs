namespace Engine;

public class Clip
{
    public Clip(string name, float seconds, bool loops, Action<float, Pose> write) { }
    public string Name => throw new NotImplementedException();
    public float Seconds => throw new NotImplementedException();
    public bool Loops => throw new NotImplementedException();
}
