namespace Pennyway.Content;

/// <summary>Joins corners that look the same: a third of the memory, and the light is worked out once for all of them.</summary>
static class Weld
{
    const float StepsPerMetre = 2e4f;                                     // steps a metre
    const float DirectionSteps = 100;                                     // steps of a direction

    public static void Join(Mesh mesh)
    {
        var (positions, normals, colors, uvs) = (mesh.Positions, mesh.Normals, mesh.Colors, mesh.Uvs);
        Dictionary<(Vector3, Vector3, Color, Vector2), int> places = [];
        List<int> kept = [];
        var corners = mesh.Triangles[0];
        for (int i = 0; i < corners.Length; i++)
        {
            int at = corners[i];
            var key = (Round(positions[at], StepsPerMetre), Round(normals[at], DirectionSteps), colors[at], uvs[at]);
            if (!places.TryGetValue(key, out int place))
            {
                places[key] = place = kept.Count;
                kept.Add(at);
            }
            corners[i] = place;
        }
        mesh.Positions = [.. kept.Select(at => positions[at])];
        mesh.Normals = [.. kept.Select(at => normals[at])];
        mesh.Colors = [.. kept.Select(at => colors[at])];
        mesh.Uvs = [.. kept.Select(at => uvs[at])];
        mesh.Changed();
    }

    static Vector3 Round(Vector3 value, float steps) => Vector3.Round(value * steps);
}
