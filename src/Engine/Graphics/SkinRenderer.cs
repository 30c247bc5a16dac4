namespace Engine;

/// <summary>Shows a mesh that bends with bones.</summary>
public class SkinRenderer : Renderer
{
    public Mesh? Mesh { get; set { if (field == value) return; field = value; Stage.Restage(this); } }
    /// <summary>The nodes that bend it, in the order of the mesh's bind poses. A missing one stays with the renderer's node.</summary>
    public Node?[] Bones { get; set; } = [];
    /// <summary>What `LocalBounds` move with; none: this node.</summary>
    public Node? Root { get; set; }
    public Bounds LocalBounds { get; set; } = new(new(0, 0.7f, 0), new(1.4f, 1.8f, 1.4f));

    /// <summary>Where a bone takes what it holds: from the bind pose into the world.</summary>
    internal Matrix4x4 BoneMatrix(int bone) => Mesh!.BindPoses[bone] * BoneAt(bone).ToWorld;

    internal Node BoneAt(int bone) => bone < Bones.Length && Bones[bone].Alive ? Bones[bone]! : Node;

    /// <summary>What the body takes up as it stands now: bounds for every pose would reach through walls.</summary>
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
            return low.X > high.X ? base.Around : Bounds.Between(low, high);
        }
    }

    internal override Mesh? Shape => Mesh;
    internal override Bounds Extent => LocalBounds;
    internal override Matrix4x4 Place => (Root.Alive ? Root : Node).ToWorld;
    internal override bool Restless => true;
}
