namespace Pennyway;

/// <summary>A small mess on the shop's floor, until somebody has rubbed it away.</summary>
public sealed class Spill : Component
{
    const float AppearSeconds = 0.42f;
    const float WipedSeconds = 0.28f;
    const float FadeSeconds = 0.9f;
    const float Radius = 0.22f;                                           // metres around it
    const float SizeWhenClean = 0.6f;                                     // of the body's size: what isn't gone is well seen
    const float PaleWhenClean = 0.6f;                                     // of the marks' colour
    const float SignHeight = 0.4f;                                        // metres over it
    const float SignWidth = 0.32f;                                        // metres

    static readonly Color shadow = new(0.6f, 0.6f, 0.7f);

    readonly List<(MeshRenderer Mark, Color Color)> marks = [];
    Node? body;
    float bodyScale = 1;
    Tween? wiggle;
    CafeBubble? sign;

    public SpillKind Kind { get; private init; }
    public int Floor { get; private init; }
    public Color Tint { get; private init; }
    public float Born { get; private init; }
    public float Reach { get; private init; }
    /// <summary>Pixels of rubbing that the spill takes.</summary>
    public float Need { get; private init; }
    /// <summary>How much of the spill is wiped away, from 0 to 1.</summary>
    public float Progress { get; private set; }
    public bool IsWiped { get; private set; }
    /// <summary>Whether the player means to wipe it: it is begun, or they were led to it.</summary>
    public bool Meant { get => field || Progress > 0; set; }
    public event Action<Spill>? Wiped;

    /// <summary>The member of staff who has taken the spill on.</summary>
    public Worker? Taken { get; set; }
    /// <summary>The one of the staff who wiped it in the end; null: the player did, or nobody yet.</summary>
    public Worker? WipedBy { get; private set; }

    /// <summary>When the player last rubbed it.</summary>
    public float RubbedAt { get; private set; } = float.MinValue;

    public Vector3 Center => Node.Position + new Vector3(0, 0.03f, 0);

    /// <summary>Takes up the floor: nobody walks through it.</summary>
    protected override void OnEnabled()
    {
        Crowd.Add(Node, Radius, null);
        FloorBlocks.Add(this, new(Center, new(2 * Radius, 0.1f, 2 * Radius)), wallBehind: false, small: true);
    }

    protected override void OnDisabled()
    {
        Crowd.Remove(Node);
        FloorBlocks.Remove(this);
    }

    public static Spill Create(SpillKind kind, Node parent, ShopCatalog catalog, Vector3 at, int floor, float yaw, int variant,
        Color tint)
    {
        var look = SpillLook.Of(kind);
        var node = new Node("Spill_" + kind, parent)
        {
            Position = at + new Vector3(0, SpillBodies.RugThickness, 0),
            Rotation = Maths.Euler(0, yaw, 0),
        };
        var spill = node.Add(new Spill { Kind = kind, Floor = floor, Tint = tint, Born = Time.Now, Reach = look.Reach, Need = look.Need });
        if (look.Body is not { } body) spill.Footprints(catalog);
        else
        {
            spill.body = SpillBodies.Make(kind, body, node, new(catalog.Toon), variant, tint);
            spill.bodyScale = look.Scale;
            var (middle, size) = look.Shadow;
            spill.Mark(catalog, new(middle.X, 0.003f, middle.Y), size, shadow, 0.45f);
        }
        spill.Appear();
        return spill;
    }

    /// <summary>Hangs a sign over it, which is seen from afar and over what stands before it; or takes the sign down.</summary>
    public void HangSign(bool on, ShopCatalog catalog)
    {
        if (on == sign.Alive) return;
        if (!on) sign!.Leave();
        sign = on ? CafeBubble.Create(Node, catalog, catalog.Icon("role_janitor"), new(0, SignHeight, 0), SignWidth) : null;
    }

    /// <summary>How far along the ray its sign is; null: the ray misses it, or there is none.</summary>
    public float? SignOn(Ray ray)
    {
        if (!sign.Alive) return null;
        var along = Vector3.Dot(sign.Node.Position - ray.From, ray.Along);
        return Vector3.Distance(ray.From + ray.Along * along, sign.Node.Position) < 0.6f * SignWidth ? along : null;
    }

    // Left, right, left, each a sole and a heel, and two splashes.
    void Footprints(ShopCatalog catalog)
    {
        const float overFloor = 0.0064f;
        for (var i = -1; i <= 1; i++)
        {
            var x = i == 0 ? 0.096f : -0.096f;
            Mark(catalog, new(x, overFloor, (0.2f * i + 0.035f) * 1.6f), new(0.112f, 0.176f), Tint, 0.95f);
            Mark(catalog, new(x, overFloor, (0.2f * i - 0.07f) * 1.6f), new(0.096f, 0.088f), Tint, 0.92f);
        }
        Mark(catalog, new(0.032f, overFloor, 0.08f), new(0.08f, 0.064f), Tint, 0.7f);
        Mark(catalog, new(-0.08f, overFloor, -0.32f), new(0.064f, 0.056f), Tint, 0.65f);
    }

    void Mark(ShopCatalog catalog, Vector3 at, Vector2 size, Color shade, float strength)
    {
        at.Y += 0.0004f * marks.Count;                                    // none lies in another's plane
        if (catalog.Shadow(Node, at, size, round: true, strength)?.Get<MeshRenderer>() is not { } mark) return;
        marks.Add((mark, Color.Lerp(Color.White, shade, strength)));
    }

    void Appear()
    {
        if (body.Alive)
        {
            body.Scale = new(0.4f * bodyScale, 0, 0.4f * bodyScale);
            body.ScaleTo(bodyScale, AppearSeconds).Ease(Ease.OutBack, 1.6f);
        }
        Tween.Value(1, 0, 0.5f, Pale).With(Node);
    }

    // White leaves no mark on the floor.
    void Pale(float by)
    {
        foreach (var (mark, color) in marks)
            if (mark.Alive) mark.Tint = Color.Lerp(color, Color.White, Math.Clamp(by, 0, 1));
    }

    public void Rub(float pixels)
    {
        RubbedAt = Time.Now;
        Wipe(pixels);
    }

    public void Mop(float pixels, Worker by)
    {
        if (IsWiped) return;
        WipedBy = by;
        Wipe(pixels);
        if (!IsWiped) WipedBy = null;
    }

    void Wipe(float pixels)
    {
        if (pixels <= 0 || IsWiped) return;
        Progress = Math.Clamp(Progress + pixels / Need, 0, 1);
        Pale(Progress * PaleWhenClean);
        if (body.Alive && !body.Tweening()) Shrink(body);
        if (Progress >= 1) Finish(wiped: true);
    }

    void Shrink(Node body) => body.Scale = new(bodyScale * (1 - (1 - SizeWhenClean) * Progress));

    /// <summary>Lets the spill wiggle, to draw the eye.</summary>
    public void Wiggle()
    {
        if (IsWiped) return;
        wiggle?.Finish();
        if (body.Alive)
        {
            body.StopTweens(finish: true);
            Shrink(body);
            wiggle = body.PunchScale(new(0.22f, 0.1f, 0.22f), 0.35f);
        }
        else
        {
            wiggle = Tween.Value(0, 1, 0.4f, t => Pale(MathF.Sin(MathF.PI * t) * 0.25f + Progress * PaleWhenClean)).With(Node);
        }
    }

    public void Finish(bool wiped)
    {
        if (IsWiped) return;
        IsWiped = true;
        wiggle?.Kill();
        if (sign.Alive) sign.Leave();
        if (wiped) Wiped?.Invoke(this);
        float seconds = wiped ? WipedSeconds : FadeSeconds;
        if (body.Alive)
        {
            body.StopTweens();
            body.ScaleTo(0, seconds).Ease(wiped ? Ease.InBack : Ease.InSine);
        }
        Tween.Value(Progress * PaleWhenClean, 1, seconds, Pale).With(Node);
        Tween.After(seconds + 0.05f, Node.Destroy, Node);
    }
}
