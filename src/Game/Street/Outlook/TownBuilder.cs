namespace Pennyway;

/// Builds the town behind the street, one district after another. It is looked at from the shop's windows and on a few postcards, so whatever turns away from all of them is left out.
public sealed partial class TownBuilder
{
    public const float Quay = 46.5f, Water = -0.6f;                       // z where the land ends; height of the sea
    public const float LaneLeft = -4.6f, LaneRight = -0.4f, LaneMiddle = (LaneLeft + LaneRight) / 2;
    const float PieceLength = 30;                                         // metres drawn or left out as one

    internal static readonly Color Gold = new(1, 0.80f, 0.36f), Wood = new(0.66f, 0.46f, 0.34f);
    static readonly Color Air = new(0.80f, 0.86f, 0.93f), Stone = new(0.98f, 0.92f, 0.82f),
        Lead = new(0.50f, 0.72f, 0.84f), Pane = new(0.42f, 0.56f, 0.68f), Lamplight = new(1, 0.72f, 0.38f), Bulb = new(1, 0.90f, 0.62f), White = new(0.95f, 0.98f, 1);
    static readonly Color[] tiles = [new(0.90f, 0.54f, 0.42f), new(0.94f, 0.62f, 0.47f), new(0.84f, 0.48f, 0.41f), new(0.95f, 0.68f, 0.52f)];
    static readonly Color[] blooms = Neighbourhood.Blooms;

    // Eyes behind the windows of each storey, and where postcards are taken from: some look out to sea, some back at the town.
    static readonly Vector3[] landward = [.. Postcard.Shots.Values.Where(shot => shot.Eye.Z > shot.At.Z).Select(shot => shot.Eye)];
    static readonly Vector3[] seaward =
        [new(-7, 5.5f, -2), new(4, 5.5f, -2), new(20, 5.5f, -2), new(-7, 13, -2), new(4, 13, -2), new(20, 13, -2), .. Postcard.Shots.Values.Select(shot => shot.Eye).Except(landward)];
    static readonly Vector3[] everybody = [.. seaward, .. landward];

    readonly Node parent;
    readonly Surface? round;                                              // without it nothing shines
    readonly TimeOfYear season;
    readonly Geo solid, shine = new(), sun = new();
    float haze;
    Dice dice = new(0);

    /// What the life of the town hangs on.
    public List<Vector3> Chimneys { get; } = [];
    public List<Vector3> Perches { get; } = [];
    public List<(Vector3 From, Vector3 To)> WashingLines { get; } = [];
    public Vector3 ClockFace { get; private set; }
    public Vector3 ClockBehind { get; private set; }                      // towards the sea
    public Vector3 Reader { get; set; }
    public Vector3 TerraceCat { get; set; }

    public TownBuilder(Node parent, Surface skin, Surface? round, TimeOfYear season)
    {
        (this.parent, this.round, this.season) = (parent, round, season);
        solid = new() { Skin = skin };
    }

    /// A district a step; the last ones hand everything to the graphics card.
    public IEnumerable<int> Districts()
    {
        Geo behind = new();
        Action[] districts = [Lane, () => Row(first: true), () => Row(first: false), Square, Mosque, Coast, Sea, Shore, () => behind.Add(solid, Matrix4x4.Identity), () => Dress(solid, seaward)];
        for (int i = 0; i < districts.Length; i++)
        {
            districts[i]();
            yield return i;
        }
        foreach (int part in solid.BakeParts(new Node("Town", parent), PieceLength)) yield return part;
        if (round != null)
        {
            shine.BakeParts("TownLights", parent, PieceLength).Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.15f });
            sun.Bake("SunOnWater", parent).Add(new ShinesBy { Source = ShinesBy.Kind.Sun });
        }

        FromSea = new("FromSea", parent) { Active = false };
        behind.Keep(static (middle, facing, _) => !Seen(seaward, middle, facing));
        yield return 0;
        SeaSide();
        solid.Add(behind, Matrix4x4.Identity);
        yield return 1;
        foreach (int part in Dress(solid, landward).BakeParts(new Node("Backs", FromSea), 2 * PieceLength)) yield return part;
        if (round != null) shine.BakeParts("BackLights", FromSea, 2 * PieceLength).Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.15f });
    }

    static bool Seen(Vector3[] eyes, Vector3 middle, Vector3 facing)
    {
        foreach (var eye in eyes) if (Vector3.Dot(facing, eye - middle) > 0) return true;
        return false;
    }

    /// Leaves out what none of these eyes can see, and lets it snow on the rest.
    Geo Dress(Geo geo, Vector3[] eyes, bool dry = false)
    {
        geo.Keep((middle, facing, _) => Seen(eyes, middle, facing));
        if (season == TimeOfYear.Winter && !dry) Snow(geo);
        return geo;
    }

    public static void Snow(Geo geo)
    {
        geo.Wither();
        geo.Tinge(static (at, facing, colour) => at.Y < Water + 0.2f ? colour : Frost.On(facing, colour));
    }

    // Brushes ----------------------------------------------------------------------------------------------------------

    /// The air between the window and what stands `z` metres away.
    void At(float z, float share = 1) => haze = share * 0.35f * Math.Clamp((z - 22) / 130, 0, 1);

    Geo Paint(Color colour)
    {
        solid.Paint = Color.Lerp(colour, Air, haze);
        return solid;
    }

    /// Gives light of its own in the evening.
    Geo Lit(Color colour, float strength)
    {
        solid.Glow = strength;
        return Paint(colour);
    }

    static Color Dark(Color colour, float by) => Color.Lerp(colour, ShopPaint.Ink, by);
    static Color Pale(Color colour, float by) => Color.Lerp(colour, Color.White, by);
    Color Vary(Color colour, float by) => Color.Lerp(colour, dice.Value() < 0.5f ? ShopPaint.Ink : Color.White, by * dice.Value());

    /// An upright plate that looks at the shop; `x` is its middle, `y` its foot.
    void Plate(Color colour, float x, float y, float z, float wide, float high) =>
        Paint(colour).Poly(-Vector3.UnitZ, [new(x - wide / 2, y, z), new(x - wide / 2, y + high, z), new(x + wide / 2, y + high, z), new(x + wide / 2, y, z)]);

    /// Flat on the ground, in pieces, because the air is worked out at the corners.
    void Ground(Color colour, float x0, float x1, float z0, float z1, float y, float piece = 30)
    {
        Paint(colour);
        for (float x = x0; x < x1 - 0.01f; x += piece)
            solid.Poly(Vector3.UnitY, [new(x, y, z0), new(x, y, z1), new(MathF.Min(x + piece, x1), y, z1), new(MathF.Min(x + piece, x1), y, z0)]);
    }

    /// Stands on `y`, around `x` and `z`.
    void Block(Color colour, float x, float y, float z, float wide, float high, float deep) => Paint(colour).Box(x, y + high / 2, z, wide, high, deep);

    void Shine(float x, float y, float z, float wide, float high, float strength, Color? tint = null)
    {
        if (round == null) return;
        (shine.Paint, shine.Glow) = (tint ?? Lamplight, strength * (1 - 0.4f * haze));
        shine.Front(x - wide / 2, y - high / 2, x + wide / 2, y + high / 2, z, round, new(0, 0, 1, 1));
    }

    void Lamp(float x, float y, float z)
    {
        At(z);
        Paint(new(0.25f, 0.36f, 0.40f)).Tube(new(x, y, z), new(x, y + 3.3f, z), 0.06f, 3);
        Lit(Bulb, 0.9f).Ball(new(x, y + 3.45f, z), new(0.2f, 0.24f, 0.2f), 0);
        solid.Glow = 0;
        Shine(x, y + 3.4f, z - 0.25f, 1.8f, 1.8f, 0.6f);
    }
}
