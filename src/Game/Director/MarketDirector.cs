namespace Pennyway;

/// The shop's director: builds the scene, runs the day, and holds what every feature shares.
public sealed partial class MarketDirector : Component
{
}
