/// <summary>
/// Drives tweens and sequences through a host without a window, in frames of chosen length, and
/// checks the values they reach and the calls they make on the way. xUnit builds a new instance for
/// each case, so the host, the node and the clock's progress are not carried from one case to the
/// next. A test sets up its tweens on the node, lets time pass through `Steps` or `host.Step`, then
/// compares the node and a list of calls. `Dispose` closes the host after each case.
/// </summary>
public sealed class TweenTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly Node node = new("N");

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Frames of 0.1 s: two of them carry a tween of 0.2 s to its end, one leaves it halfway.
    /// </summary>
    void Steps(int count) { for (var i = 0; i < count; i++) host.Step(0.1); }

    [Fact]
    public void A_tween_starts_with_its_frame_and_ends_on_its_value()
    {
        var seen = new List<float>();
        node.MoveTo(new(1, 0, 0), 0.2f).Ease(Ease.Linear).OnStep(() => seen.Add(node.Position.X));
        node.Position = new(0.5f, 0, 0);   // the start value is read when it starts
        Steps(1);
        host.Step(0.1);
        Steps(3);
        // Halfway from 0.5 to 1 is 0.75, then comes the end value. The three later frames add
        // nothing, so a finished tween makes no more step calls.
        Assert.Equal([0.75f, 1], seen);
        Assert.False(node.Tweening());
    }

    /// <summary>
    /// Each row names a way to end and the calls expected for it, in order. "end", "born dead" and
    /// "sequence ends" have no case in the switch below: there the tween is left to itself.
    /// </summary>
    public static TheoryData<string, string> Ends => new()
    {
        { "end", "done kill" }, { "finish", "done kill" }, { "stop and finish", "done kill" },
        { "kill", "kill" }, { "stop", "kill" }, { "target destroyed", "kill" }, { "life destroyed", "kill" },
        { "born dead", "kill" }, { "kill when done", "done kill" }, { "replaced", "done new" },
        { "sequence ends", "done kill" }, { "sequence killed", "kill" },
    };

    // A shelf is locked until `OnKill` comes: it must come once, whatever happens.
    [Theory, MemberData(nameof(Ends))]
    public void The_last_call_comes_exactly_once(string how, string expected)
    {
        var calls = new List<string>();
        var life = new Node("L");
        if (how == "born dead") node.DestroyNow();
        var tween = node.ScaleTo(2, 0.2f).With(life).OnDone(() => calls.Add("done")).OnKill(() => calls.Add("kill"));
        var sequence = how.StartsWith("sequence", StringComparison.Ordinal) ? new Sequence().Append(tween) : null;
        // Half of the 0.2 s has passed, so each case of the switch meets a running tween: a finish
        // must jump to 2, a mere stop must leave the scale between 1 and 2.
        Steps(1);
        switch (how)
        {
            case "finish": tween.Finish(); Assert.Equal(2, node.Scale.X); break;
            case "stop and finish": node.StopTweens(true); Assert.Equal(2, node.Scale.X); break;
            case "kill": tween.Kill(); break;
            case "stop": node.StopTweens(); Assert.InRange(node.Scale.X, 1.1f, 1.9f); break;
            case "target destroyed": node.DestroyNow(); break;
            case "life destroyed": life.DestroyNow(); break;
            case "kill when done": tween.OnDone(() => { calls.Add("done"); tween.Kill(); tween.Finish(); }); break;
            case "replaced": tween.OnKill(() => calls.Add("new")); break;
            case "sequence killed": sequence!.Kill(); break;
        }
        Steps(5);
        // Killing an ended tween and destroying its node would both add a second "kill" if the end
        // weren't remembered.
        tween.Kill();
        node.DestroyNow();
        Assert.Equal(expected, string.Join(" ", calls));
    }

    [Fact]
    public void Delayed_calls_wait_at_least_for_the_next_pass_and_follow_their_clock()
    {
        var calls = new List<string>();
        Tween.After(0, () => calls.Add("now"));
        Tween.After(0.2f, () => calls.Add("shop"));
        Tween.After(0.2f, () => calls.Add("real")).Real();
        Tween.After(0.2f, () => calls.Add("dead"), node);
        node.DestroyNow();
        Assert.Empty(calls);
        // With the shop's clock at zero, four frames are 0.4 real seconds: enough for "real",
        // while "shop" has not moved at all. It comes once two frames at normal speed give it its
        // 0.2 s.
        Time.Scale = 0;
        Steps(4);
        Assert.Equal(["now", "real"], calls);
        Time.Scale = 1;
        Steps(2);
        Assert.Equal(["now", "real", "shop"], calls);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Punches_in_a_row_leave_no_trace(bool finished)
    {
        // A punch of 0.3 s starts every 0.05 s, so without the finish about six overlap. The
        // comparison at the end has no tolerance: an offset not taken back exactly would show
        // after a hundred rounds.
        for (var i = 0; i < 100; i++)
        {
            if (finished) node.StopTweens(true);
            node.PunchScale(new(0.2f, -0.2f, 0.2f), 0.3f);
            node.PunchPosition(Vector3.UnitY, 0.3f);
            node.PunchTurn(new(0, 0, 20), 0.3f);
            host.Step(0.05);
        }
        Steps(5);
        Assert.Equal((Vector3.One, Vector3.Zero, Quaternion.Identity), (node.Scale, node.LocalPosition, node.LocalRotation));
    }

    [Fact]
    public void Turning_by_degrees_goes_all_the_way_round()
    {
        // After half the time the node has turned by 180 degrees and looks backwards. Blending
        // between the start and end rotations would stand still, as 0 and 360 degrees are the same
        // rotation.
        node.TurnBy(new(0, 360, 0), 1).Ease(Ease.Linear);
        Steps(5);
        Assert.True(Vector3.Distance(-Vector3.UnitZ, node.Forward) < 0.01f, $"{node.Forward}");
        node.StopTweens(true);
        node.TurnTo(Maths.Euler(0, 270, 0), 1).Ease(Ease.Linear);
        Steps(5);
        Assert.True(node.Forward.X < -0.5f && node.Forward.Z > 0.5f, $"{node.Forward}");   // a quarter back, not three on
    }

    [Fact]
    public void A_sequence_keeps_its_order_in_one_long_frame_too()
    {
        // The sequence lasts 0.2 + 0.2 + 0.1 = 0.5 s. Frames of 0.05 s meet its points one by one;
        // the first frame of 0.3 s passes 0 and 0.2 at once, and the move's end is then told
        // before both calls.
        foreach (var step in new[] { 0.05, 0.3 })
        {
            var calls = new List<string>();
            node.LocalPosition = default;
            new Sequence().Append(node.MoveTo(new(1, 0, 0), 0.2f).OnDone(() => calls.Add("there")))
                .Call(() => calls.Add("call"))
                .Append(node.MoveTo(new(3, 0, 0), 0.2f).OnDone(() => calls.Add("further")))
                .Join(node.ScaleTo(2, 0.1f))
                .Wait(0.1f)
                .CallAt(0, () => calls.Add("first"))
                .OnDone(() => calls.Add("end"));
            for (var i = 0; i < 14; i++) host.Step(step);
            Assert.Equal(step < 0.1 ? "first there call further end" : "there first call further end", string.Join(" ", calls));
            Assert.Equal((3, 2), (node.LocalPosition.X, node.Scale.X));
        }
    }

    /// <summary>The list of steps that one leaves serves the next:
    /// nobody may get another's, whoever ends the first and however often.</summary>
    [Fact]
    public void A_sequence_has_its_steps_for_itself()
    {
        var calls = new List<string>();
        var ended = new Sequence();
        // Killing the sequence kills its tween, whose `OnKill` kills the sequence again from
        // inside. If that gave its list back twice, "one" and "other" would share it.
        ended.Append(node.MoveTo(new(1, 0, 0), 1).OnKill(ended.Kill)).Call(() => calls.Add("never"));
        ended.Kill();
        foreach (var name in (string[])["one", "other"]) new Sequence().Call(() => calls.Add(name));
        ended.Call(() => calls.Add("late"));
        Steps(2);
        Assert.Equal(["one", "other"], calls);
    }

    // From the moment it has landed somebody else may carry it on.
    [Theory]
    [InlineData(null, 1)]
    [InlineData(0.5f, 0.5f)]
    public void What_is_thrown_over_lies_at_its_place_and_keeps_its_size(float? size, float rest)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1);
        node.HopTo(new(1, 0, 2), turn, size is { } all ? new(all) : null, height: 1, seconds: 0.2f).Ease(Ease.Linear);
        Steps(1);
        Assert.Equal((0.5f, 1, 1), (MathF.Round(node.LocalPosition.X, 3), MathF.Round(node.LocalPosition.Y, 3), MathF.Round(node.LocalPosition.Z, 3)));
        Steps(1);
        Assert.Equal((new Vector3(1, 0, 2), turn), (node.LocalPosition, node.LocalRotation));
        // Moved away after landing, the node must stay there: a hop still running would pull it
        // back to its goal.
        node.LocalPosition = default;
        Steps(2);
        Assert.Equal((Vector3.Zero, new Vector3(rest), false), (node.LocalPosition, node.Scale, node.Tweening()));
    }

    [Theory]
    [InlineData(2, false, "0.5 0 0.5 1")]
    [InlineData(2, true, "0.5 1 0.5 0")]
    public void Rounds_begin_anew_or_go_back(int rounds, bool yoyo, string expected)
    {
        var alone = new List<string>();
        var together = new List<string>();
        var other = new Node("O");
        // Frames fall on the middle and the end of each round. Without going back, the end of the
        // first round already shows as the start of the second, so 0 stands where 1 might be
        // expected; the last round does end on 1.
        node.MoveTo(new(1, 0, 0), 0.2f).Ease(Ease.Linear).Loop(rounds, yoyo).OnStep(() => alone.Add(Text(node)));
        new Sequence().Append(other.MoveTo(new(1, 0, 0), 0.2f).Ease(Ease.Linear)).Loop(rounds, yoyo)
            .OnStep(() => together.Add(Text(other)));
        Steps(6);
        Assert.Equal(expected, string.Join(" ", alone));
        Assert.Equal(expected, string.Join(" ", together));

        static string Text(Node node) => MathF.Round(node.Position.X, 3).ToString(System.Globalization.CultureInfo.InvariantCulture);
    }
}
