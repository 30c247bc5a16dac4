namespace Pennyway;

/// People who come close are shown a little further apart than they are, as if they turned a shoulder to each other.
partial class Walker
{
    const float Berth = 0.54f, StandingBerth = 0.52f, MostAside = 0.28f;  // metres
    const float Passing = 0.1f, Shuffle = 0.1f;                           // metres a second: from there on somebody walks; the most that standing feet move
    const float BerthTime = 0.13f, ShuffleTime = 1.6f;                    // seconds, for who walks and who stands
    public const float Shoulder = 0.1f;                                          // metres kept from what stands on the floor

    Vector3 berth, berthSpeed;

    static bool Walking(Vector3 travel) => travel.LengthSquared() > Passing * Passing;

    void GiveWay(float delta)
    {
        var walks = Walking(travel);
        var wanted = PosesItself || Riding ? default : walks ? AsidePassing() : AsideStanding();
        if (wanted == default && berth == default) return;
        if (wanted != default && FloorBlocks.Blocked(Node.Position + wanted, Shoulder)) wanted = default;
        if (!walks && berthSpeed.LengthSquared() > Shuffle * Shuffle) berthSpeed = Vector3.Normalize(berthSpeed) * Shuffle;   // standing feet don't slide
        berth = Sprung(berth, wanted, ref berthSpeed, walks ? BerthTime : ShuffleTime, delta);
        if (wanted == default && berth.LengthSquared() < 1e-6f && berthSpeed.LengthSquared() < 1e-4f) (berth, berthSpeed) = (default, default);
    }

    /// To the side on which the others are not; two who walk share the way.
    Vector3 AsidePassing()
    {
        var heading = Vector3.Normalize(travel);
        var right = new Vector3(heading.Z, 0, -heading.X);
        float aside = 0;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!Close(body, Berth, out var off)) continue;
            float along = Vector3.Dot(off, heading), across = Vector3.Dot(off, right);
            var room = Berth * Berth - along * along;
            room = room <= 0 ? 0 : MathF.Sqrt(room) - MathF.Abs(across);
            if (room <= 0) continue;
            if (Walking(body.Walker!.travel)) room /= 2;
            aside += across >= 0 ? -room : room;
        }
        return right * Math.Clamp(aside, -MostAside, MostAside);
    }

    /// Two at one shelf stand side by side; anywhere else each takes half a step back.
    Vector3 AsideStanding()
    {
        var (aside, later) = (Vector3.Zero, false);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Node == Node) later = true;
            if (!Close(body, StandingBerth, out var off) || Walking(body.Walker!.travel)) continue;
            var apart = off.Length();
            if (apart < StandingBerth) aside += (apart > 0.05f ? off / -apart : later ? Node.Right : -Node.Right) * ((StandingBerth - apart) / 2);
        }
        return aside.LengthSquared() > MostAside * MostAside ? Vector3.Normalize(aside) * MostAside : aside;
    }

    bool Close(in Crowd.Body body, float reach, out Vector3 off)
    {
        off = default;
        if (body.Walker is not { Alive: true } other || other == this) return false;
        off = other.Node.Position - Node.Position;
        if (MathF.Abs(off.X) > reach || MathF.Abs(off.Z) > reach || MathF.Abs(off.Y) > 0.4f) return false;
        off.Y = 0;
        return true;
    }
}
