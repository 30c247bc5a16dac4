/// <summary>`moments out/`: waits in a grown shop until somebody does something worth seeing, and films it:
/// a basket is taken in passing, a child follows, neighbours meet, goods are liked, the cashier waves, wipes and strokes the cat,
/// the stocker crouches, the cat leaps and eats.
/// `moments out/ table --floors 4`: a café table is cleared; `wipe`: by the janitor.
/// `moments out/ pay`: the player sells, and shoppers pay and give thanks; `moments out/ pay card`: all of them by card.
/// `moments out/ mop`: the janitor mops. `moments out/ thief dog`: only these.</summary>
sealed class Films
{
    const int Width = 2560;                                               // pixels
    const int Height = 1440;
    const int TakesPerMoment = 2;                                         // of each moment
    const int MostKinds = 12;                                             // of moments: so many are enough
    const double MostWaitSeconds = 420;                                   // seconds
    const float SpillEvery = 20;                                          // seconds

    readonly PictureHost host;
    readonly string folder;
    readonly string[] only;
    readonly bool pays;
    readonly ShopRobot robot;
    readonly ShopDirector shop;
    /// <summary>
    /// Takes by moment name, counted when a take begins, so one that breaks off counts too.
    /// </summary>
    readonly Dictionary<string, int> made = [];
    readonly HashSet<Shopper> admirers = [];
    Film? film;
    float nextSpill;

    // A moment to film: how long it lasts, and the time from picture to picture, in seconds.
    sealed record Moment(string Name, Node Who, float Seconds, float Every);

    sealed record Film(string Name, Node Who, float Until, float Every)
    {
        public float Next { get; set; }
        public int Picture { get; set; }
    }

    /// <summary>
    /// Runs the whole session: when it returns, the filming is over and made holds the result. If
    /// trading doesn't begin in time it returns early with made empty, which Photograph turns into
    /// exit code 1.
    /// </summary>
    Films(PictureHost host, string folder, GrownShop grown, string[] only)
    {
        (this.host, this.folder, this.only) = (host, folder, only);
        pays = only.Contains("pay");
        robot = pays ? host.Play(null, out var hands) : host.Staffed(grown, out hands);
        shop = robot.Shop;
        if (!robot.Until(() => shop.Day.Trading, 300)) return;
        shop.People.Meetings.Chance = 1;
        if (!robot.Until(() => shop.Day.Seconds > 15, 300)) return;
        hands.Looked = Look;
        var ends = Time.Now + MostWaitSeconds;
        robot.Until(() => Time.Now > ends || Complete, MostWaitSeconds * 2);
    }

    /// <summary>
    /// Waits for the running take to end, then asks for enough kinds and two takes of every one.
    /// With thief and dog asked for, thief 2 and dog 1 goes on, and dog 2 ends it. As Asked is at
    /// least 1, an empty made doesn't pass for complete.
    /// </summary>
    bool Complete => film == null && made.Count >= Asked && made.Values.All(takes => takes >= TakesPerMoment);

    int Asked
    {
        get
        {
            // The word card is a way to pay and no moment of its own, so pay with card still
            // counts as one.
            if (pays) return 1;
            return only.Length > 0 ? only.Length : MostKinds;
        }
    }

    public static int Photograph(string folder, int seed, GrownShop grown, string[] only)
    {
        using var host = new PictureHost(Width, Height, seed);
        return new Films(host, folder, grown, only).made.Count > 0 ? 0 : 1;
    }

    /// <summary>
    /// Called through hands.Looked, and does one thing a call: begins a take, ends it or takes a
    /// picture. As Next is set to now at the start, the first picture comes with the next look.
    /// </summary>
    void Look()
    {
        if (film == null)
        {
            // The modal is checked first because Begun isn't a mere question: it may send a thief,
            // bring a dog, hire a janitor or move the camera.
            if (shop.Hud.ModalOpen || Begun() is not { } moment) return;
            made[moment.Name] = made.GetValueOrDefault(moment.Name) + 1;
            film = new($"{moment.Name}{made[moment.Name]}", moment.Who, Time.Now + moment.Seconds, moment.Every) { Next = Time.Now };
            if (!pays) shop.Camera.Roam(shop.Camera.RoamXShowing(moment.Who.Position, 0.5f), instant: true);
            return;
        }
        if (Time.Now > film.Until || !film.Who.Alive)
        {
            film = null;
            return;
        }
        if (Time.Now < film.Next) return;
        // Counted from now and not from the planned time, so a slow frame delays pictures and
        // doesn't bunch them.
        film.Next = Time.Now + film.Every;
        var at = shop.View.ToScreen(film.Who.Position + new Vector3(0, 0.6f, 0));
        // The name tells where the subject is in the picture, with y flipped: a point at 1280, 400
        // gives thief1-00-1280-1040.
        var name = $"{film.Name}-{film.Picture++:00}-{at.X:0}-{Height - at.Y:0}";
        if (pays) host.Take(folder, name);
        else host.TakeWorld(shop.Camera.View!, folder, name);
    }

    bool Wants(string name) => (pays || only.Length == 0 || only.Contains(name)) && made.GetValueOrDefault(name) < TakesPerMoment;

    Moment? Begun()
    {
        if (only.Contains("card") && shop.Till is { } till) till.Payment.Forced = PayMethod.Card;
        if (pays) return OfPaying();
        // The order is a ranking: the first that finds something wins, and those after it aren't
        // asked, so their side effects wait too.
        return OfThief() ?? OfShoppers() ?? OfStaff() ?? OfTables() ?? AtTheTill() ?? OfTheCat();
    }

    Moment? OfPaying()
    {
        if (!Wants("pay") || shop.Mode != ShopMode.Till) return null;
        return shop.Till is { Payment.Step: not PayStep.None, Serving: { Alive: true } payer } ? new("pay", payer.Node, 9, 0.25f) : null;
    }

    Moment? OfThief()
    {
        if (!Wants("thief")) return null;
        if (shop.Thieves.Current is { Alive: true } thief) return new("thief", thief.Node, 12, 1);
        shop.Thieves.Send();
        return null;
    }

    Moment? OfShoppers()
    {
        foreach (var one in shop.People.Shoppers)
        {
            if (!one.Alive) continue;
            if (Wants("meet") && shop.People.Meetings.All.Any(meeting => meeting.Host == one && meeting.Clock >= 0))
                return new("meet", one.Node, 10, 0.8f);
            if (Wants("basket") && TakesBasket(one)) return new("basket", one.Node, 2.4f, 0.12f);
            if (Wants("child") && one is { ExitedShop: false, Companion.Alive: true, Node.Position.Z: < -1.2f })
                return new("child", one.Companion!, 7, 0.35f);
            if (Wants("dog") && !one.Paid && !one.ExitedShop && !shop.Dogs.Led.Alive) shop.Dogs.Bring(one);
            if (Wants("dog") && shop.Dogs.Led == one) return new("dog", one.Node, 8, 1);
            // Add is true at the first look with something in hand, and Remove arms it again once
            // the hand is empty. Add comes before Wants, so a liking that isn't wanted is marked
            // as seen as well.
            if (!one.Admired.InHand) admirers.Remove(one);
            else if (admirers.Add(one) && Wants("like")) return new("like", one.Node, 2.4f, 0.2f);
        }
        return null;
    }

    static bool TakesBasket(Shopper one) =>
        one is { Arms.Reaching: true, GaitSpeed: > 0 } && Vector3.Distance(one.Node.Position, GroundFloor.BasketRack) < 1.4f;

    Moment? OfStaff()
    {
        if (only.Contains("mop") && Time.Now > nextSpill) Spill();
        foreach (var worker in shop.Hiring.Crew!.Workers)
        {
            var pause = (worker.Job as Cashier)?.Pause.Current ?? CashierPause.Kind.None;
            // The pause's own name is the moment's name, so each kind gets its own two takes and
            // is asked for by its enum spelling, such as Strokes.
            if (pause != CashierPause.Kind.None && Wants(pause.ToString()))
            {
                var seconds = pause == CashierPause.Kind.Strokes ? 8 : 4;
                return new(pause.ToString(), worker.Node, seconds, seconds / 10f);
            }
            if (worker.Doing == Worker.Activity.Stocking && Wants("stock")) return new("stock", worker.Node, 8, 0.6f);
            // Asked for by name in addition to Wants, which would let mopping through when no
            // moments are named.
            if (worker.Doing == Worker.Activity.Mopping && only.Contains("mop") && Wants("mop")) return new("mop", worker.Node, 4, 0.25f);
        }
        return null;
    }

    void Spill()
    {
        nextSpill = Time.Now + SpillEvery;
        if (!shop.Staff.Employs(StaffRole.Janitor)) shop.Hiring.Hire(shop.Staff.Candidates(StaffRole.Janitor)[0]);
        shop.Spills.TryOne();
    }

    Moment? OfTables()
    {
        // Tables need asking for, because the next step takes the camera to the café's floor and
        // away from the rest.
        if (only.Length == 0 || !Wants("table") && !Wants("wipe")) return null;
        if (shop.ViewFloor != Cafe.Floor) shop.Camera.GoToFloor(Cafe.Floor, instant: true);
        // As long as wiping is wanted this returns here, with or without a janitor, so tables are
        // cleared after both its takes.
        if (Wants("wipe"))
        {
            var janitor = shop.Hiring.Crew!.Workers.Find(one => one.Doing == Worker.Activity.AtTable);
            return janitor != null ? new("wipe", janitor.Node, 5, 0.4f) : null;
        }
        if (CafeTable.All.FirstOrDefault(table => table.Count(SeatState.Dirty) > 0) is not { } dirty) return null;
        shop.Tables.Clear(dirty, null);
        return new("table", dirty.Unit.Node, 1.6f, 0.09f);
    }

    Moment? AtTheTill() =>
        Wants("next") && shop.Till is { Line.Count: > 1, Serving: { Alive: true, Paid: true } first }
            ? new("next", first.Node, 5, 0.5f)
            : null;

    Moment? OfTheCat()
    {
        // A living cat with a rig doesn't get past this block until both leaps are filmed; eating
        // comes after. At home it is sent off first, and the take begins once its pose is LeapUp.
        if (Wants("leap") && shop.Cat is { Alive: true, Rig: { } rig } leaper)
        {
            if (leaper.AtHome) leaper.Walks.Serve();
            return rig.Pose == CatPose.LeapUp ? new("leap", leaper.Node, 0.7f, 0.05f) : null;
        }
        if (!Wants("eat") || shop.Cat is not { Alive: true, AtHome: true } cat) return null;
        cat.Walks.Serve();
        return new("eat", cat.Node, 9, 0.75f);
    }
}
