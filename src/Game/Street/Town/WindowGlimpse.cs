namespace Pennyway;

/// <summary>A stretch of street in two versions:
/// whole for eyes outside or upstairs, and the little that the shop's windows let through.</summary>
public sealed class WindowGlimpse : Component
{
    /// <summary>The height from which on a camera looks over the windows, in metres.</summary>
    public const float UpstairsFrom = 4.6f;
    const float HighestSeen = 4.2f;                                       // metres, of what is seen through the windows

    // the panes, in metres up
    const float FrontLow = 0.42f;
    const float FrontHigh = 2.3f;
    const float TransomHigh = 2.82f;

    // where eyes can be along the shop
    const float EyeFrom = -7;
    const float EyeTo = 13;
    const float EyeStep = 1.25f;

    // where eyes can be in the free view, and in close-ups, which never look up at the transoms
    static readonly (float Y, float Z)[] eyes = [(2.3f, -4.5f), (2.3f, -6.2f), (3.3f, -10.6f), (3.3f, -7.5f)];
    static readonly (float Y, float Z)[] near = [(1.9f, -3.1f), (2.75f, -3.2f)];

    Node? whole, glimpse;
    bool across;

    /// <summary>Whether something else stands in its place, so that it isn't shown.</summary>
    public bool Replaced { get; set; }

    /// <summary>Bakes what the builder holds as both versions; `behind`:
    /// it lies behind whoever looks at the shop from the street.</summary>
    public static WindowGlimpse Bake(Geo g, string name, Node parent, float length, bool behind = false)
    {
        var through = new Geo();
        through.Add(g, Matrix4x4.Identity);
        through.Keep(Seen);
        return parent.Add(new WindowGlimpse
        {
            whole = g.BakeParts(name, parent, length), glimpse = through.BakeParts(name + "Glimpse", parent, length), across = behind,
        });
    }

    protected override void OnStart() => Choose();
    protected override void LateStep() => Choose();

    void Choose()
    {
        if (Camera.Main is not { } eye) return;
        var at = eye.Node.Position;
        bool inside = at is { Z: < 0, Y: < UpstairsFrom };
        bool away = across && at.Z is > 0 and < Neighbourhood.FaceZ && eye.Node.Forward.Z < 0;
        whole?.Active = !inside && !away && !Replaced;
        glimpse?.Active = inside && !Replaced;
    }

    static bool Seen(Vector3 middle, Vector3 facing, float reach)
    {
        if (middle.Y - reach > HighestSeen || facing.Z > 0.99f * facing.Length()) return false; // above the windows' sight, or a back
        for (float x = EyeFrom; x <= EyeTo; x += EyeStep)
        {
            foreach (var (y, z) in eyes) if (Through(new(x, y, z), middle, facing, reach, transoms: true)) return true;
            if (x >= ShopStyle.FrontEnd + 1) continue;
            foreach (var (y, z) in near) if (Through(new(x, y, z), middle, facing, reach, transoms: false)) return true;
        }
        return false;
    }

    static bool Through(Vector3 eye, Vector3 middle, Vector3 facing, float reach, bool transoms)
    {
        if (Vector3.Dot(facing, eye - middle) <= 0) return false;
        float part = -eye.Z / (middle.Z - eye.Z), slack = reach * part;
        var at = Vector3.Lerp(eye, middle, part);
        if (transoms && at.Y > FrontHigh - slack && at.Y < TransomHigh + slack) return true;
        bool within = at.X > ShopStyle.FrontStart - slack && at.X < ShopStyle.FrontEnd + slack;
        return within && at.Y > FrontLow - slack && at.Y < FrontHigh + slack;
    }
}
