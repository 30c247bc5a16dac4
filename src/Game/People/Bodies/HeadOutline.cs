namespace Pennyway;

/// <summary>How far somebody's head reaches to each side, with hair,
/// hat and beard, as seen from above, and what stands up from it.</summary>
sealed class HeadOutline
{
    const int Ways = 16;                                                  // all round
    const float Chin = 1.03f;                                             // metres over the floor, of a body that isn't scaled yet
    const float Brim = 1.45f;                                             // metres over the same floor, up to the brim of a hat
    const float Crown = 1.5f;                                             // over every cut lies only a bun or a hat
    const float Upright = 0.17f;                                          // metres from the middle: a ponytail is farther behind

    static readonly Vector3 skull = new(0, 1.235f, 0.025f);               // its middle, of such a body
    static readonly Vector3 overNeck = new(0, 0.28f, 0.02f);              // its middle, from the head's joint

    readonly float[] far = new float[Ways];                               // metres from the middle

    /// <summary>Metres over the middle, and to each side, that a bun or a hat reaches; 0 without one.</summary>
    public (float High, float Wide) Top { get; }

    /// <summary>Finds the head among the points of the whole body.</summary>
    public HeadOutline(List<Vector3> points)
    {
        foreach (var point in points)
        {
            if (point.Y > Crown && Crowd.Apart(point, skull) is < Upright and var aside)
                Top = (MathF.Max(Top.High, point.Y - skull.Y), MathF.Max(Top.Wide, aside));
            if (point.Y is < Chin or > Brim) continue;
            for (var i = 0; i < Ways; i++)
            {
                var (right, ahead) = MathF.SinCos(i * MathF.Tau / Ways);
                var reach = right * (point.X - skull.X) + ahead * (point.Z - skull.Z);
                if (reach > far[i]) far[i] = reach;
            }
        }
    }

    public static Vector3 MiddleOf(in Matrix4x4 head) => Vector3.Transform(overNeck, head);

    /// <summary>Metres from the middle, so far to the right of ahead; radians.</summary>
    public float Reach(float turn)
    {
        turn = (turn / MathF.Tau + 2) % 1 * Ways;
        var i = (int)turn;
        return float.Lerp(far[i % Ways], far[(i + 1) % Ways], turn - i);
    }
}
