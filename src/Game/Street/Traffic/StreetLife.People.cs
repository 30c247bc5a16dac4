namespace Pennyway;

// Passers-by: who walks, when, and which way. Their bodies belong to the street for good.
partial class StreetLife
{
    const int MenuPeople = 4;                                             // passers-by before the title, beside the doorkeeper
    const int MaxPeople = 9;                                              // passers-by at noon
    const int PoolCap = 14;                                               // bodies that are made
    const int EmptyHandedEvery = 4;                                       // one in so many has free hands
    const int MaxDogs = 2;
    const float DogChance = 0.15f;
    const float LeastForNews = 0.7f;                                      // of noon's people, while the shop is new
    const int EitherWay = 0;
    const float LooksBeforeTurn = 0.4f;                                   // metres before the place where they would turn back

    // metres along the street
    static readonly (float Low, float High) nearSpan = (-14.5f, 20);
    static readonly (float Low, float High) farSpan = (-21, 27);
    static readonly (float Low, float High) menuSpan = (-8.6f, 5.1f);     // before the title nobody walks long out of sight

    // metres before the shop
    static readonly (float Low, float High) nearLanes = (1.15f, 1.55f);
    static readonly (float Low, float High) farLanes = (5.98f, 6.18f);
    static readonly (float Low, float High) menuLanes = (0.98f, 1.2f);

    static readonly (float Hour, float Busy)[] busyKeys = [(7, 0.35f), (9, 0.8f), (12.5f, 1), (16.5f, 0.9f), (19, 0.55f), (20.75f, 0.2f)];

    // Two of them meet beside the door, and have parted before the third comes by.
    static readonly (float From, int Way)[] first = [(-0.4f, 1), (1.75f, -1), (-7.8f, 1)];
    // A few steps from the new shop's windows.
    static readonly (float From, int Way)[] curious = [(-4.2f, 1), (0.6f, -1), (-7.8f, 1)];

    readonly List<Passerby> pool = [], idle = [], outOfSeason = [];
    readonly List<StrollersDog> dogs = [];
    readonly List<Vector3> path = [];
    readonly List<string> lookNames = new(12), tryNames = new(12);
    readonly Dictionary<string, int> worn = [];
    readonly Action<Passerby> returned;
    People? shoppers;
    bool wet;
    ShopLight? shopLight;
    PoolBody? growing;
    TimeOfYear season;
    int nextGrow, wayBefore = 1;
    float nextPerson, nextSocial;
    bool begun, logged;

    public StreetLife() => returned = _ => Walking = Math.Max(Walking - 1, 0);

    /// <summary>Whether the shop is new: nearly everybody who comes by looks in, and takes their time.</summary>
    public bool ShopIsNew { get; set; }

    /// <summary>How many passers-by are out now.</summary>
    public int Walking { get; private set; }

    void InitPeople()
    {
        shoppers = World.First<People>();
        shopLight = World.First<ShopLight>();
        nextPerson = Time.Now + 0.5f;
    }

    // The shop's day stands still, but the street behind the title goes on.
    bool Still => shoppers!.Paused && !MenuDressing.Showing;

    int Models => shoppers.Alive ? shoppers.Catalog?.Shoppers.Count ?? 0 : 0;

    // Of a few looks they get the one least seen on the street, so that nobody meets a twin.
    void Dress(BodyPool bodies, PoolBody body)
    {
        var fewest = int.MaxValue;
        for (int i = 0; i < 8; i++)
        {
            var seen = 0;
            bodies.Everyday(shoppers!.Catalog.Shoppers[Dice.Free.Range(0, Models)], null, tryNames);
            foreach (string name in tryNames) seen += worn.GetValueOrDefault(name);
            if (seen >= fewest) continue;
            fewest = seen;
            lookNames.Clear();
            lookNames.AddRange(tryNames);
        }
        foreach (string name in lookNames) worn[name] = worn.GetValueOrDefault(name) + 1;
        bodies.Dress(body, lookNames);
    }

    void Adopt(PoolBody body)
    {
        body.Node.Name = "Stroller";
        body.Node.Attach(Node, keepWorld: true);
        body.Node.Active = false;
        var person = body.Node.Add(new Passerby());
        if (pool.Count % EmptyHandedEvery != EmptyHandedEvery - 1) person.Carry(catalog!, pool.Count);
        pool.Add(person);
    }

    void People()
    {
        if (Models == 0) return;
        if (!begun && !Still && pool.Count >= first.Length && (titled || Camera.Main is not { Node.Position.Z: > 0 })) Begin();
        GrowStreet();
        if (shoppers is { Alive: true, Wet.On: var falls } && falls != wet) Weather(falls);
        Road.ZebraBusy = AtZebra();
        if (Time.Now >= nextPerson)
        {
            float busy = Busyness();
            nextPerson = Time.Now + Between(1.8f, 4.5f) / MathF.Max(busy, 0.3f);
            int most = MenuDressing.Showing ? MenuPeople : Maths.Round(Math.Clamp(busy, 0, 1) * MaxPeople);
            if (!Still && Walking < most) Spawn(null, EitherWay);
        }
        if (Time.Now < nextSocial) return;
        nextSocial = Time.Now + 0.25f;
        Social();
    }

    // The first look finds the street alive. They are dressed while the loading picture fades.
    void Begin()
    {
        begun = true;
        foreach (var (from, way) in ShopIsNew && !titled ? curious : first) Spawn(from + Between(0, 0.25f), way);
    }

    // Whoever came by while the shop was seen from inside would cross before the doorkeeper and the cat.
    void ClearStreet()
    {
        foreach (var person in pool) if (person.Alive) person.Recall();
    }

    // The news turns overnight: everybody who is out has heard of it.
    void Weather(bool falls)
    {
        wet = falls;
        foreach (var person in pool) if (person is { Alive: true, Busy: true }) Shelter(person);
    }

    // Somebody is on the crossing or about to be. While the van comes nobody steps off the kerb: whoever waits there holds nobody up.
    bool AtZebra()
    {
        foreach (var person in pool)
        {
            if (person is not { Busy: true, Crossing: true }) continue;
            if (!Road.Delivery || person.Node.Position.Z is > KerbNear and < KerbFar) return true;
        }
        return false;
    }

    // 1 at noon on a usual day.
    float Busyness()
    {
        float usual = Maths.Along(busyKeys, shopLight.Alive ? shopLight.Hour : 12);
        return MathF.Max(ShopIsNew ? LeastForNews : 0, usual * Math.Clamp(shoppers!.Rush, 0.7f, 1.3f));
    }

    // Bodies are only made ahead, in frames that have time for it.
    Passerby? Take()
    {
        idle.Clear();
        foreach (var person in pool) if (AtHome(person)) idle.Add(person);
        return idle.Count > 0 ? idle[Dice.Free.Range(0, idle.Count)] : null;
    }

    static bool AtHome(Passerby person) => person.Alive && !person.Busy && !person.Node.Active;

    void GrowStreet()
    {
        if (shoppers!.Pool is not { Ready: true, Busy: false } bodies || Time.Frame < nextGrow) return;
        if (season != bodies.Season)
        {
            season = bodies.Season;
            outOfSeason.AddRange(pool);
            worn.Clear();
        }
        bool grows = pool.Count < PoolCap;
        if (!grows && growing == null && !outOfSeason.Exists(AtHome) || !SpareFrame.TakeTurn(this)) return;
        nextGrow = Time.Frame + 2;
        if (growing == null)
        {
            growing = grows ? bodies.Lend() : Changing();
            if (growing != null) Dress(bodies, growing);
            return;
        }
        bodies.Merge(growing);
        if (grows) Adopt(growing);
        growing = null;
        if (logged || pool.Count < PoolCap) return;
        logged = true;
        Device.Note($"[Perf] street: {pool.Count} strollers' bodies made ahead (cap {PoolCap}), none made while the street plays");
    }

    // One who is at home in last season's clothes.
    PoolBody? Changing()
    {
        var person = outOfSeason.Find(AtHome)!;
        outOfSeason.Remove(person);
        return person.Node.Get<PoolBody>();
    }

    // `underway`: where along the street the walk is met, if not from its end. `way`: 1 towards +x, -1 back.
    void Spawn(float? underway, int way)
    {
        if (Take() is not { } person) return;
        bool menu = MenuDressing.Showing;
        bool far = !menu && Dice.Free.Value() < (ShopIsNew ? 0.3f : 0.45f);
        if (way == EitherWay) way = menu ? -wayBefore : Dice.Free.Value() < 0.5f ? 1 : -1;
        wayBefore = way;
        var (span, lanes) = (menu, far) switch
        {
            (true, _) => (menuSpan, menuLanes),
            (_, true) => (farSpan, farLanes),
            _ => (nearSpan, nearLanes),
        };
        float z = In(lanes);
        float from = underway ?? (way > 0 ? span.Low : span.High);
        float to = way > 0 ? span.High : span.Low;
        path.Clear();
        path.Add(new(from, 0, z));
        bool crosses = !Road.Delivery && underway == null && !menu && Dice.Free.Value() < 0.25f && way * (ZebraX - from) > 3;
        float? back = menu ? TurnsAt(from, way) : null;
        if (crosses) Cross(way, far, z);
        else if (back is { } turn) Return(turn, z, way);
        else path.Add(new(to, 0, z));

        float? look = (back - LooksBeforeTurn * way) ?? LookAt(far);
        float limit = back ?? (crosses ? ZebraX - 1.5f * way : to);
        if (look is { } x && (way * (x - from) <= 1 || way * (limit - x) <= 0)) look = null;
        Walking++;
        float facing = far || menu || look == null ? 0 : 180;
        person.Stroll(this, path, Between(0.85f, 1.2f), look, facing, crosses ? 2 : -1, returned);
        Shelter(person);
        if (!shoppers!.Wet.On && Dice.Free.Value() < DogChance) TakeDog(person);
    }

    // One that is at home, or a new one.
    void TakeDog(Passerby person)
    {
        var dog = dogs.Find(static dog => !dog.Out);
        if (dog == null && dogs.Count < MaxDogs)
        {
            var kind = DogKind.All[(dogs.Count * 2 + 1) % DogKind.All.Length];
            dogs.Add(dog = StrollersDog.Create(Node, catalog!, kind));
        }
        dog?.Follow(person);
    }

    // Before the title nobody walks behind the doorkeeper: whoever comes towards her turns back here.
    static float? TurnsAt(float from, int way)
    {
        if (way * (ZebraX - from) <= 0) return null;
        return way > 0 ? Between(-3.85f, -3.55f) : Between(0.35f, 0.65f);
    }

    // They stop, look at the player, and go back the way they came.
    void Return(float at, float z, int way)
    {
        path.Add(new(at, 0, z));
        path.Add(new(at, 0, z + 0.42f));
        path.Add(new(way > 0 ? menuSpan.Low : menuSpan.High, 0, z + 0.42f));
    }

    // Sends somebody over the zebra to the other pavement.
    void Cross(int way, bool far, float z)
    {
        const float nearKerb = KerbNear - 0.1f;
        const float farKerb = KerbFar + 0.12f;
        // Round early birds, who wait before the middle of it.
        float aside = shoppers!.Gathering ? (far ? way : -way) * Between(0.75f, 0.85f) : Between(-0.6f, 0.6f);
        float x = ZebraX + aside;
        float there = In(far ? nearLanes : farLanes);
        var span = far ? nearSpan : farSpan;
        path.Add(new(x - 0.8f * way, 0, z));
        path.Add(new(x - 0.15f * way, 0, far ? farKerb : nearKerb));
        path.Add(new(x + 0.15f * way, 0, far ? nearKerb : farKerb));
        path.Add(new(x + 0.8f * way, 0, there));
        path.Add(new(way > 0 ? span.High : span.Low, 0, there));
    }

    // Some stop at the shop's windows, beside the door, or at those of a neighbour; behind the title they turn to the player,
    // clear of the doorkeeper.
    float? LookAt(bool far)
    {
        if (MenuDressing.Showing)
        {
            if (Dice.Free.Value() >= 0.6f) return null;
            return Dice.Free.Value() < 0.5f ? Between(0.8f, 2) : Between(-5, -4.1f);
        }
        if (Dice.Free.Value() >= (ShopIsNew && !far ? 0.85f : 0.35f)) return null;
        if (far) return Neighbourhood.SomeDisplay(Dice.Free);
        if (shoppers!.Closed && !ShopIsNew) return null;
        // whoever is at the till sees their faces between what stands in the windows, and the door's frame
        return Dice.Free.Value() < 0.25f ? Between(-2.98f, -2.86f) : Between(-0.55f, -0.35f);
    }

    /// <summary>Whether a place is the doorkeeper's before the title: others stop beside it.</summary>
    internal static bool Covered(float x) => MenuDressing.Showing && x is > -3.3f and < 0.3f;

    void Shelter(Passerby person)
    {
        if (!shoppers!.Wet.On && !person.Umbrella.Alive) return;
        person.Umbrella = person.Umbrella.IfAlive ?? Umbrellas.Open(catalog!, person.Node, Dice.Free.Range(0, Umbrellas.Count));
        person.Umbrella.Active = shoppers.Wet.On;
    }

    static float In((float Low, float High) range) => Between(range.Low, range.High);
}
