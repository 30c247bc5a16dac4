/*
 * Builds the bird from simple shapes under one scaled root and poses it by turning its nodes. The
 * constructor makes both sets of wings, spread and folded, and hangs them on the body together
 * with the claws. Fly and Sit then each set a whole pose from their arguments alone, keeping no
 * clock of their own, and both go through SpreadWings so that one set shows at a time. The static
 * methods at the end draw the shapes, each in the frame of the node it is drawn for.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The budgie's parts: a round body, and wings of an arm and a hand,
/// so that the tip can follow the arm like a real one's.</summary>
sealed class BirdModel
{
    const float ModelScale = 1.4f;                                        // times the parts below
    /// <summary>
    /// Measured before ModelScale, so 0.085 becomes 0.119 in the world. It places the hand and
    /// sizes the ball in Arm, but the feather roots there are plain numbers reaching 0.08 and don't
    /// follow it.
    /// </summary>
    const float ArmLength = 0.085f;                                       // metres
    const float Degree = PI / 180;

    /// <summary>
    /// Index 0 is the side of negative x, index 1 that of positive x. A hand is a child of its arm,
    /// so its angles add to the arm's.
    /// </summary>
    readonly Node[] arms = new Node[2], hands = new Node[2], folded = new Node[2];
    readonly Node body;

    public Node Root { get; }

    /// <summary>The place where what it carries hangs.</summary>
    public Node Claws { get; }

    public BirdModel(Node parent, ShopCatalog catalog)
    {
        Root = new("OrderBird", parent) { Scale = new(ModelScale) };
        body = new("Body", Root);
        var skin = new Surface(catalog.Toon);
        Geo.Shared("OrderBirdBody", body, default, skin, Body);
        for (int i = 0; i < 2; i++)
        {
            int side = i * 2 - 1;
            arms[i] = new($"Arm{i}", body) { LocalPosition = new(side * 0.036f, 0.098f, 0.012f) };
            hands[i] = new($"Hand{i}", arms[i]) { LocalPosition = new(side * ArmLength, 0, 0) };
            Geo.Shared($"OrderBirdArm{i}", arms[i], default, skin, g => Arm(g, side));
            Geo.Shared($"OrderBirdHand{i}", hands[i], default, skin, g => Hand(g, side));
            folded[i] = Geo.Shared($"OrderBirdFolded{i}", body, new(side * 0.05f, 0.08f, -0.012f), skin, g => BuildFolded(g, side));
        }
        Claws = new("Claws", body) { LocalPosition = new(0, -0.005f, 0.012f) };
    }

    /// <summary>Poses it in the air. `beat` 0 to 1 is one stroke: the arm strikes down and the hand spreads, then the arm rises first and
    /// the hand trails, folded. `share`: how far it strokes; nearly none is a glide.
    /// `nose`: degrees down; `bank`: degrees to the right.</summary>
    public void Fly(float beat, float share, float nose, float bank)
    {
        SpreadWings(true);
        // At full share the arm goes from 58 degrees at beat 0 through 12 to -34 at beat 0.5, then
        // back up. At share 0 it stays at 12 with the hand at -8, which is the glide.
        float turn = beat * Tau;
        var (sin, cos) = SinCos(turn);
        // Above zero only in the second half of the beat, while the arm comes up.
        float rise = Max(0, -sin) * share, arm = 12 + share * 46 * cos;
        // The 1.25 radians make the hand lag behind the arm. At full share it is near 20 degrees
        // at beat 0.25, but near -58 at beat 0.75, folded under the rising arm.
        float hand = share * (30 * Cos(turn - 1.25f) - 22 * Max(0, -sin)) - 8;
        for (int i = 0; i < 2; i++)
        {
            int side = i * 2 - 1;
            // Pitch is the same for both wings; the other two angles take the side's sign to
            // mirror them.
            arms[i].LocalRotation = Maths.Euler(-14 * share * sin, side * -8 * rise, side * arm);
            hands[i].LocalRotation = Maths.Euler(-10 * share * sin, side * 22 * rise, side * hand);
        }
        body.LocalPosition = new(0, -0.014f * share * Cos(turn - 0.5f), 0);
        body.LocalRotation = Maths.Euler(nose + 5 * share * sin, 0, -bank);
        // Claws hang under the body, so nose and bank are taken back here to keep the load about
        // level; the late sine lets it swing after the stroke.
        Claws.LocalRotation = Maths.Euler(-nose - 9 * share * Sin(turn - 0.9f), 0, bank);
    }

    /// <summary>Poses it on its feet. `hop`: metres up; `look`: degrees to a side;
    /// `bow`: degrees down; `ruffle` 0 to 1 lifts its folded wings.</summary>
    public void Sit(float hop, float look, float bow, float tilt, float ruffle)
    {
        SpreadWings(false);
        (body.LocalPosition, body.LocalRotation) = (new(0, hop, 0), Maths.Euler(bow, look, tilt));
        for (int i = 0; i < 2; i++) folded[i].LocalRotation = Maths.Euler(0, 0, (i * 2 - 1) * 26 * ruffle);
    }

    void SpreadWings(bool on)
    {
        // Testing index 0 is enough, as both sides are set alike. The folded test catches a new
        // model, for which neither set has been switched yet.
        if (arms[0].Active == on && folded[0].Active != on) return;
        for (int i = 0; i < 2; i++) (arms[i].Active, folded[i].Active) = (on, !on);
    }

    // Its shapes ---------------------------------------------------------------------------------------------------------------

    static void Body(Geo g)
    {
        g.Smoothed = true;
        g.Color("58C07C").Ball(new(0, 0.074f, -0.006f), new Vector3(0.052f, 0.057f, 0.07f), 3);
        g.Color("BDF0A0").Ball(new(0, 0.064f, 0.0195f), new Vector3(0.0425f, 0.044f, 0.0505f), 3);
        g.Color("FFE04E").Ball(new(0, 0.14f, 0.042f), new Vector3(0.056f, 0.053f, 0.054f), 3);
        foreach (var (x, lean) in (ReadOnlySpan<(float, float)>)[(-0.008f, 20), (0, 0), (0.008f, -20)])
            g.Ball(new(x, 0.195f, 0.026f), new Vector3(0.0055f, 0.019f, 0.007f), 2, 0, Maths.Euler(-30, 0, lean));
        g.Color("FF9A3E").Tube(new(0, 0.133f, 0.086f), new(0, 0.119f, 0.12f), 0.0185f, 14, 0.005f);
        g.Ball(0, 0.119f, 0.1195f, 0.0052f, 1);
        foreach (float side in Geo.Sides)
        {
            g.Color("3A2A33").Ball(new(side * 0.031f, 0.148f, 0.082f), new Vector3(0.0105f, 0.0135f, 0.008f), 2);
            // The shift of -0.003 isn't mirrored, so the glint lies on the same side of both eyes.
            g.Color("FFFDF7").Ball(new(side * 0.031f - 0.003f, 0.153f, 0.0882f), new Vector3(0.0036f, 0.0044f, 0.003f), 1);
            g.Color("FF93A6").Ball(new(side * 0.041f, 0.127f, 0.074f), new Vector3(0.011f, 0.008f, 0.008f), 2);
            g.Color("F2A07A").Tube(new(side * 0.018f, 0.03f, 0.005f), new(side * 0.018f, 0.004f, 0.012f), 0.0055f, 8);
            foreach (int toe in (ReadOnlySpan<int>)[-1, 0, 1])
            {
                Vector3 at = new(side * 0.018f + toe * 0.005f, 0.004f, 0.019f);
                g.Ball(at, new Vector3(0.0036f, 0.0042f, 0.012f), 1, 0, Maths.Euler(0, toe * 24, 0));
            }
        }
        (float, string, float)[] tail = [(-0.017f, "3F8FD0", 0.15f), (0.017f, "3F8FD0", 0.15f), (0, "6FBDF0", 0.18f)];
        foreach (var (x, paint, length) in tail)
        {
            // Roots sit at 0.4 of the tip's x, so the tail starts narrow and fans out.
            Vector3 root = new(x * 0.4f, 0.062f, -0.055f), tip = new(x, 0.034f, -0.06f - length);
            var middle = Vector3.Lerp(root, tip, 0.7f);
            g.Color(paint).Tube(root, middle, 0.008f, 9, 0.0135f);        // seen from the side, a flat one would be a line
            g.Tube(middle, tip, 0.0135f, 9, 0.003f);
        }
    }

    // Flat, seen from both sides.
    static void Feather(Geo g, string paint, Vector3 root, Vector3 tip, float width)
    {
        // Lies level, across the feather. A feather pointing straight up or down would give a zero
        // cross product and no valid direction.
        var side = Vector3.Normalize(Vector3.Cross(tip - root, Vector3.UnitY)) * width / 2;
        var middle = Vector3.Lerp(root, tip, 0.75f);
        // Half the width at the root, full width at three quarters of the length, then a point.
        Vector3[] outline = [root - side * 0.5f, middle - side, tip, middle + side, root + side * 0.5f];
        g.Color(paint);
        foreach (float up in Geo.Sides)
        {
            // Holds the two faces 0.0024 apart so that they don't coincide.
            var off = new Vector3(0, up * 0.0012f, 0);
            g.Poly(Vector3.UnitY * up, Array.ConvertAll(outline, corner => corner + off));
        }
    }

    static void Arm(Geo g, int side)
    {
        for (int i = 0; i < 4; i++)
        {
            // Feathers stand about 0.025 apart and are 0.032 wide, so neighbours overlap.
            Vector3 root = new(side * (0.008f + i * 0.024f), -0.002f, 0), tip = new(side * (0.012f + i * 0.026f), -0.004f, -0.098f);
            Feather(g, i % 2 == 0 ? "3E9C68" : "4DB27A", root, tip, 0.032f);
        }
        g.Color("58C07C").Ball(new(side * ArmLength / 2, 0, 0.002f), new Vector3(ArmLength * 0.62f, 0.01f, 0.03f));
    }

    // Its long feathers fan out.
    static void Hand(Geo g, int side)
    {
        for (int i = 0; i < 5; i++)
        {
            // Angles run 8, 27, 46, 65 and 84 degrees, from nearly straight back to nearly
            // straight out along the wing.
            var (sin, cos) = SinCos((8 + i * 19) * Degree);
            var tip = new Vector3(side * 0.135f * sin, -0.003f, -0.125f * cos + 0.012f);
            Feather(g, i % 2 == 0 ? "2F8A63" : "3E9C68", new(side * 0.004f, -0.002f, 0), tip, 0.03f);
        }
        g.Color("58C07C").Ball(new(side * 0.024f, 0, 0.003f), new Vector3(0.04f, 0.008f, 0.022f), 0);
    }

    static void BuildFolded(Geo g, int side)
    {
        g.Color("4DB27A").Ball(default, new Vector3(0.014f, 0.038f, 0.062f), 2, 0, Maths.Euler(-16, 0, 0));
        g.Color("2F8A63");
        for (int i = 0; i < 3; i++)
        {
            // Each feather lies lower and further back than the last, and is shorter.
            Vector3 at = new(side * 0.01f, -0.004f - 0.008f * i, -0.008f - 0.022f * i);
            g.Ball(at, new Vector3(0.006f, 0.024f - 0.004f * i, 0.008f), 1);
        }
    }
}
