using static Pennyway.Neighbourhood;

namespace Pennyway;

// The plaster of the houses across: worn, mended, with ledges and corner stones, so that no wall close to the window is one flat colour.
partial class RoofsAcross
{
    const float WallDepth = 7.2f;                                         // metres, from the street back
    const float OverEaves = 0.7f;                                         // metres
    const float StoreyHeight = 2.6f;                                      // metres
    const float CornerStone = 0.52f;                                      // metres

    // Lighter towards the eaves, mended here and there, with a ledge between the storeys and stones at the corner to the street.
    static void Plaster(Geo g, float x, int way, float low, float high, Color wall)
    {
        Vector3 aside = new(way, 0, 0);
        float top = high + OverEaves;
        wall = Dull(wall);
        Color worn = Color.Lerp(wall, Dull(Terracotta), 0.16f), fresh = Color.Lerp(wall, Dull(Color.White), 0.3f);
        g.AddShaded(aside, [On(low, 0, 1), On(top, 0, 1), On(top, WallDepth, 1), On(low, WallDepth, 1)], [worn, fresh, wall, worn]);
        AddMendedPatches();
        for (float y = high - StoreyHeight; y > low; y -= StoreyHeight) Ledge(y - 0.07f, y + 0.07f);
        int stone = 0;
        for (float y = low; y < top - 0.3f; y += 0.36f) Stone(y, y + 0.33f, stone++ % 2 == 0);

        void AddMendedPatches()
        {
            const int corners = 7;
            int patches = (int)(2.3f * (top - low));
            Span<Vector3> rim = stackalloc Vector3[corners];
            for (int i = 0; i < patches; i++)
            {
                float y = low + 0.3f + (top - low - 0.6f) * Geo.Hash(i, x);
                float along = 0.7f + (WallDepth - 1.4f) * (i + Geo.Hash(x, i)) / patches;
                for (int k = 0; k < corners; k++)
                {
                    var (sin, cos) = MathF.SinCos(k * MathF.Tau / corners);
                    float reach = (0.3f + 0.35f * Geo.Hash(i, 5)) * (0.7f + 0.5f * Geo.Hash(k, i));
                    rim[k] = On(Math.Clamp(y + 0.6f * reach * sin, low, top), along + reach * cos, 1.4f);
                }
                g.Paint = i % 3 == 0 ? Color.Lerp(wall, Terracotta, 0.06f) : Color.Lerp(wall, Color.White, 0.2f);
                g.Poly(aside, rim);
            }
        }

        // open at its ends, which nobody sees; a soft shade lies below it
        void Ledge(float under, float over)
        {
            g.Paint = Color.Lerp(wall, Color.White, 0.6f);
            Plank(aside, On(under, CornerStone, 10), On(over, CornerStone, 10));
            Plank(Vector3.UnitY, On(over, CornerStone, 0), On(over, CornerStone, 10));
            Plank(-Vector3.UnitY, On(under, CornerStone, 0), On(under, CornerStone, 10));
            var shade = Color.Lerp(wall, Dull(ShopPaint.Ink), 0.2f);
            float ends = under - 0.23f;
            Span<Vector3> below = [On(ends, 0, 1.6f), On(under, 0, 1.6f), On(under, WallDepth, 1.6f), On(ends, WallDepth, 1.6f)];
            g.AddShaded(aside, below, [wall, shade, shade, wall]);
        }

        void Plank(Vector3 facing, Vector3 a, Vector3 b) =>
            g.Poly(facing, [a, b, b with { Z = FaceZ + WallDepth }, a with { Z = FaceZ + WallDepth }]);

        // what is long on one side of the corner is short on the other
        void Stone(float from, float to, bool wide)
        {
            float side = wide ? CornerStone : 0.6f * CornerStone;
            float other = x - way * (wide ? 0.54f : 0.33f);
            float front = FaceZ - 0.016f;
            g.Paint = Color.Lerp(wall, Color.White, 0.42f + 0.2f * Geo.Hash(from, x));
            g.Poly(aside, [On(from, 0, 2), On(to, 0, 2), On(to, side, 2), On(from, side, 2)]);
            if (way < 0) g.Poly(-Vector3.UnitZ, [new(x, from, front), new(x, to, front), new(other, to, front), new(other, from, front)]);
        }

        Vector3 On(float y, float along, float layer) => new(x + way * 0.01f * layer, y, FaceZ + along);
    }

    // For `AddShaded`: there a colour's last part tells how much light it gives.
    static Color Dull(Color color) => color with { A = 0 };

    // The pane lies back in the wall: shade from the lintel and the frame, bars before it, and the shutters' shadow beside them.
    static void Reveal(Geo g, float x, int way, float sill, float z, Color wall, Color pane)
    {
        const float half = 0.36f;
        const float foot = 0.04f;
        const float head = 1.1f;
        const float shutter = 0.82f;
        Color deep = Color.Lerp(pane, ShopPaint.Ink, 0.3f);
        Plate(deep, -half, half, head - 0.13f, head, 0.08f);
        Plate(deep, -half, 0.08f - half, foot, head - 0.13f, 0.08f);
        Plate(Color.White, -0.025f, 0.025f, foot, head, 0.09f);
        Plate(Color.White, -half, half, 0.66f, 0.71f, 0.09f);
        Plate(Color.Lerp(wall, Color.White, 0.5f), -0.6f, 0.6f, 1.24f, 1.4f, 0.04f);
        Plate(Color.Lerp(wall, ShopPaint.Ink, 0.24f), shutter, shutter + 0.1f, -0.08f, 1.12f, 0.025f);

        void Plate(Color paint, float from, float to, float low, float high, float off)
        {
            g.Paint = paint;
            float at = x + way * off, under = sill + low, over = sill + high;
            g.Poly(new(way, 0, 0), [new(at, under, z + from), new(at, over, z + from), new(at, over, z + to), new(at, under, z + to)]);
        }
    }
}
