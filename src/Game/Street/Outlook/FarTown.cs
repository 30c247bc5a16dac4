namespace Pennyway;

/// <summary>The town that the upper storeys look out on.
/// It is built a piece a frame once there is a storey to see it from, and neither drawn
/// nor moved while nobody looks.</summary>
[Order(Late = FrameOrder.Late.AfterCamera)]
public sealed class FarTown : Component
{
    // Metres of air, where the street has fog; in the evening the sea takes on the sky's colour.
    const float ClearFrom = 40;
    const float ClearTo = 330;
    const float DuskFrom = 25;
    const float DuskTo = 290;
    const float ClearsFor = 0.35f;                                        // seconds: it does while the view glides from storey to storey

    const float PieceEvery = 1 / 150f;                                    // seconds, while it is missed: it stands when the view gets there
    const int MostAtOnce = 24;                                            // pieces, in a long frame

    Outlook outlook = null!;
    ShopCatalog catalog = null!;
    Neighbourhood street = null!;
    Node? town, rising;
    TownBuilder? builder;
    TownGifts? gifts;
    IEnumerator<int>? work;
    bool posing;                                                          // the player's own eye is in town
    bool backs;                                                           // the last film is taken from the water
    readonly HashSet<string> projects = new(StringComparer.Ordinal);
    readonly List<MeshRenderer> parts = [];
    ShopLight? light;
    float clear;                                                          // 0: the street's fog; 1: the town's air

    public TimeOfYear Season { get; private set; }

    /// <summary>Whether somebody looks at the town.</summary>
    public bool Drawn { get; private set; }

    /// <summary>Whether the town stands, in this season's colours.</summary>
    public bool Ready => town.Alive && work == null;

    /// <summary>How many metres away its haze begins and hides all.</summary>
    public static (float From, float To) Air(float night)
    {
        float dusk = MathF.Min(1, night * 1.5f);
        return (ClearFrom + (DuskFrom - ClearFrom) * dusk, ClearTo + (DuskTo - ClearTo) * dusk);
    }

    /// <summary>How many postcards are being filmed, whatever storey the player is on.</summary>
    public int Films { get; private set; }

    /// <summary>Begins to film the town. `fromWater`: with its other face, which nobody sees from the shop.
    /// `closed`: nobody drives through the picture.</summary>
    public void Film(bool fromWater, bool closed = false)
    {
        (Films, backs) = (Films + 1, fromWater);
        ShowPassers(!closed);
        Face();
    }

    /// <summary>Ends a postcard's film of the town.</summary>
    public void EndFilm()
    {
        if (--Films == 0) ShowPassers(true);
        Face();
    }

    static readonly string[] passers = ["TownCar", "TownTram", "TownStroller", "TownFerry", "Gulls"];

    /// <summary>Readies the town for a photograph: nobody drives, sails, walks or flies through the picture.</summary>
    public void Pose(bool fromWater)
    {
        posing = true;
        Film(fromWater, closed: true);
    }

    /// <summary>Ends a photograph in town.</summary>
    public void EndPose()
    {
        posing = false;
        EndFilm();
    }

    void ShowPassers(bool on)
    {
        foreach (var one in town?.Child("Life")?.Children ?? [])
            if (Array.Exists(passers, kind => one.Name.StartsWith(kind, StringComparison.Ordinal))) one.Active = on;
    }

    public static FarTown Create(Outlook outlook, Neighbourhood street) =>
        new Node("FarTown", outlook.Shop.Node).Add(new FarTown { outlook = outlook, catalog = outlook.Shop.Catalog, street = street });

    /// <summary>Begins to build the town for a season; the one that stands stays until the new one is whole.</summary>
    public void Build(TimeOfYear wanted)
    {
        if (wanted == Season && (town.Alive || work != null)) return;
        Season = wanted;
        rising.IfAlive?.Destroy();
        rising = new("Town", Node) { Active = false };
        builder = new(rising, street.Skin, street.Round, Season);
        gifts = new(rising, street.Skin, street.Round, Season);
        work = Pieces(rising, builder).GetEnumerator();
    }

    /// <summary>Builds the rest at once, for callers that can't wait.</summary>
    public void Finish()
    {
        while (work != null) BuildOn();
    }

    IEnumerable<int> Pieces(Node node, TownBuilder built)
    {
        foreach (int piece in built.Districts()) yield return piece;
        foreach (int piece in street.FromAbove.Build(node, Season)) yield return piece;
        street.FromAbove.Tell(built);
        foreach (int piece in new TownLife(node, catalog, built, Season).Build()) yield return piece;
        foreach (var id in projects.ToArray())
        {
            gifts!.Build(id, catalog, grows: false);
            yield return 0;
        }
    }

    void BuildOn()
    {
        if (work!.MoveNext()) return;
        work = null;
        town.IfAlive?.Destroy();
        (town, rising) = (rising, null);
        town!.Active = Drawn;
        foreach (var id in projects) if (gifts!.Standing(id) == null) gifts.Build(id, catalog, grows: false);      // paid for meanwhile
        Face();
    }

    /// <summary>Adds a project to the town, where it stands from now on; one that was just paid for grows.</summary>
    public void Show(string project, bool grows)
    {
        if (!projects.Add(project) || !Ready) return;
        gifts!.Build(project, catalog, grows);
        Face();
    }

    public bool Shows(string project) => projects.Contains(project);

    // What one side sees would stand in the other's picture, and a gull before the lens is a dark rag.
    void Face()
    {
        bool back = Films > 0 && backs;
        if (builder?.FromSea is { Alive: true } rear) rear.Active = back;
        if (builder?.Leaves is { Alive: true } leaves) leaves.Active = Films > 0;
        foreach (var roofs in town?.Children ?? []) if (roofs.Name == "AcrossAbove") roofs.Active = !back;
        if (town?.Child("Life")?.Child("Gulls") is { } gulls) gulls.Active = Films == 0;
        town?.Gather(parts);
        foreach (var part in parts) if (part.Node.Name == TownPainter.OnFilm) part.Hidden = Films == 0;
    }

    /// <summary>Shows a project that isn't paid for, as it will stand, for as long as somebody looks at its picture:
    /// it goes with the node that is answered.</summary>
    public Node? Preview(string project) =>
        Ready && !projects.Contains(project) ? gifts!.Build(project, catalog, grows: false, gradually: true) : null;

    protected override void OnDestroyed() => SkyDecor.FromAbove = false;

    protected override void Step()
    {
        if (work == null || !SpareFrame.TakeTurn(this, first: Missed)) return;
        var pieces = Missed ? Math.Clamp((int)(Time.RealDelta / PieceEvery), 1, MostAtOnce) : 1;
        for (var i = 0; i < pieces && work != null; i++) BuildOn();
    }

    // Whoever is upstairs sees a bare wall through the windows.
    bool Missed => !town.Alive && outlook.Above;

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        bool above = town.Alive && outlook.Above && eye.Node.Position.Y > WindowGlimpse.UpstairsFrom;
        bool now = above || town.Alive && Films > 0;
        if (now != Drawn) SkyDecor.FromAbove = street.SeenFromAbove = town!.Active = Drawn = now;
        clear = posing ? 1 : Maths.Towards(clear, above ? 1 : 0, Time.RealDelta / ClearsFor);
        light ??= World.First<ShopLight>();
        if (light is not { Alive: true } air) return;
        var (from, to) = Air(Lighting.Night);
        air.FogStart = float.Lerp(ShopLight.GroundFogStart, from, clear);
        air.FogEnd = float.Lerp(ShopLight.GroundFogEnd, to, clear);
    }
}
