namespace Pennyway.Tests;

/// Every kind of unit, filled with everything it keeps and emptied again.
public sealed class EveryShelfTests : IDisposable
{
    const float High = 0.006f, Aside = 0.012f;                            // metres that goods may stand out
    const int Tier = 3;                                                   // with the most room behind

    readonly Floor floor = new();

    public void Dispose() => floor.Dispose();

    [Fact]
    public void Goods_stay_inside_and_a_shelf_looks_empty_only_when_it_is()
    {
        List<string> wrong = [];
        var pairs = 0;
        foreach (var kind in PaperShop.Catalog.Fixtures.Where(kind => !kind.IsSeating && !Vending.IsVend(kind)))
        {
            var unit = new Node(kind.Id).Add(new Fixture());
            unit.Build(kind, StoreGrid.CellWidthOf(kind), PaperShop.Catalog, 0, Tier);
            var shapes = unit.Sections.DistinctBy(section => section.Inner).ToArray();
            foreach (var product in PaperShop.Catalog.Products.Where(product => kind.Keeps(product) && !CafeBar.IsDrink(product)))
                foreach (var section in shapes.Where(section => section.Fits(product)))
                {
                    pairs++;
                    section.Restore(product, int.MaxValue);
                    if (section.Count > SaveHealer.MostOnShelf) wrong.Add($"{product.Id} on {kind.Id}: {section.Count} are taken for damage in a save");
                    if (Standing(section, product) is { } fault) wrong.Add($"{product.Id} on {kind.Id}: {fault}");
                    if (section == shapes[0] && Drained(section) is { } left) wrong.Add($"{product.Id} on {kind.Id}: {left}");
                    section.Restore(null, 0);
                }
            unit.Node.DestroyNow();
        }
        Assert.True(pairs > 300, $"only {pairs} pairs");
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    static string? Standing(Section section, ProductDefinition product)
    {
        var mesh = product.Model!.Find<MeshRenderer>()!.Mesh!;
        List<MeshRenderer> drawn = [];
        section.Node.Gather(drawn);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var unit in drawn.Where(one => one.Mesh == mesh))
            for (var i = 0; i < 8; i++)
            {
                var corner = mesh.Bounds.Center + mesh.Bounds.Size / 2 * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
                var at = Vector3.Transform(Vector3.Transform(corner, unit.Node.ToWorld), section.Node.ToLocal);
                (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            }
        if (low.X > high.X) return "nothing is drawn";
        var room = section.Inner;
        float over = MathF.Max(high.Y - room.Y, -low.Y), aside = MathF.Max(MathF.Max(high.X, -low.X) - room.X / 2, MathF.Max(high.Z, -low.Z) - room.Z / 2);
        return over > High || aside > Aside ? FormattableString.Invariant($"stands out {1000 * over:0} mm upwards, {1000 * aside:0} mm aside") : null;
    }

    static string? Drained(Section section)
    {
        for (var left = section.Count; left > 0; left--)
        {
            if (section.Visible == 0) return $"looks empty with {left} left";
            if (section.Take() is not { } unit) return $"gives nothing with {left} left";
            unit.DestroyNow();
        }
        return section.Count == 0 ? null : $"{section.Count} left that were never counted";
    }
}
