namespace Pennyway;

// Writes this frame's angles into the bones, and what angles can't say: long legs, eyelids, breath, a squash.
partial class CatRig
{
    const float Hidden = 0.001f;                                          // hides an eye or a lid
    const float RollHeight = 0.12f;                                       // height she rolls about
    const float SlyBelow = 0.65f;                                         // eyes that are less open would look it

    void Apply(float delta)
    {
        euler.CopyTo(scratch, 0);
        Live(delta);
        for (int i = 0; i < bones.Length; i++)
            if (!Special((CatBone)i)) bones[i].LocalRotation = bindRotation[i] * Turned(i);
        PlaceRoot(delta);
        Stretch(delta);
        float swell = 1 + MathF.Sin(breathPhase) * breathDepth;
        Bone(CatBone.Chest).Scale = new(1 + 0.5f * (swell - 1), swell, 1 + 0.3f * (swell - 1));
        OpenEyes(delta);
        float mouth = MathF.Max(now.Mouth, Mouth);
        if (Clock < chatterUntil) mouth = MathF.Max(mouth, 0.35f + 0.35f * MathF.Abs(MathF.Sin(12 * MathF.PI * Clock)));
        Bone(CatBone.Mouth).Scale = new(MathF.Max(mouth, Hidden));
    }

    // Eyes, lids, mouth and paws have their own ways.
    static bool Special(CatBone bone) =>
        bone is >= CatBone.EyeL and <= CatBone.Mouth or CatBone.PawFL or CatBone.PawFR or CatBone.PawBL or CatBone.PawBR;

    Quaternion Turned(int bone) => Maths.Euler(scratch[bone].X, scratch[bone].Y, scratch[bone].Z);

    // Legs grow and shrink; each carries its paw at its end, which keeps its shape.
    void Stretch(float delta)
    {
        if (delta > 0)
        {
            Follow(ref reach, ref reachVelocity, now.ReachF, 14, 0.9f, delta);
            Follow(ref reachBack, ref reachBackVelocity, now.ReachB, 14, 0.9f, delta);
        }
        else (reach, reachBack) = (now.ReachF, now.ReachB);

        Vector3 front = new(1, MathF.Max(reach, 0.3f), 1), back = new(1, MathF.Max(reachBack, 0.3f), 1), apart = new(now.BackSpread, 0, 0);
        var (first, second) = LegLifts;
        Bone(CatBone.LegFL).Scale = front * first;
        Bone(CatBone.LegBR).Scale = back * first;
        Bone(CatBone.LegFR).Scale = front * second;
        Bone(CatBone.LegBL).Scale = back * second;
        Bone(CatBone.LegBL).LocalPosition = bindPosition[(int)CatBone.LegBL] + apart;
        Bone(CatBone.LegBR).LocalPosition = bindPosition[(int)CatBone.LegBR] - apart;
        foreach (var (legBone, pawBone) in legs)
        {
            Node leg = Bone(legBone), paw = Bone(pawBone);
            Vector3 free = Vector3.Transform(pawOffset[(int)pawBone], leg.ToWorld), placed = OnGround(free, pawBone);
            if (placed != free) Point(leg, free, placed);
            paw.Position = placed;
            paw.Rotation = leg.Rotation * Turned((int)pawBone);
        }
    }

    // Turns a leg that would sink into the floor until it ends where its paw lies.
    static void Point(Node leg, Vector3 from, Vector3 to)
    {
        Vector3 was = from - leg.Position, now = to - leg.Position;
        if (was.Length() < 0.001f || now.Length() < 0.001f) return;
        leg.Rotation = Maths.Between(was, now) * leg.Rotation;
        leg.Scale *= new Vector3(1, now.Length() / was.Length(), 1);
    }

    // A paw may reach far forward but not into the floor, unless she sits in a box or lies on her back.
    Vector3 OnGround(Vector3 paw, CatBone bone)
    {
        if (now.Sink > 0.1f || MathF.Abs(now.Roll) > 30) return paw;
        var local = Vector3.Transform(paw, Node.ToLocal);
        float least = pawHeight[(int)bone];
        return local.Y >= least ? paw : Vector3.Transform(local with { Y = least }, Node.ToWorld);
    }

    void OpenEyes(float delta)
    {
        if (delta > 0 && Clock > nextBlink && blinkT < 0)
        {
            blinkT = 0;
            nextBlink = Clock + Dice.Free.Range(3f, 6f);
        }
        float closed = 0;
        if (blinkT >= 0)
        {
            blinkT += delta;
            if (blinkT >= 0.14f) blinkT = -1;
            else closed = MathF.Sin(MathF.PI * blinkT / 0.14f);
        }
        eyesNow = delta > 0 ? Maths.Damp(eyesNow, now.Eyes, ref eyesVelocity, 0.09f, delta) : now.Eyes;
        float left = Happy ? 0 : Math.Clamp((1 - closed) * eyesNow * (1 - SlowBlink), 0, 1);
        float right = MathF.Max(left, Math.Clamp(OneEye, 0, 1));
        Bone(CatBone.EyeL).Scale = Eye(left);
        Bone(CatBone.EyeR).Scale = Eye(right);
        Bone(CatBone.ShutL).Scale = new(MathF.Max(Lid(left), Hidden));
        Bone(CatBone.ShutR).Scale = new(MathF.Max(Lid(right), Hidden));
        // closed for joy, the lids arch upwards
        var arch = Maths.Euler(0, 0, 180);
        Bone(CatBone.ShutL).LocalRotation = bindRotation[(int)CatBone.ShutL] * (Happy ? arch : Quaternion.Identity);
        Bone(CatBone.ShutR).LocalRotation = bindRotation[(int)CatBone.ShutR] * (Happy && OneEye < SlyBelow ? arch : Quaternion.Identity);

        // the soft arc of a lid takes their place
        static Vector3 Eye(float open) => open < SlyBelow ? new(Hidden) : new(1, open, 1);
        static float Lid(float open) => open < SlyBelow ? 1 : 0;
    }

    void PlaceRoot(float delta)
    {
        var root = Bone(CatBone.Root);
        var over = Vector3.Transform(new(0, RollHeight, 0), Turned((int)CatBone.Root));
        root.LocalPosition = bindPosition[(int)CatBone.Root]
            + new Vector3(-over.X, bob - now.Sink + RollHeight - over.Y, now.ForwardBy - over.Z);

        if (squashT >= 0)
        {
            squashT += delta;
            if (squashT >= 0.22f) squashT = -1;
        }
        float y = 1;
        if (squashT >= 0) y = 1 + (Squashed(squashT / 0.22f) - 1) * squashAmount;
        float side = squashT >= 0 ? 1 + 0.6f * (1 - y) : 1;
        root.Scale = new(side, y, side);
    }

    // Down, up beyond her own height, and back to it.
    static float Squashed(float t)
    {
        if (t < 0.35f) return float.Lerp(1, 0.9f, t / 0.35f);
        if (t < 0.7f) return float.Lerp(0.9f, 1.03f, (t - 0.35f) / 0.35f);
        return float.Lerp(1.03f, 1, (t - 0.7f) / 0.3f);
    }
}
