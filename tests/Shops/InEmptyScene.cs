namespace Pennyway.Tests;

/// <summary>For tests of single things out of the game's catalogue. A fault that nobody took fails them at the end.</summary>
public abstract class InEmptyScene : IDisposable
{
    private protected readonly HeadlessHost host;

    private protected static ShopCatalog Catalog => Assets.Get<ShopCatalog>("MarketCatalog")!;

    protected InEmptyScene(int seed = 1)
    {
        host = new(seed);
        Contents.Register();
    }

    private protected void Wait(float seconds) => host.Wait(seconds);

    public void Dispose() => host.Dispose();
}
