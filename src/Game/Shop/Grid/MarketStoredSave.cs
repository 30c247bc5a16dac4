namespace Pennyway;

/// Units put away in storage.
public sealed class MarketStoredSave
{
    public int rev = 1;
    public List<FixtureSave> units = [];
}
