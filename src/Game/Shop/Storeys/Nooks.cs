namespace Pennyway;

/// <summary>Something to sit down at, or to look at, in the free middle of a storey, until a unit comes there.
/// Each is made when its place first becomes free.</summary>
public sealed class Nooks(ShopDirector shop, Node parent, int floor)
{
    const float HalfWidth = 0.8f;                                         // metres, of its width
    public const float NookEvery = 4.2f;                                  // metres
    const float FirstOnGround = 6.2f;                                     // x
    const float FirstUpstairs = 3.4f;                                     // x

    // On the ground floor by turns, from the nook's middle, to either side:
    // behind the florist's cart, and on the seats beside the samovar.
    static readonly Vector3 behindFlowers = new(0.37f, 0, 0.5f);
    public static readonly Vector3 Seat = new(0.56f, 0, 0.06f);
    const float SeatEdge = 0.1f;                                          // metres before the seat's middle: the legs hang over its edge
    const float TakenWithin = 0.5f;                                       // metres from the place to somebody who has it already
    const float CompanyWorth = 6;                                         // metres further that somebody goes to sit with another

    readonly List<Node?> made = [];

    /// <summary>How deep in the room they stand: as far back as buttons and messages leave them in sight.</summary>
    public static float Z(int floor) => floor > 0 ? -2.4f : -2.45f;

    /// <summary>The x of an upper storey's nook.</summary>
    public static float Nearest(float x) => FirstUpstairs + NookEvery * MathF.Max(0, MathF.Round((x - FirstUpstairs) / NookEvery));

    /// <summary>Puts nooks up where nothing stands in the middle, nobody queues, and the floor is laid.
    /// `open`: the storey is in use.</summary>
    public void Follow(bool open)
    {
        var first = floor > 0 ? FirstUpstairs : FirstOnGround;
        for (var i = 0; i < made.Count || first + i * NookEvery + HalfWidth < shop.Grid.RoomEndOn(floor); i++)
        {
            if (i == made.Count) made.Add(null);
            var x = first + i * NookEvery;
            var free = open && HasSpace(x);
            if (free && made[i] == null) BuildNook(i, x);
            if (made[i] is not { Alive: true } nook) continue;
            nook.Active = free;
            if (free) Block(nook, x);
            else FloorBlocks.Remove(nook);
        }
    }

    void Block(Node nook, float x)
    {
        var middle = new Vector3(x, ShopFloors.Base(floor) + 0.25f, Z(floor));
        FloorBlocks.Add(nook, new(middle, new(2 * HalfWidth, 0.5f, 0.7f)), wallBehind: false);
    }

    /// <summary>How many people may stay at these places now.</summary>
    public int Places => 2 * made.Count(static nook => nook is { Alive: true, Active: true });

    /// <summary>The nearest of the ground floor's places that nobody has, rather beside somebody, and whether one sits there.</summary>
    public (Vector3 Place, bool Sits)? PlaceFor(Walker who)
    {
        var (found, least) = (default((Vector3, bool)?), float.MaxValue);
        for (var i = 0; i < made.Count; i++)
        {
            if (made[i] is not { Alive: true, Active: true }) continue;
            var sits = i % 2 == 1;
            var middle = new Vector3(FirstOnGround + i * NookEvery, 0, Z(0));
            var aside = sits ? Seat - new Vector3(0, 0, SeatEdge) : behindFlowers;
            foreach (var side in Geo.Sides)
            {
                var place = middle + aside * new Vector3(side, 1, 1);
                if (Crowd.Taken(place, who.Node, TakenWithin) || Promised(place)) continue;
                var way = (place - who.Node.Position).Length();
                if (Crowd.Taken(OtherSeat(place), who.Node, TakenWithin)) way -= CompanyWorth;
                if (way < least) (found, least) = ((place, sits), way);
            }
        }
        return found;

        bool Promised(Vector3 place) => shop.People.Shoppers.Any(other => other != who && other.Corner.Place == place);
    }

    /// <summary>What the tea on the left or right of the tray is called.</summary>
    public static string Glass(int side) => side < 0 ? "LeftGlass" : "RightGlass";

    /// <summary>The corner that a place belongs to; null once it had to make way.</summary>
    public Node? At(Vector3 place)
    {
        foreach (var nook in made)
            if (nook is { Alive: true, Active: true } && MathF.Abs(place.X - nook.LocalPosition.X) < HalfWidth) return nook;
        return null;
    }

    /// <summary>The tea that waits before a seat; null once the corner had to make way.</summary>
    public Node? GlassBy(Vector3 seat) => At(seat) is { } nook ? nook.Child(Glass(MathF.Sign(seat.X - nook.LocalPosition.X))) : null;

    /// <summary>The other place in the same corner.</summary>
    public static Vector3 OtherSeat(Vector3 place)
    {
        var middle = FirstOnGround + NookEvery * MathF.Round((place.X - FirstOnGround) / NookEvery);
        return place with { X = 2 * middle - place.X };
    }

    /// <summary>Nooks that stand at most so far to either side of a place along the shelves.</summary>
    public IEnumerable<Node> Within(float x, float reach)
    {
        foreach (var nook in made)
            if (nook is { Alive: true, Active: true } && MathF.Abs(nook.LocalPosition.X - x) < HalfWidth + reach) yield return nook;
    }

    /// <summary>Forgets nooks that had to make way: they are made again, should their place become free.</summary>
    public void ForgetHidden()
    {
        for (var i = 0; i < made.Count; i++)
        {
            if (made[i] is not { Alive: true, Active: false } nook) continue;
            nook.Destroy();
            made[i] = null;
        }
    }

    void BuildNook(int i, float x)
    {
        StoreyRoom.AtOrigin(parent, () => made[i] = shop.StoreyModels?.Nook(parent, floor, i, x));
        parent.Get<StreetSide>()?.Refresh();
    }

    bool HasSpace(float x)
    {
        var grid = shop.Grid;
        if (x + HalfWidth >= grid.RoomEndOn(floor) || grid.Tills.Any(till => till.Floor == floor && Queues(till))) return false;
        if (grid.QuickTill?.Takes(floor, x - HalfWidth, x + HalfWidth) == true) return false;
        return !grid.Units.Any(unit => unit.Floor == floor && unit.InMiddle && MathF.Abs(unit.CenterX - x) < unit.Width / 2 + HalfWidth);

        bool Queues(Unit till)
        {
            var (low, high) = till.Counter!.Stretch(till.CenterX);
            return low < x + HalfWidth && high > x - HalfWidth;
        }
    }
}
