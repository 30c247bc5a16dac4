namespace Pennyway;

// The places of a line: who still stands on the next one, and who has to come past.
partial class Queueing
{
    const float Clearance = 0.58f;                                        // metres to the next in line
    const float Squeeze = 0.42f;                                          // metres to the next in line, once one has waited
    const float PoliteFor = 6;                                            // seconds until then
    const float MindsOthersFor = 30;                                      // seconds: after them only those count who will move on
    const float WaitApart = 0.62f;                                        // metres behind it: nobody's face at another's cheek
    const float WayWidth = 0.56f;                                         // metres: two heads and a basket
    const float TrolleyWidth = 1.8f;                                      // metres, while it is turned round
    const float OnPlaceWithin = 0.1f;                                     // metres from the middle of a place

    float MetresTo(Vector3 place) => Crowd.Flat(place - shopper.Node.Position).Length();

    public bool OnPlace(Vector3 spot) => MetresTo(spot) <= OnPlaceWithin || MetresTo(FloorBlocks.PushOut(spot, 0.2f)) <= OnPlaceWithin;

    // Where somebody waits whose place isn't free yet: behind it, not in everybody's way.
    Vector3 Behind(Checkout till, int place) => shopper.FreeSpot(till.Line.Spot(place + 1), WaitApart);

    // Whether somebody else is still on the place, after so many seconds of waiting.
    bool PlaceTaken(Checkout till, float seconds)
    {
        if (seconds < PoliteFor && !shopper.People.Closed)
            return Occupied(till, Clearance, claims: true) || SomebodyLeaves(till.Line.Spot(till.Line.ComingPlace(shopper)));
        return Occupied(till, Squeeze, claims: false, lineOnly: seconds >= MindsOthersFor);
    }

    // Whoever stands further back makes room, so they don't count.
    bool Occupied(Checkout till, float clearance, bool claims, bool lineOnly = false)
    {
        var place = till.Line.ComingPlace(shopper);
        var spot = till.Line.Spot(place);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == shopper) continue;
            var inLine = other is Shopper waiting ? till.Line.PlaceOf(waiting) : -1;
            if (inLine > place || inLine < 0 && lineOnly) continue;
            if (Close(other.Node.Position)) return true;
            if ((claims || inLine >= 0) && other.Claim is { } claim && Close(claim)) return true;
        }
        return false;

        bool Close(Vector3 at) => MathF.Abs(at.Y - spot.Y) < 1 && Crowd.Flat(at - spot).LengthSquared() < clearance * clearance;
    }

    // Somebody who has paid is still on the way out between here and there: nobody squeezes past each other before the counter.
    bool SomebodyLeaves(Vector3 spot)
    {
        if (MetresTo(spot) < 0.01f) return false;
        foreach (var other in shopper.People.Shoppers)
        {
            if (!other.Alive || other == shopper || !other.Paid || other.Chat.Chatting || other.ExitedShop) continue;
            var width = other.Trolley.HasTrolley ? TrolleyWidth : WayWidth;
            if (FromWay(shopper.Node.Position, spot, other.Node.Position) < width) return true;
        }
        return false;
    }

    // Every few seconds: whether it waits where somebody ahead belongs or has to come past, or where everybody passes.
    bool InTheWay(Checkout till, LineWait wait)
    {
        if (shopper.Trolley.HasTrolley || Time.Now < wait.NextStepAside || !OnSomebodysPlace(till)) return false;
        wait.NextStepAside = Time.Now + StepsAsideEvery;
        return true;
    }

    bool OnSomebodysPlace(Checkout till)
    {
        if (till.Line.PlaceOf(shopper) > 0 && MetresTo(till.Line.Entry) < Shopper.TakenAside) return true;
        foreach (var ahead in till.Line.Shoppers)
        {
            if (ahead == shopper) return false;
            if (!ahead.Alive) continue;
            var spot = till.Line.SpotOf(ahead);
            if (MetresTo(spot) < Shopper.TakenAside) return true;
            if (!ahead.Queue.OnPlace(spot) && FromWay(ahead.Node.Position, spot, shopper.Node.Position) < WayWidth) return true;
        }
        return false;
    }

    // Metres between somebody and the way from one point to another.
    static float FromWay(Vector3 from, Vector3 to, Vector3 who)
    {
        Vector3 way = Crowd.Flat(to - from), off = Crowd.Flat(who - from);
        if (way.LengthSquared() < 1e-4f) return off.Length();
        var along = Math.Clamp(Vector3.Dot(off, way) / way.LengthSquared(), 0, 1);
        return (off - way * along).Length();
    }

    // Whoever waits behind the first turns a little to the room, and so to the player: a line of faces, not of backs.
    Vector3 LineFacing(Checkout till)
    {
        var ahead = Crowd.Flat(till.Line.FacingOf(shopper));
        if (till.Line.IsFirst(shopper) || ahead.LengthSquared() < 1e-4f) return ahead;
        return Vector3.Normalize(ahead) + new Vector3(0, 0, -1.2f);
    }
}
