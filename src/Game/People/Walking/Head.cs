namespace Pennyway;

/// <summary>What a head says on top of any movement: a nod, shut eyes, a look up to the player.</summary>
public sealed class Head(Walker who)
{
    const float NodSeconds = 0.42f;
    const float BreathesAfter = 0.8f;                                     // seconds until a long smile moves
    const float BreathSeconds = 1.3f;
    const float BreathDegrees = 5;
    const float ShakeBeat = 0.12f;                                        // seconds

    static readonly float[] shakes = [0, 24, -18, 10, 0];                 // degrees to the right, a beat each

    float nodFrom = -1, nodDepth, nodSeconds;                             // radians
    float shakesFrom = -1;
    int nods;
    Blink? lids;
    Node? eyes;
    Vector2 gaze;                                                         // degrees that the eyes are turned: right, down

    public void Nod(int times = 1, float degrees = 13) => Nod(0, times, degrees, NodSeconds);

    void Nod(float after, int times, float degrees, float seconds) =>
        (nodFrom, nods, nodDepth, nodSeconds) = (Time.Now + after, times, degrees * MathF.PI / 180, seconds);

    /// <summary>Shakes the head to say no: only the head turns.</summary>
    public void SayNo() => shakesFrom = Time.Now;

    /// <summary>Shuts the eyes for a moment, as with somebody who smiles.</summary>
    public void ShutEyes(float seconds) => Lids?.Rest(seconds);

    Blink? Lids => lids = lids.IfAlive ?? who.Node.Find<Blink>();

    /// <summary>Parts the lips for a friendly word; 0 seconds: they close.</summary>
    public void Smile(float seconds)
    {
        if (!who.FindRig() || !who.HeadBone.Alive) return;
        if (seconds > 0) Grin.Show(who.HeadBone, seconds, 0.7f);
        else Grin.End(who.HeadBone);
    }

    /// <summary>Lets the eyes slide towards a point, a little further than the head turned; without one they come back.</summary>
    public void Glance(Vector3? at)
    {
        const float mostTurn = 2.6f;                                      // degrees on the face
        const float turnShare = 0.13f;                                    // of the way
        const float turnSeconds = 0.09f;
        if (at == null && gaze == default || !who.FindRig() || !who.HeadBone.Alive) return;
        eyes = eyes.IfAlive ?? Lids?.Node;
        if (eyes is not { } both) return;
        var want = Vector2.Zero;
        if (at is { } point)
        {
            var way = Vector3.Transform(point - both.Position, Quaternion.Conjugate(who.HeadBone.Rotation));
            want = new(MathF.Atan2(way.X, way.Z), -MathF.Atan2(way.Y, MathF.Max(new Vector2(way.X, way.Z).Length(), 0.01f)));
            want = Vector2.Clamp(want * (180 / MathF.PI * turnShare), new(-mostTurn), new(mostTurn * 0.7f));
        }
        if (want == gaze) return;
        gaze = Vector2.Lerp(gaze, want, 1 - MathF.Exp(-Time.Delta / turnSeconds));
        if ((want - gaze).LengthSquared() < 0.0004f) gaze = want;
        both.LocalRotation = Maths.Euler(gaze.Y, gaze.X, 0);
    }

    /// <summary>Beams with joy: eyes shut, mouth wide open.</summary>
    public void Beam(float seconds)
    {
        ShutEyes(seconds);
        if (who.FindRig() && who.HeadBone.Alive) Grin.Show(who.HeadBone, seconds);
        if (seconds > BreathesAfter + BreathSeconds / 2) Nod(BreathesAfter, 1, BreathDegrees, BreathSeconds);
    }

    /// <summary>Turns the face to whoever stands behind the camera.</summary>
    public void LookUp(float share)
    {
        if (who.FindRig() && Camera.Main is { } eyes) who.Lean(who.HeadBone, eyes.Node.Position, share, 1e-4f);
    }

    /// <summary>Turns the face to what lies before the body.</summary>
    public void LookOver(Vector3 thing, float share)
    {
        if (who.FindRig()) who.Lean(who.HeadBone, thing, share, 1e-4f);
    }

    /// <summary>Keeps the head from turning further than a neck does, however many things somebody minds at once.</summary>
    internal void KeepNeck()
    {
        const float most = 70 * MathF.PI / 180;
        if (!who.Rigged || !who.HeadBone.Alive) return;
        var ahead = who.HeadBone.Forward;
        var aside = MathF.Atan2(Vector3.Dot(ahead, who.Node.Right), Vector3.Dot(ahead, who.Node.Forward));
        if (MathF.Abs(aside) <= most) return;
        who.HeadBone.Turn(Quaternion.CreateFromAxisAngle(Vector3.UnitY, Math.Clamp(aside, -most, most) - aside));
    }

    /// <summary>Shakes or nods the head, after the animator and the arms.</summary>
    internal void Pose()
    {
        if (shakesFrom >= 0) ShakeHead();
        if (nodFrom < 0 || Time.Now < nodFrom) return;
        var at = (Time.Now - nodFrom) / nodSeconds;
        if (at >= nods || !who.FindRig() || !who.HeadBone.Alive)
        {
            nodFrom = -1;
            return;
        }
        var down = MathF.Sin(at * MathF.PI);
        who.HeadBone.Turn(Quaternion.CreateFromAxisAngle(who.Node.Right, nodDepth * down * down));
    }

    void ShakeHead()
    {
        var beat = (Time.Now - shakesFrom) / ShakeBeat;
        if (beat >= shakes.Length - 1 || !who.FindRig() || !who.HeadBone.Alive)
        {
            shakesFrom = -1;
            return;
        }
        var aside = float.Lerp(shakes[(int)beat], shakes[(int)beat + 1], Maths.Smooth(beat % 1));
        who.HeadBone.Turn(Quaternion.CreateFromAxisAngle(Vector3.UnitY, aside * MathF.PI / 180));
    }
}
