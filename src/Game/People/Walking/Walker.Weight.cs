namespace Pennyway;

/// What gives a body weight: it takes up and ends a turn softly, looks where it turns, leans into its steps, and is never put down with a jerk.
partial class Walker
{
    const float TurnGain = 2600, TurnBrake = 1900;                        // degrees a second, gained and lost a second
    const float GlideTime = 0.06f, CoastTime = 0.25f;                     // seconds
    const float LeanEach = 2.6f, LeanMost = 7;                            // degrees for each metre a second gained in a second
    const float LeanPull = 150, LeanCalm = 11;                            // a spring that swings once past its rest
    const float LongestSwing = 0.05f;                                     // seconds; a spring leaps about in longer ones
    const float GlanceShare = 0.5f, GlanceMost = 32, GlanceTime = 0.07f;  // of the turn still to make; degrees; seconds
    const float BackMost = 62, BackTime = 0.18f;                          // degrees that a head turns over the shoulder; seconds
    const float Still = 0.02f;                                            // degrees

    const float Fastest = 4, Sudden = 0.6f;                               // metres a second: nobody walks faster; a stop from this is softened

    Node? spine, stature, shadow;
    Vector3 shownAside;
    Vector3 glide, glideSpeed;                                            // from where the body stands to where it shows
    float turnSpeed, turnLeft;                                            // degrees a second; degrees to the right
    bool coasts;
    int turnedAt = -1;                                                    // frame
    float looksBackUntil;
    Vector3? looksTo;
    float speedBefore, lean, leanSpeed, glance, glanceSpeed;
    Vector3 stood, travel;                                                // where the body was a frame ago; metres a second since then

    /// Metres a second, on the ground.
    public Vector3 Travel => travel;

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
    protected void PutDown(Vector3 at, bool softly = false)
    {
        coasts |= softly;
        glide += Node.Position - at;
        stood += at - Node.Position;
        Node.Position = at;
    }

    void Weigh()
    {
        var delta = Time.Delta;
        if (delta <= 0) return;
        var before = travel;
        travel = Crowd.Flat(Node.Position - stood) / delta;
        stood = Node.Position;
        if (travel.LengthSquared() > Fastest * Fastest) travel = default;  // put somewhere else
        else if (!Walking(travel) && before.LengthSquared() > Sudden * Sudden)
        {
            glideSpeed += before;                                         // nobody stops dead in full stride
            coasts = true;
        }
        Glide(delta);
        GiveWay(delta);
        ShowAside(glide + berth);

        var speed = travel.Length();
        var gained = Math.Clamp((speed - speedBefore) / delta * LeanEach, -LeanMost, LeanMost);
        speedBefore = speed;
        var swing = MathF.Min(delta, LongestSwing);
        leanSpeed += swing * (LeanPull * (gained - lean) - LeanCalm * leanSpeed);
        lean += swing * leanSpeed;
        var back = Time.Now < looksBackUntil;
        var aside = back ? LooksAside() : turnedAt == Time.Frame ? Math.Clamp(turnLeft * GlanceShare, -GlanceMost, GlanceMost) : 0;
        glance = Maths.Damp(glance, aside, ref glanceSpeed, back ? BackTime : GlanceTime, delta);
        if (MathF.Abs(lean) < Still && MathF.Abs(glance) < Still || PosesItself || Chatting || !FindRig()) return;

        if (spine.Alive) spine.Rotation = Quaternion.CreateFromAxisAngle(Node.Right, lean * Radian) * spine.Rotation;
        if (head.Alive) head.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, glance * Radian) * head.Rotation;
    }

    const float Radian = MathF.PI / 180;

    /// Goes on its way with the face to the player.
    public void LookBack(float seconds) => LookTo(null, seconds);

    /// Turns the head to a point; null: to the player.
    public void LookTo(Vector3? at, float seconds) => (looksTo, looksBackUntil) = (at, Time.Now + seconds);

    float LooksAside()
    {
        if ((looksTo ?? Camera.Main?.Node.Position) is not { } at) return 0;
        var to = at - Node.Position;
        return Math.Clamp(MathF.Atan2(Vector3.Dot(to, Node.Right), Vector3.Dot(to, Node.Forward)) / Radian, -BackMost, BackMost);
    }

    void Glide(float delta)
    {
        if (glide == default && glideSpeed == default) return;
        glide = Sprung(glide, default, ref glideSpeed, coasts ? CoastTime : GlideTime, delta);
        if (glide.LengthSquared() < 1e-7f && glideSpeed.LengthSquared() < 1e-4f) (glide, glideSpeed, coasts) = (default, default, false);
    }

    /// Comes to rest in about `seconds`; with speed enough it swings out first.
    static Vector3 Sprung(Vector3 from, Vector3 to, ref Vector3 speed, float seconds, float delta)
    {
        float pull = 2 / seconds, x = pull * delta, fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var away = from - to;
        var push = (speed + pull * away) * delta;
        speed = (speed - pull * push) * fade;
        return to + (away + push) * fade;
    }

    void ShowAside(Vector3 aside)
    {
        if (aside == default && shownAside == default) return;
        shownAside = aside;
        FindStature();
        var local = Vector3.Transform(aside, Quaternion.Inverse(Node.Rotation));
        if (stature.Alive) stature.LocalPosition = stature.LocalPosition with { X = local.X, Z = local.Z };
        if (shadow.Alive) shadow.LocalPosition = shadow.LocalPosition with { X = local.X, Z = local.Z };
    }

    /// Metres a second that the feet of this body cover: a big build takes big steps.
    float Cover
    {
        get
        {
            FindStature();
            return stature.Alive ? WalkStride * stature.Scale.Z : WalkStride;
        }
    }

    void FindStature()
    {
        if (!stature.Alive) (stature, shadow) = (Node.Child(Garment.Stature), Node.Child("Shadow"));
    }

    void ForgetWeight()
    {
        ShowAside(default);
        (glide, glideSpeed, berth, berthSpeed, travel, stood) = (default, default, default, default, default, Node.Position);
        speedBefore = lean = leanSpeed = glance = glanceSpeed = turnSpeed = looksBackUntil = 0;
    }
}
