/// <summary>
/// Checks that Animator poses bones from their resting place in each frame, blends between states
/// and leaves copies at rest. The constructor builds a body of just hips and an arm, with two
/// looping states and a Wave that ends by itself. Tests step the host and read the bones' local
/// positions and rotations.
/// </summary>
public sealed class AnimatorTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly Node hips, arm;
    readonly Animator animator;

    public AnimatorTests()
    {
        var body = new Node("Body");
        hips = new(nameof(Bone.Hips), body) { LocalPosition = new(0, 0.5f, 0) };
        arm = new(nameof(Bone.UpperArmR), hips) { LocalRotation = Maths.Euler(0, 0, 10) };
        animator = body.Add(new Animator
        {
            States =
            [
                new("Walk", 1, loops: true, (time, pose) => pose.Turn(Bone.UpperArmR, Maths.Euler(time * 90, 0, 0))),
                new("Idle", 2, loops: true, (_, pose) => pose.Lift(new(0, 0.1f, 0))),
                new("Wave", 0.5f, loops: false, (time, pose) => pose.Turn(Bone.UpperArmR, Maths.Euler(0, 0, 90))),
            ],
        });
    }

    public void Dispose() => host.Dispose();

    class Tiptoe : Component
    {
        protected override void LateStep() => Node.Find<Animator>()!.Find(Bone.Hips)!.LocalPosition += new Vector3(0, 0.05f, 0);
    }

    /// <summary>
    /// Hips at 0.5, Idle's lift of 0.1 and Tiptoe's 0.05 make 0.65. If the additions stayed, 1000
    /// frames would raise them by 50.
    /// </summary>
    [Fact]
    public void What_late_steps_add_is_gone_with_the_next_frame()
    {
        animator.Node.Add(new Tiptoe());
        for (var i = 0; i < 1000; i++) host.Step(0.02);
        Assert.Equal(0.65f, hips.LocalPosition.Y, 5);
    }

    [Fact]
    public void Gestures_fade_in_and_end_standing()
    {
        // An unknown name leaves the current state as it is.
        animator.Fade("Nothing");
        Assert.Equal("Idle", animator.State);
        animator.Fade("Wave", 0.2f);
        host.Step(0.1);
        var half = Degrees();
        host.Step(0.2);
        // 0.3 of Wave's 0.5 seconds are 0.6. The fade of 0.2 was half done after 0.1, hence 45 of
        // 90 degrees.
        Assert.Equal(("Wave", false, 0.6f), (animator.State, animator.Fading, animator.Progress));
        Assert.Equal((45, 90), (MathF.Round(half), MathF.Round(Degrees())));
        // Now 0.6 seconds have passed, so Wave is over and fades back to Idle.
        host.Step(0.3);
        Assert.Equal(("Idle", true), (animator.State, animator.Fading));
        host.Step(0.3);
        Assert.Equal(0, Degrees(), 2);

        float Degrees() => Maths.Degrees(Maths.Euler(0, 0, 10), arm.LocalRotation);
    }

    [Fact]
    public void A_copy_of_somebody_in_motion_rests_like_the_original()
    {
        animator.Play("Wave", 0.1f);
        host.Step(0.1);
        var copy = animator.Node.Copy().Get<Animator>()!;
        // The copy is taken in the middle of a wave; Rebind must return its own bones to the
        // resting pose, without Idle's lift.
        copy.Rebind();
        Assert.NotSame(hips, copy.Find(Bone.Hips));
        Assert.Equal((new Vector3(0, 0.5f, 0), Maths.Euler(0, 0, 10)),
            (copy.Find(Bone.Hips)!.LocalPosition, copy.Find(Bone.UpperArmR)!.LocalRotation));
        Assert.Null(copy.Find(Bone.Head));
        Assert.False(copy.Human);
    }
}
