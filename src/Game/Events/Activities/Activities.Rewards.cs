namespace Pennyway;

// What an activity brings, and who is glad of it.
partial class Activities
{
    const int TipBase = 100;                                              // cents
    const int TipALevel = 10;                                             // cents
    const int XpForOne = 2;
    const int SeasonPointsForOne = 5;
    const float NearbyShopper = 9;                                        // metres

    static readonly Color gold = new(0.95f, 0.7f, 0.25f);

    public static int TipFor(int level, float share)
    {
        var tip = Money.Rounded((TipBase + TipALevel * level) * share, Tips.Step);
        return Math.Max(Tips.Step, tip);
    }

    /// <summary>What a picture in the foam and a bell that was rung add to the tip for a drink, in cents.</summary>
    public int TipForCup(Shopper guest, ProductDefinition drink) => latte.Taste(guest, drink) + bell.TipForCup();

    /// <summary>Counts and rewards an activity that has been done.</summary>
    public void Complete(Activity one, float share, Vector3 at)
    {
        Tally.Count(one.Kind);
        Shop.Report(Deeds.DoActivity);
        if (share > 0) Pay(TipFor(Progress.Level, share), at);
        Progress.Add(XpForOne);
        Shop.SeasonStamps.Add(SeasonPointsForOne);
        Haptics?.Play(HapticType.Success);
        Remember();
    }

    public void Pay(int cents, Vector3 at)
    {
        if (cents < 1) return;
        Shop.Purse.Earn(cents, MoneyReason.Activity, at);
        WorldFx.Float(Tr.F("+{0} bahşiş", Money.Format(cents)), at + new Vector3(0, 0.3f, 0), gold, Catalog.Font, 0.8f);
        Tally.tipsToday += cents;
        Tally.tipsEver += cents;
        Remember();
    }

    public void Remember() => State.MarkActivitiesDirty();

    /// <summary>Has shoppers near something clap, and the first one say why.</summary>
    public void Cheer(Vector3 at, int floor, string line, int most)
    {
        foreach (var shopper in People.Shoppers)
        {
            if (most == 0) return;
            if (!IsFree(shopper, floor) || Vector3.Distance(shopper.Node.Position, at) > NearbyShopper) continue;
            People.Say(shopper, line, 1.8f);
            WorldFx.Hearts(shopper.Node.Position + Walker.Crown, Catalog.Heart, 2);
            shopper.Applaud();
            (line, most) = ("", most - 1);
        }
    }

    public Shopper? Nearest(Vector3 at, int floor, float within)
    {
        Shopper? nearest = null;
        foreach (var shopper in People.Shoppers)
        {
            if (!IsFree(shopper, floor)) continue;
            var away = Vector3.Distance(shopper.Node.Position, at);
            if (away < within) (nearest, within) = (shopper, away);
        }
        return nearest;
    }

    static bool IsFree(Shopper shopper, int floor) =>
        shopper is { Alive: true, AtTill: false, Paid: false, Meal.Seat: null } && ShopFloors.At(shopper.Node.Position.Y) == floor;
}
