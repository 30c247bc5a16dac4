/*
 * Enters satchels and sews a bag that follows the hips and a strap that follows the trunk, so
 * Bones has to change between the two.
 */
namespace Pennyway.Content.People;

/// Leather bags with a strap across the chest.
static class Satchels
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "7 tan choco", "8 brick choco");

    static void Sew(Sculpt p, Row row)
    {
        // a little behind the hand that hangs there
        p.Bones = _ => new(Bone.Hips);
        p.Ink = row[0];
        p.Loft(12, End.Cap, End.Cap, Vector3.UnitY, [new(new(0.205f, 0.445f, -0.075f), 0.034f, 0.076f, 3), new(new(0.207f, 0.47f, -0.075f), 0.038f, 0.080f, 3), new(new(0.205f, 0.555f, -0.075f), 0.036f, 0.080f, 3)]);
        p.Ink = row[1];
        p.Ball(new(0.241f, 0.525f, -0.075f), new(0.010f, 0.030f, 0.064f), null, 10, 5);
        p.Bones = Figure.Trunk;
        float lift = p.Coarse || p.Eased ? 0.044f : 0.034f;
        Vector2[] path = [new(0.14f, 0.64f), new(0.075f, 0.72f), new(0.01f, 0.80f), new(-0.045f, 0.865f), new(-0.082f, 0.915f), new(-0.095f, 0.94f)];
        p.Strap(Figure.Front, lift, 0.014f, [new(0.255f, 0.540f), new(0.205f, 0.570f), .. path]);
        // Back counts x the other way from Front, so the shared path is mirrored: it ends at
        // -0.095 in front and 0.095 behind, where the halves meet on the shoulder.
        p.Strap(Figure.Back, lift, 0.014f, [new(-0.175f, 0.570f), .. path.Select(at => at with { X = -at.X })]);
    }
}
