/*
 * Lists the developer commands as rows of group, label and action, with the methods that the
 * longer ones run. `Start` adds each row to the cheat list and hands the action the shop it works
 * on. The methods are static and keep nothing between runs, so what a command changes lies in the
 * shop itself. Some build on others: `NextStorey` needs `Reach` and `Showcase`, which fills its
 * units by `Fill`. Answers go to the log, to a toast, or to both.
 */
namespace Pennyway;

// The commands for which the features' own verbs are enough.
partial class DevCommands
{
    const string Time = "Shop: day and weather";
    const string Money = "Shop: money and levels";
    const string Goods = "Shop: units, goods, storeys";
    const string Folk = "Shop: people";
    const string Neighbours = "Shop: neighbours";
    const string Crew = "Shop: staff";
    const string Pets = "Shop: cat";
    const string Effects = "Shop: effects";
    const string Faults = "Shop: faults";
    const int Plenty = 9999;
    /// <summary>
    /// Stands in both the label and the action of its row, so the two can't drift apart.
    /// </summary>
    const int HighLevel = 15;

    /// <summary>
    /// Rows are registered in this order. An action gets its shop as an argument because the static
    /// table outlives a single shop. Money is in cents: 50_000 earns the $500 that its label names.
    /// </summary>
    static readonly (string Group, string Label, Action<ShopDirector> Run)[] all =
    [
        (Time, "Open the shop", shop => shop.Day.Open()),
        (Time, "Close the shop", shop => shop.Day.Close()),
        (Time, "An hour later", HourLater),
        (Time, "Rain: on / off", shop => shop.Rain.LetFall(!shop.Rain.Falls)),
        (Time, "Dress for the next season", shop => shop.Seasons.Skip(holiday: false)),
        (Time, "Dress for the next holiday", shop => shop.Seasons.Skip(holiday: true)),
        (Time, "Market day", shop => shop.ThemeDays.Begin(ShopEvent.Pazar, again: false)),
        (Time, "School trip", shop => shop.ThemeDays.Begin(ShopEvent.SchoolTrip, again: false)),
        (Time, "The critic comes", shop => shop.ThemeDays.Begin(ShopEvent.Critic, again: false)),
        (Time, "Leave out the guide", shop => shop.Guide.FirstDay?.Skip()),

        (Money, "+$500", shop => shop.Purse.Earn(50_000, MoneyReason.Cheat)),
        (Money, "+$5,000", shop => shop.Purse.Earn(500_000, MoneyReason.Cheat)),
        (Money, "+$50,000", shop => shop.Purse.Earn(5_000_000, MoneyReason.Cheat)),
        (Money, "Level up", LevelUp),
        (Money, $"Up to level {HighLevel}", shop => Reach(shop, HighLevel)),
        (Money, "No goods, no money", Ruin),

        (Goods, "A full unit of each kind", Showcase),
        (Goods, "Fill all shelves", FillShelves),
        (Goods, "Hop between two shelves, then check the shop", HopShelves),
        (Goods, "Check every unit with all its goods (slow)", CheckShelves),
        (Goods, "Two boxes of everything", TwoBoxes),
        (Goods, "All pet goods side by side", shop => Tell(shop, AisleShow.Build(shop, Aisles.Pets))),
        (Goods, "All stationery side by side", shop => Tell(shop, AisleShow.Build(shop, Aisles.Stationery))),
        (Goods, "Every decoration", Decorate),
        (Goods, "Quick till", QuickTill),
        (Goods, "Next storey", NextStorey),
        (Goods, "Every town project", GiveProjects),
        (Goods, "The van brings five boxes", BringVan),

        (Folk, "Three shoppers", shop => { for (var i = 0; i < 3; i++) shop.People.Arrivals.Spawn(); }),
        (Folk, "A regular", shop => shop.People.Arrivals.SpawnRegular(AnyOf(KnownRegulars(shop)))),
        (Folk, "A VIP", shop => shop.VipDays.Send()),
        (Folk, "Somebody brings a dog", shop => { if (AnyOf([.. shop.People.Shoppers]) is { } owner) shop.Dogs.Bring(owner); }),
        (Folk, "Baskets are often dropped", shop => shop.People.DropChance = 0.6f),
        (Folk, "The next one pays cash", shop => shop.Till.Payment.Forced = PayMethod.Cash),
        (Folk, "Tills serve themselves: on / off", shop => shop.Tills.Auto = !shop.Tills.Auto),
        (Folk, "Why everybody gives so many stars", TellStars),
        (Folk, "Who is where, and who could speak", shop => Device.Log(shop.People.Sight.Report())),
        (Folk, "Something is spilled", shop => shop.Spills.TryOne()),
        (Folk, "The thief", shop => shop.Thieves.Send()),

        (Neighbours, "The postman", shop => shop.Mail.SendPostman()),
        (Neighbours, "Next star", shop => shop.Reputation.Add(Math.Max(1, NextStar(shop) - shop.Reputation.Points))),
        (Neighbours, "This week's goal is met", MeetWeeksGoal),
        (Neighbours, "Friendship +10 with everybody", shop => { foreach (var regular in KnownRegulars(shop)) shop.Regulars.AddPoints(regular, 10); }),
        (Neighbours, "Album: a medal for everything", Medals),
        (Neighbours, "Album: 60 of one product sold", shop => shop.Album.Record(AnyOf(UnlockedProducts(shop)), 60)),
        (Neighbours, "Every letter read", ReadLetters),
        (Neighbours, "New neighbour quests", AskForFavours),
        (Neighbours, "A page in the diary, with its photograph", shop => shop.Diary.Write("dev", "A test page.", "star", rewrite: true)),

        (Crew, "A janitor", shop => Employ(shop, StaffRole.Janitor)),
        (Crew, "A guard", shop => Employ(shop, StaffRole.Guard)),
        (Crew, "A stocker", shop => Employ(shop, StaffRole.Stocker)),
        (Crew, "New applicants", shop => shop.Staff.Renew()),
        (Crew, "Everybody on a break / back to work", Break),
        (Crew, "Two bare shelves on each storey, a box for each", Drill),
        (Crew, "Tell what everybody does", TellCrew),
        (Crew, "Everybody a level up", TeachStaff),

        (Pets, "The cat goes for a walk", shop => shop.Cat?.Walks.Wander()),
        (Pets, "The cat likes you more", shop => shop.CatCare.Bond.Gift(10)),

        (Effects, "All of them, one after the other", ShowEffects),
        (Effects, "Confetti", shop => shop.Joy.Confetti()),
        (Effects, "The next music track; after the last one the radio", NextTrack),
        (Effects, "Tell the music", shop => shop.Sounds.Music.DevTrackReport()),

        (Faults, "A feature throws for ten seconds", shop => shop.GuardTest.Begin(frames: 600)),
        (Faults, "A shopper's visit fails", shop => AnyOf([.. shop.People.Shoppers])?.Rescue.Provoke(spins: false)),
        (Faults, "A shopper never waits", shop => AnyOf([.. shop.People.Shoppers])?.Rescue.Provoke(spins: true)),
        (Faults, "Tell this session's faults", _ => ShopFaults.Tell()),
        (Faults, "Check the shop", CheckShop),
    ];

    // In the order of the tour.
    static readonly Action<Vector3, float>[] effects =
    [
        (at, size) => WorldFx.Twinkle(at, Palette.Mint, 4, size),
        (at, size) => WorldFx.Bubbles(at, 5, size),
        (at, size) => WorldFx.Leaves(at, default, 7, size),
        (at, size) => WorldFx.Droplets(at, default, 6, size),
        (at, size) => WorldFx.Ribbons(at, 14, size),
        (at, size) => CoinFx.Pop(at, size),
        (at, size) => CoinFx.Fountain(at, 7, size),
        (at, size) => WorldFx.Bonk(at, size),
        (at, size) => WorldFx.DustShine(at - new Vector3(0, 0.5f * size, 0), 1.2f * size, size),
        (at, size) => WorldFx.Paws(at, 4, default, size),
        (at, size) => WorldFx.Steam(at, size),
        (at, size) => WorldFx.GlowRing(at - new Vector3(0, 0.35f * size, 0), WorldFx.Gold, size),
        (at, size) => WorldFx.StampPop(at, Shared?.Icon("stamp", "star"), size),
    ];

    // Findings glow at their places and stand in the log.
    static void CheckShop(ShopDirector shop)
    {
        // A feature that throws while it checks keeps the findings it had already given; its fault
        // goes to `ShopFaults.Note` and not into this list.
        var found = shop.Features.Check();
        foreach (var wrong in found)
        {
            Device.Log($"[Check] {wrong}");
            // A finding without a place stands in the log alone.
            if (wrong.Place is { } at) WorldFx.GlowRing(at, WorldFx.Gold, 2);
        }
        // The toast has room for the count and the first finding; the log has them all.
        shop.Hud.ToastNow(found is [var first, ..] ? $"{found.Count}: {first.What}" : "OK");
    }

    static void TellStars(ShopDirector shop)
    {
        // Shoppers who only look, or are no longer alive, get no line.
        foreach (var shopper in shop.People.Shoppers)
            if (shopper is { Alive: true, OnlyLooks: false }) Device.Log($"[Stars] {shopper.Name} {shopper.Opinion}");
    }

    static void TeachStaff(ShopDirector shop)
    {
        // Adds just the points that are missing: if the next level takes 100 and the member has
        // 30, it is 70.
        foreach (var member in shop.Staff.Members) shop.Staff.AddXp(member, StaffRoles.XpToNext(member.level) - member.xp);
    }

    static void MeetWeeksGoal(ShopDirector shop)
    {
        var week = shop.Paper.Week;
        // Reports the rest of the goal as done: at 14 of 20 that is 6. A goal already met still
        // gets 1, so the report is never zero or negative.
        shop.Paper.Counted(week.challenge, Math.Max(1, week.target - week.progress));
    }

    /// <summary>
    /// Takes the answer of `AisleShow.Build` as it comes, whether it says what stands there or why
    /// nothing does.
    /// </summary>
    static void Tell(ShopDirector shop, string what)
    {
        Device.Log($"[Show] {what}");
        shop.Hud.ToastNow(what);
    }

    static void ShowEffects(ShopDirector shop)
    {
        const float every = 1.2f;
        for (var i = 0; i < effects.Length; i++)
        {
            // Each delayed call needs an effect of its own. Reading `effects[i]` inside it would
            // find `i` after the loop, one past the end.
            var play = effects[i];
            // All are scheduled at once, with growing delays: 0, 1.2, 2.4 and so on, up to 14.4
            // for the thirteenth.
            shop.Later(i * every, () =>
            {
                // The place is asked for when the effect plays, so it follows a camera that has
                // moved since. If there is none in view, this effect is left out and the others
                // still come.
                if (FxSprites.InView(shop.View, 0.5f, 0.55f, 3, 2.4f, out var at, out var size)) play(at, size);
            });
        }
    }

    /// <summary>
    /// Adds one without a bound, so `DevTrack` must cope with a number past the last track.
    /// </summary>
    static void NextTrack(ShopDirector shop) => shop.Sounds.Music.DevTrack(shop.Sounds.Music.DevPick + 1);

    /// <summary>
    /// The effects get a place and a size but no shop, so the stamp finds its icon here, at the
    /// moment it plays.
    /// </summary>
    static ShopCatalog? Shared => ShopCatalog.Shared;

    /// <summary>
    /// An empty list gives null, which callers have to expect. The index relies on `Range` leaving
    /// out its upper bound.
    /// </summary>
    static T? AnyOf<T>(IReadOnlyList<T> things) where T : class => things.Count == 0 ? null : things[Dice.Free.Range(0, things.Count)];
    static List<ProductDefinition> UnlockedProducts(ShopDirector shop) => shop.Catalog.Products.FindAll(shop.Progress.IsUnlocked);
    static List<RegularDefinition> KnownRegulars(ShopDirector shop) =>
        [.. shop.Regulars.All.Where(regular => regular.UnlockLevel <= shop.Progress.Level)];
    /// <summary>
    /// The number of stars is also the index of the next step: with 2 stars it is `Steps[2]`. Past
    /// the end it stays at the last step, where the difference can fall to zero or below; that is
    /// why the "Next star" row adds at least 1.
    /// </summary>
    static int NextStar(ShopDirector shop) => ShopStars.Steps[Math.Min(shop.Reputation.Stars, ShopStars.Steps.Length - 1)];

    static void HourLater(ShopDirector shop)
    {
        // Outside trading hours there is no running day to move on.
        if (!shop.Day.Trading) return;
        // One hour is the day's length shared among the opening hours: 600 seconds over 12 hours
        // would add 50. The number served is passed on as it stands.
        shop.Day.GoOn(shop.Day.Seconds + shop.Day.Length / DayClock.HoursOpen, shop.Sales.Served, 0);
        shop.Clock.Jump(open: true);
    }

    /// <summary>
    /// Adds only what the current level still lacks: with 80 of 200 points, 120.
    /// </summary>
    static void LevelUp(ShopDirector shop) => shop.Progress.AddStored(shop.Progress.XpToNext - shop.Progress.Xp);

    // All points at once: while level-ups wait, the levels come one after the other later.
    static void Reach(ShopDirector shop, int level)
    {
        var now = shop.Progress.Level;
        // Sums the need of each level still to be passed and takes off the points already earned.
        // From level 3 to 5 that is `Need(3) + Need(4) - Xp`.
        shop.Progress.AddStored(Enumerable.Range(now, Math.Max(0, level - now)).Sum(ShopProgress.Need) - shop.Progress.Xp);
    }

    // Leaves the shop without goods and money: in the morning the wholesaler must help out.
    static void Ruin(ShopDirector shop)
    {
        // Each section gets its own product back with a count of 0, so what it is meant for isn't
        // lost with the goods.
        foreach (var section in shop.Grid.Units.SelectMany(unit => unit.Sections)) section.Restore(section.Product, 0);
        // Takes from the storeroom until `TryTake` says that nothing is left of this product.
        foreach (var product in shop.Catalog.Products) while (shop.State.TryTake(product)) { }
        // `Pay` takes an int, so the sum is capped before the cast; without that a larger purse
        // would overflow. Coins beyond 2,147,483,647 stay.
        shop.Purse.Pay((int)Math.Min(int.MaxValue, shop.Purse.Coins), MoneyReason.Cheat);
    }

    // One of each kind that belongs on the storey in view and isn't there yet.
    static void Showcase(ShopDirector shop)
    {
        foreach (var kind in shop.Catalog.Units)
        {
            if (kind.IsTill || ShopFloors.Of(kind.Storage) != shop.ViewFloor) continue;
            // Looks at the whole grid, so running it again adds only the kinds that are still
            // missing.
            if (shop.Grid.Units.Any(unit => unit.Kind == kind)) continue;
            // A negative cell means there is no room. Then, or if `Place` gives nothing, this kind
            // is passed over and the next one is tried.
            if (shop.Grid.FirstFree(kind, shop.ViewFloor) is >= 0 and var cell && shop.Grid.Place(kind, cell) is { } unit) Fill(shop, unit);
        }
    }

    // Counters sink and rise again while the player is already on the way back.
    static void HopShelves(ShopDirector shop)
    {
        // The hop begins by entering a shelf, so it starts only while the player roams.
        if (shop.Mode != ShopMode.Roam) return;
        if (shop.Grid.Shelves.FirstOrDefault(unit => unit.Floor == shop.ViewFloor && !unit.InMiddle) is not { } shelf) return;
        shop.ShelfView.EnterShelf(shelf);
        // The delays all count from now, not from one another: there at 0.35, back at 0.5, out at
        // 0.85. The check comes at 1.5, after the last move has begun.
        shop.Later(0.35f, () => shop.ShelfView.JumpShelf(1));
        shop.Later(0.5f, () => shop.ShelfView.JumpShelf(-1));
        shop.Later(0.85f, shop.Modes.Leave);
        shop.Later(1.5f, () => CheckShop(shop));
    }

    static void CheckShelves(ShopDirector shop)
    {
        // Gathers the whole audit first, because the toast needs the count.
        string[] wrong = [.. ShelfAudit.Wrong(shop.Catalog)];
        foreach (var line in wrong) Device.Log($"[Check] {line}");
        shop.Hud.ToastNow(wrong is [var first, ..] ? $"{wrong.Length}: {first}" : "OK");
    }

    static void FillShelves(ShopDirector shop)
    {
        // Goes over the units of every storey, not just the one in view.
        foreach (var unit in shop.Grid.Units) Fill(shop, unit);
    }

    static void Fill(ShopDirector shop, Unit unit)
    {
        // Only unlocked goods that this kind of unit keeps come into question, so the shop's level
        // decides what can be filled in.
        var goods = UnlockedProducts(shop).FindAll(unit.Kind.Keeps);
        for (var i = 0; i < unit.Sections.Count; i++)
        {
            var section = unit.Sections[i];
            // A section keeps the product it has. The others take the goods in turn: with 2 goods
            // and 5 empty sections, the indices are 0, 1, 0, 1, 0. Without goods they stay empty,
            // which also avoids a remainder by zero.
            var product = section.Product ?? (goods.Count > 0 ? goods[i % goods.Count] : null);
            // That the unit keeps a product doesn't mean that this section accepts it; one that
            // doesn't is left as it was.
            if (product != null && section.Accepts(product)) section.Restore(product, Plenty);
        }
    }

    static void TwoBoxes(ShopDirector shop)
    {
        // Stock is counted in pieces, so two boxes of 12 add 24 to what is already there.
        foreach (var product in UnlockedProducts(shop)) shop.State.Add(product, 2 * product.BoxSize);
    }

    static void Decorate(ShopDirector shop)
    {
        // The union keeps pieces already owned and adds each other id once, so a second run
        // changes nothing in the list.
        shop.State.Data.decor = [.. shop.State.Data.decor.Union(DecorCatalog.All.Select(piece => piece.Id), StringComparer.Ordinal)];
        // The list was written straight into the save data, so the state has to be told that it
        // changed.
        shop.State.MarkDirty();
        if (shop.Decor.Alive) shop.Decor.Apply(shop.State.Data.decor);
        shop.Demand.Apply();
    }

    static void QuickTill(ShopDirector shop)
    {
        // Level and money come before `Buy`, which is to find both in place. The type needs its
        // namespace here because this method's own name hides it.
        Reach(shop, Pennyway.QuickTill.FromLevel);
        shop.Purse.Earn(Pennyway.QuickTill.Cost, MoneyReason.Cheat);
        shop.QuickTill.Buy();
    }

    // Opens the next storey as a player would: with the level, the shelves below and the money for it.
    static void NextStorey(ShopDirector shop)
    {
        // The count of open storeys is also the index of the next one: with 2 open, index 2 is the
        // third.
        var floor = shop.OpenFloors;
        if (floor >= ShopFloors.Count) return;
        // `Showcase` furnishes the storey in view, so the camera must be on the one below at once,
        // without a ride.
        shop.Camera.GoToFloor(floor - 1, instant: true);
        // The level comes before the shelves, since `Fill` uses unlocked products only.
        Reach(shop, ShopFloors.AllKeys[floor].Level);
        Showcase(shop);
        shop.Purse.Earn(ShopFloors.AllKeys[floor].Price, MoneyReason.Cheat);
        // The camera goes up only if the purchase went through.
        if (shop.Storeys.Buy(floor)) shop.Camera.GoToFloor(floor);
    }

    static void GiveProjects(ShopDirector shop) => shop.Projects.GiveAll();

    static void BringVan(ShopDirector shop)
    {
        if (AnyOf(UnlockedProducts(shop)) is not { } product) return;
        if (shop.Storeroom.Pile is { Alive: true } pile) shop.Camera.Roam(pile.Node.Position.X);
        // The order must stand before the van is sent, so that it has something to bring.
        shop.Orders.Add(product, 5, 0);
        shop.Deliveries.SendVan(morning: true);
    }

    static void ReadLetters(ShopDirector shop)
    {
        foreach (var regular in shop.Regulars.All)
        {
            // Adds the points of the highest level on top of what is there, so even a regular who
            // starts at zero reaches it.
            shop.Regulars.AddPoints(regular, Regulars.LevelPoints[^1]);
            // A regular without a record gets one, so that the letters can be marked as come and
            // read.
            if (shop.Regulars.Of(regular, create: true) is { } known) (known.letters, known.unread) = (Regulars.LetterLevels.Length, 0);
        }
        shop.State.MarkDirty();
    }

    static void AskForFavours(ShopDirector shop)
    {
        // Set back before the morning's routine runs, so that it finds no later day to wait for.
        if (shop.Quests.Book is { } book) book.nextQuestDay = 0;
        shop.Quests.QuestsMorning();
        shop.Quests.OpenQuests();
    }

    static void Break(ShopDirector shop)
    {
        // If even one member is at work, everybody goes on a break; only when all are paused do
        // they return. A mixed crew therefore ends up resting.
        var rest = !shop.Staff.Members.All(shop.Staff.IsPaused);
        // Touches only those whose state differs. The array settles who they are before
        // `SetStaffPaused` changes what the filter asks.
        foreach (var member in shop.Staff.Members.Where(member => shop.Staff.IsPaused(member) != rest).ToArray())
            shop.Hiring.SetStaffPaused(member, rest);
    }

    // Gives the stockers something to do.
    static void Drill(ShopDirector shop)
    {
        const int onEach = 2;
        // Looks at the first section of each shelf, and only at stocked ones that aren't the
        // player's to fill and whose product can be ordered. Each storey gives at most two, of
        // different products: three storeys give up to six.
        var sections = shop.Grid.Shelves.SelectMany(unit => unit.Sections.Take(1))
            .Where(section => section is { StockedByPlayer: false, Count: > 0, Product: { } product } && shop.Ordering.Orderable(product))
            .GroupBy(section => section.Unit.Floor).SelectMany(floor => floor.DistinctBy(section => section.Product).Take(onEach));
        // The query is lazy and asks for stocked sections, while the loop empties them; the array
        // fixes the choice beforehand.
        foreach (var section in sections.ToArray())
        {
            section.Restore(section.Product, 0);
            // The box goes to the storeroom, for the stocker to fetch. Even a box size of 0 gives
            // one piece.
            shop.State.Add(section.Product!, Math.Max(1, section.Product!.BoxSize));
        }
    }

    static void TellCrew(ShopDirector shop)
    {
        foreach (var member in shop.Staff.Members)
            Device.Log($"[Staff] {member.role} {member.Shown}, level {member.level}, {member.speed}/{member.care}/{member.smile}, {member.points} points: {shop.Hiring.Crew?.StatusLine(member)}");
        // Without a crew there are no errands, and the empty list ends the report quietly.
        foreach (var line in shop.Hiring.Crew?.Errands.Tell() ?? []) Device.Log("[Staff] " + line);
    }

    static void Employ(ShopDirector shop, StaffRole role)
    {
        // Takes the first applicant for the role; without room for one more, nothing happens.
        if (shop.Staff.HasRoomFor(role)) shop.Hiring.Hire(shop.Staff.Candidates(role)[0]);
    }

    static void Medals(ShopDirector shop)
    {
        // Products that have a medal are left alone. The others get just the sales they lack: if
        // the first medal takes 50 and 20 are sold, 30 are recorded.
        foreach (var product in shop.Catalog.Products)
            if (shop.Album.Tier(product) == 0) shop.Album.Record(product, ProductAlbum.Medals[0] - shop.Album.Sold(product));
    }
}
