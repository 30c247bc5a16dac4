/// <summary>A picture of each station of a day: each step of the guide, each mode, each card, each step of a payment,
/// once the view has come to rest.
/// With `--every 20` also one each so many seconds, as somebody sees it who looks over the player's shoulder.</summary>
sealed class Tour(PictureHost host, string folder, ShopRobot robot, int every)
{
    const int Settled = 30;                                               // frames until a station is seen
    const int Patience = 600;                                             // frames until whoever is expected at the till stands there

    // Buttons that tell the phone's cards from others.
    static readonly string[] phoneCards = ["Accept", "GiveUp", "Quick"];

    readonly HashSet<string> seen = new(StringComparer.Ordinal);
    string last = "";
    int since, waited, glances;

    public int Pictures => seen.Count;

    public void Look()
    {
        if (robot.Shop is not { Alive: true } shop) return;
        var station = Station(shop);
        if (every > 0 && Time.Now > glances * every) host.Take(folder, $"{glances++ * every:00000}-{station}");
        waited = station == last ? waited + 1 : 0;
        since = station == last && (!Awaited(shop) || waited > Patience) ? since + 1 : 0;
        last = station;
        if (since < Settled || station == "open-Roam" && Bare(shop) || !seen.Add(station)) return;
        host.Take(folder, $"{seen.Count:00}-{station}");
    }

    // The doors have just opened: the first shoppers are still on their way.
    static bool Bare(ShopDirector shop) => shop.People.Shoppers.Count(one => one.Node.Position.Z < -0.5f) < 2;

    static bool Awaited(ShopDirector shop) =>
        shop.Mode == ShopMode.Till && shop.Till is { Alive: true, Thanks.Lasts: false, Payment.Step: PayStep.None, Sale.Total: 0 } till
            && (!till.Serving.Alive || till.Belt.Count == 0);

    static string Station(ShopDirector shop)
    {
        if (shop.InMenu) return GameLifetimeScope.Current!.Resolve<IUIService>()!.IsAnyPopupOpen ? "gifts" : "title";
        var place = shop.Mode == ShopMode.Till ? $"Till-{shop.Till.Payment.Step}" : shop.Mode.ToString();
        if (shop.Hud.ModalOpen) place += "-card" + Array.Find(phoneCards, name => shop.Hud.ShownControl(name) != null);
        else if (shop.Mode == ShopMode.Window) place += $"-{(int)(DayClock.HourAt(shop.Day.Fraction)):00}";
        else if (shop.Mode == ShopMode.Roam && shop.Phone.Ringing) place += "-ring";
        else if (shop is { Mode: ShopMode.Roam, Phone.Order: { } order })
            place += shop.Phone.CrateReady ? "-crate" : Stage(order);
        if (shop.Guide.FirstDay is { Active: true, Step: var step }) return $"{step}-{place}";
        return $"{Hour(shop.Day)}-{place}";
    }

    static string Stage(PhoneOrderSave order)
    {
        if (order.Complete) return "-packing";
        return order.Packed > 0 ? "-picking" : "-order";
    }

    static string Hour(ShopDay day)
    {
        if (day.AfterHours) return "evening";
        return day.Prepping ? "morning" : "open";
    }
}
