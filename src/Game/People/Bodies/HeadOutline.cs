namespace Pennyway;

/// <summary>How far somebody's head reaches to each side, with hair,
/// hat and beard, as seen from above, and what stands up from it.</summary>
sealed class HeadOutline
{
    const int Directions = 16;                                            // all round
    const float ChinHeight = 1.03f;                                       // metres over the floor, of a body that isn't scaled yet
    const float BrimHeight = 1.45f;                                       // metres over the same floor, up to the brim of a hat
    const float CrownHeight = 1.5f;                                       // over every cut lies only a bun or a hat
    const float BunWithin = 0.17f;                                        // metres from the middle: a ponytail is farther behind

    static readonly Vector3 skullMiddle = new(0, 1.235f, 0.025f);         // its middle, of such a body
    static readonly Vector3 overNeck = new(0, 0.28f, 0.02f);              // its middle, from the head's joint

    readonly float[] outline = new float[Directions];                     // metres from the middle

    /// <summary>Metres over the middle, and to each side, that a bun or a hat reaches; 0 without one.</summary>
    public (float High, float Wide) Top { get; }

    /// <summary>Finds the head among the points of the whole body.</summary>
    public HeadOutline(List<Vector3> points)
    {
        foreach (var point in points)
        {
            if (point.Y > CrownHeight && Crowd.Apart(point, skullMiddle) is < BunWithin and var aside)
                Top = (MathF.Max(Top.High, point.Y - skullMiddle.Y), MathF.Max(Top.Wide, aside));
            if (point.Y is < ChinHeight or > BrimHeight) continue;
            for (var i = 0; i < Directions; i++)
            {
                var (right, ahead) = MathF.SinCos(i * MathF.Tau / Directions);
                var reach = right * (point.X - skullMiddle.X) + ahead * (point.Z - skullMiddle.Z);
                if (reach > outline[i]) outline[i] = reach;
            }
        }
    }

    public static Vector3 MiddleOf(in Matrix4x4 head) => Vector3.Transform(overNeck, head);

    /// <summary>Metres from the head's middle to its outline. `turn`: radians to the right of the face.</summary>
    public float Reach(float turn)
    {
        turn = (turn / MathF.Tau + 2) % 1 * Directions;
        var i = (int)turn;
        return float.Lerp(outline[i % Directions], outline[(i + 1) % Directions], turn - i);
    }
}
