/// <summary>`tills out/`: the player serves at every till of a grown shop, by card and in cash:
/// a picture of each step, and of the praise for quick hands.
/// `tills out/ aside`: the first two seconds after the player has stepped up to a cashier's till.
/// `tills out/ postman`: what the postman says there, in each view of the player's.
/// `tills out/ evening` does so in the lamps' light, `rain` in the rain, `spill` with something on the floor,
/// `tills out/ 0` at the main till only; with `--new` in the shop of the first day.</summary>
sealed class TillFilm
{
    const double MostWaitSeconds = 240;                                   // seconds, for each payment
    const float EveningPart = 0.88f;                                      // of the day
    // Seconds until the view is at rest.
    static readonly (string Step, double After)[] steps =
    [
        ("scan", 2), ("Offer", 0.7), ("Swipe", 1), ("Keypad", 1), ("Change", 1), ("thanks", 1.25),
    ];

    readonly PictureHost host;
    readonly string folder;
    readonly ShopDirector shop;
    readonly ShopRobot robot;
    readonly Hands hands;
    readonly HashSet<string> taken = [];
    string name = "";
    Checkout till = null!;
    bool paid;

    TillFilm(PictureHost host, string folder, GrownShop? grown, string[] only)
    {
        (this.host, this.folder) = (host, folder);
        robot = host.Play(grown?.WithTills(), out hands, staffed: grown != null && only.Contains("aside"), grows: grown == null);
        shop = robot.Shop;
        if (!robot.Until(() => shop.Day.Trading && shop.Day.Seconds > 20 && shop.Guide.FirstDay is not { Active: true }, 900)) return;
        if (only.Contains("aside"))
        {
            StepUp();
            return;
        }
        if (only.Contains("postman"))
        {
            foreach (var step in (PayStep[])[PayStep.Offer, PayStep.Swipe, PayStep.Change]) Post(step);
            return;
        }
        if (only.Contains("evening"))
        {
            shop.Day.GoOn(shop.Day.Length * EveningPart, shop.Sales.Served, 0);
            shop.Clock.Jump(open: true);
            if (!shop.Lamps.On) shop.Lamps.Toggle();
        }
        if (only.Contains("rain")) shop.Rain.LetFall(true);
        if (only.Contains("spill")) robot.Until(() => shop.Spills.TryOne(), MostWaitSeconds);
        foreach (var one in shop.Tills.All.ToArray())
        {
            var post = $"{shop.Tills.Posts.Of(one)}";
            if (only.Any(word => word.Length == 1) && !only.Contains(post)) continue;
            till = one;
            foreach (var cash in (bool[])[false, true]) Sell(post, cash);
        }
    }

    void StepUp()
    {
        (till, name) = (shop.MainTill, "aside");
        if (!robot.Until(() => shop is { Mode: ShopMode.Roam, Hud.ModalOpen: false } && shop.Hiring.Crew!.CashierAt(till) != null, MostWaitSeconds)) return;
        shop.TillView.Enter(till, fromShelf: false);
        for (var tenth = 0; tenth <= 20; tenth += 4)
        {
            host.Take(folder, $"{name}-{tenth / 10}.{tenth % 10}");
            taken.Add($"{name}{tenth}");
            hands.Wait(0.4);
        }
    }

    // The player waits with the payment until he has come in and speaks.
    void Post(PayStep step)
    {
        (till, name) = (shop.MainTill, "postman");
        robot.Until(() =>
        {
            till.Payment.Forced = step == PayStep.Change ? PayMethod.Cash : PayMethod.Card;
            if (shop is { Mode: ShopMode.Roam, Hud.ModalOpen: false } && till.Line.Waiting > 0) shop.TillView.Enter(till, fromShelf: false);
            return shop.Mode == ShopMode.Till && till.Payment.Step == step && !shop.Mail.PostmanComes;
        }, MostWaitSeconds);
        shop.Mail.SendPostman();
        for (var waited = 0.0; waited < MostWaitSeconds && shop.Mail.AtCounter?.Node.Child(HeadSigns.Speech) == null; waited += 0.1) hands.Wait(0.1);
        hands.Wait(0.5);
        Take($"{step}");
    }

    public static int Photograph(string folder, int seed, GrownShop? grown, string[] only)
    {
        using var host = new PictureHost(1920, 1080, seed);
        return new TillFilm(host, folder, grown, only).taken.Count > 0 ? 0 : 1;
    }

    void Sell(string post, bool cash)
    {
        name = $"till{post}-{(cash ? "cash" : "card")}";
        paid = false;
        till.Sale.Paid += Paid;
        till.Streak.Ended += Praised;
        robot.Until(() =>
        {
            till.Payment.Forced = cash ? PayMethod.Cash : PayMethod.Card;
            if (shop.Mode == ShopMode.Roam && !shop.Hud.ModalOpen && till.Line.Waiting > 0) shop.TillView.Enter(till, fromShelf: false);
            else if (shop.Mode == ShopMode.Till && shop.Till != till) shop.Modes.Leave();
            return Look();
        }, MostWaitSeconds);
        till.Sale.Paid -= Paid;
        till.Streak.Ended -= Praised;
    }

    void Paid(Shopper shopper, int cents) => paid = true;
    void Praised(int length, Vector3 at) => Tween.After(0.5f, () => Take("praise"), till).Real();

    string Step()
    {
        if (till.Payment.Step != PayStep.None) return till.Payment.Step.ToString();
        return till is { Belt.Count: > 1, Sale.Total: > 0 } ? "scan" : "";
    }

    // Between two touches of the player. True: this sale is over.
    bool Look()
    {
        if (shop.Mode != ShopMode.Till || shop.Till != till || shop.Hud.ModalOpen) return false;
        var now = paid ? "thanks" : Step();
        paid = false;
        var at = Array.FindIndex(steps, step => step.Step == now);
        if (at < 0 || taken.Contains($"{name}-{now}")) return false;
        if (now == "Change" && till.Cash.Tray == 0) return false;
        hands.Wait(steps[at].After);
        Take(now);
        return now == "thanks";
    }

    void Take(string step)
    {
        if (shop.Mode == ShopMode.Till && shop.Till == till && taken.Add($"{name}-{step}")) host.Take(folder, $"{name}-{Math.Max(0, Array.FindIndex(steps, known => known.Step == step))}-{step}");
    }
}
