namespace Engine;

/// One movement, written as code: joint turns for a time from 0 to 1.
public class Clip(string name, float seconds, bool loops, Action<float, Pose> write)
{
    public string Name { get; } = name;
    public float Seconds { get; } = Math.Max(seconds, 0.001f);

    /// A gesture, which doesn't, ends in "Idle".
    public bool Loops { get; } = loops;

    /// The same for a body whose clothes leave it little room.
    public Clip? Narrow { get; init; }

    /// The same without getting anywhere.
    public Clip? OnSpot { get; init; }

    internal void Write(float time, Pose pose)
    {
        pose.Rest();
        write(time, pose);
    }
}
