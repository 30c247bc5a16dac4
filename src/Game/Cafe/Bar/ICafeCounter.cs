namespace Pennyway;

/// The café's counter, as its guests use it.
public interface ICafeCounter
{
    bool Open { get; }
    bool Brewing { get; }

    /// So many wait that others go on without a drink.
    bool Full { get; }

    void Join(Customer guest);
    void Leave(Customer guest);
    bool IsFirst(Customer guest);

    /// Where the first one stands; the others look round the room until it's their turn.
    Vector3 Spot { get; }

    void Ordered(Customer guest);
}
