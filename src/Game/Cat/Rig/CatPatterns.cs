/*
 * Turns a point of the cat's body into a pair (x, y) that picks among a coat's four colours: (0,
 * 0) is C00, (1, 0) C10, (0, 1) C01 and (1, 1) C11. CatCoats.Paint calls Field for each vertex
 * that has no fixed swatch, and Field chooses the pattern by the coat's Id. Shapes are signed
 * distances in metres, below 0 inside, which Edge turns into a soft border. All results depend
 * only on the spot, so a cat looks the same each time she is painted.
 */
namespace Pennyway;

/// <summary>The patterns of the coats. Each answers where on the coat's four colours a point lies:
/// x within a pair, y between the pairs.</summary>
static class CatPatterns
{
    // The patches: places and reach on the standing cat. On her head they lie as on her portrait.
    static readonly Vector4[] calicoOrange =
    [
        new(0.066f, 0.345f, 0.118f, 0.064f), new(0.074f, 0.36f, 0.178f, 0.066f), new(0.078f, 0.42f, 0.14f, 0.052f), new(-0.072f, 0.215f, -0.072f, 0.085f),
        new(0, 0.172f, -0.25f, 0.072f), new(0.078f, 0.19f, 0.058f, 0.038f),
    ];
    /// <summary>
    /// X, Y and Z are the centre of a sphere and W its radius, as Nearest reads them.
    /// </summary>
    static readonly Vector4[] calicoBlack =
    [
        new(-0.07f, 0.352f, 0.112f, 0.06f), new(-0.08f, 0.362f, 0.174f, 0.062f), new(-0.078f, 0.42f, 0.14f, 0.052f), new(0.062f, 0.226f, -0.004f, 0.068f),
        new(0, 0.172f, -0.44f, 0.085f), new(-0.082f, 0.128f, -0.122f, 0.036f),
    ];

    /// <summary>
    /// An Id without a pattern of its own takes the last arm, where the authored parts alone decide
    /// the colour.
    /// </summary>
    public static (float X, float Y) Field(string coat, in CatSpot spot) => coat switch
    {
        "siamese" => (Siamese(spot), 0),
        "black" or "blue" or "snow" => (spot.Part == CatPart.Muzzle ? 1 : 0, 0),
        "tuxedo" => (Tuxedo(spot), 0),
        "tortie" => Tortie(spot),
        "spotted" => Spotted(spot),
        "calico" => Calico(spot),
        _ => spot.Part switch
        {
            CatPart.Fur => (0, 0),
            CatPart.Stripe => (0, 1),
            CatPart.Tip => (1, 1),
            _ => (1, 0),
        },
    };

    // White bib, belly and socks, and a blaze that narrows from the chin up the face.
    static float Tuxedo(in CatSpot spot)
    {
        if (spot.Part is CatPart.Paw or CatPart.Muzzle or CatPart.Bib) return 1;
        if (spot.Part == CatPart.Tip) return spot.Bone == CatBone.Tail4 ? 1 : 0;
        if (IsEar(spot.Bone) || IsTail(spot.Bone)) return 0;

        var at = spot.At;
        // Bones without a case keep 1, far outside any shape, and so stay dark.
        float d = 1;
        switch (spot.Bone)
        {
            // The larger of two distances is where both shapes overlap. The blaze lies in front of
            // z = 0.17, and its half width shrinks from 0.042 at height 0.25 to 0.008 at 0.318.
            case CatBone.Head: d = MathF.Max(0.17f - at.Z, MathF.Abs(at.X) - (0.5f * (0.318f - at.Y) + 0.008f)); break;
            case CatBone.Hips: d = at.Y - 0.094f; break;
            case CatBone.Spine or CatBone.Chest:
                var bib = MathF.Max(MathF.Max(0.075f - at.Z, at.Y - 0.188f), MathF.Abs(at.X) - 0.05f);
                // The smaller distance joins the shapes, here the bib and the belly.
                d = MathF.Min(bib, at.Y - 0.098f);
                break;
            case CatBone.Neck: d = MathF.Max(0.13f - at.Z, at.Y - 0.212f); break;
            case CatBone.LegFL or CatBone.LegFR: d = at.Y - 0.072f; break;
            case CatBone.LegBL or CatBone.LegBR: d = at.Y - 0.058f; break;
        }
        return Edge(d, spot.Bone == CatBone.Head ? 0.024f : 0.014f);
    }

    static (float, float) Calico(in CatSpot spot)
    {
        var chin = spot.Bone == CatBone.Head && spot.At.Z > 0.2f && spot.At.Y < 0.31f;
        if (chin || spot.Part is CatPart.Paw or CatPart.Muzzle or CatPart.Bib) return (0, 0);
        // Orange sets x and black sets y. C01 and C11 of this coat are the same, so black covers
        // orange where patches meet.
        return (Edge(Nearest(calicoOrange, spot.At), 0.014f), Edge(Nearest(calicoBlack, spot.At), 0.014f));
    }

    // A dark mask, ears, feet and tail.
    static float Siamese(in CatSpot spot)
    {
        switch (spot.Part)
        {
            case CatPart.Paw or CatPart.Tip: return 1;
            case CatPart.Muzzle: return 0.92f;
            case CatPart.Bib: return 0;
        }
        if (IsEar(spot.Bone)) return 1;
        if (spot.Bone == CatBone.Head)
        {
            var fromNose = Vector3.Distance(spot.At, new(0, 0.264f, 0.212f)) / 0.088f;
            // Full at the nose and gone 0.088 m from it; halfway, 0.5 to the power 0.75 still
            // gives 0.59.
            return MathF.Pow(Math.Clamp(1 - fromNose, 0, 1), 0.75f);
        }
        // Legs darken downwards, from 0 at height 0.128 to 1 at 0.043. The range test needs the
        // leg and paw bones to stay together in CatBone.
        if (spot.Bone is >= CatBone.LegFL and <= CatBone.PawBR) return Math.Clamp((0.128f - spot.At.Y) / 0.085f, 0, 1);
        // The tail goes from 0.4 at z = -0.17 to 1 at z = -0.37. Such values between the colours
        // show only because this coat has SoftU.
        return IsTail(spot.Bone) ? Math.Clamp(0.4f + 0.6f * (-0.17f - spot.At.Z) / 0.2f, 0, 1) : 0.04f;
    }

    static (float, float) Tortie(in CatSpot spot)
    {
        if (spot.Part == CatPart.Paw) return (0, 0);
        float a = Noise(14 * spot.At + new Vector3(3.1f, 7.7f, 1.3f)), b = Noise(18 * spot.At + new Vector3(11.4f, 2.2f, 5.9f));
        // Tips one side of the face towards the second colour and the other towards the first, by
        // up to 0.35.
        if (spot.Bone == CatBone.Head || IsEar(spot.Bone)) a += Math.Clamp(-9 * spot.At.X, -0.35f, 0.35f);
        if (spot.Part == CatPart.Muzzle) a += 0.12f;
        // The factor 7 sharpens the noise into patches: a below 0.449 gives 0, above 0.591 gives
        // 1.
        return (Math.Clamp(7 * (a - 0.52f) + 0.5f, 0, 1), Math.Clamp(7 * (b - 0.66f) + 0.5f, 0, 1));
    }

    // A pale belly, and spots that sit on single points and fade round them.
    static (float, float) Spotted(in CatSpot spot)
    {
        switch (spot.Part)
        {
            case CatPart.Paw: return (0, 0);
            case CatPart.Tip: return (0, 1);
            case CatPart.Muzzle or CatPart.Bib: return (1, 0);
            case CatPart.Stripe when spot.Bone == CatBone.Head: return (0, 1);
        }
        float belly = spot.Bone is CatBone.Hips or CatBone.Spine or CatBone.Chest ? Edge(spot.At.Y - 0.098f, 0.014f) : 0;
        // Ears and face stay free of spots; on the head only the crown, above 0.33 and behind 0.2,
        // goes on to the draw.
        if (IsEar(spot.Bone) || spot.Bone == CatBone.Head && !(spot.At.Y > 0.33f && spot.At.Z < 0.2f)) return (belly, 0);
        float share = spot.Bone is >= CatBone.LegFL and <= CatBone.PawBR ? 0.24f : 0.2f;
        // The place is rounded to half a millimetre, so vertices that share a place on a seam get
        // the same answer. About one point in five becomes a spot.
        var hash = Hash(Maths.Round(2000 * spot.At.X), Maths.Round(2000 * spot.At.Y), Maths.Round(2000 * spot.At.Z));
        return (belly, hash < share ? 1 : 0);
    }

    static bool IsEar(CatBone bone) => bone is CatBone.EarL or CatBone.EarR;
    /// <summary>
    /// Holds only while the tail bones come last in CatBone.
    /// </summary>
    static bool IsTail(CatBone bone) => bone >= CatBone.Tail0;

    // 1 inside, 0 outside, soft over `reach` on both sides.
    static float Edge(float distance, float reach) => Math.Clamp(0.5f - distance / (2 * reach), 0, 1);

    static float Nearest(Vector4[] spheres, Vector3 at)
    {
        float nearest = float.MaxValue;
        foreach (var sphere in spheres) nearest = MathF.Min(nearest, Vector3.Distance(at, new(sphere.X, sphere.Y, sphere.Z)) - sphere.W);
        return nearest;
    }

    /// <summary>
    /// Mixes three whole numbers into a repeatable value from 0 to 1. Overflow is wanted here, and
    /// negative numbers wrap.
    /// </summary>
    static float Hash(int x, int y, int z)
    {
        uint hash = unchecked((uint)x * 374761393u + (uint)y * 668265263u + (uint)z * 2147483647u);
        hash = unchecked((hash ^ (hash >> 13)) * 1274126177u);
        return (((hash >> 16) ^ hash) & 0xFFFFFF) / 16777215f;
    }

    static float Noise(Vector3 p)
    {
        // Floor, not a plain cast, keeps the cells even below zero: -0.3 lies in cell -1 with 0.7
        // left over. The hashes of the cell's eight corners are then blended along x, y and z.
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y), z = (int)MathF.Floor(p.Z);
        float u = Maths.Smooth(p.X - x), v = Maths.Smooth(p.Y - y), w = Maths.Smooth(p.Z - z);
        float Row(int j, int k) => float.Lerp(Hash(x, j, k), Hash(x + 1, j, k), u);
        return float.Lerp(float.Lerp(Row(y, z), Row(y + 1, z), v), float.Lerp(Row(y, z + 1), Row(y + 1, z + 1), v), w);
    }
}
