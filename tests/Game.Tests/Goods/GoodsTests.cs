/*
 * Builds the catalog and measures its meshes, both the near one and the simpler one for a
 * distance. The first test spawns each product, lets Check compare triangles and bounds with the
 * product's place and OpenBelow look for missing undersides, and gathers what is wrong in one
 * list, so that a single run names all the products concerned. The others look at the eyes of soft
 * toys and at the printed faces within a license.
 */
namespace Pennyway.Tests.InGoods;

/// <summary>Every product is a sound thing to put on a shelf:
/// it has a body of its own, fits its place and costs no more to draw than agreed.</summary>
public class GoodsTests
{
    const float Slack = 0.0005f, FarSlack = 0.008f;                       // metres

    static readonly string[] openBelow = ["rag_doll", "wind_chime"];      // a skirt and a bell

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
            // Compared by reference: products have to share the very same material object as the
            // first one, not just an equal one.
            if (renderer.Materials.Length != 1 || renderer.Materials[0] != catalog.Products[0].Model!.Get<MeshRenderer>()!.Materials[0])
                wrong.Add($"{product.Id}: has a material of its own");
            // Mesh bounds are unscaled, so the size on the shelf is divided by the scale to
            // compare like with like.
            var place = product.Size / product.Scale;
            Check(product.Id, mesh, place, Goods.MostTriangles, Slack, wrong);
            // A product without a FarMesh is drawn with its near mesh from afar too, which then
            // has to keep to the smaller limit of triangles.
            Check(product.Id + " far", mesh.FarMesh ?? mesh, place, Goods.MostTrianglesFar, FarSlack, wrong);
            // Far size over near size on each axis; below 0.8 in width or height the product would
            // visibly jump when the meshes change.
            var seen = (mesh.FarMesh ?? mesh).Bounds.Size / mesh.Bounds.Size;
            if (MathF.Min(seen.X, seen.Y) < 0.8f) wrong.Add($"{product.Id}: shrinks with distance, {seen}");
            // At least one side has to fill 95% of the place, and width and height may not fall
            // below 40% and 35%.
            var fill = mesh.Bounds.Size / place;
            if (MathF.Max(fill.X, MathF.Max(fill.Y, fill.Z)) < 0.95f || fill.X < 0.4f || fill.Y < 0.35f)
                wrong.Add($"{product.Id}: much smaller than its place, {fill}");
            if (!openBelow.Contains(product.Id) && OpenBelow(mesh) is > 0.3f and var open) wrong.Add($"{product.Id}: one looks into it from below, {open:P0}");
            triangles += mesh.Triangles[0].Length / 3;
            holder.DestroyNow();
        }
        // Asserted first, because the next line relies on the first product having a model.
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
        Assert.NotNull(catalog.Products[0].Model!.Get<MeshRenderer>()!.Materials[0].Map!.Pixels);   // all labels find their picture
        Assert.True(triangles / catalog.Products.Count <= 180, $"{triangles / catalog.Products.Count} triangles each");
    }

    [Theory]
    [InlineData("teddy")]
    [InlineData("rag_doll")]
    [InlineData("dinosaur")]
    [InlineData("plush_cat")]
    [InlineData("plush_bunny")]
    [InlineData("plush_elephant")]
    [InlineData("plush_dog")]
    public void A_soft_toy_keeps_both_eyes_from_afar(string id)
    {
        const float alike = 0.06f;                                        // sum of what the channels differ by
        using var host = new HeadlessHost();
        var far = CatalogBuilder.Build().Product(id)!.Model!.Get<MeshRenderer>()!.Mesh!.FarMesh!;
        var ink = Paints.Get("in").Linear();
        // Keeps the corners above the middle that are coloured like the ink, as their distance
        // left or right of the centre. One on each side is needed, so an eye lost in simplifying
        // leaves a side empty.
        var eyes = far.Triangles[0].Where(i => far.Positions[i].Y > far.Bounds.Center.Y && Apart(far.Colors[i], ink) < alike)
            .Select(i => far.Positions[i].X - far.Bounds.Center.X).ToList();
        Assert.Contains(eyes, x => x < 0);
        Assert.Contains(eyes, x => x > 0);

        static float Apart(Color a, Color b) => MathF.Abs(a.R - b.R) + MathF.Abs(a.G - b.G) + MathF.Abs(a.B - b.B);
    }

    static void Check(string name, Mesh mesh, Vector3 place, int most, float slack, List<string> wrong)
    {
        var (bounds, count) = (mesh.Bounds, mesh.Triangles[0].Length / 3);
        // The place is centred in X and Z but stands on the floor in Y: a width of 0.2 with a
        // slack of 0.0005 allows X from -0.1005 to 0.1005, while Y runs from -0.0005 to the full
        // height plus slack.
        Vector3 low = bounds.Center - bounds.Size / 2, high = bounds.Center + bounds.Size / 2,
            room = new(place.X / 2 + slack, place.Y + slack, place.Z / 2 + slack);
        if (mesh.Triangles.Length != 1) wrong.Add($"{name}: {mesh.Triangles.Length} submeshes");
        if (count == 0 || count > most) wrong.Add($"{name}: {count} triangles");
        // One NaN or infinite coordinate makes the sum not finite, so a single test covers all
        // three.
        if (!mesh.Positions.Concat(mesh.Normals).All(at => float.IsFinite(at.X + at.Y + at.Z))) wrong.Add($"{name}: not finite");
        if (low.Y < -slack || low.X < -room.X || low.Z < -room.Z || high.X > room.X || high.Y > room.Y || high.Z > room.Z)
            wrong.Add($"{name}: {low} to {high} leaves its place of {place}");
    }

    // How much of it shows the inner side of its walls to whoever looks straight up.
    static float OpenBelow(Mesh mesh)
    {
        const int rays = 12;                                              // each way
        var (points, corners, bounds) = (mesh.Positions, mesh.Triangles[0], mesh.Bounds);
        var (met, open) = (0, 0);
        for (var ray = 0; ray < rays * rays; ray++)
        {
            // Spreads 144 upright rays evenly over the ground plan. The uneven 0.47 and 0.53 keep
            // them off the middle, where symmetric models have their seams.
            var at = bounds.Center + new Vector3((ray % rays + 0.47f) / rays - 0.5f, 0, (ray / rays + 0.53f) / rays - 0.5f) * bounds.Size;
            var (lowest, inside) = (float.MaxValue, false);
            for (var i = 0; i < corners.Length; i += 3)
            {
                Vector3 a = points[corners[i]] - at, b = points[corners[i + 1]] - at, c = points[corners[i + 2]] - at;
                // Seen from above, u, v and w are twice the areas between the ray and each pair of
                // corners. Divided by the whole they are the corners' weights: a negative one
                // means the ray passes outside, and a whole of 0 is an upright triangle.
                float u = b.X * c.Z - b.Z * c.X, v = c.X * a.Z - c.Z * a.X, w = a.X * b.Z - a.Z * b.X, whole = u + v + w;
                if (whole == 0 || u / whole < 0 || v / whole < 0 || w / whole < 0) continue;
                var high = (u * a.Y + v * b.Y + w * c.Y) / whole;
                // Only the lowest triangle is seen from below. If the order of its corners makes
                // it face up, the eye meets its inner side.
                if (high < lowest) (lowest, inside) = (high, Vector3.Cross(b - a, c - a).Y > 0);
            }
            // A ray that meets nothing counts neither as open nor as closed, so gaps around the
            // model don't change the share.
            if (lowest == float.MaxValue) continue;
            met++;
            if (inside) open++;
        }
        return (float)open / met;
    }

    /// <summary>Only what is printed differs between many packs: two with the same face would look like one product.</summary>
    [Fact]
    public void No_two_products_of_a_license_look_alike()
    {
        var catalog = CatalogBuilder.Build();
        foreach (var license in Licenses.Every)
        {
            // Two products with an equal Look shorten the distinct list: three looks of which two
            // are the same leave 2 against 3.
            var looks = license.Ids.Select(id => catalog.Product(id)!.Look).ToList();
            Assert.Equal(looks.Count, looks.Distinct().Count());
        }
    }
}
