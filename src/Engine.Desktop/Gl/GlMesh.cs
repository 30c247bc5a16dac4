/*
 * Puts one mesh into device buffers and keeps the vertex array that a draw binds. The constructor
 * lays out the attributes once and then calls Send, which packs the vertices and sorts the corners
 * of each submesh; a later Send fills the same buffers anew. Before a draw, Aim moves the instance
 * attributes and UseCorners picks the corner buffer. Both change whichever vertex array is bound,
 * so Array must be bound first; what they set last is remembered, and equal calls cost nothing.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A mesh in device memory. Faces with a picture come first in each submesh.</summary>
sealed unsafe class GlMesh : GlAsset
{
    // The normal in three times ten bits; a colour may glow beyond 1.
    [StructLayout(LayoutKind.Sequential)]
    struct Vertex
    {
        /// <summary>
        /// The offsets that the constructor gives to Point, 0, 12, 16 and 24 of 32 bytes, follow
        /// from this order and these sizes; change both together.
        /// </summary>
        internal Vector3 Position;
        internal uint Normal;
        internal Half R, G, B, A;
        internal Vector2 Uv;
    }

    readonly GL gl;
    readonly uint vertices, corners, holds;

    internal readonly uint Array;
    /// <summary>Where each submesh begins, in corners.</summary>
    internal int[] Starts = [];
    internal DrawElementsType Type;
    /// <summary>
    /// Bytes per corner, to turn a place from Starts into an offset: corner 300 lies at byte 600
    /// with 16 bits, at 1200 with 32.
    /// </summary>
    internal int CornerSize => Type == DrawElementsType.UnsignedShort ? 2 : 4;
    // What its instance attributes point to now.
    (uint Buffer, int First) aim;
    /// <summary>
    /// The corner buffer that the vertex array holds; that binding belongs to the array and
    /// outlasts the binding of another one.
    /// </summary>
    uint taken;

    internal GlMesh(GL gl, Mesh mesh) : base(gl)
    {
        this.gl = gl;
        Array = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        corners = gl.GenBuffer();
        gl.BindVertexArray(Array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        Point(0, 3, VertexAttribPointerType.Float, 0);
        Point(1, 4, VertexAttribPointerType.Int2101010Rev, 12);
        Point(2, 4, VertexAttribPointerType.HalfFloat, 16);
        Point(3, 2, VertexAttribPointerType.Float, 24);
        if (mesh.Skinned)
        {
            // Made only here, so a mesh must be known as skinned before its GlMesh is built;
            // SendHolds fills this buffer later.
            holds = gl.GenBuffer();
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, holds);
            gl.EnableVertexAttribArray(4);
            gl.VertexAttribPointer(4, 1, VertexAttribPointerType.Float, false, 4, null);
        }
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, corners);
        // Attributes 8 to 11 are four rows that step once per instance, not per vertex. Aim gives
        // them their buffer.
        for (uint i = 8; i < 12; i++)
        {
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribDivisor(i, 1);
        }
        Send(mesh);
    }

    void Point(uint index, int size, VertexAttribPointerType type, int offset)
    {
        gl.EnableVertexAttribArray(index);
        gl.VertexAttribPointer(index, size, type, type == VertexAttribPointerType.Int2101010Rev, (uint)sizeof(Vertex), (void*)offset);
    }

    /// <summary>
    /// Each part becomes a signed ten-bit number: 1 gives 511, and -1 gives -511, which the mask
    /// keeps as 513. The top two bits stay 0.
    /// </summary>
    static uint Packed(Vector3 way)
    {
        return Part(way.X) | Part(way.Y) << 10 | Part(way.Z) << 20;

        static uint Part(float value) => (uint)(int)MathF.Round(Math.Clamp(value, -1, 1) * 511) & 1023;
    }

    /// <summary>Sends the mesh to the device. The vertex array must be bound.</summary>
    internal void Send(Mesh mesh)
    {
        var (positions, normals, _, colors, uvs, triangles) = mesh.Raw;
        int count = positions.Length;
        var all = GlScratch.Take<Vertex>(count);
        for (int i = 0; i < count; i++)
        {
            // Lists shorter than the positions are filled up: white with alpha 0, a normal
            // straight up, and a zero place in the picture.
            var color = i < colors.Length ? colors[i] : new(1, 1, 1, 0);
            all[i] = new()
            {
                Position = positions[i],
                Normal = Packed(i < normals.Length ? normals[i] : Vector3.UnitY),
                R = (Half)color.R, G = (Half)color.G, B = (Half)color.B, A = (Half)color.A,
                Uv = i < uvs.Length ? uvs[i] : default,
            };
        }
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, all, BufferUsageARB.StaticDraw);
        if (mesh.Skinned) SendHolds(mesh, count);
        // 65536 vertices still fit 16 bits, because the highest corner is then 65535.
        Type = count <= 65536 ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt;
        if (Type == DrawElementsType.UnsignedShort) SendCorners<ushort>(triangles, uvs, static corner => (ushort)corner);
        else SendCorners<uint>(triangles, uvs, static corner => (uint)corner);
        mesh.MarkSent();
    }

    void SendCorners<T>(int[][] triangles, Vector2[] uvs, Func<int, T> turn) where T : unmanaged
    {
        int total = 0;
        if (Starts.Length != triangles.Length) Starts = new int[triangles.Length];
        for (int i = 0; i < triangles.Length; i++)
        {
            Starts[i] = total;
            // Rounded down to whole triangles: 10 corners count as 9.
            total += triangles[i].Length / 3 * 3;
        }
        var all = GlScratch.Take<T>(total);
        for (int submesh = 0; submesh < triangles.Length; submesh++)
        {
            var list = triangles[submesh];
            int at = Starts[submesh];
            // Pass 0 takes the printed triangles and pass 1 the rest, so each kind lies together
            // within the submesh. Folded triangles are left out of both.
            for (int pass = 0; pass < 2; pass++)
                for (int i = 0; i + 2 < list.Length; i += 3)
                {
                    if (MeshSection.Folded(list, i) || MeshSection.IsPrinted(uvs, list[i]) != (pass == 0)) continue;
                    (all[at], all[at + 1], all[at + 2]) = (turn(list[i]), turn(list[i + 1]), turn(list[i + 2]));
                    at += 3;
                }
        }
        // This replaces corners that UseCorners may have bound, so taken has to follow.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, taken = corners);
        gl.BufferData<T>(BufferTargetARB.ElementArrayBuffer, all, BufferUsageARB.StaticDraw);
    }

    // Where the matrix that moves each vertex begins, in rows.
    void SendHolds(Mesh mesh, int count)
    {
        var all = GlScratch.Take<float>(count);
        // A matrix takes three rows, so hold 2 begins at row 6.
        for (int i = 0; i < count; i++) all[i] = mesh.Holds.Of[i] * 3;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, holds);
        gl.BufferData<float>(BufferTargetARB.ArrayBuffer, all, BufferUsageARB.StaticDraw);
    }

    /// <summary>Points the instance attributes at one of the list; both buffers' owners call it right before the draw.</summary>
    internal void Aim(uint instances, int first)
    {
        if (aim == (instances, first)) return;
        aim = (instances, first);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, instances);
        for (uint i = 0; i < 4; i++)
        {
            // The start of the list is part of the pointer, so a draw counts its instances from 0
            // and still begins at first.
            var row = (void*)(first * sizeof(Instance) + i * sizeof(Vector4));
            gl.VertexAttribPointer(8 + i, 4, VertexAttribPointerType.Float, false, (uint)sizeof(Instance), row);
        }
    }

    /// <summary>Draws with corners of its own (0), or with those that somebody picked.</summary>
    internal void UseCorners(uint buffer)
    {
        if (buffer == 0) buffer = corners;
        if (taken == buffer) return;
        taken = buffer;
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, buffer);
    }

    protected override void Free()
    {
        gl.DeleteVertexArray(Array);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(corners);
        if (holds != 0) gl.DeleteBuffer(holds);
    }
}
