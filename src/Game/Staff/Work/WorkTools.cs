namespace Pennyway;

/// <summary>The tools of a job and how they are held: the clipboard before the chest, the receiver at the ear,
/// the mop in both hands, a tub for dishes at the hip.</summary>
public sealed class WorkTools(Worker worker)
{
    const float TakeUpSpeed = 3.5f;                                       // of a gesture a second
    const float SweepSpeed = 5.2f;                                        // radians a second
    const float SweepWidth = 0.2f;                                        // metres to the sides
    const float SweepLength = 0.07f;                                      // metres to and fro
    const float StoopAngle = 0.2f;                                        // radians of the back that mops: forward
    const float TwistAngle = 0.3f;                                        // radians round
    const float LeanAngle = 0.1f;                                         // radians aside
    const float HipShift = 0.035f;                                        // metres that the hips go with a sweep, from foot to foot
    const float LeansAhead = 0.5f;                                        // of a sweep
    const float HandleLength = 0.9f;                                      // metres up to where the mop's handle ends
    const float HandsApart = 0.12f;                                       // metres from one hand on it to the other
    const float PushWidth = 0.13f;                                        // metres to the sides, on the way
    const float PushAhead = 0.47f;                                        // metres before the body
    const float PushesFrom = 0.25f;                                       // metres a second: slower feet don't push it
    const float RightFootAt = 0.8f;                                       // of a walk: there it is ahead
    const float WriteSpeed = 7;                                           // radians a second
    const float GoodsHeight = 0.6f;                                       // metres
    const float HeadBow = 0.45f;                                          // the share of the way that a head goes to them

    // Which way the left arm hangs with the clipboard: it keeps clear of the hem
    const float OverSkirt = 0.7f;                                         // of the arm's pose
    static readonly Vector3 upperOverSkirt = new(-0.65f, -1, 0);
    static readonly Vector3 forearmOverSkirt = new(-0.5f, -0.8f, 0.4f);

    Node Body => worker.Node;
    Node? clipboard, phone, mop, tub, cloth;
    float clip, clipTo, write, writeTo, call, callTo, swab, swabTo, push, bus, busTo, wipe, wipeTo, rest;
    float over;
    Vector3 mopAt, studied;

    /// <summary>The head of the mop, wherever it is.</summary>
    public Vector3 MopHead => mop.Alive ? mop.Position : Body.Position;

    public void TakeTools()
    {
        var catalog = worker.Crew.Director.Catalog;
        if (worker.Data.role is StaffRole.Clerk or StaffRole.Manager) clipboard = StaffKit.Clipboard(Body, catalog);
        if (worker.Data.role == StaffRole.Clerk) (phone = StaffKit.Phone(Body, catalog)).Active = false;
        if (worker.Data.role == StaffRole.Janitor) mop = StaffKit.Mop(Body, catalog);
    }

    /// <summary>Raises the clipboard before the chest, to read or to write, or lowers it.</summary>
    public void Note(bool up, bool writing = false) => (clipTo, writeTo) = (up ? 1 : 0, up && writing ? 1 : 0);

    public void Phone(bool on) => callTo = on ? 1 : 0;

    /// <summary>Mops a place, or no longer.</summary>
    public void Swab(Vector3 at, bool on) => (mopAt, swabTo) = (on ? at : mopAt, on ? 1 : 0);

    /// <summary>Gives a tub for the dishes in place of the mop. `wipes`: and a cloth.</summary>
    public void Bus(bool on, bool wipes = false)
    {
        if (!mop.Alive) return;
        (busTo, wipeTo) = (on ? 1 : 0, wipes ? 1 : 0);
        if (!on) return;
        tub ??= StaffKit.Tub(Body, worker.Crew.Director.Catalog);
        cloth ??= StaffKit.Cloth(Body, worker.Crew.Director.Catalog);
    }

    /// <summary>The place where things lie in the tub.</summary>
    public Vector3 Tub => tub.Alive ? tub.Position + new Vector3(0, 0.08f, 0) : Body.Position;

    public void PutDown()
    {
        clipTo = writeTo = callTo = swabTo = 0;
        Bus(false);
    }

    public void Hold()
    {
        Study();
        var guards = worker.Data.role == StaffRole.Guard;
        if (!clipboard.Alive && !mop.Alive && !guards) return;
        worker.HoldPose(true);
        var step = TakeUpSpeed * Time.Delta;
        rest = Maths.Towards(rest, Rests ? 1 : 0, step);
        clip = Maths.Towards(clip, clipTo, step);
        write = Maths.Towards(write, writeTo, step);
        call = Maths.Towards(call, callTo, step);
        swab = Maths.Towards(swab, worker.Attention.Given ? 0 : swabTo, step);
        push = Maths.Towards(push, worker.GaitSpeed > PushesFrom ? 1 : 0, step);
        bus = Maths.Towards(bus, busTo, step);
        wipe = Maths.Towards(wipe, wipeTo, step);
        if (!worker.FindRig()) return;
        if (clipboard.Alive) HoldClipboard();
        if (phone.Alive) HoldPhone();
        if (mop.Alive) HoldMop();
        if (tub.Alive) HoldTub();
        if (guards) JoinHands();
    }

    // Whoever stands before a shelf looks at the goods, and whoever takes notes at the notes: not at the player.
    void Study()
    {
        var goods = worker.Job.Studied;
        var (rests, step) = (goods.Alive && worker.IsOnFloor(goods.Floor) && Rests, TakeUpSpeed * Time.Delta);
        over = Maths.Towards(over, rests ? 1 : 0, step);
        if (over <= 0) return;
        if (rests) Follow(goods!.Node.Position + new Vector3(0, GoodsHeight, 0), atOnce: over <= step, step);
        worker.Head.LookOver(Vector3.Lerp(studied, FromBody(0, 0.66f, 0.31f), Maths.Smooth(clip)), HeadBow * Maths.Smooth(over));
    }

    // From one shelf to the next the eyes take their time.
    void Follow(Vector3 goods, bool atOnce, float step) => studied = Vector3.Lerp(studied, goods, atOnce ? 1 : 1 - MathF.Exp(-step));

    // Stands there with nothing in hand to do.
    bool Rests =>
        worker is { GaitSpeed: 0, StepTurning: false, Attention.Given: false, Arms.Reaching: false, Gestures: false } && swabTo == 0;

    // Whoever keeps an eye on things stands there with one hand in the other.
    void JoinHands()
    {
        if (rest <= 0) return;
        var weight = Maths.Smooth(rest);
        RightHand(FromBody(0.045f, 0.57f, 0.2f), Body.Right - Body.Up * 0.5f, weight);
        LeftHand(FromBody(-0.045f, 0.56f, 0.215f), -Body.Right - Body.Up * 0.5f, weight);
    }

    // `elbow`: the way it points.
    void RightHand(Vector3 to, Vector3 elbow, float weight) =>
        Limb.Reach(worker.BoneOf(Bone.UpperArmR), worker.BoneOf(Bone.LowerArmR), worker.BoneOf(Bone.HandR), to, elbow, weight);

    void LeftHand(Vector3 to, Vector3 elbow, float weight) =>
        Limb.Reach(worker.BoneOf(Bone.UpperArmL), worker.BoneOf(Bone.LowerArmL), worker.BoneOf(Bone.HandL), to, elbow, weight);

    // Sizes are those of a grown-up body one unit high.
    Vector3 FromBody(float right, float up, float ahead) => worker.FromBody(new Vector3(right, up, ahead) * Body.WorldScale.Y);

    void HoldClipboard()
    {
        var up = Maths.Smooth(clip);
        var board = FromBody(-0.03f, 0.66f, 0.31f);
        if (worker.Figure!.Narrow) worker.Arms.Left.Hang(Body, upperOverSkirt, forearmOverSkirt, OverSkirt * (1 - up));
        if (up > 0) LeftHand(board - Body.Right * 0.09f - Body.Up * 0.06f, -Body.Right - Body.Up, up);
        if (worker.BoneOf(Bone.HandL) is not { Alive: true } hand) return;
        var (hangs, hanging) = (hand.Position - Body.Up * 0.15f - Body.Right * 0.02f, Body.Rotation * Maths.Euler(0, 90, 0));
        clipboard!.Position = Vector3.Lerp(hangs, board, up);
        clipboard.Rotation = Quaternion.Slerp(hanging, Body.Rotation * Maths.Euler(28, 0, 0), up);
        if (write <= 0 || worker.Arms.Reaching) return;
        var beat = Time.Now * WriteSpeed;
        var (across, along) = (0.03f + 0.04f * MathF.Sin(beat), 0.03f + 0.012f * MathF.Sin(2.6f * beat));
        var pen = board + Vector3.Transform(new(across, along, -0.05f), clipboard.Rotation);
        RightHand(pen, Body.Right - Body.Up, Maths.Smooth(write));
    }

    void HoldPhone()
    {
        phone!.Active = call > 0.05f;
        phone.Scale = new(Maths.Smooth(MathF.Min(1, 2.5f * call)));
        if (!phone.Active || worker.BoneOf(Bone.Head) is not { } head || worker.BoneOf(Bone.HandR) is not { } hand) return;
        var ear = head.Position + (Body.Right * 0.335f + Body.Up * 0.2f + Body.Forward * 0.13f) * Body.WorldScale.Y;
        var holds = ear + Body.Right * 0.03f - Body.Up * 0.1f - Body.Forward * 0.05f;
        RightHand(holds, Body.Right - Body.Up, Maths.Smooth(call));
        phone.Position = hand.Position + (ear - holds) * Maths.Smooth(call);
        phone.Rotation = Body.Rotation * Maths.Euler(0, 0, -14);          // the lower end points to the mouth
    }

    // The left hand has it by the rim.
    void HoldTub()
    {
        var (share, wiping) = (Maths.Smooth(bus), Maths.Smooth(wipe));
        (tub!.Active, cloth!.Active, tub.Scale, cloth.Scale) = (share > 0, wiping > 0, new(share), new(wiping));
        if (share == 0) return;
        LeftHand(FromBody(-0.27f, 0.58f, 0.1f), -Body.Right - Body.Up, share);
        (tub.Position, tub.Rotation) =
            (worker.Arms.LeftFist - Body.Right * 0.075f - Body.Up * 0.05f, Body.Rotation * Maths.Euler(0, 90, 0));
        (cloth.Position, cloth.Rotation) = (worker.Arms.RightFist - Body.Up * 0.035f, Body.Rotation);
    }

    // Whoever stands about holds it upright beside the body, clear of the face. On the way it is pushed along before the feet,
    // and at work its head sweeps over the place: then both hands follow the stick. It comes out of the hand and goes into it.
    void HoldMop()
    {
        var (at, pushed, shown) = (Maths.Smooth(swab), Maths.Smooth(push), 1 - Maths.Smooth(bus));
        var beat = Time.Now * SweepSpeed;
        if (at > 0) LeanIn(at, MathF.Sin(beat + LeansAhead));
        var beside = (Head: FromBody(0.3f, 0.02f, 0.13f), Top: FromBody(0.37f, 1.1f, 0.1f));
        var before = (Head: FromBody(Stroke, 0.02f, PushAhead), Top: FromBody(0, 0.92f, 0.25f));
        var sweeping = mopAt + Body.Right * (SweepWidth * MathF.Sin(beat)) + Body.Forward * (SweepLength * MathF.Sin(2 * beat));
        var head = Vector3.Lerp(Vector3.Lerp(beside.Head, before.Head, pushed), sweeping, at);
        var top = Vector3.Lerp(Vector3.Lerp(beside.Top, before.Top, pushed), FromBody(0.02f, 0.92f, 0.28f), at);
        var along = Vector3.Normalize(top - head);
        // one hand has it at waist height, two at its end: the stick comes as near as the left arm is short
        var both = MathF.Max(at, pushed) * shown;
        var grip = float.Lerp(Vector3.Dot(FromBody(0, 0.7f, 0) - head, along), HandleLength * Body.WorldScale.Y, both);
        worker.Arms.Left.Put(Body, head + along * (grip - HandsApart), both);
        along = Vector3.Normalize(Vector3.Lerp(along, Vector3.Normalize(worker.Arms.LeftFist - head), both));
        worker.Arms.Right.Put(Body, head + along * grip, shown);
        (mop!.Position, mop.Rotation, mop.Scale) = (head + along * (grip * (1 - shown)), Maths.Between(Vector3.UnitY, along), new(shown));
        worker.Arms.GoRound(busy: true);
        worker.EaseArms();
    }

    // A stroke with each step, out of the way of the foot that comes.
    float Stroke => -PushWidth * MathF.Cos((worker.Figure!.Progress - RightFootAt) * MathF.Tau);

    // The whole back goes along with a sweep, a little before the hands; the eyes stay on the floor.
    void LeanIn(float share, float aside)
    {
        if (worker is not { SpineBone: { Alive: true } spine, HeadBone: { Alive: true } head }) return;
        if (worker.BoneOf(Bone.Hips) is { } hips) hips.Position += Body.Right * (share * aside * HipShift);
        var eyes = head.Rotation;
        var round = Quaternion.CreateFromAxisAngle(Body.Up, share * aside * TwistAngle);
        var lean = Quaternion.CreateFromAxisAngle(Body.Forward, -share * aside * LeanAngle);
        var stoop = Quaternion.CreateFromAxisAngle(Body.Right, share * StoopAngle);
        spine.Turn(round * lean * stoop);
        head.Rotation = stoop * eyes;
    }
}
