namespace Pennyway.Robot;

/// <summary>A full vending machine for a shop that has none.</summary>
public static class MachineStand
{
    const string Kind = "vend_drink";

    /// <summary>Puts a full vending machine into the shop; the last shelves make room for it.</summary>
    public static Unit Put(ShopDirector shop)
    {
        var (grid, kind) = (shop.Grid, shop.Catalog.Unit(Kind)!);
        var pack = Licenses.Find("vend_drinks")!;
        shop.State.GrantLicense(pack);
        shop.Machines.LicenseBought(pack);
        int cell;
        while ((cell = Enumerable.Range(0, grid.CellsOn(0)).FirstOrDefault(place => grid.Fits(kind, place), -1)) < 0)
            grid.Remove(grid.Shelves.Last(static unit => unit.Floor == 0 && !unit.InMiddle));
        var machine = grid.Place(kind, cell)!;
        foreach (var lane in machine.Sections)
            if (shop.Catalog.Products.Find(lane.Accepts) is { } product) lane.Restore(product, int.MaxValue);
        return machine;
    }
}
