namespace Pennyway;

/// <summary>Lifts whoever pays behind a counter on a platform, the more the shorter they are, so that face and shoulders show.</summary>
sealed class CounterStep(Shopper shopper)
{
    const float NeckSeen = 0.97f;                                         // metres over the floor
    const float NeckGrown = 0.955f;                                       // metres, of the unscaled body
    const float PlatformHalf = 1.1f;                                      // metres to each side of the till
    const float PlatformRamp = 0.45f;                                     // metres
    const float PlatformDepth = 1.2f;                                     // metres
    const float LiftTime = 0.1f;                                          // seconds

    float lifted, liftSpeed;                                              // metres

    public void Mind()
    {
        var share = Share();
        if (share == 0 && lifted == 0 || shopper.Node.Child(Garment.Stature) is not { } body) return;
        lifted = Maths.Damp(lifted, share * MathF.Max(0, NeckSeen - NeckGrown * body.WorldScale.Y), ref liftSpeed, LiftTime, Time.Delta);
        if (share == 0 && lifted < 0.001f) lifted = liftSpeed = 0;
        body.LocalPosition = body.LocalPosition with { Y = lifted / shopper.Node.WorldScale.Y };
    }

    // 0 to 1 up its ramp. Only where the counter stands between the shopper and the player.
    float Share()
    {
        if (shopper.Queue.PaidAt is not { Alive: true } till || !shopper.Paid && !till.Line.IsFirst(shopper)) return 0;
        var from = shopper.Node.Position - till.Node.Position;
        if (from.Z is < 0 or > PlatformDepth || MathF.Abs(from.Y) > 1) return 0;
        return Maths.Smooth(Math.Clamp((PlatformHalf - MathF.Abs(from.X)) / PlatformRamp, 0, 1));
    }
}
