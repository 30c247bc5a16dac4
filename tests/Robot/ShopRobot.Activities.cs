namespace Pennyway.Robot;

/// Upstairs it does whatever is marked.
partial class ShopRobot
{
    const int TouchesADay = 60, Left = 160;                               // pixels that the buttons take at the left

    int amusedDay, touches;

    bool Amuse(MarketDirector shop)
    {
        if (shop.ViewFloor == 0 || !shop.Trading) return false;
        if (amusedDay != shop.State.Day) (amusedDay, touches) = (shop.State.Day, 0);
        foreach (var one in shop.Activities.Open(shop.ViewFloor))
        {
            if (OnScreen(one.Spot) is not { } at || at.X < Left || at.X > 0.8f * Screen.Width || ++touches > TouchesADay) continue;
            hands.Tap(at);
            return true;
        }
        return false;
    }

    /// One of the goods on offer, or the last word once there are enough.
    static Button? Choose(List<Button> buttons) =>
        buttons.Find(button => button is { Node.Name: "Confirm", Enabled: true }) ?? buttons.Find(button => button.Node.Name.StartsWith("Pick_", StringComparison.Ordinal));
}
