/*
 * Keeps a fixed set of folded umbrellas in a pot and shows one for each shopper who has left
 * theirs. Create builds the pot and all the umbrellas up front, hidden; Show then brings the stand
 * out and blocks the floor under it. Put claims a place and GiveBack frees it, both finding it by
 * the shopper. Hiding the stand keeps the owners, so umbrellas can still be given back, and the
 * next Show clears the places whose owners are gone.
 */
namespace Pennyway;

/// <summary>The stand by the shop's door on rainy days: whoever comes in leaves the umbrella here.</summary>
public sealed class UmbrellaStand : Component
{
    const int Places = 8;

    static readonly Color cream = new(0.98f, 0.95f, 0.88f);
    static readonly Color teal = new(0.33f, 0.66f, 0.64f);
    static readonly Color darkTeal = new(0.29f, 0.58f, 0.56f);
    static readonly Color drop = new(0.62f, 0.8f, 1);

    // outlines from the foot up: metres from the middle, metres up
    static readonly Vector2[] rim =
        [new(0.146f, 0.322f), new(0.162f, 0.33f), new(0.166f, 0.35f), new(0.154f, 0.366f), new(0.136f, 0.36f), new(0.128f, 0.338f)];
    /// <summary>
    /// Both ends lie just inside the pot's wall and the middle stands a few millimetres out, so no
    /// gap shows.
    /// </summary>
    static readonly Vector2[] belt = [new(0.141f, 0), new(0.147f, 0.004f), new(0.148f, 0.064f), new(0.142f, 0.068f)];
    static readonly Vector2[] pot =
        [new(0.128f, 0), new(0.138f, 0.03f), new(0.15f, 0.34f), new(0.128f, 0.335f), new(0.12f, 0.07f), new(0, 0.065f)];
    static readonly Vector2[] band = [new(0.138f, 0), new(0.1425f, 0.004f), new(0.143f, 0.019f), new(0.139f, 0.023f)];
    static readonly Vector2[] dropShape =
    [
        new(0, 0.258f), new(0.011f, 0.24f), new(0.018f, 0.226f), new(0.017f, 0.214f), new(0.01f, 0.206f),
        new(0, 0.204f), new(-0.01f, 0.206f), new(-0.017f, 0.214f), new(-0.018f, 0.226f), new(-0.011f, 0.24f),
    ];

    /// <summary>
    /// Shares its index with the folded umbrellas: owners[i] left the one that folded[i] shows. A
    /// place is free when its owner is null or no longer alive.
    /// </summary>
    readonly Shopper?[] owners = new Shopper?[Places];
    readonly Node[] folded = new Node[Places];

    public bool Visible => Node.Active;

    public static UmbrellaStand Create(Node parent, ShopCatalog catalog)
    {
        var node = new Node("UmbrellaStand", parent) { Active = false, Position = GroundFloor.UmbrellaStand };
        var stand = node.Add(new UmbrellaStand());
        var geo = new Geo();
        Build(geo, new(catalog.Toon));
        Geo.Holder("Pot", node, geo.BakeMesh("UmbrellaStandMesh", out var materials), materials);
        catalog.Shadow(node, new(0, 0.006f, 0), new(0.56f, 0.5f), round: true, 0.95f);               // over the doormat's edge
        for (var i = 0; i < Places; i++) stand.folded[i] = Stick(catalog, node, i);
        return stand;
    }

    static void Build(Geo geo, Surface paint)
    {
        geo.Paint = cream;
        geo.Cylinder(default, 0.17f, 0.03f, paint, 18, 0.18f);
        geo.Lathe(new(0, 0.03f, 0), rim, paint, 18);
        geo.Lathe(new(0, 0.19f, 0), belt, paint, 18);
        geo.Paint = teal;
        geo.Lathe(new(0, 0.03f, 0), pot, paint, 18);
        geo.Paint = darkTeal;
        geo.Lathe(new(0, 0.1f, 0), band, paint, 18);
        geo.Paint = drop;
        // Lies on the belt, which spans heights 0.19 to 0.258; 0.153 clears the belt's widest
        // radius of 0.148.
        geo.Extrude(dropShape, 0.142f, 0.153f, paint);
    }

    // One stands upright in the middle, the others lean outwards round it.
    static Node Stick(ShopCatalog catalog, Node stand, int place)
    {
        var umbrella = Umbrellas.FoldedUp(catalog, stand);
        // Places 1 to 7 share the circle evenly, starting at 0.25 radians.
        var angle = (place - 1) / 7f * MathF.Tau + 0.25f;
        var (lean, spread) = place == 0 ? (0f, 0f) : (0.13f, 0.065f);
        var (cos, sin) = (MathF.Cos(angle), MathF.Sin(angle));
        // A lean towards negative z is cut to 15%, so those umbrellas stand nearly upright on that
        // side.
        var axis = Vector3.Normalize(new(lean * cos, 1, lean * sin * (sin < 0 ? 0.15f : 1)));
        umbrella.LocalPosition = new(spread * cos, place == 0 ? 0.13f : 0.1f, spread * sin);
        // The turn about its own stick comes first, then the lean; 77 degrees a place points the
        // handles different ways.
        umbrella.LocalRotation = Maths.Between(Vector3.UnitY, axis) * Maths.Euler(0, 77 * place, 0);
        umbrella.Active = false;
        return umbrella;
    }

    /// <summary>Takes an umbrella in. Answers its place, or -1 when the stand is hidden or full.</summary>
    public int Put(Shopper? shopper, int color)
    {
        if (!shopper.Alive || !Visible) return -1;
        var place = Array.IndexOf(owners, shopper);
        // Putting twice is harmless: the shopper keeps the same place, and the first colour stays.
        if (place >= 0) return place;
        place = Array.FindIndex(owners, owner => !owner.Alive);
        if (place < 0) return -1;

        owners[place] = shopper;
        folded[place].Active = true;
        // Surface 0 is the canopy, which FoldedUp builds first, so stick and handle keep their
        // colours.
        if (folded[place].Find<MeshRenderer>() is { } renderer) renderer.TintAt(0, Umbrellas.Canopy(color));
        Juice.Squash(Node, 0.08f, 0.3f);
        return place;
    }

    public bool GiveBack(Shopper? shopper, bool quiet)
    {
        // Null must be caught here, since IndexOf would match it to an empty place and report
        // success.
        var place = shopper is null ? -1 : Array.IndexOf(owners, shopper);
        if (place < 0) return false;
        owners[place] = null;
        folded[place].Active = false;
        if (!quiet && Visible) Juice.Squash(Node, 0.06f, 0.25f);
        return true;
    }

    public void Show(bool on)
    {
        // Runs before the stand appears, so no umbrella of a vanished shopper is seen.
        if (on) LetGoOfStrangers();
        Node.Active = on;
        if (on) FloorBlocks.Add(this, new(Node.Position + new Vector3(0, 0.3f, 0), new(0.36f, 0.6f, 0.36f)), wallBehind: false);
        else FloorBlocks.Remove(this);
    }

    // Umbrellas whose owners are gone.
    void LetGoOfStrangers()
    {
        // Empty places pass through here too, which does no harm.
        for (var i = 0; i < Places; i++)
        {
            if (owners[i].Alive) continue;
            owners[i] = null;
            folded[i].Active = false;
        }
    }

    /// <summary>
    /// Otherwise a stand destroyed while shown would leave its block on the floor.
    /// </summary>
    protected override void OnDestroyed() => FloorBlocks.Remove(this);
}
