namespace Pennyway;

/// Whoever is greeted or called stops, turns to the other, and goes back to what they did.
public sealed class Attention(Walker who)
{
    const float Turns = 330, TurnsBack = 260, Over = 0.5f;                // degrees a second, degrees
    const float Rises = 3, Sinks = 2.5f, HeadShare = 0.32f;               // of the head's turn: a second, and of the way to the other's face

    float until = -1, head;
    Vector3 viewer;
    Quaternion rest = Quaternion.Identity;
    bool returning;

    public float LastAt { get; set; } = -100;
    public bool Given => Time.Now < until;
    /// Or has just been.
    internal bool Lingers => head > 0;

    public bool Greet(Vector3 viewer, float seconds)
    {
        if (!TurnTo(viewer, seconds, Walker.WaveState)) return false;
        LastAt = Time.Now;
        return true;
    }

    /// Leaves what it did for so long, and faces somebody.
    public bool TurnTo(Vector3 viewer, float seconds, string gesture)
    {
        if (!who.Greetable) return false;
        if (!Given && !returning) rest = who.Node.Rotation;
        (this.viewer, returning, until) = (viewer, true, Time.Now + seconds);
        who.HoldPose(true);
        who.Play(gesture);
        return true;
    }

    /// `steered`: a walk has taken the body over.
    internal void Step(bool steered)
    {
        var delta = Time.Delta;
        if (Given)
        {
            var toward = Crowd.Flat(viewer - who.Node.Position);
            if (toward.LengthSquared() > 1e-4f) who.Node.Rotation = Maths.Turn(who.Node.Rotation, Maths.Look(Vector3.Normalize(toward), Vector3.UnitY), Turns * delta);
            head = Maths.Towards(head, 1, Rises * delta);
            return;
        }
        head = Maths.Towards(head, 0, Sinks * delta);
        if (!returning) return;
        if (steered)
        {
            returning = false;
            return;
        }
        who.Node.Rotation = Maths.Turn(who.Node.Rotation, rest, TurnsBack * delta);
        if (Maths.Degrees(who.Node.Rotation, rest) < Over) returning = false;
    }

    /// The head, after the pose.
    internal void Look()
    {
        if (head > 0 && who.FindRig()) who.Lean(who.HeadBone, viewer, Maths.Smooth(Math.Clamp(head, 0, 1)) * HeadShare, 1e-4f);
    }
}
