namespace Pennyway;

/// <summary>The café's counter, as its guests use it.</summary>
public interface ICafeCounter
{
    bool Open { get; }
    bool Brewing { get; }

    /// <summary>Whether so many wait that others go on without a drink.</summary>
    bool Full { get; }

    void Join(Shopper guest);
    void Leave(Shopper guest);
    bool IsFirst(Shopper guest);

    /// <summary>Where the first guest stands; the others look round the room until it's their turn.</summary>
    Vector3 Spot { get; }

    void ShowOrder(Shopper guest);
}
