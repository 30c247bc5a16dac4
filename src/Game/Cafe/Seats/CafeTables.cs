namespace Pennyway;

/// <summary>Guests who stay at the café's tables: who comes up for one, who gets a place, and how long they sit.</summary>
public sealed partial class CafeTables(ShopDirector shop) : Feature(shop)
{
    const float StayChance = 0.8f;                                        // chance that a guest eats here
    const float RegularStayChance = 0.9f;                                 // chance that a regular eats here
    const int ShoppersPerGuest = 3;                                       // at most one in so many shoppers sits
    const int ShoppersPerGuestOnSlow = 4;                                 // on a slow computer
    const int MostSeated = 8;                                             // guests sit at most, however many shoppers there are
    const float PullOfTable = 0.04f;                                      // more people come for each table
    const float MostPull = 1.3f;                                          // times as many people at most, however many tables there are
    const float LookEvery = 0.5f;                                         // seconds

    float nextLook;

    // From the second day on, while the shop sells.
    bool Open => State.Day >= 2 && !Shop.Guided && Shop.Day.Trading && Shop.Cafe.Bar.Alive;

    /// <summary>How much more the café draws people who look for a storey.</summary>
    public float Pull => Open ? MathF.Min(MostPull, 1 + PullOfTable * CafeTable.All.Count) : 1;

    /// <summary>How many more shoppers may be in the shop: whoever sits takes nobody's place there.</summary>
    public override int Places(int crowd) => Seated;

    static int Seated => Count(SeatState.Taken);

    static int Count(SeatState state)
    {
        var count = 0;
        for (var i = 0; i < CafeTable.All.Count; i++) count += CafeTable.All[i].Count(state);      // asked each frame
        return count;
    }

    int MaySit => Math.Clamp(People.MostShoppers / (FrameBudget.Small ? ShoppersPerGuestOnSlow : ShoppersPerGuest), 1, MostSeated);

    public override void Start() => People.Tables = this;

    /// <summary>A place for a guest who wants to stay, paid for; null: goes on to the till.</summary>
    public SeatPlace? PlaceFor(Shopper guest)
    {
        if (!Open || CafeTable.All.Count == 0 || !guest.Meal.MayStay || guest == Shop.Dogs.Led) return null;
        if (Dice.Free.Value() >= (guest.Regular != null ? RegularStayChance : StayChance)) return null;
        if (FreePlace() is not { } place)
        {
            if (Dice.Free.Value() < 0.4f) People.Say(guest, Tr.Get("Yer yokmuş, paket olsun bari"), 1.8f);
            return null;
        }
        place.SeatGuest(guest);
        Charge(guest, place);
        if (Dice.Free.Value() < 0.3f) People.Say(guest, Tr.Get("Paket yapma, burada yiyorum!"), 1.6f);
        return place;
    }

    /// <summary>Writes into the diary that the first guest of all takes a bite.</summary>
    public void NoteFirstGuest(Shopper guest) => Shop.Diary.Write("cafe_first_guest",
        Tr.Get("İlk misafir kafede oturdu, keyifle yedi. Her lokmayı ben saydım."), "cafe_bistro", at: guest.Node.Position);

    public override void Step()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + LookEvery;
        for (var i = 0; i < CafeTable.All.Count; i++)
        {
            var table = CafeTable.All[i];
            foreach (var place in table.Places)
                if (place.State == SeatState.Taken && place.Guest is not { Alive: true, Running: true }) place.Leave(messy: false);
            if (!Shop.Day.Trading) table.Clear();
            else if (table.Dirty && !Shop.Diary.Tells(FirstCleared)) Shop.Photos.TakeAhead(FirstCleared, table.Node.Position);
        }
    }

    /// <summary>Tells each hint of the café once, when the player looks at it.</summary>
    public override bool Hint()
    {
        if (!Open || Shop.ViewFloor != Cafe.Floor) return false;
        if (CafeTable.All.Count == 0)
        {
            if (!State.Once("cafe_seats_hint")) return false;
            Hud.Toast(Tr.Get("Kafe katının ortasına masa koyabilirsin: müşteriler oturup yer"));
            return true;
        }
        if (Shop.Staff.Count(StaffRole.Janitor) > 0) return false;
        if (CafeTable.All.FirstOrDefault(static table => table.Dirty) is not { } dirty) return false;
        return Shop.Hints.Once("cafe_tap_hint", "Kirli masaya dokun, topla",
            () => dirty is { Alive: true, Dirty: true } ? Shop.ScreenPoint(dirty.TopMiddle) : null);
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
