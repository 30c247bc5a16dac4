namespace Pennyway;

/// The tools of a job and how they are held: the clipboard before the chest, the receiver at the ear, the mop in both hands.
partial class Worker
{
    const float TakeUp = 3.5f;                                            // of a gesture a second
    const float Sweep = 5.2f, SweepWide = 0.2f, SweepLong = 0.07f;        // radians a second; metres to the sides and to and fro
    const float WriteBeat = 7;                                            // radians a second

    Node? clipboard, phone, mop;
    float clip, clipTo, write, writeTo, call, callTo, swab, swabTo;
    Vector3 mopAt;

    /// The head of the mop, wherever it is.
    public Vector3 MopHead => mop.Alive ? mop.Position : Node.Position;

    void TakeTools()
    {
        var catalog = room.Director.Catalog;
        if (Data.role is StaffRole.Clerk or StaffRole.Manager) clipboard = StaffKit.Clipboard(Node, catalog);
        if (Data.role == StaffRole.Clerk) (phone = StaffKit.Phone(Node, catalog)).Active = false;
        if (Data.role == StaffRole.Janitor) mop = StaffKit.Mop(Node, catalog);
    }

    /// Up before the chest, to read or to write.
    void Note(bool up, bool writing = false) => (clipTo, writeTo) = (up ? 1 : 0, up && writing ? 1 : 0);

    void Phone(bool on) => callTo = on ? 1 : 0;

    void Swab(Vector3 at, bool on) => (mopAt, swabTo) = (on ? at : mopAt, on ? 1 : 0);

    void PutToolsDown() => clipTo = writeTo = callTo = swabTo = 0;

    void HoldTools()
    {
        if (!clipboard.Alive && !mop.Alive) return;
        HoldPose(true);
        var step = TakeUp * Time.Delta;
        (clip, write, call, swab) = (Maths.Towards(clip, clipTo, step), Maths.Towards(write, writeTo, step), Maths.Towards(call, callTo, step), Maths.Towards(swab, Chatting ? 0 : swabTo, step));
        if (!FindRig()) return;
        if (clipboard.Alive) HoldClipboard();
        if (phone.Alive) HoldPhone();
        if (mop.Alive) HoldMop();
    }

    /// Sizes are those of a grown-up body one unit high.
    Vector3 FromBody(float right, float up, float ahead) => Node.Position + (Node.Right * right + Node.Up * up + Node.Forward * ahead) * Node.WorldScale.Y;

    void HoldClipboard()
    {
        var up = Maths.Smooth(clip);
        var (hand, elbowOut) = (BoneOf(Bone.HandL), -Node.Right - Node.Up);
        var board = FromBody(-0.03f, 0.66f, 0.31f);
        if (up > 0) Limb.Reach(BoneOf(Bone.UpperArmL), BoneOf(Bone.LowerArmL), hand, board - Node.Right * 0.09f - Node.Up * 0.06f, elbowOut, up);
        if (!hand.Alive) return;
        var (hangs, hanging) = (hand.Position - Node.Up * 0.09f - Node.Right * 0.02f, Node.Rotation * Maths.Euler(0, 90, 0));
        clipboard!.Position = Vector3.Lerp(hangs, board, up);
        clipboard.Rotation = Quaternion.Slerp(hanging, Node.Rotation * Maths.Euler(28, 0, 0), up);
        if (write <= 0 || Reaching) return;
        var beat = Time.Now * WriteBeat;
        var pen = board + Vector3.Transform(new(0.03f + 0.04f * MathF.Sin(beat), 0.03f + 0.012f * MathF.Sin(2.6f * beat), -0.05f), clipboard.Rotation);
        Limb.Reach(BoneOf(Bone.UpperArmR), BoneOf(Bone.LowerArmR), BoneOf(Bone.HandR), pen, Node.Right - Node.Up, Maths.Smooth(write));
    }

    void HoldPhone()
    {
        phone!.Active = call > 0.05f;
        if (!phone.Active || BoneOf(Bone.Head) is not { } head || BoneOf(Bone.HandR) is not { } hand) return;
        var ear = head.Position + (Node.Right * 0.335f + Node.Up * 0.2f + Node.Forward * 0.13f) * Node.WorldScale.Y;
        Limb.Reach(BoneOf(Bone.UpperArmR), BoneOf(Bone.LowerArmR), hand, ear + Node.Right * 0.03f - Node.Up * 0.1f - Node.Forward * 0.05f, Node.Right - Node.Up, Maths.Smooth(call));
        (phone.Position, phone.Rotation) = (Vector3.Lerp(hand.Position, ear, Maths.Smooth(call)), Node.Rotation * Maths.Euler(0, 0, -14));       // the lower end points to the mouth
    }

    /// At work the head sweeps over the place and both hands follow the stick; else it stands beside the body.
    void HoldMop()
    {
        var at = Maths.Smooth(swab);
        var beat = Time.Now * Sweep;
        var sweeping = mopAt + Node.Right * (SweepWide * MathF.Sin(beat)) + Node.Forward * (SweepLong * MathF.Sin(2 * beat));
        var head = Vector3.Lerp(FromBody(0.3f, 0.02f, 0.1f), sweeping, at);
        var top = Vector3.Lerp(FromBody(0.27f, 1.1f, 0.12f), FromBody(0.1f, 0.98f, 0.2f), at);
        var along = Vector3.Normalize(top - head);
        (mop!.Position, mop.Rotation) = (head, Maths.Between(Vector3.UnitY, along));
        var chest = FromBody(0, 0.7f, 0);
        Limb.Reach(BoneOf(Bone.UpperArmR), BoneOf(Bone.LowerArmR), BoneOf(Bone.HandR), Along(head, along, chest, at > 0.5f ? 0.12f : 0), Node.Right - Node.Up);
        Limb.Reach(BoneOf(Bone.UpperArmL), BoneOf(Bone.LowerArmL), BoneOf(Bone.HandL), Along(head, along, chest, -0.16f), -Node.Right - Node.Up, at);
    }

    /// The place on the stick nearest to the chest, and so far above it.
    static Vector3 Along(Vector3 head, Vector3 along, Vector3 chest, float above) => head + along * (Vector3.Dot(chest - head, along) + above);
}
