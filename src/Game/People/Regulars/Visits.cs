namespace Pennyway;

/// <summary>Which of the shop's friends come today, and when.</summary>
public sealed class Visits(ShopDirector shop) : Feature(shop)
{
    // Shares of the day
    const float FirstVisit = 0.06f;
    const float LastVisit = 0.65f;
    const float LatestVisit = 0.9f;
    const float SoonestAfter = 0.03f;                                     // after a day goes on, for whoever should have come by then
    const float LatestAfter = 0.15f;                                      // after a day goes on, at most
    const string FaceKey = "face_";                                       // seen, with the id: they were here once

    readonly List<RegularDefinition> planned = [];                        // for the whole day
    readonly List<(RegularDefinition Regular, float At)> due = [];        // still to come
    readonly List<RegularDefinition> untold = [];                         // in the shop, and named once they stand at a till

    public int ToCome => due.Count;

    public void Plan()
    {
        due.Clear();
        untold.Clear();
        Shop.Regulars.PlanDay(State.Day, Progress.Level, planned);
        foreach (var regular in planned) due.Add((regular, Dice.Free.Range(FirstVisit, LastVisit)));
        Sort();
    }

    /// <summary>Whether a regular is in the shop, or on the way today.</summary>
    public bool Comes(RegularDefinition regular) =>
        due.Exists(visit => visit.Regular == regular) || People.Shoppers.Any(shopper => shopper.Regular == regular);

    /// <summary>Lets no more friends come, because the doors are closed for today.</summary>
    public void NoMore() => due.Clear();

    // A favourite that is there, or else anything; what they asked the shop to keep only if there is nothing else.
    ProductDefinition? OnShelf(RegularDefinition regular)
    {
        var kept = Shop.Regulars.RequestOf(regular).Product;
        var there = Grid.Units.Where(static unit => unit.Floor == 0).SelectMany(static unit => unit.Sections)
            .Where(static section => section is { Count: > 0, IsLane: false }).Select(static section => section.Product!).ToArray();
        var others = Array.FindAll(there, good => good != kept);
        return Array.Find(others, regular.Likes) ?? others.FirstOrDefault() ?? there.FirstOrDefault();
    }

    public override void Step()
    {
        Tell();
        while (Shop.Day.Trading && due.Count > 0)
        {
            var (regular, at) = due[0];
            if (Shop.Day.Fraction < at || People.Crowd > People.MostShoppers) return;
            due.RemoveAt(0);
            if (Shop.Phone.Order?.caller == regular.Id && !Expected(regular)) continue;       // at home, waiting for the rider
            untold.Add(regular);
            // who comes for what they asked for finds something to pay, and gets it at the till
            People.Arrivals.SpawnRegular(regular, Expected(regular) ? OnShelf(regular) : null);
        }
    }

    void Tell()
    {
        if (untold.Count == 0) return;
        for (var i = 0; i < Shop.Tills.All.Count; i++)
        {
            if (Shop.Tills.All[i].Serving is not { Alive: true, Regular: { } regular } || !untold.Remove(regular)) continue;
            if (Shop.Regulars.Met(regular) || !State.Once(FaceKey + regular.Id) || Shop.Guided) continue;
            Hud.ToastLater(Tr.F("Yeni bir yüz: {0}", regular.Name));
        }
    }

    /// <summary>Notes who has been here today.
    /// Who still shops or stands in line comes again after a restart, which empties the shop.</summary>
    public override void Keep(ShopDaySave day)
    {
        foreach (var regular in planned)
            if (!due.Exists(visit => visit.Regular == regular) && !Shops(regular) && !day.regularsVisited.Contains(regular.Id))
                day.regularsVisited.Add(regular.Id);
    }

    /// <summary>Whether a regular is in the shop, and hasn't paid.</summary>
    public bool Shops(RegularDefinition regular) =>
        People.Shoppers.Any(shopper => shopper is { Alive: true, Paid: false } && shopper.Regular == regular);

    /// <summary>Plans the rest of a day anew: whoever has been here doesn't come again, unless they still come for what they asked for;
    /// whoever should have come by now comes soon.</summary>
    public override void Resume(ShopDaySave day)
    {
        due.RemoveAll(visit => day.regularsVisited.Contains(visit.Regular.Id) && !Expected(visit.Regular));
        var share = day.dayTime / Shop.Day.Length;
        float soon = share + SoonestAfter, late = MathF.Max(share + LatestAfter, LastVisit);
        for (var i = 0; i < due.Count; i++)
            if (due[i].At < soon) due[i] = (due[i].Regular, MathF.Min(Dice.Free.Range(soon, late), LatestVisit));
        Sort();
    }

    bool Expected(RegularDefinition regular) => Shop.Regulars.RequestOf(regular) is ({ }, _, var due) && due == State.Day;

    void Sort() => due.Sort(static (one, other) => one.At.CompareTo(other.At));
}
