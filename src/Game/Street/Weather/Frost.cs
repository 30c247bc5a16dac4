using System.Runtime.CompilerServices;

namespace Pennyway;

/// <summary>What winter makes of things that stand outside all year: petals are gone, and snow lies on what looks up.
/// Their meshes change once, when the season does.</summary>
static class Frost
{
    const float LiesFrom = 0.45f;                                         // how far a face must look up for the first snow
    const float LiesFull = 0.7f;                                          // how far a face must look up for all of the snow
    const float SnowShare = 0.92f;                                        // of a face's own colour goes under
    const float PaintedShare = 0.62f;                                     // of a painted face's colour goes under

    const float Watery = 0.25f;                                           // red beside blue: only the sea has so little

    static readonly Color winterSea = Color.Hex("9DB4C2").Linear();
    static readonly Color snow = new Color(0.95f, 0.98f, 1).Linear();
    static readonly ConditionalWeakTable<Mesh, Summer> summers = [];

    // How a mesh looks from spring on.
    sealed record Summer(int[][] Triangles, Color[] Colors);

    /// <summary>Turns a place to winter and back. Snow lies only higher than the roof, in metres; without a roof there is none.</summary>
    public static void Set(Node? place, bool winter, float roofHeight = float.MaxValue) =>
        Turn(place, winter, (mesh, toWorld) => roofHeight < float.MaxValue ? Snowed(mesh, toWorld, roofHeight) : mesh.Colors);

    /// <summary>Turns a picture of the country to winter and back: snow lies on all but the sea, which is grey.</summary>
    public static void ShowPainted(Node? picture, bool winter) =>
        Turn(picture, winter, static (mesh, _) => Array.ConvertAll(mesh.Colors, Cold));

    static Color Cold(Color paint) => paint.R < Watery * paint.B ? winterSea.With(paint.A) : Color.Lerp(paint, snow, PaintedShare);

    static void Turn(Node? place, bool winter, Func<Mesh, Matrix4x4, Color[]> snowed)
    {
        if (!place.Alive) return;
        List<MeshRenderer> all = [];
        place.Gather(all);
        foreach (var one in all)
            for (var mesh = one.Mesh; mesh.Alive; mesh = mesh.FarMesh)
                if (!winter) Thaw(mesh);
                else if (!summers.TryGetValue(mesh, out _)) Cover(mesh, snowed(mesh, one.Node.ToWorld));
    }

    /// <summary>Lays snow on one thing, while others of its kind stand dry: it gets a mesh of its own.</summary>
    public static void Lay(Node thing)
    {
        if (thing.Get<MeshRenderer>() is not { Mesh: { } dry } view) return;
        view.Mesh = new(dry.Name)
        {
            Positions = [.. dry.Positions], Normals = [.. dry.Normals], Uvs = [.. dry.Uvs], Triangles = [.. dry.Triangles],
            Colors = Snowed(dry, thing.ToWorld, roof: float.MinValue),
        };
        thing.Add(new MeshOwner { Mesh = view.Mesh });
    }

    static void Thaw(Mesh mesh)
    {
        if (!summers.TryGetValue(mesh, out var summer)) return;
        summers.Remove(mesh);
        (mesh.Triangles, mesh.Colors) = (summer.Triangles, summer.Colors);
    }

    static void Cover(Mesh mesh, Color[] white)
    {
        var (triangles, colors) = (mesh.Triangles, mesh.Colors);
        var bare = Array.ConvertAll(triangles, corners => WithoutPetals(corners, colors));
        if (white == colors && bare.AsSpan().SequenceEqual(triangles)) return;
        summers.Add(mesh, new(triangles, colors));
        (mesh.Triangles, mesh.Colors) = (bare, white);
    }

    static int[] WithoutPetals(int[] corners, Color[] colors)
    {
        if (!Array.Exists(corners, corner => Bloom.Is(colors[corner]))) return corners;
        List<int> left = [];
        for (var i = 0; i + 2 < corners.Length; i += 3) if (!Bloom.Is(colors[corners[i]])) left.AddRange(corners.AsSpan(i, 3));
        return [.. left];
    }

    static Color[] Snowed(Mesh mesh, Matrix4x4 toWorld, float roof)
    {
        var (positions, normals, colors) = (mesh.Positions, mesh.Normals, (Color[])mesh.Colors.Clone());
        for (var i = 0; i < colors.Length; i++)
        {
            if (Vector3.Transform(positions[i], toWorld).Y <= roof) continue;
            colors[i] = UnderSnow(Vector3.TransformNormal(normals[i], toWorld), colors[i]);
        }
        return colors;
    }

    /// <summary>A face's colour under snow; it keeps its glow.</summary>
    public static Color UnderSnow(Vector3 facing, Color color)
    {
        float lies = Math.Clamp((facing.Y - LiesFrom) / (LiesFull - LiesFrom), 0, 1);
        return Color.Lerp(color, snow.With(color.A), SnowShare * lies);
    }
}
