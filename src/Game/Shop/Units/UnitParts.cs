namespace Pennyway;

/// <summary>The parts from which every unit's body is put together.</summary>
static class UnitParts
{
    public static readonly Color Violet = new(0.35f, 0.3f, 0.4f), Steel = new(0.78f, 0.8f, 0.84f), Cream = new(0.99f, 0.95f, 0.9f);

    const float FinestBevel = 0.0071f;                                    // smaller ones cost triangles and are never seen

    public static Color Towards(this Color from, Color to, float share) => Color.Lerp(from, to, share);

    /// <summary>A builder in the unit's own space, with the shop's paint.</summary>
    public static Geo Start(ShopCatalog? catalog) => new() { Skin = new Surface(catalog?.Paint(Color.White)), BevelFloor = FinestBevel };

    /// <summary>Puts the finished piece under its parent, in the parent's space.
    /// The shop is only ever seen from the front: only what turns shows its back.</summary>
    public static Node Stand(this Geo geo, string name, Node parent, bool turns = false)
    {
        if (!turns) geo.KeepFront(under: true);
        var mesh = geo.BakeMesh(name, out var materials);
        var holder = Geo.Holder(name, parent, mesh, materials);
        holder.Add(new MeshOwner { Mesh = mesh });
        return holder;
    }

    /// <summary>A cube of one metre that its node scales.</summary>
    public static Node Cube(string name, Node parent, Material? material)
    {
        var cube = Geo.Shared("UnitCube", parent, geo => geo.Box(default, Vector3.One, new Surface(null)));
        cube.Name = name;
        if (material.Alive) cube.Get<MeshRenderer>()!.Materials = [material];
        return cube;
    }

    /// <summary>The rounded end of a hanging cloth; it is only seen from the front.</summary>
    public static void Scallop(this Geo geo, Vector3 center, float width, float height, float thick)
    {
        Span<Vector3> rim = stackalloc Vector3[8];
        for (var i = 0; i < rim.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / 4);
            rim[i] = center + new Vector3(cos * width * 1.06f, sin * height * 1.06f, -thick);
        }
        geo.Poly(-Vector3.UnitZ, rim);
    }

    /// <summary>A round plate that looks to the front, between two depths.</summary>
    public static void Disc(this Geo geo, Vector3 center, float radius, float back, float front, Color color, int sides)
    {
        geo.Color(color);
        geo.Tube(center + new Vector3(0, 0, back), center + new Vector3(0, 0, front), radius, geo.Skin!, sides);
    }

    /// <summary>Adds a streak of light on glass.</summary>
    public static void Shine(Node parent, ShopCatalog catalog, Vector3 at, Quaternion turn, Vector2 size, float alpha)
    {
        if (!catalog.Rounded.Alive) return;
        new Node("Shine", parent) { LocalPosition = at, LocalRotation = turn }
            .Add(new SpriteRenderer { Sprite = catalog.Rounded, Size = size, Color = Color.White.With(alpha), Order = 1 });
    }

    public static Quaternion Turn(float x = 0, float y = 0, float z = 0) => Maths.Euler(x, y, z);
}
