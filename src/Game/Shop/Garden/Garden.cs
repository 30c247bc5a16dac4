/*
 * Runs the window garden on the saved list of pots: Beds hands out the saved objects themselves,
 * and code that changes them marks the state dirty and redraws. Tap offers a touch to the window,
 * whose PotTapped event leads to Touch, which sows, picks or waters by the state of the pot.
 * Picking moves bunches into the saved basket at once, while the basket in view catches up when
 * they have flown there. Morning settles growth once a day, and Step notices when a new level
 * opens pots. Start has to run first, as it creates the window and the basket.
 */
namespace Pennyway;

/// <summary>The window garden: the player sows and waters, the night lets grow,
/// and whoever pays at the till takes a bunch of what was picked.</summary>
public sealed partial class Garden(ShopDirector shop) : Feature(shop)
{
    const float ToldFor = 6;                                              // seconds that the word about the first pots stays
    const string MovedSeen = "garden_moved_16";
    const string BasketSeen = "gardenbasket";

    WindowGarden window = null!;
    GardenBasket basket = null!;
    SeedCard? seeds;
    PotCard? card;
    GardenSweep? sweep;
    Node? picture;                                                        // hangs there until the first pots come
    /// <summary>
    /// At -1 nothing has been drawn yet. Step takes only a change from exactly 0 for the arrival of
    /// the first pots, so a game that starts with pots open doesn't announce them.
    /// </summary>
    int shownPots = -1;
    bool potsUntold;                                                      // whether the player has yet to hear of the first pots

    PotCard Card => card ??= new(Shop);

    /// <summary>Whether the garden's small card is being read.</summary>
    public bool Telling => card is { Showing: true };

    int OpenPots => Pots.OpenAt(Progress.Level);

    List<PotSave> Beds
    {
        // Fills the saved list up to MostPots, so a save with fewer entries can still be read at
        // each index below that. The list itself is handed out: what is written to a pot here is
        // written to the save.
        get
        {
            while (State.Data.garden.Count < Pots.MostPots) State.Data.garden.Add(new());
            return State.Data.garden;
        }
    }

    /// <summary>
    /// Pots open from the front of the list, so the open ones are its first OpenPots entries.
    /// </summary>
    IEnumerable<PotSave> OpenBeds => Beds.Take(OpenPots);
    /// <summary>
    /// A stage below 0 is an empty pot. A ripe plant counts here as well.
    /// </summary>
    bool Growing => OpenBeds.Any(pot => Pots.Stage(pot) >= 0);

    public override void Start()
    {
        picture = World.Find(Names.GardenPicture);
        window = WindowGarden.Create(Shop, GroundFloor.Garden);
        window.PotTapped += Touch;
        window.CanTapped += WaterAll;
        window.Pouring += _ =>
        {
            Sounds.Work.WaterPot();
            Haptics?.Play(HapticType.Light);
        };
        window.Drank += pot => Sounds.Place(PlaceSound.Soft, pot);
        basket = GardenBasket.Create(Shop, GroundFloor.MainTill + GroundFloor.HerbBasket, Maths.Euler(0, -90, 0));
        basket.Tapped += TellBasket;
        Shop.Commands.Add("Shop: garden", "Everything sown and watered", () => GrowAll(ripe: false));
        Shop.Commands.Add("Shop: garden", "Everything ripe", () => GrowAll(ripe: true));
        Refresh(animate: false);
        // Without pots there is no old place to miss: using up MovedSeen now keeps Hint from
        // telling of the move once pots do open.
        if (OpenPots == 0) State.Once(MovedSeen);
    }

    bool InReach => Shop.Roaming && Shop.ViewFloor == 0 && !Shop.Guided;

    /// <summary>
    /// The basket is asked only when the window has no use for the tap.
    /// </summary>
    public override bool Tap(Vector2 at) => InReach && (window.TryTap(at) || basket.TryTap(at));

    /// <summary>
    /// Without a card the comparison is null == true, which is false, so the caller learns that
    /// nothing was closed.
    /// </summary>
    public override bool ClearView() => card?.Hide() == true;

    /// <summary>
    /// One sweep is made at the first press in reach and serves the later ones too.
    /// </summary>
    public override IShopTouch? Press(Vector2 at) => InReach && (sweep ??= new(this, window)).Press(at) ? sweep : null;

    /// <summary>Shows players from before the pots hung on the wall where they are, and everybody where the harvest lies.</summary>
    public override bool Hint()
    {
        if (Shop.ViewFloor != 0) return false;
        // Once stands last, so the hint isn't used up while there are no pots or on the first day.
        if (OpenPots > 0 && State.Day > 1 && Shop.Hints.Once(MovedSeen, "Pencere bahçesi yeni yerinde: kasanın arkasındaki duvarda", MiddlePot))
            return true;
        return basket.Node.Active && Shop.Hints.Once(BasketSeen, "İşte bahçe sepeti: topladıkların buraya gelir, kasaya uğrayan bir avuç kapar.", Basket);

        Vector2? MiddlePot() => Shop.ScreenPoint(window.PotTop(Pots.MostPots / 2));
        Vector2? Basket() => Shop.ScreenPoint(basket.Top);
    }

    /// <summary>Keeps the card and the pots up to date: a new level may bring some.</summary>
    public override void Step()
    {
        card?.Step();
        if (OpenPots != shownPots)
        {
            // Has to be read before Refresh, which overwrites shownPots. Going from 0 to 1 pot
            // gives true, from 1 to 2 false.
            var first = shownPots == 0;
            // The |= keeps the news waiting if another level opens more pots before it could be
            // told.
            potsUntold |= first;
            Refresh(animate: !first);
        }
        if (potsUntold && Shop.Levels.Waiting == 0 && Shop.Roaming && !Hud.Telling && !Hud.Coaching) TellFirstPots();
    }

    // Once the level that brings them was celebrated; over them, if they are in view: they are small and hang high.
    void TellFirstPots()
    {
        potsUntold = false;
        var told = Tr.Get("Pencere bahçesi açıldı: boş saksıya dokun, tohum ek");
        if (!Hud.ShowHint(told, () => Shop.ViewFloor == 0 ? Shop.ScreenPoint(window.PotTop(0)) : null, ToldFor, 10)) Hud.ToastLater(told);
    }

    /// <summary>
    /// Draws window, picture and basket from the saved state. `animate` reaches only the basket.
    /// </summary>
    void Refresh(bool animate)
    {
        shownPots = OpenPots;
        window.Show(OpenPots, Beds, State.Day);
        if (picture.Alive) picture.Active = OpenPots == 0;
        // An empty basket is switched off altogether, which also stops its taps and flights.
        basket.Node.Active = State.Data.basket > 0;
        basket.Show(Bunches, animate);
    }

    // From day to day ---------------------------------------------------------------------------------------------------

    public override void Morning()
    {
        // Noting the day keeps growth to once a day: a second call on the same day ends here,
        // before a plant could grow twice.
        if (OpenPots == 0 || State.Data.gardenDay == State.Day) return;
        State.Data.gardenDay = State.Day;
        // Growth is settled before the rain below writes today into wateredDay, so Grow still
        // finds the day of the last watering there.
        var ripened = Pots.Grow(OpenBeds, State.Day, State.Perks.GardenDays() > 0);
        // Stays 0 if nothing ripened overnight, so plants left standing don't bring the note back
        // by themselves. With one newly ripe and two left over it is 3.
        var waiting = ripened > 0 ? Ripe : 0;                             // also what nobody has picked since yesterday
        var wet = RainCalendar.Rainy(State.Day);                          // the rain itself begins after this
        // Rain marks planted pots just as Water does, but reports no deed.
        if (wet) foreach (var pot in OpenBeds) if (Pots.Stage(pot) >= 0) pot.wateredDay = State.Day;
        State.MarkDirty();
        Refresh(animate: false);
        if (waiting == 1) Shop.TodayNote.Tell("flower", Tr.Get("Kasanın arkasındaki duvarda bir saksı toplanmayı bekliyor"));
        else if (waiting > 1) Shop.TodayNote.Tell("flower", Tr.F("Kasanın arkasındaki duvarda {0} saksı toplanmayı bekliyor", waiting));
        else if (wet && Growing) Shop.Later(0, TellRain);                 // after all that matters more
    }

    // They stand behind the till, where no drop falls on them.
    void TellRain() => Shop.TodayNote.Tell("flower", NoThirst);

    /// <summary>Says that on a rainy day nobody waters the pots.</summary>
    public static string NoThirst => Tr.Get("Hava nemli: saksılar bugün su istemez");

    public override void Evening(DayReport slip)
    {
        // Cozy has a gardenDay of its own, apart from the one in Data. Unless its figures belong
        // to today, the slip's fields are left as they are.
        if (State.Cozy.gardenDay == State.Day) (slip.GardenGoods, slip.GardenCents) = (State.Cozy.gardenUnits, State.Cozy.gardenCents);
    }

    public void TellTomorrow(DayReport slip)
    {
        // Adds one line at most, for the first pot that fits, and none when the slip already has
        // its full number of lines.
        if (slip.Tomorrow.Count >= DayBook.TomorrowLines || OpenPots == 0) return;
        if (OpenBeds.FirstOrDefault(RipensTomorrow) is { } next)
            slip.Tomorrow.Add((Catalog.Icon("flower"), Tr.F("{0} yarın toplanır", Seed.Of(next.seed))));

        // A plant must have been watered today and lack just one day. With 3 days to ripen, grown
        // 2 fits and grown 1 doesn't.
        bool RipensTomorrow(PotSave pot) => pot.wateredDay == State.Day && Seed.Of(pot.seed) is { } seed && pot.grown + 1 == seed.Days;
    }

    /// <summary>
    /// The `or` belongs to the pattern, so the demand for an open pot holds for both tasks.
    /// </summary>
    public override bool Offers(string task) => task is Deeds.WaterPots or Deeds.Harvest && OpenPots > 0;

    // The pots ------------------------------------------------------------------------------------------------------------

    internal void Touch(int index)
    {
        if (index >= OpenPots) return;
        State.Once(MovedSeen);                                             // a player who touches them knows where they are
        var pot = Beds[index];
        if (Seed.Of(pot.seed) is not { } seed)
        {
            Sounds.Click();
            (seeds ??= new(Shop)).Show(chosen => Sow(index, chosen), basket.Node.Active ? TellBasket : null);
        }
        else if (Pots.Stage(pot) == Pots.RipeStage) Pick(index, seed);
        else
        {
            Sounds.Click();
            // Comes before Tell, whose card reads wateredDay. The result is of no interest: a pot
            // that is wet already still gets its card.
            Water([index]);
            Tell(index, seed);
        }
    }

    /// <summary>Whether a finger may go on from here to other pots, and what it then sows; null: it picks.</summary>
    internal bool Leads(int index, out Seed? sows)
    {
        // A ripe pot leads on to picking. A growing one passes on its own seed, provided that an
        // empty pot is left to take it. An empty pot leads nowhere.
        var ripe = Pots.Stage(Beds[index]) == Pots.RipeStage;
        sows = ripe ? null : Seed.Of(Beds[index].seed);
        return ripe || sows != null && AnyEmpty;
    }

    /// <summary>
    /// Looks at the pot's stage anew. Sowing fills only empty pots, so it never replaces a plant,
    /// and picking passes over what isn't ripe.
    /// </summary>
    internal void Follow(int index, Seed? sows)
    {
        if (index >= OpenPots) return;
        var stage = Pots.Stage(Beds[index]);
        if (sows != null && stage < 0) Plant(index, sows);
        else if (sows == null && stage == Pots.RipeStage) Touch(index);
    }

    bool AnyEmpty => OpenBeds.Any(pot => Pots.Stage(pot) < 0);

    void Sow(int index, Seed seed)
    {
        Plant(index, seed);
        // The two tips never come with the same sowing, and the second isn't used up while no
        // empty pot is left to try it on.
        if (State.Once("sow")) Hud.Toast(Tr.F("{0} ekildi! Saksıya dokun, sula: her gün bir dokunuş yeter", seed));
        else if (AnyEmpty && State.Once("sow_along")) Hud.Toast(Tr.Get("Ekili saksıdan boş olanlara kaydır: aynısı ekilir"));
        Tell(index, seed);
    }

    void Plant(int index, Seed seed)
    {
        // Pick leaves wateredDay standing, so it is reset here: a pot picked and sown again on one
        // day doesn't keep the old plant's water.
        var pot = Beds[index];
        (pot.seed, pot.grown, pot.wateredDay) = (seed.Id, 0, 0);
        State.MarkDirty();
        Sounds.Place(PlaceSound.Soft, 0);
        Haptics?.Play(HapticType.Light);
        Refresh(animate: false);
        WorldFx.Leaves(window.PotTop(index), count: 4, scale: 0.6f);
    }

    void GrowAll(bool ripe)
    {
        for (var i = 0; i < OpenPots; i++)
        {
            // Planted pots keep their seed, and empty ones go through Seed.All in turn. Unripe
            // plants get i % Days, which stays below Days: with 3 days, pots 0 to 3 get 0, 1, 2,
            // 0.
            var seed = Seed.Of(Beds[i].seed) ?? Seed.All[i % Seed.All.Length];
            (Beds[i].seed, Beds[i].grown, Beds[i].wateredDay) = (seed.Id, ripe ? seed.Days : i % seed.Days, State.Day);
        }
        State.MarkDirty();
        Refresh(animate: true);
    }

    void WaterAll()
    {
        Sounds.Click();
        // Passes in all open pots, as Water itself picks out the thirsty ones.
        if (!Water(Enumerable.Range(0, OpenPots))) Hud.ToastNow(Tr.Get("Saksılar bugün suya kandı"));
    }

    /// <summary>Waters some pots; false: none was thirsty.</summary>
    public bool Water(IEnumerable<int> pots)
    {
        // Has to be asked before the loop, which writes today into the pots and would make the
        // answer false each time.
        var firstToday = !OpenBeds.Any(pot => Pots.Stage(pot) >= 0 && pot.wateredDay == State.Day);
        // Copied into an array first, because `pots` may be a lazy query such as Thirsty, whose
        // answer changes while the loop waters.
        int[] dry = [.. pots.Where(index => Pots.Thirsty(Beds[index], State.Day))];
        if (dry.Length == 0) return false;
        foreach (var index in dry)
        {
            Beds[index].wateredDay = State.Day;
            window.Water(index);
        }
        State.MarkDirty();
        Refresh(animate: false);
        if (firstToday) Shop.Report(Deeds.WaterPots);
        return true;
    }

    // Done as a morning's routine ----------------------------------------------------------------------------------------

    public int Ripe => OpenBeds.Count(pot => Pots.Stage(pot) == Pots.RipeStage);
    /// <summary>
    /// Gives 0 when pot 0 is ripe and also when none is, so Ripe has to be asked as well.
    /// </summary>
    public int FirstRipe => Enumerable.Range(0, OpenPots).FirstOrDefault(index => Pots.Stage(Beds[index]) == Pots.RipeStage);
    /// <summary>How many pots hold a plant that isn't ripe yet.</summary>
    public int Sprouts => OpenBeds.Count(pot => Pots.Stage(pot) is >= 0 and < Pots.RipeStage);
    public IEnumerable<int> Thirsty => Enumerable.Range(0, OpenPots).Where(index => Pots.Thirsty(Beds[index], State.Day));
    public Vector3 PotTop(int index) => window.PotTop(index);
    public bool Pouring => window.Busy;
    public Vector3 Can => window.Can;

    /// <summary>Lets one pot ripen a day sooner: of these the one that has the longest way to go.</summary>
    public void Hasten(IEnumerable<int> pots)
    {
        // Empty pots are left out here, which DaysLeft relies on, since it takes for granted that
        // the pot has a seed.
        var growing = pots.Where(index => Seed.Of(Beds[index].seed) != null && Pots.Stage(Beds[index]) < Pots.RipeStage);
        // The cast to int? lets "none found" come out as null instead of as pot 0. Sorting keeps
        // the order of equals, so with 1, 3 and 3 days left the first of the two threes is chosen.
        if (growing.OrderByDescending(DaysLeft).Cast<int?>().FirstOrDefault() is not { } slowest) return;
        Beds[slowest].grown++;
        State.MarkDirty();
        Refresh(animate: true);
        WorldFx.Leaves(window.PotTop(slowest), count: 6, scale: 0.7f);
        Hud.Toast(Tr.F("{0} bir gün erken büyüdü", Seed.Of(Beds[slowest].seed)));
    }

    int DaysLeft(int index) => Seed.Of(Beds[index].seed)!.Days - Beds[index].grown;

    void Tell(int index, Seed seed)
    {
        // With 1 of 4 days grown, 3 are left and the card's bar stands at 0.25. The cast to float
        // further down keeps the division from ending at 0.
        var (pot, left) = (Beds[index], seed.Days - Beds[index].grown);
        var watered = pot.wateredDay == State.Day;
        Card.Show(() => Shop.ScreenPoint(window.PotTop(index)), seed.Name, Tr.F("{0} gün kaldı", left), pot.grown / (float)seed.Days,
            Status(), fresh: watered, Tr.F("{0} avuç · avucu {1}", seed.Bunches, Money.Format(seed.Cents)),
            Tr.Get("Olgunlaşınca topla: tezgâhın yanındaki sepete gider, kasaya uğrayan alır."), basket.Node.Active ? TellBasket : null);

        string Status()
        {
            if (!watered) return Tr.Get("Su ister: saksıya dokun, sula");
            // With one day left and water given, the next growth ripens the plant, the same
            // reckoning as in TellTomorrow.
            return Tr.Get(left > 1 ? "Bugün sulandı · yarın büyür" : "Bugün sulandı · yarın toplanır");
        }
    }

    void Pick(int index, Seed seed)
    {
        // A full basket turns the pick away before anything has changed, so the plant stays ripe
        // in its pot.
        if (State.Data.basket >= Sprigs.Most)
        {
            Sounds.Error();
            basket.Nudge();
            Hud.ToastNow(Tr.Get("Sepet dolu: kasadaki müşteriler aldıkça yer açılır"));
            return;
        }
        var pot = Beds[index];
        (pot.seed, pot.grown) = ("", 0);
        // With room for 2 and a seed that gives 3, two go into the basket and the third is lost,
        // as the pot is already cleared. The Max counts a total below 0 as empty.
        var bunches = Math.Min(seed.Bunches, Sprigs.Most - Math.Max(0, State.Data.basket));
        Sprigs.Add(Bunches, seed.Id, bunches);
        // The total and the list Bunches change together, as the limit is checked on the total and
        // the basket is drawn from the list.
        State.Data.basket = Math.Max(0, State.Data.basket) + bunches;
        State.MarkDirty();
        State.MarkCozyDirty();

        Sounds.Work.Snip();
        Haptics?.Play(HapticType.Medium);
        WorldFx.Leaves(window.PotTop(index), seed.Leaf, 7, 0.7f, accent: seed.Fruit ?? default);
        // Draws only the window. A full Refresh would show the bunches in the basket before they
        // have flown there.
        window.Show(OpenPots, Beds, State.Day);
        var step = 0;
        // Has to come before FlyIn, which skips the flight when the basket is switched off.
        basket.Node.Active = true;
        basket.FlyIn(window.PotTop(index), seed, bunches, () => Sounds.Place(PlaceSound.Soft, step++), () =>
        {
            Refresh(animate: true);
            Sounds.Pickup();
            // The basket's tag starts its 6 seconds with the Refresh above, so after 7 it is out
            // of the picture.
            Shop.Later(GardenBasket.TagSeconds + 1, () => Remember(seed));
        });
        // Read after Sprigs.Add, so the new bunches are included: 2 lying there and 3 picked make
        // 5.
        var alike = Bunches.Find(lying => lying.product == seed.Id)?.units ?? bunches;      // another plant's price differs
        if (!State.Seen(basketTold[^1]))
            Hud.ToastNow(Tr.F("{0} toplandı: {1} avuç sepette · avucu {2}", seed, alike, Money.Format(seed.Cents)));
        Shop.Report(Deeds.Harvest);
        TellBasketOnce();
    }

    // With a photograph of the basket, where it lies by now and no number hangs any more.
    void Remember(Seed seed)
    {
        var there = new PhotoSubject(basket.Node.Position, Size: PhotoSubject.SmallSize);
        Shop.Diary.Write("first_harvest", Tr.F("Bahçeden ilk {0}! Kokusunu herkesten önce ben aldım.", seed), seed.Id, at: there);
    }
}
