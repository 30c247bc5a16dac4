namespace Pennyway;

/// <summary>Whom somebody on foot minds: whoever is greeted or called stops, turns to the other, and goes back to what they did.</summary>
public sealed class Attention(Walker who)
{
    const float TurnSpeed = 330;                                          // degrees a second
    const float TurnBackSpeed = 260;                                      // degrees a second
    const float ReturnedWithin = 0.5f;                                    // degrees
    const float FacesWithin = 50;                                         // degrees from the other's face: there the gesture begins
    const float RiseSpeed = 3;                                            // of the head's turn, a second
    const float SinkSpeed = 2.5f;                                         // the same, on its way back
    const float HeadShare = 0.32f;                                        // of the way to the other's face

    float until = -1, head;
    Vector3 viewer;
    Quaternion rest = Quaternion.Identity;
    bool returning, treads;
    string? gesture;                                                      // that waits until the other is in sight

    public float LastAt { get; private set; } = -100;
    public bool Given => Time.Now < until;
    /// <summary>Whether attention is given to somebody, or has just been.</summary>
    internal bool Lingers => head > 0;

    public bool Greet(Vector3 viewer, float seconds)
    {
        if (!TurnTo(viewer, seconds, Walker.WaveState)) return false;
        LastAt = Time.Now;
        return true;
    }

    /// <summary>Has this person leave what they did for so long, and face somebody.</summary>
    public bool TurnTo(Vector3 viewer, float seconds, string gesture)
    {
        if (!who.Greetable) return false;
        if (!Given && !returning) rest = who.Node.Rotation;
        (this.viewer, returning, until) = (viewer, true, Time.Now + seconds);
        who.HoldPose(true);
        var away = Maths.Degrees(who.Node.Rotation, ToViewer);
        treads = away > Walker.StepTurnAngle && who.MayStep();
        this.gesture = treads ? gesture : null;
        if (treads) until += (away - FacesWithin) / TurnSpeed;
        else who.Play(gesture);
        return true;
    }

    Quaternion ToViewer
    {
        get
        {
            var toward = Crowd.Flat(viewer - who.Node.Position);
            return toward.LengthSquared() > 1e-4f ? Maths.Look(Vector3.Normalize(toward), Vector3.UnitY) : who.Node.Rotation;
        }
    }

    /// <summary>Turns the body on to whom it minds. `steered`: a walk has taken the body over.</summary>
    internal void Step(bool steered)
    {
        var delta = Time.Delta;
        if (Given)
        {
            TurnRound(ToViewer, TurnSpeed);
            head = Maths.Towards(head, 1, RiseSpeed * delta);
            return;
        }
        head = Maths.Towards(head, 0, SinkSpeed * delta);
        gesture = null;
        if (!returning) return;
        if (steered)
        {
            returning = treads = false;
            return;
        }
        treads |= Maths.Degrees(who.Node.Rotation, rest) > Walker.StepTurnAngle && who.MayStep();
        TurnRound(rest, TurnBackSpeed);
        if (Maths.Degrees(who.Node.Rotation, rest) < ReturnedWithin) returning = false;
    }

    // Far round with small steps, the last bit on standing feet.
    void TurnRound(Quaternion want, float fastest)
    {
        who.Node.Rotation = who.Bearing.Turned(want, fastest);
        if (!treads) return;
        if (Maths.Degrees(who.Node.Rotation, want) > FacesWithin)
        {
            who.Tread();
            return;
        }
        treads = false;
        if (gesture is { } waited) who.Play(waited);
        else who.StopTreading();
        gesture = null;
    }

    /// <summary>Turns the head to the person who has the attention, after the pose.</summary>
    internal void Look()
    {
        if (head > 0 && who.FindRig()) who.Lean(who.HeadBone, viewer, Maths.Smooth(Math.Clamp(head, 0, 1)) * HeadShare, 1e-4f);
    }
}
