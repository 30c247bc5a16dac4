/*
 * Builds furniture models without a display and measures their meshes: reach, height, number of
 * triangles and the level area on which things can be put down. Table adds up the triangles at one
 * height for both tests, and HalfOf is the least area they ask for. The first test collects its
 * complaints and fails once at the end, so that one run names each bad piece and tint.
 */
namespace Pennyway.Tests.InHome;

public class FurnitureModelTests
{
    const float HalfCell = 0.25f;                                         // metres
    const float Rounding = 0.004f;                                        // metres
    const float Proud = 0.02f;                                            // metres that something may stick out
    const float OffWall = 0.124f;                                         // metres
    const int MostTriangles = 1500;

    [Fact]
    public void Every_piece_keeps_to_its_cells_and_its_height_in_every_tint()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        var pieces = Assets.Get<ShopCatalog>("MarketCatalog")!.Furniture;
        var room = new Node("Room");
        List<string> wrong = [];
        foreach (var piece in pieces)
            for (int tint = 0; tint < piece.Tints.Length; tint++)
            {
                // The last argument says which cells of the top are covered; 0 leaves the
                // decoration in place.
                var mesh = piece.ModelSource!(room, tint, 0).Get<MeshRenderer>()!.Mesh!;
                Vector3 low = mesh.Bounds.Center - mesh.Bounds.Size / 2, high = mesh.Bounds.Center + mesh.Bounds.Size / 2;
                // Models are centred on their node, so each column counts half a cell to either
                // side: two columns reach 0.5 m.
                float wide = piece.Columns * HalfCell + Rounding, deep = piece.Rows * HalfCell + Rounding;
                int triangles = mesh.Triangles.Sum(list => list.Length / 3);
                // A wall piece has the wall at z = 0 and reaches 12.4 cm into the room, towards
                // negative z.
                var (back, front) = piece.OnWall ? (Rounding, -OffWall) : (deep, -deep);
                Check(low.X >= -wide && high.X <= wide && low.Z >= front && high.Z <= back, "leaves its cells");
                Check(RightHeight(piece, low.Y, high.Y), "isn't as high as it should be");
                Check(triangles <= MostTriangles, "has too many triangles");
                Check(!piece.HasTop || Table(mesh, piece.TopHeight) > HalfOf(piece), "has no top where things are put down");

                void Check(bool holds, string what)
                {
                    if (!holds) wrong.Add($"{piece.Id} in {piece.Tints[tint].Id} {what}: {low} to {high}, {triangles} triangles");
                }
            }
        Assert.True(pieces.Count >= 90, "a piece that players own is gone");
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    static bool RightHeight(HomeItem piece, float low, float high)
    {
        // Wall pieces hang around their node: the middle may be off by less than 5 cm.
        if (piece.OnWall) return high - low <= piece.Height + 2 * Proud && MathF.Abs(high + low) < 0.1f;
        if (piece.IsRug) return low > -0.01f && high <= 0.0305f;
        // A piece 1 m high may measure from 0.75 to 1.02 m.
        return low > -0.01f && high <= piece.Height + Proud && high >= piece.Height * 0.75f;
    }

    // Square metres: half of the floor that it covers.
    static float HalfOf(HomeItem piece) => piece.Columns * piece.Rows * HalfCell * HalfCell * 2;

    [Fact]
    public void A_table_makes_room_where_something_else_stands_on_it()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        var room = new Node("Room");
        foreach (var piece in Assets.Get<ShopCatalog>("MarketCatalog")!.Furniture.Where(piece => piece.HasTop))
        {
            // One bit for each cell: three by two cells give 2^6 - 1 = 63. Bit 0 alone covers a
            // cell at the end, which must leave the dining table's fruit standing.
            int all = (1 << piece.Columns * piece.Rows) - 1;
            Mesh laid = Made(0), bare = Made(all);
            Assert.True(Loose(bare) <= Loose(laid), piece.Id);
            Assert.True(Table(bare, piece.TopHeight) > HalfOf(piece), piece.Id);
            // the fruit stands in the middle, not at the end
            if (piece.Id == "table_dining") Assert.True(Loose(bare) == 0 && Loose(laid) > 0 && Loose(Made(1)) == Loose(laid));

            Mesh Made(int covered) => piece.ModelSource!(room, 0, covered).Get<MeshRenderer>()!.Mesh!;
            // Corners over 2 cm above the top belong to what stands on it.
            int Loose(Mesh mesh) => mesh.Positions.Count(at => at.Y > piece.TopHeight + Proud);
        }
    }

    // Square metres that look up at a height.
    static float Table(Mesh mesh, float height)
    {
        float area = 0;
        foreach (var list in mesh.Triangles)
            for (int i = 0; i < list.Length; i += 3)
            {
                Vector3 a = mesh.Positions[list[i]], b = mesh.Positions[list[i + 1]], c = mesh.Positions[list[i + 2]];
                if (There(a) && There(b) && There(c)) area += Vector3.Cross(b - a, c - a).Length() / 2;
            }
        return area;

        bool There(Vector3 corner) => MathF.Abs(corner.Y - height) < Rounding;
    }
}
