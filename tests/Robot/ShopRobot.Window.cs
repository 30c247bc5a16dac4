namespace Pennyway.Robot;

// Three times a day, when nobody waits, it goes upstairs and looks out of the window; with a deep purse it gives the town something.
partial class ShopRobot
{
    const int MostGazes = 8;                                              // thoughts at the window
    const int MostSteps = 14;                                             // thoughts on the way there and back
    const int PressesToPay = 3;                                           // presses until a card that still opens takes the money
    const float PaneEdge = 110;                                           // pixels: further out lie the buttons
    static readonly float[] lookAt = [0.1f, 0.45f, 0.8f];                 // of the day

    int lookDay, gazes, gazed, steps, funds;
    bool comesDown;

    bool LookOut(MarketDirector shop)
    {
        if (shop.OpenFloors < 2) return false;
        if (lookDay != shop.State.Day) (lookDay, gazes, comesDown) = (shop.State.Day, 0, false);
        if (comesDown && shop.ViewFloor > 0 && ++steps < MostSteps) return Tap(FloorSwitch.DownButton);
        comesDown = false;
        if (gazes >= lookAt.Length || !shop.Day.Trading || shop.Day.Fraction < lookAt[gazes]) return false;
        if (++steps > MostSteps)
        {
            (gazes, steps) = (gazes + 1, 0);                              // something always came between
            return false;
        }
        if (shop.ViewFloor < shop.OpenFloors - 1) return Tap("FloorUp");
        if (shop.WindowView.Pane is not { } pane || pane.X < PaneEdge)
            hands.Drag(new(0.35f * Screen.Width, 0.3f * Screen.Height), new(0.75f * Screen.Width, 0.3f * Screen.Height));
        else hands.Tap(pane);
        return true;
    }

    void Gaze(MarketDirector shop)
    {
        if (gazed++ == 0 && shop.Projects.Next is { } next && shop.Purse.Coins > 2 * next.Cost + KeptCents && Tap("Town"))
        {
            funds = PressesToPay;
            return;
        }
        funds = 0;
        if (gazed < MostGazes) return;
        (gazed, gazes, steps, comesDown) = (0, gazes + 1, 0, true);
        Tap("WindowBack");
    }

    Button? Fund(List<Button> buttons)
    {
        if (funds == 0) return null;
        funds--;
        return buttons.Named("Buy");
    }
}
