namespace Pennyway.Content.People;

/// Seven cuts. Their colour comes from the face; the silver ones bring their own, for brows and beard too.
static class Hairdos
{
    static readonly Color Silver = Color.Hex("D6D0DC"), Grey = Color.Hex("C3BCC8");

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

    /// Short all round, with a tuft; a second tier of locks lies over the first, so the back isn't bare.
    static void Crop(Sculpt p, Row row)
    {
        Barber.Locks(p, Ink, Barber.Line(1.405f, 1.375f, 1.20f, 1.085f), 0.034f, 14, 0.022f, locks: 7);
        Tier(p, 0.046f, 1.30f, 1.245f, 26);
    }

    static void Curls(Sculpt p, Row row) => Barber.Curls(p, Ink, 0.105f, Barber.Line(1.385f, 1.36f, 1.18f, 1.06f, 44));

    static void Parting(Sculpt p, Row row)
    {
        Barber.Locks(p, Ink, Barber.Line(1.39f, 1.37f, 1.21f, 1.09f), 0.040f, 24, 0.030f, locks: 6);
        Tier(p, 0.052f, 1.32f, 1.235f, 34);
    }

    static void SilverCrop(Sculpt p, Row row)
    {
        p.Hair = Silver;
        Barber.Locks(p, Ink, Barber.Line(1.435f, 1.41f, 1.19f, 1.09f, 60), 0.030f, 8, 0.014f, locks: 7);
        Tier(p, 0.040f, 1.36f, 1.25f, 16);
    }

    /// The upper locks of a short cut, ending halfway down the back of the head.
    static void Tier(Sculpt p, float fat, float ear, float back, float sweep)
    {
        if (!p.Coarse) Barber.Locks(p, Ink, Barber.Line(1.46f, 1.44f, ear, back), fat, sweep, 0.034f, locks: 5, rows: 9);
    }

    static void Bob(Sculpt p, Row row)
    {
        Barber.Locks(p, Ink, d => 1.355f - 0.00001f * d * d, 0.036f, 5, 0.016f, -66, 66, 4);
        Barber.Locks(p, Ink, _ => 1.03f, 0.046f, 0, 0.010f, 50, 310, 5, 0.6f);
    }

    static void Ponytail(Sculpt p, Row row)
    {
        Barber.Locks(p, Ink, Barber.Line(1.40f, 1.345f, 1.20f, 1.11f, 58), 0.034f, -10, 0.014f, locks: 6);
        Barber.Lock(p, Ink, 0.070f, 0.85f, End.Cap, new(0, 1.300f, -0.245f), new(0, 1.290f, -0.315f), new(0, 1.215f, -0.365f), new(0.008f, 1.115f, -0.370f), new(0.018f, 1.025f, -0.345f), new(0.026f, 0.965f, -0.315f));
        p.Ink = Ink.Cloth("tomato");
        p.Ball(new(0, 1.300f, -0.272f), new(0.044f, 0.040f, 0.024f), Maths.Euler(-10, 0, 0), 10, 6);
    }

    static void SilverBun(Sculpt p, Row row)
    {
        p.Hair = Grey;
        Barber.Locks(p, Ink, Barber.Line(1.41f, 1.33f, 1.20f, 1.10f, 60), 0.034f, 0, 0.012f, locks: 6);
        p.Ball(new(0, 1.575f, -0.03f), new(0.105f, 0.085f, 0.100f), null, 14, 8, 0.8f);
    }
}
