namespace Pennyway;

/// <summary>Small things to do on the upper storeys while the shop trades: each a few times a day, for a tip and some joy.</summary>
public sealed partial class Activities : Feature
{
    const float MarksEvery = 0.2f;                                        // seconds
    const float StoreysEvery = 1;                                         // seconds
    const float FingerPixels = 64;
    const float FingerShare = 0.07f;                                      // of the screen's height
    const float StrokeShare = 0.2f;                                       // of the screen's height: so far from the last stroke's end the next begins
    const float MarkSize = 0.24f;                                         // metres

    static readonly string[] explainedMarks = ["acts0", "acts1", "acts2", "acts3"];   // by storey

    readonly Activity[] all;
    readonly Node?[] storeys = new Node?[ShopFloors.Count];
    readonly Dictionary<Activity, CafeBubble> marks = [];
    readonly GoneMarks gone = new(), clean = new();                       // for taps; for strokes over what was just wiped clean
    float nextMarks, nextStoreys;
    bool toldThisRun;                                                     // one storey in a run of the game
    int quietDay;                                                         // an older shop has one thing to do on each storey that day

    readonly WindUpToy toy;
    readonly RoomCorner corner;
    readonly DaysSpecial special;
    readonly ServiceBell bell;
    readonly LatteArt latte;

    public Activities(ShopDirector shop) : base(shop)
    {
        all =
        [
            toy = new(this), new GiftWrapping(this), new StoryBook(this), new PrizeBox(this),
            corner = new(this), new CatClock(this), new Teapot(this), new ThirstyPlant(this),
            special = new(this), bell = new(this), new StandingTable(this),
        ];
        latte = new(this);
    }

    public ActivitiesSave Tally => State.Activities;

    /// <summary>The café's special of the day, for its menu.</summary>
    public ProductDefinition? Special => special.Today;

    public override bool Offers(string task) => task == Deeds.DoActivity && Array.Exists(all, one => AnyOn(one.Floor));

    public override void Start()
    {
        if (!Tally.seeded && Shop.OpenFloors > 1) quietDay = State.Day;
        SeedStoreys();
        bell.Listen();
        latte.Listen();
        Shop.Commands.Add("Shop: people", "Everything upstairs can be done again", () =>
        {
            Tally.day = 0;
            Morning();
        });
    }

    public override void Morning()
    {
        if (Tally.day == State.Day) return;
        (Tally.day, Tally.tipsToday) = (State.Day, 0);
        Tally.today.Clear();
        Remember();
        foreach (var one in all) one.Morning();
    }

    public override void Step()
    {
        latte.Step();
        for (var floor = 1; floor < storeys.Length; floor++)
            if (storeys[floor] is { } node && node.Active != IsSeen(floor)) node.Active = IsSeen(floor);
        if (Time.Now >= nextStoreys)
        {
            nextStoreys = Time.Now + StoreysEvery;
            SeedStoreys();
        }
        if (Array.IndexOf(storeys, null, 1) is var bare and > 0 && bare < Shop.OpenFloors && SpareFrame.TakeTurn(this)) Furnish(bare);
        foreach (var one in all) if (storeys[one.Floor] != null) one.Step();
        if (Time.Now < nextMarks && (Playing || marks.Count == 0)) return;      // they leave at once: the view mustn't run into them
        nextMarks = Time.Now + MarksEvery;
        Mark();
    }

    bool IsSeen(int floor) => Camera.Floor == floor || Camera.FloorMoving;

    void Furnish(int floor)
    {
        var node = storeys[floor] = new($"Activities{floor + 1}", Shop.Node);
        foreach (var one in all) if (one.Floor == floor) one.Build(node);
        node.Position = new(0, ShopFloors.Base(floor), 0);
        node.Add(new StreetSide { Indoors = true });
    }

    // When -----------------------------------------------------------------------------------------------------------------

    // A storey that opens has something to do from the next day on; those of an older shop at once.
    void SeedStoreys()
    {
        var first = State.Day;
        if (!Tally.seeded) first = State.Day > 1 ? State.Day - 1 : -1;
        var changed = !Tally.seeded;
        Tally.seeded = true;
        if (Shop.OpenFloors > 1 && Tally.toyFrom == 0) (Tally.toyFrom, changed) = (first, true);
        if (Shop.OpenFloors > 2 && Tally.homeFrom == 0) (Tally.homeFrom, changed) = (first, true);
        if (Shop.OpenFloors > 3 && Tally.cafeFrom == 0) (Tally.cafeFrom, changed) = (first, true);
        if (changed) Remember();
    }

    /// <summary>Whether there are activities on a storey today.</summary>
    public bool AnyOn(int floor)
    {
        var from = floor switch { 1 => Tally.toyFrom, 2 => Tally.homeFrom, 3 => Tally.cafeFrom, _ => 0 };
        return floor < Shop.OpenFloors && from != 0 && from < State.Day && State.Day > 1 && !Shop.Day.Over && !Shop.Guided;
    }

    bool Quiet => quietDay == State.Day;
    public bool LeftToday(Activity one) => one.ADay == 0 || Tally.Today(one.Kind) < one.ADay;

    bool CanDo(Activity one) => storeys[one.Floor] != null && AnyOn(one.Floor) && LeftToday(one) && one.Ready;

    /// <summary>The activities that can be done on a storey now, in its order.</summary>
    public IEnumerable<Activity> DoableOn(int floor)
    {
        foreach (var one in all)
        {
            if (one.Floor != floor || one.Spot == null || !CanDo(one)) continue;
            yield return one;
            if (Quiet) yield break;
        }
    }

    // Marks and taps -------------------------------------------------------------------------------------------------------

    bool Playing => Shop.Mode == ShopMode.Roam && !Shop.InMenu && !Camera.FloorMoving;

    void Mark()
    {
        var first = false;
        foreach (var one in all)
        {
            var shown = Playing && one.Floor == Shop.ViewFloor && one.Spot != null && CanDo(one) && !(Quiet && first);
            first |= shown;
            if (shown) Show(one, one.Spot!.Value + new Vector3(0, one.Lift, 0));
            else if (marks.Remove(one, out var mark) && mark.Alive) TakeDown(mark);
        }
    }

    void TakeDown(CafeBubble mark)
    {
        if (Playing && Shop.ScreenPoint(mark.Node.Position) is { } at) gone.Add(at);
        mark.Leave();
    }

    void Show(Activity one, Vector3 at)
    {
        if (!marks.TryGetValue(one, out var mark) || !mark.Alive)
            marks[one] = mark = CafeBubble.Create(Shop.Node, Catalog, Catalog.Icon(one.Icon), at, MarkSize, foot: one.Steps != null);
        if (one.Steps is var (done, steps)) mark.Write($"{CardKit.Number(done)}/{CardKit.Number(steps)}");
        mark.Node.Position = at;
        if (!toldThisRun && !State.Seen(explainedMarks[one.Floor])) Explain(one.Floor, at);
    }

    void Explain(int floor, Vector3 at)
    {
        if (Hud.ModalOpen || Hud.HintShowing) return;
        var top = at + new Vector3(0, MarkSize / 2, 0);                   // the sign itself stays in sight
        toldThisRun = Shop.Hints.Once(explainedMarks[floor], "Yeni: işaret gördüğün yere dokun, altından sürpriz çıkar", () => Shop.ScreenPoint(top));
    }

    public override bool Covers(Vector2 at) => Under(at) != null;

    public override bool Tap(Vector2 at)
    {
        if (Under(at) is not { } chosen) return Playing && !Hud.ModalOpen && gone.WasUnder(at) && !Shop.Cafe.Ordered(at);
        if (marks.GetValueOrDefault(chosen).IfAlive is { } mark) mark.Press();
        chosen.Tap();
        nextMarks = 0;                                                    // it tells at once how far that is
        return true;
    }

    public override IShopTouch? Press(Vector2 at) =>
        Under(at) is { Wiped: true } || clean.WasUnder(at) ? Rubbing.Begin(Shop, at, Wipe) : null;

    void Wipe(Vector2 at)
    {
        if (Under(at) is not { Wiped: true } one) return;
        Tap(at);
        if (!one.Ready) clean.Add(at, StrokeShare);
    }

    // What somebody waits for comes before a mark, unless the finger is nearer to that.
    Activity? Under(Vector2 at)
    {
        if (!Playing || Hud.ModalOpen || Shop.Cafe.Ordered(at)) return null;
        Activity? chosen = null;
        var nearest = MathF.Max(FingerPixels, FingerShare * Screen.Height);
        nearest = MathF.Min(nearest, MathF.Min(Shop.Cafe.PixelsAway(at), Shop.Tables.PixelsAway(at)));
        foreach (var one in DoableOn(Shop.ViewFloor))
        {
            var away = MathF.Min(Away(one.Spot!.Value), Away(one.Spot!.Value + new Vector3(0, one.Lift, 0)));
            if (away < nearest) (chosen, nearest) = (one, away);
        }
        return chosen;

        float Away(Vector3 point) => Shop.ScreenPoint(point) is { } on ? Vector2.Distance(on, at) : float.MaxValue;
    }

    /// <summary>How much more people want something because of what was done.</summary>
    public override float Craving(ProductDefinition product) => product.Storage switch
    {
        StorageKind.Toys => toy.Craving,
        StorageKind.Home => corner.Craving(product),
        StorageKind.Cafe => special.Craving(product) * bell.Craving,
        _ => 1,
    };
}
