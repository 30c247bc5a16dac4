/*
 * Builds the ball mesh and skeleton of a character and places it in the scene with an Animator. A
 * table gives the middle parts and the right limbs; Sides mirrors the limbs, and both Create and
 * Build read the table through it, so nodes and vertices follow one list. Create reuses one static
 * mesh, which Build makes on the first call.
 */
namespace Pennyway.Pictures;

/// <summary>A jointed doll of balls: one mesh, sixteen bones.</summary>
static class Figure
{
    /// <summary>
    /// A bone must stand after the one above it, because Create looks up the parent node while it
    /// walks the rows. Size is a full diameter, as Forms.Ball has a radius of a half.
    /// </summary>
    static readonly (Bone Bone, Bone Above, Vector3 Joint, Vector3 Middle, Vector3 Size, string Paint)[] parts =
    [
        (Bone.Hips, Bone.Hips, new(0, 0.47f, 0), new(0, 0.50f, 0), new(0.36f, 0.24f, 0.25f), "#3B78C9"),
        (Bone.Spine, Bone.Hips, new(0, 0.58f, 0), new(0, 0.63f, 0), new(0.33f, 0.26f, 0.24f), "#ED806E"),
        (Bone.Chest, Bone.Spine, new(0, 0.72f, 0), new(0, 0.80f, 0), new(0.32f, 0.28f, 0.24f), "#ED806E"),
        (Bone.Head, Bone.Chest, new(0, 0.955f, 0), new(0, 1.22f, 0.02f), new(0.54f, 0.56f, 0.52f), "#EFBE96"),
        (Bone.UpperArmR, Bone.Chest, new(0.15f, 0.862f, 0), new(0.235f, 0.862f, 0), new(0.22f, 0.11f, 0.11f), "#ED806E"),
        (Bone.LowerArmR, Bone.UpperArmR, new(0.318f, 0.862f, 0), new(0.40f, 0.862f, 0), new(0.22f, 0.09f, 0.09f), "#EFBE96"),
        (Bone.HandR, Bone.LowerArmR, new(0.487f, 0.862f, 0), new(0.52f, 0.862f, 0), new(0.11f, 0.09f, 0.11f), "#EFBE96"),
        (Bone.UpperLegR, Bone.Hips, new(0.085f, 0.45f, 0), new(0.088f, 0.35f, 0), new(0.15f, 0.25f, 0.15f), "#3B78C9"),
        (Bone.LowerLegR, Bone.UpperLegR, new(0.09f, 0.25f, 0), new(0.09f, 0.15f, 0), new(0.12f, 0.24f, 0.12f), "#3B78C9"),
        (Bone.FootR, Bone.LowerLegR, new(0.092f, 0.055f, 0), new(0.092f, 0.04f, 0.035f), new(0.10f, 0.08f, 0.18f), "#5B3A2E"),
    ];

    static Mesh? mesh;

    internal static Animator Create(Vector3 at, float turn, params Clip[] clips)
    {
        mesh ??= Build();
        var body = new Node("Figure") { Position = at, Rotation = Maths.Euler(0, turn, 0), Scale = new(0.8f) };
        var bones = new Node[16];
        foreach (var (bone, above, joint, _, _, _) in parts.SelectMany(Sides))
        {
            var holder = bone == Bone.Hips ? body : bones[(int)above];
            // Joints are in the figure's own space, so ToWorld brings in the place, the turn and
            // the 0.8 scale.
            bones[(int)bone] = new(bone.ToString(), holder) { Position = Vector3.Transform(joint, body.ToWorld) };
        }
        body.Add(new SkinRenderer { Mesh = mesh, Materials = [Forms.Paint], Bones = bones, Root = body });
        return body.Add(new Animator { States = clips });
    }

    static IEnumerable<(Bone Bone, Bone Above, Vector3 Joint, Vector3 Middle, Vector3 Size, string Paint)> Sides((Bone Bone, Bone Above, Vector3 Joint, Vector3 Middle, Vector3 Size, string Paint) part)
    {
        yield return part;
        if (!part.Bone.ToString().EndsWith('R')) yield break;
        // Chest and Hips have no left twin, so they stay; for LowerArmR the parent UpperArmR
        // becomes UpperArmL.
        var above = part.Above is Bone.Chest or Bone.Hips ? part.Above : Left(part.Above);
        yield return (Left(part.Bone), above, part.Joint * new Vector3(-1, 1, 1), part.Middle * new Vector3(-1, 1, 1), part.Size, part.Paint);
    }

    static Bone Left(Bone right) => Enum.Parse<Bone>(right.ToString()[..^1] + "L");

    static Mesh Build()
    {
        var all = parts.SelectMany(Sides).ToArray();
        var joined = new Mesh("Figure");
        Mesh.Combine(joined, [[.. all.Select(part => new MeshPiece(Forms.Ball(Color.Hex(part.Paint), 8), 0, Matrix4x4.CreateScale(part.Size) * Matrix4x4.CreateTranslation(part.Middle)))]]);
        // Holds only while all balls have the same vertex count: 8 rings give 8 * 16 * 4 = 512, so
        // vertex 600 falls to all[1], the Spine.
        int each = joined.Positions.Length / all.Length;
        joined.BoneCounts = [.. joined.Positions.Select(_ => (byte)1)];
        joined.Weights = [.. joined.Positions.Select((_, i) => ((int)all[i / each].Bone, 1f))];
        // Living skin.
        joined.Colors = [.. joined.Colors.Select((color, i) => color with { A = all[i / each].Paint == "#EFBE96" ? 1 : 0 })];
        // Follows the enum's order, as Create indexes its nodes by (int)bone. Every bone needs a
        // row, or First throws.
        joined.BindPoses = [.. Enum.GetValues<Bone>().Select(bone => Matrix4x4.CreateTranslation(-all.First(part => part.Bone == bone).Joint))];
        return joined;
    }
}
