using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Tells beginners how to end the day once the last shopper has left.</summary>
public sealed class EveningGuide(MarketDirector shop) : Feature(shop)
{
    const int GuidedEvenings = 3;
    const float GuideSeconds = 9;                                         // that it lasts
    const float StepBackAfter = 2.2f;                                     // seconds until the view goes back
    const float CatPatience = 30;                                         // seconds that the cat is waited for

    float left, began;                                                    // seconds of coaching; real time
    bool shown, speaking;

    public void Begin(bool resumed)
    {
        if (State.Day > 1 && State.Data.afterHoursHints >= GuidedEvenings)
        {
            var told = Shop.Mode == MarketMode.Till;                          // there it stands above the counter
            if (!told) Hud.Toast(Tr.Get("Dükkân kapandı. Hazır olunca Günü bitir'e dokun."));
            return;
        }
        if (!resumed)
        {
            State.Data.afterHoursHints++;
            State.MarkDirty();
        }
        (left, began) = (GuideSeconds, Time.Real);
        Shop.Later(StepBackAfter, SeeDusk);
    }

    // Leads the player back from the counter, from where dusk can't be seen.
    void SeeDusk()
    {
        if (Shop.Day.AfterHours && Shop.Mode == MarketMode.Till) Shop.Modes.LeaveUnasked();
    }

    public void Stop()
    {
        left = 0;
        Hide();
    }

    public override void Step()
    {
        if (!Shop.Day.AfterHours) return;
        var catComes = Time.Real < began + CatPatience && Shop.Routines.AwaitCat;
        if (!Shop.Roaming || Shop.Guided || Shop.Joy.Celebrating || Shop.Levels.Waiting > 0 || catComes) Hide();
        else if (left > 0 || Bed != null) Coach();
        else if (State.Day > 1) Hide();
        else if (speaking)
        {
            speaking = false;
            Hud.Coach(null);
        }
        else if (!Shop.Routines.Offered.Contains(RoutineIds.Cat)) shown = true;              // again, after a card or a routine
        if (!shown) return;
        if (Bed is { } bed) Hud.Point(bed, fromLeft: true);                // from above it would cover the heading
        else Hud.Point(Hud.Bar.DayButtonScreen);
    }

    // On the first evening the cat wants to be put to bed before the day ends.
    Vector2? Bed
    {
        get
        {
            if (State.Day > 1 || !Shop.Routines.Offered.Contains(RoutineIds.Cat)) return null;
            if (Hud.ShownControl("Routine" + RoutineIds.Cat) is not { } card) return null;
            var area = ScreenRect(card);
            return new(area.X, area.Center.Y);
        }
    }

    void Coach()
    {
        if (!speaking)
        {
            Sounds.Animals.Trill();
            if (Bed != null && Shop.Cat is { Alive: true } asks) ((IGuideStage)Shop.Guide).Reveal(asks.Node.Position);
        }
        shown = speaking = true;
        left = Bed == null ? left - Time.RealDelta : 0;                   // once she is in bed the rest is shown without a word
        Hud.Coach(Tr.Get(Bed != null ? "Ne gündü ama! Gözlerim kapanıyor... Beni yatırır mısın?"
            : "Son müşteri de gitti, dükkân kapandı! Dilediğin kadar düzenle; bitince Günü bitir'e dokun."));
    }

    void Hide()
    {
        if (!shown) return;
        shown = speaking = false;
        Hud.Coach(null);
        Hud.Point(null);
    }
}
