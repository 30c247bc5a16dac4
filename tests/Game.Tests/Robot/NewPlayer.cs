namespace Pennyway.Tests;

/// Somebody who has never seen the game: answers cards and does what the hand shows, with taps and drags only.
sealed class NewPlayer(LiveShop shop)
{
    const float ThinkSeconds = 0.6f, PressSeconds = 0.3f, HoldSeconds = 1.5f;
    const int DragSteps = 24;

    /// Plays until something has come true, or the time is up.
    public void Until(Func<bool> done, float seconds, string what)
    {
        var end = Time.Real + seconds;
        while (!done() && Time.Real < end)
        {
            shop.Wait(ThinkSeconds);
            Act();
        }
        Assert.True(done(), $"{what} did not happen: {shop.Director.Tutorial?.Step}, the hand shows {shop.Director.Hud.HandShows}, {shop.Director.FlowState()}\n{string.Join("\n", shop.Faults)}");
    }

    void Act()
    {
        if (World.Find("NameOk") is { ActiveInTree: true })
        {
            shop.Host.Tap("NameOk");
            return;
        }
        if (shop.Director.Hud.HandShows is not var (from, to)) return;
        if (Vector2.Distance(from, to) > 1) Drag(from, to);
        else if (shop.Director.Tutorial is { Step: GuideStep.Stock } && shop.Director.State.Held != null) shop.Host.Drag(from.X, from.Y, to.X, to.Y, HoldSeconds);
        else shop.Host.Tap(from.X, from.Y);
    }

    /// As the hand does it: press, wait a moment, move.
    void Drag(Vector2 from, Vector2 to)
    {
        Finger(DeviceEventKind.Press, from);
        shop.Wait(PressSeconds);
        for (var i = 1; i <= DragSteps; i++) Finger(DeviceEventKind.Move, Vector2.Lerp(from, to, i / (float)DragSteps));
        Finger(DeviceEventKind.Release, to);
    }

    void Finger(DeviceEventKind kind, Vector2 at)
    {
        InputPhase.Posted.Add(new(kind, At: at));
        shop.Wait(1 / 30f);
    }
}
