namespace Pennyway.Robot;

/// <summary>All that the display may show over the shop at the same time,
/// at three times of the day, and what of it lies on something else.</summary>
public static class FullDisplay
{
    public static readonly string[] Times = ["morning", "noon", "pocket", "evening"];

    /// <summary>The shop is in its morning at first; each further time of the day follows on the one before.</summary>
    public static void Fill(ShopDirector shop, string time, Action<double> wait)
    {
        var hud = shop.Hud;
        hud.CloseModal(quiet: true);
        if (time == "pocket")                                             // noon, with all that could wait brought out
        {
            hud.ShownControl("More")!.Get<Button>()!.Click();
            wait(1);
            return;
        }
        if (time == "noon") shop.Day.Open();
        if (time == "evening")
        {
            hud.Bar.StandIn(null);
            foreach (var gone in (string[])["Phone", "PackOffer", "RushPill"]) hud.ShownControl(gone)?.Destroy();
            shop.Day.Close();
            shop.Day.BeginEvening(resumed: false);
        }
        wait(2);
        hud.CloseModal(quiet: true);
        foreach (var button in (NewsAt[])[NewsAt.Tasks, NewsAt.Mail, NewsAt.Season]) hud.Rounds.Set(button, has: true, 3);
        shop.TodayNote.Hide();
        if (time == "morning") shop.TodayNote.Show([.. from icon in (string[])["book", "clock", "flower"] select ((string?)icon, Tr.F("{0} için {1} lazım", shop.Regulars.All[0].Name, Tr.Get("Bugün bir otobüs dolusu aç insan inecek: içecek ve kahvaltılık hazır olsun")))]);
        else if (time == "noon")
        {
            var call = new PhoneOrderSave { caller = "ayse", name = shop.Regulars.Find("ayse")!.NameKey, day = shop.State.Day };
            call.lines.Add(new() { product = "pasta", want = 3, price = 200 });
            new PhoneSlip(shop.Phone).Ring(call);
            var theme = RushTheme.All.MaxBy(theme => Tr.Get(theme.Title).Length)!;
            new RushPill(shop).Show(true, Tr.Get(theme.Title), theme.Icon, 45, 0.5f, 3, 12, RushLook.Open);
            new PackOffer(shop).Show(60, () => { });
        }
        wait(1);
        shop.Book.Chips.ShowEarned(Tr.F("+{0} bahşiş", Money.Format(12345)));
        shop.Book.Chips.Show(123456, null, Palette.Sky, Tr.F("{0} sipariş verdi", shop.Staff.Members[0].Shown));
        hud.ToastNow(Tr.Get("Bugün bir otobüs dolusu aç insan inecek: içecek ve kahvaltılık hazır olsun"));
        wait(0.8);
    }

    /// <summary>Two things, by name, of which one covers part of the other;
    /// one that leaves the screen; a text that can't be read.</summary>
    public static IEnumerable<string> Clashes(ShopDirector shop)
    {
        var things = Things(shop).ToArray();
        for (var i = 0; i < things.Length; i++)
        {
            var (name, area) = things[i];
            if (area.X < 0 || area.Y < 0 || area.Max.X > Screen.Width || area.Max.Y > Screen.Height)
                yield return $"{name} leaves the screen";
            foreach (var (other, its) in things[..i])
                if (area.X < its.Max.X - 1 && its.X < area.Max.X - 1 && area.Y < its.Max.Y - 1 && its.Y < area.Max.Y - 1)
                    yield return $"{name} lies on {other}";
        }
        foreach (var fault in TextWatch.Faults(shop.Hud.Node, shop.State.Data.shopName, shop.State.Data.cat.name)) yield return fault;
    }

    static IEnumerable<(string Name, Area Area)> Things(ShopDirector shop)
    {
        foreach (var piece in shop.Hud.Roam.Children)
            if (piece is RectNode { Active: true, Name: not ("Dock" or "Strip") } control)
                yield return (control.Name, CardKit.ScreenRect(control));
        foreach (var name in (string[])["CoinPill", "PauseButton", "Toast"])
            if (World.Find(name) is RectNode { ActiveInTree: true } control) yield return (name, CardKit.ScreenRect(control));
        foreach (var chip in World.Find("SpendChips")?.Children ?? [])
            if (chip is RectNode { Active: true } control) yield return ("SpendChip", CardKit.ScreenRect(control));
    }
}
