using static System.MathF;

namespace Pennyway;

/// Somebody who keeps company at a small play: stands there, follows the hand with the eyes, and is glad with all of the face.
/// Another one comes each time.
[Order(Late = -380)]
sealed class Friend : Component
{
    const float Strolls = 1.15f;                                          // metres a second
    const float EyesHaste = 9;                                            // a second
    const float BowHaste = 6;                                             // a second
    const float HandHaste = 12;                                           // a second
    const float HandIn = 4;                                               // a second

    readonly Gaze gaze = new();
    readonly List<string> look = new(12);
    MarketDirector shop = null!;
    PoolBody? body;
    Animator? moves;
    Node? face, back;
    Vector3 looked, leftHand, rightHand;
    float leftOut, rightOut, bowed;
    int dressing;
    bool child;

    /// What the eyes are on; null: the player.
    public Vector3? Looks { get; set; }
    /// Where the hands are; null: as the body holds them.
    public Vector3? Left { get; set; }
    public Vector3? Right { get; set; }
    /// Degrees that the upper body leans forward.
    public float Bows { get; set; }

    public Vector3 Head => face is { Alive: true } head
        ? head.Position + new Vector3(0, 0.12f * Scale, 0)
        : Node.Position + new Vector3(0, Scale, 0);

    float Scale => People.BodyScale * (child ? Tagalong.Size : 1);

    public static Friend Join(MarketDirector shop, Node props, Vector3 at, float yaw, bool child)
    {
        var place = new Node("Friend", props) { Position = at, Rotation = Maths.Euler(0, yaw, 0) };
        return place.Add(new Friend { shop = shop, child = child, looked = shop.View.Node.Position });
    }

    public void Do(string state) => moves.IfAlive?.Fade(state, 0.15f);

    public void Laugh(float seconds = 1.4f, bool eyesShut = true)
    {
        if (!body.Alive) return;
        if (eyesShut) Rest(seconds * 0.85f);
        if (face is { Alive: true } head) Grin.Show(head, seconds);
    }

    /// Eyes shut.
    public void Rest(float seconds) => body.IfAlive?.Node.Find<Blink>()?.Rest(seconds);

    /// Up and down for joy.
    public void Hop(int times = 2, float high = 0.07f) => Node.JumpTo(Node.LocalPosition, high, times, 0.26f * times).Real();

    /// Comes a few steps nearer.
    public void StepUp(Vector3 by) => Node.MoveTo(Node.LocalPosition + by, 0.5f).Ease(Ease.OutQuad).Real();

    /// Goes along the street and out of sight, while the play may be over.
    /// `after` some seconds: whoever looks up from the play still sees the same faces, and how they leave.
    public void Go(float by, float after = 0)
    {
        if (!moves.Alive) return;
        Node.Attach(shop.Node, keepWorld: true);
        if (after > 0)
        {
            (Left, Right, Bows, Looks) = (null, null, 0, null);
            Tween.After(after, () => Go(by), Node);
            return;
        }
        Node.StopTweens();
        var to = Node.LocalPosition with { Y = 0 } + new Vector3(by, 0, 0.2f);
        (Left, Right, Bows, Looks) = (null, null, 0, to + new Vector3(by, 0.9f, 0));
        Do(Walker.WalkState);
        Node.TurnTo(Maths.Euler(0, by > 0 ? 82 : -82, 0), 0.35f);
        Node.MoveTo(to, Abs(by) / Strolls).OnDone(Node.Destroy);
    }

    /// One thing a frame: nobody sees a child that is still being dressed.
    bool Dressed()
    {
        var pool = shop.People.Pool;
        switch (dressing)
        {
            case 0:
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
                Stand(pool!);
                break;
            default:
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
        (moves, node.Scale) = (node.Get<Animator>(), new(Scale));
        if (!moves.Alive) return;
        if (child) moves.States = shop.Catalog.ChildClips ?? moves.States;
        (face, back, moves.AlwaysAnimate) = (moves.Find(Bone.Head), moves.Find(Bone.Spine), true);
        if (child && face is { } head) head.Scale = new(Tagalong.HeadSize);
        moves.Play(Walker.IdleState);
        Outfit.Refine(node);
    }

    protected override void LateStep()
    {
        if (!Dressed() || !body.Alive) return;
        var delta = Time.RealDelta;
        var node = body.Node;
        (node.Position, node.Rotation) = (Node.Position, Node.Rotation);
        looked = Vector3.Lerp(looked, Looks ?? shop.View.Node.Position, 1 - Exp(-EyesHaste * delta));
        bowed += (Bows - bowed) * (1 - Exp(-BowHaste * delta));
        if (back.Alive && Abs(bowed) > 0.1f) back.Rotation = Quaternion.CreateFromAxisAngle(node.Right, bowed * PI / 180) * back.Rotation;
        gaze.Rest(node, face, back, looked, delta, share: 0.15f);
        if (moves is not { Alive: true, Human: true }) return;
        Reach(Right, ref rightHand, ref rightOut, 1);
        Reach(Left, ref leftHand, ref leftOut, -1);

        void Reach(Vector3? to, ref Vector3 hand, ref float share, int side)
        {
            if (to is { } point) hand = share < 0.05f ? point : Vector3.Lerp(hand, point, 1 - Exp(-HandHaste * delta));
            share = Maths.Towards(share, to != null ? 1 : 0, HandIn * delta);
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
