/*
 * Lays floors of several styles and measures the baked mesh: a floor laid in two parts must cover
 * about as much as one laid whole, and no corner may leave the room by more than 0.2.
 */
namespace Pennyway.Tests.InShop;

public class FloorLayingTests
{
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(6), InlineData(7), InlineData(9)]
    public void Floors_laid_apart_meet_and_never_leave_their_room(int style)
    {
        float Area(float x0, float x1)
        {
            var geo = new Geo { Skin = new(null) };
            new FloorLayer(geo, x0, x1, -6.5f, 0, -3.6f).Lay(style);
            var mesh = geo.BakeMesh("Floor", out _);
            Assert.All(mesh.Positions, point =>
            {
                Assert.InRange(point.X, x0 - 0.2f, x1 + 0.2f);
                Assert.InRange(point.Z, -6.7f, 0.2f);
            });
            float sum = 0;
            foreach (var list in mesh.Triangles) for (int i = 0; i < list.Length; i += 3)
            {
                var corner = mesh.Positions[list[i]];
                // Half the length of the cross product is the triangle's area, and its Y tells
                // whether the triangle faces up.
                var across = Vector3.Cross(mesh.Positions[list[i + 1]] - corner, mesh.Positions[list[i + 2]] - corner);
                Assert.True(across.Y > -1e-6f);                           // all look up
                sum += across.Length() / 2;
            }
            return sum;
        }
        float whole = Area(0, 9), parts = Area(0, 4.4f) + Area(4.4f, 9);
        Assert.InRange(parts / whole, 0.985f, 1.015f);
        // Close to twice the 58.5 of the room, as pattern and bed both count.
        Assert.InRange(whole / (9 * 6.5f), 1.85f, 2.1f);                 // the pattern covers its bed
    }
}
