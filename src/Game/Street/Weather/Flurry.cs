namespace Pennyway;

/// Snow or rain in a small space: behind the flat's window, or before the lens of a postcard. It goes on while the shop stands still.
sealed class Flurry : Component
{
    const float Wind = 0.22f, SnowSpeed = 0.24f, RainSpeed = 2.6f;        // sideways for each metre down; metres a second

    SpriteBatch batch = null!;
    Vector3 low, size;
    float unit;                                                           // what makes the picture a metre wide, times how large things are
    int count;
    bool snow;

    /// Between two corners, in the parent's space; `scale`: farther away things must be larger.
    public static void Create(Node parent, MarketCatalog catalog, bool snow, Vector3 low, Vector3 high, int count, float scale)
    {
        var picture = catalog.Disc ?? FxSprites.BubbleShape;
        var node = new Node("Weather", parent);
        if (SpriteBatch.Create("Falls", node, picture, count, 0) is not { } batch) return;
        node.Add(new Flurry { batch = batch, low = low, size = high - low, count = count, snow = snow, unit = scale / MathF.Max(picture.Size.X, 0.001f) });
    }

    protected override void LateStep()
    {
        var fallen = Time.Real * (snow ? SnowSpeed : RainSpeed);
        for (var i = 0; i < count; i++)
        {
            float speed = 0.7f + 0.6f * Geo.Hash(i, 4), wide = unit * (snow ? 0.022f + 0.026f * Geo.Hash(i, 5) : 0.007f), high = snow ? wide : 0.15f * unit;
            Vector3 share = new((Geo.Hash(i, 1) + Wind * fallen * speed) % 1, 1 - (Geo.Hash(i, 2) + fallen * speed / size.Y) % 1, Geo.Hash(i, 3));
            batch.Place(i, low + size * share, new(wide, 0, 0), new(snow ? 0 : -0.12f * high, high, 0), Color.White with { A = snow ? 0.95f : 0.7f });
        }
        batch.Apply();
    }
}
