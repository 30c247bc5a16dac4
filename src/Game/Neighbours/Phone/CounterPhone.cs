using static System.MathF;

namespace Pennyway;

/// The telephone on the counter. While somebody calls it hops and its receiver jumps.
sealed class CounterPhone : Component
{
    const float Every = 1.7f, Rings = 1;                                  // seconds
    const float High = 0.08f, Turned = 8;                                 // metres: its middle; degrees

    static readonly Vector3 cradle = new(0, 0.088f, 0);

    Node body = null!, receiver = null!;
    float since = -1;

    public bool Ringing { get; set; }

    public Vector3 Middle => Node.Position + new Vector3(0, High, 0);

    public static CounterPhone Create(Node parent, MarketCatalog catalog)
    {
        var root = new Node("CounterPhone", parent) { Position = GroundFloor.MainTill + GroundFloor.Phone, Rotation = Maths.Euler(0, Turned, 0) };
        var skin = new Surface(catalog.Toon);
        var body = new Node("Body", root);
        Geo.Shared("CounterPhoneBody", body, default, skin, Body);
        var phone = root.Add(new CounterPhone { body = body, receiver = Geo.Shared("CounterPhoneReceiver", body, cradle, skin, Receiver) });
        catalog.Shadow(root, new(0, 0.003f, 0), new(0.3f, 0.24f), round: true, 0.7f);
        root.Add(new StreetSide { Indoors = true });
        return phone;
    }

    protected override void Step()
    {
        if (!Ringing && since < 0) return;
        since = since < 0 ? 0 : since + Time.Delta;
        if (since >= Every) since = Ringing ? since - Every : -1;
        float share = since < 0 ? 0 : Math.Clamp(since / Rings, 0, 1), strength = Sin(PI * share), shake = Sin(since * 38) * strength;
        body.LocalPosition = new(0, 0.012f * Abs(shake), 0);
        body.LocalRotation = Maths.Euler(0, 5 * shake, 6 * shake);
        (receiver.LocalPosition, receiver.LocalRotation) = (cradle + new Vector3(0, 0.035f * strength + 0.012f * Abs(shake), 0), Maths.Euler(0, 0, -9 * shake));
    }

    static void Body(Geo g)
    {
        g.Color("F0705A").Loft(default, [0, 0.1f, 0.075f, 0.02f, 0.1f, 0.075f, 0.066f, 0.064f, 0.052f, 0.078f, 0.052f, 0.04f], 3.5f, 28);
        g.Color("FFF7EA").Ball(new(0, 0.042f, -0.058f), new Vector3(0.042f, 0.036f, 0.02f), 2);
        g.Color("5A4650").Ball(new(0, 0.043f, -0.078f), new Vector3(0.012f, 0.011f, 0.005f));
        for (int i = 0; i < 8; i++)                                       // the dial's holes
        {
            var (sin, cos) = SinCos(i * Tau / 10 + 0.9f);
            g.Ball(new(0.027f * cos, 0.043f + 0.024f * sin, -0.0735f), new Vector3(0.0055f, 0.0055f, 0.003f), 0);
        }
    }

    static void Receiver(Geo g)
    {
        const int Parts = 8;
        g.Color("D9503F");
        Vector3 Along(int i)
        {
            float x = i * 2f / Parts - 1;
            return new(0.1f * x, 0.034f - 0.026f * x * x, 0);
        }
        for (int i = 0; i < Parts; i++) g.Tube(Along(i), Along(i + 1), 0.016f, 12);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Ball(new(side * 0.1f, 0, 0), new Vector3(0.028f, 0.022f, 0.03f), 2);
    }
}
