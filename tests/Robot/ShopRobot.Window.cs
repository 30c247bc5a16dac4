namespace Pennyway.Robot;

// Three times a day, when nobody waits, it goes upstairs and looks out of the window; with a deep purse it gives the town something.
partial class ShopRobot
{
    const int MostThoughts = 8;                                           // thoughts at the window
    const int MostSteps = 14;                                             // thoughts on the way there and back
    const int PressesToPay = 3;                                           // a card that is still opening takes no press
    const float PaneEdge = 110;                                           // pixels: further out lie the buttons
    static readonly float[] lookAt = [0.1f, 0.45f, 0.8f];                 // of the day

    int lookDay, looksToday, thoughtsAtWindow;
    int stepsThere;                                                       // and back
    int pressesLeft;                                                      // of those that pay for the town
    bool comesDown;

    bool LookOut(ShopDirector shop)
    {
        if (shop.OpenFloors < 2) return false;
        if (lookDay != shop.State.Day) (lookDay, looksToday, comesDown) = (shop.State.Day, 0, false);
        if (comesDown && shop.ViewFloor > 0 && ++stepsThere < MostSteps) return Tap(FloorSwitch.DownButton);
        comesDown = false;
        if (looksToday >= lookAt.Length || !shop.Day.Trading || shop.Day.Fraction < lookAt[looksToday]) return false;
        if (++stepsThere > MostSteps)
        {
            (looksToday, stepsThere) = (looksToday + 1, 0);               // something always came between
            return false;
        }
        if (shop.ViewFloor < shop.OpenFloors - 1) return Tap("FloorUp");
        if (shop.WindowView.Pane is not { } pane || pane.X < PaneEdge)
            hands.Drag(new(0.35f * Screen.Width, 0.3f * Screen.Height), new(0.75f * Screen.Width, 0.3f * Screen.Height));
        else hands.Tap(pane);
        return true;
    }

    void Gaze(ShopDirector shop)
    {
        if (thoughtsAtWindow++ == 0 && shop.Projects.Next is { } next && shop.Purse.Coins > 2 * next.Cost + KeptCents && Tap("Town"))
        {
            pressesLeft = PressesToPay;
            return;
        }
        pressesLeft = 0;
        if (thoughtsAtWindow < MostThoughts) return;
        (thoughtsAtWindow, looksToday, stepsThere, comesDown) = (0, looksToday + 1, 0, true);
        Tap("WindowBack");
    }

    Button? Fund(List<Button> buttons)
    {
        if (pressesLeft == 0) return null;
        pressesLeft--;
        return buttons.Named("Buy");
    }
}
