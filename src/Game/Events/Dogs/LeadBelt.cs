namespace Pennyway;

/// <summary>The belt that a dog's lead hangs from, so that its person has both hands free: it lies over whatever they wear,
/// and its ring slides round to the dog, but never under an arm.</summary>
sealed class LeadBelt
{
    const float BeltHeight = 0.078f;                                      // metres over the hips' joint, of a body that isn't scaled yet
    const float HalfBeltWidth = 0.013f;                                   // metres
    const float OffCloth = 0.007f;                                        // metres from the cloth
    const float BeltThickness = 0.014f;                                   // metres
    const float BareRadius = 0.17f;                                       // metres from the middle, of a body without a top
    const int Sides = 28;

    // Degrees from the way ahead: between them an arm hangs
    const float BeforeArm = 50;
    const float BehindArm = 122;
    const float BehindArmFrom = 70;                                       // from here on a dog counts as behind it

    const float SlideSpeed = 300;                                         // degrees a second
    const float RingSize = 0.017f;                                        // metres

    readonly float[] reach = new float[Sides];                            // metres from the middle, round from the way ahead to the right
    readonly Node belt, ring;
    float slid = BehindArm;

    public LeadBelt(Node hips, Node body, ShopCatalog catalog, string color)
    {
        var top = TopOf(body);
        Measure(top);
        belt = Geo.Shared($"LeadBelt{top}{color}", hips, g =>
        {
            g.Skin = new(catalog.Toon);
            Band(g.Color(color));
            g.Color("FFD65C").Box(PointAt(0) + new Vector3(0, 0, 0.002f), new(0.04f, 0.034f, 0.008f), 0.003f);
        });
        ring = Geo.Shared("LeadRing", belt, g =>
        {
            g.Skin = new(catalog.Toon);
            g.Color("FFD65C");
            Span<Vector3> round = stackalloc Vector3[9];
            for (var i = 0; i < round.Length; i++)
                round[i] = Geo.Dial(i * 360f / (round.Length - 1), RingSize);
            g.Path(0.0045f, 5, round);
        });
    }

    public void TakeOff()
    {
        if (belt.Alive) belt.Destroy();
    }

    /// <summary>Where the lead is tied, on the side of a dog that stands there.</summary>
    public Vector3 RingTowards(Vector3 dog)
    {
        var wanted = Maths.Yaw(Vector3.Transform(dog, belt.ToLocal));
        if (MathF.Abs(wanted) is > BeforeArm and < BehindArm)
            wanted = MathF.CopySign(MathF.Abs(wanted) < BehindArmFrom ? BeforeArm : BehindArm, wanted);
        var way = MathF.IEEERemainder(wanted - slid, 360);
        slid = MathF.IEEERemainder(slid + Math.Clamp(way, -SlideSpeed * Time.Delta, SlideSpeed * Time.Delta), 360);
        ring.LocalPosition = PointAt(slid) - new Vector3(0, RingSize, 0);
        ring.LocalRotation = Maths.Euler(0, slid, 0);
        return Vector3.Transform(new(0, -RingSize, 0), ring.ToWorld);
    }

    // A point on the belt, so many degrees from the way ahead.
    Vector3 PointAt(float degrees)
    {
        var at = (degrees + 360) % 360 / 360 * Sides;
        var (before, share) = ((int)at % Sides, at - (int)at);
        return DirectionAt(degrees) * float.Lerp(reach[before], reach[(before + 1) % Sides], share) + new Vector3(0, BeltHeight, 0);
    }

    static Vector3 DirectionAt(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(sin, 0, cos);
    }

    void Band(Geo g)
    {
        Vector3 up = new(0, HalfBeltWidth, 0);
        for (var i = 0; i < Sides; i++)
        {
            float from = i * 360f / Sides, to = (i + 1) * 360f / Sides;
            Vector3 a = PointAt(from), b = PointAt(to), outA = DirectionAt(from), outB = DirectionAt(to);
            g.Poly(outA + outB, [a - up, b - up, b + up, a + up], [outA, outB, outB, outA]);
            g.Poly(Vector3.UnitY, [a + up, b + up, b + up - BeltThickness * outB, a + up - BeltThickness * outA]);
        }
    }

    // What it lies on ------------------------------------------------------------------------------------------------

    static string? TopOf(Node body)
    {
        List<SkinRenderer> worn = [];
        body.Gather(worn);
        return worn.Find(static one => one.Node.Active && Outfit.InGroup(one.Node.Name, "Top"))?.Node.Name;
    }

    // How far the cloth reaches at that height.
    void Measure(string? top)
    {
        Array.Fill(reach, BareRadius);
        if (top == null || Garment.Of(top)?.Mesh is not { Alive: true } mesh) return;
        Array.Clear(reach);
        var toHips = mesh.BindPoses[(int)Bone.Hips];
        var open = mesh.Read();
        for (var part = 0; part < mesh.Submeshes; part++)
        {
            var corners = open.Corners(part);
            for (var i = 0; i < corners.Length; i += 3)
            {
                Vector3 a = At(open, corners[i]), b = At(open, corners[i + 1]), c = At(open, corners[i + 2]);
                if (Cut(a, b) is { } one) Reach(one, Cut(b, c) ?? Cut(c, a));
                else if (Cut(b, c) is { } other) Reach(other, Cut(c, a));
            }
        }
        for (var i = 0; i < Sides; i++) reach[i] = reach[i] > 0 ? reach[i] + OffCloth : BareRadius;

        Vector3 At(in OpenMesh open, int corner) => Vector3.Transform(open.Positions[corner], toHips);
    }

    // Where an edge passes that height.
    static Vector3? Cut(Vector3 a, Vector3 b) =>
        Maths.Parts(BeltHeight, a.Y, b.Y) ? Vector3.Lerp(a, b, (BeltHeight - a.Y) / (b.Y - a.Y)) : null;

    void Reach(Vector3 a, Vector3? other)
    {
        if (other is not { } b) return;
        for (var i = 0; i < Sides; i++)
        {
            var way = DirectionAt(i * 360f / Sides);
            var (aside, along) = (Across(way, b - a), Across(a, way));
            if (MathF.Abs(aside) < 1e-7f || along / aside is < 0 or > 1) continue;
            reach[i] = MathF.Max(reach[i], Vector3.Dot(Vector3.Lerp(a, b, along / aside), way));
        }
    }

    static float Across(Vector3 a, Vector3 b) => a.X * b.Z - a.Z * b.X;
}
