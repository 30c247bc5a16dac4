namespace Pennyway;

/// The shop's cat at home: she lies where it is soft, else she sits on the floor and watches.
sealed class HomeCat(Node stage, HomePieces pieces, Flat flat, MarketCatalog catalog, MarketSounds? sounds)
{
    const float Awake = 3.5f;                                             // seconds after a stroke
    const float AroundHer = 0.06f;                                        // metres that a finger may miss her
    const float SoftHeight = 0.44f;                                       // of seats and beds, in metres

    // Her own places, the best first, and where on them she lies.
    static readonly (string Id, Vector3 At)[] beds = [("lux_cat_palace", new(0, 0.71f, 0.24f)), ("cat_bed", new(0, 0.075f, 0)), ("cat_tree", new(0.24f, 1.02f, 0))];

    CatRig? rig;
    (HomePlaced? Bed, Vector3 At, float Facing) place;                    // as her bed stands, or the room
    float awakeUntil = -1;

    public bool Active { set { if (rig.Alive) rig.Node.Active = value; } }

    /// Another visit, perhaps in another coat.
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
        CatCoats.Dress(rig.Body, CatCoats.Current);
        catalog.Shadow(cat, new(0, 0.01f, -0.03f), new(0.34f, 0.38f), round: true, 0.75f);
    }

    /// Finds her a place in the room as it is now.
    public void Settle(int room)
    {
        if (!rig.Alive) return;
        var next = Place(room);
        if (place == next) return;
        place = next;
        Stay();
        Rest();
        rig.Snap(Lies ? CatPose.Sleep : CatPose.Sit);
    }

    public void Step()
    {
        if (!rig.Alive || awakeUntil < 0 || Time.Real < awakeUntil) return;
        Rest();
        if (Lies) rig.Set(CatPose.Sleep);
    }

    bool Lies => place.Bed != null;

    /// She stays on her bed while it is carried and turned.
    public void Stay()
    {
        if (!rig.Alive) return;
        var (from, turn) = pieces.Of(place.Bed) is { } bed ? (bed.LocalPosition, bed.LocalRotation) : place.Bed is { } at ? flat.Pose(at) : (default, Quaternion.Identity);
        (rig.Node.LocalPosition, rig.Node.LocalRotation) = (from + Vector3.Transform(place.At, turn), turn * Maths.Euler(0, place.Facing, 0));
    }

    /// Strokes her if the finger is on her.
    public bool Stroke(Ray ray)
    {
        if (!rig.Alive || !Near(ray, rig.Bounds)) return false;
        (rig.Asleep, rig.Purring, rig.Happy, awakeUntil) = (false, true, true, Time.Real + Awake);
        if (Lies) rig.Set(CatPose.Loaf);
        rig.Blink();
        sounds.IfAlive?.Animals.Meow();
        WorldFx.Paws(rig.Bounds.Center + new Vector3(0, rig.Bounds.Size.Y / 2 + 0.1f, 0), 3, scale: 3.9f, unscaled: true);
        return true;
    }

    void Rest() => (rig!.Asleep, rig.Purring, rig.Happy, awakeUntil) = (Lies, false, false, -1);

    (HomePlaced? Bed, Vector3 At, float Facing) Place(int index)
    {
        var room = flat.Room(index);
        List<HomePlaced> here = [.. flat.Placed.Where(placed => placed.room == room.Id && !placed.onWall)];
        foreach (var (id, at) in beds) if (here.Find(placed => placed.id == id) is { } bed) return (bed, at, 200);
        if (here.Find(placed => flat.Item(placed) is { Kind: HomeKind.Seating, Wide: > 1 }) is { } sofa && flat.Item(sofa) is { } seat)
            return (sofa, new((1 - seat.Wide) * HomeRoom.Cell / 2 + 0.16f, Math.Min(seat.Height / 2, SoftHeight) - 0.02f, -0.17f), 195);

        var (spot, best) = ((X: room.Wide / 3, Z: 1), float.MaxValue);
        for (int z = 0; z < room.Deep; z++)
            for (int x = 0; x < room.Wide; x++)
            {
                var score = 1.5f * Math.Abs(z - 2) + Math.Abs(x - room.Wide / 3);
                if (score < best && !here.Exists(placed => flat.Item(placed) is { IsRug: false } && flat.Cells(placed).Meets(new(x, z, 1, 1))) && !Flat.Door(room).Meets(new(x, z, 1, 1))) (spot, best) = ((x, z), score);
            }
        return (null, new((spot.X + 0.5f) * HomeRoom.Cell - room.Width / 2, 0, (spot.Z + 0.5f) * HomeRoom.Cell - room.Depth / 2), 165);
    }

    bool Near(Ray ray, Bounds her)
    {
        var half = her.Size / 2 + new Vector3(AroundHer);
        return HomePieces.Hits(ray, her.Center - stage.Position, half, out _);
    }
}
