namespace Pennyway;

/// <summary>The look at an item that was just taken: the shopper turns to the room with it,
/// looks it over, likes it, and only then puts it into the basket.</summary>
public sealed class AdmiredItem(Shopper shopper)
{
    const float AwayFromShelf = 145;                                      // degrees that one turns with it: before walking on
    const float SidewaysAngle = 125;                                      // degrees, when the next item stands at hand
    const float LookSeconds = 0.5f;
    const float NodSeconds = 0.24f;
    const float FetchSeconds = 0.3f;                                      // seconds until the hand and the basket meet
    const float HoldSeconds = 0.22f;
    const float ShrinkSeconds = 0.4f;                                     // seconds: half of it in the hand, so that the rest isn't seen
    const float SmileSeconds = 1.8f;                                      // seconds that one smiles about it
    const float MoreAtLeast = 1;                                          // seconds more where the player looks
    const float MoreAtMost = 3;                                           // seconds
    /// <summary>Seconds that a look at an item takes in all, with the turn.</summary>
    public const float AdmireSeconds = 1.6f;
    const float SwayDegrees = 14;                                         // degrees that the item is turned about
    const float LeanDegrees = 12;
    const int VipLooksEvery = 3;                                          // whoever buys half the shop looks at every third thing

    /// <summary>The place of an item that is looked at, from the feet: metres right, up, ahead.</summary>
    public static readonly Vector3 BeforeFace = new(0.13f, 0.57f, 0.26f);
    /// <summary>Where the left hand brings the item over the basket.</summary>
    public static readonly Vector3 OverBasket = new(0.08f, 0.62f, 0.28f);
    static readonly Vector3 shows = new(0.05f, 0.11f, 0.03f);
    static readonly Vector3 besideFace = new(0.33f, 0.93f, 0.2f);
    const float ChinHeight = 0.76f;                                       // metres over the floor, of whoever looks down

    // The way from the hand to the item, in shares: neither hides the other
    const float ToLeft = 1.2f;
    const float Backwards = 0.7f;
    const float ToShelf = 0.4f;
    const float OffBelly = 0.4f;

    const float PutDownSeconds = 0.32f;                                   // seconds into the basket
    static readonly Vector2 bellyHalf = new(0.155f, 0.12f);               // metres, half of the own: what the hand brings goes round it
    const float Grasped = 0.2f;                                           // of the way there, from which it lies in the hand
    const float Released = 0.75f;                                         // of the way there, at which it drops
    const float BehindBody = 0.45f;                                       // of the way there: then it comes out beside the body

    Node? admired, leaving;
    ProductDefinition? product, leaves;
    float leftAt, leavesFor;
    (Vector3 From, Vector3 To)? shrinks;                                  // what is on its way from the shelf
    Vector3 from;                                                         // where it was, seen from the body
    Quaternion turn;
    float tookAt;
    (Vector3 At, Quaternion Turn, Vector3? Scale) slot;                   // its place in the basket

    public bool InHand => admired.Alive;

    /// <summary>What the hand has before the body: where, and how many metres it reaches aside.</summary>
    public (Vector3 At, float Reach)? Held =>
        admired is { Alive: true } item && item.Parent == shopper.Node ? (item.Position, product!.Size.X / 2) : null;

    /// <summary>Whether there is time for a look: nobody stands behind and waits for the shelf.</summary>
    public bool TimeFor =>
        shopper.Goods.Basket.Alive && (!shopper.Vip || shopper.Bought.Count % VipLooksEvery == 1)
            && !Crowd.Standing(shopper.Node.Position - Unit.Inwards * Shopper.SecondRow, shopper.Node, 0.5f, walkersOnly: true);

    /// <summary>Looks at an item before it goes into the basket.
    /// It is the shopper's from the first moment, whatever becomes of the visit.</summary>
    public IEnumerator Admire(Section section, ProductDefinition product, Node item)
    {
        slot = shopper.Goods.BasketSlot(item, product);
        shopper.Carried.Add((product, item));
        item.StopTweens();
        Grasp(item, product);
        yield return Wait.Seconds(HoldSeconds);                           // it may stand higher than the hand comes
        Raise(BeforeFace);
        yield return shopper.Face(ToRoom(NextAtHand(section) ? SidewaysAngle : AwayFromShelf));
        yield return Wait.Seconds(LookSeconds);
        if (shopper.Leisure.TimeToBeSeen(Dice.Free.Range(MoreAtLeast, MoreAtMost)) is > 0 and var more)
        {   // shows it to whoever looks on: up, with the face to the player, and back for another look
            Raise(BeforeFace + shows, looks: 0);
            yield return Wait.Seconds(more / 2);
            Raise(BeforeFace);
            yield return Wait.Seconds(more / 2);
        }
        shopper.Head.Nod();
        if (shopper.People.Limelight.Seen(shopper)) shopper.Head.Smile(SmileSeconds);
        yield return Wait.Seconds(NodSeconds);
        if (IntoBasket()) yield return Wait.Seconds(0.2f);
    }

    /// <summary>Takes the last thing out of the basket for another look.</summary>
    public IEnumerator LookAgain(bool overCounter = false)
    {
        if (!TakeOut(overCounter ? besideFace : BeforeFace)) yield break;
        var item = admired;
        yield return Wait.Seconds(Dice.Free.Range(1.6f, 2.6f));
        if (admired != item) yield break;                                 // it is on the belt meanwhile
        shopper.Head.Nod();
        shopper.Head.Smile(SmileSeconds);
        yield return Wait.Seconds(2 * NodSeconds);
        if (admired == item && IntoBasket()) yield return Wait.Seconds(0.5f);
    }

    /// <summary>Takes the last thing out of the basket and holds it at a place before the body; false: there is none.</summary>
    public bool TakeOut(Vector3 place, float looks = 1)
    {
        if (shopper.Carried.Count == 0 || shopper.Carried[^1] is not { Product: { } product, Item: { Alive: true } item }
            || !shopper.Goods.Basket.Alive || item.Parent != shopper.Goods.Basket || item.Tweening())
            return false;
        slot = SlotOf(item);
        (admired, this.product) = (item, product);
        shopper.Arms.HandBefore(OverBasket, looks, both: true);
        Tween.After(FetchSeconds, () =>
        {
            if (admired != item) return;
            if (shopper.Goods.Contents.Alive) shopper.Goods.Contents.Stir();
            Grasp(item, product);
            Raise(place, looks);
        }, item);
        return true;
    }

    /// <summary>Where a thing lies in the basket.</summary>
    public static (Vector3 At, Quaternion Turn, Vector3? Scale) SlotOf(Node item) => (item.LocalPosition, item.LocalRotation, item.Scale);

    /// <summary>Picks an item up off the floor, to where the basket waits for it.</summary>
    public IEnumerator TakeUp(Node item, ProductDefinition what, (Vector3 At, Quaternion Turn, Vector3? Scale) place)
    {
        slot = place;
        Grasp(item, what);
        yield return Wait.Seconds(HoldSeconds);
        shopper.Arms.HandBefore(OverBasket, looks: 0.5f, both: true);
    }

    void Grasp(Node item, ProductDefinition what)
    {
        item.Attach(shopper.Node, keepWorld: true);
        (admired, product, from, turn, tookAt) = (item, what, item.LocalPosition, item.Rotation, Time.Now);
        if (slot.Scale is not { X: var stowed } || !shopper.Goods.Basket.Alive) return;
        var (whole, own) = (what.Scale, shopper.Node.WorldScale.X);
        item.ScaleTo(MathF.Sqrt(whole * stowed * shopper.Goods.Basket.WorldScale.X) / own, ShrinkSeconds);
    }

    void Raise(Vector3 place, float looks = 1) => shopper.Arms.HandBefore(UnderChin(product!, place), looks);

    /// <summary>A place to hold an item at: that one, or one below it from which the item hides no mouth.</summary>
    public static Vector3 UnderChin(ProductDefinition product, Vector3 place) =>
        place with { Y = Handhold.UnderChin(product, place.Y, ChinHeight) };

    /// <summary>Puts the item into its place in the basket. False: one of them is gone.</summary>
    public bool IntoBasket(float seconds = PutDownSeconds)
    {
        if (admired is not { } item) return false;
        admired = null;
        shopper.Arms.LetGo();
        if (!item.Alive || !shopper.Goods.Basket.Alive) return false;
        Juice.HopTo(item, shopper.Goods.Basket, slot.At, slot.Turn, seconds, 0.16f, slot.Scale);
        Bring(item, product!, seconds);
        if (shopper.Goods.Contents.Alive) shopper.Goods.Contents.Stir();
        return true;
    }

    /// <summary>Moves the hand along with what is on its way into the basket. `shrinksTo`: behind the body, where nobody sees it.</summary>
    public void Bring(Node item, ProductDefinition what, float seconds, Vector3? shrinksTo = null)
    {
        (leaving, leaves, leftAt, leavesFor) = (item, what, Time.Now, seconds);
        shrinks = shrinksTo is { } small ? (item.Scale, small) : null;
        shopper.Arms.Bring(item, seconds);
    }

    /// <summary>Lets go of a thing that somebody else takes out of the hand.</summary>
    public void HandOver(Node? item)
    {
        if (!item.Alive || admired != item) return;
        admired = null;
        shopper.Arms.LetGo();
    }

    /// <summary>Ends the look, cut short: the item goes into the basket at once.</summary>
    public void PutAway()
    {
        if (admired is { Alive: true } item && shopper.Goods.Basket is { Alive: true } basket)
            Juice.HopTo(item, basket, slot.At, slot.Turn, 0.2f, 0.1f, slot.Scale);
        admired = null;
    }

    /// <summary>Destroys the item, as the body goes back without it.</summary>
    public void Remove() => admired.IfAlive?.Destroy();

    // The next thing on the list stands in the same unit.
    bool NextAtHand(Section section)
    {
        var next = 1;
        while (next < shopper.Wants.Count && shopper.Wants[next - 1] != section.Product) next++;
        if (next >= shopper.Wants.Count) return false;
        foreach (var other in section.Unit.Sections) if (other.Product == shopper.Wants[next] && other.Count > 0) return true;
        return false;
    }

    // To the side on which nobody stands in the way.
    Vector3 ToRoom(float degrees)
    {
        var rightwards = Vector3.Transform(Unit.Inwards, Maths.Euler(0, degrees, 0));
        var leftwards = Vector3.Transform(Unit.Inwards, Maths.Euler(0, -degrees, 0));
        return Somebody(rightwards) || Somebody(Crowd.Flat(rightwards) with { Z = 0 }) ? leftwards : rightwards;

        bool Somebody(Vector3 way) => Crowd.Standing(shopper.Node.Position + Vector3.Normalize(way) * 0.6f, shopper.Node, 0.35f);
    }

    /// <summary>Holds the item in the hand, after the pose, its front to the room.</summary>
    public void Mind()
    {
        BringOver();
        if (!admired.Alive || admired.Parent != shopper.Node) return;     // it still lies in the basket
        float since = Time.Now - tookAt;
        float held = Maths.Smooth(Math.Clamp(since / HoldSeconds, 0, 1));
        admired.Rotation = Quaternion.Slerp(turn, Maths.Euler(LeanDegrees, SwayDegrees * MathF.Sin(since * 3.2f), 0), held);
        var inHand = shopper.Arms.RightFist + FromHand(product!, admired, shopper.Node);
        admired.Position = Vector3.Lerp(Vector3.Transform(from, shopper.Node.ToWorld), inHand, held);
        GoRound(admired, product!);
    }

    void BringOver()
    {
        var way = (Time.Now - leftAt) / leavesFor;
        if (!leaving.Alive || way >= 1 || leaving.Parent != shopper.Goods.Basket)
        {
            leaving = null;
            return;
        }
        if (shrinks is var (whole, small)) leaving.Scale = Vector3.Lerp(whole, small, Maths.Smooth(way / BehindBody));
        var inHand = shopper.Arms.RightFist + FromHand(leaves!, leaving, shopper.Node);
        var held = Maths.Smooth(Math.Clamp(way / Grasped, 0, 1)) * (1 - Maths.Smooth(Math.Clamp((way - Released) / (1 - Released), 0, 1)));
        leaving.Position = Vector3.Lerp(leaving.Position, inHand, held);
        GoRound(leaving, leaves!);
    }

    // Leads the item round the shopper's own body, not through it.
    void GoRound(Node item, ProductDefinition what)
    {
        var (body, half) = (shopper.Node, MathF.Min(what.Size.X, what.Size.Z) / 2);
        var off = Vector3.Transform(what.Center / what.Scale, item.ToWorld) - body.Position;
        var aside = Vector3.Dot(off, body.Right) / (bellyHalf.X + half);
        if (MathF.Abs(aside) >= 1) return;
        var least = (bellyHalf.Y + half) * MathF.Sqrt(1 - aside * aside);
        item.Position += body.Forward * MathF.Max(0, least - Vector3.Dot(off, body.Forward));
    }

    /// <summary>The way to an item's origin, from the middle of the right hand that holds it.</summary>
    public static Vector3 FromHand(ProductDefinition product, Node item, Node body)
    {
        var toHand = new Vector3(ToLeft * body.Right.X - Backwards * body.Forward.X, 0, ToShelf) - OffBelly * body.Forward;
        var hold = Handhold.Of(product, Vector3.Transform(toHand, Quaternion.Conjugate(item.Rotation)));
        return -Vector3.Transform(hold * (item.WorldScale.X / product.Scale), item.Rotation);
    }
}
