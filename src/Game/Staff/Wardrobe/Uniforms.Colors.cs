namespace Pennyway;

// Dyes: cloth takes its colour from the palette, so a dyed piece is a copy whose paint lies in another stripe.
// Copies are shared by all who wear them.
partial class Uniforms
{
    const int PaletteSize = 128;                                          // pixels, of the palette
    const int BandRows = 40;                                              // rows of stripes, dark to light; there are two such bands
    const int CellsFrom = 80;                                             // the row from which on there are cells

    static readonly OrderedDictionary<int, int> stripes = [];

    static SewingBox Sewn => SewingBox.Here;

    /// <summary>A mesh in other colours; null: nothing to dye.</summary>
    public static Mesh? Recolored(Mesh? mesh, Swatch main, Swatch second, bool cells)
    {
        if (!mesh.Alive || !main.IsSet && !second.IsSet) return null;
        if (mesh.Positions.Length == 0 || mesh.Uvs.Length != mesh.Positions.Length) return null;
        var key = (mesh, main, second, cells);
        if (Sewn.Recolored.TryGetValue(key, out var known) && known.Alive) return known;

        var dye = Dye(mesh, main, second, cells);
        var dyed = Repainted.Copy(mesh, mesh.Name + "_Uniform", dye(mesh.Uvs));
        var (near, into) = (mesh, dyed);
        while (near.FarMesh is { Alive: true } twin)
        {
            into.FarMesh = Repainted.Copy(twin, dyed.Name, dye(twin.Uvs));
            (near, into) = (twin, into.FarMesh);
        }
        return Sewn.Recolored[key] = dyed;
    }

    /// <summary>Tells what becomes of this mesh's paint, also where the same piece is sewn finer.</summary>
    public static Func<Vector2[], Vector2[]> Dye(Mesh mesh, Swatch main, Swatch second, bool cells)
    {
        var (first, next) = Count(mesh.Uvs, cells);
        return uvs =>
        {
            var to = (Vector2[])uvs.Clone();
            for (int i = 0; i < to.Length; i++)
            {
                var swatch = Becomes(Stripe(to[i].X, to[i].Y, cells));
                if (swatch.IsSet) to[i] = swatch.At(Along(to[i].Y));
            }
            return to;
        };

        Swatch Becomes(int stripe)
        {
            if (stripe == first) return main;
            return stripe == next ? second : default;
        }
    }

    /// <summary>Which coloured region of the palette a point lies in.</summary>
    public static int Stripe(float u, float v, bool cells)
    {
        int x = Texel(u), y = Texel(v);
        if (y >= CellsFrom) return 2000 + x / (cells ? 6 : 4) * 16 + (y - CellsFrom) / 6;
        return (x < 24 ? x / 6 : 4 + (x - 24) / 4) + (y >= BandRows ? 1000 : 0);
    }

    // The shade there, 0 dark to 1 light.
    static float Along(float v)
    {
        float row = v * PaletteSize;
        return row >= CellsFrom ? 0.8f : Math.Clamp((row < BandRows ? row : row - BandRows) / BandRows, 0, 1);
    }

    static int Texel(float at) => float.IsFinite(at * PaletteSize) ? Math.Clamp((int)MathF.Floor(at * PaletteSize), 0, PaletteSize - 1) : 0;

    static (int First, int Next) Count(Vector2[] uvs, bool cells)
    {
        stripes.Clear();
        foreach (var uv in uvs)
        {
            int stripe = Stripe(uv.X, uv.Y, cells);
            stripes[stripe] = stripes.GetValueOrDefault(stripe) + 1;
        }
        int first = -1, next = -1, most = 0, more = 0;
        foreach (var (stripe, count) in stripes)
        {
            if (count > most) (first, most, next, more) = (stripe, count, first, most);
            else if (count > more) (next, more) = (stripe, count);
        }
        return (first, next);
    }

    // Aprons -----------------------------------------------------------------------------------------------------

    /// <summary>An apron for a body. It is cut once for a top and a bottom; each further colour only moves the paint.</summary>
    public static Mesh? Apron(ApronCut cut, Swatch color, SkinRenderer? skin, Mesh? top, Mesh? bottom, bool overSkirt = false)
    {
        if (cut == ApronCut.None || !skin.Alive || !skin.Mesh.Alive) return null;
        var key = (cut, color, top, bottom);
        if (Sewn.Aprons.TryGetValue(key, out var known) && known.Alive) return known;

        var shape = (cut, top, bottom);
        if (!Sewn.ApronShapes.TryGetValue(shape, out var cloth) || !cloth.Mesh.Alive)
        {
            if (ApronMaker.Make(cut, color, skin, top, bottom, overSkirt, out var shades) is not { } made) return null;
            Sewn.ApronShapes[shape] = (made, shades);
            return Sewn.Aprons[key] = made;
        }
        var uvs = new Vector2[cloth.Shades.Length];
        for (int i = 0; i < uvs.Length; i++)
        {
            var (shade, ivory) = (cloth.Shades[i], cloth.Shades[i] >= 2);
            uvs[i] = ivory ? Swatch.Ivory.At(shade - 2) : color.At(shade);
        }
        var dyed = Repainted.Copy(cloth.Mesh, cloth.Mesh.Name, uvs);
        dyed.FarMesh = Repainted.Copy(cloth.Mesh.FarMesh!, cloth.Mesh.Name, uvs);
        return Sewn.Aprons[key] = dyed;
    }

    /// <summary>Throws away what nobody wears; answers how many pieces.</summary>
    public static int TrimCaches()
    {
        var inUse = new HashSet<Mesh>();
        var bodies = new List<Uniformed>();
        World.Gather(bodies);
        foreach (var body in bodies) body.InUse(inUse);
        int thrown = Trim(Sewn.Recolored, inUse) + Trim(Sewn.Aprons, inUse);
        foreach (var (key, cloth) in Sewn.ApronShapes)
            if (!cloth.Mesh.Alive || !inUse.Contains(cloth.Mesh)) Sewn.ApronShapes.Remove(key);
        Sewn.Bodies.Clear();
        return thrown;
    }

    static int Trim<T>(Dictionary<T, Mesh> cache, HashSet<Mesh> inUse) where T : notnull
    {
        int thrown = 0;
        foreach (var (key, mesh) in cache)
        {
            if (mesh.Alive && inUse.Contains(mesh)) continue;
            if (mesh.Alive)
            {
                for (var one = mesh; one.Alive; one = one.FarMesh) one.Destroy();
                thrown++;
            }
            cache.Remove(key);
        }
        return thrown;
    }
}
