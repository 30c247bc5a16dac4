namespace Pennyway;

/// <summary>One shop day, as the framework plays it: closing the shop wins it.</summary>
public sealed class DayLevel : Level
{
    /// <summary>The day that runs now, or none.</summary>
    public static DayLevel? Current { get; private set; }

    /// <summary>Raised when the morning may begin.</summary>
    public static event Action<DayLevel>? Started;

    static DayLevel() => Host.Begins += static () => (Current, Started) = (null, null);

    long bonus;                                                           // cents

    public override bool CanRevive => false;
    public override long Reward => bonus;

    public void CloseShop(long closingBonus, int stars)
    {
        bonus = closingBonus;
        Win(stars);
    }

    protected override void OnCreated() => Current = this;
    protected override void OnStarted() => Started?.Invoke(this);

    protected override void OnDestroyed()
    {
        if (Current == this) Current = null;
    }
}
