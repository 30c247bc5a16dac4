namespace Pennyway;

/// <summary>Bends the knees for what lies low and lifts the heels for what stands high. The feet stay where they are.</summary>
public sealed class Stance
{
    const float SquatDepth = 0.2f;                                        // metres that the hips go down
    const float BackShare = 0.45f;                                        // of the way that the hips go down, they also go back
    const float EasyLow = 0.55f;                                          // metres over the floor: for what is lower, knees bend
    const float EasyHigh = 0.95f;                                         // metres over the floor: for what is higher, heels rise
    const float TiptoeRange = 0.25f;                                      // metres above that height all of the tiptoe is needed
    const float SquatInSkirt = 0.42f;                                     // of the squat: the thighs would lift it like a lid
    const float HeelUp = 20 * MathF.PI / 180;                             // on tiptoe
    const float KneesOut = 0.35f;                                         // how far knees open
    const float ToesAhead = 0.09f;                                        // metres ahead of the ankle, of a body one unit high
    const float KneeSpeed = 3.2f;                                         // a second
    const float HeelSpeed = 4;                                            // a second

    Node? hips;
    Node?[] hip = [], knee = [], ankle = [];
    float squat, squatTo, tiptoe, tiptoeTo;

    /// <summary>How far the knees are bent, from 0 to 1.</summary>
    public float Squat => squat;

    public void Bind(Animator body)
    {
        hips = body.Find(Bone.Hips);
        hip = [body.Find(Bone.UpperLegL), body.Find(Bone.UpperLegR)];
        knee = [body.Find(Bone.LowerLegL), body.Find(Bone.LowerLegR)];
        ankle = [body.Find(Bone.FootL), body.Find(Bone.FootR)];
    }

    /// <summary>Squats or stretches for a hand that goes so high above the floor.
    /// Knees close by angle: straight ones would snap in the first centimetre.</summary>
    public void BendFor(float high, bool atOnce, Node body)
    {
        squatTo = MathF.Acos(1 - Math.Clamp((EasyLow - high) / SquatDepth, 0, 1)) * 2 / MathF.PI;
        if (squatTo > SquatInSkirt && Wardrobe.InSkirt(body)) squatTo = SquatInSkirt;
        tiptoeTo = Math.Clamp((high - EasyHigh) / TiptoeRange, 0, 1);
        if (atOnce) (squat, tiptoe) = (squatTo, tiptoeTo);
    }

    public void Step(float delta)
    {
        squat = Maths.Towards(squat, squatTo, KneeSpeed * delta);
        tiptoe = Maths.Towards(tiptoe, tiptoeTo, HeelSpeed * delta);
    }

    /// <summary>Bends the legs, after the body's pose and before the arms; `share`: how much of it, 0 to 1.</summary>
    public void Pose(Node body, float share)
    {
        float low = SquatDepth * (1 - MathF.Cos(share * squat * MathF.PI / 2)), heel = share * tiptoe * HeelUp;
        if (low < 0.001f && heel < 0.01f || !hips.Alive) return;
        for (int side = 0; side < 2; side++) if (!hip[side].Alive || !knee[side].Alive || !ankle[side].Alive) return;

        Span<Vector3> stood = [ankle[0]!.Position, ankle[1]!.Position];
        Span<Quaternion> soles = [ankle[0]!.Rotation, ankle[1]!.Rotation];
        var toes = ToesAhead * body.WorldScale.Y;
        var raised = new Vector3(0, MathF.Sin(heel) * toes, 0) + body.Forward * ((1 - MathF.Cos(heel)) * toes);
        hips.Position += new Vector3(0, raised.Y - low, 0) - body.Forward * (BackShare * low);
        for (int side = 0; side < 2; side++)
        {
            var bends = body.Forward + body.Right * (side == 0 ? -KneesOut : KneesOut);
            Limb.Reach(hip[side], knee[side], ankle[side], stood[side] + raised, bends);
            ankle[side]!.Rotation = Quaternion.CreateFromAxisAngle(body.Right, heel) * soles[side];
        }
    }
}
