/*
 * Builds the bare neck, arms and legs by lofting rings along each limb, and registers that builder
 * with Rack under a slot. Sew sets the ink once, then makes an arm and a leg for each side; Arm
 * calls Hand only at the closest detail and otherwise models a mitten. They share the Sculpt:
 * Bones is set before each limb is lofted, and Exact has to be on again when Hand returns.
 */
namespace Pennyway.Content.People;

/// <summary>Neck, arms and legs. What cloth hides is left out when an outfit is merged; the trunk is never seen.</summary>
static class WholeSkin
{
    public static void Enter(string slot, int farTriangles) => Rack.Add(slot, farTriangles, Sew, "2 milk");

    static void Sew(Sculpt piece, Row row)
    {
        piece.In(Ink.Skin(BodyColors.Skin), Figure.Trunk);
        piece.Loft(10, End.Open, End.Open, Up, [Figure.Ring(0.93f, 0, 0.5f), Figure.Ring(1, 0, 0.5f)]);
        piece.Exact = true;                                               // sleeves and trousers cut it
        foreach (int side in Figure.Sides)
        {
            Arm(piece, side);
            Leg(piece, side);
        }
    }

    // With a mitten and a thumb.
    static void Arm(Sculpt piece, int side)
    {
        Ring At(float along, float width, float depth, float fore = 0) => Figure.ArmRing(side, along, width, depth, fore);
        Ring Plain(float along) => Figure.ArmRing(side, along, Figure.ArmRadius(along));
        // The closest arm starts open at 0.085, so a sleeve has to reach past that; the others add
        // a ring at 0.
        Ring[] arm = [Plain(0.085f), Plain(0.13f), Plain(0.168f), Plain(0.21f), Plain(0.255f), Plain(0.29f)];
        piece.Bones = Figure.Arm(side);
        if (piece.Closest)
        {
            var wrist = At(0.33f, 0.037f, 0.037f);
            Ring[] palm = [At(0.365f, 0.034f, 0.046f, 0.002f), At(0.395f, 0.029f, 0.051f, 0.001f), At(0.415f, 0.022f, 0.048f)];
            piece.Loft(6, End.Open, End.Round, new(side, 0, 0), [.. arm, wrist, .. palm]);
            Hand(piece, side);
            return;
        }
        Ring[] mitten = [At(0.365f, 0.041f, 0.051f, 0.003f), At(0.4f, 0.041f, 0.055f, 0.002f)];
        if (piece.Eased) mitten = [At(0.385f, 0.042f, 0.055f, 0.002f)];
        piece.Loft(piece.Coarse ? 5 : 8, End.Open, piece.Coarse ? End.Cap : End.Round, new(side, 0, 0),
            [Plain(0), .. arm, At(0.335f, 0.038f, 0.037f), .. mitten, At(0.43f, 0.032f, 0.043f)]);
        if (piece.Coarse) return;
        piece.Bones = Figure.Hand(side);
        piece.Ball(new(side * 0.532f, 0.856f, 0.056f), new(0.036f, 0.021f, 0.022f), Maths.Euler(0, -side * 40, 0), 5, 3);
    }

    // where each finger lies beside the middle, how thick and how long it is
    static readonly (float Aside, float Radius, float Long)[] fingers =
        [(0.0365f, 0.0168f, 0.041f), (0.0125f, 0.018f, 0.048f), (-0.012f, 0.0175f, 0.045f), (-0.0345f, 0.015f, 0.035f)];

    // Four fingers and a thumb, short and round.
    static void Hand(Sculpt piece, int side)
    {
        // Off for fingers and thumb only: the leg that follows and the other arm need it on.
        piece.Exact = false;
        Vector3 knuckles = Figure.FingerJoints[side > 0 ? 0 : 3], thumb = Figure.FingerJoints[side > 0 ? 2 : 5];
        // Three bones a side, right first: own bends at the knuckles, own + 1 at the tips, own + 2
        // is the thumb.
        var (own, hand) = (Figure.Fingers + (side > 0 ? 0 : 3), side > 0 ? Bone.HandR : Bone.HandL);
        piece.Bones = at =>
        {
            // Outwards is positive on both sides. The hand gives way to the finger between -9 and
            // 9 mm, so the tip's blend can take over at 14 mm without a jump.
            float past = side * (at.X - knuckles.X);
            if (past < 0.014f) return new(hand, own, Figure.Soft(-0.009f, 0.009f, past));
            return new(own, own + 1, Figure.Soft(Fingers.TipsAt.X - 0.009f, Fingers.TipsAt.X + 0.009f, past));
        };
        foreach (var (aside, radius, length) in fingers)
        {
            // Fingers fan out: the first lies 36.5 mm aside at the knuckle and about 38.9 mm at
            // its last ring, 32.6 mm along.
            Ring Finger(float along, float thick) => new(knuckles + new Vector3(side * along, 0, aside * (1 + along * 2)), thick);
            piece.Loft(6, End.Open, End.Round, new(side, 0, 0),
                [Finger(-0.022f, radius * 0.8f), Finger(0, radius), Finger(0.5f * length, radius), Finger(length - radius * 0.5f, radius)]);
        }
        var way = Fingers.ThumbWay * new Vector3(side, 1, 1);
        piece.Bones = at => new(hand, own + 2, Figure.Soft(-0.012f, 0.012f, Vector3.Dot(at - thumb, way)));
        // its root lies in the palm
        Ring At(float along, int i) => new(thumb + way * along, 0.019f - 0.001f * i);
        // Select also passes the index, so the radii run 19, 18, 17, 16 mm towards the tip.
        piece.Loft(6, End.Cap, End.Round, null,
            [new(thumb + new Vector3(side * -0.014f, 0.006f, -0.02f), 0.016f, 0.016f),
                .. new[] { 0.004f, 0.02f, 0.036f, 0.05f }.Select(At)]);
        piece.Exact = true;
    }

    static readonly float[] heights = [0.45f, 0.38f, 0.33f, 0.29f, 0.25f, 0.21f, 0.16f, 0.11f, 0.07f];
    static readonly float[] eased = [0.45f, 0.36f, 0.29f, 0.25f, 0.21f, 0.13f, 0.07f];

    static void Leg(Sculpt piece, int side)
    {
        piece.Bones = Figure.Leg(side);
        piece.Loft(piece.Coarse ? 5 : 8, End.Open, End.Open, -Up, [.. (piece.Eased ? eased : heights).Select(At)]);

        // Full thickness down to 0.18, then up to 13 mm slimmer at 0.09 and below, so that the
        // open end at 0.07 fits inside a shoe.
        Ring At(float y) => Figure.LegRing(side, y, -0.013f * Figure.Soft(0.18f, 0.09f, y));
    }
}
