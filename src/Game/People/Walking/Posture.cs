namespace Pennyway;

/// Back and head of somebody on foot: takes up and ends a turn softly, looks where it turns, and leans into its steps.
sealed class Posture
{
    const float TurnGain = 2600, TurnBrake = 1900;                        // degrees a second, gained and lost a second
    const float LeanEach = 2.6f, LeanMost = 7;                            // degrees for each metre a second gained in a second
    const float LeanPull = 150, LeanCalm = 11;                            // a spring that swings once past its rest
    const float GlanceShare = 0.5f;                                       // of the turn still to make
    const float GlanceMost = 32;                                          // degrees
    const float GlanceTime = 0.07f;                                       // seconds
    const float BackMost = 62, BackTime = 0.18f;                          // degrees that a head turns over the shoulder; seconds
    const float Walks = 0.3f, OpenMost = 26, Behind = 125;                // metres a second; degrees that who walks past turns the face to the player, and from where on it shows its back
    const float FaceMost = 66;                                            // degrees that a face which the player sees turns away for a look at somebody
    const float HalfRound = 145, ByBack = 0.3f;                           // degrees; cosine from which on a turn shows nothing but the back
    const float EyesLead = 15;                                            // degrees still to turn
    const float Still = 0.02f;                                            // degrees
    const float Eyes = 0.95f, Low = 0.6f, Bows = 0.8f, BowMost = 24;      // metres over the floor; what is lower is looked down to, so much of the way and so many degrees at most
    const float Stands = 0.05f, ShiftTime = 0.42f, OffTime = 0.12f;        // metres a second; seconds from one leg to the other, and until it is off again
    const float LeastRest = 2.5f, MostRest = 7;                           // seconds on one leg
    const float HipsAside = 0.042f, Tilts = 7, Turns = 5;              // metres; degrees that the back bends over the standing leg, and turns
    const float Upright = 0.7f;                                           // of that the head stays as it was
    const float Radian = MathF.PI / 180;

    float turnSpeed, turnLeft, byFront;                                   // degrees a second; degrees to the right; 1 or −1: that way round, although it is longer
    int turnedAt = -1;                                                    // frame
    float looksUntil;
    Vector3? looksTo;
    Node? watched;
    bool person;                                                          // is watched, and looked in the face
    float bow, bowSpeed;                                                  // degrees down
    float speedBefore, lean, leanSpeed, glance, glanceSpeed;
    float weight, weightSpeed, weightTo, shiftsAt;                        // on the left leg −1, on the right 1

    /// One frame's turn on the way to a rotation, never faster than asked. `shows`: who turns right round does so with the face to the player, not the back.
    public Quaternion Turned(Node body, Quaternion want, float fastest, bool shows)
    {
        if (turnedAt < Time.Frame - 1) turnSpeed = byFront = 0;
        turnedAt = Time.Frame;
        var yaw = Maths.Yaw(body.Forward);
        turnLeft = MathF.IEEERemainder(Maths.Yaw(Vector3.Transform(Vector3.UnitZ, want)) - yaw, 360);
        if (shows && MathF.Abs(turnLeft) > HalfRound && MathF.Cos((yaw + turnLeft / 2) * Radian) > ByBack) byFront = -MathF.Sign(turnLeft);
        if (byFront * turnLeft >= 0) byFront = 0;
        turnLeft += 360 * byFront;
        var left = MathF.Abs(turnLeft);
        turnSpeed = MathF.Min(MathF.Min(fastest, turnSpeed + TurnGain * Time.Delta), MathF.Sqrt(2 * TurnBrake * left));
        return byFront == 0 ? Maths.Turn(body.Rotation, want, turnSpeed * Time.Delta) : Maths.Euler(0, byFront * turnSpeed * Time.Delta, 0) * body.Rotation;
    }

    /// Turns the head to a point; null: to the player.
    public void LookTo(Vector3? at, float seconds) => (looksTo, watched, looksUntil) = (at, null, Time.Now + seconds);

    /// Goes along with it: down to an animal, across to a face.
    public void Watch(Node sight, float seconds) => (looksTo, watched, person, looksUntil) = (sight.Position, sight, sight.Get<Walker>().Alive, Time.Now + seconds);

    /// Where the eyes are before the head gets there; null: straight ahead.
    public Vector3? Sight(Node body)
    {
        var face = new Vector3(0, Eyes, 0);
        if (Time.Now < looksUntil) return looksTo is { } at ? person && watched.Alive ? at + face : at : Camera.Main?.Node.Position;
        return turnedAt == Time.Frame && MathF.Abs(turnLeft) > EyesLead ? body.Position + face + Vector3.Transform(body.Forward, Maths.Euler(0, turnLeft, 0)) : null;
    }

    /// `speed`: metres a second over the ground. False when nothing of it would show.
    public bool Step(Node body, float speed, float delta)
    {
        var gained = Math.Clamp((speed - speedBefore) / delta * LeanEach, -LeanMost, LeanMost);
        speedBefore = speed;
        Maths.Swing(ref lean, ref leanSpeed, gained, LeanPull, LeanCalm, delta);

        ShiftWeight(speed, delta);
        var looks = Time.Now < looksUntil;
        if (looks && watched.Alive) looksTo = watched.Position;
        var aside = looks ? Math.Clamp(AngleTo(looksTo, body), -BackMost, BackMost) : turnedAt == Time.Frame ? Math.Clamp(turnLeft * GlanceShare, -GlanceMost, GlanceMost) : 0;
        if (looks && looksTo != null && AngleTo(null, body) is > -FaceMost and < FaceMost and var seen) aside = Math.Clamp(aside, seen - FaceMost, seen + FaceMost);
        if (!looks && speed > Walks && AngleTo(null, body) is > -Behind and < Behind and var player) aside = Math.Clamp(aside + Math.Clamp(player, -OpenMost, OpenMost), -GlanceMost, GlanceMost);
        glance = Maths.Damp(glance, aside, ref glanceSpeed, looks ? BackTime : GlanceTime, delta);
        Bow(looks && watched.Alive ? DownTo(watched, body) : 0, delta);
        return MathF.Abs(lean) >= Still || MathF.Abs(glance) >= Still || bow >= Still || weight != 0;
    }

    /// Nobody stands on both legs for long.
    void ShiftWeight(float speed, float delta)
    {
        var stands = speed < Stands && turnedAt < Time.Frame - 1;
        if (!stands) (weightTo, shiftsAt) = (0, 0);
        else if (Time.Now >= shiftsAt)
        {
            if (shiftsAt > 0) weightTo = (weightTo == 0 ? Dice.Free.Value() < 0.5f : weightTo < 0) ? Dice.Free.Range(0.5f, 1) : -Dice.Free.Range(0.5f, 1);
            shiftsAt = Time.Now + Dice.Free.Range(weightTo == 0 ? LeastRest / 4 : LeastRest, weightTo == 0 ? LeastRest : MostRest);
        }
        if (weightTo == 0 && MathF.Abs(weight) < 0.002f) weight = weightSpeed = 0;
        else weight = Maths.Damp(weight, weightTo, ref weightSpeed, stands ? ShiftTime : OffTime, delta);
    }

    void Bow(float down, float delta)
    {
        if (down == 0 && bow < Still) bow = bowSpeed = 0;
        else bow = Maths.Damp(bow, down, ref bowSpeed, BackTime, delta);
    }

    float DownTo(Node low, Node body)
    {
        if (person) return 0;
        var off = low.Position - body.Position;
        return off.Y > Low ? 0 : Math.Clamp(MathF.Atan2(Eyes - off.Y, Crowd.Flat(off).Length()) / Radian * Bows, 0, BowMost);
    }

    /// Degrees to the right; null: to the player.
    static float AngleTo(Vector3? point, Node body)
    {
        if ((point ?? Camera.Main?.Node.Position) is not { } at) return 0;
        var to = at - body.Position;
        return MathF.Atan2(Vector3.Dot(to, body.Right), Vector3.Dot(to, body.Forward)) / Radian;
    }

    /// On top of the animator's pose.
    public void Pose(Node body, Node? spine, Node? head)
    {
        var (aside, sways) = (body.Right, Quaternion.Identity);
        if (weight != 0 && spine is { Alive: true, Parent: { } hips })
        {   // feet stay where they are: the hips go over one of them, the back bends the other way, and the head stays upright
            hips.LocalPosition += new Vector3(HipsAside * weight, 0, 0);
            sways = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Turns * weight * Radian) * Quaternion.CreateFromAxisAngle(body.Forward, Tilts * weight * Radian);
        }
        if (spine.Alive) spine.Turn(Quaternion.CreateFromAxisAngle(aside, lean * Radian) * sways);
        if (head.Alive) head.Turn(Quaternion.CreateFromAxisAngle(Vector3.UnitY, glance * Radian) * Quaternion.CreateFromAxisAngle(aside, bow * Radian) * Quaternion.Slerp(Quaternion.Identity, Quaternion.Conjugate(sways), Upright));
    }

    public void Forget() => speedBefore = lean = leanSpeed = glance = glanceSpeed = turnSpeed = bow = bowSpeed = looksUntil = weight = weightSpeed = weightTo = shiftsAt = 0;
}
