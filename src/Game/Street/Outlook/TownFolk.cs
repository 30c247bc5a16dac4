/*
 * Draws a person from a Look, which says what they wear, and a Pose, which says how they hold
 * themself. Draw sets up nested spaces, ground, back and head, and puts arms and legs into the
 * first, the trunk into the second and the head into the third. Limb finds knees and elbows by
 * itself, so a pose names only hands and feet. Head adds the face and then calls Hair and Hat. At
 * and Smoothed of the given Geo are put back at the end, but its colour stays changed.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>
/// The first value is what a Look has when Locks is not set; Short adds nothing to the ball of hair
/// that the others get too.
/// </summary>
public enum HairStyle { Short, Bob, Bun, Tails }

public enum Headwear { None, Straw, Wool, Cap }

/// <summary>Neighbours as postcards show them: round heads, plain clothes, and each is busy with something.
/// Metres; they look along their own z.</summary>
public static class TownFolk
{
    const float ShoulderHeight = 0.32f;                                   // over the hips
    const float ShoulderOut = 0.14f;                                      // aside
    const float NeckHeight = 0.4f;                                        // over the hips
    const float FaceRadius = 0.235f;                                      // radius of a head
    const float Arm = 0.17f;                                              // from joint to joint
    const float Leg = 0.23f;                                              // from joint to joint
    const float Degree = PI / 180;

    static readonly Color eye = Color.Hex("43302F");
    static readonly Color cheek = Color.Hex("F2A08E");
    static readonly Color lips = Color.Hex("A8483F");

    public sealed record Look(string Shirt, string Trousers, string Hair, string Skin = "F5CCAD")
    {
        public HairStyle Locks { get; init; }
        public Headwear Hat { get; init; }
        public string HatPaint { get; init; } = "F2D27A";
        public bool Skirt { get; init; }
        /// <summary>How large the body is; a child's is 0.72.</summary>
        public float Size { get; init; } = 1;
    }

    /// <summary>How somebody holds themself. `Hips`: over the ground. Hands and feet from the place below the hips.
    /// Degrees that back and head bow, and that the head turns to the right.</summary>
    public readonly record struct Pose(
        float Hips, Vector3 LeftHand, Vector3 RightHand, Vector3 LeftFoot, Vector3 RightFoot,
        float Leans = 0, float Nods = 0, float Turns = 0);

    /// <summary>
    /// From the hips at 0.45 to the ankle at 0.07 is 0.38, less than the 0.46 of two leg bones, so
    /// the knees stay a little bent.
    /// </summary>
    public static readonly Pose Stands =
        new(0.45f, new(-0.21f, 0.42f, 0.06f), new(0.21f, 0.42f, 0.06f), new(-0.08f, 0, 0), new(0.08f, 0, 0));
    public static readonly Pose Waves = Stands with { RightHand = new(0.32f, 1.05f, 0.1f) };
    public static readonly Pose Sits =
        new(0.46f, new(-0.1f, 0.56f, 0.24f), new(0.1f, 0.56f, 0.24f), new(-0.08f, 0.06f, 0.34f), new(0.08f, 0.06f, 0.34f));

    /// <summary>Draws a neighbour. `yaw`: degrees to the right that they are turned from z.</summary>
    public static void Draw(Geo g, Vector3 at, float yaw, Look look, Pose pose)
    {
        var (before, smooth) = (g.At, g.Smoothed);
        // The leftmost matrix works first: size, then turn, then place, then whatever space the
        // caller had set. So `at` is not scaled by Size.
        var ground = Matrix4x4.CreateScale(look.Size) * Matrix4x4.CreateRotationY(yaw * Degree) * Matrix4x4.CreateTranslation(at) * before;
        var hips = Matrix4x4.CreateTranslation(0, pose.Hips, 0);
        var back = Matrix4x4.CreateRotationX(pose.Leans * Degree) * hips;
        g.Smoothed = true;

        g.At = ground;
        foreach (float side in Geo.Sides)
        {
            var foot = side < 0 ? pose.LeftFoot : pose.RightFoot;
            g.Color(look.Skirt ? look.Skin : look.Trousers);
            Limb(g, new(side * 0.075f, pose.Hips, 0), foot + new Vector3(0, 0.07f, -0.02f), Leg, new(0.1f * side, 0.3f, 1), 0.068f, 0.056f);
            g.Color("6B4A3E").Ball(foot + new Vector3(0, 0.045f, 0.03f), new(0.062f, 0.048f, 0.1f));
            var hand = side < 0 ? pose.LeftHand : pose.RightHand;
            // The shoulder goes along when the back leans, but the hand stays where the pose puts
            // it over the ground. The arm adapts between the two.
            var shoulder = Vector3.Transform(new(side * ShoulderOut, ShoulderHeight, 0), back);
            Limb(g.Color(look.Shirt), shoulder, hand, Arm, new(side, -0.6f, -0.5f), 0.055f, 0.045f);
            g.Color(look.Skin).Ball(hand, new(0.052f));
        }

        g.At = back * ground;
        g.Color(look.Trousers).Ball(new(0, 0.01f, 0), new(0.155f, 0.09f, 0.13f));
        // The skirt takes the colour of the trousers, still set from the line above; that is why
        // the legs get the colour of the skin when there is one.
        if (look.Skirt) g.Lathe(new(0, -0.2f, 0.02f), [0, 0, 0.25f, 0.01f, 0.21f, 0.12f, 0.15f, 0.26f], 12);
        g.Color(look.Shirt).Lathe(default, [0.14f, -0.02f, 0.165f, 0.08f, 0.16f, 0.2f, 0.125f, 0.33f, 0.06f, 0.39f, 0, 0.4f], 12, 1, 0.86f);

        // The back's lean is taken off again, so Nods counts from upright: with Leans 30 and Nods
        // 10 the head bows 20 degrees back against the trunk.
        var nod = Matrix4x4.CreateRotationX((pose.Nods - pose.Leans) * Degree);
        var turn = Matrix4x4.CreateRotationY(pose.Turns * Degree);
        // The head is drawn around its middle, so it is lifted by 0.2 first and then nods and
        // turns about the neck, not about itself.
        g.At = Matrix4x4.CreateTranslation(0, 0.2f, 0) * nod * turn * Matrix4x4.CreateTranslation(0, NeckHeight, 0) * back * ground;
        Head(g, look);
        (g.At, g.Smoothed) = (before, smooth);
    }

    // Around its own middle.
    static void Head(Geo g, Look look)
    {
        g.Color(look.Skin).Ball(default, new(FaceRadius, 0.222f, 0.22f), 2);
        g.Ball(new(0, -0.035f, 0.22f), new(0.024f, 0.02f, 0.02f), 0);
        foreach (float side in Geo.Sides)
        {
            g.Color(look.Skin).Ball(new(side * 0.235f, -0.02f, 0), new(0.03f, 0.045f, 0.035f), 0);
            // A coarse head keeps nose, ears, hair and hat, but gets no eyes, cheeks or mouth.
            if (g.Coarse) continue;
            g.Color(eye).Ball(new(side * 0.085f, 0.005f, 0.205f), new(0.026f, 0.038f, 0.014f));
            // The shift of 0.008 is not mirrored, so the glint sits on the same side in both eyes.
            g.Color(Color.White).Ball(new(side * 0.085f + 0.008f, 0.02f, 0.219f), new(0.009f, 0.011f, 0.004f), 0);
            g.Color(cheek).Ball(new(side * 0.14f, -0.06f, 0.168f), new(0.036f, 0.024f, 0.014f), 1, 0, Maths.Euler(0, side * 36, 0));
        }
        if (!g.Coarse) g.Color(lips).Path(0.009f, 4, smile);
        Hair(g, look);
        Hat(g, look);
    }

    static readonly Vector3[] smile =
        [new(-0.04f, -0.078f, 0.207f), new(-0.018f, -0.095f, 0.207f), new(0.018f, -0.095f, 0.207f), new(0.04f, -0.078f, 0.207f)];

    static void Hair(Geo g, Look look)
    {
        // Larger than the head but set back: its front ends at 0.192, behind the face at 0.22, so
        // the face stays free.
        g.Color(look.Hair).Ball(new(0, 0.045f, -0.04f), new(0.252f, 0.222f, 0.232f), 2);
        switch (look.Locks)
        {
            case HairStyle.Bob: g.Ball(new(0, -0.07f, -0.075f), new(0.25f, 0.2f, 0.165f), 2); break;
            case HairStyle.Bun: g.Ball(new(0, 0.285f, -0.07f), new(0.095f, 0.085f, 0.095f)); break;
            case HairStyle.Tails:
                foreach (float side in Geo.Sides)
                    g.Ball(new(side * 0.285f, 0, -0.06f), new(0.08f, 0.125f, 0.08f), 1, 0, Maths.Euler(0, 0, side * 18));
                break;
        }
    }

    static void Hat(Geo g, Look look)
    {
        g.Color(look.HatPaint);
        switch (look.Hat)
        {
            case Headwear.Straw:
                g.Lathe(new(0, 0.1f, -0.03f), [0.4f, 0, 0.41f, 0.015f, 0.26f, 0.05f, 0.235f, 0.16f, 0.17f, 0.21f, 0, 0.22f], 16);
                break;
            case Headwear.Wool:
                g.Lathe(new(0, 0.075f, -0.035f), [0.262f, 0, 0.272f, 0.035f, 0.262f, 0.075f, 0.235f, 0.1f, 0.16f, 0.185f, 0, 0.215f], 14);
                // HatPaint is read through Color.Hex to be mixed with white, so it has to be a hex
                // string. The bobble's middle sits 0.02 above the crown, which ends at 0.29.
                g.Color(Color.Lerp(Color.Hex(look.HatPaint), Color.White, 0.5f)).Ball(new(0, 0.31f, -0.035f), new(0.055f));
                break;
            case Headwear.Cap:
                g.Lathe(new(0, 0.1f, -0.035f), [0.25f, 0, 0.255f, 0.05f, 0.285f, 0.1f, 0.2f, 0.15f, 0, 0.16f], 14);
                g.Color("34466F").Ball(new(0, 0.115f, 0.17f), new(0.17f, 0.022f, 0.12f));
                break;
        }
    }

    /// <summary>
    /// Two bones of equal length. The joint lies beside the middle, in the part of `bend` that
    /// stands square to the limb, as far out as Pythagoras allows: with bones of 0.17 and ends 0.2
    /// apart, 0.137. `from` and `to` must differ, and `bend` must not point along the limb, or
    /// there is no direction to take.
    /// </summary>
    static void Limb(Geo g, Vector3 from, Vector3 to, float bone, Vector3 bend, float thick, float thin)
    {
        var half = (to - from) / 2;
        var aside = bend - half * (Vector3.Dot(bend, half) / half.LengthSquared());
        // Below zero when the end is out of reach; the limb is then drawn straight and a little
        // longer than its bones, as for the raised hand of Waves, 0.348 away with 0.34 of arm.
        float room = bone * bone - half.LengthSquared();
        g.Bent(thick, 6, thin, from, from + half + Vector3.Normalize(aside) * Sqrt(Max(room, 0)), to);
    }
}
