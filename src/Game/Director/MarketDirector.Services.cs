namespace Pennyway;

/// Services that the shop can do without, and the traces it left in earlier runs.
partial class MarketDirector
{
    IAdsService? ads;
    ISaveService? saves;
    public ISaveService? Saves => saves;

    partial void InitShop()
    {
        ads = Optional<IAdsService>();
        saves = Optional<ISaveService>();
        if (Optional<ILevelProgress>() is { } levels && levels.CurrentLevel != State.Day) levels.SetLevel(State.Day);      // the title names the shop's day
    }
}
