namespace Pennyway;

/// <summary>The stay of a neighbour with time to spare: sits down beside the samovar for a glass of tea,
/// or stands behind the cart and looks through the flowers. Two who are there have something to tell each other.</summary>
public sealed class CornerStay(Shopper shopper)
{
    const float BeforeSeat = 0.56f;                                       // metres from the seat to somebody about to sit down
    const float StepLength = 0.3f;                                        // metres from there to somebody who sits down
    const float ShortestSit = 35;                                         // seconds on a seat
    const float LongestSit = 60;                                          // seconds on a seat
    const float ShortestSmell = 16;                                       // seconds among the flowers: whoever stays on seems to sell them
    const float LongestSmell = 28;                                        // seconds among the flowers
    /// <summary>The height of a corner's seat over the floor, in metres: so low that knees bend.</summary>
    internal const float SeatHeight = 0.1f;
    const float TakenWithin = 0.5f;                                       // metres: somebody else has the place
    const float InwardsTangent = 0.3f;                                    // tangent of the angle that one turns to the corner's middle
    const float ToFriendTangent = 0.75f;                                  // tangent of the angle that one turns to somebody there
    const float TakeSeconds = 0.3f;                                       // seconds until the hand is at the tray
    const float PourSeconds = 0.4f;                                       // seconds for half a glass
    const float BringSeconds = 0.5f;                                      // seconds from the tray or back to it
    const float TellSeconds = 7;                                          // seconds that one of two tells something
    const float ListenSeconds = 1.7f;                                     // seconds that the other looks on

    static readonly Vector3 toRoom = -Vector3.UnitZ;

    // Metres from the body, in its own size: right, up, ahead
    internal static readonly Vector3 GlassHeld = new(0.05f, 0.54f, 0.31f);
    static readonly Vector3 amongFlowers = new(0.12f, 0.56f, 0.4f);
    static readonly Vector3 beforeNose = new(0.16f, 0.62f, 0.3f);
    static readonly Vector3 shownAt = new(0, 0.68f, -0.2f);               // metres from between two

    SeatPose? sitting;
    Node? poured;                                                         // the tea's place on the tray, hidden while a hand has it
    Node? stream, glass, bundle, flower;
    bool there;

    /// <summary>Where the guest is, or on the way to: nobody else goes there.</summary>
    public Vector3? Place { get; private set; }

    public bool Stays => Place != null;

    // Whether a unit has come there.
    bool Gone => Place is { } place && shopper.People.Curious.Corners?.At(place) == null;

    bool TimeIsUp(float until) => Time.Now >= until || shopper.People.Closed || Gone;

    // Nobody waits in the air for the next sip.
    IEnumerator Rest(float seconds)
    {
        for (var until = Time.Now + seconds; Time.Now < until && !Gone;) yield return null;
    }

    /// <summary>Stays at a place of the corner. Wherever nobody has seen it go, the guest is there at once.</summary>
    public IEnumerator At(Vector3 place, bool sits)
    {
        Place = place;
        try { yield return Stay(place, sits); }
        finally { (Place, there) = (null, false); }
    }

    IEnumerator Stay(Vector3 place, bool sits)
    {
        var stand = sits ? place - new Vector3(0, 0, BeforeSeat) : place;
        var limelight = shopper.People.Limelight;
        if (!limelight.Seen(shopper) && !limelight.JustShown(stand)) shopper.Leisure.Bring(stand, looksRound: false);
        else yield return shopper.WalkTo(stand);
        if (Crowd.Apart(stand, shopper.Node.Position) > TakenWithin || Crowd.Taken(place, shopper.Node, TakenWithin)) yield break;
        var until = Time.Now + (sits ? Dice.Free.Range(ShortestSit, LongestSit) : Dice.Free.Range(ShortestSmell, LongestSmell));
        yield return sits ? Sit(place, until) : Smell(until);
    }

    // Who has the other place.
    Shopper? Friend()
    {
        var beside = Nooks.OtherSeat(shopper.Node.Position);
        foreach (var other in shopper.People.Shoppers)
            if (other != shopper && other.Corner.there && (other.Node.Position - beside).Length() < TakenWithin) return other;
        return null;
    }

    // Whether it is this guest's turn to tell something: the two take turns.
    bool Tells(Shopper friend)
    {
        var leftTells = (int)(Time.Now / TellSeconds) % 2 == 0;
        var sitsLeft = shopper.Node.Position.X < friend.Node.Position.X;
        return sitsLeft == leftTells;
    }

    // Where one looks to see it, without turning the back of the head to the player.
    static Vector3 FaceOf(Shopper friend) => friend.Node.Position + 0.6f * toRoom;

    Vector3 Towards(float share)
    {
        var side = MathF.Sign(Nooks.OtherSeat(shopper.Node.Position).X - shopper.Node.Position.X);
        return toRoom + new Vector3(side * share, 0, 0);
    }

    IEnumerator Smell(float until)
    {
        there = true;
        while (!TimeIsUp(until))
        {
            var friend = Friend();
            yield return shopper.Face(Towards(friend == null ? InwardsTangent : ToFriendTangent));
            if (friend != null && !Tells(friend)) yield return LookOn(friend);
            else yield return PickFlower(friend);
        }
        there = false;
    }

    // Out of the cart, to the own nose or before somebody else's, and back.
    IEnumerator PickFlower(Shopper? friend)
    {
        shopper.Arms.HandBefore(amongFlowers, 0.6f);
        yield return Rest(0.7f);
        flower = Bundle.Flower(shopper.Node, shopper.People.Catalog, Dice.Free.Range(0, 3));
        shopper.Hands.Right.Take(flower, default, Quaternion.Identity);
        if (friend == null) shopper.Arms.HandBefore(beforeNose, 0.3f);
        else shopper.Arms.HandTo((shopper.Node.Position + friend.Node.Position) / 2 + shownAt, 0, 0.2f);
        yield return Rest(0.6f);
        shopper.Head.Beam(2.2f);
        if (friend != null) shopper.Bearing.LookTo(FaceOf(friend), 2);
        yield return Rest(Dice.Free.Range(2.6f, 3.4f));
        shopper.Arms.HandBefore(amongFlowers, 0.6f);
        yield return Rest(0.5f);
        PutFlowerBack();
        shopper.Arms.LetGo();
        shopper.Bearing.LookTo(friend == null ? null : FaceOf(friend), 1.5f);
        yield return Rest(Dice.Free.Range(0.6f, 1.4f));
    }

    void PutFlowerBack()
    {
        if (flower != null && shopper.Hands.Right.Thing == flower) shopper.Hands.Right.Drop();
        flower.IfAlive?.Destroy();
        flower = null;
    }

    IEnumerator LookOn(Shopper friend)
    {
        shopper.Bearing.LookTo(FaceOf(friend), ListenSeconds + 0.5f);
        if (Dice.Free.Value() < 0.6f) shopper.Head.Beam(ListenSeconds);
        else shopper.Head.Nod(2, 9);
        yield return Rest(ListenSeconds);
    }

    IEnumerator Sit(Vector3 seat, float until)
    {
        if (shopper.People.Curious.Corners?.GlassBy(seat) is not { } waits) yield break;
        var stands = shopper.Node.Position;
        shopper.Claim = seat;
        PutDown(seat);
        var beside = seat + StepLength * toRoom;
        yield return shopper.Face(beside - stands);
        yield return shopper.StepToSeat(beside);
        yield return shopper.Face(Towards(InwardsTangent));
        sitting = shopper.Node.Add(new SeatPose { Seat = seat, Height = SeatHeight, Cup = Bundle.Waist });
        yield return Rest(SeatPose.SitDownSeconds);
        there = true;
        var tray = waits.Position;
        sitting.Hand = Vector3.Dot(tray - seat, shopper.Node.Right) < 0 ? -1 : 1;
        var before = GlassHeld with { X = GlassHeld.X * sitting.Hand };
        sitting.Holds = poured = waits;
        yield return Rest(TakeSeconds);
        if (Bundle.IsEmpty(poured)) yield return Pour(poured);
        sitting.Holds = glass = Bundle.Tea(shopper.Node, shopper.People.Catalog);
        glass.Position = tray;
        if (poured.Alive) poured.Active = false;
        glass.MoveTo(before, BringSeconds).Ease(Ease.InOutSine);
        yield return Rest(BringSeconds);
        var half = (Time.Now + until) / 2;
        while (!Gone && (!TimeIsUp(until) || !shopper.TryClaim(stands)))   // nobody gets up into somebody
        {
            var friend = Friend();
            if (friend != null && Tells(friend)) yield return Tell(friend);
            else yield return Sip(glass, friend, before, Time.Now < half ? Bundle.FullGlass : 1);
        }
        if (!Gone)
        {
            yield return Drink(glass, before, left: 0);
            glass.MoveToWorld(tray, BringSeconds).Ease(Ease.InOutSine);
            yield return Rest(BringSeconds);
        }
        PutGlassBack();
        there = false;
        sitting.Rise(Gone ? FloorBlocks.Beside(stands, Walker.Radius) : beside);
        yield return Wait.Seconds(SeatPose.SitDownSeconds);
        if (Gone) shopper.Bearing.PutDown(FloorBlocks.Beside(stands, Walker.Radius), softly: true);
        else yield return shopper.StepToSeat(stands);
        TakeUp();
        yield return Wait.Seconds(0.4f);
    }

    IEnumerator Tell(Shopper friend)
    {
        shopper.Bearing.LookTo(FaceOf(friend), 2.6f);
        if (Dice.Free.Value() < 0.5f) shopper.Head.Beam(2.4f);
        else shopper.Head.Smile(2.4f);
        yield return Rest(Dice.Free.Range(2.5f, 3.5f));
    }

    // The one who was here last left it empty: its tap is right over it.
    IEnumerator Pour(Node into)
    {
        var catalog = shopper.People.Catalog;
        stream = Geo.Shared("TeaStream", into, default, new(catalog.Toon), static g =>
            g.Color("C4472E").Tube(new(0, 0.02f, 0), new(0, 0.15f, 0), 0.006f, 6));
        for (var halves = 1; halves <= Bundle.FullGlass; halves++)
        {
            yield return Rest(PourSeconds);
            if (into.Alive) Bundle.Fill(into, catalog, halves);
        }
        stream.IfAlive?.DestroyNow();
    }

    // `before`: where the glass is held meanwhile; `left`: what the sip leaves in it, in halves.
    IEnumerator Sip(Node tea, Shopper? friend, Vector3 before, int left)
    {
        if (friend != null) yield return LookOn(friend);
        else shopper.Bearing.LookTo(null, 2);
        yield return Rest(Dice.Free.Range(1, 2.5f));
        yield return Drink(tea, before, left);
        if (Dice.Free.Value() < 0.5f) shopper.Head.Beam(1.5f);
    }

    IEnumerator Drink(Node tea, Vector3 before, int left)
    {
        tea.MoveToWorld(sitting!.Mouth - new Vector3(0, SeatPose.GlassBelowMouth, 0), 0.4f).Ease(Ease.InOutSine);
        yield return Rest(1);
        Bundle.Fill(tea, shopper.People.Catalog, left);
        tea.MoveTo(before, 0.35f).Ease(Ease.InOutSine);
        yield return Rest(0.4f);
    }

    void PutGlassBack()
    {
        glass.IfAlive?.Destroy();
        stream.IfAlive?.Destroy();
        if (poured.Alive)
        {
            Bundle.Fill(poured, shopper.People.Catalog, 0);
            poured.Active = true;
        }
        (glass, poured) = (null, null);
    }

    void PutDown(Vector3 seat)
    {
        if (shopper.Hands.Left.Thing is not { Alive: true } thing || shopper.Node.Parent is not { } ground) return;
        shopper.Hands.Left.Drop();
        bundle = thing;
        var (from, turn) = Bundle.Beside(thing, MathF.Sign(seat.X - Nooks.OtherSeat(seat).X));
        Bundle.Pass(thing, ground, Vector3.Transform(seat + from, ground.ToLocal), turn, 0.35f);
    }

    void TakeUp()
    {
        if (bundle is not { Alive: true } thing) return;
        bundle = null;
        Bundle.Pass(thing, shopper.Node, ShoppersGoods.BasketRest, HandLoad.QuarterTurn, 0.3f)
            .OnDone(() => shopper.Hands.Left.Seize(thing, default));
    }

    /// <summary>Ends the stay, whatever cut it short: nobody sits on without a seat, and nothing is left behind.</summary>
    public void Leave()
    {
        if (sitting.Alive) sitting.DestroyNow();
        PutFlowerBack();
        PutGlassBack();
        bundle.IfAlive?.Destroy();
        (sitting, bundle, there) = (null, null, false);
    }
}
