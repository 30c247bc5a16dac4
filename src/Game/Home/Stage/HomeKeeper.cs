namespace Pennyway;

/// <summary>A seat at home: on whose piece, if on any; the middle of the seat's front edge, from the middle of that piece or of the floor;
/// the way one looks. `Heap`: what it is part of, and goes with. `LegsOut`: legs lie on it.</summary>
readonly record struct HomeSeat(HomePlaced? On, Vector3 Edge, float Facing, Node? Heap = null, bool LegsOut = false);

/// <summary>The shop's keeper at home. She sits where it is soft, strokes the cat that sleeps beside her
/// or has something in her hand, in each room something else, and greets whoever comes in.</summary>
sealed class HomeKeeper(Node stage, HomePieces pieces, Flat flat, ShopCatalog catalog, HomeCat cat, Camera eye)
{
    const float GreetSeconds = 2.4f;
    const float StrokeSpeed = 1.8f;                                       // radians a second, of the hand to and fro
    const float WaveSpeed = 9;                                            // radians a second
    const float GreetLift = 0.07f;                                        // metres by which she lifts whatever she greets with
    const float RockAngle = 0.04f;                                        // radians
    const float GreetRockAngle = 0.1f;                                    // radians
    const float RockSpeed = 1.7f;                                         // radians a second
    const float LookEvery = 8;                                            // seconds
    const float LookSeconds = 2.6f;
    const float HandSpeed = 7;                                            // a second
    const float CatWithin = 0.6f;                                         // metres from her to a cat that she can reach
    const float BesideCat = 0.34f;                                        // metres
    const float AtEdge = 0.1f;                                            // metres from the edge of a seat before which her legs hang
    const float DeepSeat = 0.43f;                                         // metres from the edge of a seat on which her legs have to lie
    const float CushionHeight = 0.11f;                                    // metres from her soles up to a cushion: her knees come up
    const float ShadowOnSeat = 0.012f;                                    // metres, of her shadow
    const float ShadowOnCushion = 0.04f;                                  // the same, over its round top
    const float ShadowSpread = 1.5f;                                      // of its size elsewhere, or her skirt would hide it
    const float SideBoard = 0.03f;                                        // metres, of a bed
    const float ToesAhead = 0.15f;                                        // metres from the seat's edge to her toes
    const float FeetFromMiddle = 0.22f;                                   // metres from her middle to each side of her feet, with air

    // The best first: how high one sits, and how far before the piece's middle the seat ends, in metres.
    static readonly (string Id, float High, float Front)[] seats =
    [
        ("lux_sofa", 0.46f, 0.47f), ("pack_sofa", 0.44f, 0.47f), ("sofa_corner", 0.45f, 0.48f), ("sofa_cozy", 0.45f, 0.48f),
        ("bed_daybed", 0.44f, 0.47f), ("vip_armchair", 0.49f, 0.47f), ("pack_armchair", 0.44f, 0.47f), ("armchair_cozy", 0.45f, 0.48f),
        ("chair_rocking", 0.53f, 0.25f), ("bench_window", 0.47f, 0.22f), ("sofa_starter", 0.37f, 0.47f),
        ("bed_canopy", 0.455f, 0.97f), ("bed_double", 0.465f, 0.97f), ("bed_single", 0.465f, 0.97f), ("lux_bed", 0.55f, 0.94f),
        ("beanbag", 0.31f, 0.46f), ("bed_futon", 0.46f, 0.95f),
        ("chair_dining", 0.525f, 0.2f), ("stool_round", 0.55f, 0.2f), ("pouf", 0.385f, 0.2f),
    ];

    // The same where legs have to lie on it, if that is elsewhere: behind a board or a roll at the foot, or in a hollow.
    static readonly Dictionary<string, (float High, float Front)> farther = new()
    {
        ["lux_bed"] = (0.5f, 0.77f), ["bed_futon"] = (0.29f, 0.37f), ["beanbag"] = (0.34f, 0.52f),
    };

    readonly Gaze gaze = new();
    readonly Dictionary<Pastime, Node> things = [];
    Pastime pastime = Pastime.In(HomeRooms.Living, winter: false);
    Node? body, hand, face, back, shadow;
    Animator? moves;
    SeatPose? sitting;
    HomeSeat? seat;
    Vector3 shadowSize;                                                   // her shadow's size on a floor
    float came;
    bool here = true, strokes, wrapped;

    public bool Active { set => here = value; }

    /// <summary>Brings her home from the shop.</summary>
    public void Come()
    {
        came = Time.Real;
        if (body.Alive || Keeper.Dressed(new(stage, catalog, Grown.Scale), working: false) is not { } dressed) return;
        body = dressed.Node;
        (body.Name, moves) = ("Keeper", dressed.Animator);
        (face, back) = (moves?.Find(Bone.Head), moves?.Find(Bone.Spine));
        shadow = dressed.Shadow;
        shadowSize = shadow?.Scale ?? default;
        if (body.Find<Blink>() is { } eyes) eyes.OwnTime = true;
        hand = new("Hand", stage) { Scale = body.Scale };
        sitting = body.Add(new SeatPose { OwnTime = true, Holds = hand });
    }

    /// <summary>Finds her a seat in the room as it is now. The room itself may have one for her.</summary>
    public void Settle(int room, HomeSeat? roomSeat, bool winter)
    {
        if (!body.Alive) return;
        pastime = Pastime.In(room, winter);
        var snow = winter && room == HomeRooms.Balcony;
        if (snow != wrapped) Keeper.Change(body, wrapped = snow);
        if (!things.ContainsKey(pastime)) things[pastime] = pastime.Thing(hand!, catalog);
        var next = Best(room) ?? roomSeat;
        if (next == seat) return;
        seat = next;
        var piece = next?.On is { } on ? flat.Item(on) : null;
        var soft = piece is { Rows: 2 };
        sitting!.LegsOut = next?.LegsOut == true;
        sitting.Height = soft ? CushionHeight : CafeLayout.SeatHeight;
        shadow?.Active = piece is not { Columns: <= 1 };                  // on a stool there is no place for it
        shadow?.LocalPosition = new(0, (sitting.Height + (soft ? ShadowOnCushion : ShadowOnSeat)) / Grown.Scale, soft ? 0 : 0.1f);
        shadow?.Scale = soft ? shadowSize * ShadowSpread : shadowSize;
        Stay();
        hand!.Position = Beside(0.1f, 0.46f, 0.25f);
    }

    public void Step()
    {
        if (!body.Alive) return;
        body.Active = hand!.Active = here && seat is { Heap: null or { Alive: true, Active: true } };
        if (!body.Active) return;
        moves!.Advance(Time.RealDelta - Time.Delta);                      // what the standing shop keeps from her
        strokes = cat.Asleep && Vector3.Distance(cat.BackMiddle, Beside(0, 0.1f, 0)) < CatWithin;
        sitting!.Hand = strokes && Vector3.Dot(cat.BackMiddle - body.Position, body.Right) < 0 ? -1 : 1;
        sitting.Cup = pastime.Cup && !strokes ? Bundle.Waist : null;
        foreach (var (which, thing) in things) thing.Active = !strokes && which == pastime;
        hand.Position = Vector3.Lerp(hand.Position, Goes(), 1 - MathF.Exp(-HandSpeed * Time.RealDelta));
    }

    // Where her hand is on its way.
    Vector3 Goes()
    {
        var time = Time.Real - came;
        if (time < GreetSeconds && strokes) return Beside(0.42f + 0.05f * MathF.Sin(WaveSpeed * time), 0.52f, 0.16f);
        if (time < GreetSeconds) return Beside(0.22f, 0.63f - pastime.High + GreetLift * MathF.Abs(MathF.Sin(WaveSpeed / 2 * time)), 0.24f);
        if (strokes) return cat.BackMiddle + body!.Right * (0.05f * MathF.Sin(StrokeSpeed * time));
        if (!pastime.ToMouth) return Beside(0.03f, 0.44f, 0.27f);
        if (Busy(time)) return sitting!.Mouth - new Vector3(0, pastime.High, 0);
        return Beside(0.1f, (SeesCat(time) ? 0.43f : 0.53f) - pastime.High, 0.25f);
    }

    // Now and then, when she isn't drinking.
    bool SeesCat(float time) => time % LookEvery > LookEvery - LookSeconds && (strokes || !Busy(time));

    bool Busy(float time) => time % pastime.Every > pastime.Every - pastime.Lasts;

    // A place beside her, from the middle of her seat: out to the hand's side, up, and ahead.
    Vector3 Beside(float aside, float up, float ahead)
    {
        Vector3 off = new(sitting!.Hand * aside, sitting.Height + up, ahead);
        return body!.Position + Vector3.Transform(off, body.Rotation);
    }

    /// <summary>Keeps her on her seat while that is carried and turned.
    /// Her face is for whoever looks in, and now and then for the cat under her hand.</summary>
    public void Stay()
    {
        if (!body.Alive || seat is not { } at) return;
        var (from, turn) = pieces.Where(at.On);
        var looks = turn * Maths.Euler(0, at.Facing, 0);
        var edge = from + Vector3.Transform(at.Edge, turn);
        var inwards = Vector3.Transform(new(0, 0, at.LegsOut ? DeepSeat : AtEdge), looks);
        body.LocalPosition = edge - new Vector3(0, sitting!.Height, 0) - inwards;
        body.LocalRotation = looks;
        if (!body.Active) return;
        var time = Time.Real - came;
        gaze.LookAt(body, face, back, LooksAt(time), Time.RealDelta, share: 0);
        Rock(time);
    }

    Vector3 LooksAt(float time)
    {
        if (time > GreetSeconds && !strokes && !pastime.ToMouth && Busy(time)) return hand!.Position + new Vector3(0, 0.06f, 0);
        return SeesCat(time) ? cat.BackMiddle + new Vector3(0, strokes ? 0 : 0.3f, 0) : eye.Node.Position;
    }

    // To and fro a little, more while she greets; the head stays upright half of the way.
    void Rock(float time)
    {
        if (!back.Alive || !face.Alive) return;
        var aside = (RockAngle + (GreetRockAngle - RockAngle) * Maths.Smooth(GreetSeconds - time)) * MathF.Sin(RockSpeed * time);
        back.Rotation = Quaternion.CreateFromAxisAngle(body!.Forward, aside) * back.Rotation;
        face.Rotation = Quaternion.CreateFromAxisAngle(body.Forward, -aside / 2) * face.Rotation;
    }

    // One that is turned to the player before one that shows her from the side; the cat's sofa before all.
    HomeSeat? Best(int index)
    {
        var (room, least) = (flat.RoomAt(index).Id, int.MaxValue);
        HomeSeat? best = null;
        foreach (var placed in flat.Placed)
        {
            var rank = Array.FindIndex(seats, seat => seat.Id == placed.id);
            if (rank < 0 || placed.room != room || placed.turn == 2) continue;
            var shared = cat.SideOnSeat(placed);
            int fromSide = placed.turn == 0 ? 0 : seats.Length;
            var score = shared is { } ? -1 : rank + fromSide;
            if (score >= least) continue;
            least = score;
            var (id, high, front) = seats[rank];
            var behindFoot = farther.TryGetValue(id, out var lies);
            var (edge, facing) = (new Vector3(shared + BesideCat ?? 0, high, -front), 180f);
            if (flat.Item(placed) is { Rows: > 2 } bed && placed.turn != 0)
            {
                // over its long side, to the player
                facing -= 90 * placed.turn;
                var side = bed.Columns * HomeRoom.CellSize / 2 - SideBoard;
                edge = Vector3.Transform(new(0, behindFoot ? lies.High : high, side), Maths.Euler(0, facing, 0));
                behindFoot = false;
            }
            var sofa = front > DeepSeat && flat.Item(placed) is { Rows: 2 };
            var legsOut = sofa || Shut(index, placed, edge, facing);
            if (legsOut && behindFoot) edge = new(edge.X, lies.High, -lies.Front);
            best = new(placed, edge, facing, LegsOut: legsOut);
        }
        return best;
    }

    // Whether something stands right before a deep seat, or a wall does. Under a table there is room for a chair's legs.
    bool Shut(int index, HomePlaced seat, Vector3 edge, float facing)
    {
        if (flat.Item(seat) is not { Rows: > 1 }) return false;
        var room = flat.RoomAt(index);
        var (middle, turn) = flat.Pose(seat);
        var ahead = Vector3.Transform(new(0, -CafeLayout.SeatHeight, ToesAhead), Maths.Euler(0, facing, 0));
        var toes = middle + Vector3.Transform(edge + ahead, turn);
        var cells = HomeCells.Under(room, (toes.X - FeetFromMiddle, toes.Z - ToesAhead), (toes.X + FeetFromMiddle, toes.Z + ToesAhead));
        if (cells.X < 0 || cells.X + cells.Wide > room.Columns) return true;
        return flat.Placed.Exists(placed => placed != seat && placed.room == room.Id && placed is { onWall: false, on: null }
            && flat.Item(placed) is { } item && item.Height > toes.Y && flat.Cells(placed).Meets(cells));
    }
}
