/*
 * Builds a small telephone out of procedural shapes and animates its ringing. Create hangs a body
 * and a ring of strokes under one root, with the receiver inside the body, and hands the three
 * nodes to the component. From then on other code only switches Ringing, and Step turns a single
 * clock, ringTime, into a pose for all three. ShowRing needs no phone: it draws the same strokes
 * by themselves, wherever it is told.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The telephone on the counter. While somebody calls it hops, its receiver rattles, and the ringing is seen.</summary>
sealed class CounterPhone : Component
{
    const float RingEvery = 1.7f;                                         // seconds
    const float RingSeconds = 1;
    const float MiddleHeight = 0.08f;                                     // metres, of its middle
    const float TurnedDegrees = 8;
    const float HalfReceiver = 0.128f;                                    // metres

    /// <summary>
    /// Rest position of the receiver within the body. The strokes use it within the root, which
    /// fits because the resting body sits at the root's origin.
    /// </summary>
    static readonly Vector3 cradle = new(0, 0.088f, 0);

    Node body = null!, receiver = null!, strokes = null!;
    /// <summary>
    /// Seconds into the current ring and its pause, from 0 up to RingEvery; negative means at rest.
    /// </summary>
    float ringTime = -1;

    /// <summary>
    /// Switching it off doesn't cut a ring short: the running cycle plays to its end first.
    /// </summary>
    public bool Ringing { get; set; }

    public Vector3 Middle => Node.Position + new Vector3(0, MiddleHeight, 0);
    /// <summary>
    /// Goes along the world's x axis, so neither the phone's slight turn nor its shaking counts.
    /// </summary>
    public Vector3 ReceiverEnd => Middle + new Vector3(HalfReceiver, 0, 0);

    public static CounterPhone Create(Node parent, ShopCatalog catalog)
    {
        var root = new Node("CounterPhone", parent)
        {
            Position = GroundFloor.MainTill + GroundFloor.Phone,
            Rotation = Maths.Euler(0, TurnedDegrees, 0),
        };
        var skin = new Surface(catalog.Toon);
        // The body is a node of its own so that it can hop while the root, with the shadow and
        // strokes, stays put.
        var body = new Node("Body", root);
        Geo.Shared("CounterPhoneBody", body, default, skin, BuildBody);
        var receiver = Geo.Shared("CounterPhoneReceiver", body, cradle, skin, BuildReceiver);
        var strokes = Geo.Shared("CounterPhoneStrokes", root, cradle, skin, BuildStrokes);
        var phone = root.Add(new CounterPhone { body = body, receiver = receiver, strokes = strokes });
        // Step returns early until the first ring, so without this the strokes would show on a
        // silent phone.
        strokes.Active = false;
        catalog.Shadow(root, new(0, 0.005f, 0), new(0.3f, 0.24f), round: true, 0.7f);
        root.Add(new StreetSide { Indoors = true });
        return phone;
    }

    /// <summary>Lets the phone give a little under a tap.</summary>
    public void Nudge() => Juice.Squash(body, 0.12f, 0.3f);

    /// <summary>Shows the strokes of ringing for a moment over a phone that has just rung.</summary>
    public static void ShowRing(Node parent, ShopCatalog catalog, Vector3 at)
    {
        var waves = Geo.Shared("CounterPhoneStrokes", parent, default, new Surface(catalog.Toon), BuildStrokes);
        (waves.Position, waves.Scale) = (at, new(0.4f));
        waves.ScaleTo(0.75f, 0.4f).Ease(Ease.OutCubic).Real().OnDone(waves.Destroy);
    }

    protected override void Step()
    {
        if (!Ringing && ringTime < 0) return;
        ringTime = ringTime < 0 ? 0 : ringTime + Time.Delta;
        // Carrying the excess over keeps the rhythm: 1.71 goes on at 0.01. At -1 the lines below
        // still run once with zero strength, which puts everything back at rest.
        if (ringTime >= RingEvery) ringTime = Ringing ? ringTime - RingEvery : -1;
        float share = ringTime < 0 ? 0 : Math.Clamp(ringTime / RingSeconds, 0, 1);
        // Swells and fades within the first second, peaking at 0.5 s; the clamped share then keeps
        // it at about zero for the remaining 0.7 s.
        float strength = Sin(PI * share);
        // 38 radians a second is about six swings a second.
        float shake = Sin(ringTime * 38) * strength;
        body.LocalPosition = new(0, 0.012f * Abs(shake), 0);
        body.LocalRotation = Maths.Euler(0, 5 * shake, 6 * shake);
        receiver.LocalPosition = cradle + new Vector3(0, 0.01f * strength + 0.008f * Abs(shake), 0);
        // Turns against the body it hangs in: at full shake 6 degrees and -7 nearly cancel, so the
        // receiver stays almost level while the body rocks.
        receiver.LocalRotation = Maths.Euler(0, 0, -7 * shake);
        strokes.Active = strength > 0.2f;
        strokes.Scale = new(0.85f + 0.15f * strength + 0.05f * shake);
    }

    static void BuildBody(Geo g)
    {
        g.Color("F0705A").Loft(default, [0, 0.1f, 0.075f, 0.02f, 0.1f, 0.075f, 0.066f, 0.064f, 0.052f, 0.078f, 0.052f, 0.04f], 3.5f, 28);
        // They end at 0.106, just inside the receiver, whose underside is there at about 0.088 +
        // 0.031 - 0.016 = 0.103. Moving the cradle means changing them too.
        foreach (float side in Geo.Sides)                                 // the receiver lies on them
            g.Tube(new(side * 0.036f, 0.07f, 0), new(side * 0.036f, 0.106f, 0), 0.011f, 10);
        g.Color("FFF7EA").Ball(new(0, 0.042f, -0.058f), new Vector3(0.042f, 0.036f, 0.02f), 2);
        g.Color("5A4650").Ball(new(0, 0.047f, -0.078f), new Vector3(0.009f, 0.008f, 0.005f), 2);
        for (int i = 0; i < 8; i++)                                       // the dial's holes
        {
            // Steps of a tenth of a turn for eight holes leave a gap of 108 degrees between the
            // last and the first.
            var (sin, cos) = SinCos(i * Tau / 10 + 0.9f);
            g.Ball(new(0.023f * cos, 0.047f + 0.017f * sin, -0.0735f), new Vector3(0.0048f, 0.0048f, 0.003f), 1);
        }
    }

    static void BuildReceiver(Geo g)
    {
        const int parts = 8;
        g.Color("D9503F");
        Vector3 Along(int i)
        {
            // Runs from -1 to 1, giving an arch: 0.008 high at both ends, 0.034 in the middle.
            float x = i * 2f / parts - 1;
            return new(0.1f * x, 0.034f - 0.026f * x * x, 0);
        }
        for (int i = 0; i < parts; i++)
        {
            var lap = (Along(i + 1) - Along(i)) * 0.12f;                  // pieces overlap, so that the bend shows no gaps
            g.Tube(Along(i) - lap, Along(i + 1) + lap, 0.016f, 12);
        }
        foreach (float side in Geo.Sides) g.Ball(new(side * 0.1f, 0, 0), new Vector3(0.028f, 0.022f, 0.03f), 2);
    }

    // Two thin arcs on either side of the receiver, as ringing is drawn.
    static void BuildStrokes(Geo g)
    {
        const int parts = 7;
        const float thin = 0.0035f;                                       // metres
        const float spread = 0.62f;                                       // radians to either side
        g.Glow = 0.5f;
        g.Color("FFF3D6");
        foreach (float side in Geo.Sides)
            foreach (float radius in (ReadOnlySpan<float>)[0.142f, 0.168f])
                for (int i = 0; i < parts; i++) g.Tube(On(side, radius, i), On(side, radius, i + 1), thin, 6);

        static Vector3 On(float side, float radius, int i)
        {
            // Angles run from -0.42 to 0.82 radians, so each arc leans a little upwards; side
            // mirrors it.
            var (sin, cos) = SinCos(0.2f + spread * (2f * i / parts - 1));
            return new(side * radius * cos, radius * sin, 0);
        }
    }
}
