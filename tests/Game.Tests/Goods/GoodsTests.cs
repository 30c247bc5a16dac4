namespace Pennyway.Tests;

/// Every product is a sound thing to put on a shelf: it has a body of its own, fits its place and costs no more to draw than agreed.
public class GoodsTests
{
    const float Slack = 0.0005f, FarSlack = 0.008f;                       // metres

    [Fact]
    public void Every_product_has_a_sound_model_that_fits_its_place_and_its_share_of_triangles()
    {
        using var host = new HeadlessHost();
        var catalog = CatalogBuilder.Build();
        var (wrong, triangles) = (new List<string>(), 0);
        foreach (var product in catalog.Products)
        {
            var holder = new Node("Shelf");
            if (product.Spawn(holder)?.Get<MeshRenderer>() is not { Mesh: { } mesh } renderer)
            {
                wrong.Add($"{product.Id}: no model");
                continue;
            }
            if (renderer.Materials.Length != 1 || renderer.Materials[0] != catalog.Products[0].Model!.Get<MeshRenderer>()!.Materials[0])
                wrong.Add($"{product.Id}: has a material of its own");
            var place = product.Size / product.Scale;
            Check(product.Id, mesh, place, Goods.Most, Slack, wrong);
            Check(product.Id + " far", mesh.Far ?? mesh, place, Goods.MostFar, FarSlack, wrong);
            var seen = (mesh.Far ?? mesh).Bounds.Size / mesh.Bounds.Size;
            if (MathF.Min(seen.X, seen.Y) < 0.8f) wrong.Add($"{product.Id}: shrinks with distance, {seen}");
            var fill = mesh.Bounds.Size / place;
            if (MathF.Max(fill.X, MathF.Max(fill.Y, fill.Z)) < 0.95f || fill.X < 0.4f || fill.Y < 0.35f)
                wrong.Add($"{product.Id}: much smaller than its place, {fill}");
            triangles += mesh.Triangles[0].Length / 3;
            holder.DestroyNow();
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
        Assert.NotNull(catalog.Products[0].Model!.Get<MeshRenderer>()!.Materials[0].Map!.Pixels);   // all labels find their picture
        Assert.True(triangles / catalog.Products.Count <= 180, $"{triangles / catalog.Products.Count} triangles each");
    }

    static void Check(string name, Mesh mesh, Vector3 place, int most, float slack, List<string> wrong)
    {
        var (bounds, count) = (mesh.Bounds, mesh.Triangles[0].Length / 3);
        Vector3 low = bounds.Center - bounds.Size / 2, high = bounds.Center + bounds.Size / 2,
            room = new(place.X / 2 + slack, place.Y + slack, place.Z / 2 + slack);
        if (mesh.Triangles.Length != 1) wrong.Add($"{name}: {mesh.Triangles.Length} submeshes");
        if (count == 0 || count > most) wrong.Add($"{name}: {count} triangles");
        if (!mesh.Positions.Concat(mesh.Normals).All(at => float.IsFinite(at.X + at.Y + at.Z))) wrong.Add($"{name}: not finite");
        if (low.Y < -slack || low.X < -room.X || low.Z < -room.Z || high.X > room.X || high.Y > room.Y || high.Z > room.Z)
            wrong.Add($"{name}: {low} to {high} leaves its place of {place}");
    }

    /// Only what is printed differs between many packs: two with the same face would look like one product.
    [Fact]
    public void No_two_products_of_a_license_look_alike()
    {
        var catalog = CatalogBuilder.Build();
        foreach (var license in Licenses.Every)
        {
            var looks = license.Ids.Select(id => catalog.Product(id)!.Look).ToList();
            Assert.Equal(looks.Count, looks.Distinct().Count());
        }
    }
}
