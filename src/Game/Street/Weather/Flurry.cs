namespace Pennyway;

/// <summary>Snow or rain in a small space: behind the flat's window, or before the lens of a postcard.
/// It goes on while the shop stands still.</summary>
sealed class Flurry : Component
{
    const float Wind = 0.22f;                                             // metres sideways for each metre down
    const float SnowSpeed = 0.24f;                                        // metres a second
    const float RainSpeed = 2.6f;                                         // metres a second

    SpriteBatch batch = null!;
    Vector3 low, size;
    float pictureScale;                                                   // what makes the picture a metre wide, times how large things are
    int count;
    bool snow;

    /// <summary>Lets it snow or rain between two corners, in the parent's space; `scale`: farther away things must be larger.</summary>
    public static void Create(Node parent, ShopCatalog catalog, bool snow, Vector3 low, Vector3 high, int count, float scale)
    {
        var picture = catalog.Disc ?? FxSprites.BubbleShape;
        var node = new Node("Weather", parent);
        if (SpriteBatch.Create("Falls", node, picture, count, 0) is not { } batch) return;
        node.Add(new Flurry
        {
            batch = batch, low = low, size = high - low, count = count, snow = snow,
            pictureScale = scale / MathF.Max(picture.Size.X, 0.001f),
        });
    }

    protected override void LateStep()
    {
        var fallen = Time.Real * (snow ? SnowSpeed : RainSpeed);
        for (var i = 0; i < count; i++)
        {
            float speed = 0.7f + 0.6f * Geo.Hash(i, 4);
            float blown = Geo.Hash(i, 1) + Wind * fallen * speed;
            float sunk = Geo.Hash(i, 2) + fallen * speed / size.Y;
            var at = low + size * new Vector3(blown % 1, 1 - sunk % 1, Geo.Hash(i, 3));
            if (snow) PlaceFlake(i, at);
            else PlaceStreak(i, at);
        }
        batch.Apply();
    }

    void PlaceFlake(int i, Vector3 at)
    {
        float width = pictureScale * (0.022f + 0.026f * Geo.Hash(i, 5));
        batch.SetSprite(i, at, new(width, 0, 0), new(0, width, 0), Color.White with { A = 0.95f });
    }

    void PlaceStreak(int i, Vector3 at)
    {
        float width = pictureScale * 0.007f;
        float height = 0.15f * pictureScale;
        batch.SetSprite(i, at, new(width, 0, 0), new(-0.12f * height, height, 0), Color.White with { A = 0.7f });
    }
}
