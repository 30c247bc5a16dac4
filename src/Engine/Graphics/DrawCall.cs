namespace Engine;

/// <summary>One call to the device. With a mesh: `Count` corners from `First` of a submesh, `Instances` times.
/// Without: `Count` quads from `First` that share `Picture`.</summary>
struct DrawCall
{
    internal Mesh? Mesh;
    internal int Submesh;
    internal Material? Material;
    internal Texture? Picture;
    internal Pass Pass;
    internal bool Printed, Fine, Mirrored;
    /// <summary>Whether its corners lie in the draw list, which left out faces that look away.</summary>
    internal bool Picked;
    internal int First, Count;
    /// <summary>The first of its instances in the list, and how many there are.</summary>
    internal int Instance, Instances;
}
