namespace Pennyway;

/// <summary>What a season hangs up: a garland along the whole front,
/// one big piece in the corner by the till, and what drifts past the windows.</summary>
public sealed class SeasonDress : Component
{
    const float BowLength = 1.1f;                                         // metres of garland between two nails
    const float Gap = 0.05f;                                              // metres from the side walls
    const int BowsTogether = 5;                                           // in one piece, so that the view draws only what it sees
    const float WreathHeight = 1.74f;                                     // metres: over the faces at the window before the sliding door
    const float WreathSize = 0.17f;                                       // metres

    // Where things fall: how high up they begin, how far before the wall, and along the street
    const float AirHeight = 3.6f;
    const float AirNear = RollerShutter.HidesFromZ, AirFar = 5.5f;
    const float AirLeft = -9, AirRight = 14;

    const string DoorLeaf = "ShopDoor/DoorRight";

    static readonly (float Y, float Z)[] flagLines = [(2.98f, -1.05f), (2.98f, -2.35f)];    // metres; before and behind the lamps

    static readonly Color snowByDay = new(1.2f, 1.15f, 1.06f), snowByNight = new(1.08f, 1.13f, 1.05f);
    static readonly Color againstGold = new(0.93f, 0.99f, 1.24f);

    ShopCatalog catalog = null!;
    Node? garland, falling, wreath;
    MeshRenderer? snow;
    readonly List<MeshRenderer> snowy = [];                               // snowmen, and what lies on things
    float reached, speed;

    public TimeOfYear Season { get; private init; }
    public bool Holiday { get; private init; }

    public static SeasonDress Create(Node parent, ShopCatalog catalog, Camera? view, TimeOfYear season, bool holiday, float end)
    {
        var dress = new Node("SeasonDress", parent).Add(new SeasonDress { Season = season, Holiday = holiday, catalog = catalog });
        dress.Build(view);
        dress.Reach(end);
        return dress;
    }

    void Build(Camera? view)
    {
        World.Find(Names.SummerPlant)?.Active = Season == TimeOfYear.Summer;
        if (Season != TimeOfYear.Summer)
        {
            var corner = Model("SeasonCorner" + Season, Node, g => SeasonModels.Corner(g, Season));
            corner.LocalPosition = GroundFloor.SeasonCorner;
            catalog.Shadow(corner, new(0.02f, LayerDepth.Shade, -0.02f), new(0.8f, 0.8f), round: true, 0.8f);
            corner.Add(new StreetSide { Indoors = true });
            LetDrift(view);
        }
        BuildOutside();
        if (Season != TimeOfYear.Winter) return;
        snow = Model("Snowfield", Node, SeasonModels.Snow).Get<MeshRenderer>();
        foreach (var indoors in (ReadOnlySpan<bool>)[true, false])         // looks at whoever looks at him
        {
            var snowman = Model(indoors ? "Snowman" : "SnowmanOutside", Node, g => SeasonModels.Snowman(g, indoors));
            (snowman.LocalPosition, snowman.LocalRotation) = (new(-3.35f, LayerDepth.Snow, 2), Maths.Euler(0, indoors ? 0 : 194, 0));
            catalog.Shadow(snowman, new(0, 0.003f, 0), new(0.85f, 0.54f), round: true, 0.8f);      // the kerb lies right before him
            snowman.Add(new StreetSide { Indoors = indoors });
            snowy.Add(snowman.Get<MeshRenderer>()!);
        }
        if (World.Find(DoorLeaf) is not { } leaf) return;
        wreath = Model("Wreath", leaf, g => SeasonModels.Wreath(g, WreathSize));
        wreath.LocalPosition = new(0, WreathHeight, -0.02f);
    }

    // The florist's and the grocer's best beside the crates, and what has come down already.
    void BuildOutside()
    {
        var outside = new Node("Outside", Node);
        var stall = Season == TimeOfYear.Summer
            ? Model("Melons", outside, SeasonModels.Melons)
            : Model("SeasonCorner" + Season, outside, g => SeasonModels.Corner(g, Season));
        (stall.LocalPosition, stall.LocalRotation) = (GroundFloor.SeasonStall, Maths.Euler(0, 180, 0));
        catalog.Shadow(stall, new(0.02f, LayerDepth.Shade, -0.02f), new(0.9f, 0.8f), round: true, 0.7f);
        if (Season is TimeOfYear.Spring or TimeOfYear.Autumn) Model("Fallen" + Season, outside, g => SeasonModels.Fallen(g, Season));
        if (Season == TimeOfYear.Winter) snowy.Add(Model("SnowOnThings", outside, WinterStreet.Build).Get<MeshRenderer>()!);
        outside.Add(new StreetSide());
    }

    Node Model(string key, Node parent, Action<Geo> build) => Geo.Shared(key, parent, default, new(catalog.Toon), build);

    /// <summary>Hangs the garland anew as far as the shop reaches.</summary>
    public void Reach(float end)
    {
        if (MathF.Abs(end - reached) < 0.01f) return;
        reached = end;
        garland?.Destroy();
        garland = new("Garland", Node);
        (float, float)[] stretches =
            [(ShopStyle.RoomLeft + Gap, ShopStyle.FrontStart), (ShopStyle.FrontStart, ShopStyle.FrontEnd), (ShopStyle.FrontEnd, end - Gap)];
        foreach (var (from, to) in stretches)
        {
            var bows = Math.Max(1, Maths.Round((to - from) / BowLength));
            for (var bow = 0; bow < bows; bow += BowsTogether)
            {
                var until = Math.Min(bow + BowsTogether, bows);
                var g = UnitParts.Start(catalog);
                float a = from + (to - from) * bow / bows, b = from + (to - from) * until / bows;
                SeasonModels.Garland(g, Season, a, b, GroundFloor.GarlandY, GroundFloor.GarlandZ, until - bow, Holiday);
                g.Stand("Bows", garland);
            }
        }
        if (Holiday) HangFlags(end);
    }

    // On a holiday flags hang through the whole room, from lamp to lamp.
    void HangFlags(float end)
    {
        var first = StreetWall.Lamps(ShopStyle.RoomLeft, end).First() - StreetWall.LampEvery;
        for (var line = 0; line < flagLines.Length; line++)
            for (var from = first; from < end; from += StreetWall.LampEvery)
            {
                var g = UnitParts.Start(catalog);
                SeasonModels.Flags(g, from, flagLines[line].Y, flagLines[line].Z, ShopStyle.RoomLeft, end, line);
                if (g.TriangleCount > 0) g.Stand("Flags", garland!);
            }
    }

    // What falls -------------------------------------------------------------------------------------------------------

    // Everything hangs twice in one still batch that sinks as a whole: when the lower half has gone, the upper one is where it began.
    void LetDrift(Camera? view)
    {
        var (count, size, paints, picture) = Season switch
        {
            TimeOfYear.Winter => (170, 0.05f, new[] { "FFFFFF", "F2F7FF" }, FxSprites.BubbleShape),
            TimeOfYear.Spring => (60, 0.07f, ["FFB3C8", "FFE3EB"], FxSprites.LeafShape),
            _ => (36, 0.11f, new[] { "E0703C", "F5B042", "B0A04C" }, FxSprites.LeafShape),
        };
        speed = Season == TimeOfYear.Winter ? 0.42f : 0.3f;
        if (Season == TimeOfYear.Winter) picture = catalog.Disc ?? picture;
        if (SpriteBatch.Create("Drift", Node, picture, 2 * count, 2) is not { } batch) return;
        falling = batch.Node;
        var unit = size / MathF.Max(picture.Size.X, 0.001f);
        var turn = view.Alive ? view.Node.Rotation : Quaternion.Identity;
        for (var i = 0; i < count; i++)
        {
            float x = AirLeft + (AirRight - AirLeft) * Geo.Hash(i, 1), z = AirNear + (AirFar - AirNear) * Geo.Hash(i, 3) * Geo.Hash(i, 5);
            var at = new Vector3(x, AirHeight * Geo.Hash(i, 2), z);
            var (sin, cos) = MathF.SinCos(Geo.Hash(i, 4) * MathF.Tau);
            var grown = unit * (0.7f + 0.6f * Geo.Hash(i, 6));
            Vector3 right = Vector3.Transform(new Vector3(cos, sin, 0) * grown, turn);
            Vector3 up = Vector3.Transform(new Vector3(-sin, cos, 0) * grown, turn);
            var color = Color.Hex(paints[i % paints.Length]);
            batch.SetSprite(i, at, right, up, color);
            batch.SetSprite(i + count, at + new Vector3(0, AirHeight, 0), right, up, color);
        }
        batch.Apply();
    }

    // White by day, and also in the gold before sunset; at dusk it is blue, and honey where the windows shine on it.
    // In steps, for each one moves the whole field anew.
    void Whiten()
    {
        const float steps = 32;
        const float sunset = 0.3f;                                        // of the night
        if (!snow.Alive) return;
        var night = MathF.Round(Lighting.Night * steps) / steps;
        var white = Color.Lerp(againstGold, Color.White, Math.Clamp(MathF.Abs(night - sunset) / sunset, 0, 1));
        snow.Tint = Color.Lerp(snowByDay, snowByNight, night) * white;
        foreach (var one in snowy) if (one.Alive) one.Tint = white;
    }

    /// <summary>Lets petals, leaves or snow drift down.
    /// Nothing falls so high up that the upper storeys would see more than its ragged end.</summary>
    protected override void Step()
    {
        Whiten();
        if (!falling.Alive) return;
        falling.Active = Camera.Main is not { } eye || eye.Node.Position.Y < ShopFloors.Base(1) + 1;
        if (falling.Active) falling.LocalPosition = new(0.12f * MathF.Sin(0.7f * Time.Now), -(speed * Time.Now % AirHeight), 0);
    }

    protected override void OnDestroyed() => wreath?.Destroy();
}
