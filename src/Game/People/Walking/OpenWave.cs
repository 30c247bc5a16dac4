namespace Pennyway;

/// <summary>A wave as the player sees it: whichever way the body is turned, the arm swings beside the own head,
/// and the hand is before neither face nor hair.</summary>
sealed class OpenWave
{
    // Radians from the body's right side, towards ahead
    const float FarthestBack = -0.75f;
    const float FarthestAhead = 2.1f;
    const float MiddleTurn = 0.65f;                                       // as good to both sides of the picture

    const float HalfHand = 0.08f;                                         // metres, half of an open one of a grown-up, and some air
    const float StaysWithin = 0.3f;                                       // of the way over: until then the arm stays on its side
    const float CrossSpeed = 6;                                           // a second, from one side of the head to the other
    const float RiseSpeed = 4;                                            // a second

    const int Tries = 4;                                                  // an arm has its length: a turn towards a place ends short of it

    // Of the arm's length, from its shoulder: where the hand is on its way up, and where it waves
    const float HangingHeight = -0.4f;
    const float RaisedHeight = 0.2f;

    float share, side, turn;                                              // 1 right of the head in the picture, -1 left; radians

    /// <summary>Where a place beside the body comes to be while it waves, in the body's own frame.</summary>
    public Vector3 Turned(Vector3 place) => Vector3.Transform(place, Quaternion.CreateFromAxisAngle(-Vector3.UnitY, turn));

    /// <summary>Where a waving hand really is that would be there: beside the own head.</summary>
    public Vector3 Seen(Vector3 hand, Skull head, Node body) =>
        side == 0 || Camera.Main is not { } eye || head.Middle is not { } middle ? hand
        : head.BesideSeen(hand, eye.Node.Position, MathF.Sign(side) * Aside(middle - eye.Node.Position), HalfHand * body.WorldScale.Y);

    static Vector3 Aside(Vector3 way) => Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));

    /// <summary>Shows the wave, after all else has posed the body. `free`: 0 to 1, whether there is room for it.</summary>
    public void Show(Arm arm, Node body, Skull head, bool on, float free = 1)
    {
        share = Maths.Towards(share, on ? free : 0, RiseSpeed * Time.Delta);
        if (!on && share <= 0 || arm.Shoulder is not { } shoulder || head.Middle is not { } middle || Camera.Main is not { } eye)
        {
            (side, turn) = (0, 0);
            return;
        }
        var aside = Aside(middle - eye.Node.Position);
        Choose(body, aside);
        turn = float.Lerp(Toward(body, -aside), Toward(body, aside), (side + 1) / 2);

        var raised = Maths.Smooth(((arm.Fist!.Value.Y - shoulder.Y) / arm.Length - HangingHeight) / (RaisedHeight - HangingHeight));
        var weight = raised * Maths.Smooth(share);
        if (weight <= 0) return;
        arm.Swing(Quaternion.CreateFromAxisAngle(-Vector3.UnitY, turn * weight));
        for (var i = 0; i < Tries; i++)
            arm.Aim(head.BesideSeen(arm.Fist!.Value, eye.Node.Position, MathF.Sign(side) * aside, HalfHand * body.WorldScale.Y), weight);
    }

    void Choose(Node body, Vector3 aside)
    {
        var (up, right) = MathF.SinCos(MiddleTurn);
        var open = Vector3.Dot(right * body.Right + up * body.Forward, aside);
        var stays = MathF.Abs(open) < StaysWithin && side != 0;
        var wanted = (stays ? side : open) < 0 ? -1 : 1;
        side = side == 0 ? wanted : Maths.Towards(side, wanted, CrossSpeed * Time.Delta);
    }

    // How far the arm turns from the body's right side to be seen there.
    static float Toward(Node body, Vector3 aside)
    {
        var turn = MathF.Atan2(Vector3.Dot(aside, body.Forward), Vector3.Dot(aside, body.Right));
        if (turn < MiddleTurn - MathF.PI) turn += MathF.Tau;
        return Math.Clamp(turn, FarthestBack, FarthestAhead);
    }
}
