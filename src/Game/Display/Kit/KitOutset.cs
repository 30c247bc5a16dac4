/*
 * Rewrites an image's mesh so that the sprite's margin falls outside the widget's rectangle.
 * `Apply` decides by the image's fill: `Grow` pushes the existing vertices of a simple image
 * outwards, `Slice` builds a sliced one anew from a grid of four by four points. Other fills keep
 * the mesh they came with. The static arrays are scratch space shared by all instances; `Slice`
 * refills them on each call, so two calls must not overlap.
 */
namespace Pennyway;

/// <summary>Draws a kit piece's soft margin outside the widget's rectangle, so that the painted shape itself fills it.</summary>
public sealed class KitOutset : Component, IMeshEffect
{
    static readonly float[] xs = new float[4];
    static readonly float[] ys = new float[4];
    static readonly float[] us = new float[4];
    static readonly float[] vs = new float[4];

    /// <summary>The margins to draw outside, in sprite pixels: left, bottom, right, top.</summary>
    public Vector4 Pad;

    public void Apply(UiMesh mesh)
    {
        if (!Running || Node.Get<Image>() is not { KeepAspect: false } image || !image.Sprite.Alive) return;

        var box = Rect.Area;
        // Stands before the check of `Pad`, so a collapsed widget draws nothing even when it has
        // no margin.
        if (box.Width <= 0.5f || box.Height <= 0.5f)
        {
            mesh.Vertices.Clear();
            mesh.Triangles.Clear();
            return;
        }
        if (Pad == default) return;
        if (image.Fill == Fill.Simple) Grow(mesh, box, image.Sprite);
        else if (image.Fill == Fill.Sliced && image.Sprite.Border != default) Slice(mesh, box, image, image.Sprite);
    }

    void Grow(UiMesh mesh, Area box, Sprite sprite)
    {
        var uv = Uv(sprite);
        float middleU = uv.X + uv.Width / 2, middleV = uv.Y + uv.Height / 2;
        // Canvas units per sprite pixel: 100 pixels with margins of 10 and 10 in a box 160 wide
        // give 160 / 80 = 2, so each side moves out by 20. The floor of 1 keeps margins as wide as
        // the sprite from dividing by zero.
        var x = box.Width / MathF.Max(1, sprite.Pixels.Width - Pad.X - Pad.Z);
        var y = box.Height / MathF.Max(1, sprite.Pixels.Height - Pad.Y - Pad.W);
        for (int i = 0; i < mesh.Vertices.Count; i++)
        {
            var vertex = mesh.Vertices[i];
            // The texture coordinate tells which side a vertex belongs to.
            vertex.At += new Vector2(x * (vertex.Uv.X < middleU ? -Pad.X : Pad.Z), y * (vertex.Uv.Y < middleV ? -Pad.Y : Pad.W));
            mesh.Vertices[i] = vertex;
        }
    }

    void Slice(UiMesh mesh, Area box, Image image, Sprite sprite)
    {
        float pixel = 1 / MathF.Max(sprite.PixelsPerUnit / 100 * image.PixelsPerUnit, 0.0001f);
        var border = sprite.Border;
        // The border counts from the sprite's edge and so includes the margin: of a border of 30
        // with a margin of 10, only 20 lie inside the box.
        var (left, right) = Sides(pixel * MathF.Max(0, border.X - Pad.X), pixel * MathF.Max(0, border.Z - Pad.Z), box.Width);
        var (bottom, top) = Sides(pixel * MathF.Max(0, border.Y - Pad.Y), pixel * MathF.Max(0, border.W - Pad.W), box.Height);
        Four(xs, box.X - pixel * Pad.X, box.X + left, box.X + box.Width - right, box.X + box.Width + pixel * Pad.Z);
        Four(ys, box.Y - pixel * Pad.Y, box.Y + bottom, box.Y + box.Height - top, box.Y + box.Height + pixel * Pad.W);
        Close(xs);
        Close(ys);
        var uv = Uv(sprite);
        float across = uv.Width / sprite.Pixels.Width, up = uv.Height / sprite.Pixels.Height;
        // The texture is cut at the full border, since the outer fields show margin and border
        // together.
        Four(us, uv.X, uv.X + border.X * across, uv.X + uv.Width - border.Z * across, uv.X + uv.Width);
        Four(vs, uv.Y, uv.Y + border.Y * up, uv.Y + uv.Height - border.W * up, uv.Y + uv.Height);

        var color = (Color32)image.Color;
        mesh.Vertices.Clear();
        mesh.Triangles.Clear();
        // Row by row from the bottom, so a point's index is 4 * y + x, which `Field` relies on.
        for (int y = 0; y < 4; y++)
            for (int x = 0; x < 4; x++) mesh.Vertices.Add(new(new(xs[x], ys[y]), color, new(us[x], vs[y])));
        for (int r = 0; r < 3; r++)
            for (int c = 0; c < 3; c++)
                if (image.FillCenter || (r, c) != (1, 1)) Field(mesh, 4 * r + c);
    }

    // Between a corner, the next one and the two above them.
    static void Field(UiMesh mesh, int corner)
    {
        mesh.Triangle(corner, corner + 4, corner + 5);
        mesh.Triangle(corner + 5, corner + 1, corner);
    }

    static (float, float) Sides(float low, float high, float room)
    {
        float both = low + high;
        // Borders too wide for the box shrink in proportion: 30 and 10 in a room of 20 become 15
        // and 5.
        return both > room && both > 0 ? (low * room / both, high * room / both) : (low, high);
    }

    // Where both corners meet, rounding may leave a sliver that shows the whole middle of the picture in one line.
    static void Close(float[] four)
    {
        if (MathF.Abs(four[2] - four[1]) < 0.01f) four[2] = four[1];
    }

    static void Four(float[] into, float a, float b, float c, float d) => (into[0], into[1], into[2], into[3]) = (a, b, c, d);

    static Area Uv(Sprite sprite)
    {
        float width = sprite.Texture.Width, height = sprite.Texture.Height;
        return new(sprite.Pixels.X / width, sprite.Pixels.Y / height, sprite.Pixels.Width / width, sprite.Pixels.Height / height);
    }
}
