namespace Engine;

/// One movement, written as code: joint turns for a time from 0 to 1.
public class Clip(string name, float seconds, bool loops, Action<float, Pose> write)
{
    public string Name { get; } = name;
    public float Seconds { get; } = Math.Max(seconds, 0.001f);

    /// A gesture, which doesn't, ends in "Idle".
    public bool Loops { get; } = loops;

    internal void Write(float time, Pose pose)
    {
        pose.Rest();
        write(time, pose);
    }
}
