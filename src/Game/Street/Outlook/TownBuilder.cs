namespace Pennyway;

/// <summary>Builds the town behind the street, one district after another.
/// It is looked at from the shop's windows and on a few postcards, so
/// whatever turns away from all of them is left out.</summary>
public sealed partial class TownBuilder(Node parent, Surface skin, Surface? round, TimeOfYear season)
    : TownPainter(parent, skin, round, season)
{
    readonly Geo sun = new();
    readonly List<TownFromSea.Rear> rears = [];

    /// <summary>The node for what is only there for postcards from the water.</summary>
    public Node? FromSea { get; private set; }

    /// <summary>The node of leaves that show only when the camera comes nearer than the windows.</summary>
    public Node? Leaves { get; private set; }

    /// <summary>The chimneys that smoke. On these lists hangs the life of the town.</summary>
    public List<Vector3> Chimneys { get; } = [];
    public List<Vector3> Perches { get; } = [];
    public List<(Vector3 From, Vector3 To)> WashingLines { get; } = [];
    public Vector3 ClockFace { get; private set; }
    /// <summary>Towards the sea.</summary>
    public Vector3 ClockBehind { get; private set; }
    public Vector3 Reader { get; set; }
    public Vector3 TerraceCat { get; set; }

    /// <summary>Builds the town, a district a step; the last ones hand everything to the graphics card.</summary>
    public IEnumerable<int> Districts()
    {
        Geo behind = new();
        Action[] districts =
        [
            Lane, () => Row(first: true), () => Row(first: false), Square, Mosque, Coast, Sea, Shore,
            () => behind.Add(solid, Matrix4x4.Identity), () => Dress(solid, Seaward),
        ];
        for (int i = 0; i < districts.Length; i++)
        {
            districts[i]();
            yield return i;
        }
        foreach (int part in solid.BakeParts(new Node("Town", Parent), PieceLength)) yield return part;
        if (Round != null)
        {
            shine.BakeParts("TownLights", Parent, PieceLength).Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.15f });
            yield return 0;
            sun.Bake("SunOnWater", Parent).Add(new ShinesBy { Source = ShinesBy.Kind.Sun });
        }

        yield return 0;
        new TownPier(Parent, Skin, Round, Season).Build();
        yield return 0;
        new TownLighthouse(Parent, Skin, Round, Season).Build();
        yield return 0;

        foreach (int some in Foliage()) yield return some;
        yield return 0;
        if (Season == TimeOfYear.Winter) Snow(solid);
        Leaves = new("Leaves", Parent) { Active = false };
        foreach (int part in solid.BakeParts(Leaves, PieceLength)) yield return part;
        foreach (int part in shade.BakeParts(Leaves, PieceLength)) yield return part;

        FromSea = new("FromSea", Parent) { Active = false };
        yield return 0;
        behind.Keep(static (middle, facing, _) => !Seen(Seaward, middle, facing));
        yield return 0;
        foreach (int part in new TownFromSea(FromSea, Skin, Round, Season).Build(rears, ClockBehind, behind)) yield return part;
    }
}
