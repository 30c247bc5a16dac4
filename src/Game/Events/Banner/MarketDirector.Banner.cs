namespace Pennyway;

/// The week's theme hangs over the door as long as it lasts.
partial class MarketDirector
{
    ThemeBanner? banner;

    partial void HangBanner(string title, Color color)
    {
        banner.IfAlive?.Node.Destroy();
        banner = ThemeBanner.Create(Node, Catalog, title, color);
    }

    /// A game that goes on in the middle of the week finds it there.
    partial void StartBanner()
    {
        if (State.Day < 2 || Prices.Theme is not ({ Length: > 0 } title, _, var color)) return;
        HangBanner(title + "!", color);
    }
}
