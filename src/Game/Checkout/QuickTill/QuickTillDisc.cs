namespace Pennyway;

/// <summary>The disc on the quick till's pole takes part: it nods with every beep, and turns round to smile at whoever has paid.</summary>
sealed class QuickTillDisc
{
    const float NodDegrees = 13;
    const float TurnSeconds = 0.5f;
    const float SmileSeconds = 1.7f;

    readonly Node disc;
    float way = 1;

    public QuickTillDisc(Checkout till, Node disc)
    {
        this.disc = disc;
        till.Started += _ => Hop();
        till.Sale.Scanned += _ => Nod();
        till.Sale.Paid += (_, _) => Smile();
    }

    void Hop()
    {
        disc.StopTweens(finish: true);
        disc.PunchScale(new(0.2f, 0.2f, 0), 0.4f, 5, 0.6f);
    }

    void Nod()
    {
        disc.StopTweens(finish: true);
        disc.PunchTurn(new(0, 0, way * NodDegrees), 0.45f, 5, 0.7f);
        way = -way;
    }

    void Smile()
    {
        disc.StopTweens(finish: true);
        disc.LocalRotation = Quaternion.Identity;
        disc.TurnBy(new(0, 540, 0), TurnSeconds).Ease(Ease.OutBack);
        var back = disc.TurnBy(new(0, 180, 0), TurnSeconds).Delay(TurnSeconds + SmileSeconds).Ease(Ease.InOutSine);
        back.OnDone(() => disc.LocalRotation = Quaternion.Identity);
    }
}
