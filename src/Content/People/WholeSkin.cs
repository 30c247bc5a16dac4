namespace Pennyway.Content.People;

/// Neck, arms and legs. What cloth hides is left out when an outfit is merged; the trunk is never seen.
static class WholeSkin
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "2 milk");

    static void Sew(Sculpt p, Row row)
    {
        p.Ink = Ink.Skin(BodyColors.Skin);
        p.Bones = Figure.Trunk;
        if (!p.Eased) p.Loft(10, End.Open, End.Open, Vector3.UnitY, [Figure.Ring(0.93f, 0, 0.5f), Figure.Ring(1, 0, 0.5f)]);
        p.Exact = true;                                                   // sleeves and trousers cut it
        foreach (int side in Figure.Sides)
        {
            Arm(p, side);
            Leg(p, side);
        }
    }

    /// With a mitten and a thumb.
    static void Arm(Sculpt p, int side)
    {
        Ring At(float along, float wide, float deep, float z = 0) => new(new(side * (0.15f + along), 0.862f, z), wide, deep);
        Ring Plain(float along) => At(along, Figure.ArmRadius(along), Figure.ArmRadius(along));
        p.Bones = Figure.Arm(side);
        p.Loft(p.Coarse ? 5 : 8, End.Open, p.Coarse ? End.Cap : End.Round, new(side, 0, 0),
            [Plain(0), Plain(0.085f), Plain(0.13f), Plain(0.168f), Plain(0.21f), Plain(0.255f), Plain(0.29f), At(0.335f, 0.038f, 0.037f),
                .. p.Eased ? new[] { At(0.385f, 0.042f, 0.055f, 0.002f) } : [At(0.365f, 0.041f, 0.051f, 0.003f), At(0.400f, 0.041f, 0.055f, 0.002f)], At(0.430f, 0.032f, 0.043f)]);
        if (p.Coarse) return;
        p.Bones = Figure.Hand(side);
        p.Ball(new(side * 0.532f, 0.856f, 0.056f), new(0.036f, 0.021f, 0.022f), Maths.Euler(0, -side * 40, 0), 5, 3);
    }

    static readonly float[] heights = [0.45f, 0.38f, 0.33f, 0.29f, 0.25f, 0.21f, 0.16f, 0.11f, 0.07f], eased = [0.45f, 0.36f, 0.29f, 0.25f, 0.21f, 0.13f, 0.07f];

    static void Leg(Sculpt p, int side)
    {
        p.Bones = Figure.Leg(side);
        p.Loft(p.Coarse ? 5 : 8, End.Open, End.Open, -Vector3.UnitY, [.. (p.Eased ? eased : heights).Select(y => Figure.LegRing(side, y, -0.013f * Figure.Soft(0.18f, 0.09f, y)))]);
    }
}
