using static System.MathF;

namespace Pennyway;

/// <summary>Somebody who keeps company at a small play: stands there, follows the hand with the eyes, and is glad with all of the face.
/// Another one comes each time, unless somebody still stands there; afterwards they go home on foot.</summary>
[Order(Late = FrameOrder.Late.Limbs)]
sealed class Friend : Component
{
    const float BodyRadius = 0.15f;                                       // metres round it
    const float HurryPace = 1.2f;                                         // metres a second, on the way in
    const float TurnHaste = 9;                                            // a second
    const float HalfWidth = 0.3f;                                         // metres, with hair
    const float SamePlaceWithin = 0.05f;                                  // metres
    const int DressedStep = 3;                                            // steps of dressing
    const int MostSteps = 25;                                             // of a tenth of a metre, to the picture's edge
    const float EyesHaste = 9;                                            // a second
    const float BowHaste = 6;                                             // a second
    const float HandHaste = 12;                                           // a second
    const float HandRaiseSpeed = 4;                                       // a second

    readonly Gaze gaze = new();
    readonly List<string> look = new(12);
    ShopDirector shop = null!;
    PoolBody? body;
    Animator? moves;
    Node? face, back;
    Vector3 looked, leftHand, rightHand, stands;
    Vector3? passes;
    Quaternion turned;
    string stateThere = Walker.IdleState;                                 // what the body does once it is there
    float leftOut, rightOut, bowed;
    int dressing, comesFrom;
    bool child, coming;

    /// <summary>What the eyes are on; null: the player.</summary>
    public Vector3? Looks { get; set; }
    /// <summary>Where the left hand is; null: as the body holds it. The next one is for the right.</summary>
    public Vector3? LeftHandGoal { get; set; }
    public Vector3? RightHandGoal { get; set; }
    /// <summary>How many degrees the upper body leans forward.</summary>
    public float Bows { get; set; }

    public Vector3 Head => face is { Alive: true } head
        ? head.Position + new Vector3(0, 0.12f * Scale, 0)
        : Node.Position + new Vector3(0, Scale, 0);

    /// <summary>Closes the right hand round a stick for this frame, whose end is over there; answers where it has it.</summary>
    public Vector3? Grasp(Vector3 end)
    {
        if (coming || moves?.Find(Bone.HandR) is not { Alive: true, Parent: { } forearm } hand) return null;
        if (hand.Child("Knuckles")?.Get<Fingers>() is not { } fingers) return hand.Position;
        return fingers.Hold(Fingers.Grip.Bar, hand.Position - forearm.Position, Vector3.Normalize(end - hand.Position));
    }

    float Small => child ? Tagalong.Size : 1;
    float Scale => Grown.Scale * Small;

    public static Friend Join(ShopDirector shop, Node props, Vector3 at, float yaw, bool child)
    {
        var place = new Node("Friend", props) { Position = at, Rotation = Maths.Euler(0, yaw, 0) };
        return place.Add(new Friend { shop = shop, child = child, looked = shop.View.Node.Position, turned = place.Rotation });
    }

    /// <summary>Takes the place up: nobody else picks it, or walks through it.</summary>
    protected override void OnEnabled() => Crowd.Add(Node, BodyRadius, null);
    protected override void OnDisabled() => Crowd.Remove(Node);

    public void Do(string state)
    {
        stateThere = state;
        if (!coming) moves.IfAlive?.Fade(state, 0.15f);
    }

    public void Laugh(float seconds = 1.4f, bool eyesShut = true)
    {
        if (!body.Alive) return;
        if (eyesShut) body.Node.Find<Blink>()?.Rest(seconds * 0.85f);
        if (face is { Alive: true } head) Grin.Show(head, seconds);
    }

    /// <summary>Lets the friend hop up and down for joy.</summary>
    public void Hop(int times = 2, float high = 0.07f) => Node.JumpTo(Node.LocalPosition, high, times, 0.26f * times).Real();

    /// <summary>Brings the friend a few steps nearer.</summary>
    public void StepUp(Vector3 by) => Node.MoveTo(Node.LocalPosition + by, 0.5f).Ease(Ease.OutQuad).Real();

    /// <summary>Has the friend come into the picture from its left (−1) or its right (1) once the view is near:
    /// from afar nobody is seen there. `past`: a point on the way, where something stands between.</summary>
    public void ComeIn(int side, Vector3? past = null) => (comesFrom, passes) = (side, past);

    /// <summary>Sends the friend home when the play is over: from now on the body finds its own way.</summary>
    public void GoHome()
    {
        if (!moves.Alive || body is not { Alive: true } own) return;
        (body, moves.Speed) = (null, 1);
        WayOff.Begin(shop, own.Node, Small);
    }

    // One thing a frame: nobody sees a child that is still being dressed.
    bool Dressed()
    {
        var pool = shop.People.Pool;
        switch (dressing)
        {
            case 0:
                if (WayOff.CallBack(Node.Position, Small) is { } known)
                {
                    StayOn(known);
                    return true;
                }
                if (pool is not { Ready: true } || pool.Take() is not { } free) return false;
                body = free;
                var models = shop.Catalog.Shoppers;
                var model = models[Dice.Free.Range(0, models.Count)];
                var kind = child ? (ArchetypeKind?)null : ArchetypeKind.Family;
                pool.Everyday(model, kind, look, Node.Position.Z > 0 ? shop.People.Wet.Count() : null, child);
                pool.Dress(body, look);
                break;
            case 1:
                pool!.Merge(body);
                break;
            case 2:
                if (comesFrom != 0 && shop.Camera.Busy) return false;
                Stand(pool!);
                if (comesFrom != 0) SetOff(AtEdge(passes ?? Node.Position));
                break;
            case DressedStep:
                return true;
        }
        dressing++;
        return false;
    }

    void Stand(BodyPool pool)
    {
        var node = body!.Node;
        node.Name = "Friend";
        pool.Activate(body);
        node.Scale = new(Scale);
        Bind(node);
        if (!moves.Alive) return;
        if (child) moves.States = shop.Catalog.ChildClips ?? moves.States;
        if (child && face is { } head) head.Scale = new(Tagalong.HeadSize);
        moves.Play(Walker.IdleState);
        Outfit.Refine(node);
    }

    void Bind(Node node)
    {
        moves = node.Get<Animator>();
        if (moves.Alive) (face, back, moves.AlwaysAnimate) = (moves.Find(Bone.Head), moves.Find(Bone.Spine), true);
    }

    // Takes the body of somebody who kept company a moment ago.
    void StayOn(Node known)
    {
        (body, dressing, passes) = (known.Get<PoolBody>(), DressedStep, null);
        Bind(known);
        if (Vector3.Distance(known.Position, Node.Position) > SamePlaceWithin) SetOff(known.Position);
        turned = known.Rotation;
    }

    void SetOff(Vector3 from)
    {
        (coming, stands) = (true, from);
        turned = Towards(passes ?? Node.Position);
        if (!moves.Alive) return;
        moves.Play(Walker.WalkState);
        moves.Speed = HurryPace / (Walker.WalkStride * Small);
    }

    // From there to the side until nothing of the body is in the picture.
    Vector3 AtEdge(Vector3 place)
    {
        var aside = comesFrom * shop.View.Node.Right;
        var inner = new Vector3(0, Scale, 0) - HalfWidth * aside;
        for (var step = 0; step < MostSteps && shop.View.ToView(place + inner).X is > 0 and < 1; step++) place += 0.1f * aside;
        return place;
    }

    Quaternion Towards(Vector3 place) =>
        Crowd.Apart(place, stands) < 0.01f ? turned : Maths.Look(Crowd.Flat(place - stands), Vector3.UnitY);

    void Come(float delta)
    {
        var to = passes ?? Node.Position;
        var (left, step) = (Vector3.Distance(to, stands), HurryPace * delta);
        if (left > step)
        {
            stands += (to - stands) * (step / left);
            return;
        }
        stands = to;
        coming = passes != null;
        passes = null;
        if (coming || !moves.Alive) return;
        moves.Speed = 1;
        moves.Fade(stateThere, 0.15f);
    }

    protected override void LateStep()
    {
        if (!Dressed() || !body.Alive) return;
        var delta = Time.RealDelta;
        var node = body.Node;
        if (coming) Come(delta);
        var facing = coming ? Towards(passes ?? Node.Position) : Node.Rotation;
        turned = Quaternion.Slerp(turned, facing, 1 - Exp(-TurnHaste * delta));
        (node.Position, node.Rotation) = (coming ? stands : Node.Position, turned);
        looked = Vector3.Lerp(looked, Looks ?? shop.View.Node.Position, 1 - Exp(-EyesHaste * delta));
        bowed += (Bows - bowed) * (1 - Exp(-BowHaste * delta));
        if (back.Alive && Abs(bowed) > 0.1f) back.Rotation = Quaternion.CreateFromAxisAngle(node.Right, bowed * PI / 180) * back.Rotation;
        gaze.LookAt(node, face, back, looked, delta, share: 0.15f);
        if (coming || moves is not { Alive: true, Human: true }) return;
        Reach(RightHandGoal, ref rightHand, ref rightOut, 1);
        Reach(LeftHandGoal, ref leftHand, ref leftOut, -1);

        void Reach(Vector3? to, ref Vector3 hand, ref float share, int side)
        {
            if (to is { } point) hand = share < 0.05f ? point : Vector3.Lerp(hand, point, 1 - Exp(-HandHaste * delta));
            share = Maths.Towards(share, to != null ? 1 : 0, HandRaiseSpeed * delta);
            if (share <= 0) return;
            var (upper, lower, wrist) = side > 0
                ? (Bone.UpperArmR, Bone.LowerArmR, Bone.HandR)
                : (Bone.UpperArmL, Bone.LowerArmL, Bone.HandL);
            var elbow = node.Right * side - Vector3.UnitY * 0.9f - node.Forward * 0.3f;
            Limb.Reach(moves!.Find(upper), moves.Find(lower), moves.Find(wrist), hand, elbow, Maths.Smooth(share));
        }
    }

    protected override void OnDestroyed()
    {
        if (body.Alive) shop.People.Pool?.Return(body.Node);
    }
}
