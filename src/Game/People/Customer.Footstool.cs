namespace Pennyway;

/// Behind a counter everybody is short: whoever pays there stands on a stool, the higher the shorter they are, so that face and shoulders show.
partial class Customer
{
    const float NeckSeen = 0.97f, NeckGrown = 0.955f;                     // metres over the floor; of the unscaled body
    const float AtStool = 0.3f, StoolTime = 0.16f;                        // metres from the place, seconds

    float stool, stoolSpeed;                                              // metres

    void MindStool()
    {
        var want = OnStool() && Node.Child(Garment.Stature) is { } body ? MathF.Max(0, NeckSeen - NeckGrown * body.WorldScale.Y) : 0;
        if (want == 0 && stool == 0) return;
        stool = Maths.Damp(stool, want, ref stoolSpeed, StoolTime, Time.Delta);
        if (want == 0 && stool < 0.001f) stool = stoolSpeed = 0;
        if (Node.Child(Garment.Stature) is { } stature) stature.LocalPosition = stature.LocalPosition with { Y = stool / Node.WorldScale.Y };
    }

    /// Only where the counter stands between the shopper and the player.
    bool OnStool() => (AtTill || Paid) && paidAt.Alive && paidAt.Node.Position.Z < Node.Position.Z && Crowd.Flat(paidAt.FirstPlace - Node.Position).LengthSquared() < AtStool * AtStool;
}
