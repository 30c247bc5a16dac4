namespace Pennyway;

/// <summary>The steps in which tips grow. To the cent is only what regulars and VIPs leave, and what a janitor gets for a spill.</summary>
static class Tips
{
    /// <summary>Cents in a step of what is given over a counter, or in passing.</summary>
    public const int Step = 25;
    /// <summary>Cents in a step of what depends on an order or a table, and of what the flat adds to a tip.</summary>
    public const int SmallStep = 5;
    /// <summary>Steps in a shopper's smallest tip.</summary>
    public const int Fewest = 2;
    /// <summary>Steps in a shopper's largest tip.</summary>
    public const int Most = 12;
}
