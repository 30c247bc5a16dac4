/*
 * Adds motion on top of the pose in two stages. Before the springs run, Track measures how the
 * body moves and FollowThrough shifts the spring goals in target, which Aim must have filled by
 * then. After the springs, Apply copies their angles into scratch and calls Live, whose steps
 * change scratch alone, so no habit piles up in the springs from frame to frame. Triggers such as
 * Bat or Blink merely set a timer, which the next frames play out. Squash, blink and chatter are
 * played by Apply's own helpers, and breathPhase is shared with the chest's swelling there.
 */
namespace Pennyway;

// What the cat does without being told: breathes, blinks, twitches an ear, waves and flicks her tail, follows things with her head.
partial class CatRig
{
    /// <summary>
    /// The fields ending in T count seconds since a motion began; -1 means idle, and setting 0
    /// starts it or starts it over. The next ones hold moments on Clock.
    /// </summary>
    float eyesNow = 1, eyesVelocity, blinkT = -1, nextBlink;
    readonly float[] earT = [-1, -1], earNext = new float[2], earAmount = new float[2], earLength = new float[2];
    readonly bool[] earDouble = new bool[2];
    float squashT = -1, squashAmount, batT = -1, chatterUntil;
    float walkBlend, walkPhase, swaySeed, swayPhase, tailPhase, nextTailFlick, tailFlickT = -1, tailFlickSide = 1;
    float breathPhase, breathRate = 0.42f, breathDepth = 0.018f;
    float lookYaw, lookPitch, lookYawVelocity, lookPitchVelocity, strokeRoll;
    float turnRate, riseRate, headYawSign = 1, tailYawSign = 1;
    float reach = 1, reachBack = 1, reachVelocity, reachBackVelocity;
    bool tracked;
    Vector3 lastPosition, lastForward;

    public void Blink() => blinkT = 0;
    public void FlickEar(int side) => Twitch(side >= 0 ? 1 : 0, 25, 0.15f, twice: false);

    /// <summary>
    /// Makes the flick overdue instead of starting it, so a flick under way ends first and a raised
    /// tail holds the new one back until TailUp is under 0.1.
    /// </summary>
    public void FlickTail() => nextTailFlick = 0;

    void Twitch(int ear, float amount, float length, bool twice) =>
        (earT[ear], earAmount[ear], earLength[ear], earDouble[ear]) = (0, amount, length, twice);

    /// <summary>Presses or stretches the whole body: 0.5 at the start of a leap, 1.3 for a sneeze.</summary>
    public void Squash(float amount) => (squashT, squashAmount) = (0, amount);

    /// <summary>Lets her jaw tremble for a while, as at a bird.</summary>
    public void Chatter(float seconds) => chatterUntil = Clock + seconds;
    public void Bat() => batT = 0;

    void StartHabits()
    {
        var dice = Dice.Free;
        nextBlink = Clock + dice.Range(2f, 5f);
        earNext[0] = Clock + dice.Range(1.5f, 5f);
        earNext[1] = Clock + dice.Range(3f, 7f);
        nextTailFlick = Clock + dice.Range(4f, 9f);
        swaySeed = dice.Range(0f, 100f);
        swayPhase = dice.Range(0f, 6.28f);
    }

    // How fast the body turns and rises. A jump in place is no movement.
    void Track(float delta)
    {
        Vector3 position = Node.Position, forward = Node.Forward;
        // Without an earlier position there is nothing to compare, and a zero delta would divide
        // by zero. Snap clears tracked, so a cat put elsewhere starts afresh.
        if (tracked && delta > 0)
        {
            var moved = position - lastPosition;
            float turn = 0, rise = 0;
            // The limit is squared: a move over 0.5 in one frame counts as a jump. Turn and rise
            // then stay 0, and the smoothed rates sink towards rest.
            if (moved.LengthSquared() <= 0.25f)
            {
                turn = Math.Clamp(SignedAngle(lastForward, forward, Node.Up) / delta, -400, 400);
                rise = Math.Clamp(moved.Y / delta, -4, 4);
            }
            float share = Share(14, delta);
            turnRate += (turn - turnRate) * share;
            riseRate += (rise - riseRate) * share;
        }
        (lastPosition, lastForward, tracked) = (position, forward, true);
    }

    // Neck, head, ears and tail come after the body.
    void FollowThrough()
    {
        // These velocities are from the last frame, since the springs run after this. The minus
        // signs make neck and head lag: a bend of 200 degrees a second tips the neck by -6 and the
        // head by -9.
        float bend = velocity[(int)CatBone.Hips].X + velocity[(int)CatBone.Spine].X;
        target[(int)CatBone.Neck].X += Math.Clamp(-0.03f * bend, -10, 10);
        ref var head = ref target[(int)CatBone.Head];
        head.X += Math.Clamp(-0.045f * bend, -14, 14);
        head.Y += headYawSign * Math.Clamp(0.07f * turnRate, -18, 18);
        head.Z += Math.Clamp(-0.025f * turnRate, -7, 7);
        float nod = Math.Clamp(-0.025f * velocity[(int)CatBone.Head].X, -12, 12);
        target[(int)CatBone.EarL].X += nod;
        target[(int)CatBone.EarR].X += nod;
        for (int i = 0; i < 5; i++)
        {
            // The tail trails against the turn while the head leads into it, and more so towards
            // the tip: at 200 degrees a second the first joint gets -4.2 and the last -9.8, before
            // the sign for the bone's axis.
            target[FirstTailBone + i].Y += tailYawSign * Math.Clamp((0.6f + 0.2f * i) * (-0.035f * turnRate), -16, 16);
            target[FirstTailBone + i].X += Math.Clamp(-riseRate * (i == 0 ? 22 : 8), -26, 26);
        }
    }

    // Adds all habits to this frame's angles.
    void Live(float delta)
    {
        walkBlend = Maths.Towards(walkBlend, Walking > 0.01f ? 1 : 0, 4 * delta);
        float walk = Maths.Smooth(walkBlend);
        Step(delta, walk);
        PawWork(delta);
        SwayIdly(delta, walk);
        WaveTail(delta);
        FlickTail(delta, walk);
        // Must come after WaveTail and FlickTail, because it scales down the sideways swing they
        // have added. The other steps only add, so their order doesn't matter.
        if (TailUp > 0.001f) RaiseTail(Math.Clamp(TailUp, 0, 1));
        Look(delta);
        MoveEars(delta);
        Breathe(delta);
    }

    const float LegLift = 0.26f;                                          // of a leg's length

    float bob;

    // Diagonal legs together, 2.4 to 3.6 cycles a second.
    void Step(float delta, float walk)
    {
        // Walking at 0.45 or less gives 2.4 cycles, 0.675 gives 3, and 0.9 or more gives 3.6. At a
        // stop the phase stays put and walk fades the swing out.
        if (Walking > 0.01f) walkPhase += MathF.Tau * delta * (2.4f + 1.2f * Math.Clamp((Walking - 0.45f) / 0.45f, 0, 1));
        float wave = MathF.Sin(walkPhase), swing = 25 * walk * wave;
        Now(CatBone.LegFL).X += swing;
        Now(CatBone.LegBR).X += swing;
        Now(CatBone.LegFR).X -= swing;
        Now(CatBone.LegBL).X -= swing;
        Now(CatBone.Head).X += 3 * walk * MathF.Sin(2 * walkPhase);
        Now(CatBone.Hips).Z += 3 * walk * wave;
        Now(CatBone.Head).Z -= 1.5f * walk * wave;
        bob = -0.012f * walk * MathF.Abs(wave);                           // legs apart reach less far down
    }

    // Legs that swing forward are drawn up, so that their paws clear the floor: each diagonal pair in its turn.
    (Vector3 First, Vector3 Second) LegLifts
    {
        get
        {
            // The cosine tells which way the sine in Step is heading. When it is negative, the
            // first pair's X falls, which is forward, and that pair shortens, down to 0.74 of its
            // length at full walk. Stretch multiplies this into the leg scales.
            float forward = MathF.Cos(walkPhase) * Maths.Smooth(walkBlend);
            return (new(1, 1 - LegLift * MathF.Max(-forward, 0), 1), new(1, 1 - LegLift * MathF.Max(forward, 0), 1));
        }
    }

    void PawWork(float delta)
    {
        if (Knead > 0.01f)
        {
            // Two cycles a second. The positive half pushes the left leg and the negative half the
            // right, both towards negative X, so they take turns.
            float push = 16 * Knead * MathF.Sin(4 * MathF.PI * Clock);
            Now(CatBone.LegFL).X -= MathF.Max(push, 0);
            Now(CatBone.LegFR).X += MathF.Min(push, 0);
        }
        if (batT < 0) return;
        batT += delta;
        // One swipe lasts 0.35 seconds: the half sine starts and ends at 0 and reaches -70 degrees
        // midway.
        float u = batT / 0.35f;
        if (u >= 1) batT = -1;
        else Now(CatBone.LegFR).X += 70 * MathF.Sin(-MathF.PI * u);
    }

    void SwayIdly(float delta, float walk)
    {
        swayPhase += MathF.Tau * 0.11f * delta;
        float sitting = Math.Clamp(now.Hips / -40, 0, 1), low = Math.Clamp(now.Sink / 0.06f, 0, 1);
        // Awake and not walking, she sways at 0.5 when standing, 1 when sitting with Hips at -40,
        // and 0.2 when lying low with level hips.
        float size = (1 - 0.6f * low * (1 - sitting)) * (1 - walk) * (Asleep ? 0.25f : 1) * (0.5f + 0.5f * sitting);
        if (MathF.Abs(now.Roll) > 30) size = 0;
        float wave = MathF.Sin(swayPhase) + 0.35f * MathF.Sin(2.3f * swayPhase + 1.7f);
        Now(CatBone.Root).Z += 1.6f * size * wave;
        Now(CatBone.Spine).Y += 2.2f * size * MathF.Sin(swayPhase + 0.9f);
        Now(CatBone.Head).Z -= 1.2f * size * wave;
        // The slow wandering of the head would pull it off a point she watches, and a sleeper
        // doesn't look around.
        if (LookAt != null || Asleep) return;
        Now(CatBone.Head).Y += (1 - walk) * 9 * (Maths.Noise(0.23f * Clock, swaySeed) - 0.5f);
        Now(CatBone.Head).X += (1 - walk) * 5 * (Maths.Noise(swaySeed, 0.19f * Clock) - 0.5f);
    }

    void WaveTail(float delta)
    {
        float size = Asleep ? 3.5f : 11.7f;
        tailPhase += MathF.Tau * delta * 0.64f;
        // Each joint runs 63 degrees of phase behind the one before, which makes the wave travel.
        // Awake, the swing grows from 4.7 degrees at the first joint to 11.7 at the last.
        for (int i = 0; i < 5; i++) scratch[FirstTailBone + i].Y += (0.4f + 0.15f * i) * size * MathF.Sin(tailPhase - 0.35f * MathF.PI * i);
    }

    // A wave that runs to the tip.
    void FlickTail(float delta, float walk)
    {
        // Snap applies a pose with a zero delta, which must not start a flick.
        if (delta > 0 && tailFlickT < 0 && Clock > nextTailFlick && TailUp < 0.1f)
        {
            tailFlickT = 0;
            tailFlickSide = Dice.Free.Value() < 0.5f ? -1 : 1;
            nextTailFlick = Clock + (Asleep ? Dice.Free.Range(14f, 26f) : Dice.Free.Range(5f, 12f));
        }
        if (tailFlickT < 0) return;
        tailFlickT += delta;
        float u = tailFlickT / 1.3f;
        if (u >= 1)
        {
            tailFlickT = -1;
            return;
        }
        float calm = (1 - 0.7f * walk) * (Asleep ? 0.45f : 1);
        for (int i = 0; i < 5; i++)
        {
            // Each joint starts 0.07 later and takes 0.65, so the last one runs from 0.28 to 0.93
            // and is done before u reaches 1.
            float flick = MathF.Sin(MathF.PI * Maths.Smooth((u - 0.07f * i) / 0.65f));
            scratch[FirstTailBone + i].Y += calm * (0.35f + 0.2f * i) * 16 * tailFlickSide * flick;
            if (i >= 3) scratch[FirstTailBone + i].X += calm * (i == 3 ? 18 : 34) * flick;
        }
    }

    void RaiseTail(float up)
    {
        scratch[FirstTailBone].X += 55 * up;
        for (int i = 1; i < 5; i++) scratch[FirstTailBone + i].X += 9 * i * up;
        for (int i = 0; i < 5; i++) scratch[FirstTailBone + i].Y *= 1 - 0.7f * up;
    }

    void Look(float delta)
    {
        float yaw = 0, pitch = 0;
        if (LookAt is { } point)
        {
            // Both points go into the cat's own space, so the angles are relative to her body. The
            // head's place is the one last written to the bones, as this frame's angles aren't
            // there yet.
            var d = Vector3.Transform(point, Node.ToLocal) - Vector3.Transform(Bone(CatBone.Head).Position, Node.ToLocal);
            if (d.LengthSquared() > 0.0001f)
            {
                yaw = Math.Clamp(Maths.Yaw(d), -70, 70);
                // Positive X tips the head down, hence the minus: a point 45 degrees above gives
                // -45, held at -30. Without a point both goals are 0 and the springs bring her
                // head back.
                pitch = Math.Clamp(-MathF.Atan2(d.Y, MathF.Sqrt(d.X * d.X + d.Z * d.Z)) * Degrees, -30, 30);
            }
        }
        Follow(ref lookYaw, ref lookYawVelocity, yaw, LookFrequency, LookDamping, delta);
        Follow(ref lookPitch, ref lookPitchVelocity, pitch, LookFrequency, LookDamping, delta);
        strokeRoll += (Lean - strokeRoll) * Share(6, delta);
        ref var neck = ref Now(CatBone.Neck);
        (neck.X, neck.Y) = (neck.X + 0.35f * lookPitch, neck.Y + 0.35f * lookYaw);
        ref var head = ref Now(CatBone.Head);
        (head.X, head.Y) = (head.X + 0.65f * lookPitch, head.Y + 0.65f * lookYaw);
        head.Z += 0.07f * lookYaw + Math.Clamp(0.06f * lookYawVelocity, -11, 11) + strokeRoll;
    }

    void MoveEars(float delta)
    {
        for (int ear = 0; ear < 2; ear++)
        {
            if (delta > 0 && earT[ear] < 0 && Clock > earNext[ear])
            {
                Twitch(ear, Dice.Free.Range(10f, 18f), Dice.Free.Range(0.12f, 0.18f), Dice.Free.Value() < 0.3f);
                earNext[ear] = Clock + (Asleep ? Dice.Free.Range(5f, 13f) : Dice.Free.Range(2.5f, 7f));
            }
            if (earT[ear] < 0) continue;
            earT[ear] += delta;
            // A double twitch takes twice the length, and its second beat has 0.6 of the strength.
            // The floor of 0.01 keeps a zero length from dividing by zero.
            float w = earT[ear] / MathF.Max(earLength[ear] * (earDouble[ear] ? 2 : 1), 0.01f);
            if (w >= 1)
            {
                earT[ear] = -1;
                continue;
            }
            float once = MathF.Sin(MathF.PI * w), twice = MathF.Abs(MathF.Sin(MathF.Tau * w)) * (w < 0.5f ? 1 : 0.6f);
            float beat = (earDouble[ear] ? twice : once) * earAmount[ear];
            ref var angles = ref scratch[(int)CatBone.EarL + ear];
            angles.Z += ear == 0 ? beat : -beat;
            angles.X -= 0.3f * beat;
        }
    }

    void Breathe(float delta)
    {
        float share = Share(0.8f, delta);
        float rate = Purring ? 0.5f : 0.42f;
        if (Asleep) rate = 0.2f;
        breathRate += (rate - breathRate) * share;
        breathDepth += ((Asleep ? 0.034f : 0.018f) - breathDepth) * share;
        // Summing the phase lets the rate change without a jump in the breath. Sleep overrides
        // purring: 0.2 is one breath in five seconds.
        breathPhase += MathF.Tau * breathRate * delta;
        float breath = MathF.Sin(breathPhase);
        Now(CatBone.Spine).X -= 30 * breathDepth * breath;
        if (Asleep) Now(CatBone.Head).X += 1.2f * breath;
        if (Purring) Now(CatBone.Spine).X += 0.6f * MathF.Sin(52 * MathF.PI * Clock);
    }

    const float Degrees = 180 / MathF.PI;

    ref Vector3 Now(CatBone bone) => ref scratch[(int)bone];
    /// <summary>
    /// The part of a gap to close in this frame. Being exponential, two half steps close as much as
    /// one whole; rate 14 at a sixtieth of a second closes about 0.21.
    /// </summary>
    static float Share(float rate, float delta) => Math.Clamp(1 - MathF.Exp(-rate * delta), 0, 1);

    static float SignedAngle(Vector3 from, Vector3 to, Vector3 around) =>
        MathF.Atan2(Vector3.Dot(Vector3.Cross(from, to), around), Vector3.Dot(from, to)) * Degrees;
}
