namespace Engine;

/// One call to the device. With a mesh: `Count` corners from `First` of a submesh, `Instances` times.
/// Without: `Count` quads from `First` that share `Picture`. `Picked`: the corners lie in the list, which left out faces that look away.
record struct DrawCall(Mesh? Mesh, int Submesh, Material? Material, Pass Pass, bool Printed, bool Fine, bool Mirrored, int First, int Count, int Instance, int Instances, Texture? Picture, bool Picked = false);
