namespace Pennyway;

/// <summary>Back and head of somebody on foot: takes up and ends a turn softly, looks where it turns, and leans into its steps.</summary>
sealed class Posture
{
    const float TurnGain = 2600;                                          // degrees a second, gained a second
    const float TurnBrake = 1900;                                         // degrees a second, lost a second
    const float HalfRound = 145;                                          // degrees
    const float ByBack = 0.3f;                                            // cosine from which on a turn shows nothing but the back

    // Leaning into the steps
    const float LeanEach = 2.6f;                                          // degrees for each metre a second gained in a second
    const float LeanMost = 7;                                             // degrees
    const float LeanPull = 150;                                           // a spring that swings once past its rest
    const float LeanCalm = 11;

    // Turning the head
    const float GlanceShare = 0.5f;                                       // of the turn still to make
    const float GlanceMost = 32;                                          // degrees
    const float GlanceTime = 0.07f;                                       // seconds
    const float BackMost = 62;                                            // degrees over the shoulder
    const float BackTime = 0.18f;                                         // seconds
    const float WalksFrom = 0.3f;                                         // metres a second
    const float OpenMost = 26;                                            // degrees that who walks past turns the face to the player
    const float BehindFrom = 125;                                         // degrees: from there on the player sees only the back
    const float FaceMost = 66;                                            // degrees that a face turns away from the player
    const float EyesLead = 15;                                            // degrees still to turn
    const float StillWithin = 0.02f;                                      // degrees

    // Looking down
    const float EyeHeight = 0.95f;                                        // metres over the floor
    const float BowsBelow = 0.6f;                                         // metres over the floor: what is lower is looked down to
    const float BowShare = 0.8f;                                          // of the way down to it that the head bows
    const float BowMost = 24;                                             // degrees that it bows at most

    // Standing on one leg
    const float StandsBelow = 0.05f;                                      // metres a second
    const float ShiftTime = 0.42f;                                        // seconds from one leg to the other
    const float OffTime = 0.12f;                                          // seconds until it is off again
    const float LeastRest = 2.5f;                                         // seconds on one leg
    const float MostRest = 7;                                             // seconds
    const float HipsAside = 0.042f;                                       // metres
    const float TiltDegrees = 7;                                          // degrees that the back bends over the standing leg
    const float TurnDegrees = 5;                                          // degrees that the back turns
    const float UprightShare = 0.7f;                                      // of that the head stays as it was

    const float Degree = MathF.PI / 180;

    float turnSpeed;                                                      // degrees a second
    float turnLeft;                                                       // degrees to the right
    float byFront;                                                        // 1 or −1: that way round, although it is longer
    int turnedAt = -1;                                                    // frame
    float looksUntil;
    Vector3? looksTo;
    Node? watched;
    bool watchesPerson;                                                   // is watched, and looked in the face
    float bow, bowSpeed;                                                  // degrees down
    float speedBefore, lean, leanSpeed, glance, glanceSpeed;
    float weight, weightSpeed, weightTo, shiftsAt;                        // on the left leg −1, on the right 1

    /// <summary>One frame's turn on the way to a rotation, never faster than asked.
    /// `shows`: whoever turns right round does so with the face to the player, not the back.</summary>
    public Quaternion Turned(Node body, Quaternion want, float fastest, bool shows)
    {
        if (turnedAt < Time.Frame - 1) turnSpeed = byFront = 0;
        turnedAt = Time.Frame;
        var yaw = Maths.Yaw(body.Forward);
        turnLeft = MathF.IEEERemainder(Maths.Yaw(Vector3.Transform(Vector3.UnitZ, want)) - yaw, 360);
        if (shows && MathF.Abs(turnLeft) > HalfRound && MathF.Cos((yaw + turnLeft / 2) * Degree) > ByBack) byFront = -MathF.Sign(turnLeft);
        if (byFront * turnLeft >= 0) byFront = 0;
        turnLeft += 360 * byFront;
        var left = MathF.Abs(turnLeft);
        turnSpeed = MathF.Min(MathF.Min(fastest, turnSpeed + TurnGain * Time.Delta), MathF.Sqrt(2 * TurnBrake * left));
        if (byFront == 0) return Maths.Turn(body.Rotation, want, turnSpeed * Time.Delta);
        return Maths.Euler(0, byFront * turnSpeed * Time.Delta, 0) * body.Rotation;
    }

    /// <summary>Turns the head to a point; null: to the player.</summary>
    public void LookTo(Vector3? at, float seconds) => (looksTo, watched, looksUntil) = (at, null, Time.Now + seconds);

    /// <summary>Follows somebody or something with the eyes: down to an animal, across to a face.</summary>
    public void Watch(Node sight, float seconds)
    {
        (looksTo, watched, looksUntil) = (sight.Position, sight, Time.Now + seconds);
        watchesPerson = sight.Get<Walker>().Alive;
    }

    /// <summary>The point where the eyes are before the head gets there; null: straight ahead.</summary>
    public Vector3? Sight(Node body)
    {
        var face = new Vector3(0, EyeHeight, 0);
        if (Time.Now < looksUntil)
        {
            if (looksTo is not { } at) return Camera.Main?.Node.Position;
            return watchesPerson && watched.Alive ? at + face : at;
        }
        if (turnedAt != Time.Frame || MathF.Abs(turnLeft) <= EyesLead) return null;
        return body.Position + face + Vector3.Transform(body.Forward, Maths.Euler(0, turnLeft, 0));
    }

    /// <summary>Works out lean and look for this frame.
    /// `speed`: metres a second over the ground. False when nothing of it would show.</summary>
    public bool Step(Node body, float speed, float delta)
    {
        var gained = Math.Clamp((speed - speedBefore) / delta * LeanEach, -LeanMost, LeanMost);
        speedBefore = speed;
        Maths.Swing(ref lean, ref leanSpeed, gained, LeanPull, LeanCalm, delta);

        ShiftWeight(speed, delta);
        var looks = Time.Now < looksUntil;
        if (looks && watched.Alive) looksTo = watched.Position;
        var aside = HeadAside(looks, body);
        if (looks && looksTo != null) aside = KeepFace(aside, AngleTo(null, body));
        if (!looks && speed > WalksFrom) aside = OpenFace(aside, AngleTo(null, body));
        glance = Maths.Damp(glance, aside, ref glanceSpeed, looks ? BackTime : GlanceTime, delta);
        Bow(looks && watched.Alive ? DownTo(watched, body) : 0, delta);
        return MathF.Abs(lean) >= StillWithin || MathF.Abs(glance) >= StillWithin || bow >= StillWithin || weight != 0;
    }

    float HeadAside(bool looks, Node body)
    {
        if (looks) return Math.Clamp(AngleTo(looksTo, body), -BackMost, BackMost);
        return turnedAt == Time.Frame ? Math.Clamp(turnLeft * GlanceShare, -GlanceMost, GlanceMost) : 0;
    }

    // A face that the player sees isn't turned away for a look at somebody.
    static float KeepFace(float aside, float player) =>
        MathF.Abs(player) < FaceMost ? Math.Clamp(aside, player - FaceMost, player + FaceMost) : aside;

    // How far a face opens to the player: whoever walks past turns it a little.
    static float OpenFace(float aside, float player) =>
        MathF.Abs(player) < BehindFrom ? Math.Clamp(aside + Math.Clamp(player, -OpenMost, OpenMost), -GlanceMost, GlanceMost) : aside;

    // Nobody stands on both legs for long.
    void ShiftWeight(float speed, float delta)
    {
        var stands = speed < StandsBelow && turnedAt < Time.Frame - 1;
        if (!stands) (weightTo, shiftsAt) = (0, 0);
        else if (Time.Now >= shiftsAt)
        {
            if (shiftsAt > 0) weightTo = OtherLeg();
            var onBoth = weightTo == 0;
            shiftsAt = Time.Now + Dice.Free.Range(onBoth ? LeastRest / 4 : LeastRest, onBoth ? LeastRest : MostRest);
        }
        if (weightTo == 0 && MathF.Abs(weight) < 0.002f) weight = weightSpeed = 0;
        else weight = Maths.Damp(weight, weightTo, ref weightSpeed, stands ? ShiftTime : OffTime, delta);
    }

    float OtherLeg()
    {
        var right = weightTo == 0 ? Dice.Free.Value() < 0.5f : weightTo < 0;
        var share = Dice.Free.Range(0.5f, 1);
        return right ? share : -share;
    }

    void Bow(float down, float delta)
    {
        if (down == 0 && bow < StillWithin) bow = bowSpeed = 0;
        else bow = Maths.Damp(bow, down, ref bowSpeed, BackTime, delta);
    }

    float DownTo(Node low, Node body)
    {
        if (watchesPerson) return 0;
        var off = low.Position - body.Position;
        return off.Y > BowsBelow ? 0 : Math.Clamp(MathF.Atan2(EyeHeight - off.Y, Crowd.Flat(off).Length()) / Degree * BowShare, 0, BowMost);
    }

    // Degrees to the right; null: to the player.
    static float AngleTo(Vector3? point, Node body)
    {
        if ((point ?? Camera.Main?.Node.Position) is not { } at) return 0;
        var to = at - body.Position;
        return MathF.Atan2(Vector3.Dot(to, body.Right), Vector3.Dot(to, body.Forward)) / Degree;
    }

    /// <summary>Bends back and head, on top of the animator's pose.</summary>
    public void Pose(Node body, Node? spine, Node? head)
    {
        var (aside, sways) = (body.Right, Quaternion.Identity);
        if (weight != 0 && spine is { Alive: true, Parent: { } hips })
        {   // feet stay where they are: the hips go over one of them, the back bends the other way, and the head stays upright
            hips.LocalPosition += new Vector3(HipsAside * weight, 0, 0);
            var turns = Quaternion.CreateFromAxisAngle(Vector3.UnitY, TurnDegrees * weight * Degree);
            sways = turns * Quaternion.CreateFromAxisAngle(body.Forward, TiltDegrees * weight * Degree);
        }
        if (spine.Alive) spine.Turn(Quaternion.CreateFromAxisAngle(aside, lean * Degree) * sways);
        if (!head.Alive) return;
        var looks = Quaternion.CreateFromAxisAngle(Vector3.UnitY, glance * Degree) * Quaternion.CreateFromAxisAngle(aside, bow * Degree);
        head.Turn(looks * Quaternion.Slerp(Quaternion.Identity, Quaternion.Conjugate(sways), UprightShare));
    }

    public void Forget()
    {
        speedBefore = lean = leanSpeed = turnSpeed = 0;
        glance = glanceSpeed = bow = bowSpeed = looksUntil = 0;
        weight = weightSpeed = weightTo = shiftsAt = 0;
    }
}
