namespace Pennyway;

/// <summary>Finds a place for a sign where it hides nobody's head or stars and no board:
/// over whoever it belongs to, or to one side or a little higher.</summary>
static class FreeAir
{
    const float Below = 0.4f;                                             // metres: whose head is so close under words seems to say them
    const float WordsApart = 0.03f;                                       // metres from other words
    const float MostRise = 0.5f;                                          // metres, at most
    const float PictureTop = 0.86f;                                       // of the picture's height: above it the display lies

    // What a place costs
    const float Hides = 10;                                               // a head that it hides
    const float Over = 1.5f;                                              // a head that it hangs over
    const float TouchCost = 0.3f;                                         // other words, stars or a board, however little
    const float SideCost = 0.5f;                                          // each metre to a side of the usual one
    const float HeightCost = 1;                                           // each metre above or below the usual one
    const float CutCost = 5;                                              // under a button
    const float TooHighCost = 40;                                         // each picture's height above the top
    const float MoveCost = 0.5f;                                          // what another must be better by once the words hang there

    // Where words may hang: half widths of the sign to the side, and metres more to the side and up.
    static readonly (float Side, float Beyond, float Up)[] places =
    [
        (0, 0, 0),                                                        // over the head
        (0.5f, 0, 0),                                                     // half beside it
        (1, 0.06f, 0),                                                    // wholly to one side
        (1, 0.33f, -0.24f),                                               // wholly to one side, as low as the face
        (0, 0, 0.15f),
        (0.5f, 0, 0.15f),
        (1, 0.06f, 0.15f),
    ];

    static readonly List<(Vector2 Middle, Vector2 Half)> heads = [];      // tangents
    static readonly List<(Vector2 Middle, Vector2 Half)> signs = [];

    /// <summary>How far a sign's middle goes from its usual place, in metres to the right and up. `now`: where it hangs already.</summary>
    public static Vector2 PlaceFor(Camera view, SpeechSight sign, Vector3 middle, Vector2? now)
    {
        var (eye, half) = (view.Node, sign.Half);
        Look(eye, sign);
        var (found, least) = (Vector2.Zero, float.MaxValue);
        foreach (var (side, beyond, up) in places)
            for (var way = -1; way <= 1; way += 2)
            {
                var place = new Vector2(way * (side * half.X + beyond), up);
                var there = middle + place.X * eye.Right + up * eye.Up;
                var cost = SideCost * MathF.Abs(place.X)
                    + HeightCost * MathF.Abs(up)
                    - (place == now ? MoveCost : 0)
                    + (RoomTag.Cut(view, there, half.X) ? CutCost : 0)
                    + TooHighCost * MathF.Max(view.ToView(there + half.Y * eye.Up).Y - PictureTop, 0);
                if (cost < least && (cost += Hidden(eye, there, half)) < least) (found, least) = (place, cost);
            }
        return found;
    }

    /// <summary>How far somebody's stars rise over what a stranger says there, in metres.
    /// They stay even where the display lies, so that their owner doesn't lose them.</summary>
    public static float OverWords(Camera view, Node who, Vector3 place, Vector2 half)
    {
        var (at, away) = Seen(view.Node, place);
        if (away <= 0) return 0;
        var up = 0f;
        var said = SpeechSight.All;
        for (var i = 0; i < said.Count; i++)
        {
            if (said[i] is not { Alive: true } words || words.Speaker == who) continue;
            if (MathF.Abs(words.Speaker.Position.Y - who.Position.Y) > Crowd.SameStorey) continue;
            var (there, far) = Seen(view.Node, words.Place);
            if (far <= 0) continue;
            var room = (half + new Vector2(WordsApart)) / away + words.Half / far;
            if (MathF.Abs(there.X - at.X) < room.X && MathF.Abs(there.Y - at.Y) < room.Y)
                up = MathF.Max(up, (there.Y + room.Y - at.Y) * away);
        }
        return up < MostRise && view.ToView(place + (up + half.Y) * view.Node.Up).Y < PictureTop ? up : 0;
    }

    // The heads of all others on that storey, what else is said and thought of the shop, and the boards there.
    static void Look(Node eye, SpeechSight sign)
    {
        var who = sign.Speaker;
        heads.Clear();
        signs.Clear();
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } walker || body.Node == who) continue;
            Add(eye, body.Node, who);
            if (StarPills.Over(walker) is { } given) Keep(signs, eye, given.Position, new(StarPills.HalfWidth, StarPills.HalfHeight));
            if (walker is Shopper { Companion: { Alive: true } child } && child != who) Add(eye, child, who);
        }
        var said = SpeechSight.All;
        for (var i = 0; i < said.Count; i++)
            if (said[i] is { Alive: true } words && words != sign
                && MathF.Abs(words.Speaker.Position.Y - who.Position.Y) <= Crowd.SameStorey)
                Keep(signs, eye, words.Place, words.Half + new Vector2(WordsApart));
        var boards = RoomBoard.All;
        for (var i = 0; i < boards.Count; i++)
            if (ShopFloors.At(boards[i].Node.Position.Y) == ShopFloors.At(who.Position.Y))
                Keep(signs, eye, boards[i].Node.Position, boards[i].HalfSize);
    }

    static void Add(Node eye, Node body, Node who)
    {
        if (!body.ActiveInTree || MathF.Abs(body.Position.Y - who.Position.Y) > Crowd.SameStorey) return;
        Keep(heads, eye, Grown.FaceOf(body), new(Grown.HalfHead * body.Scale.Y / Grown.Scale));
    }

    static void Keep(List<(Vector2, Vector2)> seen, Node eye, Vector3 point, Vector2 half)
    {
        var (middle, away) = Seen(eye, point);
        if (away > 0) seen.Add((middle, half / away));
    }

    static float Hidden(Node eye, Vector3 place, Vector2 half)
    {
        var (middle, away) = Seen(eye, place);
        var (low, high) = (middle - half / away, middle + half / away);
        var cost = 0f;
        foreach (var sign in signs) if (Share(sign, low, high) is > 0 and var share) cost += TouchCost + Hides * share;
        foreach (var head in heads) cost += Hides * Share(head, low, high) + Over * Share(head, low - new Vector2(0, Below / away), high);
        return cost;
    }

    // How much of a head lies between two corners.
    static float Share((Vector2 Middle, Vector2 Half) head, Vector2 low, Vector2 high)
    {
        var within = Vector2.Max(Vector2.Min(head.Middle + head.Half, high) - Vector2.Max(head.Middle - head.Half, low), Vector2.Zero);
        return within.X * within.Y / (4 * head.Half.X * head.Half.Y);
    }

    static (Vector2 Place, float Away) Seen(Node eye, Vector3 point)
    {
        var off = point - eye.Position;
        var away = Vector3.Dot(off, eye.Forward);
        return (new Vector2(Vector3.Dot(off, eye.Right), Vector3.Dot(off, eye.Up)) / away, away);
    }
}
