namespace Pennyway;

/// What gives a body weight: it is never put down nor stopped with a jerk, and back and head follow its steps.
partial class Walker
{
    const float GlideTime = 0.06f, CoastTime = 0.25f;                     // seconds
    const float Fastest = 4, Sudden = 0.6f;                               // metres a second: nobody walks faster; a stop from this is softened

    readonly Posture posture = new();
    Node? spine, stature, shadow;
    Vector3 shownAside;
    Vector3 glide, glideSpeed;                                            // from where the body stands to where it shows
    bool coasts;
    Vector3 stood, travel;                                                // where the body was a frame ago; metres a second since then

    /// Metres a second, on the ground.
    public Vector3 Travel => travel;

    /// Onto a spot nearby: the body is there at once, what shows of it follows within a moment.
    public void PutDown(Vector3 at, bool softly = false)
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

        if (posture.Step(Node, travel.Length(), delta) && !PosesItself && !Chatting && FindRig()) posture.Pose(Node, spine, head);
    }

    /// Goes on its way with the face to the player.
    public void LookBack(float seconds) => posture.LookTo(null, seconds);

    /// Turns the head to a point; null: to the player.
    public void LookTo(Vector3? at, float seconds) => posture.LookTo(at, seconds);

    void Glide(float delta)
    {
        if (glide == default && glideSpeed == default) return;
        glide = Sprung(glide, default, ref glideSpeed, coasts ? CoastTime : GlideTime, delta);
        if (glide.LengthSquared() < 1e-7f && glideSpeed.LengthSquared() < 1e-4f) (glide, glideSpeed, coasts) = (default, default, false);
    }

    /// Comes to rest in about `seconds`; with speed enough it swings out first.
    internal static Vector3 Sprung(Vector3 from, Vector3 to, ref Vector3 speed, float seconds, float delta)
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
        posture.Forget();
    }
}
