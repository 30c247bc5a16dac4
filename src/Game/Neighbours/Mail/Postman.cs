/*
 * Walks a dressed figure from the street to the counter, where he waves, tosses an envelope and
 * leaves, destroying his own node at the end. Create makes him and Deliver must follow, since it
 * supplies the route and callbacks and starts Round. The round runs under a guard that hands
 * errors to OnFailed, which still lands the letter and sends him out. `envelope` and `landed` are
 * emptied as they are used, so normal and failed endings can share them.
 */
namespace Pennyway;

/// <summary>Brings a letter to the counter while the shop is open, waves and goes.</summary>
public sealed class Postman : Walker
{
    const float WalkPace = 1.15f;                                         // of a usual walk
    const float GivesWithin = 1.2f;                                       // metres: he gives it from the door
    const float DoorPatience = 25;                                        // seconds before the door
    const float RescueAfter = 30;                                         // seconds

    static readonly (string, string?)[] civilian = [("Headgear", null), ("Eyewear", null), ("Bag", null)];

    readonly CoroutineGuard guard = new();
    /// <summary>
    /// Not set until Deliver; Round, Leave and OnFailed all rely on it.
    /// </summary>
    ShopFront layout = null!;
    Node? envelope;
    Action? cameIn, landed;

    /// <summary>Dresses somebody as the postman; null when the shop knows nobody who could be him.</summary>
    public static Postman? Create(People? people, ShopCatalog catalog, Vector3 at)
    {
        // An empty list must stop here, since the remainder below would divide by zero.
        if (!people.Alive || catalog.Shoppers.Count == 0) return null;
        // Picks the same shopper on each visit: the fourth when there are four or more, otherwise
        // 3 % 3 = 0, 3 % 2 = 1 or 3 % 1 = 0, which stays inside the list.
        var body = people.Body(catalog.Shoppers[3 % catalog.Shoppers.Count], "Postman", dress: false, null, null);
        body.Position = at;
        body.Rotation = Maths.Look(-Vector3.UnitX, Vector3.UnitY);
        return body.Add(new Postman());
    }

    protected override void OnCreated() => animator = Node.Get<Animator>();

    /// <summary>
    /// Takes along a letter still in his hand. One already tossed is no longer in the field and
    /// finishes its flight without him.
    /// </summary>
    protected override void OnDestroyed() => envelope.IfAlive?.Destroy();

    /// <summary>Sends him to the counter with a letter. While it is `crowded` there he waits outside for a while.
    /// `letterLanded` is called once, whatever happens to him on the way.</summary>
    public void Deliver(ShopFront shop, Vector3 counter, Vector3 stand, ShopCatalog catalog,
        Func<bool> crowded, Action inside, Action<Postman> arrived, Action letterLanded)
    {
        (layout, cameIn, landed, pace) = (shop, inside, letterLanded, WalkPace);
        Uniform(catalog);
        envelope = new Node("Envelope", Node.Parent);
        Geo.Shared("PostEnvelope", envelope, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            g.Color(new Color(1, 0.97f, 0.9f)).Box(default, new(0.18f, 0.12f, 0.008f), 0.002f);
            g.Color(ShopPaint.Coral).Box(new(0.06f, 0.035f, -0.006f), new(0.035f, 0.035f, 0.004f));
            g.Color(new Color(0.62f, 0.85f, 0.74f)).Box(new(-0.02f, -0.01f, -0.006f), new(0.09f, 0.008f, 0.003f));
        });
        envelope.Attach(Node, keepWorld: true);
        // Puts the envelope in his hands now, before the round takes its first step.
        Carry();
        Run(guard.Run(Round(counter, stand, crowded, arrived), OnFailed));
    }

    // Nothing of a shopper's on him, and a satchel at his hip.
    void Uniform(ShopCatalog catalog)
    {
        Outfit.Dress(Node, civilian);
        var satchel = new Node("Satchel", Node);
        Geo.Shared("PostSatchel", satchel, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            g.Color(new Color(0.62f, 0.4f, 0.26f)).Box(new(0.21f, 0.36f, 0.03f), new(0.08f, 0.17f, 0.21f), 0.025f);
            g.Color(new Color(0.5084f, 0.328f, 0.2132f)).Box(new(0.252f, 0.405f, 0.03f), new(0.012f, 0.09f, 0.215f), 0.01f);
            g.Color(new Color(0.98f, 0.8f, 0.3f)).Ball(new(0.26f, 0.37f, 0.03f), new Vector3(0.008f, 0.028f, 0.028f));
            g.Color(new Color(0.4f, 0.27f, 0.2f)).Tube(new(0.2f, 0.44f, 0.09f), new(-0.13f, 0.64f, 0.09f), 0.014f);
        });
        // Modelled in the space of his whole body, then hung on the hips with its world place
        // kept, so it moves with his walk. Without that bone it stays on his node.
        if (BoneOf(Bone.Hips) is { Alive: true } hips) satchel.Attach(hips, keepWorld: true);
    }

    protected override void Carry()
    {
        // After the toss the field is null, which leaves the arms free.
        if (!envelope.Alive) return;
        envelope.Position = FromBody(new(0, 1.05f, 0.28f));
        envelope.Rotation = Node.Rotation;
        Arms.ReachFor(envelope.Position);
    }

    IEnumerator Round(Vector3 counter, Vector3 stand, Func<bool> crowded, Action<Postman> arrived)
    {
        yield return WalkTo(new(layout.Door.X + 2.2f, 0, layout.Door.Z + 0.4f));
        // A free counter costs no wait. After 25 seconds he goes in even if it is still crowded,
        // so the letter cannot be held up for good.
        for (var until = Time.Now + DoorPatience; crowded() && Time.Now < until;) yield return null;
        yield return WalkTo(layout.Door, through: true);
        cameIn?.Invoke();
        yield return WalkTo(layout.Inside);
        // When the stand is within 1.2 metres of the inner point he gives the letter from there.
        // Leave gets the same answer, so that he doesn't head back to a point he never left.
        bool walkedIn = Crowd.Flat(stand - layout.Inside).Length() > GivesWithin;
        if (walkedIn) yield return WalkTo(stand);
        yield return Face(counter - Node.Position);
        arrived(this);
        Play(WaveState);
        yield return Wait.Seconds(0.9f);
        Toss(counter);
        // The jump lasts 0.45 seconds, so Land reports the letter just after it touches the
        // counter.
        yield return Wait.Seconds(0.5f);
        Land();
        Play(IdleState);
        yield return Wait.Seconds(0.6f);
        yield return Leave(inside: walkedIn);
    }

    void Toss(Vector3 counter)
    {
        var letter = envelope!;
        // Emptied first, so that Carry, OnFailed and OnDestroyed no longer touch the flying
        // letter.
        envelope = null;
        Arms.LetGo();
        // Moved off his node, or it would follow his steps and be destroyed with him.
        letter.Attach(Node.Parent, keepWorld: true);
        letter.JumpTo(counter, 0.4f, 1, 0.45f);
        letter.TurnTo(Maths.Euler(90, 0, 0), 0.45f).With(letter);
        // Starts shrinking 1.65 seconds after the toss and is gone at 1.9.
        letter.ScaleTo(0, 0.25f).Delay(1.65f).With(letter).OnDone(letter.Destroy);
    }

    IEnumerator Leave(bool inside)
    {
        if (inside) yield return WalkTo(layout.Inside, through: true);
        yield return WalkTo(layout.Door, through: true);
        yield return WalkTo(new(layout.Door.X + 2.4f, 0, 2.4f), through: true);
        yield return WalkTo(layout.OutsideRight);
        Node.Destroy();
    }

    void Land()
    {
        var call = landed;
        // Cleared before the call: if the callback throws, the guard leads to OnFailed and so back
        // here, and the letter must not land twice.
        landed = null;
        call?.Invoke();
    }

    // Ends an errand that went wrong: the letter arrives all the same.
    void OnFailed(Exception fault)
    {
        Device.Log($"[Postman] his round hit an error ({CoroutineGuard.Describe(fault)}): the letter lands and he heads off", fault);
        Arms.LetGo();
        Doors.DropHolds();
        envelope.IfAlive?.Destroy();
        envelope = null;
        Land();
        // Removes him after 30 seconds even if the walk out never ends.
        Tween.After(RescueAfter, Node.Destroy, Node);
        Play(IdleState);
        // Smaller z is further into the shop. More than 0.3 metres past the door he goes by the
        // inner point first, otherwise straight to the door. A second error destroys him at once
        // instead of coming back here.
        Run(guard.Run(Leave(Node.Position.Z < layout.Door.Z - 0.3f), _ => Node.Destroy()));
    }
}
