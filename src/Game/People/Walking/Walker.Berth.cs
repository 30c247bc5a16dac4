namespace Pennyway;

/// People who come close are shown a little further apart than they are, as if they turned a shoulder to each other.
partial class Walker
{
    const float Berth = 0.54f, StandingBerth = 0.52f, MostAside = 0.28f;  // metres
    const float Head = 0.5f, Deep = 1.7f, Sight = 4.5f;                   // metres: with hair; further before or behind, heads show over each other; from the eye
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
        if (aside == default) aside = FromBehind();
        return aside.LengthSquared() > MostAside * MostAside ? Vector3.Normalize(aside) * MostAside : aside;
    }

    /// Of two who stand one behind the other, as the player sees it, each leans a little out of the way.
    Vector3 FromBehind()
    {
        if (Camera.Main is not { } eye) return default;
        var (from, here, aside) = (eye.Node.Position, Node.Position, 0f);
        if (MathF.Abs(here.X - from.X) > Sight || MathF.Abs(here.Y - from.Y) > Sight) return default;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == this || Walking(other.travel)) continue;
            var there = other.Node.Position;
            if (MathF.Abs(there.Z - here.Z) > Deep || MathF.Abs(there.Y - here.Y) > 0.4f) continue;
            var off = here.X - from.X - (there.X - from.X) * (here.Z - from.Z) / (there.Z - from.Z);
            if (MathF.Abs(off) < Head) aside += (off > 0 || off == 0 && here.Z > there.Z ? Head - off : -Head - off) / 2;
        }
        return new(Math.Clamp(aside, -MostAside, MostAside), 0, 0);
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
