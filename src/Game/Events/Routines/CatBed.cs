namespace Pennyway;

/// <summary>The cat's bed at the end of the main till's belt.</summary>
static class CatBed
{
    /// <summary>The scale of the cat's bed in width and depth, once it is whole.</summary>
    public const float BedWidth = 1.05f;
    public const float BedHeight = 1.2f;
    public const float RegisterAside = 0.5f;                              // metres
    const float FacesDegrees = 225;                                       // degrees: the player, and whoever comes for tea
    const float CatBeforeMiddle = 0.015f;                                 // metres nearer to the rim: further on her chest goes through it
    static readonly Vector3 placeAtTill = new(0.84f, 0.896f, 0.08f);      // in the till's own frame, clear of the tea and of the edges

    /// <summary>How the cat sleeps in her bed: curled up, her chin on the rim and her face to the room.</summary>
    public static readonly CatPose Asleep = CatPose.Sleep with
    {
        Sink = 0.118f, Hips = 0, Spine = 0, Neck = 36, Head = -50, HeadRoll = 16, ReachF = 0.3f, ReachB = 0.3f, TailLift = 0, TailWrap = 62,
        BackLegs = -88, FrontLegs = 84, FrontPaws = -84,                  // under her: stretched out they would come through the rim
    };

    public static Node Make(ShopDirector shop)
    {
        var till = shop.MainTill.Node;
        var bed = new Node("CatBed", shop.Node)
        {
            Position = Vector3.Transform(placeAtTill, till.ToWorld),
            Rotation = till.Rotation * Maths.Euler(0, FacesDegrees, 0),
            Scale = new(BedWidth, BedHeight, BedWidth),
        };
        Geo.Shared("CatBed", bed, default, new(shop.Catalog.Toon), g =>
        {
            g.Smoothed = true;
            g.Color("BFA8EE").Lathe(default,
                [0.176f, 0, 0.188f, 0.01f, 0.194f, 0.026f, 0.192f, 0.042f, 0.182f, 0.055f, 0.166f, 0.058f, 0.152f, 0.05f, 0.146f, 0.034f], 32);
            g.Color("FFF2DB").Lathe(default, [0.146f, 0.034f, 0.132f, 0.03f, 0, 0.034f], 32);
        });
        shop.Catalog.Shadow(bed, new(0, 0.0015f, 0.05f), new(0.58f, 0.58f), round: true, 1);      // towards the player
        return bed;
    }

    /// <summary>Calls the cat to her bed, awake.</summary>
    public static void Call(ShopCat cat, Node bed) => cat.Join(PlaceIn(bed), bed.Rotation);

    /// <summary>Lays the cat into her bed, asleep already.</summary>
    public static void Lay(ShopCat cat, Node bed)
    {
        cat.Attend(PlaceIn(bed), bed.Rotation);
        cat.LieDown(asleep: true);
        cat.Rig?.Snap(Asleep);
    }

    public static bool Holds(ShopCat cat, Node bed) => Crowd.Apart(cat.Node.Position, PlaceIn(bed)) < 0.01f;

    static Vector3 PlaceIn(Node bed) => bed.Position + CatBeforeMiddle * bed.Forward;
}
