namespace Pennyway;

/// <summary>What both hands do on top of the animator's pose, and knees, back and head with them.</summary>
public sealed class Arms(Walker who)
{
    const float HandHaste = 45;                                           // a second: after a thing on its way
    const float EyesHaste = 4;                                            // of the head's turn
    const float KneesHaste = 5;                                           // until somebody who stops may crouch

    // Radians, of whoever stretches
    const float StretchBow = 0.26f;
    const float StretchTwist = 0.26f;

    const float UpToHead = 0.7f;                                          // of the way from a held thing up to the head

    static readonly Vector3 asideOfBody = new(-0.5f, 0.6f, 0.2f);         // of the body

    // Metres right of, over and ahead of the body
    static readonly Vector3 wavesAt = new(0.36f, 0.75f, 0.08f);           // the middle of a wave
    static readonly Vector3 wavesOut = new(0.46f, 0.7f, 0.05f);           // its outer end, as low as a child's head
    static readonly Vector3 wavesHigh = new(0.32f, 0.94f, 0.04f);         // its upper end, as high as a grown-up's face
    static readonly Vector3 wavesLow = new(0.3f, 0.72f, 0.08f);           // where there is no room: the forearm upright

    // Ways of an arm beside the body
    static readonly Vector3 upperHangs = new(0.45f, -1, 0);               // down to the elbow
    static readonly Vector3 forearmHangs = new(0.15f, -1, 0.15f);         // from the elbow on to the hand

    readonly Stance stance = new();
    readonly OpenWave wave = new();
    Node? brought;
    Vector3? heldBefore;                                                  // where the right hand is held, in the body's own frame
    bool bothMeet;                                                        // the left hand comes there too, on its own side
    float stands = 1;                                                     // 0 in passing: legs that walk neither crouch nor stretch
    float smallWave;                                                      // 1: a small wave, beside the own shoulder
    float hangs;                                                          // 1: no wave at all, but a nod
    bool waves, small, nods;
    float eyesOn, eyesTo = 1, letGoAt = -1;                               // how far the head goes with the right hand

    /// <summary>How far the body stretches, from 0 to 1, for what is too far for an arm.</summary>
    public float Stretches { get; set; }

    public bool Reaching => Right.There && !Folded;
    /// <summary>Whether both hands only rest before the body: whatever comes has them at once.</summary>
    public bool Folded { get; private set; }
    /// <summary>Whether the right hand is at something that stays behind when the body turns.</summary>
    internal bool Tied => Reaching && heldBefore == null && !brought.Alive;
    public Vector3 ReachPoint => Right.Target;
    public Vector3? Wrist => who.FindRig() ? Right.Wrist : null;

    /// <summary>The middle of each hand, where a bar or a handle lies.</summary>
    public Vector3 RightFist => FistOf(Right, 0.3f);
    public Vector3 LeftFist => FistOf(Left, -0.3f);

    Vector3 FistOf(Arm arm, float aside) =>
        who.FindRig() && arm.Fist is { } fist ? fist : Vector3.Transform(new(aside, 0.62f, 0.05f), who.Node.ToWorld);

    internal Arm Right { get; } = new(1);
    internal Arm Left { get; } = new(-1);

    /// <summary>Reaches with the right hand until told to let go.</summary>
    public void ReachFor(Vector3 point)
    {
        stance.BendFor(point.Y - who.Node.Position.Y, atOnce: !Right.Busy, who.Node);
        if (!Right.Busy) (eyesOn, stands) = (1, who.Bearing.Walks ? 0 : 1);
        RestLeftPastLegs();
        (heldBefore, bothMeet, brought, eyesTo, letGoAt, Folded) = (null, false, null, 1, -1, false);
        Right.Reach(point);
        who.HoldPose(true);
    }

    /// <summary>Holds the right hand at a place before the body, which turns and walks with it.
    /// Metres: right, up, ahead; `looks`: how far the head goes with it; `both`: the left hand meets it there.</summary>
    public void HandBefore(Vector3 place, float looks = 1, bool both = false)
    {
        ReachFor(who.FromBody(place));
        (heldBefore, bothMeet, eyesTo) = (place, both, looks);
    }

    /// <summary>Rests both hands there until the body walks, turns or gestures.</summary>
    public void Fold(Vector3 place)
    {
        HandBefore(place, looks: 0, both: true);
        Folded = true;
    }

    /// <summary>Reaches with the right hand, which lets go by itself after some seconds; 0: not at all.</summary>
    public void HandTo(Vector3 point, float seconds, float looks = 1)
    {
        ReachFor(point);
        eyesTo = looks;
        letGoAt = seconds > 0 ? Time.Now + seconds : -1;
    }

    /// <summary>Moves the hand along with a thing that is on its way somewhere.</summary>
    public void Bring(Node thing, float seconds, float looks = 1)
    {
        var from = Right.Busy ? Right.Target : thing.Position;
        HandTo(thing.Position, seconds, looks);
        Right.Reach(from);
        brought = thing;
    }

    public void LetGo()
    {
        RestLeftPastLegs();
        (brought, heldBefore, bothMeet, letGoAt, Folded) = (null, null, false, -1, false);
        Right.Rest();
        Left.Rest();
    }

    // What the left hand has comes round the legs, not through them.
    void RestLeftPastLegs()
    {
        if (bothMeet) Left.RestPast(who.FromBody(asideOfBody));
    }

    /// <summary>Reaches with the left hand, which stays at the point.</summary>
    public void ReachLeft(Vector3 point)
    {
        Left.Reach(point);
        who.HoldPose(true);
    }

    /// <summary>Moves the arms on, after the animator.</summary>
    internal void Pose()
    {
        var delta = Time.Delta;
        if (letGoAt > 0 && Time.Now >= letGoAt)
        {
            (brought, letGoAt) = (null, -1);
            Right.Rest();                                                 // the left one may have something else to do
        }
        if (Folded && (who.Bearing.Walks || who.StepTurning || who.Gestures)) LetGo();
        if (brought.Alive) Right.Reach(Vector3.Lerp(Right.Target, brought.Position, 1 - MathF.Exp(-HandHaste * delta)));
        else if (heldBefore is { } place) Right.Reach(who.FromBody(place));
        if (bothMeet && heldBefore is { } here) Left.Reach(who.FromBody(here with { X = -here.X }));
        Right.Step(delta, who.Node, heldBefore != null, brought.Alive ? 1.6f : 1);
        Left.Step(delta, who.Node, held: bothMeet);
        if (!Right.Busy && !Left.Busy)
        {
            if (!who.Attention.Lingers && !who.Posed) who.HoldPose(false);
            return;
        }
        if (!who.Figure.Alive) return;
        who.HoldPose(true);
        if (!who.FindRig()) return;

        stance.Step(delta);
        stands = Maths.Towards(stands, who.Bearing.Walks ? 0 : 1, KneesHaste * delta);
        eyesOn = Maths.Towards(eyesOn, eyesTo, EyesHaste * delta);
        if (!who.Posed) stance.Pose(who.Node, Right.StretchShare * stands);
        var bows = Right.StretchShare * who.Bearing.RoomToBow;
        who.Lean(who.ChestBone, Right.At, bows * (0.18f + 0.16f * stance.Squat), 1e-4f);
        who.Lean(who.HeadBone, BowTarget(Right.At), bows * eyesOn * 0.45f, 1e-4f);
        who.Lean(who.ChestBone, Left.At, Left.StretchShare * 0.14f, 1e-4f);
        who.Lean(who.HeadBone, Left.At, Left.StretchShare * 0.12f, 1e-4f);
        Stretch(Maths.Smooth(Stretches));
        Right.Put(who.Node, Right.Past(who, Right.At), Right.StretchShare);
        Left.Put(who.Node, Left.Past(who, Left.At), Left.StretchShare);
    }

    /// <summary>Waves, or stops. With somebody beside the waving hand, or before or behind it in the picture, it waves lower from then on,
    /// beside the own shoulder. Where that doesn't fit either, as with a child there, the head nods instead.</summary>
    internal void Wave(bool on)
    {
        const float shrinkSpeed = 4;                                      // a second
        const float bowDegrees = 17;
        var second = on && waves;                                         // or a later frame: then it has its side
        small = second && (small || Taken(wavesAt) || Taken(wavesOut) || Taken(wavesHigh));
        smallWave = Maths.Towards(smallWave, small ? 1 : 0, shrinkSpeed * Time.Delta);
        var nodded = nods;
        nods = small && (nods || !LowFits());
        if (nods && !nodded) who.Head.Nod(2, bowDegrees);
        hangs = Maths.Towards(hangs, nods ? 1 : 0, shrinkSpeed * Time.Delta);
        waves = on;
        if (on) Right.Spread();
        if (on && smallWave > 0 && Right.Fist is { } hand) WaveLow(hand);
        if (hangs > 0) Right.Hang(who.Node, upperHangs, forearmHangs, Maths.Smooth(hangs) * (1 - Right.StretchShare));

        bool Taken(Vector3 place)
        {
            const float swingWidth = 0.12f;                               // metres, with half the hand
            var hand = who.FromBody(wave.Turned(place));
            return HandsOff.Past(who, hand) != hand || HandsOff.Covers(who, wave.Seen(hand, who.Bearing.Skull, who.Node), swingWidth);
        }
    }

    bool LowFits()
    {
        const float swingWidth = 0.06f;                                   // metres, with half the hand
        const float givesWayWithin = 0.08f;                               // metres: more, and it would lie on the own chest
        var hand = who.FromBody(wave.Turned(wavesLow));
        return Vector3.Distance(HandsOff.Past(who, hand), hand) < givesWayWithin && !HandsOff.Covers(who, hand, swingWidth);
    }

    // The open hand tilts to and fro, as a wide wave would swing now.
    void WaveLow(Vector3 hand)
    {
        const float risesFrom = 0.4f;                                     // metres over the feet, from where a hand is on its way up
        const float waveHeight = 0.55f;                                   // metres over the feet, where a hand waves
        const float swayWidth = 0.05f;                                    // metres to each side
        const float tilts = 12;                                           // radians a metre of it
        const float outwards = 0.3f;                                      // radians that it always tilts outwards
        const float halfHand = 0.06f;                                     // metres, of the hand
        const float ownSide = 0.08f;                                      // metres right of the middle: not on the other shoulder
        const float beforeBody = 0.12f;                                   // metres before the body's middle: not on the own cheek
        var raisedHeight = Maths.Smooth((hand.Y - who.Node.Position.Y - risesFrom) / (waveHeight - risesFrom)) * Maths.Smooth(smallWave);
        var sway = Math.Clamp(OfBody(hand).X - wavesAt.X, -swayWidth, swayWidth);
        var tips = new Vector3(0, halfHand, 0);
        var low = who.FromBody(Vector3.Max(wave.Turned(wavesLow), new(ownSide, 0, beforeBody)) + new Vector3(sway, 0, 0));
        low = Right.Past(who, wave.Seen(low + tips, who.Bearing.Skull, who.Node) - tips);
        Right.Put(who.Node, who.FromBody(Vector3.Max(OfBody(low), new(ownSide, 0, beforeBody))), raisedHeight);
        Right.KeepOff(who.Bearing.Skull, halfHand);
        Right.ShowPalm(who.Node, tilts * sway + outwards, raisedHeight);
    }

    // Metres right of, over and ahead of the body.
    Vector3 OfBody(Vector3 place) => Vector3.Transform(place - who.FromBody(default), Quaternion.Conjugate(who.Node.Rotation));

    /// <summary>Moves the hands round others where the player sees it, after everything else that moves them.
    /// `busy`: the right hand stays on what it holds.</summary>
    internal void GoRound(bool busy = false)
    {
        const float fromEye = 4.5f;                                       // metres from the eye
        if (Camera.Main is not { } eye || MathF.Abs(eye.Node.Position.X - who.Node.Position.X) > fromEye) return;
        wave.Show(Right, who.Node, who.Bearing.Skull, waves && !busy, free: busy ? 0 : 1 - smallWave);
        Right.GoRound(who);
        Left.GoRound(who);
    }

    // Over what is held before the body nobody bows so low that the mouth is hidden.
    Vector3 BowTarget(Vector3 thing)
    {
        if (heldBefore == null || !who.HeadBone.Alive) return thing;
        return thing with { Y = float.Lerp(thing.Y, who.HeadBone.Position.Y, UpToHead) };
    }

    // The right shoulder comes forward; the face stays where it is.
    void Stretch(float share)
    {
        if (share <= 0 || !who.SpineBone.Alive || !who.ChestBone.Alive || !who.HeadBone.Alive) return;
        var face = who.HeadBone.Rotation;
        // half at each joint, so that a print on the shirt isn't wrung
        var bow = Quaternion.CreateFromAxisAngle(who.Node.Right, StretchBow / 2 * share);
        var half = bow * Quaternion.CreateFromAxisAngle(who.Node.Up, -StretchTwist / 2 * share);
        who.SpineBone.Turn(half);
        who.ChestBone.Turn(half);
        who.HeadBone.Rotation = face;
    }

    /// <summary>Puts a hand at a point for this frame; answers where it really is, as arms are short.</summary>
    public Vector3 RaiseHand(Vector3 point, bool left = false)
    {
        if (!who.FindRig()) return point;
        var arm = left ? Left : Right;
        arm.Put(who.Node, point);
        arm.GoRound(who);
        return left ? LeftFist : RightFist;
    }

    /// <summary>Takes hold of a body's arms when it is put into service.</summary>
    internal void Bind(Animator body)
    {
        Right.Bind(body);
        Left.Bind(body);
        stance.Bind(body);
    }
}
