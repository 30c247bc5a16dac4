namespace Pennyway;

/// A child and the grown-up beside it hold hands while both have one free.
sealed class HandInHand(Node child)
{
    const float TakesHold = 2;                                            // a second
    const float Near = 0.53f;                                             // metres from one to the other, as far as their arms are long…
    const float Aside = 0.24f;                                            // … at least to the grown-up's right…
    const float LetsGo = 0.06f;                                           // … and so much more before they let go
    const float High = 0.39f;                                             // metres over the floor
    const float ToChild = 0.56f;                                          // of the way

    readonly Arm left = new(-1), right = new(1);
    Arm? arm;
    float held;

    /// 0 to 1.
    public float Held => Maths.Smooth(held);

    /// After both bodies have their pose. `toy`: the child's right hand is full.
    public void Step(Shopper? grownUp, Animator body, bool toy)
    {
        if (grownUp is not { Alive: true } || !grownUp.FindRig()) return;

        var shown = grownUp.FromBody(default);                            // who gives way stands beside its place
        var way = child.Position - shown;
        var slack = held > 0 ? LetsGo : 0;
        var together = way.Length() < Near + slack && Vector3.Dot(way, grownUp.Node.Right) > Aside - slack && !grownUp.Gestures
            && !grownUp.Arms.Right.Busy && !grownUp.Hands.Right.Thing.Alive && body.State is (Walker.IdleState or Walker.WalkState);
        if (together && held <= 0)
        {
            var side = Vector3.Dot(way, child.Right) < 0 ? 1 : -1;
            if (side > 0 && toy) return;
            arm = side > 0 ? right : left;
            arm.Bind(body);
        }
        held = Maths.Towards(held, together && (arm == left || !toy) ? 1 : 0, TakesHold * Time.Delta);
        if (held <= 0 || arm == null) return;

        var hold = Held * (1 - grownUp.Arms.Right.Out);                   // nobody pulls a child up to a shelf
        var meet = (shown + way * ToChild) with { Y = shown.Y + High };
        grownUp.Arms.Right.Put(grownUp.Node, meet, hold, hangs: true);
        arm.Put(child, grownUp.Arms.RightFist, hold);
    }
}
