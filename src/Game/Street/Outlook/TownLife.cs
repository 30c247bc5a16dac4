namespace Pennyway;

/// <summary>Everything that moves in the town. It hangs below the town's own node and rests along with it while nobody looks.</summary>
sealed class TownLife(Node town, ShopCatalog catalog, TownBuilder built, TimeOfYear season)
{
    const int Strollers = 8;

    static readonly string[] sails = ["F2676F", "FFC94F", "F2676F", "8F7BD6", "F79A6E", "62C3B4"];
    static readonly string[] cars = ["F28C78", "8CD1B8", "F7CC6B", "8FBDED", "FFFDF7"];
    static readonly string[] shirts = ["F46F5E", "579999", "FAD973", "BFA6E6", "8CBF8C", "FFFDF7"];
    static readonly string[] hair = ["4D382E", "1A1A1F", "B3875A", "D9D9D9"];

    static readonly Color signPaint = Color.Hex("1F4B55");                // dark enough to be read at night too

    // Each on its own piece of the sea: how far out, from where to where, and how far it is on its way there and back. The last one
    // stays where the café's window looks.
    static readonly (float Z, float From, float To, float Starts)[] boats =
    [
        (78, 12, 44, 0.08f), (84, -72, -22, 0.4f), (92, 24, 76, 0.3f), (122, 24, 80, 0.7f), (118, -80, -13, 0.55f), (88, -17, -8, 0.2f),
    ];

    readonly Node life = new("Life", town);
    readonly Surface skin = new(catalog.Toon);

    /// <summary>Builds the life of the town, a part of it a step.</summary>
    public IEnumerable<int> Build()
    {
        var dry = new Node("Dry", life);
        life.Add(new FairWeather { Things = dry });
        Washing(dry);
        Pier();
        yield return 0;
        Model("TownTram", default, TownModels.Tram).Add(new TownTram());
        Ferries();
        for (int i = 0; i < boats.Length; i++) Boat(i);
        yield return 1;
        for (int i = 0; i < cars.Length; i++) Car(i);
        for (int i = 0; i < Strollers; i++) Stroller(i);
        yield return 2;
        Reader(dry);
        Geo.Shared("TownCat", life, built.TerraceCat, skin, TownModels.Cat).Add(new Sways { Swell = 0.05f, Seconds = 3.1f });
        Pigeons();
        TownGulls.Create(life, skin);
        TownClock.Create(life, skin, built.ClockFace, 0);
        if (built.FromSea is { } behind) TownClock.Create(behind, skin, built.ClockBehind, 180);
        ChimneySmoke.Create(life, catalog, built.Chimneys);
    }

    void Washing(Node dry)
    {
        int seed = 0;
        foreach (var (from, to) in built.WashingLines)
        {
            if (season == TimeOfYear.Winter && seed++ % 2 == 0) continue;                  // only the brave dry outside
            int width = (int)(10 * Vector3.Distance(from, to)), kind = seed++ % 3;
            var line = Model($"TownWashing{width}-{kind}", (from + to) / 2, g => TownModels.Washing(g, width / 10f, kind));
            line.Add(new Sways { Degrees = new(7 + kind * 2, 0, 0), Seconds = 3.4f + 0.3f * kind });
            line.Attach(dry);
        }
    }

    void Pier()
    {
        PierSign(life, new(TownBuilder.Pier.X, 2.6f, 49.68f), 0);
        if (built.FromSea is { } backs) PierSign(backs, new(TownBuilder.Pier.X, 2.6f, 54.32f), 180);
        Model("TownFlag", new(TownBuilder.Pier.X, 5.3f, 52), TownModels.Flag).Add(new Sways { Degrees = new(0, 14, 0), Seconds = 2.3f });
    }

    void PierSign(Node parent, Vector3 at, float turn)
    {
        var sign = new Node(Names.StreetSign + "İskele", parent) { Position = at, Rotation = Maths.Euler(0, turn, 0) };
        sign.Add(new WorldText
        {
            Text = "İskele", Font = catalog.Painted, Bold = true, Wrap = Wrap.None, Size = 5, Box = new(4.4f, 0.5f), Color = signPaint,
        });
    }

    // One lands at the pier, another passes far out.
    void Ferries()
    {
        Vector3 left = new(-130, TownBuilder.SeaLevel, 132), right = new(140, TownBuilder.SeaLevel, 132);
        Model("TownFerry", default, TownModels.Ferry).Add(new TownFerry());
        Model("TownFerry", default, TownModels.Ferry)
            .Add(new Drifts { From = left, To = right, Speed = -1.6f, StartMetres = 90, Heave = 0.05f });
    }

    void Boat(int i)
    {
        var (z, from, to, starts) = boats[i];
        var boat = Model("TownSail" + i, default, g => TownModels.Sail(g, sails[i]));
        boat.Add(new Tacks { FromX = from, ToX = to, Z = z, StartShare = starts });
        if (built.Round is not { } round) return;
        var lantern = Geo.Shared("TownLantern", boat, default, round, TownModels.BoatLantern);
        lantern.Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.3f });
    }

    void Car(int i)
    {
        int lane = i % 2;
        float z = 40.8f + 1.4f * lane, speed = 3.2f + 0.4f * lane;        // one speed a lane: nobody runs into anybody
        Grounded(Model("TownCar" + i, default, g => TownModels.Car(g, cars[i])), 2.3f, 1.3f)
            .Add(new Drifts { From = new(-75, 0, z), To = new(85, 0, z), Speed = speed * Way(i), StartMetres = 31 * i });
    }

    void Stroller(int i)
    {
        float z = 43.6f + 0.26f * (i * 5 % 8);
        var (shirt, locks) = (shirts[i % shirts.Length], hair[i * 3 % hair.Length]);
        Grounded(Model("TownStroller" + i, default, g => TownModels.Stroller(g, i, shirt, locks)), 0.7f, 0.6f).Add(new Drifts
        {
            From = new(-55, 0.1f, z), To = new(60, 0.1f, z), Speed = (0.5f + 0.05f * i) * Way(i), StartMetres = 14.5f * i,
            Heave = 0.04f, HeaveRate = 6,
        });
    }

    // Every other one comes back.
    static int Way(int i) => i % 2 * 2 - 1;

    Node Grounded(Node mover, float width, float depth)
    {
        var shade = catalog.Shadow(mover, new(0.1f, 0.06f, 0.08f), new(width, depth), round: true, 0.9f);
        shade?.Name = TownPainter.OnFilm;
        return mover;
    }

    void Reader(Node dry)
    {
        var reader = Model("TownReader", built.Reader, TownModels.Reader);
        reader.Add(new Sways { Degrees = new(0, 4, 1.5f), Seconds = 9 });
        reader.Attach(dry);
    }

    void Pigeons()
    {
        for (int i = 0; i < built.Perches.Count; i++)
            for (int k = 0; k < 1 + i % 3; k++)
            {
                var pigeon = Model("TownPigeon", built.Perches[i] + new Vector3(0.4f * k - 0.3f, 0, 0), TownModels.Pigeon);
                if (k % 2 == 0) pigeon.LocalRotation = Maths.Euler(0, 180, 0);
                pigeon.Add(new Pecks { StartSeconds = 7 * i + 3 * k });
            }
    }

    Node Model(string key, Vector3 at, Action<Geo> build) => Geo.Shared(key, life, at, skin, build);
}

/// <summary>Moves something from one place to another for ever;
/// it begins anew where it came from. Where it is depends on the time alone.</summary>
sealed class Drifts : Component
{
    public Vector3 From, To;
    /// <summary>Metres a second; below 0 it goes backwards.</summary>
    public float Speed;
    public float StartMetres;                                             // metres
    /// <summary>Metres that it goes up and down.</summary>
    public float Heave;
    /// <summary>How fast it goes up and down, in radians a second.</summary>
    public float HeaveRate = 1.1f;

    protected override void OnEnabled() => Place();
    protected override void Step() => Place();

    void Place()
    {
        float way = Vector3.Distance(From, To);
        float gone = (StartMetres + Time.Now * Speed) % way;
        if (gone < 0) gone += way;
        float heave = Heave * MathF.Sin(Time.Now * HeaveRate + StartMetres);
        Node.Position = Vector3.Lerp(From, To, gone / way) + new Vector3(0, heave, 0);
        Node.LocalRotation = Maths.Euler(0, Speed < 0 ? 180 : 0, 0);
    }
}

/// <summary>Sails a boat to and fro on its own piece of the sea, left or right of the lighthouse: none ever passes behind it.</summary>
sealed class Tacks : Component
{
    const float Speed = 0.35f;                                            // metres a second
    const float Heave = 0.08f;                                            // metres
    const float RollDegrees = 4;
    const float Briskness = 7;                                            // how briskly it turns at either end

    /// <summary>Where along x the boat turns: the left end of its way, and the right one.</summary>
    public float FromX, ToX;
    public float Z;
    /// <summary>The share of the way there and back that it has behind it at the start.</summary>
    public float StartShare;

    protected override void OnEnabled() => Place();
    protected override void Step() => Place();

    void Place()
    {
        float half = (ToX - FromX) / 2, phase = 20 * StartShare;
        var (sin, cos) = MathF.SinCos(MathF.Tau * StartShare + Time.Now * Speed / half);
        Node.Position = new(FromX + half - half * cos, TownBuilder.SeaLevel + Heave * MathF.Sin(1.1f * Time.Now + phase), Z);
        Node.LocalRotation = Maths.Euler(0, 90 - 90 * Math.Clamp(Briskness * sin, -1, 1), RollDegrees * MathF.Sin(1.3f * Time.Now + phase));
    }
}

/// <summary>Shows things only in fair weather, which nobody leaves out in rain or snow.</summary>
sealed class FairWeather : Component
{
    public required Node Things;
    ShopLight? light;

    protected override void LateStep()
    {
        if ((light = light.IfAlive ?? World.First<ShopLight>()) is { } now) Things.Active = now.Overcast <= 0.2f;
    }
}

/// <summary>Moves a bird on a ledge: it nods for a while, then hops.</summary>
sealed class Pecks : Component
{
    const float HopEvery = 9;                                             // seconds
    const float HopSeconds = 0.35f;
    const float NodSeconds = 2.5f;

    public float StartSeconds;
    Vector3 home;
    Quaternion facing = Quaternion.Identity;

    protected override void OnCreated() => (home, facing) = (Node.LocalPosition, Node.LocalRotation);

    protected override void Step()
    {
        float now = (Time.Now + StartSeconds) % HopEvery;
        float hop = now < HopSeconds ? MathF.Sin(MathF.PI * now / HopSeconds) : 0;
        float nod = now > HopEvery - NodSeconds ? MathF.Max(0, MathF.Sin(now * 7)) : 0;
        Node.LocalPosition = home + new Vector3(0, 0.16f * hop, 0);
        Node.LocalRotation = facing * Maths.Euler(0, 0, 28 * nod);
    }
}

/// <summary>Moves the tram down the lane to the pier and up again, with a rest at either end.</summary>
sealed class TownTram : Component
{
    const float RestSeconds = 6;
    const float RideSeconds = 16;
    const float RoundSeconds = 2 * (RestSeconds + RideSeconds);
    const float HighZ = 20.4f;                                            // z, up the lane
    const float LowZ = 35;                                                // z, at the pier

    ShopSounds? sounds;
    bool rode;

    protected override void OnEnabled()
    {
        Place();
        rode = true;                                                      // no bell because somebody came upstairs
    }

    protected override void Step()
    {
        bool rides = Place();
        if (rides && !rode && (sounds ??= World.First<ShopSounds>()) is { Alive: true } bell) bell.Street.TramBell();
        rode = rides;
    }

    // False while it rests.
    bool Place()
    {
        float now = Time.Now % RoundSeconds;
        float leg = now % (RestSeconds + RideSeconds);
        float way = Maths.Smooth(Math.Clamp((leg - RestSeconds) / RideSeconds, 0, 1));
        if (now >= RestSeconds + RideSeconds) way = 1 - way;
        Node.LocalPosition = new(TownBuilder.LaneMiddle, 0, HighZ + (LowZ - HighZ) * way);
        return leg >= RestSeconds;
    }
}

/// <summary>Moves the ferry: it comes in from the right, waits at the pier, leaves to the left, and is away for a while.</summary>
sealed class TownFerry : Component
{
    const float SailSeconds = 30;
    const float WaitSeconds = 18;
    const float AwaySeconds = 20;
    const float RoundSeconds = 2 * SailSeconds + WaitSeconds + AwaySeconds;
    static readonly Vector3 berth = new(9.5f, TownBuilder.SeaLevel, 58);

    ShopSounds? sounds;
    bool left;

    protected override void OnEnabled()
    {
        Sail();
        left = true;
    }

    protected override void Step()
    {
        bool leaves = Sail();
        if (leaves && !left && (sounds ??= World.First<ShopSounds>()) is { Alive: true } horn) horn.Street.FerryHorn();
        left = leaves;
    }

    // True once it leaves.
    bool Sail()
    {
        float now = Time.Now % RoundSeconds;
        bool leaves = now >= SailSeconds + WaitSeconds;
        if (leaves) Leave(Math.Clamp((now - SailSeconds - WaitSeconds) / SailSeconds, 0, 1));
        else Come(Math.Clamp(now / SailSeconds, 0, 1));
        return leaves;
    }

    void Come(float share) => Place(90 * (1 - share) * (1 - share), 26 * (1 - Maths.Smooth(share)), 14 * share - 14);

    void Leave(float share) => Place(-110 * share * share, 24 * Maths.Smooth(share), 14 * share);

    void Place(float along, float outwards, float turn)
    {
        Node.LocalPosition = berth + new Vector3(along, 0.05f * MathF.Sin(0.9f * Time.Now), outwards);
        Node.LocalRotation = Maths.Euler(0, 180 + turn, 0);
    }
}

/// <summary>Turns the hands of the tower's clock, which tells the shop's own time.</summary>
sealed class TownClock : Component
{
    Node hour = null!, minute = null!;
    ShopLight? light;

    public static void Create(Node parent, Surface skin, Vector3 middle, float turn)
    {
        var clock = new Node("TownClock", parent) { Position = middle, Rotation = Maths.Euler(0, turn, 0) };
        clock.Add(new TownClock
        {
            hour = Geo.Shared("TownClockHour", clock, default, skin, g => TownModels.ClockHand(g, 0.46f, 0.085f)),
            minute = Geo.Shared("TownClockMinute", clock, default, skin, g => TownModels.ClockHand(g, 0.74f, 0.06f)),
        });
    }

    protected override void LateStep()
    {
        if ((light = light.IfAlive ?? World.First<ShopLight>()) is not { } now) return;
        float shown = Postcard.Evening ?? now.Hour;
        hour.LocalRotation = Maths.Euler(0, 0, -30 * shown);
        minute.LocalRotation = Maths.Euler(0, 0, -360 * (shown % 1));
    }
}
