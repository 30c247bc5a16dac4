namespace Pennyway;

/// The week's theme hangs over the door as long as it lasts.
public sealed class WeekBanner(MarketDirector shop) : Feature(shop)
{
    ThemeBanner? banner;

    /// A game that goes on in the middle of the week finds it there.
    public override void Start()
    {
        if (State.Day >= 2 && Shop.Prices.Theme is ({ Length: > 0 } title, _, var color)) Hang(title + "!", color);
    }

    public void Hang(string title, Color color)
    {
        banner.IfAlive?.Node.Destroy();
        banner = ThemeBanner.Create(Shop.Node, Catalog, title, color);
    }
}
