/*
 * Keeps the shop's right end where SetEnd puts it, and builds whatever the longer room needs.
 * SetEnd changes RoomEnd, Rebuild works out how far each piece must reach, and BuildStale builds
 * the parts whose recorded cut differs, either at once or bit by bit through RoomWork, which Step
 * pumps. A change of style takes the same path: FollowStyle voids the cuts concerned. When the
 * room shrinks with a glide, the new end waits in trimTo until the wall has arrived.
 */
namespace Pennyway;

/// <summary>Lengthens the shop as its units need room:
/// floor, street wall, lamps, paint, facade and the storey above, in pieces of nine metres.</summary>
public sealed partial class ShopTail : Component
{
    /// <summary>X where the authored street wall ends.</summary>
    public const float BaseEnd = 12.4f;
    /// <summary>X where the authored room ends.</summary>
    public const float BaseRoomEnd = 12.3f;
    const float PieceLength = 9;                                          // metres of a piece
    const float GlideTime = 0.8f;                                         // seconds

    // The strip of street that repeats when the shop grows
    public const float StreetFrom = -34;
    public const float StreetTo = 34;

    // Metres beyond the room's end
    const float StreetAhead = 14;
    const float SkyAhead = 30;

    /// <summary>
    /// The order matters: values index Parts and Cut, and Rebuild builds the ranges Inside to Paint
    /// and Outside to Storey.
    /// </summary>
    enum Part { Inside, Paint, Outside, Storey }

    sealed class Piece
    {
        public readonly Node?[] Parts = new Node?[4];
        /// <summary>
        /// The x up to which each part was last built; -1 means that it must be built.
        /// </summary>
        public readonly float[] Cut = [-1, -1, -1, -1];
        /// <summary>
        /// The x that the piece should reach; -1 while the room does not need it.
        /// </summary>
        public float To = -1;
    }

    readonly List<Piece> pieces = [];
    readonly List<Node?> streetRepeats = [];
    ShopStyle style = null!;
    Surface toon = null!, glass = null!;
    Node endWall = null!;
    Node? endPaint;
    (Blind Left, Blind Right, Blind Above) besideFront;
    int shownFloor = -1, shownWall = -1, shownLower = -1;
    /// <summary>
    /// The shorter end that a running glide still owes; -1 when none is due.
    /// </summary>
    float trimTo = -1;

    public float RoomEnd { get; private set; } = BaseRoomEnd;

    public static ShopTail Create(ShopStyle style, ShopCatalog catalog)
    {
        var tail = style.Node.Add(new ShopTail());
        tail.Build(style, catalog);
        return tail;
    }

    void Build(ShopStyle style, ShopCatalog catalog)
    {
        this.style = style;
        toon = new(catalog.Toon);
        glass = catalog.Glass.Alive ? new(catalog.Glass) : toon;
        FindScene();
        endWall = new Node("RoomEnd", Node);
        // The authored decoration hangs on the end wall from now on, and so moves with it.
        Node.Child(Names.EndDecor)?.Attach(endWall);
        besideFront = (Wall("WallLeft"), Wall("WallRight"), Wall("WallAbove"));
        StretchWall();
        BuildEndWall();
        PaintEndWall();
        // Undone in OnDestroyed, or the style would go on calling a tail that is gone.
        style.Applied += FollowStyle;

        Blind Wall(string name) => new Node(name, Node).Add(new Blind());
    }

    protected override void OnDestroyed()
    {
        if (style.Alive) style.Applied -= FollowStyle;
    }

    protected override void Step() => RoomWork.Pump();

    public void SetEnd(float end, bool animate)
    {
        endWall.StopTweens();
        if (neighbour.Alive) neighbour.StopTweens();
        // A glide stopped halfway may still owe its cut. It is settled first, so that RoomEnd
        // below is the true end to compare with.
        FinishTrim();
        end = MathF.Max(end, BaseRoomEnd);
        float offset = end - BaseRoomEnd;
        if (!animate)
        {
            RoomEnd = end;
            Rebuild(now: true);
            endWall.LocalPosition = new(offset, 0, 0);
            MoveNeighbour(offset);
            StretchScene();
            return;
        }

        var glide = endWall.MoveTo(new(offset, 0, 0), GlideTime).Ease(Ease.InOutCubic);
        if (end < RoomEnd - 0.01f)                                        // the pieces stay until the wall has passed them
        {
            // RoomEnd keeps the longer value until FinishTrim runs, at the glide's end or at the
            // next SetEnd.
            trimTo = end;
            glide.OnDone(FinishTrim);
            if (neighbour.Alive) neighbour.MoveToWorld(neighbourHome + new Vector3(offset, 0, 0), GlideTime).Ease(Ease.InOutCubic);
            return;
        }
        // A longer room counts at once: the neighbour jumps out of the way and pieces are
        // scheduled, while only the end wall glides.
        RoomEnd = end;
        Rebuild(now: false);
        MoveNeighbour(offset);
        StretchScene();
    }

    void FinishTrim()
    {
        if (trimTo < 0) return;
        (RoomEnd, trimTo) = (trimTo, -1);
        Rebuild(now: false);
        StretchScene();
    }

    void FollowStyle()
    {
        bool floor = style.Floor != shownFloor, walls = style.Wall != shownWall || style.Lower != shownLower;
        (shownFloor, shownWall, shownLower) = (style.Floor, style.Wall, style.Lower);
        foreach (var piece in pieces)
        {
            // Only the record is voided; the old node stays in sight until BuildPart has its
            // replacement.
            if (floor) piece.Cut[(int)Part.Inside] = -1;
            if (walls) piece.Cut[(int)Part.Paint] = -1;
        }
        Rebuild(now: true);
        if (walls) PaintEndWall();
    }

    void Rebuild(bool now)
    {
        float end = RoomEnd + 0.1f;
        // RoomEnd 12.3 gives an end of 12.4 and no piece; the small subtraction keeps a rounding
        // error from asking for one. RoomEnd 25 gives 25.1, so 12.7 / 9 rounds up to two pieces,
        // which reach 21.4 and 25.1.
        int needed = Math.Max(0, (int)MathF.Ceiling((end - BaseEnd) / PieceLength - 0.0001f));
        for (int k = 0; k < needed; k++)
        {
            if (k == pieces.Count) pieces.Add(new());
            pieces[k].To = MathF.Min(BaseEnd + PieceLength * (k + 1), end);
        }
        // Emptied pieces stay in the list and are filled again when the room grows.
        for (int k = needed; k < pieces.Count; k++) Clear(pieces[k]);

        if (!now)
        {
            RoomWork.Schedule(this, 0, RoomWork.TailInside, () => BuildStale(Part.Inside, Part.Paint));
            RoomWork.Schedule(this, 1, RoomWork.TailOutside, () => BuildStale(Part.Outside, Part.Storey));
            return;
        }
        // The loops below do all that the scheduled jobs were waiting to do.
        RoomWork.Cancel(this, 0);
        RoomWork.Cancel(this, 1);
        while (BuildStale(Part.Inside, Part.Paint)) { }
        while (BuildStale(Part.Outside, Part.Storey)) { }
    }

    // Builds the first part that is not as long as it should be; true while more may be waiting.
    bool BuildStale(Part first, Part last)
    {
        // Each call starts again from the first piece and builds at most one part, so work can be
        // spread out and a changed end is noticed in between.
        for (int k = 0; k < pieces.Count; k++) for (var part = first; part <= last; part++)
        {
            if (!Stale(pieces[k], part)) continue;
            BuildPart(k, part);
            return true;
        }
        return false;
    }

    /// <summary>
    /// Differences under a millimetre count as equal. Parts whose parent node is missing are never
    /// stale, since BuildPart could not hang them anywhere.
    /// </summary>
    bool Stale(Piece piece, Part part) => piece.To >= 0 && MathF.Abs(piece.Cut[(int)part] - piece.To) >= 0.001f && part switch
    {
        Part.Outside => street.Alive,
        Part.Storey => upperStorey.Alive,
        _ => true,
    };

    static void Clear(Piece piece)
    {
        for (int i = 0; i < 4; i++)
        {
            if (piece.Parts[i].Alive) piece.Parts[i]!.Destroy();
            (piece.Parts[i], piece.Cut[i]) = (null, -1);
        }
        // Marks the piece as not needed, so that its voided cuts do not get it built again.
        piece.To = -1;
    }
}
