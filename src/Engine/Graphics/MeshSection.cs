namespace Engine;

/// <summary>What drawing wants to know of a submesh: how many corners carry a picture (they come first on the device),
/// how many there are, its largest triangle in square metres, and whether any corner glows.</summary>
readonly record struct MeshSection(int Printed, int Count, float Largest, bool Glows)
{
    internal static void Measure(Mesh mesh, MeshSection[] sections)
    {
        var (positions, _, _, colors, uvs, triangles) = mesh.Raw;
        for (int i = 0; i < triangles.Length; i++)
        {
            var corners = triangles[i];
            int printed = 0, count = 0;
            float largest = 0;
            bool glows = false;
            for (int j = 0; j + 2 < corners.Length; j += 3)
            {
                if (Folded(corners, j)) continue;
                count += 3;
                if (IsPrinted(uvs, corners[j])) printed += 3;
                glows |= corners[j] < colors.Length && colors[corners[j]].A > 0;
                var (a, b, c) = (positions[corners[j]], positions[corners[j + 1]], positions[corners[j + 2]]);
                largest = MathF.Max(largest, Vector3.Cross(b - a, c - a).LengthSquared());
            }
            sections[i] = new(printed, count, MathF.Sqrt(largest) / 2, glows);
        }
    }

    /// <summary>Whether this triangle has no corners of its own:
    /// a joined mesh with longer arrays than it needs ends in such, and nobody draws them.</summary>
    internal static bool Folded(int[] corners, int at) => corners[at] == corners[at + 1];

    internal static bool IsPrinted(Vector2[] uvs, int corner) => corner < uvs.Length && uvs[corner] != Mesh.Plain;
}
