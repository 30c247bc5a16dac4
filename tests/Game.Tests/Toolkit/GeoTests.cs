/*
 * Builds meshes with Geo and checks the finished geometry: winding, normals, closed seams, picture
 * direction, colors, materials and lifetime. The recipes table holds one builder per shape; its
 * keys become the theory's cases, and each shape is baked in plain and mirrored places, fine and
 * coarse. InsideOut is the shared measure of winding. Each test opens a HeadlessHost before it
 * builds, because meshes and nodes live in its world.
 */
namespace Pennyway.Tests.InToolkit;

public class GeoTests
{
    static readonly Surface wood = new(new Material("Wood", Look.Toon));

    /// <summary>
    /// Hands out names instead of the delegates, since xUnit can list and rerun a case by its
    /// string. As a property it is read after the static fields are set, so it may stand above
    /// recipes.
    /// </summary>
    public static TheoryData<string> Shapes => [.. recipes.Keys];

    static readonly Dictionary<string, Action<Geo>> recipes = new()
    {
        ["box"] = geo => geo.Box(new(1, 2, 3), new(0.4f, 0.2f, 0.3f), Maths.Euler(20, 40, 10), wood, 0.03f),
        ["thin box"] = geo => geo.Box(new(1, 2, 3), new(0.02f, 0.2f, 0.01f), wood, 0.0015f),
        ["extrude"] = geo => geo.Extrude([new(0, 0), new(1, 0), new(0.5f, 1)], -0.1f, 0.1f, wood),
        ["cone"] = geo => geo.Cylinder(new(1, 0, 0), 0.3f, 0.5f, wood, 9, 0),
        ["tube"] = geo => geo.Tube(new(0, 0, 0), new(0, 1, 0), 0.1f, wood, 7, 0.2f),
        ["bent bar"] = geo =>
        {
            geo.Skin = wood;
            geo.Path(0.03f, 6, default, new(0, 0.3f, 0), new(0.4f, 0.4f, 0), new(0.4f, 0.4f, 0.5f));
        },
        ["helix"] = geo => geo.Helix(new(0, 1, 0), new(1, 0.2f, 0), 0.1f, 0.4f, 3, 0.01f, wood),
        ["drape"] = geo => geo.Drape(1, -1, 0, 2, 0.3f, 4, 0.05f, wood, 1.2f, 0.4f, 3, 0.1f),
        ["lathe"] = geo => geo.Lathe(new(0, 0, 1), [new(0, 0), new(0.2f, 0), new(0.3f, 0.2f), new(0, 0.4f)], wood),
        ["ball"] = geo => geo.Sphere(new(0, 1, 0), new(0.1f, 0.3f, 0.2f), wood, 2, 0.2f, 5),
        ["short forms"] = geo =>
        {
            geo.Skin = wood;
            geo.Lathe(default, [0.1f, 0, 0.1f, 0.2f, 0, 0.25f], 12, 1, 0.5f, new Print(wood, new(0, 0, 1, 1)), 0);
            geo.Loft(new(1, 0, 0), [0, 0.1f, 0.05f, 0.1f, 0.12f, 0.07f, 0.2f, 0.08f, 0.02f], 3);
            geo.Prism(0, 0.2f, 0, 0, 1, 0, 1, 1);
        },
    };

    [Theory, MemberData(nameof(Shapes))]
    public void Every_face_is_seen_from_outside(string shape)
    {
        using var host = new HeadlessHost();
        // The second place mirrors X and then moves the shape. A mirror reverses the winding of a
        // triangle, so Geo must turn the corners round again or the whole shape would be inside
        // out.
        foreach (var place in new[] { Matrix4x4.Identity, Matrix4x4.CreateScale(-1, 1, 1) * Matrix4x4.CreateTranslation(3, 0, 0) })
            foreach (bool coarse in new[] { false, true })
            {
                var geo = new Geo { At = place, Coarse = coarse };
                recipes[shape](geo);
                var mesh = geo.BakeMesh(shape, out _);

                Assert.NotEmpty(mesh.Triangles[0]);
                Assert.All(mesh.Normals, normal => Assert.Equal(1, normal.Length(), 3));
                Assert.Equal(0, InsideOut(mesh));
            }
    }

    /// <summary>
    /// Counts triangles whose winding disagrees with their normals. With a = (0,0,0), b = (1,0,0),
    /// c = (0,1,0) the cross product is +Z: normals along +Z give 3 and pass, along -Z they give -3
    /// and count. The three normals are added because they may differ on round shapes. A triangle
    /// without area gives 0 and is not counted. Only the first material is looked at, which is
    /// enough for meshes of one surface.
    /// </summary>
    static int InsideOut(Mesh mesh)
    {
        int count = 0;
        var corners = mesh.Triangles[0];
        for (int i = 0; i < corners.Length; i += 3)
        {
            Vector3 a = mesh.Positions[corners[i]], b = mesh.Positions[corners[i + 1]], c = mesh.Positions[corners[i + 2]];
            var facing = mesh.Normals[corners[i]] + mesh.Normals[corners[i + 1]] + mesh.Normals[corners[i + 2]];
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), facing) < 0) count++;
        }
        return count;
    }

    // Thin ones are open at both ends, and nowhere else.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bar_has_no_gaps_where_it_bends(bool coarse)
    {
        using var host = new HeadlessHost();
        const int sides = 6;
        var geo = new Geo { Skin = wood, Coarse = coarse };
        geo.Path(0.014f, sides, default, new(0, 0.03f, -0.07f), new(0, 0.09f, -0.12f), new(0.05f, 0.15f, -0.13f));
        var mesh = geo.BakeMesh("Bar", out _);
        // How many triangles use each edge. Both directions are entered, so neighbours that run
        // along an edge in opposite ways meet in one count; an edge with a single triangle is a
        // border.
        var edges = new Dictionary<(Vector3, Vector3), int>();
        foreach (var corners in mesh.Triangles[0].Chunk(3))
            for (int i = 0; i < 3; i++)
            {
                Vector3 a = At(corners[i]), b = At(corners[(i + 1) % 3]);
                edges[(a, b)] = edges.GetValueOrDefault((a, b)) + 1;
                edges[(b, a)] = edges.GetValueOrDefault((b, a)) + 1;
            }
        // Each open end has one border edge per side, so 2 × 6 = 12 are due; more would be a gap
        // at a bend. The halving undoes the double entry of each edge.
        Assert.Equal(2 * sides, edges.Count(static edge => edge.Value == 1) / 2);

        // Rounds to a ten-thousandth of a unit, so corners that share a place but not an index
        // count as one. Without it, seams between separately stored corners would look like gaps.
        Vector3 At(int corner) => Vector3.Round(mesh.Positions[corner] * 10_000);
    }

    [Fact]
    public void What_is_printed_on_a_soft_pack_reads_from_the_front_and_from_the_back()
    {
        using var host = new HeadlessHost();
        var geo = new Geo { Skin = wood };
        geo.Loft(default, [0, 0.1f, 0.05f, 0.2f, 0.1f, 0.05f], 3, art: new Print(wood, new(0, 0, 1, 1)));
        var mesh = geo.BakeMesh("Sack", out _);
        var (corners, seen) = (mesh.Triangles[0], new HashSet<bool>());
        for (int i = 0; i < corners.Length; i += 3)
        {
            var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
            float depth = mesh.Positions[a].Z + mesh.Positions[b].Z + mesh.Positions[c].Z;
            // Compares the way a triangle turns on the pack, seen along Z, with the way it turns
            // in the picture. On the front both signs agree; on the back X runs the other way for
            // the viewer, so they must differ, or the print would read mirrored there.
            float onPack = Turns(At(a), At(b), At(c)), onPicture = Turns(mesh.Uvs[a], mesh.Uvs[b], mesh.Uvs[c]);
            if (MathF.Abs(onPack) < 1e-4f) continue;                      // its sides and its top
            bool back = depth > 0;
            seen.Add(back);
            Assert.Equal(back, onPack * onPicture < 0);
        }
        // Guards against an empty proof: triangles of both the front and the back must have got
        // past the skip above.
        Assert.Equal(2, seen.Count);

        Vector2 At(int corner) => new(mesh.Positions[corner].X, mesh.Positions[corner].Y);
        // Twice the signed area: positive for one sense of turning, negative for the other, near
        // zero for a triangle seen edge-on.
        static float Turns(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }

    [Fact]
    public void A_leaf_shows_its_upper_side_along_its_whole_length()
    {
        using var host = new HeadlessHost();
        var geo = new Geo();
        geo.Leaf(default, Vector3.UnitZ, Vector3.UnitY, 0.3f, 0.1f, wood, bothSides: false);
        var mesh = geo.BakeMesh("Leaf", out _);

        Assert.All(mesh.Normals, normal => Assert.True(normal.Y > 0));
        Assert.Equal(0, InsideOut(mesh));
    }

    [Fact]
    public void A_prop_stands_where_it_was_built_whatever_its_parent_does()
    {
        using var host = new HeadlessHost();
        var parent = new Node("Parent") { Position = new(3, 1, -2), Rotation = Maths.Euler(10, 70, 5), Scale = new(2) };
        var geo = new Geo { Glow = 3 };
        geo.Box(new(1, 2, 3), Vector3.One, wood);
        var prop = geo.Bake("Prop", parent);
        var mesh = prop.Get<MeshRenderer>()!.Mesh!;

        var world = mesh.Positions.Select(point => Vector3.Transform(point, prop.ToWorld)).ToArray();
        // The box is 1 wide around (1, 2, 3), so X ends at 1.5 and Z begins at 2.5 in the world.
        // Bake has to cancel the parent's shift, turn and doubling to get there.
        Assert.Equal(1.5f, world.Max(point => point.X), 4);
        Assert.Equal(2.5f, world.Min(point => point.Z), 4);
        Assert.Equal(0, InsideOut(mesh));
        // Glow travels in the alpha of the vertex colors.
        Assert.All(mesh.Colors, color => Assert.Equal(3, color.A));

        prop.Destroy();
        // Destroy is followed by a step before the check; the mesh must go along with the prop
        // that Bake made it for.
        host.Step(0.1);
        Assert.False(mesh.Alive);
    }

    [Fact]
    public void Parts_of_one_material_draw_together_in_their_own_colors()
    {
        using var host = new HeadlessHost();
        var geo = new Geo();
        geo.Box(default, Vector3.One, wood);
        geo.Box(default, Vector3.One, new Surface(wood.Material, new Color(0, 0, 0)));
        geo.Box(default, Vector3.One, new Surface(new Material("Glass", Look.Glass)));
        var mesh = geo.BakeMesh("Two", out var materials);

        Assert.Equal(2, materials.Length);
        // Two boxes of 6 faces, 2 triangles and 3 corners each: 2 × 36 = 72. Glass gets a list of
        // its own.
        Assert.Equal(72, mesh.Triangles[0].Length);
        // A plain box has 4 corners on each of 6 faces, so corner 24 is the first of the black
        // box. The tint sits in the corners, which lets one material serve both.
        Assert.Equal((1, 0), (mesh.Colors[0].R, mesh.Colors[24].R));
    }

    [Fact]
    public void A_shared_prop_is_built_once_and_again_when_its_mesh_is_gone()
    {
        using var host = new HeadlessHost();
        int built = 0;
        Node Plate() => Geo.Shared("plate", World.Scene, geo =>
        {
            built++;
            geo.Box(default, Vector3.One, wood);
        });
        // Only the node goes; the shared mesh has to outlive it, or the next plate would be built
        // anew.
        Plate().DestroyNow();
        var second = Plate().Get<MeshRenderer>()!.Mesh!;
        Assert.Equal(1, built);

        second.DestroyNow();
        Assert.True(Plate().Get<MeshRenderer>()!.Mesh.Alive);
        Assert.Equal(2, built);
    }

    [Fact]
    public void A_detailed_model_brings_a_coarse_twin_with_the_same_materials()
    {
        using var host = new HeadlessHost();
        var metal = new Surface(new Material("Metal", Look.Toon));
        var mesh = Geo.Model("Jar", geo =>
        {
            // The builder runs for both versions, and the coarse run never touches metal.
            if (!geo.Coarse) geo.Sphere(new(0, 0.2f, 0), new(0.01f), metal);
            geo.Lathe(default, [new(0, 0), new(0.1f, 0), new(0.1f, 0.2f), new(0, 0.22f)], wood);
        }, out var materials, front: true);

        Assert.Equal([metal.Material!, wood.Material!], materials);
        // The twin keeps a list for metal although it draws none, so that index 1 means wood in
        // both meshes and one material array fits them.
        Assert.Equal(2, mesh.FarMesh!.Triangles.Length);
        Assert.InRange(mesh.FarMesh.Triangles[1].Length / 3, 6, 20);
        // The twin has corners of its own; an index carried over from the detailed mesh could
        // point past their end.
        Assert.All(mesh.FarMesh.Triangles[1], corner => Assert.InRange(corner, 0, mesh.FarMesh.Positions.Length - 1));
    }
}
