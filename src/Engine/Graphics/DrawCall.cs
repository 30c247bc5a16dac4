namespace Engine;

/// One call to the device. With a mesh: `Count` corners from `First` of a submesh, `Instances` times.
/// Without: `Count` quads from `First` that share `Picture`.
struct DrawCall
{
    internal Mesh? Mesh;
    internal int Submesh;
    internal Material? Material;
    internal Texture? Picture;
    internal Pass Pass;
    internal bool Printed, Fine, Mirrored;
    /// The corners lie in the list, which left out faces that look away.
    internal bool Picked;
    internal int First, Count;
    /// The first of its instances in the list, and how many there are.
    internal int Instance, Instances;
}
