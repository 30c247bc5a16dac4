using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What one camera sees, ready for a device: calls in their order and the numbers they read.
/// Kept from frame to frame, so that a steady one allocates nothing.</summary>
sealed class DrawList
{
    internal DrawCall[] Calls = new DrawCall[256];
    internal int CallCount;
    internal Instance[] Instances = new Instance[1024];
    internal int InstanceCount;
    /// <summary>Where bones are: three rows each, then three for each way in which several hold a corner.</summary>
    internal Vector4[] Bones = new Vector4[512];
    internal int BoneRows;
    /// <summary>Corners of the faces picked for this view.</summary>
    internal ushort[] Corners = new ushort[1024];
    internal int CornerCount;
    internal readonly Quads Quads;
    MeshFaces.Sight sight;

    internal DrawList() => Quads = new(this);

    internal void Clear(Camera camera)
    {
        CallCount = InstanceCount = BoneRows = CornerCount = 0;
        Quads.Clear();
        Span<Plane> sides = stackalloc Plane[6];
        camera.Planes(sides);
        var eye = camera.HalfHeight > 0 ? new Vector4(-camera.Node.Forward, 0) : new(camera.Node.Position, 1);
        sight = new(eye, sides[0].AsVector4(), sides[1].AsVector4(), sides[2].AsVector4(), sides[3].AsVector4());
    }

    internal Span<Instance> Reserve(int count)
    {
        int first = InstanceCount;
        InstanceCount += count;
        Grow.To(ref Instances, InstanceCount);
        return Instances.AsSpan(first, count);
    }

    /// <summary>Draws the faces with a picture of a group's instances. The plain ones are drawn apart, after those of other groups:
    /// each change between the two costs a device time and memory.</summary>
    internal void AddPrinted(DrawGroup group, int firstInstance, int instances)
    {
        int printed = Printed(group);
        if (printed > 0) AddSeen(Call(group, firstInstance, instances) with { Printed = true, Count = printed });
    }

    internal void AddPlain(DrawGroup group, int firstInstance, int instances)
    {
        int printed = Printed(group), plain = group.Mesh!.Sections[group.Is.Submesh].Count - printed;
        if (plain <= 0) return;
        var pass = group.Pass == Pass.Printed ? Pass.Plain : group.Pass;
        AddSeen(Call(group, firstInstance, instances) with { Pass = pass, First = printed, Count = plain });
    }

    static int Printed(DrawGroup group) => group.Material!.Map.Alive ? group.Mesh!.Sections[group.Is.Submesh].Printed : 0;

    static DrawCall Call(DrawGroup group, int firstInstance, int instances) => new()
    {
        Mesh = group.Mesh, Submesh = group.Is.Submesh, Material = group.Material,
        Pass = group.Pass, Fine = group.Is.Fine, Mirrored = group.Is.Mirrored,
        Instance = firstInstance, Instances = instances,
    };

    // Where each triangle costs time, only those that this view may see are drawn.
    void AddSeen(DrawCall call)
    {
        bool picks = Painter.Now is { Counts: true } && call is { Pass: not Pass.Blended, Instances: 1, Material.TwoSided: false };
        if (!picks || call.Mesh!.FacesOf(call.Submesh) is not { } faces)
        {
            Add(call);
            return;
        }
        Grow.To(ref Corners, CornerCount + call.Count + 1);
        ref var place = ref Instances[call.Instance];
        var rows = call.Mesh.Skinned ? Bones.AsSpan((int)place.X.X) : MemoryMarshal.CreateSpan(ref place.X, 3);
        int seen = faces.Pick(call.First / 3, (call.First + call.Count) / 3, sight, rows, Corners.AsSpan(CornerCount));
        if (seen == 0) return;
        Add(call with { First = CornerCount, Count = seen, Picked = true });
        CornerCount += seen;
    }

    /// <summary>Joins the last call when that draws quads with the same picture; letters and plain colour go with any.</summary>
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
        Add(new() { Material = material, Picture = picture, Pass = Pass.Blended, First = index, Count = 1 });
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
        Grow.To(ref Bones, BoneRows);
        for (int i = 0, row = first; i < mesh.BindPoses.Length; i++, row += 3)
        {
            var m = mesh.BindPoses[i] * skin.BoneAt(i).ToWorld;
            Bones[row] = new(m.M11, m.M21, m.M31, m.M41);
            Bones[row + 1] = new(m.M12, m.M22, m.M32, m.M42);
            Bones[row + 2] = new(m.M13, m.M23, m.M33, m.M43);
        }
        mesh.Holds.Blend(Bones.AsSpan(first), mesh.BindPoses.Length);
        return first;
    }
}
