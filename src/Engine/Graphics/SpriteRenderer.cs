namespace Engine;

/// <summary>A sprite in the world, facing its node's back (−z). With a size set, its borders keep their width.</summary>
public class SpriteRenderer : Renderer, IColored
{
    public Sprite? Sprite { get; set { field = value; Stage.Replace(this); } }
    public Color Color { get; set; } = Color.White;
    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }
    /// <summary>Its width and height in metres. Once set, the picture is nine-sliced.</summary>
    public Vector2? Size { get; set { field = value; Stage.Replace(this); } }
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }
    /// <summary>Whether it is painted on something in the room, and grows as dim as that in the evening.</summary>
    public bool Lit { get; set; }

    internal override Bounds Extent
    {
        get
        {
            if (!Sprite.Alive) return default;
            var size = Size ?? Sprite.Size;
            var corner = -size * Sprite.Pivot;
            return new(new(corner + size / 2, 0), new(size, 0));
        }
    }

    internal override void Write(Quads quads, Camera camera)
    {
        if (!Sprite.Alive || Color.A <= 0 || !Sprite.Texture.Alive) return;
        var place = Node.ToWorld;
        var size = Size ?? Sprite.Size;
        var seen = Lighting.Veil > 0 ? Lighting.Veiled(Color, Vector3.Distance(place.Translation, camera.Node.Position)) : Color;
        var color = Quads.Ink(seen, Lit ? Lighting.Paint : TintOf(0));
        var uv = Sprite.Uv;
        quads.Use(Sprite.Texture, Materials);
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        int columns = 1, rows = 1;
        if (Size != null && Sprite.Border != default)
        {
            var border = Sprite.Border;
            columns = Cuts(x, u, size.X, Sprite.PixelsPerUnit, border.X, border.Z, Sprite.Pixels.Width);
            rows = Cuts(y, v, size.Y, Sprite.PixelsPerUnit, border.Y, border.W, Sprite.Pixels.Height);
        }
        else (x[1], u[1], y[1], v[1]) = (size.X, 1, size.Y, 1);
        var corner = size * Sprite.Pivot;
        for (int i = 0; i < rows; i++)
            for (int j = 0; j < columns; j++)
            {
                Vector2 low = new Vector2(x[j], y[i]) - corner, high = new Vector2(x[j + 1], y[i + 1]) - corner;
                if (FlipX) (low.X, high.X) = (-low.X, -high.X);
                if (FlipY) (low.Y, high.Y) = (-low.Y, -high.Y);
                Vector2 uvLow = new(uv.X + u[j] * uv.Width, uv.Y + v[i] * uv.Height);
                Vector2 uvHigh = new(uv.X + u[j + 1] * uv.Width, uv.Y + v[i + 1] * uv.Height);
                quads.Add(place, low, high, uvLow, uvHigh, color);
            }
    }

    // Where the nine slices end along one side; borders shrink when the size is less than both.
    static int Cuts(Span<float> at, Span<float> part, float size, float pixelsPerUnit, float low, float high, float pixels)
    {
        float lowSize = low / pixelsPerUnit, highSize = high / pixelsPerUnit;
        float fit = MathF.Min(1, size / MathF.Max(lowSize + highSize, 1e-6f));
        (at[1], at[2], at[3]) = (lowSize * fit, size - highSize * fit, size);
        (part[1], part[2], part[3]) = (low / pixels, 1 - high / pixels, 1);
        return 3;
    }
}
