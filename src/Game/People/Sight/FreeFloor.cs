namespace Pennyway;

/// <summary>The free floor as the player sees it.
/// Whoever is at leisure stands there, near and far, where they are seen whole and cover no face.</summary>
public sealed class FreeFloor(People shop)
{
    const int Tries = 40;

    // Rows, as z: people stand in the foreground and among those at the shelves, and walk between them
    const float FrontZ = -3.2f;
    const float MiddleZ = -2.75f;
    const float RearZ = -1.35f;
    const float BackZ = -0.95f;

    // Metres before low units, which would hide whoever stands behind them: others pass in between
    const float BeforeLow = 0.86f;
    const float FarBeforeLow = 0.98f;
    const float ChildBefore = 0.3f;                                       // nearer to the player

    const float UpperLeftX = -1.8f;                                       // x: right of the corner
    const float RugLeftX = -3.6f;

    // Metres to each side
    const float HalfBody = 0.34f;
    const float ChildWidth = 0.36f;                                       // more, with one at the hand
    const float HalfOfTwo = 0.66f;                                        // who talk

    // Metres kept
    const float FromOthers = 0.66f;                                       // from others
    const float FromLine = 0.72f;
    const float FromThings = 0.34f;                                       // from things, at least
    const float MostFromThings = 0.5f;                                    // from things, at most
    const float MoreFromTalkers = 0.3f;                                   // more from two who talk
    const float LooseGap = 1.3f;                                          // from others: that is enough
    const float AiryGap = 2.2f;                                           // from others in the foreground: that is enough

    // What a place is worth less for each metre
    const float WayCost = 0.08f;                                          // on the way there
    const float ErrandWayCost = 0.35f;                                    // the same, for whoever is on an errand
    const float DepthCost = 0.3f;                                         // away from the player
    const float DepthCostOfTwo = 1.2f;                                    // the same, for two who talk
    const float AsideCost = 0.12f;                                        // from the picture's middle
    const float CenterpieceCost = 3;                                      // and once, before or behind a thing in the middle

    const float CenterHalf = 1;                                           // metres from the picture's middle
    const float LeastAside = 0.2f;                                        // tangent of the angle that one turns from the player
    const float MostAside = 0.65f;                                        // the same
    const float BetweenButtons = 0.6f;                                    // of the picture's width, in the foreground
    const float ComesWithin = 8.7f;                                       // metres to where the player looks

    /// <summary>What the player saw when last looking round, or is about to see once the view has got there.</summary>
    public Picture Seen { get; set; } = new(new(0, 2.7f, -8.4f), Maths.Look(new(0, -1.7f, 8.4f), Vector3.UnitY), 0.315f, 0.56f);

    /// <summary>What the player sees of somebody there: the view as it is, if that is near; else as if the player looked there.</summary>
    public Picture PictureAt(Vector3 place)
    {
        var floor = ShopFloors.At(place.Y);
        var x = shop.View.Alive && MathF.Abs(Seen.Eye.X - place.X) < ComesWithin ? Seen.Eye.X : place.X;
        return Seen.From(x, floor);
    }

    /// <summary>The direction in which to turn there:
    /// nearly three quarters of the face to the player, and rather to the picture's middle than out of it.</summary>
    public Vector3 ToPlayer(Vector3 place)
    {
        var picture = PictureAt(place);
        var to = Vector3.Normalize(Crowd.Flat(picture.Eye - place));
        return to + Inwards(picture.Eye.X - place.X) * Dice.Free.Range(LeastAside, MostAside) * new Vector3(-to.Z, 0, to.X);
    }

    static int Inwards(float toMiddle)
    {
        if (MathF.Abs(toMiddle) > CenterHalf) return MathF.Sign(toMiddle);
        return Dice.Free.Value() < 0.5f ? -1 : 1;
    }

    /// <summary>Whether somebody stands well already.
    /// Whoever only walks past is no reason to go elsewhere: then all would be on their feet.</summary>
    public bool Suits(Walker who)
    {
        var (place, half) = (who.Node.Position, HalfOf(who));
        var picture = PictureAt(place);
        if (!Allowed(place, ShopFloors.At(place.Y), HalfBody) || !picture.Clear(place, half)) return false;
        return Gap(place, who, picture, half, coming: false) != null;
    }

    /// <summary>Whether somebody stands where others come and go.</summary>
    public bool InTheWay(Walker who) => !Allowed(who.Node.Position, ShopFloors.At(who.Node.Position.Y), HalfBody);

    /// <summary>Whether a button lies on somebody who is in the picture.</summary>
    public bool Covered(Shopper shopper) => Seen.Shows(shopper.Node.Position, 0) && !Seen.Clear(shopper.Node.Position, HalfBody);

    /// <summary>Whether somebody who stands there would cover another's head, or be covered.</summary>
    public bool Mingles(Vector3 place, Walker who) => Gap(place, who, PictureAt(place), HalfOf(who)) == null;

    /// <summary>Whether the place is in the foreground.</summary>
    public static bool InFront(Vector3 place) => place.Z < MiddleZ;

    /// <summary>A place in the foreground, as long as nobody is there.</summary>
    public Vector3? FrontPlace(Shopper shopper, in Picture picture) =>
        Bare(picture, ShopFloors.At(shopper.Node.Position.Y)) ? PlaceFor(shopper, picture, shopper.Node.Position, foreground: true) : null;

    /// <summary>The place where most room is, rather near than far; null: there is none.
    /// `friend`: one who talks with them there, large in the foreground; `unseen`: not where the player has just seen nobody.</summary>
    public Vector3? PlaceFor(
        Shopper shopper, in Picture picture, Vector3 from, Shopper? friend = null, Picture? unseen = null, bool foreground = false)
    {
        var two = friend != null;
        var half = two ? HalfOfTwo : HalfOf(shopper);
        var floor = ShopFloors.At(from.Y);
        var shared = !two && (shop.Meetings.Any(picture) || Bare(picture, floor));
        var way = shopper.Leisure.PassesBy && !picture.Shows(from, 0) ? WayCost : ErrandWayCost;
        var (found, most) = (default(Vector3?), float.MinValue);
        for (var i = 0; i < Tries; i++)
        {
            var front = two || foreground || shared && i % 2 == 0;
            var beside = i == 0 ? Meeting.FromMiddle : -Meeting.FromMiddle;
            var place = two && i < 2 && InFront(from)
                ? from + new Vector3(beside, 0, 0)
                : Somewhere(picture.Eye.X, picture.Half(FrontZ) * (front ? BetweenButtons : 1), floor, shopper, front);
            if (!Free(place, floor, shopper, half, friend) || !picture.Clear(place, half)) continue;
            if (unseen is { } before && before.Shows(place, half + HalfBody)) continue;
            if (Gap(place, shopper, picture, half, friend) is not { } gap) continue;
            var worth = MathF.Min(gap, front ? AiryGap : LooseGap)
                - way * MathF.Min(Crowd.Apart(place, from), ComesWithin)
                - (two ? DepthCostOfTwo : DepthCost) * place.Z
                - AsideCost * MathF.Abs(place.X - picture.Eye.X);
            if (FloorBlocks.Covered(place, picture.Eye)) worth -= CenterpieceCost;
            if (worth > most) (found, most) = (place, worth);
        }
        return found;
    }

    // Nobody is in the middle of the foreground. One may stand there; there must be room for two who talk.
    static bool Bare(in Picture picture, int floor)
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } who) continue;
            var at = who.Claim ?? who.Node.Position;
            if (!InFront(at) || ShopFloors.At(at.Y) != floor) continue;
            if (MathF.Abs(at.X - picture.Eye.X) < BetweenButtons * picture.Half(at.Z)) return false;
        }
        return true;
    }

    // Somewhere so far to either side, before what stands there or in one of the two rows.
    Vector3 Somewhere(float x, float aside, int floor, Shopper shopper, bool foreground)
    {
        x += Dice.Free.Range(-aside, aside);
        var z = shop.Grid.LowFront(x, FromThings, floor) is { } low ? Before(low, shopper) : InRow(foreground);
        return new(x, ShopFloors.Base(floor), z);
    }

    static float Before(float lowUnit, Shopper shopper) =>
        lowUnit - Dice.Free.Range(BeforeLow, FarBeforeLow) + (shopper.Companion.Alive ? ChildBefore : 0);

    static float InRow(bool foreground) => foreground ? Dice.Free.Range(FrontZ, MiddleZ) : Dice.Free.Range(RearZ, BackZ);

    /// <summary>Whether nobody and nothing is there, wherever the player looks.</summary>
    public bool Free(Vector3 place, Walker who) => Free(place, ShopFloors.At(place.Y), who, HalfBody);

    bool Free(Vector3 place, int floor, Walker who, float half, Shopper? friend = null) =>
        Allowed(place, floor, half) && !Taken(place, who, friend, FromOthers + half - HalfBody);

    // By others, who stand there or will; two who talk need room beside them, not before them.
    static bool Taken(Vector3 place, Walker who, Shopper? friend, float wide)
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Node.Alive || body.Node == who.Node || body.Node == friend?.Node) continue;
            if (Close(body.Node.Position) || body.Walker is { Alive: true, Claim: { } claim } && Close(claim)) return true;
        }
        return false;

        bool Close(Vector3 at)
        {
            var off = at - place;
            return MathF.Abs(off.Y) < Crowd.SameStorey && new Vector2(off.X / wide, off.Z / FromOthers).LengthSquared() < 1;
        }
    }

    // In nobody's way, and nothing stands there.
    bool Allowed(Vector3 place, int floor, float half)
    {
        if (place.X < LeftEnd(place, floor) || place.X > shop.Grid.RoomEndOn(floor) - FromOthers) return false;
        if (FloorBlocks.Blocked(place, Math.Clamp(half, FromThings, MostFromThings))) return false;
        foreach (var till in shop.Tills.Every()) if (till.Line.Count > 1 && till.Line.Near(place, FromLine)) return false;
        return !BeforeBar(place, floor) && !BeforeLift(place, floor) && !BehindTable(place, floor);
    }

    static float LeftEnd(Vector3 place, int floor)
    {
        if (floor > 0) return UpperLeftX;
        return place.Z < GroundFloor.WaysBehind ? RugLeftX : GroundFloor.WaysLeft;
    }

    bool BeforeBar(Vector3 place, int floor) =>
        shop.Bar is { } bar && MathF.Abs(bar.Spot.Y - ShopFloors.Base(floor)) < Crowd.SameStorey && Crowd.Apart(bar.Spot, place) < FromLine;

    // Whether guests come to a table there, or get up from it.
    static bool BehindTable(Vector3 place, int floor)
    {
        foreach (var table in CafeTable.All)
        {
            if (table.Unit.Floor != floor) continue;
            foreach (var seat in table.Places) if (Crowd.Apart(seat.Approach, place) < WayThrough.Touching) return true;
        }
        return false;
    }

    // Whether people step out of a lift there.
    static bool BeforeLift(Vector3 place, int floor)
    {
        const float besideLift = 1.5f;                                    // metres to each side
        const float beforeLiftZ = -2.2f;
        foreach (var lift in ShopLift.All) if (place.Z > beforeLiftZ && lift.AwayFrom(floor, place.X) < besideLift) return true;
        return false;
    }

    // Metres in the picture to the next head; null: it would cover one, or be covered.
    // `coming`: those on the way count too, where they will stand.
    float? Gap(Vector3 place, Walker who, in Picture picture, float half, Shopper? friend = null, bool coming = true)
    {
        var least = float.MaxValue;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (friend != null && body.Walker == friend || Other(body, place, who) is not { } there) continue;
            if (!coming && body.Walker!.GaitSpeed > 0) continue;
            var wider = half - HalfBody + Beside(body.Walker);
            if (picture.Mingles(place, there, wider) || Settled(body.Walker) && picture.Before(place, there, wider)) return null;
            least = MathF.Min(least, picture.Apart(place, there).Length() - wider);
        }
        return HidesLine(place, picture, half - HalfBody) ? null : least;
    }

    // Metres to each side that belong to somebody beside the own body.
    static float Beside(Walker? who) => who is Shopper other ? HalfOf(other) - HalfBody + (other.Chat.Chatting ? MoreFromTalkers : 0) : 0;

    // Before somebody who queues, or before the place that is taken next: at the till's end somebody soon stands.
    bool HidesLine(Vector3 place, in Picture picture, float wider)
    {
        foreach (var till in shop.Tills.Every())
        {
            if (MathF.Abs(till.Counter.FirstPlace.Y - place.Y) > Crowd.SameStorey) continue;
            var next = Math.Min(Math.Max(till.Line.Count, 1), till.Line.Places - 1);
            for (; next > 0; next--) if (picture.Mingles(place, till.Line.Spot(next), wider)) return true;
        }
        return false;
    }

    // Whether somebody stays at a table, on the bench or behind the flowers.
    static bool Settled(Walker? who) => who is Shopper shopper && (shopper.Meal.Seat != null || shopper.Corner.Stays);

    // Where somebody else on that storey stands, or will.
    static Vector3? Other(in Crowd.Body body, Vector3 place, Walker who)
    {
        if (body.Walker is not { Alive: true } other || other == who) return null;
        if (MathF.Abs(other.Node.Position.Y - place.Y) >= Crowd.SameStorey) return null;
        return other.Claim ?? other.Node.Position;
    }

    static float HalfOf(Walker who) => who is Shopper { Companion.Alive: true } ? HalfBody + ChildWidth : HalfBody;
}
