/*
 * Sets up a floor, a wall, boxes, balls, a glass pane, a lamp and three figures, and returns the
 * main camera that looks at them. Thing makes a node for a mesh, with the common paint unless
 * another material is given, and Shadow lays a blurred patch under what stands on the floor. Wave,
 * Walk and Sit are pose functions that the figures' clips call with the time. The light is left to
 * the caller, who sets the hour after Build.
 */
namespace Pennyway.Pictures;

/// <summary>A corner of a room with one of everything the world is made of.</summary>
static class WorldGallery
{
    static readonly string[] paints = ["#ED806E", "#8ED3B5", "#F7EBDB", "#7CC4EE", "#FFD65C", "#B39AE6"];

    internal static Camera Build()
    {
        // A thickness of 0.02 around -0.01 puts the top of the floor at exactly 0, which the
        // heights below count from. The shadows lie at 0.006 so as not to share its plane.
        Thing(Forms.Box(Color.Hex("#DCE8DD")), new(0, -0.01f, -2.5f), new(14, 0.02f, 7));
        Thing(Forms.Box(Color.Hex("#F7EBDB")), new(0, 2, 0), new(14, 4, 0.1f));
        for (int i = 0; i < 6; i++)
        {
            // Half the size of 0.5 as height stands the box on the floor; odd ones come 0.35
            // nearer to the camera.
            var at = new Vector3(-2.9f + i * 0.66f, 0.25f, -1.0f - i % 2 * 0.35f);
            Thing(Forms.Box(Color.Hex(paints[i])), at, new(0.5f), i * 15 - 30);
            Shadow(at with { Y = 0.006f }, 0.8f);
        }
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector3(-2.0f + i * 0.95f, 0.3f, -2.7f);
            Thing(Forms.Ball(Color.Hex(paints[i * 2])), at, new(0.6f));
            Shadow(at with { Y = 0.006f }, 0.62f);
        }
        Pane();
        Lamp(new(0.7f, 2.3f, -1.5f));
        string[] poses = ["Wave", "Walk", "Sit"];
        Clip[] clips = [new("Wave", 1, loops: true, Wave), new("Walk", 1, loops: true, Walk), new("Sit", 1, loops: true, Sit)];
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector3(1.05f + i * 0.8f, 0, -1.9f);
            Figure.Create(at, 200 - i * 20, clips).Play(poses[i], 0.2f);
            Shadow(at with { Y = 0.006f }, 0.6f);
        }
        // The seat for the third figure, whose x is 1.05 + 2 * 0.8 = 2.65; move both together.
        Thing(Forms.Box(Color.Hex("#C99A66")), new(2.65f, 0.1f, -1.85f), new(0.3f, 0.2f, 0.3f));
        return new Node("Eye") { Position = new(0.15f, 2.1f, -7.6f), Rotation = Maths.Euler(9, 0, 0) }.Add(new Camera { IsMain = true, Fov = 36 });
    }

    static MeshRenderer Thing(Mesh mesh, Vector3 at, Vector3 size, float turn = 0, Material? material = null) =>
        new Node(mesh.Name) { Position = at, Scale = size, Rotation = Maths.Euler(0, turn, 0) }.Add(new MeshRenderer { Mesh = mesh, Materials = [material ?? Forms.Paint] });

    /// <summary>
    /// The arc stops at 31.9 and not at 32, because an arc that ends where it began draws nothing.
    /// </summary>
    static readonly Texture soft = Texture.Painted(64, 64, new Drawing(64, 64).Fill("M32 14 A18 18 0 1 1 31.9 14 Z", Color.White).Blur(12));
    static readonly Texture softer = Texture.Painted(64, 64, new Drawing(64, 64).Fill("M32 28 A4 4 0 1 1 31.9 28 Z", Color.White).Blur(27));
    /// <summary>
    /// Static fields are set in the order they are written, so these have to stay below the
    /// textures they use.
    /// </summary>
    static readonly Material shadow = new("Shadow", Look.Shade) { Map = soft, Tint = Color.Hex("#A08FB0") },
    glow = new("Glow", Look.Glow) { Map = softer, Tint = Color.Hex("#FFC77A") with { A = 0.4f } },
        glass = new("Glass", Look.Glass) { Tint = Color.Hex("#D1EBFA") with { A = 0.25f } };

    /// <summary>
    /// Turned by 90 degrees, the patch faces up. It is half as large again as the size asked for,
    /// because the blurred disc does not fill its texture.
    /// </summary>
    static void Shadow(Vector3 at, float size) => new Node("Shadow") { Position = at, Scale = new(size * 1.5f), Rotation = Maths.Euler(90, 0, 0) }.Add(new MeshRenderer { Mesh = Forms.Patch(Color.White, -Vector3.UnitZ), Materials = [shadow] });

    static void Pane()
    {
        // Centred at 0.75 with a height of 1.5, the pane stands on the floor, and the rail starts
        // at its upper edge.
        Thing(Forms.Patch(new(1, 1, 1, 0), -Vector3.UnitZ), new(-1.7f, 0.75f, -2.0f), new(2.0f, 1.5f, 1), material: glass);
        Thing(Forms.Box(Color.Hex("#2E8C86")), new(-1.7f, 1.53f, -2.0f), new(2.1f, 0.06f, 0.06f));
    }

    static void Lamp(Vector3 at)
    {
        var shade = Forms.Ball(Color.Hex("#FFF3C4"));
        shade.Colors = [.. shade.Colors.Select(color => color with { A = 0.6f })];
        Thing(shade, at, new(0.4f, 0.3f, 0.4f));
        var halo = Forms.Patch(Color.White, -Vector3.UnitZ);
        halo.Colors = [.. halo.Colors.Select(color => color with { A = 1 })];
        // The shade reaches from -1.5 to -1.7 towards the camera, so this fixed depth keeps the
        // halo just in front of it. A lamp placed at another depth needs another value.
        Thing(halo, at with { Z = -1.75f }, new(2.8f), material: glow);
    }

    /// <summary>
    /// Takes no notice of the time: a still pose, as is Sit.
    /// </summary>
    static void Wave(float time, Pose pose)
    {
        pose.Turn(Bone.UpperArmR, Maths.Euler(0, 0, 8));
        pose.Turn(Bone.LowerArmR, Maths.Euler(0, 0, 62));
        pose.Turn(Bone.UpperArmL, Maths.Euler(0, 0, 70));
        pose.Turn(Bone.Head, Maths.Euler(0, 0, -8));
    }

    static void Walk(float time, Pose pose)
    {
        // One full swing in the clip's single second, so that the end meets the beginning: 0 at 0,
        // 32 degrees at 0.25, 0 again at 1.
        float swing = MathF.Sin(time * MathF.Tau) * 32;
        pose.Turn(Bone.UpperLegR, Maths.Euler(-swing, 0, 0));
        pose.Turn(Bone.UpperLegL, Maths.Euler(swing, 0, 0));
        pose.Turn(Bone.LowerLegL, Maths.Euler(20, 0, 0));
        pose.Turn(Bone.UpperArmR, Maths.Euler(0, 0, -72) * Maths.Euler(0, swing, 0));
        pose.Turn(Bone.UpperArmL, Maths.Euler(0, 0, 72) * Maths.Euler(0, swing, 0));
    }

    static readonly (Bone Upper, Bone Lower, Bone Arm, int Side)[] sides = [(Bone.UpperLegR, Bone.LowerLegR, Bone.UpperArmR, -1),
        (Bone.UpperLegL, Bone.LowerLegL, Bone.UpperArmL, 1)];

    static void Sit(float time, Pose pose)
    {
        foreach (var (upper, lower, arm, side) in sides)
        {
            // The two angles cancel out, which leaves the lower legs upright.
            pose.Turn(upper, Maths.Euler(-85, 0, 0));
            pose.Turn(lower, Maths.Euler(85, 0, 0));
            pose.Turn(arm, Maths.Euler(0, 0, side * 60));
        }
        pose.Lift(new(0, -0.16f, 0));
    }
}
