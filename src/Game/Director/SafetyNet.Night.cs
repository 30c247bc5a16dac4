namespace Pennyway;

// Watches over the way from a closed day to the next morning:
// the framework may show an advert or a question in between, and must not get stuck there.
partial class SafetyNet
{
    const float AskAgainAfter = 12;                                       // seconds
    const float LongestStep = 0.1f;                                       // seconds that one frame counts at most, however long it took

    bool nightWaiting;                                                    // the framework takes its time with the next day

    public GameFlow? Flow { get; private set; }
    public bool NightWaiting => nightWaiting;

    public void NightHandOff()
    {
        if (Flow == null || AskForTomorrow() is not { IsCompleted: false } night) return;
        nightWaiting = true;
        Shop.Run(WatchNight(night));
        Shop.Run(NightNet());
    }

    Task? AskForTomorrow()
    {
        try
        {
            var night = Flow!.NextLevel();
            if (night.Exception is { } fault) Device.Log("[Shop] The next day could not be started", fault);
            return night;
        }
        catch (Exception fault)
        {
            Device.Log("[Shop] The next day could not be started", fault);
            return null;
        }
    }

    IEnumerator WatchNight(Task night)
    {
        yield return Wait.For(night);
        if (night.Exception is { } fault) Device.Log("[Shop] The next day could not be started", fault);
        nightWaiting = false;
    }

    // Asks again while the night lasts too long; a flow that still waits then goes on by itself.
    IEnumerator NightNet()
    {
        var (waited, asked) = (0f, 0);
        while (Shop.Day.Over && Flow is { State: GameState.Won })
        {
            yield return null;
            waited += Math.Min(Time.Delta, LongestStep);
            if (waited < AskAgainAfter) continue;
            waited = 0;
            Device.Log($"[Ads] night: day {State.Day} still waits after {++asked * AskAgainAfter:0} s of the shop's clock; asking the flow to go on");
            AskForTomorrow();
        }
        nightWaiting = false;
    }
}
