namespace Pennyway;

/// A child and the grown-up beside it hold hands while both have one free.
[Order(Late = -390)]                                                       // after both have their pose
sealed class HandInHand(Shopper grownUp, Animator body) : Component
{
    // A second
    const float TakesHold = 2;
    const float LetsGo = 5;

    // Metres
    const float Near = 0.53f;                                             // from one to the other, as far as their arms are long…
    const float Aside = 0.24f;                                            // … at least to the grown-up's right…
    const float Ahead = 0.3f;                                             // … at most, or behind: the child's face would be at the hand…
    const float Slack = 0.06f;                                            // … and so much more before they let go
    const float High = 0.39f;                                             // over the floor

    // Degrees between the ways they look
    const float Alike = 30;
    const float TurnedAway = 45;

    const float ToChild = 0.56f;                                          // of the way

    readonly Arm arm = new(-1);
    float held;

    /// 0 to 1.
    public float Held => Maths.Smooth(held);

    protected override void LateStep()
    {
        if (!grownUp.Alive || !grownUp.FindRig()) return;

        var shown = grownUp.FromBody(default);                            // who gives way stands beside its place
        var way = Node.Position - shown;
        var together = SideBySide(way) && !grownUp.Gestures && !grownUp.Arms.Right.Busy
            && !grownUp.Hands.Right.Thing.Alive && body.State is (Walker.IdleState or Walker.WalkState);
        held = Maths.Towards(held, together ? 1 : 0, (together ? TakesHold : LetsGo) * Time.Delta);
        if (held <= 0) return;

        if (!arm.Bound) arm.Bind(body);
        var hold = Held * (1 - grownUp.Arms.Right.Out);                   // nobody pulls a child up to a shelf
        var meet = (shown + way * ToChild) with { Y = shown.Y + High };
        grownUp.Arms.Right.Put(grownUp.Node, meet, hold, hangs: true);
        grownUp.Arms.Right.GoRound(grownUp);
        grownUp.EaseArms();
        arm.Put(Node, grownUp.Arms.RightFist, hold);
    }

    /// Both look the same way, the child to the grown-up's right: no arm goes across a chest.
    bool SideBySide(Vector3 way)
    {
        var (slack, turned) = held > 0 ? (Slack, TurnedAway) : (0, Alike);
        return way.Length() < Near + slack && Vector3.Dot(way, grownUp.Node.Right) > Aside - slack
            && MathF.Abs(Vector3.Dot(way, grownUp.Node.Forward)) < Ahead + slack
            && Maths.Degrees(Node.Rotation, grownUp.Node.Rotation) < turned;
    }
}
