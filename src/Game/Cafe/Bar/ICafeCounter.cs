namespace Pennyway;

/// The café's counter, as its guests use it.
public interface ICafeCounter
{
    bool Open { get; }
    bool Brewing { get; }

    /// So many wait that others go on without a drink.
    bool Full { get; }

    void Join(Shopper guest);
    void Leave(Shopper guest);
    bool IsFirst(Shopper guest);

    /// Where the first one stands; the others look round the room until it's their turn.
    Vector3 Spot { get; }

    void Ordered(Shopper guest);
}
