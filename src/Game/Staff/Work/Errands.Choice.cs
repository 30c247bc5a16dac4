namespace Pennyway;

// Which errand a stocker takes next: the most that people miss, for the least time.
partial class Errands
{
    const float EmptyWorth = 1.5f;                                        // more than 1 for each item, in a bare compartment
    const float LowWorth = 0.6f;                                          // more than 1 for each item, in a low compartment
    const float NewWorth = 1.5f;                                          // more than 1 for each item, of goods without a place
    const float LaterStops = 0.5f;                                        // what an item counts that goes to a further compartment
    const float EmptiedWorth = 0.25f;                                     // for each item when the last box goes
    const float PileSeconds = 1.2f;                                       // picking a box up and turning round
    const float SmallTrip = 8;                                            // seconds of a way beyond which small gaps wait
    const float NearPile = 3;                                             // metres from the pile, likewise
    const float PatienceMost = 20;                                        // seconds of idleness before small gaps are filled all the same
    const float PatienceLeast = 6;                                        // seconds of idleness before the most careful fill small gaps
    const float CrowdedSeconds = 3;                                       // seconds lost where somebody stands
    const float ShoulderSeconds = 1.5f;                                   // seconds lost beside somebody
    const float ShoulderWithin = 1.5f;                                    // metres: so near is beside
    const float LiftSeconds = 6;                                          // for a ride
    const float OffHomeSeconds = 8;                                       // more, elsewhere, while the own storey has bare shelves
    const float AskEvery = 0.25f;                                         // seconds between two looks for work while something can wait
    const float BaristaFirstSeconds = 20;                                 // seconds that bare pastry shelves are left to the barista
    const float TwiceAsGood = 2;                                          // that an errand must be to change to it on the way

    // What stood in the way at the last search.
    struct Tally { public int Work, Mine, Player, Claimed, Barista, Aside, Unreachable, Later, Far; }

    /// <summary>The errand that a stocker does next, or why there is none.</summary>
    public Errand? Next(Carrier carrier, out Idleness idle)
    {
        Refresh();
        var tally = new Tally { Far = -1 };
        var best = Best(carrier, ref tally) ?? Relabelled(carrier);
        idle = best != null || tally.Later > 0 ? default : Explain(carrier, tally);
        return best;
    }

    /// <summary>Whether somebody who stands by has a reason to get going.
    /// Asked often, so it answers from the last look as long as that holds.</summary>
    public bool Waits(Carrier carrier)
    {
        if (!room.Stocking) return false;
        Refresh();
        if (carrier.FoundNothingAt == Look || Time.Now < carrier.AsksAgainAt) return false;
        carrier.AsksAgainAt = Time.Now + AskEvery;
        var tally = new Tally { Far = -1 };
        if (Best(carrier, ref tally) != null) return true;
        carrier.Idle = tally.Later > 0 ? default : Explain(carrier, tally);
        if (tally.Later == 0) carrier.FoundNothingAt = Look;
        return false;
    }

    /// <summary>Whether there is a bare compartment worth leaving a trip for that only tops something up.</summary>
    public bool Better(Carrier carrier)
    {
        var trip = carrier.Trip;
        if (trip.Kind is not (ErrandKind.TopUp or ErrandKind.Small)) return false;
        Refresh();
        if (trip.Weighed == Look) return false;
        trip.Weighed = Look;
        var tally = new Tally();
        return Best(carrier, ref tally) is { Kind: ErrandKind.Empty } best && best.Score >= TwiceAsGood * trip.Score;
    }

    Errand? Best(Carrier carrier, ref Tally tally)
    {
        var (here, post) = (ShopFloors.At(carrier.Node.Position.Y), room.FloorOf(carrier.Data));
        var patient = !Shop.Day.AfterHours && carrier.IdleSeconds < Patience(carrier.Data);
        var home = UrgentHome(carrier, post);
        Errand? best = null;
        foreach (var row in rows)
        {
            var (section, product, floor, _) = row;
            if (!section.Alive || section.Product != product || !section.HasRoom || post >= 0 && floor != post) continue;
            if (!Theirs(carrier, product) && !LeftBare(section))
            {
                if (section.StockedByPlayer || carrier.Data.role != StaffRole.Stocker) continue;
                tally.Work++;
                tally.Barista++;
                continue;
            }
            tally.Work++;
            var (known, stock) = (goods[product], Unspoken(product, carrier));
            var takes = stock < 1 ? 0 : FreeRoom(section, carrier);
            if (section.StockedByPlayer) tally.Mine++;
            else if (PlayerAt(section.Unit) || section.BeingStocked) tally.Player++;
            else if (takes < 1) tally.Claimed++;
            else if (IsPutAside(section) || IsPutAside(known)) tally.Aside++;
            else if (!Reachable(here, ShopFloors.Of(product)) || !Reachable(ShopFloors.Of(product), floor))
            {
                tally.Unreachable++;
                tally.Far = floor;
            }
            else Prefer(ref best, Weigh(carrier, row, known, takes, stock, patient, away: home >= 0 && floor != home, ref tally));
        }
        foreach (var product in waiting)
            if (Theirs(carrier, product)) Prefer(ref best, NewGoods(carrier, product, here, post));
        return best;
    }

    static void Prefer(ref Errand? best, Errand? other)
    {
        if (other is { } errand && (best == null || errand.Score > best.Value.Score)) best = errand;
    }

    // The storey that comes first for this one, while bare shelves wait there; −1: none.
    int UrgentHome(Carrier carrier, int post)
    {
        var home = post < 0 && carrier.Data.role == StaffRole.Stocker ? HomeOf(carrier.Data) : post;
        return home >= 0 && urgent[home] > 0 ? home : -1;
    }

    // Whether the barista has left a compartment bare for too long, and stockers may fill it.
    bool LeftBare(Section section) =>
        shelves.GetValueOrDefault(section) is { BareSince: >= 0 } shelf && Time.Now - shelf.BareSince >= BaristaFirstSeconds;

    // The barista shelves what came out of the oven, the stockers everything else.
    bool Theirs(Carrier carrier, ProductDefinition product) =>
        carrier.Data.role == StaffRole.Barista ? product.Baked : !product.Baked || !room.BaristaShelves;

    Errand? Weigh(Carrier carrier, in Row row, Known known, int takes, int stock, bool patient, bool away, ref Tally tally)
    {
        var (section, product, floor, near) = row;
        var kind = KindOf(section, takes);
        var load = Math.Min(BoxOf(product), stock);
        takes = Math.Min(takes, load);
        var further = Math.Max(0, Math.Min(load, known.RoomByStorey[floor]) - takes);
        var total = takes + further;
        var seconds = Seconds(carrier, product, section);
        if (kind == ErrandKind.Small || kind == ErrandKind.TopUp && total < 2)
        {
            kind = ErrandKind.Small;
            if (patient && seconds > SmallTrip && carrier.Self.Flat(room.PileAt(ShopFloors.Of(product))) > NearPile)
            {
                tally.Later++;
                return null;
            }
        }
        var bonus = kind switch { ErrandKind.Empty => EmptyWorth, ErrandKind.Low => LowWorth, _ => 0 };
        var emptied = total >= stock ? EmptiedWorth * total : 0;
        near = Math.Clamp(near, 0, Math.Max(0, BoxGoods - total));
        var worth = (1 + bonus + known.Demand) * takes + (1 + known.Demand) * LaterStops * further + LaterStops * near + emptied;
        var detour = away ? OffHomeSeconds : 0;
        var lasts = seconds + detour + carrier.PlaceSeconds * (total + near) + Shoulders(section, carrier);
        return new(section, product, kind, worth / Math.Max(1, lasts), total);
    }

    // What others are bringing counts as there. A bare front row is low, whatever waits behind it.
    static ErrandKind KindOf(Section section, int takes)
    {
        var there = Math.Max(GoodsIn(section), section.Capacity - takes);
        if (there == 0) return ErrandKind.Empty;
        var fill = there / (float)Math.Max(section.Capacity, 1);
        var front = (section.Visible + section.Incoming) / (float)Math.Max(section.VisibleSlots, 1);
        if (there == GoodsIn(section)) fill = Math.Min(fill, front);
        if (there < 2 || fill < LowFill) return ErrandKind.Low;
        return takes >= WorthTheWay(section) ? ErrandKind.TopUp : ErrandKind.Small;
    }

    static float Patience(StaffSave member) => PatienceMost - (PatienceMost - PatienceLeast) * (member.care - 1) / 4f;

    float Seconds(Carrier carrier, ProductDefinition product, Section section)
    {
        var (here, pile) = (carrier.Node.Position, room.PileAt(ShopFloors.Of(product)));
        var way = Crowd.Flat(pile - here).Length() + Crowd.Flat(section.Node.Position - pile).Length();
        var rides = (ShopFloors.At(here.Y) != ShopFloors.Of(product) ? 1 : 0) + (ShopFloors.Of(product) != section.Unit.Floor ? 1 : 0);
        return PileSeconds + way / Math.Max(carrier.Self.Pace, 0.5f) + rides * LiftSeconds;
    }

    // Two stockers side by side stand in each other's way.
    float Shoulders(Section section, Carrier carrier)
    {
        var lost = 0f;
        foreach (var colleague in room.Workers)
        {
            if (colleague is not { Alive: true, Job: Carrier { Trip.UnderWay: true } other, Target: { Alive: true } target }
                || other == carrier || target.Unit.Floor != section.Unit.Floor)
                continue;
            if (target == section) return CrowdedSeconds;
            if (MathF.Abs(target.Node.Position.X - section.Node.Position.X) < ShoulderWithin) lost = ShoulderSeconds;
        }
        return lost;
    }

    // Why there is nothing -----------------------------------------------------------------------------------------------

    Idleness Explain(Carrier carrier, in Tally tally)
    {
        if (tally.Work > 0)
            return tally switch
            {
                { Aside: > 0 } => new(IdleWhy.SetAside),
                { Unreachable: > 0 } => new(IdleWhy.OutOfReach, Floor: tally.Far),
                { Claimed: > 0 } => new(IdleWhy.Colleagues),
                { Barista: > 0 } => new(IdleWhy.Barista),
                { Player: > 0 } => new(IdleWhy.PlayerUnit),
                _ => new(IdleWhy.Mine),
            };

        var (post, gap, inHands, elsewhere) = (room.FloorOf(carrier.Data), false, false, false);
        for (var i = 0; i < Units.Count; i++)
        {
            var unit = Units[i];
            for (var j = 0; j < unit.Sections.Count; j++)
            {
                var section = unit.Sections[j];
                if (section is not { StockedByPlayer: false, HasRoom: true }) continue;
                if (post >= 0 && unit.Floor != post) elsewhere |= Piled(section.Product!) > 0;
                else (gap, inHands) = (true, inHands || section.Product == Shop.State.HeldProduct);
            }
        }
        if (elsewhere) return new(IdleWhy.OnlyFloor, Floor: post);
        if (Unplaced(post) is { } product) return new(IdleWhy.NoShelf, product);
        if (!gap) return new(IdleWhy.Full);
        if (inHands) return new(IdleWhy.InHands);
        var cover = CoverOf(post);
        return post < 0 ? new(IdleWhy.NoBoxes, Cover: cover) : new(IdleWhy.FloorEmpty, Floor: post, Cover: cover);
    }

    // Whether anybody will order what the shelves lack.
    Cover CoverOf(int post)
    {
        var clerk = Shop.Buyers.ClerkOrders;
        var best = Cover.Enough;
        for (var i = 0; i < Units.Count; i++)
        {
            var unit = Units[i];
            if (post >= 0 && unit.Floor != post) continue;
            for (var j = 0; j < unit.Sections.Count; j++)
            {
                if (unit.Sections[j] is not { Product: { } product, StockedByPlayer: false }) continue;
                if (Shop.Stock.PlanOf(product) is not { DueClerk: true } plan) continue;
                var late = Shop.Buyers.ClerkLate && !plan.SoldOutMissed;
                if (!late && !clerk) return Cover.Nobody;
                if (!late) best = Cover.Clerk;
                else if (best == Cover.Enough) best = Cover.Evening;
            }
        }
        return best;
    }
}

/// <summary>Why a stocker has nothing to do. `Cover`: who will order what is missing.</summary>
public readonly record struct Idleness(IdleWhy Why, ProductDefinition? Product = null, int Floor = -1, Cover Cover = Cover.Nobody);

/// <summary>What keeps a stocker from working.</summary>
public enum IdleWhy
{
    None, Full, NoBoxes, FloorEmpty, OnlyFloor, NoShelf, InHands, Mine, PlayerUnit, Colleagues, SetAside, OutOfReach, Barista,
}

/// <summary>Who sees to goods that are running out.</summary>
public enum Cover { Nobody, Clerk, Evening, Enough }
