namespace Engine;

/// <summary>What `MathF` and the vectors lack. Left-handed: x right, y up, z away from the viewer; angles in degrees.</summary>
public static class Maths
{
    const float ToRadians = MathF.PI / 180;

    /// <summary>Turns the forward axis onto a direction, the top towards `up`.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        if (forward.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-10f) return Between(Vector3.UnitZ, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1)));
    }

    /// <summary>Turned about z first, then x, then y.</summary>
    public static Quaternion Euler(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(y * ToRadians, x * ToRadians, z * ToRadians);

    /// <summary>Degrees to the right of the forward axis, seen from above.</summary>
    public static float Yaw(Vector3 way) => MathF.Atan2(way.X, way.Z) / ToRadians;

    /// <summary>The shortest turn that takes one direction onto another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        var size = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        if (size < 1e-12f) return Quaternion.Identity;
        var real = Vector3.Dot(from, to) + size;
        if (real > 1e-6f * size) return Quaternion.Normalize(new(Vector3.Cross(from, to), real));
        // opposite: half a turn about any axis across
        var across = MathF.Abs(from.X) > MathF.Abs(from.Z) ? new Vector3(-from.Y, from.X, 0) : new Vector3(0, -from.Z, from.Y);
        return Quaternion.Normalize(new(across, 0));
    }

    public static Quaternion Turn(Quaternion from, Quaternion to, float maxDegrees)
    {
        var degrees = Degrees(from, to);
        return degrees <= maxDegrees || degrees < 1e-5f ? to : Quaternion.Slerp(from, to, maxDegrees / degrees);
    }

    /// <summary>The angle between two rotations, 0 to 180.</summary>
    public static float Degrees(Quaternion from, Quaternion to)
    {
        var turn = Quaternion.Conjugate(from) * to;
        return 2 * MathF.Atan2(new Vector3(turn.X, turn.Y, turn.Z).Length(), MathF.Abs(turn.W)) / ToRadians;
    }

    /// <summary>How far a box of this size reaches along the axes once it is turned.</summary>
    public static Vector3 Reach(Vector3 size, in Matrix4x4 turned) =>
        Vector3.Abs(Vector3.TransformNormal(new(size.X, 0, 0), turned))
        + Vector3.Abs(Vector3.TransformNormal(new(0, size.Y, 0), turned))
        + Vector3.Abs(Vector3.TransformNormal(new(0, 0, size.Z), turned));

    /// <summary>Whether one of two values is below the line and the other isn't.</summary>
    public static bool Parts(float line, float a, float b) => (a < line) != (b < line);

    public static float Towards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.Sign(to - from) * step;

    /// <summary>A critically damped spring: reaches the goal in about `smooth` seconds and never passes it.</summary>
    public static float Damp(float from, float to, ref float speed, float smooth, float delta)
    {
        if (delta <= 0) return from;
        smooth = MathF.Max(smooth, 0.0001f);
        var omega = 2 / smooth;
        var x = omega * delta;
        var fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var away = from - to;
        var push = (speed + omega * away) * delta;
        speed = (speed - omega * push) * fade;
        var at = to + (away + push) * fade;
        bool rises = to > from, above = at > to;
        if (rises != above) return at;
        speed = 0;
        return to;
    }

    /// <summary>A spring that swings past the goal and comes to rest there, however long the frames are.
    /// `pull`: a second squared; `drag`: a second.</summary>
    public static void Swing(ref float at, ref float speed, float to, float pull, float drag, float delta)
    {
        float half = drag / 2, beat = MathF.Sqrt(MathF.Max(pull - half * half, 0.0001f));
        float fade = MathF.Exp(-half * delta), away = at - to;
        var (sin, cos) = MathF.SinCos(beat * delta);
        at = to + fade * (away * cos + (speed + half * away) / beat * sin);
        speed = fade * (speed * cos - (pull * away + half * speed) / beat * sin);
    }

    /// <summary>A way from 0 to 1 with soft ends.</summary>
    public static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>The value on the line through points in ascending order; level before the first and after the last.</summary>
    public static float Along((float At, float Value)[] points, float at)
    {
        if (at <= points[0].At) return points[0].Value;
        for (var i = 1; i < points.Length; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            if (at <= to.At) return from.Value + (to.Value - from.Value) * (at - from.At) / (to.At - from.At);
        }
        return points[^1].Value;
    }

    public static bool Near(float a, float b)
    {
        float larger = MathF.Max(MathF.Abs(a), MathF.Abs(b));
        return MathF.Abs(b - a) < MathF.Max(1e-6f * larger, 8 * float.Epsilon);
    }

    /// <summary>The nearest whole number; from the middle between two, the even one.</summary>
    public static int Round(float value) => (int)MathF.Round(value);

    /// <summary>A text's number, the same on every machine and in every run.</summary>
    public static int Hash(string text)
    {
        var hash = 17;
        foreach (var unit in text) hash = unchecked(hash * 31 + unit);
        return hash;
    }

    /// <summary>Spreads a number over 31 bits, so that neighbours give dice that fall unlike each other.</summary>
    public static int Scatter(int number)
    {
        unchecked
        {
            var mixed = 2135587861u - (uint)number * 1640531527u;
            mixed = (mixed ^ mixed >> 16) * 2146121005u;
            mixed = (mixed ^ mixed >> 15) * 2221713035u;
            mixed ^= mixed >> 16;
            return (int)(mixed & int.MaxValue);
        }
    }

    /// <summary>Soft hills between 0 and 1, 0.5 on whole numbers.</summary>
    public static float Noise(float x, float y)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float u = x - left, v = y - low;
        var sum = Mix(Mix(Slope(left, low, u, v), Slope(left + 1, low, u - 1, v), Fade(u)),
            Mix(Slope(left, low + 1, u, v - 1), Slope(left + 1, low + 1, u - 1, v - 1), Fade(u)), Fade(v));
        return Math.Clamp(0.5f + sum * 0.7f, 0, 1);

        static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);
        static float Mix(float a, float b, float t) => a + (b - a) * t;
    }

    // How far a point lies up the hill that belongs to a corner of the grid.
    static float Slope(int x, int y, float toX, float toY)
    {
        var hash = unchecked((uint)x * 374761393u + (uint)y * 668265263u);
        hash = (hash ^ (hash >> 13)) * 1274126177u;
        var (sin, cos) = MathF.SinCos((hash >> 8) * (MathF.Tau / (1 << 24)));
        return toX * cos + toY * sin;
    }
}
