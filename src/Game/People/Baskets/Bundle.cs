namespace Pennyway;

/// <summary>What neighbours have with them who don't come to shop:
/// loaves, oranges, tulips or a balloon. Each is held at its origin.</summary>
public static class Bundle
{
    const string Paper = "E8C08A";
    const string Green = "5FA35B";
    static readonly string[] balloons = ["F0637A", "62B4F0", "FFC83D"];
    static readonly string[] tulips = ["F0637A", "FFC83D"];
    static readonly string[] blooms = ["FF949E", "FFD661", "C79AF0"];

    const float BesideSeat = 0.42f;                                       // metres to the seat that they stand by

    // `Low`: metres from the hand down to where it stands.
    static readonly (string Name, float Low, Action<Geo> Build)[] all =
    [
        ("BundleBread", 0.33f, Bread),
        ("BundleTulips0", 0.12f, g => Tulips(g, tulips[0])),
        ("BundleBalloon0", 0.04f, g => Balloon(g, balloons[0])),
        ("BundleOranges", 0.34f, Oranges),
        ("BundleTulips1", 0.12f, g => Tulips(g, tulips[1])),
        ("BundleBalloon1", 0.04f, g => Balloon(g, balloons[1])),
        ("BundleBread", 0.33f, Bread),
        ("BundleBalloon2", 0.04f, g => Balloon(g, balloons[2])),
    ];

    /// <summary>Whether a thing floats on a string, up past whoever has it.</summary>
    internal static bool Floats(Node thing) => IsBalloon(thing);

    /// <summary>Gives somebody something into the left hand; the right one greets.
    /// `which`: any number, and neighbours of it carry something else.</summary>
    public static void Give(Walker who, BothHands hands, ShopCatalog catalog, int which)
    {
        var (name, _, build) = all[which % all.Length];
        var thing = new Node(name, who.Node) { Scale = Umbrellas.OnBody };
        var shown = Geo.Shared(name, thing, default, new(catalog.Toon), build);
        if (IsBalloon(thing))
        {
            Geo.KeepRound(shown);
            shown.Add(new Afloat(who));
        }
        hands.Left.Take(thing, default);
    }

    /// <summary>How a thing is put down beside a seat: how far from it, so high over the floor, and how it lies there.
    /// A balloon is tied to the back.</summary>
    public static (Vector3 From, Quaternion Turn) Beside(Node thing, int side)
    {
        if (IsBalloon(thing)) return (new(side * 0.23f, 0.42f, 0.2f), Quaternion.Identity);
        if (thing.Name.StartsWith("BundleTulips", StringComparison.Ordinal))
            return (new(side * BesideSeat, 0.08f, -0.08f), Maths.Euler(0, 0, side < 0 ? 62 : -122));
        foreach (var (name, low, _) in all) if (name == thing.Name) return (new(side * BesideSeat, low, 0), Quaternion.Identity);
        return default;
    }

    /// <summary>Passes a thing from the hand to its place and back.
    /// A balloon floats: it doesn't land, so nothing presses it flat.</summary>
    public static Tween Pass(Node thing, Node to, Vector3 at, Quaternion turn, float seconds)
    {
        const float hopHeight = 0.1f;                                     // metres
        if (!IsBalloon(thing)) return Juice.HopTo(thing, to, at, turn, seconds, hopHeight);
        thing.StopTweens();
        thing.Attach(to, keepWorld: true);
        return thing.MoveTo(at, seconds).Ease(Ease.InOutSine).With(thing);
    }

    static bool IsBalloon(Node thing) => thing.Name.StartsWith("BundleBalloon", StringComparison.Ordinal);

    // Whichever way the hand turns, a balloon leans out into the room, not into a shelf, and its string passes behind the ear.
    sealed class Afloat(Walker who) : Component
    {
        const float LeanDegrees = 12;
        const float AirToHair = 0.05f;                                    // metres between string and hair
        const float BehindEar = 108;                                      // degrees from where the face looks
        const float LeastFromFront = 90;                                  // degrees from where the body looks, at least
        const float MostFromFront = 150;                                  // degrees from where the body looks, at most
        const float ThumbAhead = 0.028f;                                  // metres from the middle of the fist: there a string comes out
        const float OffSleeve = 0.02f;                                    // metres outside the fist, clear of the sleeve above
        const float SettleSeconds = 0.15f;
        const float Degree = MathF.PI / 180;

        static readonly Vector3 free = Vector3.Transform(Vector3.UnitY, Maths.Euler(-LeanDegrees, 0, 0));
        Vector3 pushedAside;                                              // of a string that goes up by one
        Vector3 fromFist;                                                 // from the middle of the fist to the string

        protected override void LateStep()
        {
            var share = 1 - MathF.Exp(-Time.Delta / SettleSeconds);
            var past = Node.Parent!.Parent == who.Node ? ThumbAhead * who.Node.Forward - OffSleeve * who.Node.Right : default;
            fromFist += share * (past - fromFist);
            Node.Position = Node.Parent.Position + fromFist;
            pushedAside += share * (OffHead() - pushedAside);
            Node.Rotation = Maths.Between(Vector3.UnitY, Vector3.Normalize(free + pushedAside)) * ToEye();
        }

        // To the side of the hand that has it, or is about to; tied to a seat it stays on its own.
        Vector3 OffHead()
        {
            if (!who.Alive || who.Bearing.Skull is not { Middle: { } middle } head) return default;
            var up = middle.Y - Node.Position.Y;
            if (up < AirToHair) return default;
            var (front, off) = (who.Node.Forward, Crowd.Flat(Node.Position + free * (up / free.Y) - middle));
            var outward = Node.Parent!.Parent == who.Node || Vector3.Dot(off, who.Node.Right) < 0 ? -who.Node.Right : who.Node.Right;
            var turned = MathF.Atan2(Vector3.Dot(head.Ahead, outward), Vector3.Dot(head.Ahead, front)) / Degree;
            var (beside, ahead) = MathF.SinCos(Math.Clamp(BehindEar + turned, LeastFromFront, MostFromFront) * Degree);
            var room = head.Reach(beside * outward + ahead * front) + AirToHair;
            var farther = MathF.Max(0, beside * room - Vector3.Dot(off, outward));
            var back = MathF.Max(0, Vector3.Dot(off, front) - ahead * room);
            return (outward * farther - front * back) / up;
        }

        // The shine is always on the side that one sees.
        Quaternion ToEye() =>
            Camera.Main is { } eye ? Maths.Euler(0, Maths.Yaw(eye.Node.Position - Node.Position), 0) : Quaternion.Identity;
    }

    /// <summary>Where a hand goes round a glass of tea: metres from its middle to its side, and from its foot up.</summary>
    public static readonly (float Half, float High) Waist = (0.032f, 0.068f);

    /// <summary>A glass of tea, its foot at its origin.</summary>
    public static Node Tea(Node hand, ShopCatalog catalog)
    {
        var glass = Glass(hand, catalog, FullGlass);
        glass.Scale = 1.2f * Umbrellas.OnBody;
        return glass;
    }

    /// <summary>The halves in a full glass of tea: 1 is a half-empty glass.</summary>
    public const int FullGlass = 2;

    /// <summary>Fills a glass so far, in halves; at 0 the last drop is gone.</summary>
    public static void Fill(Node glass, ShopCatalog catalog, int halves)
    {
        var wanted = Glass(glass, catalog, halves);
        glass.Find<MeshRenderer>()!.Mesh = wanted.Find<MeshRenderer>()!.Mesh;
        wanted.DestroyNow();
    }

    public static bool IsEmpty(Node glass) => glass.Find<MeshRenderer>()!.Mesh!.Name == "Tea0";

    static Node Glass(Node parent, ShopCatalog catalog, int halves)
    {
        const string clearGlass = "EAF2EF";
        return Geo.Shared($"Tea{halves}", parent, default, new(catalog.Toon), g =>
        {
            g.Color(halves > 0 ? "C4472E" : clearGlass).Lathe(default, [0, 0, 0.024f, 0, 0.032f, 0.02f, 0.032f, 0.036f, 0.023f, 0.06f], 16);
            g.Color(halves > 1 ? "C4472E" : clearGlass).Lathe(new(0, 0.06f, 0), [0.023f, 0, 0.025f, 0.016f, 0.031f, 0.034f], 16);
            g.Color("FBEFD9").Lathe(new(0, 0.094f, 0), [0.031f, 0, 0.034f, 0.018f, 0.029f, 0.016f, 0.028f, 0.004f], 16);
            if (halves > 1)
            {
                g.Color("A83A22").Lathe(new(0, 0.1f, 0), [0.028f, 0, 0, 0], 16);
                return;
            }
            var level = halves > 0 ? 0.058f : 0.012f;
            g.Color("D2E1DD").Lathe(default, [0.028f, 0.098f, 0.021f, 0.06f, 0.021f, level], 16);
            g.Color("A83A22").Lathe(new(0, level, 0), [0.021f, 0, 0, 0], 16);
        });
    }

    /// <summary>An orange out of the basket, for whoever looks.</summary>
    public static Node Orange(Node hand, ShopCatalog catalog)
    {
        var orange = Geo.Shared("HeldOrange", hand, default, new(catalog.Toon), g =>
        {
            g.Color("F79646").Ball(default, new Vector3(0.052f), 3);
            g.Color("A87444").Tube(new(0, 0.048f, 0), new(0.004f, 0.064f, 0), 0.005f, 5);
            g.Color(Green).Leaf(new(0, 0.058f, 0), Vector3.Normalize(new(-0.9f, 0.5f, 0.4f)), Vector3.UnitY, 0.05f, 0.034f, g.Skin!, 0);
        });
        orange.Scale = Umbrellas.OnBody;
        return orange;
    }

    /// <summary>A single flower out of the florist's cart, held by its stem.</summary>
    public static Node Flower(Node hand, ShopCatalog catalog, int which)
    {
        var flower = Geo.Shared($"HeldFlower{which}", hand, default, new(catalog.Toon), g =>
        {
            g.Color(Green).Tube(new(0, -0.1f, 0), new(0, 0.1f, 0), 0.008f, 5);
            g.Leaf(new(0, 0.01f, 0), Vector3.Normalize(new(0.8f, 0.7f, 0.2f)), Vector3.UnitY, 0.09f, 0.035f, g.Skin!, 0.2f);
            g.Color(blooms[which]).Petals(new(0, 0.12f, 0.01f), 0.085f, new(0, 0.35f, 1), "FFC83D");
            g.Petals(new(0, 0.12f, 0.002f), 0.085f, new(0, -0.35f, -1), "FFC83D");
        });
        flower.Scale = Umbrellas.OnBody;
        return flower;
    }

    // A paper bag with two loaves and a leek.
    static void Bread(Geo g)
    {
        foreach (float z in (ReadOnlySpan<float>)[-0.088f, 0.064f])       // a handle on each side, wider than the hand
            g.Color("A8703A").Path(0.008f, 5,
                new(-0.08f, -0.13f, z), new(-0.078f, -0.06f, z * 0.8f), new(-0.045f, 0, z * 0.1f),
                new(0.045f, 0, z * 0.1f), new(0.078f, -0.06f, z * 0.8f), new(0.08f, -0.13f, z));
        g.Color(Paper).Box(0, -0.215f, -0.012f, 0.21f, 0.23f, 0.164f, 0.012f);
        g.Color("FFF3DC").Box(0, -0.2f, -0.012f, 0.214f, 0.07f, 0.168f, 0.012f);
        Loaf(-0.055f, -0.035f, -0.05f, 0.03f, "DD9146");
        Loaf(0.006f, -0.04f, -0.035f, 0.06f, "E8A95C");
        g.Color("FFF8EE").Tube(new(0.065f, -0.14f, -0.04f), new(0.07f, -0.06f, -0.04f), 0.018f, 6);
        g.Color(Green).Tube(new(0.07f, -0.06f, -0.04f), new(0.085f, 0.03f, -0.045f), 0.018f, 6, 0.026f);

        void Loaf(float x, float z, float lean, float high, string paint)
        {
            Vector3 top = new(x + lean, high, z);
            g.Color(paint).Tube(new(x, -0.14f, z), top, 0.032f, 8, 0.03f);
            g.Ball(top, new(0.03f, 0.028f, 0.03f), 1);
        }
    }

    // Heaped in a basket with a high handle.
    static void Oranges(Geo g)
    {
        const float rim = -0.2f;
        g.Color("A87444").Path(0.011f, 5,
            new(-0.105f, rim, 0), new(-0.088f, -0.07f, 0), new(-0.035f, 0, 0),
            new(0.035f, 0, 0), new(0.088f, -0.07f, 0), new(0.105f, rim, 0));
        g.Color("D9A066").Lathe(new(0, -0.34f, 0), [0, 0, 0.078f, 0, 0.105f, 0.14f, 0, 0.13f], 14);
        g.Color("A87444").Lathe(new(0, rim - 0.02f, 0), [0.104f, 0, 0.115f, 0.012f, 0.106f, 0.028f], 14);
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.257f);
            var (reach, high) = i == 5 ? (0, 0.055f) : (0.058f, 0.02f);
            g.Color(i % 3 == 1 ? "FFB052" : "F79646").Ball(new(cos * reach, rim + high, sin * reach), new Vector3(0.045f), 1);
        }
        g.Color(Green).Leaf(new(0, rim + 0.095f, 0), Vector3.Normalize(new(0.8f, 0.5f, -0.3f)), Vector3.UnitY, 0.06f, 0.03f, g.Skin!, 0.2f);
    }

    // Wrapped in paper, their heads ahead of whoever carries them.
    static void Tulips(Geo g, string bloom)
    {
        g.At = Matrix4x4.CreateFromQuaternion(Maths.Euler(0, 0, 32));
        g.Color("FFF8EE").Lathe(new(0, -0.11f, 0), [0.022f, 0, 0.03f, 0.1f, 0.095f, 0.25f, 0.075f, 0.22f], 12);
        g.Color("F7A3B5").Lathe(new(0, -0.02f, 0), [0.033f, 0, 0.036f, 0.02f], 12);
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float reach = i == 0 ? 0 : 0.04f + 0.007f * i;
            Vector3 head = new(cos * reach, 0.235f - reach * 0.5f, sin * reach);
            g.Color(Green).Tube(new(0, 0.08f, 0), head, 0.006f, 3);
            g.Color(i % 3 == 2 ? "FFFDF7" : bloom).Lathe(head, [0, -0.012f, 0.027f, 0.005f, 0.03f, 0.03f, 0.017f, 0.058f, 0, 0.04f], 7);
        }
        g.Color("7DBB6C");
        foreach (float side in Geo.Sides)
            g.Leaf(new(0, 0.1f, 0), Vector3.Normalize(new(side * 0.6f, 1, -0.3f)), Vector3.UnitY, 0.19f, 0.05f, g.Skin!, 0.2f);
        g.At = Matrix4x4.Identity;
    }

    static void Balloon(Geo g, string paint)
    {
        const float overHats = 1.3f;                                      // over the hats
        Vector3 middle = new(0, overHats, 0), round = new(0.135f, 0.165f, 0.135f);
        g.Color("FFFDF7").Tube(new(0, -0.03f, 0), new(0, overHats - 0.17f, 0), 0.004f, 4);
        g.Color(paint).Ball(middle, round, 3);
        g.Lathe(new(0, overHats - 0.19f, 0), [0, 0, 0.024f, 0, 0.011f, 0.03f], 8);
        g.Shine(middle, round * 1.012f, new(-0.36f, 0.52f, 0.78f), Paints.Get(paint));
    }
}
