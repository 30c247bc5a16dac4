namespace Pennyway;

/// <summary>Hangs the week's theme over the door as long as it lasts.</summary>
public sealed class WeekBanner(ShopDirector shop) : Feature(shop)
{
    int toldWeek = -1;                                                    // whose theme was told last
    bool otherNameHangs;                                                  // a special day's name hangs there
    ThemeBanner? banner;

    /// <summary>Hangs the banner up again in a game that goes on in the middle of the week.</summary>
    public override void Start()
    {
        if (State.Day >= 2 && Shop.Prices.Theme is ({ Length: > 0 } title, _, var color)) Hang(Tr.F("{0}!", title), color);
    }

    /// <summary>Hangs a new banner once a week, when the wholesaler has another aisle in view.</summary>
    public override void Morning()
    {
        var fresh = Shop.Prices.Week != toldWeek;
        toldWeek = Shop.Prices.Week;
        if (otherNameHangs) banner.IfAlive?.Node.Destroy();
        var back = otherNameHangs;
        otherNameHangs = false;
        if (!fresh && !back || Shop.Prices.Theme is not ({ Length: > 0 } title, { } aisle, var color)) return;
        Hang(Tr.F("{0}!", title), color);
        if (!fresh || !ShopCalendar.WeekBegins(State.Day)) return;
        var (theme, goods) = (Tr.Lowered(title), Tr.Lowered(Tr.Get(aisle)));
        Shop.TodayNote.Tell("star", Tr.F("Bu hafta {0}: {1} reyonu toptancıda %20 ucuz, her satışa +{2}", theme, goods, Money.Format(Sales.ThemeBonusCents)));
    }

    /// <summary>Hangs a banner until the next morning.</summary>
    public void HangToday(string title, Color color)
    {
        otherNameHangs = true;
        Hang(title, color);
    }

    public void Write(string title)
    {
        if (banner.IfAlive is { Words: { } words }) words.Text = title;
    }

    void Hang(string title, Color color)
    {
        banner.IfAlive?.Node.Destroy();
        banner = ThemeBanner.Create(Shop.Node, Catalog, title, color);
    }
}
