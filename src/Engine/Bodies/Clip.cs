namespace Engine;

/// <summary>One movement, written as code: joint turns for a time from 0 to 1.</summary>
public class Clip(string name, float seconds, bool loops, Action<float, Pose> write)
{
    public string Name { get; } = name;
    public float Seconds { get; } = Math.Max(seconds, 0.001f);

    /// <summary>Whether it begins again at its end. A gesture, which doesn't, ends in "Idle".</summary>
    public bool Loops { get; } = loops;

    /// <summary>This clip for a body whose clothes leave it little room.</summary>
    public Clip? Narrow { get; init; }

    /// <summary>This clip for a body that treads where it stands, without getting anywhere.</summary>
    public Clip? OnSpot { get; init; }

    internal void Write(float time, Pose pose)
    {
        pose.Rest();
        write(time, pose);
    }
}
