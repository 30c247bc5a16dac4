namespace Pennyway;

/// <summary>What was dyed and sewn for the staff, kept for whoever wears the same. It goes with the world in which they live.</summary>
sealed class SewingBox : Component
{
    static SewingBox? here;

    public static SewingBox Here => here.IfAlive ?? (here = new Node("SewingBox").Add(new SewingBox()));

    public Dictionary<(Mesh, Swatch, Swatch, bool), Mesh> Recolored { get; } = [];
    public Dictionary<(ApronCut, Swatch, Mesh?, Mesh?), Mesh> Aprons { get; } = [];
    public Dictionary<(ApronCut, Mesh?, Mesh?), (Mesh Mesh, float[] Shades)> ApronShapes { get; } = [];

    /// <summary>The bodies as they were measured for an apron, long or short, over a top and a bottom.</summary>
    public Dictionary<(Mesh, Mesh?, Mesh?, bool), (ApronField Front, ApronField Back)> Bodies { get; } = [];
}
