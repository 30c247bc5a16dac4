namespace Pennyway;

/// The free floor as the player sees it. Whoever is at leisure stands there, near and far, where they are seen whole and cover no face.
public sealed class FreeFloor(CustomerDirector shop)
{
    const int Tries = 40;
    const float Front = -3.2f, Middle = -2.75f, Rear = -1.35f, Back = -0.95f;      // z: one row stands in the foreground, one among those at the shelves; between them people walk
    const float BeforeLow = 0.86f, FarBeforeLow = 0.98f, ChildBefore = 0.3f;      // metres before low units, which would hide who stands behind them: others pass in between; that a child stands nearer to the player
    const float UpperLeft = -1.8f;                                        // x: right of the corner
    const float RugLeft = -3.6f;                                          // x
    const float Body = 0.34f, Child = 0.36f;                              // metres to each side; more with a child at the hand
    const float Room = 0.66f, FromLine = 0.72f, FromThings = 0.34f;       // metres kept from others, the line, and what stands there
    const float Loose = 1.3f, Airy = 2.2f;                                // metres from others that are enough; and in the foreground
    // What a place is worth less for each metre:
    const float Way = 0.08f, WayOnErrand = 0.35f;                         // on the way there; and for who is on an errand
    const float Depth = 0.3f, DepthOfTwo = 1.2f;                          // away from the player; and for two who talk
    const float Aside = 0.12f;                                            // from the picture's middle
    const float Centrepiece = 3;                                          // and once, before or behind what stands in the middle of the floor
    const float Air = 0.3f;                                               // metres more that are kept beside two who talk
    const float Two = 0.66f, Tight = 0.5f;                                // metres that two who talk take to each side; that anybody needs to things at most
    const float Centre = 1, LeastAside = 0.2f, MostAside = 0.65f;         // metres; how far one turns from the player: tangents
    const float BetweenButtons = 0.6f;                                    // of the picture's width, in the foreground
    const float ComesOver = 8.7f;                                         // metres to where the player looks

    /// What the player saw when last looking round, or is about to see once the view has got there.
    public Picture Seen { get; set; } = new(new(0, 2.7f, -8.4f), Maths.Look(new(0, -1.7f, 8.4f), Vector3.UnitY), 0.315f, 0.56f);

    /// For who is there: the player's own, if that is near; else as if the player looked there.
    public Picture PictureAt(Vector3 place)
    {
        var floor = ShopFloors.At(place.Y);
        var x = shop.View.Alive && MathF.Abs(Seen.Eye.X - place.X) < ComesOver ? Seen.Eye.X : place.X;
        return Seen.From(x, floor);
    }

    /// Nearly three quarters of the face to the player, and rather to the picture's middle than out of it.
    public Vector3 ToPlayer(Vector3 place)
    {
        var picture = PictureAt(place);
        var to = Vector3.Normalize(Crowd.Flat(picture.Eye - place));
        var inwards = MathF.Abs(picture.Eye.X - place.X) > Centre ? MathF.Sign(picture.Eye.X - place.X) : Dice.Free.Value() < 0.5f ? -1 : 1;
        return to + inwards * Dice.Free.Range(LeastAside, MostAside) * new Vector3(-to.Z, 0, to.X);
    }

    /// Stands well already. Whoever only walks past is no reason to go elsewhere: then all would be on their feet.
    public bool Suits(Walker who)
    {
        var (place, half) = (who.Node.Position, HalfOf(who));
        var picture = PictureAt(place);
        return Allowed(place, ShopFloors.At(place.Y), Body) && picture.Clear(place, half) && Gap(place, who, picture, half, coming: false) != null;
    }

    /// Stands where others come and go.
    public bool InTheWay(Walker who) => !Allowed(who.Node.Position, ShopFloors.At(who.Node.Position.Y), Body);

    /// A button lies on somebody who is in the picture.
    public bool Covered(Customer guest) => Seen.Shows(guest.Node.Position, 0) && !Seen.Clear(guest.Node.Position, Body);

    /// Whoever stands there would cover somebody's head, or be covered.
    public bool Mingles(Vector3 place, Walker who) => Gap(place, who, PictureAt(place), HalfOf(who)) == null;

    /// In the foreground.
    public static bool InFront(Vector3 place) => place.Z < Middle;

    /// In the foreground, as long as nobody is there.
    public Vector3? FrontPlace(Customer guest, in Picture picture) =>
        Bare(picture, ShopFloors.At(guest.Node.Position.Y)) ? PlaceFor(guest, picture, guest.Node.Position, foreground: true) : null;

    /// Where most room is, rather near than far; null: there is none. `friend`: who comes there too, to talk, large in the foreground; `unseen`: not where the player has just seen nobody.
    public Vector3? PlaceFor(Customer guest, in Picture picture, Vector3 from, Customer? friend = null, Picture? unseen = null, bool foreground = false)
    {
        var two = friend != null;
        var half = two ? Two : HalfOf(guest);
        var floor = ShopFloors.At(from.Y);
        var shared = !two && (shop.Meetings.Any(picture) || Bare(picture, floor));
        var (found, most) = (default(Vector3?), float.MinValue);
        for (var i = 0; i < Tries; i++)
        {
            var front = two || foreground || shared && i % 2 == 0;
            var place = two && i < 2 && InFront(from)
                ? from + new Vector3(i == 0 ? Meeting.Apart : -Meeting.Apart, 0, 0)
                : Somewhere(picture.Eye.X, picture.Half(Front) * (front ? BetweenButtons : 1), floor, guest, front);
            if (!Free(place, floor, guest, half, friend) || !picture.Clear(place, half) || unseen is { } before && before.Shows(place, half + Body)) continue;
            if (Gap(place, guest, picture, half, friend) is not { } gap) continue;
            var worth = MathF.Min(gap, front ? Airy : Loose)
                - (guest.Leisure.PassesBy && !picture.Shows(from, 0) ? Way : WayOnErrand) * MathF.Min(Crowd.Flat(place - from).Length(), ComesOver)
                - (two ? DepthOfTwo : Depth) * place.Z
                - Aside * MathF.Abs(place.X - picture.Eye.X);
            if (FloorBlocks.Covered(place, picture.Eye)) worth -= Centrepiece;
            if (worth > most) (found, most) = (place, worth);
        }
        return found;
    }

    /// Nobody is in the middle of the foreground. One may stand there; there must be room for two who talk.
    static bool Bare(in Picture picture, int floor)
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } who && (who.Claim ?? who.Node.Position) is var at && InFront(at)
                && ShopFloors.At(at.Y) == floor && MathF.Abs(at.X - picture.Eye.X) < BetweenButtons * picture.Half(at.Z))
                return false;
        return true;
    }

    /// Somewhere so far to either side, before what stands there or in one of the two rows.
    Vector3 Somewhere(float x, float aside, int floor, Customer guest, bool foreground)
    {
        x += Dice.Free.Range(-aside, aside);
        var z = shop.Grid.LowFront(x, FromThings, floor) is { } low ? low - Dice.Free.Range(BeforeLow, FarBeforeLow) + (guest.Companion.Alive ? ChildBefore : 0) : foreground ? Dice.Free.Range(Front, Middle) : Dice.Free.Range(Rear, Back);
        return new(x, ShopFloors.Base(floor), z);
    }

    /// Nobody and nothing is there, wherever the player looks.
    public bool Free(Vector3 place, Walker who) => Free(place, ShopFloors.At(place.Y), who, Body);

    bool Free(Vector3 place, int floor, Walker who, float half, Customer? friend = null) => Allowed(place, floor, half) && !Taken(place, who, friend, Room + half - Body);

    /// By others, who stand there or will; two who talk need room beside them, not before them.
    static bool Taken(Vector3 place, Walker who, Customer? friend, float wide)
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
            return MathF.Abs(off.Y) < Crowd.SameStorey && new Vector2(off.X / wide, off.Z / Room).LengthSquared() < 1;
        }
    }

    /// In nobody's way, and nothing stands there.
    bool Allowed(Vector3 place, int floor, float half)
    {
        if (place.X < (floor > 0 ? UpperLeft : place.Z < GroundFloor.WaysBehind ? RugLeft : GroundFloor.WaysLeft)
            || place.X > shop.Grid.RoomEndOn(floor) - Room || FloorBlocks.Blocked(place, Math.Clamp(half, FromThings, Tight)))
            return false;
        foreach (var till in shop.Tills.Every()) if (till.Line.Count > 1 && till.Line.Near(place, FromLine)) return false;
        if (shop.Bar is { } bar && MathF.Abs(bar.Spot.Y - ShopFloors.Base(floor)) < Crowd.SameStorey && Crowd.Flat(bar.Spot - place).Length() < FromLine) return false;
        return !BeforeLift(place, floor);
    }

    /// Where people step out of one.
    static bool BeforeLift(Vector3 place, int floor)
    {
        const float Wide = 1.5f, Deep = -2.2f;                               // metres to each side; z
        foreach (var lift in ShopLift.All) if (place.Z > Deep && lift.AwayFrom(floor, place.X) < Wide) return true;
        return false;
    }

    /// Metres in the picture to the next head; null: it would cover one, or be covered. `coming`: those on the way count too, where they will stand.
    float? Gap(Vector3 place, Walker who, in Picture picture, float half, Customer? friend = null, bool coming = true)
    {
        var least = float.MaxValue;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (friend != null && body.Walker == friend || Other(body, place, who) is not { } there || !coming && body.Walker!.GaitSpeed > 0) continue;
            var wider = half - Body + (body.Walker is Customer other ? HalfOf(other) - Body + (other.Chat.On ? Air : 0) : 0);
            if (picture.Mingles(place, there, wider) || Settled(body.Walker) && picture.Before(place, there, wider)) return null;
            least = MathF.Min(least, picture.Apart(place, there).Length() - wider);
        }
        return HidesLine(place, picture, half - Body) ? null : least;
    }

    /// Before somebody who queues, or before the place that is taken next: at the till's end somebody soon stands.
    bool HidesLine(Vector3 place, in Picture picture, float wider)
    {
        foreach (var till in shop.Tills.Every())
        {
            if (MathF.Abs(till.Counter.FirstPlace.Y - place.Y) > Crowd.SameStorey) continue;
            for (var next = Math.Min(Math.Max(till.Line.Count, 1), till.Line.Places - 1); next > 0; next--) if (picture.Mingles(place, till.Line.Spot(next), wider)) return true;
        }
        return false;
    }

    /// At a table, on the bench or behind the flowers.
    static bool Settled(Walker? who) => who is Customer guest && (guest.Meal.Seat != null || guest.Corner.Stays);

    /// Where somebody else on that storey stands, or will.
    static Vector3? Other(in Crowd.Body body, Vector3 place, Walker who) =>
        body.Walker is { Alive: true } other && other != who && MathF.Abs(other.Node.Position.Y - place.Y) < Crowd.SameStorey ? other.Claim ?? other.Node.Position : null;

    static float HalfOf(Walker who) => who is Customer { Companion.Alive: true } ? Body + Child : Body;
}
