namespace Engine;

public class Animator : Component
{
    public Clip[]? States { get; set; } = default!;
    public float Speed { get; set; } = default!;
    public bool AlwaysAnimate { get; set; } = default!;
    public string State => throw new NotImplementedException();
    public bool Fading => throw new NotImplementedException();
    public float Progress => throw new NotImplementedException();
    public bool Human => throw new NotImplementedException();
    public void Fade(string state, float seconds = 0.18f) => throw new NotImplementedException();
    public void Play(string state, float at = 0) => throw new NotImplementedException();
    public void Advance(float seconds) => throw new NotImplementedException();
    public void Rebind() => throw new NotImplementedException();
    public Node? Find(Bone bone) => throw new NotImplementedException();

    /// Phase 6: every body gets its fresh pose.
    internal static void AdvanceAll() { }
}
