namespace Pennyway;

/// <summary>The pane of a machine: its upper right corner mirrors the street before the shop, photographed once for all of them.
/// Below it the goods stay clear.</summary>
static class VendGlass
{
    const int PixelsWide = 384;
    const int PixelsHigh = 256;
    const float MirrorStrength = 0.34f;
    const float PaneEdge = 0.985f;                                        // of the pane's width and height
    const float MirroredFrom = 0.36f;                                     // of the pane's width: there the mirrored corner begins
    const float EdgeSlope = 0.95f;                                        // pane heights a pane width, of the mirrored corner's edge
    const float LowPaneSlope = 1.5f;                                      // pane heights a pane width, on a low pane: it looks as steep

    static RenderTexture? street;
    static Material? glass;

    /// <summary>Puts a pane into a rectangle of the door, given by its lower left corner.</summary>
    public static void Pane(Node door, Vector3 at, Vector2 size, bool low)
    {
        if (!street.Alive) street = new(PixelsWide, PixelsHigh) { Name = "VendStreet" };
        if (!glass.Alive) glass = new("VendGlass", Look.Glass) { Map = street, Tint = new(1, 1, 1, MirrorStrength), TwoSided = true };
        var pane = Geo.Shared(low ? "VendPaneLow" : "VendPane", door, g =>
        {
            var surface = new Surface(glass) { Sheet = true };
            var steep = low ? LowPaneSlope : EdgeSlope;
            float Low(float more) => PaneEdge - (PaneEdge - MirroredFrom + more) * steep;
            Band([new(MirroredFrom, PaneEdge), new(PaneEdge, PaneEdge), new(PaneEdge, Low(0))]);
            Band([
                new(MirroredFrom - 0.12f, PaneEdge), new(MirroredFrom - 0.06f, PaneEdge),
                new(PaneEdge, Low(0.06f)), new(PaneEdge, Low(0.12f)),
            ]);

            void Band(ReadOnlySpan<Vector2> outline)
            {
                var points = new Vector3[outline.Length];
                var mirrored = new Vector2[outline.Length];
                for (var i = 0; i < outline.Length; i++)
                {
                    points[i] = new(outline[i], 0);
                    mirrored[i] = new(0.85f - outline[i].X * 0.7f, 0.05f + outline[i].Y * 0.92f);
                }
                g.Poly(points, surface, -Vector3.UnitZ, default, mirrored);
            }
        });
        (pane.Name, pane.LocalPosition, pane.Scale) = ("Glass", at, new(size.X, size.Y, 1));
    }

    /// <summary>Photographs what lies across the street from there. Worth doing anew when the light has changed.</summary>
    public static void Reflect(float x)
    {
        if (!Screen.Live || !street.Alive) return;
        var stand = new Node("StreetCamera") { Position = new(x, 1.7f, 0.5f), Rotation = Maths.Euler(1, 0, 0) };
        var eye = stand.Add(new Camera { Enabled = false, Target = street, Fov = 36 });
        eye.Render();
        eye.Node.DestroyNow();
    }
}
