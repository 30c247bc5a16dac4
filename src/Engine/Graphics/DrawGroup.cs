namespace Engine;

/// <summary>The place of a group in the order of drawing. Solid things come near first, what costs most a pixel last.</summary>
enum Pass { Skin, Printed, Plain, Room, Outside, Sky, Blended }

/// <summary>Equal things that one call draws: a submesh with a material. Without a mesh: whoever writes its own quads.</summary>
sealed class DrawGroup
{
    internal readonly record struct Key(Mesh? Mesh, int Submesh, Material? Material, bool Fine, bool Mirrored);

    internal Key Is;
    internal Mesh? Mesh => Is.Mesh;
    internal Material? Material => Is.Material;
    internal Pass Pass;
    internal int Items;

    /// <summary>Index of the group with the coarse twin, or -1, and how low on screen (in pixels) it takes over.</summary>
    internal int Twin = -1;
    internal float TwinBelow;

    /// <summary>The order among blended looks, so that those of a kind are drawn together: shade first, added light last.</summary>
    internal int Rank => Material?.Look switch { Look.Shade => 0, Look.Glow => 2, _ => 1 };
}
