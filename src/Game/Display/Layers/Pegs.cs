using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Where something hangs that comes and goes over the shop.</summary>
public enum Peg { Row, Jobs, Note }

/// <summary>Gives what comes and goes over the shop its place: each thing has a spot that it wants and a way in which it steps aside,
/// so none lies on another, and the next moves up when one leaves. While the player chooses among them, all stay where they are.</summary>
public sealed class Pegs(ShopDirector shop) : HudPart(shop)
{
    /// <summary>How far below the upper edge the row hangs, in canvas units.</summary>
    public const float RowTop = 138;
    /// <summary>The height of the row, in canvas units.</summary>
    public const float RowHeight = 128;

    // Turns in the row, after the round buttons. A goal's pill grows with its words, and a finger on its way to the phone must not miss it.
    public const int Call = 10;
    public const int Aim = 11;

    const float SideMargin = 30;                                          // canvas units from the layer's side
    const float PegGap = 14;                                              // canvas units
    const float BelowRow = RowTop + RowHeight + 30;                       // canvas units from the upper edge
    const float OverDock = 236;                                           // canvas units from the lower edge
    const float FollowSpeed = 14;                                         // how fast a thing moves up: of the way left, a second
    const int MostLanes = 4;                                              // at a spot

    // `From` the corner inwards; `Aside` and `Next` are ways: along the lane, and to the next one when it is full.
    readonly record struct Spot(Vector2 Corner, Vector2 From, Vector2 Aside, Vector2 Next);

    static readonly Spot[] spots =
    [
        new(TopLeft, new(SideMargin, -RowTop), new(1, 0), new(0, -1)),
        new(new(1, 0), new(-SideMargin, OverDock), new(0, 1), new(-1, 0)),
        new(Vector2.One, new(-SideMargin, -BelowRow), new(-1, 0), new(0, -1)),
    ];

    sealed class Hung(RectNode piece, Peg peg, int turn, bool waits)
    {
        public readonly RectNode Piece = piece;
        public readonly (Peg Peg, int Turn) Order = (peg, turn);
        public readonly bool Waits = waits;
        /// <summary>The place of the piece, from the layer's lower left corner.</summary>
        public Area Box;
        public Vector2 Place;
        public bool There;
        public bool Calls => !Waits && Order.Peg == Peg.Row;
        public float FromCorner => Vector2.Dot(Place, spots[(int)Order.Peg].Aside);
    }

    readonly List<Hung> hung = [];
    bool wasChoosing;                                                     // the player chooses among them

    /// <summary>Hangs a piece up. The lowest turn hangs nearest to the corner.
    /// `waits`: it can lie in the pocket once the doors have opened.</summary>
    public void Hang(RectNode piece, Peg peg, int turn = 0, bool waits = false)
    {
        var corner = spots[(int)peg].Corner;
        (piece.AnchorMin, piece.AnchorMax, piece.Pivot) = (corner, corner, corner);
        hung.Add(new(piece, peg, turn, waits));
        Sort();
    }

    /// <summary>Puts the pieces in order: what wants the player now keeps its place when the rest is brought out.</summary>
    public void Sort()
    {
        hung.Sort((one, other) => (Late(one), one.Order).CompareTo((Late(other), other.Order)));
        foreach (var thing in hung)
            if (thing.Waits) thing.Piece.Attach(Hud.Pocket.Shut || Hud.Pocket.Cleared ? Hud.Pocket.Lining : Hud.Roam);

        bool Late(Hung thing) => Hud.Pocket.Worn && thing.Waits;
    }

    /// <summary>Gives a piece away: whoever takes it moves it from now on.</summary>
    public void GiveAway(RectNode piece) => hung.RemoveAll(thing => thing.Piece == piece);

    /// <summary>Lets a piece go by itself, perhaps from under a finger:
    /// it fades where it hung, and whatever comes up there lies behind it until then.</summary>
    public void Lapse(RectNode piece)
    {
        GiveAway(piece);
        ShopHud.Lapse(piece);
    }

    /// <summary>Whether something hangs under the upper edge.</summary>
    public bool Taken
    {
        get
        {
            foreach (var thing in hung)
                if (thing is { There: true, Order.Peg: Peg.Row }) return true;
            return false;
        }
    }

    /// <summary>Moves each piece towards its place.
    /// While the layer slides in from the edges, its things only step aside, and at once.</summary>
    public void Step()
    {
        Lay();
        foreach (var thing in hung)
            if (thing.There && thing.Piece.Anchored != thing.Place) thing.Piece.Anchored = Nearer(thing.Piece.Anchored, thing.Place);
    }

    Vector2 Nearer(Vector2 at, Vector2 place)
    {
        if (Hud.Entering) return at with { X = place.X };
        if (Vector2.DistanceSquared(at, place) < 1) return place;
        return Vector2.Lerp(at, place, 1 - MathF.Exp(-FollowSpeed * Time.RealDelta));
    }

    /// <summary>Works out all places. What has just come stands at its own at once; what grows takes the next along.
    /// While the player chooses, it pushes on whatever hangs further out, even a call: behind that the row may be full.</summary>
    public void Lay()
    {
        var room = Hud.Roam.Area.Size;
        if (!Hud.Roam.ActiveInTree) return;                               // what is put away has no size
        var chooses = Hud.Pocket.Chosen;
        var changed = wasChoosing && !chooses;                            // something came or left: the others follow softly
        wasChoosing = chooses;
        if (changed) Sort();
        var came = false;
        for (var i = 0; i < hung.Count; i++)
        {
            var thing = hung[i];
            if (!thing.Piece.Alive)
            {
                hung.RemoveAt(i--);
                changed = true;
                continue;
            }
            if (!thing.Piece.Active || thing.Piece.Parent == Hud.Pocket.Lining)
            {
                changed |= thing.There;
                thing.There = false;
                continue;
            }
            var corner = spots[(int)thing.Order.Peg].Corner;
            thing.Box = Kept(i, corner, room) ?? FreeArea(i, room);
            var place = thing.Box.Min + corner * (thing.Box.Size - room);
            if (thing.There && place == thing.Place) continue;
            if (!thing.There)
            {
                (thing.There, changed, thing.Piece.Anchored) = (true, true, place);
                thing.Piece.Index = 0;                                    // what makes way for it slides off it
                came = true;
            }
            else if (!changed && !Hud.Entering) thing.Piece.Anchored += place - thing.Place;
            Hud.SetHome(thing.Piece, thing.Place = place);
        }
        if (came && wasChoosing)
            hung.Sort(static (one, other) => (one.Order.Peg, one.FromCorner).CompareTo((other.Order.Peg, other.FromCorner)));
    }

    // Where it is, while somebody aims at it or its neighbours; null: it must move.
    // What wants the player stays under their finger also when the buttons beside it are put away.
    Area? Kept(int which, Vector2 corner, Vector2 room)
    {
        var thing = hung[which];
        var stays = wasChoosing || thing.Calls && !Hud.Entering;
        if (!stays || !thing.There) return null;
        var size = thing.Piece.Area.Size;
        var at = thing.Place - corner * (size - room);
        var box = new Area(thing.Calls ? MathF.Min(at.X, FarEnd(room, size)) : at.X, at.Y, size.X, size.Y);
        return InTheWay(which, box) == null ? box : null;
    }

    // A call hangs at the row's far end: the buttons are where they always are, whether somebody calls or not, and goals may grow.
    Area FreeArea(int which, Vector2 room)
    {
        var (size, spot) = (hung[which].Piece.Area.Size, spots[(int)hung[which].Order.Peg]);
        var first = spot.Corner * (room - size) + spot.From;
        if (hung[which].Calls) first.X = FarEnd(room, size);
        var (box, lane) = (first, 0);
        while (true)
        {
            if (InTheWay(which, new(box.X, box.Y, size.X, size.Y)) is { } other)
            {
                if (spot.Aside.X > 0) box.X = other.Max.X + PegGap;
                else if (spot.Aside.X < 0) box.X = other.X - PegGap - size.X;
                else box.Y = other.Max.Y + PegGap;
                if (box.X >= 0 && box.X + size.X <= room.X && box.Y + size.Y <= room.Y || lane == MostLanes) continue;
                box = first + ++lane * spot.Next * (size + new Vector2(PegGap));
                continue;
            }
            return new(box.X, box.Y, size.X, size.Y);
        }
    }

    static float FarEnd(Vector2 room, Vector2 size) => room.X - SideMargin - size.X;

    // A piece in the way: one that hangs nearer to the corner; for a newcomer any, while somebody aims at them or when it is a call.
    Area? InTheWay(int which, Area box)
    {
        var others = (wasChoosing || hung[which].Calls) && !hung[which].There ? hung.Count : which;
        for (var i = 0; i < others; i++)
            if (i != which && hung[i] is { There: true, Piece.Active: true, Box: var other } && Crowds(other, box)) return other;
        return null;
    }

    // Whether less than a gap lies between the two.
    static bool Crowds(Area a, Area b)
    {
        const float gap = PegGap - 1;
        return b.X < a.Max.X + gap && a.X < b.Max.X + gap && b.Y < a.Max.Y + gap && a.Y < b.Max.Y + gap;
    }
}
