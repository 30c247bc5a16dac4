namespace Pennyway;

/// <summary>Shows how the view is raised, on up to three quiet days, until the player has done it once.</summary>
public sealed class RiseGuide(ShopDirector shop) : Feature(shop)
{
    const string DoneMark = "rise_done";
    const string DayMark = "rise_day_";
    const float QuietSeconds = 1.5f;
    const float ShowSeconds = 8;
    const int GuidedDays = 3;
    const int FromDay = 3;                                                // once its doors open: the morning has its first chore
    const float HintLift = 80;                                            // canvas units from where the drag begins: the hand hangs below it

    float quietSince = -1, showUntil = -1;
    int restDay = -1;
    bool handShown;

    public override void Step()
    {
        if (State.Seen(DoneMark)) return;
        if (Camera.Raised)
        {
            HideHand();
            if (!Pointer.Down && State.Once(DoneMark)) Hud.Toast(Tr.Get("Aşağı sürükleyince yine inersin"));
            return;
        }
        if (TooEarly || Busy)
        {
            quietSince = -1;
            HideHand();
            return;
        }
        if (restDay == State.Day) return;
        if (quietSince < 0) quietSince = Time.Real;
        if (Time.Real - quietSince < QuietSeconds) return;

        if (showUntil < 0)
        {
            if (Hud.Telling || Hud.Coaching || Shop.Levels.Waiting > 0) return;            // one thing at a time
            showUntil = Time.Real + ShowSeconds;
            State.Once(DayMark + State.Day);
        }
        if (Time.Real <= showUntil) ShowHand();
        else RestUntilTomorrow();
    }

    bool TooEarly => State.Day < FromDay || State.Day == FromDay && Shop.Day.Prepping;

    bool Busy =>
        !Shop.Day.Underway || Shop.Day.Closed || Shop.Day.Unhurried || Shop.Guided || !Shop.Roaming || Camera.Busy
        || Shop.TodayNote.Reading || Shop.NextGoal.Leading != null || Shop.FirstLooks.Teaches || Shop.Workload.HandsFull;

    void ShowHand()
    {
        Hud.Drag(DragFrom, DragTo);
        if (handShown) return;
        handShown = true;
        Shop.Hints.Taught();
        var words = Tr.Get("Yukarı sürükle: dükkâna üstten bak");             // a hand never shows without them
        Hud.ShowHint(words, () => Camera.Raised ? null : DragFrom, showUntil - Time.Real, HintLift);
    }

    static Vector2 DragFrom => new(Screen.Width * 0.5f, Screen.Height * 0.3f);
    static Vector2 DragTo => new(Screen.Width * 0.5f, Screen.Height * 0.58f);

    void RestUntilTomorrow()
    {
        showUntil = -1;
        restDay = State.Day;
        HideHand();
        if (State.Data.seen.Count(mark => mark.StartsWith(DayMark, StringComparison.Ordinal)) >= GuidedDays) State.Once(DoneMark);
    }

    void HideHand()
    {
        if (!handShown) return;
        handShown = false;
        Hud.Drag(null, null);
    }
}
