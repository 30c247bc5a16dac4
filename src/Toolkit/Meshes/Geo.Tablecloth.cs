using static System.MathF;

namespace Pennyway;

public sealed partial class Geo
{
    static readonly Color shade = new(0.54f, 0.35f, 0.43f);

    /// <summary>A cloth on a round table: it falls in soft folds, longest where they come forward, and ends in a hem.
    /// It is as large as the table's top.</summary>
    public void Tablecloth(Vector3 middle, Vector2 reach, float falls, int folds, Color cloth, Color hem)
    {
        const int foldColumns = 8;                                        // columns of each
        const int coarseFoldColumns = 4;                                  // columns of each
        const float thickness = 0.008f;                                   // metres
        const float fromEdge = 0.008f;                                    // metres from the table's edge
        const float onFold = 0.028f;                                      // metres further out at the hem, on a fold
        const float betweenFolds = 0.006f;                                // metres further out at the hem, between two folds
        const float shorter = 0.66f;                                      // of its length, between two folds
        const float slopeStep = 0.01f;                                    // metres between two points that tell the slope
        const float shadeShare = 0.3f;                                    // how much shade lies deep between two
        ReadOnlySpan<float> rows = Coarse ? [0, 0.8f, 1] : [0, 0.12f, 0.45f, 0.8f, 1];

        int columns = folds * (Coarse ? coarseFoldColumns : foldColumns);
        Span<Vector3> top = stackalloc Vector3[columns];
        for (int i = 0; i < columns; i++) top[i] = At((float)i / columns, 0) + new Vector3(0, 0.0005f, 0);
        Color(cloth).Poly(Vector3.UnitY, top);
        for (int row = 0; row + 1 < rows.Length; row++)
        {
            var dye = row + 2 == rows.Length ? hem : cloth;
            for (int i = 0; i < columns; i++)
            {
                Color(Engine.Color.Lerp(dye, shade, shadeShare * rows[row + 1] * (1 - Forward((i + 0.5f) / columns))));
                float a = (float)i / columns, b = (i + 1f) / columns, high = rows[row], low = rows[row + 1];
                Vector3 na = Away(a, high), nb = Away(a, low), nc = Away(b, low), nd = Away(b, high);
                Poly([At(a, high), At(a, low), At(b, low), At(b, high)], Own, na + nb + nc + nd, [na, nb, nc, nd]);
            }
        }

        Vector3 At(float turn, float down)
        {
            var (sin, cos) = SinCos(turn * FullTurn);
            float fold = Forward(turn), off = fromEdge * Sqrt(down) + down * Mix(betweenFolds, onFold, fold);
            return middle + new Vector3(cos * (reach.X + off), thickness - falls * down * Mix(shorter, 1, fold), sin * (reach.Y + off));
        }

        float Forward(float turn) => 0.5f - 0.5f * Cos(turn * folds * FullTurn);

        Vector3 Away(float turn, float down)
        {
            if (down == 0) down = 0.02f;                                  // the edge is round
            var up = At(turn, down - slopeStep) - At(turn, down + slopeStep);
            var along = At(turn + slopeStep / folds, down) - At(turn - slopeStep / folds, down);
            return Vector3.Normalize(Vector3.Cross(up, along));
        }
    }
}
