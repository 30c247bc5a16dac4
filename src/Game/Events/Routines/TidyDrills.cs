using System.Globalization;

namespace Pennyway;

/// The evening's tidying does itself, as the hand shows it: every hint lies free on the screen, it takes no longer than it should, pays once and leaves nothing behind.
sealed class TidyDrill(MarketDirector shop) : Drill(shop)
{
    const int Rounds = 4;                                                 // the first one warms up
    const float Taps = 0.35f, LeastEach = 0.15f, Most = 20, Frames = 3, Edge = 0.05f;       // seconds: between two taps, for each thing, for all, until the view is there; share of the screen

    int covered, off;

    public override string Name => "tidying up in the evening";
    protected override string? Refuses => !Shop.Day.AfterHours || Shop.Day.Over ? "it isn't after hours" : Shop.Mode != MarketMode.Roam ? "something else is being done" : !Shop.Baskets.There ? "there is no rack yet" : null;

    protected override IEnumerator Play()
    {
        SameMess();
        var drawn = 0;
        for (var round = 0; round < Rounds; round++)
        {
            Shop.Hud.CloseModal(quiet: true);
            Shop.Baskets.UseAll();
            Shop.Trolleys.Bays?.Strew(Shop.State.Day);
            var things = Shop.Baskets.Used + Shop.Trolleys.Askew;
            Shop.Chores.OfferAgain(RoutineIds.Tidy);
            var (done, purse) = (Shop.Chores.Finished, Shop.Purse.Coins);
            Shop.Chores.Begin(RoutineIds.Tidy);
            if (Shop.Mode != MarketMode.Routine)
            {
                Hold("it begins", false, Shop.Mode.ToString());
                yield break;
            }
            var began = Time.Real;
            while (Shop.Mode == MarketMode.Routine && Shop.Chores.Finished == done && Time.Real < began + 3 * Most)
            {
                if (Shop.Handwork.HandWay is var (at, _)) Tap(at);
                yield return Wait.Real(Taps);
            }
            var took = Time.Real - began;
            Hold("it is done in time", Shop.Chores.Finished == done + 1 && took < Most && took > LeastEach * things, string.Create(CultureInfo.InvariantCulture, $"{things} things in {took:0.0} s"));
            yield return Until(() => Shop.Mode == MarketMode.Roam && !Shop.Camera.Busy, Most);
            Hold("it pays once", Shop.Purse.Coins > purse && Shop.Chores.Finished == done + 1, Money.Format((int)(Shop.Purse.Coins - purse)));
            Hold("all are in their places", Shop.Baskets.Used == 0 && Shop.Trolleys.Askew == 0, $"{Shop.Baskets.Used} used baskets, {Shop.Trolleys.Askew} crooked trolleys");
            yield return Wait.Real(Frames);
            var now = Drawn();
            if (round > 1) Hold("nothing stays behind", now <= drawn, $"{now - drawn:+0;-0;0} things drawn");
            drawn = now;
        }
        Hold("every hint lies on the screen and under no button", covered == 0 && off == 0, $"{off} outside, {covered} covered");
    }

    void Tap(Vector2 at)
    {
        if (at.X < Edge * Screen.Width || at.X > (1 - Edge) * Screen.Width || at.Y < Edge * Screen.Height || at.Y > (1 - Edge) * Screen.Height) off++;
        foreach (var name in (ReadOnlySpan<string>)["Task", "Later"])
            if (World.Find(name) is RectNode { ActiveInTree: true } bar && CardKit.ScreenRect(bar).Contains(at)) covered++;
        IStoreTouch hand = Shop.Handwork;
        hand.Press(at);
        hand.Release(at);
    }

    /// Whoever leaves the game and comes back finds the trolleys as they stood.
    void SameMess()
    {
        if (Shop.Trolleys.Bays is not { } bays) return;
        bays.Strew(Shop.State.Day);
        var before = Places();
        bays.Straighten();
        bays.Strew(Shop.State.Day);
        Hold("the same evening leaves the same mess", before.SequenceEqual(Places()), $"{bays.Askew} crooked trolleys");

        Vector3?[] Places() => [.. Enumerable.Range(0, Corral.Bays).Select(bay => bays.Crooked(bay)?.Position)];
    }

    int Drawn()
    {
        List<Renderer> all = [];
        World.Gather(all);
        return all.Count;
    }
}
