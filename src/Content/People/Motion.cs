using System.Globalization;

namespace Pennyway.Content.People;

/// <summary>A movement written as key poses.
/// Codes: A arm forward/out/elbow, I arm turned in before the chest, L leg forward/knee (r, l, b = both),
/// sp spine lean/roll/turn, hd head nod/tilt/turn, all in degrees;
/// hip = centimetres in the air. What a key doesn't name is at rest.
/// It is worked out once, sixty times a second and beside the game, before anybody needs it; playing it only blends.</summary>
sealed class Motion
{
    const float FramesPerSecond = 60;
    const int Bones = (int)Bone.FootR + 1;

    // Where each code's numbers begin among the channels.
    const int RightArm = 0;
    const int LeftArm = 3;
    const int RightLeg = 6;
    const int LeftLeg = 8;
    const int Spine = 10;
    const int Head = 13;
    const int Hips = 16;
    const int RightTurnedIn = 17;
    const int LeftTurnedIn = 18;
    const int Channels = 19;

    const float FirstStepAt = 0.2f;                                       // whoever starts to walk has one foot in the air already
    const float GrownUpScale = 0.8f;                                      // at which grown-ups are shown

    static readonly Dictionary<string, int[]> slots = new()
    {
        ["rA"] = [RightArm], ["lA"] = [LeftArm], ["bA"] = [RightArm, LeftArm],
        ["rL"] = [RightLeg], ["lL"] = [LeftLeg], ["bL"] = [RightLeg, LeftLeg],
        ["sp"] = [Spine], ["hd"] = [Head], ["hip"] = [Hips],
        ["rI"] = [RightTurnedIn], ["lI"] = [LeftTurnedIn], ["bI"] = [RightTurnedIn, LeftTurnedIn],
    };
    static readonly float[] rest = [4, 16, 14, 4, 16, 14, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0];
    // Forearms, chest and head come a little late: that is most of the life.
    static readonly float[] lag = [0, 0, 0.05f, 0, 0, 0.05f, 0, 0, 0, 0, 0.03f, 0.03f, 0.03f, 0.05f, 0.05f, 0.05f, 0, 0, 0];

    readonly string name;
    readonly float length;
    readonly bool loops;
    readonly List<(float Time, float[] Values)> keys = [];
    float pace;                                                           // metres a second that the feet cover; 0: they stand
    float[] legSwings = [];                                               // degrees the right leg swings more, or its foot would slide
    readonly Lazy<(Quaternion[] Turns, float[] Lifts)> frames;

    // `mirror`: the second half repeats the first with sides swapped.
    Motion(string name, float length, bool loops, bool mirror, string text)
    {
        (this.name, this.length, this.loops, frames) = (name, length, loops, new(WorkOut));
        if (!loops) keys.Add((0, rest));
        foreach (string key in text.Split(';'))
        {
            string[] words = key.Split([' ', ':'], StringSplitOptions.RemoveEmptyEntries);
            var values = (float[])rest.Clone();
            for (int i = 1; i < words.Length; i += 2)
                foreach (int slot in slots[words[i]])
                {
                    int at = slot;
                    foreach (string number in words[i + 1].Split('/')) values[at++] = Number(number);
                }
            keys.Add((Number(words[0]), values));
        }
        if (mirror) foreach (var (time, values) in keys.ToArray()) keys.Add((time + length / 2, Mirrored(values)));
        if (!loops && keys[^1].Time < length) keys.Add((length, rest));
    }

    static float[] Mirrored(float[] v) =>
        [v[3], v[4], v[5], v[0], v[1], v[2], v[8], v[9], v[6], v[7], v[10], -v[11], -v[12], v[13], -v[14], -v[15], v[16], v[18], v[17]];

    public static Clip Loop(string name, float length, string text) => new Motion(name, length, loops: true, mirror: false, text).Clip();
    public static Clip Walk(string name, float length, float pace, string text, Clip? narrow = null, Clip? onSpot = null) =>
        new Motion(name, length, loops: true, mirror: true, text) { pace = pace }.Clip(narrow, onSpot);
    public static Clip OnSpot(string name, float length, string text) => new Motion(name, length, loops: true, mirror: true, text).Clip();
    public static Clip Once(string name, float length, string text) => new Motion(name, length, loops: false, mirror: false, text).Clip();

    Clip Clip(Clip? narrow = null, Clip? onSpot = null)
    {
        Task.Run(() => frames.Value);
        return new(name, length, loops, Write) { Narrow = narrow, OnSpot = onSpot };
    }

    void Write(float time, Pose pose)
    {
        var (turns, lifts) = frames.Value;
        int last = lifts.Length - 1;
        float at = pace > 0 ? (time + FirstStepAt) % 1 * last : Math.Clamp(time, 0, 1) * last;
        int from = Math.Min((int)at, last - 1);
        float share = at - from;
        for (int i = 0; i < Bones; i++)
            pose.Turn((Bone)i, Quaternion.Lerp(turns[from * Bones + i], turns[(from + 1) * Bones + i], share));
        pose.Lift(new(0, float.Lerp(lifts[from], lifts[from + 1], share), 0));
    }

    (Quaternion[], float[]) WorkOut()
    {
        int count = Math.Max(2, (int)Ceiling(length * FramesPerSecond / 2) * 2 + 1);
        var turns = new Quaternion[count * Bones];
        var lifts = new float[count];
        if (pace > 0)
        {
            legSwings = new float[count - 1];
            for (int round = 0; round < 6; round++) Tread();
        }
        for (int i = 0; i < count; i++) lifts[i] = Stand(i, count - 1, turns.AsSpan(i * Bones, Bones));
        return (turns, lifts);
    }

    // While the right foot stands, in the first half, the point it stands on must go back evenly;
    // in the air the leg swings back into step.
    void Tread()
    {
        const float heelToToe = 0.17f, legLength = 0.38f;
        int count = legSwings.Length, half = count / 2;
        Span<Quaternion> turn = stackalloc Quaternion[Bones];
        Span<float> stood = stackalloc float[half + 1];
        for (int i = 0; i <= half; i++)
        {
            Stand(i, count, turn);
            var (heel, toe) = Sole((int)Bone.UpperLegR, turn);
            stood[i] = heel.Y < toe.Y ? heel.Z : toe.Z - heelToToe;
        }
        for (int i = 0; i <= half; i++)
        {
            float wanted = stood[half / 2] - pace / GrownUpScale * length * (i - half / 2) / count;
            legSwings[i] += (wanted - stood[i]) / legLength * 180 / PI;
        }
        for (int i = half + 1; i < count; i++) legSwings[i] = float.Lerp(legSwings[half], legSwings[0], Figure.Soft(half, count, i));
    }

    // The joints at a time, and how far the hips are off their place: the lower foot always stands on the floor, `hip` only lifts off it.
    float Stand(int sample, int samples, Span<Quaternion> turn)
    {
        float time = length * sample / samples;
        Span<float> now = stackalloc float[Channels];
        for (int i = 0; i < Channels; i++) now[i] = Get(i, time - lag[i]);

        if (legSwings.Length > 0)
        {
            now[RightLeg] += legSwings[sample % samples];
            now[LeftLeg] += legSwings[(sample + samples / 2) % samples];
        }

        turn.Fill(Quaternion.Identity);
        float low = 9;
        foreach (int side in Figure.Sides)
        {
            var (arm, leg, turnedIn, upperArm, thigh) = side > 0
                ? (RightArm, RightLeg, RightTurnedIn, (int)Bone.UpperArmR, (int)Bone.UpperLegR)
                : (LeftArm, LeftLeg, LeftTurnedIn, (int)Bone.UpperArmL, (int)Bone.UpperLegL);
            float forward = now[arm], outwards = now[arm + 1], elbow = now[arm + 2];
            // hang the arm down; roll it as it rises, so that the palm looks forward and the elbow bends to the head; swing; spread
            float roll = 90 * Math.Clamp((outwards - 50) / 45, 0, 1);
            turn[upperArm] = Y(-now[turnedIn] * side) * Z(outwards * side) * X(-forward) * Y(roll * side) * Z(-90 * side);
            turn[upperArm + 1] = Y(-elbow * side);

            float swing = now[leg], knee = now[leg + 1];
            turn[thigh] = X(-swing);
            turn[thigh + 1] = X(knee);
            turn[thigh + 2] = X((swing - knee) * 0.5f);
            var (heel, toe) = Sole(thigh, turn);
            low = Min(low, Min(heel.Y, toe.Y));
        }
        float lean = now[Spine], tilt = now[Spine + 1], twist = now[Spine + 2];
        turn[(int)Bone.Spine] = turn[(int)Bone.Chest] = Y(-twist / 2) * X(lean / 2) * Z(-tilt / 2);
        turn[(int)Bone.Head] = Y(-now[Head + 2] + twist * 0.6f) * X(now[Head] - lean * 0.25f) * Z(-now[Head + 1]);
        return now[Hips] / 100 - low;
    }

    // Where a foot's ends are, as if the hips were in their place.
    static (Vector3 Heel, Vector3 Toe) Sole(int leg, ReadOnlySpan<Quaternion> turn)
    {
        var joints = Figure.Joints;
        Quaternion thigh = turn[leg], shin = thigh * turn[leg + 1], foot = shin * turn[leg + 2];
        var ankle = joints[leg] + Below(leg, thigh) + Below(leg + 1, shin);
        return (ankle + Ground(-0.05f), ankle + Ground(0.12f));

        Vector3 Below(int joint, Quaternion turned) => Vector3.Transform(joints[joint + 1] - joints[joint], turned);
        Vector3 Ground(float ahead) => Vector3.Transform(new(0, -joints[leg + 2].Y, ahead), foot);
    }

    // Cubics with level tangents at turning points: soft, and never past a key.
    float Get(int channel, float time)
    {
        time = loops ? (time % length + length) % length : Math.Clamp(time, 0, length);
        int passed = keys.Count - 1;
        while (passed >= 0 && keys[passed].Time > time) passed--;
        var (before, from, to, after) = (Key(passed - 1), Key(passed), Key(passed + 1), Key(passed + 2));
        float span = to.Time - from.Time, share = (time - from.Time) / span, square = share * share, cube = square * share;
        float leaves = Slope(before, from, to) * (cube - 2 * square + share), comes = Slope(from, to, after) * (cube - square);
        return from.Value * (2 * cube - 3 * square + 1) + to.Value * (3 * square - 2 * cube) + span * (leaves + comes);

        (float Time, float Value) Key(int i)
        {
            int count = keys.Count;
            if (!loops)
            {
                int end = Math.Clamp(i, 0, count - 1);
                return (keys[end].Time + i - end, keys[end].Values[channel]);
            }
            int within = (i % count + count) % count;
            return (keys[within].Time + length * ((i - within) / count), keys[within].Values[channel]);
        }
    }

    static float Slope((float Time, float Value) before, (float Time, float Value) at, (float Time, float Value) after)
    {
        float coming = (at.Value - before.Value) / (at.Time - before.Time), going = (after.Value - at.Value) / (after.Time - at.Time);
        return coming * going <= 0 ? 0 : 2 * coming * going / (coming + going);
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    static Quaternion X(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * PI / 180);
    static Quaternion Y(float degrees) => Quaternion.CreateFromAxisAngle(Up, degrees * PI / 180);
    static Quaternion Z(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * PI / 180);
}
