using static System.MathF;

namespace Pennyway;

/// <summary>The bird's corner on the left wall: a rod with its seed cup, and a round cage whose door stands open.</summary>
static class BirdPerch
{
    // In the model's own frame: it hangs on a wall at the origin and looks towards -z.
    static readonly Vector3 rod = new(-0.17f, -0.03f, -0.3f);
    static readonly Vector3 cage = new(0.16f, -0.36f, -0.24f);
    static readonly Quaternion onLeftWall = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -PI / 2);
    static readonly Vector3 hangs = new(ShopStyle.RoomLeft, GroundFloor.PerchY, GroundFloor.PerchZ);

    const float CageRadius = 0.115f;                                      // metres, of the cage
    const float DomeHeight = 0.17f;                                       // metres, where its roof begins
    const float CageHeight = 0.265f;                                      // metres
    const int Bars = 10;
    const int DoorFrom = 7;                                               // the first bar that is left out
    const int DoorTo = 8;                                                 // the last bar that is left out

    public static Vector3 OnRod => Place(rod);
    public static Vector3 InCage => Place(cage + new Vector3(0, 0.028f, 0));

    /// <summary>The place before its rod from where it lands on it.</summary>
    public static Vector3 BeforeRod => Place(rod + new Vector3(-0.08f, 0.08f, -0.34f));

    /// <summary>The place just outside the cage's door.</summary>
    public static Vector3 Porch => Place(cage + new Vector3(-0.08f, 0.07f, -0.42f));
    public static Vector3 Middle => Place(new(0, 0, -0.15f));

    /// <summary>Which way it sits: into the room, and to whoever looks.</summary>
    public static Vector3 Looks => Vector3.Normalize(new(0.8f, 0, -1));

    static Vector3 Place(Vector3 own) => hangs + Vector3.Transform(own, onLeftWall);

    public static Node Build(Node parent, ShopCatalog catalog)
    {
        var root = Geo.Shared("BirdPerch", parent, g =>
        {
            g.Skin = new(catalog.Toon);
            Board(g);
            Cage(g);
        });
        (root.Position, root.Rotation) = (hangs, onLeftWall);
        root.Add(new StreetSide { Indoors = true });
        return root;
    }

    static void Board(Geo g)
    {
        g.Color("D9A066").Box(0, 0, -0.012f, 0.6f, 0.3f, 0.024f, 0.01f);
        g.Color("FBEFD9").Box(0, 0, -0.026f, 0.54f, 0.25f, 0.008f, 0.004f);
        g.Color("7CC4EE");
        for (int i = 0; i < 3; i++)                                       // painted clouds
            g.Ball(new(-0.2f + i * 0.085f, 0.07f - i % 2 * 0.02f, -0.03f), new Vector3(0.032f, 0.014f, 0.004f));
        g.Color("B97A48").Tube(new(rod.X, rod.Y - 0.013f, -0.02f), new(rod.X, rod.Y - 0.013f, -0.38f), 0.013f);
        g.Color("F0806C").Lathe(new(rod.X, rod.Y, -0.085f), [0.026f, 0, 0.034f, 0.03f, 0.028f, 0.03f], 10);
        g.Color("FFD98A").Ball(new(rod.X, rod.Y + 0.03f, -0.085f), new Vector3(0.026f, 0.009f, 0.026f));
        g.Color("B97A48").Path(0.011f, 5, new(cage.X, 0.12f, -0.02f), new(cage.X, 0.155f, -0.1f), new(cage.X, 0.155f, cage.Z));
        g.Tube(new(cage.X, 0.155f, cage.Z), new(cage.X, cage.Y + 0.27f, cage.Z), 0.005f, 4);
    }

    static void Cage(Geo g)
    {
        g.Color("D9A066").Lathe(cage, [CageRadius + 0.012f, 0, CageRadius + 0.014f, 0.025f, 0, 0.026f], 14);
        for (int i = 0; i < Bars; i++)
        {
            Vector3 here = cage + Round(i), next = cage + Round(i + 1), up = Vector3.UnitY;
            bool door = i is DoorFrom or DoorTo;
            g.Color("FFF7EA");
            if (!door) g.Tube(here + up * 0.02f, here + up * DomeHeight, 0.0055f, 4);
            g.Path(0.0055f, 4, here + up * DomeHeight, cage + Round(i) * 0.72f + up * 0.225f, cage + Round(i) * 0.2f + up * CageHeight);
            g.Tube(here + up * DomeHeight, next + up * DomeHeight, 0.006f, 4);
            if (!door && i != DoorFrom - 1) g.Tube(here + up * 0.1f, next + up * 0.1f, 0.0045f, 4);
        }
        g.Color("F0806C").Ball(cage + new Vector3(0, CageHeight + 0.01f, 0), new Vector3(0.026f, 0.018f, 0.026f));

        static Vector3 Round(int i)
        {
            var (sin, cos) = SinCos(i * Tau / Bars);
            return new(cos * CageRadius, 0, sin * CageRadius);
        }
    }
}
