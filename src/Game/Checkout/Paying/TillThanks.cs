namespace Pennyway;

/// <summary>The moment in which the player looks at the shopper who has just paid, until the next one's turn.</summary>
public sealed class TillThanks(Checkout till)
{
    public const float SeenSeconds = 2;

    Shopper? from;
    float until;

    public bool Lasts => Time.Real + 0.01f < until;

    /// <summary>Seconds that the till's screens say thanks.</summary>
    public float ShownSeconds => MathF.Max(SeenSeconds, until - Time.Real);

    /// <summary>Whom the player looks at over the counter.</summary>
    public Shopper? Shopper => till.Serving.IfAlive ?? (Lasts ? from.IfAlive : null);

    public void Begin(Shopper shopper)
    {
        if (!till.Active || till.AutoServe) return;
        from = shopper;
        until = Time.Real + SeenSeconds;
        Tween.After(SeenSeconds, till.Payment.TellStep, till).Real();
    }

    /// <summary>Keeps who has just paid there for longer than others, and the player's eyes with them.</summary>
    public void Stay(float seconds)
    {
        if (!Lasts) return;
        until = Time.Real + seconds;
        from.IfAlive?.Paying.Stay(seconds);
        Tween.After(seconds, till.Payment.TellStep, till).Real();
    }

    /// <summary>Goes on to the next shopper, at a tap.</summary>
    public void Hurry()
    {
        if (Lasts) from.IfAlive?.Paying.TakeLeave();
    }

    public void End()
    {
        if (!Lasts) return;
        until = 0;
        till.Payment.TellStep();
    }
}
