namespace Pennyway;

/// <summary>What somebody who waits turns their eyes to:
/// an animal first, then whoever is served or does something, then who walks past.</summary>
static class Onlooker
{
    const float SeesWithin = 3.2f;                                        // metres
    const float BehindCosine = -0.25f;                                    // cosine from which on a head doesn't turn so far

    // How much each draws…
    const float CreaturePull = 1.6f;
    const float BusyPull = 1.1f;
    const float WalkingPull = 0.8f;
    const float IdlePull = 0.3f;
    const float LessEachMetre = 0.35f;                                    // less for each metre away
    const float MostWhim = 1.2f;                                          // more by chance

    /// <summary>The animal or person that somebody who waits looks at; null: nobody is near.</summary>
    public static Node? Sight(Walker who)
    {
        var (found, most) = (default(Node), float.MinValue);
        Vector3 here = who.Node.Position, ahead = who.Node.Forward;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Node.Alive || body.Node == who.Node || body.With == who.Node) continue;
            var off = body.Node.Position - here;
            if (MathF.Abs(off.Y) > Crowd.SameStorey) continue;
            var far = Crowd.Flat(off).Length();
            if (far > SeesWithin || Vector3.Dot(ahead, off) < BehindCosine * far) continue;
            var draws = Draws(body.Walker) - LessEachMetre * far + Dice.Free.Range(0, MostWhim);
            if (draws > most) (found, most) = (body.Node, draws);
        }
        return found;
    }

    static float Draws(Walker? who) => who switch
    {
        null => CreaturePull,
        Shopper { AtTill: true } => BusyPull,
        { Gestures: true } => BusyPull,
        { GaitSpeed: > 0 } => WalkingPull,
        _ => IdlePull,
    };
}
