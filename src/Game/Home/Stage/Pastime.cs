namespace Pennyway;

/// <summary>What she has in her free hand at home, and how often and how long she turns to it, in seconds.
/// `ToMouth`: it goes there; otherwise
/// she looks at it. `High`: metres from her hand up to where she bites or sips. `Cup`: her hand goes round it.</summary>
sealed record Pastime(Func<Node, ShopCatalog, Node> Thing, float Every, float Lasts, bool ToMouth, float High = 0.07f, bool Cup = false)
{
    static readonly Pastime[] all =
    [
        new(Bundle.Tea, 9, 1.3f, ToMouth: true, High: SeatPose.GlassBelowMouth, Cup: true), new(Book, 8, 5.4f, ToMouth: false),
        new(Simit, 6.5f, 1.1f, ToMouth: true, High: 0.21f),
        new((hand, catalog) => Bundle.Flower(hand, catalog, 1), 7.5f, 2, ToMouth: true),
    ];

    /// <summary>Her pastime in a room: tea in the living room, a novel in the bedroom,
    /// a simit in the kitchen, and a flower on the balcony, where none blooms in winter.</summary>
    public static Pastime In(int room, bool winter) => all[winter && room == HomeRooms.Balcony ? 0 : room];

    // Open, its covers towards whoever looks in.
    static Node Book(Node hand, ShopCatalog catalog) => Held("HeldBook", hand, catalog, static g =>
    {
        foreach (var side in Geo.Sides)
        {
            var turn = Maths.Euler(-18, side * 14, 0);
            g.Color("3F9C9A").Box(new Vector3(side * 0.062f, 0.085f, -0.012f), new(0.125f, 0.172f, 0.008f), 0.002f, turn);
            g.Color("FFF8E6").Box(new Vector3(side * 0.06f, 0.087f, 0.002f), new(0.112f, 0.158f, 0.014f), 0.002f, turn);
        }
        g.Color("F2C25C").Box(new Vector3(-0.064f, 0.09f, -0.019f), new(0.05f, 0.05f, 0.004f), 0.001f, Maths.Euler(-18, -14, 0));
    });

    // With a bite gone.
    static Node Simit(Node hand, ShopCatalog catalog) => Held("HeldSimit", hand, catalog, static g =>
    {
        const int parts = 16, eaten = 3;
        const float lowest = 0.045f;                                      // metres: that low the thing is in her fist
        for (var i = 0; i < parts - eaten; i++)
        {
            g.Color(i % 4 < 2 ? "D08C45" : "DB9B52").Tube(Ring(i), Ring(i + 1), 0.021f, 8);
            g.Color("FFF0CF").Ball((Ring(i) + Ring(i + 1)) / 2 + new Vector3(0, 0, 0.02f), new(0.005f, 0.005f, 0.003f), 0);
        }

        static Vector3 Ring(int i)
        {
            var (sin, cos) = MathF.SinCos(2.1f + i * MathF.Tau / parts);
            return new(0.066f * cos, lowest + 0.066f + 0.066f * sin, 0);
        }
    });

    static Node Held(string name, Node hand, ShopCatalog catalog, Action<Geo> build)
    {
        var thing = Geo.Shared(name, hand, default, new(catalog.Toon), build);
        thing.Scale = 1.2f * Umbrellas.OnBody;
        return thing;
    }
}
