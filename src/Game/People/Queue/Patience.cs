namespace Pennyway;

/// <summary>How long a shopper waits, and what happens when that time runs out.
/// In a till's line nobody ever gives up, but with a trolley: they grumble and give fewer stars.
/// At the café's counter they go without their drink.</summary>
public static class Patience
{
    /// <summary>How many seconds in till lines somebody doesn't mind. Whoever stands first waits no longer.</summary>
    public static float InLine(ArchetypeKind? kind) => kind switch
    {
        ArchetypeKind.Student => 42,
        ArchetypeKind.Athlete => 48,
        ArchetypeKind.Family => 60,
        ArchetypeKind.NightOwl => 60,
        ArchetypeKind.Retiree => 96,
        _ => 75,                                                          // regulars and VIPs
    };

    // What they do after such a share of it
    public const float PraisesTill = 0.3f;                                // if it took no longer than that
    /// <summary>The share of the patience after which the clock shows over the head.</summary>
    public const float ShowsClock = 0.455f;
    public const float ShakesClock = 0.91f;
    /// <summary>The share of the patience after which a shopper grumbles, once and aloud.</summary>
    public const float Grumbles = 1;
    public const float TakesOneStar = 1.3f;
    public const float TakesTwoStars = 2;

    public const float WithoutCashier = 10;                               // seconds at a till without a clerk, until one looks for another

    // At the café's counter
    public const float ForDrink = 0.75f;                                  // of the time that they have for a till's line
    /// <summary>The share of the patience for a drink after which a guest goes without it.</summary>
    public const float GoesWithoutDrink = 1.6f;
}
