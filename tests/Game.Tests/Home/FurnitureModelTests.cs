namespace Pennyway.Tests;

public class FurnitureModelTests
{
    const float HalfCell = 0.25f, Rounding = 0.004f, Proud = 0.02f, OffWall = 0.124f;          // metres
    const int MostTriangles = 1500;

    [Fact]
    public void Every_piece_keeps_to_its_cells_and_its_height_in_every_tint()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        var pieces = Assets.Get<MarketCatalog>("MarketCatalog")!.Furniture;
        var room = new Node("Room");
        List<string> wrong = [];
        foreach (var piece in pieces)
            for (int tint = 0; tint < piece.Tints.Length; tint++)
            {
                var mesh = piece.ModelSource!(room, tint, 0).Get<MeshRenderer>()!.Mesh!;
                Vector3 low = mesh.Bounds.Center - mesh.Bounds.Size / 2, high = mesh.Bounds.Center + mesh.Bounds.Size / 2;
                float wide = piece.Wide * HalfCell + Rounding, deep = piece.Deep * HalfCell + Rounding;
                Check(low.X >= -wide && high.X <= wide && (piece.OnWall ? low.Z >= -OffWall && high.Z <= Rounding : low.Z >= -deep && high.Z <= deep), "leaves its cells");
                Check(piece.OnWall ? high.Y - low.Y <= piece.Height + 2 * Proud && MathF.Abs(high.Y + low.Y) < 0.1f
                    : low.Y > -0.01f && high.Y <= (piece.IsRug ? 0.0305f : piece.Height + Proud) && (piece.IsRug || high.Y >= piece.Height * 0.75f), "isn't as high as it should be");
                Check(mesh.Triangles.Sum(list => list.Length / 3) <= MostTriangles, "has too many triangles");
                Check(!piece.Surface || Table(mesh, piece.Top) > piece.Wide * piece.Deep * HalfCell * HalfCell * 2, "has no top where things are put down");

                void Check(bool holds, string what)
                {
                    if (!holds) wrong.Add($"{piece.Id} in {piece.Tints[tint].Id} {what}: {low} to {high}, {mesh.Triangles.Sum(list => list.Length / 3)} triangles");
                }
            }
        Assert.True(pieces.Count >= 90, "a piece that players own is gone");
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    [Fact]
    public void A_table_makes_room_where_something_else_stands_on_it()
    {
        using var host = new HeadlessHost();
        Contents.Register();
        var room = new Node("Room");
        foreach (var piece in Assets.Get<MarketCatalog>("MarketCatalog")!.Furniture.Where(piece => piece.Surface))
        {
            int all = (1 << piece.Wide * piece.Deep) - 1;
            Mesh laid = Made(0), bare = Made(all);
            Assert.True(Loose(bare) <= Loose(laid), piece.Id);
            Assert.True(Table(bare, piece.Top) > piece.Wide * piece.Deep * HalfCell * HalfCell * 2, piece.Id);
            if (piece.Id == "table_dining") Assert.True(Loose(bare) == 0 && Loose(laid) > 0 && Loose(Made(1)) == Loose(laid));      // the fruit stands in the middle, not at the end

            Mesh Made(int covered) => piece.ModelSource!(room, 0, covered).Get<MeshRenderer>()!.Mesh!;
            int Loose(Mesh mesh) => mesh.Positions.Count(at => at.Y > piece.Top + Proud);
        }
    }

    /// Square metres that look up at a height.
    static float Table(Mesh mesh, float height)
    {
        float area = 0;
        foreach (var list in mesh.Triangles)
            for (int i = 0; i < list.Length; i += 3)
            {
                Vector3 a = mesh.Positions[list[i]], b = mesh.Positions[list[i + 1]], c = mesh.Positions[list[i + 2]];
                if (MathF.Abs(a.Y - height) < Rounding && MathF.Abs(b.Y - height) < Rounding && MathF.Abs(c.Y - height) < Rounding) area += Vector3.Cross(b - a, c - a).Length() / 2;
            }
        return area;
    }
}
