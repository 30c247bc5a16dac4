namespace Pennyway;

/// What the display's buttons ask for while the feature behind them is still to come: nothing happens.
/// Who builds the feature takes its line out here.
partial class MarketDirector
{
    public void HurryVan() { }

    /// A tap on the coins tells of today's money.
    public void OpenVitrin()
    {
        Sounds.Click();
        Book.Card.ShowPurse();
    }

    public bool VitrinOnTap => !Guided;
    public bool FavourReady(string kind) => false;
}
