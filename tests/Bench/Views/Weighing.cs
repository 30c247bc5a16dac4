/// <summary>Who owns the triangles and draws of what the camera sees now, heaviest first.</summary>
static class Weighing
{
    /// <summary>
    /// Matches what the camera draws to the renderers in the world by mesh and prints the `rows`
    /// heaviest groups, while the title line counts all draws.
    /// </summary>
    public static void Tell(string title, int rows = 45)
    {
        var draws = Camera.Main!.Draws();
        List<Renderer> all = [];
        World.Gather(all);
        var owners = new Dictionary<Mesh, Renderer>();
        foreach (var one in all)
        {
            // An unseen renderer must not lend its path to a mesh that another one shows.
            if (one.Shape is not { } shape || !one.Seen) continue;
            // The first renderer gathered keeps a shared mesh, so the printed path is one example
            // of its users.
            owners.TryAdd(shape, one);
            if (shape.FarMesh is { } far) owners.TryAdd(far, one);
        }
        var rowsOf = new Dictionary<string, (int Triangles, int Draws, int Things, string Path)>();
        int triangles = 0, quads = 0;
        foreach (var call in draws)
        {
            var here = call.Triangles();
            triangles += here;
            if (call.Mesh == null) quads += here;
            var owner = call.Mesh == null ? null : owners.GetValueOrDefault(call.Mesh);
            var far = call.Mesh != null && owner != null && owner.Shape != call.Mesh;
            var name = $"{call.Mesh?.Name ?? "quads"}{(far ? " (far)" : "")} / {call.Material?.Name}";
            var row = rowsOf.GetValueOrDefault(name);
            // A new name starts from zeros and a null path, which the first call fills. Two calls
            // of 100 triangles with 5 and 3 instances add up to 200, 2 and 8.
            rowsOf[name] = (row.Triangles + here, row.Draws + 1, row.Things + call.Instances, row.Path
                ?? (owner == null ? "" : PathOf(owner.Node)));
        }
        Console.WriteLine($"== {title}: {triangles} triangles, {draws.Length} draws");
        foreach (var (name, row) in rowsOf.OrderByDescending(pair => pair.Value.Triangles).Take(rows))
            Console.WriteLine($"{row.Triangles,7} {row.Draws,4} draws {row.Things,5} things  {name,-50} {row.Path}");
    }

    /// <summary>
    /// Goes up to the root first, so the path reads from the root down.
    /// </summary>
    static string PathOf(Node node) => node.Parent == null ? node.Name : PathOf(node.Parent) + "/" + node.Name;
}
