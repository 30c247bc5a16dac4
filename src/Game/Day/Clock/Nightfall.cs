namespace Pennyway;

/// <summary>The night between two days, seen from over the road:
/// the shop's lights go out one after the other, the cat sleeps in the window, and dawn comes up. A tap ends it.</summary>
[Order(Step = FrameOrder.Step.AfterCamera, Late = FrameOrder.Late.FollowsLight)]
sealed class Nightfall : Staged
{
    const float Length = 3.4f;                                            // seconds
    const float FadeSeconds = 0.3f;                                       // at both ends
    const float ClearSeconds = 0.5f;                                      // seconds of the next morning
    const float Patience = 0.5f;                                          // seconds that the next day may take to begin
    const int FirstNights = 3;
    const float LaterHaste = 1.7f;                                        // times as fast for players who have seen it often enough
    const float FirstDarkAfter = 0.45f;                                   // seconds until the first room's lights go out
    const float DarkEvery = 0.27f;                                        // from one room to the next
    const float DarkAlpha = 0.86f;                                        // alpha of the night in a room
    const float DarkenSeconds = 0.2f;                                     // that one takes
    const float DreamsAfter = 1.7f;                                       // seconds until the cat dreams
    const float DawnAt = 2;                                               // seconds until dawn
    const float NightHour = 20.6f;                                        // o'clock
    const float Dusk = 17.4f;                                             // o'clock: a dusk that runs backwards is a dawn
    const float NearerShare = 0.34f;                                      // of the way to what is looked at
    const float Fov = 46;                                                 // degrees
    const float EmptyWithin = 14;                                         // metres without people
    const float PanesZ = -0.34f;                                          // metres: before the rooms, behind the window seats
    const float Wider = 0.3f;                                             // metres past the frames
    const float PanesTop = ShopStyle.TransomTop + 0.1f;                   // metres
    const float Sill = 0.44f;                                             // metres

    const float AlongCushion = 74;                                        // degrees
    const float OffPost = 0.04f;                                          // metres: her nose is seen beside the window's post

    // Seen from the side: her chin lies on her paws.
    static readonly CatPose asleep = CatPose.Sleep with { Neck = 56, Head = -36, HeadRoll = 0 };

    static readonly Vector3 eye = new(-1.6f, 1.75f, 5.7f), look = new(-1.1f, 1.2f, 0);
    static readonly Vector3 seat = ShopStyle.Cushion + new Vector3(0.015f, 0.025f, -0.02f);
    static readonly Color night = Color.Hex("1B1F45"), morning = Color.Hex("FFE6CC");
    static readonly Material pane = new("NightPane", Look.Sprite) { TwoSided = true };
    static readonly Material shine = new("Nightlight", Look.Glow) { TwoSided = true };
    static readonly Vector3 moonlight = new(0.14f, 0.165f, 0.25f);
    static readonly Color lamplight = Color.Hex("FFA94A");

    // From the ends of the picture to the window in which the cat sleeps; with each the lamp that hangs before it.
    static readonly (float From, float To, float Low, string Lamp)[] rooms =
    [
        (-7, ShopStyle.FrontStart, ShopStyle.TransomBottom, Names.LanternGlow + "0"),
        (ShopStyle.FrontEnd, 4, ShopStyle.TransomBottom, Names.LanternGlow + "1"), (ShopStyle.FrontStart - Wider, ShopDoor.DoorX - 0.75f, Sill, "AwningLights"),
        (ShopDoor.DoorX - 0.75f, ShopDoor.DoorX + 0.75f, 0, "BulbLights"), (ShopDoor.DoorX + 0.75f, ShopStyle.FrontEnd + Wider, Sill, ""),
    ];

    readonly Renderer[] panes = new Renderer[rooms.Length];
    ShopDoor? door;
    Renderer? spilt;                                                      // the cat's little lamp, on the pavement
    readonly List<Node> dark = [];                                        // until the morning
    Action over = null!;
    Image cover = null!;
    float haste = 1;
    int heard;

    // Seconds of the night.
    float Gone => Age * haste;

    /// <summary>Plays the night. `over`: the next day may begin, which it does at once while nobody looks.</summary>
    public static void Pass(ShopDirector shop, Action over)
    {
        if (!Screen.Live || shop.InMenu)
        {
            over();
            return;
        }
        var haste = shop.State.Day > FirstNights + 1 ? LaterHaste : 1;
        var night = new Node("Nightfall", shop.Node).Add(new Nightfall { over = over, haste = haste });
        night.Begin(shop);
        night.Set();
        night.Cover();
        Device.GiveBack();                                                // behind the light at its end
    }

    void Set()
    {
        World.First<MenuDressing>()?.FromStreet(true);
        World.First<StreetLife>()?.Road.Calm();                           // a cyclist at the kerb would be cut in two
        door = World.First<ShopDoor>();
        door?.Locked = true;                                              // whoever still stands before it isn't seen
        Shop.Light.IfAlive?.GoTo(NightHour, 0);
        for (var i = 0; i < rooms.Length; i++)
        {
            var (from, to, low, _) = rooms[i];
            var dusk = Geo.Shared("NightPane" + i, Node, default, new(pane), g =>
            {
                g.Glow = 1;                                               // all of its colour counts
                Vector3[] corners = [new(from, low, PanesZ), new(to, low, PanesZ), new(to, PanesTop, PanesZ), new(from, PanesTop, PanesZ)];
                g.Color(Color.White).Poly(Vector3.UnitZ, corners);
            }).Get<MeshRenderer>()!;
            (dusk.Order, panes[i]) = (-1, dusk);                          // behind the signs
        }
        List<Gull> gulls = [];
        World.Gather(gulls, inactive: false);
        foreach (var gull in gulls) PutOut(gull.Node);
        BringCat(seat - new Vector3(OffPost, 0, 0), AlongCushion, asleep);
        if (Shop.Routines.Shuttered) AddProp("Shutter" + Cat.Alive, default, g => StreetShutter.Build(g, Cat.Alive));
        if (!Cat.Alive) return;
        Cat.Asleep = true;
        AddProp("Nightlight", seat, g =>
        {
            g.Skin = new(shine);
            g.Halo(new(0.04f, 0.2f, -0.12f), new(0.62f, 0, 0), new(0, 0.6f, 0), Vector3.UnitZ, lamplight, 0.9f);
        });
        spilt = AddProp("NightlightOutside", seat, g =>
        {
            g.Skin = new(shine);
            g.Halo(new(0, LayerDepth.FloorLight - seat.Y, 1), new(1.3f, 0, 0), new(0, 0, 0.85f), Vector3.UnitY, lamplight, 0.8f);
            g.Halo(new(0, 0.25f, 0.4f), new(1.1f, 0, 0), new(0, 1, 0), Vector3.UnitZ, lamplight, 0.24f);
        }).Get<MeshRenderer>();
        var overHead = seat + new Vector3(0.12f, 0.42f, 0.2f);
        CallAfter(DreamsAfter / haste, () => WorldFx.Float(Tr.Get("Zzz"), overHead, Color.Hex("D9C8FF"), Shop.Catalog.Font, 1.1f));
        List<Sways> swaying = [];
        World.Gather(swaying, inactive: false);
        foreach (var other in swaying) if (other.Node.Name == "SleepingCat") PutOut(other.Node);        // it is her window tonight
    }

    void PutOut(Node thing)
    {
        thing.Active = false;
        dark.Add(thing);
    }

    void Cover()
    {
        var sheet = Canvas("NightSheet");
        cover = Curtain(sheet, night);
        cover.TakesTouches = true;
        cover.Node.Add(new Button { Target = cover, Tinted = false, Clicked = Wake });
        See();
    }

    // The second tap of a quick finger was meant for the receipt.
    void Wake()
    {
        if (Age > CardKit.DoubleTapSeconds) Age = MathF.Max(Age, (Length - FadeSeconds) / haste);
    }

    protected override void Step()
    {
        See();
        for (var i = 0; i < panes.Length; i++)
        {
            var dark = Math.Clamp((Gone - FirstDarkAfter - DarkEvery * i) / DarkenSeconds, 0, 1);
            panes[i].Tint = night with { A = DarkAlpha * dark };
        }
        if (heard < rooms.Length && Gone > FirstDarkAfter + DarkEvery * heard)
        {
            if (World.Find(rooms[heard++].Lamp) is { Active: true } lamp) PutOut(lamp);
            Shop.Sounds.Click();
        }
        Shop.Light.IfAlive?.GoTo(NightHour + (Dusk - NightHour) * Maths.Smooth(Math.Clamp((Gone - DawnAt) / (Length - DawnAt), 0, 1)), 0);
        var ends = Maths.Smooth(Math.Clamp((Gone - Length + FadeSeconds) / FadeSeconds, 0, 1));
        cover.Color = ends > 0 ? morning with { A = ends } : night with { A = 1 - Maths.Smooth(Math.Clamp(Gone / FadeSeconds, 0, 1)) };
        if (Keys.Pressed(Key.Escape)) Wake();
        if (Gone >= Length) Morning();
    }

    void Morning()
    {
        cover.Node.Parent!.Attach(Shop.Node, keepWorld: false);
        cover.TakesTouches = false;
        Shop.Run(Clear(Shop, cover));
        Node.Destroy();
        over();
        World.First<ConfettiCannons>()?.Stop();                           // it was meant for last night
    }

    protected override void LateStep()
    {
        See();
        var fallen = Maths.Smooth(Math.Clamp((Gone - FirstDarkAfter) / (DarkEvery * rooms.Length), 0, 1));
        var dawned = Maths.Smooth(Math.Clamp((Gone - DawnAt) / (Length - FadeSeconds - DawnAt), 0, 1));
        var share = fallen * (1 - dawned);
        var moon = Vector3.Lerp(Vector3.One, moonlight, share);
        Lighting.StreetTone *= moon;
        Lighting.Night *= 1 - 0.9f * share;                               // no lamp lights the street
        if (spilt.Alive) spilt.Tint = Color.White with { A = share / MathF.Max(Lighting.Night, 0.01f) };       // but this one
    }

    // The new day begins behind the light, which fades only after its first frames: those are long ones.
    static IEnumerator Clear(ShopDirector shop, Image cover)
    {
        for (var until = Time.Real + Patience; shop.Day.Over && Time.Real < until;) yield return null;
        shop.View.Covered = true;
        yield return null;
        yield return null;                                                // in which whoever waits for that has a turn
        shop.View.Covered = false;
        var sheet = cover.Node.Parent!;
        cover.FadeTo(0, ClearSeconds).Real().With(sheet).OnDone(sheet.Destroy);
    }

    void See()
    {
        var nearer = NearerShare * Maths.Smooth(Math.Clamp(Gone / Length, 0, 1));
        LookFrom(eye, look, nearer, Fov, eye.Z * (1 - nearer) - StreetLife.KerbNear);   // no car drives through the picture
        HideOthers(EmptyWithin);
    }

    protected override void OnDestroyed()
    {
        foreach (var thing in dark) if (thing.Alive) thing.Active = true;
        World.First<MenuDressing>()?.FromStreet(false);
        door.IfAlive?.Locked = false;
        base.OnDestroyed();
    }
}
