namespace Engine;

/// <summary>A hole in a wall that fills the rest of the view:
/// what lies wholly behind the wall is drawn only where the hole shows it.</summary>
public readonly record struct Opening(Vector3 Corner, Vector3 Across, Vector3 Up)
{
    /// <summary>The wall, then the four sides of what the eye sees through the hole; normals point towards what is drawn.
    /// False: the hole is out of sight.</summary>
    internal bool Planes(Vector3 eye, ReadOnlySpan<Plane> view, Span<Plane> five)
    {
        var wall = Vector3.Normalize(Vector3.Cross(Across, Up));
        if (Vector3.Dot(wall, eye - Corner) < 0) wall = -wall;
        five[0] = new(wall, -Vector3.Dot(wall, Corner));
        var middle = Corner + (Across + Up) / 2;
        ReadOnlySpan<Vector3> corners = [Corner, Corner + Across, Corner + Across + Up, Corner + Up];
        for (int i = 0; i < 4; i++)
        {
            var side = Vector3.Normalize(Vector3.Cross(corners[i] - eye, corners[(i + 1) % 4] - eye));
            if (Vector3.Dot(side, middle - eye) < 0) side = -side;
            five[i + 1] = new(side, -Vector3.Dot(side, eye));
        }
        foreach (var plane in view)
        {
            bool seen = false;
            foreach (var corner in corners) seen |= Plane.DotCoordinate(plane, corner) > 0;
            if (!seen) return false;
        }
        return true;
    }
}
