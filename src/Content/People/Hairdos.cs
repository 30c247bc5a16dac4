namespace Pennyway.Content.People;

/// Seven cuts. Their colour comes from the face; the silver ones bring their own, for brows and beard too.
static class Hairdos
{
    static readonly Color Silver = Color.Hex("D6D0DC"), Grey = Color.Hex("C3BCC8");
    static readonly Vector2 Old = new(1.01f, 0.96f);                      // shorter, and a little rounder

    public static void Enter(string slot, int most)
    {
        Rack.Add(slot, most, Crop, "1");
        Rack.Add(slot, most, Curls, "2");
        Rack.Add(slot, most, Parting, "3");
        Rack.Add(slot, most, SilverCrop, "4");
        Rack.Add(slot, most, Bob, "5");
        Rack.Add(slot, most, Ponytail, "6");
        Rack.Add(slot, most, SilverBun, "7");
    }

    static Ink Ink => Ink.Hair(BodyColors.Hair);

    static void Crop(Sculpt p, Row row) => Short(p, Barber.Line(1.425f, 1.395f, 1.215f, 1.095f), 0.026f, 0.018f, 8);

    static void Curls(Sculpt p, Row row) => Barber.Curls(p, Ink, 0.105f, Barber.Line(1.385f, 1.36f, 1.18f, 1.06f, 44));

    static void Parting(Sculpt p, Row row) => Short(p, Barber.Line(1.385f, 1.37f, 1.21f, 1.095f), 0.030f, 0.030f, 26);

    static void SilverCrop(Sculpt p, Row row)
    {
        (p.Hair, p.Build) = (Silver, Old);
        Short(p, Barber.Line(1.435f, 1.41f, 1.19f, 1.09f, 60), 0.026f, 0.014f, 10);
    }

    /// Two tiers: the upper locks end halfway down the back of the head, so it isn't bare from behind.
    static void Short(Sculpt p, Func<float, float> line, float fat, float tip, float sweep)
    {
        Barber.Locks(p, Ink, line, p.Coarse ? fat + 0.014f : fat, sweep, tip, locks: 6, rows: p.Coarse ? 10 : 7, begin: p.Coarse ? 0 : 0.42f);
        if (!p.Coarse) Barber.Locks(p, Ink, degrees => MathF.Max(line(degrees) + 0.055f, 1.275f + 0.0012f * MathF.Max(0, 110 - MathF.Abs(degrees))), 0.018f, sweep * 1.2f, 0.036f, locks: 5, rows: 9, groove: 0.15f, over: fat - 0.002f);
    }

    static void Bob(Sculpt p, Row row)
    {
        Barber.Locks(p, Ink, d => 1.355f - 0.00001f * d * d, 0.036f, 5, 0.016f, -66, 66, 4);
        Barber.Locks(p, Ink, _ => 1.03f, 0.046f, 0, 0.010f, 50, 310, 5, 0.6f);
    }

    static void Ponytail(Sculpt p, Row row)
    {
        Barber.Locks(p, Ink, Barber.Line(1.40f, 1.345f, 1.20f, 1.11f, 58), 0.034f, -10, 0.014f, locks: 6);
        Barber.Lock(p, Ink, 0.098f, 0.95f, End.Cap, new(0, 1.318f, -0.262f), new(0, 1.332f, -0.312f), new(0, 1.322f, -0.360f), new(0, 1.280f, -0.395f), new(0.004f, 1.210f, -0.408f), new(0.010f, 1.130f, -0.392f), new(0.018f, 1.060f, -0.362f), new(0.026f, 1.010f, -0.335f));
        p.Ink = Ink.Cloth("tomato");
        p.Ball(new(0, 1.325f, -0.292f), new(0.062f, 0.058f, 0.024f), Maths.Euler(12, 0, 0), 9, 5);
    }

    static void SilverBun(Sculpt p, Row row)
    {
        (p.Hair, p.Build) = (Grey, Old);
        Barber.Locks(p, Ink, Barber.Line(1.41f, 1.33f, 1.20f, 1.10f, 60), 0.034f, 0, 0.012f, locks: 6);
        p.Ball(new(0, 1.575f, -0.03f), new(0.105f, 0.085f, 0.100f), null, 12, 7, 0.8f);
    }
}
