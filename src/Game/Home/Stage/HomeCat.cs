namespace Pennyway;

/// <summary>Where the cat is at home: on a bed or a sofa, as that stands, or in the room.</summary>
readonly record struct CatPlace(HomePlaced? Bed, Vector3 At, float Facing, CatPose Rests)
{
    /// <summary>What the cat watches, from the middle of the room's floor.</summary>
    public Vector3? Watches { get; init; }

    public bool Asleep => Rests == HomeCat.Dozes;
}

/// <summary>The shop's cat at home: she lies where it is soft, else she sits on the floor and watches.
/// Now and then she washes or stretches.</summary>
sealed class HomeCat(Node stage, HomePieces pieces, Flat flat, ShopCatalog catalog, ShopSounds? sounds)
{
    const float AwakeSeconds = 3.5f;                                      // seconds after a stroke
    const float CareSeconds = 3.2f;                                       // seconds that she washes or stretches
    const float SoonestCare = 7;                                          // seconds at least between two washes or stretches
    const float LatestCare = 15;                                          // seconds at most between two washes or stretches
    const float AroundHer = 0.06f;                                        // metres that a finger may miss her
    const float SoftHeight = 0.44f;                                       // metres: of seats and beds
    const float BenchHeight = 0.43f;                                      // metres

    /// <summary>How she sleeps with her face to whoever comes in.</summary>
    public static readonly CatPose Dozes = CatPose.Sleep with { Neck = -8, Head = -2, HeadRoll = 7 };

    // Her own places, the best first, and where on them she lies.
    static readonly (string Id, Vector3 At)[] beds =
        [("lux_cat_palace", new(0, 0.71f, 0.24f)), ("cat_bed", new(0, 0.075f, 0)), ("cat_tree", new(0.24f, 1.02f, 0))];

    CatRig? rig;
    CatPlace place;
    float busyUntil = -1;                                                 // with a finger or with herself
    float caresAt;                                                        // when she washes next

    public bool Active { set { if (rig.Alive) rig.Node.Active = value; } }
    public bool Asleep => rig.Alive && place.Asleep;

    /// <summary>Where a hand strokes her.</summary>
    public Vector3 BackMiddle => rig.Alive ? rig.Bounds.Center + new Vector3(0, 0.04f, 0) : stage.Position;

    /// <summary>How far to the right of its middle she lies on a seat; null: not on this one.</summary>
    public float? SideOnSeat(HomePlaced placed) =>
        rig.Alive && place.Bed == placed && flat.Item(placed) is { Kind: HomeKind.Seating } ? place.At.X : null;

    /// <summary>Brings her for another visit, perhaps in another coat.</summary>
    public void Come()
    {
        rig.IfAlive?.Node.Destroy();
        (rig, place) = (null, default);
        if (Assets.Get<Node>("Cat") is not { } model) return;
        var cat = model.Copy(stage);
        cat.Active = true;
        rig = cat.Get<CatRig>();
        if (!rig.Alive) return;
        rig.OwnTime = true;
        ShopCat.DressAlike(rig, catalog);
        catalog.Shadow(cat, new(0, 0.01f, -0.03f), new(0.34f, 0.38f), round: true, 0.75f);
    }

    /// <summary>Finds her a place in the room as it is now. The room itself may have one for her.</summary>
    public void Settle(int room, CatPlace? roomPlace)
    {
        if (!rig.Alive) return;
        var next = roomPlace ?? Place(room);
        if (place == next) return;
        place = next;
        Stay();
        Rest();
        rig.Snap(place.Rests);
    }

    public void Step()
    {
        if (!rig.Alive) return;
        if (busyUntil >= 0)
        {
            if (Time.Real < busyUntil) return;
            Rest();
            rig.Set(place.Rests);
        }
        else if (Time.Real > caresAt && (place.Asleep || place.Rests == CatPose.Sit))
        {
            busyUntil = Time.Real + CareSeconds;
            rig.Set(place.Asleep ? CatPose.LieStretch : CatPose.Groom);
        }
    }

    /// <summary>Keeps her on her bed while it is carried and turned.</summary>
    public void Stay()
    {
        if (!rig.Alive) return;
        var (from, turn) = pieces.Where(place.Bed);
        rig.Node.LocalPosition = from + Vector3.Transform(place.At, turn);
        rig.Node.LocalRotation = turn * Maths.Euler(0, place.Facing, 0);
    }

    /// <summary>Strokes her if the finger is on her.</summary>
    public bool Stroke(Ray ray)
    {
        if (!rig.Alive || !Near(ray, rig.Bounds)) return false;
        (rig.Asleep, rig.Purring, rig.Happy, busyUntil) = (false, true, true, Time.Real + AwakeSeconds);
        rig.Set(place.Asleep ? CatPose.Loaf : place.Rests);
        rig.Blink();
        sounds.IfAlive?.Animals.Meow();
        WorldFx.Paws(rig.Bounds.Center + new Vector3(0, rig.Bounds.Size.Y / 2 + 0.1f, 0), 3, scale: 3.9f, unscaled: true);
        return true;
    }

    void Rest()
    {
        (rig!.Asleep, rig.Purring, rig.Happy, busyUntil) = (place.Asleep, false, false, -1);
        caresAt = Time.Real + Dice.Free.Range(SoonestCare, LatestCare);
        rig.LookAt = stage.Position + place.Watches;
    }

    CatPlace Place(int index)
    {
        var room = flat.RoomAt(index);
        List<HomePlaced> here = [.. flat.Placed.Where(placed => placed.room == room.Id && !placed.onWall)];
        foreach (var (id, at) in beds) if (here.Find(placed => placed.id == id) is { } bed) return new(bed, at, 200, Dozes);
        // an armchair is for one
        if (here.Find(placed => flat.Item(placed) is { Kind: HomeKind.Seating, Columns: > 2 }) is { } sofa && flat.Item(sofa) is { } seat)
        {
            var (high, forward) = seat.Rows > 1 ? (Math.Min(seat.Height / 2, SoftHeight) - 0.02f, -0.17f) : (BenchHeight, -0.04f);
            return new(sofa, new((1 - seat.Columns) * HomeRoom.CellSize / 2 + 0.16f, high, forward), 195, Dozes);
        }
        return new(null, OnFloor(room, here), 165, CatPose.Sit);
    }

    // A free cell near the front, where she sees who comes in.
    Vector3 OnFloor(HomeRoom room, List<HomePlaced> furniture)
    {
        var (x, z, best) = (room.Columns / 3, 1, float.MaxValue);
        for (int row = 0; row < room.Rows; row++)
            for (int column = 0; column < room.Columns; column++)
            {
                var score = 1.5f * Math.Abs(row - 2) + Math.Abs(column - room.Columns / 3);
                if (score < best && Free(new(column, row, 1, 1))) (x, z, best) = (column, row, score);
            }
        return new((x + 0.5f) * HomeRoom.CellSize - room.Width / 2, 0, (z + 0.5f) * HomeRoom.CellSize - room.Depth / 2);

        bool Free(HomeCells cell) =>
            !Flat.Door(room).Meets(cell) &&
            !furniture.Exists(placed => flat.Item(placed) is { IsRug: false } && flat.Cells(placed).Meets(cell));
    }

    bool Near(Ray ray, Bounds her)
    {
        var half = her.Size / 2 + new Vector3(AroundHer);
        return HomePieces.Hits(ray, her.Center - stage.Position, half, out _);
    }
}
