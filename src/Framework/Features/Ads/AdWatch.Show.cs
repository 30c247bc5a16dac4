/*
 * Ends a full-screen show whose close is never reported. Run starts Watch, a loop that calls Pass
 * once a frame until the show is finished or Pass returns a reason, which goes to expire. Pass
 * adds up its times on the AdShow itself and takes the game being in front again, after an absence
 * or a touch, as the sign that the advert has gone. The release callback can come before expire,
 * so that the caller lets go of the sound early.
 */
using System.Globalization;

namespace Tarn;

// The watch over one show: an advert whose end is never told must not keep the game waiting, silent and locked.
public static partial class AdWatch
{
    public const string DevPrefix = "dev_stuck";

    // All in seconds.
    const float HoldGrace = 1;
    const float GoneInterstitial = 3;
    const float GoneRewarded = 10;
    const float GoneRewardedEarned = 2;
    const float NeverInterstitial = 5;
    const float NeverRewarded = 10;
    const float CapInterstitial = 75;
    const float CapRewarded = 150;
    const float TouchAfter = 0.6f;

    /// <summary>Watches over one show. A full-screen advert stops the frames:
    /// those that run after the game was away mean that it has gone.</summary>
    public static void Run(AdShow show, Action<AdShow>? release, Action<AdShow, string> expire) => Watch(show, release, expire).Forget();

    static async Task Watch(AdShow show, Action<AdShow>? release, Action<AdShow, string> expire)
    {
        // Read before the first wait, so that an absence which begins and ends between two frames
        // still shows up as a changed count.
        var awaySeen = AppLifecycle.AwayCount;
        bool wasAway = false, released = false;
        try
        {
            while (!show.Finished)
            {
                await Main.NextFrame(Main.Exit);
                // The show may have been finished during the wait; without this second test a
                // settled show would get one more pass.
                if (show.Finished) return;
                if (Pass(show, release, ref awaySeen, ref wasAway, ref released) is not { } reason) continue;
                expire(show, reason);
                return;
            }
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            // A fault ends the show too, since nobody would watch it after this; a cancellation
            // isn't caught here and expires nothing.
            Device.Log("The advert watch failed", fault);
            expire(show, "the watchdog itself failed: " + fault.GetType().Name);
        }
    }

    // Why the show is given up now; null: it goes on.
    static string? Pass(AdShow show, Action<AdShow>? release, ref int awaySeen, ref bool wasAway, ref bool released)
    {
        // One frame adds 0.1 s at most, so a single frame of 30 s after a return can't use up a
        // limit.
        var frame = Math.Min(Time.RealDelta, LongestFrame);
        show.RunningSeconds += frame;
        if (show.Displayed) show.ShownSeconds += frame;

        if (AppLifecycle.AwayCount != awaySeen)
        {
            awaySeen = AppLifecycle.AwayCount;
            if (!show.BeenAway) AdTrail.Note(show.Name + " app away");
            show.FrontSeconds = 0;
            show.BeenAway = true;
        }
        // Tested ahead of the absence below, so that the cap also holds while Away stays true and
        // frames run on.
        if (show.RunningSeconds >= (show.Rewarded ? CapRewarded : CapInterstitial))
            return Told("no close callback after {0:0.0} s of running frames (cap)", show.RunningSeconds);
        if (AppLifecycle.Away)
        {
            wasAway = true;
            show.FrontSeconds = 0;
            return null;
        }
        if (wasAway)
        {
            wasAway = false;
            show.FrontSeconds = 0;
            AdTrail.Note(show.Name + " app back");
        }
        // Only the first touch restarts the front time; later ones find Touched set and can't put
        // off the end.
        if (show is { Touched: false, Displayed: true, ShownSeconds: >= TouchAfter } && Pointer.Pressed)
        {
            show.FrontSeconds = 0;
            show.Touched = true;
            AdTrail.Note(show.Name + " a touch reached the game");
        }
        show.FrontSeconds += frame;

        // With neither touch nor absence, a displayed show waits for its close or the cap; one not
        // displayed is given up after 5 s, or 10 s if rewarded.
        if (!show.Touched && !show.BeenAway)
        {
            if (show.Displayed || show.RunningSeconds < (show.Rewarded ? NeverRewarded : NeverInterstitial)) return null;
            return Told("never displayed, no failure reported {0:0.0} s after the show call", show.RunningSeconds);
        }
        if (!released && show.FrontSeconds >= HoldGrace)
        {
            released = true;
            Release(show, release);
        }
        // The limit is asked for anew in each pass: a rewarded show 4 s in front goes on under 10
        // s, but ends at once when the reward arrives and the limit drops to 2 s.
        if (show.FrontSeconds < GoneAfter(show)) return null;
        return show.Closed
            ? "the close came but the show was never completed"
            : Told("no close callback {0:0.0} s after the game was in front again", show.FrontSeconds);
    }

    // How long the game must be in front until the show counts as gone.
    static float GoneAfter(AdShow show)
    {
        if (!show.Rewarded) return GoneInterstitial;
        return show.Earned ? GoneRewardedEarned : GoneRewarded;
    }

    /// <summary>
    /// A fault in the callback stops here; if it reached Watch, the show would be expired at once.
    /// </summary>
    static void Release(AdShow show, Action<AdShow>? release)
    {
        try
        {
            release?.Invoke(show);
        }
        catch (Exception fault)
        {
            Device.Log("Letting go after an advert failed", fault);
        }
    }

    static string Told(string reason, float seconds) => string.Format(CultureInfo.InvariantCulture, reason, seconds);
}
