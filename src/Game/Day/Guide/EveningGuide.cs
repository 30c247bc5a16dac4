namespace Pennyway;

/// <summary>Tells beginners how to end the day once the last shopper has left.</summary>
public sealed class EveningGuide(ShopDirector shop) : Feature(shop)
{
    const int GuidedEvenings = 3;
    const float GuideSeconds = 9;                                         // that it lasts
    const float StepBackAfter = 2.2f;                                     // seconds until the view goes back

    float left;                                                           // seconds of coaching
    bool shown, speaking;

    /// <summary>Whether the view leaves the counter by itself this evening, so that a new player sees dusk fall.
    /// From the second evening on they stay there, and can end the day from there.</summary>
    public bool StepsBack => State.Day <= 1;

    public void Begin(bool resumed)
    {
        if (State.Day > 1 && State.Data.afterHoursHints >= GuidedEvenings)
        {
            var told = Shop.Mode == ShopMode.Till;                            // there it stands above the counter
            if (!told) Hud.Toast(Tr.Get("Dükkân kapandı. İşin bitince Günü bitir'e dokun."));
            return;
        }
        if (!resumed)
        {
            State.Data.afterHoursHints++;
            State.MarkDirty();
        }
        left = GuideSeconds;
        if (StepsBack) Shop.Later(StepBackAfter, SeeDusk);
    }

    void SeeDusk()
    {
        if (Shop.Day.AfterHours && Shop.Mode == ShopMode.Till) Shop.Modes.LeaveUnasked();
    }

    public void Stop()
    {
        left = 0;
        Hide();
    }

    public override void Step()
    {
        if (!Shop.Day.AfterHours) return;
        if (!Shop.Roaming || Shop.Guided || Shop.Joy.Celebrating || Hud.HintShowing || Shop.Levels.Waiting > 0) Hide();
        else if (left > 0) Coach();
        else if (State.Day > 1) Hide();
        else if (speaking)
        {
            speaking = false;
            Hud.Coach(null);
        }
        else shown = true;                                                // again, after a card
        if (shown) Hud.Point(Hud.Bar.DayButtonScreen);
    }

    void Coach()
    {
        if (!speaking) Sounds.Animals.Trill();
        shown = speaking = true;
        left -= Time.RealDelta;
        Hud.Coach(Tr.Get("Son müşteri de gitti! Rafları gönlünce topla, sonra Günü bitir'e dokun."));
    }

    void Hide()
    {
        if (!shown) return;
        shown = speaking = false;
        Hud.Coach(null);
        Hud.Point(null);
    }
}
