namespace Pennyway;

/// <summary>A child and the grown-up beside it hold hands while both have one free.</summary>
[Order(Late = FrameOrder.Late.Poses)]
sealed class HandInHand(Shopper grownUp, Tagalong child, Animator body) : Component
{
    // A second
    const float TakeHoldSpeed = 2;
    const float LetGoSpeed = 4;

    const float SureAfter = 0.2f;                                         // seconds side by side before a hand goes out

    // Metres
    const float MostApart = 0.53f;                                        // from one to the other, as far as their arms are long
    const float LeastAside = 0.24f;                                       // at least, to the grown-up's right
    const float MostAhead = 0.3f;                                         // ahead or behind: further, the child's face would be at the hand
    const float Slack = 0.08f;                                            // so much farther apart they let go
    const float HandsHeight = 0.39f;                                      // over the floor

    // Degrees between the ways they look
    const float TurnedAlike = 30;
    const float TurnedAway = 55;

    const float ToChild = 0.56f;                                          // of the way

    readonly Arm arm = new(-1);
    float held, beside;                                                   // seconds, the second
    Vector3 met, metByChild;                                              // where the hands were, seen from each body

    /// <summary>How far the two hold hands, from 0 to 1.</summary>
    public float HoldShare => Maths.Smooth(held);

    protected override void LateStep()
    {
        if (!grownUp.Alive || !grownUp.FindRig()) return;

        var shown = grownUp.FromBody(default);                            // who gives way stands beside its place
        var way = Node.Position - shown;
        var together = SideBySide(way) && !grownUp.Gestures && !grownUp.Arms.Right.Busy
            && !grownUp.Hands.Right.Thing.Alive && child.GivesHand && body.State is (Walker.IdleState or Walker.WalkState);
        beside = together ? beside + Time.Delta : 0;
        var holds = together && (held > 0 || beside > SureAfter);
        held = Maths.Towards(held, holds ? 1 : 0, (holds ? TakeHoldSpeed : LetGoSpeed) * Time.Delta);
        if (held <= 0) return;

        if (!arm.Bound) arm.Bind(body);
        var hold = HoldShare * (1 - grownUp.Arms.Right.StretchShare);     // nobody pulls a child up to a shelf
        var right = grownUp.Arms.Right;
        if (together) met = Vector3.Transform((shown + way * ToChild) with { Y = shown.Y + HandsHeight }, grownUp.Node.ToLocal);
        Bring(right, grownUp.Node, met, hold, hangs: true);
        right.GoRound(grownUp);
        grownUp.EaseArms();
        if (together) metByChild = Vector3.Transform(grownUp.Arms.RightFist, Node.ToLocal);       // no hand follows one that has let go
        Bring(arm, Node, metByChild, hold, hangs: false);
    }

    // The straight way, open until it is there: an arm that swung out would be past the other hand first.
    static void Bring(Arm arm, Node body, Vector3 to, float share, bool hangs)
    {
        const float bentFrom = 0.25f;                                     // of the way, until the elbow is as it stays
        const float closesFrom = 0.9f;
        if (share <= 0 || arm.Fist is not { } hand) return;
        arm.Put(body, Vector3.Lerp(hand, Vector3.Transform(to, body.ToWorld), share), Maths.Smooth(MathF.Min(1, share / bentFrom)), hangs);
        if (share < closesFrom) arm.Spread();
    }

    // Both look the same way, the child to the grown-up's right: no arm goes across a chest.
    bool SideBySide(Vector3 way)
    {
        var (slack, turned) = held > 0 ? (Slack, TurnedAway) : (0, TurnedAlike);
        return way.Length() < MostApart + slack && Vector3.Dot(way, grownUp.Node.Right) > LeastAside - slack
            && MathF.Abs(Vector3.Dot(way, grownUp.Node.Forward)) < MostAhead + slack
            && Maths.Degrees(Node.Rotation, grownUp.Node.Rotation) < turned;
    }
}
