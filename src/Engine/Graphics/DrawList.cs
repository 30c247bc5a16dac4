using System.Runtime.InteropServices;

namespace Engine;

/// What one camera sees, ready for a device: calls in their order and the numbers they read. Kept from frame to frame, so that a steady one allocates nothing.
sealed class DrawList
{
    internal DrawCall[] Calls = new DrawCall[256];
    internal int CallCount;
    internal Instance[] Instances = new Instance[1024];
    internal int InstanceCount;
    /// Three rows a bone, then three for each way in which several hold a corner.
    internal Vector4[] Bones = new Vector4[512];
    internal int BoneRows;
    /// Of the faces picked for this view.
    internal ushort[] Corners = new ushort[1024];
    internal int CornerCount;
    internal readonly Quads Quads;
    MeshFaces.Sight sight;

    internal DrawList() => Quads = new(this);

    internal void Clear(Camera camera)
    {
        CallCount = InstanceCount = BoneRows = CornerCount = 0;
        Span<Plane> sides = stackalloc Plane[6];
        camera.Planes(sides);
        sight = new(camera.HalfHeight > 0 ? new(-camera.Node.Forward, 0) : new(camera.Node.Position, 1), Four(sides[0]), Four(sides[1]), Four(sides[2]), Four(sides[3]));

        static Vector4 Four(Plane plane) => new(plane.Normal, plane.D);
        Quads.Clear();
    }

    internal Span<Instance> Reserve(int count)
    {
        int first = InstanceCount;
        InstanceCount += count;
        if (InstanceCount > Instances.Length) Array.Resize(ref Instances, Math.Max(InstanceCount, Instances.Length * 2));
        return Instances.AsSpan(first, count);
    }

    /// Draws the faces with a picture of a group's instances. The plain ones are drawn apart, after those of other groups: each change between the two costs a device time and memory.
    internal void AddPrinted(DrawGroup group, int firstInstance, int instances)
    {
        var (mesh, submesh, material, fine, mirrored) = group.Is;
        if (Printed(group) is > 0 and var printed) Pick(new(mesh, submesh, material, group.Pass, true, fine, mirrored, 0, printed, firstInstance, instances, null));
    }

    internal void AddPlain(DrawGroup group, int firstInstance, int instances)
    {
        var (mesh, submesh, material, fine, mirrored) = group.Is;
        int printed = Printed(group), plain = mesh!.Sections[submesh].Count - printed;
        if (plain > 0) Pick(new(mesh, submesh, material, group.Pass == Pass.Printed ? Pass.Plain : group.Pass, false, fine, mirrored, printed, plain, firstInstance, instances, null));
    }

    static int Printed(DrawGroup group) => group.Material!.Map.Alive ? group.Mesh!.Sections[group.Is.Submesh].Printed : 0;

    void Pick(DrawCall call)
    {
        if (Painter.Now is { Counts: true } && call is { Pass: not Pass.Blended, Instances: 1, Material.TwoSided: false } && call.Mesh!.FacesOf(call.Submesh) is { } faces)
        {
            int most = CornerCount + call.Count + 1;
            if (most > Corners.Length) Array.Resize(ref Corners, Math.Max(most, Corners.Length * 2));
            ref var place = ref Instances[call.Instance];
            var rows = call.Mesh.Skinned ? Bones.AsSpan((int)place.X.X) : MemoryMarshal.CreateSpan(ref place.X, 3);
            int seen = faces.Pick(call.First / 3, (call.First + call.Count) / 3, sight, rows, Corners.AsSpan(CornerCount));
            if (seen == 0) return;
            (call.First, call.Count, call.Picked) = (CornerCount, seen, true);
            CornerCount += seen;
        }
        Add(call);
    }

    /// Joins the last call when that draws quads with the same picture; letters and plain colour go with any.
    internal void Quad(int index, Texture? picture, Material? material)
    {
        if (CallCount > 0)
        {
            ref var last = ref Calls[CallCount - 1];
            if (last.Mesh == null && last.Material == material && (last.Picture == picture || last.Picture == null || picture == null))
            {
                last.Picture ??= picture;
                last.Count++;
                return;
            }
        }
        Add(new(null, 0, material, Pass.Blended, false, false, false, index, 1, 0, 0, picture));
    }

    internal void Add(in DrawCall call)
    {
        if (CallCount == Calls.Length) Array.Resize(ref Calls, CallCount * 2);
        Calls[CallCount++] = call;
    }

    internal int AddBones(SkinRenderer skin, Mesh mesh)
    {
        int first = BoneRows;
        BoneRows += (mesh.BindPoses.Length + mesh.Holds.Count) * 3;
        if (BoneRows > Bones.Length) Array.Resize(ref Bones, Math.Max(BoneRows, Bones.Length * 2));
        for (int i = 0, row = first; i < mesh.BindPoses.Length; i++, row += 3)
        {
            var m = mesh.BindPoses[i] * (i < skin.Bones.Length && skin.Bones[i].Alive ? skin.Bones[i]! : skin.Node).ToWorld;
            Bones[row] = new(m.M11, m.M21, m.M31, m.M41);
            Bones[row + 1] = new(m.M12, m.M22, m.M32, m.M42);
            Bones[row + 2] = new(m.M13, m.M23, m.M33, m.M43);
        }
        mesh.Holds.Blend(Bones.AsSpan(first), mesh.BindPoses.Length);
        return first;
    }
}
