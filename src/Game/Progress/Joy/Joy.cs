namespace Pennyway;

/// <summary>Big moments, in three strengths of one gesture: a stamp; pennants that spell what there is to celebrate, with the reason
/// on a slip below them, while everybody cheers; and both on a photograph that slips into the diary.
/// One at a time: the next one waits for its turn.</summary>
public sealed class Joy(ShopDirector shop) : Feature(shop)
{
    const float HangSeconds = 4.6f;                                       // for a name and its reason
    const float ReadSeconds = 6.5f;                                       // for a level's new things while the shop runs on
    const float HurriedSeconds = 3;                                       // for a level's new things while the receipt waits
    const float TapCountsAfter = 1;                                       // seconds before a tap ends it
    const float GlanceSeconds = 2;                                        // seconds before anything is read
    const float SpanShare = 0.64f;                                        // of the picture's width
    const float HangHeight = 0.68f;                                       // of half its height over its middle
    const float SagShare = 0.055f;                                        // of the string's length
    const float FlagShare = 0.052f;                                       // of the string's length
    const float SpanOverSpeaker = 0.5f;                                   // of the picture's width, where somebody speaks below
    const float HeightOverSpeaker = 1;                                    // of half the picture's height: clear of a speaker's stars
    const float GlideSpeed = 0.4f;                                        // metres a second from which the view moves
    const float StillSeconds = 0.15f;                                     // seconds without a move
    const float FirstBuyerSeconds = 3.6f;                                 // seconds that the first buyer of all stays
    const float TurnSeconds = 0.2f;                                       // seconds until the view is on its way there
    const float AfterMedal = 1.1f;                                        // seconds: the last one has rung
    const float DanceAfter = 0.6f;                                        // seconds
    const float DanceStep = 0.12f;                                        // seconds from one shelf to the next
    const float SilentNearBoard = 0.2f;                                   // of the picture's width: so near to its middle nobody speaks
    const int MostLonging = 3;                                            // shoppers who think of new goods
    const float HeardWithin = 9;                                          // metres from the eye: shoppers further off don't call out
    const float TillDistance = 1.35f;                                     // metres before the eye
    const float HomeDistance = 2.4f;                                      // metres before the eye
    const float ShopDistance = 3.7f;                                      // metres before the eye

    readonly List<(Func<bool> Free, Action Begin)> next = [];
    readonly List<ProductDefinition> fresh = [];                          // licensed, and not shown to everybody yet
    readonly Applause applause = new();
    readonly JoySlip slip = new(shop);

    Garland? line;
    GroupPhoto? posing;
    PhotoPrint? print;
    Vector3 eye;
    float began, until, moved;
    float halfHeight;                                                     // of the picture's height where the pennants hang
    bool tapEnds;

    PhotoPrint Print => print ??= new(Shop);

    /// <summary>Whether everybody stands for a photograph: the clock waits.</summary>
    public bool Posing => posing.Alive;

    /// <summary>Whether something is being celebrated.</summary>
    public bool Celebrating => Posing || line.Alive || print is { Lies: true };
    public override bool Performs => Celebrating;
    public override bool HoldsDay => Posing;

    /// <summary>Whether pennants hang before the view, where buttons would cover them.</summary>
    public bool Pennants => line.Alive;

    /// <summary>Whether a celebration would be seen whole: none goes on, nothing of the menu lies over the shop, and the view stands still.</summary>
    public bool StageFree =>
        !Celebrating && !Shop.InMenu && !Shop.PopupUp && !Camera.Busy && Time.Real - moved > StillSeconds;

    public override bool ClearView() => print?.PutAway() == true;

    public override void Step()
    {
        var at = View.Node.Position;
        if (Vector3.Distance(at, eye) > GlideSpeed * Time.RealDelta) moved = Time.Real;
        eye = at;
        applause.Step();
        if (Celebrating) WorldFx.HushWords();
        if (line.Alive && (Time.Real > until || tapEnds && Pointer.Pressed && Time.Real > began + TapCountsAfter)) TakeDown();
        if (tapEnds && Shop.Mode is not (ShopMode.Idle or ShopMode.Roam)) LeaveBehind();
        if (next.Count == 0 || Celebrating) return;
        var first = next.FindIndex(static one => one.Free());             // a player at the till sees pennants, and photographs later
        if (first < 0) return;
        var begin = next[first].Begin;
        next.RemoveAt(first);
        begin();
    }

    // Pennants hang before whatever is looked at, once the view stands still.
    bool FreeForPennants => Free && !Hud.ModalOpen && Shop.Mode is ShopMode.Roam or ShopMode.Till or ShopMode.Idle;

    // For a photograph of what the player has just done they must look round the shop.
    bool FreeForPhotograph => Free && Shop.Quiet;

    // Whoever looks round while a long line waits at the till has something else to do.
    bool Free => StageFree && !Hud.HintShowing && !Shop.Thieves.Here && (Shop.Mode != ShopMode.Roam || !Shop.Workload.LineWaits);

    void When(Func<bool> free, Action begin)
    {
        if (next.Count == 0 && free()) begin();
        else next.Add((free, begin));
    }

    public void Confetti() => World.First<ConfettiCannons>()?.Play();

    // Pennants ----------------------------------------------------------------------------------------------------------

    /// <summary>Celebrates a licence: what the shop may sell from now on stands before everybody, larger than life;
    /// of several licences all at once.</summary>
    public void License(License license, List<ProductDefinition> goods)
    {
        if (goods.Count == 0) return;
        fresh.AddRange(goods);
        When(() => FreeForPennants, () =>
        {
            if (fresh.Count == 0) return;
            Hang(license.Name, HangSeconds, board => board.Show(fresh));
            var crave = 0;
            foreach (var who in Seen().Take(MostLonging))
            {
                var good = fresh[crave % fresh.Count];
                Shop.Later(1.6f + 0.45f * crave++, () => Crave(who, good));
            }
            fresh.Clear();
        });
    }

    void Crave(Shopper who, ProductDefinition good)
    {
        if (who.Alive) People.Signs.Bubble(who.Node, good.Icon, hold: 1.8f, joy: true);
    }

    /// <summary>Celebrates the first sale. There is only one: the shopper who has paid stays for it.</summary>
    public void FirstSale()
    {
        Shop.Till.Thanks.Stay(FirstBuyerSeconds);
        Shop.Later(TurnSeconds, () => When(() => FreeForPennants, Cheer));

        void Cheer() => Hang(Tr.Get("Siftah!"), HangSeconds, Sounds.Goal, HeightOverSpeaker, SpanOverSpeaker);
    }

    /// <summary>Celebrates more shoppers than ever, who count along. Whoever is served while the news waits counts as well;
    /// the next morning it is none any more.</summary>
    public void Record(int beaten)
    {
        var day = State.Day;
        When(() => FreeForPennants, () =>
        {
            if (State.Day != day) return;
            var (served, speaks) = (Now(), 0);
            Hang(Tr.F("Rekor {0}", served), HangSeconds, board => board.CountUp(served, CallOut));
            Dance(Grid.Units);
            Hud.ToastLater(() => Tr.F("Yeni rekor: {0} müşteri!", Now()));

            void CallOut(int number) => Call(Tr.F("{0}!", CardKit.Number(number)), speaks++, JoyBoard.NumbersCounted);
        });

        int Now() => Math.Max(beaten, Shop.Sales.ServedNow);
    }

    /// <summary>Celebrates that every good of a kind has its medal: they show off one after the other, and so do their shelves.</summary>
    public void AlbumSet(StorageKind kind, string name, string why) => Shop.Later(AfterMedal, () => When(() => FreeForPennants, () =>
    {
        var goods = Catalog.Products.Where(product => product.Storage == kind).OrderByDescending(Shop.Album.Sold);
        Hang(name, ReadSeconds, board => board.Fill([.. goods]));
        Shop.Later(ReadSeconds, () => Hud.Toast(why));
        Dance(Grid.Units.Where(unit => unit.Kind.Storage == kind));
    }));

    /// <summary>Celebrates a room in the flat, whose pennants can't wait for the shop.</summary>
    public void Room(int room)
    {
        var name = Shop.Home.Flat.RoomAt(room).Name;
        var pieces = Catalog.Furniture.FindAll(piece => Flat.Offers(room, piece));
        Hang(name, HangSeconds, Sounds.Expansion);
        var pictures = pieces.OrderBy(piece => piece.Price).Select(piece => piece.Icon);
        var brings = Tr.F("Buraya {0} eşya yakışır", pieces.Count);
        slip.Hang(Tr.Get("Evimize bir oda daha!"), brings, stage => slip.Parade(stage, pictures, Catalog.Icon("home"), Palette.Lilac));
    }

    /// <summary>Celebrates a level, with what it brings pegged below its pennants.</summary>
    public void Level(int level, IReadOnlyList<UnitKind> units, IReadOnlyList<Unlock> extras)
    {
        var lasts = Shop.Mode == ShopMode.Idle ? HurriedSeconds : ReadSeconds;
        Hang(Tr.F("Ustalık {0}", level), lasts, Sounds.LevelUp);
        tapEnds = true;
        Shop.Levels.Card.Show(level, units, extras, lasts);
        Dance(Grid.Units);
    }

    // The shelves in view hop, one after the other.
    void Dance(IEnumerable<Unit> shelves)
    {
        var turn = 0;
        var near = shelves.Where(unit => unit.Floor == Shop.ViewFloor && MathF.Abs(unit.Node.Position.X - Camera.X) < HeardWithin / 2);
        foreach (var unit in near.OrderBy(unit => unit.Node.Position.X))
            Shop.Later(DanceAfter + DanceStep * turn++, () =>
            {
                if (!unit.Alive) return;
                Juice.Squash(unit.Node, 0.07f, 0.6f);
                WorldFx.Twinkle(unit.Node.Position + new Vector3(0, unit.Kind.Height + 0.1f, -0.3f), WorldFx.Gold, 2);
            });
    }

    // With a board below the pennants.
    // At the till somebody's face is there: the pennants hang clear of it, alone.
    void Hang(string words, float seconds, Action<JoyBoard> fill)
    {
        var till = Shop.Mode == ShopMode.Till;
        Hang(words, seconds, Sounds.Goal, till ? HeightOverSpeaker : HangHeight, till ? SpanOverSpeaker : SpanShare);
        if (!till) fill(JoyBoard.Hang(Shop, line!.Node, halfHeight));
    }

    void Hang(string words, float seconds, Action tune, float height = HangHeight, float spans = SpanShare)
    {
        line.IfAlive?.PullUp();
        if (Shop.Mode == ShopMode.Roam) People.Signs.Hush();
        var (eye, away) = Shop.Mode switch
        {
            ShopMode.Till => (View, TillDistance),
            ShopMode.Home => (Shop.Home.Stage.Camera, HomeDistance),
            _ => (View, ShopDistance),
        };
        halfHeight = away * MathF.Tan(eye.Fov * MathF.PI / 360);
        var width = 2 * halfHeight * eye.Aspect * spans;
        var middle = eye.Node.Position + eye.Node.Forward * away + eye.Node.Up * height * halfHeight;
        var place = new Node("Joy", Shop.Node) { Position = middle, Rotation = eye.Node.Rotation };
        line = Garland.Hang(place, Catalog, default, words, width, SagShare * width, FlagShare * width);
        line.Node.Add(new WhenGone { Gone = place.Destroy });
        (began, until, tapEnds) = (Time.Real, Time.Real + seconds, false);
        slip.TakeDown();
        Tween.After(seconds, TakeDown, place).Real();                     // also where the shop's features rest
        for (var i = -2; i <= 2; i++)
        {
            var at = Vector3.Transform(new(0.21f * width * i, -0.04f * width, -0.05f), place.ToWorld);
            Tween.After(0.25f + 0.07f * (i + 2), () => WorldFx.Ribbons(at, 14, 0.42f * width, unscaled: true, fall: 2.2f), place).Real();
        }
        tune();
        Haptics?.Play(HapticType.Success);
        if (Shop.Mode == ShopMode.Home) return;
        applause.Begin(Shop);
        Shop.Cat?.Notice(place.Position, 2, quietly: true);
    }

    // A level's new things hang in the shop, not before a close-up: whoever goes to work at once sees them afterwards.
    void LeaveBehind()
    {
        tapEnds = false;
        if (!line.Alive) return;
        if (Time.Real < began + GlanceSeconds) Shop.Levels.CelebrateAgain();
        TakeDown();
    }

    /// <summary>Takes the pennants down, with what hangs below them.</summary>
    public void TakeDown()
    {
        line.IfAlive?.PullUp();
        slip.TakeDown();
        Shop.Levels.Card.TakeDown();
    }

    // Whom the player sees, from the left to the right.
    Shopper[] Seen() => [.. People.Shoppers.Where(InSight).OrderBy(one => View.ToView(one.Node.Position).X)];

    bool InSight(Shopper one) =>
        one is { Alive: true, Paid: false }
        && one != Shop.Till.Serving
        && Vector3.Distance(one.Node.Position, View.Node.Position) < HeardWithin
        && View.ToView(one.Node.Position) is { Z: > 0, X: > 0.14f and < 0.86f };

    // From the left to the right of those whom the player sees, one of so many after the other.
    void Call(string text, int turn, int turns)
    {
        var seen = Array.FindAll(Seen(), one => MathF.Abs(View.ToView(one.Node.Position).X - 0.5f) > SilentNearBoard);
        if (seen.Length == 0) return;
        var who = seen[(2 * turn + 1) * seen.Length / (2 * turns)];
        People.Signs.Say(who, text, 1.4f, joy: true);
    }

    // Photographs -------------------------------------------------------------------------------------------------------

    /// <summary>Celebrates a new storey: the dust sheet falls, and everybody is there already.</summary>
    public void Storey(int floor, DiaryEntry? page) =>
        Photograph(PhotoPlaces.Storey(floor, Camera.X), ShopFloors.Name(floor), "star", page);

    /// <summary>Celebrates the first cashier, because the player needn't stand at the till any more.</summary>
    public void FirstCashier(StaffSave member, DiaryEntry? page) =>
        Photograph(PhotoPlaces.BeforeTill(member), member.Shown, "staff", page);

    /// <summary>Celebrates the shop's birthday before its door, with a cake.</summary>
    public void Birthday(int years, DiaryEntry? page)
    {
        var snowman = Shop.Seasons.DressedFor == TimeOfYear.Winter;
        Photograph(PhotoPlaces.BeforeShop(Catalog, years, snowman), Shop.Naming.Name, "gift", page);
    }

    /// <summary>Celebrates a project before the thing itself, in town; false: there is no town yet.</summary>
    public bool Project(TownProject project, DiaryEntry? page)
    {
        Shop.Outlook.Town?.Finish();                                      // right after the shop's start it may still be building
        if (Shop.Outlook.Town is not { Ready: true } town) return false;
        if (Shop.Workload.LineWaits) town.Show(project.Id, grows: false); // only its photograph waits
        Photograph(PhotoPlaces.InTown(project.Id, town), project.Name, project.Icon, page);
        return true;
    }

    void Photograph(PhotoSetting setting, string words, string icon, DiaryEntry? page) =>
        When(() => FreeForPhotograph, () =>
        {
            Sounds.LevelUp();
            posing = GroupPhoto.Take(Shop, setting, words, (large, small) =>
            {
                if (page != null) Shop.Photos.Keep(page, small);
                else small.Destroy();
                Print.Lay(large, page?.text ?? words, icon);
            });
        });
}
