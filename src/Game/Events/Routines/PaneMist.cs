namespace Pennyway;

/// <summary>A misted pane: soft puffs lie many deep, so they are painted into one picture, anew whenever one of them shrinks.</summary>
sealed class PaneMist
{
    const int Wide = 144;                                                 // pixels
    const int High = 252;                                                 // pixels
    const int Fine = 150;                                                 // pixels in a metre

    static readonly Color breath = new(0.9f, 0.96f, 1);

    readonly List<(Node Node, float Thick)> puffs = [];
    readonly float[] clear = new float[Wide * High];                      // how much of what lies behind is seen
    readonly Color32[] pixels = new Color32[Wide * High];
    readonly Texture texture = new(Wide, High, new Color32[Wide * High]) { Name = "Mist" };
    readonly Vector2 corner;
    float painted;

    public PaneMist(Node pane, Vector3 middle)
    {
        corner = new Vector2(middle.X, middle.Y) - new Vector2(Wide, High) / (2 * Fine);
        var picture = new Node("Mist", pane) { Position = middle };
        picture.Add(new SpriteRenderer { Sprite = new(texture, new(0, 0, Wide, High), new(0.5f), Fine), Color = Color.White, Order = 3 });
        picture.Add(new WhenGone { Gone = texture.Destroy });
    }

    /// <summary>Adds a puff of mist, as wide as its node's scale.</summary>
    public void Add(Node puff, float thick) => puffs.Add((puff, thick));

    public void Paint()
    {
        float size = 0;
        foreach (var (puff, _) in puffs) if (puff.Alive) size += puff.Scale.X;
        if (size == painted) return;

        painted = size;
        clear.AsSpan().Fill(1);
        foreach (var (puff, thick) in puffs)
        {
            if (!puff.Alive) continue;
            var at = (new Vector2(puff.Position.X, puff.Position.Y) - corner) * Fine;
            Lay(at, puff.Scale.X / 2 * Fine, thick);
        }
        for (int i = 0; i < pixels.Length; i++) pixels[i] = (Color32)breath.With(1 - clear[i]);
        texture.Set(pixels);
    }

    void Lay(Vector2 at, float reach, float thick)
    {
        for (int y = Math.Max(0, (int)(at.Y - reach)); y < Math.Min(High, at.Y + reach); y++)
            for (int x = Math.Max(0, (int)(at.X - reach)); x < Math.Min(Wide, at.X + reach); x++)
            {
                float near = 1 - Vector2.DistanceSquared(new(x + 0.5f, y + 0.5f), at) / (reach * reach);
                if (near > 0) clear[y * Wide + x] *= 1 - thick * near * MathF.Sqrt(near);
            }
    }
}
