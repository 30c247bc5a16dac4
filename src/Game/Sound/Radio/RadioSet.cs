/*
 * Builds the radio from shared shapes and moves it. Create places the node, hands over the music
 * and calls Build, which makes the body, the dial, the strip and the touch box. Tune sets the dial
 * and remembers whether a station plays; Step reads that flag and the music's beat to squash and
 * stretch the body.
 */
namespace Pennyway;

/// <summary>The radio itself: mint, with a cloth front, a coral dial and a strip that glows while it plays. It nods to the beat.</summary>
public sealed class RadioSet : Component
{
    const int Threads = 4;
    const float NodShare = 0.03f;                                         // share of its size

    Node body = null!, dial = null!, strip = null!;
    ShopMusic music = null!;
    bool playing;

    /// <summary>The box in which a finger means the radio.</summary>
    public BoxCollider Hit { get; private set; } = null!;

    public static RadioSet Create(Node parent, ShopCatalog catalog, ShopMusic music, Vector3 at, float yaw)
    {
        var made = new Node("Radio", parent) { Position = at, LocalRotation = Maths.Euler(0, yaw, 0) }.Add(new RadioSet());
        // Step uses music and body without a null check, so both must be set before the first
        // step.
        made.music = music;
        made.Build(new(catalog.Toon));
        made.Node.Add(new StreetSide { Indoors = true });
        return made;
    }

    void Build(Surface skin)
    {
        body = Part("RadioBody", Node, default, Body);
        // Dial and strip are children of the body, so they nod along with it.
        dial = Part("RadioDial", body, new(0.085f, 0.068f, -0.056f), g =>
        {
            g.Color("F0806C").Ball(default, new(0.026f, 0.026f, 0.014f), 2);
            g.Color("FFFDF7").Box(0, 0.012f, -0.014f, 0.005f, 0.016f, 0.003f);
        });
        // Lies just in front of the duller strip of the same width and height in Body, which shows
        // when this one is inactive.
        strip = Part("RadioStrip", body, new(0.085f, 0.122f, -0.055f), g =>
        {
            g.Glow = 0.8f;
            g.Color("FFD65C").Box(0, 0, 0, 0.06f, 0.018f, 0.006f);
        });
        // Larger than the casing of 0.29 by 0.15, to make it easy to hit, and on the outer node,
        // so the nod does not change it.
        Hit = Node.Add(new BoxCollider { Center = new(0, 0.12f, 0), Size = new(0.4f, 0.36f, 0.24f) });

        Node Part(string key, Node parent, Vector3 at, Action<Geo> build) => Geo.Shared(key, parent, at, skin, build);
    }

    static void Body(Geo g)
    {
        g.Smoothed = true;
        g.Color("6DC6A4").Box(0, 0.085f, 0, 0.29f, 0.15f, 0.11f, 0.03f);
        g.Color("4A4250");
        foreach (var side in (ReadOnlySpan<float>)[-0.1f, 0.1f]) g.Box(side, 0.006f, 0, 0.03f, 0.012f, 0.08f);
        g.Color("FBEFD9").Box(-0.05f, 0.085f, -0.054f, 0.15f, 0.1f, 0.008f, 0.004f);
        g.Color("D9B98A");
        // Rows at 0.055, 0.075, 0.095 and 0.115, centred on the cloth at 0.085. Another count of
        // Threads would shift them off centre.
        for (var i = 0; i < Threads; i++) g.Box(-0.05f, 0.055f + 0.02f * i, -0.059f, 0.13f, 0.007f, 0.003f);
        g.Color("C9A13F").Box(0.085f, 0.122f, -0.054f, 0.06f, 0.018f, 0.004f);
        g.Color("8C5A3C");                                                // its handle
        g.Bent(0.008f, 8, 0.008f, new(-0.1f, 0.155f, 0), new(-0.085f, 0.194f, 0), new(0.085f, 0.194f, 0), new(0.1f, 0.155f, 0));
        g.Color("B9BCC6").Tube(new(0.12f, 0.15f, 0.03f), new(0.22f, 0.26f, 0.03f), 0.005f, 4);
        g.Color("E4574A").Ball(0.22f, 0.265f, 0.03f, 0.011f, 0);
    }

    /// <summary>Turns the dial; the strip glows unless the radio is off.</summary>
    public void Tune(int station, bool animate)
    {
        strip.Active = playing = station != Stations.Off;
        // Uses the place in the order of taps, not the station number, so every tap turns one
        // equal step of 360 / 11, about 32.7 degrees. Station 7 has place 6 and stands at about
        // -196.
        var turn = Maths.Euler(0, 0, -Stations.DialPlace(station) * 360f / Stations.Count);
        // A turn still running from a quick earlier tap would otherwise fight the new one.
        dial.StopTweens();
        if (animate) dial.TurnTo(turn, 0.25f).Ease(Ease.OutBack).With(dial);
        else dial.LocalRotation = turn;
    }

    protected override void Step()
    {
        var beats = playing && ShopSounds.On ? music.Beats() : null;
        // Peaks on whole beats and is 0 halfway between. The sixth power keeps it short: a quarter
        // beat later only an eighth of the 0.03 is left.
        var nod = beats == null ? 0 : NodShare * MathF.Pow(MathF.Abs(MathF.Cos(MathF.PI * beats.Value)), 6);
        // The second test lets one last write bring the body back to rest; after that nothing is
        // written while the radio is still.
        if (nod > 0 || body.Scale.Y != 1) body.Scale = new(1 + nod, 1 - nod, 1);
    }
}
