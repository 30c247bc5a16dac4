/*
 * Sets up a shop grid over a paper shop's state, so that tests can place units, restart and
 * compare what stands.
 */
namespace Pennyway.Tests;

/// <summary>A shop floor with its cells and its save, and no scene around it.</summary>
sealed class Floor : IDisposable
{
    public readonly PaperShop Shop;
    public ShopGrid Grid { get; private set; }
    public int Told;

    public Floor(params (string Key, string Text)[] sections)
    {
        Shop = new(sections);
        Grid = Open();
    }

    public static UnitKind Kind(string id) => id == "till" ? UnitKind.Till : PaperShop.Catalog.Unit(id)!;

    public Unit Put(string kind, int cell, int floor = 0)
    {
        // Place takes no floor, so the grid's own is set first; it stays there after the call.
        Grid.Floor = floor;
        return Grid.Place(Kind(kind), cell) ?? throw new InvalidOperationException($"{kind} does not fit at {cell}");
    }

    /// <summary>Writes, quits and starts again.</summary>
    public void Restart()
    {
        Grid.Node.DestroyNow();
        Shop.Restart();
        Grid = Open();
    }

    ShopGrid Open()
    {
        var grid = new Node("ShopGrid").Add(new ShopGrid());
        // Hooked up before Init, so changes raised while loading count too. Told runs on over a
        // Restart.
        grid.Changed += () => Told++;
        grid.Init(PaperShop.Catalog, Shop.State);
        return grid;
    }

    public IEnumerable<string> Standing => Grid.Units.Select(unit => $"{unit.Kind.Id} {unit.Floor}:{unit.Cell}");

    public void Dispose() => Shop.Dispose();
}
