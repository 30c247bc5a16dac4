namespace Pennyway;

/// <summary>The places for the shop's photographs.</summary>
static class PhotoPlaces
{
    const float OnBench = JoyThings.BenchHeight;                          // metres: the back row stands on a bench
    const float CandlesOut = 1.05f;                                       // seconds
    const float RibbonCut = 0.7f;                                         // seconds
    const float NextLamps = 6.7f;                                         // metres: nobody by the water is in the picture
    const float BeforeGreen = 4;                                          // metres: nothing nearer hides the lanterns
    /// <summary>The hour at which the lanterns are lit and faces still have their colours.</summary>
    public const float LanternHour = 18;

    static readonly Vector3[] rows =
    [
        new(-0.36f, 0, -0.42f), new(0.44f, 0, -0.4f), new(-1.1f, 0, -0.3f), new(1.2f, 0, -0.28f),
        new(0.03f, OnBench, 0.26f), new(-0.74f, OnBench, 0.3f), new(0.82f, OnBench, 0.3f), new(-1.6f, OnBench, 0.34f), new(1.72f, OnBench, 0.34f),
    ];

    // The same on a new storey, where the second in the back row hides a tent's tip: beside them it would grow out of their hand.
    static readonly Vector3[] onStorey =
    [
        .. rows[..4], new(-0.03f, OnBench, 0.26f), new(-1, OnBench, 0.3f), rows[6], new(-1.84f, OnBench, 0.34f), rows[8],
    ];

    static readonly Vector3[] party =
    [
        new(-0.04f, 0, -0.4f), new(0.74f, 0, -0.34f), new(-0.8f, 0, -0.36f), new(1.46f, 0, -0.2f),
        new(0.36f, OnBench, 0.28f), new(-0.42f, OnBench, 0.28f), new(1.12f, OnBench, 0.32f), new(-1.16f, OnBench, 0.32f), new(-1.56f, 0, -0.22f),
    ];

    static readonly Vector3[] team =
    [
        new(-0.25f, 0, -0.3f), new(0.47f, 0, -0.3f), new(-0.97f, 0, -0.12f), new(1.19f, 0, -0.12f),
        new(-1.74f, 0, 0.14f), new(1.92f, 0, 0.14f),                      // before the open door, and a raised arm apart
    ];

    static readonly Vector3 bench = new(0, 0, 0.3f);

    // Where everybody stands before each project, and the eye: out to sea, but for the playground, whose slide looks there.
    static readonly Dictionary<string, (Vector3 At, float Yaw, Vector3 Eye, Vector3 Look, float Fov)> inTown = new(StringComparer.Ordinal)
    {
        ["fountain_jets"] = (new(-5.83f, 0, 31.7f), -4, new(0, 1.12f, -3.5f), new(0, 0.96f, 0), 48),
        ["promenade_lights"] = (new(TownPainter.LanternsX + NextLamps, 0, 42.6f), 0, new(0, 0.9f, -6.6f), new(0, 1.48f, 0), 32),
        ["pier_garden"] = (new(-0.5f, 0.1f, 45.4f), 0, new(0, 0.88f, -3.7f), new(0, 1.2f, 0), 51),
        ["street_festival"] = (new(-2.95f, 0, 13.5f), 0, new(0, 1.1f, -3.5f), new(0, 0.98f, 0), 49),
        ["playground"] = (new(25.92f, 0, 38.7f), 180, new(0, 1.9f, -3.7f), new(0, 1.05f, 0), 50),
        ["lighthouse"] = (new(9.2f, 0.1f, 44.6f), -19, new(0, 1.08f, -6.1f), new(0, 1.08f, 0), 27),
    };

    /// <summary>The place for a new storey's photograph: between two nooks, near to where the player looks.</summary>
    public static PhotoSetting Storey(int floor, float x)
    {
        Vector3 seat = new(0.08f, 0, -0.8f), onSeat = seat + new Vector3(0, 0.3f, 0);
        Vector3 place = new(Nooks.Nearest(x) + Nooks.NookEvery / 2, ShopFloors.Base(floor), -1.9f);
        return new(place, 0, new(0, 1.22f, -3.4f), new(0, 0.8f, 0), 45, onStorey, onSeat)
        {
            Sheet = true, CheerAfter = 0.95f,
            Things = photo =>
            {
                photo.AddProp("Bench", bench, JoyThings.Bench);
                photo.AddProp("Sheets", seat, JoyThings.Sheets, shadowSize: 0.7f);
            },
        };
    }

    public static PhotoSetting BeforeTill(StaffSave member) =>
        new(new(-4.1f, 0, -2.75f), 0, new(0, 1.24f, -3.3f), new(0, 1, 0), 43, team, new(0.14f, 0.9f, 1.02f)) { Star = member, StringLength = 4.2f };

    /// <summary>The place for a photograph before the shop. A snowman stands at one side, in somebody's place.</summary>
    public static PhotoSetting BeforeShop(ShopCatalog catalog, int years, bool snowman)
    {
        Vector3 table = new(-0.04f, -0.14f, -1.02f), cake = table + new Vector3(0, 0.44f, 0);
        Vector3 gift = new(0.62f, 0, -0.8f), onGift = gift + new Vector3(0, 0.3f, 0);
        Vector3[] spots = snowman ? [.. party.Where(static spot => spot.X < 1.2f)] : party;
        return new(new(ShopDoor.DoorX, 0, 1.35f), 180, new(0, 1.22f, -3.5f), new(0, 0.8f, 0), 43, spots, onGift)
        {
            StringMiddle = new(0, 2.1f, 0.55f), NearPlane = 1.92f, CheerAfter = 1.15f, CatTurns = 205,
            Things = photo =>
            {
                World.First<StreetLife>()?.Road.Calm();                   // nobody rides through the cake
                photo.AddProp("Bench", bench, JoyThings.Bench);
                photo.AddProp("Gift", gift, JoyThings.Gift, shadowSize: 0.5f);
                photo.AddProp("Table", table, JoyThings.Table, shadowSize: 0.8f);
                photo.AddProp("Cake", cake, JoyThings.Cake);
                new Node("Years", photo.Node) { LocalPosition = cake + new Vector3(0, 0.345f, -0.022f) }.Add(new WorldText
                {
                    Text = CardKit.Number(years), Font = catalog.Font, Color = Color.Hex("E4473A"),
                    Box = new(0.3f, 0.3f), Size = 1.5f, Bold = true, Align = Align.Center,
                });
                var flames = photo.AddProp("Flames", cake, JoyThings.Flames);
                photo.CallAfter(CandlesOut, () =>
                {
                    flames.Destroy();
                    for (var i = -1; i <= 1; i++)
                    {
                        var wick = cake + new Vector3(0.13f * i, 0.41f, 0);
                        WorldFx.Steam(Vector3.Transform(wick, photo.Node.ToWorld), 0.8f, unscaled: true);
                    }
                });
            },
        };
    }

    /// <summary>The place for a photograph in town: the keeper cuts a ribbon, and what the shop has paid for comes out of the ground.
    /// The town is shown until the picture is taken, and nobody passes through it.</summary>
    public static PhotoSetting InTown(string project, FarTown town)
    {
        var (place, lanterns) = (inTown[project], project == "promenade_lights");
        Vector3 gift = new(0.05f, 0, -0.8f);
        return new(place.At, place.Yaw, place.Eye, place.Look, place.Fov, rows, gift + new Vector3(0, 0.3f, 0))
        {
            StringMiddle = new(0, 2.3f, 0.6f), StringLength = 4.6f, CheerAfter = RibbonCut + 0.1f,
            Hour = lanterns ? LanternHour : null, NearPlane = lanterns ? BeforeGreen : 0.1f,
            Things = photo =>
            {
                town.Pose(fromWater: place.Yaw == 180);
                photo.AddProp("Poles", default, JoyThings.Poles);
                photo.AddProp("Bench", bench, JoyThings.Bench);
                photo.AddProp("Gift", gift, JoyThings.Gift);
                town.Show(project, grows: true);
                foreach (var side in Geo.Sides)
                {
                    Vector3 pole = new(side * JoyThings.PoleX, JoyThings.RibbonHeight, JoyThings.RibbonZ);
                    var half = photo.AddProp("Ribbon" + side, pole, g => JoyThings.Ribbon(g, side));
                    photo.CallAfter(RibbonCut, () =>                      // each half snaps back to its pole
                    {
                        half.TurnTo(Maths.Euler(0, 0, 30 * side), 0.35f).Ease(Ease.OutQuad).Real().With(half);
                        half.ScaleTo(new Vector3(0, 1, 1), 0.35f).Ease(Ease.InQuad).Real().With(half).OnDone(half.Destroy);
                    });
                }
                Vector3 cut = new(0, 0.8f, -0.8f);
                photo.CallAfter(RibbonCut, () => WorldFx.Ribbons(Vector3.Transform(cut, photo.Node.ToWorld), 16, 1.1f, unscaled: true));
            },
            OnOver = () =>
            {
                if (!town.Alive) return;
                town.Show(project, grows: false);                         // also where the picture was never taken
                town.EndPose();
            },
        };
    }
}
