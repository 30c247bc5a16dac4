/*
 * Turns each living particle of its node into a quad of two triangles, coloured by the particle
 * and showing the sprite if there is one. OnCreated finds the particles, LateStep asks for a
 * redraw while they play, and Draw reads their current state into the mesh.
 */
namespace Engine;

/// Draws the specks of particles that live on a canvas.
sealed class SpeckFace : Graphic
{
    Particles? source;
    bool drawn;

    internal override Texture? Picture => source.IfAlive?.Sprite.IfAlive?.Texture;

    protected override void OnCreated()
    {
        source = Node.Get<Particles>();
        TakesTouches = false;
    }

    protected override void LateStep()
    {
        var playing = source is { Playing: true };
        // Redraws once more after playing ends, or the last specks would stay on the canvas.
        if (playing || drawn) Redraw();
        drawn = playing;
    }

    protected override void Draw(UiMesh mesh)
    {
        if (!source.Alive) return;
        var (low, high) = (UiVertex.Plain, UiVertex.Plain);
        if (source.Sprite is { } sprite)
        {
            var whole = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
            (low, high) = (sprite.Pixels.Min / whole, sprite.Pixels.Max / whole);
        }
        for (var i = 0; i < source.Living; i++)
        {
            var (at, turn, size, color) = source[i];
            var (sin, cos) = MathF.SinCos(turn);
            // Half the sides, turned: a size of 10 without a turn gives (5, 0) and (0, 5).
            Vector2 place = new(at.X, at.Y), right = new Vector2(cos, sin) * size / 2, up = new Vector2(-sin, cos) * size / 2;
            var (first, shade) = (mesh.Vertices.Count, (Color32)color);
            mesh.Vertices.Add(new(place - right - up, shade, low));
            mesh.Vertices.Add(new(place - right + up, shade, new(low.X, high.Y)));
            mesh.Vertices.Add(new(place + right + up, shade, high));
            mesh.Vertices.Add(new(place + right - up, shade, new(high.X, low.Y)));
            mesh.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
    }
}
