namespace Pennyway.Robot;

/// <summary>Watches what comes too near to children while the player looks on:
/// other children's heads, baskets, and hands before their faces.</summary>
public sealed class ChildWatch(ShopDirector shop)
{
    const float NearDistance = 1.2f;                                      // metres from body to body
    const float HeadWide = 0.3f;                                          // metres from the middle of a child's head to the next one's
    const float BasketWide = 0.21f;                                       // metres from the middle of a child to half a basket's
    const float HalfBasket = 0.06f;                                       // metres from its middle
    const float HalfHand = 0.045f;                                        // metres, half of it
    const int MostTold = 40;                                              // kinds

    static readonly Vector3 middle = new(0, 0.26f, 0.02f);                // of a head, seen from its joint
    static readonly Vector3[] face = [new(0.09f, 0.236f, 0.27f), new(-0.09f, 0.236f, 0.27f), new(0, 0.13f, 0.28f)];       // eyes and mouth

    readonly record struct Child(Node Body, Node Head, Shopper With);

    readonly Dictionary<string, (int Frames, string Where)> seen = [];
    readonly List<Child> children = [];

    /// <summary>What happened in how many frames, the most frequent first.</summary>
    public IEnumerable<string> Lines =>
        seen.OrderByDescending(pair => pair.Value.Frames).Take(MostTold)
            .Select(pair => $"{pair.Value.Frames,6} {pair.Key,-50} {pair.Value.Where}");

    /// <summary>To be called after each frame.</summary>
    public void Look()
    {
        children.Clear();
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is Shopper { Alive: true, Unseen: false, Companion: { Alive: true } child } shopper
                && shop.People.Sight.Sees(child, inShop: false) && child.Get<Animator>()?.Find(Bone.Head) is { } head)
                children.Add(new(child, head, shopper));
        for (var i = 0; i < children.Count; i++)
        {
            var (body, head, with) = children[i];
            var animator = body.Get<Animator>()!;
            for (var k = 0; k < i; k++)
                if (Vector3.Distance(Middle(head), Middle(children[k].Head)) < HeadWide) Tell("two heads together", body);
            foreach (var hand in (Bone[])[Bone.HandR, Bone.HandL])
                if (Covers(animator.Find(hand)!, head)) Tell($"own {hand}, {animator.State}, before the face", body);
            if (with.Admired.Held != null && with.Carried is [.., ({ } good, { Alive: true } item)] && Meets(good, item, head))
                Tell("what its grown-up holds in the head", body);
            foreach (ref readonly var other in Crowd.Bodies)
            {
                if (other.Walker is not { Alive: true, Unseen: false } who) continue;
                if (Vector3.Distance(who.Node.Position, body.Position) > NearDistance) continue;
                var name = who == with ? "its grown-up's" : "somebody's";
                if (who is Shopper { Goods.Basket: { Alive: true } basket } && basket.Parent == who.Node && Touches(basket, body))
                    Tell($"{name} basket in it", body);
                foreach (var hand in (Bone[])[Bone.HandR, Bone.HandL])
                    if (who.BoneOf(hand) is { } wrist && InHair(wrist, body, head))
                        Tell($"{name} {hand}, {Does(who)}, in the hair", body);
                foreach (var hand in (Bone[])[Bone.HandR, Bone.HandL])
                    if (who.BoneOf(hand) is { } there && Covers(there, head))
                        Tell($"{name} {hand}, {who.Node.Get<Animator>()!.State}, before the face", body);
            }
        }
    }

    static Vector3 Middle(Node head) => Vector3.Transform(middle, head.ToWorld);

    static bool Touches(Node basket, Node child) =>
        Geo.Sides.Any(side => Crowd.Apart(basket.Position + basket.Right * (side * HalfBasket), child.Position) < BasketWide);

    static bool Meets(ProductDefinition good, Node item, Node head)
    {
        var off = Vector3.Abs(Vector3.Transform(Middle(head), item.ToLocal) * good.Scale - good.Center) - good.Size / 2;
        return Vector3.Max(off, default).Length() < HeadWide / 2;
    }

    // Fingers or knuckles touch the head, with hair and hat.
    static bool InHair(Node wrist, Node child, Node head)
    {
        const float knuckles = 0.06f;                                     // metres from the wrist
        const float half = 0.03f;                                         // metres, of a hand
        const float height = 0.2f;                                        // of the head, from its middle up and down
        if (child.Get<Outfit>()?.Head is not { } outline) return false;
        var place = head.ToWorld;
        var size = new Vector3(place.M11, place.M12, place.M13).Length();
        var hand = wrist.Position + Vector3.Normalize(wrist.Position - wrist.Parent!.Position) * knuckles;
        var off = hand - HeadOutline.MiddleOf(place);
        var turn = MathF.Atan2(off.X, off.Z) - MathF.Atan2(place.M31, place.M33);
        var (aside, up) = (Crowd.Flat(off).Length() / (size * outline.Reach(turn) + half), off.Y / (size * height + half));
        return aside * aside + up * up < 1;
    }

    static string Does(Walker who)
    {
        var state = who.Node.Get<Animator>()?.State ?? "";
        return who is Worker worker ? $"{worker.Data.role} {worker.Doing}, {state}" : state;
    }

    // Whether the hand covers the head as the player sees them.
    bool Covers(Node hand, Node head)
    {
        var (eye, at) = (shop.Camera.View!.Node.Position, hand.Position);
        foreach (var point in face)
        {
            var to = Vector3.Transform(point, head.ToWorld) - eye;
            if (Vector3.Dot(head.Forward, to) > 0) return false;          // seen from behind
            var way = Vector3.Normalize(to);
            var far = Vector3.Dot(at - eye, way);
            if (far < to.Length() && Vector3.Distance(at, eye + way * far) < HalfHand) return true;
        }
        return false;
    }

    void Tell(string what, Node child)
    {
        var (frames, where) = seen.GetValueOrDefault(what);
        var at = child.Position;
        seen[what] = (frames + 1, where ?? $"at {at.X:0.0} {at.Y:0} {at.Z:0.0} after {Time.Now:0.0} s");
    }
}
