/*
 * Builds the wall switch from small meshes and moves them when told to. Create makes the parts and
 * leaves the rocker off; Lamps then pushes its state in through Set and SetTimer and, as it steps,
 * the hour and the call for a press through Show and Call. Nothing here reads the saved state, so
 * On is a copy that holds only while Set follows each change. A touch is judged twice: Hit catches
 * it for switch and dial alike, then OnDial tells the two apart.
 */
namespace Pennyway;

/// <summary>The switch by the door and, below it, the timer's little clock once there is one.
/// It only shows; the lamps are somebody else's.</summary>
public sealed class LightSwitch : Component
{
    const float RockerTilt = 16;                                          // degrees of the rocker
    /// <summary>
    /// In the switch's own units, before its scale: the dial's centre at -0.158 plus its radius of
    /// 0.052 puts the rim at -0.106, so this border lies just above it.
    /// </summary>
    const float DialTop = -0.105f;                                        // metres
    const float BreathSeconds = 1.1f;
    const float SwellScale = 1.3f;                                        // how far its glow grows meanwhile

    static readonly Color lamp = new(0.45f, 0.95f, 0.55f), dark = new(0.45f, 0.42f, 0.4f);
    static readonly Color coral = new(0.94f, 0.5f, 0.42f), cream = new(0.99f, 0.96f, 0.9f), ink = new(0.45f, 0.38f, 0.42f);
    static readonly Color ember = Color.Hex("#FF9E3D"), flame = Color.Hex("#FFD98A");

    Node rocker = null!, dial = null!, hand = null!;
    MeshRenderer light = null!, timerLight = null!;
    Nightlight halo = null!;
    /// <summary>
    /// Starts at an hour no clock shows, so the first Show with the dial up turns the hand.
    /// </summary>
    float shownHour = -1;
    bool calls;

    /// <summary>The box in which a finger means switch and dial.</summary>
    public BoxCollider Hit { get; private set; } = null!;

    public static LightSwitch Create(Node parent, ShopCatalog catalog, Vector3 at, float scale)
    {
        var made = new Node("LightSwitch", parent) { Position = at, Scale = new(scale) }.Add(new LightSwitch());
        made.Build(new(catalog.Toon));
        made.Set(false, animate: false);
        return made;
    }

    void Build(Surface skin)
    {
        Part("SwitchPlate", Node, default, g =>
        {
            g.Color("D9C7AC").Box(0, 0, 0.004f, 0.145f, 0.205f, 0.018f, 0.007f);
            g.Color(cream).Box(0, 0, -0.007f, 0.122f, 0.182f, 0.015f, 0.007f);
            g.Color(new Color(0.82f, 0.78f, 0.72f)).Box(0, -0.012f, -0.014f, 0.068f, 0.114f, 0.004f);
        });
        rocker = Part("SwitchRocker", Node, new(0, -0.012f, -0.015f), g =>
        {
            g.Color("FFFDF7").Box(0, 0, -0.008f, 0.054f, 0.1f, 0.018f, 0.007f);
            g.Color(coral).Box(0, 0.03f, -0.0178f, 0.028f, 0.013f, 0.002f);
        });
        light = Led("SwitchLed", Node, new(0, 0.068f, -0.0155f));
        halo = Nightlight.On(Node, "SwitchHalo", new(0, -0.012f, -0.035f), new(0.27f), ember, 0.85f);
        Nightlight.On(Node, "SwitchHeart", new(0, -0.012f, -0.038f), new(0.045f, 0.075f), flame, 1);
        dial = Part("TimerDial", Node, new(0, -0.158f, 0), g =>
        {
            // A quarter turn lays the lathe's upright axis along -Z, out of the wall; it is undone
            // before the four marks, which are placed flat.
            g.At = Matrix4x4.CreateRotationX(-MathF.PI / 2);
            g.Color(coral).Lathe(default, [0.052f, 0, 0.052f, 0.01f, 0.043f, 0.014f], 18);
            g.Color(cream).Lathe(default, [0.043f, 0.013f, 0, 0.014f], 18);
            g.At = Matrix4x4.Identity;
            g.Color(ink);
            for (int i = 0; i < 4; i++)
            {
                // Even marks, at 12 and 6, stand upright; odd ones, at 3 and 9, lie on their side.
                var (wide, high) = i % 2 == 0 ? (0.006f, 0.011f) : (0.011f, 0.006f);
                g.Box(0.033f * MathF.Sin(i * MathF.PI / 2), 0.033f * MathF.Cos(i * MathF.PI / 2), -0.0145f, wide, high, 0.002f);
            }
        });
        Geo.KeepRound(dial);
        hand = Part("TimerHand", dial, default, g => g.Color(coral).Box(0, 0.014f, -0.017f, 0.008f, 0.034f, 0.004f, 0.001f));
        timerLight = Led("TimerLed", dial, new(0, 0, -0.019f));
        dial.Active = false;
        // Reaches from -0.3 to 0.2 in height, so it takes in the dial as well, even while that is
        // hidden.
        Hit = Node.Add(new BoxCollider { Center = new(0, -0.05f, -0.15f), Size = new(0.3f, 0.5f, 0.3f) });

        Node Part(string key, Node parent, Vector3 at, Action<Geo> build) => Geo.Shared(key, parent, at, skin, build);
        MeshRenderer Led(string name, Node parent, Vector3 at) =>
            Part(name, parent, at, g => g.Color("FFFFFF").Ball(default, new Vector3(0.0115f, 0.0065f, 0.004f), 1)).Get<MeshRenderer>()!;
    }

    public bool On { get; private set; }

    public void Set(bool on, bool animate)
    {
        On = on;
        light.Tint = on ? lamp : dark;
        var turn = Maths.Euler(on ? RockerTilt : -RockerTilt, 0, 0);
        // A turn still running would go on moving the rocker away from the tilt set here.
        rocker.StopTweens();
        if (!animate)
        {
            rocker.LocalRotation = turn;
            return;
        }
        rocker.TurnTo(turn, 0.12f).Ease(Ease.OutBack).Real().With(rocker);
        Punch(0.12f, 0.25f);
    }

    public void SetTimer(bool owned, bool active, bool animate)
    {
        // Read before it is overwritten: a dial that was already up gives a short punch, a new one
        // pops in.
        bool before = dial.Active;
        dial.Active = owned;
        timerLight.Tint = active ? lamp : dark;
        if (!owned || !animate) return;
        dial.StopTweens(finish: true);
        if (before) dial.PunchScale(new(0.3f), 0.3f).Real().With(dial);
        else Juice.PopIn(dial, 0.45f);
    }

    /// <summary>Whether a ray that meets the switch meets its dial.</summary>
    public bool OnDial(Ray ray)
    {
        if (!dial.Active) return false;
        // Follows the ray to the wall's plane, Z = 0, in the switch's own space, because Hit
        // stands out from the wall and a slanted ray enters it at another height. A ray along the
        // wall never gets there and counts as no dial.
        Vector3 from = Vector3.Transform(ray.From, Node.ToLocal), along = Vector3.TransformNormal(ray.Along, Node.ToLocal);
        return along.Z != 0 && from.Y - along.Y * from.Z / along.Z < DialTop;
    }

    /// <summary>Turns the timer's hand to an hour; a whole turn is half a day.</summary>
    public void Show(float hour)
    {
        if (!dial.Active || MathF.Abs(hour - shownHour) < 0.02f) return;
        shownHour = hour;
        // The remainder keeps its sign: 15 o'clock gives -3, times 30 is -90 degrees, a quarter
        // turn.
        hand.LocalRotation = Maths.Euler(0, 0, -hour % 12 * 30);
    }

    /// <summary>Says whether somebody should press the switch:
    /// the little lamp in the rocker, which tells where it is in the dark, breathes then.</summary>
    public void Call(bool now)
    {
        // Lamps calls this at each step; without this check the breath would start over each time
        // and never swell.
        if (now == calls) return;
        calls = now;
        halo.Node.StopTweens();
        halo.Node.Scale = Vector3.One;
        if (now) halo.Node.ScaleTo(SwellScale, BreathSeconds).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real().With(halo.Node);
    }

    /// <summary>Lets the switch hop, to draw the eye.</summary>
    public void Nudge() => Punch(0.35f, 0.6f);

    void Punch(float by, float seconds)
    {
        // Ends the last hop first, so that the new one is measured from the resting scale and
        // quick taps don't add up.
        Node.StopTweens(finish: true);
        Node.PunchScale(Node.Scale * by, seconds).Real().With(Node);
    }
}
