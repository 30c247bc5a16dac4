namespace Engine;

/// Shows a mesh that bends with bones.
public class SkinRenderer : Renderer
{
    public Mesh? Mesh { get; set { if (field == value) return; field = value; Stage.Restage(this); } }
    /// In the order of the mesh's bind poses. A missing one stays with the renderer's node.
    public Node?[] Bones { get; set; } = [];
    /// What `LocalBounds` move with; none: this node.
    public Node? Root { get; set; }
    public Bounds LocalBounds { get; set; } = new(new(0, 0.7f, 0), new(1.4f, 1.8f, 1.4f));

    /// The pose as a plain mesh around this node, its scale not applied.
    public Mesh Bake()
    {
        var baked = new Mesh(Name);
        if (!Mesh.Alive) return baked;

        var (positions, normals, tangents, colors, uvs, triangles) = Mesh.Raw;
        var toPart = Matrix4x4.CreateTranslation(-Node.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation));
        var bones = new Matrix4x4[Mesh.BindPoses.Length];
        for (int i = 0; i < bones.Length; i++) bones[i] = BoneMatrix(i) * toPart;

        var at = new Vector3[positions.Length];
        var facing = new Vector3[normals.Length];
        int next = 0;
        for (int i = 0; i < at.Length; i++)
        {
            int count = i < Mesh.BoneCounts.Length ? Mesh.BoneCounts[i] : 0;
            for (int j = 0; j < count; j++, next++)
            {
                var (bone, weight) = Mesh.Weights[next];
                at[i] += Vector3.Transform(positions[i], bones[bone]) * weight;
                if (i < facing.Length) facing[i] += Vector3.TransformNormal(normals[i], bones[bone]) * weight;
            }
            if (count == 0) (at[i], facing[i]) = (positions[i], i < normals.Length ? normals[i] : Vector3.UnitY);
            else if (i < facing.Length) facing[i] = Vector3.Normalize(facing[i]);
        }
        (baked.Positions, baked.Normals, baked.Tangents, baked.Colors, baked.Uvs) = (at, facing, tangents, colors, uvs);
        baked.Triangles = triangles;
        return baked;
    }

    /// From the bind pose into the world.
    internal Matrix4x4 BoneMatrix(int bone) => Mesh!.BindPoses[bone] * (bone < Bones.Length && Bones[bone].Alive ? Bones[bone]! : Node).ToWorld;

    /// As it stands now: bounds for every pose would reach through walls.
    internal override Bounds Around
    {
        get
        {
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            if (Mesh.Alive)
                foreach (var (bone, reach) in Mesh.Reaches)
                {
                    var box = Stage.Around(reach, BoneMatrix(bone));
                    (low, high) = (Vector3.Min(low, box.Center - box.Size / 2), Vector3.Max(high, box.Center + box.Size / 2));
                }
            return low.X > high.X ? base.Around : new((low + high) / 2, high - low);
        }
    }

    internal override Mesh? Shape => Mesh;
    internal override Bounds Extent => LocalBounds;
    internal override Matrix4x4 Place => (Root.Alive ? Root : Node).ToWorld;
    internal override bool Restless => true;
}
