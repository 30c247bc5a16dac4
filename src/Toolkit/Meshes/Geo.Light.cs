namespace Pennyway;

// Faces whose colour runs from one to another: soft light and shade, without a second layer to draw.
partial class Geo
{
    /// <summary>What all soft shadows are painted in. Never grey.</summary>
    public static readonly Color SoftShade = Engine.Color.Hex("#8A7A9E");

    /// <summary>Darkens what lies behind, from the line a–b towards `to`.</summary>
    public void Dim(Vector3 a, Vector3 b, Vector3 to, Vector3 facing, float strength)
    {
        Color white = Engine.Color.White;
        Color dark = Engine.Color.Lerp(white, SoftShade, strength);
        Color middle = Engine.Color.Lerp(white, dark, 0.35f);
        AddShaded(facing, [a, b, b + to * 0.4f, a + to * 0.4f], [dark, dark, middle, middle]);
        AddShaded(facing, [a + to * 0.4f, b + to * 0.4f, b + to, a + to], [middle, middle, white, white]);
    }

    /// <summary>A patch of light or shade that fades out on all four sides. `x` and `z`: where it begins, is full, is full still, and ends;
    /// `at` lays them out.</summary>
    public void Patch(Vector3 facing, ReadOnlySpan<float> x, ReadOnlySpan<float> z, Color full, Color none, Func<float, float, Vector3> at)
    {
        for (int i = 0; i < 3; i++)
            for (int j = 0; j < 3; j++)
            {
                bool turned = i == j && i != 1;                               // the fold runs from the full corner to the empty one
                Vector3 a = at(x[i], z[j]);
                Vector3 b = at(x[i + 1], z[j]);
                Vector3 c = at(x[i + 1], z[j + 1]);
                Vector3 d = at(x[i], z[j + 1]);
                Color pa = Tone(i, j), pb = Tone(i + 1, j), pc = Tone(i + 1, j + 1), pd = Tone(i, j + 1);
                if (turned) AddShaded(facing, [a, b, c, d], [pa, pb, pc, pd]);
                else AddShaded(facing, [b, c, d, a], [pb, pc, pd, pa]);
            }

        Color Tone(int i, int j) => i is 1 or 2 && j is 1 or 2 ? full : none;
    }

    /// <summary>Light that is bright in the middle and gone at the rim, between two half sizes.
    /// Four rings, or the rim shows on dark glass.</summary>
    public void Halo(Vector3 middle, Vector3 u, Vector3 v, Vector3 facing, Color paint, float strength, int sides = 16)
    {
        ReadOnlySpan<float> at = [0, 0.35f, 0.6f, 0.8f, 1], bright = [1, 0.77f, 0.41f, 0.13f, 0.05f];
        for (int i = 0; i < sides; i++)
            for (int j = 0; j < 4; j++)
            {
                Color near = paint with { A = bright[j] * strength };
                Color far = (j == 3 ? new(0, 0, 0) : paint) with { A = bright[j + 1] * strength };
                if (j == 0) AddShaded(facing, [middle, Rim(i, at[1]), Rim(i + 1, at[1])], [near, far, far]);
                else
                    AddShaded(facing, [Rim(i, at[j]), Rim(i, at[j + 1]), Rim(i + 1, at[j + 1]), Rim(i + 1, at[j])],
                        [near, far, far, near]);
            }

        Vector3 Rim(int i, float part)
        {
            var (y, x) = MathF.SinCos(i * MathF.Tau / sides);
            return middle + (u * x + v * y) * part;
        }
    }

    /// <summary>One soft spot on a ball of that paint, as light as the eyes' own.
    /// The half sizes are the ball's and a little more, so that the spot lies on it.</summary>
    public void Shine(Vector3 middle, Vector3 halfSizes, Vector3 towardsLight, Color paint)
    {
        const int sides = 12;
        towardsLight = Vector3.Normalize(towardsLight);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, towardsLight));
        var up = Vector3.Cross(towardsLight, right);
        (float Far, Color Paint)[] rings = [(0, Light(0.75f)), (0.12f, Light(0.65f)), (0.22f, Light(0.25f)), (0.34f, paint)];
        for (var i = 0; i < sides; i++)
            for (var ring = 1; ring < rings.Length; ring++)
            {
                var (near, far) = (rings[ring - 1], rings[ring]);
                Vector3[] corners = [At(i, near.Far), At(i, far.Far), At(i + 1, far.Far), At(i + 1, near.Far)];
                AddShaded(towardsLight, corners, [near.Paint, far.Paint, far.Paint, near.Paint]);
            }

        Color Light(float share) => Engine.Color.Lerp(paint, Engine.Color.White, share);

        Vector3 At(int i, float far)
        {
            var (high, aside) = MathF.SinCos(i * MathF.Tau / sides);
            return middle + halfSizes * Vector3.Normalize(towardsLight + far * (aside * 0.8f * right + high * up));
        }
    }
}
