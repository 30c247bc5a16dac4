/*
 * Ties the display, the shoppers, the wallet and the level to the shop. Most of it is set up once
 * and then runs by events: units brought back go into the state, a wallet change redraws the tray
 * and is booked, and new experience adjusts demand and the level bar.
 */
namespace Pennyway;

/// The display, the shoppers and the level, tied to the shop.
partial class MarketDirector
{
    void InitHud()
    {
        Hud.Init(this, Catalog);
        TemplateDress.Adopt(this, services, economy?.Soft);
    }

    void InitSpawner()
    {
        Customers.Init(Catalog, Grid, Till, Sounds, View, this);
        Customers.Pool!.Season = Year.At(State.Day);                      // the first strollers are dressed before the shop is
        if (Till.Node.Get<BoxCollider>() is { } counter) FloorBlocks.Add(Till, counter.Bounds, wallBehind: false);
        Customers.BroughtBack += (product, units) => State.Add(product, units);
    }

    /// The wallet outlives the shop.
    void OnWalletChanged(CurrencyChangedEvent change)
    {
        ShelfView.RedrawTray();
        Book.CountMoney(change);
    }

    protected override void OnPause(bool paused)
    {
        // Pausing and quitting both note the time away, but only once the shop has started.
        if (paused && started) Away.Seen();
    }

    protected override void OnQuit()
    {
        if (started) Away.Seen();
    }

    void BindProgress()
    {
        Progress.XpChanged += () =>
        {
            ApplyDemand();
            ShowLevel();
        };
        Progress.LeveledUp += Levels.Reached;
        // The events tell only of later changes, so the bar is filled once by hand here.
        ShowLevel();

        void ShowLevel() => Hud.Bar.SetLevel(Progress.Level, Progress.Fill);
    }

    void ShowStartNumbers()
    {
        Hud.Docks.SetQueue(0);
        Hud.Bar.SetRating(Sales.Rating);
    }
}
