namespace Pennyway;

/// <summary>A second camera that films the town for a card:
/// a slow glide, fifteen pictures a second, and one film for all postcards.</summary>
public sealed class Postcard : Component
{
    const int LeastHeight = 360;                                          // pixels high at least
    const int MostHeight = 540;                                           // pixels high at most; half the screen's shorter side
    const float PicturesASecond = 15;                                     // pictures a second
    const float GlideSeconds = 10;
    const float SidewaysReach = 1.4f;                                     // metres
    const float CloserShare = 0.07f;                                      // of the way to what it shows
    const float FirstAfter = 0.03f;                                       // seconds until the first picture: the town was only just built
    const float NearPlane = 0.3f;                                         // metres
    const float FarPlane = 260;                                           // metres
    const float FineDetail = 3;                                           // times nearer all counts as it is, so it is finely made
    const float NearestSky = 60;                                          // metres
    const float SkyBehind = 5.6f;                                         // metres
    const float DuskNight = 0.66f;                                        // `Lighting.Night` at the hours of `evenings`

    // Metres between which each of the first pictures looks, which nobody sees: the device takes in the town bit by bit.
    static readonly float[] slices = [NearPlane, 25, 45, 54, 57, 59, 61, 63, 64.5f, 66, 67.5f, 69, 71, 74, 80, 92, FarPlane];

    // Between both lie the shop and its street, behind the houses across.
    static readonly Plane square = new(Vector3.UnitZ, -Neighbourhood.FaceZ - 6);
    static readonly Plane hill = new(-Vector3.UnitZ, -20);

    /// <summary>The view of each project on its postcard: from where it is filmed, what is looked at, and the lens.
    /// Shore, pier and fountain from the water, playground and festival from the promenade, the lighthouse from land.</summary>
    public static readonly IReadOnlyDictionary<string, (Vector3 Eye, Vector3 At, float Fov)> Shots =
        new Dictionary<string, (Vector3, Vector3, float)>(StringComparer.Ordinal)
        {
            ["promenade_lights"] = (new(-29.5f, 3.5f, 57), new(-22, 3.2f, 45), 42),
            ["playground"] = (new(19.3f, 5.2f, 42.8f), new(25.6f, 1.1f, 34.2f), 44),
            ["fountain_jets"] = (new(-7.6f, 8.2f, 56), new(-9.8f, 6.6f, 34.5f), 51),
            ["pier_garden"] = (new(-10.2f, 5, 59.5f), new(-0.6f, 2.3f, 49.4f), 42),
            ["lighthouse"] = (new(-4.6f, 4.6f, 79), new(2.9f, 3.6f, 100), 31),
            ["street_festival"] = (new(-3, 2.7f, 45.3f), new(-7.1f, 2.15f, 36.4f), 45),
        };

    // What shines is filmed at dusk, whatever the hour is.
    static readonly Dictionary<string, float> evenings =
        new(StringComparer.Ordinal) { ["promenade_lights"] = 18.7f, ["lighthouse"] = 19, ["street_festival"] = 18.6f };

    /// <summary>The hour on the postcard that is being filmed, if it isn't the shop's.</summary>
    public static float? Evening { get; private set; }

    /// <summary>Whether the project is filmed from the water, so that its picture looks back at the town.</summary>
    public static bool FromWater(string project) => Shots[project].Eye.Z > Shots[project].At.Z;

    static RenderTexture? film;

    IReadOnlyList<Node> skies = [];
    FarTown? town;
    ShopLight? light;
    Camera lens = null!;
    Vector3 eye, at;
    float? evening;                                                       // the hour in the picture
    float from, next;
    int taken;                                                            // pictures
    RawImage? print;
    readonly List<(Vector3 At, Quaternion Turn)> poses = [];

    /// <summary>Begins to film a project; null for one that nobody films.</summary>
    public static Postcard? Start(string project, Node parent, IReadOnlyList<Node> skies, FarTown? town = null, ShopLight? light = null)
    {
        if (!Shots.TryGetValue(project, out var shot)) return null;
        var node = new Node("Postcard", parent);
        var lens = node.Add(new Camera { Enabled = false });
        if (Camera.Main is { } main) lens.CopyFrom(main);
        (lens.Target, lens.Fov, lens.Near, lens.Far, lens.Aspect) = (Develop(), shot.Fov, NearPlane, FarPlane, 0);
        (lens.Cut, lens.Spared, lens.Detail) = (square, hill, FineDetail);
        return node.Add(new Postcard
        {
            lens = lens, skies = skies, town = town, light = light, eye = shot.Eye, at = shot.At,
            evening = evenings.TryGetValue(project, out var hour) ? hour : null, from = Time.Real, next = Time.Real + FirstAfter,
        });
    }

    /// <summary>Shows the film in a card's frame, as soon as the whole town is in the picture.</summary>
    public void ShowIn(RectNode frame) => print = frame.Add(new RawImage { Texture = lens.Target, TakesTouches = false, Enabled = false });

    static RenderTexture Develop()
    {
        int height = Math.Clamp(Math.Min(Screen.Width, Screen.Height) / 2, LeastHeight, MostHeight);
        if (film.Alive && film.Height == height) return film;
        film?.Destroy();
        return film = new((int)MathF.Round(height * 16 / 9f), height, Screen.Samples) { Name = "Postcard" };
    }

    protected override void OnEnabled()
    {
        Camera.Before += Begin;
        Camera.After += Finish;
    }

    protected override void OnDisabled()
    {
        Evening = null;
        Camera.Before -= Begin;
        Camera.After -= Finish;
    }

    protected override void LateStep()
    {
        Evening = evening;
        if (Time.Real < next) return;
        Glide();
        var whole = taken >= slices.Length - 1;
        (lens.Near, lens.Far) = whole ? (NearPlane, FarPlane) : (slices[taken], slices[taken + 1]);
        lens.Shoot();
        taken++;
        if (!whole) return;
        next = MathF.Max(next + 1 / PicturesASecond, Time.Real);
        if (print is { Alive: true, Enabled: false }) print.Enabled = true;
    }

    // Moves the camera from left to right and a little closer; then it holds.
    void Glide()
    {
        float share = Maths.Smooth(Math.Clamp((Time.Real - from) / GlideSeconds, 0, 1));
        var way = at - eye;
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        Node.Position = eye + way * (CloserShare * share) + aside * (SidewaysReach * (share - 0.5f));
        Node.Rotation = Maths.Look(at - Node.Position, Vector3.UnitY);
    }

    // The painted sky stands behind whatever the postcard shows, and the light and air are the town's; the shop behind the card
    // keeps its own.
    void Begin(Camera camera)
    {
        if (camera != lens) return;
        if (town.Alive && light is { View: { } main } air)
        {
            air.ShowTown(FarTown.Air(evening != null ? DuskNight : Lighting.Night), evening);
            lens.Clear = main.Clear;
        }
        poses.Clear();
        var ahead = Vector3.Normalize(Node.Forward with { Y = 0 });
        foreach (var sky in skies)
        {
            poses.Add((sky.Position, sky.Rotation));
            var behind = Node.Position + ahead * MathF.Max(sky.Position.Z + SkyBehind, NearestSky);
            sky.Position = behind with { Y = sky.Position.Y };
            sky.Rotation = Maths.Look(ahead, Vector3.UnitY);
        }
    }

    void Finish(Camera camera)
    {
        if (camera != lens) return;
        if (town.Alive) light?.ShowShop();
        for (int i = 0; i < poses.Count; i++) (skies[i].Position, skies[i].Rotation) = poses[i];
    }
}
