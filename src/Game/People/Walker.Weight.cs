namespace Pennyway;

/// What gives a body weight: it takes up and ends a turn softly, looks where it turns, leans into its steps, and is never put down with a jerk.
partial class Walker
{
    const float TurnGain = 2600, TurnBrake = 1900;                        // degrees a second, gained and lost a second
    const float GlideTime = 0.06f;                                        // seconds
    const float LeanEach = 2.6f, LeanMost = 7;                            // degrees for each metre a second gained in a second
    const float LeanPull = 150, LeanCalm = 11;                            // a spring that swings once past its rest
    const float GlanceShare = 0.5f, GlanceMost = 32, GlanceTime = 0.07f;  // of the turn still to make; degrees; seconds
    const float Still = 0.02f;                                            // degrees

    Node? spine, stature;
    Vector3 glide, glideSpeed;                                            // from where the body stands to where it shows
    float turnSpeed, turnLeft;                                            // degrees a second; degrees to the right
    int turnedAt = -1;                                                    // frame
    float gaitBefore, lean, leanSpeed, glance, glanceSpeed;

    /// One frame's turn on the way to a rotation, never faster than asked.
    Quaternion Turned(Quaternion want, float fastest)
    {
        if (turnedAt < Time.Frame - 1) turnSpeed = 0;
        turnedAt = Time.Frame;
        var left = Maths.Degrees(Node.Rotation, want);
        turnSpeed = MathF.Min(MathF.Min(fastest, turnSpeed + TurnGain * Time.Delta), MathF.Sqrt(2 * TurnBrake * left));
        turnLeft = Vector3.Dot(Vector3.Transform(Vector3.UnitZ, want), Node.Right) < 0 ? -left : left;
        return Maths.Turn(Node.Rotation, want, turnSpeed * Time.Delta);
    }

    /// Onto a spot nearby: the body is there at once, what shows of it follows within a moment.
    protected void PutDown(Vector3 at)
    {
        glide += Node.Position - at;
        Node.Position = at;
    }

    void Weigh()
    {
        var delta = Time.Delta;
        if (delta <= 0) return;
        Glide(delta);

        var gained = Math.Clamp((gaitSpeed - gaitBefore) / delta * LeanEach, -LeanMost, LeanMost);
        gaitBefore = gaitSpeed;
        leanSpeed += delta * (LeanPull * (gained - lean) - LeanCalm * leanSpeed);
        lean += delta * leanSpeed;
        var aside = turnedAt == Time.Frame ? Math.Clamp(turnLeft * GlanceShare, -GlanceMost, GlanceMost) : 0;
        glance = Maths.Damp(glance, aside, ref glanceSpeed, GlanceTime, delta);
        if (MathF.Abs(lean) < Still && MathF.Abs(glance) < Still || PosesItself || Chatting || !FindRig()) return;

        if (spine.Alive) spine.Rotation = Quaternion.CreateFromAxisAngle(Node.Right, lean * Radian) * spine.Rotation;
        if (head.Alive) head.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, glance * Radian) * head.Rotation;
    }

    const float Radian = MathF.PI / 180;

    void Glide(float delta)
    {
        if (glide == default) return;
        for (var i = 0; i < 3; i += 2)
        {
            var speed = glideSpeed[i];
            glide[i] = Maths.Damp(glide[i], 0, ref speed, GlideTime, delta);
            glideSpeed[i] = speed;
        }
        if (glide.LengthSquared() < 1e-7f) (glide, glideSpeed) = (default, default);
        ShowAt(glide);
    }

    void ShowAt(Vector3 aside)
    {
        if (!stature.Alive) stature = Node.Child(Garment.Stature);
        if (!stature.Alive) return;
        var local = Vector3.Transform(aside, Quaternion.Inverse(Node.Rotation));
        stature.LocalPosition = stature.LocalPosition with { X = local.X, Z = local.Z };
    }

    void ForgetWeight()
    {
        if (glide != default) ShowAt(default);
        (glide, glideSpeed) = (default, default);
        gaitBefore = lean = leanSpeed = glance = glanceSpeed = turnSpeed = 0;
    }
}
