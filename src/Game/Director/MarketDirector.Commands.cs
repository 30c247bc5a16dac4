namespace Pennyway;

/// What the display's buttons ask for while the feature behind them is still to come: nothing happens.
/// Who builds the feature takes its line out here.
partial class MarketDirector
{
    public void HurryVan() { }
    public void OpenVitrin() { }

    /// The store window opens from a tap on the coins.
    public bool VitrinOnTap => !Guided;
    public bool FavourReady(string kind) => false;
}
