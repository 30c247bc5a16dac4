using static Pennyway.CardKit;

namespace Pennyway;

// Where money flies while the player works at a till: from the paying shopper into the purse, round everybody's face.
partial class Tills
{
    const float ClearOfHeads = 1.4f;                                      // of a head's half width: wide enough a berth
    const float BeforeTillWithin = 1;                                     // metres
    const int PointsOnWay = 9;                                            // along the way

    static readonly Vector2 payersBag = new(0.64f, 0.26f);                // of the screen, in the view that the camera goes to
    static readonly float[] bends = [0, 150, -150, 300, -300, 450, -450]; // canvas units, as `UIFlight` bows a flight

    readonly List<(Vector2 At, float Reach)> faces = [];

    /// <summary>Where coins come from on the screen while the player stands at a till:
    /// beside the paying shopper, and past the register, whose sum stays readable.</summary>
    public Vector2? CoinsFrom =>
        Shop is { Mode: ShopMode.Till, Till.Alive: true } ? new Vector2(Screen.Width, Screen.Height) * payersBag : null;

    /// <summary>Whether the shopper who pays there stands before the player.</summary>
    public bool PlayerTakes(Vector3 place) =>
        Shop is { Mode: ShopMode.Till, Till: { Alive: true, Counter.ShopperSpot: { Alive: true } spot } }
        && MathF.Abs(place.Y - spot.Position.Y) < ShopFloors.Height / 2 && Crowd.Flat(place - spot.Position).Length() < BeforeTillWithin;

    public CurrencyPill? Purse => CurrencyPill.FindActive(Shop.Purse.Currency);

    /// <summary>How much the coins' way to the purse bows; null: as they like.</summary>
    public float? Bend(Vector2 from)
    {
        if (Shop.Mode != ShopMode.Till || Purse is not { } purse) return null;
        LookForFaces();
        var (to, unit) = (MiddleOf(purse.FlyTarget), ScreenRect(purse.Rect).Width / MathF.Max(purse.Rect.Area.Width, 1));
        var (best, widest) = (0f, -1f);
        foreach (var bend in bends)
        {
            var room = RoomAlong(from, UIFlight.Control(from, to, bend * unit), to);
            if (room <= widest) continue;
            (best, widest) = (bend, room);
            if (room > ClearOfHeads) break;
        }
        return best;
    }

    void LookForFaces()
    {
        faces.Clear();
        foreach (var shopper in People.Shoppers)
        {
            if (!shopper.Alive || Shop.ScreenPoint(shopper.Node.Position + Grown.FaceAt) is not { } at) continue;
            var side = View.ToScreen(shopper.Node.Position + Grown.FaceAt + View.Node.Right * Grown.HalfHead);
            faces.Add((at, MathF.Max(MathF.Abs(side.X - at.X), 1)));
        }
    }

    // From the way to the nearest face, in half widths of that face; nothing for a way that leaves the screen.
    float RoomAlong(Vector2 from, Vector2 control, Vector2 to)
    {
        var room = float.MaxValue;
        for (var i = 1; i <= PointsOnWay; i++)
        {
            var at = UIFlight.Bezier(from, control, to, i / (PointsOnWay + 1f));
            if (at.X < 0 || at.Y < 0 || at.X > Screen.Width || at.Y > Screen.Height) return 0;
            foreach (var (face, reach) in faces) room = MathF.Min(room, Vector2.Distance(at, face) / reach);
        }
        return room;
    }
}
