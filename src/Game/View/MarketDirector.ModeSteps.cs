/*
 * On leaving till mode, switches the current till off and makes MainTill current again.
 */
namespace Pennyway;

/// What a mode leaves behind.
partial class MarketDirector
{
    partial void LeaveMode(MarketMode next)
    {
        if (mode == MarketMode.Build) Build.Exit();
        if (mode != MarketMode.Till || !Till.Alive) return;
        Till.Active = false;
        Till = MainTill;
    }
}
