/*
 * Teaches the upward swipe with a moving hand and one hint once the shop has been calm for a
 * moment. RiseGuide works in steps and expects to be called again and again: a call finds the
 * lesson done, starts the quiet wait over because something else is going on, or moves on from
 * waiting to showing to resting. What must outlast the session is kept as marks in
 * State.Data.seen; the timers and flags live only in the fields here.
 */
namespace Pennyway;

/// Shows how the view is raised, on up to three quiet days, until the player has done it once.
partial class MarketDirector
{
    const string RiseDone = "rise_done", RiseDayMark = "rise_day_";
    const float QuietFirst = 1.5f, RiseShowFor = 8;                       // seconds
    const int RiseDays = 3;
    const float RiseHintLift = 40;                                        // over the hand's way, which it must not cover

    /// <summary>
    /// Below zero means that the clock is not running.
    /// </summary>
    float riseQuietSince = -1, riseShowUntil = -1;
    int riseRestDay = -1;
    bool riseHandShown, riseHintShown;

    partial void RiseGuide()
    {
        if (State.Data.seen.Contains(RiseDone)) return;
        if (Camera.Raised)
        {
            Mark(RiseDone);
            HideRiseHand();
            return;
        }
        if (!open || closing || afterHours || FirstDayCalm || mode != MarketMode.Roam || Hud.ModalOpen || Guided || guideUnit != null || Camera.Busy)
        {
            // Only the quiet wait starts over. riseShowUntil runs on, so an interruption uses up
            // part of the eight seconds.
            riseQuietSince = -1;
            HideRiseHand();
            return;
        }
        if (riseRestDay == State.Day) return;
        if (riseQuietSince < 0) riseQuietSince = Time.Real;
        if (Time.Real - riseQuietSince < QuietFirst) return;

        if (riseShowUntil < 0)
        {
            if (Hud.HintShowing) return;                                  // one thing at a time
            riseShowUntil = Time.Real + RiseShowFor;
            Mark(RiseDayMark + State.Day);
        }
        if (Time.Real <= riseShowUntil) ShowRiseHand();
        else RestRiseHand();
    }

    void ShowRiseHand()
    {
        riseHandShown = true;
        Hud.Drag(RiseFrom, RiseTo);
        if (riseHintShown) return;
        // Not set back when the hand hides: the words come once, though the hand may return.
        riseHintShown = true;
        Hud.ShowHint(Tr.Get("Parmağını yukarı kaydır: dükkâna üstten bak"), static () => RiseTo, RiseShowFor, RiseHintLift);
    }

    static Vector2 RiseFrom => new(Screen.Width * 0.5f, Screen.Height * 0.3f);
    static Vector2 RiseTo => new(Screen.Width * 0.5f, Screen.Height * 0.58f);

    void RestRiseHand()
    {
        riseShowUntil = -1;
        riseRestDay = State.Day;
        HideRiseHand();
        // Counts different days, not tries, since a day's mark is entered once. The days need not
        // follow each other.
        if (State.Data.seen.Count(mark => mark.StartsWith(RiseDayMark, StringComparison.Ordinal)) >= RiseDays) Mark(RiseDone);
    }

    void HideRiseHand()
    {
        if (!riseHandShown) return;
        riseHandShown = false;
        Hud.Drag(null, null);
    }

    /// A hint or notice that was shown once and for all.
    void Mark(string key)
    {
        if (State.Data.seen.Contains(key)) return;
        State.Data.seen.Add(key);
        State.MarkDirty();
    }
}
