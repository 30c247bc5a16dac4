namespace Pennyway;

/// Guests who stay at the café's tables: who gets a place, what the counter charges for it, the tips, and the tables that must be cleared.
public sealed class CafeTables(MarketDirector shop) : Feature(shop)
{
    const float Stays = 0.8f;                                             // chance that a guest eats here …
    const float RegularStays = 0.9f;                                      // … and that a regular does
    const int CrowdShare = 3;                                             // one in so many shoppers sits at most …
    const int MostSeated = 8;                                             // … and so many guests in all
    const int Few = 2;                                                    // guests, without whom the room would look deserted
    const float FewSitOn = 30;                                            // seconds longer than others
    const int FewPlaces = 6;                                              // are left when a janitor comes up for the tables
    const float Elbow = 0.5f;                                             // metres between two chairs
    const float HeadAir = 0.08f;                                          // metres between two heads as the player sees them
    const float TightSeat = 12;                                           // metres that a guest rather walks than sits where it is tight
    const float Watched = 20;                                             // metres that a guest comes farther to sit where the player looks
    const float Company = 8;                                              // metres farther to join who sits alone, or to avoid several
    const int UnitXp = 3;                                                 // points for each thing sold
    const int JanitorXp = 2;                                              // points for each table cleared
    const int TipStep = 5;                                                // cents
    const int LeastTip = 25;                                              // cents
    const float TipShare = 0.08f;                                         // of the bill
    const float TipComfort = 1.25f;                                       // times as much for each comfort of the table
    const float PullEach = 0.04f;                                         // more people come for each table …
    const float PullMost = 1.3f;                                          // … up to so many times as many
    const float NoonFrom = 0.1f;                                          // of the day: from when on people come up to eat …
    const float NoonTo = 0.5f;                                            // … until when …
    const float TeaTo = 0.8f;                                             // … and until when for tea, where hardly anybody sits
    const int Leaving = 1;                                                // whose places will be free by then
    const float SoonestGuest = 3;                                         // seconds from one of them to the next, at least …
    const float LatestGuest = 7;                                          // … and at most
    const float LookEvery = 0.5f;                                         // seconds
    const float LeavesEvery = 5;                                          // seconds from one who gets up to the next
    const float Finger = 70;                                              // pixels at least
    const float FingerShare = 0.075f;                                     // of the screen's height

    static readonly Vector3 overTable = new(0, 0.5f, 0);

    readonly List<ProductDefinition> order = [];
    float nextLook, nextGuest, nextLeaves;

    /// Goods paid for at the counter and eaten here: cents and units.
    public event Action<int, int>? Sold;

    /// From the second day on, while the shop sells.
    bool Open => State.Day >= 2 && !Shop.Guided && Shop.Day.Trading && Shop.Cafe.Bar.Alive;

    /// How much more the café draws people who look for a storey.
    public float Pull => Open ? MathF.Min(PullMost, 1 + PullEach * CafeTable.All.Count) : 1;

    /// Who sits takes nobody's place in the shop.
    public override int Places(int crowd) => Seated;

    static int Seated => Count(SeatState.Taken);

    static int Count(SeatState state)
    {
        var count = 0;
        for (var i = 0; i < CafeTable.All.Count; i++) count += CafeTable.All[i].Count(state);      // asked each frame
        return count;
    }

    int MaySit => Math.Clamp(People.MostShoppers / CrowdShare, 1, MostSeated);

    /// Whoever has eaten gets up, one at a time; the last ones sit on a little, for the next to find company. `over`: seconds since then.
    public bool MaySitOn(float over)
    {
        if (Seated <= Few && over < FewSitOn || Time.Now < nextLeaves) return true;
        nextLeaves = Time.Now + LeavesEvery;
        return false;
    }

    public override void Start() => People.Tables = this;

    /// A place for a guest who wants to stay, paid for; null: goes on to the till.
    public SeatPlace? PlaceFor(Shopper guest)
    {
        if (!Open || CafeTable.All.Count == 0 || !guest.Meal.MayStay || guest == Shop.Dogs.Led) return null;
        if (Dice.Free.Value() >= (guest.Regular != null ? RegularStays : Stays)) return null;
        if (FreePlace() is not { } place)
        {
            if (Dice.Free.Value() < 0.4f) People.Say(guest, Tr.Get("Yer yok, paket alayım"), 1.8f);
            return null;
        }
        place.Take(guest);
        Charge(guest, place);
        if (Dice.Free.Value() < 0.3f) People.Say(guest, Tr.Get("Burada yiyeceğim!"), 1.6f);
        return place;
    }

    /// Where the player looks, near the counter, and with somebody to talk to; but there are more tables than one.
    SeatPlace? FreePlace()
    {
        if (Seated >= MaySit) return null;
        var (best, nearest) = (default(SeatPlace), float.MaxValue);
        foreach (var table in CafeTable.All)
        {
            if (table.Wanted || !Grid.Units.Contains(table.Unit)) continue;      // in the player's hands, or soon
            var luck = Dice.Free.Range(-1f, 1f) + Company * Crowding(table) - (People.Limelight.Shows(table.Top) ? Watched : 0);
            foreach (var place in table.Places)
            {
                if (place.State != SeatState.Free) continue;
                var far = luck + MathF.Abs(place.Seat.X - CafeBarModel.CounterX) - 0.5f * place.Seat.Z + (Tight(place) ? TightSeat : 0);
                if (far < nearest) (best, nearest) = (place, far);
            }
        }
        return best;
    }

    /// Somebody who sits alone would like company.
    static int Crowding(CafeTable table)
    {
        var guests = table.Count(SeatState.Taken);
        return guests == 1 ? -1 : guests;
    }

    /// Somebody leans against the same spot, or would hide the face or be hidden.
    bool Tight(SeatPlace place)
    {
        var picture = People.FreeFloor.PictureAt(place.Seat);
        foreach (var table in CafeTable.All)
            foreach (var other in table.Places)
            {
                if (other == place || other.State != SeatState.Taken) continue;
                if (Crowd.Flat(other.Seat - place.Seat).Length() < Elbow || picture.Mingles(place.Seat, other.Seat, HeadAir)) return true;
            }
        return false;
    }

    /// Drinks were paid when they were made; the rest is paid here, without a till.
    void Charge(Shopper guest, SeatPlace place)
    {
        guest.Goods.BasketProducts(order);
        var sum = 0;
        foreach (var product in order)
        {
            sum += guest.Agreed.GetValueOrDefault(product, Shop.Prices.Price(product));
            Shop.Sales.Sold(product);
        }
        place.Bill = sum + (guest is { Order.Served: true, Drink: { } drink } ? Shop.Prices.Price(drink) : 0);
        if (sum > 0)
        {
            Shop.Purse.Earn(sum, MoneyReason.Sale, guest.Node.Position + Walker.Crown);
            Shop.Cafe.Took(sum);
            Shop.Report(Deeds.Takings, sum);
            Shop.Report(Deeds.Sell, order.Count);
            Progress.Add(UnitXp * order.Count);
            Sold?.Invoke(sum, order.Count);
        }
        Shop.Sales.Paid(null, guest, place.Bill);
    }

    public static int TipFor(int bill, int comfort)
    {
        if (bill < 1) return 0;
        return Math.Max(LeastTip, Money.Rounded(bill * TipShare * MathF.Pow(TipComfort, comfort), TipStep));
    }

    /// The guest has eaten and gets up.
    public void Stood(Shopper guest, SeatPlace place)
    {
        var tip = TipFor(place.Bill, place.Table.Unit.Tier);
        Tip(tip, place.Table, MoneyReason.Tip, "+{0} bahşiş", People.Sight.Sees(guest.Node, inShop: false));
        if (tip > 0) Shop.Report(Deeds.Tip);
    }

    /// The first bite.
    public void Tasted(Shopper guest) => Shop.Diary.Write("cafe_first_guest",
        Tr.Get("İlk misafir kafede oturdu, keyifle yedi. Her lokmayı ben saydım."), "role_barista", at: guest.Node.Position);

    void Tip(int cents, CafeTable table, MoneyReason reason, string text, bool seen)
    {
        if (cents < 1) return;
        var at = table.Top + overTable;
        if (seen) Shop.Purse.Earn(cents, reason, table.Top);
        else Shop.Purse.Give(cents, reason);
        Shop.Kept.AddCount(ShopDaySave.CafeTips, cents);
        if (seen) WorldFx.Float(Tr.F(text, Money.Format(cents)), at, new(0.95f, 0.7f, 0.25f), Catalog.Font, 0.8f);
    }

    /// While a place is free somebody comes up for it.
    void Invite()
    {
        nextGuest = Time.Now + Dice.Free.Range(SoonestGuest, LatestGuest);
        if (!People.Arrivals.MayCome) return;
        var (free, coming) = (0, 0);
        foreach (var table in CafeTable.All)
        {
            free += table.Count(SeatState.Free);
            coming += table.Count(SeatState.Taken);
        }
        foreach (var shopper in People.Shoppers)
        {
            if (shopper is not { Paid: false, Wants.Count: > 0 } || ShopFloors.Of(shopper.Wants[0]) != Cafe.Floor) continue;
            (free, coming) = (free - 1, coming + 1);
        }
        if (free + Leaving > 0 && coming < MostSeated + Leaving) People.Arrivals.Spawn(Cafe.Floor);
    }

    // Dirty tables ---------------------------------------------------------------------------------------------------

    public override void Step()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + LookEvery;
        if (Time.Now >= nextGuest && Open && Mealtime) Invite();
        for (var i = 0; i < CafeTable.All.Count; i++)
        {
            var table = CafeTable.All[i];
            foreach (var place in table.Places)
                if (place.State == SeatState.Taken && place.Guest is not { Alive: true, Running: true }) place.Leave(messy: false);
            if (!Shop.Day.Trading && !Shop.Day.Closed) table.Clear();
        }
    }

    bool Mealtime => Shop.Day.Fraction > NoonFrom && Shop.Day.Fraction < (Seated > Few ? NoonTo : TeaTo);

    /// Once each, when the player looks at the café.
    public override bool Hint()
    {
        if (!Open || Shop.ViewFloor != Cafe.Floor) return false;
        if (CafeTable.All.Count == 0)
        {
            if (!State.Once("cafe_seats_hint")) return false;
            Hud.Toast(Tr.Get("Kafe katının ortasına masa koyabilirsin: müşteriler oturup yer"));
            return true;
        }
        if (Shop.Staff.Count(StaffRole.Janitor) > 0 || CafeTable.All.FirstOrDefault(Dirty) is not { } dirty) return false;
        return Shop.Hints.Once("cafe_tap_hint", "Kirli masaya dokun, topla",
            () => dirty.Alive && Dirty(dirty) ? Shop.ScreenPoint(dirty.Top) : null);
    }

    static bool Dirty(CafeTable table) => table.Count(SeatState.Dirty) > 0;

    public override bool Tap(Vector2 at)
    {
        if (!Shop.Roaming) return false;
        var (nearest, reach) = (default(CafeTable), MathF.Max(Finger, FingerShare * Screen.Height));
        foreach (var table in CafeTable.All)
        {
            if (table.Unit.Floor != Shop.ViewFloor || !Dirty(table)) continue;
            var far = MathF.Min(Far(table.Top), Far(table.Sign));
            if (far < reach) (nearest, reach) = (table, far);
        }
        if (nearest != null) Clear(nearest, null);
        return nearest != null;

        float Far(Vector3 point) => View.OnScreen(point) is { } on ? Vector2.Distance(on, at) : float.MaxValue;
    }

    /// A table for a janitor on that storey, or on any once guests hardly find a place.
    public CafeTable? Next(int floor)
    {
        foreach (var table in CafeTable.All)
            if (Dirty(table) && (table.Unit.Floor == floor || Count(SeatState.Free) < FewPlaces)) return table;
        return null;
    }

    /// By the player, or by a janitor.
    public void Clear(CafeTable table, Worker? janitor)
    {
        var seen = table.Unit.Floor == Shop.ViewFloor;
        if (table.Clear(seen ? DishesGo(table, janitor) : null) == 0) return;
        var tip = (5 * Progress.Level + 25 * Dice.Free.Range(4, 9)) / 2f;
        if (janitor.Alive) tip *= Spills.SmileShare(janitor.Data);
        Reward(table, Math.Max(LeastTip, Money.Rounded(tip, TipStep)), janitor, seen);
    }

    /// Into the janitor's tub, or a little way towards the counter.
    Vector3 DishesGo(CafeTable table, Worker? janitor)
    {
        if (janitor.Alive) return janitor.Tools.Tub;
        var way = Shop.Cafe.Bar is { } bar ? Crowd.Flat(bar.MachineTop - table.Top) : Vector3.UnitZ;
        return table.Top + Vector3.Normalize(way) * 0.75f + new Vector3(0, 0.3f, 0);
    }

    void Reward(CafeTable table, int tip, Worker? janitor, bool seen)
    {
        Tip(tip, table, MoneyReason.CafeTable, "Masa toplandı: +{0} bahşiş", seen);
        Shop.Kept.AddCount(ShopDaySave.TablesCleared, 1);
        WorldFx.Twinkle(table.Top + new Vector3(0, 0.12f, 0));
        WorldFx.Bubbles(table.Top, 3);
        if (seen) Sounds.Place(PlaceSound.Glass, 0);
        Shop.Spills.Praise(table.Top);
        Shop.Diary.Write("cafe_first_clear", Tr.Get("İlk masayı topladık. Kırıntılar benim payıma düştü."), "dishes", at: table.Node.Position);
        if (janitor.Alive)
        {
            Shop.Staff.AddXp(janitor.Data, JanitorXp);
            if (State.Once("janitorcleared")) Hud.Toast(Tr.F("{0} masayı topladı: +{1}", janitor.Data.Shown, Money.Format(tip)));
            if (Dice.Free.Value() < 0.25f) People.Say(janitor, Tr.Get("Masa hazır!"), 1.8f);
            return;
        }
        Sounds.Sparkle();
        Haptics?.Play(HapticType.Light);
        Progress.Add(1);
    }

    public override IEnumerable<Finding> Check()
    {
        var seated = new HashSet<Shopper>();
        foreach (var table in CafeTable.All)
            foreach (var place in table.Places)
            {
                if (place.State != SeatState.Taken) continue;
                if (place.Guest is not { Alive: true } guest) yield return new("a seat is kept for somebody who is gone", place.Seat);
                else if (!seated.Add(guest)) yield return new($"{guest.Name} has two seats", place.Seat);
            }
        foreach (var row in State.Stored.units)
        {
            var full = row.sections.Exists(static section => section.count > 0);
            if (full && Grid.KindOf(row) is { IsSeating: true } kind) yield return $"the stored {kind.Id} holds goods";
        }
    }
}
